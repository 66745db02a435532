/*
 * Draws buttons, follows presses on them and keeps one of a group down. `on_input` tracks `held_`,
 * and a release inside goes on to `press`, which moves the toggle, tells the group and emits the
 * signals. `state` picks the look from the flags at each drawing. `caption` and `icon_size` serve
 * both `content_size` and `draw_caption`, so measuring and drawing follow the same rules. A button
 * and its group point at each other, and whichever goes first clears the other's pointer.
 */
#include "kit/widgets/button.h"

#include "i18n/i18n.h"
#include "kit/tree/input_router.h"
#include "kit/widgets/theme.h"

#include <algorithm>

namespace kit {

namespace {

constexpr Color CHOSEN = rgb(0xe9b949);
constexpr Color DISABLED_CLOTH = rgb(0x1c194a, .92f), DISABLED_TEXT = rgb(0x8f8ab8);

} // namespace

// ---- Looks

ButtonLook ButtonLook::raised(Fill fill, const Color& text, float text_size, float radius)
{
    constexpr float LIGHTER = .15f, DARKER = .15f, SINK = 3;
    Box box = Box::raised(fill.top, radius);
    box.fill = fill;
    Box pressed = box.darkened(DARKER);
    pressed.shift = {0, SINK};
    pressed.shadow.offset.y = 1;
    Box disabled = box;
    disabled.fill = DISABLED_CLOTH;
    disabled.sheen = disabled.shade = 0;
    disabled.shadow = {};

    ButtonLook look;
    look.normal = {SharedBox(box), text, WHITE};
    look.hover = {SharedBox(box.lightened(LIGHTER)), text, WHITE};
    look.pressed = look.hover_pressed = {SharedBox(pressed), text, WHITE};
    look.disabled = {SharedBox(disabled), DISABLED_TEXT, WHITE.faded(.5f)};
    // The outline takes the button's own hue, very dark, so letters look cut from it. Dark letters
    // need none.
    const bool dark = text.r + text.g + text.b < 1;
    // Dark means that the three channels add up to less than 1: a grey of .2 gives .6 and gets no
    // outline, white gives 3 and gets one.
    look.text = {.size = text_size,
                 .weight = 800,
                 .color = text,
                 .outline = dark ? 0.f : 4.f,
                 .outline_color = (fill.bottom * .28f).with_alpha(1)};
    return look;
}

ButtonLook ButtonLook::quiet(const Box& box, const TextStyle& text)
{
    ButtonLook look;
    look.normal = {SharedBox(box), text.color, WHITE};
    look.hover = {SharedBox(box.lightened(.12f)), text.color, WHITE};
    Box down = box.darkened(.2f);
    if (down.border.largest() > 0)
        down.border_color = CHOSEN;
    look.pressed = look.hover_pressed = {SharedBox(down), text.color, WHITE};
    look.disabled = {SharedBox(box.darkened(.3f).faded(.6f)), text.color.faded(.45f),
                     WHITE.faded(.45f)};
    look.text = text;
    return look;
}

ButtonLook ButtonLook::bare(const TextStyle& text)
{
    ButtonLook look;
    look.text = text;
    // `caption` takes its colour from the state and not from `text`, so each state needs it; left
    // alone they would be white. Hover and disabled get their own colours afterwards.
    for (State* const state :
         {&look.normal, &look.hover, &look.pressed, &look.hover_pressed, &look.disabled})
        state->text = text.color;
    look.hover.text = text.color * 1.25f;
    look.disabled.text = text.color.faded(.45f);
    return look;
}

// ---- Button

Button::Button(std::string caption) : text_(std::move(caption))
{
    pointer(Pointer::TAKE);
    cursor(Cursor::HAND);
}

Button::Button(std::string caption, const ButtonLook& look) : Button(std::move(caption))
{
    this->look(look);
}

void Button::changed()
{
    redraw();
    content_changed();
}

Button& Button::text(std::string caption)
{
    // A typed caption is shown untranslated, so the same words may look different once `typed_` is
    // cleared.
    if (text_ != caption || typed_) {
        text_ = std::move(caption);
        typed_ = false;
        changed();
    }
    return *this;
}

Button& Button::as_typed(std::string caption)
{
    text(std::move(caption));
    typed_ = true;
    return *this;
}

Button& Button::look(const ButtonLook& look)
{
    look_ = std::make_unique<ButtonLook>(look);
    changed();
    return *this;
}

const ButtonLook& Button::look() const
{
    return look_ ? *look_ : theme().button;
}

Button& Button::icon(Texture icon)
{
    icon_ = std::move(icon);
    changed();
    return *this;
}

Button& Button::align(Align x)
{
    align_ = x;
    redraw();
    return *this;
}

Button& Button::wrap(Wrap wrap)
{
    wrap_ = wrap;
    changed();
    return *this;
}

Button& Button::shrink_to(float min_text_size)
{
    smallest_ = min_text_size;
    changed();
    return *this;
}

Button& Button::enabled(bool on)
{
    if (enabled_ == on)
        return *this;
    enabled_ = on;
    if (cursor() == (on ? Cursor::ARROW : Cursor::HAND)) // a pointer of its own stays
        cursor(on ? Cursor::HAND : Cursor::ARROW);
    // Otherwise a release after the button was disabled would still find it held and emit
    // `came_up`.
    if (!on)
        held_ = false;
    redraw();
    return *this;
}

Button& Button::toggles(bool on)
{
    toggles_ = on;
    return *this;
}

Button& Button::down(bool on)
{
    if (down_ != on) {
        down_ = on;
        redraw();
    }
    return *this;
}

Button& Button::group(ButtonGroup& group)
{
    group_ = &group;
    group.buttons_.push_back(this);
    return toggles();
}

Button::~Button()
{
    if (group_)
        std::erase(group_->buttons_, this);
}

void Button::press()
{
    if (!enabled_ || !is_alive())
        return;
    const Weak<Button> self = *this;
    // The member of a group that is down stays down when it is pressed again; then only `pressed`
    // is emitted.
    if (toggles_ && !(group_ && down_)) {
        down(!down_);
        if (group_)
            group_->choose(this);
        toggled.emit(down_);
    }
    if (self)
        pressed.emit();
}

// The order decides: disabled comes before all, then a press that is still over the button, then
// the toggle. When the pointer moves off while held, the button looks as it did before the press,
// without the hover.
const ButtonLook::State& Button::state() const
{
    const ButtonLook& look = this->look();
    if (!enabled_)
        return look.disabled;
    if (held_ && hovered())
        return look.pressed;
    const bool pointed = hovered() && !InputRouter::finger_gone();
    if (down_)
        return pointed ? look.hover_pressed : look.pressed;
    return pointed ? look.hover : look.normal;
}

void Button::on_input(InputEvent& event)
{
    if (event.is_press() && enabled_) {
        held_ = true;
        redraw();
        went_down.emit();
    } else if (event.is_release() && held_) {
        held_ = false;
        redraw();
        const Weak<Button> self = *this;
        came_up.emit();
        // The release ends the hold in any case, but presses only when it is not made up and lies
        // inside. A listener of `came_up` may have freed the button, hence `self` is asked first.
        if (self && !event.made_up && area().contains(event.local))
            press();
    }
}

void Button::on_hover(bool)
{
    redraw();
}

TextLayout Button::caption(float width) const
{
    TextStyle style = look().text;
    style.color = state().text;
    const std::string shown = typed_ ? text_ : tr(text_);
    // A width of 0 means no limit, as when `text_size` measures, so nothing is shrunk.
    if (smallest_ > 0 && width > 0)
        style.size = fitting_size(shown, style, width, smallest_);
    return TextLayout(shown, style, {wrap_ == Wrap::NONE ? 0 : width, wrap_, align_});
}

Texture Button::shown_icon() const
{
    if (icon_ || text_.empty() || wrap_ != Wrap::NONE || !look().icon_for)
        return icon_;
    // Gets the caption as it was given, before translation, so the icon does not depend on the
    // language.
    return look().icon_for(text_);
}

/// The picture beside the caption: no wider than the look allows, one chosen for the caption as
/// high as that.
Vec2 Button::icon_size() const
{
    constexpr float OF_TEXT = 1.15f;
    const Texture icon = shown_icon();
    if (!icon)
        return {};
    const float limit = icon_ ? look().icon_width : look().text.size * OF_TEXT;
    const Vec2 size = icon.size();
    // Scales both sides alike: 48 by 24 with a limit of 24 becomes 24 by 12. A limit of 0 leaves
    // the size alone.
    return limit > 0 && size.x > limit ? size * (limit / size.x) : size;
}

Vec2 Button::content_size() const
{
    const Sides margin = look().normal.box.get().margin;
    const Vec2 icon = icon_size();
    const float gap = icon.x > 0 && !text_.empty() ? look().icon_gap : 0;
    const float room = size().x - margin.size().x - icon.x - gap;
    const Vec2 text = text_.empty() ? Vec2{} : caption(std::max(room, 0.f)).size();
    // A caption that wraps or shrinks adapts to the width it gets, so it asks for none itself and
    // only its height counts. Otherwise the parts add up: text 60, icon 20, gap 6 and margins of
    // 10 on each side give 106.
    const float width = wrap_ != Wrap::NONE || smallest_ > 0 ? 0 : text.x;
    const Vec2 children = largest_child();
    const Vec2 needed = Vec2{std::max(width + icon.x + gap, children.x),
                             std::max(std::max(text.y, icon.y), children.y)} +
                        margin.size();
    return {std::max(needed.x, look().size.x), std::max(needed.y, look().size.y)};
}

void Button::on_resized()
{
    // A new width may break the lines elsewhere and so change the height.
    if (wrap_ != Wrap::NONE)
        content_changed();
}

void Button::draw(Painter& painter)
{
    const SharedBox& box = state().box;
    painter.box(box, area());
    // The margin of the normal look is used in every state, so the caption does not jump where
    // states have different margins; only the shift of a pressed box moves it.
    draw_caption(painter, area().shrunk(look().normal.box.get().margin).moved(box.get().shift));
}

void Button::draw_caption(Painter& painter, const Rect& room)
{
    const Vec2 icon = icon_size();
    const float gap = icon.x > 0 && !text_.empty() ? look().icon_gap : 0;
    const TextLayout text = text_.empty() ? TextLayout() : caption(room.w - icon.x - gap);
    // Icon, gap and text are aligned as one block: 20 + 6 + 40 in a room of 100 starts at 17 when
    // centred, with the text at 43.
    float x = room.x + aligned(align_, room.w, icon.x + gap + text.size().x);
    if (icon.x > 0)
        painter.picture(shown_icon(), {x, room.center().y - icon.y / 2, icon.x, icon.y},
                        state().icon);
    x += icon.x + gap;
    painter.text(text, {x, room.center().y - text.size().y / 2});
}

void Button::place_children()
{
    each_placed(
        [this](Control& child) { fit(child, area().shrunk(look().normal.box.get().margin)); });
}

// ---- Group

ButtonGroup::~ButtonGroup()
{
    // Buttons may outlive the group, and their destructor would reach into it through this
    // pointer.
    for (Button* const button : buttons_)
        button->group_ = nullptr;
}

const std::vector<Button*>& ButtonGroup::members() const
{
    // Freed buttons leave the list even before their destructor runs, so places count only living
    // ones. `group_` is cleared because the group no longer knows them.
    std::erase_if(buttons_, [](Button* button) {
        if (!button->is_alive())
            button->group_ = nullptr;
        return !button->is_alive();
    });
    return buttons_;
}

void ButtonGroup::choose(int index)
{
    int place = 0;
    // An index outside the group, such as -1, leaves none of them down.
    for (Button* const button : members())
        button->down(place++ == index);
}

void ButtonGroup::choose(const Button* pressed)
{
    const auto& buttons = members();
    const int index = int(std::find(buttons.begin(), buttons.end(), pressed) - buttons.begin());
    choose(index);
    chosen.emit(index);
}

int ButtonGroup::choice() const
{
    const auto& buttons = members();
    const auto down = std::find_if(buttons.begin(), buttons.end(),
                                   [](const Button* button) { return button->down(); });
    return down == buttons.end() ? -1 : int(down - buttons.begin());
}

} // namespace kit
