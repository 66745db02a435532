/*
 * Plays the entrance of a godlike enemy: light gathers to a white screen, the figure descends
 * before her background, three titles are stamped on, a danger rank floods off the screen, and the
 * background parts like two doors. run() awaits these steps in order, on top of the ground, glare,
 * shaking and speed that GreatScene supplies. cover_window() sets room_, on which the doors later
 * rely, so descend() has to come before open(). Stamped titles are collected in shining_, from
 * which on_frame() picks places for small sparkles. Call available() first, as the constructor
 * loads both pictures without checking.
 */
#include "ui/battle/ends/god_vs_view.h"

#include "base/text.h"
#include "i18n/i18n.h"
#include "kit/drawing/material.h"

#include <algorithm>
#include <cmath>

namespace ui {

using namespace kit;

namespace {

constexpr const char* FOLDER = "assets/cutin/god/";
constexpr Color TEXT_COLOR{.97f, .53f, .1f}, RIM{.88f, .4f, 0}, GOLD{1, .8f, .3f},
    LIGHT{1, .95f, .7f}, SEAM{1, .97f, .75f}, WARM{1, .86f, .45f};
constexpr Vec2 CENTER_AT{640, 360}, HALO_AT{640, 300}, FIRST_AT{250, 222}, SECOND_AT{1005, 246},
    NAME_AT{640, 622}, DANGER_AT{82, 530};
constexpr float BIG = 210, SMALL = 76;

constexpr double CHARGE_SEC = 1.3, WHITE_SEC = .45, FIRST_TEXT_SEC = 1.49, TEXT_GAP_SEC = .6,
                 DANGER_SEC = .9, FLOOD_SEC = .45;
// An upper limit for the flood; normally the window's edge ends it sooner.
constexpr int FLOOD_MAX = 80;
constexpr float BEYOND = 120;    // the window's edge, where the flood ends
constexpr float SHAKE_ROOM = 28; // no shake shows what lies behind the picture
constexpr double TWINKLE_SEC = .09;

/// Gold that darkens towards the foot of the letters. Now and then light runs over them.
constexpr const char* TITLE_INK = R"(
vec4 shade(Pixel pixel)
{
    float down = clamp((pixel.place.y - band.x) / (band.y - band.x), 0.0, 1.0);
    vec3 ink = mix(vec3(1.0, 0.78, 0.24), pixel.color.rgb, smoothstep(0.05, 0.55, down));
    float beam = fract(time / 1.5) * 1.6 - 0.3;
    float lit = 1.0 - smoothstep(0.0, 0.08, abs((pixel.place.x + 0.4 * pixel.place.y) / reach - beam));
    ink = mix(ink + vec3(1.0, 0.95, 0.8) * 0.8 * lit, pixel.color.rgb, pixel.outline);
    return vec4(ink, pixel.color.a);
}
)";

} // namespace

/// A word in burning gold with a white edge, and a darker rim behind it.
class GodVsView::Title : public Fluent<Title> {
public:
    Title(const std::string& text, const Rect& place, float size, float outline, Align align)
        : rim_(add<Label>()), label_(add<Label>()), align_(align)
    {
        this->place(place).opacity(0);
        TextStyle style{.size = size, .font = Font::TITLE, .color = TEXT_COLOR};
        style.outline = outline;
        style.outline_color = WHITE;
        TextStyle behind = style;
        behind.color = RIM;
        // The rim has to stick out beyond the white edge: an outline of 16 gives 32 behind it, one
        // of 26 gives 47.
        behind.outline = 1.5f * outline + 8;
        behind.outline_color = RIM;
        behind.shadow = {.color = {.3f, .06f, 0, .8f}, .offset = {0, std::max(outline / 2, 4.f)}};
        label_.style(style);
        rim_.style(behind);
        // The width over which the beam of light travels. In the ink the beam runs from -.3 to 1.3
        // of it every 1.5 s, so it enters and leaves outside the letters. Short words count as 400
        // wide, or the light would crawl over them.
        const float reach = std::max(400.f, text_width(text, style) * 1.3f);
        label_.material(std::make_shared<Material>(
            TITLE_INK, std::vector<Material::Input>{
                           {"band", {place.h / 2 - .45f * size, place.h / 2 + .4f * size}},
                           {"reach", {reach}}}));
        for (Label* part : {&rim_, &label_})
            part->align(align, CENTER).fill();
        say(text);
    }

