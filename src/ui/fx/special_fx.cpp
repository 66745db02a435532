/*
 * Schedules two staged attack effects on an FxLayer: lightning that cuts along rows of cells, and
 * a pile that strikes the board's middle and sets one row on fire. play() limits the level to 1 to
 * 3 first, and the helpers index their level tables with it directly. A call only queues bursts,
 * sprays, drawings and callbacks with delays, counted from the call or, inside a callback, from
 * the moment it runs. timing() uses the same constants, so a changed run, gap or charge moves both
 * the picture and the reported times.
 */
#include "ui/fx/special_fx.h"

#include "ui/fx/effect_recipes.h"
#include "ui/fx/fx_shapes.h"

#include <algorithm>
#include <cmath>

namespace ui {

using namespace kit;

namespace {

// The keys that timing() and play() compare with. A name that matches neither yields zero times
// and draws nothing.
constexpr const char* VOLT = "volt_slash";
constexpr const char* PILE = "pile_bunker";
constexpr double VOLT_RUN = .22, VOLT_ROW_GAP = .1, VOLT_FADE = .55;
constexpr double PILE_CHARGE = .3, PILE_FIRE_DELAY = .45, PILE_FIRE_RUN = .3;
constexpr Color BLUE{.35f, .72f, 1}, GOLDEN{1, .85f, .35f};

// ---- The bolt

struct VoltLevel {
    // `dark` is the alpha of the veil over the scene, while `width` multiplies the thickness of
    // the bolt, its head and its arcs.
    float dark, width;
    Color glow;
    int arcs;
    std::vector<float> echoes; // beside the row, in shares of its height
    // `size` scales the bursts at a struck cell, not the bolt. It peaks at level 2 with 1.25;
    // level 3 has 1.1 but adds a strike and shards to each cell.
    float flash, shake, size;
};

const VoltLevel& volt_level(int level)
{
    // Static, because the delayed shake in volt_slash() keeps a reference to an entry and runs
    // after that function has returned.
    static const VoltLevel LEVELS[] = {
        {.3f, 1, BLUE, 2, {}, 0, 9, 1},
        {.45f, 1.35f, BLUE, 3, {.18f}, .35f, 14, 1.25f},
        {.6f, 2, GOLDEN, 4, {-.22f, .22f}, .5f, 22, 1.1f},
    };
    return LEVELS[level - 1];
}

/// Its head races from one end to the other, then the cut swells and fades.
struct VoltCut {
    Vec2 to; // from the middle of the drawing
    float width = 1;
    Color glow = BLUE;
    int arcs = 1;

