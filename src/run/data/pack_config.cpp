/*
 * Builds the whole pack configuration from one JSON file: packs, reward rows, offers, what follows
 * the packs, and the cooking menu. PackConfig::read runs the section readers in turn; the packs
 * come first because read_reward checks its pack ids against them. PackReader layers its records,
 * from the usual pack to a variant to a class, and each layer overrides only what it names.
 * Numbers are mostly clamped while reading, so that later code can rely on their ranges.
 * Afterwards pack_info, dish and line answer lookups on the finished data, with fallbacks for
 * unknown pack and dish ids.
 */
#include "run/data/pack_config.h"

#include "base/key_watch.h"
#include "base/text.h"
#include "battle/data/card_tags.h"
#include "battle/data/rarity.h"
#include "battle/data/record_reading.h"
#include "i18n/i18n.h"

#include <algorithm>

namespace run {

using battle::Rarity;
using battle::read_texts;

namespace {

// Accepts a key only if the number, written out again, gives the same text. "12" yields 12, while
// "07" and "3x" yield nothing, so no two different keys can stand for the same number.
std::optional<int> read_number(const std::string& key)
{
    const int number = std::atoi(key.c_str());
    return std::to_string(number) == key ? std::optional(number) : std::nullopt;
}

// The position of a rank in this list is its index in the values: C is 0 and S is 3. Reordering
// the letters would hand weights to the wrong ranks. A rank missing from the table keeps what
// ByRank starts with.
template <class Value, class Read> ByRank<Value> read_ranks(const Json& table, Read read)
{
    ByRank<Value> ranks;
    for (const auto& [rank, value] : entries(table, {"C", "B", "A", "S"}))
        ranks.values[rank] = read(value);
    return ranks;
}

// ---- Packs

PackFocus read_focus(const Json& record, PackFocus focus, const battle::CardTags& known)
{
    // The focus arrives as a copy of the earlier layer, so an absent or unknown group leaves the
    // inherited one in place.
    const std::string group = get_text(record, "group");
    focus.group = group == "all"   ? PackFocus::Group::ALL
                  : group == "own" ? PackFocus::Group::OWN
                                   : focus.group;
    for (const auto& [key, tags] :
         {std::pair{"tags", &focus.tags}, std::pair{"fallback_tags", &focus.fallback_tags}})
        if (const Json* list = find(record, key)) {
            // A list that is present replaces the inherited tags instead of adding to them, so an
            // empty list removes them all.
            tags->clear();
            for (const std::string& tag : read_texts(*list))
                tags->push_back(known.find(tag));
        }
    focus.chance = get_real(record, "chance", focus.chance);
    return focus;
}

// Holds references to the file and the tags, which must both outlive the reader. Since read()
// moves the collected packs out, a reader serves for one call.
class PackReader {
public:
    PackReader(const Json& file, const battle::CardTags& tags) : file_(file), tags_(tags) {}

    /// Each pack with its versions, and each of those as every class finds it.
    std::map<std::string, PackConfig::Pack> read()
    {
        const Json& variants = get_object(get_object(file_, "variants"), "types");
        for (const auto& [id, record] : entries(get_object(file_, "packs"))) {
            // The id doubles as name and art until the record says otherwise.
            PackInfo usual{.id = id, .name = id, .art = id};
            change(usual, record);
            const Json& classes = get_object(record, "by_class");
            for (const std::string& variant : read_texts(record, "variants")) {
                const Json& changes = get_object(variants, variant);
                // The version is copied after the pack's own record has been applied, so it
                // inherits all of that and states only its differences.
                PackInfo version = usual;
                // The new id is listed in the usual pack and also becomes the key of the version:
                // pack "x" with variant "y" is stored as "x+y".
                version.id = usual.versions.emplace_back(id + "+" + variant);
                // The copy may have brought along the ids of variants handled earlier in this
                // loop. A version has none of its own.
                version.versions.clear();
                version.base = id;
                version.variant_label = get_text(changes, "label");
                // The weight of the usual pack is not inherited. A version starts at 1 unless its
                // variant record gives another weight.
                version.weight = 1;
                change(version, changes);
                add(version, classes);
            }
            // This has to wait until the loop is done: add() copies the pack, and a copy made
            // earlier would lack the version ids.
            add(usual, classes);
        }
        return std::move(packs_);
    }

private:
    // Stores the pack under its id, with one full copy for each class that has changes. For a
    // version the class changes go on top of the variant's, so the class wins where both set the
    // same field.
    void add(const PackInfo& usual, const Json& classes)
    {
        PackConfig::Pack& pack = packs_[usual.id];
        pack.usual = usual;
        for (const auto& [class_id, changes] : entries(classes, read_number)) {
            PackInfo& own = pack.by_class[class_id] = usual;
            // A class that names a focus starts from a blank one instead of merging into the
            // inherited focus. With an empty focus object nothing is filled in again, and the
            // class ends up without a focus.
            if (find(changes, "focus"))
                own.focus.reset();
            change(own, changes);
        }
    }

