/*
 * Turns a card over by narrowing it with the cosine of an angle and switching between three
 * stacked panels: the former face, a tinted back and the new face. The slot must already hold the
 * evolved card on construction, because the new face is built from it. Then turn lifts, spins and
 * drops the card, leaving it slightly too small, and slam_down must follow to bring scale and tint
 * to rest.
 */
#include "ui/battle/events/turning_card.h"

#include "kit/drawing/painter.h"
#include "kit/widgets/label.h"
#include "ui/battle/board/slot_view.h"

#include <algorithm>
#include <cmath>

namespace ui {

using namespace kit;

namespace {

struct Timing {
    double lift, turn;
};
// Indexed by is_super: the plain card is in the air for .56 seconds, the super one for 1.
constexpr Timing TIMING[] = {{.12, .44}, {.3, .7}};
constexpr double SLAM_SEC = .07, SETTLE_SEC = .16, AFTERIMAGE_SEC = .25;
constexpr float LIFT_HEIGHT = 22, LIFT_SCALE = 1.3f, SUPER_LIFT = 1.15f;
constexpr float EDGE_ON = .03f; // never quite a line
constexpr float AFTERIMAGE_STEP = .7f;
constexpr Color QUIET_BORDER{.35f, .38f, .45f};

Box back_box(const Color& tint)
{
    Box box;
    box.fill = {tint.darkened(.1f), tint.darkened(.4f)};
    box.border = 4;
    box.border_color = WHITE;
    box.radius = 6;
    return box;
}

/// The left one of a card's two numbers once more, to move by itself.
class AttackNumber : public Fluent<AttackNumber> {
public:
    explicit AttackNumber(const CardFace& face) : face_(face) {}

protected:
    void draw(Painter& painter) override
    {
        constexpr float OVER_EDGE = 12;
        painter.save();
        // Lets through only the left half, with a margin beyond the left and lower edges, so the
        // right number is not drawn twice.
        painter.clip({-OVER_EDGE, 0, size().x / 2 + OVER_EDGE, size().y + OVER_EDGE});
        face_.draw_numbers(painter);
        painter.restore();
    }

private:
    const CardFace& face_;
};

} // namespace

// The parameter is moved into look_ first, so everything after it must read look_. The order of
// the members in the class matters too: evolved_ is added to after_, which has to exist by then.
TurningCard::TurningCard(SlotView& slot, Look look)
    : look_(std::move(look)), total_angle_(look_.is_super ? 4 * PI : 2 * PI),
      lifted_scale_(look_.is_super ? LIFT_SCALE * SUPER_LIFT : LIFT_SCALE),
      before_(add<Panel>(slot.box())), back_(add<Panel>(back_box(look_.tint))),
      after_(add<Panel>(slot.box())), evolved_(after_.add<CardFace>(slot.face().info()))
{
    const Rect rect = slot.canvas_rect();
    position({rect.x, rect.y}).size({rect.w, rect.h});
    before_.add<CardFace>(look_.before);
    if (look_.is_super)
        before_.edit([](Box& box) {
            box.border = 1;
            box.border_color = QUIET_BORDER;
        });
    back_
        .add<Label>(look_.is_super ? "✦✦" : "✦",
                    TextStyle{.size = 56,
                              .weight = 800,
                              .outline = 8,
                              .outline_color = look_.tint.darkened(.55f)})
        .align(CENTER, CENTER);
    for (Panel* side : {&before_, &back_, &after_})
        side->fill().pointer(Pointer::IGNORE);
    back_.hide();
    after_.hide();
}

double TurningCard::air_seconds(bool is_super)
{
    // Without the slam of .07 seconds that still belongs to turn.
    return TIMING[is_super].lift + TIMING[is_super].turn;
}

Task<> TurningCard::turn(const Pace& pace)
{
    const Timing timing = TIMING[look_.is_super];
    const Vec2 home = position();
    const Color glow{1 + .2f * look_.tint.r, 1 + .2f * look_.tint.g, 1 + .2f * look_.tint.b};
    co_await pace.tween(*this)
        .y(home.y - LIFT_HEIGHT, timing.lift, QUAD_OUT)
        .scale(lifted_scale_, timing.lift)
        .tint(glow, timing.lift);
    const auto step = [this, &pace](float progress) {
        const float angle = progress * total_angle_;
        show_angle(angle);
        // Spaced by angle and not by time, so a fast stretch leaves more images. A full turn of
        // 6.28 gives at most 8, a double one at most 17, and fewer if a frame skips more than a
        // step.
        if (angle - imaged_angle_ >= AFTERIMAGE_STEP) {
            imaged_angle_ = angle;
            leave_afterimage(*this, look_.tint, pace);
        }
    };
    co_await pace.tween(*this).run(timing.turn, step, look_.is_super ? CUBIC_IN : CUBIC_IN_OUT);
    co_await pace.tween(*this).position(home, SLAM_SEC, QUAD_IN).scale(.9f, SLAM_SEC);
}

void TurningCard::show_angle(float angle)
{
    const float width = std::cos(angle);
    // The new face belongs to the last quarter turn alone. A single turn shows the back from 90 to
    // 270 degrees and then the new face; a double one shows the old face once more from 270 to 450
    // and the new one from 630.
    const bool face_up = width >= 0, turned = angle > total_angle_ - PI / 2;
    scale(Vec2{std::max(EDGE_ON, std::abs(width)), 1} * lifted_scale_);
    before_.visible(face_up && !turned);
    back_.visible(!face_up);
    after_.visible(face_up && turned);
}

Task<> TurningCard::slam_down(const Pace& pace)
{
    // An unchanged attack does not jump.
    if (evolved_.info().atk != look_.before.atk)
        pop_attack(pace);
    co_await pace.tween(*this).scale(1, SETTLE_SEC, BACK_OUT).tint(WHITE, SETTLE_SEC);
}

/// What it has gained jumps out of the card and back into its corner.
void TurningCard::pop_attack(const Pace& pace)
{
    // Added to the very face it refers to, so it cannot outlive it. Its .28 seconds run on after
    // slam_down has ended at .16.
    AttackNumber& number = evolved_.add<AttackNumber>(evolved_).fill();
    number.pivot({.12f, .92f}).scale(2.2f);
    pace.tween(number).scale(1, .28, BACK_OUT).free();
}

void leave_afterimage(Control& moving, const Color& tint, const Pace& pace)
{
    Box box;
    box.fill = tint.with_alpha(.28f);
    box.radius = 6;
    // A sibling of the moving control, so position and scale can be taken over as they are.
    Panel& image = moving.parent()->add<Panel>(std::move(box));
    image.position(moving.position())
        .size(moving.size())
        .scale(moving.scale())
        .pivot(moving.pivot());
    image.pointer(Pointer::IGNORE).blend(Blend::ADDITIVE);
    image.depth(moving.depth());
    image.to_before(moving);
    pace.tween(image)
        .opacity(0, AFTERIMAGE_SEC)
        .scale(moving.scale() * Vec2{.9f, 1.08f}, AFTERIMAGE_SEC)
        .free();
}

} // namespace ui
