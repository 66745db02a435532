#pragma once

#include "profile/run_history.h"

#include <map>

namespace profile {

/// The best runs of a save in seven categories, overall and by character.
class RunRanking {
public:
    struct Category {
        const char* id;
        const char* key; // of the entry's value that counts
        bool higher;     // more is better
        bool clear_only;
    };
    static constexpr Category CATEGORIES[] = {
        {"score", "score", true, false},       {"overkill", "overkill", true, true},
        {"turns", "turns", false, true},       {"damage_taken", "damage_taken", false, true},
        {"alert", "alert_points", true, true}, {"money", "money_earned", true, false},
        {"time", "play_usec", false, true},
    };
    static const Category* category_of(std::string_view id); ///< null for an unknown one

    static std::string path_for_profile(const std::string& profile_path);
    /// Without a file it is made anew from the history.
    static RunRanking load_from(const std::string& path, const RunHistory* history, int keep = 10);
    static void delete_files(const std::string& path);

    static Json entry_from_record(const Json& record);
    /// The places that the run has won, from 1, by category.
    std::map<std::string, int> add(const Json& record);
    /// The best first. Without a character: of all; without a count: as many as are kept.
    std::vector<const Json*> top(std::string_view category_id, const std::string& character_id = {},
                                 int count = 0) const;

    bool save() const;
    base::SavedFile file() const;
    Json to_json() const;

private:
    void trim();

    std::string path_;
    int keep_ = 10;
    int next_id_ = 1;
    std::vector<base::JsonBox> entries_;
};

} // namespace profile
