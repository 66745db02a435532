/*
 * Plays a short title scene over the screen, which ends at a press or after `look_.seconds`.
 * `play` starts one of two shows and waits; the shows only set tweens going, with pauses worked
 * out from the same seconds.
 */
#include "ui/run/event_intro.h"

#include "ui/app.h"
#include "ui/look/text_styles.h"

#include <algorithm>

namespace ui {

using namespace kit;

Task<> EventIntro::play()
{
    fill().pointer(Pointer::TAKE).depth(30);
    // Raised before either show starts, since both compute their pauses from it.
    look_.seconds = std::max(.3, look_.seconds);
    if (!look_.sound.empty())
        app().sfx.play(look_.sound);
    look_.descends ? descend() : flash();
    co_await first_of(pressed_, kit::wait(look_.seconds));
}

void EventIntro::on_input(InputEvent& event)
{
    if (event.is_press())
        pressed_.emit();
    // Every event is taken, not only a press, so nothing below reacts during the scene.
    event.take();
}

void EventIntro::flash()
{
    ColorRect& dark = add<ColorRect>(rgb(0x05031a, .8f)).fill();
    // Starts .35 before the end: after 1.65 in a scene of 2 seconds.
    tween(dark).opacity(0, .35).delay(std::max(0., look_.seconds - .35));
    ColorRect& light = add<ColorRect>(look_.color).fill();
    tween(light).opacity(0, .6, QUAD_OUT).from(.8f);
    show_title(mix(look_.color, WHITE, .3f), .15);
}

void EventIntro::descend()
{
    ColorRect& white = add<ColorRect>(Color{1, 1, .95f}).fill();
    white.opacity(0);
    tween(white)
        .opacity(.9f, .35)
        .then()
        .opacity(.35f, .6)
        .then()
        .pause(std::max(0., look_.seconds - 1.75))
        .then()
        .opacity(0, .4);
    for (int i = 0; i < 3; ++i) {
        // Each pillar is narrower, brighter and .08 later than the one before: 140, 100 and 60
        // wide.
        const float width = 140 - 40 * float(i);
        ColorRect& pillar = add<ColorRect>(Color{1, .95f, .7f, .35f + .15f * float(i)});
        pillar.span({.5f, 0, 0, 1}, {-width / 2, 0, -width / 2, 0}).pivot({.5f, 0}).scale({1, 0});
        tween(pillar)
            .scale({1, 1}, .55, QUAD_OUT)
            .delay(.3 + .08 * i)
            .then()
            .pause(std::max(0., look_.seconds - 1.4))
            .then()
            .opacity(0, .5);
    }
    show_title({1, .92f, .6f}, .6);
}

void EventIntro::show_title(const Color& color, double delay)
{
    Column& block = add<Center>().fill().add<Column>(6);
    for (const auto& [text, size] : {std::pair{look_.title, 72.f}, {look_.subtitle, 36.f}})
        if (!text.empty()) {
            TextStyle style = title_style(size);
            style.color = color;
            style.outline = 10;
            style.outline_color = BLACK.with_alpha(.85f);
            block.add<Label>().as_typed(text).style(style).align(CENTER);
        }
    block.opacity(0).scale(.85f);
    // Rising takes .6 and fading .35, so the pause is what remains after these and the delay. For
    // 3 seconds and a delay of .15 it is 1.9, and .15 + .6 + 1.9 + .35 = 3. A shorter scene gets
    // no negative pause.
    tween(block)
        .opacity(1, .5)
        .delay(delay)
        .scale(1, .6, BACK_OUT)
        .delay(delay)
        .then()
        .pause(std::max(0., look_.seconds - .95 - delay))
        .then()
        .opacity(0, .35);
}

} // namespace ui
