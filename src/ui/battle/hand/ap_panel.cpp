/*
 * Shows AP, hand count and gold on a panel, and what a considered card would leave of the AP. show
 * turns a Numbers into texts, colours and visibility, and then calls place_parts, which measures
 * those texts to size and place them. A resize of area_ runs place_parts again, without new
 * numbers.
 */
#include "ui/battle/hand/ap_panel.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "kit/drawing/painter.h"
#include "ui/look/palette.h"

#include <algorithm>

namespace ui {

using namespace kit;

namespace {

constexpr Fill GROUND{rgb(0x4a3010), rgb(0x2b1c08)};
constexpr Color LINE = rgb(0xffc740), HALO{1, .75f, .2f, .35f};
constexpr Color OUTLINE = rgb(0x1f0d00), SLASH = rgb(0xd9bf80);
constexpr Color NO_AP = rgb(0x948f85), GAINED_AP{1, .92f, .3f}, HAND = rgb(0xf2e6cc),
                HAND_FULL = rgb(0xff594d);
constexpr float AP_SIZE = 36, HAND_SIZE = 30, BELOW_GOLD = 25, BASELINE = 44;
constexpr Vec2 SPEND_ARROW{20, 24};
constexpr float SPEND_ROOM = 50; // kept free for it behind the AP
constexpr float SLASH_ROOM = 20;

TextStyle number_style(float size, const Color& color, float outline)
{
    return {.size = size,
            .weight = 800,
            .font = Font::NUMBER,
            .color = color,
            .outline = outline,
            .outline_color = OUTLINE};
}

} // namespace

/// An elbow arrow that hangs from the AP, and what would be left of them.
class ApPanel::SpendMark : public Fluent<SpendMark> {
public:
    SpendMark() { hide(); }

    void show_left(int ap)
    {
        // -1 stands for nothing to show, since 0 is a real remainder: a price of 3 out of 3 AP
        // shows 0.
        if (ap_ == ap)
            return;
        ap_ = ap;
        visible(ap >= 0).redraw();
    }

protected:
    void draw(Painter& painter) override
    {
        const Vec2 size = SPEND_ARROW;
        // With an arrow of 20 by 24, turn is 18: the line goes down to (5, 18) and right to (13,
        // 18). The head begins at x 11, so the two overlap and leave no gap.
        const float turn = size.y - 6;
        const Vec2 line[] = {{5, 1}, {5, turn}, {size.x - 7, turn}};
        const Vec2 head[] = {{size.x - 9, size.y - 13}, {size.x, turn}, {size.x - 9, size.y + 1}};
        const Vec2 middle = (head[0] + head[1] + head[2]) / 3;
        Vec2 dark[3];
        // Pushes the corners 2.5 away from the middle of the head; the larger triangle shows as a
        // dark rim behind it.
        std::transform(std::begin(head), std::end(head), dark,
                       [&](Vec2 corner) { return corner + (corner - middle).normalized() * 2.5f; });
        // Dark shapes come first. A line of 8 under one of 4 leaves 2 of outline on either side.
        painter.polyline(line, {.width = 8, .color = OUTLINE});
        painter.polygon(dark, OUTLINE);
        painter.polyline(line, {.width = 4, .color = AP_LEFT});
        painter.polygon(head, AP_LEFT);
        painter.text(format("%d", ap_), {size.x + 1, turn + 9}, number_style(26, AP_LEFT, 7));
    }

private:
    int ap_ = -1;
};

ApPanel::ApPanel()
    : area_(add<Control>()), ap_(area_.add<Label>()), slash_(area_.add<Label>()),
      hand_(area_.add<Label>()), gold_(area_.add<Label>()), spend_(area_.add<SpendMark>())
{
    Box box;
    box.fill = GROUND;
    box.border = 2;
    box.border_color = LINE;
    box.radius = 8;
    box.margin = {12, 0};
    box.glow = {HALO, {}, 6};
    this->box(std::move(box)).min_size({200, 64});

    ap_.style(number_style(AP_SIZE, AP, 10));
    slash_.as_typed("/").style(number_style(24, SLASH, 6));
    hand_.style(number_style(HAND_SIZE, HAND, 6));
    gold_.style(number_style(14, AP, 4))
        .align(END, BEGIN)
        .span({.5f, 0, .5f, 1}, {14, 1, 0, 0})
        .tooltip("GOLDはターン終了時に道具と替わる。1ならブロンズ、4ならレジェンド。")
        .pointer(Pointer::PASS)
        .hide();
    area_.resized.connect(this, &ApPanel::place_parts);
}

void ApPanel::show(const Numbers& numbers)
{
    // numbers_ begins as a default Numbers, so without the look at the text a first call with
    // those same values would leave the labels blank.
    if (numbers == numbers_ && !ap_.text().empty())
        return;
    numbers_ = numbers;
    const bool short_of_ap = numbers.price > numbers.ap;
    // The order decides: too little AP goes before a gain, and a gain before the colour for 0.
    ap_.as_typed(format("AP %d", numbers.ap))
        .color(short_of_ap       ? AP_LEFT
               : numbers.gaining ? GAINED_AP
               : numbers.ap == 0 ? NO_AP
                                 : AP);
    hand_.text(format(tr("手 %d"), numbers.hand)).color(numbers.hand_full ? HAND_FULL : HAND);
    gold_.as_typed(format("GOLD %d", numbers.gold)).visible(numbers.gold > 0);
    // 7 AP and a price of 3 show 4. No price, or one above the AP, gives -1 and hides the mark.
    spend_.show_left(numbers.price > 0 && !short_of_ap ? numbers.ap - numbers.price : -1);
    place_parts();
}

/// All on one baseline, and smaller where long numbers need it. What is left hangs from the end of
/// the AP; the slash stands in the middle of the room that stays.
void ApPanel::place_parts()
{
    const float room = area_.size().x - SPEND_ROOM - SLASH_ROOM;
    const float hand_size = gold_.visible() ? BELOW_GOLD : HAND_SIZE;
    const auto natural = [](const Label& label, float size) {
        TextStyle style = label.style();
        style.size = size;
        return text_width(tr(label.text()), style);
    };
    // Measured at full size, not at the present one, so repeated calls do not shrink the text
    // further. Room for 120 and natural widths of 100 and 60 give .75.
    const float scale =
        std::clamp(room / (natural(ap_, AP_SIZE) + natural(hand_, hand_size)), .4f, 1.f);
    const auto stand = [](Label& label, float x) {
        label.place({x, BASELINE - label.layout().lines().front().baseline, 0, 0});
    };
    // The sizes must be set before the layouts are asked for widths, as the places below depend on
    // them.
    ap_.text_size(AP_SIZE * scale);
    hand_.text_size(hand_size * scale);
    const float ap_end = ap_.layout().size().x;
    const float hand_begin = area_.size().x - hand_.layout().size().x;
    stand(ap_, 0);
    stand(hand_, hand_begin);
    // If the AP ends at 60, the hand begins at 150 and the slash is 10 wide, it goes to 125, and
    // its middle to 130, halfway between 110 and 150.
    stand(slash_, (ap_end + SPEND_ROOM + hand_begin - slash_.layout().size().x) / 2);
    spend_.position({ap_end + 2, BASELINE - 12 * scale});
}

} // namespace ui
