/*
 * Records drawing calls as corners, triangles and operations in a list, without drawing them.
 * Shapes, lines and pictures are cut into triangles whose corners go through the present transform
 * and tint at once, and they join the last operation as long as kind, texture, clip and material
 * agree. Corners of most shapes also carry their place relative to the shape's centre and its
 * measures, from which edges can be worked out for each pixel. Text becomes an operation of its
 * own that keeps its layout. Saved states form a stack, and clips are convex outlines that
 * operations name by index.
 */
#include "kit/drawing/draw_list.h"
#include "kit/drawing/shaped_text.h"

namespace kit {

namespace {

using Kind = DrawList::Kind;

/// Shapes reach this far beyond their edge, so that half covered pixels are drawn, too.
constexpr float EDGE = 0.75f;
// Used here divided by 100, as a half length of 10000 for line pieces whose ends should stay out
// of reach.
constexpr float ENDLESS = 1e6f;
/// Backdrops and veils from this many pixels on go without soft edges, which no one would see
/// there.
constexpr float LARGE = 250000;

// Measures are in units before the transform; Recorder::area scales them. Filled shapes pass a
// line of 0, and soft is the width of the blur on both sides of the edge together.
struct ShapeLook {
    Rect shape; // whose edge counts
    float radius = 0;
    float line = 0;
    float soft = 0;
};

/// What is left of `area` around `hole`, as up to four rectangles that do not overlap.
int around(const Rect& area, const Rect& hole, Rect (&parts)[4])
{
    const Rect gap = hole.cut(area);
    // A narrower hole would save too few pixels to be worth four parts.
    if (gap.w < 4 || gap.h < 4) {
        parts[0] = area;
        return 1;
    }
    // The upper and lower parts take the full width, the others only the height of the gap. An
    // area of 100 x 100 with a hole of 60 x 60 in its middle gives two parts of 100 x 20 and two
    // of 20 x 60. A part is empty where the hole reaches the border, and Recorder::area skips it.
    parts[0] = {area.x, area.y, area.w, gap.y - area.y};
    parts[1] = {area.x, gap.bottom(), area.w, area.bottom() - gap.bottom()};
    parts[2] = {area.x, gap.y, gap.x - area.x, gap.h};
    parts[3] = {gap.right(), gap.y, area.right() - gap.right(), gap.h};
    return 4;
}

// Each corner must bend the way that `turn` gives, 1 or -1. A straight corner yields 0 and passes.
bool is_convex(std::span<const Vec2> points, float turn)
{
    const size_t n = points.size();
    for (size_t i = 0; i < n; i++) {
        const Vec2 a = points[i], b = points[(i + 1) % n], c = points[(i + 2) % n];
        if (cross(b - a, c - b) * turn < 0)
            return false;
    }
    return true;
}

// Half the sum of the cross products of neighbouring corners. The sign tells which way round the
// points run, and that is all the callers here use.
float signed_area(std::span<const Vec2> points)
{
    float sum = 0;
    for (size_t i = 0; i < points.size(); i++)
        sum += cross(points[i], points[(i + 1) % points.size()]);
    return sum / 2;
}

// A point on an edge counts as inside, so an ear that another corner merely touches is refused.
bool in_triangle(Vec2 p, Vec2 a, Vec2 b, Vec2 c, float turn)
{
    return cross(b - a, p - a) * turn >= 0 && cross(c - b, p - b) * turn >= 0 &&
           cross(a - c, p - c) * turn >= 0;
}

// Needs at least three points, as add_polygon ensures, and gives three indices for each of n - 2
// triangles, numbered like the points.
std::vector<uint16_t> triangles_of(std::span<const Vec2> points)
{
    std::vector<uint16_t> indices;
    const float turn = signed_area(points) < 0 ? -1.f : 1.f;
    if (is_convex(points, turn)) {
        // A fan around the first point: four points give 0 1 2 and 0 2 3.
        for (size_t i = 2; i < points.size(); i++)
            indices.insert(indices.end(), {0, uint16_t(i - 1), uint16_t(i)});
        return indices;
    }
    // Cut off ears until a triangle is left.
    std::vector<uint16_t> rest(points.size());
    for (size_t i = 0; i < rest.size(); i++)
        rest[i] = uint16_t(i);
    while (rest.size() > 3) {
        const size_t n = rest.size();
        size_t ear = n; // none found: the outline crosses itself, any corner will do
        for (size_t i = 0; i < n && ear == n; i++) {
            const uint16_t ia = rest[(i + n - 1) % n], ib = rest[i], ic = rest[(i + 1) % n];
            const Vec2 a = points[ia], b = points[ib], c = points[ic];
            // A corner that bends inwards or not at all cannot be cut off.
            if (cross(b - a, c - b) * turn <= 0)
                continue;
            bool free = true;
            // The ear may hold no other remaining corner, else the cut would run across the
            // outline.
            for (const uint16_t other : rest)
                free = free && (other == ia || other == ib || other == ic ||
                                !in_triangle(points[other], a, b, c, turn));
            if (free)
                ear = i;
        }
        // With no ear found, n % n gives 0, so each round still removes one corner and the loop
        // ends.
        ear %= n;
        indices.insert(indices.end(), {rest[(ear + n - 1) % n], rest[ear], rest[(ear + 1) % n]});
        rest.erase(rest.begin() + long(ear));
    }
    indices.insert(indices.end(), {rest[0], rest[1], rest[2]});
    return indices;
}

} // namespace

/// Adds corners to a drawing list under the painter's present state.
class Recorder {
public:
    // Joins the last operation or begins a new one, and this is decided here only. Make a new
    // recorder after changing clip or material, and let nothing else add an operation while one is
    // in use, as add() and triangle() always write to the last. Plain operations are never joined,
    // from neither side.
    Recorder(DrawList& list, Kind kind, const Texture& texture = {}, bool plain = false)
        : list_(list), state_(list.state_)
    {
        list.changed();
        if (list.ops_.empty() || plain || !continues(list.ops_.back(), kind, texture)) {
            DrawList::Op op;
            op.kind = kind;
            op.clip = state_.clip;
            // The operation owns the corners and indices from here on; its index values count from
            // its own first corner.
            op.first_vertex = uint32_t(list.vertices_.size());
            op.first_index = uint32_t(list.indices_.size());
            op.texture = texture;
            op.material = state_.material;
            op.plain = plain;
            list.ops_.push_back(std::move(op));
        }
    }

