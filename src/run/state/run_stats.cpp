/*
 * Counts what happens in battles and adds it up over a run. battle_stats makes the numbers of a
 * single battle from its state, its events and its result; add_battle then merges them into the
 * run's, where KEYS decides whether a value is summed or only the highest is kept. record_battle
 * does both for a session and also counts cards played and enemies beaten. The remaining functions
 * work on any such map of counts or format times.
 */
#include "run/state/run_stats.h"

#include "base/format.h"
#include "battle/battle_session.h"

#include <algorithm>

namespace run {

namespace {

struct Key {
    const char* name;
    // True for a best value, which add_battle must not sum up.
    bool keeps_max = false;
};

// The order here is the order that keys() gives. A key that keeps a maximum has to be marked here,
// since one that is missing is summed.
constexpr Key KEYS[] = {
    {"money_earned"},
    {"battles"},
    {"battles_won"},
    {"elites_won"},
    {"bosses_won"},
    {"enemies_killed"},
    {"damage_dealt"},
    {"damage_taken"},
    {"max_hit", true},
    {"overkill"},
    {"turns"},
    {"cards_played"},
    {"evolves"},
    {"battle_score"},
    {"best_battle_score", true},
    {"rank_s"},
    {"rank_a"},
    {"rank_b"},
    {"rank_c"},
    {"events"},
    {"destiny_met"},
    {"gc_card_won"},
    {"gc_relic_won"},
    {"gc_mark_won"},
    {"perfect_wins"},
    {"max_overkill", true},
    {"max_battle_overkill", true},
    {"max_kills_turn", true},
    {"max_cards_turn", true},
    {"max_turn_damage", true},
};

bool is_enemy(const battle::EventLog& log, const battle::EventTarget& target)
{
    // The owner known to the log goes first; the target's own is used only when the log has no
    // unit for it.
    const battle::UnitInfo* unit = log.unit(target);
    return (unit ? unit->owner : target.owner) == battle::Side::ENEMY;
}

/// What has to be read from the battle's events.
void count_events(const battle::EventLog& log, RunStats::Counts& stats)
{
    using namespace battle;
    // Starts again with each TurnStart. Hits of 3 and 4, a new turn and a hit of 5 give 12 dealt
    // and a best turn of 7.
    int64_t turn_damage = 0;
    for (const Event& event : log.from(0)) {
        if (event.is<event::TurnStart>())
            turn_damage = 0;
        else if (const auto* hit = event.as<event::Damage>()) {
            // Damage paid as a cost and damage to the player's side are not damage dealt.
            if (hit->cause == DamageCause::COST || !is_enemy(log, hit->target))
                continue;
            stats["damage_dealt"] += hit->amount;
            turn_damage += hit->amount;
            // Compared after each hit, so the last turn counts even though no TurnStart follows
            // it.
            stats["max_turn_damage"] = std::max(stats["max_turn_damage"], turn_damage);
        } else if (const auto* died = event.as<event::UnitDied>())
            stats["enemies_killed"] += log.unit(died->unit)->owner == Side::ENEMY;
        else if (event.is<event::CardPlayed>())
            ++stats["cards_played"];
        else if (const auto* evolved = event.as<event::Evolved>())
            stats["evolves"] += log.unit(evolved->unit)->owner == Side::PLAYER;
    }
}

} // namespace

const std::vector<std::string>& RunStats::keys()
{
    // Built on the first call and kept, so the returned reference stays good.
    static const std::vector<std::string> names = [] {
        std::vector<std::string> all;
        for (const Key& key : KEYS)
            all.push_back(key.name);
        return all;
    }();
    return names;
}

bool RunStats::keeps_max(std::string_view key)
{
    return std::any_of(std::begin(KEYS), std::end(KEYS),
                       [&](const Key& known) { return known.keeps_max && known.name == key; });
}

int64_t RunStats::get_value(const Counts& stats, const std::string& key)
{
    // Looks up without inserting, so asking for a missing key leaves the map as it was.
    const auto found = stats.find(key);
    return found == stats.end() ? 0 : found->second;
}

void RunStats::add(Counts& stats, const std::string& key, int64_t amount)
{
    // An amount of 0 makes no entry, so a key that never counted stays out of the map.
    if (amount != 0)
        stats[key] += amount;
}

void RunStats::keep_max(Counts& stats, const std::string& key, int64_t value)
{
    // Unlike add, this makes the entry even for 0. A new one starts at 0, so a negative value is
    // never kept.
    int64_t& best = stats[key];
    best = std::max(best, value);
}

RunStats::Counts RunStats::battle_stats(const battle::EventLog& log,
                                        const battle::BattleState& state,
                                        const battle::BattleResult* result, std::string_view kind)
{
    // The result may be null, which gives 0 turns. The total overkill stands under two keys:
    // "overkill" is summed over the run, "max_battle_overkill" keeps the best battle. The entries
    // with 0 are filled by count_events.
    Counts stats{{"battles", 1},
                 {"turns", result ? result->turns : 0},
                 {"damage_dealt", 0},
                 {"enemies_killed", 0},
                 {"cards_played", 0},
                 {"evolves", 0},
                 {"max_turn_damage", 0},
                 {"damage_taken", state.damage_taken_total},
                 {"max_hit", state.max_hero_hit},
                 {"overkill", state.overkill_total},
                 {"max_battle_overkill", state.overkill_total},
                 {"max_overkill", state.max_overkill_hit},
                 {"max_kills_turn", state.max_kills_turn},
                 {"max_cards_turn", state.max_cards_played_turn}};
    count_events(log, stats);
    // A battle without a result or a victory ends here, so it has no score, rank or win.
    if (!result || result->winner != battle::Side::PLAYER)
        return stats;

    stats["battles_won"] = 1;
    if (state.damage_taken_total == 0)
        stats["perfect_wins"] = 1;
    if (kind == "elite")
        stats["elites_won"] = 1;
    if (kind == "boss" || kind == "final")
        stats["bosses_won"] = 1;
    const battle::Evaluation& evaluation = result->evaluation;
    // The same score twice, as one key is summed and the other keeps the best.
    stats["battle_score"] = stats["best_battle_score"] = evaluation.score;
    // Makes the rank a small letter: 'S' gives "rank_s", which must match a name in KEYS.
    stats[std::string("rank_") + char(evaluation.rank - 'A' + 'a')] = 1;
    return stats;
}

void RunStats::add_battle(Counts& stats, const Counts& battle)
{
    // With battles of 8 and 5 turns, "turns" becomes 13; with best hits of 8 and 5, "max_hit"
    // stays 8.
    for (const auto& [key, value] : battle)
        if (keeps_max(key))
            keep_max(stats, key, value);
        else
            add(stats, key, value);
}

void RunStats::record_battle(RunState& run, const battle::BattleSession& battle,
                             std::string_view kind)
{
    const battle::BattleResult* result = battle.result();
    add_battle(run.stats, battle_stats(battle.log(), battle.state(), result, kind));
    // Goes over the log once more, as battle_stats counts cards only in total and not by id. An
    // event without a card is passed over.
    for (const battle::Event& event : battle.log().from(0))
        if (const auto* played = event.as<battle::event::CardPlayed>(); played && played->card)
            ++run.card_uses[played->card->id];
    // Only victories count, and an enemy without an id has no key to count under.
    if (const std::string& enemy = battle.setup().enemy->id;
        result && result->winner == battle::Side::PLAYER && !enemy.empty())
        ++run.enemy_wins[enemy];
}

void RunStats::add_counts(Counts& target, const Counts& counts)
{
    for (const auto& [key, count] : counts)
        target[key] += count;
}

std::vector<std::string> RunStats::top_counts(const Counts& counts, int most)
{
    std::vector<std::string> keys;
    for (const auto& [key, count] : counts)
        keys.push_back(key);
    // The map gives its keys in alphabetical order, and the stable sort keeps that order among
    // equal counts: a 2, b 5, c 2 with a limit of 2 gives b, a.
    std::stable_sort(keys.begin(), keys.end(), [&](const std::string& a, const std::string& b) {
        return counts.at(a) > counts.at(b);
    });
    // Only ever shortens the list; a negative limit gives an empty one.
    keys.resize(std::min(keys.size(), size_t(std::max(0, most))));
    return keys;
}

std::string RunStats::format_time(int64_t microseconds)
{
    // Cut off, not rounded: 1'234'567 microseconds are 123 hundredths and give "0:01.23". Negative
    // times count as 0. Hours appear from 60 minutes on, so 3725 seconds give "1:02:05.00".
    const int64_t hundredths = std::max<int64_t>(0, microseconds) / 10'000;
    const int64_t seconds = hundredths / 100;
    const int64_t minutes = seconds / 60;
    return minutes >= 60 ? format("%d:%02d:%02d.%02d", minutes / 60, minutes % 60, seconds % 60,
                                  hundredths % 100)
                         : format("%d:%02d.%02d", minutes, seconds % 60, hundredths % 100);
}

std::string RunStats::format_clock(int64_t microseconds)
{
    const int64_t seconds = std::max<int64_t>(0, microseconds) / 1'000'000;
    const int64_t minutes = seconds / 60;
    // Below an hour the minutes have two digits, so 65 seconds give "01:05"; 3600 give "1:00:00".
    return minutes >= 60 ? format("%d:%02d:%02d", minutes / 60, minutes % 60, seconds % 60)
                         : format("%02d:%02d", minutes, seconds % 60);
}

} // namespace run
