#pragma once

#include "kit/tree/control.h"

namespace kit {

/// What the pointer looks like. Shapes without a picture of their own take the system's.
void set_cursor_picture(Cursor shape, const Image& picture, Vec2 hot_spot);
void show_cursor(Cursor shape);

} // namespace kit
