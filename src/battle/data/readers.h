#pragma once

#include "battle/data/battle_data.h"
#include "battle/data/card_refs.h"

namespace battle {

// Steps of loading. Each turns one record into what the game keeps of it, and may refer to what was
// loaded before it: names, then cards, then everything that names cards.

std::shared_ptr<CardDef> read_card(const Json& record, const BattleData& data);
/// As players read it: other cards by their names, keywords without their marks.
std::string plain_text(std::string_view source, const BattleData& data);
/// Plain texts need the names of all cards.
void resolve_texts(CardDef& card, const BattleData& data);

/// The first problem of a relic's record, empty for a sound one.
std::string find_relic_problem(const Json& record, const BattleData& data);
/// Whether relics may act at the moment of that name.
bool is_relic_trigger(std::string_view name);
std::shared_ptr<Character> read_character(const Json& record, const BattleData& data);
Balance read_balance(const Json& record, const BattleData& data);
EvaluationConfig read_evaluation(const Json& record);
LootChest read_loot_chest(const Json& record);

} // namespace battle