    /// What the record leaves out stays as it is.
    void change(PackInfo& pack, const Json& record) const
    {
        // An absent or unrecognised type keeps the current one, as it does for the other fields
        // here that fall back to their present value.
        const std::string type = get_text(record, "type");
        pack.type = type == "relic"   ? PackType::RELIC
                    : type == "skill" ? PackType::SKILL
                    : type == "cards" ? PackType::CARDS
                                      : pack.type;
        pack.name = get_text(record, "name", pack.name);
        pack.rarity =
            battle::normalized_rarity(get_text(record, "rarity", battle::name_of(pack.rarity)));
        // Each slot names an entry in the file's "tables", whose rarity weights are copied in. The
        // list replaces inherited slots as a whole, so a variant that changes one slot must repeat
        // the others.
        if (const Json* slots = find(record, "slots")) {
            pack.slots.clear();
            for (const std::string& table : read_texts(*slots))
                pack.slots.push_back(
                    battle::read_rarity_weights(get_object(get_object(file_, "tables"), table)));
        }
        pack.pick = std::max(0, get_int(record, "pick", pack.pick));
        pack.sell_rest = get_bool(record, "sell_rest", pack.sell_rest);
        pack.count = std::max(1, get_int(record, "count", pack.count));
        pack.mode = get_text(record, "mode", pack.mode);
        pack.open_sfx = get_text(record, "open_sfx", pack.open_sfx);
        // Unlike the slots, a focus is merged: a variant that sets only the chance keeps the tags
        // of the usual pack.
        if (const Json& focus = get_object(record, "focus"); !focus.empty())
            pack.focus = read_focus(focus, pack.focus.value_or(PackFocus()), tags_);
        pack.min_match = get_int(record, "min_match", pack.min_match);
        pack.in_offer = get_bool(record, "in_offer", pack.in_offer);
        pack.weight = std::max(0., get_real(record, "weight", pack.weight));
        pack.art = get_text(record, "art", pack.art);
        // Any dot counts as an extension. That also keeps the suffix from being added twice, since
        // a version inherits art that already went through here: "x" becomes "x.png" once and then
        // stays.
        if (pack.art.find('.') == std::string::npos)
            pack.art += ".png";
        pack.art_title = get_bool(record, "art_title", pack.art_title);
        pack.color = battle::read_rgb(record, "color").value_or(pack.color);
    }

