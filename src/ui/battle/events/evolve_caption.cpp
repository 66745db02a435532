#include "ui/battle/events/evolve_caption.h"

#include "base/text.h"
#include "ui/battle/board/edge_aura.h"
#include "ui/battle/board/slot_view.h"
#include "ui/battle/events/turning_card.h"
#include "ui/fx/fx_layer.h"

#include <algorithm>
#include <cmath>

namespace ui {

using namespace kit;

namespace {

constexpr Color COLOR{1, .6f, .05f}, SUPER_COLOR{1, .3f, .75f};
constexpr Color AURA{1, .55f, .9f};
constexpr float TITLE_SIZE = 120, SUPER_TITLE_SIZE = 92;
constexpr Range ABILITY_SIZE{40, 72};
constexpr float LEFT = 24;
constexpr int CARD_DEPTH = 1, TITLE_DEPTH = 2,
              ABILITY_DEPTH = 5; // the character stands between them

constexpr Vec2 CARD_SIZE{300, 420};
constexpr float CARD_TEXT = 1.5f, WIDEST = .4f, SPIN_SCALE = .6f;
constexpr double SPIN_SEC = .4, GROW_SEC = .2;

TextStyle caption_style(float size, const Color& color)
{
    return {.size = size,
            .font = Font::TITLE,
            .color = color,
            .outline = std::max(10.f, std::floor(size / 6)),
            .outline_color = WHITE,
            .shadow = {.color = BLACK.with_alpha(.55f), .offset = {4, 5}}};
}

Task<> slide_in(Label& label, const Pace& pace, double delay, double hold)
{
    const Vec2 home = label.position();
    label.position(home - Vec2{80, 0}).opacity(0).pivot(LEFT_MIDDLE).scale(1.25f);
    co_await pace.wait(delay);
    co_await pace.tween(label).position(home, .18, BACK_OUT).opacity(1, .1).scale(1, .18, BACK_OUT);
    co_await pace.wait(hold - delay);
    co_await pace.tween(label).opacity(0, .2);
}

} // namespace

EvolveCaption::EvolveCaption(const Text& text)
    : title_(add<Label>(text.is_super ? "SUPER EVOLVE!!" : "EVOLVE!!",
                        caption_style(text.is_super ? SUPER_TITLE_SIZE : TITLE_SIZE,
                                      text.is_super ? SUPER_COLOR : COLOR))),
      width_(text.width)
{
    fill();
    title_pace_.speed(text.speed * text.title_haste);
    ability_pace_.speed(text.speed);
    title_.place({LEFT, 4, 0, 0}).depth(TITLE_DEPTH);
    std::string lines;
    for (const std::string& ability : text.abilities)
        lines += (lines.empty() ? "" : "\n") + ability;
    if (lines.empty())
        return;
    const float width = width_ + 120;
    float letters = 0; // as wide as Japanese ones
    for (const std::string& ability : text.abilities)
        letters += text_width(ability, caption_style(100, COLOR)) / 100;
    letters = std::max(1.f, letters);
    const float size =
        std::clamp(std::floor(width * 2 / letters), ABILITY_SIZE.from, ABILITY_SIZE.to);
    abilities_ = &add<Label>(lines, caption_style(size, text.is_super ? SUPER_COLOR : COLOR));
    abilities_->wrap(Wrap::PHRASES).size({width, 0}); // its height follows
    abilities_->place(BOTTOM_LEFT, {LEFT, -16, width, 0}).depth(ABILITY_DEPTH);
}

Rect EvolveCaption::free_band() const
{
    const float top = title_.position().y + title_.size().y;
    const float bottom = abilities_ ? abilities_->position().y : size().y - 36;
    return {LEFT, top, width_, std::max(0.f, bottom - top)};
}

Task<> EvolveCaption::play(double hold)
{
    if (abilities_)
        co_await all_of(slide_in(title_, title_pace_, 0, hold),
                        slide_in(*abilities_, ability_pace_, .08, hold));
    else
        co_await slide_in(title_, title_pace_, 0, hold);
    free();
}

// ---- The card

ShowcaseCard::ShowcaseCard(SlotView& slot, const Rect& band, float screen_height, bool is_super)
    : is_super_(is_super)
{
    box(slot.box()).pointer(Pointer::IGNORE);
    add<CardFace>(slot.face().info(), CARD_TEXT);
    if (is_super)
        add<EdgeAura>(EdgeAura::super_evolved());
    const float top = std::max(8.f, band.y - 50),
                bottom = std::min(screen_height - 12, band.y + band.h + 40);
    const float height = std::max(bottom - top, std::min(300.f, screen_height - top - 12));
    shown_scale_ = std::min(height / CARD_SIZE.y, band.w * WIDEST / CARD_SIZE.x);
    home_ = Vec2{band.x + 24, top} - CARD_SIZE * ((1 - shown_scale_) / 2);
    position(home_ - Vec2{160, 0}).size(CARD_SIZE).scale(shown_scale_ * SPIN_SCALE).opacity(0);
    depth(CARD_DEPTH);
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
    const Vec2 from = position(), to = cell.position() + cell.size() / 2 - CARD_SIZE / 2;
    const float large = scale().y, small = std::min(cell.w / CARD_SIZE.x, cell.h / CARD_SIZE.y);
    float imaged = 0;
    co_await pace.tween(*this).run(seconds, [&, this](float progress) {
        const float fallen = progress * progress;
        position(from + (to - from) * fallen).scale(large + (small - large) * fallen);
        if (progress - imaged >= .18f) {
            imaged = progress;
            leave_afterimage(*this, AURA, pace);
        }
    });
}

} // namespace ui
