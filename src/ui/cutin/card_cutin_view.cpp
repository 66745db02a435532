/*
 * Shows the picture of a card or of a boss's skill through a slanted band that opens over the
 * dimmed screen, holds and closes. run() starts the band's moves and then goes from one moment to
 * the next, adding the name, the fire, the two texts and the warning; what is empty is left out.
 * The constructors for cards and for skills fill in different fields and share this course. Fire
 * burns behind the band on back_fx_ and before it on front_fx_, both within one clipped area.
 * on_frame() only recolours the outlines of the labels that stamp() lists in changing_.
 */
#include "ui/cutin/card_cutin_view.h"

#include "ui/cutin/boss_cutin_view.h"
#include "ui/fx/effect_fx.h"
#include "ui/fx/effect_recipes.h"
#include "ui/fx/fx_shapes.h"
#include "ui/look/palette.h"
#include "ui/settings/game_settings.h"

#include <algorithm>
#include <cmath>

namespace ui {

using namespace kit;

namespace {

constexpr double OPEN_SEC = .18, CLOSE_SEC = .22, BOSS_HOLD = 3.2;
// Seconds from the start of run(). Their order matters, because run() waits for the difference
// between one moment and the next.
constexpr double NAME_AT = .12, FX_AT = .2, TEXT1_AT = .36, TEXT2_AT = .62, WARNING_AT = .8;
// TILT is in radians, a little under 6 degrees. THIN, FULL and REACH are measured from the band's
// centre, so the open band is 880 high and 2560 long.
constexpr float TILT = -.1f, THIN = 14, FULL = 440, REACH = 1280;
constexpr float CLIP_MARGIN = 640; // the band runs on to the edges of wider windows
constexpr Color TEXT_FILL{1, .98f, .86f}, BOSS_BAND{.2f, .02f, .04f, .88f},
    WARNING_RED{.92f, .08f, .1f};
constexpr Vec2 FRAME{1280, 720};

const Ramp FLAMES{{0, {1, 1, .82f}},
                  {.15f, {1, .86f, .25f}},
                  {.4f, {1, .48f, .06f, .95f}},
                  {.75f, {.85f, .12f, .04f, .7f}},
                  {1, {.5f, .05f, .02f, 0}}};
const Ramp SPARKS{{0, {1, .95f, .5f}}, {.45f, {1, .5f, .05f}}, {1, {.9f, .15f, .03f, 0}}};

} // namespace

/// A strip across the frame through which the picture is seen.
class CardCutinView::Band : public Fluent<Band> {
public:
    Band(Texture picture, const Color& ground) : picture_(std::move(picture)), ground_(ground)
    {
        fill();
    }

