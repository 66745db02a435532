#include "ui/battle/ends/loot_chest_fx.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "kit/widgets/particles_view.h"
#include "ui/app.h"
#include "ui/look/chest_picture.h"
#include "ui/look/text_styles.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace ui {

using namespace kit;
using battle::Rarity;

namespace {

constexpr float GAP = 12, ROW_GAP = 40;
constexpr size_t PER_ROW = 5;
constexpr double AUTO_CLOSE_SEC = 2.2;
constexpr double OPEN_GAP[] = {.2, .28, .4, .6};
constexpr float TURN = 2 * std::numbers::pi_v<float>;

/// Without rays, and with a plain line in the list.
bool is_plain(Rarity rarity)
{
    return rarity < Rarity::GOLD;
}

Color popup_color(const std::string& kind)
{
    struct KindColor {
        std::string_view kind;
        Color color;
    };
    constexpr Color LIFE{.85f, .08f, .12f}, SPARK{.75f, .55f, 0}, ENERGY{.15f, .45f, .95f};
    constexpr KindColor COLORS[] = {
        {"money", {1, .72f, .15f}},
        {"max_hp", LIFE},
        {"heal", LIFE},
        {"card_hp", LIFE},
        {"card_atk", {.95f, .35f, .1f}},
        {"arts", SPARK},
        {"arts_full", SPARK},
        {"next_ap", ENERGY},
        {"initial_ap", ENERGY},
        {"card_cost", ENERGY},
        {"initial_draw", {.1f, .6f, .35f}},
    };
    for (const KindColor& entry : COLORS)
        if (entry.kind == kind)
            return entry.color;
    return {.3f, .3f, .3f};
}

ParticleRecipe sparkles(int amount, const Color& color)
{
    return {.picture = Texture::load("assets/fx/particles/star_06.png"),
            .amount = amount,
            .lifetime = .6f,
            .one_shot = true,
            .burst = 1,
            .spread = 180,
            .speed = {120, 260},
            .gravity = {},
            .damping = {150, 300},
            .size = {.04f, .09f},
            .color = color,
            .color_over_life = {{0, WHITE}, {.5f, WHITE}, {1, CLEAR}},
            .blend = Blend::ADDITIVE};
}

} // namespace

/// Rays that turn slowly behind a fine chest.
class LootChestFx::Aura : public Fluent<Aura> {
public:
    explicit Aura(Rarity rarity)
        : color_(LootChestFx::rarity_color(rarity)), rainbow_(rarity == Rarity::LEGEND)
    {
        tween(*this).rotation(TURN, 10).from(0).loop();
    }

protected:
    void draw(Painter& painter) override
    {
        const Vec2 center = area().center();
        const float radius = std::min(area().w, area().h) / 2;
        for (int ray = 0; ray < 12; ++ray) {
            const float angle = TURN * float(ray) / 12;
            const auto edge = [&](float turn) {
                return center + Vec2{std::cos(angle + turn), std::sin(angle + turn)} * radius;
            };
            const Color color = rainbow_ ? Color::hsv(float(ray) / 12, .6f, 1) : color_;
            const Vec2 corners[] = {center, edge(-.13f), edge(.13f)};
            const Color colors[] = {color.with_alpha(.7f), CLEAR, CLEAR};
            painter.polygon(corners, colors);
        }
        painter.glow(center, radius * .8f, color_.with_alpha(.5f), color_.with_alpha(0));
    }

private:
    Color color_;
    bool rainbow_;
};

// ---- What others use

Texture LootChestFx::texture_for(Rarity rarity, bool open)
{
    return chest_picture(std::string(battle::name_of(std::min(rarity, Rarity::LEGEND))), open);
}

Color LootChestFx::rarity_color(Rarity rarity)
{
    constexpr Color COLORS[] = {{.95f, .65f, .4f}, {.85f, .9f, 1}, {1, .82f, .3f}, {1, .6f, .95f}};
    return rarity <= Rarity::LEGEND ? COLORS[size_t(rarity)] : WHITE;
}

void LootChestFx::drop(Control& layer, Rarity rarity, Vec2 from, Vec2 to, float speed,
                       std::function<void()> arrived)
{
    constexpr float SIDE = 84;
    Control& chest = layer.add<Control>().size({SIDE, SIDE}).position(from - Vec2{SIDE, SIDE} / 2);
    Aura& aura =
        chest.add<Aura>(rarity).size({SIDE * 2, SIDE * 2}).position({-SIDE / 2, -SIDE / 2});
    chest.add<Picture>(texture_for(rarity, false)).fill();
    layer.add<Particles>(sparkles(is_plain(rarity) ? 8 : 14, rarity_color(rarity)))
        .position(from - Vec2{0, 40})
        .free_when_done();

    const Vec2 home = chest.position();
    Tween(chest, speed)
        .scale(1.1f, .18, BACK_OUT)
        .from(Vec2{.2f, .2f})
        .y(home.y - 60, .2, QUAD_OUT)
        .then()
        .y(home.y - 10, .22, BOUNCE_OUT)
        .scale(1, .22)
        .then()
        .pause(.3)
        .then()
        .position(to - Vec2{SIDE, SIDE} / 2, .38, QUAD_IN)
        .scale(.28f, .38, QUAD_IN)
        .then()
        .call([&chest, arrived = std::move(arrived)] {
            chest.free();
            arrived();
        });
    Tween(aura, speed).pause(.72).then().opacity(0, .2);
}

// ---- Opening them

