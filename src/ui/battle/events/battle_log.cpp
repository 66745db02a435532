/*
 * Builds the battle log as a hidden overlay and fills its scrolling text line by line. Lines are
 * also collected while it is hidden, until clear() empties it. The dimmed background, the button
 * and Escape all close it.
 */
#include "ui/battle/events/battle_log.h"

#include "ui/look/dim.h"
#include "ui/look/ember_ui.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"

namespace ui {

using namespace kit;

BattleLog::BattleLog()
{
    // Takes the pointer, so that clicks do not reach what lies beneath.
    fill().hide().depth(50).pointer(Pointer::TAKE);
    hear_late_input(true);
    add<Dim>(.5f).pressed.connect(this, [this] { hide(); });
    Column& column = add<Panel>(EmberUi::panel(24)).fill({120, 60}).add<Column>(8);
    column.add<Label>("戦闘ログ", strong_style(22, TITLE_TEXT));
    Panel& page = column.add<Panel>(EmberUi::inset_panel()).expand();
    text_ = &page.add<ScrollArea>().follows_end().add<RichText>().style(body_style(15));
    Button& close_button =
        column.add<Button>("閉じる", RaisedButtonStyle::look(RaisedButtonStyle::BACK));
    close_button.min_size({160, 40}).shrink_x().pressed.connect(this, [this] { hide(); });
}

void BattleLog::write(const std::string& line)
{
    if (!line.empty())
        text_->append(line);
}

void BattleLog::clear()
{
    text_->clear();
}

void BattleLog::on_late_input(InputEvent& event)
{
    // A hidden log must leave Escape to others.
    if (visible_in_tree() && event.is_key(Key::ESCAPE)) {
        event.take();
        hide();
    }
}

} // namespace ui
