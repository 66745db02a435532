/*
 * Plays one lesson as a real battle with a guide talking over it. `play` is the main thread of it:
 * intro, battle, closing words, result. Beside it `on_frame` watches the battle and, whenever it
 * is at rest, starts a talk that is due or else points at the next thing to do. The flags begun_,
 * over_ and told_ keep the two from speaking at the wrong time, and `finish` reports the end
 * exactly once. Talks and hints name their subject by a string, which `place_of` turns into a
 * rectangle on the screen.
 */
#include "ui/game/lesson_screen.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "ui/app.h"
#include "ui/battle/board/slot_view.h"
#include "ui/battle/hand/ap_panel.h"
#include "ui/battle/hand/deck_view.h"
#include "ui/battle/hand/energy_zone_view.h"
#include "ui/battle/hand/hand_fan.h"
#include "ui/battle/hand/hand_zone.h"
#include "ui/battle/header/action_row.h"
#include "ui/battle/header/detail_bubble.h"
#include "ui/battle/header/end_turn_button.h"
#include "ui/battle/header/end_turn_hint.h"
#include "ui/battle/header/enemy_header.h"
#include "ui/battle/header/evolve_button.h"
#include "ui/battle/header/player_side.h"
#include "ui/battle/header/special_gauge.h"
#include "ui/guide/lesson_guide.h"

#include <algorithm>

