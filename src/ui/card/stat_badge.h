#pragma once

#include "kit/drawing/painter.h"

#include <string>

namespace ui {

/// A number that decides, on its own ground: the ATK and HP of a card. Shapes and letters are drawn
/// apart, so that few batches hold many cards.
struct StatBadge {
    static constexpr kit::Color RIM = kit::rgb(0xfff0c8);

    std::string word; // left out where the number needs the room
    std::string value;
    kit::Fill fill;
    float size = 0; // of the digits
    kit::Rect place{};

    StatBadge(const char* said, int shown, const kit::Fill& ground, float digits, float widest);

    void draw(kit::Painter& painter, float scale) const;
    void write(kit::Painter& painter) const;

private:
    float word_width() const;
    float content_width() const;
};

} // namespace ui
