/*
 * Runs the special move, from its gauge and the held deck to the show on the board. refresh()
 * hands charge, texts and hold times to the gauge and the deck, and fire() sends the command.
 * present() plays the effect and sets fall_at_, the moment until_fall() waits for, so it has to
 * come first. present_full() stands apart: it celebrates a full gauge and keeps light_under_way_
 * set until the light has reached the deck.
 */
#include "ui/battle/moves/special_keeper.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "kit/tree/tree.h"
#include "ui/battle/battle_screen.h"
#include "ui/battle/board/board_view.h"
#include "ui/battle/board/slot_view.h"
#include "ui/battle/board_fx.h"
#include "ui/battle/hand/deck_view.h"
#include "ui/battle/hand/hand_zone.h"
#include "ui/battle/header/player_side.h"
#include "ui/battle/header/special_gauge.h"
#include "ui/battle/moves/character_cut_in.h"
#include "ui/battle/moves/command_desk.h"
#include "ui/battle/moves/cut_scene.h"
#include "ui/card/keyword_popup.h"

#include <algorithm>
#include <cmath>

namespace ui {

using namespace battle;

namespace {

constexpr float FIRE_SHAKE = 10, PLAIN_SHAKE = 51.8f;
constexpr double TITLE_SEC = 1.1, GATHER_SEC = .3;
constexpr float TITLE_LEFT = 24, HERO_WIDTH = .86f; // that of the screen's height
constexpr float GATHER_RADIUS = 170;
constexpr int GATHER_SPARKS = 12;
constexpr float FADE_SEC = .15f;

} // namespace

std::string SpecialKeeper::title() const
{
    const SpecialMove& move = room_.session->setup().special;
    return format("%s LV%d", tr(move.name), move.level);
}

void SpecialKeeper::refresh()
{
    const BattleWidgets& widgets = room_.widgets;
    widgets.hand->deck().lock_special(!room_.at_rest());
    const int full = room_.session->state().special_max;
    SpecialGauge& gauge = widgets.side->special();
    gauge.visible(full > 0);
    // Without a maximum there is no special: the gauge is hidden, and the empty value replaces
    // what the deck was given earlier.
    if (full <= 0) {
        widgets.hand->deck().special({});
        return;
    }
    // The charge comes from room_.view and the maximum from the session's state, so ready follows
    // the charge on display.
    const int charge = room_.view.special_gauge;
    const bool ready = charge >= full && !room_.session->is_finished();
    gauge.show_gauge(charge, full, ready);

    const std::string text = room_.session->setup().special.text;
    gauge.tooltip(format(
        tr("アーツ「%s」\n%s\n敵を倒すとたまる(戦闘が終わっても残る)。満タンでデッキを長押しすると発動"),
        title(), text));
    const Balance::SpecialGauge& balance = room_.session->plan().balance.special_gauge;
    // The lower bound also keeps the clamp of tap_sec valid, whose upper limit is hold. A hold_sec
    // of 0 with a tap_sec of .3 gives .1 for both.
    const double hold = std::max(.1, balance.hold_sec);
    widgets.hand->deck().special({
        .ready = ready,
        .arriving = light_under_way_,
        .title = title(),
        .text = text,
        .hold_sec = hold,
        .tap_sec = std::clamp(balance.tap_sec, 0., hold),
    });
}

void SpecialKeeper::explain(kit::Vec2 point)
{
    if (!room_.session || room_.session->setup().special.id.empty())
        return;
    const SpecialMove& move = room_.session->setup().special;
    room_.widgets.keyword_popup->open_text(
        format_named(
            tr("[b][color=#ff9af0]アーツ「{name}」 LV{level}[/color][/b]\n{text}\n\n[color=#aab0c0]敵を倒すとゲージがたまる(戦闘が終わっても残る)。満タンでデッキを長押しすると発動。階層が上がるとレベルが上がる[/color]"),
            {{"name", tr(move.name)}, {"level", move.level}, {"text", move.text}}),
        point);
}

// ---- Holding the deck down

void SpecialKeeper::begin_hold()
{
    room_.effects->play_sound("special_hold_start");
    // Fades a sound still running from an earlier hold before its handle is overwritten.
    hold_sound_.fade_out(FADE_SEC);
    hold_sound_ = room_.effects->play_sound("special_hold");
}

void SpecialKeeper::cancel_hold()
{
    hold_sound_.fade_out(FADE_SEC);
}

// The hold sound ends first, even if the battle is over. Burst, shake and sound appear only when
// the command is valid right now and nothing is playing; the command itself is sent either way,
// and room_.commands deals with it.
void SpecialKeeper::fire()
{
    cancel_hold();
    if (!room_.session || room_.session->is_finished())
        return;
    const BattleCommand command = BattleCommand::use_special();
    if (!room_.playback_state.playing && room_.session->validate(command) == CommandError::NONE) {
        room_.effects->play_sound("special_fire");
        room_.widgets.hand->deck().burst();
        room_.effects->shake(FIRE_SHAKE);
    }
    room_.commands->send(command);
}

// ---- The move itself

std::vector<SpecialFx::Row> SpecialKeeper::rows(const std::vector<std::string>& names) const
{
    std::vector<SpecialFx::Row> rows;
    for (const std::string& name : names) {
        // Any name other than "standby" counts as the front row.
        SpecialFx::Row row{.front = name != "standby"};
        const int number = row.front ? ROW_ENEMY_FIELD : ROW_ENEMY_STANDBY;
        for (const SlotView* slot : room_.widgets.board->slots())
            if (slot->cell().row == number) {
                row.area = row.area.united(slot->canvas_rect());
                row.cells.push_back(slot->canvas_center());
            }
        // A row without slots is left out, so the row count given to SpecialFx::timing() covers
        // only rows that can be hit.
        if (!row.cells.empty())
            rows.push_back(std::move(row));
    }
    return rows;
}

kit::Task<> SpecialKeeper::present(const SpecialMove& move)
{
    room_.widgets.hand->deck().tooltip({}); // the pointer still rests there
    // In a hurry the whole show is skipped and fall_at_ keeps its old value; until_fall() does not
    // wait then either.
    if (room_.pace.hurried())
        co_return;
    room_.screen.start(leap_out());
    const SpecialFx::Target target{
        .rows = rows(move.fx_rows),
        .board_center = room_.effects->board_center(),
        .shake =
            [this](float strength, bool heavy) {
                heavy ? room_.effects->shake_big(strength) : room_.effects->shake(strength);
            },
    };
    const SpecialFx::Timing timing =
        SpecialFx::timing(move.fx, move.level, int(target.rows.size()));
    const FxLayer layer(*room_.widgets.blow_layer, room_.pace.speed());
    SpecialFx::play(layer, move.fx, move.level, target);
    // Effect time is turned into real time: a fall at 1.2 with speed 2 comes .6 seconds from now.
    fall_at_ = kit::tree().real_time() + timing.fall / layer.speed();
    // The sound's name is copied into the callback, which runs later and must not depend on move.
    layer.after(timing.sound, [this, sound = move.sfx.empty() ? "thunder" : move.sfx] {
        room_.effects->play_sound(sound);
    });

    const std::string title = format("%s  LV%d", tr(move.name), move.level);
    // With an effect, the title runs alongside and the battle resumes at the hit. Without one, a
    // big shake stands in and the title is awaited to its end.
    if (timing.length > 0) {
        room_.screen.start(show_title(title, move.text, true));
        co_await room_.pace.wait(timing.hit);
    } else {
        room_.effects->shake_big(PLAIN_SHAKE);
        co_await show_title(title, move.text, false);
    }
}

/// The hero comes out of the side panel while the move strikes; the battle goes on meanwhile.
kit::Task<> SpecialKeeper::leap_out()
{
    CutScene& scene = room_.widgets.anim_layer->add<CutScene>(room_.pace.speed());
    // The scene may be gone by the time the leap is over; the weak handle keeps it from being
    // freed again.
    const kit::Weak<CutScene> open = scene;
    CharacterCutIn cut_in(room_);
    co_await cut_in.leap(scene);
    if (open)
        scene.free();
}

kit::Task<> SpecialKeeper::until_fall()
{
    while (kit::tree().real_time() < fall_at_ && !room_.pace.hurried())
        co_await kit::next_frame();
}

// The strings are taken by value because present() also starts this task without waiting for it,
// so it may outlive the caller's own strings.
kit::Task<> SpecialKeeper::show_title(std::string title, std::string text, bool over_cells)
{
    // An effect has the middle of the board: the words stand below it. The hero has the right side.
    const SlotView* const cell = over_cells ? room_.slot(ROW_PLAYER_FIELD, 2) : nullptr;
    const float middle = (cell ? cell->canvas_center() : room_.effects->board_center()).y;
    kit::Control& layer = *room_.widgets.anim_layer;
    // On a screen of 1920 by 1080 the hero takes 928.8, which leaves 967.2 for the words.
    const float width = layer.size().x - HERO_WIDTH * layer.size().y - TITLE_LEFT;
    kit::Column& words = layer.add<kit::Column>().align(kit::CENTER);
    words.place({TITLE_LEFT, middle - 130, width, 260}).depth(1).opacity(0).scale(1.3f);
    kit::Label& name = words.add<kit::Label>().as_typed(title).align(kit::CENTER).shrink_to(36);
    name.style({.size = 64, .font = kit::Font::TITLE, .outline = 12, .outline_color = kit::BLACK});
    words.add<kit::Label>()
        .as_typed(text)
        .align(kit::CENTER)
        .wrap(kit::Wrap::PHRASES)
        .style({.size = 28, .weight = 800, .outline = 8, .outline_color = kit::BLACK});
    const kit::Weak<kit::Column> box = words;

    kit::tween(words).opacity(1, .15).scale(1, .2, kit::BACK_OUT);
    const auto shimmer = [&name](float passed) {
        // At passed 1 the hue has reached 1.1 * .8 = .88, just short of a full round.
        name.color(kit::Color::hsv(std::fmod(passed * float(TITLE_SEC) * .8f, 1.f), .6f, 1));
    };
    co_await room_.pace.tween(name).run(TITLE_SEC, shimmer);
    // words is a plain reference, so box has to be asked after each wait before the column is
    // touched again.
    if (!box)
        co_return;
    co_await kit::tween(words).opacity(0, .2);
    if (box)
        words.free();
}

// ---- A full gauge

kit::Task<> SpecialKeeper::present_full()
{
    // refresh() gives this flag to the deck as arriving, so each switch of it is followed by
    // room_.changed().
    light_under_way_ = true;
    room_.changed();
    DeckView& deck = room_.widgets.hand->deck();
    SpecialGauge& gauge = room_.widgets.side->special();
    room_.effects->play_sound("sp_evolve_impact");
    room_.effects->shake(FIRE_SHAKE);
    room_.effects->impact(gauge.bar().canvas_center(), SpecialGauge::FULL);
    room_.effects->flash(gauge.bar(), {2.2f, 2.2f, 2.2f});
    jolt(kit::tween(gauge), gauge.position(), {5, 2.5f}, 8, .0375);
    co_await kit::wait(.5);

    gather_light(deck.pile_rect().center());
    co_await kit::wait(GATHER_SEC);
    light_under_way_ = false;
    room_.changed();
    room_.effects->flash(deck, {2, 2, 2});
    kit::tween(deck).scale(1, .2, kit::BACK_OUT).from(kit::Vec2{1.15f, 1.15f});
}

/// Rainbow rings close in on the deck, and sparks fly into it.
void SpecialKeeper::gather_light(kit::Vec2 at)
{
    // Speed 1 leaves room_.pace out, as kit::wait() does in present_full(), so the light arrives
    // just as that wait ends.
    const FxLayer layer(*room_.widgets.anim_layer, 1);
    const auto ring = [](float radius) {
        return [radius](kit::Painter& painter, float t) {
            constexpr int POINTS = 48;
            std::vector<kit::Vec2> line;
            std::vector<kit::Color> colors;
            // Runs up to and including POINTS, so the last point meets the first and closes the
            // ring.
            for (int i = 0; i <= POINTS; ++i) {
                const float share = float(i) / POINTS;
                // The radius shrinks with the square of t, slowly at first: from 170 it is 129 at
                // t .5 and 6 at t 1, while the ring turns by 2 radians.
                line.push_back(
                    kit::Vec2::polar(2 * kit::PI * share + 2 * t, radius + (6 - radius) * t * t));
                colors.push_back(kit::Color::hsv(share, .75f, 1, .3f + .7f * std::min(1.f, 2 * t)));
            }
            painter.polyline(line, {.width = 3 + 7 * t, .colors = colors});
        };
    };
    // Smaller rings start later and run shorter, so all three end together. The last starts at .15
    // with radius 102 and lasts .15, ending at .3 like the first.
    for (int i = 0; i < 3; ++i)
        layer.draw(at, GATHER_SEC * (1 - .25 * i), ring(GATHER_RADIUS * (1 - .2f * float(i))),
                   GATHER_SEC * .25 * i);
    for (int i = 0; i < GATHER_SPARKS; ++i) {
        const float angle = 2 * kit::PI * float(i) / GATHER_SPARKS + random_between(-.2f, .2f);
        const kit::Vec2 from = kit::Vec2::polar(angle, GATHER_RADIUS * random_between(.8f, 1.2f));
        const kit::Color color = kit::Color::hsv(float(i) / GATHER_SPARKS, .7f, 1);
        const double delay = random_between(0, .06f); // they arrive together all the same
        layer.draw(
            at, GATHER_SEC - delay,
            [from, color](kit::Painter& painter, float t) {
                // The tail waits until t .3 and then follows more slowly than the head, which
                // stretches the spark. At t .5 they stand at .96 and .75 of the way out; at t 1
                // the head is in the centre and the tail at .51.
                const float late = std::max(0.f, t - .3f);
                const kit::Vec2 line[] = {from * (1 - late * late), from * (1 - t * t)};
                const kit::Color colors[] = {color.with_alpha(0), mix(kit::WHITE, color, .3f)};
                painter.polyline(line, {.width = 5, .round_ends = true, .colors = colors});
            },
            delay);
    }
}

} // namespace ui
