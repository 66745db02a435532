#pragma once

#include "kit/widgets/button.h"

namespace ui {

/// One of a list of runs: three lines, gold around the chosen one.
class RecordRow : public kit::Fluent<RecordRow, kit::Button> {
public:
    static constexpr kit::Color EDGE = kit::rgb(0x6f69b8);

    RecordRow(const std::string& text, const kit::Color& color, const kit::Color& edge = EDGE);

    static kit::ButtonLook row_look(const kit::Color& text, const kit::Color& edge);
};

} // namespace ui
