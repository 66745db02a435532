#pragma once

#include "kit/drawing/texture.h"

namespace kit {

/// Unpacks pictures that will be shown soon, some of it in each frame, so that they are there when
/// they are first drawn. Whatever was not asked for ahead comes a few frames late.
void load_ahead(const Texture& picture);

/// The same at once, for what is in the next frame.
void load_now(const Texture& picture);

/// The next frames may take as long as their pictures and letters need: a new screen comes whole,
/// not piece by piece.
void show_whole(int frames = 3);

} // namespace kit
