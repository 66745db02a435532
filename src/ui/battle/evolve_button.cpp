/*
 * Draws a button that is dragged onto a target, in a plain and a super colouring. super_mode and
 * glow change the button at rest. start_drag builds an arrow with a star emitter inside and gives
 * it away with the DragData, keeping just arrow_ and stars_ to reach them. drag_super and
 * drop_ready recolour the arrow through these, and skip it when get() yields nothing.
 */
#include "ui/battle/evolve_button.h"

#include "ui/look/raised_button_style.h"

namespace ui {

using namespace kit;

namespace {

constexpr Color SUPER_FILL{.58f, .3f, .88f}, SUPER_TEXT{1, .95f, 1};
constexpr Color EVOLVE_OUTLINE = rgb(0x6b4206), SUPER_OUTLINE = rgb(0x35125c);
constexpr float RADIUS = 18, TEXT_SIZE = 20;
constexpr Color GLOW_TINT{1.12f, 1.12f, 1.12f};
constexpr double GLOW_SEC = .9;
constexpr TargetArrow::Colors EVOLVE_ARROW{{1, .86f, .35f}, {1, .85f, .1f}},
    SUPER_ARROW{{.72f, .5f, 1}, {.7f, .3f, 1}};
constexpr Color EVOLVE_STARS{1, .9f, .45f}, SUPER_STARS{.85f, .6f, 1};

ParticleRecipe star_recipe()
{
    return {
        .picture = Texture::load("assets/fx/particles/star_04.png"),
        .amount = 10,
        .lifetime = .7f,
        .from = {.shape = Emission::RECT, .extents = {18, 18}},
        .direction = -90,
        .spread = 40,
        .speed = {15, 45},
        .gravity = {},
        .angle = {0, 360},
        .spin = {-90, 90},
        .size = {.03f, .08f},
        .color_over_life = {{0, CLEAR}, {.25f, WHITE}, {1, CLEAR}},
        .blend = Blend::ADDITIVE,
    };
}

} // namespace

EvolveButton::EvolveButton()
{
    min_size({130, 64}).mark("no_click_sound");
    restyle();
}

void EvolveButton::restyle()
{
    text(super_ ? "✦✦ 超進化" : "✦ 進化");
    ButtonLook look = RaisedButtonStyle::look(super_ ? SUPER_FILL : RaisedButtonStyle::EVOLVE,
                                              super_ ? SUPER_TEXT : WHITE, TEXT_SIZE, RADIUS);
    look.text.outline = 5;
    look.text.outline_color = super_ ? SUPER_OUTLINE : EVOLVE_OUTLINE;
    this->look(look);
}

void EvolveButton::super_mode(bool on)
{
    if (on == super_)
        return;
    super_ = on;
    restyle();
}

void EvolveButton::glow(bool on)
{
    // glow_ holds a tween exactly while the glow is on, so has_value() serves as the state and a
    // repeated call does not restart the pulse.
    if (on == glow_.has_value())
        return;
    if (on) {
        glow_ = tween(*this);
        glow_->tint(GLOW_TINT, GLOW_SEC, SINE_IN_OUT)
            .then()
            .tint(WHITE, GLOW_SEC, SINE_IN_OUT)
            .loop();
    } else {
        glow_->stop();
        glow_.reset();
        // The pulse may stop anywhere between 1 and 1.12, so the tint is set back by hand.
        tint(WHITE);
    }
}

TargetArrow::Colors EvolveButton::arrow_colors(bool is_super) const
{
    return is_super ? SUPER_ARROW : EVOLVE_ARROW;
}

DragData EvolveButton::start_drag(Vec2)
{
    // A disabled button returns before drag_started, so listeners hear nothing of the attempt.
    if (!enabled())
        return {};
    drag_super_ = false;
    auto arrow = std::make_unique<TargetArrow>(*this, arrow_colors(super_));
    Particles& stars = arrow->add<Particles>(star_recipe());
    // Hidden until drop_ready reports a target.
    stars.hide();
    arrow_ = *arrow;
    stars_ = stars;
    drag_started.emit();
    return DragData(EvolveTouch{}).preview(std::move(arrow));
}

void EvolveButton::drag_super(bool on)
{
    drag_super_ = on;
    if (TargetArrow* arrow = arrow_.get()) {
        arrow->colors(arrow_colors(on || super_));
        if (on)
            arrow->flash();
    }
}

void EvolveButton::drop_ready(bool on, bool is_super)
{
    if (TargetArrow* arrow = arrow_.get()) {
        arrow->mode(on ? TargetArrow::AIM : TargetArrow::IDLE);
        // Over a target, is_super alone decides. Elsewhere the arrow is super if the drag or the
        // button is: a plain button with drag_super_ set still shows SUPER_ARROW.
        arrow->colors(arrow_colors(on ? is_super : drag_super_ || super_));
    }
    if (Particles* stars = stars_.get())
        stars->tint(is_super ? SUPER_STARS : EVOLVE_STARS).visible(on);
}

} // namespace ui
