/*
 * Holds the one look that widgets fall back on. The theme is built by make_default when something
 * first asks for it: text, button and link styles are set there, and one setter for each group of
 * widgets fills in the boxes. The setters mostly shape a local box, store it, then alter the same
 * box for the next state, so the order of their lines decides what each state inherits. set_theme
 * replaces the value in place and walks the tree, so a reference from theme() stays good but shows
 * the new look afterwards.
 */
#include "kit/widgets/theme.h"

#include "kit/tree/tree.h"

namespace kit {

namespace {

constexpr Color INK = rgb(0x17102e);
constexpr Color TEXT = rgb(0xfff3d2);
constexpr Color GOLD = rgb(0xe9b949);
constexpr Color BRIGHT_GOLD = rgb(0xffe08a);
constexpr Color SHADOW = rgb(0x05031a, .55f);
constexpr Fill CLOTH{rgb(0x2c2968, .93f), rgb(0x1c194a, .93f)};
constexpr TextStyle ENTRY{
    .size = 16, .weight = 500, .color = TEXT}; // of menus, lists and boxes to tick

// Text fields and tick boxes both start from this. It comes back by value, so a caller can alter
// its box without touching the other's.
Box field_box()
{
    Box box;
    box.fill = rgb(0x100c2c, .9f);
    box.border = 1;
    box.border_color = rgb(0x6d67a8);
    box.radius = 6;
    box.margin = {10, 6};
    return box;
}

// Needs theme.text to be set already, because the tooltip's text style is copied from it. Tooltip
// and popup start as copies of the panel: a change to its radius, shadow or border colour reaches
// all three.
void set_panels(Theme& theme)
{
    Box panel;
    panel.fill = CLOTH;
    panel.border = 2;
    panel.border_color = GOLD;
    panel.radius = 8;
    panel.margin = 12;
    panel.shadow = {SHADOW, {0, 5}, 8};
    theme.panel = SharedBox(panel);

    Box tip = panel;
    tip.fill = rgb(0x1a1644, .96f);
    tip.border = 1;
    tip.margin = {12, 8};
    theme.tooltip = SharedBox(tip);
    theme.tooltip_text = theme.text;

    Box popup = panel;
    popup.border = 1;
    popup.margin = 6;
    theme.popup = SharedBox(popup);
}

void set_bar(Theme& theme)
{
    Box groove;
    groove.fill = INK;
    groove.border = 1.5f;
    groove.border_color = GOLD;
    groove.radius = 7;
    groove.margin = 3;
    Box fill;
    fill.fill = {rgb(0xff8a6a), rgb(0xc23a36)};
    fill.radius = 4.5f;
    fill.margin = {2, 5};
    theme.bar = {SharedBox(groove), SharedBox(fill)};
}

void set_fields(Theme& theme)
{
    Box field = field_box();
    theme.field = SharedBox(field);
    // Only the border differs from the resting field; fill, radius and margin carry over.
    field.border = 2;
    field.border_color = GOLD;
    theme.focused_field = SharedBox(field);
    theme.selection = rgb(0x6158c4);
    theme.placeholder = rgb(0x8f89c4);
}

void set_rows_and_tabs(Theme& theme)
{
    Box row;
    row.radius = 5;
    row.margin = {10, 5};
    // Comes before any fill is set, so the resting row is given a box without one. It also assigns
    // the whole look, so the hover and pressed boxes have to follow it or they would be
    // overwritten.
    theme.row = ButtonLook::quiet(row, ENTRY);
    row.fill = rgb(0x5a52b8, .45f);
    theme.row.hover.box = SharedBox(row);
    row.fill = rgb(0x5a52b8, .9f);
    theme.row.pressed.box = theme.row.hover_pressed.box = SharedBox(row);

    Box tab;
    tab.fill = {rgb(0x37327c), rgb(0x262260)};
    tab.border = {1, 1, 1, 0};
    tab.border_color = rgb(0x6d67a8);
    tab.radius = 8;
    tab.margin = {16, 7};
    theme.tab = ButtonLook::quiet(tab, {.size = 16, .weight = 800, .color = rgb(0xc9c4ee)});
    tab.fill = {rgb(0x6158c4), rgb(0x3d3790)};
    tab.border = {2, 2, 2, 0};
    tab.border_color = GOLD;
    theme.tab.pressed = theme.tab.hover_pressed = {SharedBox(tab), rgb(0xffe9b0), WHITE};
}

void set_scroll_bar_and_slider(Theme& theme)
{
    Box track;
    track.fill = rgb(0x100c2c, .6f);
    track.radius = 4;
    theme.scroll_track = SharedBox(track);
    Box thumb;
    thumb.fill = rgb(0x7a72c8);
    thumb.radius = 4;
    theme.scroll_thumb = SharedBox(thumb);
    thumb.fill = GOLD;
    theme.held_scroll_thumb = SharedBox(thumb);

    track.fill = rgb(0x100c2c, .8f);
    track.radius = 5;
    theme.slider_track = SharedBox(track);
    Box slid;
    slid.fill = {BRIGHT_GOLD, GOLD};
    slid.radius = 5;
    theme.slider_fill = SharedBox(slid);
    Box knob = Box::raised(TEXT, 10);
    knob.shadow = {SHADOW, {0, 2}, 3};
    theme.slider_knob = SharedBox(knob);
}

void set_ticks(Theme& theme)
{
    theme.check = ButtonLook::bare(ENTRY);
    theme.check.icon_gap = 8;
    theme.tick = INK;

    Box tick = field_box();
    tick.radius = 5;
    theme.tick_box = SharedBox(tick);
    // From here one box passes through three more looks. The ticked box keeps radius 5, the switch
    // that is on keeps the gold fill but takes radius 11, and the switch that is off keeps 11 and
    // goes back to the dark fill and border of field_box.
    tick.fill = {BRIGHT_GOLD, GOLD};
    tick.border_color = BRIGHT_GOLD;
    theme.ticked_box = SharedBox(tick);
    tick.radius = 11;
    theme.switch_on = SharedBox(tick);
    tick.fill = rgb(0x100c2c, .9f);
    tick.border_color = rgb(0x6d67a8);
    theme.switch_off = SharedBox(tick);
}

Theme make_default()
{
    Theme theme;
    theme.text = {.size = 14, .weight = 500, .color = TEXT, .line_gap = 2};
    theme.bold_text = {.size = 14, .weight = 800, .color = TEXT, .line_gap = 2};
    theme.button = ButtonLook::raised({rgb(0x6158c4), rgb(0x4a42a4)}, TEXT, 18);
    theme.separator = GOLD.faded(.45f);
    theme.link = rgb(0x8fd8ff);
    set_panels(theme);
    set_bar(theme);
    set_fields(theme);
    set_rows_and_tabs(theme);
    set_scroll_bar_and_slider(theme);
    set_ticks(theme);
    return theme;
}

// A static inside the function is built on first use, so the order in which source files
// initialise their globals does not matter.
Theme& current()
{
    static Theme theme = make_default();
    return theme;
}

} // namespace

const Theme& theme()
{
    return current();
}

void set_theme(Theme theme)
{
    // Has to come before the walk: a control that reads theme() while it is being told must find
    // the new values.
    current() = std::move(theme);
    tree().each_node([](Node& node) {
        if (Control* const control = node.as_control()) {
            control->redraw();
            control->content_changed();
        }
    });
}

} // namespace kit
