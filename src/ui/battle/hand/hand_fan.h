#pragma once

#include "ui/battle/hand/card_view.h"

#include <functional>
#include <map>
#include <vector>

namespace ui {

/// The hand, spread on a wide arc. It decides itself which card lies under the pointer, so cards
/// that overlap, lean and rise never fight over it.
class HandFan : public kit::Fluent<HandFan> {
public:
    kit::Signal<int> hovered_changed; // -1: none

    HandFan();

    /// While it says so, no card rises under the pointer.
    void blocked_by(std::function<bool()> blocked) { blocked_ = std::move(blocked); }
    /// From left to right; `rebuilt` then puts them in their places.
    CardView& add_card(CardInfo info, CardView::State state);
    void clear();
    int card_count() const { return int(cards_.size()); }
    CardView& card(int place) const { return *cards_[size_t(place)]; }
    int hovered() const { return hovered_; }
    int selected() const { return selected_; }
    /// Places in the fan, not in the hand: cards that are only still shown count, too.
    void set_hovered(int place);
    /// Whatever the pointer is on now; nothing once a finger is lifted.
    void hover_pointed();
    void set_selected(int place);
    /// Where each card is right now, by its copy.
    struct Place {
        kit::Vec2 at{};
        float rotation = 0;
    };
    std::map<int, Place> places() const;
    /// After all cards were made anew. Those that were elsewhere before slide from there.
    void rebuilt(int selected, const std::map<int, Place>& before = {});
    void relayout(bool animate = true);
    /// Where the middle of the card rests when nothing lifts it, on the canvas, and how it leans
    /// there.
    kit::Vec2 resting_center(int place) const;
    float resting_rotation(int place) const;
    int card_at(kit::Vec2 canvas_point) const;

protected:
    void on_resized() override { relayout(false); }
    void on_early_input(kit::InputEvent& event) override;
    kit::Control* pick(kit::Vec2 point) override;

private:
    float rest_scale() const; // a few cards are drawn larger
    float aside(int place) const;
    void put(int place, bool animate);
    void order_cards();
    bool pickable(int place) const
    {
        return place >= 0 && place < card_count() && card(place).pickable();
    }

    std::vector<CardView*>
        cards_; // as they lie; the children change their order with what is on top
    std::vector<Place> rests_;
    std::function<bool()> blocked_;
    int hovered_ = -1;
    int selected_ = -1;
};

} // namespace ui
