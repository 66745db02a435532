#pragma once

#include "kit/kit.h"
#include "kit/widgets/flow.h"

#include <functional>
#include <span>

namespace ui {

/// A small word in a pill about something that lasts.
struct Chip {
    std::string text;
    std::string tooltip;
    kit::Color accent = kit::WHITE;
    bool urgent = false; // blinks
    std::function<void()> press{};

    /// Says and looks the same.
    bool matches(const Chip& other) const
    {
        return text == other.text && tooltip == other.tooltip && accent == other.accent &&
               urgent == other.urgent;
    }
};

class ChipRow : public kit::Fluent<ChipRow, kit::Flow> {
public:
    ChipRow() : Fluent(GAP) {}

    /// Makes chips anew only when something about them changed.
    void show_chips(std::vector<Chip> chips);
    /// Side by side in one line.
    static float width_of(std::span<const Chip> chips);
    /// The look of chips, for buttons that stand beside them.
    static kit::ButtonLook look(const kit::Color& accent);

private:
    static constexpr kit::Vec2 GAP{6, 3};

    std::vector<Chip> chips_;
};

} // namespace ui
