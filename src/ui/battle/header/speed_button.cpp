#include "ui/battle/header/speed_button.h"

#include "ui/look/ember_ui.h"
#include "ui/look/readable.h"
#include "ui/settings/game_settings.h"

namespace ui {

namespace {

/// As high as the buttons beside it.
kit::ButtonLook quiet_look()
{
    kit::ButtonLook look = EmberUi::choice(readable(15));
    look.size = EmberUi::button(ButtonSize::SMALL).size;
    for (kit::ButtonLook::State* state :
         {&look.normal, &look.hover, &look.pressed, &look.hover_pressed})
        state->box.edit([](kit::Box& box) { box.margin = {14, 3}, box.grow = -2; });
    // The button beside it has a golden frame of its own: only a lamp that burns is told from it.
    for (kit::ButtonLook::State* lit : {&look.pressed, &look.hover_pressed})
        lit->box.edit([](kit::Box& box) { box.fill = {kit::rgb(0xffc64a), kit::rgb(0xd27d14)}; });
    return look;
}

} // namespace

SpeedButton::SpeedButton() : Fluent("", quiet_look())
{
    toggles();
    tooltip("演出を2倍速にする(×4は設定で選べます)").min_width(54);
    pressed.connect(this, [] {
        game_settings().choose(GameSettings::BATTLE_SPEED,
                               game_settings().battle_speed() > 1 ? "x1" : "x2");
    });
    every_frame(true);
}

void SpeedButton::on_frame(double)
{
    const GameSettings::Choice& speed = game_settings().chosen(GameSettings::BATTLE_SPEED);
    if (speed.value == shown_)
        return;
    shown_ = speed.value;
    const bool fast = shown_ > 1;
    text(fast ? std::string(speed.label) : "×2").down(fast);
}

} // namespace ui
