#include "players/thinker.h"

#include "players/payment.h"

#include <algorithm>

namespace players {

using namespace battle;

namespace {

constexpr int WAYS = 8;          // that he follows at a time
constexpr int FINALISTS = 6;     // ways to play the turn, to be finished on trial
constexpr int GUESSES = 3;       // at what the deck will bring
constexpr int MOST_GUESSES = 10; // where the battle may be lost
constexpr double TURN = 2;       // what one less is worth to him, in HP

/// The deck in another order, and other luck: nobody knows what comes.
void forget_what_comes(const BattleSession& copy, int guess)
{
    auto& state = const_cast<BattleState&>(copy.state());
    base::Random random(uint64_t(guess) * 7919 + uint64_t(state.turn) * 31 + state.rng.state());
    base::shuffle(state.deck, random);
    state.rng.seed(random.next());
}

int board_value(const BattleSession& session)
{
    const BattleState& state = session.state();
    if (const BattleResult* result = session.result())
        return result->winner == Side::PLAYER ? 1'000'000 + 100 * result->player_hp_after
                                              : -1'000'000;
    const int hp = state.player_hero.hp;
    int value = 20 * hp - 10 * std::max(0, 10 - hp) - 4 * state.enemy_hero.hp;
    for (const int bar : state.enemy_hero.bars)
        value -= 4 * bar;
    for (const int row : {ROW_ENEMY_STANDBY, ROW_ENEMY_FIELD, ROW_PLAYER_FIELD})
        for (const UnitId id : state.row(row))
            if (const BattleUnit* unit = id == NO_UNIT ? nullptr : session.find_unit(id))
                value += unit->owner == Side::PLAYER
                             ? 8 * unit->current_atk + 5 * unit->current_hp
                             : -15 * unit->current_atk - 6 * unit->current_hp;
    return value + 12 * state.ap + 14 * state.hand.size();
}

bool has_twin_before(const BattleState& state, int index)
{
    for (int i = 0; i < index; ++i) {
        const CardCopy &one = state.cards[state.hand[i]], &other = state.cards[state.hand[index]];
        if (one.card == other.card && one.abilities.size() == other.abilities.size())
            return true;
    }
    return false;
}

} // namespace

BattleSession& Thinker::copy_into(Battle& place, const BattleSession& battle)
{
    if (place)
        place->copy_from(battle);
    else
        place = battle.clone();
    return *place;
}

void Thinker::play_turn(BattleSession& session)
{
    for (int thoughts = 0; thoughts < MOST_PLAYS && !session.is_finished(); ++thoughts) {
        const Plan plan = best_plan(session);
        const int drawn = session.state().cards_drawn;
        bool as_planned = true;
        for (const BattleCommand& command : plan) {
            as_planned = !session.is_finished() && session.submit(command).ok() &&
                         session.state().cards_drawn == drawn;
            if (!as_planned)
                break; // thinks again, with the new cards
        }
        if (as_planned)
            break;
    }
    if (!session.is_finished())
        session.submit(BattleCommand::end_standby());
}

Thinker::Plan Thinker::best_plan(const BattleSession& session)
{
    here_.resize(WAYS);
    next_.resize(WAYS);
    forget_what_comes(copy_into(here_[0], session), 0);
    copy_into(answered_, *here_[0]).submit(BattleCommand::end_standby());
    std::vector<Way> ways{{.value = board_value(*answered_)}}, all = ways;
    for (int depth = 0; depth < 14 && !ways.empty(); ++depth) {
        found_.clear();
        for (size_t i = 0; i < ways.size(); ++i)
            widen(int(i));
        std::stable_sort(found_.begin(), found_.end(),
                         [](const Way& a, const Way& b) { return a.value > b.value; });
        std::vector<Way> kept;
        for (Way& way : found_) {
            if (int(kept.size()) == WAYS)
                break;
            if (std::any_of(kept.begin(), kept.end(), [&](const Way& other) {
                    return other.value == way.value && other.ap == way.ap && other.hand == way.hand;
                }))
                continue; // the same in another order
            BattleSession& battle = copy_into(next_[kept.size()], *here_[size_t(way.from)]);
            for (const BattleCommand& command : way.more)
                battle.submit(command);
            way.plan = ways[size_t(way.from)].plan;
            way.plan.insert(way.plan.end(), way.more.begin(), way.more.end());
            kept.push_back(way);
        }
        all.insert(all.end(), kept.begin(), kept.end());
        std::swap(here_, next_);
        ways = std::move(kept);
        // A won battle needs no more cards.
        if (!ways.empty() && ways[0].value >= 1'000'000)
            break;
    }
    std::stable_sort(all.begin(), all.end(),
                     [](const Way& a, const Way& b) { return a.value > b.value; });
    if (all[0].value >= 1'000'000 || all.size() == 1)
        return all[0].plan;

    // The likeliest ways are finished on trial.
    std::vector<const Way*> ways_to_end;
    for (const Way& way : all)
        if (int(ways_to_end.size()) < FINALISTS &&
            (ways_to_end.empty() || ways_to_end.back()->value != way.value))
            ways_to_end.push_back(&way);
    std::vector<double> ends(ways_to_end.size(), 0);
    bool in_danger = false;
    for (int guess = 1; guess <= (in_danger ? MOST_GUESSES : GUESSES); ++guess)
        for (size_t i = 0; i < ends.size(); ++i) {
            const double end = finish(session, ways_to_end[i]->plan, guess);
            in_danger |= end < 0;
            ends[i] += end;
        }
    const double guesses = in_danger ? MOST_GUESSES : GUESSES;
    const Way* best = nullptr;
    double best_end = -1e9;
    for (size_t i = 0; i < ends.size(); ++i)
        if (const double end = ends[i] / guesses + .001 * ways_to_end[i]->value; end > best_end) {
            best_end = end;
            best = ways_to_end[i];
        }
    return best->plan;
}

void Thinker::widen(int from)
{
    const BattleSession& battle = *here_[size_t(from)];
    if (battle.is_finished())
        return;
    const BattleState& state = battle.state();
    for (const BattleCommand& command : battle.legal_commands())
        if (command.kind != CommandKind::CONVERT_CARD && command.kind != CommandKind::END_STANDBY &&
            !(command.kind == CommandKind::PLAY_CARD && has_twin_before(state, command.hand_index)))
            consider(from, {command});
    consider_paid(from);
}

/// What he could do if he turned cards into AP first.
void Thinker::consider_paid(int from)
{
    const BattleSession& battle = *here_[size_t(from)];
    const BattleState& state = battle.state();
    const int known = battle.command_count();
    const auto paid_with = [&](const BattleSession& paid) {
        return Plan(paid.commands().begin() + known, paid.commands().end());
    };
    for (int index = 0; index < state.hand.size(); ++index)
        if (battle.play_cost_error(index) == CommandError::NOT_ENOUGH_AP &&
            !has_twin_before(state, index))
            for (const bool dearest_first : {false, true}) {
                const Battle paid = battle.clone();
                const int place = convert_for(*paid, index, 3, dearest_first);
                if (place < 0)
                    break;
                Plan plan = paid_with(*paid);
                plan.emplace_back();
                for (const BattleCommand& command : paid->legal_commands())
                    if (command.kind == CommandKind::PLAY_CARD && command.hand_index == place) {
                        plan.back() = command;
                        consider(from, plan);
                    }
            }
    for (const UnitId id : state.player_field) {
        const BattleUnit* unit = id == NO_UNIT ? nullptr : battle.find_unit(id);
        if (!unit)
            continue;
        const bool to_super = unit->evolved > 0;
        const int missing = battle.evolve_cost_for(*unit, to_super).ap - state.ap;
        if (missing <= 0 || missing > 2)
            continue;
        Plan plan;
        const Battle paid = battle.clone();
        for (int i = 0; i < missing && paid->state().hand.size() > 0; ++i)
            paid->submit(BattleCommand::convert_card(hand_by_cost(*paid, -1, false).front()));
        plan = paid_with(*paid);
        plan.push_back(BattleCommand::evolve(id, {}, to_super));
        if (paid->validate(plan.back()) == CommandError::NONE)
            consider(from, std::move(plan));
    }
}

void Thinker::consider(int from, Plan more)
{
    BattleSession& trial = copy_into(trial_, *here_[size_t(from)]);
    for (const BattleCommand& command : more)
        if (!trial.is_finished() && !trial.submit(command).ok())
            return;
    Way found{.from = from, .more = std::move(more)};
    found.ap = trial.state().ap;
    found.hand = trial.state().hand.size();
    BattleSession& answered = copy_into(answered_, trial);
    if (!answered.is_finished())
        answered.submit(BattleCommand::end_standby());
    found.value = board_value(answered);
    found_.push_back(std::move(found));
}

/// How well the battle ends for him after that turn, in HP.
double Thinker::finish(const BattleSession& session, const Plan& plan, int guess)
{
    BattleSession& battle = copy_into(ended_, session);
    forget_what_comes(battle, guess);
    for (const BattleCommand& command : plan)
        if (battle.is_finished() || !battle.submit(command).ok())
            break;
    if (!battle.is_finished())
        battle.submit(BattleCommand::end_standby());
    while (!battle.is_finished())
        finisher_.play_turn(battle);
    const BattleResult& result = *battle.result();
    if (result.winner == Side::PLAYER)
        return result.player_hp_after - TURN * result.turns;
    int left = battle.state().enemy_hero.hp;
    for (const int bar : battle.state().enemy_hero.bars)
        left += bar;
    return -60 - .3 * left;
}

} // namespace players
