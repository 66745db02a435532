/*
 * Draws the path of an ended run as a winding row of lights and lets the light travel along it.
 * The constructor turns the outcome into the index of the step where the run stopped, and build()
 * runs a counter from 0 up to it. draw() starts from that counter each time and takes its
 * positions from place_of(), so lights, floor names and hero stay together at any size.
 */
#include "ui/records/road_of_lights.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "ui/look/character_art.h"
#include "ui/look/text_styles.h"

#include <cmath>

namespace ui {

using namespace kit;

namespace {
constexpr double STEP_SEC = .025;
constexpr float EDGE = 26, BOSS = 38, HERO = 72;
constexpr Color LIT = AP, DARK = rgb(0x4a4684);
constexpr Color DARK_BOSS{.3f, .32f, .5f}, DARK_TEXT = rgb(0x8f8ab8);
} // namespace

// Both counts are at least 1, as draw() takes remainders by the steps of a floor. Steps are
// numbered from 0 across the floors: floor 2, step 4 with 10 steps a floor gives 1 * 10 + 3 = 13.
RoadOfLights::RoadOfLights(const run::RunOutcome& outcome)
    : floors_(std::max(1, outcome.floors_total)), floor_steps_(std::max(1, outcome.steps_total)),
      fallen_at_((outcome.floors_reached - 1) * floor_steps_ + std::max(0, outcome.steps - 1)),
      boss_(Texture::load("assets/map/boss.png"))
{
    const CharacterArt::Frames frames =
        CharacterArt::load_frames(outcome.character_id, CharacterAnim::DEFEAT);
    if (!frames.empty())
        hero_ = frames.back();
}

void RoadOfLights::build()
{
    tween(*this).run(STEP_SEC * fallen_at_, [this](float progress) {
        // Many frames fall on the same step, and those need no new drawing.
        if (const int lit = int(std::round(progress * float(fallen_at_))); lit != lit_) {
            lit_ = lit;
            redraw();
        }
    });
}

/// It rises a little towards the end.
Vec2 RoadOfLights::place_of(int step) const
{
    const float way = float(step) / float(std::max(1, floors_ * floor_steps_ - 1));
    // At the far end this is 10 * sin(7) + 45, about 52 above the start; views lower than 176
    // flatten it in proportion.
    const float wave = 10 * std::sin(7 * way) + 45 * way;
    return {EDGE + way * (size().x - 2 * EDGE),
            size().y - 54 - wave * std::min(1.f, size().y / 176)};
}

void RoadOfLights::draw(Painter& painter)
{
    // A third of the gap between two lights, so that long roads do not run together.
    const float radius = std::min(5.f, .33f * (place_of(1).x - place_of(0).x));
    for (int step = 0; step < floors_ * floor_steps_; ++step) {
        const Vec2 at = place_of(step);
        const bool lit = step <= lit_;
        // The last step of a floor is its boss: with 10 steps, indices 9, 19 and so on.
        if (step % floor_steps_ == floor_steps_ - 1) {
            painter.picture(boss_, {at.x - BOSS / 2, at.y - BOSS / 2, BOSS, BOSS},
                            lit ? WHITE : DARK_BOSS);
            continue;
        }
        if (lit)
            painter.glow(at, 2.4f * radius, LAMPLIGHT.with_alpha(.6f), LAMPLIGHT.with_alpha(0));
        painter.disc(at, radius, lit ? LIT : DARK);
    }
    for (int floor = 0; floor < floors_; ++floor) {
        const float middle =
            (place_of(floor * floor_steps_).x + place_of((floor + 1) * floor_steps_ - 1).x) / 2;
        const bool reached = floor * floor_steps_ <= lit_;
        painter.text(base::format(tr("%d階層"), floor + 1), {middle, size().y - 8},
                     strong_style(16, reached ? TITLE_TEXT : DARK_TEXT), CENTER);
    }

    const Vec2 here = place_of(lit_);
    painter.glow(here - Vec2{0, HERO / 2}, HERO, LAMPLIGHT.with_alpha(.3f),
                 LAMPLIGHT.with_alpha(0));
    if (hero_) {
        // The width is fixed and the height follows the picture: 400 x 600 gives 72 x 108.
        const float height = HERO * hero_.size().y / hero_.size().x;
        painter.picture(hero_, {here.x - HERO / 2, here.y - height + 8, HERO, height});
    }
    painter.disc(here, 9, TEXT);
    painter.disc(here, 6, AP_LEFT);
}

} // namespace ui
