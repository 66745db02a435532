/*
 * Draws a texture, or a region of it, by one of four stretch rules. `source` gives the part to
 * show in pixels of the texture, and `draw` then adapts either the target or that part before
 * handing both to the painter. The picture needs no room in the layout until `takes_room` is set.
 */
#include "kit/widgets/picture.h"

#include <algorithm>

namespace kit {

Picture::Picture(Texture texture, Stretch stretch) : texture_(std::move(texture)), stretch_(stretch)
{
}

Picture& Picture::texture(Texture texture)
{
    if (texture_ == texture)
        return *this;
    texture_ = std::move(texture);
    redraw();
    if (takes_room_)
        content_changed();
    return *this;
}

Picture& Picture::stretch(Stretch stretch)
{
    stretch_ = stretch;
    redraw();
    return *this;
}

Picture& Picture::region(const Rect& source)
{
    region_ = source;
    redraw();
    return *this;
}

Picture& Picture::focus(Vec2 focus)
{
    focus_ = focus;
    redraw();
    return *this;
}

Picture& Picture::radius(float corner_radius)
{
    radius_ = corner_radius;
    redraw();
    return *this;
}

Picture& Picture::takes_room(bool on)
{
    takes_room_ = on;
    content_changed();
    return *this;
}

Vec2 Picture::content_size() const
{
    return takes_room_ ? source().size() : Vec2{};
}

Rect Picture::source() const
{
    const Vec2 whole = texture_.size();
    // An empty region stands for the whole texture.
    return region_.empty() ? Rect{0, 0, whole.x, whole.y} : region_;
}

void Picture::draw(Painter& painter)
{
    if (!texture_)
        return;
    Rect source = this->source(), target = area();
    // `FILL` has no branch: the source goes to the whole area unchanged, whatever its proportions.
    if (stretch_ == Stretch::FIT) {
        target = fitted(source.size(), target);
    } else if (stretch_ == Stretch::OWN_SIZE) {
        target = Rect::around(size() / 2, source.size());
    } else if (stretch_ == Stretch::COVER) {
        const Vec2 shown = covering(source.size(), size()).size();
        // The focus shares out what is cut off. If 100 of a source 200 wide are shown, a focus of
        // 0.5 starts at 50, 0 at the left edge and 1 at 100.
        source = {source.x + (source.w - shown.x) * focus_.x,
                  source.y + (source.h - shown.y) * focus_.y, shown.x, shown.y};
    }
    painter.picture(texture_, source, target, WHITE, radius_);
}

} // namespace kit
