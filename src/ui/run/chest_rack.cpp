/*
 * Sets closed chests on one or two boards and leads them from a blind choice to the open prizes. A
 * press reaches `choose` through the chest's signal; it moves the one shared light and emits
 * `chosen`. Then `strain` makes the choice final, and `open` is called for each chest to show its
 * prize. `strain` and `prize_center` use `choice_` as an index, so they need a choice, and
 * `prize_center` also needs the chosen chest to be open.
 */
#include "ui/run/chest_rack.h"

#include "kit/drawing/material.h"
#include "ui/app.h"
#include "ui/card/prize_text.h"
#include "ui/card/prize_tile.h"
#include "ui/fx/light_shaft.h"
#include "ui/look/chest_picture.h"
#include "ui/look/readable.h"
#include "ui/look/text_styles.h"
#include "ui/look/wooden_board.h"

#include <algorithm>
#include <cmath>

namespace ui {

using namespace kit;

namespace {

constexpr float MIDDLE_X = 890, STEP = 240, BOARD_WIDTH = 732, BOARD = 32;
constexpr float ONE_BOARD = 460, TWO_BOARDS[] = {340, 572}; // their upper edges
constexpr float POST_BOTTOM = 696;
constexpr int ONE_ROW = 3; // more chests than that need two

// A chest in its place: above the board, and its name on the board's edge.
constexpr Vec2 PLACE{STEP, 232};
// 232 - 32 = 200: the chest stands at this height of its place, and the board's edge fills the
// rest.
constexpr float FOOT = PLACE.y - BOARD;
constexpr Rect STANDING{0, 0, 320, 252}; // the part of its picture without the shadow below
// Keeps the proportions of STANDING: 212 * 252 / 320 is a height of about 167.
constexpr Vec2 CHEST{212, 212 * STANDING.h / STANDING.w};
constexpr float FRONT_EDGE = 74; // of an open one, from the top of its picture

constexpr float LIFTED = 1.08f, POINTED = 1.03f;
constexpr double LIFT_SEC = .1, FALL_SEC = .22, FALL_GAP = .05, RISE_SEC = .3;
constexpr Color CANDLE = rgb(0xffd36b), PASSED{.62f, .62f, .68f}, LOOKED_AT{.85f, .85f, .88f};

/// A gold line around the picture, and a glow.
constexpr const char* RIM = R"(
vec4 shade(Pixel pixel)
{
    vec2 unit = abs(vec2(dFdx(pixel.uv.x) / dFdx(pixel.place.x), dFdy(pixel.uv.y) / dFdy(pixel.place.y)));
    float line = 0.0, glow = 0.0;
    for (int i = 0; i < 16; ++i) {
        float angle = 0.3927 * float(i);
        vec2 way = unit * vec2(cos(angle), sin(angle));
        line = max(line, picture(pixel.uv + 2.5 * way).a);
        glow += picture(pixel.uv + 7.0 * way).a + picture(pixel.uv + 12.0 * way).a;
    }
    line = smoothstep(0.5, 0.9, line);
    return vec4(pixel.tint.rgb, pixel.tint.a * max(line, glow / 40.0));
}
)";

class Post : public Fluent<Post> {
protected:
    void draw(Painter& painter) override
    {
        constexpr Color LIT = rgb(0xa86c3e), WOOD = rgb(0x6b3d22), DARK = rgb(0x38201a);
        // Two gradients meet here, from lit to plain wood and from plain to dark, which makes the
        // flat post look round.
        const float middle = .45f * size().x;
        painter.shadow(area(), 4, {SHADOW, {0, 8}, 14});
        painter.rect({0, 0, size().x, 12}, WOOD, 5);
        painter.gradient({0, 4, middle, size().y - 4}, {LIT, WOOD, WOOD, LIT});
        painter.gradient({middle, 4, size().x - middle, size().y - 4}, {WOOD, DARK, DARK, WOOD});
    }
};

} // namespace

/// Behind a chest and on the board below it. Its corner is the chest's foot.
class ChestRack::Light : public Fluent<Light> {
public:
    // Unseen until the first choice fades it in.
    Light() { opacity(0); }
    void color(const Color& color)
    {
        color_ = color;
        redraw();
    }

protected:
    void draw(Painter& painter) override
    {
        const Color clear = color_.with_alpha(0);
        painter.glow({0, -85}, 185, color_.with_alpha(.62f), clear);
        // Flattens only what is drawn after it: the second glow becomes a thin pool on the board,
        // about 2 below the foot and 10 high to each side.
        painter.scale({1, .08f});
        painter.glow({0, 24}, 126, color_.lightened(.6f), clear);
    }

private:
    Color color_ = CANDLE;
};

/// One chest in its place on the board.
class ChestRack::Chest : public Fluent<Chest> {
public:
    Signal<> pressed;

