/*
 * Shows a bonus as rich text above a glowing copy of the same words, and lets that copy pulse.
 * boost formats the number and passes it to rank_text, which picks the colours and restarts the
 * pulse. slam scales the whole label and runs apart from both.
 */
#include "ui/battle/hand/ap_boost_label.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "ui/look/color_code.h"

#include <algorithm>

namespace ui {

using namespace kit;

namespace {

constexpr Color RANKS[] = {{.35f, .65f, 1}, {.35f, 1, .5f}, {1, .3f, .3f}};
constexpr int RANK_COUNT = std::size(RANKS);
constexpr Color RAINBOW_GLOW{1, .95f, .8f};
constexpr Color OUTLINE{.05f, .05f, .1f};
constexpr double PULSE_SEC = .9;
constexpr float DIM_GLOW = .35f, FULL_GLOW = .95f;
constexpr float SLAM_SCALE = 1.8f;

} // namespace

ApBoostLabel::ApBoostLabel(std::string format, std::string tip, float text_size)
    : format_(std::move(format)), tip_(std::move(tip)), glow_(add<Label>()), text_(add<RichText>()),
      text_size_(text_size)
{
    TextStyle style{.size = text_size,
                    .weight = 800,
                    .outline = std::max(3.f, text_size / 5),
                    .outline_color = OUTLINE};
    glow_.fill();
    text_.style(style, style).wrap(Wrap::NONE).fill();
    pointer(Pointer::PASS).hide();
}

Color ApBoostLabel::rank_color(int value)
{
    // Values 1 to 3 pick RANKS[0] to RANKS[2]; 4 and more leave the table for the rainbow glow, 0
    // and less for white.
    return value <= 0 ? WHITE : value > RANK_COUNT ? RAINBOW_GLOW : RANKS[value - 1];
}

void ApBoostLabel::boost(int value)
{
    if (value == boost_)
        return;
    boost_ = value;
    if (value <= 0) {
        if (pulse_)
            pulse_->stop();
        hide();
        return;
    }
    rank_text(format(tr(format_), value), value);
    if (!tip_.empty())
        tooltip(format(tr(tip_), value));
}

void ApBoostLabel::rank_text(const std::string& text, int value, float lighten)
{
    const Color glow = rank_color(value);
    text_.text(value > RANK_COUNT ? format("[b][rainbow]%s[/rainbow][/b]", text)
                                  : format("[b][color=%s]%s[/color][/b]",
                                           color_code(glow.lightened(lighten)), text));
    // Size 20 gives 12; below about 13.3 the floor of 8 takes over.
    const float width = std::max(8.f, text_size_ * .6f);
    // The letters of this copy are clear, so what is seen of it is the shadow.
    glow_.as_typed(text)
        .align(BEGIN, BEGIN)
        .style({.size = text_size_,
                .weight = 800,
                .color = CLEAR,
                .shadow = {glow, {}, width / 2, width}});
    show();
    if (pulse_)
        pulse_->stop();
    // The first leg of the pulse dims, so it starts from full, whatever opacity the stopped one
    // left.
    glow_.opacity(FULL_GLOW);
    pulse_ = tween(glow_);
    pulse_->opacity(DIM_GLOW, PULSE_SEC, SINE_IN_OUT)
        .then()
        .opacity(FULL_GLOW, PULSE_SEC, SINE_IN_OUT)
        .loop();
}

void ApBoostLabel::slam()
{
    if (slam_)
        slam_->stop();
    pivot(MIDDLE).scale(SLAM_SCALE);
    slam_ = tween(*this).scale(1, SLAM_SEC, BOUNCE_OUT);
}

} // namespace ui
