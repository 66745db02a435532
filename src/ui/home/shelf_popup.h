#pragma once

#include "ui/look/long_list.h"
#include "ui/look/popup.h"

namespace ui {

/// Things to choose one from: cards to show, mats, sleeves. The one in use has a gold frame. Stays
/// open until its owner closes it.
class ShelfPopup : public kit::Fluent<ShelfPopup, Popup> {
public:
    struct Thing {
        std::string id;
        std::string caption; // below its picture
        std::string tooltip;
        bool used = false;
        bool locked = false;
        std::function<void(kit::Control& place)> picture;
    };
    kit::Signal<std::string> chosen; // also one that is locked: its owner says why

    /// `size` is that of the pictures; without captions there is no room for them.
    ShelfPopup(const std::string& title, kit::Vec2 size, bool captions);

    /// Later lists hold the same things, some of them changed.
    void show_things(std::vector<Thing> things);
    /// A line below the things.
    void say(std::string text);

private:
    void add_thing(kit::Control& place, const Thing& thing);

    std::vector<Thing> things_;
    kit::Vec2 size_;
    float caption_height_;
    LongList& list_;
    kit::Label& message_;
};

} // namespace ui
