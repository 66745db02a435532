#pragma once

#include "battle/data/effect.h"

#include <array>
#include <optional>
#include <string>
#include <vector>

namespace run {

enum class PackType : uint8_t { CARDS, RELIC, SKILL };

/// What a theme pack favours.
struct PackFocus {
    enum class Group : uint8_t { NONE, ALL, OWN };
    Group group = Group::NONE; ///< only cards without a class, or only those of the player's
    std::vector<battle::TagId> tags;
    std::vector<battle::TagId> fallback_tags; ///< for when no card of `tags` fits
    double chance = 100;                      ///< percent, for each card
};

/// A pack as the player's class finds it. A version of a pack has the id "base+variant".
struct PackInfo {
    std::string id;
    std::string name;
    PackType type = PackType::CARDS;
    battle::Rarity rarity = battle::Rarity::BRONZE;

    std::vector<std::string> slots; ///< a rarity table for each card
    int pick = 1;                   ///< cards to keep; 0: any number
    bool sell_rest = true;

    int count = 3; ///< choices of a relic or skill pack
    std::string mode = "choose";
    std::string open_sfx = "pack_open";

    std::optional<PackFocus> focus;
    int min_match = 3; ///< cards that a theme needs to be there at all
    double weight = 1;
    std::vector<std::string> variants;
    std::string base;
    std::string variant_label;

    std::string art; ///< of a picture under assets/packs, without a path
    std::string art_title;
    std::array<float, 3> color{.5f, .5f, .6f};
};

} // namespace run