    void say(const std::string& text)
    {
        // Both labels must carry the same text, or the rim would no longer fit the letters.
        rim_.as_typed(text);
        label_.as_typed(text);
    }
    /// Of the letters, on the sheet.
    Rect text_rect() const
    {
        // The box can be much wider than the word, so the effects aim at this rectangle instead.
        // The width comes from the laid-out text and follows say(); the height is an estimate from
        // the font size.
        const float width = label_.layout().size().x, height = .9f * label_.style().size;
        return {position().x + aligned(align_, size().x, width),
                position().y + (size().y - height) / 2, width, height};
    }

private:
    // Declared before label_ and so added first, which puts it behind the letters. Keep this
    // order.
    Label& rim_;
    Label& label_;
    Align align_;
};

std::string GodVsView::god_path(const std::string& enemy_id)
{
    return FOLDER + enemy_id + ".png";
}

std::string GodVsView::background_path(const std::string& enemy_id)
{
    return FOLDER + enemy_id + "_bg.png";
}

bool GodVsView::available(const std::string& enemy_id)
{
    // Both pictures are needed, the figure and her background. An empty id is refused before any
    // path is made of it.
    return !enemy_id.empty() && Texture::exists(god_path(enemy_id)) &&
           Texture::exists(background_path(enemy_id));
}

// The base class reads options.speed before the members are set up, thus before options is moved
// away. Everything after the move has to use options_.
GodVsView::GodVsView(Options options)
    : GreatScene(options.speed), options_(std::move(options)),
      background_(shaken_.add<Control>().fill()), seam_(background_.add<ColorRect>(SEAM)),
      left_(background_.add<Control>().clip()), right_(background_.add<Control>().clip()),
      back_aura_(shaken_.add<Control>().fill()),
      god_(shaken_.add<Picture>(god_path(options_.enemy_id), Stretch::FILL)),
      front_aura_(shaken_.add<Control>().fill()), texts_(shaken_.add<Control>().fill()),
      sparks_(shaken_.add<Control>().fill())
{
    const Texture picture = Texture::load(background_path(options_.enemy_id));
    // Both doors hold the whole background; each is clipped to its own half, so together they look
    // like one picture.
    halves_[0] = &left_.add<Picture>(picture, Stretch::FILL);
    halves_[1] = &right_.add<Picture>(picture, Stretch::FILL);
    ground_.color(BLACK);
    // Hidden until descend(), so that only the black ground is behind the gathering light.
    background_.opacity(0);
    god_.opacity(0);
}

// ---- The course of it

Task<> GodVsView::run()
{
    co_await charge();
    co_await wait(WHITE_SEC);
    descend();
    co_await wait(FIRST_TEXT_SEC);
    constexpr Vec2 BIG_ROOM{440, 300}, NAME_ROOM{1240, 110}; // beside her face, and below it
    const auto fitting = [](const std::string& text, Vec2 room, float size) {
        // Shrinks a text that is too wide and never enlarges one. At size 210 a word 525 wide in a
        // room of 440 gets 210 * 440 / 525 = 176.
        return size * std::min(1.f, room.x / text_width(text, {.size = size, .font = Font::TITLE}));
    };
    const auto word = [this](const std::string& text, Vec2 center, Vec2 room, float size,
                             float outline) -> Title& {
        return texts_.add<Title>(text, Rect::around(center, room), std::floor(size), outline,
                                 CENTER);
    };
    const std::string first = tr("最終"), second = tr("決戦"), name = tr(options_.name);
    // The two big words share the smaller of their sizes, so they look like a pair whatever the
    // translation.
    const float big = std::min(fitting(first, BIG_ROOM, BIG), fitting(second, BIG_ROOM, BIG)),
                small = fitting(name, NAME_ROOM, SMALL);
    // The outline shrinks with the letters: at size 176 it is 26 * 176 / 210, about 22.
    stamp(word(first, FIRST_AT, BIG_ROOM, big, 26 * big / BIG), 16);
    co_await wait(TEXT_GAP_SEC);
    stamp(word(second, SECOND_AT, BIG_ROOM, big, 26 * big / BIG), 16);
    co_await wait(TEXT_GAP_SEC);
    stamp(word(name, NAME_AT, NAME_ROOM, small, 16 * small / SMALL), 10);
    co_await wait(DANGER_SEC);
    co_await flood();
    co_await open();
}

