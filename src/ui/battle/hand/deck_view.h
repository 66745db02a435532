#pragma once

#include "base/platform.h"
#include "kit/tree/control.h"
#include "ui/card/zoom_press.h"

namespace ui {

class ChargeGlow;

/// The pile that the player draws from, as thick as it has cards. A click opens the list of them.
/// When the hero's special move is ready, colours run round the pile, and holding it down fires the
/// move.
class DeckView : public kit::Fluent<DeckView> {
public:
    static constexpr kit::Vec2 CARD_SIZE{112, 150};

    kit::Signal<> clicked;
    kit::Signal<> special_activated;
    kit::Signal<> special_hold_started;
    kit::Signal<> special_hold_canceled;

    DeckView();

    /// `next_fatigue` is what drawing from an empty pile will cost; 0: nothing.
    void show(int count, int next_fatigue = 0);
    int count() const { return count_; }
    /// All that is seen of the pile, on the canvas.
    kit::Rect pile_rect() const;

    struct Special {
        bool ready = false;
        bool arriving = false; // the deck does not shine yet
        std::string title{};
        std::string text{};
        double hold_sec = .8; // until it fires
        double tap_sec = .25; // a shorter press opens the list

        bool operator==(const Special&) const = default;
    };
    void special(Special special);
    /// It may be ready, but not now. Whoever already holds the deck fires when this ends.
    void lock_special(bool on);
    /// The move was accepted.
    void burst();

protected:
    void on_frame(double seconds) override;
    void on_input(kit::InputEvent& event) override;

private:
    class Pile;

    void place_parts();
    void refresh_tip();
    void stop_charging();
    void cancel_hold();
    double charge() const; // 0 to 1

    Pile& pile_;
    ChargeGlow& glow_;
    ZoomPress touch_;
    int count_ = -1; // before anything was shown
    int next_fatigue_ = 0;
    Special special_;
    bool locked_ = false;
    bool finger_ = base::is_touch_device(); // played by touch
    std::optional<double> held_;            // seconds; no longer than a tap while it is locked
    bool charging_ = false;
    bool ignore_release_ = false;
};

} // namespace ui
