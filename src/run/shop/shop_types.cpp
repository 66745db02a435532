/*
 * Answers questions about shop types from a JSON object that it holds by reference, so that object
 * has to outlive it. Per-type lookups go through type_info, while pictures and keeper lines turn
 * to the top level of the same JSON when the type has none of its own. Nothing here keeps state
 * between calls: the caller brings the random source, the roll and the line to avoid.
 */
#include "run/shop/shop_types.h"

#include "base/random_picks.h"
#include "i18n/i18n.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace run {

std::vector<std::string> ShopTypes::type_ids() const
{
    std::vector<std::string> ids;
    for (const auto& [id, info] : get_object(file_, "types").items())
        ids.push_back(id);
    return ids;
}

const Json& ShopTypes::type_info(const std::string& type) const
{
    return get_object(get_object(file_, "types"), type);
}

bool ShopTypes::has_type(const std::string& type) const
{
    return !type_info(type).empty();
}

std::string ShopTypes::roll_type(bool pre_boss, double roll) const
{
    if (const std::string last = get_text(file_, "pre_boss_type"); pre_boss && has_type(last))
        return last;
    const auto weight_of = [](const Json& info) { return std::max(0.0, get_real(info, "weight")); };
    const Json& types = get_object(file_, "types");
    double sum = 0;
    for (const Json& info : types)
        sum += weight_of(info);
    // Walks the weights until the roll is used up. With weights 3 and 1, a roll of 0.75 gives rest
    // 3; the first type brings it to 0, which is not below 0, so the second is chosen. The clamp
    // keeps a roll of 1 from reaching the full sum.
    double rest = std::clamp(roll, 0.0, 0.999999) * sum;
    // Stays the answer when no type has a weight above 0.
    std::string chosen = HUNTER;
    for (const auto& [id, info] : types.items()) {
        if (weight_of(info) == 0)
            continue;
        chosen = id;
        rest -= weight_of(info);
        if (rest < 0)
            break;
    }
    return chosen;
}

std::string ShopTypes::type_name(const std::string& type) const
{
    return get_text(type_info(type), "name", tr("お店"));
}

std::string ShopTypes::type_summary(const std::string& type) const
{
    return get_text(type_info(type), "summary");
}

std::string ShopTypes::picture(const std::string& type, const char* key) const
{
    return get_text(type_info(type), key, get_text(file_, key));
}

std::string ShopTypes::pick_line(const std::string& type, const std::string& talk,
                                 base::Random& random, const std::string& but) const
{
    const Json* lines = &get_list(get_object(type_info(type), "talk"), talk);
    if (lines->empty())
        lines = &get_list(get_object(file_, "talk"), talk);
    // The recursion ends after one step, because "buy" has no further fallback.
    if (lines->empty())
        return talk == "bounty" || talk == "sell" ? pick_line(type, "buy", random, but)
                                                  : std::string();
    std::vector<std::string> choices;
    for (const Json& line : *lines)
        if (as_text(line) != but)
            choices.push_back(as_text(line));
    // When every line equals the one to avoid, that line is repeated rather than leaving the
    // keeper silent.
    return choices.empty() ? but : one_of(choices, random);
}

double ShopTypes::idle_sec() const
{
    return std::max(1.0, get_real(file_, "idle_sec", 12));
}

std::array<float, 4> ShopTypes::rect_of(const char* key) const
{
    std::array<float, 4> rect{};
    const Json& sides = get_list(get_object(file_, "layout"), key);
    // A list of fewer than four numbers leaves the whole rectangle at zero; numbers after the
    // fourth are ignored.
    if (sides.size() >= rect.size())
        for (size_t i = 0; i < rect.size(); ++i)
            rect[i] = float(as_real(sides[i]));
    return rect;
}

} // namespace run
