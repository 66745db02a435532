/*
 * Plays sprites, pops and particle showers measured in the brush's own units instead of pixels.
 * Places and sizes are converted at the moment of the call, then handed to the layer, which does
 * the drawing. A brush can be copied for another place, and then draws into a group of its own
 * there.
 */
#include "ui/fx/play_brush.h"

namespace ui {

using namespace kit;

// The copy keeps the unit and the speed but gets a layer over the new group, so what it draws is
// placed relative to `place`.
PlayBrush PlayBrush::part(Vec2 place) const
{
    Control& group = layer_.control().add<Control>();
    group.position(at(place));
    PlayBrush brush = *this;
    brush.layer_ = FxLayer(group, layer_.speed());
    return brush;
}

Picture& PlayBrush::sprite(const char* picture, Vec2 place, const Color& color, Vec2 size,
                           float angle) const
{
    return layer_.sprite(picture, at(place), at(size), color, angle);
}

void PlayBrush::pop(const Pop& pop) const
{
    // A pop has no place of its own and appears at the origin of the layer. To have it elsewhere,
    // call it on a `part`.
    layer_.burst({.picture = pop.picture,
                  .at = {},
                  .color = pop.color,
                  .from = pop.from * unit_,
                  .to = pop.to * unit_,
                  .seconds = pop.seconds,
                  .spin = pop.spin,
                  .delay = pop.delay});
}

void PlayBrush::flicker(Picture& sprite, double delay, std::initializer_list<float> opacities,
                        double step) const
{
    // Hidden at once, so the sprite doesn't show during the delay. The opacities then follow one
    // after another, each taking `step` seconds.
    sprite.opacity(0);
    Tween motion = tween(sprite);
    motion.pause(delay);
    for (const float opacity : opacities)
        motion.then().opacity(opacity, step);
}

void PlayBrush::shower(const Shower& shower) const
{
    const auto scaled = [this](Range range) { return Range{range.from * unit_, range.to * unit_}; };
    const Texture picture = FxLayer::picture(shower.picture);
    // The recipe wants a scale of the picture, not a width. A size of .5 with a unit of 100 and a
    // picture 200 wide gives .25. The lower limit avoids a division by zero for a picture without
    // width.
    const float size = shower.size * unit_ / std::max(1.f, picture.size().x);
    Emission from = shower.from;
    from.extents = at(from.extents);
    from.radius *= unit_;
    from.inner_radius *= unit_;
    for (Vec2& point : from.points)
        point = at(point);

    // Everything is converted and copied now, since a delayed start may come when the brush is
    // gone. Without `until` the shower is a single burst, otherwise it streams until it is
    // switched off.
    const auto begin = [control = &layer_.control(), place = at(shower.place),
                        recipe = ParticleRecipe{
                            .picture = picture,
                            .amount = shower.amount,
                            .lifetime = shower.lifetime,
                            .one_shot = shower.until <= 0,
                            .burst = shower.until > 0 ? 0 : shower.burst,
                            .speed_scale = layer_.speed(),
                            .from = std::move(from),
                            .direction = shower.direction,
                            .spread = shower.spread,
                            .speed = scaled(shower.speed),
                            .gravity = at(shower.gravity),
                            .damping = scaled(shower.damping),
                            .orbit = shower.orbit,
                            .angle = shower.angle,
                            .spin = shower.spin,
                            .size = {size * .6f, size},
                            .size_over_life = {1, .2f},
                            .color = shower.color,
                            .color_over_life = {{0, WHITE}, {.6f, WHITE}, {1, CLEAR}},
                            .start_colors = shower.start_colors,
                            .blend = Blend::ADDITIVE,
                        }]() -> Particles& {
        Particles& particles = control->add<Particles>(recipe);
        particles.position(place);
        return particles;
    };
    // A burst without delay starts right away and needs no timer.
    if (shower.until <= 0 && shower.delay <= 0) {
        begin();
        return;
    }
    // `until` counts from the call and not from the start: a delay of .2 and an `until` of .5
    // leave .3 seconds of streaming. Particles already in the air then live on, as only the source
    // stops.
    layer_.after(shower.delay, [begin, layer = layer_, rest = shower.until - shower.delay] {
        Particles& particles = begin();
        if (rest > 0)
            layer.after(rest, [&particles] { particles.running(false); });
    });
}

// Spreads points evenly along the outline of a card whose half height is 1, centred on 0. The walk
// starts at the corner with the smallest x and y and goes along x first. The starting point is not
// repeated at the end.
std::vector<Vec2> PlayBrush::card_edge(int points)
{
    constexpr float W = 2 * CARD_ASPECT, H = 2;
    std::vector<Vec2> edge;
    for (int i = 0; i < points; ++i) {
        // The distance walked so far. With four points, the third has gone W + H and so lands on
        // the corner opposite the start.
        const float way = float(i) / float(points) * 2 * (W + H);
        const Vec2 corner = way < W           ? Vec2{way, 0}
                            : way < W + H     ? Vec2{W, way - W}
                            : way < 2 * W + H ? Vec2{2 * W + H - way, H}
                                              : Vec2{0, 2 * (W + H) - way};
        edge.push_back(corner - Vec2{W, H} / 2);
    }
    return edge;
}

} // namespace ui
