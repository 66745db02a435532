/*
 * Creates a run and takes it to JSON and back. Tables pair each key with a member, and the same
 * table serves writing and reading, so the two cannot drift apart. The records inside a run, deck
 * entries and alert buffs, have tables of their own behind their to_json and from_json. Reading a
 * run ends with a pass over the battle times, whose contents no table describes.
 */
#include "run/state/run_state.h"

#include "base/fields.h"
#include "base/random.h"
#include "base/record.h"

namespace run {

namespace {

// The keys are the saved form: with another spelling, the values in existing saves would no longer
// be found.
const Field<DeckEntry> DECK_ENTRY[] = {
    {"card_id", &DeckEntry::card_id},
    {"extra_effects", &DeckEntry::extra_effects},
    {"abilities", &DeckEntry::abilities},
};

// Here `params` is kept as free JSON, so its inner keys have no rows.
const Field<AlertBuff> ALERT_BUFF[] = {
    {"id", &AlertBuff::id},       {"name", &AlertBuff::name}, {"kind", &AlertBuff::kind},
    {"level", &AlertBuff::level}, {"text", &AlertBuff::text}, {"params", &AlertBuff::params},
};

// A row is all that a new field needs to be both saved and loaded. The key and the member must
// belong together, as nothing compares their names.
const Field<RunState> FIELDS[] = {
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
// A new member of RunState without a row stops the build here. The two smaller tables have no such
// check in this place, so their rows must be kept up by hand.
static_assert(std::size(FIELDS) == base::FIELD_COUNT<RunState>, "a field without a row is lost");

/// Numbers of these records that rules count with.
void make_whole(base::JsonBox& records, std::initializer_list<const char*> keys)
{
    // Changes the records in place. Each key is written back even where a record lacked it, so
    // afterwards both reads and sums can count on a whole number.
    for (Json& record : *records)
        for (const char* key : keys)
            record[key] = get_int64(record, key);
}

} // namespace

Json DeckEntry::to_json() const
{
    return write_record(DECK_ENTRY, *this);
}

DeckEntry DeckEntry::from_json(const Json& record)
{
    return read_record(DECK_ENTRY, record);
}

Json AlertBuff::to_json() const
{
    return write_record(ALERT_BUFF, *this);
}

AlertBuff AlertBuff::from_json(const Json& record)
{
    return read_record(ALERT_BUFF, record);
}

RunState RunState::create(const battle::CardDatabase& cards, const std::string& character_id,
                          const Texts& card_ids)
{
    RunState run;
    run.character_id = character_id;
    // Drawn anew for each run; from then on it is saved with the run, so a loaded one goes on with
    // the same seed.
    run.alert_seed = int64_t(base::fresh_seed());
    // Order and duplicates of the ids are kept: an id given twice makes two entries, which can
    // then gain different marks. The ids are not looked up here.
    for (const std::string& id : card_ids)
        run.deck.push_back({.card_id = id});
    // With an unknown character the run still starts, but stays neutral with class 0 and has no
    // relics.
    if (const battle::Character* character = cards.characters().find(character_id)) {
        run.class_id = character->class_id;
        // Relics that the database does not know are left out, so none of them gets into the run
        // from the character's data.
        for (const std::string& relic : character->initial_relics)
            if (cards.relics().find(relic))
                run.relic_ids.push_back(relic);
    }
    return run;
}

Json RunState::to_json() const
{
    return write_record(FIELDS, *this);
}

RunState RunState::from_json(const Json& record)
{
    RunState run = read_record(FIELDS, record);
    // Has to follow the table: battle_times is a list of free JSON records, which read_record
    // knows only as one field and not by their keys.
    make_whole(run.battle_times, {"usec", "turns"});
    return run;
}

} // namespace run
