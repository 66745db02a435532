#pragma once

#include "charm/charm.h"
#include "run/state/run_state.h"

#include <optional>

namespace profile {

/// A finished run, for the history, the ranking and the screens that show them. Its names are kept
/// in the source language and told in the player's, by `tr`. Records live long and other players
/// send theirs, so any value may be missing.
struct RunRecord {
    static constexpr const char* END_CLEAR = "clear";
    static constexpr const char* END_GIVE_UP = "give_up";

    struct ScoreItem {
        std::string label;
        int64_t points = 0;
        std::string detail; // "22勝", see score_detail

        Json to_json() const;
        static ScoreItem from_json(const Json& record);
    };
    /// What the run has done to the player's rank.
    struct RankChange {
        bool grandmaster_before = false;
        int points_before = 0, gm_before = 0, level_before = 0;
        double rate = 1; // that the lottery has drawn
        std::string label;
        bool promoted = false; // to grandmaster
        int base = 0, gain = 0;
        bool grandmaster = false;
        int points = 0, gm_points = 0, level = 0, levels_gained = 0;

        Json to_json() const;
        static RankChange from_json(const Json& record);
    };

    Json to_json() const;
    static RunRecord from_json(const Json& record);

    int id = 0;       // in the history
    int64_t date = 0; // Unix time
    std::string game_version;
    std::string character_id, character_name;
    std::string difficulty_id, difficulty_name;
    std::vector<std::string> contracts;
    int contract_danger = 0;
    std::string title_override, badge; // of a run that met a god
    bool cleared = false;
    int floors_reached = 1, floors_total = 3;
    int steps = 0, steps_total = 0; // of the last floor
    std::string end_reason;         // "clear", "give_up", "hp", "time_up", "fatigue"
    std::string last_enemy;
    int64_t play_usec = 0, clear_usec = 0, god_usec = 0;
    int god_turns = 0;
    bool debug_used = false;
    std::vector<std::string> custom_cards;
    run::RunState::Counts time_split;
    std::vector<int64_t> floor_usec;
    base::JsonBox battle_times = base::json_list(); // see RunTiming
    int64_t score = 0;
    std::vector<ScoreItem> score_items;
    RankChange rank;
    run::RunState::Counts stats; // see RunStats
    int64_t money_end = 0;
    int max_hp = 0, hp_end = 0;
    int alert_points = 0;
    int events_seen = 0;
    std::vector<run::DeckEntry> deck;
    int deck_size = 0;
    std::vector<std::string> relics;
    std::vector<charm::Charm> charms;
    run::RunState::Counts card_uses, enemy_wins, card_offers, card_picks;
    /// Places that it won in the ranking, from 1, by category. Nothing for a forfeited run.
    std::optional<std::map<std::string, int>> ranking;
    bool ranking_sent = false; // to the online ranking

    // ---- How it is told
    std::string result_title() const;
    std::string result_heading() const; // with the badge
    std::string result_detail() const;
    static std::string score_detail(const std::string& detail);
    static std::string date_text(int64_t date);
    /// What the charms acted as.
    std::vector<std::shared_ptr<const battle::RelicDef>>
    charm_relics(const charm::CharmDefs& defs, const battle::BattleData& data) const;

    // ---- All runs of a profile together
    static void add_lifetime(Json& lifetime, const RunRecord& record);
    static void add_char_stats(Json& lifetime, const RunRecord& record);
    static const Json& char_stats(const Json& lifetime, const std::string& character_id);
    /// Empty before the first run.
    static std::string favorite_character(const Json& lifetime);
};

} // namespace profile
