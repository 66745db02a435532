#pragma once

#include "kit/kit.h"
#include "ui/fx/fx_layer.h"

#include <functional>

namespace ui {

/// A great moment that covers the screen and runs by itself. What belongs to it stands on a sheet
/// of 1280 × 720 in the middle of the window. A press ends it at once. Frees itself.
class GreatScene : public kit::Control {
public:
    kit::Signal<> revealed; // what lies below may go on; at the latest just before the end
    kit::Signal<> finished;
    kit::Signal<const kit::InputEvent&> pressed;

    std::function<void(const char* sound)> play_sound;

    void skip();

    /// White, or its quiet counterpart for players who are spared the wild effects.
    static kit::Color blinding();
    /// The ground of what stays for seconds; white is for flashes.
    static kit::Color paper();
    /// For a battle that plays at this speed: never faster than its words can be read.
    static float readable(float battle_speed);

protected:
    explicit GreatScene(float speed);

    /// Its course, from when it comes into sight to its end.
    virtual kit::Task<> run() = 0;
    /// What must have happened by the end, also when the player did not wait for it.
    virtual void settle_up() {}
    /// A press; ends the scene unless it means something else.
    virtual void on_press() { skip(); }

    void build() override;
    void on_frame(double seconds) override;
    void on_input(kit::InputEvent& event) override;

    void sound(const char* key) const;
    void reveal();
    /// Throws the sheet about for a moment. The strongest wish holds.
    void shake(float strength, double seconds = .4);
    /// Trembles at least that much from now on.
    void tremble(float strength) { least_shake_ = strength; }
    void hold_still() { shake_ = least_shake_ = 0; }
    /// Pictures that end at the sheet's upper and lower edge grow to those of a higher window.
    void fill_height() { fills_height_ = true; }
    /// The whole window, in pixels of the sheet.
    kit::Rect window() const { return sheet_.to_parent().inverse().bounds(area()); }

    float speed() const { return speed_; }
    bool ended() const { return ended_; }
    kit::Tween move(kit::Control& control) const { return {control, speed_}; }
    FxLayer on(kit::Control& layer) const { return {layer, speed_}; }

    kit::ColorRect& ground_; // over the whole window
    kit::Sheet& sheet_;
    kit::Control& shaken_;  // a part of the sheet
    kit::Control& still_;   // above it
    kit::ColorRect& glare_; // over everything; clear at first

private:
    kit::Task<> run_to_end();
    void end();

    float speed_;
    float shake_ = 0, least_shake_ = 0, shake_loss_ = 0;
    bool fills_height_ = false;
    bool revealed_ = false;
    bool ended_ = false;
};

} // namespace ui
