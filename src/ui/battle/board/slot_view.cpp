/*
 * Builds one cell of the board from layers: a box, the card's face, badges, a damage number, and
 * effects that exist only while they are needed. The setters compare new values with those kept
 * and do nothing if they are equal; otherwise they update the layer or call replace(), which frees
 * the old effect and inserts a new one before a given sibling, so the stacking holds.
 * place_children() gives every layer its area. Presses and hovering leave as signals that carry
 * the cell.
 */
#include "ui/battle/board/slot_view.h"

#include "ui/battle/board/cataclysm_cell_overlay.h"
#include "ui/battle/board/fire_cell_overlay.h"
#include "ui/battle/board/status_aura_fx.h"
#include "ui/card/card_cloth.h"
#include "ui/fx/fx_layer.h"
#include "ui/look/text_styles.h"

namespace ui {

using namespace kit;

namespace {

constexpr float BADGES_TOP = 27;
constexpr Color CORNER = rgb(0xffe1a0, .3f);
constexpr float CORNER_SIZE = 14;
constexpr Color TARGET_BORDER{1, .15f, .12f}, TARGET_GLOW{1, .1f, .05f, .85f};
constexpr float TARGET_GLOW_MIN = 8, TARGET_GLOW_MAX = 18, TARGET_GLOW_SEC = .4f;
constexpr Color EVOLVED_SPARK{1, .92f, .55f}, SUPER_EVOLVED_SPARK{1, .7f, .95f};
constexpr float BUBBLE_SCALE = 1.6f;

/// Grows and shrinks for as long as the control lives.
void pulse(Control& control, float low, float high, float seconds)
{
    // Starting at the low value makes the end of each round meet its beginning, so the loop has no
    // jump.
    control.opacity(low);
    tween(control)
        .opacity(high, seconds, SINE_IN_OUT)
        .then()
        .opacity(low, seconds, SINE_IN_OUT)
        .loop();
}

/// Sparks that rise from an evolved unit.
ParticleRecipe sparkle(bool is_super)
{
    return {.picture = FxLayer::soft_dot(),
            .amount = is_super ? 12 : 7,
            .lifetime = 1.5f,
            .prerun = 1.5f,
            .direction = -90,
            .spread = 30,
            .speed = {5, 14},
            .gravity = {},
            .size = FxLayer::sizes(FxLayer::soft_dot(), {5, 11}),
            .color = is_super ? SUPER_EVOLVED_SPARK : EVOLVED_SPARK,
            .color_over_life = {{0, CLEAR}, {.3f, WHITE.with_alpha(.9f)}, {1, CLEAR}},
            .blend = Blend::ADDITIVE};
}

} // namespace

/// The caption of an enemy to come, over a red wash when it comes now.
class SlotView::Alarm : public Fluent<Alarm> {
public:
    Alarm()
        : wash_(add<ColorRect>(Color{1, .12f, .1f}).fill().hide()), caption_(add<Label>().fill())
    {
        caption_.align(CENTER, CENTER)
            .style({.size = 22,
                    .font = Font::TITLE,
                    .color = {1, .55f, .5f},
                    .outline = 7,
                    .outline_color = {.12f, 0, 0}});
        // Started once and left running; tell() only switches the wash's visibility, so the rhythm
        // does not depend on when the alarm becomes urgent.
        pulse(wash_, .06f, .32f, .55f);
    }

