/*
 * Makes three gallery pages that move: particle recipes, shader materials on text and pictures,
 * and tumbling dice and coins. Each page is a plain class with `step` and `draw`, and `Moving`
 * wraps it in a control that passes on the frame's seconds and the live canvas. The particles'
 * ground and captions and the whole material page are recorded once in the constructor, while the
 * solids are recorded anew at each draw. A page is built whenever its entry is opened, so its
 * clock starts at 0 each time.
 */
#include "gallery/ground.h"
#include "gallery/kit_pages.h"
#include "kit/drawing/canvas.h"
#include "kit/drawing/draw_list.h"
#include "kit/drawing/material.h"
#include "kit/drawing/particles.h"
#include "kit/drawing/solid.h"

namespace gallery {

using namespace kit;

namespace {

class MovingPage {
public:
    virtual ~MovingPage() = default;
    virtual void step(float seconds) = 0;
    virtual void draw(Canvas& canvas) = 0;
};

class ParticlePage : public MovingPage {
public:
    // The order of the `add` calls matters, because `step` moves one emitter by its index.
    ParticlePage()
    {
        const auto particle = [](const char* name) {
            return Texture::load(std::string("assets/fx/particles/") + name + ".png");
        };
        // The prerun is as long as a lifetime, so the fire burns fully in the first frame. Up is
        // -90 degrees here, and the negative gravity pulls the same way.
        add({160, 180}, "fire",
            {.picture = particle("flame_01"),
             .amount = 40,
             .lifetime = 1,
             .lifetime_spread = .4f,
             .prerun = 1,
             .from = {.shape = Emission::DISC, .radius = 24},
             .direction = -90,
             .spread = 12,
             .speed = {60, 140},
             .gravity = {0, -80},
             .angle = {-20, 20},
             .size = {.10f, .18f},
             .size_over_life = {.5f, 1, .2f},
             .color_over_life = {{0, rgb(0xfff0a0, 0)},
                                 {.15f, rgb(0xffd060)},
                                 {.6f, rgb(0xff6030, .8f)},
                                 {1, rgb(0x802040, 0)}},
             .blend = Blend::ADDITIVE});
        // A spread of 180 to either side covers the whole circle, so no direction is given. The
        // damping slows the sparks after their fast start.
        add({400, 130}, "burst",
            {.picture = particle("spark_05"),
             .amount = 36,
             .lifetime = .8f,
             .burst = 1,
             .spread = 180,
             .speed = {200, 420},
             .gravity = {},
             .damping = {250, 500},
             .along_motion = true,
             .size = {.06f, .16f},
             .color_over_life = {{0, WHITE}, {1, rgb(0xff90d0, 0)}},
             .blend = Blend::ADDITIVE});
        add({640, 130}, "orbit",
            {.picture = particle("star_04"),
             .amount = 24,
             .lifetime = 2,
             .prerun = 2,
             .from = {.shape = Emission::RING, .radius = 70, .inner_radius = 60},
             .gravity = {},
             .orbit = {.3f, .5f},
             .spin = {-180, 180},
             .size = {.05f, .11f},
             .size_over_life = {0, 1, 0},
             .color = rgb(0xffe08a),
             .blend = Blend::ADDITIVE});
        // The particles start almost at rest on a ring of 90 to 110 and are pulled inwards. A pull
        // of 600 covers ½ × 600 × .6² = 108 in one lifetime, so they fade out about when they
        // reach the middle.
        add({880, 130}, "implosion",
            {.picture = particle("trace_01"),
             .amount = 30,
             .lifetime = .6f,
             .prerun = 1,
             .from = {.shape = Emission::RING, .radius = 110, .inner_radius = 90},
             .spread = 180,
             .speed = {0, 10},
             .gravity = {},
             .radial = {-700, -500},
             .along_motion = true,
             .size = {.08f, .14f},
             .size_over_life = {.3f, 1, .1f},
             .color = rgb(0x9fd0ff),
             .blend = Blend::ADDITIVE});
        // No picture is given, which makes these plain squares. They stay white until .7 of their
        // life and then fade, over a start colour drawn from the three below.
        add({1120, 60}, "squares, gravity",
            {.amount = 50,
             .lifetime = 1.2f,
             .prerun = 1,
             .direction = -90,
             .spread = 30,
             .speed = {100, 260},
             .spin = {-400, 400},
             .size = {4, 9},
             .color_over_life = {{.7f, WHITE}, {1, CLEAR}},
             .start_colors = {{0, rgb(0xff998c)}, {.5f, rgb(0xffe08a)}, {1, rgb(0x8fd8ff)}}});
        // The sixth emitter, index 5, which `step` leads round in a circle. With `stay_behind` its
        // particles keep the place where they were born and form a trail.
        add({200, 420}, "left behind",
            {.picture = particle("circle_05"),
             .amount = 60,
             .lifetime = .9f,
             .speed = {0, 20},
             .gravity = {0, 60},
             .size = {.03f, .09f},
             .color_over_life = {{0, rgb(0x8cffa6)}, {1, rgb(0x2060ff, 0)}},
             .blend = Blend::ADDITIVE,
             .stay_behind = true});
        std::vector<Vec2> edge, out;
        // 40 steps of PI / 20 make one full turn. `out` holds the direction and `edge` the point
        // on an ellipse of 110 by 60: i = 10 gives (0, 1) and (0, 60). Both lists must keep the
        // same order, so that each point has its own direction.
        for (int i = 0; i < 40; i++) {
            out.push_back(Vec2::polar(float(i) * PI / 20, 1));
            edge.push_back(out.back() * Vec2{110, 60});
        }
        add({560, 440}, "from an edge, outwards",
            {.picture = particle("circle_05"),
             .amount = 90,
             .lifetime = .8f,
             .prerun = 1,
             .from = {.shape = Emission::POINTS, .points = edge, .directions = out},
             .spread = 5,
             .speed = {20, 90},
             .gravity = {},
             .size = {.02f, .06f},
             .size_over_life = {1, 0},
             .color = rgb(0xffb347),
             .blend = Blend::ADDITIVE});
        add({900, 440}, "2,000",
            {.picture = particle("star_01"),
             .amount = 2000,
             .lifetime = 3,
             .prerun = 3,
             .from = {.shape = Emission::RECT, .extents = {180, 90}},
             .direction = -90,
             .speed = {2, 20},
             .gravity = {},
             .size = {.01f, .03f},
             .size_over_life = {0, 1, 0},
             .blend = Blend::ADDITIVE});
        // Recorded after all the emitters are added, as the captions are read from them. The one
        // of "left behind" stays under its first place, at (160, 550), while the emitter circles.
        Painter p(ground_);
        ground(p);
        for (const Shown& shown : shown_)
            caption(p, shown.name, shown.at + Vec2{-40, 130});
    }

