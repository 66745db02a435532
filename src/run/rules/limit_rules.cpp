/*
 * Enforces that a run holds at most one relic, card or mark of each limited rarity. The conflict
 * methods find what a new item would push out; the warnings turn that into text for the player,
 * and the add methods remove it before they put the new item in. Because both use the same search,
 * a warning names just what adding would take, as long as the lists don't change in between. The
 * normalize methods bring a whole list into line without a new item. With the default `LIMIT_ONE`
 * of 0 no rarity is limited, and nothing is pushed out.
 */
#include "run/rules/limit_rules.h"

#include "base/contains.h"
#include "base/format.h"
#include "base/text.h"
#include "i18n/i18n.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace run {

namespace {

std::string quoted(const std::string& name)
{
    return format(tr("「%s」"), name);
}

/// Of the entries for which `find` knows a definition, only the last of each rarity stays. Returns
/// the ids of the others.
template <class List, class Find, class Id> RunState::Texts keep_last(List& list, Find find, Id id)
{
    RunState::Texts removed;
    unsigned seen = 0;
    // Goes from the back, so the first one met of a rarity is the last in the list, and erasing
    // doesn't move the entries still to be visited. Of A, B, C, where A and C share a limited
    // rarity and B has none, C and B stay and A goes.
    for (size_t i = list.size(); i-- > 0;) {
        const auto* def = find(list[i]);
        // `find` gives null for unknown ids and for rarities without a limit; such entries stay.
        if (!def)
            continue;
        // One bit for each rarity already kept.
        const unsigned rarity = 1u << int(def->rarity);
        if (seen & rarity) {
            // The id has to be taken before the entry is erased.
            removed.push_back(id(list[i]));
            list.erase(list.begin() + int(i));
        }
        seen |= rarity;
    }
    return removed;
}

} // namespace

// Null both for an unknown id and for a rarity without a limit, so callers need a single check.
// The same holds for relics.
const battle::CardDef* LimitRules::limited_card(const std::string& id) const
{
    const battle::CardDef* card = data_.cards.known_card(id);
    return card && is_limit_one(card->rarity) ? card : nullptr;
}

const battle::RelicDef* LimitRules::limited_relic(const std::string& id) const
{
    const battle::RelicDef* relic = data_.cards.relics().find(id);
    return relic && is_limit_one(relic->rarity) ? relic : nullptr;
}

// A relic doesn't conflict with itself: gaining one that is already owned pushes nothing out.
RunState::Texts LimitRules::relic_conflicts(const Texts& owned, const std::string& relic_id) const
{
    Texts conflicts;
    if (const battle::RelicDef* added = limited_relic(relic_id))
        for (const std::string& id : owned)
            if (const battle::RelicDef* held = limited_relic(id);
                held && held != added && held->rarity == added->rarity)
                conflicts.push_back(id);
    return conflicts;
}

// Unlike with relics, a second copy of the same card is a conflict, and the older copy goes. The
// places come in rising order, which `add_card` relies on.
std::vector<int> LimitRules::card_conflicts(const std::vector<DeckEntry>& deck,
                                            const std::string& card_id) const
{
    std::vector<int> conflicts;
    if (const battle::CardDef* added = limited_card(card_id))
        for (size_t i = 0; i < deck.size(); ++i)
            if (const battle::CardDef* held = limited_card(deck[i].card_id);
                held && held->rarity == added->rarity)
                conflicts.push_back(int(i));
    return conflicts;
}

// Looks at the marks of all cards, including the one that is to get the new mark. A card with two
// marks of the rarity appears twice, with the same index.
std::vector<LimitRules::DeckMark> LimitRules::mark_conflicts(const std::vector<DeckEntry>& deck,
                                                             const std::string& ability) const
{
    const auto rarity_of = [&](const std::string& text) {
        return data_.marks.get_def(data_.marks.parse(text).id).rarity;
    };
    std::vector<DeckMark> conflicts;
    if (is_limit_one(rarity_of(ability)))
        for (size_t i = 0; i < deck.size(); ++i)
            for (const std::string& held : deck[i].abilities)
                if (rarity_of(held) == rarity_of(ability))
                    conflicts.push_back({int(i), held});
    return conflicts;
}

