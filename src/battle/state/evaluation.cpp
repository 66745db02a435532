/*
 * Scores a won battle and turns the rank into money. evaluate adds points for speed, for overkill
 * and for bonuses, lists each as an item in the player's language, and takes the rank from the
 * sum. The bonuses helper weighs every bonus, earned or not, and evaluate drops those without
 * points. rank_money stands apart: it takes the finished rank, the kind of node and the floor.
 */
#include "battle/state/evaluation.h"

#include "base/format.h"
#include "base/number.h"
#include "i18n/i18n.h"

#include <algorithm>
#include <cmath>

namespace battle {

namespace {

/// The value listed under a name, in the file's order.
template <class Value>
Value listed(const std::vector<std::pair<std::string, Value>>& table, const std::string& name,
             Value fallback)
{
    // The first match wins if a name is listed twice.
    for (const auto& [key, value] : table)
        if (key == name)
            return value;
    return fallback;
}

/// One bonus as the result panel shows it; without points it is left out.
struct Bonus {
    const char* id;
    int points;
    // Label and detail are keys for tr, not yet translated.
    const char* label;
    const char* detail;
    int number = 0; // filled into the detail
};

std::vector<Bonus> bonuses(const BattleStatistics& stats, const EvaluationConfig& config)
{
    // Points for each, up to the bonus's max: 3 times 5 points with a max of 10 gives 10.
    const auto counted = [](int count, const EvaluationConfig::Bonus& bonus) {
        return saturate(std::min(int64_t{bonus.max}, int64_t{count} * bonus.points));
    };
    const auto when = [](bool earned, const EvaluationConfig::Bonus& bonus) {
        return earned ? bonus.points : 0;
    };
    // Reaching the limit is already the first step: with a limit of 5, 7 cards make 3 steps and 4
    // cards make 0.
    const int combo_steps = saturate(int64_t{stats.max_cards_turn} - config.combo.limit + 1);
    // Held to 0..1 so that the points stay within hp_remain.max. They are rounded down: a ratio of
    // 0.99 with a max of 10 earns 9.
    const double hp_ratio = std::clamp(stats.hp_ratio, 0.0, 1.0);
    // The order here is the order of the items. Bonuses do not exclude each other, so low health
    // can earn both critical and last_gasp. The floor's points are looked up by floor, while the
    // text names shown_floor. Points for game_ender grow with the count and have no max of their
    // own.
    return {
        {"legend_played", counted(stats.legend_played, config.legend_played), "レジェンドを使った",
         "%d枚", stats.legend_played},
        {"evolve", counted(stats.evolves, config.evolve), "進化", "%d回", stats.evolves},
        {"super_evolve", counted(stats.super_evolves, config.super_evolve), "超進化", "%d回",
         stats.super_evolves},
        {"combo", combo_steps > 0 ? counted(combo_steps, config.combo) : 0, "連続プレイ",
         "1ターンに%d枚", stats.max_cards_turn},
        {"hp_remain", int(std::floor(hp_ratio * config.hp_remain.max)), "体力を残した", "残り %d%%",
         round_to_int(stats.hp_ratio * 100)},
        {"enemy_tier", listed(config.enemy_tier, stats.enemy_tier, 0),
         stats.enemy_tier == "elite" ? "強敵に勝った" : "ボスに勝った", ""},
        {"floor", listed(config.floor, std::to_string(stats.floor), 0), "階層ボーナス",
         "{floor}階層", stats.shown_floor},
        {"beaten", when(stats.damage_taken >= config.beaten.limit, config.beaten), "ボコボコ",
         "%dダメージ受けた", stats.damage_taken},
        {"no_damage", when(stats.damage_taken == 0, config.no_damage), "無傷", "ダメージ0"},
        {"critical", when(stats.final_hp <= config.critical.limit, config.critical), "重症",
         "残り体力 %d", stats.final_hp},
        {"last_gasp", when(stats.final_hp == config.last_gasp.limit, config.last_gasp),
         "首の皮一枚", "残り体力 %d", stats.final_hp},
        {"wizard", when(stats.monsters_played == 0, config.wizard), "魔法使い",
         "モンスターを使わず勝利"},
        {"brute", when(stats.spells_played == 0, config.brute), "脳筋", "呪文を使わず勝利"},
        {"no_convert", when(stats.converts == 0, config.no_convert), "使い切り", "APへの変換なし"},
        {"weapon_master",
         when(stats.weapons_played >= config.weapon_master.limit, config.weapon_master),
         "武器の達人", "武器を%d枚", stats.weapons_played},
        {"big_hit", when(stats.max_hero_hit >= config.big_hit.limit, config.big_hit), "会心の一撃",
         "1回で%dダメージ", stats.max_hero_hit},
        {"all_alive", when(stats.ally_deaths == 0 && stats.monsters_played > 0, config.all_alive),
         "全員生還", "味方が1体も倒れなかった"},
        {"exact_kill", when(stats.overkill == 0, config.exact_kill), "ぴったり賞",
         "超過ダメージ0でとどめ"},
        {"game_ender", saturate(int64_t{stats.game_enders_killed} * config.game_ender.points),
         "ゲームエンダー撃破", "%d体", stats.game_enders_killed},
        {"lucky", when(stats.lucky_roll < config.lucky_chance, config.lucky),
         "おめでとう！お得なポイントプレゼント!", "戦闘終了時の%d%%で当たる",
         round_to_int(config.lucky_chance * 100)},
    };
}

// Details carry their number as %d or as {floor}, so both forms are filled: the floor bonus with 3
// reads "3階層" in Japanese.
std::string filled(const char* detail, int number)
{
    return format_named(format(tr(detail), number), {{"floor", number}});
}

} // namespace

Evaluation evaluate(const BattleStatistics& stats, const EvaluationConfig& config)
{
    Evaluation evaluation;
    evaluation.overkill_raw = stats.overkill;

    // Turns up to full_until_turn cost nothing: with 5, a battle of 8 turns has 3 late ones and
    // one of 4 has 0.
    const int late_turns =
        saturate(std::max(int64_t{0}, int64_t{stats.turns} - config.full_until_turn));
    // With turns_max 50 and a penalty of 10, 3 late turns leave 20 and 6 leave 0. The upper bound
    // is raised to at least 0 because std::clamp requires it not to lie below the lower one.
    const int turn_points =
        saturate(std::clamp(config.turns_max - int64_t{config.penalty_per_turn} * late_turns,
                            int64_t{0}, std::max(int64_t{0}, int64_t{config.turns_max})));
    const int overkill_points = int(
        std::min<int64_t>(config.overkill_max, int64_t{stats.overkill} * config.points_per_damage));
    // Turns and overkill are listed even with 0 points, unlike bonuses, so they are always the
    // first two items.
    evaluation.items.push_back({"turns", ScoreGroup::TURNS, tr("ターン数"),
                                format(tr("%dターン"), stats.turns), turn_points});
    evaluation.items.push_back({"overkill", ScoreGroup::OVERKILL, tr("オーバーキル"),
                                format(tr("超過 %dダメージ"), stats.overkill), overkill_points});

    for (const Bonus& bonus : bonuses(stats, config)) {
        if (bonus.points <= 0)
            continue;
        evaluation.bonus_raw = saturate(int64_t{evaluation.bonus_raw} + bonus.points);
        evaluation.items.push_back({bonus.id, ScoreGroup::BONUS, tr(bonus.label),
                                    filled(bonus.detail, bonus.number), bonus.points});
    }
    // A bonus_max of 0 or less means no cap. Items keep their full points, so together they can
    // show more than the score counts: 70 raw with a cap of 50 adds 50.
    evaluation.bonus_capped = config.bonus_max > 0
                                  ? std::min(config.bonus_max, evaluation.bonus_raw)
                                  : evaluation.bonus_raw;
    evaluation.score = saturate(int64_t{turn_points} + overkill_points + evaluation.bonus_capped);
    evaluation.rank = rank_for(evaluation.score, config);
    return evaluation;
}

// Each limit belongs to the better rank. They are tried from the top, so they must fall from S to
// B: with 90, 70 and 50, a score of 70 is an A and 49 a C.
char rank_for(int score, const EvaluationConfig& config)
{
    return score >= config.rank_s_from   ? 'S'
           : score >= config.rank_a_from ? 'A'
           : score >= config.rank_b_from ? 'B'
                                         : 'C';
}

int rank_money(char rank, const std::string& kind, int floor, const EvaluationConfig& config)
{
    // A kind that is not listed pays like an ordinary battle, and that pays 1.0 times if it is not
    // listed either.
    const double usual = listed(config.rank_money_tier, "battle", 1.0);
    const double mult = listed(config.rank_money_tier, kind, usual);
    // A rank missing from the table pays nothing, and floors below 1 count as 1. A listed 30 with
    // a multiplier of 1.5 on floor 2 pays 90.
    return std::max(0, round_to_int(listed(config.rank_money, std::string(1, rank), 0) * mult *
                                    std::max(1, floor)));
}

} // namespace battle
