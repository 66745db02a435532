/*
 * A button with two looks, evolve and super-evolve, that can also be dragged onto a unit with an
 * arrow as the preview. Its owner tells it the mode, the glow and what a drop would do.
 * start_drag() builds the arrow with its stars and gives it away, keeping weak references through
 * which drag_super() and drop_ready() recolour it during the drag. Both the button's own mode and
 * that of the drag decide the arrow's colours.
 */
#include "ui/battle/header/evolve_button.h"

#include "ui/fx/fx_layer.h"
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
constexpr Color EVOLVE_STARS{1, .88f, .4f}, SUPER_STARS{.64f, .56f, 1};

constexpr const char* STARS[] = {"star_01", "star_04", "star_06", "star_07", "star_08"};
constexpr Range STAR_WIDTHS{24, 56};

/// They stay where they appear, so a moving arrow trails them behind.
ParticleRecipe star_recipe(const char* name)
{
    const Texture picture = FxLayer::picture(name);
    // The particles are white; their colour comes from the tint that drop_ready() puts on their
    // parent.
    return {
        .picture = picture,
        .amount = 8,
        .lifetime = .8f,
        .from = {.shape = Emission::RECT, .extents = {18, 18}},
        .direction = -90,
        .spread = 180,
        .speed = {30, 120},
        .gravity = {0, -30},
        .damping = {60, 140},
        .angle = {0, 360},
        .spin = {-200, 200},
        .size = FxLayer::sizes(picture, STAR_WIDTHS),
        .size_over_life = {.2f, 1, .66f, .33f, 0},
        .color_over_life = {{0, WHITE}, {.6f, WHITE.with_alpha(.9f)}, {1, CLEAR}},
        .blend = Blend::ADDITIVE,
        .stay_behind = true,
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
    // glow_ holds a tween exactly while the button glows, so a repeated call neither restarts the
    // pulse nor stops an empty optional.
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
        // The tween may have been stopped halfway, so the tint is put back by hand.
        tint(WHITE);
    }
}

TargetArrow::Colors EvolveButton::arrow_colors(bool is_super) const
{
    return is_super ? SUPER_ARROW : EVOLVE_ARROW;
}

void EvolveButton::on_input(InputEvent& event)
{
    // Reported before the base class handles the event, since a disabled button still has to
    // answer a press with a reason.
    if (event.is_press() && !enabled())
        pressed_in_vain.emit();
    Button::on_input(event);
}

DragData EvolveButton::start_drag(Vec2)
{
    // A disabled button hands back empty drag data and emits no drag_started.
    if (!enabled())
        return {};
    drag_super_ = false;
    auto arrow = std::make_unique<TargetArrow>(*this, arrow_colors(super_));
    // All star emitters share one hidden parent, so drop_ready() can tint and show them together.
    Control& stars = arrow->add<Control>().hide();
    for (const char* name : STARS)
        stars.add<Particles>(star_recipe(name));
    // Taken before the arrow is moved into the drag data, which owns it from then on. The
    // references are weak, so each use has to check whether the arrow is still there.
    arrow_ = *arrow;
    stars_ = stars;
    drag_started.emit();
    return DragData(EvolveTouch{}).preview(std::move(arrow));
}

void EvolveButton::drag_super(bool on)
{
    drag_super_ = on;
    if (TargetArrow* arrow = arrow_.get()) {
        // A button in super mode keeps the super colours even when `on` is false. The flash comes
        // only when `on` is true.
        arrow->colors(arrow_colors(on || super_));
        if (on)
            arrow->flash();
    }
}

void EvolveButton::drop_ready(bool on, bool is_super)
{
    if (TargetArrow* arrow = arrow_.get()) {
        arrow->mode(on ? TargetArrow::AIM : TargetArrow::IDLE);
        // Over a unit, that unit's own outcome decides the colour, so a super button aiming at a
        // plain evolution shows the evolve colours. Away from units it falls back to the drag's
        // mode or the button's: either one being super is enough.
        arrow->colors(arrow_colors(on ? is_super : drag_super_ || super_));
    }
    if (Control* stars = stars_.get())
        stars->tint(is_super ? SUPER_STARS : EVOLVE_STARS).visible(on);
}

} // namespace ui
