/*
 * Puts up the title screen and turns the first accepted press or key into a single start_pressed.
 * build() keeps the prompt and the credits, on_frame() runs the clock behind both the pulse and
 * the input delay, and the two input handlers end in start_game(), which alone decides whether the
 * signal goes out.
 */
#include "ui/home/title_view.h"

#include "kit/widgets/color_rect.h"
#include "kit/widgets/picture.h"
#include "ui/home/credits_view.h"
#include "ui/look/text_styles.h"
#include "ui/look/title_sky.h"
#include "ui/look/ui_click_sfx.h"

#include <cmath>

namespace ui {

using namespace kit;

namespace {
constexpr double INPUT_DELAY = .3; // whoever pressed the screen before sees this one first
}

Control& TitleView::add_logo(Control& parent)
{
    if (const Texture logo = Texture::load(LOGO_PATH))
        return parent.add<Picture>(logo);
    return parent
        .add<Label>("ルミンテイル", TextStyle{.size = 96,
                                              .font = Font::TITLE,
                                              .color = {1, .85f, .2f},
                                              .outline = 12,
                                              .outline_color = {.35f, .2f, 0}})
        .align(CENTER);
}

void TitleView::build()
{
    constexpr Color BACKDROP{.05f, .06f, .1f}, BOTTOM_SHADE{.05f, .04f, .07f, .85f};
    fill().pointer(Pointer::TAKE);
    hear_late_input(true);
    every_frame(true);
    add<ColorRect>(BACKDROP).fill();
    add<TitleSky>();
    add<ColorRect>(Fill(BOTTOM_SHADE.with_alpha(0), BOTTOM_SHADE)).span({0, .45f, 1, .55f});
    add_logo(*this).place(RIGHT_MIDDLE, {-1000, -120, 964, 295});
    prompt_ = &add<Label>("PUSH ANY BUTTON", TextStyle{.size = 44, .weight = 800, .outline = 10})
                   .align(CENTER)
                   .place(RIGHT_MIDDLE, {-720, 190, 640, 64});
    Button& credits = add<Button>("クレジット", EmberUi::button(ButtonSize::SMALL, 18));
    credits.place(BOTTOM_LEFT, {20, -66, 170, 46});
    credits_ = &add<CreditsView>();
    credits.pressed.connect(credits_, &CreditsView::open);
}

void TitleView::on_frame(double seconds)
{
    time_ += seconds;
    // The cosine term runs from 0 to 1, so opacity stays between .35 and 1. It is 1 at time 0 and
    // a pulse lasts 2π/3, about 2.1 seconds.
    prompt_->opacity(.35f + .65f * (.5f + .5f * float(std::cos(3 * time_))));
}

void TitleView::on_input(InputEvent& event)
{
    if (event.is_press() && !tree().is_stray(event))
        start_game();
}

void TitleView::on_late_input(InputEvent& event)
{
    const bool key = event.kind == InputEvent::KEY_PRESS && !event.repeated;
    if (!(key || event.kind == InputEvent::PAD_PRESS) || !visible_in_tree() || credits_->is_open())
        return;
    // Taken even if start_game() then refuses, so a key within the delay is used up here.
    event.take();
    start_game();
}

void TitleView::start_game()
{
    // The time is tested first: an early press returns before the exchange sets started_ and so
    // doesn't use up the one start.
    if (time_ < INPUT_DELAY || std::exchange(started_, true))
        return;
    UiClickSfx::click();
    start_pressed.emit();
}

} // namespace ui
