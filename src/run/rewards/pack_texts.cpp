/*
 * Writes the lines that describe a pack to the player. Relic and skill packs get two fixed lines;
 * card packs get a head line, a theme line if they have a focus, and one line of rates for each
 * different rarity table. The rates are computed after the legend bonus is applied, with the same
 * function that opening a pack uses, so the text follows the real odds of the rarity roll.
 */
#include "run/rewards/pack_texts.h"

#include "base/counted.h"
#include "base/format.h"
#include "battle/data/card_tags.h"
#include "battle/data/rarity.h"
#include "i18n/i18n.h"
#include "run/rewards/pack_opening.h"

#include <algorithm>
#include <cmath>

namespace run {

using battle::Rarity;
using battle::RarityWeights;

namespace {

// Rarities missing from the table and negative weights become 0, so the callers need to test only
// for weights above 0.
ByRarity<double> by_rarity(const RarityWeights& table)
{
    ByRarity<double> weights{};
    for (const auto& [rarity, weight] : table)
        weights[size_t(rarity)] = std::max(0., weight);
    return weights;
}

/// The least that the table gives.
Rarity table_floor(const RarityWeights& table)
{
    // The array runs from the lowest rarity up, so the first positive weight is the floor. A table
    // without one counts as bronze, which shows no guarantee.
    const auto weights = by_rarity(table);
    const auto first = std::find_if(weights.begin(), weights.end(), [](double w) { return w > 0; });
    return first == weights.end() ? Rarity::BRONZE : Rarity(first - weights.begin());
}

std::string focus_text(const PackInfo& pack, const battle::CardTags& tags)
{
    if (!pack.focus)
        return {};
    const PackFocus& focus = *pack.focus;
    // A group replaces the tags in the text, just as opening a pack ignores the tags once a group
    // is set.
    if (focus.group != PackFocus::Group::NONE)
        return focus.group == PackFocus::Group::ALL ? tr("オールのカードだけが出る")
                                                    : tr("クラスのカードだけが出る");
    std::string names;
    for (const auto* list : {&focus.tags, &focus.fallback_tags})
        for (const battle::TagId tag : *list)
            names += (names.empty() ? "" : tr("・")) + tags.display_name(tag);
    // The chance is shown only below 100, and the cast cuts off decimals: 62.5 reads as 62.
    return format(tr("%sのカードが出やすい%s"), names,
                  focus.chance < 100 ? format(tr("(1枚ごとに約%d%%)"), int(focus.chance)) : "");
}

} // namespace

// Weights needn't add up to 100: 3 and 1 read as 75% and 25%. A table without positive weights
// gives an empty text and never reaches the division.
std::string rate_text(const RarityWeights& table)
{
    const auto weights = by_rarity(table);
    double total = 0;
    for (const double weight : weights)
        total += weight;
    std::string text;
    for (size_t i = 0; i < weights.size(); ++i) {
        if (weights[i] <= 0)
            continue;
        const double share = weights[i] / total * 100;
        const double whole = std::round(share);
        const std::string name = battle::rarity_name(Rarity(i));
        // Shares within .05 of a whole number are shown without decimals: 12.02 becomes 12%, while
        // 33.33 becomes 33.3%.
        text += (text.empty() ? "" : " ") + (std::abs(share - whole) < .05
                                                 ? format(tr("%s%d%%"), name, int(whole))
                                                 : format(tr("%s%.1f%%"), name, share));
    }
    return text;
}

std::vector<std::string> info_lines(const PackInfo& pack, const battle::CardTags& tags,
                                    bool hide_count, double legend_bonus)
{
    if (pack.type == PackType::RELIC)
        return {format(tr("遺物%d個から1つ選ぶ"), pack.count),
                tr("持っているだけで効果が出る(すでに持っているアイテムは出ない)")};
    if (pack.type == PackType::SKILL)
        return {format(tr("スキル%d個から1つ選ぶ"), pack.count),
                tr("選んだスキルを、デッキのカード1枚に付ける(ATK+1・貫通など)")};

    std::string head = hide_count ? tr("？枚入り(開けるまで分からない)")
                                  : format(tr("%d枚入り"), int(pack.slots.size()));
    // Picking one card is the normal case and isn't mentioned.
    if (pack.slots.size() > 1 && pack.pick != 1)
        head += " / " +
                (pack.pick == 0 ? tr("好きな枚数を選べる") : format(tr("%d枚選べる"), pack.pick));
    if (!pack.sell_rest)
        head += tr(" / 残りは売れない");
    std::vector<std::string> lines{head};
    if (const std::string theme = focus_text(pack, tags); !theme.empty())
        lines.push_back(theme);

    const auto tables = base::counted(pack.slots);
    // Remembers where the rate lines begin, so that the loop can tell its first line from later
    // ones.
    const size_t first = lines.size();
    for (const auto& [table, count] : tables) {
        const RarityWeights weights = with_legend_bonus(table, legend_bonus);
        // The number of cards for each table is given only when there are several tables and the
        // count isn't hidden; otherwise later tables are just called the other cards.
        std::string line = tables.size() > 1 && !hide_count ? format(tr("封入率(%d枚)"), count)
                           : lines.size() == first          ? tr("封入率")
                                                            : tr("封入率(ほかのカード)");
        // The bonus can raise the floor: bronze 5 and silver 95 with a bonus of 5 leave no bronze,
        // so silver or better is promised.
        if (const Rarity floor = table_floor(weights); floor != Rarity::BRONZE)
            line += format(tr("【%s以上確定】"), battle::rarity_name(floor));
        lines.push_back(line + ": " + rate_text(weights));
    }
    return lines;
}

} // namespace run
