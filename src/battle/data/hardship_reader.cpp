/*
 * Reads the run's contracts and enemy buffs from JSON into plain structs. Names of cards, keywords
 * and marks are looked up in the loaded BattleData, so the structs carry ids instead of text. The
 * kind is settled before the numbers, because several defaults depend on it. An unknown card,
 * contract keyword or buff kind is logged and the record is still returned.
 */
#include "battle/data/battle_data.h"

#include "base/log.h"
#include "battle/data/readers.h"
#include "battle/data/record_reading.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace battle {

namespace {

// An empty name means that no card is wanted and stays silent; a name that isn't found is logged
// under the caller's label, and NONE is returned.
CardId read_card_id(const Json& params, const BattleData& data, const std::string& where)
{
    const std::string id = get_text(params, "card");
    const CardId card = data.cards.find_card(id);
    if (card == CardId::NONE && !id.empty())
        log_warning("%s: unknown card '%s'", where, id);
    return card;
}

// The turn for a buff that names none: 4 for WARLORD, 3 for EXTRA_SPAWN, 1 for the rest.
int usual_turn(EnemyBuffKind kind)
{
    return kind == EnemyBuffKind::WARLORD ? 4 : kind == EnemyBuffKind::EXTRA_SPAWN ? 3 : 1;
}

/// Damaged saves hold any number, and some of these are added up.
int figure(const Json& params, const char* key, int usual = 0)
{
    // Small enough that over two thousand such figures can be summed in a 32-bit int.
    // 2,000,000,000 becomes 1,000,000, while -5 stays as it is.
    constexpr int MOST = 1'000'000;
    return std::clamp(get_int(params, key, usual), -MOST, MOST);
}

} // namespace

Contract read_contract(const Json& record, const BattleData& data)
{
    // The id comes first, since it stands in for a missing name and labels the warnings.
    Contract contract;
    contract.id = get_text(record, "id");
    contract.name = get_text(record, "name", contract.id);
    contract.text = plain_text(get_text(record, "text"), data);
    contract.kind = find_id<ContractKind>(get_text(record, "kind"));

    const std::string where = "Contract: " + contract.id;
    const Json& params = get_object(record, "params");
    const bool brings_units = contract.kind == ContractKind::SPAWN_START;
    // Units brought at the start get 1 attack by default; for other kinds 0 means no change unless
    // the data says so.
    contract.atk = figure(params, "atk", brings_units ? 1 : 0);
    contract.hp = figure(params, "hp", 1);
    const std::string keyword = get_text(params, "keyword");
    contract.keyword = data.keywords.find(keyword);
    if (contract.keyword == KeywordId::UNKNOWN)
        log_warning("%s: unknown keyword '%s'", where, keyword);
    contract.value = figure(params, "value", 1);
    contract.count = figure(params, "count", 1);
    contract.per_floor = figure(params, "per_floor");
    contract.rarity_weights = read_rarity_weights(get_object(params, "rarity_weights"));
    for (const std::string& mark : read_texts(params, "exclude"))
        contract.exclude.push_back(data.marks.find(mark));
    contract.rate = get_real(params, "rate", 1.0);
    contract.ap = figure(params, "ap");
    contract.draw = figure(params, "draw");
    // An exact match: other text, "Smart" included, leaves it false. In a buff, "level" is a
    // number of the record instead.
    contract.smart_ai = get_text(params, "level") == "smart";
    contract.damage = figure(params, "damage");
    contract.card = read_card_id(params, data, where);
    return contract;
}

EnemyBuff read_enemy_buff(const Json& record, const BattleData& data)
{
    return read_enemy_buff(record, get_object(record, "params"), data);
}

// Identity, kind, level and text come from the record, the figures from params, so a caller can
// supply params that lie elsewhere.
EnemyBuff read_enemy_buff(const Json& record, const Json& params, const BattleData& data)
{
    EnemyBuff buff;
    buff.id = get_text(record, "id");
    buff.name = get_text(record, "name");
    const std::string kind = get_text(record, "kind");
    buff.kind = find_id<EnemyBuffKind>(kind);
    const std::string where = "EnemyBuff: " + buff.id;
    // A missing kind is reported too, not just a misspelt one.
    if (buff.kind == EnemyBuffKind::NONE || buff.kind == EnemyBuffKind::UNKNOWN)
        log_warning("%s: unknown kind '%s'", where, kind);
    buff.level = get_int(record, "level", 1);
    buff.text = get_text(record, "text");

    const bool brings_units =
        buff.kind == EnemyBuffKind::REINFORCE || buff.kind == EnemyBuffKind::WARLORD;
    // A WARLORD with empty params gets 1 attack, 1 HP and turn 4; an EXTRA_SPAWN gets 0, 0 and
    // turn 3.
    buff.atk = figure(params, "atk", brings_units ? 1 : 0);
    buff.hp = figure(params, "hp", brings_units ? 1 : 0);
    buff.reduce = figure(params, "reduce");
    buff.percent = figure(params, "percent");
    buff.regen = figure(params, "regen");
    buff.turns = figure(params, "turns");
    buff.turn = figure(params, "turn", usual_turn(buff.kind));
    if (const Json* keywords = find(params, "keywords"))
        buff.keywords = data.keywords.parse(*keywords, where);
    buff.count = figure(params, "count", 1);
    buff.card = read_card_id(params, data, where);
    // The "name" in params belongs to the units, the one in the record to the buff.
    buff.unit_name = get_text(params, "name");
    buff.damage = figure(params, "damage", buff.kind == EnemyBuffKind::CALAMITY ? 7 : 1);
    buff.calamity = find_id<CalamityType>(get_text(params, "type"));
    // Needs buff.name to be read already, as it serves when no title is given.
    buff.title = get_text(params, "title", buff.name);
    buff.warn_turns = figure(params, "warn_turns", 3);
    buff.poison = figure(params, "poison", 2);
    return buff;
}

} // namespace battle