void GodVsView::settle_up()
{
    // The exchange sets the flag and tells whether it was set before, so the music starts once
    // however often this is called.
    if (!std::exchange(music_started_, true) && options_.music)
        options_.music();
}

Task<> GodVsView::charge()
{
    struct Glow {
        const char* picture;
        Color color;
        float from, to, turn;
    };
    constexpr Glow GLOWS[] = {{"light_01", {1, .8f, .3f, .9f}, 300, 1900, PI},
                              {"light_03", {1, .95f, .7f, .8f}, 260, 1500, -.7f * PI},
                              {"flare_01", {1, .95f, .7f}, 80, 1100, 0}};
    if (options_.hush)
        options_.hush();
    sound("god_whiteout");
    Control& gathering = sheet_.add<Control>().fill();
    for (const Glow& glow : GLOWS) {
        Picture& light =
            on(gathering).sprite(glow.picture, CENTER_AT, Vec2{glow.to, glow.to}, glow.color);
        // The sprite is made at its final size and starts scaled down, so it grows to exactly 1:
        // from 300 to 1900 begins at about .16.
        light.scale(glow.from / glow.to).opacity(0);
        move(light)
            .scale(1, CHARGE_SEC, CUBIC_IN)
            .rotation(glow.turn, CHARGE_SEC)
            .opacity(1, .6 * CHARGE_SEC);
    }
    ParticleRecipe stars;
    stars.picture = FxLayer::picture("star_06");
    stars.amount = 70;
    stars.lifetime = .9f;
    stars.speed_scale = speed();
    // The stars start on a thin ring around the centre, wider than half the picture's 1280, and
    // the negative radial value pulls them inwards.
    stars.from = {.shape = Emission::RING, .radius = 720, .inner_radius = 700};
    stars.gravity = {};
    stars.radial = {-1800, -1500};
    stars.spin = {-360, 360};
    stars.size = FxLayer::sizes(stars.picture, {14, 36});
    stars.color_over_life = {{0, GOLD.with_alpha(0)}, {.3f, LIGHT}, {1, WHITE}};
    stars.blend = Blend::ADDITIVE;
    gathering.add<Particles>(std::move(stars)).position(CENTER_AT);

    const Color last = glare_.color().top;
    glare_.color(mix(last, WARM, .8f));
    // The glare rises in two stages: slowly to .22 in a warm tone over the first 65%, then steeply
    // to full over the rest.
    co_await move(glare_).opacity(.22f, .65 * CHARGE_SEC, QUAD_IN);
    // Not awaited, so the colour returns to the original one while the opacity climbs. Both take
    // the same .35 share of the time.
    move(glare_).run(.35 * CHARGE_SEC,
                     [this, last](float progress) { glare_.color(mix(WARM, last, progress)); });
    co_await move(glare_).opacity(1, .35 * CHARGE_SEC, EXPO_IN);
    // The full glare now hides the lights, so they can go without being seen to vanish.
    gathering.free();
}

