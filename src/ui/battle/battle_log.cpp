/*
 * A popup around one growing text: the constructor builds page, scroll area and close button, then
 * `write` appends lines and `clear` empties them.
 */
#include "ui/battle/battle_log.h"

#include "i18n/i18n.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"

namespace ui {

using namespace kit;

BattleLog::BattleLog() : Fluent(tr("戦闘ログ"), .5f)
{
    stays();
    panel().fill({120, 40});
    Panel& page = content().add<Panel>(EmberUi::inset_panel()).expand();
    // The chain ends at the `RichText`, so `text_` is the text and not its scroll area.
    text_ = &page.add<ScrollArea>().follows_end().add<RichText>().style(body_style(15));
    add_button("閉じる", RaisedButtonStyle::look(RaisedButtonStyle::BACK))
        .min_size({160, 40})
        .pressed.connect(this, &BattleLog::close);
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

} // namespace ui
