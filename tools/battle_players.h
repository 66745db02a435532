/*
 * Plays whole turns of a BattleSession by submitting commands until nothing more seems worth
 * doing, then ends the standby. Beginner rates the legal commands by fixed rules, while
 * BetterPlayer plays each plan out in a copy and compares the results by turn_value(). Both use
 * convert_for() to pay for cards that cost more than the AP at hand, and it picks the cards to
 * give up by hand_by_cost(). A caller keeps one player and calls play_turn() once for each turn.
 */
#pragma once

#include "battle/battle_session.h"

#include <algorithm>
#include <memory>

/// Players made of a few rules, for programs that look at whole battles.
namespace battle {

/// Some decks could go on for ever.
inline constexpr int MOST_PLAYS = 100; // in a turn

// Higher is better for the player. A finished battle scores a million up or down, far outside what
// a board is worth, so a win beats any position and a win with more HP beats a closer one.
inline int turn_value(const BattleSession& session)
{
    const BattleState& state = session.state();
    if (const BattleResult* result = session.result())
        return result->winner == Side::PLAYER ? 1'000'000 + 100 * result->player_hp_after
                                              : -1'000'000;
    const int hp = state.player_hero.hp;
    // Each HP below 10 counts half as much again: 10 HP are worth 200, but 4 HP are worth 80 - 60
    // = 20.
    int value = 20 * hp - 10 * std::max(0, 10 - hp) - 3 * state.enemy_hero.hp;
    for (const int bar : state.enemy_hero.bars)
        value -= 3 * bar;
    // Enemies weigh more than units of one's own. With 3 attack and 4 HP, a unit adds 24 + 20 = 44
    // and an enemy takes away 45 + 24 = 69, so an even trade pays.
    for (const int row : {ROW_ENEMY_STANDBY, ROW_ENEMY_FIELD, ROW_PLAYER_FIELD})
        for (const UnitId id : state.row(row))
            if (const BattleUnit* unit = id == NO_UNIT ? nullptr : session.find_unit(id))
                value += unit->owner == Side::PLAYER
                             ? 8 * unit->current_atk + 5 * unit->current_hp
                             : -15 * unit->current_atk - 6 * unit->current_hp;
    return value + 12 * state.ap + 14 * state.hand.size();
}

/// The hand's cards by cost, without one of them.
inline std::vector<int> hand_by_cost(const BattleSession& session, int without, bool dearest_first)
{
    // Gives places in the hand, which hold only until the hand changes. With -1 for `without`, no
    // card is left out.
    const BattleState& state = session.state();
    std::vector<int> order;
    for (int i = 0; i < state.hand.size(); ++i)
        if (i != without)
            order.push_back(i);
    const auto cost = [&](int i) {
        return session.card_cost(*state.cards[state.hand[i]].card, state.hand[i]);
    };
    // Stable, so cards of equal cost stay in the order of the hand and the choice can be repeated.
    std::stable_sort(order.begin(), order.end(), [&](int a, int b) {
        return dearest_first ? cost(a) > cost(b) : cost(a) < cost(b);
    });
    return order;
}

/// Turns cards into AP until the one at `hand_index` can be paid. Returns its new place, -1 when
/// that would take too many.
inline int convert_for(BattleSession& session, int hand_index, int most, bool dearest_first)
{
    // A reference to the live state: the hand and the AP change under it with each submit.
    const BattleState& state = session.state();
    // The card is remembered by its copy, because its place moves when a card before it is turned
    // into AP.
    const CardCopyId wanted = state.hand[hand_index];
    // Each conversion is counted as one AP. With a cost of 5 and 3 AP, two cards are given up;
    // with enough AP, none, and the place comes back unchanged.
    for (int missing = session.card_cost(*state.cards[wanted].card, wanted) - state.ap; missing > 0;
         --missing) {
        const std::vector<int> others = hand_by_cost(session, hand_index, dearest_first);
        // `missing` only falls, so the limit can stop the first round alone. A refusal or an empty
        // choice later on also gives -1, and conversions made until then stay in the session.
        if (missing > most || others.empty() ||
            !session.submit(BattleCommand::convert_card(others.front())).ok())
            return -1;
        hand_index =
            int(std::find(state.hand.begin(), state.hand.end(), wanted) - state.hand.begin());
        if (hand_index == state.hand.size())
            return -1;
    }
    return hand_index;
}

/// Plays the dearest card it can pay, in front of the strongest attacker; turns other cards into AP
/// when one or two are missing; evolves its toughest monster.
class Beginner {
public:
    void play_turn(BattleSession& session)
    {
        if (session.special_ready())
            session.submit(BattleCommand::use_special());
        // A play may end the battle, so this is asked before each one. A round that only turned
        // cards into AP counts as a play too.
        for (int plays = 0; plays < MOST_PLAYS && !session.is_finished(); ++plays)
            if (!play_dearest(session))
                break;
        evolve_toughest(session);
        if (!session.is_finished())
            session.submit(BattleCommand::end_standby());
    }

private:
    // The highest attack in this column over both enemy rows, 0 if nobody stands there.
    static int threat(const BattleSession& session, int column)
    {
        const BattleState& state = session.state();
        int strongest = 0;
        for (const int row : {ROW_ENEMY_FIELD, ROW_ENEMY_STANDBY})
            if (const UnitId id = state.row(row)[size_t(column)]; id != NO_UNIT)
                strongest = std::max(strongest, session.find_unit(id)->current_atk);
        return strongest;
    }

