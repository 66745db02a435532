/*
 * Answers an event's questions about the deck without changing it: which places pass a test, what
 * rarity and cost a card has with its marks, and which marks it may take. places() is the common
 * filter behind the target lists. Upgrades and rerolls are only worked out here, as lists that
 * EventChanges then writes into the deck.
 */
#include "run/events/event_logic.h"

#include <algorithm>

namespace run {

using battle::MarkId;
using battle::Rarity;

EventLogic::Places EventLogic::places(const Test& test) const
{
    Places found;
    for (size_t i = 0; i < deck_.size(); ++i)
        if (deck_[i].card && test(deck_[i]))
            found.push_back(int(i));
    return found;
}

Rarity EventLogic::rarity_of(const battle::MarkedCard& card) const
{
    return card.card ? battle_.marks.rarity_with(card.card->rarity, card.marks) : Rarity::BRONZE;
}

int EventLogic::deck_cost(int place) const
{
    // The marks' COST total is subtracted, and the result stops at 0: cost 5 with a total of 7
    // gives 0. A negative total makes the card dearer.
    const battle::MarkedCard& entry = card(place);
    return entry.card ? std::max(0, entry.card->cost -
                                        battle_.marks.total(entry.marks, battle::MarkStat::COST))
                      : 0;
}

bool EventLogic::is_plain(const battle::CardDef& card)
{
    return !card.token && !battle::is_game_changer(card.rarity);
}

// Returns the marks with the growth of the given steps added as hidden marks; the card's
// definition stays as it is. The caller has to limit the steps, as upgrade_card does.
battle::MarkList EventLogic::upgraded_abilities(const battle::CardDef& card,
                                                const battle::MarkList& marks, int steps) const
{
    const battle::AbilityDefs& defs = battle_.marks;
    battle::MarkList result = marks;
    const auto add = [&](MarkId mark, int amount) {
        if (amount != 0)
            defs.add_hidden(result, mark, amount);
    };
    Rarity rarity = defs.rarity_with(card.rarity, marks);
    for (int step = 0; step < steps; ++step) {
        rarity = battle::AbilityDefs::step_rarity(rarity, 1);
        // Looked up by the rarity just reached, so the step onto LEGEND can have a rise of its
        // own.
        const EventConfig::Rise rise = config_.rise(card.type, rarity == Rarity::LEGEND);
        add(defs.hidden().up_atk, rise.atk);
        add(defs.hidden().up_hp, rise.hp);
        // A rise lowers the cost with a negative number, and never by more than is left: with
        // rise.cost -2 and 1 left, max(-2, -1) is -1, and 1 is added to up_cost. What is left is
        // counted from result, so earlier steps are included.
        const int cost_left = std::max(0, card.cost - defs.total(result, battle::MarkStat::COST));
        add(defs.hidden().up_cost, -std::max(rise.cost, -cost_left));
    }
    add(defs.hidden().rarity_up, steps);
    return result;
}

EventLogic::Places EventLogic::bounty_targets(const Bounty& bounty) const
{
    // Conditions that the bounty leaves unset let any card pass. Rarity is compared with marks
    // counted in, but a game changer is told by the card's own rarity.
    return places([&](const battle::MarkedCard& card) {
        const Rarity rarity = rarity_of(card);
        return !battle::is_game_changer(card.card->rarity) &&
               (!bounty.rarity || rarity == *bounty.rarity) &&
               (!bounty.least_rarity || rarity >= *bounty.least_rarity) &&
               (bounty.type == battle::CardType::NONE || bounty.type == card.card->type) &&
               battle_.marks.count_kind(card.marks, false) >= bounty.marks;
    });
}

// ---- Marks

bool EventLogic::takes(const battle::MarkedCard& card, std::string_view mark, int limit) const
{
    return battle_.marks.can_attach(card.card, card.marks, battle_.marks.parse(mark).id, limit);
}

EventLogic::Places EventLogic::mark_targets(std::string_view mark) const
{
    return places([&](const battle::MarkedCard& card) { return takes(card, mark); });
}

std::vector<MarkId> EventLogic::random_legend_candidates(const battle::MarkedCard& card) const
{
    std::vector<MarkId> marks =
        battle_.marks.candidates(card.card, card.marks, false, false, NO_MARK_LIMIT);
    std::erase_if(
        marks, [&](MarkId mark) { return battle_.marks.get_def(mark).rarity != Rarity::LEGEND; });
    return marks;
}

std::vector<MarkId> EventLogic::reroll_candidates(const battle::MarkedCard& card,
                                                  const battle::Mark& old) const
{
    battle::MarkList others;
    bool removed = false;
    // Drops only the first mark equal to the old one; a second equal one stays. The candidates are
    // then those for the card as if the old mark were gone.
    for (const battle::Mark& mark : card.marks)
        if (removed || mark != old)
            others.push_back(mark);
        else
            removed = true;
    std::vector<MarkId> marks = battle_.marks.candidates(card.card, others);
    const int group = battle_.marks.get_def(old.id).group_index;
    // The old mark's whole group is ruled out, so a reroll cannot bring back the same mark or a
    // relative of it.
    std::erase_if(marks,
                  [&](MarkId mark) { return battle_.marks.get_def(mark).group_index == group; });
    return marks;
}

} // namespace run
