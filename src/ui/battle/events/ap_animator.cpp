/*
 * Animates the AP number whenever the AP change, and the label of the per-turn bonus when that
 * bonus grows. change() ends any running count, then counts up, pulses or sends sparks depending
 * on the reason, and none of that is awaited. raise_boost() is a coroutine that ends while its
 * label is still slamming into place. The parts share room_.playback_state: counted_ap holds the
 * number reached so far, and gaining_ap tells that the pulse owns the scale of the AP label. When
 * the pace is hurried, the animations are skipped.
 */
#include "ui/battle/events/ap_animator.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "ui/battle/board/slot_view.h"
#include "ui/battle/board_fx.h"
#include "ui/battle/hand/ap_boost_label.h"
#include "ui/battle/hand/ap_panel.h"
#include "ui/battle/hand/energy_zone_view.h"
#include "ui/battle/hand/hand_zone.h"
#include "ui/battle/header/action_row.h"
#include "ui/battle/header/player_side.h"

#include <algorithm>

namespace ui {

using namespace battle;
using namespace kit;

namespace {

// A count takes at most ALL_STEPS_SEC however far it goes; a short one moves at STEP_SEC a step.
constexpr double STEP_SEC = .14, ALL_STEPS_SEC = 1;
constexpr int MOST_STEPS = 12;
constexpr float STEP_SCALE = 1.22f, PULSE_SCALE = 1.6f;
constexpr double PULSE_SEC = .45;
constexpr Color GAIN_COLOR{1, .92f, .3f};
constexpr int SPARKS = 7;
constexpr float SPARK_WIDTH = 34;
constexpr double SPARK_SEC = .22, SPARK_GAP_SEC = .03;

constexpr float BOOST_TEXT = 90, BANNER_TEXT = 50;
constexpr double BOOST_FLY_SEC = .5, BANNER_HOLD_SEC = 1.8;
constexpr float DIM_LIGHT = .25f, FULL_LIGHT = .45f; // the units below stay visible
constexpr float BOOST_SHAKE = 8;
constexpr Color BOOST_RINGS{.55f, .85f, 1};

} // namespace

void ApAnimator::change(const event::ApChanged& event)
{
    // Must be read before stop_counting() clears it. A change that arrives in the middle of a
    // count goes on from the number reached, not from the one the event started at.
    const int before = room_.playback_state.counted_ap.value_or(event.ap - event.delta);
    stop_counting();
    const bool earned = event.reason == ApReason::ENERGY || event.reason == ApReason::RELIC;
    if (!room_.pace.hurried()) {
        // AP from energy are not counted up, they get the sparks instead. A fall in AP is not
        // counted either and shows at once.
        if (event.ap > before && event.reason != ApReason::ENERGY)
            count_up(before, event.ap);
        if (earned && event.delta > 0)
            pulse(event.delta);
        if (event.reason == ApReason::ENERGY)
            pour_in();
    }
    room_.changed();
}

// ---- Counting

void ApAnimator::stop_counting()
{
    if (counting_)
        counting_->stop();
    counting_.reset();
    // A stopped tween never reaches its last call, so the counted number has to be cleared here as
    // well.
    room_.playback_state.counted_ap.reset();
}

void ApAnimator::count_up(int from, int to)
{
    // Both divisions round up. From 3 to 28 the stride is (25 + 11) / 12 = 3 and the steps are (25
    // + 2) / 3 = 9, with a gap of 1 / 9 = .11 s. `to` must be greater than `from`, or the stride
    // would be 0 and the next line would divide by it.
    const int stride = (to - from + MOST_STEPS - 1) / MOST_STEPS;
    const int steps = (to - from + stride - 1) / stride;
    const double gap = std::min(STEP_SEC, ALL_STEPS_SEC / steps);
    // Set before the tween starts, so that the redraw at the end of change() still finds the old
    // number.
    room_.playback_state.counted_ap = from;
    counting_ = room_.pace.tween(room_.widgets.actions->ap().ap_label());
    // The last stride may overshoot, hence the min: in the example above step 9 would give 30 and
    // is held at 28.
    for (int step = 1; step <= steps; ++step)
        counting_->call([this, ap = std::min(to, from + step * stride)] { count(ap); })
            .then()
            .pause(gap);
    // The count is over, and the number no longer comes from it.
    counting_->call([this] { room_.playback_state.counted_ap.reset(); });
}

void ApAnimator::count(int ap)
{
    room_.playback_state.counted_ap = ap;
    room_.changed();
    // The number still advances during a pulse, but the small jump of a step would fight with the
    // pulse over the same scale.
    if (room_.playback_state.gaining_ap)
        return;
    grow(STEP_SCALE);
    // Takes .126 s, so at the full gap of .14 s the label is at rest before the next step.
    room_.pace.tween(room_.widgets.actions->ap().ap_label()).scale(1, .9 * STEP_SEC, QUAD_OUT);
}

/// From the middle of what is written, which stands at the left of its label.
void ApAnimator::grow(float scale)
{
    room_.widgets.actions->ap().ap_label().pivot({.25f, .5f}).scale(scale);
}

// ---- AP that a card or a relic earned

void ApAnimator::pulse(int gain)
{
    Label& label = room_.widgets.actions->ap().ap_label();
    room_.effects->play_sound("ap_gain");
    // Uses the width of the text as laid out, not that of the label, so the gain floats right
    // behind the last digit.
    const Vec2 behind_number{label.canvas_rect().x + label.layout().size().x + 30,
                             label.canvas_center().y - 14};
    room_.effects->float_text(format("+%d", gain), GAIN_COLOR, behind_number);
    // Two pulses must not run on one label. The stopped one never clears gaining_ap, but the new
    // one sets it again and clears it at its own end.
    if (pulse_)
        pulse_->stop();
    grow(PULSE_SCALE);
    room_.playback_state.gaining_ap = true;
    pulse_ = room_.pace.tween(label).scale(1, PULSE_SEC, BACK_OUT);
    pulse_->call([this] {
        room_.playback_state.gaining_ap = false;
        room_.changed();
    });
}

/// What was a card streams from the zone it was dropped on into the AP.
void ApAnimator::pour_in()
{
    const FxLayer layer = room_.effects->layer();
    const Rect from = room_.widgets.hand->energy().canvas_rect();
    const Vec2 goal =
        room_.widgets.actions->ap().ap_label().canvas_rect().position() + Vec2{60, 30};
    // The sparks leave .03 s apart, so the last of the seven starts after .18 s and arrives at .4
    // s.
    for (int i = 0; i < SPARKS; ++i) {
        const Vec2 start = from.center() + Vec2{random_between(-.4f, .4f) * from.w,
                                                random_between(-.3f, .3f) * from.h};
        Picture& spark = layer.sprite("star_04", start, {SPARK_WIDTH, SPARK_WIDTH}, GAIN_COLOR,
                                      random_between(0, PI));
        // Positions are top left corners, so half the size is taken off to bring the middle of the
        // spark to the goal.
        const Vec2 corner = goal - spark.size() / 2;
        // The different easing of x and y bends the path into a curve. Each spark frees itself
        // after it has faded.
        layer.tween(spark)
            .pause(SPARK_GAP_SEC * i)
            .x(corner.x, SPARK_SEC, SINE_IN)
            .y(corner.y, SPARK_SEC, QUAD_IN)
            .rotation(spark.rotation() + 3, SPARK_SEC)
            .then()
            .scale(2, .1)
            .opacity(0, .1)
            .free();
    }
}

// ---- The bonus of each turn

Task<> ApAnimator::raise_boost(event::ApBoostChanged event)
{
    // Only a growing bonus is shown, and not on the first turn.
    if (event.boost <= event.previous || room_.view.turn <= 1 || room_.pace.hurried())
        co_return;
    ApBoostLabel& goal = room_.widgets.side->ap_boost();
    // Hidden rather than removed: it keeps its place, which the flyer aims at, until the flyer has
    // landed on it.
    goal.opacity(0);
    ApBoostLabel& flyer =
        room_.widgets.anim_layer->add<ApBoostLabel>("AP BOOST UP+%d", "", BOOST_TEXT);
    flyer.boost(event.boost);
    flyer.size(flyer.needed_size());
    const Vec2 end = goal.canvas_center() - flyer.size() / 2;
    // Starts just outside the left edge, already at the height where it will land.
    flyer.position({-flyer.size().x, end.y});
    // Shrinks on the way to the height of the label it stands for, so that the swap below is not
    // seen.
    co_await room_.pace.tween(flyer)
        .position(end, BOOST_FLY_SEC, SINE_IN)
        .scale(goal.size().y / flyer.size().y, BOOST_FLY_SEC, SINE_IN);
    flyer.free();

    room_.effects->play_sound("sp_evolve_impact");
    room_.effects->shake(BOOST_SHAKE);
    room_.effects->impact(goal.canvas_center(), BOOST_RINGS);
    // Tints above 1 overexpose the label; it cools down to white while it slams.
    goal.opacity(1).tint({2.5f, 2.5f, 2.5f});
    goal.slam();
    room_.pace.tween(goal).tint(WHITE, ApBoostLabel::SLAM_SEC);
    gain_banner(event.boost, event.previous);
    // Whoever awaits this goes on halfway through the slam; the rest of it and the banner run by
    // themselves.
    co_await room_.pace.wait(ApBoostLabel::SLAM_SEC / 2);
}

/// Tells what the bonus means: the AP of each turn, before and now.
void ApAnimator::gain_banner(int boost, int previous)
{
    // The bonus comes on top of the base gain: with a base of 5, a bonus that rises from 1 to 2
    // reads 6→7.
    const int base = room_.session->setup().stats.base[Stat::AP_GAIN_PER_TURN];
    ApBoostLabel& banner = room_.widgets.anim_layer->add<ApBoostLabel>("", "", BANNER_TEXT);
    banner.rank_text(format_named(tr("ターン開始時のAP回復量UP！ {from}→{to}"),
                                  {{"from", base + previous}, {"to", base + boost}}),
                     boost, .6f);
    const Vec2 size = banner.needed_size();
    banner.size(size);
    // Above the front row, where other banners show.
    const Vec2 center = room_.slot(ROW_ENEMY_STANDBY, 2)->canvas_center();
    const Color glow = ApBoostLabel::rank_color(boost);

    // Built at the first banner and shared by all later ones.
    static const Texture SOFT_LIGHT(
        Image::radial(256, 128, {WHITE, WHITE.with_alpha(.75f), WHITE.with_alpha(0)}));
    Picture& light = banner.add<Picture>(SOFT_LIGHT, Stretch::FILL);
    const Vec2 light_size = size * Vec2{1.25f, 3.5f};
    // Centres the larger light on the banner: for 400 x 60 it is 500 x 210 and stands at -50, -75.
    light.position((size - light_size) / 2).size(light_size).tint(glow).opacity(DIM_LIGHT);
    light.blend(Blend::ADDITIVE).behind_parent().depth(-1);
    banner.depth(1); // readable before the cards that are drawn meanwhile, which hide its light
    // This loop has no end of its own; the light is a child of the banner and goes when that is
    // freed.
    room_.pace.tween(light)
        .opacity(FULL_LIGHT, .45, SINE_IN_OUT)
        .then()
        .opacity(DIM_LIGHT, .45, SINE_IN_OUT)
        .loop();

    room_.effects->impact(center, glow);
    banner.position(center - size / 2).scale(1.6f).tint({2.5f, 2.5f, 2.5f}).opacity(0);
    // The longest entry motion is the tint, .08 + .5 = .58 s. With that taken off the pause, the
    // banner starts to leave exactly BANNER_HOLD_SEC after it came, then rises by 40 while it
    // fades.
    room_.pace.tween(banner)
        .opacity(1, .08)
        .scale(1, .25, BACK_OUT)
        .tint(WHITE, .5)
        .delay(.08)
        .then()
        .pause(BANNER_HOLD_SEC - .58)
        .y(center.y - size.y / 2 - 40, .4)
        .opacity(0, .4)
        .free();
}

} // namespace ui
