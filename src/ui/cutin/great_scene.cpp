/*
 * Runs one full-screen scene from build() to free(). build() starts a routine that awaits run()
 * and then calls end(); a press normally reaches the same end() through skip(). Meanwhile each
 * frame wears down the shake and places the shaken layer.
 */
#include "ui/cutin/great_scene.h"

#include "ui/look/palette.h"
#include "ui/settings/game_settings.h"

#include <algorithm>

namespace ui {

using namespace kit;

GreatScene::GreatScene(float speed)
    : ground_(add<ColorRect>(paper()).fill()), sheet_(add<Sheet>()),
      shaken_(sheet_.add<Control>().fill()), still_(sheet_.add<Control>().fill()),
      glare_(add<ColorRect>(blinding()).fill()), speed_(std::max(.1f, readable(speed)))
{
    fill().pointer(Pointer::TAKE);
    glare_.opacity(0);
}

Color GreatScene::blinding()
{
    return game_settings().flashy_fx_on() ? WHITE : rgb(0x4d4763);
}

Color GreatScene::paper()
{
    return game_settings().flashy_fx_on() ? PAPER : blinding();
}

float GreatScene::readable(float battle_speed)
{
    return std::min(battle_speed, 2.2f);
}

void GreatScene::build()
{
    every_frame(true);
    start(run_to_end(), speed_);
}

Task<> GreatScene::run_to_end()
{
    co_await run();
    end();
}

void GreatScene::reveal()
{
    if (!std::exchange(revealed_, true))
        revealed.emit();
}

void GreatScene::skip()
{
    if (ended_)
        return;
    // Stopped first, so that run_to_end() cannot reach end() a second time.
    stop_routines();
    end();
}

void GreatScene::end()
{
    // Set before the signals, so a skip() from a listener returns at once; free() comes last
    // because the signals belong to this object.
    ended_ = true;
    settle_up();
    reveal();
    finished.emit();
    free();
}

void GreatScene::sound(const char* key) const
{
    if (play_sound)
        play_sound(key);
}

void GreatScene::shake(float strength, double seconds)
{
    if (strength < shake_)
        return;
    shake_ = strength;
    // A shake of 10 over .4 s loses 25 a second, times the scene's speed.
    shake_loss_ = strength / float(seconds);
}

void GreatScene::on_frame(double seconds)
{
    shake_ = std::max(least_shake_, shake_ - shake_loss_ * float(seconds) * speed_);
    const Vec2 jolt{random_between(-1, 1), random_between(-.6f, .6f)};
    shaken_.position(jolt * (shake_ > .05f ? shake_ : 0));
    if (fills_height_)
        shaken_.scale(window().h / sheet_.size().y);
}

void GreatScene::on_input(InputEvent& event)
{
    if (!event.is_press())
        return;
    event.take();
    pressed.emit(event);
    on_press();
}

} // namespace ui
