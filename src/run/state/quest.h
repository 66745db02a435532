#pragma once

#include "base/json.h"

#include <array>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace run {

enum class QuestTier : uint8_t { EASY, NORMAL, HARD };
inline constexpr std::array QUEST_TIERS{QuestTier::EASY, QuestTier::NORMAL, QuestTier::HARD};

/// What brings a quest further.
enum class QuestKind : uint8_t {
    NONE, // a saved one that nobody knows any more
    WIN,
    EMERGENCY_WIN,
    ELITE_WIN,
    ELITE_NO_DAMAGE,
    OVERKILL,
    KILL_COMBO,
    RANK_WIN,
    NO_DAMAGE_WIN,
    QUICK_WIN,
    EVOLVE,
    BIG_HIT,
    EVENT_ENTER,
    ADD_CARDS
};

/// What has to be done, and how often.
struct QuestGoal {
    int value = 0;    // that a battle must reach
    std::string rank; // in its place
    int count = 1;

    static QuestGoal read(const Json& record);
    bool operator==(const QuestGoal&) const = default;
};

/// One of the floor's three quests, and how far it is.
struct Quest {
    std::string id;
    QuestTier tier = QuestTier::EASY;
    QuestKind kind = QuestKind::NONE;
    QuestGoal goal;
    int progress = 0;
    bool done = false, claimed = false;

    Json to_json() const;
    static Quest from_json(const Json& record);
    bool operator==(const Quest&) const = default;
};

/// data/quests.json
struct QuestTable {
    struct Entry {
        std::string id;
        QuestTier tier = QuestTier::EASY;
        QuestKind kind = QuestKind::NONE;
        std::string text; // with places for {value} and {count}
        double weight = 1.0;
        std::vector<int> floors;      // from 1; empty: all
        std::vector<QuestGoal> goals; // by floor
    };
    struct Pay {
        int money = 0; // on the first floor
        bool relic_pack = false;
        std::vector<std::string> relic_tiers; // by floor
    };

    std::vector<Entry> quests;
    std::array<Pay, QUEST_TIERS.size()> rewards;

    static QuestTable read(const Json& file);
};

} // namespace run
