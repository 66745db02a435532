/*
 * Plays a turn by trial: value_after runs a plan in a scratch battle, ends the turn there and
 * scores the board, and improve submits the best plan to the real battle. play_turn repeats this
 * until no plan beats ending the turn at once, MOST_PLAYS is reached or the battle is over. One
 * scratch battle serves all trials and is overwritten before each.
 */
#include "players/better_player.h"

#include "players/payment.h"

namespace players {

using namespace battle;

namespace {

/// What the enemy itself has put into his hand changes the whole battle, later than he looks ahead.
void play_gifts(BattleSession& session)
{
    const BattleState& state = session.state();
    for (const CardId gift : session.setup().enemy->player_bonus_cards)
        for (int i = 0; i < state.hand.size(); ++i)
            if (const CardDef& card = *state.cards[state.hand[i]].card;
                card.index == gift && !is_too_early(session, card)) {
                const int place = convert_for(session, i, 3, false);
                if (place >= 0)
                    session.submit(BattleCommand::play_card(place));
                // The hand may have changed, so i no longer fits. One copy is tried for each entry
                // in the enemy's list.
                break;
            }
}

} // namespace

void BetterPlayer::play_turn(BattleSession& session)
{
    if (!copy_)
        copy_ = session.clone();
    play_gifts(session);
    for (int plays = 0; plays < MOST_PLAYS && !session.is_finished(); ++plays)
        if (!improve(session))
            break;
    if (!session.is_finished())
        session.submit(BattleCommand::end_standby());
}

int BetterPlayer::value_after(const BattleSession& session, const Plan& plan)
{
    copy_->copy_from(session);
    // A refused command rates the plan at -2,000,000, below even a lost battle at -1,000,000.
    for (const BattleCommand& command : plan)
        if (!copy_->is_finished() && !copy_->submit(command).ok())
            return -2'000'000;
    if (!copy_->is_finished())
        copy_->submit(BattleCommand::end_standby());
    return board_value(*copy_);
}

bool BetterPlayer::improve(BattleSession& session)
{
    Plan best;
    // The empty plan, which ends the turn now, sets the mark. A plan that only equals it is not
    // played.
    int best_value = value_after(session, best);
    for (Plan& plan : next_plans(session))
        if (const int value = value_after(session, plan); value > best_value) {
            best_value = value;
            best = std::move(plan);
        }
    for (const BattleCommand& command : best)
        session.submit(command);
    return !best.empty();
}

} // namespace players
