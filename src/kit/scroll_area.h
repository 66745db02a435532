#pragma once

#include "kit/control.h"

namespace kit {

enum class ScrollAxis : uint8_t { NONE, HIDDEN_BAR, BAR };

/// Shows a part of something larger. Put one child into it; it moves by wheel, by its bar or by dragging.
class ScrollArea : public Fluent<ScrollArea> {
public:
    Signal<> scrolled;

    /// Down and up unless told otherwise.
    explicit ScrollArea(ScrollAxis vertical = ScrollAxis::BAR, ScrollAxis horizontal = ScrollAxis::NONE);

    Vec2 offset() const { return offset_; }
    /// Kept within the content; whole pixels.
    ScrollArea& offset(Vec2 offset);
    void to_top() { offset({}); }
    void to_end();
    /// Scrolls as little as it takes to show it.
    void to_child(const Control& control);
    /// Stays at the end while content is added there, until the player scrolls up.
    ScrollArea& follows_end(bool on = true);

protected:
    Vec2 content_size() const override;
    void place_children() override;
    void on_input(InputEvent& event) override;
    void on_early_input(InputEvent& event) override;

private:
    class Bar;

    Control* content() const;
    Vec2 farthest() const;

    ScrollAxis vertical_, horizontal_;
    Vec2 offset_{};
    Bar* bars_[2] = {};
    bool follows_end_ = false;
    bool at_end_ = true;
    bool pressed_ = false;
    bool dragged_ = false;
    Vec2 pressed_at_{}, offset_before_{};
};

} // namespace kit
