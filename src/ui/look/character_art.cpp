/*
 * Plays a figure's animations from numbered pictures and adds light, shaking and breathing to
 * them. begin loads the frames and timings of one animation; on_frame then moves through them and
 * applies the motion to the one picture that shows them. Some animations loop, while those from
 * HIT to DEFEAT run once and report through finished: after a hit the figure goes back to idling,
 * after the others it stands still on its last frame. Low health only chooses which idle loop is
 * played. A figure without pictures may be a plain coloured area instead.
 */
#include "ui/look/character_art.h"

#include "base/contains.h"
#include "kit/drawing/material.h"
#include "kit/drawing/painter.h"
#include "kit/machine/load_ahead.h"

#include <algorithm>
#include <cmath>
#include <numeric>

namespace ui {

using namespace kit;

namespace {

constexpr const char* FOLDER = "assets/characters/";
constexpr const char* ANYBODY = "assets/characters/player.png";

constexpr double ONLY_FRAME_SEC = .6;
constexpr double BREATH_SEC = 3.2;
constexpr double WAKE_SEC = .12, DOZE_SEC = .8;
constexpr float BREATH_SCALE = .012f, SHAKES_A_SECOND = 22;

/// Where the picture ends a little further to the left and above, light falls on its edge.
constexpr const char* EDGE_LIGHT = R"(
vec4 shade(Pixel pixel)
{
    float lit = 1.0 - picture(pixel.uv - vec2(0.008, 0.004)).a;
    return vec4(mix(pixel.color.rgb, light.rgb * pixel.tint.rgb, light.a * lit), pixel.color.a);
}
)";

/// The figure's shape, blurred. Near points count most, and those beyond the picture's edge less
/// and less: a figure may touch it.
constexpr const char* HALO = R"(
vec4 shade(Pixel pixel)
{
    float inside = 0.0;
    for (float i = 0.5; i < 12.0; ++i) {
        float angle = 2.4 * i, way = sqrt(i / 12.0);
        vec2 at = pixel.uv + reach * way * vec2(cos(angle), sin(angle));
        float beyond = length(max(abs(at - 0.5) - 0.5, 0.0) / reach);
        inside += (1.0 - way) * max(0.0, 1.0 - 2.0 * beyond) * picture(at, 4.0).a;
    }
    return vec4(pixel.tint.rgb, pixel.tint.a * min(1.0, inside / 2.5));
}
)";
constexpr float HALO_REACH = .1f; // of the picture's width

// Relies on the order of the enum: whatever stands between HIT and DEFEAT plays once, the rest
// loops.
bool ends(CharacterAnim anim)
{
    return anim >= CharacterAnim::HIT && anim <= CharacterAnim::DEFEAT;
}

std::string frame_path(const std::string& character_id, CharacterAnim anim, size_t number)
{
    return FOLDER + character_id + "/" + battle::Portrait::MOTIONS[size_t(anim)] + "_" +
           std::to_string(number) + ".png";
}

const battle::Portrait& portrait_of(const CharacterArt::Settings& settings)
{
    // Static, because a reference to it is returned and must outlive the call.
    static const battle::Portrait USUAL;
    return settings ? *settings : USUAL;
}

std::vector<double> frame_durations(const battle::Portrait::Frames& own, size_t count, bool ends)
{
    // The rate applies to every frame unless single times are given; if these run out, the last
    // one is repeated. Times of .1 and .3 for four frames give .1, .3, .3, .3.
    std::vector<double> durations(count, 1 / own.fps);
    if (!own.seconds.empty())
        for (size_t i = 0; i < count; ++i)
            durations[i] = own.seconds[std::min(i, own.seconds.size() - 1)];
    // A lone picture at 10 frames a second would be gone after .1 seconds; this holds it for at
    // least .6.
    if (count == 1 && ends)
        durations[0] = std::max(durations[0], ONLY_FRAME_SEC);
    return durations;
}

} // namespace

CharacterArt::CharacterArt() : picture_(add<Picture>())
{
    // The feet are the pivot, so that breathing stretches the figure upward and does not lift it
    // off the ground.
    picture_.fill().pivot(BOTTOM_MIDDLE);
}

CharacterArt& CharacterArt::lit(const Color& light)
{
    picture_.material(std::make_shared<Material>(
        EDGE_LIGHT, std::vector<Material::Input>{{"light", {light.r, light.g, light.b, light.a}}}));
    return *this;
}

CharacterArt& CharacterArt::shines(const Color& light)
{
    // As a child of the picture it shakes and breathes along. It gets its texture in show_frame,
    // so this belongs before play.
    halo_ = &picture_.add<Picture>().behind_parent().own_tint(light);
    return *this;
}

