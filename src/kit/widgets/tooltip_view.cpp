#include "kit/widgets/tooltip_view.h"

#include "i18n/i18n.h"
#include "kit/tree/tree.h"
#include "kit/widgets/label.h"
#include "kit/widgets/theme.h"

#include <algorithm>

namespace kit {

namespace {

constexpr double DELAY = .5; // on the player's clock
constexpr float WIDEST = 400;
constexpr Vec2 BESIDE_POINTER{14, 20};
constexpr float ABOVE_FINGER = 36;
constexpr float FINGER_SHAKES = 12;
constexpr float BUTTONS = 72; // up to there stand the buttons that lead on from a screen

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
    const bool shakes = event.touch && (event.point - rests_at_).length() <= FINGER_SHAKES;
    if (event.kind == InputEvent::MOTION && (panel_.visible() || shakes))
        return;
    if (event.touch && event.is_release() && panel_.visible())
        tree().release_pressed(); // it was read
    resting_since_ = tree().real_time();
    rests_at_ = event.point;
    finger_ = event.touch;
    if (event.kind != InputEvent::MOTION)
        panel_.hide();
    if (event.kind == InputEvent::PRESS) {
        const Control* const subject = tree().explained();
        known_ = subject ? subject->tooltip() : "";
        silent_ = !finger_;
    }
}

void TooltipView::on_frame(double)
{
    const Control* const subject = tree().dragging() ? nullptr : tree().explained();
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
    if (panel_.visible()
            ? shown_ != subject->tooltip()
            : !silent_ && tree().real_time() - resting_since_ >= (finger_ ? finger_sec_ : DELAY))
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
    const Vec2 corner = corner_beside(tree().pointer());
    panel_.position({std::clamp(corner.x, 0.f, std::max(size().x - panel_.size().x, 0.f)),
                     std::max(corner.y, 0.f)});
}

/// On its other side where the canvas ends, and where it would lie over the buttons at its lower
/// edge. A hand hides what lies below its finger.
Vec2 TooltipView::corner_beside(Vec2 pointer) const
{
    const Vec2 panel = panel_.size();
    if (finger_ && pointer.y > panel.y + ABOVE_FINGER)
        return pointer - Vec2{panel.x / 2, panel.y + ABOVE_FINGER};
    const Vec2 below = pointer + BESIDE_POINTER * (finger_ ? 2.f : 1.f);
    const Vec2 above{below.x, pointer.y - panel.y - BESIDE_POINTER.x};
    const float end = size().y - (above.y >= 0 ? BUTTONS : 0);
    return below.y + panel.y > end ? above : below;
}

} // namespace kit
