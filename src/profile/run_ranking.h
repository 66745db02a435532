#pragma once

#include "profile/run_history.h"

namespace profile {

/// What the ranking keeps of a run. It may outlive the run's record.
struct RankedRun {
    static RankedRun make(const RunRecord& record);
    Json to_json() const;
    static RankedRun from_json(const Json& record);

    int id = 0;
    int record_id = 0; // in the history
    int64_t date = 0;
    std::string character_id, character_name;
    std::string difficulty_id, difficulty_name;
    int contract_danger = 0;
    bool cleared = false;
    int floors_reached = 1;
    int64_t score = 0, alert_points = 0, play_usec = 0;
    int deck_size = 0;
    int64_t overkill = 0, turns = 0, damage_taken = 0, money_earned = 0;
    int64_t battles_won = 0, enemies_killed = 0, evolves = 0, max_hit = 0;
};

/// The best runs of a save in seven categories, overall and by character.
class RunRanking {
public:
    struct Category {
        const char* id;
        int64_t RankedRun::*value;
        bool higher; // more is better
        bool clear_only;
    };
    static constexpr Category CATEGORIES[] = {
        {"score", &RankedRun::score, true, false},
        {"overkill", &RankedRun::overkill, true, true},
        {"turns", &RankedRun::turns, false, true},
        {"damage_taken", &RankedRun::damage_taken, false, true},
        {"alert", &RankedRun::alert_points, true, true},
        {"money", &RankedRun::money_earned, true, false},
        {"time", &RankedRun::play_usec, false, true},
    };
    static const Category* category_of(std::string_view id); // null for an unknown one

    static std::string path_for_profile(const std::string& profile_path);
    /// Without a file it is made anew from the history.
    static RunRanking load_from(const std::string& path, const RunHistory* history, int keep = 10);
    static void delete_files(const std::string& path);

    /// The places that the run has won, from 1, by category.
    std::map<std::string, int> add(const RunRecord& record);
    /// The best first. Without a character: of all; without a count: as many as are kept.
    std::vector<const RankedRun*> top(std::string_view category_id,
                                      const std::string& character_id = {}, int count = 0) const;

    bool save() const;
    base::SavedFile file() const;
    Json to_json() const;

private:
    struct Entry {
        RankedRun run;
        base::JsonBox saved; // in the file: what other versions know of the run stays
    };
    void trim();

    std::string path_;
    int keep_ = 10;
    int next_id_ = 1;
    std::vector<Entry> entries_;
};

} // namespace profile
