/*
 * Shows that a map is cleared and what comes next: a title, a row of lanterns for the floors, the
 * hero and, after a press, whatever has risen in level. map_index has already moved on here: it is
 * the number of cleared maps and, counted from zero, the index of the next. With 1, the text names
 * map 1, the first lantern burns, the second flares up and cards rise to floor 2. Nothing is
 * chosen, so ask returns an empty answer.
 */
#include "ui/run/floor_cleared_view.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "run/map/map_config.h"
#include "run/map/map_scenes.h"
#include "ui/app.h"
#include "ui/look/character_art.h"
#include "ui/look/hero_dusk.h"
#include "ui/look/palette.h"
#include "ui/look/paper_lantern.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"
#include "ui/run/level_up_view.h"

namespace ui {

using namespace kit;

namespace {

constexpr float TEXTS = 484; // beside the hero
// The title lands at .3 seconds and the lantern flares at .7.
constexpr double SLAM_AT = .1, SLAM_SEC = .2, FLARE_AT = SLAM_AT + SLAM_SEC + .4;

} // namespace

Task<run::Answer> FloorClearedView::ask(const run::Moment& now)
{
    // Copied, as it is read again after the wait for the press. The moment has to hold a
    // FloorCleared.
    const run::FloorCleared cleared = *now.as<run::FloorCleared>();
    pointer(Pointer::TAKE);
    add_place();
    TextStyle style = title_style(68);
    style.color = BRIGHT_GOLD;
    style.outline = 12;
    Label& title = add<Label>("地図クリア!", style).place({TEXTS, 26, 0, 88});
    title.pivot(LEFT_MIDDLE);
    // The pivot is at the left middle, so the title shrinks from 1.8 towards its left edge, which
    // stays in line with the text below.
    moves(title).scale(1, SLAM_SEC, QUAD_IN).from(Vec2{1.8f, 1.8f}).delay(SLAM_AT);
    moves(title).opacity(1, .1).from(0).delay(SLAM_AT);
    add_lanterns();
    style = strong_style(22);
    style.line_gap = 4;
    add<Label>(
        format(tr("地図 %d 枚目を攻略しました。\n次の地図へ進みます(敵はさらに強くなります)"),
               core_.map_index),
        style)
        .wrap(Wrap::PHRASES)
        .span({0, 0, 1, 0}, {TEXTS, 478, 64, -546});
    Button& on =
        add<Button>("次の地図へ", RaisedButtonStyle::look(RaisedButtonStyle::EVOLVE, TEXT, 24));
    on.place(BOTTOM_RIGHT, {-364, -120, 300, 60}).name("on");
    co_await on.pressed;

    const battle::Character* hero = core_.hero();
    LevelUp rise{.floor = core_.map_index + 1, .hero = hero};
    const battle::CardDatabase& cards = core_.data->battle->cards;
    // Cards that are not found are left out. The list holds pointers to what at_floor refers to,
    // not copies.
    for (const std::string& id : cleared.risen_cards)
        if (const battle::CardDef* card = cards.get_card(id))
            rise.cards.push_back(&card->at_floor(rise.floor));
    if (hero && cleared.special_level > 0)
        rise.arts = hero->special(core_.state.special_id, cleared.special_level);
    // If nothing has risen, the answer follows the press at once.
    if (rise.has_any()) {
        LevelUpView& view = add<LevelUpView>(std::move(rise));
        co_await view.finished;
    }
    run::Answer answer;
    co_return answer;
}

/// The next floor's own place, seen from closer by, and who has come there.
void FloorClearedView::add_place()
{
    // Floors beyond the list keep the last picture: with three, index 5 takes index 2. The test
    // for an empty list also keeps size() - 1 from wrapping around.
    const std::vector<std::string>& places = core_.map.config->backgrounds;
    if (!places.empty())
        add<Picture>(places[std::min(size_t(core_.map_index), places.size() - 1)], Stretch::COVER)
            .fill({0, -40, -360, -162});
    add<HeroDusk>(LAMPLIGHT, .66f);
    const battle::Character* hero = core_.hero();
    CharacterArt& art = add<CharacterArt>();
    art.place(BOTTOM_LEFT, {-38, -680, 500, 700});
    art.shines(LAMPLIGHT.with_alpha(.35f))
        .play(core_.state.character_id, hero ? hero->art : nullptr, CharacterAnim::VICTORY);
}

/// One for each floor: those behind burn already, the next one flares up.
void FloorClearedView::add_lanterns()
{
    constexpr Color UNREACHED = rgb(0x8f8ac4), NEXT_LIGHT = rgb(0xffb052);
    constexpr Color STILL_DARK{.56f, .62f, 1.42f}; // makes that of bright gold
    constexpr float NAMES = 284, NAME = 34;
    add<Panel>(Box{.fill = INK, .border = 1, .border_color = rgb(0x6b3d22), .radius = 3})
        .span({0, 0, 1, 0}, {TEXTS - 15, 133, 49, -139});
    Row& row = add<Row>(0).span({0, 0, 1, 0}, {TEXTS - 9, 124, 55, -450});
    // If map_index has reached maps, all of them burn and none flares up.
    for (int floor = 0; floor < core_.map.config->maps; ++floor) {
        const bool next = floor == core_.map_index, lit = floor < core_.map_index;
        Control& place = row.add<Control>().expand_x();
        PaperLantern& lantern =
            place.add<PaperLantern>(next ? NEXT_LIGHT : LAMPLIGHT.with_alpha(.5f), 1.35f);
        lantern.place(TOP_MIDDLE, {-70, 0, 140, 280}).sways(5 + .7 * floor); // never in step
        // The next one starts dark too, so that it can flare up later.
        if (!lit)
            lantern.put_out();
        TextStyle style = strong_style(next ? 30 : 22, next ? BRIGHT_GOLD : lit ? TEXT : UNREACHED);
        style.weight = 900;
        style.outline = 5;
        Label& name = place.add<Label>(format(tr("%d階層"), floor + 1), style).align(CENTER);
        name.place(TOP_MIDDLE, {-100, NAMES - 5, 200, NAME + 10});
        if (!next)
            continue;
        style.size = 26;
        Label& arrow =
            place.add<Label>("→", style).align(CENTER).place({-30, NAMES - 5, 60, NAME + 10});
        moves(arrow).opacity(1, .2).from(0).delay(FLARE_AT);
        moves(name).scale(1, .3, BACK_OUT).from(Vec2{.73f, .73f}).delay(FLARE_AT);
        moves(name).tint(WHITE, .2).from(STILL_DARK).delay(FLARE_AT);
        // The sound waits in the same tween that light_up is given, so that both keep to one
        // moment.
        Tween& flare = moves(lantern).pause(FLARE_AT).call([] { app().sfx.play("burn"); });
        lantern.light_up(flare);
        add_sparks(lantern);
    }
}

/// Five, each at its place around the lantern.
void FloorClearedView::add_sparks(Control& lantern)
{
    struct Spark {
        Vec2 at;
        float size;
    };
    constexpr Spark SPARKS[] = {
        {{-80, -74}, 32}, {{88, -50}, 40}, {{62, 66}, 24}, {{-88, 54}, 26}, {{0, -114}, 22}};
    for (const Spark& spark : SPARKS) {
        Picture& star = lantern.add<Picture>("assets/fx/particles/star_01.png")
                            .place(MIDDLE, Rect::around(spark.at, {spark.size, spark.size}));
        // Out of sight until its tween begins. At .75 it pops up within .15, stays for .25 and
        // shrinks in .4, so it is gone at 1.55.
        star.scale(0);
        moves(star)
            .pause(FLARE_AT + .05)
            .scale(1, .15, BACK_OUT)
            .then()
            .pause(.25)
            .scale(0, .4, QUAD_IN);
    }
}

} // namespace ui
