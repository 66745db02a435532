/*
 * Keeps one save slot in memory, writes it to disk, and resumes or creates the run that belongs to
 * it. load_data() has to come first, since read_slots() and open() read data_; open() then
 * provides the profile that play time, run and home state work on. The path of the run's file is
 * derived from the path of the profile. Both ways to get a run go through run_keeper(), which
 * notes in run_kept_ how each save went.
 */
#include "ui/game/player_save.h"

#include "base/files.h"
#include "base/format.h"
#include "base/platform.h"
#include "i18n/i18n.h"
#include "profile/run_history.h"
#include "profile/run_start.h"
#include "run/run_session.h"
#include "run/state/run_save.h"
#include "ui/app.h"
#include "ui/show_data.h"

#include <nlohmann/json.hpp>

namespace ui {

using profile::PlayerProfile;
using profile::ProfileData;
using profile::SaveSlots;
using run::RunSave;
using run::RunSession;

void PlayerSave::load_data()
{
    if (data_) { // in another language
        app().data = battle::BattleData::load();
        app().shows = ShowData::load(*app().data);
    }
    app().run_data = run::RunData::load(app().data);
    data_ = ProfileData::load(app().run_data);
    // A loaded profile lives on through a change of language, so it is pointed to the new charm
    // definitions.
    if (profile_)
        profile_->defs = data_->charms;
}

std::vector<SaveSelectView::Slot> PlayerSave::read_slots() const
{
    std::vector<SaveSelectView::Slot> slots;
    for (int slot = 1; slot <= SaveSlots::COUNT; ++slot)
        slots.push_back(SaveSlots::summary(slot, data_->charms, data_->cards()));
    return slots;
}

void PlayerSave::open(int slot)
{
    profile_ = PlayerProfile::load_from(data_->charms, SaveSlots::profile_path(slot));
    saved_usec_ = profile_->play_usec;
    open_ = true;
}

void PlayerSave::pass_time(int64_t microseconds)
{
    if (open_)
        profile_->play_usec += microseconds;
}

bool PlayerSave::is_due() const
{
    constexpr int64_t SAVE_TIME_AFTER = 60'000'000; // microseconds
    // A slot opened at 100'000'000 is due at 160'000'000, since open() starts the count at the
    // loaded play time.
    return open_ && profile_->play_usec - saved_usec_ >= SAVE_TIME_AFTER;
}

bool PlayerSave::write()
{
    if (!open_)
        return true;
    // The mark moves on even if the save fails, which keeps is_due() from being true again at
    // once.
    saved_usec_ = profile_->play_usec;
    return profile_->save();
}

void PlayerSave::reset()
{
    constexpr int SHOP_MONEY = 9'999'999;
    // A copy, because emplace() below destroys the profile that owns the string.
    const std::string path = profile_->path;
    RunSave::clear(run_path());
    profile::RunHistory::delete_files(profile::RunHistory::path_for_profile(path));
    PlayerProfile::delete_files(path);
    profile_.emplace(data_->charms, path);
    profile_->shop_money = SHOP_MONEY;
    write();
}

// ---- Its run

std::string PlayerSave::run_path() const
{
    return RunSave::path_for_profile(profile_->path);
}

RunSession::OnSave PlayerSave::run_keeper()
{
    // The callback holds this object, which therefore has to outlive the run.
    return [this](const Json& document) { run_kept_ = profile::keep_run(*profile_, document); };
}

std::unique_ptr<RunSession> PlayerSave::resume_run()
{
    const std::optional<Json> saved = RunSave::load_data(run_path());
    if (!saved)
        return nullptr;
    std::unique_ptr<RunSession> run = RunSession::resume(
        data_->run, profile::resumed_run_start(*data_, *saved), *saved, run_keeper());
    // The caller gets null, as if there were no run, and the file is cleared so that it is not
    // offered again.
    if (!run) { // too damaged to go on
        base::set_aside(run_path());
        RunSave::clear(run_path());
    }
    return run;
}

std::unique_ptr<RunSession> PlayerSave::create_run(const std::string& character)
{
    return RunSession::create(data_->run, profile::run_start(*data_, *profile_, character),
                              run_keeper());
}

HomeState PlayerSave::home_state() const
{
    HomeState state{.charms = profile_->charm_count(),
                    .max_charms = data_->charms->max_owned,
                    .shop_money = profile_->shop_money,
                    .navi_picture = data_->tutorial.navi_image(),
                    .community_url = base::community_address()};
    if (base::get_int(*profile_->lifetime, "clears") == 0) // who has seen the gods knows the way
        state.invitation = data_->tutorial.home_prompt(*profile_);
    if (const std::optional<Json> saved = RunSave::load_data(run_path())) {
        const std::string id = base::get_text(base::get_object(*saved, "run"), "character_id");
        const battle::Character* character = data_->cards().characters().find(id);
        // map_index counts from 0, so 0 is shown as map 1. A character that is not known appears
        // by its id.
        state.resume_text = format(tr("%s・地図%d枚目"), character ? character->name : id,
                                   base::get_int(*saved, "map_index") + 1);
    }
    return state;
}

} // namespace ui
