/*
 * Draws the timing of a boss's cut-in as a bar of coloured phases, with a scale in half seconds, a
 * mark for the glint and a playhead. draw() and scene_at() both walk the list from phases(), so
 * the bar and the scene named for a moment agree. The setters keep the new value and ask for a
 * redraw.
 */
#include "workshop/boss_timeline.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "kit/drawing/painter.h"
#include "ui/look/text_styles.h"

#include <algorithm>

namespace workshop {

using namespace kit;
using namespace ui;

namespace {

/// Nothing where there is no room for it.
std::string fitting_text(const std::string& text, const TextStyle& style, float room)
{
    return text_width(text, style) <= room ? text : std::string();
}

} // namespace

// Phases follow one another without gaps, in this order. The clash and the fading of the white are
// taken to overlap, so the longer one counts: .8 and .5 seconds make .8, not 1.3.
std::vector<BossTimeline::Phase> BossTimeline::phases(const BossCutinTiming& timing)
{
    return {
        {"気付く", "notice", timing.notice_sec, {.45f, .55f, .75f}},
        {"牙", "crunch", timing.jaw_open_sec + timing.jaw_bite_sec, {.85f, .3f, .3f}},
        {"真っ白",
         "crunch",
         timing.BITE_PAUSE_SEC + timing.white_in_sec + timing.white_hold_sec,
         {.92f, .92f, .92f}},
        {"鍔迫り合い",
         "clash",
         std::max(timing.clash_sec, timing.white_out_sec),
         {.85f, .6f, .25f}},
        {"弾く", "knock", timing.knock_sec, {.95f, .4f, .2f}},
        {"VS", "vs", timing.VS_FLASH_SEC + timing.vs_hold_sec, {.8f, .2f, .25f}},
        {"フェード", "fade", timing.fade_sec, {.5f, .5f, .55f}},
    };
}

// Takes the length of each phase off until the time is used up: with phases of 1 and 2 seconds,
// 1.5 leaves .5 after the first and falls into the second. Times past the end stay with the last
// scene. The names are literals, so the pointer outlives the list.
const char* BossTimeline::scene_at(const BossCutinTiming& timing, double seconds)
{
    const char* scene = "";
    for (const Phase& phase : phases(timing)) {
        scene = phase.scene;
        seconds -= phase.seconds;
        if (seconds < 0)
            break;
    }
    return scene;
}

void BossTimeline::show_timing(const BossCutinTiming& timing)
{
    timing_ = timing;
    redraw();
}

void BossTimeline::playhead(double seconds)
{
    playhead_ = seconds;
    redraw();
}

void BossTimeline::draw(Painter& painter)
{
    constexpr float BAR_TOP = 30, BAR_HEIGHT = 46;
    const std::vector<Phase> all = phases(timing_);
    double total = 0;
    for (const Phase& phase : all)
        total += phase.seconds;
    // Keeps x_at() from dividing by zero when all lengths are 0.
    total = std::max(total, .01);
    const auto x_at = [&](double seconds) { return float(seconds / total) * size().x; };

    painter.text(format(tr("合計 %.2f 秒(速度1のとき)"), total), {0, 20}, body_style(15));
    double begin = 0;
    for (const Phase& phase : all) {
        const float x = x_at(begin), width = x_at(phase.seconds);
        // One pixel is left free between neighbours, and a phase narrower than that gets width 0
        // instead of a negative one.
        painter.rect({x, BAR_TOP, std::max(0.f, width - 1), BAR_HEIGHT}, phase.color);
        const TextStyle style = strong_style(12);
        painter.text(fitting_text(tr(phase.name), style, width - 6), {x + 4, BAR_TOP + 18}, style);
        painter.text(fitting_text(format("%.2f", phase.seconds), style, width - 6),
                     {x + 4, BAR_TOP + 36}, style);
        begin += phase.seconds;
    }
    const auto mark = [&](double at, const Color& color) {
        // Held a pixel inside the right edge, so a mark at or past the end can still be seen.
        const float x = std::min(x_at(at), size().x - 1);
        painter.line({x, BAR_TOP - 4}, {x, BAR_TOP + BAR_HEIGHT + 4}, 2, color);
    };
    mark(timing_.glint_at, rgb(0xff2020));
    // Counting whole halves keeps errors from adding up, and the small extra lets a tick right at
    // the end through. Even counts are full seconds with a longer line and a number; 3 is a short
    // tick at 1.5.
    for (int half = 0; half * .5 <= total + .001; ++half) {
        const float x = x_at(half * .5), top = BAR_TOP + BAR_HEIGHT + 4;
        const bool whole = half % 2 == 0;
        painter.line({x, top}, {x, top + (whole ? 10.f : 5.f)}, 1, SECOND_TEXT);
        if (whole)
            painter.text(format("%ds", half / 2), {x + 3, top + 16}, body_style(12, SECOND_TEXT));
    }
    if (playhead_ >= 0)
        mark(playhead_, rgb(0xffe640));
}

} // namespace workshop
