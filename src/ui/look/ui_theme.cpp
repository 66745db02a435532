/*
 * Builds the look shared by the widgets and sets it as the toolkit's theme, after the extra font
 * and the cursors have been installed.
 */
#include "ui/look/ui_theme.h"

#include "base/resources.h"
#include "kit/widgets/theme.h"
#include "ui/look/ember_ui.h"
#include "ui/look/game_cursors.h"
#include "ui/look/text_styles.h"

namespace ui {

using namespace kit;

namespace {

constexpr const char* MONEY_FONT = "assets/ui/money_icon.ttf";

void install_money_sign()
{
    // Keeps a second install() from prepending the font again. It is set even when the font is
    // missing, so the resource is looked for once.
    static bool installed = false;
    if (!installed && base::resource_exists(MONEY_FONT))
        prepend_font(base::resource_path(MONEY_FONT));
    installed = true;
}

} // namespace

void UiTheme::install()
{
    install_money_sign();
    GameCursors::install();

    // Starts from a copy of the present theme, so what is not set below keeps its value.
    Theme theme = kit::theme();
    theme.text = body_style();
    theme.bold_text = theme.text;
    theme.bold_text.weight = 800;
    theme.button = EmberUi::button(ButtonSize::SMALL, 16);
    theme.tooltip = SharedBox(EmberUi::bubble({14, 10}));
    theme.tooltip_text = body_style();
    theme.link = LINK;

    // The one colour serves for both colours of the state.
    const auto tab = [](const char* name, const Color& color) {
        return ButtonLook::State{SharedBox(EmberUi::box(name, 14, {26, 8})), color, color};
    };
    theme.tab.normal = theme.tab.disabled = tab("tab_inactive", SECOND_TEXT);
    // Shares its box with the normal state, so hovering changes only the colours.
    theme.tab.hover = tab("tab_inactive", TEXT);
    theme.tab.pressed = theme.tab.hover_pressed = tab("tab_active", TITLE_TEXT);
    theme.tab.text = strong_style(17);

    theme.slider_track = SharedBox(EmberUi::box("slider_track", 6));
    theme.slider_fill = SharedBox(EmberUi::box("slider_fill", 6));
    Box knob = EmberUi::box("slider_handle_normal", 0);
    knob.grow = 4;
    theme.slider_knob = SharedBox(knob);
    theme.scroll_track = SharedBox(EmberUi::box("scrollbar_track", 8));
    theme.scroll_thumb = theme.held_scroll_thumb = SharedBox(EmberUi::box("scrollbar_thumb", 8));
    set_theme(std::move(theme));
}

} // namespace ui
