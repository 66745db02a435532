#pragma once

#include "base/random.h"
#include "battle/data/battle_data.h"
#include "run/data/pack_config.h"

namespace run {

struct RewardEntry {
    std::string id;   // of the pack
    int count = 0;    // cards in it
    std::string tier; // of a quest's relic pack

    bool operator==(const RewardEntry&) const = default;
};

/// What packs draw from: the cards that the player may get, in the order of their ids.
struct CardPool {
    using Cards = std::vector<const battle::CardDef*>;
    ByRarity<Cards> own; // of the player's class
    ByRarity<Cards> all; // of none
    ByRarity<Cards> both;
};

/// The packs that a player of one class finds, and which of them lie in a row.
class CardPack {
public:
    using Ids = std::vector<std::string>;

    CardPack(const battle::BattleData& data, const PackConfig& config, int class_id)
        : data_(data), config_(config), class_id_(class_id)
    {
    }

    /// The first thing wrong with the file, in the player's language; empty when it is sound.
    static std::string validate(const battle::BattleData& data, const Json& file);

    // ---- The catalogue

    PackInfo pack_info(const std::string& pack_id) const
    {
        return config_.pack_info(pack_id, class_id_);
    }
    /// The one that comes with rewards; empty when there is none.
    std::string special_pack_id(PackType type) const;
    CardPool build_pool() const;
    /// Whether a theme has cards enough. Without a pool it always has.
    bool is_available(const PackInfo& pack, const CardPool* pool) const;
    Ids packs_of_rarity(battle::Rarity rarity, const CardPool* pool = nullptr) const;

    // ---- After a won battle

    std::vector<RewardEntry> roll_reward(const std::string& rank, int luck, base::Random& random,
                                         bool force_relic = false) const;
    /// Percent.
    double reward_relic_pack_chance(const std::string& rank, int luck) const;

    // ---- A row from which one is taken

    struct OfferContext {
        bool can_relic = false;
        bool can_skill = false;
        bool guaranteed_relic = false;
    };
    Ids roll_offer(const std::string& rank, base::Random& random, const CardPool* pool,
                   const OfferContext& context) const;
    bool is_guaranteed_relic_tier(const std::string& tier) const;
    std::string pick_version(const std::string& pack_id, base::Random& random) const;

private:
    const battle::BattleData& data_;
    const PackConfig& config_;
    int class_id_;
};

/// Walks the weights; without any the first place comes, and nothing is drawn.
int pick_by_weight(const std::vector<double>& weights, base::Random& random);
/// Bronze without any weight.
battle::Rarity roll_rarity(const battle::RarityWeights& table, base::Random& random);

} // namespace run
