/*
 * Translates rarities from and to text, gives them names and colours, and sets the order in which
 * draws fall back to other rarities.
 */
#include "battle/data/rarity.h"

#include "i18n/i18n.h"

namespace battle {

namespace {

struct Look {
    const char* name;
    ColorCode color;
};

// Indexed by Rarity, so the entries must keep the order of the enum; the assertion checks only
// their number.
constexpr Look LOOKS[] = {
    {"ブロンズ", 0xcc8547},   {"シルバー", 0xc7d1e0},           {"ゴールド", 0xffd140},
    {"レジェンド", 0xb873ff}, {"ゲームチェンジャー", 0xff4d59},
};
static_assert(std::size(LOOKS) == size_t(Rarity::COUNT));

struct OldLetter {
    std::string_view letter;
    Rarity rarity;
};

constexpr OldLetter OLD_LETTERS[] = {
    {"N", Rarity::BRONZE}, {"R", Rarity::SILVER}, {"SR", Rarity::GOLD}, {"L", Rarity::LEGEND}};

} // namespace

std::optional<Rarity> find_rarity(std::string_view text)
{
    for (size_t i = 0; i < std::size(Rarity_names); ++i)
        if (Rarity_names[i] == text)
            return Rarity(i);
    return std::nullopt;
}

// Old letters are tried before the current names, and text that matches neither ends as bronze.
Rarity normalized_rarity(std::string_view text)
{
    for (const OldLetter& old : OLD_LETTERS)
        if (old.letter == text)
            return old.rarity;
    return find_rarity(text).value_or(Rarity::BRONZE);
}

std::string rarity_name(Rarity rarity)
{
    return tr(LOOKS[size_t(rarity)].name);
}

ColorCode rarity_color(Rarity rarity)
{
    return LOOKS[size_t(rarity)].color;
}

ColorCode parse_color(std::string_view text, ColorCode fallback)
{
    if (text.size() != 7 || text[0] != '#')
        return fallback;
    // Each digit moves the earlier ones up by four bits, so "#FF8000" becomes 0xff8000. Capitals
    // are lowered first, and a single bad character discards the whole colour.
    ColorCode color = 0;
    for (const char c : text.substr(1)) {
        const char small = c >= 'A' && c <= 'F' ? char(c - 'A' + 'a') : c;
        if (small >= '0' && small <= '9')
            color = color * 16 + ColorCode(small - '0');
        else if (small >= 'a' && small <= 'f')
            color = color * 16 + ColorCode(small - 'a' + 10);
        else
            return fallback;
    }
    return color;
}

// With five rarities, a wanted index of 2 gives 2, 1, 0, 3, 4. Each rarity appears exactly once,
// so a search through the whole order misses no pool.
ByRarity<Rarity> search_order(Rarity wanted)
{
    ByRarity<Rarity> order;
    size_t next = 0;
    for (int rarity = int(wanted); rarity >= 0; --rarity)
        order[next++] = Rarity(rarity);
    for (int rarity = int(wanted) + 1; rarity < int(Rarity::COUNT); ++rarity)
        order[next++] = Rarity(rarity);
    return order;
}

} // namespace battle
