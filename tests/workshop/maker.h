#pragma once

#include "base/resources.h"
#include "hands/hands.h"
#include "temp_folder.h"
#include "ui/app.h"

#include <filesystem>
#include <gtest/gtest.h>

/// A copy of the game's data, for tools that write into it.
struct DataCopy {
    DataCopy()
    {
        namespace fs = std::filesystem;
        fs::copy("data", tree.path("data"), fs::copy_options::recursive);
        for (const char* name : {"assets", "i18n"})
            fs::create_directory_symlink(fs::absolute(name), tree.path(name));
        base::set_resource_root(tree.path());
    }
    ~DataCopy() { base::set_resource_root("."); }

    TempFolder tree;
};

/// Somebody who works with one of the makers' tools, by pointer and keys.
template <class Tool> struct Maker {
    explicit Maker(double seconds = .5) { hands.pause(seconds); }

    /// A control by its name, or a button by its caption.
    void press(const std::string& wanted)
    {
        const kit::Control* found = tool.find(wanted);
        for (const kit::Button* button : hands.reachable_buttons())
            if (!found && button->text() == wanted)
                found = button;
        ASSERT_TRUE(found) << wanted;
        hands.click(found->canvas_center());
        hands.pause(.2);
    }
    void type(const std::string& text) { tree.input(kit::InputEvent::typed(text)); }

    ui::App app{battle::BattleData::load()};
    kit::Tree tree;
    Hands hands{tree};
    Tool& tool = tree.add<Tool>();
};
