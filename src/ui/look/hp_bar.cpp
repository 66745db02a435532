/*
 * Turns hit points into a fill from 0 to 1 and draws it with the bars still behind it. show()
 * stores the new state and, after a loss, starts a tween that pulls ghost_ down to fill_. draw()
 * reads only these members, so whatever changes them has to call redraw().
 */
#include "ui/look/hp_bar.h"

#include "kit/drawing/painter.h"
#include "ui/look/palette.h"

#include <algorithm>

namespace ui {

using namespace kit;

namespace {

constexpr Color BREAK_COLORS[] = {{.95f, .3f, .25f}, {.95f, .55f, .15f}, {.95f, .85f, .2f},
                                  {.35f, .8f, .35f}, {.35f, .8f, .95f},  {.25f, .45f, .95f},
                                  {.65f, .35f, .9f}}; // the last bar first
constexpr int STACK_MAX = 4;
constexpr Vec2 STACK_STEP{6, 3};
constexpr float INSET = 4; // gold line, dark line
constexpr Color GHOST_COLOR{1, .95f, .8f, .9f};
constexpr double GHOST_DELAY_SEC = .3, GHOST_SHRINK_SEC = .45;

Fill glossy(const Color& color)
{
    return {color.lightened(.1f), color.darkened(.35f)};
}

} // namespace

Color HpBar::break_color(int bars_left)
{
    // One bar left gives the first colour; seven or more give the last one, and 0 counts as one.
    return BREAK_COLORS[std::clamp(bars_left - 1, 0, int(std::size(BREAK_COLORS)) - 1)];
}

HpBar::HpBar(Color color) : color_(color) {}

void HpBar::show(int hp, int max_hp, int bars, bool animate)
{
    const float fill = max_hp > 0 ? std::clamp(float(hp) / float(max_hp), 0.f, 1.f) : 0;
    // Without a change a running tween goes on undisturbed.
    if (fill == fill_ && bars == bars_)
        return;
    // The old tween writes ghost_ too, so it has to stop before a new value or a new tween comes
    // in.
    if (shrink_)
        shrink_->stop();
    // A small heal leaves some of what was lost in sight, too.
    const bool lost = fill < ghost_ && bars == bars_ && animate;
    // After a change of bars, a heal past the pale part or a call without animation, there is
    // nothing to run out.
    if (!lost)
        ghost_ = fill;
    fill_ = fill;
    bars_ = bars;
    redraw();
    if (!lost)
        return;
    shrink_ = tween(*this);
    // From .8 to .5 the pale part stands at .8 through the pause, and at progress .5 it ends at
    // .65.
    shrink_->pause(GHOST_DELAY_SEC)
        .run(
            GHOST_SHRINK_SEC,
            [this, from = ghost_](float progress) {
                ghost_ = from + (fill_ - from) * progress;
                redraw();
            },
            QUAD_OUT);
}

/// The bar in use leaves room above and to the left for those behind it.
Rect HpBar::front() const
{
    // Three bars leave two layers behind, so the front one moves by {12, 6} and shrinks by as
    // much.
    const float layers = float(std::clamp(bars_ - 1, 0, STACK_MAX));
    const Vec2 shift = STACK_STEP * layers;
    return {shift.x, shift.y, size().x - shift.x, size().y - shift.y};
}

void HpBar::draw(Painter& painter)
{
    const Rect bar = front();
    const auto inner = [&](const Rect& around, float share) {
        return Rect{around.x + INSET, around.y + INSET, std::max(0.f, around.w - 2 * INSET) * share,
                    around.h - 2 * INSET};
    };
    // The farthest goes first, so that nearer ones cover it. With three bars, step 2 takes the
    // colour of one bar left and step 1 that of two.
    for (int step = std::clamp(bars_ - 1, 0, STACK_MAX); step > 0; --step) {
        const Vec2 shift = STACK_STEP * float(step);
        const Rect behind{bar.x - shift.x, bar.y - shift.y, bar.w, bar.h};
        painter.rect(behind, INK, 7);
        painter.rect(inner(behind, 1).grown(2), glossy(break_color(bars_ - step)), 6);
    }
    painter.shadow(bar, 7, {SHADOW, {0, 3}, 4});
    painter.rect(bar, GOLD, 7);
    painter.rect(bar.grown(-1.5f), INK, 6);
    const Color empty = bars_ > 1 ? break_color(bars_ - 1).darkened(.45f) : rgb(0x1c1638);
    painter.rect(inner(bar, 1), empty, 4);
    // Painted from the left edge like the fill, which then covers all but the stretch between
    // fill_ and ghost_.
    if (ghost_ > fill_)
        painter.rect(inner(bar, ghost_), GHOST_COLOR, 4);
    if (fill_ <= 0)
        return;
    const Rect filled = inner(bar, fill_);
    painter.rect(filled, glossy(bars_ > 1 ? break_color(bars_) : color_), 4);
    painter.rect({filled.x + 3, filled.y + 1, std::max(0.f, filled.w - 6), 2},
                 WHITE.with_alpha(.45f), 1);
    if (fill_ < 1)
        painter.rect({filled.right() - 2, filled.y, 2, filled.h}, WHITE.with_alpha(.8f));
}

} // namespace ui