    void step(float seconds) override
    {
        time_ += seconds;
        // 4 radians a second at a radius of 70, so one round takes about 1.6 seconds. The emitter
        // is moved before the loop steps it, so that new particles are born at the new place. The
        // centre repeats the place given in the constructor.
        shown_[5].at = Vec2{200, 420} + Vec2::polar(time_ * 4, 70);
        for (Shown& shown : shown_)
            shown.emitter.step(seconds, Transform2D::moved(shown.at));
    }

    void draw(Canvas& canvas) override
    {
        canvas.draw(ground_, {});
        // The same place as in `step`, so that the particles and their emitter stay together.
        for (const Shown& shown : shown_)
            shown.emitter.draw(canvas, Transform2D::moved(shown.at), {}, WHITE);
    }

private:
    struct Shown {
        Vec2 at;
        const char* name;
        Emitter emitter;
    };
    void add(Vec2 at, const char* name, ParticleRecipe recipe)
    {
        shown_.push_back({at, name, Emitter(std::move(recipe))});
    }

    std::vector<Shown> shown_;
    DrawList ground_;
    float time_ = 0;
};

class MaterialPage : public MovingPage {
public:
    MaterialPage()
    {
        // The outline keeps its own colour and only the fill gets the foil. The band returns every
        // 1 / .006, about 167 pixels across, and `time` moves it on by one such width in 2.5
        // seconds.
        const auto foil = std::make_shared<Material>(
            R"(
            vec4 shade(Pixel pixel)
            {
                if (pixel.outline > 0.5)
                    return pixel.color;
                float band = fract((pixel.place.x + pixel.place.y * 0.6) * 0.006 - time * 0.4);
                float shine = smoothstep(0.0, 0.08, band) * smoothstep(0.2, 0.1, band);
                return vec4(mix(base_color.rgb, vec3(1.0), shine), pixel.color.a);
            })",
            std::vector<Material::Input>{{"base_color", {.91f, .73f, .29f, 1}}});
        // Two sizes of noise, less `progress`, tell how much is left at a pixel. At 0 or below it
        // is transparent, and up to .12 it glows. With a noise of .5 and the progress of .45, .05
        // is left: fully opaque, with about 38% of the picture's colour and the rest ember.
        const auto burn =
            std::make_shared<Material>(R"(
            float value(vec2 p) { return fract(sin(dot(floor(p), vec2(12.9898, 78.233))) * 43758.5453); }
            float noise(vec2 p)
            {
                vec2 f = smoothstep(0.0, 1.0, fract(p));
                return mix(mix(value(p), value(p + vec2(1, 0)), f.x), mix(value(p + vec2(0, 1)), value(p + vec2(1, 1)), f.x), f.y);
            }
            vec4 shade(Pixel pixel)
            {
                float left = noise(pixel.uv * 9.0) * 0.7 + noise(pixel.uv * 23.0) * 0.3 - progress;
                vec3 ember = vec3(1.0, 0.5, 0.1) * 2.0;
                vec3 color = mix(ember, pixel.color.rgb, smoothstep(0.0, 0.12, left));
                return vec4(color, pixel.color.a * smoothstep(0.0, 0.02, left));
            })",
                                       std::vector<Material::Input>{{"progress", {.45f}}});
        // Only the alpha of the picture is kept, which leaves its shape in white.
        const auto white = std::make_shared<Material>(
            "vec4 shade(Pixel pixel) { return vec4(1.0, 1.0, 1.0, pixel.color.a); }");
        // Reads the screen up to 5 away in each direction, in waves, and tints it towards blue. It
        // is the only material here that calls `screen`, and the only one made with the last
        // argument set to true.
        const auto glass = std::make_shared<Material>(R"(
            vec4 shade(Pixel pixel)
            {
                vec2 bend = vec2(sin(pixel.place.y * 0.12 + time * 3.0), cos(pixel.place.x * 0.1)) * 5.0;
                return vec4(screen(bend).rgb * vec3(0.8, 0.95, 1.2), pixel.color.a);
            })",
                                                      std::vector<Material::Input>{}, true);

