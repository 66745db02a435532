#include "run/events/event_logic.h"

#include "base/contains.h"
#include "base/format.h"
#include "base/random_picks.h"
#include "battle/data/rarity.h"
#include "battle/data/record_reading.h"
#include "i18n/i18n.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace run {

using battle::MarkId;
using battle::Rarity;

namespace {

/// The limit of what ignores the limit.
constexpr int NO_MARK_LIMIT = 999;

} // namespace

// ---- Plain draws

int roll_die(base::Random& random, int fixed_face)
{
    const int face = random.range(1, 6);
    return fixed_face >= 1 && fixed_face <= 6 ? fixed_face : face;
}

std::vector<std::string> roll_lottery(const Json& pool, int count, base::Random& random,
                                      const std::function<bool(const std::string&)>& allowed)
{
    std::vector<std::pair<std::string, double>> left;
    if (pool.is_object())
        for (const auto& [id, weight] : pool.items())
            if (as_real(weight) > 0 && (!allowed || allowed(id)))
                left.emplace_back(id, as_real(weight));
    std::vector<std::string> drawn;
    while (int(drawn.size()) < count && !left.empty()) {
        const int picked =
            base::pick_weighted(left, random, [](const auto& entry) { return entry.second; });
        const auto entry = picked < 0 ? left.end() - 1 : left.begin() + picked;
        drawn.push_back(entry->first);
        left.erase(entry);
    }
    return drawn;
}

std::vector<const Json*> roll_bounties(const Json& board, base::Random& random)
{
    const Json& bounties = get_object(board, "bounties");
    std::vector<const Json*> pool, drawn;
    for (const Json& bounty : get_list(bounties, "pool"))
        pool.push_back(&bounty);
    const auto weight = [](const Json* bounty) {
        return std::max(0.0, get_real(*bounty, "weight", 1));
    };
    for (int left = get_int(bounties, "count", 4);
         left > 0 && std::any_of(pool.begin(), pool.end(),
                                 [&](const Json* bounty) { return weight(bounty) > 0; });
         --left) {
        const int picked = base::pick_weighted(pool, random, weight);
        const auto entry = picked < 0 ? pool.end() - 1 : pool.begin() + picked;
        drawn.push_back(*entry);
        pool.erase(entry);
    }
    return drawn;
}

Json EventLogic::bounty_choices(const Json& event, base::Random& random)
{
    Json choices = Json::array();
    for (const Json* bounty : roll_bounties(event, random)) {
        const std::string reward =
            battle::rarity_name(battle::normalized_rarity(get_text(*bounty, "reward", "bronze")));
        choices.push_back(
            {{"text", format_named(tr("依頼: {text}"), {{"text", get_text(*bounty, "text")}})},
             {"detail", format_named(tr("報酬: {rarity}の遺物"), {{"rarity", reward}})},
             {"do", Json::array({{{"op", "relic_extract"}, {"bounty", *bounty}}})}});
    }
    choices.push_back({{"text", tr("引き返す")}, {"retreat", true}, {"do", Json::array()}});
    return choices;
}

// ---- Marks

bool EventLogic::takes(const battle::MarkedCard& card, std::string_view mark, int limit) const
{
    return battle_.marks.can_attach(card.card, card.marks, battle_.marks.parse(mark).id, limit);
}

EventLogic::Places EventLogic::mark_targets(std::string_view mark) const
{
    return places([&](const battle::MarkedCard& card) { return takes(card, mark, -1); });
}

std::vector<MarkId> EventLogic::random_legend_candidates(const battle::MarkedCard& card) const
{
    std::vector<MarkId> marks =
        battle_.marks.candidates(card.card, card.marks, false, false, NO_MARK_LIMIT);
    std::erase_if(
        marks, [&](MarkId mark) { return battle_.marks.get_def(mark).rarity != Rarity::LEGEND; });
    return marks;
}

EventLogic::Places EventLogic::mark_give_targets(const Json& op) const
{
    const int limit = get_bool(op, "ignore_limit") ? NO_MARK_LIMIT : -1;
    const battle::KindMask kinds = battle::read_kinds(battle::read_texts(op, "types"), "mark_give");
    const bool random_legend = find(op, "random_legend");
    const Ids random_from = battle::read_texts(op, "random_from");
    const std::string mark = get_text(op, "ability");
    return places([&](const battle::MarkedCard& card) {
        if (kinds != 0 && (kinds & battle::bit(card.card->kind)) == 0)
            return false;
        if (random_legend)
            return !random_legend_candidates(card).empty();
        if (!random_from.empty())
            return std::any_of(random_from.begin(), random_from.end(),
                               [&](const std::string& id) { return takes(card, id, limit); });
        return takes(card, mark, limit);
    });
}

