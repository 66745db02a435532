/*
 * Lists what a player could do next and rates boards, for players that try plans in a copy.
 * next_plans gives single commands that are legal now, and longer plans that first convert cards
 * to pay for a dearer one. board_value makes one number of a battle, so that the outcomes of plans
 * can be compared.
 */
#include "players/plans.h"

#include "players/payment.h"

#include <algorithm>
#include <numeric>

namespace players {

using namespace battle;

namespace {

// Twins are the same card with the same number of marks; which marks they are is not compared.
// Only the first of them gets plans, which saves trying the same play repeatedly.
bool has_twin_before(const BattleState& state, int index)
{
    const CardCopy& card = state.cards[state.hand[index]];
    return std::any_of(state.hand.begin(), state.hand.begin() + index, [&](CardCopyId id) {
        const CardCopy& other = state.cards[id];
        return other.card == card.card && other.abilities.size() == card.abilities.size();
    });
}

} // namespace

std::vector<Plan> next_plans(const BattleSession& session)
{
    std::vector<Plan> plans;
    const BattleState& state = session.state();
    // Conversions come only as part of a plan that needs them, and ending the turn is left to the
    // caller.
    for (const BattleCommand& command : session.legal_commands())
        if (command.kind != CommandKind::CONVERT_CARD && command.kind != CommandKind::END_STANDBY &&
            !(command.kind == CommandKind::PLAY_CARD && has_twin_before(state, command.hand_index)))
            plans.push_back({command});

    for (int index = 0; index < state.hand.size(); ++index) {
        if (session.play_cost_error(index) != CommandError::NOT_ENOUGH_AP ||
            has_twin_before(state, index))
            continue;
        // convert_for really submits its conversions, so they are done in a clone and the session
        // stays as it is.
        const std::unique_ptr<BattleSession> paid = session.clone();
        const int place = convert_for(*paid, index, 3, false);
        if (place < 0)
            continue;
        // The clone's record begins with the session's own commands. With 12 before and 14 now,
        // the last two are the conversions.
        const Plan conversions(paid->commands().begin() + session.command_count(),
                               paid->commands().end());
        // One plan for each legal way to play the card. Its hand index is the one after the
        // conversions, so the plan only works as a whole and in this order.
        for (const BattleCommand& command : paid->legal_commands())
            if (command.kind == CommandKind::PLAY_CARD && command.hand_index == place) {
                plans.push_back(conversions);
                plans.back().push_back(command);
            }
    }
    return plans;
}

bool is_too_early(const BattleSession& session, const CardDef& card)
{
    const BattleHero& hero = session.state().player_hero;
    // With 30 max HP and a value of 50 the spell waits at 16 HP (1600 > 1500) and no longer at 15.
    // One such condition in any effect is enough.
    const auto waits = [&](const Condition& condition) {
        return condition.key == ConditionKey::HERO_HP_PERCENT_MAX &&
               hero.hp * 100 > hero.max_hp * condition.value;
    };
    return card.type == CardType::SPELL &&
           std::any_of(card.effects.begin(), card.effects.end(), [&](const Effect& effect) {
               return std::any_of(effect.conditions.begin(), effect.conditions.end(), waits);
           });
}

int board_value(const BattleSession& session)
{
    const BattleState& state = session.state();
    if (const BattleResult* result = session.result())
        return result->winner == Side::PLAYER ? WON + 100 * result->player_hp_after : -WON;
    const int hp = state.player_hero.hp;
    // Each HP below 10 weighs 30 instead of 20: 10 HP give 200, 6 HP give 120 - 40 = 80.
    int value = 20 * hp - 10 * std::max(0, 10 - hp) - 3 * enemy_hp_left(session);
    // Units count by owner, not by row. A unit with 3 attack and 4 HP adds 44 for the player and
    // takes away 69 for the enemy, so removing a unit is worth more than having its equal.
    for (const int row : {ROW_ENEMY_STANDBY, ROW_ENEMY_FIELD, ROW_PLAYER_FIELD})
        for (const UnitId id : state.row(row))
            if (const BattleUnit* unit = id == NO_UNIT ? nullptr : session.find_unit(id))
                value += unit->owner == Side::PLAYER
                             ? 8 * unit->current_atk + 5 * unit->current_hp
                             : -15 * unit->current_atk - 6 * unit->current_hp;
    return value + 12 * state.ap + 14 * state.hand.size();
}

int enemy_hp_left(const BattleSession& session)
{
    const BattleHero& hero = session.state().enemy_hero;
    // The sum starts from the current HP: 12 HP and bars of 20 and 20 make 52.
    return std::accumulate(hero.bars.begin(), hero.bars.end(), hero.hp);
}

} // namespace players
