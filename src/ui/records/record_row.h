#pragma once

#include "kit/button.h"

namespace ui {

/// One of a list of runs: three lines, gold around the chosen one.
class RecordRow : public kit::Fluent<RecordRow, kit::Button> {
public:
    RecordRow(const std::string& text, const kit::Color& color);
};

} // namespace ui
