#pragma once

#include "base/saved_file.h"
#include "profile/run_record.h"

namespace profile {

/// The records of a save's last runs, newest first.
class RunHistory {
public:
    static std::string path_for_profile(const std::string& profile_path);
    /// Keeps at most `most` records.
    static RunHistory load_from(const std::string& path, int most = 50);
    static void delete_files(const std::string& path);

    /// An id that no record ever had.
    int take_id();
    void add(RunRecord record);
    /// False when the record is no longer there.
    bool mark_ranking_sent(int id);

    bool save() const;
    base::SavedFile file() const;
    Json to_json() const;

    const std::vector<RunRecord>& records() const { return records_; }
    const RunRecord* find(int id) const; // null for one that is no longer there

private:
    std::vector<RunRecord> records_;
    std::vector<base::JsonBox> saved_; // in the file: what other versions know of the runs stays
    int next_id_ = 1;
    std::string path_;
    size_t most_ = 50;
};

} // namespace profile
