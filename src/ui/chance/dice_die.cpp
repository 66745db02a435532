/*
 * Animates a die made of a box and six drawn faces, and draws a single face flat. roll_to settles
 * the resting place and the final turn first; tumble then works back from these through a fall,
 * some hops and a wobble. Each of these runs as a phase, which keeps its tween in motion_ so that
 * skip can finish it. Every step goes through pose, which stores what draw shows.
 */
#include "ui/chance/dice_die.h"

#include "ui/app.h"
#include "ui/fx/fx_layer.h"
#include "ui/look/palette.h"
#include "ui/show_data.h"

#include <algorithm>

namespace ui {

using namespace kit;

namespace {

constexpr float HALF = .5f; // of its edge
constexpr Color BONE{.95f, .94f, .9f};

/// Where it rolls to: to the right, and a little towards the viewer.
const Vec3 AHEAD = Vec3{1, 0, .35f}.normalized();
// Level and at right angles to AHEAD (.35 - .35 = 0), so the die tips along its path instead of
// sideways.
const Vec3 AXIS = Vec3{.35f, 0, -1}.normalized();

/// Opposite faces add up to seven. `y` is the top of the face's picture.
Turn face_turn(int face)
{
    constexpr Vec3 NORMALS[] = {{0, 1, 0},  {0, 0, 1},  {1, 0, 0},
                                {-1, 0, 0}, {0, 0, -1}, {0, -1, 0}};
    const Vec3 normal = NORMALS[face - 1];
    // For 1 and 6 the normal runs along y, where a top of {0, 1, 0} would make the cross product
    // zero.
    const Vec3 top = normal.y != 0 ? Vec3{0, 0, -1} : Vec3{0, 1, 0};
    return {cross(top, normal), top, normal};
}

Turn inverse(const Turn& t)
{
    // The transpose is the inverse here because the three axes are at right angles and of length
    // one.
    return {{t.x.x, t.y.x, t.z.x}, {t.x.y, t.y.y, t.z.y}, {t.x.z, t.y.z, t.z.z}};
}

/// The face's part of the picture, three in a row, without the neighbours' edges.
Rect art_part(int face)
{
    const int column = (face - 1) % 3, row = (face - 1) / 3;
    return {float(column) / 3 + .004f, float(row) / 2 + .006f, 1.f / 3 - .008f, .5f - .012f};
}

/// For a design without a picture: spots.
void draw_spots(SolidPainter& painter, const Pose& side, int face)
{
    static const Texture spot(Image::radial(32, 32, {WHITE, WHITE, WHITE, WHITE.with_alpha(0)}));
    constexpr float A = .26f;
    const Vec2 places[] = {{0, 0}, {-A, A}, {A, -A}, {-A, -A}, {A, A}, {-A, 0}, {A, 0}};
    const auto put = [&](int place) {
        const Vec2 at = places[place];
        painter.face(side * Pose{{}, {at.x, at.y, .001f}}, Vec2{1, 1} * (face == 1 ? .34f : .22f),
                     {.color = face == 1 ? Color{.85f, .15f, .15f} : Color{.12f, .1f, .1f},
                      .picture = spot});
    };
    if (face % 2 == 1)
        put(0);
    // Spots come in opposite pairs: 5 / 2 * 2 = 4, so a five has its centre and places 1 to 4.
    for (int i = 1; i <= face / 2 * 2; ++i)
        put(i);
}

} // namespace

DiceDie::DiceDie() : config_(app().shows->dice)
{
    if (Texture::exists(config_.art))
        art_ = Texture::load(config_.art);
}

DiceDie& DiceDie::land_at(Vec2 point)
{
    land_at_ = point;
    return *this;
}

Turn DiceDie::face_up(int face)
{
    // Undoes the face's own turn, then applies FACE_UP. In draw the two face turns cancel out,
    // which leaves that face turned by FACE_UP alone.
    return FACE_UP * inverse(face_turn(face));
}

Task<> DiceDie::roll_to(int face)
{
    // HALF is the height of the centre when the die lies flat. This reads size(), so the die must
    // be laid out first; if no point is found on that level, the former rest_ stays.
    rest_ = TableView(size(), 0, 0).camera.on_level(land_at_, HALF).value_or(rest_);
    final_ = Turn::about({0, 1, 0}, random_between(-PI / 18, PI / 18)) * face_up(face);
    skipped_ = false;
    rolling_ = true;
    co_await tumble();
    rolling_ = false;
    if (skipped_)
        voice_.stop();
    pose(rest_, 0);
}

/// Backwards from the face that will be on top: whatever it does on its way, it ends there.
Task<> DiceDie::tumble()
{
    float all_hops = 0;
    for (int hop = 0; hop < config_.hops; ++hop)
        all_hops += std::pow(config_.hop_decay, float(hop));
    const Vec3 touch = rest_ - AHEAD * config_.drift;
    // Starts as far back as all hops will turn it. With three hops and a decay of .5, the weights
    // 1, .5 and .25 bring it from -1.75 times hop_turn up to 0.
    float angle = -config_.hop_turn * all_hops;

    const bool fell = co_await phase(config_.roll_seconds * config_.fall_ratio, [=, this](float p) {
        const Vec3 ground = touch - AHEAD * (config_.fall_drift * (1 - p));
        pose(ground + Vec3{0, config_.drop_height * (1 - p * p), 0},
             angle - config_.fall_turn * (1 - p));
    });
    if (!fell)
        co_return;
    if (!config_.sound.empty() && Sound::exists(config_.sound))
        voice_ = play(Sound::load(config_.sound), {.volume_db = config_.volume});

    float done = 0;
    for (int hop = 0; hop < config_.hops; ++hop) {
        // The share splits both time and drift; all shares add up to one, so the last hop ends at
        // rest_.
        const float weight = std::pow(config_.hop_decay, float(hop)), share = weight / all_hops;
        const bool hopped = co_await phase(
            config_.roll_seconds * (1 - config_.fall_ratio) * share, [=, this](float p) {
                const Vec3 ground = touch + AHEAD * (config_.drift * (done + share * p));
                pose(ground + Vec3{0, config_.hop_height * weight * 4 * p * (1 - p), 0},
                     angle + config_.hop_turn * weight * p);
            });
        if (!hopped)
            co_return;
        done += share;
        angle += config_.hop_turn * weight;
    }

    voice_.fade_out(config_.wobble_seconds + .2f);
    co_await phase(config_.wobble_seconds, [this](float p) {
        // The factor 1 - p brings the swing to exactly 0; the exponential alone would leave about
        // 3 percent.
        const float tilt = config_.wobble * std::exp(-3.5f * p) *
                           std::sin(2 * PI * config_.wobble_count * p) * (1 - p);
        const float lift = HALF * (std::cos(tilt) + std::sin(std::abs(tilt)) - 1);
        pose(rest_ + Vec3{0, lift, 0}, tilt); // its lower edge stays on the table
    });
}

// Callers stop on false, as skip finishes only the tween that is running.
Task<bool> DiceDie::phase(double seconds, std::function<void(float)> step)
{
    Tween motion(*this, 1);
    motion.run(seconds, std::move(step));
    motion_ = motion;
    co_await motion;
    motion_.reset();
    co_return !skipped_;
}

void DiceDie::skip()
{
    if (!rolling_)
        return;
    // Set before finish, as the waiting phase reads it when it goes on.
    skipped_ = true;
    if (motion_)
        motion_->finish();
}

void DiceDie::pose(Vec3 at, float angle)
{
    pose_ = {Turn::about(AXIS, angle) * final_, at};
    redraw();
}

void DiceDie::draw(Painter& painter)
{
    const TableView table(size(), .55f, .9f);
    SolidPainter solids(painter, table.camera, table.light);
    table.shadow(solids, pose_.at, 1.6f, pose_.at.y - HALF, .18f, .55f);
    solids.box(pose_, {.98f, .98f, .98f}, {.color = BONE});
    for (int face = 1; face <= 6; ++face) {
        const Turn turn = face_turn(face);
        // At .5005 from the centre the faces stand clear of the box, whose sides are at .49.
        const Pose side = pose_ * Pose{turn, turn.z * (HALF + .0005f)};
        if (art_) {
            solids.face(side, {1, 1}, {.picture = art_, .part = art_part(face)});
        } else {
            solids.face(side, {1, 1}, {.color = {.97f, .96f, .92f}});
            draw_spots(solids, side, face);
        }
    }
}

DieFace::DieFace(int face) : face_(face)
{
    if (const std::string art = app().shows->dice.art; Texture::exists(art))
        art_ = Texture::load(art);
}

void DieFace::draw(Painter& painter)
{
    const float radius = .14f * size().x;
    painter.shadow(area(), radius, {SHADOW, {0, 5}, 5});
    if (art_) {
        const Rect part = art_part(face_);
        const Vec2 all = art_.size();
        // art_part gives fractions, this call takes pixels: .2 of a picture 600 wide is 120.
        painter.picture(art_, {part.x * all.x, part.y * all.y, part.w * all.x, part.h * all.y},
                        area(), WHITE, radius);
        return;
    }
    painter.rect(area(), BONE, radius);
    painter.text(std::to_string(face_), area().center() + Vec2{0, .25f * size().y},
                 {.size = .7f * size().y, .weight = 900, .color = INK}, CENTER);
}

} // namespace ui
