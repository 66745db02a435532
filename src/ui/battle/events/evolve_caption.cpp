/*
 * Sets the title and, if there are any, the abilities of an evolution as large outlined words that
 * slide in from the left, hold and fade. The constructor picks a letter size from the amount of
 * text. After a layout, free_band() tells what room is left between the two, and play() moves them
 * and then frees the whole caption.
 */
#include "ui/battle/events/evolve_caption.h"

#include "kit/drawing/particles.h"

#include <algorithm>
#include <cmath>

namespace ui {

using namespace kit;

namespace {

constexpr Color COLOR{1, .6f, .05f}, SUPER_COLOR{1, .3f, .75f};
constexpr float TITLE_SIZE = 120, SUPER_TITLE_SIZE = 92;
constexpr Range ABILITY_SIZE{40, 72};
constexpr float LEFT = 24;
constexpr int TITLE_DEPTH = 2, ABILITY_DEPTH = 5; // the character stands between them

TextStyle caption_style(float size, const Color& color)
{
    return {.size = size,
            .font = Font::TITLE,
            .color = color,
            .outline = std::max(10.f, std::floor(size / 6)),
            .outline_color = WHITE,
            .shadow = {.color = BLACK.with_alpha(.55f), .offset = {4, 5}}};
}

Task<> slide_in(Label& label, const Pace& pace, double delay, double hold)
{
    const Vec2 home = label.position();
    label.position(home - Vec2{80, 0}).opacity(0).pivot(LEFT_MIDDLE).scale(1.25f);
    co_await pace.wait(delay);
    co_await pace.tween(label).position(home, .18, BACK_OUT).opacity(1, .1).scale(1, .18, BACK_OUT);
    // The delay is taken off the hold, so at equal pace a line that starts later still leaves
    // together with the others. The hold must not be shorter than the delay.
    co_await pace.wait(hold - delay);
    co_await pace.tween(label).opacity(0, .2);
}

} // namespace

EvolveCaption::EvolveCaption(const Text& text)
    : title_(add<Label>(text.is_super ? "SUPER EVOLVE!!" : "EVOLVE!!",
                        caption_style(text.is_super ? SUPER_TITLE_SIZE : TITLE_SIZE,
                                      text.is_super ? SUPER_COLOR : COLOR))),
      width_(text.width)
{
    fill();
    title_pace_.speed(text.speed * text.title_haste);
    ability_pace_.speed(text.speed);
    title_.place({LEFT, 4, 0, 0}).depth(TITLE_DEPTH);
    std::string lines;
    for (const std::string& ability : text.abilities)
        lines += (lines.empty() ? "" : "\n") + ability;
    if (lines.empty())
        return;
    const float width = width_ + 120;
    float letters = 0; // as wide as Japanese ones
    // Measured at size 100 and divided by 100, a letter as wide as it is high counts as 1.
    for (const std::string& ability : text.abilities)
        letters += text_width(ability, caption_style(100, COLOR)) / 100;
    letters = std::max(1.f, letters);
    // The size at which all the text would fill about two lines. With a width of 1120, 40 letters
    // get 56, while 20 would get 112 and are held to 72.
    const float size =
        std::clamp(std::floor(width * 2 / letters), ABILITY_SIZE.from, ABILITY_SIZE.to);
    abilities_ = &add<Label>(lines, caption_style(size, text.is_super ? SUPER_COLOR : COLOR));
    abilities_->wrap(Wrap::PHRASES).size({width, 0}); // its height follows
    abilities_->place(BOTTOM_LEFT, {LEFT, -16, width, 0}).depth(ABILITY_DEPTH);
}

Rect EvolveCaption::free_band() const
{
    const float top = title_.position().y + title_.size().y;
    const float bottom = abilities_ ? abilities_->position().y : size().y - 36;
    // Tall abilities can reach up to the title; the band then has height 0 and not a negative one.
    return {LEFT, top, width_, std::max(0.f, bottom - top)};
}

Task<> EvolveCaption::play(double hold)
{
    if (abilities_)
        co_await all_of(slide_in(title_, title_pace_, 0, hold),
                        slide_in(*abilities_, ability_pace_, .08, hold));
    else
        co_await slide_in(title_, title_pace_, 0, hold);
    free();
}

} // namespace ui
