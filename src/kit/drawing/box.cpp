/*
 * Makes ready boxes from a few values and derives altered ones from existing boxes. The derived
 * ones start as a whole copy, so the original stays as it is and calls can follow one another.
 * Fields that are not set keep their defaults.
 */
#include "kit/drawing/box.h"

namespace kit {

Box Box::raised(Color fill, float radius)
{
    Box box;
    box.fill = fill;
    box.radius = radius;
    box.margin = {12, 6};
    box.sheen = 1;
    box.shade = 1;
    box.shadow = {rgb(0x05031a, .55f), {0, 5}, 3};
    return box;
}

Box Box::nine_patch(Texture picture, Sides patch, Sides margin)
{
    Box box;
    box.picture = std::move(picture);
    box.patch = patch;
    box.margin = margin;
    return box;
}

Box Box::lightened(float share) const
{
    Box box = *this;
    box.fill = {fill.top.lightened(share), fill.bottom.lightened(share)};
    // The tint is multiplied, not mixed towards white: a share of .2 turns white into 1.2, with
    // the opacity kept.
    box.tint = tint * (1 + share);
    return box;
}

Box Box::darkened(float share) const
{
    Box box = *this;
    box.fill = {fill.top.darkened(share), fill.bottom.darkened(share)};
    box.border_color = border_color.darkened(share);
    box.tint = tint * (1 - share);
    return box;
}

Box Box::faded(float opacity) const
{
    Box box = *this;
    box.fill = {fill.top.faded(opacity), fill.bottom.faded(opacity)};
    box.border_color = border_color.faded(opacity);
    box.shadow.color = shadow.color.faded(opacity);
    box.glow.color = glow.color.faded(opacity);
    box.sheen *= opacity;
    box.shade *= opacity;
    box.tint = tint.faded(opacity);
    return box;
}

} // namespace kit
