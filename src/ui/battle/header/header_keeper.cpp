/*
 * Reads the battle's session, view and playback state and hands the widgets around the board what
 * they should show. refresh() pushes everything anew; nothing is cached here except a weak
 * reference to the open buff list. The enemy's chips are built in three groups, and their presses
 * lead back here to open popups and the list. announce_buffs() is a coroutine that turns the
 * enemy's buffs into lines and plays them as a notice over the board. All of it works on the
 * shared BattleRoom, and refresh() needs a session in it.
 */
#include "ui/battle/header/header_keeper.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "run/state/run_state.h"
#include "ui/battle/battle_screen.h"
#include "ui/battle/board/board_keeper.h"
#include "ui/battle/board/board_view.h"
#include "ui/battle/board_fx.h"
#include "ui/battle/event_colors.h"
#include "ui/battle/hand/ap_panel.h"
#include "ui/battle/hand/deck_view.h"
#include "ui/battle/hand/grave_view.h"
#include "ui/battle/hand/hand_keeper.h"
#include "ui/battle/hand/hand_zone.h"
#include "ui/battle/header/action_row.h"
#include "ui/battle/header/buff_notice.h"
#include "ui/battle/header/enemy_header.h"
#include "ui/battle/header/player_side.h"
#include "ui/card/keyword_popup.h"
#include "ui/news/alert_bulletin.h"

#include <algorithm>

