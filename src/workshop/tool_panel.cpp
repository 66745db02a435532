/*
 * Builds the frame that a tool fills with its own controls: a panel along the left or right edge,
 * a column in it, and a status line. The title button shows and hides the panel, and tell() writes
 * to the status line and the log alike. The space key is passed on as a signal.
 */
#include "workshop/tool_panel.h"

#include "base/log.h"
#include "ui/look/ember_ui.h"
#include "ui/look/text_styles.h"

namespace workshop {

using namespace kit;
using namespace ui;

namespace {

constexpr int DEPTH = 90; // above the board, below what covers the whole screen
// Leaves a strip for the title button, which begins at 6 and is 40 high, so it ends at 46.
constexpr float TOP = 52;

Panel& add_panel(Control& parent, bool on_the_right)
{
    Panel& panel = parent.add<Panel>(EmberUi::plain_panel(12));
    // The span has no width of its own and lies on the edge; the negative side widens it by WIDTH
    // towards the middle.
    panel.span({on_the_right ? 1.f : 0.f, 0, 0, 1}, on_the_right
                                                        ? Sides{-ToolPanel::WIDTH, TOP, 0, 0}
                                                        : Sides{0, TOP, -ToolPanel::WIDTH, 0});
    panel.pointer(Pointer::TAKE);
    return panel;
}

} // namespace

// Each member is made inside the one before it, so the order of their declaration in the class
// matters.
ToolPanel::ToolPanel(const std::string& title, std::string tool, bool on_the_right)
    : tool_(std::move(tool)), panel_(add_panel(*this, on_the_right)),
      content_(panel_.add<Column>(6)), status_(content_.add<Label>(std::string(), body_style(13)))
{
    fill().depth(DEPTH);
    hear_early_input(true);
    status_.wrap().min_height(36);
    // Belongs to the tool panel itself and not to panel_, or it would vanish together with what it
    // hides.
    add<Button>(title, EmberUi::button(ButtonSize::SMALL, 16))
        .place(on_the_right ? TOP_RIGHT : TOP_LEFT, {on_the_right ? -8.f : 8.f, 6, 0, 40})
        .pressed.connect(this, [this] { panel_.visible(!panel_.visible()); });
}

Button& ToolPanel::add_button(Row& row, const std::string& caption)
{
    Button& button = row.add<Button>(caption, EmberUi::button(ButtonSize::SMALL, 14));
    button.expand_x();
    return button;
}

void ToolPanel::tell(const std::string& status)
{
    status_.as_typed(status).to_front();
    base::log_info("[%s] %s", tool_, status);
}

void ToolPanel::on_early_input(InputEvent& event)
{
    // Asks about the whole control, so space still works while the button has panel_ hidden. With
    // a focus somewhere the key is left alone.
    if (!visible_in_tree() || !event.is_key(Key::SPACE) || tree().focused())
        return;
    event.take();
    space_pressed.emit();
}

} // namespace workshop
