#pragma once

#include "battle/data/battle_data.h"

#include <optional>

namespace run {

/// data/debug.json: what the makers want to see, in place of chance.
struct MakersWishes {
    struct Opening { // of battles
        bool enabled = false;
        std::vector<int> stages; // the how many-th battles of a run; empty: all
        std::vector<std::string> initial_hand, deck_top;
        int initial_ap = -1; // -1: as usual
    } opening;

    struct Event { // behind each of the map's event nodes
        bool enabled = false;
        std::string event_id;
        std::string rarity; // of a random one
    } event;

    struct Pack {
        double mark_chance = -1; // percent; -1: as usual
        std::optional<int> omen;
        bool enabled() const { return mark_chance >= 0 || omen; }
    } pack;

    static MakersWishes read(const Json& file, const battle::BattleData& data);
};

} // namespace run
