/*
 * Builds the boxes and button looks of the skin from nine-patch pictures in FOLDER. The functions
 * for panels and the bubble differ just in picture, corner and margin and go through box(), as
 * button_box() does for the states of a button. button() fills a whole look, which choice() and
 * danger() take and partly overwrite, so a change there reaches them too; tile() starts from an
 * empty one. Banner and Divider are controls that use pictures of the same skin.
 */
#include "ui/look/ember_ui.h"

#include "kit/drawing/painter.h"
#include "ui/look/button_icons.h"
#include "ui/look/text_styles.h"

namespace ui {

using namespace kit;

namespace {

constexpr const char* FOLDER = "assets/ui/storybook/";
constexpr Color MUTED = rgb(0xa7a1d2), DANGER_TEXT = rgb(0xff9a8a);

struct SizeLook {
    const char* name;
    float corner;
    Vec2 size;
};
// In the order of ButtonSize, whose value is the index here. The name becomes part of the file
// name, as in btn_wide_hover, and the corner also sets the side margin.
constexpr SizeLook SIZES[] = {
    {"small", 14, {}}, {"standard", 18, {180, 48}}, {"wide", 18, {260, 56}}};
constexpr Vec2 CHOICE_SIZE{80, 40};

SharedBox button_box(ButtonSize size, const char* state, bool down = false)
{
    const SizeLook& look = SIZES[size_t(size)];
    // Top and bottom add up to 14 either way, so pressing moves the caption 2 down without
    // changing the height.
    const float side = look.corner + 4;
    // The caption sinks with the button.
    return SharedBox(EmberUi::box(std::string("btn_") + look.name + "_" + state, look.corner,
                                  down ? Sides{side, 8, side, 6} : Sides{side, 6, side, 8}));
}

} // namespace

// ---- Boxes

Texture EmberUi::texture(std::string_view name)
{
    return Texture::load(FOLDER + std::string(name) + ".png");
}

Box EmberUi::box(std::string_view name, float corner, Sides margin)
{
    // Replaces negative sides one at a time: with corner 12, {-1, 5, -1, 0} becomes {12, 5, 12,
    // 0}.
    for (float* const side : {&margin.left, &margin.top, &margin.right, &margin.bottom})
        if (*side < 0)
            *side = corner;
    return Box::nine_patch(texture(name), corner, margin);
}

Texture EmberUi::icon(std::string_view name, float pixels)
{
    const std::string file(name);
    // If the small folder lacks the name, the large picture serves at this size too.
    if (pixels <= 40)
        if (Texture small = texture("icons/32/" + file))
            return small;
    return texture("icons/" + file);
}

Box EmberUi::panel(float margin)
{
    return box("panel_ornate", 26, margin);
}

Box EmberUi::plain_panel(float margin)
{
    return box("panel_plain", 18, margin);
}

Box EmberUi::inset_panel(float margin)
{
    return box("panel_inset", 14, margin);
}

Box EmberUi::bubble(Sides margin)
{
    return box("tooltip", 12, margin);
}

// ---- Buttons

ButtonLook EmberUi::button(ButtonSize size, float text_size)
{
    ButtonLook look;
    look.normal = {button_box(size, "normal"), TEXT, TEXT};
    look.hover = {button_box(size, "hover"), WHITE, WHITE};
    look.pressed =
        look.hover_pressed = {button_box(size, "pressed", true), BRIGHT_GOLD, BRIGHT_GOLD};
    look.disabled = {button_box(size, "disabled"), MUTED.faded(.6f), MUTED.faded(.6f)};
    look.text = {
        .size = text_size, .weight = 800, .color = TEXT, .outline = 4, .outline_color = INK};
    look.icon_gap = 8;
    look.icon_for = ButtonIcons::icon_for;
    look.size = SIZES[size_t(size)].size;
    return look;
}

ButtonLook EmberUi::choice(float text_size)
{
    Box flat;
    flat.fill = {rgb(0x37347c), rgb(0x2b2868)};
    flat.border = 1;
    flat.border_color = rgb(0x6d6ab8);
    flat.radius = 8;
    flat.margin = {18, 7};
    Box chosen = flat;
    chosen.fill = {rgb(0x5d68c8), rgb(0x444fa6)};
    chosen.border = 2;
    chosen.border_color = GOLD;
    chosen.glow = {GOLD.with_alpha(.35f), {}, 6};
    Box disabled = flat.darkened(.4f).faded(.6f);

    // The text style, gap, icons and the colours of states that aren't pressed stay those of a
    // small button; the boxes, the pressed colours and the size are replaced.
    ButtonLook look = button(ButtonSize::SMALL, text_size);
    look.size = CHOICE_SIZE;
    look.normal.box = SharedBox(flat);
    look.hover.box = SharedBox(flat.lightened(.12f));
    look.pressed = look.hover_pressed = {SharedBox(chosen), TITLE_TEXT, TITLE_TEXT};
    look.disabled.box = SharedBox(disabled);
    return look;
}

ButtonLook EmberUi::danger(ButtonSize size, float text_size)
{
    ButtonLook look = button(size, text_size);
    // Pressed and disabled keep the gold and muted colours of button().
    look.normal.text = look.normal.icon = look.hover.text = look.hover.icon = DANGER_TEXT;
    return look;
}

ButtonLook EmberUi::tile(const Box& box, const Box& hover)
{
    ButtonLook look;
    // Once pressed, the tile drops from its hover box back to the plain one.
    look.normal.box = look.pressed.box = look.hover_pressed.box = look.disabled.box =
        SharedBox(box);
    look.hover.box = SharedBox(hover);
    look.text = body_style(16);
    return look;
}

// ---- Parts of panels

Banner::Banner(std::string text, float text_size, float min_width)
    : label_(add<Label>(std::move(text), title_style(text_size)))
{
    box(EmberUi::box("header_banner", 20, {44, 8, 44, 10}));
    min_size({min_width, 56});
    pointer(Pointer::IGNORE);
    label_.align(CENTER);
}

Banner& Banner::text(std::string text)
{
    label_.text(std::move(text));
    return *this;
}

Divider::Divider() : ornament_(EmberUi::texture("divider"))
{
    expand_x();
}

Vec2 Divider::content_size() const
{
    return {0, ornament_ ? ornament_.size().y : 8};
}

void Divider::draw(Painter& painter)
{
    // At width 400 with an ornament 100 wide, the lines run from 0 to 150 and from 250 to 400.
    // Without an ornament half is 0 and they meet in the middle.
    const Vec2 middle = size() / 2;
    const float half = ornament_ ? ornament_.size().x / 2 : 0;
    const Color line = GOLD.faded(.55f);
    painter.rect({0, middle.y - .5f, middle.x - half, 1}, line);
    painter.rect({middle.x + half, middle.y - .5f, middle.x - half, 1}, line);
    if (ornament_)
        painter.picture(ornament_, Rect::around(middle, ornament_.size()));
}

} // namespace ui
