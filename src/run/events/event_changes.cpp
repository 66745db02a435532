/*
 * Makes the changes to cards and marks that events ask for, writing straight into the run's state.
 * The deck stores marks as texts: methods read them parsed through logic(), work on a MarkList and
 * write it back with set_marks, while newly won marks go through grant_ability and thus
 * LimitRules. Where both happen, set_marks must come first, since it replaces the whole list. Code
 * that needs the state after a write calls logic() again. Random choices draw from the caller's
 * generator.
 */
#include "run/events/event_changes.h"

#include "base/random_picks.h"
#include "run/rules/run_core.h"
#include "run/state/run_quests.h"

#include <algorithm>

namespace run {

using battle::Mark;
using battle::MarkId;
using battle::MarkList;
using battle::Rarity;

EventChanges::EventChanges(RunCore& core) : EventChanges(*core.data, core.state) {}

void EventChanges::enter_event(const EventDef& event)
{
    run_.seen_events.push_back(event.id);
    RunQuests(*data_.quests, run_).record(QuestKind::EVENT_ENTER);
    // A repeatable event leaves last_event at the one set before it, though it is still listed as
    // seen.
    if (!event.repeatable)
        run_.last_event = event.id;
}

// ---- Cards

std::string EventChanges::remove_card(int place)
{
    // Refuses with an empty id, leaving the deck alone, if no card can be spared or the place is
    // outside the deck.
    if (!logic().can_spare(1) || place < 0 || size_t(place) >= run_.deck.size())
        return {};
    std::string id = run_.deck[size_t(place)].card_id;
    run_.deck.erase(run_.deck.begin() + place);
    return id;
}

EventChanges::Ids EventChanges::remove_random_cards(int count, base::Random& random)
{
    Ids removed;
    // Both the check and the range are renewed for every card because the deck shrinks. The check
    // ensures that remove_card does not refuse, so each round makes progress.
    while (int(removed.size()) < count && logic().can_spare(1))
        removed.push_back(remove_card(random.range(0, int(run_.deck.size()) - 1)));
    return removed;
}

// Unlike remove_card, this ignores the smallest deck size and returns the name, not the id. The
// place must be valid.
std::string EventChanges::destroy_card(int place)
{
    const battle::CardDef* card = logic().card(place).card;
    run_.deck.erase(run_.deck.begin() + place);
    return card ? card->card_name : std::string();
}

// Replaces everything the card holds, hidden marks included, so callers must pass on whatever is
// to stay.
void EventChanges::set_marks(int place, const MarkList& list)
{
    Ids& abilities = run_.deck[size_t(place)].abilities;
    abilities.clear();
    for (const Mark& mark : list)
        abilities.push_back(marks().text_of(mark));
}

EventChanges::Upgrade EventChanges::upgrade_card(int place, int steps)
{
    const EventLogic before = logic();
    const battle::MarkedCard& entry = before.card(place);
    Upgrade upgrade{.from = before.deck_rarity(place), .to = before.deck_rarity(place)};
    // Cut to the steps left up to LEGEND: one rarity below it, a request for 3 becomes 1. At
    // LEGEND or above nothing is left, and the card stays unchanged with 0 steps reported.
    upgrade.steps = std::min(steps, int(Rarity::LEGEND) - int(upgrade.from));
    if (!entry.card || upgrade.steps <= 0) {
        upgrade.steps = 0;
        return upgrade;
    }
    set_marks(place, before.upgraded_abilities(*entry.card, entry.marks, upgrade.steps));
    upgrade.to = logic().deck_rarity(place);
    return upgrade;
}

// Merges two different places into one entry and returns its place. The rarer card is the base and
// keeps its identity; the other lives on as marks.
int EventChanges::fuse_cards(int first, int second, base::Random& random)
{
    const EventLogic before = logic();
    const Rarity rarity = before.deck_rarity(first), other_rarity = before.deck_rarity(second);
    int base = rarity >= other_rarity ? first : second;
    // Only a tie draws a random number: 0 keeps the first card as base, 1 takes the second.
    if (rarity == other_rarity && random.range(0, 1) == 1)
        base = second;
    const battle::MarkedCard& other = before.card(base == first ? second : first);
    const battle::AbilityDefs::Hidden& hidden = marks().hidden();

    MarkList added;
    // The other card's rarity steps are dropped, or they would raise the base's rarity too.
    for (const Mark& mark : other.marks)
        if (mark.id != hidden.rarity_up)
            added.push_back(mark);
    MarkList merged = marks().merge(before.card(base).marks, added);
    // The other card's own values become hidden marks on the base. Cost is negated because COST
    // marks are subtracted: base cost 2 and other cost 3 give 2 - (-3) = 5.
    for (const auto& [mark, amount] : {std::pair{hidden.up_atk, other.card->atk},
                                       {hidden.up_hp, other.card->hp},
                                       {hidden.up_cost, -other.card->cost}})
        if (amount != 0)
            marks().add_hidden(merged, mark, amount);
    merged.push_back(marks().usual(hidden.fused));

    // Copied out before the erase. Erasing the higher place leaves the lower one valid: for places
    // 6 and 2, entry 6 goes and the fused card is written to 2.
    DeckEntry fused = run_.deck[size_t(base)];
    const int place = std::min(first, second);
    run_.deck.erase(run_.deck.begin() + std::max(first, second));
    run_.deck[size_t(place)] = std::move(fused);
    set_marks(place, merged);
    return place;
}

void EventChanges::duplicate_card(int place)
{
    // The whole entry is copied, marks included, and appended, so existing places stay as they
    // are. It counts for quests as an added card.
    run_.deck.push_back(DeckEntry(run_.deck[size_t(place)]));
    RunQuests(*data_.quests, run_).record(QuestKind::ADD_CARDS);
}

EventChanges::Rampage EventChanges::rampage_card(int place, int multiplier, const std::string& mark)
{
    const EventLogic before = logic();
    const battle::MarkedCard& entry = before.card(place);
    // Multiplies in 64 bits and caps the result: 500,000,000 times 3 becomes 999,999,999. The
    // lower bound keeps a negative value from falling further.
    const auto grown = [&](int value) {
        constexpr int64_t MOST = 999'999'999;
        return int(std::clamp(int64_t(value) * std::max(1, multiplier), int64_t(value), MOST));
    };
    Rampage result{.atk_from = marks().atk_with(entry.card->atk, entry.marks),
                   .hp_from = marks().hp_with(entry.card->hp, entry.marks)};
    result.atk_to = grown(result.atk_from);
    result.hp_to = grown(result.hp_from);
    MarkList list = entry.marks;
    // Only the difference is stored, on top of the marks already there: ATK 5 growing to 15 adds
    // 10 to up_atk.
    if (result.atk_to != result.atk_from)
        marks().add_hidden(list, marks().hidden().up_atk, result.atk_to - result.atk_from);
    if (result.hp_to != result.hp_from)
        marks().add_hidden(list, marks().hidden().up_hp, result.hp_to - result.hp_from);
    set_marks(place, list);

    const battle::MarkDef& def = marks().get_def(marks().parse(mark).id);
    // The mark is given only if it is known, the card may bear marks and none of its group is held
    // yet; otherwise result.mark stays empty. It is granted after set_marks, which would have
    // wiped it.
    if (def.mark != MarkId::NONE && !entry.card->no_marks &&
        std::none_of(list.begin(), list.end(), [&](const Mark& held) {
            return marks().get_def(held.id).group_index == def.group_index;
        })) {
        grant_ability(place, mark);
        result.mark = mark;
    }
    return result;
}

// ---- Marks

std::vector<LimitRules::DeckMark> EventChanges::grant_ability(int place, const std::string& mark)
{
    return LimitRules(*data_.battle).add_mark(run_.deck, place, mark);
}

std::string EventChanges::grant(int place, MarkId mark)
{
    // NONE gives an empty id and leaves the card alone, so a roll that found nothing can be passed
    // in directly.
    std::string id = mark == MarkId::NONE ? std::string() : marks().text_of(marks().usual(mark));
    if (!id.empty())
        grant_ability(place, id);
    return id;
}

std::string EventChanges::mark_add_random(int place, base::Random& random)
{
    const battle::MarkedCard entry = logic().card(place);
    return grant(place, battle::MarkRolls(*data_.battle, random)
                            .roll_by_rarity(marks().candidates(entry.card, entry.marks),
                                            marks().pack_card().rarity_weights));
}

std::string EventChanges::mark_reroll_one(int place, const std::string& old, base::Random& random)
{
    const EventLogic before = logic();
    const Mark mark = marks().parse(old);
    const std::vector<MarkId> pool = before.reroll_candidates(before.card(place), mark);
    const Rarity rarity = marks().get_def(mark.id).rarity;
    battle::MarkRolls rolls(*data_.battle, random);
    MarkId found = MarkId::NONE;
    // Below LEGEND, the next higher rarity is tried first, with all the weight on it. If that
    // finds nothing, the whole pool is rolled with the usual weights.
    if (rarity < Rarity::LEGEND) {
        std::vector<MarkId> higher = pool;
        std::erase_if(higher, [&](MarkId id) { return marks().get_def(id).rarity <= rarity; });
        found = rolls.roll_by_rarity(higher, {{battle::AbilityDefs::step_rarity(rarity, 1), 1.0}});
    }
    if (found == MarkId::NONE)
        found = rolls.roll_by_rarity(pool, marks().pack_card().rarity_weights);
    // Leaves before anything is written, so the old mark stays if there is no replacement.
    if (found == MarkId::NONE)
        return {};
    MarkList kept;
    bool removed = false;
    for (const Mark& held : before.card(place).marks)
        if (!removed && held == mark)
            removed = true;
        else
            kept.push_back(held);
    // The old mark must be gone before the new one is granted, as the pool was chosen for the card
    // without it.
    set_marks(place, kept);
    return grant(place, found);
}

EventChanges::Ids EventChanges::mark_reroll_all(int place, int count, base::Random& random)
{
    const MarkList held = logic().card(place).marks;
    MarkList hidden;
    // Hidden marks stay, since they carry upgrades and other growth; only the visible ones are
    // rerolled.
    for (const Mark& mark : held)
        if (marks().get_def(mark.id).hidden)
            hidden.push_back(mark);
    set_marks(place, hidden);
    Ids added;
    // The candidates are worked out again each round, because every mark granted changes what
    // still fits. Fewer than count are returned if they run out.
    while (int(added.size()) < count) {
        const battle::MarkedCard entry = logic().card(place);
        const MarkId mark =
            battle::MarkRolls(*data_.battle, random)
                .roll_by_rarity(marks().candidates(entry.card, entry.marks, false, false, count),
                                marks().pack_card().rarity_weights);
        if (mark == MarkId::NONE)
            break;
        added.push_back(grant(place, mark));
    }
    return added;
}

EventChanges::Ids EventChanges::give_random_legend_marks(int place, int count, base::Random& random)
{
    Ids given;
    while (int(given.size()) < count) {
        // Looked up anew for each mark, so that the one just given is taken into account. The
        // usual mark limit does not apply to these candidates.
        const EventLogic now = logic();
        const std::vector<MarkId> candidates = now.random_legend_candidates(now.card(place));
        if (candidates.empty())
            break;
        given.push_back(grant(place, one_of(candidates, random)));
    }
    return given;
}

} // namespace run
