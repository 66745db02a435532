#pragma once

#include "run/state/run_state.h"

namespace battle {
class BattleSession;
class EventLog;
struct BattleResult;
struct BattleState;
} // namespace battle

namespace run {

/// Statistics of runs: tables of numbers under fixed keys. The profile adds them up for life.
class RunStats {
public:
    using Counts = RunState::Counts;

    /// All keys in the order of their display.
    static const std::vector<std::string>& keys();
    /// Those that events raise.
    static constexpr const char* EVENT_KEYS[] = {"events", "destiny_met", "gc_card_won",
                                                 "gc_relic_won", "gc_mark_won"};
    /// Of these the best value counts; all others add up.
    static bool keeps_max(std::string_view key);

    static int64_t get_value(const Counts& stats, const std::string& key);
    static void add(Counts& stats, const std::string& key, int64_t amount);
    static void keep_max(Counts& stats, const std::string& key, int64_t value);

    /// `kind` is the map node's: "battle", "elite", "boss" or "final".
    static Counts battle_stats(const battle::EventLog& log, const battle::BattleState& state,
                               const battle::BattleResult* result, std::string_view kind = {});
    static void add_battle(Counts& stats, const Counts& battle);
    /// All that a finished battle adds to the run: its statistics, cards played, enemies beaten.
    static void record_battle(RunState& run, const battle::BattleSession& battle,
                              std::string_view kind);

    static void add_counts(Counts& target, const Counts& counts);
    /// The keys with the highest counts; equal ones by their names.
    static std::vector<std::string> top_counts(const Counts& counts, int most);

    /// "1:23.45", for records.
    static std::string format_time(int64_t microseconds);
    /// "01:23"
    static std::string format_clock(int64_t microseconds);
};

} // namespace run
