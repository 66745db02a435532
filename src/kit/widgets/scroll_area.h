#pragma once

#include "kit/tree/control.h"

namespace kit {

enum class ScrollAxis : uint8_t { NONE, HIDDEN_BAR, BAR };

/// Shows a part of something larger. Put one child into it; it moves by wheel, by its bar, or by
/// dragging it with a finger or the mouse.
class ScrollArea : public Fluent<ScrollArea> {
public:
    Signal<> scrolled;

    /// Down and up unless told otherwise.
    explicit ScrollArea(ScrollAxis vertical = ScrollAxis::BAR,
                        ScrollAxis horizontal = ScrollAxis::NONE);

    Vec2 offset() const { return offset_; }
    /// Kept within the content; whole pixels.
    ScrollArea& offset(Vec2 offset);
    void to_top() { offset({}); }
    void to_end() { offset(farthest()); }
    /// Scrolls as little as it takes to show it.
    void to_child(const Control& control);
    /// Stays at the end while content is added there, until the player scrolls up.
    ScrollArea& follows_end(bool on = true);
    /// The offset at which the end of the content shows.
    Vec2 farthest() const;

protected:
    Vec2 content_size() const override;
    void place_children() override;
    void on_input(InputEvent& event) override;
    void on_early_input(InputEvent& event) override;

private:
    class Bar;

    Control* content() const;
    Vec2 window() const; // without the bars

    ScrollAxis vertical_, horizontal_;
    Vec2 offset_{};
    Bar* vertical_bar_ = nullptr;
    Bar* horizontal_bar_ = nullptr;
    bool follows_end_ = false;
    bool at_end_ = true;
    enum { RESTING, PRESSED, DRAGGED } drag_ = RESTING;
    Vec2 pressed_at_{}, offset_before_{};
};

} // namespace kit
