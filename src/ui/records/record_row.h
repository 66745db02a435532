#pragma once

#include "kit/widgets/button.h"
#include "ui/look/palette.h"

namespace ui {

/// One of a list of runs: three lines, gold around the chosen one.
class RecordRow : public kit::Fluent<RecordRow, kit::Button> {
public:
    RecordRow(const std::string& text, const kit::Color& color,
              const kit::Color& edge = QUIET_LINE);

    static kit::ButtonLook row_look(const kit::Color& text, const kit::Color& edge);
};

} // namespace ui