/// She and what lies behind her reach to the edges of any window.
void GodVsView::cover_window()
{
    // The room reaches SHAKE_ROOM past the window. The strongest shake in this scene is 26, within
    // that margin of 28.
    room_ = window().grown(SHAKE_ROOM);
    const Vec2 drawn{1280, 720};
    // The larger ratio covers the room and lets the rest hang over. A room of 1336 by 776 has
    // ratios 1.044 and 1.078, so the picture becomes about 1380 by 776.
    const float scale = std::max(room_.w / drawn.x, room_.h / drawn.y);
    const Rect cover = Rect::around(room_.center(), drawn * scale);
    god_.place(cover);
    // The seam has no width while the doors are shut; open_doors() widens it.
    seam_.place({CENTER_AT.x, room_.y, 0, room_.h});
    left_.place({room_.x, room_.y, CENTER_AT.x - room_.x, room_.h});
    right_.place({CENTER_AT.x, room_.y, room_.right() - CENTER_AT.x, room_.h});
    // The places are relative to each door, so the door's own corner is subtracted. With the cover
    // at x -50 and the room at -28, the left picture sits at -22 and the right one at -50 - 640 =
    // -690. That makes the two halves meet without a step at 640.
    halves_[0]->place({cover.x - room_.x, cover.y - room_.y, cover.w, cover.h});
    halves_[1]->place({cover.x - CENTER_AT.x, cover.y - room_.y, cover.w, cover.h});
}

void GodVsView::descend()
{
    settle_up(); // the music begins
    // Must run before home is read below, since it gives the figure her place.
    cover_window();
    background_.opacity(1);
    move(glare_).opacity(0, .9, QUAD_IN);
    const Vec2 home = god_.rect().position();
    // She starts overbright and 24 lower, then cools to her own colours as she rises into place.
    god_.tint({2.2f, 2, 1.5f}).position(home + Vec2{0, 24});
    move(god_).opacity(1, .9).tint(WHITE, .9).position(home, 1.14, CUBIC_OUT);
    burst_of_gold();
    add_aura();
}

void GodVsView::burst_of_gold()
{
    const FxLayer layer = on(front_aura_);
    // These widths grow from the first number to the second, so the burst opens outwards from the
    // halo.
    layer.burst({"flare_01", HALO_AT, LIGHT.with_alpha(.55f), 300, 1900, 1.1});
    layer.burst({"circle_02", HALO_AT, GOLD.with_alpha(.9f), 120, 1500, .9});
    layer.burst({"light_01", HALO_AT, GOLD.with_alpha(.9f), 500, 1800, 1.4, .3f * PI});
    layer.spray(HALO_AT, {.picture = "star_06",
                          .amount = 60,
                          .lifetime = 1.6f,
                          .widths = {18, 48},
                          .speed = {260, 760},
                          .gravity = {0, 120},
                          .damping = {120, 260},
                          .spin = {-240, 240},
                          .colors = {{0, WHITE}, {.5f, GOLD}, {1, GOLD.with_alpha(0)}}});
}

/// Rays that turn behind her, and gold that rises before her.
void GodVsView::add_aura()
{
    const auto ray = [this](const char* picture, const Color& color, float width) -> Picture& {
        Picture& light = on(back_aura_).sprite(picture, HALO_AT, Vec2{width, width}, color);
        light.opacity(0);
        // The fade-in is a tween of its own, so the endless loops that callers add do not repeat
        // it.
        move(light).opacity(1, .6);
        return light;
    };
    Picture& halo = ray("flare_01", GOLD.with_alpha(.55f), 760);
    move(halo).scale(1.18f, .9, SINE_IN_OUT).then().scale(1, .9, SINE_IN_OUT).loop();
    // Whole turns that start from 0, so the loop closes without a jump. The two rays turn in
    // opposite directions at different paces.
    move(ray("light_02", GOLD.with_alpha(.45f), 1500)).rotation(2 * PI, 18).from(0).loop();
    move(ray("light_03", LIGHT.with_alpha(.35f), 1250)).rotation(-2 * PI, 24).from(0).loop();

    const auto rise = [this](const char* picture, int amount, float lifetime, Range widths,
                             Range speeds) {
        ParticleRecipe recipe;
        recipe.picture = FxLayer::picture(picture);
        recipe.amount = amount;
        recipe.lifetime = lifetime;
        // Half a lifetime is played in advance, so some gold is already in the air at the start.
        recipe.prerun = lifetime / 2;
        recipe.speed_scale = speed();
        // The extents are half sizes: the source is 1408 wide, a little more than the sheet, and
        // centred at y 740, just under the 720 of the sheet.
        recipe.from = {.shape = Emission::RECT, .extents = {704, 20}};
        recipe.direction = -90;
        recipe.spread = 12;
        recipe.speed = speeds;
        recipe.gravity = {0, -20};
        recipe.spin = {-120, 120};
        recipe.size = FxLayer::sizes(recipe.picture, widths);
        recipe.color_over_life = {{0, GOLD.with_alpha(0)},
                                  {.15f, LIGHT.with_alpha(.9f)},
                                  {.7f, GOLD.with_alpha(.7f)},
                                  {1, GOLD.with_alpha(0)}};
        recipe.blend = Blend::ADDITIVE;
        front_aura_.add<Particles>(std::move(recipe)).position({640, 740});
    };
    rise("star_06", 46, 3.2f, {10, 30}, {70, 190});
    rise("flare_01", 18, 4, {40, 90}, {30, 80});
}

