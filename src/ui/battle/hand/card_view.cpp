/*
 * Turns pointer input on a hand card into signals and drags, and keeps its frame in step with its
 * state. Selection, lift, drag and exile mark change their flag and call repaint, which builds the
 * box anew from all of them. on_input remembers where a press began and start_drag forgets it, so
 * a gesture ends as a click or as a drag, not both.
 */
#include "ui/battle/hand/card_view.h"

#include "i18n/i18n.h"
#include "kit/tree/tree.h"
#include "ui/battle/board/target_arrow.h"
#include "ui/card/card_cloth.h"

namespace ui {

using namespace kit;

namespace {

constexpr float CLICK_TOLERANCE = 12;
constexpr Color SPIRIT_CLOTH{.2f, .28f, .42f}, SPIRIT_TINT{.95f, 1.15f, 1.4f, .82f};
constexpr Color EXILE_COLOR{.78f, .45f, 1};
constexpr double REJECT_SEC = .5;
constexpr float REJECT_ANGLE = .12f;
constexpr int REJECT_STEPS = 8;

} // namespace

CardView::CardView(CardInfo info, State state)
    : state_(state), face_(add<CardFace>(std::move(info), TEXT_SCALE)), zoom_(*this)
{
    zoom_.triggered.connect(this, [this] { zoom_requested.emit(index()); });
    pointer(Pointer::TAKE).cursor(Cursor::DRAG).size(SIZE).pivot(BOTTOM_MIDDLE);
    face_.veiled(!state.playable);
    if (state.spirit)
        tint(SPIRIT_TINT);
    repaint();
}

void CardView::repaint()
{
    Box box = hand_card_box({.lifted = lifted_, .chosen = state_.selected || dragged_});
    if (state_.spirit)
        box.fill = SPIRIT_CLOTH;
    // Comes last, so the exile border replaces the one of a lifted or chosen card.
    if (exile_caption_) {
        box.border = 4;
        box.border_color = EXILE_COLOR;
    }
    this->box(std::move(box));
}

void CardView::selected(bool on)
{
    if (state_.selected == on)
        return;
    state_.selected = on;
    repaint();
}

void CardView::lifted(bool on)
{
    if (lifted_ == on)
        return;
    lifted_ = on;
    repaint();
}

void CardView::exile_mark(bool on)
{
    // The caption doubles as the state: it is set exactly while the mark is on.
    if (on == (exile_caption_ != nullptr))
        return;
    if (on) {
        exile_caption_ =
            &add<Label>(tr("消滅"))
                 .style({.size = 22, .weight = 800, .color = EXILE_COLOR, .outline = 6})
                 .align(CENTER, CENTER);
        exile_pulse_ = tween(*this);
        exile_pulse_->own_tint({1, .8f, 1}, .4).then().own_tint(WHITE, .4).loop();
    } else {
        exile_caption_->free();
        exile_caption_ = nullptr;
        exile_pulse_->stop();
        own_tint(WHITE);
    }
    repaint();
}

void CardView::reject_shake()
{
    if (shake_ && shake_->running())
        return;
    pivot(MIDDLE).own_tint({1, .62f, .62f});
    tween(*this).own_tint(WHITE, REJECT_SEC);
    shake_ = tween(*this);
    const double step_sec = REJECT_SEC / (REJECT_STEPS + 1);
    for (int step = 0; step < REJECT_STEPS; ++step) {
        // The swings alternate and fade: .12, -.105, .09 and so on. Eight of them and the return
        // to 0 share REJECT_SEC in nine equal steps, so the shake ends together with the red tint.
        const float swing = REJECT_ANGLE * (1 - float(step) / REJECT_STEPS);
        shake_->rotation(step % 2 == 0 ? swing : -swing, step_sec).then();
    }
    // The shake turns about the middle. The usual pivot returns once the angle is 0, where the
    // change does not move the card.
    shake_->rotation(0, step_sec).call([this] { pivot(BOTTOM_MIDDLE); });
}

void CardView::on_input(InputEvent& event)
{
    zoom_.handle(event);
    if (event.is_press()) {
        pressed_at_ = event.point;
    } else if (event.is_release() && pressed_at_) {
        const Vec2 moved = event.point - *pressed_at_;
        pressed_at_.reset();
        if (moved.length() <= CLICK_TOLERANCE && !zoom_.was_long())
            clicked.emit(index());
    }
}

/// A card that cannot be played may still be dragged down, or over to the strip at the left, to be
/// turned into AP.
DragData CardView::start_drag(Vec2 pressed_at)
{
    if (zoom_.was_long()) // the player reads it
        return {};
    const Vec2 way = from_canvas(tree().pointer()) - pressed_at;
    // y grows downward. An unplayable card needs a way that goes down, or more to the left than
    // up: (-30, -10) starts a drag, (-10, -30) is rejected.
    if (!state_.playable && way.y <= 0 && -way.x <= -way.y) {
        reject_shake();
        rejected.emit(index());
        return {};
    }
    dragged_ = true;
    // Otherwise the release that ends a short drag could count as a click.
    pressed_at_.reset();
    repaint();
    drag_started.emit(index());
    return DragData(HandCard{state_.copy}).preview(std::make_unique<TargetArrow>(*this));
}

void CardView::on_drag_ended(DragEnd)
{
    if (!dragged_)
        return;
    dragged_ = false;
    repaint();
}

} // namespace ui