    void tell(const std::string& text, bool urgent)
    {
        caption_.text(text);
        wash_.visible(urgent);
    }

private:
    ColorRect& wash_;
    Label& caption_;
};

SlotView::SlotView(DropCell cell, DropHandler drops)
    : cell_(cell), drops_(std::move(drops)), face_(add<CardFace>()),
      badges_(add<StatusBadges>(StatusBadges::DOWN)), cell_badges_(add<StatusBadges>()),
      damage_(add<DamageNumber>())
{
    min_size({170, 118}).expand_x();
    damage_.align(END, CENTER);
    zoom_press_.triggered.connect(this, [this] { zoom_requested.emit(cell_); });
    // Needed here because look() returns early for a look equal to the default and would then
    // never paint the box.
    repaint();
}

// ---- The cell itself

void SlotView::look(const Look& look)
{
    if (look == look_)
        return;
    look_ = look;
    repaint();
}

void SlotView::repaint()
{
    Box box = unit_box();
    box.fill = look_.fill;
    // Being a target overrides the border of the look, which stays stored in look_ and comes back
    // with the next repaint.
    box.border = targeted_ ? 4 : look_.border_width;
    box.border_color = targeted_ ? TARGET_BORDER : look_.border;
    if (targeted_)
        box.glow = {TARGET_GLOW, {}, TARGET_GLOW_MIN};
    this->box(std::move(box));
}

void SlotView::draw(Painter& painter)
{
    Panel::draw(painter);
    if (!look_.corners || targeted_)
        return;
    const Rect inner = area().shrunk(6);
    // A negative reach turns both strokes around, so one helper draws the upper left corner and
    // the lower right one, each pointing inwards.
    const auto mark = [&](Vec2 corner, float reach) {
        painter.line(corner, corner + Vec2{reach, 0}, 2, CORNER);
        painter.line(corner, corner + Vec2{0, reach}, 2, CORNER);
    };
    mark(inner.position(), CORNER_SIZE);
    mark(inner.position() + inner.size(), -CORNER_SIZE);
}

void SlotView::target_glow(bool on)
{
    if (on == targeted_)
        return;
    targeted_ = on;
    // The old loop has to stop before the repaint, or it would go on writing its blur into the new
    // box and compete with the next loop.
    if (glow_)
        glow_->stop();
    repaint();
    if (!on)
        return;
    const auto grow = [this](float progress) {
        edit([&](Box& box) {
            box.glow.blur = TARGET_GLOW_MIN + (TARGET_GLOW_MAX - TARGET_GLOW_MIN) * progress;
        });
    };
    glow_ = tween(*this);
    // The blur swells from 8 to 18 and back, .4 seconds each way; halfway through the eased
    // progress it is 13.
    glow_->run(TARGET_GLOW_SEC, grow, SINE_IN_OUT)
        .then()
        .run(
            TARGET_GLOW_SEC, [grow](float p) { grow(1 - p); }, SINE_IN_OUT)
        .loop();
}

void SlotView::place_children()
{
    const Rect card = area().shrunk(box().get().margin);
    // First every child gets a default area: the face and the ghost keep within the box's margin,
    // the others fill the cell. The lines after this then correct those that need their own place.
    each_placed([&](Control& child) {
        set_rect(child, &child == &face_ || &child == ghost_.get() ? card : area());
    });
    const Vec2 badges = badges_.needed_size(), corner = cell_badges_.needed_size();
    set_rect(badges_, {3, BADGES_TOP, badges.x, badges.y});
    set_rect(cell_badges_, {size().x - corner.x - 4, 3, corner.x, corner.y});
    set_rect(damage_, {-6, 0, size().x, size().y});
    if (sparkle_) {
        // The emitter sits as a mere point in the middle, and its source spreads from there with
        // the cell's size: 170 by 118 gives extents of 76.5 by 53.1.
        set_rect(*sparkle_, {size().x / 2, size().y / 2, 0, 0});
        sparkle_->edit([&](ParticleRecipe& recipe) {
            recipe.from = {.shape = Emission::RECT, .extents = size() * .45f};
        });
    }
}

// ---- What is marked on it

template <class Effect, class... Arguments>
void SlotView::replace(Effect*& effect, bool wanted, const Node& above, Arguments&&... arguments)
{
    if (effect)
        effect->free();
    // Cleared even when a new effect follows, because the callers take a null pointer to mean that
    // no effect is there.
    effect = nullptr;
    if (!wanted)
        return;
    // The effect joins the parent of the given sibling, which need not be this cell: the aura goes
    // in beside face_.writing(), wherever the face keeps that.
    effect = &above.parent()->add<Effect>(std::forward<Arguments>(arguments)...);
    effect->to_before(above);
}

void SlotView::show_marks(CellMarks marks)
{
    if (marks == marks_)
        return;
    const CellMarks old = std::exchange(marks_, std::move(marks));
    badges_.show_badges(marks_.badges);
    cell_badges_.show_badges(marks_.cell_badges);
    // A threat aura is built for one kind of threat, so a change from one kind to another also
    // needs a new one.
    if (marks_.threat != old.threat)
        replace(threat_, marks_.threat != ThreatAuraFx::NONE, face_, marks_.threat);
    if (marks_.evolved != old.evolved) {
        // Level 1 brings the sparkle alone, anything above it the sparkle in other colors and the
        // super aura as well.
        const bool is_super = marks_.evolved > 1;
        replace(sparkle_, marks_.evolved > 0, badges_, sparkle(is_super));
        replace(super_aura_, is_super, badges_, EdgeAura::super_evolved());
    }
    // Compares only whether there is fire at all, so going from level 2 to 3 keeps the burning
    // emitters and merely changes their level below.
    if ((marks_.fire > 0) != (old.fire > 0))
        replace(fire_, marks_.fire > 0, face_);
    if (fire_)
        fire_->level(marks_.fire);
    if (marks_.cataclysm != old.cataclysm)
        replace(cataclysm_, marks_.cataclysm, badges_);
    const bool has_aura = marks_.poison > 0 || marks_.barrier > 0;
    // Made or removed only when the first of poison and barrier appears or the last one goes; in
    // between the same aura is told the new values.
    if (has_aura != (aura_ != nullptr))
        replace(aura_, has_aura, face_.writing(), BUBBLE_SCALE);
    if (aura_)
        aura_->tell(marks_.poison, marks_.barrier);
}

void SlotView::announce(const std::string& text, bool urgent)
{
    // The two sides are equal just when the alarm does not match the text: a text without an
    // alarm, or an alarm without a text. A changed text reuses the alarm, so its pulse goes on
    // undisturbed.
    if (text.empty() == (alarm_ != nullptr))
        replace(alarm_, !text.empty(), damage_);
    if (alarm_)
        alarm_->tell(text, urgent);
}

void SlotView::evolve_ready(int level)
{
    if (level == evolve_ready_)
        return;
    evolve_ready_ = level;
    // Level 0 removes the aura, 1 shows the usual one and 2 or more the super one. A step from 1
    // to 2 builds it anew, as its color is fixed when it is made.
    replace(ready_aura_, level > 0, badges_, EdgeAura::evolve_ready(level > 1));
}

void SlotView::place_ghost(std::unique_ptr<CardFace> face)
{
    // The former ghost goes in any case, so passing null just clears the place.
    if (CardFace* old = ghost_.get())
        old->free();
    if (!face)
        return;
    CardFace& ghost = add(std::move(face));
    // Remembered so that place_children() can tell the ghost from the effects and give it the
    // card's area.
    ghost_ = ghost;
    pulse(ghost, .35f, .6f, .45f);
}

void SlotView::show_damage_preview(const std::string& text, bool kill)
{
    damage_.tell(text);
    // A deadly hit shakes the card twice as hard as one it survives.
    fear_.shake(face_, kill ? 1 : .5f);
}

void SlotView::hide_damage_preview()
{
    damage_.untell();
    fear_.stop();
}

// ---- The pointer

void SlotView::on_input(InputEvent& event)
{
    // Sees every event before the click is considered, and a press still counts as a click
    // whatever it makes of it.
    zoom_press_.handle(event);
    if (event.is_press())
        clicked.emit(cell_);
}

void SlotView::on_hover(bool hovered)
{
    // Only the arrival of the pointer is reported, not its leaving.
    if (hovered)
        this->hovered.emit(cell_);
}

} // namespace ui
