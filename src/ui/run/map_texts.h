#pragma once

#include "kit/drawing/color.h"
#include "run/map/map_config.h"
#include "run/rules/run_core.h"

#include <optional>

namespace ui {

/// What an offer holds, for the line below the road.
std::string describe_node(const run::RunCore& core, const run::MapNode& node);

/// What stands over an offer: an emergency, the title of an event, the sign of a shop.
struct NodeBadge {
    std::string text; // empty: none
    kit::Color color;
    bool emergency = false;
};
NodeBadge badge_of(const run::RunCore& core, const run::MapNode& node);

/// What makes the battle there harder than its enemy's figures say, as markup: an emergency, and
/// the contracts that the player has signed.
std::string harder_by(const run::RunCore& core, const run::MapNode& node);

/// What the woken island adds to every enemy, a line each.
std::string alert_notes(const run::RunCore& core);

/// The floor's boss as it will stand there.
struct BossInfo {
    const battle::EnemyDef* boss;
    int hp;
    std::string band;   // the monsters it brings
    std::string advice; // may be empty
    std::string terms;  // what their keywords mean, a line each
};
/// Nothing for an unknown one.
std::optional<BossInfo> boss_info(const run::RunCore& core);

} // namespace ui
