#pragma once

#include "kit/texture.h"

namespace kit {

/// Unpacks pictures that will be shown soon, some of it in each frame, so that they are there when
/// they are first drawn. Whatever was not asked for ahead comes a few frames late.
void load_ahead(const Texture& picture);

} // namespace kit
