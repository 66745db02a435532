/*
 * Declares the flow after a won battle in which the player opens packs from a row; the row lives
 * here, but which packs are open is kept in the core's reward state.
 */
#pragma once

#include "run/run_core.h"

namespace run {

/// The packs after a won battle.
class Rewards {
public:
    explicit Rewards(RunCore& core) : core_(core) {}

    void begin(const std::string& rank);
    Flow<> play();

private:
    struct Pack {
        std::string id;
        std::vector<std::string> cards;
    };
    void roll_row();
    bool is_open(int pack) const;
    bool all_open() const { return core_.reward.opened.size() == packs_.size(); }
    Flow<> choose_pack(bool first);
    Flow<> open_pack();

    RunCore& core_;
    std::vector<Pack> packs_;
};

} // namespace run