    void draw(Painter& painter, float seconds) const
    {
        const float passed = std::clamp(seconds / float(VOLT_RUN), 0.f, 1.f);
        // Slows towards the end: half the time covers .5 * 1.5 = .75 of the way. volt_row()
        // inverts this very formula to time its hits, so the two must change together.
        const float run = passed * (2 - passed);
        const float fade = std::clamp((seconds - float(VOLT_RUN)) / float(VOLT_FADE), 0.f, 1.f);
        const float left = 1 - fade;
        const Vec2 head = to * run;
        // The core is 3 thick while the head runs. It swells to 13 at a fade of about .31, is back
        // at 3 from .625 on, and the alpha takes it from there.
        const float cut = (3 + 10 * std::sin(PI * std::min(1.f, 1.6f * fade))) * width;
        painter.line({}, head, 3 * cut, glow.with_alpha(.35f * left));
        painter.line({}, head, cut, WHITE.with_alpha(left));
        // The hot head exists only during the run. Its tail trails by a quarter of the whole way,
        // so at a run of .75 it starts at .5; the lower limit of 0 keeps it from reaching back
        // past the start.
        if (run < 1) {
            const Vec2 tail = to * std::max(0.f, run - .25f);
            painter.line(tail, head, 46 * width, glow.with_alpha(.5f), true);
            painter.line(tail, head, 20 * width, {.8f, .95f, 1, .9f}, true);
            painter.line(tail, head, 8 * width, WHITE, true);
            painter.disc(head, 34 * width, glow.with_alpha(.45f));
            painter.disc(head, 16 * width, WHITE);
        }
        // The arcs end at the head too, so they grow along with the cut and fade with it.
        for (int arc = 0; arc < arcs; ++arc) {
            const std::vector<Vec2> path = jagged_line({}, head, 18, 22 * width);
            painter.polyline(path, {.width = 6 * width, .color = glow.with_alpha(.55f * left)});
            painter.polyline(path, {.width = 2 * width, .color = WHITE.with_alpha(.8f * left)});
        }
    }
};

void cut_row(const FxLayer& layer, Vec2 from, const VoltCut& cut, double delay)
{
    // Run and fade share one drawing. The layer hands over progress as a share, which is turned
    // back into seconds because VoltCut::draw() splits its two phases by time.
    const double seconds = VOLT_RUN + VOLT_FADE;
    layer.draw(
        from, seconds,
        [cut, seconds](Painter& painter, float progress) {
            cut.draw(painter, progress * float(seconds));
        },
        delay);
}

void volt_hit(const FxLayer& layer, Vec2 at, int level, double delay)
{
    const float size = volt_level(level).size;
    layer.burst({.picture = "flare_01",
                 .at = at,
                 .color = {.4f, .6f, 1, .7f},
                 .from = 180 * size,
                 .to = 260 * size,
                 .seconds = .45,
                 .delay = delay});
    layer.burst({.picture = "spark_02",
                 .at = at,
                 .color = {.75f, .9f, 1},
                 .from = 160 * size,
                 .to = 280 * size,
                 .seconds = .3,
                 .spin = .5f,
                 .delay = delay});
    layer.burst({.picture = "star_04",
                 .at = at,
                 .color = {.85f, .95f, 1},
                 .from = 200 * size,
                 .to = 340 * size,
                 .seconds = .25,
                 .delay = delay});
    layer.burst({.picture = "flare_01",
                 .at = at,
                 .color = WHITE,
                 .from = 120 * size,
                 .to = 280 * size,
                 .seconds = .15,
                 .delay = delay});
    layer.spray(at, {.picture = "trace_01",
                     .amount = 10 + 6 * level,
                     .lifetime = .4f,
                     .widths = {30, 70},
                     .delay = delay,
                     .direction = -11,
                     .spread = 55,
                     .speed = {350, 800},
                     .gravity = {0, 500},
                     .damping = {900, 1400},
                     .aligned = true,
                     .sizes = {1, .2f},
                     .colors = {{0, WHITE}, {.4f, {.6f, .85f, 1, .9f}}, {1, {.3f, .45f, 1, 0}}}});
    // The violet ring comes .08 s after the hit, from level 2 on.
    if (level >= 2)
        layer.burst({.picture = "circle_02",
                     .at = at,
                     .color = {.7f, .35f, 1, .75f},
                     .from = 50 * size,
                     .to = 240 * size,
                     .seconds = .4,
                     .delay = delay + .08});
    if (level < 3)
        return;
    // Both are wrapped in after() because neither call is given a delay of its own. The layer is
    // captured by value, as the reference may be gone by then.
    layer.after(delay + .1, [layer, at] { recipes::strike(layer, at); });
    layer.after(delay + .22, [layer, at] { SpecialFx::mark_break(layer, at); });
}

void volt_row(const FxLayer& layer, const SpecialFx::Row& row, int level, double start)
{
    const VoltLevel& look = volt_level(level);
    const float width = layer.control().size().x, y = row.area.center().y;
    // The bolt starts 60 left of the layer and ends 60 right of it, so neither end shows.
    cut_row(layer, {-60, y}, {{width + 120, 0}, look.width, look.glow, look.arcs}, start);
    for (size_t echo = 0; echo < look.echoes.size(); ++echo) {
        const float aside = row.area.h * look.echoes[echo];
        // An echo starts `aside` off the row and ends half as far off on the other side, so it
        // crosses the main bolt at two thirds of the way. With a row 100 high and an echo of .18
        // it runs from 18 below to 9 above.
        cut_row(layer, {-60, y + aside}, {{width + 120, -1.5f * aside}, .55f, BLUE, 1},
                start + .05 + .04 * double(echo));
    }
    if (look.flash > 0)
        layer.flash({.75f, .9f, 1, look.flash}, .03, .25, start);
    for (const Vec2 cell : row.cells) {
        // The head slows down on its way: this is when it passes the cell.
        const float way = std::clamp((cell.x + 60) / (width + 120), 0.f, 1.f);
        // Solves run = passed * (2 - passed) for the time. A cell at .75 of the way is hit after 1
        // - sqrt(.25) = .5 of VOLT_RUN, which is .11 s. The clamp above keeps the root real for
        // cells beyond the ends.
        volt_hit(layer, cell, level, start + VOLT_RUN * (1 - std::sqrt(1 - way)));
    }
}

void volt_slash(const FxLayer& layer, int level, const SpecialFx::Target& target)
{
    const VoltLevel& look = volt_level(level);
    const int rows = int(target.rows.size());
    // The veil takes its duration from timing(), so it follows the number of rows as well as the
    // level.
    const double length = SpecialFx::timing(VOLT, level, rows).length;
    layer.flash({.02f, .04f, .12f, look.dark}, .08, .35, 0, std::max(0., length - .4));
    for (int i = 0; i < rows; ++i) {
        volt_row(layer, target.rows[size_t(i)], level, VOLT_ROW_GAP * i);
        // One shake as each row's bolt sets out, and a heavy one at level 3. The function object
        // is copied because the target is only borrowed for this call.
        layer.after(VOLT_ROW_GAP * i,
                    [shake = target.shake, &look, level] { shake(look.shake, level >= 3); });
    }
    // The white flash waits for the last row's run and .12 s more: with three rows .22 + .2 + .12
    // = .54 s. The max() keeps an empty target from pulling it earlier.
    if (level >= 3)
        layer.flash(WHITE.with_alpha(.85f), .05, .2,
                    VOLT_RUN + VOLT_ROW_GAP * std::max(0, rows - 1) + .12);
}

// ---- The pile

struct PileLevel {
    // `strike` and `fire` are shake strengths, for the blow and for the burning row; `flare` is
    // the final size of the flare on each burning cell.
    float dark, width, strike, fire, flare;
};
constexpr PileLevel PILE_LEVELS[] = {
    {.3f, 1, 30, 8, 360}, {.42f, 1.25f, 38, 12, 420}, {.55f, 1.6f, 48, 16, 480}};
constexpr Color STEEL{.55f, .58f, .64f}, DARK_STEEL{.25f, .27f, .32f}, SHINE{.9f, .93f, 1};
constexpr double PILE_WAIT = .12, PILE_DRIVE = .18, PILE_HOLD = .25, PILE_FADE = .3;
// This compares doubles exactly, so new values can fail by rounding even if they add up on paper,
// as .1 + .2 == .3 does.
static_assert(PILE_WAIT + PILE_DRIVE == PILE_CHARGE, "it strikes as it comes down");

/// `tip` in the middle of the drawing; comes from above the screen's edge at `top`.
void draw_pile(Painter& painter, float top, float width, float thrust, float alpha)
{
    if (thrust <= 0 || alpha <= 0)
        return;
    // `thrust` 0 puts the point 400 above `top` and 1 puts it at the origin. `begin` normally
    // stays at top - 400 so the shaft reaches beyond the edge; early on, when the point's base is
    // higher than that, it moves up to leave a shaft 10 high.
    const float head = (top - 400) * (1 - thrust), half = 46 * width;
    const float bottom = head - 110 * width, begin = std::min(top - 400, bottom - 10);
    painter.opacity(alpha);
    painter.rect({-half, begin, half, bottom - begin}, DARK_STEEL);
    painter.rect({0, begin, half, bottom - begin}, STEEL);
    painter.rect({.35f * half, begin, .18f * half, bottom - begin}, SHINE);
    const Vec2 left[] = {{-half, bottom}, {0, bottom}, {0, head}},
               right[] = {{0, bottom}, {half, bottom}, {0, head}};
    painter.polygon(left, DARK_STEEL);
    painter.polygon(right, STEEL);
    // The collars are measured from the base of the point, so they travel down with the pile.
    for (int collar = 1; collar <= 3; ++collar) {
        const Rect band{-1.25f * half, bottom - 70 * width * float(collar), 2.5f * half,
                        18 * width};
        painter.rect(band, Color{.35f, .37f, .42f});
        painter.rect({band.x, band.y, band.w, 2}, SHINE);
    }
}

/// It stands in the fire that it has lit, so it lies above all of that.
void drive_pile(const FxLayer& layer, Vec2 tip, float width)
{
    // .85 s in all: hidden for .12, falling until .3, standing until .55, then fading.
    constexpr double SECONDS = PILE_WAIT + PILE_DRIVE + PILE_HOLD + PILE_FADE;
    Control& above = layer.control().add<Control>().fill().depth(1);
    // `top` is 40 above the layer's upper edge, expressed in the drawing's own coordinates, whose
    // origin is the tip.
    const auto draw = [top = -40 - tip.y, width](Painter& painter, float progress) {
        const double now = progress * SECONDS;
        const float thrust =
            eased(QUAD_IN, float(std::clamp((now - PILE_WAIT) / PILE_DRIVE, 0., 1.)));
        const float gone = float(std::clamp((now - (SECONDS - PILE_FADE)) / PILE_FADE, 0., 1.));
        draw_pile(painter, top, width, thrust, 1 - gone);
    };
    // Normal blending is needed for the dark steel, which an additive blend would turn into faint
    // light.
    FxLayer(above, layer.speed()).draw(tip, SECONDS, draw, 0, 1, Blend::NORMAL);
    // The extra control is freed .1 s after its drawing ends, so the drawing is not cut short.
    layer.tween(above).pause(SECONDS + .1).free();
}

void strike_board(const FxLayer& layer, int level, const SpecialFx::Target& target)
{
    constexpr Vec2 AROUND[] = {{-260, -60}, {250, -40}, {-140, 90}, {160, 100},
                               {-420, 20},  {420, 10},  {0, -150}};
    const Vec2 center = target.board_center;
    recipes::big_explosion(layer, {.source = center, .targets = {center}, .board_center = center});
    target.shake(PILE_LEVELS[level - 1].strike, true);
    // The count must not exceed the seven places in AROUND; level 2 takes the first four.
    const int blasts = level == 3 ? 7 : level == 2 ? 4 : 0;
    for (int i = 0; i < blasts; ++i)
        layer.after(.1 + .06 * i,
                    [layer, at = center + AROUND[i]] { recipes::explode(layer, at, .8f); });
    if (level < 3)
        return;
    layer.flash({1, 1, .95f, 1}, .04, .25);
    int blast = 0;
    // The counter runs on across rows, so the cells blow up one by one, .05 s apart: six cells
    // take from .2 to .45 s after the strike.
    for (const SpecialFx::Row& row : target.rows)
        for (const Vec2 cell : row.cells)
            layer.after(.2 + .05 * blast++, [layer, cell] { recipes::explode(layer, cell, .5f); });
}

void fire_pillar(const FxLayer& layer, Vec2 at, double delay)
{
    // The y axis points down, so the start lies 40 below the cell and the negative gravity lifts
    // the flames.
    layer.spray(at + Vec2{0, 40}, {.amount = 40,
                                   .lifetime = .7f,
                                   .widths = {44, 96},
                                   .delay = delay,
                                   .burst = .25f,
                                   .from = {.shape = Emission::RECT, .extents = {50, 14}},
                                   .spread = 12,
                                   .speed = {160, 380},
                                   .gravity = {0, -260},
                                   .sizes = {.6f, 1, .7f, .4f, .1f},
                                   .colors = recipes::FIRE_RAMP,
                                   .start_colors = recipes::FIRE_HUES});
}

/// The fire runs from the middle of the row to its ends.
void burn_row(const FxLayer& layer, const SpecialFx::Row& row, int level)
{
    const Rect area = row.area;
    const double start = PILE_CHARGE + PILE_FIRE_DELAY;
    // This bed of flame covers the full width at once. The spreading from the middle comes from
    // the flares and pillars of the cells below.
    layer.spray({area.center().x, area.center().y + .35f * area.h},
                {.amount = 120 + 25 * level,
                 .lifetime = .9f,
                 .widths = {51, 96 + 26 * float(level)},
                 .delay = start,
                 .burst = .35f,
                 .from = {.shape = Emission::RECT, .extents = {area.w / 2, 14}},
                 .spread = 18,
                 .speed = {150, 320 + 80 * float(level)},
                 .gravity = {0, -240},
                 .sizes = {.6f, 1, .7f, .4f, .1f},
                 .colors = recipes::FIRE_RAMP,
                 .start_colors = recipes::FIRE_HUES});
    for (const Vec2 cell : row.cells) {
        // 0 in the middle, 1 at the ends. In a row 800 wide, a cell 200 from the middle gets .5
        // and lights at .75 + .15 = .9 s. The max() avoids a division by zero for a row without
        // width.
        const float way =
            std::min(1.f, std::abs(cell.x - area.center().x) / std::max(1.f, area.w / 2));
        const double delay = start + PILE_FIRE_RUN * way;
        layer.burst({.picture = "flare_01",
                     .at = cell,
                     .color = {1, .5f, .1f, .8f},
                     .from = 160,
                     .to = PILE_LEVELS[level - 1].flare,
                     .seconds = .5,
                     .delay = delay});
        fire_pillar(layer, cell, delay);
        if (level < 2)
            continue;
        layer.burst({.picture = "circle_02",
                     .at = cell,
                     .color = {1, .55f, .15f, .7f},
                     .from = 40,
                     .to = 260,
                     .seconds = .3,
                     .delay = delay});
        // From level 2 a second pillar feeds the fire after .18 s.
        fire_pillar(layer, cell, delay + .18);
    }
}

void pile_bunker(const FxLayer& layer, int level, const SpecialFx::Target& target)
{
    const PileLevel& look = PILE_LEVELS[level - 1];
    const Vec2 center = target.board_center;
    layer.flash({.12f, .03f, 0, look.dark}, .3, .4, 0, SpecialFx::timing(PILE, level).length - .7);
    // Each further ring starts .07 s later and lasts .07 s less, so they all close at .3 s, just
    // as the pile strikes.
    for (int ring = 0; ring < level; ++ring)
        layer.burst({.picture = "circle_02",
                     .at = center,
                     .color = {1, .6f, .2f, .8f},
                     .from = 900 - 150 * float(ring),
                     .to = 40,
                     .seconds = PILE_CHARGE - .07 * ring,
                     .delay = .07 * ring});
    layer.burst({.picture = "flare_01",
                 .at = center,
                 .color = {1, .75f, .4f, .6f},
                 .from = 80,
                 .to = 300 + 100 * float(level),
                 .seconds = PILE_CHARGE});
    drive_pile(layer, center, look.width);
    layer.after(PILE_CHARGE, [layer, level, target] { strike_board(layer, level, target); });

    // Searches from the back, so the last row marked `front` burns. Without one there is neither
    // fire nor the second shake.
    const auto front = std::find_if(target.rows.rbegin(), target.rows.rend(),
                                    [](const SpecialFx::Row& row) { return row.front; });
    if (front == target.rows.rend())
        return;
    burn_row(layer, *front, level);
    layer.after(PILE_CHARGE + PILE_FIRE_DELAY,
                [shake = target.shake, strength = look.fire] { shake(strength, false); });
}

} // namespace

SpecialFx::Timing SpecialFx::timing(const std::string& fx, int level, int rows)
{
    level = std::clamp(level, 1, 3);
    if (fx == VOLT) {
        // One row at level 1 gives .22 + .55 + .15 = .92 s. Zero rows count as one, and the damage
        // shows only when the whole effect is over.
        const double length =
            VOLT_RUN + VOLT_ROW_GAP * std::max(0, rows - 1) + VOLT_FADE + .15 * level;
        return {length, length, length, 0};
    }
    if (fx == PILE) {
        // The hit at 1.05 s is when the fire reaches the row's ends. Level 1 then lasts 1.85 s and
        // level 3 2.25 s; the number of rows plays no part.
        const double hit = PILE_CHARGE + PILE_FIRE_DELAY + PILE_FIRE_RUN,
                     length = hit + .6 + .2 * level;
        return {length, hit, length - .4, PILE_CHARGE};
    }
    return {};
}

void SpecialFx::play(const FxLayer& layer, const std::string& fx, int level, const Target& target)
{
    level = std::clamp(level, 1, 3);
    if (fx == VOLT)
        volt_slash(layer, level, target);
    else if (fx == PILE)
        pile_bunker(layer, level, target);
}

void SpecialFx::mark_break(const FxLayer& layer, Vec2 at)
{
    // The sign shrinks while the star below grows out of the same spot, before the sparks fly off
    // and fall.
    layer.burst({.picture = "magic_02",
                 .at = at,
                 .color = GOLDEN.with_alpha(.9f),
                 .from = 180,
                 .to = 60,
                 .seconds = .25,
                 .spin = 2});
    layer.burst({.picture = "star_04",
                 .at = at,
                 .color = {1, .95f, .7f},
                 .from = 80,
                 .to = 320,
                 .seconds = .3,
                 .spin = 1});
    layer.spray(
        at, {.picture = "spark_04",
             .amount = 18,
             .lifetime = .55f,
             .widths = {18, 40},
             .speed = {220, 520},
             .gravity = {0, 900},
             .damping = {300, 600},
             .spin = {-540, 540},
             .sizes = {1, .3f},
             .colors = {{0, {1, 1, .9f}}, {.5f, GOLDEN.with_alpha(.9f)}, {1, {1, .6f, .2f, 0}}}});
}

} // namespace ui