namespace ui {

using namespace battle;
using kit::Color;

namespace {

constexpr Color ABILITY_ACCENT{1, .72f, .25f}, IMMUNE_ACCENT{.75f, .85f, 1};
constexpr const char* ABILITY_TIP = "クリックで、この敵の特殊能力";

} // namespace

void HeaderKeeper::refresh()
{
    refresh_enemy();
    refresh_player();
    refresh_ap();
    refresh_piles();
}

// ---- The enemy

void HeaderKeeper::refresh_enemy()
{
    EnemyHeader& header = *room_.widgets.enemy;
    // An empty tooltip also tells the header to show the plain arrow instead of the hand. In a
    // hurry the bar jumps to its new value instead of running down.
    header.show({.name = tr(room_.session->setup().enemy->name),
                 .badges = badges(room_.view.enemy),
                 .tooltip = abilities().empty() ? "" : tr(ABILITY_TIP),
                 .others_to_come = !room_.session->state().pending_spawns.empty()},
                room_.view, !room_.pace.hurried());
    // Comes after show(), because the room for chips depends on the texts and the button that
    // show() sets in the same line.
    header.show_chips(traits(), lasting_buffs(), coming_buffs());
}

std::vector<SpecialAbility> HeaderKeeper::abilities() const
{
    const BattleSetup& setup = room_.session->setup();
    return special_abilities(*setup.enemy, *setup.data);
}

std::vector<Chip> HeaderKeeper::traits()
{
    std::vector<Chip> chips;
    if (const size_t count = abilities().size(); count > 0)
        chips.push_back({.text = format(tr("！特殊能力×%d"), count),
                         .tooltip = tr(ABILITY_TIP),
                         .accent = ABILITY_ACCENT,
                         .press = [this] { open_abilities(); }});

    const Keywords& keywords = room_.session->setup().data->keywords;
    const BattleHero& hero = room_.session->state().enemy_hero;
    // The barrier is left out because badges() shows it on the bar. `own` is captured by copy,
    // since the press happens long after this loop is over.
    for (const KeywordMap::Entry& own : keywords.sorted(hero.keywords))
        if (own.id != KeywordId::BARRIER)
            chips.push_back({.text = keywords.display_name(own.id, own.value),
                             .tooltip = keywords.text(own.id, own.value),
                             .accent = keyword_color(own.id),
                             .press = [this, own] { explain(own.id, own.value); }});
    // The chips for break guard and immunity have no press action: their tooltip says it all.
    if (hero.break_guard)
        chips.push_back({.text = tr("BREAK中 無効"),
                         .tooltip = tr(BREAK_GUARD),
                         .accent = ABILITY_ACCENT,
                         .urgent = true});
    if (hero.status_immune)
        chips.push_back({.text = tr("状態異常無効"),
                         .tooltip = tr("毒・炎などの状態異常を受けない"),
                         .accent = IMMUNE_ACCENT});
    return chips;
}

std::vector<Chip> HeaderKeeper::lasting_buffs()
{
    std::vector<Chip> chips;
    // Works on sums instead of single buffs, so one chip may stand for several of them. The
    // details go into the tooltip, and a press opens the full list.
    for (const BuffSum& sum : sum_buffs(room_.session->plan().enemy_buffs))
        chips.push_back({.text = "⚠" + sum.text,
                         .tooltip = sum.details + tr("\n(クリックで、この戦闘の敵のバフ一覧)"),
                         .accent = ALERT_COLOR,
                         .press = [this] { open_buffs(); }});
    return chips;
}

std::vector<Chip> HeaderKeeper::coming_buffs()
{
    const std::vector<EnemyBuff>& buffs = room_.session->plan().enemy_buffs;
    std::vector<Chip> chips;
    // Counted by index because warlord_came() is asked by the buff's place in the plan. Skipped
    // buffs must therefore not shift the numbering.
    for (size_t i = 0; i < buffs.size(); ++i) {
        const BuffStatus status =
            buff_status(buffs[i], room_.view.turn, room_.view.warlord_came(i));
        // A negative buff_turn() means no turn to wait for, so such a buff gets no chip here, and
        // neither does one whose phase is over. A buff due this very turn is marked urgent.
        if (buff_turn(buffs[i]) >= 0 && status.phase != BuffPhase::OVER)
            chips.push_back({.text = buff_title(buffs[i]) + " " + status.text,
                             .tooltip = tr(buffs[i].text),
                             .accent = ALERT_COLOR,
                             .urgent = status.phase == BuffPhase::THIS_TURN,
                             .press = [this] { open_buffs(); }});
    }
    return chips;
}

/// At once, for those who do not wait for the tip.
void HeaderKeeper::explain(KeywordId keyword, int value)
{
    // The popup takes a set of keywords, so the single one is wrapped into a KeywordMeta of its
    // own.
    KeywordMeta meta;
    meta.keywords.set(keyword, value);
    room_.widgets.keyword_popup->open(std::move(meta), kit::tree().pointer());
}

void HeaderKeeper::open_abilities()
{
    // Can be called from outside at any time, also without a session, and abilities() would
    // dereference it.
    if (!room_.session)
        return;
    const EnemyDef& enemy = *room_.session->setup().enemy;
    const std::vector<SpecialAbility> abilities = this->abilities();
    if (abilities.empty())
        return;
    std::string text = format(tr("[b][color=#ffd040]⚠ %sの特殊能力[/color][/b]"), tr(enemy.name));
    for (const SpecialAbility& ability : abilities)
        text += format(tr("\n[b][color=#ff9a70]%s[/color][/b]：%s"), ability.title, ability.text);
    room_.widgets.keyword_popup->open_text(text, kit::tree().pointer());
}

void HeaderKeeper::open_buffs()
{
    // One list at a time. buff_list_ is weak and empties itself once the list is freed, so the
    // next press can open a new one.
    if (buff_list_)
        return;
    const std::vector<EnemyBuff>& buffs = room_.session->plan().enemy_buffs;
    std::vector<AlertBulletin::Buff> lines;
    // Unlike the chips, the list has every buff of the plan, including those that are over; the
    // status text tells them apart.
    for (size_t i = 0; i < buffs.size(); ++i)
        lines.push_back({tr(buffs[i].name), buffs[i].level, tr(buffs[i].text),
                         buff_status(buffs[i], room_.view.turn, room_.view.warlord_came(i)).text});
    AlertBulletin& list =
        room_.screen.add<AlertBulletin>(room_.screen.stage().run, std::move(lines));
    // The list frees itself when closed. Connecting with the list as the receiver ties the
    // connection to its lifetime.
    list.closed.connect(&list, &kit::Node::free);
    buff_list_ = list;
}

// With 3 alert buffs and a notice level of 3 nothing is told; with 4 it is. Then the lines of all
// the plan's buffs are told, not only the newest. Without a run there is no level to compare with,
// so the notice is always tried.
kit::Task<> HeaderKeeper::announce_buffs()
{
    // In a run only new ones are news.
    if (const run::RunState* run = room_.screen.stage().run;
        run && int(run->alert_buffs.size()) <= run->alert_notice_level)
        co_return;
    std::vector<std::string> lines = buff_lines();
    co_await tell_buffs(std::move(lines));
}

std::vector<std::string> HeaderKeeper::buff_lines() const
{
    const BattleSession& session = *room_.session;
    std::vector<std::string> lines;
    // A buff for which buff_notice() has no text is left out, so the result can be shorter than
    // the plan's list, or empty.
    for (const EnemyBuff& buff : session.plan().enemy_buffs)
        if (std::string line =
                buff_notice(buff, session.enemy_atk_bonus(), session.enemy_hp_bonus());
            !line.empty())
            lines.push_back("⚠ " + line);
    return lines;
}

// The lines are taken by value: a coroutine keeps its own copy across the wait, while a reference
// could outlive the caller's vector.
kit::Task<> HeaderKeeper::tell_buffs(std::vector<std::string> lines)
{
    // Checked before the sound, so that nothing at all is heard or seen when there is nothing to
    // tell or the player is in a hurry.
    if (lines.empty() || room_.pace.hurried())
        co_return;
    room_.effects->play_sound("alert_warning");
    BuffNotice& notice =
        room_.widgets.anim_layer->add<BuffNotice>(lines, room_.widgets.board->rows_rect(0, 1));
    // Waits for the notice to finish. It is given the centre of the enemy's chips, where the same
    // buffs can be looked up afterwards.
    co_await notice.play(room_.pace, room_.widgets.enemy->chips().canvas_center());
}

std::vector<StatusBadges::Badge> HeaderKeeper::badges(const BattleView::HeroView& hero) const
{
    const Keywords& keywords = room_.session->setup().data->keywords;
    std::vector<StatusBadges::Badge> badges;
    // Serves both heroes. A value of 0 gives no badge, and poison comes before the barrier.
    if (hero.poison > 0)
        badges.push_back(
            {keywords.status_label(Status::POISON, hero.poison), status_color(Status::POISON)});
    if (hero.barrier > 0)
        badges.push_back({keywords.display_name(KeywordId::BARRIER, hero.barrier),
                          keyword_color(KeywordId::BARRIER)});
    return badges;
}

// ---- The player

std::string HeaderKeeper::hero_keywords(const BattleHero& hero) const
{
    const Keywords& keywords = room_.session->setup().data->keywords;
    // Each name brings its two spaces in front, so the text also starts with them when it is not
    // empty. The barrier is missing because it has a badge.
    std::string text;
    for (const auto& [keyword, value] : keywords.sorted(hero.keywords))
        if (keyword != KeywordId::BARRIER)
            text += "  " + keywords.display_name(keyword, value);
    return text;
}

void HeaderKeeper::refresh_player()
{
    const BattleSetup& setup = room_.session->setup();
    const PlayerStats& stats = setup.stats;
    // Splits the cards per turn into a normal part and a boost. Base 2 and now 3 gives 2 and a
    // boost of 1; base 2 and now 1 gives 1 and no boost, so the boost is never negative.
    const int draw = std::min(stats.base[Stat::DRAW_PER_TURN], stats.draw_per_turn);
    // Only the step between two turns counts: with a boost of 2 now and 3 next turn, rise is 1,
    // and a base gain of 4 shows as 5.
    const Balance& balance = room_.session->plan().balance;
    // The boost beside it is this turn's; what the next one adds already comes after this fight.
    const int rise =
        balance.ap_turn_boost_for(room_.view.turn + 1) - balance.ap_turn_boost_for(room_.view.turn);
    // Null outside a run; the money is then passed as nullopt instead of 0, which would be a real
    // amount.
    const run::RunState* run = room_.screen.stage().run;
    room_.widgets.side->show({.keywords = hero_keywords(room_.session->state().player_hero),
                              .badges = badges(room_.view.player),
                              .turn_limit = balance.turn_limit,
                              .draw = draw,
                              .draw_boost = stats.draw_per_turn - draw,
                              .ap = stats.base[Stat::AP_GAIN_PER_TURN] + rise,
                              .deck = setup.player_deck.size(),
                              .money = run ? std::optional(run->money) : std::nullopt},
                             room_.view, !room_.pace.hurried());
}

void HeaderKeeper::refresh_piles()
{
    const BattleState& state = room_.session->state();
    // The deck's numbers come from the view, the discard and exile counts straight from the
    // session's state.
    room_.widgets.hand->deck().show(room_.view.deck, room_.view.fatigue_next);
    room_.widgets.actions->grave().show(state.discard_pile.size(), state.exile_pile.size());
}

void HeaderKeeper::refresh_ap()
{
    // Counts the cards that have landed, so the number and the full-hand mark leave out those
    // still on their way.
    const int hand = room_.hand->landed_cards();
    // While playback counts AP up or down, its running number wins over the view's. The price is
    // that of the hinted evolution if there is one, otherwise that of the card being considered in
    // the hand.
    room_.widgets.actions->ap().show({
        .ap = room_.playback_state.counted_ap.value_or(room_.view.ap),
        .price = room_.targeting_state.evolve_hint ? room_.targeting_state.evolve_price
                                                   : room_.hand->considered_price(),
        .hand = hand,
        .hand_full = hand >= room_.session->plan().balance.hand_max,
        .gold = room_.view.gold,
        .gaining = room_.playback_state.gaining_ap,
    });
}

} // namespace ui
