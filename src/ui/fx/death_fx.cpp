/*
 * Takes a still picture apart where it stood. style_for turns the names of a hit and an effect
 * into a style, and play hands the picture to the function for that style. All but the burning cut
 * it into Piece polygons, which are added to the layer's control and carry their own share of the
 * texture; burning keeps it whole and lets a material eat it. Each piece or picture is freed at
 * the end of its own tween, so callers have nothing to clean up.
 */
#include "ui/fx/death_fx.h"

#include "base/random.h"
#include "kit/drawing/material.h"

namespace ui {

using namespace kit;

namespace {

constexpr double FLY_SEC = .55, SPLIT_SEC = .6, SHRED_SEC = .6, SHATTER_SEC = .65, BURN_SEC = 1.1;

/// A part of a picture that lies over `rect`. It moves and turns around its own middle.
class Piece : public Fluent<Piece> {
public:
    Piece(Texture picture, const Rect& rect, std::vector<Vec2> corners)
        : picture_(std::move(picture)), corners_(std::move(corners))
    {
        // The middle is the mean of the corners. It becomes the origin of the polygon, so that a
        // rotation turns the piece in place.
        Vec2 middle{};
        for (const Vec2 corner : corners_)
            middle += corner / float(corners_.size());
        for (Vec2& corner : corners_) {
            // Must come before the corner is made relative: the texture coordinate needs its place
            // in the whole rect. In a rect 100 wide a corner at x 72 reads the texture at .72.
            uvs_.push_back({corner.x / rect.w, corner.y / rect.h});
            corner = corner - middle;
        }
        // Puts the piece exactly where its part of the picture was, so that nothing jumps at the
        // start.
        position(Vec2{rect.x, rect.y} + middle);
    }

protected:
    void draw(Painter& painter) override
    {
        const Color colors[] = {WHITE};
        painter.polygon(picture_, corners_, uvs_, colors);
    }

private:
    Texture picture_;
    std::vector<Vec2> corners_;
    std::vector<Vec2> uvs_;
};

// How one piece leaves: offset is added to where it stands, turn is in radians, and delay holds it
// still before it moves.
struct Fall {
    Vec2 offset;
    float turn;
    double seconds;
    double delay = 0;
    float fade_from = .5f; // share of the time
};

// Moving, turning and fading share one stretch of time after the pause. The fade waits for
// fade_from of it and ends with the fall: with .6 s and .5 it starts after .3 s and takes .3 s.
// Since the goal is measured from the piece's present position, any first shift must be made
// before this call.
void drop(const FxLayer& layer, Piece& piece, const Fall& fall)
{
    layer.tween(piece)
        .pause(fall.delay)
        .position(piece.position() + fall.offset, fall.seconds, QUAD_IN)
        .rotation(fall.turn, fall.seconds)
        .opacity(0, fall.seconds * (1 - fall.fade_from))
        .delay(fall.seconds * fall.fade_from)
        .free();
}

Piece& add_piece(const FxLayer& layer, const Texture& picture, const Rect& rect,
                 std::vector<Vec2> corners)
{
    return layer.control().add<Piece>(picture, rect, std::move(corners));
}

void split(const FxLayer& layer, const Texture& picture, const Rect& rect)
{
    const Vec2 top{.72f * rect.w, 0}, bottom{.28f * rect.w, rect.h};
    const Vec2 along = (bottom - top).normalized(), normal = along.side();
    // Both halves use the same two cut points, so their edges match. In a picture of 100 by 140
    // the cut runs from (72, 0) to (28, 140).
    Piece& left = add_piece(layer, picture, rect, {{0, 0}, top, bottom, {0, rect.h}});
    Piece& right = add_piece(layer, picture, rect, {top, {rect.w, 0}, {rect.w, rect.h}, bottom});
    // The halves are shifted 6 each in opposite directions across the cut, and rest there for .08
    // s before they drop.
    left.position(left.position() + normal * 6);
    right.position(right.position() - normal * 6);
    drop(layer, left, {normal * 40 + Vec2{-20, 50}, -.35f, SPLIT_SEC, .08});
    drop(layer, right, {normal * -40 + along * 60, .4f, SPLIT_SEC, .08});
    // This runs in later frames, after split has returned, so the points are captured by value.
    // The stroke reaches 30 beyond both ends of the cut and thins from 8 to 1 as it fades.
    layer.draw(Vec2{rect.x, rect.y}, .2, [=](Painter& painter, float progress) {
        painter.line(top - along * 30, bottom + along * 30, mix(8, 1, progress),
                     WHITE.faded(.95f * (1 - progress)));
    });
}

void shred(const FxLayer& layer, const Texture& picture, const Rect& rect)
{
    const float lean = rect.w / 8;
    // Slanted strips would reach past the sides. At a width of 120 the last one's upper right
    // corner lies at 135 and is brought back to 120, which keeps its texture coordinate within 1.
    const auto inside = [&](float x) { return std::clamp(x, 0.f, rect.w); };
    for (int i = 0; i < 3; ++i) {
        // The side is -1, 0 or 1: the outer strips are thrown outward and turn away, the middle
        // one falls nearly straight.
        const float left = rect.w * float(i) / 3, right = rect.w * float(i + 1) / 3,
                    side = float(i - 1);
        Piece& strip = add_piece(layer, picture, rect,
                                 {{inside(left + lean), 0},
                                  {inside(right + lean), 0},
                                  {inside(right - lean), rect.h},
                                  {inside(left - lean), rect.h}});
        drop(layer, strip,
             {{70 * side + random_between(-10, 10), 80 + 30 * float(i)},
              .5f * side + random_between(-.2f, .2f),
              SHRED_SEC,
              .04 * i});
    }
}

/// The fire eats its way up along a ragged edge that glows before it chars.
MaterialRef burning()
{
    // The value ahead is how far a pixel still is from the fire, roughened by smooth noise on a
    // grid of 7 by 9. Below 0 the pixel is gone, just above it glows, and a little further on it
    // is charred. At progress 0 the value is at least .15, so the picture is whole; at 1 it is at
    // most -.1, so nothing is left.
    return std::make_shared<Material>(R"(
    vec4 shade(Pixel pixel)
    {
        vec2 at = pixel.uv * vec2(7.0, 9.0);
        vec2 cell = floor(at);
        vec2 part = fract(at);
        part = part * part * (3.0 - 2.0 * part);
        vec4 lattice = vec4(dot(cell, vec2(127.1, 311.7)), dot(cell + vec2(1, 0), vec2(127.1, 311.7)),
                            dot(cell + vec2(0, 1), vec2(127.1, 311.7)), dot(cell + vec2(1, 1), vec2(127.1, 311.7)));
        lattice = fract(sin(lattice) * 43758.5453);
        float noise = mix(mix(lattice.x, lattice.y, part.x), mix(lattice.z, lattice.w, part.x), part.y);
        float ahead = 0.8 * (1.0 - pixel.uv.y) + 0.25 * noise - (1.3 * progress - 0.15);
        vec4 color = pixel.color;
        color.rgb = mix(color.rgb, vec3(0.12, 0.05, 0.02), 1.0 - smoothstep(0.03, 0.16, ahead));
        color.rgb += vec3(1.0, 0.5, 0.1) * 2.2 * (1.0 - smoothstep(0.0, 0.05, ahead));
        color.a *= smoothstep(0.0, 0.015, ahead);
        return color;
    })",
                                      std::vector<Material::Input>{{"progress", {0}}});
}

void burn(const FxLayer& layer, const Texture& picture, const Rect& rect)
{
    // Each burning picture has a material of its own, because progress is stored in it and two may
    // burn at different stages.
    const MaterialRef fire = burning();
    Picture& card = layer.control().add<Picture>(picture, Stretch::FILL).place(rect).material(fire);
    layer.tween(card)
        .run(
            BURN_SEC,
            [&card, fire](float progress) {
                fire->set("progress", progress);
                card.redraw();
            },
            SINE_IN_OUT)
        .free();
}

void fly(const FxLayer& layer, const Texture& picture, const Rect& rect, bool up)
{
    // One piece with the four outer corners is the whole picture, but it turns around its middle.
    Piece& card =
        add_piece(layer, picture, rect, {{0, 0}, {rect.w, 0}, {rect.w, rect.h}, {0, rect.h}});
    const float spin = random_between(2.5f, 4) * (base::cosmetic_random().chance(50) ? -1.f : 1.f);
    const Vec2 goal = card.position() + Vec2{random_between(-260, 260), up ? -620.f : 620.f};
    // Values above 1 make a flash, which settles to the plain colours within .1 s.
    card.tint({2.2f, 2.2f, 2.2f});
    layer.tween(card)
        .tint(WHITE, .1)
        .position(goal, FLY_SEC, QUAD_IN)
        .rotation(spin, FLY_SEC)
        .scale(.55f, FLY_SEC)
        .opacity(0, FLY_SEC * .4)
        .delay(FLY_SEC * .6)
        .free();
}

// Pairs a name with the way of dying that it causes.
struct StyleOf {
    std::string_view cause;
    DeathStyle style;
};
// FLY is also the fallback, yet "impact" needs its entry: a match here ends the search before the
// effect is looked at.
constexpr StyleOf BY_HIT[] = {{"slash", DeathStyle::SPLIT},
                              {"claw", DeathStyle::SHRED},
                              {"magic", DeathStyle::SHATTER},
                              {"impact", DeathStyle::FLY}};
constexpr StyleOf BY_EFFECT[] = {{"cut", DeathStyle::SPLIT},
                                 {"slash", DeathStyle::SPLIT},
                                 {"cleave", DeathStyle::SPLIT},
                                 {"thunder", DeathStyle::SHATTER},
                                 {"explosion", DeathStyle::SHATTER},
                                 {"big_explosion", DeathStyle::SHATTER},
                                 {"flame_breath", DeathStyle::SHATTER},
                                 {"pulse", DeathStyle::SHATTER},
                                 {"burn", DeathStyle::BURN}};

} // namespace

