#include "ui/battle/header/relic_bar.h"

#include "battle/data/rarity.h"
#include "ui/card/relic_icon.h"
#include "ui/look/ember_ui.h"
#include "ui/look/text_styles.h"

namespace ui {

using namespace kit;

namespace {

constexpr float ICON = 44, GAP = 4;

} // namespace

RelicBar::RelicBar(float text_width)
    : icons_(add<Flow>(Vec2{GAP, GAP}).fill()), panel_(add<Panel>(EmberUi::bubble()))
{
    panel_.min_width(text_width).depth(1).pointer(Pointer::IGNORE).hide();
    hear_early_input(true);
    Column& lines = panel_.add<Column>(4);
    Row& title = lines.add<Row>(8);
    name_ = &title.add<Label>().expand_x();
    rarity_ = &title.add<Label>().shrink_y();
    text_ = &lines.add<Label>("", body_style()).wrap(Wrap::PHRASES);
}

void RelicBar::show_relics(const std::vector<Relic>& relics)
{
    close_text();
    icons_.free_children();
    for (const Relic& relic : relics) {
        RelicIcon& icon = icons_.add<RelicIcon>(*relic.def, ICON, relic.uses_left);
        icon.tooltip({}); // the text below tells more
        icon.pointer_entered.connect(this, [this, &icon] { show_text(icon); });
        icon.pointer_left.connect(this, [this] {
            if (!kept_)
                panel_.hide();
        });
        icon.clicked.connect(this, [this, &icon] { press(icon); });
    }
}

RelicIcon* RelicBar::icon_of(const battle::RelicDef& relic)
{
    RelicIcon* found = nullptr;
    icons_.each<RelicIcon>([&](RelicIcon& icon) {
        if (icon.relic().id == relic.id)
            found = &icon;
    });
    return found;
}

/// The text lies over the hero's face: any press elsewhere clears it away.
void RelicBar::on_early_input(InputEvent& event)
{
    if (kept_ && event.is_press() && !icons_.contains(event.point))
        close_text();
}

void RelicBar::close_text()
{
    kept_ = nullptr;
    panel_.hide();
}

void RelicBar::press(const RelicIcon& icon)
{
    if (kept_ == &icon)
        return close_text();
    kept_ = &icon;
    show_text(icon);
}

void RelicBar::show_text(const RelicIcon& icon)
{
    if (kept_ && kept_ != &icon)
        kept_ = nullptr;
    const battle::RelicDef& relic = icon.relic();
    const Color color = rgb(battle::rarity_color(relic.rarity));
    name_->text(relic.relic_name).style(strong_style(17, color));
    rarity_->text(battle::rarity_name(relic.rarity)).style(strong_style(13, color));
    text_->text(relic.display_text(icon.uses_left()));
    panel_.place({0, icons_.position().y + icons_.needed_size().y + 6, 0, 0}).show();
}

} // namespace ui
