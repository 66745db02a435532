/*
 * Builds the timing of a boss's entrance in layers: the struct's own defaults, then the table's
 * "default" record, then the record of the one boss. A single list of keys and member pointers
 * drives each layer, and values() hands out that same list. Without a table, load() returns the
 * built-in defaults.
 */
#include "ui/cutin/boss_cutin_timing.h"

#include "base/resources.h"
#include "i18n/data_loader.h"

#include <nlohmann/json.hpp>

namespace ui {

namespace {

// A field without a row here keeps its built-in value, whatever the table says.
constexpr BossCutinTiming::Value VALUES[] = {
    {"glint_at", &BossCutinTiming::glint_at},
    {"notice_sec", &BossCutinTiming::notice_sec},
    {"jaw_open_sec", &BossCutinTiming::jaw_open_sec},
    {"jaw_bite_sec", &BossCutinTiming::jaw_bite_sec},
    {"white_in_sec", &BossCutinTiming::white_in_sec},
    {"white_hold_sec", &BossCutinTiming::white_hold_sec},
    {"white_out_sec", &BossCutinTiming::white_out_sec},
    {"clash_sec", &BossCutinTiming::clash_sec},
    {"knock_sec", &BossCutinTiming::knock_sec},
    {"vs_hold_sec", &BossCutinTiming::vs_hold_sec},
    {"fade_sec", &BossCutinTiming::fade_sec},
    {"glint_shake", &BossCutinTiming::glint_shake},
    {"bite_shake", &BossCutinTiming::bite_shake},
    {"clash_shake", &BossCutinTiming::clash_shake},
    {"knock_shake", &BossCutinTiming::knock_shake},
    {"vs_shake", &BossCutinTiming::vs_shake},
    {"vs_sound_delay", &BossCutinTiming::vs_sound_delay},
};

void overlay(BossCutinTiming& timing, const Json& record)
{
    // The present value is the fallback, so a key that is absent from this record keeps what the
    // layer before it set.
    for (const BossCutinTiming::Value& entry : VALUES)
        timing.*entry.value = base::get_real(record, entry.key, timing.*entry.value);
}

} // namespace

std::span<const BossCutinTiming::Value> BossCutinTiming::values()
{
    return VALUES;
}

BossCutinTiming BossCutinTiming::read(const Json& table, const std::string& enemy_id)
{
    BossCutinTiming timing;
    // The general record must come first: a boss's own record would otherwise be overwritten by
    // it.
    overlay(timing, base::get_object(table, "default"));
    if (!enemy_id.empty())
        overlay(timing, base::get_object(base::get_object(table, "bosses"), enemy_id));
    return timing;
}

BossCutinTiming BossCutinTiming::load(const std::string& enemy_id)
{
    constexpr const char* PATH = "data/boss_cutin.json";
    const std::optional<Json> table =
        base::resource_exists(PATH) ? i18n::DataLoader::read_json_raw(PATH) : std::nullopt;
    return table ? read(*table, enemy_id) : BossCutinTiming();
}

} // namespace ui