        Painter p(list_);
        ground(p);
        caption(p, "foil ink: letters only, one band over the whole text", {40, 40});
        // The pair of `save` and `restore` keeps the material to this one text; without it the
        // captions that follow would be foil too.
        p.save();
        p.material(foil);
        p.text("伝説の灯龍狐 LEGEND", {40, 110}, {.size = 56, .weight = 900, .outline = 8});
        p.restore();
        const Texture card = Texture::load("assets/cards/c_2001.png");
        const std::pair<const char*, MaterialRef> looks[] = {
            {"plain", nullptr}, {"burning", burn}, {"silhouette", white}};
        for (size_t i = 0; i < 3; i++) {
            // Places at 40, 260 and 480, each 200 wide with a gap of 20.
            const Rect place{40 + float(i) * 220, 180, 200, 280};
            caption(p, looks[i].first, {place.x, place.y - 10});
            p.save();
            p.material(looks[i].second);
            p.picture(card, place, WHITE, 12);
            p.restore();
        }
        caption(p, "glass: bends what lies behind", {740, 170});
        // The card and the words must be painted before the glass, because its shader reads what
        // is already on the screen.
        p.picture(card, {740, 180, 400, 280}, WHITE, 12);
        p.text("後ろの文字", {780, 330}, {.size = 50, .weight = 900, .outline = 8});
        p.save();
        p.material(glass);
        p.rect({800, 220, 240, 200}, WHITE, 40);
        p.restore();
        // After `restore`, so the frame is a plain line and is not bent itself.
        p.frame({800, 220, 240, 200}, 2, WHITE, 40);
    }

    // Nothing to do: the list never changes, and the movement comes from `time` inside the
    // shaders.
    void step(float) override {}
    void draw(Canvas& canvas) override { canvas.draw(list_, {}); }

private:
    DrawList list_;
};

/// Dice and coins tumbling.
class SolidPage : public MovingPage {
public:
    void step(float seconds) override { time_ += seconds; }

