#pragma once

#include "run/map/map_scenes.h"
#include "run/rules/run_core.h"

namespace run {

/// Cards and the special move grow with the floors, counted from 1.
class LevelUp {
public:
    explicit LevelUp(RunCore& core) : core_(core) {}

    /// Books all card levels of the floor as seen, at the start of every map. Gives the cards of
    /// the deck that have risen since.
    std::vector<std::string> sync_cards(int floor_no);
    /// What the player gains by reaching the floor.
    FloorCleared collect(int floor_no);

private:
    RunCore& core_;
};

} // namespace run