std::string EventLogic::roll_random_from(const Json& op, base::Random& random) const
{
    Ids found;
    Json gift = op;
    gift.erase("random_from");
    for (std::string& id : battle::read_texts(op, "random_from")) {
        gift["ability"] = id;
        if (!mark_give_targets(gift).empty())
            found.push_back(std::move(id));
    }
    return found.empty() ? std::string() : one_of(found, random);
}

std::vector<MarkId> EventLogic::reroll_candidates(int place, const battle::Mark& old) const
{
    battle::MarkList others;
    bool removed = false;
    for (const battle::Mark& mark : card(place).marks)
        if (removed || mark != old)
            others.push_back(mark);
        else
            removed = true;
    std::vector<MarkId> marks = battle_.marks.candidates(card(place).card, others);
    const int group = battle_.marks.get_def(old.id).group_index;
    std::erase_if(marks,
                  [&](MarkId mark) { return battle_.marks.get_def(mark).group_index == group; });
    return marks;
}

EventLogic::Places EventLogic::remodel_targets(Remodel kind) const
{
    Places found = rampage_targets(); // any monster
    std::erase_if(found, [&](int place) {
        const battle::MarkedCard& entry = card(place);
        if (kind == Remodel::ADD)
            return battle_.marks.candidates(entry.card, entry.marks).empty();
        const battle::MarkList marks = battle_.marks.visible(entry.marks);
        return kind == Remodel::REROLL_ONE &&
               std::none_of(marks.begin(), marks.end(), [&](const battle::Mark& mark) {
                   return !reroll_candidates(place, mark).empty();
               });
    });
    return found;
}

EventLogic::Ids EventLogic::roll_marks(const Json& op, base::Random& random) const
{
    return roll_lottery(get_object(op, "pool"), get_int(op, "count", 3), random,
                        [&](const std::string& id) { return !mark_targets(id).empty(); });
}

// ---- Relics

EventLogic::Ids EventLogic::roll_relics(const Json& op, base::Random& random) const
{
    return roll_lottery(get_object(op, "pool"), get_int(op, "count", 3), random,
                        [&](const std::string& id) {
                            const battle::RelicDef* relic = battle_.cards.relics().find(id);
                            return relic && !owns(id) && fits_class(relic->class_id);
                        });
}

EventLogic::Ids EventLogic::sellable_relics() const
{
    const battle::Character* hero = battle_.cards.characters().find(run_.character_id);
    Ids ids;
    for (const std::string& id : run_.relic_ids) {
        const battle::RelicDef* relic = battle_.cards.relics().find(id);
        if (relic && !relic->charm && !(hero && base::contains(hero->initial_relics, id)))
            ids.push_back(id);
    }
    return ids;
}

/// What may come from a pool and is not in the run yet.
EventLogic::Ids EventLogic::relics_of(Rarity rarity) const
{
    Ids ids;
    for (const battle::RelicDef* relic : battle_.cards.relics().all())
        if (relic->rarity == rarity && relic->in_pools({0, run_.class_id}) &&
            relic_obtainable(relic->id))
            ids.push_back(relic->id);
    return ids;
}

std::string EventLogic::roll_relic_of_rarity(Rarity rarity, base::Random& random,
                                             const Ids& but) const
{
    // Nearest below first, then above, but a game changer only when asked for.
    for (const Rarity each : battle::search_order(rarity)) {
        if (std::abs(int(each) - int(rarity)) > 3 || (each > rarity && each > Rarity::LEGEND))
            continue;
        Ids ids = relics_of(each);
        std::erase_if(ids, [&](const std::string& id) { return base::contains(but, id); });
        if (!ids.empty())
            return one_of(ids, random);
    }
    return {};
}

bool EventLogic::bounty_matches(const Bounty& bounty, int place) const
{
    const battle::MarkedCard& entry = card(place);
    if (!entry.card || battle::is_game_changer(entry.card->rarity))
        return false;
    const Rarity rarity = deck_rarity(place);
    return (!bounty.rarity || rarity == *bounty.rarity) &&
           (!bounty.least_rarity || rarity >= *bounty.least_rarity) &&
           (bounty.type == battle::CardType::NONE || bounty.type == entry.card->type) &&
           battle_.marks.count_kind(entry.marks, false) >= bounty.marks;
}

EventLogic::Places EventLogic::bounty_targets(const Bounty& bounty) const
{
    Places found;
    for (int place = 0; place < int(deck_.size()); ++place)
        if (bounty_matches(bounty, place))
            found.push_back(place);
    return found;
}

// ---- Chests

EventLogic::Ids EventLogic::cards_of(Rarity rarity) const
{
    Ids ids;
    for (const battle::CardDef* card : battle_.cards.cards())
        if (card->rarity == rarity && card->is_obtainable() && fits_class(card->class_id))
            ids.push_back(card->id);
    std::sort(ids.begin(), ids.end());
    return ids;
}

