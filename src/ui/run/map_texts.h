#pragma once

#include "kit/drawing/color.h"
#include "run/map/map_config.h"
#include "run/rules/run_core.h"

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

/// The floor's boss: name, HP, the band it brings and how to fight it. Empty for an unknown one.
std::string boss_info(const run::RunCore& core);
/// What the keywords of that band mean, a line each.
std::string boss_terms(const run::RunCore& core);

} // namespace ui
