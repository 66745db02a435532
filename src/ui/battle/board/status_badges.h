/*
 * Declares a row or column of badges that remembers the list it shows, so that telling it the same
 * again costs no rebuild.
 */
#pragma once

#include "kit/kit.h"
#include "kit/widgets/containers.h"

namespace ui {

/// Poison, barriers and the like as small bright pills: "毒2".
class StatusBadges : public kit::Fluent<StatusBadges, kit::Row> {
public:
    struct Badge {
        std::string text;
        kit::Color color = kit::WHITE;

        // Lets show_badges() compare whole lists, by text and colour.
        bool operator==(const Badge&) const = default;
    };

    enum Direction { ACROSS, DOWN };

    explicit StatusBadges(Direction direction = ACROSS)
        : Fluent(direction == DOWN ? 2.f : 4.f, direction == DOWN), down_(direction == DOWN)
    {
    }

    void show_badges(std::vector<Badge> badges);

private:
    std::vector<Badge> badges_;
    bool down_;
};

} // namespace ui