namespace ui {

using namespace kit;
using battle::BattleState;
using battle::BattleUnit;
using battle::UnitId;
using tutorial::Lesson;
using tutorial::TutorialLessons;

namespace {

/// Columns of a row where somebody lives.
std::vector<int> living(const BattleState& state, const battle::UnitRow& row,
                        bool monsters_only = false)
{
    std::vector<int> columns;
    // Empty cells and the dead are both left out: a row of unit 3, nothing and a fallen unit 5
    // gives only column 0.
    for (int column = 0; column < int(row.size()); ++column)
        if (const UnitId id = row[column];
            id != battle::NO_UNIT && state.units[id].alive &&
            (!monsters_only || state.units[id].card->type == battle::CardType::MONSTER))
            columns.push_back(column);
    return columns;
}

} // namespace

LessonScreen::LessonScreen(const Lesson& lesson, profile::PlayerProfile& profile,
                           std::string picture)
    : lesson_(lesson), profile_(profile), picture_(std::move(picture))
{
    fill();
}

void LessonScreen::build()
{
    battle_ = &add<BattleScreen>();
    battle_->fill();
    battle_->language_changed.connect(this, [this] { language_changed.emit(); });
    guide_ = &add<LessonGuide>(picture_);
    guide_->depth(40);
    guide_->quit.connect(this, [this] { finish(End::QUIT); });
    every_frame(true);
    start(play());
}

Task<> LessonScreen::play()
{
    co_await next_frame(); // the screen builds its parts
    battle_->start_stage({.setup = lesson_.battle,
                          .character_id = lesson_.character_id,
                          .label = lesson_.title,
                          .introduced = true});
    // Remembers that the battle has ended, even if that happens during the wait for the start or
    // the intro. Waiting for the bare signal later could miss it.
    Latch over(battle_->battle_over);
    // The session appears some frames after the stage is started, and the opening moves play after
    // that. The intro points at parts of the board, so it waits for both.
    while (!over.fired() && (!battle_->session() || battle_->room().playback_state.starting))
        co_await next_frame();
    if (!over.fired()) {
        guide_->show_buttons(true);
        make_room_for_buttons();
        co_await talk("intro");
        // From here on `on_frame` may give hints; before, they would cut into the intro.
        begun_ = true;
    }
    co_await over;
    over_ = true;
    guide_->end_hint();
    const battle::BattleResult* result = battle_->session()->result();
    if (result && result->winner == battle::Side::PLAYER) {
        co_await talk("win");
        // Completing comes after the talk, which asks for the reward in order to name it. If the
        // player has quit meanwhile, left_ is set: the lesson is not completed, and `finish` does
        // nothing more.
        finish(End::PASSED, left_ ? 0 : TutorialLessons::complete(lesson_, profile_));
        co_return;
    }
    co_await talk("lose");
    const bool again = co_await guide_->ask_again();
    finish(again ? End::AGAIN : End::QUIT);
}

/// Above them stands what the pointed card can do.
void LessonScreen::make_room_for_buttons()
{
    battle_->room().widgets.side->bubble().raise(LessonGuide::BUTTON_ROOM);
}

Task<> LessonScreen::talk(std::string_view moment)
{
    std::vector<std::string> texts;
    std::vector<std::string> subjects;
    for (Lesson::Line& line : lesson_.talk(moment)) {
        texts.push_back(std::move(line.text));
        subjects.push_back(std::move(line.about));
    }
    if (const int money = TutorialLessons::reward(lesson_, profile_);
        moment == "win" && money > 0) {
        texts.push_back(
            format(tr("お駄賃です。ショップのお金 ◎%d。帰ったら、のぞいてみてください。"), money));
        // The added line about money points at nothing, but it needs an entry to keep the lists
        // equally long.
        subjects.emplace_back();
    }
    return guide_->talk(std::move(texts), [this, subjects = std::move(subjects)](size_t line) {
        return place_of(subjects[line], *battle_->session());
    });
}

void LessonScreen::finish(End end, int money)
{
    // The first end wins. Quitting during the last words would otherwise be followed by a second
    // signal from `play`.
    if (std::exchange(left_, true))
        return;
    over_ = true;
    finished.emit(end, money);
}

/// Each frame: something to say, or else what to do next.
void LessonScreen::on_frame(double)
{
    if (const PlayerSide* const side = battle_->room().widgets.side)
        side->character().visible(!guide_->speaks()); // she stands there
    if (over_ || !begun_ || guide_->talking())
        return;
    const battle::BattleSession* battle = battle_->session();
    // While cards and units are still moving, a frame around them would point at the wrong place.
    if (!battle_->room().at_rest() || guide_->log_open()) {
        guide_->end_hint();
        return;
    }
    if (talk_is_due(*battle))
        return;
    // One name serves for both the text of the hint and the place it points at.
    const std::string_view hint =
        lesson_.next_hint(*battle, battle_->room().targeting_state.super_armed);
    guide_->hint(lesson_.hint_text(hint), place_of(hint, *battle),
                 battle_->room().widgets.side->bubble().canvas_rect());
}

// At most two talks come up during the battle, guarded by told_ and more_told_; which moments
// count depends on the flow of the lesson.
bool LessonScreen::talk_is_due(const battle::BattleSession& battle)
{
    const BattleState& state = battle.state();
    const Lesson::Flow flow = lesson_.flow;
    const char* due = nullptr;
    if (!told_) {
        if (flow == Lesson::Flow::ARTS)
            due = battle.special_ready() ? "ready" : nullptr;
        else if (flow == Lesson::Flow::AP)
            due = state.ap_boost > 0 ? "boost" : nullptr;
        else if (flow == Lesson::Flow::SUPER_EVOLVE)
            due = TutorialLessons::any_super(state) ? "after_super" : nullptr;
        else if (flow == Lesson::Flow::OBJECT)
            due = state.turn >= 2 ? "bomb" : nullptr;
        else if (flow != Lesson::Flow::SPELL && state.turn >= 2) {
            const bool evolved =
                std::any_of(state.player_field.begin(), state.player_field.end(), [&](UnitId id) {
                    return id != battle::NO_UNIT && state.units[id].alive &&
                           state.units[id].evolved > 0;
                });
            // Set at the first look in turn 2 or later, whether there is something to say or not.
            // Evolving a monster afterwards changes nothing.
            told_ = true; // who has found out needs no word
            due = evolved ? nullptr : "evolve";
        }
        told_ = told_ || due;
    }
    // The second talk. For ARTS it needs the first one told and the gauge no longer ready, which
    // means the special has been used; AP does not wait for the first.
    if (!due && !more_told_) {
        if (flow == Lesson::Flow::AP && lesson_.next_hint(battle, false) == "play_finisher")
            due = "ready";
        else if (flow == Lesson::Flow::ARTS && told_ && !battle.special_ready())
            due = "after_arts";
        more_told_ = due;
    }
    if (!due)
        return false;
    start(talk(due));
    // False if no talk came of it, and the caller goes on to a hint in the same frame.
    return guide_->talking();
}

// Gathers the parts that belong to the subject into one rectangle around them all. Missing or
// hidden parts add nothing, and an unknown subject gives an empty rectangle.
Rect LessonScreen::place_of(std::string_view subject, const battle::BattleSession& battle)
{
    const BattleRoom& room = battle_->room();
    const BattleWidgets& widgets = room.widgets;
    const BattleState& state = battle.state();
    Rect place{};
    const auto add = [&](const Control* control) {
        if (control && control->visible_in_tree())
            place = place.united(control->canvas_rect());
    };
    const auto cells = [&](int row, const std::vector<int>& columns) {
        for (const int column : columns)
            add(room.slot(row, column));
    };
    const auto is_free = [&state](int column) {
        return state.player_field[column] == battle::NO_UNIT;
    };
    const std::vector<int> front = living(state, state.enemy_field);
    const std::vector<int> back = living(state, state.enemy_standby);

    if (subject == "make_ap" || subject == "more_ap" || subject == "evolve_ap")
        add(&widgets.hand->energy());
    else if (subject == "ap")
        add(&widgets.actions->ap().ap_label());
    else if (subject == "gauge")
        add(&widgets.side->special());
    else if (subject == "behind")
        cells(battle::ROW_ENEMY_STANDBY, back);
    else if (subject == "advance") // where they stand and where they go
        cells(battle::ROW_ENEMY_STANDBY, back), cells(battle::ROW_ENEMY_FIELD, back);
    else if (subject == "duel") { // the player's monsters and the cells that they strike
        // Opponents share a column, so the same list marks the attackers in one row and their
        // targets in the other.
        const std::vector<int> own = living(state, state.player_field, true);
        cells(battle::ROW_PLAYER_FIELD, own), cells(battle::ROW_ENEMY_FIELD, own);
    } else if (subject == "play_monster")
        for (int i = 0; i < widgets.hand->fan().card_count(); ++i)
            add(&widgets.hand->fan().card(i));
    else if (subject == "evolve" || subject == "super_evolve")
        add(&widgets.actions->evolve());
    else if (subject == "end_turn" || subject == "attack" || subject == "wait")
        add(&widgets.actions->end_turn()), add(widgets.end_turn_hint);
    else if (subject == "throw_knife")
        add(widgets.enemy);
    else if (subject == "use_arts")
        place = widgets.hand->deck().pile_rect();
    else if (subject == "super_armed")
        cells(battle::ROW_PLAYER_FIELD, living(state, state.player_field, true));
    else if (subject == "play_hunter" || subject == "play_finisher") {
        // Takes the first unbroken group of columns free on both sides. With 1, 2 and 4 free it is
        // {1, 2}: the gap at 3 ends the search.
        std::vector<int> open; // side by side, or the frame would hold others as well
        for (int column = 0; column < int(state.enemy_field.size()); ++column)
            if (state.enemy_field[column] == battle::NO_UNIT && is_free(column))
                open.push_back(column);
            else if (!open.empty())
                break;
        cells(battle::ROW_PLAYER_FIELD, open);
    } else if (subject == "knife_enemy" && !(front.empty() && back.empty())) {
        // The weakest one: two knives for two enemies would fell neither.
        const int row = front.empty() ? battle::ROW_ENEMY_STANDBY : battle::ROW_ENEMY_FIELD;
        // Not empty, as the condition above asks for an enemy in one of the rows. With 4, 2 and 2
        // hp the first of the two weakest is taken.
        const std::vector<int>& all = front.empty() ? back : front;
        const auto hp = [&](int column) { return state.units[state.row(row)[column]].current_hp; };
        cells(row, {*std::min_element(all.begin(), all.end(),
                                      [&](int one, int other) { return hp(one) < hp(other); })});
    } else if (subject == "use_spell" && !back.empty())
        cells(battle::ROW_ENEMY_STANDBY, {back[0]});
    else if (subject == "place_anvil" && !(front.empty() && back.empty()))
        cells(battle::ROW_PLAYER_FIELD, {front.empty() ? back[0] : front[0]});
    else if (subject == "place_bomb") {
        // The first column with an enemy waiting behind and a free cell on the player's side;
        // without one, nothing is framed.
        const auto column = std::find_if(back.begin(), back.end(), is_free);
        if (column != back.end())
            cells(battle::ROW_PLAYER_FIELD, {*column});
    }
    return place;
}

} // namespace ui
