#include "kit/widgets/tooltip_view.h"

#include "i18n/i18n.h"
#include "kit/tree/input_router.h"
#include "kit/tree/tree.h"
#include "kit/widgets/label.h"
#include "kit/widgets/theme.h"

#include <algorithm>

namespace kit {

namespace {

constexpr double DELAY = .5; // on the player's clock
constexpr float WIDEST = 400;
constexpr Vec2 BESIDE_POINTER{14, 20};

} // namespace

TooltipView::TooltipView() : panel_(add<Panel>()), label_(panel_.add<Label>())
{
    fill();
    panel_.pointer(Pointer::IGNORE).hide();
    label_.wrap(Wrap::PHRASES);
    every_frame(true);
    hear_early_input(true);
}

void TooltipView::on_early_input(InputEvent& event)
{
    if (event.kind == InputEvent::MOTION && panel_.visible())
        return;
    resting_since_ = tree().real_time();
    if (event.kind != InputEvent::MOTION)
        panel_.hide();
    if (event.kind == InputEvent::PRESS) {
        const Control* const subject = tree().explained();
        known_ = subject ? subject->tooltip() : "";
        silent_ = true;
    }
}

void TooltipView::on_frame(double)
{
    const Control* const subject =
        tree().dragging() || InputRouter::finger_gone() ? nullptr : tree().explained();
    if (subject != subject_.get()) {
        subject_ = subject;
        silent_ = silent_ && subject && subject->tooltip() == known_; // it may have been made anew
        resting_since_ = tree().real_time();
        panel_.hide();
    }
    if (!subject) {
        panel_.hide(); // it may be gone with what it explained
        return;
    }
    if (panel_.visible() ? shown_ != subject->tooltip()
                         : !silent_ && tree().real_time() - resting_since_ >= DELAY)
        open(subject->tooltip());
}

void TooltipView::open(const std::string& text)
{
    shown_ = text;
    const TextStyle& style = theme().tooltip_text;
    const float width = std::min(TextLayout(tr(text), style).size().x + 1, WIDEST);
    label_.text(text).style(style).min_width(width);
    panel_.box(theme().tooltip).show();
    panel_.place({0, 0, 0, 0});
    layout_now();
    // Beside the pointer, or on its other side where the canvas ends.
    const Vec2 pointer = tree().pointer(), size = panel_.size(), room = this->size();
    Vec2 corner = pointer + BESIDE_POINTER;
    if (corner.y + size.y > room.y)
        corner.y = pointer.y - size.y - BESIDE_POINTER.x;
    panel_.position(
        {std::clamp(corner.x, 0.f, std::max(room.x - size.x, 0.f)), std::max(corner.y, 0.f)});
}

} // namespace kit
