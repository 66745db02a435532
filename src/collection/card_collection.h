#pragma once

#include "collection/card_pool.h"
#include "profile/player_profile.h"

namespace collection {

using profile::PlayerProfile;
using profile::Texts;

/// The cards that players own between runs: printing new ones, selling spare ones, and adding some
/// to a starter deck, which weakens the hero when it costs too much.
class CardCollection {
public:
    struct Printed {
        std::string id;
        bool premium = false;
    };
    struct Sale {
        int count = 0;
        int money = 0;
    };
    struct Penalty {
        int cost = 0; // from this total cost on
        battle::StatValues stat_bonus;
    };
    static constexpr const char* PENALTY_RELIC_ID = "custom_penalty";

    static CardCollection read(const Json& file);

    // ---- Printer
    CardPool printer_pool(const battle::CardDatabase& cards, int class_id) const
    {
        return card_pool(cards, class_id, include_neutral);
    }
    /// Percent.
    ByRarity<double> printer_rates(const CardPool& pool) const;
    /// Why it may not print; empty when it may.
    std::string print_block_reason(const PlayerProfile& profile, const CardPool& pool,
                                   int count) const;
    std::vector<Printed> print_cards(PlayerProfile& profile, const CardPool& pool, int count,
                                     Random& random) const;

    // ---- Selling
    int sell_value(Rarity rarity) const { return sell_values[size_t(rarity)]; }
    static int sellable(const PlayerProfile& profile, const std::string& card_id);
    Sale sell(PlayerProfile& profile, const battle::CardDatabase& cards,
              const std::map<std::string, int>& selection) const;

    // ---- Starter decks
    int card_cost(const battle::CardDef* card) const;
    int total_cost(const battle::CardDatabase& cards, const Texts& card_ids) const;
    battle::StatValues penalty_for(int cost) const;
    std::string penalty_text(int cost) const;
    /// Null when the cost weakens nobody.
    std::shared_ptr<const battle::RelicDef> penalty_relic(int cost) const;
    /// Why the card may not join the deck. A cap below 0 is none.
    std::string add_block_reason(const PlayerProfile& profile, const battle::CardDatabase& cards,
                                 int class_id, const Texts& custom_cards,
                                 const std::string& card_id, int cost_cap = -1) const;

    int price = 100;
    int max_count = 100;
    bool include_neutral = true;
    std::vector<std::pair<Rarity, double>> rarity_weights{
        {Rarity::BRONZE, 74}, {Rarity::SILVER, 20}, {Rarity::GOLD, 5}, {Rarity::LEGEND, 1}};
    ByRarity<double> premium_rates{}; // percent
    ByRarity<int> sell_values{25, 50, 150, 500};
    ByRarity<int> rarity_cost{1, 2, 3, 5};
    int max_cost = 5;
    std::vector<Penalty> penalties; // lowest cost first

private:
    Texts roll_cards(const CardPool& pool, int count, Random& random) const;
};

} // namespace collection
