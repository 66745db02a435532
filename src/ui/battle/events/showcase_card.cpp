/*
 * Builds a large copy of a slot's card, lets it turn once on its way in from the left, and later
 * drops it into a board cell. The constructor works out the resting place and scale, but leaves
 * the card small, invisible and off to the side; spin_in brings it to that place, and dive starts
 * from wherever it then is. It must have a parent before it spins in, because the burst of light
 * is drawn there.
 */
#include "ui/battle/events/showcase_card.h"

#include "ui/battle/board/edge_aura.h"
#include "ui/battle/board/slot_view.h"
#include "ui/battle/events/turning_card.h"
#include "ui/fx/fx_layer.h"

#include <algorithm>
#include <cmath>

namespace ui {

using namespace kit;

namespace {

constexpr Color AURA{1, .55f, .9f};
constexpr int DEPTH = 1; // below the character
constexpr Vec2 CARD_SIZE{300, 420};
constexpr float CARD_TEXT = 1.5f, WIDEST = .4f, SPIN_SCALE = .6f;
constexpr double SPIN_SEC = .4, GROW_SEC = .2;

} // namespace

ShowcaseCard::ShowcaseCard(SlotView& slot, const Rect& band, float screen_height, bool is_super)
    : is_super_(is_super)
{
    box(slot.box()).pointer(Pointer::IGNORE);
    add<CardFace>(slot.face().info(), CARD_TEXT);
    if (is_super)
        add<EdgeAura>(EdgeAura::super_evolved());
    const float top = std::max(8.f, band.y - 50),
                bottom = std::min(screen_height - 12, band.y + band.h + 40);
    // At least 300 high even beside a low band, unless less room is left below the top.
    const float height = std::max(bottom - top, std::min(300.f, screen_height - top - 12));
    // The tighter side decides. With a height of 390 and a band 600 wide, the limits are .93 and
    // .8, so the card is shown at .8.
    shown_scale_ = std::min(height / CARD_SIZE.y, band.w * WIDEST / CARD_SIZE.x);
    // Scaling works from the middle and leaves an even margin inside the box: 30 and 42 at .8.
    // Taking it off puts the visible corner, not the box, at the wanted place.
    home_ = Vec2{band.x + 24, top} - CARD_SIZE * ((1 - shown_scale_) / 2);
    position(home_ - Vec2{160, 0}).size(CARD_SIZE).scale(shown_scale_ * SPIN_SCALE).opacity(0);
    depth(DEPTH);
}

Task<> ShowcaseCard::spin_in(const Pace& pace)
{
    const Vec2 start = position();
    const float small = shown_scale_ * SPIN_SCALE;
    pace.tween(*this).opacity(1, .12);
    co_await pace.tween(*this).run(
        SPIN_SEC,
        [this, start, small](float progress) {
            position(start + (home_ - start) * progress);
            // The width follows a cosine: edge-on at a quarter, mirrored halfway, and back to full
            // at the end, which looks like one whole turn.
            scale(Vec2{small * std::cos(2 * PI * progress), small});
        },
        SINE_OUT);
    const float diagonal = CARD_SIZE.length() * shown_scale_;
    FxLayer(*parent()->as_control(), pace.speed())
        .burst({.picture = "flare_01",
                .at = home_ + CARD_SIZE / 2,
                .color = is_super_ ? Color{1, .8f, .95f, .8f} : Color{1, .9f, .6f, .8f},
                .from = .3f * diagonal,
                .to = 1.1f * diagonal,
                .seconds = .4});
    co_await pace.tween(*this).scale(shown_scale_, GROW_SEC, BACK_OUT);
}

Task<> ShowcaseCard::dive(const SlotView& slot, const Pace& pace, double seconds)
{
    const Rect cell = slot.canvas_rect();
    // Top left corner that lays the middle of the unscaled box on the middle of the cell.
    const Vec2 from = position(), to = cell.position() + cell.size() / 2 - CARD_SIZE / 2;
    const float large = scale().y, small = std::min(cell.w / CARD_SIZE.x, cell.h / CARD_SIZE.y);
    float imaged = 0;
    co_await pace.tween(*this).run(seconds, [&, this](float progress) {
        // Squared, so after half the time only a quarter of the way is done. Place and size share
        // the value and arrive together.
        const float fallen = progress * progress;
        position(from + (to - from) * fallen).scale(large + (small - large) * fallen);
        if (progress - imaged >= .18f) {
            imaged = progress;
            leave_afterimage(*this, AURA, pace);
        }
    });
}

} // namespace ui