std::string LimitRules::warning_for_relic(const Texts& owned, const std::string& relic_id) const
{
    Texts names;
    for (const std::string& id : relic_conflicts(owned, relic_id))
        names.push_back(quoted(data_.cards.relics().find(id)->relic_name));
    // When there are names, the search has found the new relic too, so looking it up again can't
    // give null.
    return names.empty() ? std::string()
                         : format(tr("%sは1つしか持てません。持っている%sは失われます"),
                                  battle::rarity_name(data_.cards.relics().find(relic_id)->rarity),
                                  join(names, tr("、")));
}

std::string LimitRules::warning_for_card(const std::vector<DeckEntry>& deck,
                                         const std::string& card_id) const
{
    Texts names;
    for (const int index : card_conflicts(deck, card_id))
        names.push_back(quoted(data_.cards.get_card(deck[size_t(index)].card_id)->card_name));
    return names.empty()
               ? std::string()
               : format(tr("%sのカードはデッキに1枚しか入れられません。デッキの%sは外れます"),
                        battle::rarity_name(data_.cards.get_card(card_id)->rarity),
                        join(names, tr("、")));
}

std::string LimitRules::warning_for_mark(const std::vector<DeckEntry>& deck,
                                         const std::string& ability) const
{
    Texts names;
    for (const DeckMark& mark : mark_conflicts(deck, ability)) {
        // A card missing from the catalogue shows as "?", and a mark without a name shows its id.
        const battle::CardDef* card = data_.cards.get_card(deck[size_t(mark.index)].card_id);
        const battle::MarkDef& def = data_.marks.get_def(data_.marks.parse(mark.ability).id);
        names.push_back(format(tr("「%s」の「%s」"), card ? card->card_name : "?",
                               def.name.empty() ? def.id : def.name));
    }
    return names.empty() ? std::string()
                         : format(tr("%sの印はデッキに1つしか付けられません。%sは外れます"),
                                  battle::rarity_name(
                                      data_.marks.get_def(data_.marks.parse(ability).id).rarity),
                                  join(names, tr("、")));
}

RunState::Texts LimitRules::add_relic(Texts& owned, const std::string& relic_id) const
{
    Texts removed = relic_conflicts(owned, relic_id);
    // Takes out every entry with this id, so an id listed twice does no harm the second time.
    for (const std::string& id : removed)
        std::erase(owned, id);
    // A relic already owned keeps its place and gets no second entry.
    if (!base::contains(owned, relic_id))
        owned.push_back(relic_id);
    return removed;
}

RunState::Texts LimitRules::add_card(std::vector<DeckEntry>& deck, const std::string& card_id,
                                     const Texts& abilities) const
{
    Texts removed;
    const std::vector<int> conflicts = card_conflicts(deck, card_id);
    // From the back, since erasing shifts all later cards: with conflicts at 1 and 3, erasing 1
    // first would move the other card to 2.
    for (auto index = conflicts.rbegin(); index != conflicts.rend(); ++index) {
        removed.push_back(deck[size_t(*index)].card_id);
        deck.erase(deck.begin() + *index);
    }
    // The new card goes to the end, where `normalize_deck` would keep it as the last of its
    // rarity.
    deck.push_back({card_id, base::JsonBox(Json::array()), abilities});
    return removed;
}

// `index` must be a place in the deck. It stays valid throughout, since only marks are removed and
// no cards.
std::vector<LimitRules::DeckMark> LimitRules::add_mark(std::vector<DeckEntry>& deck, int index,
                                                       const std::string& ability) const
{
    std::vector<DeckMark> removed = mark_conflicts(deck, ability);
    for (const DeckMark& mark : removed) {
        Texts& marks = deck[size_t(mark.index)].abilities;
        // Takes out one entry for each conflict. A text that a card carries twice is also listed
        // twice, so the search finds it each time.
        marks.erase(std::find(marks.begin(), marks.end(), mark.ability));
    }
    deck[size_t(index)].abilities.push_back(ability);
    return removed;
}

// Since new cards are added at the end, the newest of a limited rarity wins here as it does in
// `add_card`.
RunState::Texts LimitRules::normalize_deck(std::vector<DeckEntry>& deck) const
{
    return keep_last(
        deck, [&](const DeckEntry& entry) { return limited_card(entry.card_id); },
        [](const DeckEntry& entry) { return entry.card_id; });
}

// Goes by rarity alone: of two entries of the same limited relic the earlier one goes.
RunState::Texts LimitRules::normalize_relics(Texts& owned) const
{
    return keep_last(
        owned, [&](const std::string& id) { return limited_relic(id); },
        [](const std::string& id) { return id; });
}

} // namespace run
