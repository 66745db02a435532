/*
 * Sorts the hand by cost and uses that order to pay for a card by turning others into AP.
 * convert_for submits its commands to the session it is given, so a caller who only wants to try
 * passes a copy.
 */
#include "players/payment.h"

#include <algorithm>

namespace players {

using namespace battle;

std::vector<int> hand_by_cost(const BattleSession& session, int without, bool dearest_first)
{
    const BattleState& state = session.state();
    std::vector<int> order;
    for (int i = 0; i < state.hand.size(); ++i)
        if (i != without)
            order.push_back(i);
    const auto cost = [&](int i) {
        return session.card_cost(*state.cards[state.hand[i]].card, state.hand[i]);
    };
    // Cards of equal cost keep their order in the hand, which keeps the choice repeatable.
    std::stable_sort(order.begin(), order.end(), [&](int a, int b) {
        return dearest_first ? cost(a) > cost(b) : cost(a) < cost(b);
    });
    return order;
}

int convert_for(BattleSession& session, int hand_index, int most, bool dearest_first)
{
    const BattleState& state = session.state();
    const CardCopyId wanted = state.hand[hand_index];
    // One card is turned in for each missing AP: cost 5 with 3 AP takes two. A gap above `most`
    // fails before anything is converted, but a failure in a later round leaves the earlier
    // conversions done.
    for (int missing = session.card_cost(*state.cards[wanted].card, wanted) - state.ap; missing > 0;
         --missing) {
        const std::vector<int> others = hand_by_cost(session, hand_index, dearest_first);
        if (missing > most || others.empty() ||
            !session.submit(BattleCommand::convert_card(others.front())).ok())
            return -1;
        // Conversions shift the hand, so the wanted card is found again by its copy id.
        hand_index =
            int(std::find(state.hand.begin(), state.hand.end(), wanted) - state.hand.begin());
        if (hand_index == state.hand.size())
            return -1;
    }
    return hand_index;
}

} // namespace players