    /// In pixels of the sheet. The picture fills it, and a little more, as it drifts.
    void window_size(Vec2 size)
    {
        // A window 720 high leaves the band as it is; a taller one makes it open wider.
        growth_ = size.y / FRAME.y;
        // The larger ratio makes the picture cover the window both ways: 1600 by 720 gives 1.25 *
        // 1.04 = 1.3, so 1664 by 936. At 1280 by 720 the extra 4 % leave 25.6 on each side, enough
        // for the drift of 24 in run().
        picture_size_ = FRAME * (std::max(growth_, size.x / FRAME.x) * 1.04f);
    }
    void opening(float share)
    {
        // Share 0 leaves a slit 28 high, not nothing.
        half_ = mix(THIN, FULL * growth_, share);
        redraw();
    }
    void shift(float x)
    {
        shift_ = x;
        redraw();
    }
    void picture_at(float x)
    {
        offset_ = x;
        redraw();
    }

protected:
    void draw(Painter& painter) override
    {
        // Half the length and half the height of the strip as slanted vectors; the corners are the
        // centre plus or minus each, in order around the shape.
        const Vec2 center = FRAME / 2 + Vec2{shift_, 0}, along = Vec2::polar(TILT, REACH),
                   across = Vec2::polar(TILT + PI / 2, half_);
        std::vector<Vec2> band{center - along - across, center + along - across,
                               center + along + across, center - along + across};
        // The plain ground comes first, so that a missing picture still leaves a band and the
        // parts beyond the picture's edges are not empty.
        painter.polygon(band, ground_);
        const Vec2 pixels = picture_.size();
        if (!picture_ || pixels.x <= 0)
            return;
        const Rect place = Rect::around(FRAME / 2 + Vec2{offset_, 0}, picture_size_);
        // Each cut keeps the side to which its direction points, so after all four only what lies
        // inside the picture's place is left. Corners outside it would get texture coordinates
        // below 0 or above 1.
        band = cut_shape(band, place.position(), {1, 0});
        band = cut_shape(band, place.position(), {0, 1});
        band = cut_shape(band, place.position() + place.size(), {-1, 0});
        band = cut_shape(band, place.position() + place.size(), {0, -1});
        if (band.size() < 3)
            return;
        std::vector<Vec2> uvs;
        for (const Vec2 corner : band)
            uvs.push_back({(corner.x - place.x) / place.w, (corner.y - place.y) / place.h});
        const Color colors[] = {WHITE};
        painter.polygon(picture_, band, uvs, colors);
        // The edges use the uncut corners and so run on past the picture; drawn last, they lie on
        // top of it.
        painter.line(center - along - across, center + along - across, 5, WHITE);
        painter.line(center - along + across, center + along + across, 5, WHITE);
    }

private:
    Texture picture_;
    Color ground_;
    Vec2 picture_size_ = FRAME;
    float half_ = THIN, shift_ = 0, offset_ = 160, growth_ = 1;
};

// The clipping area reaches CLIP_MARGIN beyond the sheet, and its children are inset by the same
// amount, so their coordinates are those of the sheet again. back_fx_ has to exist first, because
// the band and front_fx_ are added to its parent, one over the other.
CardCutinView::CardCutinView(const Texture& picture, CardCutin cutin, float speed)
    : GreatScene(speed), cutin_(std::move(cutin)), dim_(add<ColorRect>(BLACK).fill()),
      back_fx_(shaken_.add<Control>().fill(-CLIP_MARGIN).clip().add<Control>().fill(CLIP_MARGIN)),
      band_(back_fx_.parent()->add<Band>(picture, BOSS_BAND).fill(CLIP_MARGIN)),
      front_fx_(back_fx_.parent()->add<Control>().fill(CLIP_MARGIN)),
      texts_(shaken_.add<Control>().fill())
{
    ground_.hide();
    // Put before the sheet, it darkens what lies below the scene and not the band.
    dim_.to_before(sheet_);
    dim_.opacity(0);
}

CardCutinView::CardCutinView(const battle::CardDef& card, float speed)
    : CardCutinView(Texture::load(CardCutin::image_path(card.id)), CardCutin::of(card.id), speed)
{
    name_ = card.card_name;
    name_color_ = rarity_tint(card.rarity);
}

// The skill's name goes into the lower text; the other fields keep their defaults, so there is no
// fire and the outline is red. Only the warning text is moved out, after the other constructor has
// finished with the skill.
CardCutinView::CardCutinView(BossSkill skill, float speed)
    : CardCutinView(Texture::load(BossCutinView::boss_path(skill.enemy_id)),
                    CardCutin{.text2 = skill.name}, speed)
{
    warning_ = std::move(skill.text);
    // Set before run() begins, which takes the drift and the moment of closing from it.
    hold_until_ = BOSS_HOLD;
}

// ---- The course of it

Task<> CardCutinView::run()
{
    // Must come before the opening, which multiplies by the growth found here.
    band_.window_size(window().size());
    move(dim_).opacity(.55f, .12);
    move(band_).run(
        OPEN_SEC, [this](float share) { band_.opening(share); }, CUBIC_IN);
    // The slide of .32 seconds and this drift together last until hold_until_, so the picture is
    // in motion until the band closes.
    const double drift = hold_until_ - .32;
    // The picture shoots in from 160 to the right, then creeps 24 to the left.
    move(band_)
        .run(
            .32, [this](float share) { band_.picture_at(160 * (1 - share)); }, EXPO_OUT)
        .then()
        .run(drift, [this](float share) { band_.picture_at(-24 * share); });

    double now = 0;
    // Turns moments into pauses: after .12, the moment .18 means a wait of .06. now counts planned
    // time, so the calls must come in rising order.
    const auto until = [&now](double moment) {
        const double pause = moment - now;
        now = moment;
        return wait(pause);
    };
    co_await until(NAME_AT);
    if (!name_.empty())
        add_name_plate();
    co_await until(OPEN_SEC);
    open();
    co_await until(FX_AT);
    play_fx();
    co_await until(TEXT1_AT);
    stamp(cutin_.text1, true);
    co_await until(TEXT2_AT);
    stamp(cutin_.text2, false);
    co_await until(WARNING_AT);
    if (!warning_.empty())
        warn();
    co_await until(hold_until_);
    co_await close();
}

void CardCutinView::open()
{
    sound("card_cutin");
    // With flashy effects switched off the flash is much weaker, but not gone.
    glare_.opacity(game_settings().flashy_fx_on() ? .75f : .3f);
    move(glare_).opacity(0, .3);
    shake(14, .35);
}

Task<> CardCutinView::close()
{
    // The band narrows and leaves to the left at the same time. The shift starts after .4 of
    // CLOSE_SEC and lasts one whole, so it ends at 1.4, just when the dimming does; waiting for
    // that one move covers the others.
    move(band_).run(
        CLOSE_SEC, [this](float share) { band_.opening(1 - share); }, CUBIC_IN);
    move(band_)
        .pause(.4 * CLOSE_SEC)
        .then()
        .run(
            CLOSE_SEC, [this](float share) { band_.shift(-1.3f * FRAME.x * share); }, QUAD_IN);
    for (Control* part : {&texts_, &back_fx_, &front_fx_})
        move(*part).opacity(0, .6 * CLOSE_SEC);
    co_await move(dim_).opacity(0, 1.4 * CLOSE_SEC);
}

// ---- The words

void CardCutinView::add_name_plate()
{
    class Plate : public Fluent<Plate> {
    public:
        explicit Plate(const Color& color) : color_(color) {}

    protected:
        void draw(Painter& painter) override
        {
            // The left end reaches 40 beyond the frame, so no gap shows there. The stripe's right
            // end carries on the plate's slant, from 520 to 516 in 7 pixels.
            const Vec2 plate[] = {{-40, 18}, {560, 18}, {520, 86}, {-40, 86}};
            const Vec2 stripe[] = {{-40, 86}, {520, 86}, {516, 93}, {-40, 93}};
            painter.polygon(plate, {.03f, .03f, .06f, .82f});
            painter.polygon(stripe, color_);
        }

    private:
        Color color_;
    };
    Plate& plate = texts_.add<Plate>(name_color_);
    // Starts fully outside on the left, and the move below brings it to 0.
    plate.place({-600, 0, 560, 100});
    plate
        .add<Label>(name_, TextStyle{.size = 40,
                                     .font = Font::TITLE,
                                     .outline = 8,
                                     .outline_color = name_color_.darkened(.45f)})
        .shrink_to(20)
        .align(BEGIN, CENTER)
        .place({30, 18, 480, 68});
    move(plate).x(0, .2, EXPO_OUT);
}

void CardCutinView::stamp(const std::string& text, bool upper)
{
    if (text.empty())
        return;
    // The usual sizes have to match those in CardCutin::text_size(), since the ratio scales
    // outline and shadow against them.
    const float size = CardCutin::text_size(text, upper), usual = upper ? 64 : 84;
    // A large upper text is moved down by half of what it gained. At size 150 its centre goes from
    // 92 to 135, so the letters begin at 60 as they do at size 64.
    const float ratio = size / usual, low = std::max(0.f, size - usual) / 2;
    Label& label = texts_.add<Label>(
        text, TextStyle{.size = size,
                        .font = Font::TITLE,
                        .color = TEXT_FILL,
                        .outline = (upper ? 24 : 28) * ratio,
                        .outline_color = cutin_.text_color(),
                        .shadow = {.color = BLACK.with_alpha(.85f), .offset = Vec2{6, 7} * ratio}});
    const float height = 130 * std::max(ratio, 1.f);
    if (upper)
        label.align(END, CENTER).place({1236 - 1160, 92 + low - height / 2, 1160, height});
    else
        label.align(BEGIN, CENTER).place({44, 604 - height / 2, 1160, height});
    // Scaled from the edge to which it is aligned, so that edge stays put as the text drops from
    // 2.6 times its size.
    label.pivot(upper ? RIGHT_MIDDLE : LEFT_MIDDLE).rotation(-4 * PI / 180).scale(2.6f).opacity(0);
    if (cutin_.changes_colors())
        changing_.push_back(&label);
    move(label).opacity(1, .04);
    // The shake and the sound wait for the text to land. The slow growth after them is given the
    // whole of hold_until_, more than is left, so it does not come to rest before the band closes.
    move(label)
        .scale(1, .15, BACK_OUT)
        .then()
        .call([this, upper] {
            shake(upper ? 9 : 13, .35);
            sound("card_cutin_text");
        })
        .scale(1.04f, hold_until_);
}

void CardCutinView::warn()
{
    constexpr double BLINK_SEC = .25;
    sound("alert_warning");
    Box frame;
    frame.fill = Color{.04f, .02f, .03f, .9f};
    frame.border = 4;
    frame.border_color = WARNING_RED;
    frame.radius = 6;
    frame.margin = 4;
    frame.glow = {WARNING_RED.with_alpha(.45f), {}, 14};
    Panel& window = texts_.add<Panel>(frame);
    // At first it has no height; it unrolls downwards from its upper edge.
    window.place({770, 150, 470, 0}).pivot(TOP_MIDDLE).scale(Vec2{1, 0});
    window.pointer(Pointer::IGNORE);
    Column& rows = window.add<Column>();
    Label& title = rows.add<Panel>(Box{.fill = WARNING_RED, .margin = 6})
                       .add<Label>("WARNING", TextStyle{.size = 40,
                                                        .font = Font::TITLE,
                                                        .color = {1, .96f, .6f},
                                                        .outline = 8,
                                                        .outline_color = {.3f, 0, 0}});
    title.align(CENTER);
    rows.add<Panel>(Box{.margin = 22})
        .add<Label>(
            warning_,
            TextStyle{.size = 30, .font = Font::TITLE, .outline = 6, .outline_color = BLACK})
        .wrap(Wrap::PHRASES)
        .min_width(418);
    move(window).scale(Vec2{1, 1}, .18, BACK_OUT).then().call([this] { shake(8, .35); });
    // One blink takes .5 seconds. A hold of 3.2 gives 6 + 1 = 7 blinks, or 3.5 seconds, so the
    // title still blinks when the view closes.
    move(title)
        .opacity(.35f, BLINK_SEC)
        .then()
        .opacity(1, BLINK_SEC)
        .loop(int(hold_until_ / (2 * BLINK_SEC)) + 1);
}

void CardCutinView::on_frame(double seconds)
{
    GreatScene::on_frame(seconds);
    if (changing_.empty())
        return;
    color_time_ += seconds * speed();
    // Runs once round the colour circle in 1.25 seconds at normal speed; fmod keeps the hue below
    // 1.
    const Color color = Color::hsv(float(std::fmod(.8 * color_time_, 1)), .9f, .95f);
    for (Label* label : changing_)
        label->restyle([&](TextStyle& style) { style.outline_color = color; });
}

// ---- Fire

void CardCutinView::play_fx()
{
    if (cutin_.fx == "flame_sweep")
        sweep_flames();
    if (cutin_.fx != "big_explosion")
        return;
    struct Blast {
        double delay;
        Vec2 at;
        float size;
    };
    constexpr Blast BLASTS[] = {{.25, {230, 560}, 1.15f},
                                {.45, {1050, 540}, 1.15f},
                                {.75, {420, 640}, 1},
                                {.95, {880, 650}, 1}};
    const FxLayer layer = on(back_fx_);
    sound("explosion");
    shake(18, .35);
    EffectFx::play(layer, "big_explosion", {.targets = {{640, 430}}, .board_center = {640, 430}});
    // The calls come after this method has returned, so they hold copies of the layer and the
    // blast. They follow the first explosion in the middle by .25 to .95 seconds.
    for (const Blast& blast : BLASTS)
        layer.after(blast.delay, [this, layer, blast] {
            recipes::explode(layer, blast.at, blast.size);
            shake(8, .35);
        });
}

namespace {

constexpr Vec2 FLAME_PATH[] = {{1190, 700}, {960, 672}, {720, 610}, {500, 515},
                               {320, 420},  {160, 335}, {20, 270},  {-80, 235}};
constexpr int PATH_END = int(std::size(FLAME_PATH)) - 1;

Vec2 on_flame_path(float share)
{
    const float place = std::clamp(share, 0.f, 1.f) * PATH_END;
    // Held to the last stretch, or a share of 1 would read past the end. Share .5 gives place 3.5,
    // halfway between the fourth and fifth points: 410, 467.5.
    const int first = std::min(int(place), PATH_END - 1);
    return mix(FLAME_PATH[first], FLAME_PATH[first + 1], place - float(first));
}

ParticleRecipe flames(const char* picture, int amount, float lifetime, Range widths)
{
    // What the running flame and the standing fires have in common; both swell soon after birth
    // and then shrink as they cool from pale yellow to clear dark red.
    ParticleRecipe recipe;
    recipe.picture = FxLayer::picture(picture);
    recipe.amount = amount;
    recipe.lifetime = lifetime;
    recipe.angle = {0, 360};
    recipe.size = FxLayer::sizes(recipe.picture, widths);
    recipe.size_over_life = {.45f, 1, .75f, .5f, .25f};
    recipe.color_over_life = FLAMES;
    return recipe;
}

/// What the running flame leaves in the air. Its head looks to the left.
ParticleRecipe flame_tail()
{
    ParticleRecipe tail = flames("fire_01", 110, .5f, {70, 170});
    tail.from = {.shape = Emission::DISC, .radius = 34};
    tail.direction = 0; // back where the head came from
    tail.spread = 28;
    tail.speed = {120, 420};
    tail.gravity = {0, -260};
    tail.damping = {200, 500};
    // Without this the flames would travel along with the head and leave no trail.
    tail.stay_behind = true;
    return tail;
}

ParticleRecipe sparks_ahead()
{
    ParticleRecipe sparks;
    sparks.picture = FxLayer::picture("trace_01");
    sparks.amount = 70;
    sparks.lifetime = .55f;
    // Ahead of a head that looks to the left, and so the opposite of the tail's direction.
    sparks.direction = 180;
    sparks.spread = 35;
    sparks.speed = {500, 1100};
    sparks.damping = {700, 1200};
    sparks.along_motion = true;
    sparks.size = FxLayer::sizes(sparks.picture, {26, 60});
    sparks.color_over_life = SPARKS;
    sparks.stay_behind = true;
    return sparks;
}

/// Where the flame has passed.
ParticleRecipe standing_fire()
{
    ParticleRecipe fire = flames("flame_03", 6, .75f, {60, 130});
    fire.from = {.shape = Emission::DISC, .radius = 26};
    // Upwards, since y grows downwards; the negative gravity goes on lifting the flames.
    fire.direction = -90;
    fire.spread = 18;
    fire.speed = {80, 220};
    fire.gravity = {0, -180};
    fire.angle = {-10, 10};
    return fire;
}

/// Where the flame runs out.
void scatter_flame(const FxLayer& layer, Vec2 at)
{
    layer.spray(at, {.picture = "fire_01",
                     .amount = 26,
                     .lifetime = .5f,
                     .widths = {80, 190},
                     .direction = 197,
                     .spread = 70,
                     .speed = {200, 600},
                     .damping = {500, 900},
                     .sizes = {.45f, 1, .75f, .5f, .25f},
                     .colors = FLAMES,
                     .glows = false});
    layer.spray(at, {.picture = "trace_01",
                     .amount = 30,
                     .lifetime = .5f,
                     .widths = {24, 56},
                     .direction = 200,
                     .spread = 80,
                     .speed = {600, 1300},
                     .damping = {900, 1500},
                     .aligned = true,
                     .colors = SPARKS,
                     .glows = false});
}

} // namespace

/// A flame runs up along the picture's foot, and what it touched goes on burning.
void CardCutinView::sweep_flames()
{
    constexpr double SECONDS = .5;
    // Each emitter of the sweep is made through this, so that it follows the scene's speed.
    const auto light = [this](Control& place, ParticleRecipe recipe) -> Particles& {
        recipe.speed_scale = speed();
        return place.add<Particles>(std::move(recipe));
    };
    Control& head = front_fx_.add<Control>().position(FLAME_PATH[0]);
    // Children of the head, so their directions turn with it along the path.
    Particles* const burning[] = {&light(head, flame_tail()), &light(head, sparks_ahead())};
    move(head)
        .run(
            SECONDS,
            [&head](float share) {
                // The heading comes from a point slightly further on. At the end of the path both
                // points coincide, and the head keeps its last turn, as a zero length has no
                // direction.
                const Vec2 at = on_flame_path(share), way = on_flame_path(share + .02f) - at;
                head.position(at);
                if (way.length() > .5f)
                    head.rotation(way.angle() - PI);
            },
            SINE_IN)
        .then()
        .call([this, burning] {
            for (Particles* flames : burning)
                flames->running(false);
            // The last point lies outside the frame at x = -80, so the burst is set on the one
            // before it, at x = 20.
            scatter_flame(on(front_fx_), FLAME_PATH[PATH_END - 1]);
            shake(10, .35);
        });

    constexpr int FIRES = 24;
    for (int i = 0; i < FIRES; ++i) {
        const float share = float(i) / (FIRES - 1);
        // The head starts slowly, and the square root roughly undoes that, so each fire lights up
        // as the head passes: a quarter of the way is reached after about half the time. All fires
        // stop near 1.3 seconds; the first burns 1.3 and the last .8.
        const double start = SECONDS * std::sqrt(share), rest = std::max(1.3 - start, .3);
        // light and the place are copied, because this runs after the loop and the method are
        // over.
        on(front_fx_).after(start, [this, light, rest, place = on_flame_path(share)] {
            Particles& fire = light(front_fx_, standing_fire()).position(place);
            // The fire first stops making flames and is removed when the last one has gone out.
            on(fire).after(rest, [&fire] { fire.running(false).free_when_done(); });
        });
    }
}

} // namespace ui
