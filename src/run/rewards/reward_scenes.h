#pragma once

#include "run/rewards/pack_opening.h"
#include "run/rewards/treasure_chest.h"
#include "run/state/run_quests.h"
#include "run/state/run_state.h"

#include <string>
#include <vector>

namespace run {

/// PICK a pack that is still closed. Without any packs: go on.
struct RewardRow {
    struct Pack {
        std::string id;
        PackOmen omen = PackOmen::NONE;
    };
    std::vector<Pack> packs; // with those already open
    bool first = false;
    /// The weight that floor and luck move from bronze to legend.
    double legend_bonus = 0;
    std::vector<QuestClaim> claims; // paid just now, shown over the row
};
/// PICK the cards to keep.
struct PackOpen {
    std::string pack_id;
    PackOmen omen = PackOmen::NONE;
    std::vector<DeckEntry> cards;
    std::vector<std::string> warnings; // one for each card, mostly empty
    bool in_row = false;               // of packs after a battle
};
struct PackTaken {
    std::vector<int> kept;
    std::string summary;
    int money = 0;
    std::string way_on; // what the button says
};
/// TAKE, REROLL or nothing.
struct SlotRolled {
    std::string mark;
    bool strong = false; // after a strong enemy
};
/// TAKE or nothing.
struct CookVisit {
    std::string dish;
};
struct DishCooked {
    std::string dish;
    std::vector<DeckEntry> cards; // in the pot
};
/// PICK how to receive a relic, by the place of the mode.
struct RelicModes {
    std::string tier, rank;
};
/// PICK. Without any relics: go on.
struct RelicChoice {
    std::string pack_id; // that they fly out of, if any
    std::vector<std::string> relics;
    bool forced = false;
};
/// PICK or nothing.
struct MarkChoice {
    std::string pack_id;
    std::vector<std::string> marks;
    bool seen = false; // the player comes back from the deck
};
/// PICK by the place in `TreasureChest::KINDS`.
struct ChestKinds {};
/// PICK a chest.
struct ChestsClosed {
    int count = 0;
};
struct ChestsOpened {
    std::vector<TreasureChest::Item> items;
    int chosen = 0;
    std::string summary;
    std::string way_on;
};

} // namespace run
