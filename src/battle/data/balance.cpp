/*
 * Turns the balance record into a Balance and works out the turn boost and the kill combo step
 * from it. read_balance fills the plain numbers through a table of member pointers, then reads the
 * nested groups, leaving the game ender and the per-tier tables to helpers. Cards and keywords are
 * looked up in the BattleData passed in, so both must be filled before the call. A board width or
 * game ender that can't be used is logged, then reset or switched off, and reading goes on.
 */
#include "battle/data/balance.h"

#include "base/key_watch.h"
#include "base/log.h"
#include "battle/data/readers.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace battle {

namespace {

// Pairs a key with the int member it fills, so a new plain number needs just a member and a row.
struct NumberRow {
    std::string_view key;
    int Balance::*value;
};

constexpr NumberRow NUMBERS[] = {
    {"board_columns", &Balance::board_columns},
    {"ap_gain_per_convert", &Balance::ap_gain_per_convert},
    {"hand_max", &Balance::hand_max},
    {"evolve_cost_ap", &Balance::evolve_cost_ap},
    {"evolve_atk_bonus", &Balance::evolve_atk_bonus},
    {"sp_evolve_cost_ap", &Balance::sp_evolve_cost_ap},
    {"sp_evolve_atk_bonus", &Balance::sp_evolve_atk_bonus},
    {"sp_evolve_hp_bonus", &Balance::sp_evolve_hp_bonus},
    {"turn_limit", &Balance::turn_limit},
    {"chain_depth_limit", &Balance::chain_depth_limit},
    {"max_ap", &Balance::max_ap},
    {"restore_turn_damage", &Balance::restore_turn_damage},
    {"rear_shift_fails", &Balance::rear_shift_fails},
};

std::array<int, size_t(RewardTier::COUNT)> read_by_tier(const Json& table)
{
    // Zeroed first, so a tier that the table leaves out counts as 0.
    std::array<int, size_t(RewardTier::COUNT)> values{};
    for (const auto& [tier, value] : entries(table, known_id<RewardTier>))
        values[size_t(tier)] = as_int(value);
    return values;
}

EnderWave read_wave(const Json& record)
{
    // A text is tried first: "refill" gives REFILL, any other text FILL. Otherwise the count is a
    // number, raised to at least 1.
    if (const std::string text = get_text(record, "count"); !text.empty())
        return {text == "refill" ? EnderWave::Kind::REFILL : EnderWave::Kind::FILL, 1};
    return {EnderWave::Kind::COUNT, std::max(1, get_int(record, "count", 1))};
}

EnderKeyword read_ender_keyword(const Json& record, const BattleData& data)
{
    EnderKeyword entry;
    const std::string id = get_text(record, "keyword");
    entry.keyword = data.keywords.find(id);
    if (entry.keyword == KeywordId::NONE || entry.keyword == KeywordId::UNKNOWN)
        log_warning("Balance: game_ender: unknown keyword '%s'", id);
    entry.weight = std::clamp(get_int(record, "weight", 1), 0, 10'000); // they are added up
    // A list such as [2, 4] gives low 2 and high 4 to draw between; a plain 3 sets both ends to 3.
    // The ends stay in the order given.
    const Json& range = get_list(record, "value");
    entry.draws_value = range.size() >= 2;
    entry.value_low = entry.draws_value ? as_int(range[0], 1) : get_int(record, "value", 1);
    entry.value_high = entry.draws_value ? as_int(range[1], 1) : entry.value_low;
    return entry;
}

GameEnderRules read_game_ender(const Json& record, const BattleData& data)
{
    GameEnderRules rules;
    rules.card = data.cards.find_card(get_text(record, "card"));
    rules.turn = get_int(record, "turn", 12);
    rules.tier_turn_add = read_by_tier(get_object(record, "tier_turn_add"));
    rules.after_clear = get_int(record, "after_clear", 1);
    rules.warn_turns = get_int(record, "warn_turns", 2);
    // A missing key means one wave with a count of 1, while an empty list stays empty and switches
    // the game ender off below.
    if (!find(record, "waves"))
        rules.waves.push_back({});
    for (const Json& wave : get_list(record, "waves"))
        rules.waves.push_back(read_wave(wave));
    rules.wave_atk = get_int(record, "wave_atk");
    rules.wave_hp = get_int(record, "wave_hp");
    if (const Json* keywords = find(record, "always_keywords"))
        rules.always_keywords = data.keywords.parse(*keywords, "Balance: game_ender");
    for (const Json& entry : get_list(record, "keyword_pool"))
        rules.keyword_pool.push_back(read_ender_keyword(entry, data));
    rules.kill_money = get_int(record, "kill_money");

    // Without a wave the countdown would run to something that never comes.
    rules.enabled =
        get_bool(record, "enabled") && rules.card != CardId::NONE && !rules.waves.empty();
    if (get_bool(record, "enabled") && !rules.enabled)
        log_error("Balance: game_ender needs a card and a wave");
    return rules;
}

} // namespace

Balance read_balance(const Json& record, const BattleData& data)
{
    Balance balance;
    for (const NumberRow& row : NUMBERS)
        balance.*row.value = get_int(record, row.key, balance.*row.value);
    // A fresh Balance supplies the default width of 5; any other, say 6, is logged and put back to
    // 5.
    if (const int drawn = Balance().board_columns; balance.board_columns != drawn) {
        log_error("Balance: board_columns: the screen draws %d, not %d", drawn,
                  balance.board_columns);
        balance.board_columns = drawn;
    }

    const Json& fatigue = get_object(record, "fatigue");
    balance.fatigue = {get_bool(fatigue, "enabled"), get_int(fatigue, "start", 1),
                       get_int(fatigue, "step", 1)};
    balance.game_ender = read_game_ender(get_object(record, "game_ender"), data);
    balance.enemy_money = read_by_tier(get_object(record, "enemy_money"));
    const Json& combo = get_object(record, "kill_combo");
    balance.kill_combo = {!combo.empty(), get_int(combo, "from", 2), get_int(combo, "max_steps", 4),
                          get_int(combo, "money_percent"), get_int(combo, "chest_percent")};
    const Json& boost = get_object(record, "ap_turn_boost");
    for (const Json& turn : get_list(boost, "turns"))
        balance.ap_turn_boost.turns.push_back(as_int(turn));
    balance.ap_turn_boost.repeat_every = get_int(boost, "repeat_every");
    const Json& gauge = get_object(record, "special_gauge");
    balance.special_gauge.max = get_int(gauge, "max", 100);
    balance.special_gauge.kill_points = get_int(gauge, "kill_points", 5);
    // Settled before tap_sec, whose upper bound it is: a hold_sec of 0.05 becomes 0.1, and a
    // tap_sec of 0.25 is then cut to 0.1.
    balance.special_gauge.hold_sec = std::max(0.1, get_real(gauge, "hold_sec", 0.8));
    balance.special_gauge.tap_sec =
        std::clamp(get_real(gauge, "tap_sec", 0.25), 0.0, balance.special_gauge.hold_sec);
    return balance;
}

// Counts the starts reached by this turn, then adds one for each full repeat_every turns after the
// last start. With starts 3 and 6 and a repeat of 2, turn 9 gives 2 + (9 - 6) / 2 = 3.
int Balance::ap_turn_boost_for(int turn) const
{
    int boost = 0;
    int last_start = 0;
    for (const int start : ap_turn_boost.turns) {
        boost += start <= turn;
        // Taking the largest start means the list need not be sorted.
        last_start = std::max(last_start, start);
    }
    if (ap_turn_boost.repeat_every > 0 && last_start > 0 && turn > last_start)
        boost += (turn - last_start) / ap_turn_boost.repeat_every;
    return boost;
}

int Balance::kill_combo_step(int kills) const
{
    if (!kill_combo.enabled)
        return 0;
    // With from 2 and max_steps 4, one kill gives 0, two give 1, and five or more give 4. The
    // inner max keeps a negative max_steps from putting clamp's upper bound below its lower one,
    // which is undefined.
    return std::clamp(kills - kill_combo.from + 1, 0, std::max(0, kill_combo.max_steps));
}

} // namespace battle
