#pragma once

#include "base/json.h"
#include "battle/data/player_stats.h"
#include "battle/data/rarity.h"
#include "battle/data/special_move.h"

#include <array>
#include <memory>
#include <optional>

namespace battle {

struct StarterDeck {
    std::string id;
    std::string name;
    std::string description;
    std::vector<CardId> cards; // each copy once
};

/// How long the pictures of a hero show. Each of its motions has numbered ones.
struct Portrait {
    /// As records and picture files call them.
    static constexpr std::array MOTIONS{"idle",    "low",    "hit",     "evolve",
                                        "victory", "defeat", "gameover"};

    struct Frames {
        double fps = 8.0;
        std::vector<double> seconds; // in place of `fps`; the last one serves all further pictures
        std::vector<int> shaken;
        double shake_width = 6.0;
    };

    std::array<Frames, MOTIONS.size()> motions;
    double low_hp = 0.3; // share of the HP below which it stands differently
    bool breathes = true;
    std::optional<ColorCode> placeholder; // in place of missing pictures

    static Portrait read(const Json& record);
};

struct Character {
    struct Special {
        std::string id;
        std::vector<SpecialMove> levels; // level 1 first
    };

    std::string id;
    std::string name;
    std::string profile;     // who it is
    std::string description; // how it plays
    int class_id = 0;
    int luck = 0;
    bool selectable = false;
    bool sortie_locked = false; // shown, but cannot set out
    StatValues stats;
    std::vector<StarterDeck> starter_decks;
    std::vector<std::string> initial_relics;
    std::vector<Special> specials;
    std::string default_special;
    std::string battle_bgm; // for battles that have no other
    std::shared_ptr<const Portrait> art;

    /// The deck of that id, else the first; null without any.
    const StarterDeck* starter_deck(std::string_view deck_id) const;
    /// The move of that id, else the character's usual one, at a level that it has; null without
    /// any.
    const SpecialMove* special(std::string_view special_id, int level) const;
};

} // namespace battle
