/*
 * Turns a finished run into a score and the score into the player's rank, by figures read from a
 * table. run_score lists what the run earned and adds it up, apply books that total on the
 * profile, and the describe methods word the result for display. A level is not stored in the
 * profile: level_of derives it from rank points with the thresholds of points_for_level, so a
 * change to the curve moves existing players too.
 */
#include "profile/player_rank.h"

#include "base/format.h"
#include "base/number.h"
#include "i18n/i18n.h"

#include <algorithm>
#include <cmath>
#include <nlohmann/json.hpp>

namespace profile {
namespace {

int64_t stat(const std::map<std::string, int64_t>& stats, const char* key)
{
    const auto found = stats.find(key);
    return found == stats.end() ? 0 : found->second;
}

} // namespace

PlayerRank PlayerRank::read(const Json& file, const run::RunDifficulty& levels)
{
    PlayerRank ranks;
    ranks.history_max_ = std::max(1, get_int(file, "history_max", ranks.history_max_));
    const Json& score = get_object(file, "score");
    ranks.step_points_ = get_int(score, "step_points", ranks.step_points_);
    ranks.floor_points_ = get_int(score, "floor_points", ranks.floor_points_);
    ranks.clear_bonus_ = get_int(score, "clear_bonus", ranks.clear_bonus_);
    // One rate for each known difficulty, 1.0 where the table names none. Rates in the table for
    // unknown ids are ignored.
    for (const run::RunDifficulty::Level& level : levels.levels())
        ranks.difficulty_rates_[level.id] =
            get_real(get_object(score, "difficulty_rate"), level.id, 1.0);

    const Json& rank = get_object(file, "rank");
    // Both stay at 1 or more: max_level_ is a divisor in points_for_level, and a threshold of 0
    // would promote everyone at their first run.
    ranks.max_level_ = std::max(1, get_int(rank, "max_level", ranks.max_level_));
    ranks.grandmaster_points_ =
        std::max(1, get_int(rank, "grandmaster_points", ranks.grandmaster_points_));
    ranks.curve_ = get_real(rank, "curve", ranks.curve_);
    ranks.point_rate_ = get_real(rank, "point_rate", ranks.point_rate_);
    // Kept in the file's order. tier_of lets the last match win, so the tiers must be listed by
    // rising "from".
    for (const Json& tier : get_list(rank, "tiers"))
        ranks.tiers_.push_back(
            {get_int(tier, "from", 1),
             {get_text(tier, "name"), battle::parse_color(get_text(tier, "color"), 0xffffff)}});

    const Json& master = get_object(file, "grandmaster");
    ranks.grandmaster_ = {get_text(master, "name", tr("グランドマスター")),
                          battle::parse_color(get_text(master, "color"), 0xff6b8a)};
    ranks.win_base_ = get_int(master, "win_base", ranks.win_base_);
    ranks.win_rate_ = get_real(master, "win_rate", ranks.win_rate_);
    ranks.loss_min_ = get_int(master, "loss_min", ranks.loss_min_);
    ranks.loss_base_ = get_int(master, "loss_base", ranks.loss_base_);
    ranks.loss_rate_ = get_real(master, "loss_rate", ranks.loss_rate_);

    // A negative weight becomes 0, which roll_lottery never draws.
    for (const Json& entry : get_list(file, "lottery"))
        ranks.lottery_.push_back({get_real(entry, "rate", 1.0), get_text(entry, "label"),
                                  std::max(0, get_int(entry, "weight"))});
    return ranks;
}

// ---- Score

int PlayerRank::total_steps(const run::RunOutcome& outcome)
{
    // Floors before the current one count in full: on floor 3 of 20 steps each, 7 steps in, this
    // gives 2 * 20 + 7 = 47.
    return (outcome.floors_reached - 1) * outcome.steps_total + outcome.steps;
}

PlayerRank::Score PlayerRank::run_score(const run::RunOutcome& outcome,
                                        const std::map<std::string, int64_t>& stats) const
{
    const int steps = total_steps(outcome);
    const int floors = outcome.floors_cleared();
    Score score;
    score.items = {
        {tr("戦闘の評価"), saturate(stat(stats, "battle_score")),
         format("%d勝", stat(stats, "battles_won"))},
        {tr("進んだ距離"), steps * step_points_, format("%d歩", steps)},
        {tr("踏破した階層"), floors * floor_points_,
         format("%d階層 ", floors)}, // how many, not which
    };
    if (outcome.cleared)
        score.items.push_back({tr("全踏破ボーナス"), clear_bonus_, {}});
    // Summed as double, so that adding large items cannot overflow an int.
    double sum = 0.0;
    for (const RunRecord::ScoreItem& item : score.items)
        sum += double(item.points);
    const auto rate = difficulty_rates_.find(outcome.difficulty_id);
    score.rate = rate == difficulty_rates_.end() ? 1.0 : rate->second;
    // The difficulty's rate is in the total but in no item, so the items alone need not add up to
    // it; score.rate explains the gap.
    score.total = std::max(0, round_to_int(sum * score.rate));
    // The bonus builds on the total after the difficulty's rate. With a sum of 2000, a rate of 1.5
    // and a contract rate of 1.2, the total is 3000, the bonus 600 (shown as +20%) and the end
    // result 3600.
    if (outcome.contract_danger > 0 && outcome.contract_rate > 1.0) {
        const double more = outcome.contract_rate - 1.0;
        const int bonus = round_to_int(score.total * more);
        score.items.push_back(
            {tr("危険契約ボーナス"), bonus,
             format("危険度%d(+%d%%)", outcome.contract_danger, round_to_int(more * 100.0))});
        score.total = saturate(int64_t{score.total} + bonus);
    }
    return score;
}

// ---- Levels

int PlayerRank::points_for_level(int level) const
{
    if (level <= 1)
        return 0;
    // describe_points asks for the level after the last one; that is where grandmaster begins.
    if (level > max_level_)
        return grandmaster_points_;
    // Divides by max_level_, not by max_level_ - 1, so the last level still begins below the
    // grandmaster threshold. With the default figures, level 26 needs 50000 * 0.5^1.8, about 14359
    // points.
    return round_to_int(grandmaster_points_ * std::pow(double(level - 1) / max_level_, curve_));
}

// Climbs until the next threshold is out of reach. Points below 0 give level 1, and max_level_ is
// the ceiling however many there are.
int PlayerRank::level_of(int points) const
{
    int level = 1;
    while (level < max_level_ && points >= points_for_level(level + 1))
        level++;
    return level;
}

PlayerRank::Tier PlayerRank::tier_of(int level) const
{
    Tier tier{tr("ブロンズ"), 0xc98a52};
    for (const auto& [from, each] : tiers_)
        if (from <= level)
            tier = each;
    return tier;
}

PlayerRank::Display PlayerRank::describe(const PlayerProfile& profile) const
{
    if (!profile.grandmaster)
        return describe_points(profile.rank_points);
    return {grandmaster_.name, grandmaster_.color, max_level_, 1.0,
            format(tr("GMポイント %d(最高 %d)"), profile.gm_points, profile.gm_best)};
}

PlayerRank::Display PlayerRank::describe_points(int points) const
{
    const int level = level_of(points);
    const Tier tier = tier_of(level);
    const int low = points_for_level(level);
    const int high = points_for_level(level + 1);
    // After the last level comes the grandmaster title instead of a numbered rank.
    const std::string next =
        level >= max_level_ ? grandmaster_.name : format(tr("ランク%d"), level + 1);
    // With thresholds 1000 and 1500, 1200 points show as 0.4 with 300 to go. The divisor is at
    // least 1 because rounding can give two neighbouring levels the same threshold.
    return {format(tr("%s ランク%d"), tier.name, level), tier.color, level,
            std::clamp(double(points - low) / std::max(1, high - low), 0.0, 1.0),
            format(tr("%s まで あと %d pt(累計 %d pt)"), next, std::max(0, high - points), points)};
}

// ---- A run counts

PlayerRank::Lottery PlayerRank::roll_lottery(Random& random) const
{
    int64_t total = 0;
    for (const Lottery& each : lottery_)
        total += each.weight;
    if (total <= 0)
        return {};
    // Subtracts weights until the roll is used up. With weights 70, 20 and 10, a roll of 85 leaves
    // 15 after the first entry and -5 after the second, which wins. Without any weight the result
    // is the neutral rate of 1.0.
    int64_t rest = random.range(1, saturate(total));
    for (const Lottery& each : lottery_)
        if ((rest -= each.weight) <= 0)
            return each;
    return {};
}

RunRecord::RankChange PlayerRank::apply(PlayerProfile& profile, int score, bool cleared,
                                        Random& random) const
{
    Lottery lottery = roll_lottery(random);
    RunRecord::RankChange change{.grandmaster_before = profile.grandmaster,
                                 .points_before = profile.rank_points,
                                 .gm_before = profile.gm_points,
                                 .level_before = level_of(profile.rank_points)};
    if (profile.grandmaster) {
        if (cleared) {
            change.base = win_base_ + round_to_int(score * win_rate_);
            change.gain = round_to_int(change.base * lottery.rate);
        } else {
            // Losses ignore the lottery, so its rate and label must not appear in the record.
            lottery = {};
            // A better score softens the loss, down to loss_min_. By the default figures, a score
            // of 1000 costs 300 - 100 = 200, and one of 4000 costs 50.
            change.base = change.gain =
                -std::max(loss_min_, loss_base_ - round_to_int(score * loss_rate_));
        }
        profile.gm_points = std::max(0, saturate(int64_t{profile.gm_points} + change.gain));
        profile.gm_best = std::max(profile.gm_best, profile.gm_points);
        // The gain is restated as what really changed: a loss of 200 from 30 points counts as -30,
        // while base keeps -200.
        change.gain = profile.gm_points - change.gm_before;
    } else {
        change.base = round_to_int(score * point_rate_);
        change.gain = round_to_int(change.base * lottery.rate);
        profile.rank_points = saturate(int64_t{profile.rank_points} + change.gain);
        if (profile.rank_points >= grandmaster_points_) {
            // Points above the threshold are dropped, though change.gain still tells the full
            // gain. From here on rank_points stays put, which keeps level_of steady for
            // grandmasters.
            profile.rank_points = grandmaster_points_;
            profile.grandmaster = change.promoted = true;
            profile.gm_points = 0;
        }
    }
    change.rate = lottery.rate;
    change.label = lottery.label;
    change.grandmaster = profile.grandmaster;
    change.points = profile.rank_points;
    change.gm_points = profile.gm_points;
    change.level = level_of(profile.rank_points);
    change.levels_gained = change.level - change.level_before;
    return change;
}

} // namespace profile
