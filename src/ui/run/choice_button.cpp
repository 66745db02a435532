/*
 * Builds the button for one choice of an event, and the markup that explains its gifts. The
 * constructor settles look, height, words and whether it can be pressed; these do not follow later
 * changes of the choice. `draw` puts an edge below and a sheen and arrow above what `Button`
 * paints, and `on_hover` passes the text colour on to the caption, which is a label of its own.
 */
#include "ui/run/choice_button.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "kit/drawing/text_layout.h"
#include "kit/widgets/label.h"
#include "kit/widgets/row.h"
#include "ui/card/prize_text.h"
#include "ui/look/ember_ui.h"
#include "ui/look/text_styles.h"

namespace ui {

using namespace kit;

namespace {

constexpr Color SECRET = rgb(0xb98bff), RED_LINE = rgb(0xb8506a);
constexpr Color LINE = rgb(0x8f89d0), ARROW = rgb(0xb9b3f0), EDGE = rgb(0x0d0a26);
constexpr Fill RAISED{rgb(0x3a3680, .85f), rgb(0x231f58, .85f)},
    LIT{rgb(0x57509f, .93f), rgb(0x332d78, .93f)}, RED{rgb(0x5c2140, .88f), rgb(0x38122c, .88f)},
    LIT_RED{rgb(0x7c2c4c, .95f), rgb(0x501a38, .95f)};
constexpr float RADIUS = 12, EDGE_HEIGHT = 6, LEFT = 26, ARROW_AT = 44, CARDS_BUTTON = 130;

ButtonLook look_of(const run::EventOpen::Choice& choice, const Color& text)
{
    // The fill tells whether the choice declines, the border first whether it is hidden. One that
    // is both is red with a violet border 3 wide.
    Box box{.fill = choice.declines ? RED : RAISED,
            .border = choice.hidden ? 3.f : 2.f,
            .border_color = choice.hidden     ? SECRET
                            : choice.declines ? RED_LINE
                                              : LINE,
            .radius = RADIUS,
            .shadow = {SHADOW, {0, 10}, 14}};
    ButtonLook look;
    look.normal = {SharedBox(box), text, choice.hidden ? SECRET.lightened(.35f) : ARROW};
    // A copy of the normal box, so radius and shadow stay the same and only fill, border and glow
    // change under the pointer.
    Box lit = box;
    lit.fill = choice.declines ? LIT_RED : LIT;
    lit.border = 3;
    lit.border_color = BRIGHT_GOLD;
    lit.glow = {rgb(0xffd36b, .4f), {}, 22};
    look.hover = {SharedBox(lit), TITLE_TEXT, BRIGHT_GOLD};
    look.pressed = {SharedBox(lit.darkened(.2f)), TITLE_TEXT, BRIGHT_GOLD};
    look.hover_pressed = look.pressed;
    Box flat = box.darkened(.45f); // lies on the ground: nothing to press
    flat.border_color = LINE.with_alpha(.35f);
    flat.shadow = {};
    look.disabled = {SharedBox(flat), text, CLEAR};
    return look;
}

/// So that all choices of an event fit below its words.
struct Measures {
    float height, plain_height; // with and without a second line
    float text, detail;
};

// Three sizes: up to three choices are 94 high, four are 78, five or more are 64. Without a second
// line they are 74, 64 and 54.
Measures measures_for(int choices)
{
    if (choices <= 3)
        return {94, 74, 25, 17};
    return choices == 4 ? Measures{78, 64, 23, 16} : Measures{64, 54, 21, 15};
}

} // namespace

ChoiceButton::ChoiceButton(const run::EventOpen::Choice& choice, int choices, const Color& text)
    : Fluent("", look_of(choice, text)), cards_(cards_to_see(choice.gives))
{
    // A hidden choice without a detail gets a standard one, so it has a second line in any case.
    const std::string detail =
        choice.hidden && choice.detail.empty() ? tr("隠し選択肢") : choice.detail;
    // The error stands in brackets, unless it already ends with one: "a" becomes "(a)", while "a
    // (b)" stays.
    const std::string error = choice.error.empty() || choice.error.ends_with(')')
                                  ? choice.error
                                  : "(" + choice.error + ")";
    // The gap is added only between two parts that both have text.
    const std::string below = detail + (detail.empty() || error.empty() ? "" : "   ") + error;
    const Measures measures = measures_for(choices);
    min_size({WIDTH, below.empty() ? measures.plain_height : measures.height});
    // Any error disables the button. This has to come before the words are built, since their
    // opacity asks `enabled()`.
    enabled(choice.error.empty()).cursor(Cursor::HAND);

    // Room for the arrow, and for the inner button if there is one: 44 + 12 = 56 without cards, 56
    // + 130 + 12 = 198 with them.
    const float right = ARROW_AT + 12 + (cards_.empty() ? 0 : CARDS_BUTTON + 12);
    Control& body = add<Control>(); // a button places what is directly in it
    Column& words = body.add<Column>(0);
    words.align(CENTER).fill({LEFT, 0, right, 0}).opacity(enabled() ? 1 : .55f);
    caption_ = &words.add<Label>();
    caption_->as_typed((choice.hidden ? "★ " : "") + choice.text)
        .style(strong_style(measures.text, text))
        .shrink_to(15);
    if (!below.empty())
        words.add<Label>()
            .as_typed(below)
            .style(body_style(measures.detail, !error.empty()  ? ATTACK
                                               : choice.hidden ? SECRET.lightened(.35f)
                                                               : rgb(0xe6e1ff)))
            .wrap(Wrap::PHRASES)
            .shrink_to(12);

    if (!cards_.empty()) {
        Button& look = body.add<Button>("カードを見る", EmberUi::button(ButtonSize::SMALL, 16));
        // Ends 56 from the right edge, just before the arrow, and leaves a gap of 12 to the words.
        look.place(RIGHT_MIDDLE, {-CARDS_BUTTON - ARROW_AT - 12, -20, CARDS_BUTTON, 40});
        look.pressed.connect(this, [this] { cards_wanted.emit(); });
    }
}

void ChoiceButton::draw(Painter& painter)
{
    // Painted first and 6 lower, so only a strip shows below the button and makes it look thick. A
    // disabled one lies flat and has none.
    if (enabled())
        painter.rect({0, EDGE_HEIGHT, size().x, size().y}, EDGE, RADIUS);
    Button::draw(painter);
    if (!enabled())
        return;
    painter.rect({8, 5, size().x - 16, size().y * .36f},
                 {WHITE.with_alpha(.11f), WHITE.with_alpha(.02f)}, 8);
    const float x = size().x - ARROW_AT + 3, y = size().y / 2;
    const Vec2 arrow[] = {{x, y - 13}, {x + 16, y}, {x, y + 13}};
    // The outline goes first; the fill then covers its inner half.
    painter.polyline(arrow, {.width = 4, .color = INK, .closed = true});
    painter.polygon(arrow, state().icon);
}

void ChoiceButton::on_hover(bool hovered)
{
    // The base goes first, so that `state()` already gives the new colours.
    Button::on_hover(hovered);
    caption_->color(state().text);
}

std::string choice_info_text(const run::EventOpen::Choice& choice)
{
    std::string text;
    for (const run::Prize& gift : choice.gives) {
        const PrizeText prize = describe(gift);
        // Names and texts are escaped because the result is read as markup; a bracket in them
        // would otherwise act as a tag.
        text += format("\n[color=#9fd8ff]%s[/color]\n%s",
                       format(tr("%s「%s」"), prize.kind, escape_markup(prize.name)),
                       escape_markup(prize.text));
    }
    if (choice.changes_luck)
        text += "\n" + tr("運が高いほど戦闘の報酬がよくなり、レジェンドや上等な印が出やすい。");
    // Each part begins with a line break, so the heading can be put straight in front. With no
    // parts there is no heading either.
    return text.empty() ? text : "[color=#ffe08a]" + escape_markup(choice.text) + "[/color]" + text;
}

} // namespace ui
