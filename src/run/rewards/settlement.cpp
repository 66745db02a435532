/*
 * Carries the outcome of a battle over into the run. `fight` shows the battle, has `settle` book
 * its result, prepares the rewards after a win and only then shows what came of it. In `settle`,
 * what was used up is charged whether the battle was won or lost; quests, chests, money and alert
 * follow for a win only, and the final battle leaves out quests and alert. The helpers change the
 * run at once and return what the scene displays, so settling the same battle twice would charge
 * and pay twice.
 */
#include "run/rewards/settlement.h"

#include "base/format.h"
#include "battle/battle_session.h"
#include "i18n/i18n.h"
#include "run/rewards/rewards.h"
#include "run/rules/run_rules.h"
#include "run/state/run_quests.h"
#include "run/state/run_save.h"
#include "run/state/run_stats.h"
#include "run/state/run_timing.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace run {

using battle::BattleResult;
using battle::RelicDef;

bool is_emergency(const battle::EnemyDef& enemy)
{
    return !enemy.emergency.empty();
}

Flow<BattleSettled> Settlement::fight(const BattleDue& due)
{
    const auto stay = core_.stay_at(Place::BATTLE);
    core_.state.last_enemy_name = I18n::source_of(due.setup->enemy->name);
    BattleDue shown = due;
    const Answer answer = co_await core_.show(shown);
    // The answer must bring a finished battle: both the session and its result are used without a
    // check.
    BattleSettled settled = settle(due, *answer.battle);
    if (settled.won) { // whoever closes the game at the sight of it has won all the same
        // After the final battle no rewards are prepared; only the blessing is noted for what
        // follows.
        if (settled.is_final)
            core_.reward.blessed = settled.blessed;
        else
            Rewards(core_).begin(due, settled);
        core_.save(RunSave::PHASE_REWARD);
    }
    co_await core_.show(settled);
    co_return settled;
}

namespace {

// Points of the way from the old alert to the new one, 13 with both ends. Half of STEPS is added
// before dividing, to round to the nearest: from 100 with 30 gained, step 1 gives 100 + 36 / 12 =
// 103, step 6 gives 115 and step 12 exactly 130.
std::vector<AlertStep> alert_way(const AlertSystem& alert, const AlertChange& change)
{
    constexpr int STEPS = 12;
    std::vector<AlertStep> way;
    for (int i = 0; i <= STEPS; ++i) {
        const int points = change.before_points + (change.gained() * i + STEPS / 2) / STEPS;
        way.push_back({alert.level_of(points), alert.progress_of(points), alert.next_gap(points)});
    }
    return way;
}

} // namespace

BattleSettled Settlement::settle(const BattleDue& due, const battle::BattleSession& battle)
{
    RunState& run = core_.state;
    const battle::BattleState& state = battle.state();
    const BattleResult& result = *battle.result();
    BattleSettled settled{.won = result.winner == battle::Side::PLAYER,
                          .is_final = due.is_final(),
                          .blessed = state.god_blessing_used,
                          .reason = result.reason,
                          .evaluation = result.evaluation};
    run.alert_notice_level = int(run.alert_buffs.size()); // the battle has told of them
    RunStats::record_battle(run, battle, due.kind);
    RunTiming::end_battle(run, due.label, due.kind, result.turns, settled.won);
    // Relics go before any money is paid or chest opened, so the gains are worked out with what
    // the run still has after the battle.
    spend_relics(result, *due.setup);
    remove_one_shots(result.one_shot_used);
    run.next_battle_ap = 0;
    run.next_battle_barrier = 0;
    // A loss ends here, with the payments still at their defaults.
    if (!settled.won)
        return settled;

    if (!settled.is_final)
        record_quests(due, result, state);
    // The chests fill what the battle has left.
    run.hp_carry = result.player_hp_after;
    run.special_gauge = result.special_gauge_after;
    settled.chests = open_chests(result, due);
    settled.overkill_money = pay_overkill(state.overkill_total);
    settled.loot_money = pay_loot(result, state.game_enders_killed);
    settled.rank_money = pay_rank(result, due);
    if (!settled.is_final) {
        const AlertSystem& alert = *core_.data->alert;
        settled.alert_from_rank = alert.rank_points(result.evaluation.rank);
        const int points = alert.overkill_points(state.overkill_total) + due.alert_points +
                           settled.alert_from_rank;
        // Without points the alert is left alone, and `alert_way` stays empty.
        if (points > 0) {
            settled.alert = alert.add_points(run, points);
            settled.alert_way = alert_way(alert, settled.alert);
        }
    }
    return settled;
}

void Settlement::record_quests(const BattleDue& due, const BattleResult& result,
                               const battle::BattleState& state)
{
    RunQuests(*core_.data->quests, core_.state)
        .record_battle({.kind = due.kind,
                        .emergency = is_emergency(*due.setup->enemy),
                        .rank = result.evaluation.rank,
                        .overkill = state.overkill_total,
                        .max_kills_turn = state.max_kills_turn,
                        .damage_taken = state.damage_taken_total,
                        .turns = state.turn,
                        .evolves = state.evolve_count + state.super_evolve_count,
                        .max_hero_hit = state.max_hero_hit});
}

// ---- What the battle used up

