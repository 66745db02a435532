/*
 * A button that leaves its own caption empty and draws two lines of mixed sizes over the button's
 * box, with the damage added when there is any.
 */
#include "ui/battle/header/restore_button.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "kit/drawing/painter.h"
#include "ui/look/raised_button_style.h"

namespace ui {

using namespace kit;

namespace {

constexpr Color FILL{.25f, .29f, .38f};

} // namespace

RestoreButton::RestoreButton() : Fluent("", RaisedButtonStyle::look(FILL, TEXT, 20))
{
    min_size({130, 64});
}

void RestoreButton::price(int damage)
{
    // Callers may set the price as often as they like; only a change costs a redraw.
    if (damage == damage_)
        return;
    damage_ = damage;
    redraw();
}

void RestoreButton::draw(Painter& painter)
{
    Button::draw(painter);
    TextStyle style = look().text;
    style.color = state().text;
    const std::string text =
        damage_ > 0 ? format(tr("[font_size=12]ターンの初めに[/font_size]\n"
                                "戻す[font_size=12] (%dダメージ)[/font_size]"),
                             damage_)
                    : std::string(tr("[font_size=12]ターンの初めに[/font_size]\n戻す"));
    const TextLayout lines(parse_markup(text, style, style), {.width = size().x, .align = CENTER});
    // Centres the block by its measured height: 40 in a button of 64 starts at 12. The shift makes
    // the text move along with the box.
    painter.text(lines, Vec2{0, (size().y - lines.size().y) / 2} + state().box.get().shift);
}

} // namespace ui
