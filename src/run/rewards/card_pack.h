#pragma once

#include "base/random.h"
#include "battle/data/battle_data.h"
#include "run/rewards/pack_info.h"

namespace run {

struct RewardEntry {
    std::string id;   ///< of the pack
    int count = 0;    ///< cards in it
    std::string tier; ///< of a quest's relic pack

    bool operator==(const RewardEntry&) const = default;
};

/// What packs draw from: the cards that the player may get, in the order of their ids.
struct CardPool {
    using Cards = std::vector<const battle::CardDef*>;
    using ByRarity = std::array<Cards, size_t(battle::Rarity::COUNT)>;
    ByRarity own; ///< of the player's class
    ByRarity all; ///< of none
    ByRarity both;
};

enum class PackOmen : uint8_t { NONE, GOLD, RAINBOW };

/// The packs that a player of one class finds, and how their contents are rolled.
class CardPack {
public:
    using Cards = CardPool::Cards;
    using Ids = std::vector<std::string>;

    static constexpr const char* FALLBACK_RANK = "C";

    /// `config` is the file of packs with its versions expanded.
    CardPack(const battle::BattleData& data, const Json& config, int class_id)
        : data_(data), config_(config), class_id_(class_id)
    {
    }

    /// The first thing wrong with the file, in the player's language; empty when it is sound.
    static std::string validate(const battle::BattleData& data, const Json& config);

    // ---- The catalogue

    PackInfo pack_info(const std::string& pack_id) const;
    /// The one that comes with rewards; empty when there is none.
    std::string special_pack_id(PackType type) const;
    int sell_value(battle::Rarity rarity) const;
    CardPool build_pool() const;
    /// Whether a theme has cards enough. Without a pool it always has.
    bool is_available(const PackInfo& pack, const CardPool* pool) const;
    Ids packs_of_rarity(battle::Rarity rarity, const CardPool* pool = nullptr) const;

    // ---- After a won battle

    std::vector<RewardEntry> roll_reward(const std::string& rank, int luck, base::Random& random,
                                         bool force_relic = false) const;
    double reward_relic_pack_chance(const std::string& rank, int luck) const;
    /// The weight that moves from bronze to legend in every table.
    double reward_legend_bonus(int floor, int luck) const;
    static battle::RarityWeights with_legend_bonus(battle::RarityWeights table, double bonus);
    bool is_legend_tier(const std::string& tier) const;
    /// Which of the cards rise by one rarity.
    std::vector<bool> roll_rarity_ups(const Cards& cards, base::Random& random) const;
    void roll_one_shots(const Cards& cards, std::vector<battle::MarkList>& marks,
                        base::Random& random) const;

    // ---- Opening one

    struct Wish {
        int count = 0; ///< cards; 0: as many as the pack has
        std::optional<battle::Rarity> least;
        double legend_bonus = 0;
    };
    Cards open_pack(const std::string& pack_id, const CardPool& pool, base::Random& random,
                    const Wish& wish) const;
    /// What shines through the closed pack.
    PackOmen roll_omen(const std::vector<battle::Rarity>& rarities, base::Random& random) const;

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

    // ---- Texts

    /// What the pack holds, line by line. `hide_count`: nobody knows how many cards.
    Ids info_lines(const std::string& pack_id, bool hide_count = false) const;
    /// "ブロンズ60% シルバー40%"
    static std::string rate_text(const battle::RarityWeights& table);

private:
    battle::RarityWeights table(const std::string& name) const;
    std::string focus_text(const PackInfo& pack) const;
    int roll_count(const char* key, const std::string& rank, int luck, int fallback,
                   base::Random& random) const;
    const battle::CardDef* pick_card(const CardPool& pool, bool own, battle::Rarity rarity,
                                     const Cards& taken, base::Random& random) const;
    const battle::CardDef* pick_focus(const PackFocus& focus, const CardPool& pool,
                                      battle::Rarity rarity, const Cards& taken,
                                      base::Random& random) const;

    const battle::BattleData& data_;
    const Json& config_;
    int class_id_;
};

/// Walks the weights; without any the first place comes, and nothing is drawn.
int pick_by_weight(const std::vector<double>& weights, base::Random& random);
/// Bronze without any weight.
battle::Rarity roll_rarity(const battle::RarityWeights& table, base::Random& random);

} // namespace run
