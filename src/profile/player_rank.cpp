#include "profile/player_rank.h"

#include "base/format.h"
#include "base/number.h"
#include "base/text.h"
#include "i18n/i18n.h"

#include <algorithm>
#include <cmath>
#include <nlohmann/json.hpp>

namespace profile {
namespace {

const Json& rank(const Json& config)
{
    return get_object(config, "rank");
}

int64_t stat(const std::map<std::string, int64_t>& stats, const char* key)
{
    const auto found = stats.find(key);
    return found == stats.end() ? 0 : found->second;
}

} // namespace

int PlayerRank::history_max(const Json& config)
{
    return std::max(1, get_int(config, "history_max", 50));
}

int PlayerRank::max_level(const Json& config)
{
    return std::max(1, get_int(rank(config), "max_level", 50));
}

int PlayerRank::grandmaster_points(const Json& config)
{
    return std::max(1, get_int(rank(config), "grandmaster_points", 50000));
}

// ---- Score

int PlayerRank::total_steps(const run::RunOutcome& outcome)
{
    return (outcome.floors_reached - 1) * outcome.steps_total + outcome.steps;
}

PlayerRank::Score PlayerRank::run_score(const Json& config, const run::RunOutcome& outcome,
                                        const std::map<std::string, int64_t>& stats)
{
    const Json& values = get_object(config, "score");
    const int steps = total_steps(outcome);
    const int floors = outcome.floors_cleared();
    Score score;
    score.items = {
        {tr("戦闘の評価"), saturate(stat(stats, "battle_score")),
         format("%d勝", stat(stats, "battles_won"))},
        {tr("進んだ距離"), steps * get_int(values, "step_points", 10), format("%d歩", steps)},
        {tr("踏破した階層"), floors * get_int(values, "floor_points", 150),
         format("%d階層 ", floors)}, // how many, not which
    };
    if (outcome.cleared)
        score.items.push_back({tr("全踏破ボーナス"), get_int(values, "clear_bonus", 1000), {}});
    double sum = 0.0;
    for (const RunRecord::ScoreItem& item : score.items)
        sum += double(item.points);
    score.rate = get_real(get_object(values, "difficulty_rate"), outcome.difficulty_id, 1.0);
    score.total = std::max(0, round_to_int(sum * score.rate));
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

int PlayerRank::points_for_level(const Json& config, int level)
{
    const int highest = max_level(config);
    const int all = grandmaster_points(config);
    if (level <= 1)
        return 0;
    if (level > highest)
        return all;
    return round_to_int(
        all * std::pow(double(level - 1) / highest, get_real(rank(config), "curve", 1.8)));
}

int PlayerRank::level_of(const Json& config, int points)
{
    int level = 1;
    while (level < max_level(config) && points >= points_for_level(config, level + 1))
        level++;
    return level;
}

PlayerRank::Tier PlayerRank::tier_of(const Json& config, int level)
{
    Tier tier{tr("ブロンズ"), 0xc98a52};
    for (const Json& entry : get_list(rank(config), "tiers"))
        if (get_int(entry, "from", 1) <= level)
            tier = {get_text(entry, "name"),
                    battle::parse_color(get_text(entry, "color"), 0xffffff)};
    return tier;
}

PlayerRank::Tier PlayerRank::grandmaster(const Json& config)
{
    const Json& values = get_object(config, "grandmaster");
    return {get_text(values, "name", tr("グランドマスター")),
            battle::parse_color(get_text(values, "color"), 0xff6b8a)};
}

PlayerRank::Display PlayerRank::describe(const Json& config, const PlayerProfile& profile)
{
    if (!profile.grandmaster)
        return describe_points(config, profile.rank_points);
    const Tier tier = grandmaster(config);
    return {tier.name, tier.color, max_level(config), 1.0,
            format(tr("GMポイント %d(最高 %d)"), profile.gm_points, profile.gm_best)};
}

PlayerRank::Display PlayerRank::describe_points(const Json& config, int points)
{
    const int level = level_of(config, points);
    const Tier tier = tier_of(config, level);
    const int low = points_for_level(config, level);
    const int high = points_for_level(config, level + 1);
    const std::string next =
        level >= max_level(config) ? grandmaster(config).name : format(tr("ランク%d"), level + 1);
    return {format(tr("%s ランク%d"), tier.name, level), tier.color, level,
            std::clamp(double(points - low) / std::max(1, high - low), 0.0, 1.0),
            format(tr("%s まで あと %d pt(累計 %d pt)"), next, std::max(0, high - points), points)};
}

// ---- A run counts

PlayerRank::Lottery PlayerRank::roll_lottery(const Json& config, Random& random)
{
    int64_t total = 0;
    for (const Json& entry : get_list(config, "lottery"))
        total += std::max(0, get_int(entry, "weight"));
    if (total <= 0)
        return {};
    int64_t rest = random.range(1, saturate(total));
    for (const Json& entry : get_list(config, "lottery")) {
        rest -= std::max(0, get_int(entry, "weight"));
        if (rest <= 0)
            return {get_real(entry, "rate", 1.0), get_text(entry, "label")};
    }
    return {};
}

RunRecord::RankChange PlayerRank::apply(const Json& config, PlayerProfile& profile, int score,
                                        bool cleared, Random& random)
{
    Lottery lottery = roll_lottery(config, random);
    const Json& values = get_object(config, "grandmaster");
    RunRecord::RankChange change{.grandmaster_before = profile.grandmaster,
                                 .points_before = profile.rank_points,
                                 .gm_before = profile.gm_points,
                                 .level_before = level_of(config, profile.rank_points)};
    if (profile.grandmaster) {
        if (cleared) {
            change.base = get_int(values, "win_base", 100) +
                          round_to_int(score * get_real(values, "win_rate", 0.1));
            change.gain = round_to_int(change.base * lottery.rate);
        } else {
            lottery = {};
            change.base = change.gain =
                -std::max(get_int(values, "loss_min", 50),
                          get_int(values, "loss_base", 300) -
                              round_to_int(score * get_real(values, "loss_rate", 0.1)));
        }
        profile.gm_points = std::max(0, saturate(int64_t{profile.gm_points} + change.gain));
        profile.gm_best = std::max(profile.gm_best, profile.gm_points);
        change.gain = profile.gm_points - change.gm_before;
    } else {
        change.base = round_to_int(score * get_real(rank(config), "point_rate", 1.0));
        change.gain = round_to_int(change.base * lottery.rate);
        profile.rank_points = saturate(int64_t{profile.rank_points} + change.gain);
        if (profile.rank_points >= grandmaster_points(config)) {
            profile.rank_points = grandmaster_points(config);
            profile.grandmaster = change.promoted = true;
            profile.gm_points = 0;
        }
    }
    change.rate = lottery.rate;
    change.label = lottery.label;
    change.grandmaster = profile.grandmaster;
    change.points = profile.rank_points;
    change.gm_points = profile.gm_points;
    change.level = level_of(config, profile.rank_points);
    change.levels_gained = change.level - change.level_before;
    return change;
}

} // namespace profile