    static int rate(const BattleSession& session, const BattleCommand& command)
    {
        const CardCopyId copy = session.state().hand[command.hand_index];
        const CardDef& card = *session.state().cards[copy].card;
        // The cost comes first and the rest decides between equal costs, as long as it stays below
        // 100. A card of cost 3 before an attacker of 7 gets 307, and one of cost 4 before an
        // empty column gets 400.
        int rating = 100 * card.cost;
        if (card.type != CardType::SPELL)
            return rating + threat(session, command.column);
        // The 1 puts an enemy without attack ahead of no target at all. Among one's own units the
        // one with the most HP is preferred.
        if (const BattleUnit* target = session.find_unit(command.target_unit_id))
            rating += target->owner == Side::ENEMY ? 1 + target->current_atk : target->current_hp;
        return rating;
    }

    static bool play_dearest(BattleSession& session)
    {
        // Points into `legal`, which therefore has to live until the submit below. Of equal
        // ratings the first one stays.
        const BattleCommand* best = nullptr;
        const std::vector<BattleCommand> legal = session.legal_commands();
        for (const BattleCommand& command : legal)
            if (command.kind == CommandKind::PLAY_CARD &&
                (!best || rate(session, command) > rate(session, *best)))
                best = &command;
        if (best)
            return session.submit(*best).ok();

        // Reached only when no card can be played. This merely makes the AP, and the true it
        // returns brings another round, in which the card can be played.
        for (const int index : hand_by_cost(session, -1, true))
            if (session.state().hand.size() > 2 &&
                session.play_cost_error(index) == CommandError::NOT_ENOUGH_AP) {
                const CardCopyId copy = session.state().hand[index];
                // With 3 AP a card of cost 5 is near enough. With 2 AP it is passed over, and the
                // next cheaper one is looked at.
                if (session.card_cost(*session.state().cards[copy].card, copy) -
                        session.state().ap <=
                    2)
                    return convert_for(session, index, 2, true) >= 0;
            }
        return false;
    }

    static void evolve_toughest(BattleSession& session)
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
};

/// Tries everything in a copy, ends the turn there and looks at what is left.
class BetterPlayer {
public:
    void play_turn(BattleSession& session)
    {
        // Cloned once and then overwritten by copy_from() for each plan, instead of making a new
        // session every time.
        if (!copy_)
            copy_ = session.clone();
        for (int plays = 0; plays < MOST_PLAYS && !session.is_finished(); ++plays)
            if (!improve(session))
                break;
        if (!session.is_finished())
            session.submit(BattleCommand::end_standby());
    }

private:
    int value_after(const BattleSession& session, const std::vector<BattleCommand>& plan)
    {
        // Starts from the real position each time, since the plan before has left its marks in the
        // copy.
        copy_->copy_from(session);
        for (const BattleCommand& command : plan)
            if (!copy_->is_finished() && !copy_->submit(command).ok())
                return -2'000'000;
        if (!copy_->is_finished())
            copy_->submit(BattleCommand::end_standby());
        return turn_value(*copy_);
    }

    void consider(const BattleSession& session, std::vector<BattleCommand> plan)
    {
        const int value = value_after(session, plan);
        if (value > best_value_) {
            best_value_ = value;
            best_ = std::move(plan);
        }
    }

    bool improve(BattleSession& session)
    {
        best_.clear();
        // Ending the turn at once is the mark to beat. If no plan scores higher, best_ stays empty
        // and the turn is over.
        best_value_ = value_after(session, {});
        const BattleState& state = session.state();
        // Conversions are tried only together with the card they pay for, and value_after() ends
        // the standby by itself.
        for (const BattleCommand& command : session.legal_commands())
            if (command.kind != CommandKind::CONVERT_CARD &&
                command.kind != CommandKind::END_STANDBY &&
                !(command.kind == CommandKind::PLAY_CARD &&
                  has_twin_before(state, command.hand_index)))
                consider(session, {command});
        for (int index = 0; index < state.hand.size(); ++index)
            if (session.play_cost_error(index) == CommandError::NOT_ENOUGH_AP &&
                !has_twin_before(state, index))
                consider_with_conversion(session, index);

        for (const BattleCommand& command : best_)
            session.submit(command);
        return !best_.empty();
    }

    // Of equal cards only the first in the hand is tried: in a hand A, B, A the third place is
    // skipped, as it would give the same plans again.
    static bool has_twin_before(const BattleState& state, int index)
    {
        for (int i = 0; i < index; ++i)
            if (state.cards[state.hand[i]].card == state.cards[state.hand[index]].card)
                return true;
        return false;
    }

    void consider_with_conversion(const BattleSession& session, int index)
    {
        // A session of its own, because consider() overwrites copy_ while the paid position is
        // still being read.
        const std::unique_ptr<BattleSession> paid = session.clone();
        const int place = convert_for(*paid, index, 3, false);
        if (place < 0)
            return;
        // Whatever lies beyond the session's own commands was added by convert_for(). If the
        // session had 12 and the clone has 14, the last two are the conversions.
        const std::vector<BattleCommand> conversions(
            paid->commands().begin() + session.command_count(), paid->commands().end());
        // The card may be playable in several columns or on several targets, and each becomes a
        // plan with the same conversions in front. It is looked up by its new place.
        for (const BattleCommand& command : paid->legal_commands())
            if (command.kind == CommandKind::PLAY_CARD && command.hand_index == place) {
                std::vector<BattleCommand> plan = conversions;
                plan.push_back(command);
                consider(session, std::move(plan));
            }
    }

    std::unique_ptr<BattleSession> copy_;
    std::vector<BattleCommand> best_;
    int best_value_ = 0;
};

} // namespace battle
