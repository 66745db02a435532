/*
 * Reads small pieces of JSON records into lists, bit masks, weights and colours. Input that
 * doesn't fit is skipped, logged or answered with an empty result, so that one bad entry doesn't
 * stop the loading of a record.
 */
#include "battle/data/record_reading.h"

#include "base/key_watch.h"
#include "base/log.h"
#include "battle/data/rarity.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace battle {

// Entries of an array that aren't texts are passed over, and any other kind of value gives an
// empty list.
std::vector<std::string> read_texts(const Json& value)
{
    std::vector<std::string> texts;
    if (value.is_string())
        texts.push_back(as_text(value));
    else if (value.is_array())
        for (const Json& entry : value)
            if (entry.is_string())
                texts.push_back(as_text(entry));
    return texts;
}

std::vector<std::string> read_texts(const Json& record, std::string_view key)
{
    const Json* const value = find(record, key);
    return value ? read_texts(*value) : std::vector<std::string>();
}

KindMask read_kinds(const std::vector<std::string>& names, std::string_view where)
{
    // The position of a name is its bit, so the order must match CardKind, against whose bits
    // these masks are tested. "monster" and "weapon" together give 1 | 4 = 5.
    constexpr std::string_view KINDS[] = {"monster", "object", "weapon", "spell", "hero"};
    KindMask kinds = 0;
    for (const std::string& name : names) {
        const auto* const found = std::find(std::begin(KINDS), std::end(KINDS), name);
        if (found == std::end(KINDS))
            log_warning("%s: unknown card kind '%s'", where, name);
        else
            kinds |= KindMask(1 << (found - std::begin(KINDS)));
    }
    return kinds;
}

// The mask has eight bits, so each CardType used here must have its bit among them.
uint8_t read_card_types(const std::vector<std::string>& names, std::string_view where)
{
    uint8_t types = 0;
    for (const std::string& name : names) {
        const CardType type = find_id<CardType>(name);
        if (type == CardType::NONE || type == CardType::UNKNOWN)
            log_warning("%s: unknown card type '%s'", where, name);
        else
            types |= uint8_t(bit(type));
    }
    return types;
}

// Weights are taken over as they stand, negative ones included.
RarityWeights read_rarity_weights(const Json& table)
{
    RarityWeights weights;
    for (const auto& [rarity, weight] : entries(table, find_rarity))
        weights.emplace_back(rarity, as_real(weight));
    return weights;
}

std::optional<std::array<float, 3>> read_rgb(const Json& record, std::string_view key)
{
    const Json& list = get_list(record, key);
    if (list.size() < 3)
        return std::nullopt;
    std::array<float, 3> color;
    // Entries beyond the third are ignored. Values are clamped, so [2, 0.5, -1] becomes 1, 0.5, 0.
    for (size_t i = 0; i < color.size(); ++i)
        color[i] = float(std::clamp(as_real(list[i]), 0., 1.));
    return color;
}

int get_given(const Json& record, std::string_view key)
{
    const Json* const value = find(record, key);
    return value && value->is_number() ? as_int(*value) : NOT_GIVEN;
}

} // namespace battle
