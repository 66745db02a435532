/*
 * Paints the effects of a played card. PlayFx::play looks the id up in EFFECTS, adds a group at
 * the card's centre and hands a PlayBrush on it to the painter of that entry. A painter sets up
 * its sprites, tweens and showers in one go and returns at once; the sequence comes from the
 * delays alone. After the entry's seconds the group is freed with what is in it, so a painter's
 * last fade has to end before that. Places count from the card's middle with y downwards, so a
 * negative gravity lifts.
 */
#include "ui/fx/play_fx.h"

#include "ui/fx/play_brush.h"

namespace ui {

using namespace kit;

namespace {

// A ramp for start_colors, from which the particles of a shower take different hues.
Ramp rainbow()
{
    Ramp ramp;
    // The places run from 0 to 1 in sixths, but the hues in sevenths: the last stop is at place 1
    // with hue 6/7. Hue 1 would be the red of hue 0 again, and red would then come up twice as
    // often.
    for (int i = 0; i < 7; ++i)
        ramp.push_back({float(i) / 6, Color::hsv(float(i) / 7, .6f, 1)});
    return ramp;
}

/// Two bolts from above, a flash and sparks.
void thunder(const PlayBrush& brush)
{
    // Five opacities of .06 s make .3 s, with a dip after the first for a double strike. The list
    // ends in 0, as the picture itself stays in the group.
    brush.flicker(brush.sprite("spark_05", {0, -1.7f}, brush.light(.35f), {2, 4}), 0,
                  {1, .25f, 1, 1, 0}, .06);
    // The .04 s put this bolt out of step with the first, so that their dark moments do not fall
    // together.
    brush.flicker(brush.sprite("spark_06", {.2f, -1.5f}, brush.tint(), {1.6f, 3.4f}), .04,
                  {.8f, 0, .9f, 0}, .06);
    brush.pop({"spark_01", brush.light(.3f), 1, 2.4f, .4, .06, .6f});
    brush.pop({"star_09", brush.light(.6f), 2.2f, .6f, .35, .06});
    brush.pop({"circle_02", brush.tint(), .6f, 3, .5, .08});
    // Gravity bends the sparks back down: one that leaves straight up at 2.5 turns after 2.5 / 7 =
    // .36 s and falls for the rest of its .6 s.
    brush.shower({.picture = "star_04",
                  .amount = 18,
                  .lifetime = .6f,
                  .size = .9f,
                  .color = brush.light(.5f),
                  .speed = {2.5f, 5.5f},
                  .delay = .06,
                  .spread = 80,
                  .gravity = {0, 7}});
}

/// Two strokes of a blade that cross.
void slash(const PlayBrush& brush)
{
    // Draws one stroke: it shoots out to its full length in .09 s, stands for .1 s, then thins to
    // nothing while it fades. From `start` to its end that takes .09 + .1 + .35 = .54 s.
    const auto stroke = [&](const char* picture, const Color& color, float width, float angle,
                            double start) {
        Picture& line = brush.sprite(picture, {}, color, {width, 5}, angle);
        // Flat and hidden, since the picture is made now but its stroke may begin later.
        line.scale({1, 0}).hide();
        // The call refers to the picture itself, not to the local name, so it can run after this
        // function has returned. The picture has to be in the group until then.
        brush.tween(line)
            .pause(start)
            .call([&line] { line.show(); })
            .then()
            .move(Channel::SCALE_Y, 1, .09, QUART_OUT)
            .then()
            .pause(.1)
            .move(Channel::SCALE_X, 0, .35)
            .opacity(0, .35);
    };
    // The second stroke lies across the first and starts .12 s after it, so it is over at .12 +
    // .54 = .66 s, within the .8 s of the entry.
    for (int i = 0; i < 2; ++i) {
        const double start = .12 * i;
        const float angle = radians(i == 0 ? 45 : -45);
        stroke("trace_01", brush.tint(), 1.6f, angle, start);
        // A narrower, paler stroke along the same line gives the blade a bright core.
        stroke("trace_06", brush.light(.6f), .9f, angle, start);
        brush.shower({.picture = "star_04",
                      .amount = 8,
                      .lifetime = .45f,
                      .size = .8f,
                      .color = brush.light(.4f),
                      .speed = {1.5f, 4},
                      .delay = start + .05});
    }
    // Both pops wait for the cross to be complete: the second stroke has its full length at .12 +
    // .09 = .21 s.
    brush.pop({"star_08", brush.light(.5f), .8f, 2.8f, .45, .22});
    brush.pop({"circle_03", brush.tint(), .4f, 2.4f, .4, .22});
}

/// A ring lets stars and glitter rise.
void stardust(const PlayBrush& brush)
{
    brush.pop({"circle_02", brush.tint(), .5f, 2.8f, .55});
    // Shrinks from 1.8 to .4 while the ring grows, so the light seems to pass from the star into
    // the ring.
    brush.pop({"star_09", brush.light(.5f), 1.8f, .4f, .4});
    // Damping brakes the throw while the upward pull goes on, so the stars burst outwards first
    // and then drift up.
    brush.shower({.picture = "star_06",
                  .amount = 14,
                  .lifetime = 1,
                  .size = 1.2f,
                  .color = brush.light(.35f),
                  .speed = {2, 4},
                  .gravity = {0, -1.5f},
                  .damping = {2, 3},
                  .angle = {0, 360},
                  .spin = {180, 360}});
    brush.shower({.picture = "star_01",
                  .amount = 20,
                  .lifetime = .9f,
                  .size = .8f,
                  .color = brush.light(.5f),
                  .speed = {1.5f, 3.5f},
                  .delay = .05,
                  .gravity = {0, -2}});
    // The last to go: .1 + 1 = 1.1 s, just inside the 1.2 s of the entry.
    brush.shower({.picture = "flare_01",
                  .amount = 26,
                  .lifetime = 1,
                  .size = .9f,
                  .color = brush.light(.7f),
                  .speed = {.8f, 3},
                  .delay = .1,
                  .gravity = {0, -1}});
}

// Two fires that turn against each other, a ring, flames that lick upwards and embers.
void blaze(const PlayBrush& brush)
{
    // A fifth of the way to a pale yellow, which keeps the chosen colour recognisable: a tint of
    // {1, 0, 0} becomes {1, .19, .12}.
    const Color hot = mix(brush.tint(), Color{1, .95f, .6f}, .2f);
    brush.pop({"fire_01", hot, .8f, 2.6f, .55, 0, .8f});
    brush.pop({"fire_02", brush.tint(), 1.2f, 3, .6, .05, -.6f});
    brush.pop({"circle_03", brush.light(.3f), .6f, 3.2f, .5});
    // A burst of .6 lets part of the flames follow after the first ones, and the narrow spread
    // keeps them upright. They start anywhere on a disc rather than from one point, so the fire
    // has a width.
    for (const char* flame : {"flame_05", "flame_06"})
        brush.shower({.picture = flame,
                      .amount = 8,
                      .lifetime = .7f,
                      .size = 1.8f,
                      .color = hot,
                      .speed = {1, 2.5f},
                      .delay = .05,
                      .burst = .6f,
                      .spread = 25,
                      .gravity = {0, -3},
                      .from = {.shape = Emission::DISC, .radius = .7f}});
    brush.shower({.picture = "circle_05",
                  .amount = 26,
                  .lifetime = .95f,
                  .size = .22f,
                  .color = brush.light(.3f),
                  .speed = {2, 5},
                  .delay = .05,
                  .gravity = {0, -2.5f},
                  .damping = {2.5f, 4}});
}

/// Claws from the right, then from the left.
void scratch(const PlayBrush& brush)
{
    // `side` is 1 and then -1 and mirrors the whole swipe: the place of the mark, its picture and
    // the way the sparks fly.
    for (int i = 0; i < 2; ++i) {
        const double start = .16 * i;
        const float side = i == 0 ? 1.f : -1.f;
        const auto claw = [&](const Color& color, float size) {
            Picture& mark = brush.sprite("scratch_01", {.1f * side, 0}, color, {size, size});
            // A negative width mirrors the picture. The sign is the same here as in the tween's
            // target, {side, 1}; with different signs the mark would pass through width 0 and flip
            // over while it grows.
            mark.scale({.4f * side, .4f}).hide();
            brush.tween(mark)
                .pause(start)
                .call([&mark] { mark.show(); })
                .then()
                .scale({side, 1}, .08, QUART_OUT)
                .then()
                .pause(.15)
                .opacity(0, .4);
        };
        claw(brush.tint(), 2.9f);
        // Smaller and paler than the one before, as the bright middle of the same wound.
        claw(brush.light(.7f), 2.6f);
        // The direction is 45 degrees for the first swipe and 135 for the second. As up is -90,
        // both point downwards, to opposite sides.
        brush.shower({.picture = "star_04",
                      .amount = 10,
                      .lifetime = .45f,
                      .size = .8f,
                      .color = brush.light(.4f),
                      .speed = {2, 4.5f},
                      .delay = start + .04,
                      .direction = 90 - 45 * side,
                      .spread = 60});
    }
    brush.pop({"scorch_02", brush.tint(), .6f, 2.2f, .45, .18, .4f});
}

/// Three circles turn against each other, close and flash.
void magic(const PlayBrush& brush)
{
    // `turn` is in radians, and its sign gives the sense of the rotation. The first circle has 0
    // and stands still as a glow.
    struct Circle {
        const char* picture;
        float size, opacity, turn;
    };
    constexpr Circle CIRCLES[] = {
        {"light_01", 2.6f, .5f, 0}, {"magic_02", 2.9f, 1, PI}, {"magic_01", 2.1f, 1, -1.2f * PI}};
    for (const Circle& circle : CIRCLES) {
        Picture& drawn =
            brush.sprite(circle.picture, {}, brush.light(.25f), {circle.size, circle.size});
        drawn.scale(0).opacity(circle.opacity);
        // Two tweens run on the same picture, because the fade has to wait while the rotation goes
        // on. They end together: 1.3 s of turning, and .9 + .4 = 1.3 s.
        brush.tween(drawn).scale(1, .35, BACK_OUT).rotation(circle.turn, 1.3);
        brush.tween(drawn).pause(.9).opacity(0, .4);
    }
    // Goes from large to small, the closing of the circles.
    brush.pop({"circle_02", brush.tint(), 3.4f, 2.6f, .5});
    // Equal radii put the start of each particle on the line of the ring itself. The release stops
    // at .75 s, when the flash below begins, and the last particle is gone at .75 + .6 = 1.35 s,
    // just before the group at 1.4 s.
    brush.shower({.picture = "circle_05",
                  .amount = 28,
                  .lifetime = .6f,
                  .size = .2f,
                  .color = brush.light(.5f),
                  .speed = {1, 2},
                  .delay = .2,
                  .until = .75,
                  .spread = 15,
                  .gravity = {0, -2},
                  .from = {.shape = Emission::RING, .radius = 1.1f, .inner_radius = 1.1f}});
    brush.pop({"star_09", brush.light(.6f), .8f, 2.6f, .45, .75});
    brush.pop({"magic_03", brush.light(.3f), 1.6f, 3.4f, .5, .75, .5f});
}

/// A whirlwind that carries blades and dust.
void gale(const PlayBrush& brush)
{
    constexpr const char* SWIRLS[] = {"twirl_01", "twirl_02", "twirl_03"};
    // The swirls start a third of a turn apart and .08 s after one another, so that they do not
    // cover each other.
    for (int i = 0; i < 3; ++i) {
        const float angle = radians(120 * float(i));
        Picture& swirl = brush.sprite(SWIRLS[i], {}, brush.light(.3f), {3.2f, 3.2f}, angle);
        swirl.scale(.5f).opacity(0);
        // The target contains the angle the swirl starts with, so each makes the same 1.4 turns;
        // without it they would turn by different amounts. Opacity, rotation and scale run side by
        // side after the pause.
        brush.tween(swirl)
            .pause(.08 * i)
            .opacity(.9f, .12)
            .rotation(angle + 1.4f * 2 * PI, 1)
            .scale(1, 1);
        // A tween of its own, so that the fade can begin during the rotation. Both end 1 s after
        // the swirl's start: .55 + .45.
        brush.tween(swirl).pause(.08 * i + .55).opacity(0, .45);
    }
    // Each picture draws its own delay, up to .25 s, so the four kinds of blade do not set off as
    // one. The orbit carries them round the card while gravity lifts them slowly.
    for (const char* blade : {"slash_01", "slash_02", "slash_03", "slash_04"})
        brush.shower({.picture = blade,
                      .amount = 4,
                      .lifetime = 1,
                      .size = .9f,
                      .color = brush.tint(),
                      .speed = {.2f, .6f},
                      .delay = random_between(0, .25f),
                      .burst = .7f,
                      .gravity = {0, -1},
                      .orbit = {.8f, 1.3f},
                      .angle = {0, 360},
                      .spin = {300, 500},
                      .from = {.shape = Emission::RING, .radius = 1.1f, .inner_radius = 1.1f}});
    brush.shower({.picture = "flare_01",
                  .amount = 30,
                  .lifetime = .7f,
                  .size = .6f,
                  .color = brush.light(.6f),
                  .speed = {.5f, 1.5f},
                  .until = .5,
                  .gravity = {0, -1.5f},
                  .orbit = {1, 1.6f},
                  .from = {.shape = Emission::DISC, .radius = 1.4f}});
}

/// Lightning that crackles round the card's edge.
void raijin(const PlayBrush& brush)
{
    // Half the card's width in the brush's units: the card is 2 high and 2 * .72 = 1.44 wide, so
    // its sides lie at -.72 and .72, its top and bottom at -1 and 1.
    constexpr float SIDE = PlayBrush::CARD_ASPECT;
    brush.flicker(brush.sprite("circle_05", {}, brush.tint(), {2.6f, 3.4f}), 0,
                  {.6f, .35f, .6f, .4f, .55f, 0}, .2);
    brush.flicker(brush.sprite("spark_05", {0, -1.4f}, brush.light(.5f), {1.3f, 2.8f}), 0,
                  {1, .2f, 1, 0}, .05);
    brush.pop({"star_09", brush.light(.6f), 2.4f, .8f, .3, .05});

    struct Edge {
        const char* picture;
        Vec2 place, size;
        float angle;
    };
    // Opposite edges share a picture, turned by half a turn for the second. At 2.4 and 1.9 the
    // pictures are longer than the edges of 2 and 1.44, so that the lightning meets at the
    // corners.
    constexpr Edge EDGES[] = {{"spark_06", {-SIDE, 0}, {1, 2.4f}, 0},
                              {"spark_06", {SIDE, 0}, {1, 2.4f}, PI},
                              {"spark_07", {0, -1}, {1.9f, 1}, 0},
                              {"spark_07", {0, 1}, {1.9f, 1}, PI}};
    // The edges catch one after another, at .1, .15, .2 and .25 s. Eight steps of .07 s each let
    // the last one end at .81 s.
    double start = .1;
    for (const Edge& edge : EDGES) {
        brush.flicker(
            brush.sprite(edge.picture, edge.place, brush.light(.4f), edge.size, edge.angle), start,
            {1, 0, .8f, 0, 1, .3f, .9f, 0}, .07);
        start += .05;
    }

    constexpr const char* CRACKLES[] = {"spark_01", "spark_02", "spark_03", "spark_04"};
    const std::vector<Vec2> places = PlayBrush::card_edge(16);
    for (int i = 0; i < 10; ++i) {
        // Cutting off the fraction gives 0 to 15, the indices of the 16 places. The upper bound
        // stays just below the count, as 16 would be past the end; it has to change along with the
        // count. The same goes for 3.99 and the four pictures.
        const Vec2 place = places[size_t(random_between(0, 15.99f))];
        const float size = random_between(1, 1.5f);
        brush.flicker(brush.sprite(CRACKLES[int(random_between(0, 3.99f))], place,
                                   brush.light(.35f), {size, size}, random_between(0, 2 * PI)),
                      .12 + .08 * i, {1, .2f, .9f, 0}, .04);
    }
    // Sparks leave from 24 points along the edge up to 1 s and live .3 s, so they outlast the last
    // crackle, which ends at .12 + .72 + .16 = 1 s.
    brush.shower({.picture = "star_04",
                  .amount = 40,
                  .lifetime = .3f,
                  .size = .8f,
                  .color = brush.light(.5f),
                  .speed = {.5f, 2},
                  .delay = .1,
                  .until = 1,
                  .from = {.shape = Emission::POINTS, .points = PlayBrush::card_edge(24)}});
}

/// Holy light comes down on the card.
void descent(const PlayBrush& brush)
{
    const Color gold = brush.light(.35f), white{1, 1, .92f};
    // `breadth` is a share of the widest pillar's 4, `opacity` what it fades in to.
    struct Pillar {
        const char* picture;
        float breadth, opacity;
        Color color;
    };
    const Pillar pillars[] = {
        {"circle_05", 1, .9f, gold}, {"trace_01", .55f, 1, gold}, {"trace_05", .3f, 1, white}};
    // Three pillars at one place, each narrower than the last, give the beam a soft rim and a
    // white core. It opens in .35 s, stands for .75 s and closes in .5 s, so it is gone at 1.6 s.
    for (const Pillar& pillar : pillars) {
        Picture& light =
            brush.sprite(pillar.picture, {0, -3.2f}, pillar.color, {4 * pillar.breadth, 10});
        light.scale({.1f, 1}).opacity(0);
        brush.tween(light)
            .opacity(pillar.opacity, .2)
            .move(Channel::SCALE_X, 1, .35, QUART_OUT)
            .then()
            .pause(.75)
            .move(Channel::SCALE_X, 0, .5)
            .opacity(0, .5);
    }
    // Much wider than high and near the card's lower edge, so it reads as a ring lying on the
    // ground. The scale keeps that shape: it grows from {1, .35} to {3.6, 1.26}.
    Picture& halo = brush.sprite("light_03", {0, .85f}, gold, {1, .35f});
    halo.hide();
    brush.tween(halo)
        .pause(.15)
        .call([&halo] { halo.show(); })
        .then()
        .scale(3.6f, .9, QUART_OUT)
        .opacity(0, .9);
    brush.pop({"star_09", {1, 1, .9f}, .6f, 3.4f, .7, .2});
    for (int i = 0; i < 8; ++i) {
        // Eight rays 45 degrees apart. The 22.5 turn them so that none points straight up, down or
        // sideways, where it would run into the beam.
        const float angle = radians(45 * float(i) + 22.5f);
        // The picture is upright, so a quarter turn beyond the ray's angle lays its long side
        // along the ray.
        brush.flicker(
            brush.sprite("trace_05", Vec2::polar(angle, 1.2f), gold, {.8f, 2}, angle + PI / 2),
            .25 + .02 * i, {.9f, .9f, 0}, .25);
    }
    // The longest part of the effect: 1.05 + .8 = 1.85 s of the entry's 1.9.
    brush.shower({.picture = "star_01",
                  .amount = 36,
                  .lifetime = .8f,
                  .size = .8f,
                  .color = {1, 1, .85f},
                  .speed = {1.5f, 3},
                  .delay = .15,
                  .until = 1.05,
                  .spread = 10,
                  .from = {.shape = Emission::RECT, .extents = {.6f, .9f}}});
    // This dust starts high above the card and goes down, the way of the light, while the stars
    // before it rise.
    brush.shower({.picture = "flare_01",
                  .amount = 30,
                  .lifetime = .8f,
                  .size = .6f,
                  .color = gold,
                  .speed = {1, 2},
                  .delay = .1,
                  .until = 1,
                  .direction = 90,
                  .spread = 10,
                  .gravity = {0, 2},
                  .from = {.shape = Emission::RECT, .extents = {.7f, .6f}},
                  .place = {0, -2.6f}});
}

// One flight. `from` and `to` are places in the brush's units and must differ, as the tail takes
// its direction from them; `delay` and `seconds` say when it sets off and how long it flies.
struct Meteor {
    Vec2 from, to;
    Color color;
    double delay;
    float size;
    double seconds;
};

// Builds a meteor from three pictures on a part of the brush, so that one tween can move, turn and
// fade them together.
void fall(const PlayBrush& brush, const Meteor& meteor)
{
    const PlayBrush part = brush.part(meteor.from);
    const Vec2 back = (meteor.from - meteor.to).normalized();
    const float tail = 2.8f * meteor.size;
    // Half its length below the head, so that the tail begins at the head and hangs straight down
    // before the part is turned.
    part.sprite("trace_02", {0, tail / 2}, meteor.color, {1.8f * meteor.size, tail});
    part.sprite("circle_05", {}, meteor.color, {meteor.size, meteor.size});
    part.sprite("star_06", {}, mix(meteor.color, WHITE, .6f), Vec2{.9f, .9f} * meteor.size);
    Control& group = part.control();
    // Turns the downward tail onto `back`. A flight along {-.48, .88} has `back` {.48, -.88} and
    // gets about -151 degrees, which puts the tail up and to the right.
    group.rotation(std::atan2(-back.x, back.y)).hide(); // the tail trails behind
    brush.tween(group)
        .pause(meteor.delay)
        .call([&group] { group.show(); })
        .then()
        .position(brush.at(meteor.to), meteor.seconds)
        .then()
        .opacity(0, .15);
}

/// Small meteors of all colours, then a great white one.
void meteor(const PlayBrush& brush)
{
    // When the great meteor lands; the flash, the rings and the stars are timed by it.
    constexpr double HIT = .95;
    const Vec2 flight = Vec2{-.55f, 1}.normalized();
    for (int i = 0; i < 11; ++i) {
        // Targets are scattered over the card and around it, but the starts lie back along the
        // same `flight`, so the meteors fall side by side down to the left. Number i sets off at
        // .06 * i s plus a little chance; the last can land at .6 + .05 + .45 = 1.1 s.
        const Vec2 target{random_between(-2.4f, 2.4f), random_between(-1.2f, 1.6f)};
        fall(brush,
             {target - flight * random_between(4, 5.5f), target, Color::hsv(float(i) / 11, .6f, 1),
              .06 * i + random_between(0, .05f), random_between(.6f, 1), .45});
    }
    // Sets off .4 s before HIT and flies for .4 s, so it arrives in the card's middle exactly
    // then. Change both numbers together.
    fall(brush, {flight * -5.5f, {}, WHITE, HIT - .4, 1.5f, .4});
    brush.pop({"star_09", WHITE, .6f, 3.6f, .6, HIT});
    for (int i = 0; i < 3; ++i)
        brush.pop({"circle_03", Color::hsv(float(i) / 3, .55f, 1), .6f, 2.6f + .6f * float(i), .4,
                   HIT + .05 * i});
    brush.shower({.picture = "star_06",
                  .amount = 26,
                  .lifetime = .8f,
                  .size = 1,
                  .color = WHITE,
                  .speed = {2, 5},
                  .delay = HIT,
                  .damping = {3, 4},
                  .angle = {0, 360},
                  .spin = {200, 400},
                  .start_colors = rainbow()});
    // Almost motionless glitter over a wide field that is shifted up and to the right, where the
    // meteors come from.
    brush.shower({.picture = "star_01",
                  .amount = 30,
                  .lifetime = .5f,
                  .size = .6f,
                  .color = WHITE,
                  .speed = {0, .3f},
                  .until = 1.2,
                  .from = {.shape = Emission::RECT, .extents = {3, 2}},
                  .place = {1, -1.5f},
                  .start_colors = rainbow()});
}

// What play needs to run an effect: its id, how long its group is kept, and the function that
// paints it.
struct Entry {
    std::string_view id;
    double seconds;
    void (*paint)(const PlayBrush&);
};

// The seconds have to cover the longest delay plus duration in the painter, or its end is cut off.
// They are not derived from it, so a change to a painter's times calls for a look here. A new
// effect needs an entry to be found at all.
constexpr Entry EFFECTS[] = {
    {"thunder", .9, thunder}, {"slash", .8, slash},     {"stardust", 1.2, stardust},
    {"blaze", 1.1, blaze},    {"scratch", .9, scratch}, {"magic", 1.4, magic},
    {"gale", 1.3, gale},      {"raijin", 1.4, raijin},  {"descent", 1.9, descent},
    {"meteor", 1.9, meteor},
};

// Compares the whole id, capitals included. The entry belongs to the constant table, so the
// pointer stays valid.
const Entry* find_entry(const std::string& id)
{
    for (const Entry& entry : EFFECTS)
        if (entry.id == id)
            return &entry;
    return nullptr;
}

} // namespace

bool PlayFx::is_known(const std::string& id)
{
    return find_entry(id) != nullptr;
}

bool PlayFx::play(const FxLayer& layer, Vec2 center, const std::string& id, const Color& tint,
                  float scale)
{
    constexpr float HALF_CARD = 90;
    // Looked up before anything is added, so an unknown id leaves the layer as it was.
    const Entry* entry = find_entry(id);
    if (!entry)
        return false;
    Control& group = layer.control().add<Control>();
    group.position(center);
    // The brush exists just for this call, so a painter must not keep it for a delayed callback;
    // those refer to pictures in the group instead. The group's layer takes on the given speed, to
    // keep the effect in time with the pause that frees it.
    entry->paint({FxLayer(group, layer.speed()), HALF_CARD * scale, tint});
    layer.tween(group).pause(entry->seconds).free();
    return true;
}

} // namespace ui
