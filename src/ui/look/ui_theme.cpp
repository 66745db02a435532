#include "ui/look/ui_theme.h"

#include "base/resources.h"
#include "kit/theme.h"
#include "ui/look/ember_ui.h"
#include "ui/look/game_cursors.h"
#include "ui/look/text_styles.h"

namespace ui {

using namespace kit;

namespace {

constexpr const char* MONEY_FONT = "assets/ui/money_icon.ttf";

void install_money_sign()
{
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

    Theme theme = kit::theme();
    theme.text = body_style();
    theme.bold_text = theme.text;
    theme.bold_text.weight = 800;
    theme.button = EmberUi::button(ButtonSize::SMALL, 16);
    theme.tooltip = SharedBox(EmberUi::bubble({14, 10}));
    theme.tooltip_text = body_style();
    theme.link = LINK;
    set_theme(std::move(theme));
}

} // namespace ui
