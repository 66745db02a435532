/*
 * Shows one enemy of a list with its text on the left and the cards it brings on the right. open()
 * stores the list and show_index() fills the widgets, which the constructor makes once, anew for
 * each enemy. For every spawn with a known card, add_spawn() adds a tile and an entry in
 * spawn_cards_; pressing the tile opens that entry in the nested card popup. The hint at the
 * bottom is hidden for as long as that popup is open.
 */
#include "ui/card/enemy_detail_popup.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "ui/app.h"
#include "ui/card/card_detail_text.h"
#include "ui/card/card_tile.h"
#include "ui/card/zoom_button.h"
#include "ui/look/ember_ui.h"
#include "ui/look/text_styles.h"

#include <algorithm>

namespace ui {

using namespace kit;
using run::EnemyCodex;

namespace {

constexpr Vec2 PANEL_SIZE{1120, 600}, TILE_SIZE{92, 124};
constexpr float TEXT_WIDTH = 430, FACE_SIDE = 64;

} // namespace

EnemyDetailPopup::EnemyDetailPopup() : cards_(add<CardDetailPopup>())
{
    Row& row = add<Center>().fill().add<Row>(4);
    add_arrow(row, {.size = 30, .color = GOLD}, -1);
    Panel& panel = row.add<Panel>(EmberUi::panel(22));
    panel.min_size(PANEL_SIZE);
    add_arrow(row, {.size = 30, .color = GOLD}, 1);

    Column& column = panel.add<Column>(10);
    Row& head = column.add<Row>(14);
    face_ = &head.add<Picture>(Texture{}, Stretch::COVER).radius(FACE_SIDE / 2);
    face_->min_size({FACE_SIDE, FACE_SIDE});
    title_ = &head.add<Label>("", title_style(28)).shrink_to(18).expand_x();
    position_ = &head.add<Label>("", body_style(16, SECOND_TEXT));

    Row& body = column.add<Row>(16).expand_y();
    text_scroll_ = &body.add<ScrollArea>().min_width(TEXT_WIDTH);
    text_ =
        &text_scroll_->add<RichText>().style(body_style(16), strong_style(18)).wrap(Wrap::PHRASES);
    spawn_scroll_ = &body.add<ScrollArea>().expand_x();
    spawns_ = &spawn_scroll_->add<Flow>(Vec2{8, 8});

    hint_ = &add<Label>("モンスターをクリックで拡大 / 外側をクリック・Esc で戻る",
                        strong_style(16, SECOND_TEXT));
    hint_->align(CENTER).place(BOTTOM_MIDDLE, {0, -10, 0, 0}).keep(CENTER, END);
    // Undoes the hide() in show_card().
    cards_.closed.connect(this, [this] { hint_->show(); });
    // The card popup was added first, in the initializer list, so without this it would lie under
    // the panel and the hint.
    cards_.to_front();
}

void EnemyDetailPopup::open(std::vector<Entry> entries, int at)
{
    entries_ = std::move(entries);
    Overlay::open();
    show_index(at);
}

void EnemyDetailPopup::show_index(int at)
{
    if (entries_.empty())
        return;
    // A place outside the list goes to the nearest end: of 3 entries, 5 shows index 2 and -1 shows
    // index 0. The check for an empty list has to come before, since clamp() needs an upper bound
    // that is not below the lower one.
    index_ = std::clamp(at, 0, entry_count() - 1);
    const Entry& entry = entries_[size_t(index_)];
    face_->texture(Texture::load(entry.enemy->image));
    title_->text(entry.enemy->name.empty() ? entry.enemy->id : entry.enemy->name)
        .color(mix(rgb(EnemyCodex::kind_color(entry.kind)), WHITE, .4f));
    position_->text(base::format("%d / %d", index_ + 1, entries_.size()));
    text_->text(EnemyCodex(*app().data).detail_text(entry));
    text_scroll_->to_top();

    spawns_->free_children();
    // Goes together with the tiles above: each tile holds an index into this list, so both must be
    // emptied and filled in step.
    spawn_cards_.clear();
    spawn_scroll_->to_top();
    for (const battle::SpawnRecord& spawn : EnemyCodex::sorted_spawns(entry))
        add_spawn(entry, spawn);
}

void EnemyDetailPopup::add_spawn(const Entry& entry, const battle::SpawnRecord& spawn)
{
    const battle::CardDef* const card = app().data->cards.card(spawn.card);
    // Nothing has been added yet at this point, so a skipped spawn shifts neither the tiles nor
    // their indices.
    if (!card)
        return;
    // An enemy's units may differ in strength. The face and the detail text take the low values,
    // while the line of stats spans from low to high.
    const EnemyCodex::Stats low = EnemyCodex::unit_stats(entry, *card);
    const EnemyCodex::Stats high = EnemyCodex::unit_stats(entry, *card, true);
    const std::string atk = EnemyCodex::span(std::to_string(low.atk), std::to_string(high.atk));
    const std::string hp = EnemyCodex::span(std::to_string(low.hp), std::to_string(high.hp));
    const std::string stats = card->type == battle::CardType::MONSTER
                                  ? base::format("ATK %s / HP %s", atk, hp)
                                  : base::format("HP %s", hp);

    CardInfo info = card_info(*card);
    info.atk = low.atk;
    info.hp = low.hp;
    const std::string detail = detail_text(*card, {.atk = low.atk, .hp = low.hp, .explains = true});
    // The face has room for one number: the text tells how far they go.
    spawn_cards_.push_back(
        {.info = info, .detail = low == high ? detail : join_sections({stats, detail})});

    Column& box = spawns_->add<Column>(2);
    // Most enemies choose where they come when they see the player's row.
    const bool knows_column = spawn.front || entry.enemy->fixed_columns;
    // Columns count from 0 in the data and from 1 on screen, so column 0 is shown as 列1.
    box.add<Label>(knows_column
                       ? base::format(tr("%dターン・%s列%d"), spawn.announce_turn,
                                      spawn.front ? tr("前衛") : std::string(), spawn.column + 1)
                       : base::format(tr("%dターン目"), spawn.announce_turn),
                   body_style(13, SECOND_TEXT))
        .align(CENTER);
    ZoomButton& tile = box.add<ZoomButton>();
    tile.min_size(TILE_SIZE).shrink_x();
    tile.add<CardTile>(*card, 0, TILE_SIZE).fill().face().show_card(info);
    // The index is taken now, by value, because the list goes on growing: after the third entry
    // the size is 3 and this tile keeps 2.
    tile.opened.connect(this, [this, at = int(spawn_cards_.size()) - 1] { show_card(at); });
    box.add<Label>(stats, body_style(13)).align(CENTER);
}

void EnemyDetailPopup::show_card(int at)
{
    hint_->hide(); // the card has one of its own
    // The list is not moved away, since the other tiles still open entries from it.
    cards_.open(spawn_cards_, at);
}

} // namespace ui
