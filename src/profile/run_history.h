#pragma once

#include "base/json_box.h"
#include "base/saved_file.h"

#include <vector>

namespace profile {

/// The records of a save's last runs, newest first.
class RunHistory {
public:
    static std::string path_for_profile(const std::string& profile_path);
    /// Keeps at most `most` records.
    static RunHistory load_from(const std::string& path, int most = 50);
    static void delete_files(const std::string& path);

    /// Gives the record its "id", which no other ever had. The reference holds until the next.
    Json& add(Json record);
    /// False when the record is no longer there.
    bool mark_ranking_sent(int id);

    bool save() const;
    base::SavedFile file() const;
    Json to_json() const;

    std::vector<base::JsonBox> records;
    int next_id = 1;

private:
    std::string path_;
    size_t most_ = 50;
};

} // namespace profile
