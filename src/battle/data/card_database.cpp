/*
 * Looks definitions up by text id and builds a player's stats. A text id becomes a CardId first
 * and a definition after that, so an unknown one ends as NONE or null without an exception.
 */
#include "battle/data/card_database.h"

#include "base/log.h"
#include "base/number.h"

namespace battle {

CardId CardDatabase::find_card(std::string_view id) const
{
    const auto found = card_ids_.find(std::string(id));
    return found == card_ids_.end() ? CardId::NONE : found->second;
}

const CardDef* CardDatabase::get_card(std::string_view id) const
{
    const CardDef* const found = known_card(id);
    if (!found)
        log_error("CardDatabase: unknown card id '%s'", id);
    return found;
}

PlayerStats CardDatabase::make_stats(std::string_view character_id, const StatValues& bonus,
                                     std::span<const RelicDef* const> relics) const
{
    const Character* const character = characters_.find(character_id);
    if (!character)
        log_warning("CardDatabase: unknown character id '%s'", character_id);
    StatValues sum = bonus;
    // Sums are formed in 64 bits and narrowed by saturate() after each relic, so several large
    // bonuses cannot wrap around.
    for (const RelicDef* relic : relics)
        for (int i = 0; i < STAT_COUNT; ++i)
            sum[Stat(i)] = saturate(int64_t(sum[Stat(i)]) + relic->stat_bonus[Stat(i)]);
    // An unknown character falls back to the default stats.
    return PlayerStats::create(character ? character->stats : default_stats(), sum);
}

} // namespace battle
