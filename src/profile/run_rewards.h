#pragma once

#include "collection/card_pool.h"
#include "profile/player_profile.h"
#include "run/state/run_outcome.h"

namespace profile {

using battle::Rarity;

/// What a finished run pays: charms, money for the shops between runs, and premium cards to choose
/// from. The charm gacha and the prices of charms are here, too.
class RunRewards {
public:
    using RarityValues = std::array<double, charm::RARITY_COUNT>;

    struct Tier {
        double min = 0.0; // points
        RarityValues weights{};
        int max_count = 0;
    };
    struct OfferRule {
        Rarity rarity = Rarity::BRONZE;
        int choices = 1;
        double upgrade_chance = 0.0; // of the next rule in its place
        Rarity upgrade_rarity = Rarity::BRONZE;
        int upgrade_choices = 0; // 0: never
    };
    /// One premium card may be chosen of each.
    struct CardOffer {
        int floor = 1;
        Rarity rarity = Rarity::BRONZE;
        bool upgraded = false;
        Texts choices;
    };
    struct Payment {
        std::vector<charm::Charm> drops;
        std::vector<charm::Charm> sold_overflow; // found no room
        int shop_money = 0;
        double charm_points = 0.0;
        std::vector<CardOffer> card_offers;
    };

    static RunRewards read(const Json& file);

    int sell_value(Rarity rarity) const { return sell_values[size_t(rarity)]; }

    // ---- A run's end
    double charm_points_for(const run::RunOutcome& outcome) const;
    std::vector<Rarity> roll_rarities(double points, Random& random) const;
    int shop_money_for(const run::RunOutcome& outcome) const;
    std::vector<CardOffer> roll_card_offers(const run::RunOutcome& outcome,
                                            const battle::CardDatabase& cards,
                                            const PlayerProfile& profile, Random& random) const;
    /// Gives the player all but the cards, of which one each is to be chosen.
    Payment pay(const run::RunOutcome& outcome, const battle::CardDatabase& cards,
                PlayerProfile& profile, Random& random) const;
    /// The card that the player has chosen from an offer.
    static void grant_card(PlayerProfile& profile, const std::string& card_id);

    // ---- Gacha
    /// Why there may be no pull; empty when there may.
    std::string gacha_block_reason(const PlayerProfile& profile, int count) const;
    Rarity roll_gacha_rarity(Random& random) const;
    std::vector<charm::Charm> gacha_pull(PlayerProfile& profile, int count, Random& random) const;
    /// For the makers: charms of all rarities, as long as there is room. Returns how many.
    static int grant_charms(PlayerProfile& profile, int count, Random& random);

    std::vector<std::pair<double, double>> charm_floor_points; // at the first step and the boss
    double charm_clear_points = 0.0;
    RarityValues charm_prices{};
    std::vector<Tier> charm_tiers; // lowest first
    std::vector<int> floor_clear_money;
    double defeat_money_rate = 0.5;
    double card_all_chance = 10.0; // percent
    double card_unowned_weight = 1.0;
    std::vector<OfferRule> floor_cards;
    std::array<int, charm::RARITY_COUNT> sell_values{};
    int gacha_cost = 100;
    int gacha_max_pulls = 10;
    RarityValues gacha_weights{};

private:
    Texts problems() const;
    int floor_money(int floors) const;
    Texts pick_cards(collection::CardPool& own, collection::CardPool& all, Rarity rarity, int count,
                     const PlayerProfile& profile, Random& random) const;
};

} // namespace profile