    // Transform, tint and blend are worked into the corner at once, so corners under different
    // ones can share an operation. Returns the corner's number within the operation, for use in
    // triangle().
    uint16_t add(DrawVertex vertex)
    {
        DrawList::Op& op = list_.ops_.back();
        vertex.at = state_.transform(vertex.at);
        vertex.color = vertex.color * state_.tint;
        vertex.additive = state_.blend == Blend::ADDITIVE ? 1.f : 0.f;
        const Vec2 at = vertex.at;
        // The first corner starts the bounds, else they would also take in the rectangle they were
        // created with.
        if (op.vertices == 0)
            op.bounds = {at.x, at.y, 0, 0};
        const float left = std::min(op.bounds.x, at.x), top = std::min(op.bounds.y, at.y);
        op.bounds = {left, top, std::max(op.bounds.right(), at.x) - left,
                     std::max(op.bounds.bottom(), at.y) - top};
        list_.vertices_.push_back(vertex);
        return uint16_t(op.vertices++);
    }

    void triangle(uint16_t a, uint16_t b, uint16_t c)
    {
        list_.indices_.insert(list_.indices_.end(), {a, b, c});
        list_.ops_.back().indices += 3;
    }

    // The corners must go round the outline, as the quad is split along the line from 0 to 2.
    void quad(const DrawVertex (&corners)[4])
    {
        uint16_t index[4];
        for (int i = 0; i < 4; i++)
            index[i] = add(corners[i]);
        triangle(index[0], index[1], index[2]);
        triangle(index[0], index[2], index[3]);
    }

    /// `color_at` and `uv_at` are asked at the corners of `area`.
    template <class ColorAt, class UvAt>
    void area(const Rect& area, const ShapeLook& look, ColorAt color_at, UvAt uv_at)
    {
        if (area.empty())
            return;
        // The lengths of the axes leave out any rotation, so the measures keep to the shape's own
        // axes but have the size they get on the target. Under a doubling transform a shape 100
        // wide gets a half width of 100.
        const Vec2 scale = {state_.transform.x_axis.length(), state_.transform.y_axis.length()};
        const float mean = state_.transform.scale(), center_x = look.shape.center().x,
                    center_y = look.shape.center().y;
        const Vec2 places[4] = {{area.x, area.y},
                                {area.right(), area.y},
                                {area.right(), area.bottom()},
                                {area.x, area.bottom()}};
        DrawVertex corners[4];
        for (int i = 0; i < 4; i++) {
            DrawVertex& c = corners[i];
            c.at = places[i];
            c.uv = uv_at(places[i]);
            c.color = color_at(places[i]);
            // Counted from the centre of the shape, not of the area, so several areas can show
            // parts of one shape with an unbroken outline.
            c.inside = Vec2{places[i].x - center_x, places[i].y - center_y} * scale;
            c.half = look.shape.size() / 2 * scale;
            // Half the shorter side is the most a corner can be rounded before its arcs would
            // overlap.
            c.radius = std::min(look.radius * mean, std::min(c.half.x, c.half.y));
            c.line = look.line * mean;
            c.soft = look.soft * mean;
        }
        quad(corners);
    }

private:
    bool continues(const DrawList::Op& op, Kind kind, const Texture& texture) const
    {
        // Transform, tint and blend are missing on purpose, as each corner has them already. The
        // limit on corners leaves room below the 65536 that 16 bit indices can tell apart; since
        // it is checked only when a recorder is made, one recorder can add about 35000 to an
        // operation just below it.
        return op.kind == kind && op.texture == texture && op.clip == state_.clip &&
               op.material == state_.material && op.vertices < 30000 && !op.plain;
    }