CharacterArt& CharacterArt::rests_in(const Color& light)
{
    rest_light_ = light;
    picture_.own_tint(light);
    return *this;
}

// ---- Pictures

bool CharacterArt::has_frames(const std::string& character_id, CharacterAnim anim)
{
    return !character_id.empty() && Texture::exists(frame_path(character_id, anim, 0));
}

CharacterArt::Frames CharacterArt::load_frames(const std::string& character_id, CharacterAnim anim,
                                               bool fallback)
{
    Frames frames;
    // Counts up from 0 until a picture is missing, so a gap ends the animation: with 0, 1 and 3
    // there are two frames.
    while (Texture frame = character_id.empty()
                               ? Texture()
                               : Texture::load(frame_path(character_id, anim, frames.size())))
        frames.push_back(std::move(frame));
    // Only IDLE goes on to a single picture; for the others an empty result tells that the figure
    // has no such animation.
    if (!frames.empty() || anim != CharacterAnim::IDLE)
        return frames;

    Texture only = character_id.empty() ? Texture() : Texture::load(FOLDER + character_id + ".png");
    if (!only && fallback)
        only = Texture::load(ANYBODY);
    if (only)
        frames.push_back(std::move(only));
    return frames;
}

Texture CharacterArt::home(const std::string& character_id)
{
    return character_id.empty() ? Texture() : Texture::load(FOLDER + character_id + "/place.png");
}

Color CharacterArt::placeholder_color(const Settings& settings)
{
    const std::optional<battle::ColorCode> color = portrait_of(settings).placeholder;
    return color ? rgb(*color) : CLEAR;
}

bool CharacterArt::has_anim(CharacterAnim anim)
{
    return has_frames(character_id_, anim);
}

// ---- Which animation

void CharacterArt::play(std::string character_id, Settings settings, CharacterAnim start)
{
    character_id_ = std::move(character_id);
    settings_ = std::move(settings);
    breath_time_ = 0;
    begin(start);
}

bool CharacterArt::play_hit()
{
    if (!has_anim(CharacterAnim::HIT))
        return false;
    begin(CharacterAnim::HIT);
    return true;
}

void CharacterArt::set_hp(int hp, int max_hp)
{
    // At 0 the figure is not low but beaten. With a share of .25 and 40 at most, 10 is low and 11
    // is not.
    set_low(max_hp > 0 && hp > 0 && hp <= max_hp * portrait_of(settings_).low_hp);
}

void CharacterArt::set_low(bool on)
{
    // Without this, each change of health would start the idle loop over.
    if (on == low_)
        return;
    low_ = on;
    // An animation that ends is not cut short; begin_idle looks at low_ when it comes to that.
    if (!character_id_.empty() && !ends(anim_))
        begin_idle();
}

void CharacterArt::begin_idle()
{
    begin(low_ && has_anim(CharacterAnim::LOW) ? CharacterAnim::LOW : CharacterAnim::IDLE);
}

void CharacterArt::begin(CharacterAnim anim)
{
    const battle::Portrait& portrait = portrait_of(settings_);
    const battle::Portrait::Frames& own = portrait.motions[size_t(anim)];
    anim_ = anim;
    // The picture of anybody stands in only where no placeholder colour is set, or it would hide
    // that colour.
    frames_ = load_frames(character_id_, anim, placeholder_color(settings_).a == 0);
    for (const Texture& frame : frames_)
        load_ahead(frame);
    durations_ = frame_durations(own, frames_.size(), ends(anim));
    shaken_frames_ = ends(anim) ? own.shaken : std::vector<int>();
    shake_width_ = float(own.shake_width);
    breathes_ = !ends(anim) && !frames_.empty() && portrait.breathes;

    frame_time_ = shake_time_ = 0;
    // A shake or breath may have been cut off halfway, and its offset would otherwise stay in the
    // new animation.
    picture_.position({0, 0}).scale(1);
    if (frames_.empty())
        picture_.texture({});
    else
        show_frame(0);
    redraw();
    every_frame(!frames_.empty());
    // Nothing to show still counts as played, so whoever waits for finished is not left hanging.
    // It comes last because end_anim may begin another animation.
    if (frames_.empty() && ends(anim))
        end_anim();
}

