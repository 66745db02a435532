/*
 * Builds sorted lists out of the run data and tells which entries a player has found. The lists
 * are made anew on each call and hold pointers into that data, so they must not outlive it. The
 * profile is read at each question rather than copied, so a new find shows at once; the
 * development flag alone is taken once, in the constructor. tags() builds on cards(), so what is
 * left out there adds no tag either.
 */
#include "collection/codex.h"

#include "base/contains.h"
#include "base/platform.h"

#include <algorithm>
#include <climits>
#include <tuple>

namespace collection {

using battle::CardDef;
using battle::MarkDef;
using battle::RelicDef;

Codex::Codex(const run::RunData& data, const PlayerProfile& profile)
    : data_(data), profile_(profile), knows_all_(base::is_development_build())
{
}

std::vector<const CardDef*> Codex::cards(int class_id) const
{
    std::vector<const CardDef*> list;
    // A retired card stays listed while the profile still counts a copy of it. TOKENS goes by the
    // token flag, whatever the class.
    for (const CardDef* card : data_.battle->cards.cards())
        if (card->class_id != battle::ENEMY_CLASS &&
            (!card->retired || profile_.card_count(card->id) > 0) &&
            (class_id == ALL || (class_id == TOKENS ? card->token : card->class_id == class_id)))
            list.push_back(card);
    // Class 0 becomes INT_MAX and so comes last; the negated rarity puts high ones first. A card
    // of class 2 and rarity 3 gives (2, -3, id) and stands before (2, -1, id). The id settles
    // ties, which std::sort would otherwise leave in any order.
    const auto order = [](const CardDef* card) {
        return std::tuple(card->class_id == 0 ? INT_MAX : card->class_id, -int(card->rarity),
                          std::string_view(card->id));
    };
    std::sort(list.begin(), list.end(),
              [&](const CardDef* a, const CardDef* b) { return order(a) < order(b); });
    return list;
}

std::vector<battle::TagId> Codex::tags() const
{
    std::vector<battle::TagId> tags;
    for (const CardDef* card : cards())
        for (const battle::TagId tag : card->tags)
            if (!base::contains(tags, tag))
                tags.push_back(tag);
    const battle::CardTags& names = data_.battle->tags;
    std::sort(tags.begin(), tags.end(), [&names](battle::TagId a, battle::TagId b) {
        return names.display_name(a) < names.display_name(b);
    });
    return tags;
}

std::vector<const RelicDef*> Codex::relics() const
{
    std::vector<const RelicDef*> list;
    for (const RelicDef* relic : data_.battle->cards.relics().all())
        if (!relic->charm && relic->codex)
            list.push_back(relic);
    std::sort(list.begin(), list.end(), [](const RelicDef* a, const RelicDef* b) {
        return a->rarity != b->rarity ? a->rarity > b->rarity : a->id < b->id;
    });
    return list;
}

std::vector<const MarkDef*> Codex::marks() const
{
    std::vector<const MarkDef*> list;
    for (const MarkDef& mark : data_.battle->marks.all_defs())
        list.push_back(&mark);
    // Where the curse flags differ, a comes first if b is the curse. The stable sort keeps marks
    // of equal rank in the order of the data.
    std::stable_sort(list.begin(), list.end(), [](const MarkDef* a, const MarkDef* b) {
        return a->curse != b->curse ? b->curse : a->rarity > b->rarity;
    });
    return list;
}

std::vector<const run::EventDef*> Codex::events() const
{
    std::vector<const run::EventDef*> list;
    for (const auto* events : {&data_.events->floor_events, &data_.events->events})
        for (const run::EventDef& event : *events)
            list.push_back(&event);
    // INT_MAX with the falling sort puts the events that open a floor ahead of any rarity.
    const auto order = [](const run::EventDef* event) {
        return event->opens_floor ? INT_MAX : int(event->rarity);
    };
    std::stable_sort(list.begin(), list.end(), [&](const run::EventDef* a, const run::EventDef* b) {
        return order(a) > order(b);
    });
    return list;
}

// ---- Found

bool Codex::has_found(const CardDef& card) const
{
    // Tokens count as found without a look at the profile.
    return knows_all_ || card.token || profile_.card_found(card.id);
}
bool Codex::has_found(const RelicDef& relic) const
{
    return knows_all_ || base::contains(profile_.relics_found, relic.id);
}
bool Codex::has_found(const MarkDef& mark) const
{
    return knows_all_ || base::contains(profile_.abilities_found, mark.id);
}
bool Codex::has_found(const battle::EnemyDef& enemy) const
{
    return knows_all_ || base::contains(profile_.enemies_found, enemy.id);
}
bool Codex::has_found_event(const std::string& id) const
{
    return base::contains(profile_.events_found, id);
}

} // namespace collection
