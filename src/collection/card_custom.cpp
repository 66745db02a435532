/*
 * Loads a catalogue of inks, frames and play effects, sells them per card for tickets, and checks
 * what a card may wear. All kinds share the same code through a table of member pointers that
 * leads from a kind to its list of unlocks and its field in a look. The profile holds plain ids,
 * which are looked up in the catalogue when needed, so an id that is no longer there resolves to
 * null. Buying and dressing first ask for a block reason and change nothing when there is one.
 */
#include "collection/card_custom.h"

#include "base/contains.h"
#include "base/format.h"
#include "base/resources.h"
#include "i18n/i18n.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <set>

namespace collection {
namespace {

using profile::CardUnlocks;

// What differs between kinds. The key names the list for sale in the file, and with "bonus_" in
// front the list of bonuses.
struct KindInfo {
    const char* key;
    Texts CardUnlocks::*unlocked;
    std::string CardLook::*worn;
    const char* not_yet;
    // Filled with the id alone, while need_problem takes the id, the need and the number for sale,
    // in that order.
    const char* id_problem;
    const char* need_problem;
};
// Indexed by Kind, so the rows must keep the enum's order. The assert below catches only a wrong
// number of rows.
constexpr KindInfo KINDS[] = {
    {"inks", &CardUnlocks::inks, &CardLook::ink, "まだ交換していないインクです",
     "インクのIDが空か重なっています: '%s'",
     "bonus_inks '%s': need(%d) がインクの数(%d)より多いです"},
    {"frames", &CardUnlocks::frames, &CardLook::frame, "まだ交換していない枠です",
     "枠のIDが空か重なっています: '%s'", "bonus_frames '%s': need(%d) が枠の数(%d)より多いです"},
    {"play_fxs", &CardUnlocks::play_fxs, &CardLook::play_fx, "まだ交換していないエフェクトです",
     "出したときのエフェクトのIDが重なっているか、知らない種類です: '%s'",
     "bonus_play_fxs '%s': need(%d) がエフェクトの数(%d)より多いです"},
};
static_assert(std::size(KINDS) == size_t(CardCustom::Kind::COUNT));

// The ids a play effect may have. validate reports any other; read still accepts it.
constexpr std::string_view PLAY_FXS[] = {"thunder", "slash", "stardust", "blaze",   "scratch",
                                         "magic",   "gale",  "raijin",   "descent", "meteor"};

// A need of 0 is what marks an item as for sale. A bonus is therefore raised to at least 1, and a
// need written on an item for sale is ignored. The ticket price may be 0 but not negative, so
// buying never adds tickets.
CardCustom::Item read_item(const Json& record, bool bonus)
{
    return {
        .id = get_text(record, "id"),
        .name = get_text(record, "name"),
        .color = battle::parse_color(get_text(record, "color"), 0xffffff),
        .ticket = std::max(0, get_int(record, "ticket", 1)),
        .need = bonus ? std::max(1, get_int(record, "need", 1)) : 0,
        .foil = get_bool(record, "foil"),
        .double_line = get_bool(record, "double"),
        .rainbow = get_bool(record, "rainbow"),
        .image = get_text(record, "image"),
    };
}

// The picture is stored as text, so "3" gives 3. Text that does not parse counts as picture 1.
int picture_number(const std::string& art)
{
    return as_int(parse(art).value_or(Json()), 1);
}

} // namespace

CardCustom CardCustom::read(const Json& file)
{
    CardCustom custom;
    for (size_t kind = 0; kind < std::size(KINDS); kind++) {
        std::vector<Item>& items = custom.items_[kind];
        for (const Json& record : get_list(file, KINDS[kind].key))
            items.push_back(read_item(record, false));
        for (const Json& record : get_list(file, std::string("bonus_") + KINDS[kind].key))
            items.push_back(read_item(record, true));
        // Items for sale have need 0 and so come first. Being stable, the sort keeps file order
        // among items with equal need.
        std::stable_sort(items.begin(), items.end(),
                         [](const Item& a, const Item& b) { return a.need < b.need; });
    }
    return custom;
}

Texts CardCustom::validate() const
{
    Texts problems;
    for (size_t kind = 0; kind < std::size(KINDS); kind++) {
        const std::vector<Item>& items = items_[kind];
        const auto for_sale = int(std::count_if(items.begin(), items.end(),
                                                [](const Item& item) { return !item.is_bonus(); }));
        // Starts with the empty id, so an item without one is reported just like a duplicate. In a
        // look, an empty id means that nothing is worn.
        std::set<std::string> ids{""};
        for (const Item& item : items) {
            const bool known = Kind(kind) != Kind::PLAY_FX || base::contains(PLAY_FXS, item.id);
            if (!ids.insert(item.id).second || !known)
                problems.push_back(format(tr(KINDS[kind].id_problem), item.id));
            // Only items for sale count as bought, so with 3 for sale a bonus that needs 4 could
            // never be earned.
            if (item.need > for_sale)
                problems.push_back(
                    format(tr(KINDS[kind].need_problem), item.id, item.need, for_sale));
            if (!item.image.empty() && !resource_exists(item.image))
                problems.push_back(
                    format(tr("枠 '%s' の絵が見つかりません: %s"), item.id, item.image));
        }
    }
    return problems;
}

// The pointer leads into this catalogue and must not outlive it. With duplicate ids the first item
// wins.
const CardCustom::Item* CardCustom::find(Kind kind, const std::string& id) const
{
    for (const Item& item : items(kind))
        if (item.id == id)
            return &item;
    return nullptr;
}

int CardCustom::art_variant_count(const std::string& card_id)
{
    // The first picture is taken for granted without looking. Counting stops at the first gap:
    // with _2 and _4 but no _3 the result is 2.
    int count = 1;
    while (resource_exists(format("assets/cards/%s_%d.png", card_id, count + 1)))
        count++;
    return count;
}

Texts CardCustom::custom_card_ids(const PlayerProfile& profile)
{
    std::set<std::string> ids;
    // Having an entry is enough, even with a count of 0. The set merges cards that come from
    // several sources and sorts them by id.
    for (const auto* counts : {&profile.premium_cards, &profile.premium_tickets})
        for (const auto& [id, count] : *counts)
            ids.insert(id);
    for (const auto& [id, unlocks] : profile.card_unlocks)
        ids.insert(id);
    for (const std::string& id : profile.cards_found)
        if (art_variant_count(id) > 1)
            ids.insert(id);
    return {ids.begin(), ids.end()};
}

// ---- Buying

const Texts& CardCustom::unlocks(const PlayerProfile& profile, const std::string& card_id,
                                 Kind kind)
{
    // A card without unlocks gets this shared empty entry, so a lookup adds nothing to the profile
    // and still returns a lasting reference.
    static const CardUnlocks NONE;
    const auto found = profile.card_unlocks.find(card_id);
    return (found == profile.card_unlocks.end() ? NONE : found->second).*
           KINDS[size_t(kind)].unlocked;
}

int CardCustom::bought_count(const PlayerProfile& profile, const std::string& card_id,
                             Kind kind) const
{
    const Texts& owned = unlocks(profile, card_id, kind);
    // Leaves out bonuses, which would otherwise help to earn further bonuses, and ids the
    // catalogue no longer has.
    return int(std::count_if(owned.begin(), owned.end(), [&](const std::string& id) {
        const Item* item = find(kind, id);
        return item && !item->is_bonus();
    }));
}

std::string CardCustom::buy_block_reason(const PlayerProfile& profile, const std::string& card_id,
                                         Kind kind, const std::string& id) const
{
    const Item* item = find(kind, id);
    if (!item || item->is_bonus())
        return tr("交換できないものです");
    const Texts& owned = unlocks(profile, card_id, kind);
    if (base::contains(owned, id))
        return tr("もう持っています");
    if (profile.ticket_count(card_id) < item->ticket)
        return format(tr("プレミアムチケットが足りません(%d枚必要)"), item->ticket);
    return {};
}

Texts CardCustom::buy(PlayerProfile& profile, const std::string& card_id, Kind kind,
                      const std::string& id) const
{
    if (!buy_block_reason(profile, card_id, kind, id).empty())
        return {};
    // The check above has proved that find returns an item here.
    profile.use_tickets(card_id, find(kind, id)->ticket);
    Texts& owned = profile.card_unlocks[card_id].*KINDS[size_t(kind)].unlocked;
    // Must come before bought_count, which reads this same list and has to include the new item.
    owned.push_back(id);
    Texts gained{id};
    const int bought = bought_count(profile, card_id, kind);
    // With a bonus at need 3, the third purchase makes bought 3 and hands it over. Items already
    // owned are passed over, so nothing is given twice, and a bonus new to the catalogue arrives
    // with the card's next purchase.
    for (const Item& item : items(kind))
        if (item.is_bonus() && item.need <= bought && !base::contains(owned, item.id)) {
            owned.push_back(item.id);
            gained.push_back(item.id);
        }
    return gained;
}

// ---- Looks

std::string CardCustom::look_block_reason(const PlayerProfile& profile, const std::string& card_id,
                                          const CardLook& look) const
{
    // Only changes from the present look are checked. Whatever the card already wears may stay,
    // even if it is not among the unlocks.
    const CardLook now = profile.look_of(card_id);
    if (look.premium && !now.premium && profile.premium_count(card_id) == 0)
        return tr("プレミアム版を持っていません");
    for (size_t kind = 0; kind < std::size(KINDS); kind++) {
        const std::string& id = look.*KINDS[kind].worn;
        const Texts& owned = unlocks(profile, card_id, Kind(kind));
        if (!id.empty() && id != now.*KINDS[kind].worn && !base::contains(owned, id))
            return tr(KINDS[kind].not_yet);
    }
    // The first picture is chosen by leaving art empty, so a new number must lie between 2 and the
    // number of pictures.
    if (!look.art.empty() && look.art != now.art)
        if (const int number = picture_number(look.art);
            number < 2 || number > art_variant_count(card_id))
            return tr("そのイラストはありません");
    return {};
}

bool CardCustom::set_look(PlayerProfile& profile, const std::string& card_id,
                          const CardLook& look) const
{
    if (!look_block_reason(profile, card_id, look).empty())
        return false;
    profile.set_look(card_id, look);
    return true;
}

CardCustom::Resolved CardCustom::resolve(const CardLook& look) const
{
    // Ownership is not checked here, nor whether the picture exists; only numbers below 1 are
    // raised to 1. The item pointers are null for ids not in the catalogue and are valid only as
    // long as it is.
    return {.art = std::max(1, picture_number(look.art)),
            .premium = look.premium,
            .ink = find(Kind::INK, look.ink),
            .frame = find(Kind::FRAME, look.frame),
            .play_fx = find(Kind::PLAY_FX, look.play_fx)};
}

} // namespace collection
