#include "ui/battle/header/speed_button.h"

#include "ui/look/ember_ui.h"
#include "ui/look/readable.h"
#include "ui/settings/game_settings.h"

namespace ui {

SpeedButton::SpeedButton() : Fluent("", EmberUi::button(ButtonSize::SMALL, readable(15)))
{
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
    text(fast ? std::string(speed.label) : "×2").opacity(fast ? 1 : .6f);
}

} // namespace ui
