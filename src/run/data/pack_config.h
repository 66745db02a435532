#pragma once

#include "base/json.h"
#include "battle/data/effect.h"
#include "run/data/tables.h"

#include <optional>
#include <utility>
#include <vector>

namespace battle {
class CardTags;
} // namespace battle

namespace run {

enum class PackType : uint8_t { CARDS, RELIC, SKILL };

/// What a theme pack favours.
struct PackFocus {
    enum class Group : uint8_t { NONE, ALL, OWN };
    Group group = Group::NONE; // only cards without a class, or only those of the player's
    std::vector<battle::TagId> tags;
    std::vector<battle::TagId> fallback_tags; // for when no card of `tags` fits
    double chance = 100;                      // percent, for each card
};

/// A pack as the player's class finds it. A version of a pack has the id "base+variant".
struct PackInfo {
    std::string id;
    std::string name;
    PackType type = PackType::CARDS;
    battle::Rarity rarity = battle::Rarity::BRONZE;

    std::vector<battle::RarityWeights> slots; // one for each card
    int pick = 1;                             // cards to keep; 0: any number
    bool sell_rest = true;

    int count = 3; // choices of a relic or skill pack
    std::string mode = "choose";
    std::string open_sfx = "pack_open";

    std::optional<PackFocus> focus;
    int min_match = 3;    // cards that a theme needs to be there at all
    bool in_offer = true; // may lie among others of which one is taken
    double weight = 1;    // there; of a version: among those of its pack

    std::vector<std::string> versions; // their ids
    std::string base;                  // of a version: the pack's id
    std::string variant_label;

    std::string art;        // of a picture under assets/packs, without a path
    bool art_title = false; // the name is printed over it
    std::array<float, 3> color{.5f, .5f, .6f};
};

/// How many there are: each number with its weight, of which a share more comes with each point of
/// luck.
struct CountRow {
    int count = 1;
    double weight = 0, per_luck = 0;
};
using CountTable = std::vector<CountRow>; // rising

struct Dish {
    std::string id, name;
    std::string label;  // its name in the cook's words
    std::string text;   // what it does
    std::string result; // the same once eaten
    std::string stat;   // "max_hp", or one of the player's others
    int value = 0;
    std::string image;
};

/// What the travelling cook has and says.
struct Menu {
    double chance = 10;                   // percent, that he comes
    std::vector<battle::Rarity> rarities; // one card of each goes into the pot
    std::vector<Dish> dishes;
    std::string title, thanks_line, background;
    std::string offer; // "{dish}" stands for the dish

    Dish dish(const std::string& id) const; // without an id: unknown
    std::string line(const Dish& dish) const;
};

/// data/packs.json: which packs there are, how they are won, and what else waits behind a battle.
struct PackConfig {
    struct Pack {
        PackInfo usual;
        std::map<int, PackInfo> by_class;
    };
    std::map<std::string, Pack> packs; // versions, too
    double base_weight = 1;            // of a pack beside its versions
    double all_card_chance = 10;       // percent, that a card is of no class
    ByRarity<int> sell_values{};
    double rarity_up_chance = 0, spell_up_chance = 0, one_shot_chance = 0; // percent

    struct Omen {
        double rainbow = 0, gold = 0; // percent
    };
    ByRarity<Omen> omens{}; // by the finest card

    /// The row after a won battle.
    struct Reward {
        std::vector<std::pair<std::string, double>> packs; // with their weights
        ByRank<CountTable> pack_count, card_count;
        ByRank<double> relic_chance; // percent
        double relic_per_luck = 0;
        double legend_per_floor = 0, legend_per_luck = 0;
        std::vector<std::string> legend_tiers; // their first pack holds a legend

        /// The weight that moves from bronze to legend in every slot; floors are counted from 1.
        double legend_bonus(int floor, int luck) const
        {
            return legend_per_floor * (floor > 1 ? floor - 1 : 0) + legend_per_luck * luck;
        }
    } reward;

    /// A row of which one is taken.
    struct Offer {
        struct Rules {
            double relic_chance = 0, skill_chance = 0; // percent
            bool theme_only = false;
        };
        int count = 3;
        ByRank<battle::RarityWeights> pack_rarity_weights;
        ByRank<Rules> rules;
        std::string relic_pack, skill_pack;
        std::vector<std::string> guaranteed_relic_tiers;
    } offer;

    struct MarkSlot {
        bool enabled = false;
        std::string title, strong_title;                // after a strong enemy
        double normal_chance = 10, strong_chance = 100; // percent
        int reroll_price = 100;
        double legend_plain = .3; // of the legendary results look like any other at first
        battle::RarityWeights rarity_weights;
        ByRarity<double> luck_bias{};
    } mark_slot;

    struct StrongReward {
        std::string title;
        std::vector<std::string> tiers;
        int count = 5;
        double relic_share = 50;                                             // percent
        std::map<std::string, battle::RarityWeights> ability_rarity_weights; // by tier
    } strong_reward;

    Menu cooking;

    static PackConfig read(const Json& file, const battle::CardTags& tags);

    PackInfo pack_info(const std::string& pack_id, int class_id) const;
    int sell_value(battle::Rarity rarity) const { return sell_values[size_t(rarity)]; }
};

} // namespace run
