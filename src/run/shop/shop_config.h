#pragma once

#include "run/data/bounty.h"
#include "run/data/tables.h"

namespace run {

/// What keepers have a word for.
enum class ShopTalk : uint8_t { NONE, ENTER, BUY, IDLE, POOR, TOUCH, REROLL, BOUNTY, SELL, COUNT };

/// One kind of shop: its goods, and what a visit looks and sounds like.
struct ShopType {
    static constexpr const char* HUNTER = "hunter"; // where no type can be rolled
    static constexpr const char* LEGEND = "legend"; // has a badge colour of its own on the map

    std::string id, name, summary;
    double weight = 0;
    std::string background, keeper_art; // pictures under assets, without an ending
    std::array<std::vector<std::string>, size_t(ShopTalk::COUNT)> talk;

    enum class Group : uint8_t { OWN, ALL };
    enum class CardMarks : uint8_t { NONE, ONE, FLOOR };
    struct {
        std::vector<battle::Rarity> rarities; // one for each card
        std::vector<Group> groups{Group::OWN, Group::ALL};
        CardMarks marks = CardMarks::NONE; // one card has one; all as if found on this floor
    } cards;
    struct {
        battle::Rarity rarity = battle::Rarity::LEGEND;
        int count = 0, price = 100;
    } relics;

    struct MarkPool {
        battle::Rarity rarity = battle::Rarity::LEGEND;
        int price = 1000;
    };
    struct {
        std::vector<std::pair<std::string, int>> always; // with their prices
        int count = 0;                                   // of those drawn
        MarkPool usual;
        std::optional<MarkPool> rare;
        double rare_chance = 0; // from 0 to 1
    } marks;

    struct {
        int count = 0, price = 300;
        int sell = 0; // money instead of what is inside
        std::string tier = "normal", mode = "forced";
        std::string art = "silver", text;
    } boxes;
    BountyBoard bounties;
    int bounty_sell = 0; // money instead of the relic
    struct Sale {
        int count = 1, money = 0;
    };
    std::vector<Sale> sales; // of the player's relics
    int reroll_price = 100;
    int rerolls = 0; // below 0: any number

    /// Not the same twice in a row; empty when there is nothing to say.
    std::string pick_line(ShopTalk talk, base::Random& random, const std::string& but = {}) const;
};

/// data/shop.json
struct ShopConfig {
    using Rect = std::array<float, 4>; // x, y, width and height on the screen

    std::vector<ShopType> types;
    ShopType usual; // what all of them have in common; stands in for one that is gone
    std::string pre_boss_type;
    ByRarity<int> card_prices{};
    double idle_sec = 12;
    struct {
        Rect grid{}, keeper{}, sign{}, bubble{}, status{}, reroll{}, leave{};
    } layout;

    static ShopConfig read(const Json& file);

    const ShopType& type_info(const std::string& type) const;
    bool has_type(const std::string& type) const { return &type_info(type) != &usual; }
    /// `roll`: at least 0, below 1.
    std::string roll_type(bool pre_boss, double roll) const;
};

} // namespace run
