/*
 * Keeps what is marked on one cell and draws it as a single box. look, target_glow and
 * evolve_ready store their value and call repaint, which builds the box anew from all of them;
 * each returns early when nothing changes. The aim's glow is then animated by editing that box in
 * place. Ghost card, damage number and trembling live beside the box and need no repaint.
 */
#include "ui/battle/slot_view.h"

#include "ui/look/palette.h"

namespace ui {

using namespace kit;

namespace {

constexpr Color TARGET_BORDER{1, .15f, .12f}, TARGET_GLOW{1, .1f, .05f, .85f};
constexpr Color EVOLVE_GLOW{1, .85f, .1f, .9f}, SUPER_GLOW{.7f, .3f, 1, .9f};
constexpr float TARGET_GLOW_MIN = 8, TARGET_GLOW_MAX = 18, TARGET_GLOW_SEC = .4f;

/// Grows and shrinks for as long as the control lives, or until it is stopped.
Tween pulse(Control& control, float low, float high, float seconds)
{
    // Starts at the high value, where each round also ends, so the loop has no jump.
    control.opacity(high);
    Tween motion = tween(control);
    motion.opacity(low, seconds, SINE_IN_OUT).then().opacity(high, seconds, SINE_IN_OUT).loop();
    return motion;
}

void stop(std::optional<Tween>& motion)
{
    if (motion)
        motion->stop();
    motion.reset();
}

} // namespace

SlotView::SlotView(DropCell cell, DropHandler drops)
    : cell_(cell), drops_(std::move(drops)), face_(add<CardFace>()), damage_(add<DamageNumber>())
{
    min_size({170, 118}).expand_x();
    damage_.align(END, CENTER);
    repaint();
}

void SlotView::look(const Color& fill, const Color& border, float border_width)
{
    if (fill == fill_ && border == border_ && border_width == border_width_)
        return;
    fill_ = fill;
    border_ = border;
    border_width_ = border_width;
    repaint();
}

void SlotView::repaint()
{
    Box box;
    box.fill = fill_;
    box.radius = 4;
    box.margin = {6, 4};
    // The aim only covers the stored border. Once it leaves, repaint brings back what look was
    // last given.
    box.border = targeted_ ? 4 : border_width_;
    box.border_color = targeted_ ? TARGET_BORDER : border_;
    // One effect at a time: the aim wins over evolving, and the shadow is left for cells without
    // either whose fill is more than half opaque.
    if (targeted_)
        box.glow = {TARGET_GLOW, {}, TARGET_GLOW_MIN};
    else if (evolve_ready_ > 0)
        box.glow = {evolve_ready_ > 1 ? SUPER_GLOW : EVOLVE_GLOW, {}, TARGET_GLOW_MAX};
    else if (fill_.a > .5f)
        box.shadow = {SHADOW, {0, 4}, 6};
    this->box(std::move(box));
}

void SlotView::target_glow(bool on)
{
    if (on == targeted_)
        return;
    targeted_ = on;
    // Must end before the repaint, as the running motion would go on changing the blur of whatever
    // glow comes next.
    stop(glow_);
    repaint();
    if (!on)
        return;
    // Blur runs from 8 to 18, so progress .5 gives 13. The second half of the loop feeds in 1 - p
    // and comes back to 8.
    const auto grow = [this](float progress) {
        edit([&](Box& box) {
            box.glow.blur = TARGET_GLOW_MIN + (TARGET_GLOW_MAX - TARGET_GLOW_MIN) * progress;
        });
    };
    glow_ = tween(*this);
    glow_->run(TARGET_GLOW_SEC, grow, SINE_IN_OUT)
        .then()
        .run(
            TARGET_GLOW_SEC, [grow](float p) { grow(1 - p); }, SINE_IN_OUT)
        .loop();
}

void SlotView::evolve_ready(int level)
{
    if (level == evolve_ready_)
        return;
    evolve_ready_ = level;
    repaint();
}

void SlotView::place_ghost(std::unique_ptr<CardFace> face)
{
    // The old ghost goes first in either case, which is why passing null clears the cell.
    if (CardFace* old = ghost_.get())
        old->free();
    if (!face)
        return;
    // The cell owns the ghost from here on; ghost_ only refers to it.
    CardFace& ghost = add(std::move(face));
    ghost_ = ghost;
    pulse(ghost, .35f, .6f, .45f);
}

void SlotView::show_damage_preview(const std::string& text, bool kill)
{
    damage_.tell(text);
    fear_.shake(face_, kill ? 1 : .5f);
}

void SlotView::hide_damage_preview()
{
    damage_.untell();
    fear_.stop();
}

void SlotView::on_input(InputEvent& event)
{
    // Asked before the general press, so that a right press zooms without also counting as a
    // click.
    if (event.is_press(PointerButton::RIGHT))
        zoom_requested.emit(cell_);
    else if (event.is_press())
        clicked.emit(cell_);
}

void SlotView::on_hover(bool hovered)
{
    // Only entering is reported, not leaving.
    if (hovered)
        this->hovered.emit(cell_);
}

} // namespace ui
