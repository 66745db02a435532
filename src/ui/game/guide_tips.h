#pragma once

#include "kit/tree/control.h"

#include <deque>

namespace ui {

class NaviTip;
class PlayerSave;
class ScreenFrame;

/// What the guide explains: each thing once in a save's life, one after the other.
class GuideTips : public kit::Node {
public:
    GuideTips(PlayerSave& save, const ScreenFrame& screens) : save_(save), screens_(screens) {}

    /// At once, or after the one before. False when there is nothing to say.
    bool show(const std::string& id);
    /// They speak of a screen that goes away.
    void drop();
    void change_language();

private:
    std::vector<std::string> pages_of(std::string_view id) const;
    void show_next();

    PlayerSave& save_;
    const ScreenFrame& screens_;
    kit::Weak<NaviTip> shown_;
    std::deque<std::string> waiting_;
};

} // namespace ui