void Settlement::spend_relics(const BattleResult& result, const battle::BattleSetup& setup)
{
    // A consumed relic goes one of three ways. A limited one loses a use; one with `spent_into` is
    // replaced at its own place, so the order of the relics stays; the rest are removed. If A is
    // spent into B, the list A, C becomes B, C, but with B already there A is just removed, so
    // that B isn't held twice.
    RunState& run = core_.state;
    RunRules rules(core_);
    RunState::Texts used;
    for (const std::string& id : result.consumed_relics) {
        const RelicDef* relic = rules.find_relic(id);
        const auto place = std::find(run.relic_ids.begin(), run.relic_ids.end(), id);
        if (relic && relic->limited()) {
            if (rules.use_relic(id))
                used.push_back(id);
        } else if (relic && !relic->spent_into.empty() && place != run.relic_ids.end() &&
                   std::count(run.relic_ids.begin(), run.relic_ids.end(), relic->spent_into) == 0)
            *place = relic->spent_into;
        else // also when what is left of it is there from the last time
            rules.remove_relic(id);
    }
    // Relics used up by the battle as such, taken from the setup because the list of the run may
    // just have changed.
    for (const std::string& id : rules.use_relics_on(battle::UseOn::BATTLE, setup.relic_ids))
        used.push_back(id);
    // The same id can come from both steps above; without this the player would read twice that it
    // is spent.
    std::sort(used.begin(), used.end());
    used.erase(std::unique(used.begin(), used.end()), used.end());
    for (const std::string& id : used)
        if (rules.relic_spent(id))
            core_.say(Tone::FADED,
                      format_named(tr("[color=#a0a4b0]「{name}」は、もう何も効果がない…[/color]"),
                                   {{"name", rules.find_relic(id)->relic_name}}));
}

void Settlement::remove_one_shots(std::vector<int> places)
{
    const battle::BattleData& data = *core_.data->battle;
    std::vector<DeckEntry>& deck = core_.state.deck;
    std::sort(places.rbegin(), places.rend()); // from the back, so that the others stay in place
    // A place named twice would otherwise strike again after the erase, at the card that has moved
    // up into it.
    places.erase(std::unique(places.begin(), places.end()), places.end());
    for (const int place : places) {
        // Places outside the deck and cards without the one-shot mark are passed over, so a place
        // that doesn't fit the deck costs no ordinary card.
        if (place < 0 || place >= int(deck.size()) ||
            !data.marks.is_one_shot(data.marks.parse_list(deck[size_t(place)].abilities)))
            continue;
        const battle::CardDef* card = data.cards.get_card(deck[size_t(place)].card_id);
        core_.say(Tone::WARNING,
                  format(tr("[color=#ffb070]一回だけ！の「%s」は、デッキから消えた[/color]"),
                         card ? card->card_name : ""));
        deck.erase(deck.begin() + place);
    }
}

// ---- What it earned

std::vector<ChestContent> Settlement::open_chests(const BattleResult& result, const BattleDue& due)
{
    // One opening serves the whole list, seeded from the battle, and the chests are opened in the
    // order of the result.
    ChestOpening opening(core_, int(due.setup->rng_seed), due.is_final());
    std::vector<ChestContent> contents;
    for (const battle::Rarity chest : result.chests) {
        contents.push_back(opening.open(chest));
        core_.say(Tone::GOOD, format(tr("[color=#ffd75e]%sの宝箱: %s[/color]"),
                                     battle::rarity_name(chest), contents.back().line));
    }
    return contents;
}

int Settlement::pay_overkill(int overkill)
{
    // The product is made in 64 bits and cut before it goes back to int. An overkill of 2000 asks
    // for 8000, one of 3000 for 9999 instead of 12000.
    constexpr int64_t PER_POINT = 4, MOST = 9999;
    if (overkill <= 0)
        return 0;
    // The text and the caller get what `gain_money` reports, which need not be the sum asked for.
    const int gained = RunRules(core_).gain_money(int(std::min(overkill * PER_POINT, MOST)));
    core_.say(Tone::GOOD,
              format(tr("[color=#ffe27a]オーバーキル %d → JACKPOT! ◎%d を得た(所持金 ◎%d)[/color]"),
                     overkill, gained, core_.state.money));
    return gained;
}

int Settlement::pay_loot(const BattleResult& result, int game_enders)
{
    // `bonus_money` alone decides whether and how much is paid; the dropped money and the game
    // enders only explain it in the text.
    if (result.bonus_money <= 0)
        return 0;
    std::string from;
    if (result.drop_money > 0)
        from = format(tr("敵が落としたお金 ◎%d"), result.drop_money);
    if (game_enders > 0)
        from += (from.empty() ? "" : " + ") + format(tr("ゲームエンダー撃破 %d体"), game_enders);
    const int gained = RunRules(core_).gain_money(result.bonus_money);
    core_.say(Tone::GOOD, format(tr("[color=#ffe27a]%s → ◎%d を得た(所持金 ◎%d)[/color]"), from,
                                 gained, core_.state.money));
    return gained;
}

int Settlement::pay_rank(const BattleResult& result, const BattleDue& due)
{
    // Depends on the rank, the kind of battle and the floor; where that comes to nothing, no
    // message appears.
    const int money = battle::rank_money(result.evaluation.rank, due.kind, core_.pack_floor(),
                                         core_.data->battle->evaluation);
    if (money <= 0)
        return 0;
    const int gained = RunRules(core_).gain_money(money);
    core_.say(
        Tone::GOOD,
        format_named(
            tr("[color=#ffe27a]勝利報酬(ランク{rank}) → ◎{gained} を得た(所持金 ◎{money})[/color]"),
            {{"rank", std::string(1, result.evaluation.rank)},
             {"gained", gained},
             {"money", core_.state.money}}));
    return gained;
}

} // namespace run
