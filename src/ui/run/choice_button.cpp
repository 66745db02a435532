#include "ui/run/choice_button.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "kit/drawing/text_layout.h"
#include "kit/widgets/label.h"
#include "ui/card/prize_tile.h"
#include "ui/look/ember_ui.h"
#include "ui/look/text_styles.h"

namespace ui {

using namespace kit;

namespace {

constexpr Color SECRET = rgb(0xb98bff), RED = rgb(0xb83a4a), DARK = rgb(0x0a0820, .62f),
                DARK_RED = rgb(0x4a1428, .86f);
constexpr float CARDS_BUTTON = 130;

ButtonLook look_of(const run::EventOpen::Choice& choice)
{
    const Color ground = choice.declines ? DARK_RED : DARK;
    Box box{.fill = ground, .border = 3, .radius = 10};
    box.border_color = choice.hidden ? SECRET : choice.declines ? RED : CLEAR;
    ButtonLook look;
    look.normal.box.set(box);
    Box lit = box;
    lit.fill = choice.declines ? Fill(rgb(0x6a1c34, .95f)) : Fill{rgb(0x2c2968, .95f), DARK};
    lit.border_color = BRIGHT_GOLD;
    lit.glow = {GOLD.with_alpha(.45f), {}, 14};
    look.hover.box.set(lit);
    look.pressed.box.set(lit.darkened(.15f));
    look.hover_pressed = look.pressed;
    look.disabled.box.set(box.faded(.6f));
    return look;
}

} // namespace

ChoiceButton::ChoiceButton(const run::EventOpen::Choice& choice, bool compact, const Color& text)
    : Fluent("", look_of(choice)), cards_(cards_to_see(choice.gives))
{
    const std::string detail =
        choice.hidden && choice.detail.empty() ? tr("隠し選択肢") : choice.detail;
    const std::string error = choice.error.empty() ? "" : "(" + choice.error + ")";
    const std::string below = detail + (detail.empty() || error.empty() ? "" : "   ") + error;
    const float height = compact ? (below.empty() ? 50.f : 62.f) : (below.empty() ? 58.f : 74.f);
    min_size({WIDTH, height}).enabled(choice.error.empty()).cursor(Cursor::HAND);

    const float right = cards_.empty() ? 16 : CARDS_BUTTON + 24;
    const float size = compact ? 22 : 25;
    const Color plain = choice.declines ? TEXT : text;
    Control& body = add<Control>(); // a button places what is directly in it
    Control& words = body.add<Control>();
    words.fill({20, 0, right, 0}).opacity(enabled() ? 1 : .55f);
    const float block = size * 1.3f + (below.empty() ? 0 : 24);
    Label& main = words.add<Label>();
    main.as_typed((choice.hidden ? "★ " : "") + choice.text)
        .style(strong_style(size, plain))
        .shrink_to(15)
        .span({0, .5f, 1, 0}, {0, -block / 2, 0, block / 2 - size * 1.3f});
    if (!below.empty())
        words.add<Label>()
            .as_typed(below)
            .style(body_style(17, !error.empty()  ? ATTACK
                                  : choice.hidden ? SECRET.lightened(.35f)
                                                  : mix(plain, SECOND_TEXT, .6f)))
            .shrink_to(12)
            .span({0, .5f, 1, 0}, {0, block / 2 - 24, 0, -block / 2});

    if (!cards_.empty()) {
        Button& look = body.add<Button>("カードを見る", EmberUi::button(ButtonSize::SMALL, 16));
        look.place(RIGHT_MIDDLE, {-CARDS_BUTTON - 12, -20, CARDS_BUTTON, 40});
        look.pressed.connect(this, [this] { cards_wanted.emit(); });
    }
}

std::string choice_info_text(const run::EventOpen::Choice& choice)
{
    std::string text;
    for (const run::Prize& gift : choice.gives) {
        const PrizeText prize = describe(gift);
        text += format("\n[color=#9fd8ff]%s[/color]\n%s",
                       format(tr("%s「%s」"), prize.kind, escape_markup(prize.name)),
                       escape_markup(prize.text));
    }
    return text.empty() ? text : "[color=#ffe08a]" + escape_markup(choice.text) + "[/color]" + text;
}

} // namespace ui
