/*
 * Closes a run: it derives the outcome, pays and scores it, builds the record, and writes all of
 * it in one commit. close_run drives the helpers above it, and their order matters, since the
 * record needs the score and rank, the history needs the finished record, and the lifetime figures
 * are taken from the history. The profile is changed in memory first and put back if the commit
 * fails.
 */
#include "profile/run_closing.h"

#include "base/clock.h"
#include "base/platform.h"
#include "i18n/i18n.h"
#include "profile/run_ranking.h"
#include "run/map/god_floor.h"
#include "run/map/map_config.h"
#include "run/rules/run_contracts.h"
#include "run/rules/run_difficulty.h"
#include "run/rules/run_figures.h"
#include "run/state/run_save.h"
#include "run/state/run_stats.h"

#include <nlohmann/json.hpp>

namespace profile {
namespace {

run::RunOutcome outcome_of(const ProfileData& data, const PlayerProfile& profile,
                           const run::RunCore& run)
{
    // A run that has no end yet is closed as given up.
    const run::RunEnd end = run.end.value_or(run::RunEnd{.gave_up = true});
    const run::MapConfig& map = *data.run->map;
    // Reaching the god floor already counts as cleared, even if the player then loses or gives up
    // there.
    run::RunOutcome outcome = run::RunOutcome::make(
        run.state.character_id, end.cleared || map.is_god_floor(run.map_index), run.map_index,
        map.maps, run.map.current().row, map.steps);

    // The difficulty that the run started with counts. The profile's choice, which is meant for
    // the next run, only fills in when the run names none.
    const run::RunDifficulty::Level& difficulty = data.run->difficulty->level(
        run.start.difficulty_id.empty() ? profile.difficulty_id : run.start.difficulty_id);
    outcome.difficulty_id = difficulty.id;
    outcome.reward_rate = difficulty.reward_rate;
    const run::RunContracts& contracts = *data.run->contracts;
    outcome.contract_ids = contracts.normalize(run.state.contracts);
    outcome.contract_danger = contracts.danger_total(outcome.contract_ids);
    outcome.contract_rate = contracts.reward_rate(outcome.contract_ids);
    // Takes both: giving up and not one battle won. Someone beaten in the first battle has not
    // forfeited.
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

std::string end_reason(const std::optional<run::RunEnd>& end)
{
    if (!end || end->gave_up)
        return RunRecord::END_GIVE_UP;
    // Any reason other than these two is recorded as "hp".
    return end->reason == "time_up" || end->reason == "fatigue" ? end->reason : "hp";
}

RunRecord record_of(const ProfileData& data, const run::RunCore& core,
                    const run::RunOutcome& outcome, const std::string& difficulty_name)
{
    const run::RunState& run = core.state;
    const run::RunFigures figures(core);
    // May find nothing; the id then serves as the name.
    const battle::Character* character = data.cards().characters().find(run.character_id);
    RunRecord record{
        .date = base::unix_time(),
        .game_version = base::game_version(),
        .character_id = run.character_id,
        .character_name = I18n::source_of(character ? character->name : run.character_id),
        .difficulty_id = outcome.difficulty_id,
        .difficulty_name = I18n::source_of(difficulty_name),
        .contracts = outcome.contract_ids,
        .contract_danger = outcome.contract_danger,
        .title_override = I18n::source_of(outcome.title_override),
        .badge = I18n::source_of(outcome.badge),
        .cleared = outcome.cleared,
        .floors_reached = outcome.floors_reached,
        .floors_total = outcome.floors_total,
        .steps = outcome.steps,
        .steps_total = outcome.steps_total,
        .end_reason = outcome.cleared ? RunRecord::END_CLEAR : end_reason(core.end),
        .last_enemy = I18n::source_of(run.last_enemy_name),
        .play_usec = run.play_usec,
        .debug_used = run.debug_used,
        .custom_cards = run.custom_cards,
        .time_split = run.time_split,
        .floor_usec = run.floor_usec,
        .battle_times = run.battle_times,
        .stats = run.stats,
        .money_end = run.money,
        .max_hp = figures.max_hp(),
        .alert_points = run.alert_points,
        .events_seen = int(run.seen_events.size()),
        .deck = run.deck,
        .deck_size = int(run.deck.size()),
        .card_uses = run.card_uses,
        .enemy_wins = run.enemy_wins,
        .card_offers = run.card_offers,
        .card_picks = run.card_picks,
    };
    // Clear time, god floor figures and remaining HP are filled in for cleared runs alone. A run
    // without a clear time of its own uses its whole play time.
    if (outcome.cleared) {
        record.clear_usec = run.clear_usec > 0 ? run.clear_usec : run.play_usec;
        record.god_usec = run.god_usec;
        record.god_turns = run.god_turns;
        record.hp_end = figures.current_hp();
    }
    for (const std::string& id : run.relic_ids)
        if (data.cards().relics().find(id)) // those of charms are made for the run alone
            record.relics.push_back(id);
    for (const Json& charm : *core.start.charms)
        record.charms.push_back(charm::Charm::from_json(charm));
    return record;
}

// Expects the history to hold the new run already, at the front; an empty history would break
// records.front().
void add_to_lifetime(PlayerProfile& profile, const RunHistory& history, bool forfeited)
{
    const std::vector<RunRecord>& records = history.records();
    Json& lifetime = *profile.lifetime;
    // Catches up once on older records, from the back of the list to index 1. Index 0 is the new
    // run, left to add_lifetime below. With three records, the loop visits 2 and then 1.
    if (!find(lifetime, "char_stats")) // from before they were counted
        for (size_t i = records.size(); i-- > 1;)
            RunRecord::add_char_stats(lifetime, records[i]);
    RunRecord::add_lifetime(lifetime, records.front());
    if (!forfeited)
        lifetime["results"] = get_int64(lifetime, "results") + 1;
}

RunHistory load_history(const ProfileData& data, const PlayerProfile& profile)
{
    return RunHistory::load_from(RunHistory::path_for_profile(profile.path),
                                 data.rank.history_max());
}

} // namespace

RunClosing close_run(const ProfileData& data, PlayerProfile& profile, const run::RunCore& run,
                     Random& random)
{
    // A full copy, since the steps below change the profile in several places before it is known
    // whether the files can be written.
    const PlayerProfile before = profile;
    RunClosing closing{.outcome = outcome_of(data, profile, run)};
    const run::RunOutcome& outcome = closing.outcome;
    closing.difficulty_name = data.run->difficulty->level(outcome.difficulty_id).name;

    profile.mark_run_found(run.state);
    closing.payment = data.rewards.pay(outcome, data.cards(), profile, random);
    PlayerRank::Score score = data.rank.run_score(outcome, run.state.stats);
    // Replaces the whole score, so the total is 0 and a single line tells why.
    if (outcome.forfeited)
        score = {.items = {{tr("最初の敵を倒す前にあきらめた"), 0, tr("報酬なし")}}};
    // These texts were made with tr; like the record's other texts, they pass through source_of
    // before they are saved.
    for (RunRecord::ScoreItem& item : score.items)
        item = {I18n::source_of(item.label), item.points, I18n::source_of(item.detail)};

    RunHistory history = load_history(data, profile);
    // Is handed the history while this run is not yet in it; the run joins the ranking by add
    // below.
    RunRanking ranking =
        RunRanking::load_from(RunRanking::path_for_profile(profile.path), &history);
    // A reference into closing, so everything filled in below also reaches the caller.
    RunRecord& record = closing.record = record_of(data, run, outcome, closing.difficulty_name);
    record.id = history.take_id();
    record.score = score.total;
    record.score_items = std::move(score.items);
    // Applies to forfeited runs too. Their score of 0 earns no rank points, but costs a
    // grandmaster the full loss_base_, 300 by default, as far as there are points to lose.
    record.rank = data.rank.apply(profile, score.total, outcome.cleared, random);
    if (!outcome.forfeited)
        record.ranking = ranking.add(record);
    // Only now is the record complete, with its rank and ranking in place. add_to_lifetime reads
    // it back from the history, so it has to come after this.
    history.add(record);
    add_to_lifetime(profile, history, outcome.forfeited);

    base::SavedTogether files;
    files.save(PlayerProfile::file(profile.path), profile.to_json());
    files.save(history.file(), history.to_json());
    files.save(ranking.file(), ranking.to_json());
    // Part of the same commit: if the run's save outlived the others, the run could be closed
    // again.
    files.remove(run::RunSave::file(run::RunSave::path_for_profile(profile.path)));
    closing.saved = files.commit();
    // Undoes the rewards, rank, codex and lifetime changes in memory, so that the profile matches
    // its file and closing can be tried again.
    if (!closing.saved)
        profile = before;
    return closing;
}

void mark_ranking_sent(const ProfileData& data, const PlayerProfile& profile, int record_id)
{
    RunHistory history = load_history(data, profile);
    // Writes the file only if the history reports that it marked the record.
    if (history.mark_ranking_sent(record_id))
        history.save();
}

} // namespace profile
