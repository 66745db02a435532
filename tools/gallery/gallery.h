#pragma once

#include "kit/tree_program.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

/// Programs that show what there is on pages: in a window, turned with the arrow keys, or as
/// pictures with `--pictures FOLDER [WIDTHxHEIGHT [PAGE]]`.
namespace gallery {

struct Entry {
    std::string name;
    std::function<void(kit::Control& parent)> make;
};

/// The whole program. `prepare` runs when the window is open; what it returns lives until the end.
int run(int count, char** arguments, const char* title, std::vector<Entry> pages,
        const std::function<std::shared_ptr<void>(kit::Tree&)>& prepare);

} // namespace gallery
