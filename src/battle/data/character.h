#pragma once

#include "base/json.h"
#include "battle/data/player_stats.h"
#include "battle/data/special_move.h"

#include <memory>

namespace battle {

struct StarterDeck {
    std::string id;
    std::string name;
    std::string description;
    std::vector<CardId> cards; ///< each copy once
};

struct Character {
    struct Special {
        std::string id;
        std::vector<SpecialMove> levels; ///< level 1 first
    };

    std::string id;
    std::string name;
    std::string profile;     ///< who it is
    std::string description; ///< how it plays
    int class_id = 0;
    int luck = 0;
    bool selectable = false;
    bool sortie_locked = false; ///< shown, but cannot set out
    StatValues stats;
    std::vector<StarterDeck> starter_decks;
    std::vector<std::string> initial_relics;
    std::vector<Special> specials;
    std::string default_special;
    std::string battle_bgm;          ///< for battles that have no other
    std::shared_ptr<const Json> art; ///< settings of the portrait, read by the screens

    /// The deck of that id, else the first; null without any.
    const StarterDeck* starter_deck(std::string_view deck_id) const;
    /// The move of that id, else the character's usual one, at a level that it has; null without
    /// any.
    const SpecialMove* special(std::string_view special_id, int level) const;
};

} // namespace battle
