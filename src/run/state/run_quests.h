#pragma once

#include "base/random.h"
#include "run/state/run_state.h"

#include <string>
#include <vector>

namespace run {

/// What a won battle means to quests.
struct BattleSummary {
    std::string kind = "battle"; // the map node's
    bool emergency = false;
    char rank = 'C';
    int overkill = 0;
    int max_kills_turn = 0;
    int damage_taken = 0;
    int turns = 99;
    int evolves = 0;
    int max_hero_hit = 0;
};

/// A quest that was paid for.
struct QuestClaim {
    QuestTier tier = QuestTier::EASY;
    std::string text, reward_text;
    bool relic_pack = false;
};

struct QuestReward {
    int money = 0;
    bool relic_pack = false;
    std::string relic_tier;
};

/// The three quests of a floor, which stand in the run.
class RunQuests {
public:
    static std::string tier_name(QuestTier tier); // in the player's language

    RunQuests(const QuestTable& table, RunState& run) : table_(table), run_(run) {}

    /// Draws the quests of a floor when it begins; what was still open of the last one's rewards is
    /// paid first. False when they were drawn before.
    bool ensure_floor(int floor_index, base::Random& random);

    // Progress. These give the quests that it completed.
    std::vector<Quest> record_battle(const BattleSummary& battle);
    std::vector<Quest> record(QuestKind kind, int amount = 1);

    /// Pays for all completed quests. Relic packs wait in the run for the next won battle.
    std::vector<QuestClaim> claim_all();

    // Texts and rewards for screens.
    static std::string text_of(const QuestTable& table, const Quest& quest);
    static std::string progress_text(const Quest& quest);
    static QuestReward reward_of(const QuestTable& table, QuestTier tier, int floor_index);
    static std::string reward_text(const QuestTable& table, QuestTier tier, int floor_index);

private:
    template <class Gain> std::vector<Quest> advance(Gain gain_by);

    const QuestTable& table_;
    RunState& run_;
};

} // namespace run
