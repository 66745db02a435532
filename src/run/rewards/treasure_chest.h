#pragma once

#include "base/random.h"
#include "battle/data/battle_data.h"
#include "run/rewards/reward_config.h"
#include "run/state/run_state.h"

namespace run {

/// Closed chests, of which the player opens one: the finest rarity lies in one of them, the next in
/// all others.
class TreasureChest {
public:
    enum class Kind : uint8_t { RELIC, CARD };
    static constexpr Kind KINDS[] = {Kind::RELIC, Kind::CARD};
    static std::string kind_name(Kind kind);

    struct Item {
        Kind kind = Kind::RELIC;
        std::string id;
        battle::Rarity rarity = battle::Rarity::LEGEND;

        bool operator==(const Item&) const = default;
    };

    TreasureChest(const battle::BattleData& data, const RewardConfig& config, const RunState& run)
        : data_(data), config_(config), run_(run)
    {
    }

    std::vector<Kind> available_kinds() const;
    /// One for each chest; none when the kind is not available.
    std::vector<Item> build(Kind kind, base::Random& random) const;

private:
    std::vector<std::string> candidates(Kind kind, battle::Rarity rarity) const;

    const battle::BattleData& data_;
    const RewardConfig& config_;
    const RunState& run_;
};

} // namespace run
