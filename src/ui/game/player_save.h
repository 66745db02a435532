#pragma once

#include "profile/player_profile.h"
#include "profile/profile_data.h"
#include "ui/home/home_view.h"
#include "ui/home/save_select_view.h"

namespace run {
class RunSession;
}

namespace ui {

/// The save that the player has chosen, its run, and the game's data in his language.
class PlayerSave {
public:
    using Data = std::shared_ptr<const profile::ProfileData>;

    /// Also after a change of language. Whoever still shows the old texts keeps their data.
    void load_data();
    const Data& data() const { return data_; } // null before that
    std::vector<SaveSelectView::Slot> read_slots() const;

    void open(int slot);
    /// Nothing is written any more: the player may delete it.
    void close() { open_ = false; }
    bool is_open() const { return open_; }
    profile::PlayerProfile& profile() { return *profile_; }

    void pass_time(int64_t microseconds);
    bool is_due() const; // to be written, for its play time alone
    bool write();        // false when the disk does not take it
    /// For developers: from the beginning, but for the best runs.
    void reset();

    // ---- Its run
    /// The one that was left, or null.
    std::unique_ptr<run::RunSession> resume_run();
    std::unique_ptr<run::RunSession> create_run(const std::string& character);
    bool run_kept() const { return run_kept_; } // as it stands, on the disk

    HomeState home_state() const;

private:
    std::string run_path() const;
    std::function<void(const Json& document)> run_keeper();

    Data data_;
    std::optional<profile::PlayerProfile> profile_;
    bool open_ = false;
    int64_t saved_usec_ = 0; // play time when it was last written
    bool run_kept_ = true;
};

} // namespace ui
