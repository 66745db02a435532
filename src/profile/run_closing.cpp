#include "profile/run_closing.h"

#include "i18n/i18n.h"
#include "profile/run_ranking.h"
#include "profile/run_record.h"
#include "run/map/god_floor.h"
#include "run/map/map_config.h"
#include "run/rules/run_contracts.h"
#include "run/rules/run_difficulty.h"
#include "run/state/run_save.h"
#include "run/state/run_stats.h"

#include <nlohmann/json.hpp>

namespace profile {
namespace {

run::RunOutcome outcome_of(const ProfileData& data, const PlayerProfile& profile,
                           const run::RunCore& run)
{
    const run::RunEnd end = run.end.value_or(run::RunEnd{.gave_up = true});
    const run::MapConfig& map = *data.run->map;
    run::RunOutcome outcome = run::RunOutcome::make(
        run.state.character_id, end.cleared || map.is_god_floor(run.map_index), run.map_index,
        map.maps, run.map.current().row, map.steps);

    const run::RunDifficulty difficulty(*data.run->difficulty);
    outcome.difficulty_id = difficulty.resolve(
        run.start.difficulty_id.empty() ? profile.difficulty_id : run.start.difficulty_id);
    outcome.reward_rate = difficulty.reward_rate(outcome.difficulty_id);
    const run::RunContracts contracts(*data.run->contracts);
    outcome.contract_ids = contracts.normalize(run.state.contracts);
    outcome.contract_danger = contracts.danger_total(outcome.contract_ids);
    outcome.contract_rate = contracts.reward_rate(outcome.contract_ids);
    outcome.forfeited =
        end.gave_up && run::RunStats::get_value(run.state.stats, "battles_won") <= 0;

    const auto& titles = data.run->god_floor->result;
    if (end.god_result == "slain") {
        outcome.title_override = titles.slain;
        outcome.badge = end.blessed ? "" : titles.transcend;
    } else if (end.god_result == "lost") {
        outcome.title_override = titles.lost;
    }
    return outcome;
}

std::string end_reason(const run::RunEnd& end)
{
    if (end.gave_up)
        return RunRecord::END_GIVE_UP;
    return end.reason == "time_up" || end.reason == "fatigue" ? end.reason : "hp";
}

void add_to_lifetime(PlayerProfile& profile, const RunHistory& history, bool forfeited)
{
    Json& lifetime = *profile.lifetime;
    if (!find(lifetime, "char_stats")) // from before they were counted
        for (size_t i = history.records.size(); i-- > 1;)
            RunRecord::add_char_stats(lifetime, *history.records[i]);
    RunRecord::add_lifetime(lifetime, *history.records.front());
    if (!forfeited)
        lifetime["results"] = get_int64(lifetime, "results") + 1;
}

RunHistory load_history(const ProfileData& data, const PlayerProfile& profile)
{
    return RunHistory::load_from(RunHistory::path_for_profile(profile.path),
                                 PlayerRank::history_max(*data.player_rank));
}

} // namespace

RunClosing close_run(const ProfileData& data, PlayerProfile& profile, const run::RunCore& run,
                     Random& random)
{
    const PlayerProfile before = profile;
    run::RunState state = run.state;
    RunClosing closing{.outcome = outcome_of(data, profile, run)};
    const run::RunOutcome& outcome = closing.outcome;
    closing.difficulty_name =
        run::RunDifficulty(*data.run->difficulty).name_of(outcome.difficulty_id);
    if (outcome.cleared && state.clear_usec <= 0)
        state.clear_usec = state.play_usec;

    profile.mark_run_found(state);
    closing.payment = data.rewards.pay(outcome, data.cards(), profile, random);
    PlayerRank::Score score = PlayerRank::run_score(*data.player_rank, outcome, state.stats);
    if (outcome.forfeited)
        score = {.items = {{tr("最初の敵を倒す前にあきらめた"), 0, tr("報酬なし")}}};
    const Json rank =
        PlayerRank::apply(*data.player_rank, profile, score.total, outcome.cleared, random);

    RunHistory history = load_history(data, profile);
    RunRanking ranking =
        RunRanking::load_from(RunRanking::path_for_profile(profile.path), &history);
    Json& record = history.add(
        RunRecord::build({.outcome = outcome,
                          .run = state,
                          .data = data.battle(),
                          .relics = run.start.relics,
                          .charms = *run.start.charms,
                          .difficulty_name = closing.difficulty_name,
                          .end_reason = end_reason(run.end.value_or(run::RunEnd{.gave_up = true})),
                          .score = score,
                          .rank = rank}));
    if (!outcome.forfeited)
        record["ranking"] = ranking.add(record);
    add_to_lifetime(profile, history, outcome.forfeited);
    closing.record = base::JsonBox(record);

    base::SavedTogether files;
    files.save(PlayerProfile::file(profile.path), profile.to_json());
    files.save(history.file(), history.to_json());
    files.save(ranking.file(), ranking.to_json());
    files.remove(run::RunSave::file(run::RunSave::path_for_profile(profile.path)));
    closing.saved = files.commit();
    if (!closing.saved)
        profile = before;
    return closing;
}

void mark_ranking_sent(const ProfileData& data, const PlayerProfile& profile, int record_id)
{
    RunHistory history = load_history(data, profile);
    if (history.mark_ranking_sent(record_id))
        history.save();
}

} // namespace profile
