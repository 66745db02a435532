#pragma once

#include "kit/kit.h"
#include "profile/save_slots.h"

namespace ui {

class CharacterArt;

/// A save seen through a window: the hero and how far she came, the camp at home, or the road that
/// waits for somebody new.
class SaveWindow : public kit::Fluent<SaveWindow, kit::Button> {
public:
    static constexpr kit::Vec2 SIZE{348, 504};

    SaveWindow(int slot, const std::optional<profile::SaveSlots::Summary>& save, int floors);

protected:
    void on_hover(bool hovered) override;

private:
    class View;
    class Rim;

    void add_lanterns(int lit, int floors);
    void add_view(const std::optional<profile::SaveSlots::Summary>& save);

    kit::Control& page_;
    CharacterArt* hero_ = nullptr; // of a run
    Rim* rim_ = nullptr;
};

} // namespace ui