    DrawList& list_;
    // Refers to the live state, so a changed transform, tint or blend counts for the corners added
    // afterwards.
    const DrawList::State& state_;
};

namespace {

constexpr auto NO_UV = [](Vec2) { return Vec2{}; };

// The function holds copies, so it may outlive both arguments. Places beyond the rectangle, such
// as corners moved out by EDGE, get the colour of the nearer end, and a rectangle without height
// gets the top one.
auto vertical(const Rect& rect, const Fill& fill)
{
    return [=](Vec2 p) {
        return mix(fill.top, fill.bottom,
                   rect.h > 0 ? std::clamp((p.y - rect.y) / rect.h, 0.f, 1.f) : 0);
    };
}

// Draws each piece between two points as one quad and adds a cap to either end if they are round.
// Colours and widths are taken point by point, with those of the style for points beyond the end
// of the lists.
void add_polyline(Recorder& recorder, std::span<const Vec2> points, const LineStyle& style)
{
    const size_t n = points.size();
    if (n < 2)
        return;
    const auto color_at = [&](size_t i) {
        return i < style.colors.size() ? style.colors[i] : style.color;
    };
    const auto half_at = [&](size_t i) {
        return (i < style.widths.size() ? style.widths[i] : style.width) / 2;
    };
    // A closed line has one more piece, from the last point back to the first.
    const size_t pieces = style.closed ? n : n - 1;

    // The edge of a joint lies on the line that halves the angle, so neighbours share it exactly.
    const auto joint = [&](size_t i) {
        const bool first = !style.closed && i == 0, last = !style.closed && i == n - 1;
        // An open end has only one neighbour. The missing direction stays zero, so the joint there
        // stands square to its only piece.
        const Vec2 before = first ? Vec2{} : (points[i] - points[(i + n - 1) % n]).normalized();
        const Vec2 after = last ? Vec2{} : (points[(i + 1) % n] - points[i]).normalized();
        const Vec2 middle = (before.side() + after.side()).normalized();
        // The cosine of half the bend. Dividing by it lengthens the joint so that the line keeps
        // its width: at a right angle it is 0.71 and the joint 1.41 times as long. The lower limit
        // stops sharp bends from growing spikes, at 2.5 times.
        const float reach = dot(middle, (first ? after : before).side());
        return middle / std::max(reach, 0.4f);
    };

    for (size_t piece = 0; piece < pieces; piece++) {
        const size_t ends[2] = {piece, (piece + 1) % n};
        const float half = std::max((half_at(ends[0]) + half_at(ends[1])) / 2, 0.05f);
        const Vec2 along = (points[ends[1]] - points[ends[0]]).normalized();
        const float length = (points[ends[1]] - points[ends[0]]).length();
        const bool opens = !style.closed && piece == 0,
                   closes = !style.closed && piece == pieces - 1;
        DrawVertex corners[4];
        for (int end = 0; end < 2; end++) {
            const size_t i = ends[end];
            const Vec2 across = joint(i);
            const float own = std::max(half_at(i), 0.05f);
            // Flat ends melt over one pixel like the sides.
            const bool free = !style.round_ends && (end == 0 ? opens : closes);
            const Vec2 beyond = free ? along * (end == 0 ? -EDGE : EDGE) : Vec2{};
            float place = 0;
            if (!style.round_ends && (opens || closes)) {
                // Puts the edge of the endless shape on the end of the line. An opening piece of
                // length 30 runs from -10000.75 to -9970, a closing one from 9970 to 10000.75,
                // with the edge at 10000 to either side. Pieces in between stay at 0, far from
                // both.
                const float before = opens ? -ENDLESS / 100 : closes ? ENDLESS / 100 - length : 0;
                place = before + (end == 0 ? 0 : length) + (free ? (end == 0 ? -EDGE : EDGE) : 0);
            }
            for (int side = 0; side < 2; side++) {
                const float sign = side == 0 ? -1.f : 1.f;
                // Numbers the corners round the quad: 0 and 3 at the first end, 1 and 2 at the
                // second.
                DrawVertex& c = corners[end == 0 ? side * 3 : 1 + side];
                c.at = points[i] + across * (sign * (own + EDGE)) + beyond;
                c.color = color_at(i);
                // The shape has one half width for both ends, so the distance is stretched to put
                // each end's own edge there. With ends of 2 and 4 the half is 3, and both edges
                // lie at 3.
                c.inside = {place, sign * (own + EDGE) * half / own};
                c.half = {ENDLESS / 100, half};
            }
        }
        // A single piece has to show both ends, which one far edge cannot do. It is measured from
        // its middle with its true length instead: one of length 30 runs from -15.75 to 15.75
        // around a half of 15.
        if (opens && closes && !style.round_ends)
            for (DrawVertex& c : corners) { // both ends of one piece
                c.inside.x = dot(c.at - mix(points[0], points[1], .5f), along);
                c.half.x = length / 2;
            }
        recorder.quad(corners);
    }
    if (!style.closed && style.round_ends)
        for (const size_t i : {size_t(0), n - 1}) {
            // Points away from the line. The cap begins at the end point and covers only the outer
            // half of the circle, so it does not lie over the piece it closes.
            const Vec2 out = (points[i] - points[i == 0 ? 1 : n - 2]).normalized();
            const float half = half_at(i), reach = half + EDGE;
            DrawVertex corners[4];
            const Vec2 places[4] = {{0, -reach}, {reach, -reach}, {reach, reach}, {0, reach}};
            for (int k = 0; k < 4; k++) {
                corners[k].at = points[i] + out * places[k].x + out.side() * places[k].y;
                corners[k].color = color_at(i);
                corners[k].inside = places[k];
                corners[k].half = {half, half};
                corners[k].radius = half;
            }
            recorder.quad(corners);
        }
}

/// Calls `draw(points, colors, widths)` for each dash.
template <class Draw>
void each_dash(std::span<const Vec2> points, const LineStyle& style, Draw draw)
{
    std::vector<Vec2> dash;
    std::vector<Color> colors;
    std::vector<float> widths;
    // Adds the point at the fraction t of a piece, with colour and width mixed by the same
    // fraction, so the dashes follow the course of the whole line. Lists that are not empty need
    // an entry for each point.
    const auto add = [&](size_t piece, float t) {
        const size_t next = (piece + 1) % points.size();
        const Vec2 point = mix(points[piece], points[next], t);
        if (!dash.empty() && (point - dash.back()).length() < 0.01f)
            return; // the corner between two pieces belongs to both
        dash.push_back(point);
        if (!style.colors.empty())
            colors.push_back(mix(style.colors[piece], style.colors[next], t));
        if (!style.widths.empty())
            widths.push_back(mix(style.widths[piece], style.widths[next], t));
    };
    // A dash of a single point has no direction and is dropped. The lists are used again, so
    // `draw` must not keep them.
    const auto finish = [&] {
        if (dash.size() > 1)
            draw(dash, colors, widths);
        dash.clear();
        colors.clear();
        widths.clear();
    };
    // Without a gap of its own the style gets gaps as long as its dashes. The lower limit, with
    // the dash above 0 as polyline ensures, makes each step below move on.
    const float gap = std::max(style.dash_gap > 0 ? style.dash_gap : style.dash, 0.5f);
    bool on = true;
    // What is left of the present dash or gap. It is carried over corners, so the pattern does not
    // begin anew with each piece.
    float left = style.dash;
    const size_t pieces = points.size() - (style.closed ? 0 : 1);
    for (size_t piece = 0; piece < pieces; piece++) {
        const float length = (points[(piece + 1) % points.size()] - points[piece]).length();
        float at = 0;
        if (on)
            add(piece, 0);
        // With dashes of 10, gaps of 5 and two pieces of 12, the first dash covers 0 to 10 and the
        // gap uses up the last 2. The remaining 3 are taken from the next piece, where the second
        // dash begins at 3.
        while (length - at > left) {
            at += left;
            if (on) {
                add(piece, at / length);
                finish();
            } else
                add(piece, at / length);
            on = !on;
            left = on ? style.dash : gap;
        }
        left -= length - at;
        // A dash that goes on round the corner takes it in as a point and is drawn bent.
        if (on)
            add(piece, 1);
    }
    finish();
}

// Fills the outline and lays a soft seam around it. With fewer colours than points the last one is
// repeated, so a single colour fills it all.
void add_polygon(Recorder& recorder, std::span<const Vec2> points, std::span<const Vec2> uvs,
                 std::span<const Color> colors)
{
    const size_t n = points.size();
    if (n < 3 || colors.empty())
        return;
    const float turn = signed_area(points) < 0 ? -1.f : 1.f;
    std::vector<uint16_t> inner(n), outer(n);
    for (size_t i = 0; i < n; i++) {
        // The factor turns the normals outwards whichever way the points run.
        const Vec2 before = (points[i] - points[(i + n - 1) % n]).normalized().side() * -turn;
        const Vec2 after = (points[(i + 1) % n] - points[i]).normalized().side() * -turn;
        // Dividing keeps the seam equally wide along both sides of a corner; the limit stops it
        // from reaching further than about 2.9 times at sharp ones.
        const Vec2 out = (before + after).normalized() /
                         std::max(dot((before + after).normalized(), after), 0.35f);
        // The colour melts away over the pixel in whose middle the edge lies.
        DrawVertex corner;
        corner.at = points[i] - out * 0.5f;
        corner.uv = i < uvs.size() ? uvs[i] : Vec2{};
        corner.color = colors[std::min(i, colors.size() - 1)];
        inner[i] = recorder.add(corner);
        corner.at = points[i] + out * 0.6f;
        corner.color.a = 0;
        outer[i] = recorder.add(corner);
    }
    // Every third index begins a triangle and the two behind it complete it. They number the
    // points, so `inner` translates them into corners of the operation.
    for (const std::vector<uint16_t> triangles = triangles_of(points);
         const uint16_t& t : triangles)
        if ((&t - triangles.data()) % 3 == 0)
            recorder.triangle(inner[(&t)[0]], inner[(&t)[1]], inner[(&t)[2]]);
    // Two triangles for each side join the full colour inside to the clear one outside.
    for (size_t i = 0; i < n; i++) {
        const size_t next = (i + 1) % n;
        recorder.triangle(inner[i], inner[next], outer[next]);
        recorder.triangle(inner[i], outer[next], outer[i]);
    }
}

} // namespace

void Painter::save()
{
    list_.saved_.push_back(list_.state_);
}

// Without a matching save nothing happens. The clip goes back by its index alone; its outline
// stays in the list, as recorded operations may still name it.
void Painter::restore()
{
    if (list_.saved_.empty())
        return;
    list_.state_ = std::move(list_.saved_.back());
    list_.saved_.pop_back();
}

// The new transform works inside the present one, so its measures are those of the caller's
// current space. Nested tints multiply likewise, while blend and material replace what was set.
void Painter::transform(const Transform2D& inner)
{
    list_.state_.transform = list_.state_.transform * inner;
}
void Painter::tint(const Color& color)
{
    list_.state_.tint = list_.state_.tint * color;
}
void Painter::blend(Blend blend)
{
    list_.state_.blend = blend;
}
void Painter::material(MaterialRef material)
{
    list_.state_.material = std::move(material);
}

// Only ever narrows the present clip; a wider one comes back through restore(). Under a rotation
// the outline is a turned rectangle, and after the cut it may have more than four corners.
void Painter::clip(const Rect& rect)
{
    const Transform2D& t = list_.state_.transform;
    DrawList::Clip clip{t({rect.x, rect.y}), t({rect.right(), rect.y}),
                        t({rect.right(), rect.bottom()}), t({rect.x, rect.bottom()})};
    // A mirroring transform reverses the way the corners run, but cut_convex takes one side of
    // each edge as inside, so the order is put right.
    if (t.determinant() < 0)
        std::reverse(clip.begin(), clip.end());
    if (list_.state_.clip >= 0)
        clip = cut_convex(std::move(clip), list_.clips_[size_t(list_.state_.clip)]);
    list_.clips_.push_back(std::move(clip));
    list_.state_.clip = int(list_.clips_.size()) - 1;
}

bool Painter::is_large(const Rect& rect, float radius) const
{
    const DrawList::State& state = list_.state_;
    // Rounding, a material or a rotation rules the short way out. The determinant turns the area
    // into that on the target: 500 x 125 counts as 62500 as it is and reaches 250000 when doubled
    // in both directions.
    return radius <= 0 && !state.material && state.transform.upright() &&
           rect.w * rect.h * std::abs(state.transform.determinant()) >= LARGE;
}

void Painter::rect(const Rect& rect, const Fill& fill, float radius)
{
    if (rect.empty() || !fill.visible())
        return;
    const bool plain = is_large(rect, radius);
    // The area grows to hold the soft edge, while the shape and the course of its colour keep to
    // the given rectangle. A plain one has no such edge and needs no margin.
    Recorder(list_, Kind::SHAPE, {}, plain)
        .area(plain ? rect : rect.grown(EDGE), {rect, radius}, vertical(rect, fill), NO_UV);
}

void Painter::frame(const Rect& rect, float width, const Color& color, float radius)
{
    if (rect.empty() || width <= 0 || color.a <= 0)
        return;
    Recorder recorder(list_, Kind::SHAPE);
    Rect parts[4];
    // Leaves out the empty middle without cutting into the line. A rounded inner corner reaches
    // inwards by 0.29 of its radius on the diagonal, hence the 0.3: width 4 and radius 20 give 4 +
    // 0.75 + 16 * 0.3 = 9.55.
    const float inset = width + EDGE + std::max(radius - width, 0.f) * 0.3f;
    const int count = around(rect.grown(EDGE), rect.shrunk(inset), parts);
    for (int i = 0; i < count; i++)
        recorder.area(
            parts[i], {rect, radius, width}, [&](Vec2) { return color; }, NO_UV);
}

// The shape is larger than the area by 2, so its soft edge falls outside and several gradients can
// meet without a seam. The colours go round from the upper left: upper right, lower right, lower
// left.
void Painter::gradient(const Rect& rect, const Color (&corners)[4])
{
    Recorder(list_, Kind::SHAPE)
        .area(
            rect, {rect.grown(2)},
            [&](Vec2 p) {
                const bool right = p.x > rect.center().x, low = p.y > rect.center().y;
                return corners[low ? (right ? 2 : 3) : (right ? 1 : 0)];
            },
            NO_UV);
}

void Painter::disc(Vec2 center, float radius, const Color& color)
{
    rect(Rect::around(center, {radius * 2, radius * 2}), color, radius);
}

// A fan of triangles whose colour runs from the middle to the rim.
void Painter::glow(Vec2 center, float radius, const Color& inner, const Color& outer)
{
    Recorder recorder(list_, Kind::SHAPE);
    DrawVertex corner;
    corner.at = center;
    corner.color = inner;
    const uint16_t middle = recorder.add(corner);
    constexpr int STEPS = 32;
    uint16_t last = 0;
    corner.color = outer;
    // One step more than the circle has, so the last point falls on the first and closes the fan.
    for (int i = 0; i <= STEPS; i++) {
        corner.at = center + Vec2::polar(float(i) * 2 * PI / STEPS, radius);
        const uint16_t next = recorder.add(corner);
        if (i > 0)
            recorder.triangle(middle, last, next);
        last = next;
    }
}

// The radius goes to the middle of the line: radius 10 and width 4 cover the distances from 8 to
// 12.
void Painter::ring(Vec2 center, float radius, float width, const Color& color)
{
    const float outer = radius + width / 2;
    frame(Rect::around(center, {outer * 2, outer * 2}), width, color, outer);
}

void Painter::arc(Vec2 center, float radius, float from, float to, float width, const Color& color,
                  bool round_ends)
{
    const float sweep = std::abs(to - from);
    // From a full turn on there are no ends to show, and a ring has no seam where they would meet.
    if (sweep >= 2 * PI - 1e-3f)
        return ring(center, radius, width, color);
    // Picks steps so that the straight pieces stray from the circle by at most about 0.05, until
    // the limit of 180 is reached. Half a turn at radius 100 takes 50 of them. The inner limit
    // keeps tiny radii within the range of acos.
    const int steps = std::clamp(
        int(std::ceil(sweep / (2 * std::acos(1 - 0.05f / std::max(radius, 1.f))))), 2, 180);
    std::vector<Vec2> points;
    for (int i = 0; i <= steps; i++)
        points.push_back(center + Vec2::polar(mix(from, to, float(i) / float(steps)), radius));
    polyline(points, {.width = width, .color = color, .round_ends = round_ends});
}

void Painter::line(Vec2 from, Vec2 to, float width, const Color& color, bool round_ends)
{
    const Vec2 points[] = {from, to};
    polyline(points, {.width = width, .color = color, .round_ends = round_ends});
}

void Painter::polyline(std::span<const Vec2> points, const LineStyle& style)
{
    if (points.size() < 2)
        return;
    Recorder recorder(list_, Kind::SHAPE);
    if (style.dash <= 0)
        return add_polyline(recorder, points, style);
    // Each dash is drawn as an open line with ends of its own, also when the whole line is closed.
    each_dash(points, style, [&](const auto& dash, const auto& colors, const auto& widths) {
        add_polyline(recorder, dash,
                     {.width = style.width,
                      .color = style.color,
                      .round_ends = style.round_ends,
                      .colors = colors,
                      .widths = widths});
    });
}

void Painter::polygon(std::span<const Vec2> points, const Color& color)
{
    Recorder recorder(list_, Kind::SHAPE);
    add_polygon(recorder, points, {}, {&color, 1});
}

void Painter::polygon(std::span<const Vec2> points, std::span<const Color> colors)
{
    Recorder recorder(list_, Kind::SHAPE);
    add_polygon(recorder, points, {}, colors);
}

void Painter::polygon(const Texture& picture, std::span<const Vec2> points,
                      std::span<const Vec2> uvs, std::span<const Color> colors)
{
    if (!picture)
        return;
    Recorder recorder(list_, Kind::PICTURE, picture);
    add_polygon(recorder, points, uvs, colors);
}

void Painter::mesh(const Texture& picture, std::span<const MeshCorner> corners,
                   std::span<const uint16_t> triangles)
{
    Recorder recorder(list_, picture ? Kind::PICTURE : Kind::SHAPE, picture);
    // The recorder may have joined an operation that already has corners, so the mesh's numbers
    // are translated into those add() gave. Each index in `triangles` must be below the number of
    // corners.
    std::vector<uint16_t> indices;
    indices.reserve(corners.size());
    for (const MeshCorner& corner : corners) {
        DrawVertex vertex;
        vertex.at = corner.at;
        vertex.uv = corner.uv;
        vertex.color = corner.color;
        indices.push_back(recorder.add(vertex));
    }
    // One or two indices left over at the end are ignored.
    for (size_t i = 0; i + 2 < triangles.size(); i += 3)
        recorder.triangle(indices[triangles[i]], indices[triangles[i + 1]],
                          indices[triangles[i + 2]]);
}

void Painter::picture(const Texture& picture, const Rect& target, const Color& tint, float radius)
{
    const Vec2 size = picture.size();
    this->picture(picture, {0, 0, size.x, size.y}, target, tint, radius);
}

void Painter::picture(const Texture& picture, const Rect& source, const Rect& target,
                      const Color& tint, float radius)
{
    if (!picture || target.empty())
        return;
    const Vec2 size = picture.size();
    const bool plain = is_large(target, radius);
    Recorder(list_, Kind::PICTURE, picture, plain)
        .area(
            plain ? target : target.grown(EDGE), {target, radius}, [&](Vec2) { return tint; },
            [&](Vec2 p) {
                const float x = (p.x - target.x) / target.w, y = (p.y - target.y) / target.h;
                // A negative source width or height mirrors the picture: with x 0 and width -64
                // the left edge shows 64 and the right edge 0. Dividing by the size turns picture
                // pixels into uv.
                return Vec2{(source.w < 0 ? source.x - source.w : source.x) + source.w * x,
                            (source.h < 0 ? source.y - source.h : source.y) + source.h * y} *
                       Vec2{1 / size.x, 1 / size.y};
            });
}

void Painter::nine_patch(const Texture& picture, const Sides& patch, const Rect& target,
                         const Color& tint)
{
    if (!picture || target.empty())
        return;
    const Vec2 size = picture.size();
    // Borders too large for the target shrink together by one factor, so they keep their
    // proportions: 20 and 20 in a width of 30 become 15 each. The limit of 1 avoids a division by
    // zero without borders.
    const float shrink = std::min({1.f, target.w / std::max(patch.left + patch.right, 1.f),
                                   target.h / std::max(patch.top + patch.bottom, 1.f)});
    const float xs[4] = {target.x, target.x + patch.left * shrink,
                         target.right() - patch.right * shrink, target.right()};
    const float ys[4] = {target.y, target.y + patch.top * shrink,
                         target.bottom() - patch.bottom * shrink, target.bottom()};
    // The picture is cut at the full border even where that is drawn smaller, so its corners
    // appear scaled, not cropped.
    const float us[4] = {0, patch.left / size.x, 1 - patch.right / size.x, 1};
    const float vs[4] = {0, patch.top / size.y, 1 - patch.bottom / size.y, 1};
    Recorder recorder(list_, Kind::PICTURE, picture);
    // The nine fields share sixteen corners, so neighbours meet without gaps.
    uint16_t index[4][4];
    for (int y = 0; y < 4; y++)
        for (int x = 0; x < 4; x++) {
            DrawVertex corner;
            corner.at = {xs[x], ys[y]};
            corner.uv = {us[x], vs[y]};
            corner.color = tint;
            index[y][x] = recorder.add(corner);
        }
    for (int y = 0; y < 3; y++)
        for (int x = 0; x < 3; x++) {
            recorder.triangle(index[y][x], index[y][x + 1], index[y + 1][x + 1]);
            recorder.triangle(index[y][x], index[y + 1][x + 1], index[y + 1][x]);
        }
}

namespace {

/// A blurred rounded box. The part that `covered` hides is left out: pixels cost, not corners.
void add_shadow(Recorder& recorder, const Rect& rect, float radius, const BoxShadow& shadow,
                const Rect& covered)
{
    if (shadow.color.a <= 0)
        return;
    const Rect shape = rect.grown(shadow.grow).moved(shadow.offset);
    const float melt = shadow.blur * 1.1f; // to either side of the edge
    Rect parts[4];
    // Grows the area by all that the blur can reach: a blur of 10 melts 11 to either side and adds
    // 11.75.
    const int count = around(shape.grown(melt + EDGE), covered, parts);
    for (int i = 0; i < count; i++)
        recorder.area(
            parts[i], {shape, std::max(radius + shadow.grow, shadow.blur), 0, melt * 2},
            [&](Vec2) { return shadow.color; }, NO_UV);
}

/// Each side has a width of its own.
void add_border(Recorder& recorder, const Rect& rect, float radius, const Sides& border,
                const Color& color)
{
    const Rect outside = rect.grown(EDGE), inside = rect.shrunk(border);
    // Upper and lower sides take the full width, the others only the height between, so no part is
    // drawn twice and a translucent colour stays even. A side without width gives an empty
    // rectangle, which is skipped.
    const Rect sides[] = {
        {outside.x, outside.y, outside.w, border.top > 0 ? inside.y - outside.y : 0},
        {outside.x, inside.bottom(), outside.w,
         border.bottom > 0 ? outside.bottom() - inside.bottom() : 0},
        {outside.x, inside.y, border.left > 0 ? inside.x - outside.x : 0, inside.h},
        {inside.right(), inside.y, border.right > 0 ? outside.right() - inside.right() : 0,
         inside.h},
    };
    // All sides share the look of the whole rectangle, so the outer corners are rounded, while the
    // inner edge is where the parts end.
    for (const Rect& side : sides)
        recorder.area(
            side, {rect, radius}, [&](Vec2) { return color; }, NO_UV);
}

} // namespace

void Painter::shadow(const Rect& rect, float radius, const BoxShadow& shadow)
{
    Recorder recorder(list_, Kind::SHAPE);
    add_shadow(recorder, rect, radius, shadow, {});
}

// Draws from back to front: shadow, glow, fill, sheen, shade, picture and border. An additive box
// changes the blend for all of these, and the caller's is put back at the end.
void Painter::box(const Box& box, const Rect& place)
{
    const Rect rect = place.grown(box.grow).moved(box.shift);
    if (rect.empty())
        return;
    const DrawList::State before = list_.state_;
    if (box.additive)
        list_.state_.blend = Blend::ADDITIVE;

    const float smallest = std::min(rect.w, rect.h) / 2, radius = std::min(box.radius, smallest);
    // Only a fill without transparency hides the shadow below it, which may then be left out.
    const bool opaque = box.fill.top.a >= 1 && box.fill.bottom.a >= 1;
    {
        // Closed off in a block of its own, because the picture below may begin another operation
        // and this recorder would then write into that.
        Recorder recorder(list_, Kind::SHAPE);
        // Stays clear of the rounded corners, where the ground shows: a radius of 10 gives an
        // inset of 4.
        const Rect covered = opaque ? rect.shrunk(1 + radius * 0.3f) : Rect{};
        add_shadow(recorder, rect, radius, box.shadow, covered);
        // Light shines outside the box, also of one that lets the ground through.
        add_shadow(recorder, rect, radius, box.glow, rect.shrunk(1 + radius * 0.3f));

        if (box.fill.visible()) {
            // The fill ends under the border, else its colour would show in the border's soft edge.
            const bool hidden =
                box.border_color.a >= 1 && std::min({box.border.left, box.border.top,
                                                     box.border.right, box.border.bottom}) >= 1;
            const float inset = hidden ? 0.5f : 0;
            const Rect inner = rect.shrunk(inset);
            recorder.area(inner.grown(EDGE), {inner, std::max(radius - inset, 0.f)},
                          vertical(rect, box.fill), NO_UV);
        }
        // Both halves are drawn with the look of the whole box, so each is rounded only at the
        // outer corners. The lower one takes the exact rest of the height.
        const Rect upper{rect.x, rect.y, rect.w, rect.h / 2},
            lower{rect.x, upper.bottom(), rect.w, rect.h - upper.h};
        if (box.sheen > 0)
            recorder.area(upper, {rect, radius},
                          vertical(upper, {Color{1, 1, 1, .30f * box.sheen},
                                           Color{1, 1, 1, .05f * box.sheen}}),
                          NO_UV);
        if (box.shade > 0)
            recorder.area(lower, {rect, radius},
                          vertical(lower, {rgb(0x3a0a3c, 0), rgb(0x3a0a3c, .34f * box.shade)}),
                          NO_UV);
    }
    if (box.picture) {
        if (box.patch == Sides{})
            picture(box.picture, rect, box.tint, radius);
        else
            nine_patch(box.picture, box.patch, rect, box.tint);
    }
    if (box.border_color.a > 0 && box.border.largest() > 0) {
        // One width all round can be drawn as a line that follows the rounding on its inner side,
        // too.
        if (box.border.even())
            frame(rect, box.border.left, box.border_color, radius);
        else {
            Recorder recorder(list_, Kind::SHAPE);
            add_border(recorder, rect, radius, box.border, box.border_color);
        }
    }
    list_.state_.blend = before.blend;
}

void Painter::box(const SharedBox& box, const Rect& rect)
{
    // Notes the revision that was drawn, so that outdated() can tell when the box has changed
    // since.
    list_.boxes_.push_back({box.state(), box.state()->revision});
    this->box(box.get(), rect);
}

void Painter::text(std::string_view text, Vec2 position, const TextStyle& style, Align align)
{
    const TextLayout layout(text, style);
    if (layout.lines().empty())
        return;
    const float width = layout.size().x;
    const float shift = align == Align::BEGIN ? 0 : align == Align::CENTER ? width / 2 : width;
    // The position lies on the baseline of the first line, not at the top of the text. All lines
    // shift by the width of the whole layout.
    this->text(layout, position - Vec2{shift, layout.lines()[0].baseline});
}

// Unlike shapes, text is not turned into corners here. The entry keeps layout, transform, tint and
// blend, and always gets an operation of its own. A count of 0 letters records nothing.
void Painter::text(const TextLayout& layout, Vec2 position, int letters)
{
    if (!layout.shaped() || layout.shaped()->letters == 0 || letters == 0)
        return;
    const DrawList::State& state = list_.state_;
    DrawList::Text text;
    text.layout = layout;
    text.transform = state.transform * Transform2D::moved(position);
    text.tint = state.tint;
    text.letters = letters;
    text.additive = state.blend == Blend::ADDITIVE;
    DrawList::Op op;
    op.kind = Kind::TEXT;
    op.clip = state.clip;
    op.material = state.material;
    // Covers the ink of the whole layout, even if `letters` shows only a part of it.
    op.bounds = text.transform.bounds(layout.shaped()->ink);
    // The index the text gets when it is added below, so it must be taken first.
    op.text = int(list_.texts_.size());
    list_.changed();
    list_.texts_.push_back(std::move(text));
    list_.ops_.push_back(std::move(op));
}

// Begins anew with the default state, since the old one may name a clip that is gone. Any saved
// states are dropped as well.
void DrawList::clear()
{
    ops_.clear();
    vertices_.clear();
    indices_.clear();
    texts_.clear();
    clips_.clear();
    boxes_.clear();
    saved_.clear();
    state_ = {};
}

// Clips are not considered, so the result may be larger than what is shown.
Rect DrawList::bounds() const
{
    Rect all;
    for (const Op& op : ops_)
        all = all.united(op.bounds);
    return all;
}

// Covers only boxes that were drawn as a SharedBox; a box given by value leaves no trace to
// compare.
bool DrawList::outdated() const
{
    for (const UsedBox& used : boxes_)
        if (used.box->revision != used.revision)
            return true;
    return false;
}

// Cuts the outline along each edge of `frame` in turn and keeps the inner side. The frame must be
// convex and run so that its inside gives positive cross products, which clip() sees to. The
// result is empty when nothing is left.
std::vector<Vec2> cut_convex(std::vector<Vec2> points, const std::vector<Vec2>& frame)
{
    for (size_t i = 0; i < frame.size() && !points.empty(); i++) {
        const Vec2 from = frame[i], along = frame[(i + 1) % frame.size()] - from;
        std::vector<Vec2> kept;
        for (size_t k = 0; k < points.size(); k++) {
            const Vec2 a = points[k], b = points[(k + 1) % points.size()];
            const float da = cross(along, a - from), db = cross(along, b - from); // positive inside
            // A corner right on the edge counts as inside and is kept.
            if (da >= 0)
                kept.push_back(a);
            // The side crosses the edge, so the crossing becomes a corner. Distances of 3 and -1
            // put it at 3 / 4 of the way. As exactly one of them is negative, the divisor is never
            // 0.
            if ((da >= 0) != (db >= 0))
                kept.push_back(mix(a, b, da / (da - db)));
        }
        points = std::move(kept);
    }
    return points;
}

} // namespace kit
