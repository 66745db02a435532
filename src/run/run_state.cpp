/*
 * Builds the state of a new run, and turns a state into JSON and back. One table pairs the key of
 * each saved value with a pointer to its member; to_json and from_json walk it and let the
 * member's type pick the overload of saved or load that does the work. Loading starts from a
 * default state and is lenient: a missing key costs only its own value, not the document. After
 * the walk, from_json settles the numbers inside battle times and quests, which the table treats
 * as plain records.
 */
#include "run/run_state.h"

#include "base/random.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <variant>

namespace run {

namespace {

/// One row a field, in the order of the saved form; loading and saving both walk this list.
struct Field {
    using Place = std::variant<int RunState::*, int64_t RunState::*, bool RunState::*,
                               std::string RunState::*, RunState::Texts RunState::*,
                               RunState::Counts RunState::*, std::vector<int64_t> RunState::*,
                               std::vector<DeckEntry> RunState::*, base::JsonBox RunState::*>;
    // Renaming a key loses the value in documents saved before: from_json no longer finds it and
    // the default stays.
    const char* key;
    Place place;
};

// A new member needs a row here to be saved at all; its type needs a place in the variant and an
// overload of load.
const Field FIELDS[] = {
    {"character_id", &RunState::character_id},
    {"class_id", &RunState::class_id},
    {"deck", &RunState::deck},
    {"money", &RunState::money},
    {"hp_carry", &RunState::hp_carry},
    {"stats_bonus", &RunState::stats_bonus},
    {"relic_ids", &RunState::relic_ids},
    {"relic_uses", &RunState::relic_uses},
    {"luck_bonus", &RunState::luck_bonus},
    {"seen_events", &RunState::seen_events},
    {"last_event", &RunState::last_event},
    {"alert_points", &RunState::alert_points},
    {"alert_buffs", &RunState::alert_buffs},
    {"alert_seed", &RunState::alert_seed},
    {"alert_notice_level", &RunState::alert_notice_level},
    {"floor_event_done", &RunState::floor_event_done},
    {"defeated_bosses", &RunState::defeated_bosses},
    {"final_god", &RunState::final_god},
    {"play_usec", &RunState::play_usec},
    {"clear_usec", &RunState::clear_usec},
    {"god_usec", &RunState::god_usec},
    {"god_turns", &RunState::god_turns},
    {"debug_used", &RunState::debug_used},
    {"custom_cards", &RunState::custom_cards},
    {"time_split", &RunState::time_split},
    {"floor_usec", &RunState::floor_usec},
    {"battle_usec", &RunState::battle_usec},
    {"battle_times", &RunState::battle_times},
    {"stats", &RunState::stats},
    {"card_uses", &RunState::card_uses},
    {"enemy_wins", &RunState::enemy_wins},
    {"card_offers", &RunState::card_offers},
    {"card_picks", &RunState::card_picks},
    {"last_enemy_name", &RunState::last_enemy_name},
    {"special_gauge", &RunState::special_gauge},
    {"special_id", &RunState::special_id},
    {"next_battle_ap", &RunState::next_battle_ap},
    {"next_battle_barrier", &RunState::next_battle_barrier},
    {"contracts", &RunState::contracts},
    {"unlock_seen", &RunState::unlock_seen},
    {"cooked", &RunState::cooked},
    {"cook_passed", &RunState::cook_passed},
    {"pack_legend", &RunState::pack_legend},
    {"quests", &RunState::quests},
    {"quest_floor", &RunState::quest_floor},
    {"quest_relic_packs", &RunState::quest_relic_packs},
    {"price_counts", &RunState::price_counts},
};

// ---- Saving

template <class Value> Json saved(const Value& value)
{
    return value;
}

Json saved(const base::JsonBox& records)
{
    // A box that holds no array, such as null, is written as [], so the saved form has a list in
    // any case.
    return records->is_array() ? *records : Json::array();
}

// Has to stay below the overload for boxes: the call for extra_effects would otherwise see only
// the template.
Json saved(const std::vector<DeckEntry>& deck)
{
    Json list = Json::array();
    for (const DeckEntry& entry : deck)
        list.push_back({{"card_id", entry.card_id},
                        {"extra_effects", saved(entry.extra_effects)},
                        {"abilities", entry.abilities}});
    return list;
}

// ---- Loading: what has another kind leaves the default

/// Other writers of our saves may have turned every number into a real.
void whole_again(Json& value)
{
    // 3.0 becomes 3, while 2.5 differs from its whole form and stays real. Lists and objects are
    // walked down to their innermost parts and changed in place.
    if (value.is_number_float() && value.get<double>() == static_cast<double>(as_int64(value)))
        value = as_int64(value);
    else if (value.is_structured())
        for (Json& part : value)
            whole_again(part);
}

void load(const Json& value, int& field)
{
    field = as_int(value, field);
}
void load(const Json& value, int64_t& field)
{
    field = as_int64(value, field);
}
void load(const Json& value, bool& field)
{
    field = as_bool(value, field);
}
void load(const Json& value, std::string& field)
{
    field = as_text(value, field);
}

// Entries are added to what the field already holds, so loading relies on the fresh state that
// from_json starts with.
template <class Load> void load_list(const Json& value, Load load_entry)
{
    if (value.is_array())
        for (const Json& entry : value)
            load_entry(entry);
}

void load(const Json& value, RunState::Texts& field)
{
    // An entry of another kind still takes its place, so the list keeps its length.
    load_list(value, [&](const Json& entry) { field.push_back(as_text(entry)); });
}
void load(const Json& value, std::vector<int64_t>& field)
{
    load_list(value, [&](const Json& entry) { field.push_back(as_int64(entry)); });
}
void load(const Json& value, RunState::Counts& field)
{
    if (value.is_object())
        for (const auto& [key, count] : value.items())
            field[key] = as_int64(count);
}
void load(const Json& value, base::JsonBox& field)
{
    Json records = Json::array();
    load_list(value, [&](const Json& entry) {
        // Entries that are no objects are dropped: make_whole and from_json look up keys in the
        // records, and doing that on a number would throw.
        if (entry.is_object())
            records.push_back(entry);
    });
    whole_again(records);
    field = base::JsonBox(std::move(records));
}
void load(const Json& value, std::vector<DeckEntry>& field)
{
    load_list(value, [&](const Json& record) {
        DeckEntry entry;
        entry.card_id = get_text(record, "card_id");
        load(get_list(record, "extra_effects"), entry.extra_effects);
        load(get_list(record, "abilities"), entry.abilities);
        field.push_back(std::move(entry));
    });
}

/// Numbers of these records that rules count with.
void make_whole(base::JsonBox& records, std::initializer_list<const char*> keys)
{
    // Writes the key even where a record lacks it, and makes fractions whole too, which
    // whole_again leaves alone.
    for (Json& record : *records)
        for (const char* key : keys)
            record[key] = get_int64(record, key);
}

} // namespace

RunState RunState::create(const battle::CardDatabase& cards, const std::string& character_id,
                          const Texts& card_ids)
{
    RunState run;
    run.character_id = character_id;
    run.alert_buffs = run.battle_times = run.quests = base::JsonBox(Json::array());
    run.alert_seed = static_cast<int64_t>(base::fresh_seed());
    for (const std::string& id : card_ids)
        run.deck.push_back({id, base::JsonBox(Json::array()), {}});
    // An unknown character keeps its id and deck but gets no class and no relics. Relics that the
    // database lacks are skipped.
    if (const battle::Character* character = cards.characters().find(character_id)) {
        run.class_id = character->class_id;
        for (const std::string& relic : character->initial_relics)
            if (cards.relics().find(relic))
                run.relic_ids.push_back(relic);
    }
    return run;
}

Json RunState::to_json() const
{
    Json record = Json::object();
    // In each instance of the lambda `place` is a member pointer of one type, so the overload is
    // chosen at compile time. Rows at their default are written too.
    for (const Field& field : FIELDS)
        std::visit([&](auto place) { record[field.key] = saved(this->*place); }, field.place);
    return record;
}

RunState RunState::from_json(const Json& record)
{
    RunState run;
    // Set before the walk, because a document without these keys leaves them untouched, and the
    // code below goes through battle times and quests as lists.
    run.alert_buffs = run.battle_times = run.quests = base::JsonBox(Json::array());
    for (const Field& field : FIELDS)
        if (const Json* value = find(record, field.key))
            std::visit([&](auto place) { load(*value, run.*place); }, field.place);
    make_whole(run.battle_times, {"usec", "turns"});
    make_whole(run.quests, {"count", "progress"});
    // Unlike the keys above, a missing value stays missing and a text stays a text; only a real
    // that whole_again left, such as 2.5, is changed.
    for (Json& quest : *run.quests)
        if (const Json* value = find(quest, "value"); value && value->is_number_float())
            quest["value"] = as_int64(*value);
    return run;
}

} // namespace run
