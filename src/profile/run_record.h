#pragma once

#include "battle/data/battle_data.h"
#include "profile/player_rank.h"
#include "run/state/run_state.h"

namespace profile {

/// A finished run as one record of its own: for the history, the ranking and the screens that show
/// them. Records live long, so they are read like any file.
class RunRecord {
public:
    static constexpr const char* END_CLEAR = "clear";
    static constexpr const char* END_GIVE_UP = "give_up";

    struct Source {
        const run::RunOutcome& outcome;
        const run::RunState& run;
        const battle::BattleData& data;
        const std::vector<std::shared_ptr<const battle::RelicDef>>& relics; // made for this run
        const Json& charms;
        std::string difficulty_name;
        std::string end_reason; // "give_up", "hp", "time_up", "fatigue"
        const PlayerRank::Score& score;
        const Json& rank;
    };
    static Json build(const Source& source);

    // ---- How it is told
    /// "character_name" and its like: kept in the source language, told in the player's.
    static std::string name(const Json& record, std::string_view key);
    /// "22勝" of an item of the score.
    static std::string score_detail(const Json& item);
    static std::string result_title(const Json& record);
    static std::string result_badge(const Json& record);
    static std::string result_heading(const Json& record);
    static std::string result_detail(const Json& record);
    static std::string date_text(const Json& record);

    // ---- All runs of a profile together
    static void add_lifetime(Json& lifetime, const Json& record);
    static void add_char_stats(Json& lifetime, const Json& record);
    static const Json& char_stats(const Json& lifetime, const std::string& character_id);
    /// Empty before the first run.
    static std::string favorite_character(const Json& lifetime);
};

} // namespace profile
