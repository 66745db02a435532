/*
 * Plays the opening of a pack or of a row of chests: the items rise out of the top of the screen,
 * then fall one by one onto their targets. run drives it and leaves the first half to the virtual
 * bring_out, which has to fill tiles_ with one tile for each item, in the order of items_, and end
 * with them above the screen; fall then finds them by index. Nearly all motion goes through the
 * shared pace_, which on_input speeds up or skips. The view frees itself at the end, so nobody may
 * hold on to it after that.
 */
#include "ui/reward/special_pack_open_view.h"

#include "ui/app.h"
#include "ui/card/ability_icon.h"
#include "ui/card/relic_icon.h"
#include "ui/fx/rarity_fx.h"
#include "ui/look/chest_picture.h"
#include "ui/look/color_code.h"
#include "ui/look/palette.h"
#include "ui/reward/pack_fx.h"
#include "ui/reward/pack_picture.h"
#include "ui/reward/torn_pack.h"

#include <algorithm>

namespace ui {

using namespace kit;

namespace {

constexpr Vec2 PACK{230, 319};
constexpr float FAST_FORWARD = 2;
constexpr double SHAKE_SEC = .32, RISE_SEC = .42, RISE_GAP = .07, FALL_SEC = .34, FALL_GAP = .12;
constexpr double TAIL_SEC = .65;
constexpr double LATE_SEC = .3; // who wants to hurry the last item may come too late
constexpr Color SPARK_LIGHT{1, .95f, .75f};

constexpr Vec2 CHEST{210, 210};
constexpr float CHEST_GAP = 70;
constexpr double DROP_SEC = .42, DROP_GAP = .17, OPEN_GAP = .14, POP_SEC = .2, LEAVE_SEC = .3;

Texture chest_of(const PackItem& item, bool open)
{
    return chest_picture(item.rarity() >= battle::Rarity::GOLD ? "gold" : "silver", open);
}

} // namespace

battle::Rarity PackItem::rarity() const
{
    // The relic decides if there is one; only without it is the mark looked up.
    return relic ? relic->rarity : app().data->marks.get_def(mark).rarity;
}

SpecialPackOpenView::SpecialPackOpenView(run::PackInfo pack, std::vector<PackItem> items,
                                         std::vector<Vec2> targets, float land_size)
    : pack_(std::move(pack)), items_(std::move(items)), targets_(std::move(targets)),
      land_size_(land_size)
{
    fill().pointer(Pointer::TAKE).depth(10);
}

void SpecialPackOpenView::build()
{
    // Started here and not in the constructor: run calls the virtual bring_out, and while the base
    // is being constructed that call would not reach the override of a derived class.
    start(run());
}

void SpecialPackOpenView::on_input(InputEvent& event)
{
    if (!event.is_press())
        return;
    // A press below FAST_FORWARD raises the speed to it; one that finds it there already turns on
    // skipping.
    if (pace_.speed() < FAST_FORWARD)
        pace_.speed(FAST_FORWARD);
    else
        pace_.skipping(true);
    event.take();
}

void SpecialPackOpenView::play(const char* sound) const
{
    // Once the pace is hurried the sounds are left out, as they would pile up on each other.
    if (!pace_.hurried())
        app().sfx.play(sound);
}

Control& SpecialPackOpenView::add_tile(const PackItem& item)
{
    const Color light = rarity_tint(item.rarity());
    Panel& tile = add<Panel>(Box{.fill = rgb(0x1a1c29),
                                 .border = 3,
                                 .border_color = light,
                                 .radius = 10,
                                 .shadow = {light.with_alpha(.6f), {}, 10}});
    // Tiles start unseen and are shown only when they leave the pack or chest. The icon is 96 - 12
    // = 84 wide, which leaves 6 on each side.
    tile.size({TILE, TILE}).opacity(0);
    if (item.relic)
        tile.add<RelicIcon>(*item.relic, TILE - 12).place({6, 6, TILE - 12, TILE - 12});
    else
        tile.add<AbilityIcon>(app().data->marks.usual(item.mark), TILE - 12)
            .place({6, 6, TILE - 12, TILE - 12});
    return tile;
}

Task<> SpecialPackOpenView::run()
{
    co_await bring_out();
    flown_out.emit();
    // With three items at normal pace the falls start at 0, .12 and .24 s, and the last lands at
    // .58 s. The loop also waits after the last one, so finished comes at .36 + .64 = 1 s.
    for (size_t i = 0; i < items_.size(); ++i) {
        start(fall(i));
        co_await pace_.wait_or_skip(FALL_GAP);
    }
    co_await pace_.wait_or_skip(FALL_SEC + LATE_SEC);
    // From here on presses go to what lies below, while the view still lingers for its last light.
    pointer(Pointer::IGNORE);
    finished.emit();
    co_await wait(TAIL_SEC); // until their light has gone out
    free();
}

Task<> SpecialPackOpenView::fall(size_t index)
{
    Control& tile = *tiles_[index];
    // An item without a target falls to the middle of the view. Half a tile is taken off because
    // position means the upper left corner.
    const Vec2 target = (index < targets_.size() ? from_canvas(targets_[index]) : size() / 2) -
                        Vec2{TILE, TILE} / 2;
    const float tilt = index % 2 ? .06f : -.06f;
    tile.position({target.x, -1.6f * TILE}).rotation(index % 2 ? -.2f : .25f).opacity(1);
    pace_.tween(tile).scale(land_size_ / TILE, FALL_SEC).rotation(tilt, FALL_SEC);
    co_await pace_.tween(tile).y(target.y, FALL_SEC, QUAD_IN);
    play("item_land");
    // Emitted before the tile fades, which leaves a listener .2 s to show the item in its place.
    landed.emit(int(index));
    pace_.tween(tile).rotation(0, .12, BACK_OUT).opacity(0, .2);
}

// ---- Out of a pack

Task<> SpecialPackOpenView::bring_out()
{
    ColorRect& dusk = add<ColorRect>(BLACK.with_alpha(.35f));
    dusk.fill();
    tween(dusk).pause(RISE_SEC + SHAKE_SEC + .4).then().opacity(0, .3);
    const Color light = PackFrame::main_color(pack_.type).lightened(.2f);
    TornPack& body = add<TornPack>(
        pack_, PACK, pack_.type == run::PackType::SKILL ? std::nullopt : std::optional(light));
    body.position({size().x / 2 - PACK.x / 2, size().y * .52f - PACK.y / 2});
    PackFrame& frame = body.add<PackFrame>(pack_.type);
    // In the order of items_, as burst and fall go by the index.
    for (const PackItem& item : items_)
        tiles_.push_back(&add_tile(item));

    pace_.tween(body).opacity(1, .12).from(0);
    co_await pace_.tween(body).scale(1, .18, BACK_OUT).from(Vec2{.6f, .6f});
    play("pack_shake");
    // Six turns to alternate sides and one back to zero, a seventh of SHAKE_SEC each, so the whole
    // lasts exactly that long.
    Tween tremble = pace_.tween(body);
    for (int i = 0; i < 6; ++i)
        tremble.rotation(i % 2 ? -.06f : .06f, SHAKE_SEC / 7).then();
    co_await tremble.rotation(0, SHAKE_SEC / 7);
    body.tear(pace_, 1, RISE_SEC);
    // The frame belongs to the whole pack and not to either torn piece, so it has to vanish as the
    // top comes off.
    pace_.tween(frame).opacity(0, .1);
    co_await burst(body.mouth());
    body.drop(pace_);
}

Task<> SpecialPackOpenView::burst(Vec2 mouth)
{
    play(pack_.open_sfx.c_str());
    if (!pace_.hurried()) {
        ColorRect& gap = add<ColorRect>(SPARK_LIGHT.with_alpha(.9f));
        gap.place(Rect::around(mouth, {PACK.x * .9f, 18}));
        pace_.tween(gap).scale({1.3f, 6}, .3);
        pace_.tween(gap).opacity(0, .35).free();
        PackFx::open(FxLayer(*this, pace_.speed()), mouth, color_of(pack_.color));
    }
    play("item_rise");
    // Spreads the items evenly around the mouth, 150 apart: three of them aim at -150, 0 and +150.
    const float middle = float(items_.size() - 1) / 2;
    for (size_t i = 0; i < tiles_.size(); ++i) {
        Control& tile = *tiles_[i];
        const double delay = RISE_GAP * double(i);
        const float x = mouth.x + (float(i) - middle) * 150;
        draw_streak(mouth, {x, -40}, delay);
        tile.position(mouth - Vec2{TILE, TILE} / 2).opacity(1).to_front();
        pace_.tween(tile).position({x - TILE / 2, -1.6f * TILE}, RISE_SEC, QUAD_IN).delay(delay);
        pace_.tween(tile).scale(1, RISE_SEC / 2).from(Vec2{.3f, .3f}).delay(delay);
        pace_.tween(tile).rotation((float(i) - 1) * .5f, RISE_SEC).delay(delay);
    }
    // Covers the last tile's delay as well: with three it arrives at .14 + .42 = .56 s, and the
    // wait lasts .63 s.
    co_await pace_.wait_or_skip(RISE_SEC + RISE_GAP * double(items_.size()));
}

/// Behind an item that shoots up.
void SpecialPackOpenView::draw_streak(Vec2 from, Vec2 to, double delay)
{
    constexpr double FADE_SEC = .15, ALL_SEC = RISE_SEC + FADE_SEC;
    constexpr float TAIL = .35f; // how far the end is behind
    if (pace_.hurried())
        return;
    FxLayer(*this, pace_.speed())
        .draw(
            from, ALL_SEC,
            [way = to - from](Painter& painter, float progress) {
                // Progress spans the flight and the fading, .57 s together, so the head arrives at
                // .42 / .57 = .74 of it and the light stays full until then. Halfway, the head is
                // at .68 of the way and the tail at .33. The lambda holds its own copy of the way,
                // since it is drawn after this function has returned.
                const float run = progress * float(ALL_SEC / RISE_SEC);
                const float light =
                    std::clamp((1 - progress) * float(ALL_SEC / FADE_SEC), 0.f, 1.f);
                painter.line(way * std::max(0.f, std::min(run, 1.f) - TAIL),
                             way * std::min(run, 1.f), 4, SPARK_LIGHT.with_alpha(.8f * light));
            },
            delay);
}

// ---- Out of chests

RelicChestOpenView::RelicChestOpenView(std::vector<PackItem> items, std::vector<Vec2> targets,
                                       float land_size)
    : SpecialPackOpenView({.open_sfx = "chest_open"}, std::move(items), std::move(targets),
                          land_size)
{
}

Task<> RelicChestOpenView::bring_out()
{
    ColorRect& dusk = add<ColorRect>(BLACK.with_alpha(.45f));
    dusk.fill();
    for (size_t i = 0; i < items_.size(); ++i)
        drop(i);
    for (const PackItem& item : items_)
        tiles_.push_back(&add_tile(item));
    // The count becomes a double before one is taken off, so an empty list gives 0 instead of a
    // wrapped size. Three chests take .34 + .42 + .22 = .98 s.
    co_await pace_.wait_or_skip(DROP_GAP * std::max(0., double(items_.size()) - 1) + DROP_SEC +
                                .22);
    // One after the other, but open returns after OPEN_GAP, sooner than its tile has finished
    // popping up.
    for (size_t i = 0; i < items_.size(); ++i)
        co_await open(i);
    co_await pace_.wait_or_skip(.28);

    for (size_t i = 0; i < items_.size(); ++i) {
        pace_.tween(*tiles_[i])
            .y(-1.6f * TILE, LEAVE_SEC, QUAD_IN)
            .rotation((float(i) - 1) * .5f, LEAVE_SEC);
        pace_.tween(*chests_[i]).opacity(0, LEAVE_SEC);
    }
    pace_.tween(dusk).opacity(0, LEAVE_SEC);
    co_await pace_.wait_or_skip(LEAVE_SEC);
}

void RelicChestOpenView::drop(size_t index)
{
    const float count = float(items_.size());
    // The gap shrinks when the chests would not fit. In a view 1280 wide, three keep 70 and start
    // at x 255, while five get (1280 - 1050) / 6 = 38, the same as the margin at both ends.
    const float gap = std::min(CHEST_GAP, (size().x - count * CHEST.x) / (count + 1));
    const float row = count * (CHEST.x + gap) - gap;
    const Vec2 rest{(size().x - row) / 2 + float(index) * (CHEST.x + gap),
                    size().y * .55f - CHEST.y / 2};
    Picture& chest = add<Picture>(chest_of(items_[index], false));
    chest.size(CHEST).position({rest.x, -1.2f * CHEST.y});
    const double delay = DROP_GAP * double(index);
    pace_.tween(chest).y(rest.y, DROP_SEC, BOUNCE_OUT).delay(delay);
    pace_.tween(chest).rotation(0, DROP_SEC).from((float(index) - 1) * .2f + .12f).delay(delay);
    // The thud falls on the first touch of the ground, which a usual bounce curve reaches after
    // about .36 of its time.
    pace_.tween(chest).pause(delay + .36 * DROP_SEC).call([this] { play("place"); });
    chests_.push_back(&chest);
}

Task<> RelicChestOpenView::open(size_t index)
{
    Picture& chest = *chests_[index];
    const battle::Rarity rarity = items_[index].rarity();
    chest.texture(chest_of(items_[index], true));
    pace_.tween(chest).scale({1.12f, .9f}, .04).then().scale(1, .08);
    play(pack_.open_sfx.c_str());
    if (index == 0)
        play("item_rise");
    // Taken from where the chest is now, so it must have come to rest; bring_out waits for that
    // before it opens the first.
    const Vec2 mouth = chest.position() + Vec2{CHEST.x / 2, CHEST.y * .35f};
    if (!pace_.hurried() && RarityFx::has_fx(rarity)) {
        RarityFx::burst(FxLayer(*this, pace_.speed()), mouth, rarity, .9f, nullptr, false);
        play(rarity >= battle::Rarity::LEGEND ? "pack_glint_up" : "pack_glint");
    }
    Control& tile = *tiles_[index];
    tile.position(mouth - Vec2{TILE, TILE} / 2).opacity(1).to_front();
    // The tile rises from around the mouth until its lower edge is .9 of a tile above it.
    pace_.tween(tile).y(mouth.y - 1.9f * TILE, POP_SEC, BACK_OUT);
    pace_.tween(tile).scale(1, POP_SEC, BACK_OUT).from(Vec2{.3f, .3f});
    co_await pace_.wait_or_skip(OPEN_GAP);
}

} // namespace ui
