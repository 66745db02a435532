#pragma once

#include "base/json_box.h"
#include "battle/data/battle_data.h"
#include "run/state/quest.h"

#include <cstdint>
#include <map>
#include <string>
#include <vector>

namespace run {

/// One card of the run's deck, in the form that saves keep.
struct DeckEntry {
    std::string card_id;
    base::JsonBox extra_effects = base::json_list(); // effect records
    std::vector<std::string> abilities;              // marks, in order of gain: "chest_hp@3"

    Json to_json() const;
    static DeckEntry from_json(const Json& record);
    bool operator==(const DeckEntry&) const = default;
};

/// What the island's alert has given the enemies of all later battles.
struct AlertBuff {
    std::string id, name, kind;
    int level = 1; // how many of its kind the run has
    std::string text;
    base::JsonBox params = base::json_object(); // as `battle::read_enemy_buff` knows them

    Json to_json() const;
    static AlertBuff from_json(const Json& record);
    bool operator==(const AlertBuff&) const = default;
};

/// Everything that one run carries from node to node. Its saved form has a key for each field,
/// spelled the same.
struct RunState {
    using Texts = std::vector<std::string>;
    using Counts = std::map<std::string, int64_t>;

    /// A run that is about to start. The caller adds special move, contracts and custom cards.
    static RunState create(const battle::CardDatabase& cards, const std::string& character_id,
                           const Texts& card_ids);

    Json to_json() const;
    /// Missing and damaged values take their defaults.
    static RunState from_json(const Json& record);

    bool operator==(const RunState&) const = default;

    std::string character_id;
    int class_id = 0; // 0: neutral
    std::vector<DeckEntry> deck;
    int money = 0;
    int hp_carry = -1; // 0 or less: full HP
    Counts stats_bonus;
    Texts relic_ids;
    Counts relic_uses; // left; a relic without an entry has all its uses
    int luck_bonus = 0;

    // ---- Events and the alert level
    Texts seen_events;
    std::string last_event;
    int alert_points = 0;
    std::vector<AlertBuff> alert_buffs;
    int64_t alert_seed = 0;
    int alert_notice_level = 0; // buffs already announced
    int floor_event_done = -1;  // highest map whose floor event has run
    Texts defeated_bosses;      // by map
    std::string final_god;

    // ---- Times, in microseconds
    int64_t play_usec = 0;
    int64_t clear_usec = 0; // when the last regular map was cleared
    int64_t god_usec = 0;   // when the god was slain
    int god_turns = 0;
    bool debug_used = false;
    Texts custom_cards;
    Counts time_split;
    std::vector<int64_t> floor_usec;
    int64_t battle_usec = 0;
    base::JsonBox battle_times = base::json_list();

    // ---- Counted for records
    Counts stats;
    Counts card_uses;
    Counts enemy_wins;
    Counts card_offers;
    Counts card_picks;
    std::string last_enemy_name;

    // ---- For the next battles
    int special_gauge = 0;
    std::string special_id;
    int next_battle_ap = 0;
    int next_battle_barrier = 0;
    Texts contracts;
    Counts unlock_seen; // highest upgrade of each card that the player has been shown

    // ---- Cooking, quests, prices
    Texts cooked;
    Texts cook_passed;
    bool pack_legend = false; // a legend card was taken from a pack: dishes are offered
    std::vector<Quest> quests;
    int quest_floor = -1;
    Texts quest_relic_packs;
    Counts price_counts;
};

} // namespace run
