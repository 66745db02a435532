#pragma once

#include "kit/drawing/texture.h"

#include <functional>

namespace kit {

struct BoxShadow {
    Color color = CLEAR;
    Vec2 offset{};
    float blur = 0; // how wide the edge melts
    float grow = 0;
};

/// The ground a widget stands on. All fields at rest draw nothing; margins hold in any case.
struct Box {
    Fill fill{};
    Sides border{}; // width of the line on each side
    Color border_color = CLEAR;
    float radius = 0;
    Sides margin{};     // from the edge to the content
    BoxShadow shadow{}; // falls down behind the box
    BoxShadow glow{};   // light around it, added
    float sheen = 0;    // 1: white 30 % to 5 % on the upper half
    float shade = 0;    // 1: plum 0 to 34 % on the lower half
    Sides grow{};       // drawn larger than the widget is
    Vec2 shift{};       // drawn beside its place, as a pressed button

    Texture picture{}; // over the fill, with fixed corners
    Sides patch{};     // how much of the picture's edge keeps its size
    Color tint = WHITE;
    bool additive = false;

    /// A button of one colour that stands out of the page.
    static Box raised(Color fill, float radius = 10);
    static Box nine_patch(Texture picture, Sides patch, Sides margin);

    Box lightened(float share) const;
    Box darkened(float share) const;
    Box faded(float opacity) const;
};

/// A box that several widgets share. Whoever drew it is drawn anew after a change.
class SharedBox {
public:
    explicit SharedBox(Box box = {}) : state_(std::make_shared<State>(State{std::move(box), 0})) {}

    const Box& get() const { return state_->box; }
    void set(Box box)
    {
        state_->box = std::move(box);
        ++state_->revision;
    }
    template <class Change> void edit(Change&& change)
    {
        change(state_->box);
        ++state_->revision;
    }

    struct State {
        Box box;
        uint32_t revision = 0;
    };
    const std::shared_ptr<State>& state() const { return state_; }

private:
    std::shared_ptr<State> state_;
};

} // namespace kit