    explicit Chest(float dusk) : body_(add<Control>()), dusk_{dusk, dusk, dusk}
    {
        // The pivot is the foot, 200 / 232 of the height, so a chest that is scaled for a narrow
        // rack still stands on its board.
        size(PLACE).pivot({.5f, FOOT / PLACE.y}).pointer(Pointer::TAKE).cursor(Cursor::HAND);
        body_.place({(PLACE.x - CHEST.x) / 2, FOOT - CHEST.y + 1, CHEST.x, CHEST.y})
            .pivot(BOTTOM_MIDDLE);
        // Holds the rim and the closed picture together, so that tint and trembling reach both,
        // while `body_` keeps its own scale for lifting.
        closed_ = &body_.add<Control>();
        closed_->fill().pivot(BOTTOM_MIDDLE).tint(dusk_);
        // Added before the chest's picture and so lies behind it: only the line and glow outside
        // its outline can be seen.
        rim_ = &closed_->add<Picture>(chest_picture("legend", false)).region(STANDING);
        rim_->fill().own_tint(BRIGHT_GOLD).opacity(0).material(std::make_shared<Material>(RIM));
        closed_->add<Picture>(rim_->texture()).region(STANDING).fill();
    }

    void fall(double delay)
    {
        const float home = body_.position().y;
        tween(body_).y(home, FALL_SEC, BOUNCE_OUT).from(home - 90).delay(delay);
        tween(body_).opacity(1, .08).from(0).delay(delay);
    }
    void lift(bool on)
    {
        // Kept beyond the animation: `open` reads it for the tint, the scale and the size of the
        // prize, so the choice must be made before the chests open.
        lifted_ = on;
        tween(body_).scale(on ? LIFTED : 1, LIFT_SEC);
        tween(*rim_).opacity(on ? 1 : 0, LIFT_SEC);
        closed_->tint(on ? Color{1.12f, 1.12f, 1.12f} : dusk_);
    }
    Task<> strain(battle::Rarity rarity)
    {
        co_await strain_chest(*closed_, {CHEST.x / 2, FRONT_EDGE}, rarity);
    }
    void open(const run::Prize& prize)
    {
        open_ = true;
        // This frees `closed_` and `rim_` too, so `lift` and `strain` must not be called
        // afterwards. `final_` keeps `choose` from doing so, which is why `strain` comes before
        // the first `open`.
        body_.free_children();
        body_.tint(lifted_ ? WHITE : PASSED);
        body_.add<Picture>(chest_picture("legend", true)).region(STANDING).fill();
        tween(body_).scale(lifted_ ? LIFTED : 1, RISE_SEC, BACK_OUT).from(Vec2{1.16f, .9f});
        add_prize(prize);
        add_name(prize);
    }
    // `prize_` is null until `open` has run.
    Vec2 prize_center() const { return prize_->canvas_center(); }

protected:
    void on_input(InputEvent& event) override
    {
        // A press that is dragged off the chest and released outside does not count.
        if (event.is_release() && contains(event.point))
            pressed.emit();
    }
    void on_hover(bool hovered) override
    {
        // The chosen chest keeps its look. Of the others, a closed one grows under the pointer and
        // an open one gets brighter.
        if (lifted_)
            return;
        if (open_)
            tween(body_).tint(hovered ? LOOKED_AT : PASSED, LIFT_SEC);
        else
            tween(body_).scale(hovered ? POINTED : 1, LIFT_SEC);
    }

private:
    /// It comes up behind the front of the chest.
    void add_prize(const run::Prize& prize)
    {
        constexpr float REACH = 90; // above the chest
        constexpr Vec2 CARD{72, 97};
        const float icon = lifted_ ? 89 : 80;
        const float high = prize.kind == run::PrizeKind::CARD ? CARD.y : icon;
        // Measured from the top of `mouth`, so that the prize ends just above the chest's front
        // edge. A chosen icon: 90 + 74 - 5 - 89 = 70, and its lower end is at 159 of 164.
        const float top = REACH + FRONT_EDGE - (lifted_ ? 5 : 1) - high;
        // The clip ends at the front edge, so the prize, which starts one full height lower, seems
        // to rise from inside.
        Control& mouth = body_.add<Control>().clip();
        mouth.place({0, -REACH, CHEST.x, REACH + FRONT_EDGE});
        prize_ = &mouth.add<Center>().place({0, top, CHEST.x, high});
        add_prize_picture(*prize_, prize, icon, CARD);
        tween(*prize_).y(top, RISE_SEC, BACK_OUT).from(top + high);
    }
    /// On the board's edge.
    void add_name(const run::Prize& prize)
    {
        const PrizeText text = describe(prize);
        TextStyle style = strong_style(std::min(20.f, std::round(readable(17))));
        style.outline = 4;
        style.color = prize.kind == run::PrizeKind::MONEY
                          ? BRIGHT_GOLD
                          : mix(rarity_tint(text.rarity), WHITE, .7f);
        Label& name = add<Label>().as_typed(text.name).style(style).shrink_to(12).ellipsis();
        name.align(CENTER).place({4, FOOT + 3, PLACE.x - 8, BOARD - 6});
        tween(name).opacity(lifted_ ? 1 : .8f, RISE_SEC).from(0);
    }