// The whole first table is tried before the second, so "claw" with "burn" shreds. Names match
// exactly; if neither is known the picture flies off.
DeathStyle DeathFx::style_for(const std::string& hit_style, const std::string& effect)
{
    for (const StyleOf& entry : BY_HIT)
        if (entry.cause == hit_style)
            return entry.style;
    for (const StyleOf& entry : BY_EFFECT)
        if (entry.cause == effect)
            return entry.style;
    return DeathStyle::FLY;
}

void DeathFx::play(const FxLayer& layer, const Texture& picture, const Rect& rect, DeathStyle style,
                   bool up)
{
    // Texture coordinates are divided by the size of rect, so an empty one must not get further.
    if (!picture || rect.w < 2 || rect.h < 2)
        return;
    switch (style) {
    case DeathStyle::SPLIT:
        return split(layer, picture, rect);
    case DeathStyle::SHRED:
        return shred(layer, picture, rect);
    case DeathStyle::SHATTER:
        return shatter(layer, picture, rect, {3, 4, {90, 170}, 70, SHATTER_SEC});
    case DeathStyle::BURN:
        return burn(layer, picture, rect);
    case DeathStyle::FLY:
        return fly(layer, picture, rect, up);
    }
}

// Cuts the left share of the picture into columns by rows shards that share their corners. Both
// counts must be above 0, as the cell size is divided by them. The pieces still get the full rect,
// so with a width of .5 the texture is cropped and not squeezed.
void DeathFx::shatter(const FxLayer& layer, const Texture& picture, const Rect& rect,
                      const Shatter& shatter)
{
    const Vec2 room{rect.w * shatter.width, rect.h};
    const Vec2 cell{room.x / float(shatter.columns), room.y / float(shatter.rows)};
    std::vector<Vec2> grid;
    for (int row = 0; row <= shatter.rows; ++row)
        for (int column = 0; column <= shatter.columns; ++column) {
            // Points on the outline stay put, so the shards together have the picture's straight
            // border. Inner ones stray by at most .3 of a cell, which keeps neighbours at least .4
            // apart and in order.
            const bool inside =
                column > 0 && column < shatter.columns && row > 0 && row < shatter.rows;
            const Vec2 jitter =
                inside ? Vec2{random_between(-.3f, .3f), random_between(-.3f, .3f)} : Vec2{};
            grid.push_back((Vec2{float(column), float(row)} + jitter) * cell);
        }
    const Vec2 middle = rect.position() + room / 2;
    for (int row = 0; row < shatter.rows; ++row)
        for (int column = 0; column < shatter.columns; ++column) {
            // The grid has one more point per row than there are columns. With 3 columns, the
            // shard in row 1 and column 2 has its upper left corner at 6 and its lower left at 10.
            const size_t corner = size_t(row * (shatter.columns + 1) + column),
                         below = corner + size_t(shatter.columns) + 1;
            Piece& shard =
                add_piece(layer, picture, rect,
                          {grid[corner], grid[corner + 1], grid[below + 1], grid[below]});
            const Vec2 out = shard.position() - middle;
            // A shard in the very middle has no outward direction to normalize, so it goes up.
            const Vec2 way = out.length() < 1 ? Vec2{0, -1} : out.normalized();
            drop(layer, shard,
                 {way * random_between(shatter.distance.from, shatter.distance.to) +
                      Vec2{0, shatter.fall},
                  random_between(-2.5f, 2.5f), shatter.seconds, 0, .4f});
        }
}

} // namespace ui
