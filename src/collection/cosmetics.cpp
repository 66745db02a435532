/*
 * Reads the catalogue of playmats and sleeves and works out from a profile and a rank what is
 * unlocked and what is in use. read() fills both lists and then adds the defaults, on which
 * current() relies. Ids become items through find(), which knows the catalogue and also makes up
 * sleeves from card pictures on the spot. The profile stores mere ids: choose() checks one before
 * writing it, and current() checks it again on reading, since catalogue or rank may have changed
 * in between.
 */
#include "collection/cosmetics.h"

#include "base/format.h"
#include "base/resources.h"
#include "i18n/i18n.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <set>

namespace collection {
namespace {

Cosmetics::Item read_item(const Json& record)
{
    Cosmetics::Item item{.id = get_text(record, "id"),
                         .name = get_text(record, "name"),
                         .image = get_text(record, "image"),
                         .dim = get_real(record, "dim", 0.4),
                         .card = get_text(record, "card"),
                         .rank = get_int(record, "rank")};
    if (const std::string color = get_text(record, "color"); !color.empty())
        item.color = battle::parse_color(color, 0x55575d);
    return item;
}

bool holds(const std::vector<Cosmetics::Item>& items, std::string_view id)
{
    return std::any_of(items.begin(), items.end(),
                       [&](const Cosmetics::Item& item) { return item.id == id; });
}

std::string card_name(const std::string& card_id, const battle::CardDatabase& cards)
{
    const battle::CardDef* card = cards.known_card(card_id);
    return card ? card->card_name : card_id;
}

} // namespace

Cosmetics Cosmetics::read(const Json& file)
{
    Cosmetics cosmetics;
    // At least 1, because newly_unlocked() looks for a count that was below the need before: with
    // a need of 0 no ticket would ever reach it.
    cosmetics.playmat_ticket_need_ = std::max(1, get_int(file, "playmat_ticket_need", 3));
    cosmetics.sleeve_ticket_need_ = std::max(1, get_int(file, "sleeve_ticket_need", 5));
    for (const Json& record : get_list(file, "playmats"))
        cosmetics.playmats_.push_back(read_item(record));
    for (const Json& record : get_list(file, "sleeves"))
        cosmetics.sleeves_.push_back(read_item(record));
    // Comes after both lists are read, since it adds a default only where the file has not defined
    // that id itself.
    cosmetics.add_defaults();
    return cosmetics;
}

void Cosmetics::add_defaults()
{
    // The built-in items have rank 0 and no card, so they need no tickets.
    if (!holds(playmats_, DEFAULT_PLAYMAT))
        playmats_.insert(playmats_.begin(), {.id = DEFAULT_PLAYMAT, .name = tr("灰")});
    if (!holds(sleeves_, DEFAULT_SLEEVE))
        sleeves_.insert(
            sleeves_.begin(),
            {.id = DEFAULT_SLEEVE, .name = tr("オオハシ"), .image = "assets/sleeves/toucan.png"});
}

Texts Cosmetics::validate(const battle::CardDatabase& cards) const
{
    Texts problems;
    for (const Kind kind : {Kind::PLAYMAT, Kind::SLEEVE}) {
        // One set for each kind, so a playmat and a sleeve may share an id. The prefix is
        // reserved: find() looks in the catalogue first, and an item with such an id would hide
        // the sleeve of that card.
        std::set<std::string> ids{""};
        for (const Item& item : items(kind)) {
            if (!ids.insert(item.id).second || item.id.starts_with(CARD_SLEEVE_PREFIX))
                problems.push_back(format(tr("ID が空か重なっているか、%s で始まっています: '%s'"),
                                          CARD_SLEEVE_PREFIX, item.id));
            if (!item.card.empty() && !cards.known_card(item.card))
                problems.push_back(format(tr("'%s' のカード %s がありません"), item.id, item.card));
        }
    }
    return problems;
}

// ---- What there is

std::optional<Cosmetics::Item> Cosmetics::find(Kind kind, const std::string& id) const
{
    for (const Item& item : items(kind))
        if (item.id == id)
            return item;
    if (kind == Kind::SLEEVE && id.starts_with(CARD_SLEEVE_PREFIX)) {
        // "card_abc" gives the card "abc" and the picture "assets/cards/abc.png". Without that
        // picture there is no such sleeve. The name stays empty; display_name() takes it from the
        // card instead.
        const std::string card = id.substr(std::string_view(CARD_SLEEVE_PREFIX).size());
        const std::string image = "assets/cards/" + card + ".png";
        if (!card.empty() && resource_exists(image))
            return Item{.id = id, .image = image, .card = card, .card_art = true};
    }
    return std::nullopt;
}

std::vector<Cosmetics::Item> Cosmetics::sleeve_list(const PlayerProfile& profile) const
{
    std::vector<Item> list = sleeves_;
    // Rank 0 is enough here, as sleeves made from cards have no rank of their own. The test of
    // card_art keeps out a catalogue item that find() may return for the same id, which is in the
    // list already.
    for (const auto& [card, used] : profile.tickets_used)
        if (const std::optional<Item> item = find(Kind::SLEEVE, CARD_SLEEVE_PREFIX + card);
            item && item->card_art && is_unlocked(*item, profile, 0))
            list.push_back(*item);
    return list;
}

bool Cosmetics::is_unlocked(const Item& item, const PlayerProfile& profile, int rank_level) const
{
    // Both conditions must hold: an item with a rank and a card needs the rank and the tickets.
    return rank_level >= item.rank &&
           (item.card.empty() || profile.used_ticket_count(item.card) >= tickets_needed(item));
}

std::string Cosmetics::unlock_text(const Item& item, const PlayerProfile& profile, int rank_level,
                                   const battle::CardDatabase& cards) const
{
    if (is_unlocked(item, profile, rank_level))
        return {};
    // A missing rank is named first; the tickets are mentioned once the rank is high enough.
    if (rank_level < item.rank)
        return format(tr("プレイヤーランク Lv%d でもらえます"), item.rank);
    return format(tr("%sのプレミアムチケットを%d回使うともらえます(いま%d回)"),
                  card_name(item.card, cards), tickets_needed(item),
                  profile.used_ticket_count(item.card));
}

Texts Cosmetics::newly_unlocked(const std::string& card_id, int used_before, int used_after,
                                const battle::CardDatabase& cards) const
{
    // True just for the step that crosses the need, so an item is announced once. With a need of
    // 3, going from 2 to 4 tickets reaches it, going from 4 to 5 does not.
    const auto reaches = [&](int need) { return used_before < need && used_after >= need; };
    Texts texts;
    for (const Item& item : playmats_)
        if (item.card == card_id && reaches(playmat_ticket_need_))
            texts.push_back(format(tr("プレイマット「%s」"), item.name));
    // find() gives nothing for a card without a picture, so no sleeve is promised for it.
    if (reaches(sleeve_ticket_need_) && find(Kind::SLEEVE, CARD_SLEEVE_PREFIX + card_id))
        texts.push_back(format(tr("スリーブ「%s」"), card_name(card_id, cards)));
    return texts;
}

std::string Cosmetics::display_name(const Item& item, const battle::CardDatabase& cards)
{
    return item.card_art ? card_name(item.card, cards) : item.name;
}

// ---- The player's choice

std::string Cosmetics::choose_block_reason(Kind kind, const std::string& id,
                                           const PlayerProfile& profile, int rank_level) const
{
    const std::optional<Item> item = find(kind, id);
    if (!item)
        return tr("知らないものです");
    return is_unlocked(*item, profile, rank_level) ? std::string() : tr("まだ持っていません");
}

bool Cosmetics::choose(Kind kind, const std::string& id, PlayerProfile& profile,
                       int rank_level) const
{
    // An empty reason means that the choice is allowed; the profile stays untouched otherwise.
    if (!choose_block_reason(kind, id, profile, rank_level).empty())
        return false;
    (kind == Kind::PLAYMAT ? profile.playmat_id : profile.sleeve_id) = id;
    return true;
}

Cosmetics::Item Cosmetics::current(Kind kind, const PlayerProfile& profile, int rank_level) const
{
    const std::optional<Item> chosen =
        find(kind, kind == Kind::PLAYMAT ? profile.playmat_id : profile.sleeve_id);
    if (chosen && is_unlocked(*chosen, profile, rank_level))
        return *chosen;
    // Dereferenced without a check, because read() has made sure that both defaults are there. A
    // catalogue made in another way has to hold them too.
    return *find(kind, kind == Kind::PLAYMAT ? DEFAULT_PLAYMAT : DEFAULT_SLEEVE);
}

} // namespace collection
