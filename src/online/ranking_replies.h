#pragma once

#include "profile/run_record.h"

namespace online {

// What the ranking service says, read from `OnlineRanking::read_reply`. An `error` is a code for
// `OnlineRanking::error_text`; the rest then says nothing.

/// A list of runs that players have sent, or of the cards in their decks.
struct RankingReply {
    struct Entry {
        int place = 0; // 0: none was told
        std::string name, player_id;
        int64_t run_id = 0, date = 0;
        std::string character_id, character_name, difficulty_name;
        int contract_danger = 0;
        bool custom = false; // with cards or charms of the player's own
        int64_t score = 0, god_usec = 0;
        int god_turns = 0, alert_points = 0;
    };
    struct Card {
        std::string card_id;
        int64_t runs = 0, copies = 0;
    };
    static RankingReply from_json(const Json& reply);

    std::string error;
    std::vector<std::string> versions; // that runs were sent from
    int players = 0;
    int64_t runs = 0; // whose cards were counted
    std::vector<Entry> entries;
    std::vector<Card> cards;
};

/// One run in full.
struct RunReply {
    static RunReply from_json(const Json& reply);

    std::string error;
    std::string name; // of its player
    profile::RunRecord record;
};

/// Where a run stands that the service has just taken.
struct SubmitReply {
    struct Place {
        int rank = 0; // 0: not in that list
        int players = 0;
    };
    static SubmitReply from_json(const Json& reply);

    std::string error;
    std::string version;
    bool custom = false;
    Place overall, today, of_character, of_custom, god_time, alert, turns;
    bool is_best = false; // of the player's own
    int64_t best_score = 0;
    int best_rank = 0;
};

} // namespace online