std::vector<Prize> EventLogic::destiny_contents(base::Random& random) const
{
    Ids cards = cards_of(Rarity::BALANCE_BREAKER);
    std::erase_if(cards, [&](const std::string& id) {
        return std::any_of(run_.deck.begin(), run_.deck.end(),
                           [&](const DeckEntry& entry) { return entry.card_id == id; });
    });
    Ids relics;
    for (const battle::RelicDef* relic : battle_.cards.relics().all())
        if (battle::is_game_changer(relic->rarity) && relic->in_pools({0, run_.class_id}) &&
            !owns(relic->id))
            relics.push_back(relic->id);
    Ids marks;
    for (const battle::MarkDef& mark : battle_.marks.all_defs())
        if (battle::is_game_changer(mark.rarity) && !mark.curse && !mark_targets(mark.id).empty())
            marks.push_back(mark.id);

    std::vector<Prize> lists[] = {prizes_of(PrizeKind::CARD, cards),
                                  prizes_of(PrizeKind::RELIC, relics),
                                  prizes_of(PrizeKind::MARK, marks)};
    for (std::vector<Prize>& list : lists)
        base::shuffle(list, random);
    std::vector<Prize> chosen, spare;
    for (const std::vector<Prize>& list : lists)
        for (size_t i = 0; i < list.size(); ++i)
            (i == 0 ? chosen : spare).push_back(list[i]);
    for (size_t i = 0; i < spare.size() && chosen.size() < 3; ++i)
        chosen.push_back(spare[i]);
    base::shuffle(chosen, random);
    return chosen;
}

std::vector<Prize> EventLogic::legend_chest_contents(const Json& op, base::Random& random) const
{
    const Prize fallback{PrizeKind::MONEY, {}, get_int(op, "fallback_money", 100)};
    std::vector<Prize> items;
    const auto draw = [&](PrizeKind kind, const Ids& ids) {
        items.push_back(ids.empty() ? fallback : Prize{kind, one_of(ids, random)});
    };
    draw(PrizeKind::RELIC, relics_of(Rarity::LEGEND));
    draw(PrizeKind::CARD, cards_of(Rarity::LEGEND));
    Ids marks, fitting;
    for (const battle::MarkDef& mark : battle_.marks.all_defs())
        if (mark.rarity == Rarity::LEGEND && !mark.event_only && !mark.curse) {
            marks.push_back(mark.id);
            if (!mark_targets(mark.id).empty())
                fitting.push_back(mark.id);
        }
    if (!marks.empty())
        draw(PrizeKind::MARK, fitting.empty() ? marks : fitting);
    const Json* amounts = find(op, "money");
    for (const Json& amount : amounts && amounts->is_array() ? *amounts : Json({1, 10, 100}))
        items.push_back({PrizeKind::MONEY, {}, as_int(amount)});
    base::shuffle(items, random);
    return items;
}

// ---- Offers

bool has_offers(const Json& event)
{
    return !get_list(get_object(event, "offers"), "pool").empty();
}

bool EventLogic::offer_available(const Prize& offer) const
{
    switch (offer.kind) {
    case PrizeKind::CARD:
        return battle_.cards.find_card(offer.id) != battle::CardId::NONE;
    case PrizeKind::RELIC:
        return relic_obtainable(offer.id);
    case PrizeKind::MARK:
        return !mark_targets(offer.id).empty();
    case PrizeKind::MONEY_DIE:
        return offer.amount > 0;
    default:
        return false;
    }
}

std::vector<Prize> EventLogic::roll_offers(const Json& event, base::Random& random) const
{
    constexpr std::pair<std::string_view, PrizeKind> KINDS[] = {
        {"card", PrizeKind::CARD},
        {"relic", PrizeKind::RELIC},
        {"mark", PrizeKind::MARK},
        {"money_dice", PrizeKind::MONEY_DIE}};
    const Json& offers = get_object(event, "offers");
    std::vector<Prize> available;
    for (const Json& record : get_list(offers, "pool"))
        for (const auto& [name, kind] : KINDS)
            if (Prize offer{kind, get_text(record, "id"), get_int(record, "per")};
                get_text(record, "kind") == name && offer_available(offer))
                available.push_back(std::move(offer));
    Places order;
    for (int i = 0; i < int(available.size()); ++i)
        order.push_back(i);
    base::shuffle(order, random);
    order.resize(std::min(order.size(), size_t(std::max(0, get_int(offers, "count", 3)))));
    std::sort(order.begin(), order.end());
    std::vector<Prize> shown;
    for (const int place : order)
        shown.push_back(available[size_t(place)]);
    return shown;
}

} // namespace run
