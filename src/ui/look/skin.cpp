/*
 * Turns named pictures into boxes, boxes into button looks, and some of these into the theme of
 * the whole program. Every skin box goes through skin_box(), which finds its picture by name in
 * one folder. The choice and danger buttons start from skin_button() and change only text and icon
 * colours. Banner and Divider are controls made from the same pictures. install_look() comes last
 * and hands the default styles to the toolkit, so controls that set no look of their own can use
 * them.
 */
#include "ui/look/skin.h"

#include "base/resources.h"
#include "kit/painter.h"
#include "kit/theme.h"

namespace ui {

using namespace kit;

namespace {

constexpr const char* FOLDER = "assets/ui/storybook/";
constexpr const char* MONEY_FONT = "assets/ui/money_icon.ttf";
constexpr Color MUTED = rgb(0xa7a1d2), DANGER_TEXT = rgb(0xff9a8a), SELECTED = rgb(0xffd36b);

struct SizeLook {
    const char* name;
    float corner;
};
// Indexed by ButtonSize, so the order has to match that enum. The names are part of the picture
// names, as in "btn_small_hover".
constexpr SizeLook SIZES[] = {{"small", 14}, {"standard", 18}, {"wide", 18}};

SharedBox button_box(ButtonSize size, const char* state, bool down = false)
{
    const SizeLook& look = SIZES[size_t(size)];
    // For a small button the side is 14 + 4 = 18. Top and bottom are 6 and 8, or 8 and 6 when
    // down: the sum stays 14, so the button keeps its height while the caption moves by 2.
    const float side = look.corner + 4;
    // The caption sinks with the button.
    return SharedBox(skin_box(std::string("btn_") + look.name + "_" + state, look.corner,
                              down ? Sides{side, 8, side, 6} : Sides{side, 6, side, 8}));
}

} // namespace

// --- Texts -----------------------------------------------------------------

TextStyle title_style(float size)
{
    return {
        .size = size, .font = Font::TITLE, .color = TITLE_TEXT, .outline = 6, .outline_color = INK};
}

TextStyle body_style(float size)
{
    // Rounded to whole units: size 14 gives 1.12, so 1, and size 20 gives 1.6, so 2.
    return {.size = size, .weight = 500, .color = TEXT, .line_gap = std::round(size * .08f)};
}

TextStyle strong_style(float size, const Color& color)
{
    return {.size = size, .weight = 800, .color = color, .outline = 3, .outline_color = INK};
}

// --- Boxes -----------------------------------------------------------------

Texture skin_picture(std::string_view name)
{
    return Texture::load(FOLDER + std::string(name) + ".png");
}

Box skin_box(std::string_view name, float corner, Sides margin)
{
    // Each side is replaced on its own: with a corner of 12, a margin of -1 becomes 12, while 0
    // stays 0.
    for (float* const side : {&margin.left, &margin.top, &margin.right, &margin.bottom})
        if (*side < 0)
            *side = corner;
    return Box::nine_patch(skin_picture(name), corner, margin);
}

Box ornate_panel(float margin)
{
    return skin_box("panel_ornate", 26, margin);
}
Box plain_panel(float margin)
{
    return skin_box("panel_plain", 18, margin);
}
Box inset_panel(float margin)
{
    return skin_box("panel_inset", 14, margin);
}
Box bubble_box(Sides margin)
{
    return skin_box("tooltip", 12, margin);
}

// --- Buttons ---------------------------------------------------------------

ButtonLook skin_button(ButtonSize size, float text_size)
{
    ButtonLook look;
    look.normal = {button_box(size, "normal"), TEXT, TEXT};
    look.hover = {button_box(size, "hover"), WHITE, WHITE};
    // Both pressed states are the same, so moving the pointer off or onto a button that is down
    // changes nothing.
    look.pressed =
        look.hover_pressed = {button_box(size, "pressed", true), BRIGHT_GOLD, BRIGHT_GOLD};
    look.disabled = {button_box(size, "disabled"), MUTED.faded(.6f), MUTED.faded(.6f)};
    look.text = {
        .size = text_size, .weight = 800, .color = TEXT, .outline = 4, .outline_color = INK};
    look.icon_gap = 8;
    return look;
}

ButtonLook choice_button(float text_size)
{
    ButtonLook look = skin_button(ButtonSize::SMALL, text_size);
    // Hover and disabled keep the colours of the usual button; only the resting and the pressed
    // states differ.
    look.normal.text = look.normal.icon = MUTED;
    look.pressed.text = look.pressed.icon = look.hover_pressed.text = look.hover_pressed.icon =
        SELECTED;
    return look;
}

ButtonLook danger_button(ButtonSize size, float text_size)
{
    ButtonLook look = skin_button(size, text_size);
    // The pressed states stay gold as on other buttons.
    look.normal.text = look.normal.icon = look.hover.text = look.hover.icon = DANGER_TEXT;
    return look;
}

ButtonLook raised_button(const Color& fill, const Color& text, float text_size, float radius)
{
    return ButtonLook::raised({fill.lightened(.06f), fill.darkened(.08f)}, text, text_size, radius);
}

ButtonLook tile_button(const Box& box, const Box& hover)
{
    ButtonLook look;
    // Four states share one box, so only hovering changes what is seen of the tile's box.
    look.normal.box = look.pressed.box = look.hover_pressed.box = look.disabled.box =
        SharedBox(box);
    look.hover.box = SharedBox(hover);
    look.text = body_style(16);
    return look;
}

// --- Parts of panels -------------------------------------------------------

Banner::Banner(std::string text, float text_size, float min_width)
    : label_(add<Label>(std::move(text), title_style(text_size)))
{
    box(skin_box("header_banner", 20, {44, 8, 44, 10}));
    min_size({min_width, 56});
    pointer(Pointer::IGNORE);
    label_.align(CENTER);
}

Banner& Banner::text(std::string text)
{
    label_.text(std::move(text));
    return *this;
}

Divider::Divider() : ornament_(skin_picture("divider"))
{
    expand_x();
}

Vec2 Divider::content_size() const
{
    // Asks for no width, as the divider expands to what it is given. Without the picture it is 8
    // high and draws only the lines.
    return {0, ornament_ ? ornament_.size().y : 8};
}

void Divider::draw(Painter& painter)
{
    const Vec2 middle = size() / 2;
    // The lines stop at the ornament: in a width of 300 with one 60 wide, they run from 0 to 120
    // and from 180 to 300. Without it, half is 0 and they meet.
    const float half = ornament_ ? ornament_.size().x / 2 : 0;
    const Color line = GOLD.faded(.55f);
    painter.rect({0, middle.y - .5f, middle.x - half, 1}, line);
    painter.rect({middle.x + half, middle.y - .5f, middle.x - half, 1}, line);
    if (ornament_)
        painter.picture(ornament_, Rect::around(middle, ornament_.size()));
}

// --- All at once -----------------------------------------------------------

void install_look()
{
    // Keeps a second call from prepending the font again. It is set even if the font was not
    // found, so the search happens once.
    static bool fonts_ready = false;
    if (!fonts_ready)
        if (const std::string money = base::resource_path(MONEY_FONT);
            base::resource_exists(MONEY_FONT))
            prepend_font(money);
    fonts_ready = true;

    // Starts from the present theme, so that whatever is not set below stays as it was.
    Theme theme = kit::theme();
    theme.text = body_style();
    theme.bold_text = theme.text;
    theme.bold_text.weight = 800;
    theme.button = skin_button(ButtonSize::SMALL, 16);
    theme.tooltip = SharedBox(bubble_box({14, 10}));
    theme.tooltip_text = body_style();
    theme.link = LINK;
    set_theme(std::move(theme));
}

} // namespace ui
