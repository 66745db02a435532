/*
 * A simple player who never looks further than the next command. In his turn he uses the special
 * if it is ready, plays the best rated card again and again, evolves one unit and ends his
 * standby. The rating puts the cost of a card first and uses the column or target only to choose
 * between plays of like cost. When nothing can be played he may convert cards to afford one that
 * is nearly in reach.
 */
#include "players/beginner.h"

#include "players/payment.h"
#include "players/plans.h"

#include <algorithm>

namespace players {

using namespace battle;

namespace {

// The strongest attack among the enemies in both rows of this column, or 0 if nobody stands there.
int threat(const BattleSession& session, int column)
{
    const BattleState& state = session.state();
    int strongest = 0;
    for (const int row : {ROW_ENEMY_FIELD, ROW_ENEMY_STANDBY})
        if (const UnitId id = state.row(row)[size_t(column)]; id != NO_UNIT)
            strongest = std::max(strongest, session.find_unit(id)->current_atk);
    return strongest;
}

/// Whether the card costs the life of the friend it is played on.
bool sacrifices(const CardDef& card)
{
    return std::any_of(card.effects.begin(), card.effects.end(), [](const Effect& effect) {
        return effect.target == TargetMode::CHOSEN &&
               (effect.action == Action::DESTROY || effect.action == Action::EXILE_UNIT);
    });
}

/// Below 0: he would rather not.
int rate(const BattleSession& session, const BattleCommand& command)
{
    const CardCopyId copy = session.state().hand[command.hand_index];
    const CardDef& card = *session.state().cards[copy].card;
    if (is_too_early(session, card))
        return -1;
    // Cost outweighs the rest while attack and life stay below 100: cost 3 against a threat of 5
    // gives 305, cost 2 against 90 only 290.
    int rating = 100 * card.cost;
    if (card.type != CardType::SPELL)
        return rating + threat(session, command.column);
    const BattleUnit* const target = session.find_unit(command.target_unit_id);
    if (!target)
        return rating;
    // The 1 makes even an enemy without attack a better target than none.
    if (target->owner == Side::ENEMY)
        return rating + 1 + target->current_atk;
    // With 3 life against a threat of 3 the friend may be given up; with 4 he may not.
    if (sacrifices(card) && target->current_hp > threat(session, target->column))
        return -1; // only who would fall anyway
    return rating + target->current_hp;
}

bool play_dearest(BattleSession& session)
{
    const BattleCommand* best = nullptr;
    // Starting at -1 with a strict comparison rules out what rate refuses, still allows a card
    // that costs nothing, and leaves ties with the first. The best command points into legal,
    // which must live until it is submitted.
    int best_rating = -1;
    const std::vector<BattleCommand> legal = session.legal_commands();
    for (const BattleCommand& command : legal)
        if (command.kind == CommandKind::PLAY_CARD)
            if (const int rating = rate(session, command); rating > best_rating) {
                best_rating = rating;
                best = &command;
            }
    if (best)
        return session.submit(*best).ok();

    // Reached only when no card was worth playing. With more than two cards in hand, he converts
    // for one that lacks nothing but AP, and at most 2 of it: cost 5 with 3 AP will do, with 2 AP
    // not. A success counts as a play, so the caller tries again.
    for (const int index : hand_by_cost(session, -1, true))
        if (session.state().hand.size() > 2 &&
            session.play_cost_error(index) == CommandError::NOT_ENOUGH_AP) {
            const CardCopyId copy = session.state().hand[index];
            const CardDef& card = *session.state().cards[copy].card;
            if (session.card_cost(card, copy) - session.state().ap <= 2 &&
                !is_too_early(session, card))
                return convert_for(session, index, 2, true) >= 0;
        }
    return false;
}

// Among the units that may evolve it takes the one with the most life left; on a tie the first
// stays. Only the id is kept, as the list of commands is gone after the loop.
void evolve_toughest(BattleSession& session)
{
    UnitId toughest = NO_UNIT;
    for (const BattleCommand& command : session.legal_commands())
        if (command.kind == CommandKind::EVOLVE &&
            (toughest == NO_UNIT || session.find_unit(command.unit_id)->current_hp >
                                        session.find_unit(toughest)->current_hp))
            toughest = command.unit_id;
    if (toughest != NO_UNIT)
        session.submit(
            BattleCommand::evolve(toughest, {}, session.find_unit(toughest)->evolved > 0));
}

} // namespace

void Beginner::play_turn(BattleSession& session)
{
    if (session.special_ready())
        session.submit(BattleCommand::use_special());
    // The limit ends the turn even if plays keep succeeding, and a play may finish the battle, so
    // that is asked each time.
    for (int plays = 0; plays < MOST_PLAYS && !session.is_finished(); ++plays)
        if (!play_dearest(session))
            break;
    evolve_toughest(session);
    if (!session.is_finished())
        session.submit(BattleCommand::end_standby());
}

} // namespace players
