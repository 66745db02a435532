/*
 * Gathers what a frame draws as triangles in canvas coordinates, sorted into batches, and hands
 * them to the Renderer together. draw() walks the ops of a DrawList, where texts take their
 * letters from the glyph atlas; sprites() adds loose quads. A shape is tested against the top of
 * the clip stack, put into the batch that batch() picks, cut if it sticks out, and noted in
 * changes_ for the fields under it. finish() then draws the whole canvas, finish_changes() just
 * the fields that differ from the last frame, and both start corners and batches afresh.
 */
#include "kit/machine/gl_canvas.h"

#include <cstring>

namespace kit {

// Takes the corner in screen pixels and stores the letter in design pixels, by dividing by scale.
// So a set can still be drawn, if less crisply, when the text has moved on to another scale.
void SetGlyphs::add(const ShapedText::Run& run, const ShapedText::Glyph& glyph,
                    const GlyphAtlas::Slot& slot, Vec2 corner, const Color& color, bool filled)
{
    constexpr float PAGE = GlyphAtlas::PAGE;
    corner += slot.place.position();
    const Rect& px = slot.pixels;
    // The smooth edge lies just outside the letter's own pixels.
    const float rim = sharp ? 0 : 0.5f;
    Letter letter;
    // Half an atlas pixel covers grain / 2 screen pixels. The place must grow by as much as the uv
    // below, or the letter would be squeezed.
    letter.place =
        Rect{corner.x / scale, corner.y / scale, slot.place.w / scale, slot.place.h / scale}.grown(
            rim * float(slot.grain) / scale);
    letter.uv = Vec2{px.x - rim, px.y - rim} / PAGE;
    letter.uv_end = Vec2{px.right() + rim, px.bottom() + rim} / PAGE;
    letter.color = color;
    letter.page = slot.page;
    letter.letter = glyph.letter;
    letter.outline = filled ? 0.f : 1.f;
    letter.slant = run.style.slanted ? 0.2f : 0;
    letter.rainbow = run.rainbow && filled;
    // Leaning turns about the line at glyph.at.y: what hangs below it moves left, by a fifth of
    // its depth.
    if (run.style.slanted)
        letter.place.x += (glyph.at.y - letter.place.bottom()) * 0.2f;
    letters.push_back(letter);
    bounds = bounds.united(letter.place.grown({0, 0, letter.slant * letter.place.h, 0}));
    rainbow |= letter.rainbow;
}

namespace {

uint16_t to_eighth(float value)
{
    // Colours brighter than 1 survive, up to 8. A value of 1 becomes 8192, and what lies outside 0
    // to 8 is clamped.
    return uint16_t(std::clamp(value, 0.f, 8.f) * (65535.f / 8) + 0.5f);
}

void set_color(Corner& corner, const Color& color)
{
    corner.color[0] = to_eighth(color.r);
    corner.color[1] = to_eighth(color.g);
    corner.color[2] = to_eighth(color.b);
    corner.color[3] = to_eighth(color.a);
}

Corner between(const Corner& a, const Corner& b, float t)
{
    // What is not mixed below, such as half, radius, soft and layer, is taken from a.
    Corner c = a;
    c.at = mix(a.at, b.at, t);
    c.uv = mix(a.uv, b.uv, t);
    c.inside = mix(a.inside, b.inside, t);
    c.place = mix(a.place, b.place, t);
    for (int i = 0; i < 4; i++)
        c.color[i] = uint16_t(mix(float(a.color[i]), float(b.color[i]), t) + 0.5f);
    return c;
}

bool is_upright(const std::vector<Vec2>& frame)
{
    if (frame.size() != 4)
        return false;
    for (size_t i = 0; i < 4; i++) {
        // An edge passes when it runs along one axis to within a thousandth. A clip with a corner
        // cut off has five points and was refused above.
        const Vec2 d = frame[(i + 1) % 4] - frame[i];
        if (std::abs(d.x) > 1e-3f && std::abs(d.y) > 1e-3f)
            return false;
    }
    return true;
}

Rect bounds_of(const std::vector<Vec2>& points)
{
    if (points.empty())
        return {};
    Vec2 low = points[0], high = low;
    for (const Vec2 p : points) {
        low = {std::min(low.x, p.x), std::min(low.y, p.y)};
        high = {std::max(high.x, p.x), std::max(high.y, p.y)};
    }
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

bool holds(const Rect& outer, const Rect& inner)
{
    return inner.x >= outer.x && inner.y >= outer.y && inner.right() <= outer.right() &&
           inner.bottom() <= outer.bottom();
}

/// Any value melted into a number that stands for many.
template <class Value> uint64_t mixed(uint64_t sum, const Value& value)
{
    // Zeroed first, so that a bool or another value that doesn't fill its last word gives the same
    // number each time. Bytes are what counts: padding inside Value would spoil the result.
    uint32_t parts[(sizeof(Value) + 3) / 4] = {};
    std::memcpy(parts, &value, sizeof(Value));
    for (const uint32_t part : parts) {
        sum = (sum ^ part) * 0xff51afd7ed558ccd;
        // Multiplying carries differences upwards only; the shift brings them back down for the
        // next part.
        sum ^= sum >> 29;
    }
    return sum;
}

} // namespace

GlCanvas::GlCanvas(Renderer& renderer, Target target, Vec2 size, float scale)
    : renderer_(renderer), target_(target), size_(size), scale_(scale)
{
    // The bottom clip is the canvas itself and is not popped. Its corners run in the direction
    // that cut() needs, with the inside where cross() is not negative.
    clips_.push_back(
        {{{0, 0}, {size.x, 0}, {size.x, size.y}, {0, size.y}}, {0, 0, size.x, size.y}, true});
}

bool GlCanvas::hidden(const Rect& on_canvas) const
{
    return !on_canvas.overlaps(clips_.back().bounds);
}

void GlCanvas::push_clip(const Transform2D& t, const Rect& r)
{
    std::vector<Vec2> frame{t({r.x, r.y}), t({r.right(), r.y}), t({r.right(), r.bottom()}),
                            t({r.x, r.bottom()})};
    // A mirroring transform turns the direction of the corners around, and cut() would then take
    // the outside for the inside.
    if (t.determinant() < 0)
        std::reverse(frame.begin(), frame.end());
    Clip clip;
    // Cut by the clip below it, so the top of the stack alone stands for the whole stack.
    clip.frame = cut_convex(std::move(frame), clips_.back().frame);
    clip.bounds = bounds_of(clip.frame);
    clip.upright = is_upright(clip.frame);
    clips_.push_back(std::move(clip));
}

void GlCanvas::pop_clip()
{
    if (clips_.size() > 1)
        clips_.pop_back();
}

// Null has two meanings: with outside set the shape can be skipped, otherwise it needs no cutting.
// Another result points into clips_ and holds until the next push or pop.
const GlCanvas::Clip* GlCanvas::clip_for(const Rect& bounds, bool& outside) const
{
    const Clip& clip = clips_.back();
    outside = !bounds.overlaps(clip.bounds);
    // The canvas's own edge cuts by itself.
    return clips_.size() == 1 || outside || (clip.upright && holds(clip.bounds, bounds)) ? nullptr
                                                                                         : &clip;
}

// At scale 1 on a canvas 1280 wide a field is 40 wide. A shape from x = 40 to 80 is widened to 39
// and 81 and so covers columns 0 to 2. Places beyond the canvas are clamped to its border fields.
Fields GlCanvas::fields_of(const Rect& bounds) const
{
    const auto field = [](float place, float length) {
        return std::clamp(int(place / length * Fields::COUNT), 0, Fields::COUNT - 1);
    };
    const float pixel = 1 / scale_; // one that lies on the border of two fields counts for both
    return {field(bounds.x - pixel, size_.x), field(bounds.y - pixel, size_.y),
            field(bounds.right() + pixel, size_.x), field(bounds.bottom() + pixel, size_.y)};
}

// Enters the shape into the change map. look has to differ whenever the shape would look
// different, or finish_changes() leaves old pixels standing.
void GlCanvas::note(const Batch& batch, const Rect& bounds, uint64_t look, const Clip* clip)
{
    // The same shape under a moved clip shows other pixels. Without a clip the shape is whole and
    // its own look is enough.
    if (clip)
        for (const Vec2 corner : clip->frame)
            look = mixed(look, corner);
    if (batch.material) {
        look = mixed(look, renderer_.frame); // it may follow the clock
        if (batch.material->reads_screen())
            changes_.forget(); // it must not see what the last frame drew above it
    }
    changes_.add(fields_of(bounds), look);
}

/// An earlier batch takes the new shape, too, when nothing between them lies under it. So fifteen
/// cells with ground, picture and texts become three batches, not forty-five.
GlCanvas::Batch& GlCanvas::batch(DrawList::Kind kind, GLuint texture, const MaterialRef& material,
                                 const Rect& bounds, Detail detail)
{
    const auto [left, top, right, bottom] = fields_of(bounds);
    // One bit for each column from left to right: 3 to 5 gives 0b111 shifted by 3, which is
    // 0b111000.
    const uint32_t columns = (~0u >> (31 - (right - left))) << left;

    constexpr size_t FARTHEST = 24;
    // Looks back over 24 batches at most, which bounds the cost of a shape, and not past the last
    // batch that reads the screen.
    const size_t end = std::max(barrier_, used_ > FARTHEST ? used_ - FARTHEST : 0);
    Batch* found = nullptr;
    for (size_t i = used_; i > end && !found; i--) {
        Batch& other = batches_[i - 1];
        // Tested before the overlap: within its own batch the new shape comes last and so lies on
        // top anyway. Materials that read the screen get a batch for each shape.
        if (other.kind == kind && other.detail == detail && other.texture == texture &&
            other.material == material && !(material && material->reads_screen())) {
            found = &other;
            break;
        }
        bool covered = false;
        for (int y = top; y <= bottom && !covered; y++)
            covered = (other.covered[y] & columns) != 0;
        // This batch lies under the new shape and doesn't match. Going further back would put the
        // shape beneath it.
        if (covered)
            break;
    }
    if (!found) {
        // Batches beyond used_ are left from earlier and keep their memory, hence the resetting
        // below. Adding one may move the others, so a Batch& from here holds only until the next
        // call.
        if (used_ == batches_.size())
            batches_.emplace_back();
        found = &batches_[used_++];
        found->kind = kind;
        found->detail = detail;
        found->texture = texture;
        found->material = material;
        found->indices.clear();
        std::fill(std::begin(found->covered), std::end(found->covered), 0u);
        if (material && material->reads_screen())
            barrier_ = used_ - 1; // what comes later must not slip below the copy
    }
    for (int y = top; y <= bottom; y++)
        found->covered[y] |= columns;
    return *found;
}

void GlCanvas::draw(const DrawList& list, const Transform2D& to_canvas, const Color& tint)
{
    if (tint.a <= 0)
        return;
    // A list drawn again with the same serial, place and tint gives the same number, and its
    // fields count as unchanged.
    add_list(list, to_canvas, tint, mixed(mixed(list.serial(), to_canvas), tint));
}

void GlCanvas::add_list(const DrawList& list, const Transform2D& to_canvas, const Color& tint,
                        uint64_t look)
{
    for (const DrawList::Op& op : list.ops()) {
        const bool clipped = op.clip >= 0;
        // The op's clip is in the list's coordinates. It goes on the stack for this op alone, and
        // is popped at the end of the loop even when the op is skipped.
        if (clipped) {
            Clip clip;
            for (const Vec2 p : list.clips()[size_t(op.clip)])
                clip.frame.push_back(to_canvas(p));
            if (to_canvas.determinant() < 0)
                std::reverse(clip.frame.begin(), clip.frame.end());
            clip.frame = cut_convex(std::move(clip.frame), clips_.back().frame);
            clip.bounds = bounds_of(clip.frame);
            clip.upright = is_upright(clip.frame);
            clips_.push_back(std::move(clip));
        }
        const Rect bounds = to_canvas.bounds(op.bounds);
        bool outside = false;
        const Clip* clip = clip_for(bounds, outside);
        // A picture that isn't ready is left out and not noted either. Once it is, the fields
        // under it get another number and are drawn anew.
        if (outside || (op.texture && !renderer_.textures.prepare(op.texture.data())))
            ;
        else if (op.kind == DrawList::Kind::TEXT)
            add_text(list.texts()[size_t(op.text)], op, to_canvas, tint, mixed(look, op.text));
        else {
            const GLuint texture = op.texture ? renderer_.textures.id(op.texture.data()->array) : 0;
            if (!clip && covers_all(list, op, bounds, tint)) {
                // Batches and corners must go together, as the indices of one point into the
                // other. The barrier falls too, since the batch it guarded is gone.
                used_ = barrier_ = 0; // nothing drawn so far can be seen
                corners_.clear();
                changes_.cover();
            }
            Batch& batch =
                this->batch(op.kind, texture, op.material, bounds, detail_for(list, op, to_canvas));
            // The batch may hold earlier shapes; cut() must touch just the indices added from here
            // on.
            const size_t first = batch.indices.size();
            add_corners(batch, list, op, to_canvas, tint);
            if (clip)
                cut(batch, first, *clip);
            // first_vertex tells the ops of one list apart.
            note(batch, bounds, mixed(look, op.first_vertex), clip);
        }
        if (clipped)
            clips_.pop_back();
    }
}

GlCanvas::Detail GlCanvas::detail_for(const DrawList& list, const DrawList::Op& op,
                                      const Transform2D& to_canvas) const
{
    if (!op.plain)
        return Detail::FULL;
    if (!op.texture)
        return Detail::PLAIN;
    // How many pixels of the screen one of the picture takes.
    const DrawVertex &a = list.vertices()[op.first_vertex],
                     &b = list.vertices()[op.first_vertex + 2];
    // Vertices 0 and 2 serve as opposite corners, here in screen pixels.
    const Vec2 size = op.texture.size(), from = to_canvas(a.at) * scale_,
               to = to_canvas(b.at) * scale_;
    const Vec2 source = (b.uv - a.uv) * size;
    // A picture 64 pixels wide shown on 128 has a growth of 2 and counts as ENLARGED; on 32 it is
    // 0.5, thus PLAIN.
    const Vec2 growth{(to.x - from.x) / source.x, (to.y - from.y) / source.y};
    const auto whole = [](float value) { return std::abs(value - std::round(value)) < 0.01f; };
    // EXACT needs more than the natural size: the picture's first pixel must also fall on a whole
    // screen pixel, or its pixels would straddle the screen's.
    if (std::abs(growth.x - 1) < 1e-4f && std::abs(growth.y - 1) < 1e-4f &&
        whole(from.x - a.uv.x * size.x) && whole(from.y - a.uv.y * size.y))
        return Detail::EXACT;
    return std::min(std::abs(growth.x), std::abs(growth.y)) > 0.99f ? Detail::ENLARGED
                                                                    : Detail::PLAIN;
}

// Must not say yes too easily, because add_list() then drops what was drawn before. A translucent
// tint, picture or corner lets the ground through, and so does additive light.
bool GlCanvas::covers_all(const DrawList& list, const DrawList::Op& op, const Rect& bounds,
                          const Color& tint) const
{
    if (!op.plain || op.vertices != 4 || tint.a < 1 || !holds(bounds, {0, 0, size_.x, size_.y}) ||
        (op.texture && !op.texture.data()->opaque))
        return false;
    for (uint32_t i = 0; i < 4; i++)
        if (const DrawVertex& v = list.vertices()[op.first_vertex + i];
            v.color.a < 1 || v.additive > 0)
            return false;
    return true;
}

void GlCanvas::add_corners(Batch& batch, const DrawList& list, const DrawList::Op& op,
                           const Transform2D& to_canvas, const Color& tint)
{
    const uint32_t start = uint32_t(corners_.size());
    // With a transform of 2 on a canvas of 1.5 a screen pixel measures a third of a unit. The
    // lower limit keeps a list shrunk to nothing from dividing by zero.
    const float pixel =
        1 / std::max(to_canvas.scale() * scale_, 1e-4f); // of the screen, in the list's own measure
    const float layer = op.texture ? float(op.texture.data()->layer) : 0;
    corners_.resize(start + op.vertices);
    for (uint32_t i = 0; i < op.vertices; i++) {
        const DrawVertex& v = list.vertices()[op.first_vertex + i];
        Corner& c = corners_[start + i];
        c.at = to_canvas(v.at);
        c.uv = v.uv;
        set_color(c, v.color * tint);
        c.inside = v.inside;
        c.half = v.half;
        c.radius = v.radius;
        c.line = v.line;
        // The sign tells two cases apart: negative for an edge that was asked to be soft, positive
        // for the plain edge one pixel wide.
        c.soft = v.soft > 0 ? -(v.soft + pixel) : pixel;
        c.additive = v.additive;
        // Stays in the list's own coordinates, whatever the transform does.
        c.place = v.at;
        c.layer = layer;
    }
    const uint16_t* indices = list.indices().data() + op.first_index;
    batch.indices.reserve(batch.indices.size() + op.indices);
    // The list's indices count from the op's first vertex, which now sits at start.
    for (uint32_t i = 0; i < op.indices; i++)
        batch.indices.push_back(start + indices[i]);
}

// Replaces the batch's triangles from first on by their parts inside the clip. Cut parts get
// corners of their own at the end of corners_, since the old ones may be shared with neighbouring
// triangles.
void GlCanvas::cut(Batch& batch, size_t first, const Clip& clip)
{
    std::vector<uint32_t> kept;
    std::vector<Corner> piece, next;
    for (size_t i = first; i + 2 < batch.indices.size(); i += 3) {
        const uint32_t triangle[3] = {batch.indices[i], batch.indices[i + 1], batch.indices[i + 2]};
        bool inside = true;
        for (size_t e = 0; e < clip.frame.size() && inside; e++) {
            const Vec2 from = clip.frame[e], along = clip.frame[(e + 1) % clip.frame.size()] - from;
            for (const uint32_t index : triangle)
                inside = inside && cross(along, corners_[index].at - from) >= 0;
        }
        // Inside every edge, the triangle keeps its corners and costs no new ones.
        if (inside) {
            kept.insert(kept.end(), triangle, triangle + 3);
            continue;
        }
        piece.assign({corners_[triangle[0]], corners_[triangle[1]], corners_[triangle[2]]});
        // Each edge in turn takes off what lies beyond it, and the next works on what is left. An
        // empty piece ends this early and adds nothing.
        for (size_t e = 0; e < clip.frame.size() && !piece.empty(); e++) {
            const Vec2 from = clip.frame[e], along = clip.frame[(e + 1) % clip.frame.size()] - from;
            next.clear();
            for (size_t k = 0; k < piece.size(); k++) {
                const Corner &a = piece[k], &b = piece[(k + 1) % piece.size()];
                const float da = cross(along, a.at - from), db = cross(along, b.at - from);
                if (da >= 0)
                    next.push_back(a);
                // The edge is crossed here, so da and db differ in sign and the divisor isn't
                // zero. With da = 3 and db = -1 the new corner lies at 0.75 of the way to b.
                if ((da >= 0) != (db >= 0))
                    next.push_back(between(a, b, da / (da - db)));
            }
            piece.swap(next);
        }
        const uint32_t start = uint32_t(corners_.size());
        corners_.insert(corners_.end(), piece.begin(), piece.end());
        // The piece is convex, so a fan from its first corner fills it: five corners make three
        // triangles.
        for (uint32_t k = 2; k < piece.size(); k++)
            kept.insert(kept.end(), {start, start + k - 1, start + k});
    }
    batch.indices.resize(first);
    batch.indices.insert(batch.indices.end(), kept.begin(), kept.end());
}

namespace {

/// A text is drawn in three passes, so that no outline covers a neighbour's letter.
enum class Pass { SHADOW, OUTLINE, FILL };

/// What one pass draws of each letter.
struct Ink {
    Color color;
    float outline = 0;
    float blur = 0;
    Vec2 shift;