// ---- The words

void GodVsView::stamp(Title& title, float strength)
{
    sound("god_title");
    // The title, still invisible, starts at more than twice its size and slams down to 1 in .18 s.
    // The shake, the flare and the entry in shining_ wait for the landing.
    title.scale(2.2f);
    move(title)
        .opacity(1, .06)
        .scale(1, .18, BACK_OUT)
        .then()
        .call([this, &title, strength] {
            shake(strength);
            flare(title);
            // A bare pointer is kept, so a stamped title must not be freed while on_frame() can
            // still choose it.
            shining_.push_back(&title);
        })
        .tint(WHITE, .35)
        .from(Color{2.4f, 2.2f, 1.6f});
}

void GodVsView::flare(const Title& title)
{
    const FxLayer layer = on(sparks_);
    const Rect text = title.text_rect();
    const Vec2 at = text.center();
    // The effects are measured by the word's width, so a short name and a big word get flares in
    // proportion.
    const float reach = text.w;
    layer.burst({"flare_01", at, LIGHT.with_alpha(.6f), .6f * reach, 1.6f * reach, .5});
    layer.burst({"circle_02", at, GOLD.with_alpha(.8f), .4f * reach, 1.5f * reach, .45});
    layer.burst({"star_06", at, {1, 1, .9f}, .5f * reach, 1.3f * reach, .45, PI / 2});
    layer.spray(at, {.picture = "star_06",
                     .amount = 24,
                     .lifetime = .8f,
                     .widths = {12, 30},
                     .from = {.shape = Emission::RECT, .extents = text.size() * .4f},
                     .speed = {120, 380},
                     .gravity = {0, 160},
                     .colors = {{0, WHITE}, {.5f, GOLD}, {1, GOLD.with_alpha(0)}}});
}

void GodVsView::twinkle()
{
    // The random number may hit its upper end, which would be one past the last title, hence the
    // limit. The list must not be empty here, as size() - 1 would wrap around; on_frame() sees to
    // that.
    const size_t chosen =
        std::min(size_t(random_between(0, float(shining_.size()))), shining_.size() - 1);
    // Cut to the sheet, because the flooded danger line runs far off it and sparkles there would
    // be lost.
    const Rect text = shining_[chosen]->text_rect().cut({0, 0, 1280, 720});
    const float width = random_between(50, 120);
    on(sparks_).burst(
        {"star_06",
         {random_between(text.x, text.right()), random_between(text.y, text.bottom())},
         {1, .97f, .8f},
         width,
         width / 5,
         .5,
         PI});
}

void GodVsView::on_frame(double seconds)
{
    GreatScene::on_frame(seconds);
    // The countdown runs at the scene's speed, so a faster scene twinkles faster too.
    next_twinkle_ -= seconds * speed();
    // Once open() has faded the sparks to half, no new ones are added.
    if (shining_.empty() || sparks_.opacity() <= .5f || next_twinkle_ > 0)
        return;
    next_twinkle_ = TWINKLE_SEC;
    twinkle();
}