    const Json& file_;
    const battle::CardTags& tags_;
    std::map<std::string, PackConfig::Pack> packs_;
};

// ---- The rows

ByRank<CountTable> read_counts(const Json& reward, const std::string& key)
{
    // The luck values sit in a sister table, so "pack_count" is paired with "pack_count_luck",
    // which has no ranks: the same count gets the same luck value in every rank.
    const Json& luck = get_object(reward, key + "_luck");
    return read_ranks<CountTable>(get_object(reward, key), [&](const Json& table) {
        CountTable rows;
        for (const auto& [count, weight] : entries(table, read_number))
            rows.push_back(
                {std::max(1, count), as_real(weight), get_real(luck, std::to_string(count))});
        // Sorted by number, because as text "10" would come before "2". Being stable, the sort
        // keeps rows of equal count, such as those from "0" and "1", in the order they were read.
        std::stable_sort(rows.begin(), rows.end(),
                         [](const CountRow& a, const CountRow& b) { return a.count < b.count; });
        return rows;
    });
}

// Needs config.packs to be filled already. Versions are stored there under their own ids, so a
// reward may name "x+y" as well as "x".
PackConfig::Reward read_reward(const Json& record, const PackConfig& config)
{
    PackConfig::Reward reward{.pack_count = read_counts(record, "pack_count"),
                              .card_count = read_counts(record, "card_count"),
                              .legend_tiers = read_texts(record, "legend_tiers")};
    // Yields the id only for a known pack and nothing for the rest, so that no reward row points
    // at a pack that doesn't exist.
    const auto known = [&](const std::string& id) {
        return config.packs.contains(id) ? std::optional(id) : std::nullopt;
    };
    for (const auto& [id, weight] : entries(get_object(record, "packs"), known))
        reward.packs.emplace_back(id, std::max(0., as_real(weight)));
    const Json& relic_pack = get_object(record, "relic_pack");
    reward.relic_chance = read_ranks<double>(get_object(relic_pack, "chance"),
                                             [](const Json& chance) { return as_real(chance); });
    reward.relic_per_luck = get_real(relic_pack, "per_luck");
    const Json& legend = get_object(record, "legend_bonus");
    reward.legend_per_floor = get_real(legend, "per_floor");
    reward.legend_per_luck = get_real(legend, "per_luck");
    return reward;
}

PackConfig::Offer read_offer(const Json& record)
{
    // The offer holds between 1 and 8 packs, and 3 if the file gives no count.
    return {.count = std::clamp(get_int(record, "count", 3), 1, 8),
            .pack_rarity_weights = read_ranks<battle::RarityWeights>(
                get_object(record, "pack_rarity_weights"), battle::read_rarity_weights),
            .rules = read_ranks<PackConfig::Offer::Rules>(
                get_object(record, "rank_rules"),
                [](const Json& rules) -> PackConfig::Offer::Rules {
                    return {get_real(rules, "relic_pack"), get_real(rules, "skill_pack"),
                            get_bool(rules, "theme_only")};
                }),
            .relic_pack = get_text(record, "relic_pack"),
            .skill_pack = get_text(record, "skill_pack"),
            .guaranteed_relic_tiers = read_texts(record, "guaranteed_relic_tiers")};
}

// ---- What comes after the packs

PackConfig::MarkSlot read_mark_slot(const Json& record)
{
    PackConfig::MarkSlot slot{
        .enabled = !record.empty(),
        .title = get_text(record, "title", tr("LUCKYCHANCE！\n謎のスロットが現れた！")),
        .strong_title = get_text(record, "strong_title", tr("強敵撃破報酬GET！\nBONUS CHANCE！")),
        .normal_chance = get_real(record, "normal_chance", 10),
        .strong_chance = get_real(record, "strong_chance", 100),
        .reroll_price = std::max(0, get_int(record, "reroll_price", 100)),
        .legend_plain = std::clamp(get_real(record, "legend_plain", 30) / 100, 0., 1.),
        .rarity_weights = battle::read_rarity_weights(get_object(record, "rarity_weights"))};
    for (const auto& [rarity, bias] : entries(get_object(record, "luck_bias"), battle::find_rarity))
        slot.luck_bias[size_t(rarity)] = as_real(bias);
    return slot;
}

PackConfig::StrongReward read_strong_reward(const Json& record)
{
    PackConfig::StrongReward reward{.title = get_text(record, "title", tr("強敵撃破報酬！")),
                                    .tiers = read_texts(record, "tiers"),
                                    .count = std::max(1, get_int(record, "count", 5)),
                                    .relic_share =
                                        std::clamp(get_real(record, "relic_share", 50), 0., 100.)};
    for (const auto& [tier, weights] :
         entries(get_object(record, "ability_rarity_weights"), {"normal", "elite", "boss"}))
        reward.ability_rarity_weights[tier] = battle::read_rarity_weights(weights);
    return reward;
}

// Missing texts fall back in a chain: the name to the id, the label to the name, the result to the
// text. That is why these three are set after the rest, and in this order.
Dish read_dish(const Json& record)
{
    Dish dish{.id = get_text(record, "id"),
              .text = get_text(record, "text"),
              .stat = get_text(record, "stat"),
              .value = get_int(record, "value"),
              .image = get_text(record, "image", "料理.png")};
    dish.name = get_text(record, "name", dish.id);
    dish.label = get_text(record, "label", dish.name);
    // Only the result gets the number filled in: with a value of 5, "+{value}" becomes "+5". The
    // text keeps its placeholder if it has one.
    dish.result =
        replace_all(get_text(record, "result", dish.text), "{value}", std::to_string(dish.value));
    return dish;
}

Menu read_menu(const Json& record)
{
    // The offer is read from the key "line" and keeps its {dish} placeholder, which Menu::line
    // fills in for one dish at a time.
    Menu menu{.chance = get_real(record, "chance", 10),
              .title = get_text(record, "title", tr("謎の料理人")),
              .thanks_line =
                  get_text(record, "thanks_line", tr("まいど～いい料理が出来たね！ありがと！")),
              .background = get_text(record, "background", "料理イベント_背景.png"),
              .offer =
                  get_text(record, "line", tr("今だけ！この材料あれば\n{dish}を作れるアルよ！"))};
    // Only a missing key brings the three default rarities. A list that is there but empty leaves
    // the menu without any.
    if (find(record, "rarities"))
        for (const std::string& rarity : read_texts(record, "rarities"))
            menu.rarities.push_back(battle::normalized_rarity(rarity));
    else
        menu.rarities = {Rarity::SILVER, Rarity::GOLD, Rarity::LEGEND};
    for (const Json& dish : get_list(record, "dishes"))
        menu.dishes.push_back(read_dish(dish));
    return menu;
}

} // namespace

PackConfig PackConfig::read(const Json& file, const battle::CardTags& tags)
{
    PackConfig config{.packs = PackReader(file, tags).read(),
                      .base_weight =
                          std::max(0., get_real(get_object(file, "variants"), "base_weight", 1)),
                      .all_card_chance = get_real(file, "all_card_chance", 10)};
    for (const auto& [rarity, value] :
         entries(get_object(file, "sell_values"), battle::find_rarity))
        config.sell_values[size_t(rarity)] = as_int(value);
    const Json& up = get_object(file, "rarity_up");
    config.rarity_up_chance = get_real(up, "chance");
    // Falls back to the general chance, which therefore has to be read first.
    config.spell_up_chance = get_real(up, "spell_chance", config.rarity_up_chance);
    config.one_shot_chance = get_real(get_object(file, "one_shot"), "chance");
    for (const auto& [rarity, omen] : entries(get_object(file, "omen"), battle::find_rarity))
        config.omens[size_t(rarity)] = {std::max(0., get_real(omen, "rainbow")),
                                        std::max(0., get_real(omen, "gold"))};
    config.reward = read_reward(get_object(file, "reward"), config);
    config.offer = read_offer(get_object(file, "offer"));
    config.mark_slot = read_mark_slot(get_object(file, "mark_slot"));
    config.strong_reward = read_strong_reward(get_object(file, "strong_reward"));
    config.cooking = read_menu(get_object(file, "cooking"));
    return config;
}

// Gives the class's own form of the pack if there is one, otherwise the usual form. An unknown id
// still yields a presentable pack, named after the id, so callers can't tell from a failure that
// it is missing.
PackInfo PackConfig::pack_info(const std::string& pack_id, int class_id) const
{
    const auto pack = packs.find(pack_id);
    if (pack == packs.end())
        return {.id = pack_id, .name = pack_id, .art = pack_id + ".png"};
    const auto own = pack->second.by_class.find(class_id);
    return own == pack->second.by_class.end() ? pack->second.usual : own->second;
}

// An unknown id gives a default Dish, not an error.
Dish Menu::dish(const std::string& id) const
{
    const auto found =
        std::find_if(dishes.begin(), dishes.end(), [&](const Dish& dish) { return dish.id == id; });
    return found == dishes.end() ? Dish() : *found;
}

std::string Menu::line(const Dish& dish) const
{
    return replace_all(offer, "{dish}", dish.label);
}

} // namespace run