    void draw(Canvas& canvas) override
    {
        // A new list for each frame, because every turn below depends on the time.
        DrawList list;
        Painter p(list);
        ground(p);
        const Camera camera({0, 10.3f, 6.8f}, {}, 35, {1280, 720});
        const SolidLight light = SolidLight::lamp(.55f, .9f, -60, -30);
        SolidPainter solid(p, camera, light);
        const Texture dice = Texture::load("assets/dice/default/dice.png"),
                      coin = Texture::load("assets/coin/default/coin.png");
        const Texture shade{Image::radial(64, 64, {rgb(0, .55f), rgb(0, 0)})};
        // A face looks along its z axis. This quarter turn points it upwards, for the shadows on
        // the floor and the top sides of dice and coins.
        const Turn flat = Turn::about({1, 0, 0}, -PI / 2);
        for (int i = 0; i < 5; i++) {
            const Vec3 at{-4 + float(i) * 2, .5f, -1.2f};
            // The first die stays still to show it straight on. The others have an axis and a
            // start angle of their own, so that no two tumble alike.
            const Turn turn =
                i == 0 ? Turn{} : Turn::about({1, float(i) * .5f, .4f}, time_ * 1.5f + float(i));
            // The shadow lies .002 above the floor, so the two do not share one plane, and it
            // takes no light.
            solid.face({flat, {at.x, .002f, at.z}}, {1.7f, 1.7f}, {.picture = shade, .lit = false});
            solid.box({turn, at}, {.98f, .98f, .98f}, {.color = rgb(0xf2f0e6)});
            for (int face = 0; face < 6; face++) {
                // Up, front, right, left, back and down, in the order of the cells in the dice
                // picture.
                const Turn sides[] = {flat,
                                      {},
                                      Turn::about({0, 1, 0}, PI / 2),
                                      Turn::about({0, 1, 0}, -PI / 2),
                                      Turn::about({0, 1, 0}, PI),
                                      Turn::about({1, 0, 0}, PI / 2)};
                const Turn side = turn * sides[face];
                // The body reaches only .49 from its middle, so a face at .5005 lies just outside
                // it and is not hidden. Multiplying by `turn` first lets the faces tumble with the
                // die.
                solid.face({side, at + side.z * .5005f}, {1, 1},
                           {.picture = dice,
                            .part = {float(face % 3) / 3 + .004f, float(face / 3) / 2 + .006f,
                                     1 / 3.f - .008f, .488f}});
            }
        }
        for (int i = 0; i < 5; i++) {
            const Vec3 at{-4 + float(i) * 2, .4f, 1.6f};
            const Turn turn = Turn::about({1, 0, 0}, i == 0 ? 0 : time_ * 3 + float(i));
            solid.face({flat, {at.x, .002f, at.z}}, {1.5f, 1.5f}, {.picture = shade, .lit = false});
            solid.cylinder({turn, at}, .55f, .07f, {.color = rgb(0xd9a633), .gloss = .6f});
            // Heads looks up from the coin and tails, after half a turn about z, looks down. Each
            // lies at .036, just outside the half thickness of .035, and takes its half of the
            // picture.
            const Turn heads = turn * flat, tails = turn * Turn::about({0, 0, 1}, PI) * flat;
            solid.face({heads, at + heads.z * .036f}, {1.1f, 1.1f},
                       {.picture = coin, .part = {0, 0, .5f, 1}, .gloss = .4f});
            solid.face({tails, at + tails.z * .036f}, {1.1f, 1.1f},
                       {.picture = coin, .part = {.5f, 0, .5f, 1}, .gloss = .4f});
        }
        canvas.draw(list, {});
    }

private:
    float time_ = 0;
};

/// A page that draws anew in each frame.
template <class Page> class Moving : public Control {
public:
    Moving()
    {
        draws_live();
        every_frame(true);
    }

protected:
    void on_frame(double seconds) override { page_.step(float(seconds)); }
    // The transforms and the colour are not passed on, so a page draws at its own coordinates.
    void draw_live(Canvas& canvas, const Transform2D&, const Transform2D&, const Color&) override
    {
        page_.draw(canvas);
    }

private:
    Page page_;
};

template <class Page> Entry page(const char* name)
{
    // The page is built inside the lambda, when the entry is opened, so its textures are not
    // loaded while the list is made.
    return {name, [](Control& parent) { parent.add<Moving<Page>>().fill(); }};
}

} // namespace

std::vector<Entry> moving_pages()
{
    return {page<ParticlePage>("particles"), page<MaterialPage>("materials"),
            page<SolidPage>("solids")};
}

} // namespace gallery