    Control& body_;
    Picture* rim_;
    Control* closed_;
    Control* prize_ = nullptr;
    Color dusk_; // farther from the light of the place
    bool lifted_ = false;
    bool open_ = false;
};

ChestRack::ChestRack(int count)
{
    fill();
    // Up to three chests stand in one row; more are split in halves, the upper row taking the odd
    // one. Five give 3 columns, so rows of 3 and 2. The `max` keeps a count of 0 from dividing by
    // zero below.
    const int columns = count <= ONE_ROW ? std::max(1, count) : (count + 1) / 2;
    // Three steps of 240 are the room there is. Seven chests need 4 columns, so the step is 720 /
    // 4 = 180 and each chest is scaled to .75.
    const float step = std::min(STEP, 3 * STEP / float(columns));
    const int rows = count <= ONE_ROW ? 1 : 2;
    const float* const boards = rows == 1 ? &ONE_BOARD : TWO_BOARDS;
    for (const float side : {-1.f, 1.f}) {
        const float x = MIDDLE_X + side * (BOARD_WIDTH / 2 - 21) - 9, top = boards[0] - 168;
        add<Post>().place({x, top, 18, POST_BOTTOM - top});
    }
    for (int row = 0; row < rows; ++row)
        add<WoodenBoard>().place({MIDDLE_X - BOARD_WIDTH / 2, boards[row], BOARD_WIDTH, BOARD});
    // Added after the boards and before the chests, so it shines on the wood but behind each
    // chest.
    light_ = &add<Light>();
    for (int i = 0; i < count; ++i) {
        const int row = i / columns, in_row = std::min(columns, count - row * columns);
        // Counted from the middle of its own row, so a shorter row is centred too: two chests get
        // -.5 and .5.
        const float column = float(i % columns) - float(in_row - 1) / 2;
        Chest& chest = add<Chest>(.98f - .05f * float(i % columns));
        chest.position({MIDDLE_X + column * step - PLACE.x / 2, boards[row] - FOOT});
        chest.scale(step / STEP).name("prize" + std::to_string(i));
        chest.pressed.connect(this, [this, i] { choose(i); });
        // Also sent for closed chests; whoever listens has to know which are open.
        chest.pointer_entered.connect(this, [this, i] { pointed_at.emit(i); });
        chest.pointer_left.connect(this, [this] { pointed_at.emit(-1); });
        chests_.push_back(&chest);
    }
}

void ChestRack::build()
{
    for (size_t i = 0; i < chests_.size(); ++i)
        chests_[i]->fall(FALL_GAP * double(i));
}

void ChestRack::choose(int index)
{
    // Once `strain` has begun the choice stands.
    if (final_)
        return;
    app().sfx.play("select");
    const Vec2 foot = chests_[size_t(index)]->position() + Vec2{PLACE.x / 2, FOOT};
    // The first time the light is set down at once, so that it fades in under the chest. Later it
    // glides over from the chest chosen before.
    if (choice_ < 0)
        light_->position(foot);
    else
        chests_[size_t(choice_)]->lift(false);
    choice_ = index;
    chests_[size_t(index)]->lift(true);
    tween(*light_).position(foot, LIFT_SEC).opacity(1, LIFT_SEC);
    chosen.emit();
}

Task<> ChestRack::strain(battle::Rarity rarity)
{
    final_ = true;
    for (Chest* const chest : chests_)
        chest->pointer(Pointer::IGNORE); // a press on them hurries it, as one beside them does
    co_await chests_[size_t(choice_)]->strain(rarity);
}

void ChestRack::open(int index, const run::Prize& prize)
{
    Chest& chest = *chests_[size_t(index)];
    // `strain` made the chests deaf to the pointer. They listen again so that their prizes can be
    // pointed at, but the plain arrow shows that there is nothing to press.
    chest.pointer(Pointer::TAKE).cursor(Cursor::ARROW);
    chest.open(prize);
    // The light belongs to the chosen chest; the others open without changing it.
    if (index == choice_)
        light_->color(mix(rarity_tint(describe(prize).rarity), WHITE, .2f));
}

Vec2 ChestRack::prize_center() const
{
    return chests_[size_t(choice_)]->prize_center();
}

} // namespace ui
