#include "players/better_player.h"

#include "players/payment.h"

#include <algorithm>

namespace players {

using namespace battle;

namespace {

int turn_value(const BattleSession& session)
{
    const BattleState& state = session.state();
    if (const BattleResult* result = session.result())
        return result->winner == Side::PLAYER ? 1'000'000 + 100 * result->player_hp_after
                                              : -1'000'000;
    const int hp = state.player_hero.hp;
    int value = 20 * hp - 10 * std::max(0, 10 - hp) - 3 * state.enemy_hero.hp;
    for (const int bar : state.enemy_hero.bars)
        value -= 3 * bar;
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
    for (int i = 0; i < index; ++i)
        if (state.cards[state.hand[i]].card == state.cards[state.hand[index]].card)
            return true;
    return false;
}

/// What the enemy itself has put into his hand changes the whole battle, later than he looks ahead.
void play_gifts(BattleSession& session)
{
    const BattleState& state = session.state();
    for (const CardId gift : session.setup().enemy->player_bonus_cards)
        for (int i = 0; i < state.hand.size(); ++i)
            if (state.cards[state.hand[i]].card->index == gift) {
                const int place = convert_for(session, i, 3, false);
                if (place >= 0)
                    session.submit(BattleCommand::play_card(place));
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

int BetterPlayer::value_after(const BattleSession& session, const std::vector<BattleCommand>& plan)
{
    copy_->copy_from(session);
    for (const BattleCommand& command : plan)
        if (!copy_->is_finished() && !copy_->submit(command).ok())
            return -2'000'000;
    if (!copy_->is_finished())
        copy_->submit(BattleCommand::end_standby());
    return turn_value(*copy_);
}

void BetterPlayer::consider(const BattleSession& session, std::vector<BattleCommand> plan)
{
    const int value = value_after(session, plan);
    if (value > best_value_) {
        best_value_ = value;
        best_ = std::move(plan);
    }
}

bool BetterPlayer::improve(BattleSession& session)
{
    best_.clear();
    best_value_ = value_after(session, {});
    const BattleState& state = session.state();
    for (const BattleCommand& command : session.legal_commands())
        if (command.kind != CommandKind::CONVERT_CARD && command.kind != CommandKind::END_STANDBY &&
            !(command.kind == CommandKind::PLAY_CARD && has_twin_before(state, command.hand_index)))
            consider(session, {command});
    for (int index = 0; index < state.hand.size(); ++index)
        if (session.play_cost_error(index) == CommandError::NOT_ENOUGH_AP &&
            !has_twin_before(state, index))
            consider_with_conversion(session, index);

    for (const BattleCommand& command : best_)
        session.submit(command);
    return !best_.empty();
}

void BetterPlayer::consider_with_conversion(const BattleSession& session, int index)
{
    const std::unique_ptr<BattleSession> paid = session.clone();
    const int place = convert_for(*paid, index, 3, false);
    if (place < 0)
        return;
    const std::vector<BattleCommand> conversions(paid->commands().begin() + session.command_count(),
                                                 paid->commands().end());
    for (const BattleCommand& command : paid->legal_commands())
        if (command.kind == CommandKind::PLAY_CARD && command.hand_index == place) {
            std::vector<BattleCommand> plan = conversions;
            plan.push_back(command);
            consider(session, std::move(plan));
        }
}

} // namespace players