void CharacterArt::show_frame(int index)
{
    index_ = index;
    const Texture& frame = frames_[size_t(index)];
    load_now(frame); // nobody vanishes while blinking or cheering
    picture_.texture(frame);
    if (!halo_)
        return;
    const Vec2 size = frame.size();
    // The halo reaches beyond the figure by a tenth of its width on all sides. For a frame of 400
    // by 800 that is 40, so the region is 480 by 880, and the span begins at (-.1, -.05) and is
    // 1.2 by 1.1 of the picture. The shader's reach is the same 40 as shares of width and height,
    // so it depends on the frame's shape and is set anew with it.
    const float around = HALO_REACH * size.x;
    halo_->texture(frame).region(Rect{0, 0, size.x, size.y}.grown(around));
    halo_->span({-HALO_REACH, -around / size.y, 1 + 2 * HALO_REACH, 1 + 2 * around / size.y});
    halo_->material(std::make_shared<Material>(
        HALO, std::vector<Material::Input>{{"reach", {HALO_REACH, around / size.y}}}));
}

double CharacterArt::total_seconds() const
{
    return std::accumulate(durations_.begin(), durations_.end(), 0.0);
}

// ---- Motion

void CharacterArt::on_frame(double seconds)
{
    // The speed hurries only animations that run once; idling, light and breath keep their own
    // pace.
    const double own_seconds = ends(anim_) ? seconds * speed_ : seconds;
    // Goes first, so that shake sees the frame now shown, or none if the animation has just ended,
    // and then puts the picture back.
    advance(own_seconds);
    shake(own_seconds);
    light(seconds);
    if (breathes_)
        breathe(seconds);
}

void CharacterArt::light(double seconds)
{
    const float wanted = anim_ == CharacterAnim::IDLE || anim_ == CharacterAnim::LOW ? 0 : 1;
    if (awake_ == wanted)
        return;
    // The way from rest light to full light takes .12 seconds, the way back .8. A step of .03
    // seconds moves it by .25 up or .0375 down, and the clamp keeps it from passing the goal.
    // After an animation that left NONE the figure stays fully lit.
    const float way = float(seconds / (wanted > 0 ? WAKE_SEC : DOZE_SEC));
    awake_ = std::clamp(wanted, awake_ - way, awake_ + way);
    picture_.own_tint(mix(rest_light_, WHITE, awake_));
}

void CharacterArt::advance(double seconds)
{
    if (durations_.empty() || (durations_.size() == 1 && !ends(anim_)))
        return;
    frame_time_ += seconds;
    // What is left of the time is carried over, so a slow frame does not delay the animation: .25
    // seconds at .1 each passes two frames and keeps .05.
    while (frame_time_ >= durations_[size_t(index_)]) {
        frame_time_ -= durations_[size_t(index_)];
        const bool was_last = index_ + 1 == int(frames_.size());
        if (was_last && ends(anim_)) {
            end_anim();
            return;
        }
        show_frame(was_last ? 0 : index_ + 1);
        if (!ends(anim_))
            continue;
        const CharacterAnim playing = anim_;
        // Told for each later frame of an animation that runs once; the first is shown by begin
        // without a signal.
        frame_changed.emit(playing, index_);
        if (anim_ != playing) // who heard it began another
            return;
    }
}

void CharacterArt::end_anim()
{
    const CharacterAnim ended = anim_;
    if (ended == CharacterAnim::HIT) {
        begin_idle();
    } else {
        anim_ = CharacterAnim::NONE;
        // Without durations advance and shake have nothing to do, while the last frame stays in
        // the picture.
        durations_.clear();
        shaken_frames_.clear();
    }
    // Comes after the state is settled, so that a listener can call play right here and is not
    // overwritten.
    finished.emit(ended);
}

void CharacterArt::shake(double seconds)
{
    const bool shaken = !durations_.empty() && base::contains(shaken_frames_, index_);
    if (!shaken) {
        if (shake_time_ > 0)
            picture_.position({0, 0});
        shake_time_ = 0;
        return;
    }
    shake_time_ += seconds;
    // Fades over the frame's time but never below .3: in a frame of .4 seconds it is .75 after .1
    // and .3 after .3. The time runs on through shaken frames that follow each other.
    const double fade = std::clamp(1 - shake_time_ / durations_[size_t(index_)], .3, 1.0);
    picture_.position(
        {shake_width_ * float(fade * std::sin(2 * PI * SHAKES_A_SECOND * shake_time_)), 0});
}

void CharacterArt::breathe(double seconds)
{
    breath_time_ = std::fmod(breath_time_ + seconds, BREATH_SEC);
    // A smooth wave from 0 to 1 and back: at 1.6 of the 3.2 seconds the figure is tallest, at
    // 1.012 of its height.
    const float breath = .5f - .5f * std::cos(2 * PI * float(breath_time_ / BREATH_SEC));
    picture_.scale({1, 1 + BREATH_SCALE * breath});
}

void CharacterArt::draw(Painter& painter)
{
    if (!texture())
        painter.rect(area(), placeholder_color(settings_));
}

} // namespace ui
