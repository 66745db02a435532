#pragma once

#include "battle/data/rarity.h"
#include "kit/kit.h"

#include <vector>

namespace ui {

/// How many chests the enemies have left in this battle, with the finest of them.
class ChestCounter : public kit::Fluent<ChestCounter, kit::Row> {
public:
    ChestCounter();

    void show_chests(const std::vector<battle::Rarity>& chests);

private:
    kit::Picture& icon_;
    kit::Label& count_;
};

} // namespace ui