std::string GodVsView::danger(int count) const
{
    // Puts count letters in place of the rank, so 3 gives SSS. The count must not be negative, as
    // it turns into an unsigned size.
    return base::replace_all(tr("危険度{rank}"), "{rank}", std::string(size_t(count), 'S'));
}

/// One S after the other, ever faster, until they run off the screen.
Task<> GodVsView::flood()
{
    // The box is four sheets wide and the text starts at its left end, so the line can grow
    // without being laid out anew or moving its first letters.
    Title& title = texts_.add<Title>(danger(1), Rect{DANGER_AT.x, DANGER_AT.y - 55, 5120, 110},
                                     SMALL, 16, BEGIN);
    // The pivot is a share of the box, so that the stamp shrinks around the visible word and not
    // around the middle of 5120. A word 400 wide gives 200 / 5120, about .04.
    title.pivot({title.text_rect().w / 2 / 5120, .5f});
    stamp(title, 10);
    co_await wait(FLOOD_SEC);
    for (int count = 2; count <= FLOOD_MAX; ++count) {
        title.say(danger(count));
        sound("god_title");
        // Grows from 3.5 at the second S to 12 at the 36th, and stays there.
        shake(std::min(3 + .25f * float(count), 12.f));
        const float end = title.text_rect().right();
        // About the middle of the newest S, a third of the font size back from the end of the
        // line.
        const Vec2 at{end - .35f * SMALL, DANGER_AT.y};
        on(sparks_).burst({"flare_01", at, LIGHT.with_alpha(.7f), 60, 220, .3});
        on(sparks_).burst({"star_06", at, {1, 1, .9f}, 150, 40, .3, PI / 2});
        // The line's end is well outside the window, so more letters would not be seen.
        if (end > window().right() + BEYOND)
            break;
        // The pause shrinks from about .07 s to .018 s, which it reaches at 30 letters; at 15 it
        // is .044 s.
        co_await wait(mix(.07f, .018f, std::min(1.f, float(count) / 30)));
    }
}

// ---- The doors

Task<> GodVsView::open()
{
    shake(14);
    // Everything but the background goes, since the background is what forms the doors. The list
    // names its type because the pointers are of different classes.
    for (Control* part :
         std::initializer_list<Control*>{&god_, &texts_, &sparks_, &back_aura_, &front_aura_})
        move(*part).tint({3, 3, 3}, .3, QUAD_IN).opacity(0, .3, QUAD_IN);
    move(glare_).opacity(.8f, .3, QUAD_IN).then().opacity(0, .3);
    co_await wait(.65);
    sound("crack_big");
    shake(26);
    // The black ground has to go before the doors part, or it would hide the board behind them.
    ground_.hide();
    // First only a crack of 18, which springs open and holds for a moment before the doors really
    // move.
    open_doors(18, .08, EXPO_OUT);
    co_await wait(.38);
    reveal();
    // Each door travels half the gap, that is half the room plus 20. As a door is half the room
    // wide, it ends fully outside.
    open_doors(room_.w + 40, .75, CUBIC_IN);
    // The seam widens with the gap, so it fades in half the time, before it can fill the screen
    // with light.
    move(seam_).opacity(0, .375);
    co_await wait(.75);
}

void GodVsView::open_doors(float gap, double seconds, Ease ease)
{
    // The gap is the whole distance between the doors, counted from the shut position and not
    // added to the last one. With 18 the seam begins at 631, the right door at 649, and the left
    // door has moved 9 to the left.
    move(seam_).x(CENTER_AT.x - gap / 2, seconds, ease).size({gap, room_.h}, seconds, ease);
    move(left_).x(room_.x - gap / 2, seconds, ease);
    move(right_).x(CENTER_AT.x + gap / 2, seconds, ease);
}

} // namespace ui