void LootChestFx::build()
{
    fill().depth(100).pointer(Pointer::TAKE);
    add<ColorRect>(rgb(0x0b0820, .7f)).fill();
    const char* title = contents_.size() < 10 ? "宝箱を%dつ手に入れた!" : "宝箱を%d個手に入れた!";
    add<Label>(format(tr(title), contents_.size()), title_style(48)).place({48, 28, 0, 0});
    add_list();
    for (size_t i = 0; i < contents_.size(); ++i)
        add_chest(i);
    start(run());
}

void LootChestFx::add_list()
{
    Box ground;
    ground.fill = rgb(0x2c2968, .8f);
    ground.border = 2;
    ground.border_color = GOLD;
    ground.radius = 10;
    ground.margin = 20;
    const float width = std::min(450.f, size().x * .36f);
    list_ = &add<Panel>(ground)
                 .pointer(Pointer::IGNORE)
                 .span({1, 0, 0, 1}, {-width - 40, 94, 40, 42})
                 .add<Column>(4);
    list_->add<Label>("開封結果", strong_style(24, TITLE_TEXT));
}

void LootChestFx::add_chest(size_t index)
{
    const size_t count = contents_.size(), per_row = std::min(count, PER_ROW);
    const size_t rows = (count + per_row - 1) / per_row, row = index / per_row;
    const float room = size().x - std::min(450.f, size().x * .36f) - 140;
    float side = std::clamp(room / float(per_row) - GAP, 72.f, 190.f);
    if (rows > 1)
        side = std::min(side, (size().y - 220) / float(rows) - 30);
    const size_t in_row = std::min(per_row, count - row * per_row);
    const float above = size().y / 2 - float(rows - 1) / 2 * (side + ROW_GAP);
    const Vec2 center{50 + (room - float(in_row) * (side + GAP)) / 2 +
                          float(index % per_row) * (side + GAP) + side / 2,
                      above + float(row) * (side + ROW_GAP)};

    const run::ChestContent& content = contents_[index];
    Chest chest;
    chest.aura = &add<Aura>(content.rarity).opacity(0);
    chest.aura->size(Vec2{side, side} * 1.35f).position(center - Vec2{side, side} * .675f);
    chest.picture = &add<Picture>(texture_for(content.rarity, false));
    chest.picture->size({side, side}).position(center - Vec2{side, side} / 2);
    TextStyle style = strong_style(side * .26f, popup_color(content.kind));
    style.outline = 10;
    style.outline_color = WHITE;
    style.size = std::min(46.f, fitting_size(content.popup, style, side - 8, 14));
    chest.popup = &add<Label>(content.popup, style).align(CENTER, CENTER).depth(2);
    chest.popup->size({side + GAP, side * .4f})
        .position(center - Vec2{(side + GAP) / 2, side * .42f})
        .hide();
    chests_.push_back(chest);
}

Task<> LootChestFx::run()
{
    co_await wait(.25);
    while (opened_ < contents_.size()) {
        const Rarity rarity = contents_[opened_].rarity;
        open_next(true);
        co_await wait(OPEN_GAP[size_t(std::min(rarity, Rarity::LEGEND))]);
    }
    co_await wait(AUTO_CLOSE_SEC);
    close();
}

void LootChestFx::open_next(bool animated)
{
    const Chest& chest = chests_[opened_];
    const run::ChestContent& content = contents_[opened_++];
    if (opened_ == contents_.size()) {
        Label& hint = add<Label>("クリックで次へ", strong_style(20));
        hint.place(BOTTOM_LEFT, {56, -60, 300, 30});
        tween(hint).opacity(.35f, .5).then().opacity(1, .5).loop();
    }
    const Color color = rarity_color(content.rarity);
    const bool fine = !is_plain(content.rarity);
    if (const Texture open = texture_for(content.rarity, true))
        chest.picture->texture(open);
    list_
        ->add<Label>("・" + content.line, strong_style(contents_.size() <= 8 ? 20 : 16,
                                                       fine ? color.lightened(.25f) : TEXT))
        .wrap(Wrap::PHRASES);
    chest.popup->visible(!content.popup.empty());
    chest.aura->opacity(fine ? 1 : 0);
    if (!animated)
        return;
    app().sfx.play("loot_open");
    tween(*chest.picture).scale(1, .25, BACK_OUT).from(Vec2{1.18f, .86f});
    if (fine)
        tween(*chest.aura).opacity(1, .15).from(0);
    tween(*chest.popup)
        .y(chest.popup->position().y, .22, BACK_OUT)
        .from(chest.popup->position().y + 30);
    tween(*chest.popup).scale(1, .22, BACK_OUT).from(Vec2{.5f, .5f});
    constexpr int SPARKLES[] = {4, 6, 14, 24};
    add<Particles>(sparkles(SPARKLES[size_t(std::min(content.rarity, Rarity::LEGEND))], color))
        .position(chest.picture->canvas_center())
        .free_when_done();
}

void LootChestFx::on_input(InputEvent& event)
{
    if (!event.is_press())
        return;
    event.take();
    if (opened_ == contents_.size())
        return close();
    while (opened_ < contents_.size())
        open_next(false);
}

void LootChestFx::close()
{
    if (!std::exchange(closed_, true))
        finished.emit();
}

// ---- Counting them

ChestCounter::ChestCounter()
    : icon_(add<Picture>().min_size({34, 30})),
      count_(add<Label>("", strong_style(18, BRIGHT_GOLD)))
{
    gap(2).hide();
    count_.shrink_y();
}

void ChestCounter::show_chests(const std::vector<Rarity>& chests)
{
    visible(!chests.empty());
    if (chests.empty())
        return;
    const Rarity best = std::max(Rarity::SILVER, *std::max_element(chests.begin(), chests.end()));
    icon_.texture(LootChestFx::texture_for(best, false));
    count_.text(format("x%d", chests.size()));
}

} // namespace ui
