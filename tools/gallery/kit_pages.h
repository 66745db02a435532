#pragma once

#include "gallery/gallery.h"

namespace gallery {

std::vector<Entry> widget_pages();
/// Particles, materials and solids.
std::vector<Entry> moving_pages();
/// What the painter can do.
std::vector<Entry> paint_pages();

} // namespace gallery
