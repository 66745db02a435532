/*
 * Reads the shop settings from JSON, then answers which type a shop gets, what rules it follows
 * and what its keeper says. What all shops share is read into `usual` first; each type starts as a
 * copy of it and its own record is read on top, so that order matters. Asking for an unknown type
 * yields `usual` itself, and has_type recognises it by its address.
 */
#include "run/shop/shop_config.h"

#include "base/key_watch.h"
#include "base/log.h"
#include "base/random_picks.h"
#include "battle/data/rarity.h"
#include "battle/data/record_reading.h"
#include "i18n/i18n.h"

#include <algorithm>

namespace run {

using battle::Rarity;

namespace {

Rarity read_rarity(const Json& record, Rarity fallback)
{
    // The fallback takes the same way as a written rarity: by its name, through normalized_rarity.
    return battle::normalized_rarity(get_text(record, "rarity", battle::name_of(fallback)));
}

void read_talk(const Json& record, ShopType& type)
{
    constexpr std::pair<const char*, ShopTalk> KINDS[] = {
        {"enter", ShopTalk::ENTER},   {"buy", ShopTalk::BUY},     {"idle", ShopTalk::IDLE},
        {"poor", ShopTalk::POOR},     {"touch", ShopTalk::TOUCH}, {"reroll", ShopTalk::REROLL},
        {"bounty", ShopTalk::BOUNTY}, {"sell", ShopTalk::SELL},
    };
    for (const auto& [key, kind] : KINDS)
        if (const Json& lines = get_list(get_object(record, "talk"), key); !lines.empty())
            type.talk[size_t(kind)] = battle::read_texts(lines);
}

void read_marks(const Json& rule, ShopType& type)
{
    // The rule has two forms. A list names fixed offers with their prices and leaves the count at
    // 0, so nothing is drawn; an object describes marks to draw.
    if (rule.is_array()) {
        for (const Json& offer : rule)
            type.marks.always.emplace_back(get_text(offer, "ability"), get_int(offer, "price"));
        return;
    }
    type.marks.count = get_int(rule, "count");
    type.marks.usual = {read_rarity(rule, Rarity::LEGEND), get_int(rule, "price", 1000)};
    // Comes after `usual`, whose price is the default here: with a usual price of 800, a rare pool
    // without a price costs 800 too.
    if (const Json& rare = get_object(rule, "rare"); !rare.empty()) {
        type.marks.rare = {read_rarity(rare, Rarity::BALANCE_BREAKER),
                           get_int(rare, "price", type.marks.usual.price)};
        type.marks.rare_chance = get_real(rare, "chance");
    }
}

/// `type` has what it has in common with the others.
void read_type(const Json& record, ShopType& type)
{
    type.name = get_text(record, "name", type.name);
    type.summary = get_text(record, "summary");
    // A negative weight would spoil the sum in roll_type; 0 keeps the type out of the draw.
    type.weight = std::max(0., get_real(record, "weight"));
    type.background = get_text(record, "background", type.background);
    type.keeper_art = get_text(record, "keeper_art", type.keeper_art);
    read_talk(record, type);

    const Json& cards = get_object(record, "cards");
    for (const std::string& rarity : battle::read_texts(cards, "rarities"))
        type.cards.rarities.push_back(battle::normalized_rarity(rarity));
    // Groups given here replace the default pair instead of adding to it. Any word but "own"
    // counts as ALL.
    if (const auto groups = battle::read_texts(cards, "groups"); !groups.empty()) {
        type.cards.groups.clear();
        for (const std::string& group : groups)
            type.cards.groups.push_back(group == "own" ? ShopType::Group::OWN
                                                       : ShopType::Group::ALL);
    }
    const std::string marks = get_text(cards, "marks");
    type.cards.marks = marks == "one"     ? ShopType::CardMarks::ONE
                       : marks == "floor" ? ShopType::CardMarks::FLOOR
                                          : ShopType::CardMarks::NONE;
    const Json& relics = get_object(record, "relics");
    // Filled by position, so this follows the order of the members in ShopType.
    type.relics = {read_rarity(relics, Rarity::LEGEND), get_int(relics, "count"),
                   get_int(relics, "price", 100)};
    if (const Json* rule = find(record, "marks"))
        read_marks(*rule, type);
    const Json& boxes = get_object(record, "boxes");
    type.boxes = {
        .count = get_int(boxes, "count"),
        .price = get_int(boxes, "price", 300),
        .sell = get_int(boxes, "sell"),
        .tier = get_text(boxes, "tier", "normal"),
        .mode = get_text(boxes, "mode", "forced"),
        .art = get_text(boxes, "art", "silver"),
        .text = get_text(
            boxes, "text",
            tr("開けると、遺物が1つ出てくる(戦闘に勝ったときの遺物と同じ確率)。中身は開けるまで分からない。"))};
    const Json& bounties = get_object(record, "bounties");
    type.bounties = BountyBoard::read(bounties);
    type.bounty_sell = get_int(bounties, "sell");
    for (const Json& sale : get_list(record, "sells"))
        type.sales.push_back({std::max(1, get_int(sale, "count", 1)), get_int(sale, "money")});
    const Json& reroll = get_object(record, "reroll");
    type.reroll_price = get_int(reroll, "price", 100);
    type.rerolls = get_int(reroll, "count");
}

ShopConfig::Rect read_rect(const Json& layout, const char* key)
{
    ShopConfig::Rect rect{};
    // A list with fewer than four numbers is ignored as a whole and the rectangle stays at zeros;
    // numbers after the fourth are not read.
    if (const Json& sides = get_list(layout, key); sides.size() >= rect.size())
        for (size_t i = 0; i < rect.size(); ++i)
            rect[i] = float(as_real(sides[i]));
    return rect;
}

} // namespace

ShopConfig ShopConfig::read(const Json& file)
{
    ShopConfig config{.pre_boss_type = get_text(file, "pre_boss_type"),
                      .idle_sec = std::max(1., get_real(file, "idle_sec", 12))};
    config.usual = {.name = tr("お店"),
                    .background = get_text(file, "background"),
                    .keeper_art = get_text(file, "keeper_art")};
    // Has to happen before the types are read, as they copy these lines.
    read_talk(file, config.usual);
    for (const auto& [id, record] :
         entries(get_object(file, "types"),
                 {"hunter", "stamp", "curio", "press", "legend"})) { // each has its room
        // The reference holds only until the next emplace_back may move the types, so it is not
        // kept beyond this round.
        ShopType& type = config.types.emplace_back(config.usual);
        type.id = id;
        read_type(record, type);
    }
    // Only a line in the log: roll_type checks again and then draws by weight as for any other
    // shop.
    if (!config.pre_boss_type.empty() && !config.has_type(config.pre_boss_type))
        base::log_error("ShopConfig: no type '%s' for the shop before the boss",
                        config.pre_boss_type);
    // Rarities that the file leaves out cost 100.
    config.card_prices.fill(100);
    for (const auto& [rarity, price] :
         entries(get_object(file, "card_prices"), battle::find_rarity))
        config.card_prices[size_t(rarity)] = as_int(price, 100);
    const Json& layout = get_object(file, "layout");
    config.layout = {read_rect(layout, "grid"),   read_rect(layout, "keeper"),
                     read_rect(layout, "sign"),   read_rect(layout, "bubble"),
                     read_rect(layout, "status"), read_rect(layout, "reroll"),
                     read_rect(layout, "leave")};
    return config;
}

const ShopType& ShopConfig::type_info(const std::string& type) const
{
    const auto found = std::find_if(types.begin(), types.end(),
                                    [&](const ShopType& each) { return each.id == type; });
    // Has to return the member itself, not a copy, because has_type compares addresses.
    return found == types.end() ? usual : *found;
}

std::string ShopConfig::roll_type(bool pre_boss, double roll) const
{
    if (pre_boss && has_type(pre_boss_type))
        return pre_boss_type;
    double sum = 0;
    for (const ShopType& type : types)
        sum += type.weight;
    // Walks along the weights until the rest falls below 0. With weights 2, 1, 1 and a roll of 0.6
    // the rest is 2.4, then 0.4, then -0.6: the second type. The clamp keeps a roll of 1 from
    // running past the end.
    double rest = std::clamp(roll, 0.0, 0.999999) * sum;
    // Stays when no type has a weight.
    std::string chosen = ShopType::HUNTER;
    for (const ShopType& type : types) {
        // Without this, a last type of weight 0 could be chosen when rounding leaves the rest at 0
        // or above.
        if (type.weight == 0)
            continue;
        chosen = type.id;
        rest -= type.weight;
        if (rest < 0)
            break;
    }
    return chosen;
}

std::string ShopType::pick_line(ShopTalk about, base::Random& random, const std::string& but) const
{
    std::vector<std::string> lines = talk[size_t(about)];
    if (lines.empty() && (about == ShopTalk::BOUNTY || about == ShopTalk::SELL))
        return pick_line(ShopTalk::BUY, random, but);
    // A sole line may be repeated, as the keeper would otherwise fall silent.
    if (lines.size() > 1)
        std::erase(lines, but);
    return lines.empty() ? std::string() : one_of(lines, random);
}

} // namespace run
