#pragma once

#include "kit/drawing/geometry.h"

#include <string>

namespace kit {

// Typing needs the system: it shows its keyboard or its candidates beside the text.

void begin_text_input(const Rect& on_canvas);
void end_text_input();
std::string clipboard_text();
void set_clipboard_text(const std::string& text);

} // namespace kit