    bool shows() const { return color.a > 0; }
};

Ink ink_of(const TextStyle& style, Pass pass)
{
    switch (pass) {
    case Pass::SHADOW:
        // At least as wide as the outline, or the outline would hide a shadow without blur or
        // offset.
        return {style.shadow.color, std::max(style.shadow.width, style.outline), style.shadow.blur,
                style.shadow.offset};
    case Pass::OUTLINE:
        // Without an outline the colour is clear, so shows() is false and set_letters() skips the
        // pass.
        return style.outline > 0 ? Ink{style.outline_color, style.outline} : Ink{CLEAR};
    case Pass::FILL:
        break;
    }
    return {style.color};
}

/// The whole pixel at which a letter's picture begins, and the quarter of a pixel it is drawn for.
struct LetterSpot {
    Vec2 corner;
    int quarter = 0;
};

LetterSpot spot_for(Vec2 pen, float size, bool sharp)
{
    constexpr float LARGE = 40; // screen pixels; from there on nobody sees a quarter of one
    if (!sharp)
        return {pen};
    if (size > LARGE)
        return {{std::round(pen.x), std::round(pen.y)}};
    const Vec2 corner{std::floor(pen.x), std::round(pen.y)};
    // A pen at x = 10.6 gives the corner 10 and quarter 2. Heights are rounded to whole pixels
    // instead, which keeps the letters of a line level.
    return {corner, int((pen.x - corner.x) * 4)};
}

} // namespace

/// Finds the letters' pictures for `scale` screen pixels a design pixel.
bool GlCanvas::set_letters(const DrawList::Text& text, float scale, bool sharp) const
{
    const ShapedText& shaped = *text.layout.shaped();
    // What was shown already must not vanish when the atlas begins anew.
    const bool can_wait =
        renderer_.textures.may_be_late() &&
        (text.drawn->generation == 0 || text.drawn->generation == renderer_.glyphs.generation());
    // Built apart from text.drawn, so that giving up halfway leaves the letters shown so far as
    // they were.
    SetGlyphs set;
    set.scale = scale;
    set.sharp = sharp;
    // The set is replaced as a whole below; the scale that add_text() just noted must come along.
    set.asked = text.drawn->asked;
    for (const Pass pass : {Pass::SHADOW, Pass::OUTLINE, Pass::FILL})
        for (const ShapedText::Run& run : shaped.runs) {
            const Ink ink = ink_of(run.style, pass);
            if (!ink.shows())
                continue;
            const float size = run.style.size * scale;
            for (uint32_t i = run.first; i < run.first + run.count; i++) {
                const ShapedText::Glyph& glyph = shaped.glyphs[i];
                const LetterSpot spot = spot_for((glyph.at + ink.shift) * scale, size, sharp);
                const GlyphAtlas::Slot* const slot =
                    renderer_.glyphs.find(glyph.typeface, glyph.id, size, ink.outline * scale,
                                          ink.blur * scale, spot.quarter, can_wait);
                if (!slot)
                    return false;
                // A negative page adds no letter, yet doesn't hold up the text as a missing slot
                // does.
                if (slot->page >= 0)
                    set.add(run, glyph, *slot, spot.corner, ink.color, pass == Pass::FILL);
            }
        }
    set.generation = renderer_.glyphs.generation();
    *text.drawn = std::move(set);
    return true;
}

/// At rest letters are made for exactly the scale they show at. While it changes, a few steps
/// serve, so that a growing title does not fill the atlas. Turned letters are read between their
/// pixels and need more of them to stay crisp.
GlCanvas::LetterScale GlCanvas::letter_scale(const Transform2D& place, float asked,
                                             float asked_before) const
{
    const bool upright =
        place.upright() && place.x_axis.x > 0 && std::abs(place.x_axis.x - place.y_axis.y) < 1e-4f;
    // Compares with the scale of the drawing before, so a text comes to rest one drawing after its
    // growth ends.
    const bool still = std::abs(asked - asked_before) < 1e-4f * asked;
    const bool natural = std::abs(asked - scale_) < 1e-3f * scale_;
    if (upright && natural)
        return {scale_, true};
    if (upright && still)
        return {asked, true};
    // Rounds up to half powers of two: 1.3 times the canvas scale takes letters made for 1.41, or
    // for 2 when turned. The 0.05 lets a text slightly above a step, such as 1.01, stay on it.
    const float half_steps = std::ceil(std::log2(asked / scale_) * 2 - 0.05f) / 2;
    return {scale_ * std::exp2(half_steps + (upright ? 0 : 0.5f)), false};
}

void GlCanvas::add_text(const DrawList::Text& text, const DrawList::Op& op,
                        const Transform2D& to_canvas, const Color& list_tint, uint64_t look)
{
    Transform2D place = to_canvas * text.transform;
    const Color tint = text.tint * list_tint;
    if (tint.a <= 0)
        return;
    const float asked = place.scale() * scale_;
    // Too small to see. This also keeps zero out of the logarithm in letter_scale().
    if (asked < 0.02f)
        return;
    if (!text.drawn)
        text.drawn = std::make_shared<SetGlyphs>();
    SetGlyphs& set = *text.drawn;
    // exchange() stores the new scale and passes on the one before, from which letter_scale() sees
    // whether the text rests.
    const auto [scale, sharp] = letter_scale(place, asked, std::exchange(set.asked, asked));
    // When new letters aren't ready, the old set is drawn on, stretched to the new place. Only a
    // text that was never set has nothing to show. set_letters() assigns into the same object, so
    // the reference set stays good.
    if ((set.scale != scale || set.sharp != sharp ||
         set.generation != renderer_.glyphs.generation()) &&
        !set_letters(text, scale, sharp) && set.generation == 0)
        return;
    // Letters made for exact pixels must land on them. At 1.5 screen pixels a design pixel, an
    // origin of 10.3 is 15.45, rounds to 15 and becomes 10.
    if (sharp) {
        place.x_axis.x = place.y_axis.y = scale / scale_;
        place.origin = {std::round(place.origin.x * scale_) / scale_,
                        std::round(place.origin.y * scale_) / scale_};
    }

    const Rect bounds = place.bounds(set.bounds);
    bool outside = false;
    const Clip* clip = clip_for(bounds, outside);
    if (outside)
        return;
    look = mixed(mixed(look, scale), sharp);
    // These colours follow the clock, so their fields count as changed in each frame.
    if (set.rainbow)
        look = mixed(look, renderer_.frame);

    int page = -1;
    Batch* batch = nullptr;
    size_t first = 0;
    // Cuts and notes the letters of one page. It has to run before the next call of batch(), which
    // may move the batch that the pointer refers to.
    const auto close = [&] {
        if (batch && clip)
            cut(*batch, first, *clip);
        if (batch)
            note(*batch, bounds, look, clip);
    };
    for (const SetGlyphs::Letter& letter : set.letters) {
        // A negative count shows the whole text. Letters are skipped one by one, as the set runs
        // through the text once for each pass.
        if (text.letters >= 0 && letter.letter >= text.letters)
            continue;
        if (letter.page != page) {
            close();
            page = letter.page;
            // The bounds are those of the whole text, so letters of a later pass can't slip under
            // an earlier page's batch.
            batch = &this->batch(DrawList::Kind::TEXT, renderer_.glyphs.texture(page), op.material,
                                 bounds);
            first = batch->indices.size();
        }
        add_letter(*batch, letter, text, place, tint);
    }
    close();

    for (const ShapedText::Rule& rule : text.layout.shaped()->rules) {
        if (text.letters >= 0 && rule.letter >= text.letters)
            continue;
        DrawList line;
        Painter(line).rect(rule.rect, rule.color);
        // Lines go the way of any shape, with clip and tint, and come after the letters. Their
        // corners are copied, so the list may end here.
        add_list(line, place, tint, mixed(look, rule.letter));
    }
}

void GlCanvas::add_letter(Batch& batch, const SetGlyphs::Letter& letter, const DrawList::Text& text,
                          const Transform2D& to_canvas, const Color& tint)
{
    const Rect& r = letter.place;
    // Just the upper edge moves; add() has already shifted the place for the part below the line.
    const float lean = letter.slant * r.h;
    const Vec2 places[4] = {
        {r.x + lean, r.y}, {r.right() + lean, r.y}, {r.right(), r.bottom()}, {r.x, r.bottom()}};
    const Vec2 uvs[4] = {
        letter.uv, {letter.uv_end.x, letter.uv.y}, letter.uv_end, {letter.uv.x, letter.uv_end.y}};
    Color color = letter.color;
    // The hue goes round once in about 167 design pixels and wanders with the clock. Adding 100
    // keeps fmod() from a negative result at places far to the right.
    if (letter.rainbow)
        color = Color::hsv(float(std::fmod(renderer_.clock * 0.6 - r.x * 0.006 + 100, 1.0)), 0.75f,
                           1, letter.color.a);
    Corner corner{};
    set_color(corner, color * tint);
    corner.line = letter.outline;
    corner.additive = text.additive ? 1.f : 0.f;
    const uint32_t start = uint32_t(corners_.size());
    for (int i = 0; i < 4; i++) {
        corner.at = to_canvas(places[i]);
        corner.uv = uvs[i];
        // Without the transform of the list, as for other shapes, and without the rounding that
        // add_text() does.
        corner.place = text.transform(places[i]);
        corners_.push_back(corner);
    }
    batch.indices.insert(batch.indices.end(),
                         {start, start + 1, start + 2, start, start + 2, start + 3});
}

void GlCanvas::sprites(const Texture& picture, std::span<const Sprite> sprites, Blend blend)
{
    if (sprites.empty() || (picture && !renderer_.textures.prepare(picture.data())))
        return;
    GLuint texture = 0;
    float layer = 0;
    if (picture) {
        texture = renderer_.textures.id(picture.data()->array);
        layer = float(picture.data()->layer);
    }
    Vec2 low = sprites[0].at, high = low;
    for (const Sprite& s : sprites) {
        // right and down reach from the middle to the sides, so a turned sprite with right (3, 4)
        // and down (-4, 3) needs 7 to each side.
        const Vec2 reach{std::abs(s.right.x) + std::abs(s.down.x),
                         std::abs(s.right.y) + std::abs(s.down.y)};
        low = {std::min(low.x, s.at.x - reach.x), std::min(low.y, s.at.y - reach.y)};
        high = {std::max(high.x, s.at.x + reach.x), std::max(high.y, s.at.y + reach.y)};
    }
    const Rect bounds{low.x, low.y, high.x - low.x, high.y - low.y};
    bool outside = false;
    const Clip* clip = clip_for(bounds, outside);
    if (outside)
        return;
    Batch& batch = this->batch(picture ? DrawList::Kind::PICTURE : DrawList::Kind::SHAPE, texture,
                               nullptr, bounds);
    const size_t first = batch.indices.size();
    Corner c{};
    c.half = {1e6f, 1e6f};
    c.soft = 1;
    // Many lie on one another. If each added all of its light, every fire would be a white lump.
    c.additive = blend == Blend::ADDITIVE ? .5f : 0.f;
    c.layer = layer;
    for (const Sprite& s : sprites) {
        if (s.color.a <= 0)
            continue;
        const uint32_t start = uint32_t(corners_.size());
        set_color(c, s.color);
        const Vec2 uvs[4] = {{0, 0}, {1, 0}, {1, 1}, {0, 1}};
        for (const Vec2 uv : uvs) {
            // Maps 0 to 1 onto -1 to 1: the uv (1, 0) lands at the middle plus right minus down.
            c.at = s.at + s.right * (uv.x * 2 - 1) + s.down * (uv.y * 2 - 1);
            c.uv = uv;
            corners_.push_back(c);
        }
        batch.indices.insert(batch.indices.end(),
                             {start, start + 1, start + 2, start, start + 2, start + 3});
    }
    if (clip)
        cut(batch, first, *clip);
    note(batch, bounds, renderer_.frame, clip); // sprites hardly ever rest
}

void GlCanvas::draw_parts(std::span<const Fields> parts)
{
    // With no parts there is nothing to draw, but the corners and batches of this frame must go
    // all the same, or the next would draw them again.
    if (!parts.empty())
        renderer_.draw(target_, parts, size_, corners_, {batches_.data(), used_});
    corners_.clear();
    used_ = barrier_ = 0;
}

void GlCanvas::finish()
{
    // Fields cover the whole canvas by default.
    const Fields all;
    draw_parts({&all, 1});
}

bool GlCanvas::finish_changes()
{
    // Ends the frame in the change map, so this belongs once at the end of each frame. After
    // forget() the whole canvas comes back as changed.
    const std::vector<Fields> changes = changes_.changes();
    draw_parts(changes);
    // False tells the caller that this frame drew nothing and the last picture still holds.
    return !changes.empty();
}

} // namespace kit
