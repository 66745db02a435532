#pragma once

#include "ui/fx/fx_layer.h"

#include <string>

namespace ui {

/// The two great effects of the heroes' special moves: a bolt that cuts along the enemy's rows, and
/// a pile driven into the board. They grow with the move's level, 1 to 3.
class SpecialFx {
public:
    struct Row {
        bool front = true;
        kit::Rect area{}; // around its cells
        std::vector<kit::Vec2> cells{};
    };
    struct Target {
        std::vector<Row> rows{};
        kit::Vec2 board_center{};
        std::function<void(float strength, bool heavy)> shake{};
    };
    /// In seconds at speed 1; all 0 for a move without one of these effects.
    struct Timing {
        double length = 0;
        double hit = 0;   // the damage shows
        double fall = 0;  // defeated units may break apart
        double sound = 0; // begins
    };

    static Timing timing(const std::string& fx, int level, int rows = 1);
    static void play(const FxLayer& layer, const std::string& fx, int level, const Target& target);
    /// Golden shards where a mark is destroyed.
    static void mark_break(const FxLayer& layer, kit::Vec2 at);
};

} // namespace ui
