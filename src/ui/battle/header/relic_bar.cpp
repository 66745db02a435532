/*
 * Shows relics as a grid of icons with one shared text panel below. Hovering shows a text for as
 * long as the pointer stays; a press stores the icon in kept_, which keeps the panel open when the
 * pointer leaves. kept_ and rest_ point at widgets inside icons_, so both must be cleared whenever
 * the icons are rebuilt. Relics beyond the limit become invisible icons under a button that asks
 * for the full list.
 */
#include "ui/battle/header/relic_bar.h"

#include "base/format.h"
#include "battle/data/rarity.h"
#include "kit/widgets/button.h"
#include "ui/card/relic_icon.h"
#include "ui/look/ember_ui.h"
#include "ui/look/palette.h"
#include "ui/look/text_styles.h"

namespace ui {

using namespace kit;

namespace {

constexpr float ICON = 42, GAP = 3;
// A row of four takes 4 * 42 + 3 * 3 = 177; a fifth icon would need 222.
constexpr size_t MOST = 16; // four rows; more would cover the text below

ButtonLook rest_look()
{
    Box box;
    box.fill = rgb(0x2c2968);
    box.border = 2;
    box.border_color = GOLD;
    box.radius = 5;
    return ButtonLook::quiet(box, strong_style(18));
}

} // namespace

RelicBar::RelicBar(float text_width)
    : icons_(add<Flow>(Vec2{GAP, GAP}).fill()), panel_(add<Panel>(EmberUi::bubble()))
{
    // The panel ignores the pointer, so it cannot take the hover from an icon and make itself
    // flicker.
    panel_.min_width(text_width).depth(1).pointer(Pointer::IGNORE).hide();
    hear_early_input(true);
    Column& lines = panel_.add<Column>(4);
    Row& title = lines.add<Row>(8);
    name_ = &title.add<Label>().expand_x();
    rarity_ = &title.add<Label>().shrink_y();
    text_ = &lines.add<Label>("", body_style()).wrap(Wrap::PHRASES);
}

void RelicBar::show_relics(std::vector<ShownRelic> relics)
{
    // First, because kept_ may point at an icon that the next line frees.
    close_text();
    icons_.free_children();
    rest_ = nullptr;
    relics_ = std::move(relics);
    // The spans look into relics_, so they are taken after the move, not from the argument.
    const std::span<const ShownRelic> all = relics_;
    // The button needs a place too: 16 relics show as 16 icons, 17 as 15 icons and "+2".
    const size_t shown = all.size() > MOST ? MOST - 1 : all.size();
    for (const ShownRelic& relic : all.first(shown))
        add_icon(relic);
    if (shown < all.size())
        add_rest(all.subspan(shown));
}

void RelicBar::add_icon(const ShownRelic& relic)
{
    RelicIcon& icon = icons_.add<RelicIcon>(*relic.relic, ICON, relic.uses_left);
    icon.tooltip({}); // the text below tells more
    icon.pointer_entered.connect(this, [this, &icon] { show_text(icon); });
    icon.pointer_left.connect(this, [this] {
        if (!kept_)
            panel_.hide();
    });
    icon.clicked.connect(this, [this, &icon] { press(icon); });
}

/// What these relics do still shows where they are.
void RelicBar::add_rest(std::span<const ShownRelic> rest)
{
    rest_ = &icons_.add<Control>().min_size({ICON, ICON});
    // Stacked and transparent, but real icons, so icon_of() can still give an effect a position.
    for (const ShownRelic& relic : rest)
        rest_->add<RelicIcon>(*relic.relic, ICON).pointer(Pointer::IGNORE).opacity(0);
    rest_->add<Button>(format("+%d", rest.size()), rest_look())
        .fill()
        .tooltip("遺物の一覧を見る")
        .pressed.connect(this, [this] {
            close_text();
            list_wanted.emit();
        });
}

RelicIcon* RelicBar::icon_of(const battle::RelicDef& relic)
{
    RelicIcon* found = nullptr;
    // Compares ids, not addresses. The search does not stop at a hit, so with duplicates the last
    // one wins.
    const auto look = [&](RelicIcon& icon) {
        if (icon.relic().id == relic.id)
            found = &icon;
    };
    icons_.each<RelicIcon>(look);
    if (rest_)
        rest_->each<RelicIcon>(look);
    return found;
}

/// The text lies over the hero's face: any press elsewhere clears it away.
void RelicBar::on_early_input(InputEvent& event)
{
    // Presses on the icons are left to press(); closing here first would make a second press on
    // the same icon open the text again.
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
    // Set before show_text(), which drops a kept icon that differs from the one it is given.
    kept_ = &icon;
    show_text(icon);
}

void RelicBar::show_text(const RelicIcon& icon)
{
    // Hovering another icon ends the keeping, so the text then goes away when the pointer leaves.
    if (kept_ && kept_ != &icon)
        kept_ = nullptr;
    const battle::RelicDef& relic = icon.relic();
    const Color color = rarity_tint(relic.rarity);
    name_->text(relic.relic_name).style(strong_style(17, color));
    rarity_->text(battle::rarity_name(relic.rarity)).style(strong_style(13, color));
    text_->text(relic.display_text(icon.uses_left()));
    // Measured from the rows the icons need now, so the text moves down as rows are added.
    panel_.place({0, icons_.position().y + icons_.needed_size().y + 6, 0, 0}).show();
}

} // namespace ui
