#include "players/thinker.h"

#include "players/payment.h"

#include <algorithm>
#include <tuple>

namespace players {

using namespace battle;

namespace {

constexpr int MOST_STEPS = 14;  // in a plan
constexpr int WAYS = 8;         // that he follows at a time
constexpr int FINALISTS = 4;    // ways to play the turn, to be finished on trial
constexpr int GUESSES = 2;      // at what the deck will bring
constexpr int MOST_GUESSES = 6; // where the battle may be lost
constexpr double TURN = 2;      // what one less is worth to him, in HP
constexpr double LOST = -60;    // what a lost battle is

BattleSession& copy_into(std::unique_ptr<BattleSession>& place, const BattleSession& battle)
{
    if (place)
        place->copy_from(battle);
    else
        place = battle.clone();
    return *place;
}

/// False when it came otherwise than planned.
bool play(BattleSession& battle, const Plan& plan)
{
    return std::all_of(plan.begin(), plan.end(), [&](const BattleCommand& command) {
        return battle.is_finished() || battle.submit(command).ok();
    });
}

/// Some other luck than he will have, the same for all plans.
uint64_t luck(const BattleSession& battle, int guess)
{
    return uint64_t(7919 * battle.command_count() + guess);
}

void end_turn(BattleSession& battle)
{
    if (!battle.is_finished())
        battle.submit(BattleCommand::end_standby());
}

} // namespace

void Thinker::play_turn(BattleSession& session)
{
    for (int thoughts = 0; thoughts < MOST_PLAYS; ++thoughts) {
        const int drawn = session.state().cards_drawn;
        const Plan plan = best_plan(session);
        const bool as_planned = std::all_of(plan.begin(), plan.end(), [&](const auto& command) {
            return play(session, {command}) && session.state().cards_drawn == drawn;
        });
        if (as_planned || session.is_finished())
            break; // else he thinks again, with the new cards
    }
    end_turn(session);
}

Plan Thinker::best_plan(const BattleSession& session)
{
    copy_into(turn_, session).debug_change_luck(luck(session, 0));
    end_turn(copy_into(trial_, *turn_));
    std::vector<Way> all{{.value = board_value(*trial_)}}, ways = all;
    for (int steps = 0; steps < MOST_STEPS && !ways.empty() && ways[0].value < WON; ++steps) {
        std::vector<Way> longer;
        for (const Way& way : ways)
            go_on(way, longer);
        keep_best(longer, WAYS);
        all.insert(all.end(), longer.begin(), longer.end());
        ways = std::move(longer);
    }
    keep_best(all, FINALISTS);
    if (all[0].value >= WON || all.size() == 1)
        return all[0].plan;

    std::vector<double> ends(all.size());
    int guesses = GUESSES;
    for (int guess = 1; guess <= guesses; ++guess)
        for (size_t i = 0; i < all.size(); ++i) {
            const double end = finish(session, all[i].plan, luck(session, guess));
            ends[i] += end;
            if (end < 0)
                guesses = MOST_GUESSES;
        }
    return all[size_t(std::max_element(ends.begin(), ends.end()) - ends.begin())].plan;
}

/// The best first; the same in another order is no other way.
void Thinker::keep_best(std::vector<Way>& ways, size_t most)
{
    const auto order = [](const Way& way) { return std::tie(way.value, way.ap, way.hand); };
    std::stable_sort(ways.begin(), ways.end(),
                     [&](const Way& a, const Way& b) { return order(a) > order(b); });
    ways.erase(std::unique(ways.begin(), ways.end(),
                           [&](const Way& a, const Way& b) { return order(a) == order(b); }),
               ways.end());
    ways.resize(std::min(ways.size(), most));
}

void Thinker::go_on(const Way& way, std::vector<Way>& longer)
{
    play(copy_into(here_, *turn_), way.plan);
    if (here_->is_finished())
        return;
    for (const Plan& next : next_plans(*here_)) {
        BattleSession& trial = copy_into(trial_, *here_);
        if (!play(trial, next))
            continue;
        Way found{way.plan, 0, trial.state().ap, trial.state().hand.size()};
        found.plan.insert(found.plan.end(), next.begin(), next.end());
        end_turn(trial);
        found.value = board_value(trial);
        longer.push_back(std::move(found));
    }
}

/// How well the battle ends for him after that turn, in HP.
double Thinker::finish(const BattleSession& session, const Plan& plan, uint64_t luck)
{
    BattleSession& battle = copy_into(trial_, session);
    battle.debug_change_luck(luck);
    play(battle, plan);
    end_turn(battle);
    while (!battle.is_finished())
        finisher_.play_turn(battle);
    const BattleResult& result = *battle.result();
    if (result.winner == Side::PLAYER)
        return result.player_hp_after - TURN * result.turns;
    return LOST - .3 * enemy_hp_left(battle);
}

} // namespace players
