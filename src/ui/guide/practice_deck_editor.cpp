/*
 * Shows a practice deck above and the cards that may go into it below, and changes the deck in the
 * profile directly, without a working copy. A click leads to add_card or remove_card, which change
 * the card list, save, and call refresh to bring counter, badges and deck tiles up to date. The
 * pool tiles are made once in build and then only altered, while the deck tiles are made anew by
 * each refresh. Closing takes over the name, drops an empty deck and saves.
 */
#include "ui/guide/practice_deck_editor.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "kit/kit.h"
#include "kit/widgets/text_field.h"
#include "ui/card/card_detail_popup.h"
#include "ui/card/deck_tile.h"
#include "ui/look/ember_ui.h"
#include "ui/look/night_ground.h"
#include "ui/look/text_styles.h"

#include <algorithm>

namespace ui {

using namespace kit;
using battle::CardDef;
using tutorial::PracticeDecks;

namespace {

constexpr Vec2 TILE{104, 140};
constexpr float DETAIL_WIDTH = 300;
constexpr float SETTINGS_ROOM = 120; // for the button in the corner

} // namespace

// class_id_ is worked out through deck(), which reads profile_ and deck_id_. Both must therefore
// stay declared before class_id_ in the header, as members are initialized in that order.
PracticeDeckEditor::PracticeDeckEditor(const battle::CardDatabase& cards,
                                       profile::PlayerProfile& profile, std::string deck_id)
    : Fluent(1.f), cards_(cards), profile_(profile), deck_id_(std::move(deck_id)),
      class_id_(PracticeDecks::class_of(cards, deck().character))
{
}

// Looks the deck up by its id at each call, so no pointer into the profile is kept that a change
// of its decks could break. The deck must exist: take_name and close, which can run when it is
// gone, ask PracticeDecks::find first.
profile::PracticeDeck& PracticeDeckEditor::deck() const
{
    return *PracticeDecks::find(profile_, deck_id_);
}

// ---- The page

void PracticeDeckEditor::build()
{
    // A press beside the tiles must not lead out.
    add<NightGround>().pointer(Pointer::TAKE);
    Column& page = add<Column>(8).fill({30, 16, 30, 16});
    add_head(page);
    Row& middle = page.add<Row>(8).expand_y();
    add_deck(middle);
    detail_scroll_ =
        &middle.add<Panel>(EmberUi::plain_panel(12)).min_width(DETAIL_WIDTH).add<ScrollArea>();
    detail_ = &detail_scroll_->add<Label>("カードにマウスを乗せると、効果が出ます",
                                          body_style(15, SECOND_TEXT));
    detail_->wrap().align(BEGIN, BEGIN);
    add_pool(page);
    // Comes last, since it writes to the counter, the pool tiles and the deck area that the calls
    // above create.
    refresh();
}

void PracticeDeckEditor::add_head(Column& page)
{
    Row& head = page.add<Row>(12);
    head.add<Label>("デッキ編集", title_style(26));
    name_ = &head.add<TextField>();
    name_->text(deck().name)
        .limit(PracticeDecks::NAME_LENGTH)
        .min_size({260, 38})
        .shrink_y()
        .tooltip("デッキの名前");
    name_->entered.connect(this, &PracticeDeckEditor::take_name);
    // Enter and loss of focus both end in take_name. When one follows the other, the second finds
    // the name unchanged and saves nothing.
    name_->focus_lost.connect(this, &PracticeDeckEditor::take_name);
    if (const battle::Character* hero = cards_.characters().find(deck().character))
        head.add<Label>("", body_style(18, SECOND_TEXT)).as_typed(hero->name);
    count_ = &head.add<Label>("", strong_style(20)).expand_x();
    head.add<Button>("完了", EmberUi::button())
        .min_size({150, 44})
        .name("done")
        .pressed.connect(this, &PracticeDeckEditor::close);
    head.add<Control>().min_size({SETTINGS_ROOM, 0});
}

void PracticeDeckEditor::add_deck(Row& page)
{
    Column& column = page.add<Panel>(EmberUi::plain_panel(12)).expand_x().add<Column>(6);
    Row& head = column.add<Row>(12);
    head.add<Label>("デッキ", strong_style(18, BRIGHT_GOLD)).expand_x();
    head.add<Label>("クリックで1枚抜く / 右クリック(スマホは長押し)で1枚足す",
                    body_style(14, FAINT_TEXT));
    deck_empty_ = &column.add<Label>(
        "まだカードが入っていません。下の一覧からカードをクリックして入れましょう",
        body_style(16, FAINT_TEXT));
    deck_empty_->wrap(Wrap::PHRASES);
    deck_scroll_ = &column.add<ScrollArea>().expand_y();
    deck_tiles_ = &deck_scroll_->add<Flow>(Vec2{6, 6});
}

void PracticeDeckEditor::add_pool(Column& page)
{
    Column& column = page.add<Panel>(EmberUi::plain_panel(12)).add<Column>(6);
    Row& head = column.add<Row>(12);
    head.add<Label>("持っているカード", strong_style(18, BRIGHT_GOLD));
    TextField& search = head.add<TextField>("カード名・効果で検索");
    search.clear_button().min_size({280, 36}).shrink_y().name("search");
    search.changed.connect(this, &PracticeDeckEditor::set_search_text);
    head.add<Label>("クリックで1枚足す / 右クリック(スマホは長押し)で拡大",
                    body_style(14, FAINT_TEXT))
        .align(END)
        .expand_x();
    pool_empty_ = &column.add<Label>(
        "このキャラのデッキに入れられるカードを持っていません(ショップのカードプリンターで手に入れましょう)",
        body_style(16, FAINT_TEXT));
    pool_scroll_ = &column.add<ScrollArea>(ScrollAxis::NONE, ScrollAxis::BAR);
    pool_scroll_->min_height(TILE.y + 18);
    Row& row = pool_scroll_->add<Row>(6);
    // The pool is read only here: adding and removing change the deck, not what the player owns.
    // pool_ may keep plain pointers to the tiles because this row is never cleared.
    for (const std::string& id : PracticeDecks::pool(profile_, cards_, class_id_)) {
        DeckTile& tile = add_tile(row, id);
        tile.name("pool_" + id);
        tile.clicked.connect(this, [this, id] { add_card(id); });
        tile.zoomed.connect(this, [this, id] { show_card_zoom(id); });
        pool_.emplace_back(id, &tile);
    }
    pool_empty_->visible(pool_.empty());
}

// Serves pool and deck alike. The id must be known to the card database, as the card is
// dereferenced at once; fill_deck sorts out unknown ids before it calls this.
DeckTile& PracticeDeckEditor::add_tile(Control& row, const std::string& card_id)
{
    DeckTile& tile = row.add<DeckTile>(*cards_.get_card(card_id), 0, TILE);
    tile.shrink_y(BEGIN);
    tile.pointer_entered.connect(this, [this, card_id] { show_detail(card_id); });
    return tile;
}

// ---- What it shows

void PracticeDeckEditor::refresh()
{
    // The count covers the whole list, including ids that the card database does not know. Those
    // get no tile in fill_deck, so the counter can be higher than the badges add up to.
    const profile::Texts& in_deck = deck().cards;
    const int count = int(in_deck.size());
    const bool fits = count >= PracticeDecks::MIN_CARDS && count <= PracticeDecks::MAX_CARDS;
    count_
        ->text(
            format_named(tr("{count} / {max}枚({min}枚以上)"), {{"count", count},
                                                                {"max", PracticeDecks::MAX_CARDS},
                                                                {"min", PracticeDecks::MIN_CARDS}}))
        .color(fits ? LIFE : CURSE);
    for (const auto& [id, tile] : pool_) {
        // A deck can hold more copies than the player owns: with 2 owned and 3 in the deck this is
        // -1, and the badge shows 0.
        const auto left = profile_.card_count(id) - std::count(in_deck.begin(), in_deck.end(), id);
        tile->set_badge(format_named(tr("残{n}"), {{"n", std::max<int>(0, int(left))}}),
                        BRIGHT_GOLD);
        // An empty reason means that one more copy may go in. A blocked tile is only dimmed and
        // still takes clicks, so that add_card can put the reason into the detail text.
        const std::string reason =
            PracticeDecks::add_block_reason(profile_, cards_, class_id_, in_deck, id);
        tile->opacity(reason.empty() ? 1 : .4f)
            .tooltip((reason.empty() ? tr("クリックで足す") : reason) +
                     tr(" / 右クリック(長押し)で拡大"));
    }
    fill_deck();
}

// Makes one tile for each different card, with the number of copies on its badge: a deck of a, b,
// a gives two tiles, ×2 and ×1.
void PracticeDeckEditor::fill_deck()
{
    const profile::Texts& in_deck = deck().cards;
    profile::Counts counts;
    for (const std::string& id : in_deck)
        if (cards_.known_card(id)) // of this version of the game
            counts[id]++;
    profile::Texts ids;
    for (const auto& [id, count] : counts)
        ids.push_back(id);
    PracticeDecks::sort_ids(cards_, ids);
    const profile::Counts missing = PracticeDecks::shortage(profile_, in_deck);

    deck_tiles_->free_children();
    deck_empty_->visible(ids.empty());
    for (const std::string& id : ids) {
        DeckTile& tile = add_tile(*deck_tiles_, id);
        tile.name("deck_" + id);
        // Cards that the deck holds beyond what shortage allows are marked: three copies with a
        // lack of one read ×3不足1.
        if (const auto lack = missing.find(id); lack != missing.end())
            tile.set_badge(
                format_named(tr("×{n}不足{lack}"), {{"n", counts[id]}, {"lack", lack->second}}),
                CURSE);
        else
            tile.set_badge(format("×%d", counts[id]));
        tile.clicked.connect(this, [this, id] { remove_card(id); });
        // On a deck tile the zoom gesture adds a copy instead of enlarging the card, as the line
        // above the deck tells the player.
        tile.zoomed.connect(this, [this, id] { add_card(id); });
    }
}

void PracticeDeckEditor::show_detail(const std::string& card_id)
{
    const CardDef* card = cards_.get_card(card_id);
    if (!card)
        return;
    const profile::Texts& in_deck = deck().cards;
    detail_->as_typed(
        CardTile::detail_text(*card) + "\n" +
        format_named(tr("持っている {n}枚 / デッキに {in_deck}枚"),
                     {{"n", profile_.card_count(card_id)},
                      {"in_deck", int(std::count(in_deck.begin(), in_deck.end(), card_id))}}));
    // The text before may have been scrolled down; a new card is read from its beginning.
    detail_scroll_->to_top();
}

// Hands the popup the pool cards that the search leaves visible, in their order, so a hidden card
// is not among them.
void PracticeDeckEditor::show_card_zoom(const std::string& card_id)
{
    std::vector<CardEntry> entries;
    int at = 0;
    for (const auto& [id, tile] : pool_) {
        if (!tile->visible())
            continue;
        // The index counts visible tiles only: with a, b, c in the pool and b hidden, c is entry
        // 1, not 2. A card that is not visible leaves it at 0.
        if (id == card_id)
            at = int(entries.size());
        entries.push_back({.info = tile->face().info()});
    }
    // The popup is made at the first zoom and opened again for later ones.
    if (!zoom_)
        zoom_ = &add<CardDetailPopup>();
    zoom_->open(std::move(entries), at);
}

// Hides the tiles that do not match instead of removing them, so pool_ stays complete for the next
// search.
void PracticeDeckEditor::set_search_text(const std::string& text)
{
    search_.text(text);
    bool found = false;
    for (const auto& [id, tile] : pool_) {
        const bool matches = search_.matches(tile->card());
        tile->visible(matches);
        found |= matches;
    }
    pool_scroll_->to_top();
    // With an empty pool the label keeps its first text, that no owned card fits this deck. Only a
    // pool with cards can have a search without a hit.
    if (!pool_.empty())
        pool_empty_->text("見つかりません").visible(!found);
}

// ---- Changes

bool PracticeDeckEditor::add_card(const std::string& card_id)
{
    // Asked again at the click, since the tile of a blocked card is not disabled. A refusal leaves
    // deck and profile untouched.
    const std::string reason =
        PracticeDecks::add_block_reason(profile_, cards_, class_id_, deck().cards, card_id);
    if (!reason.empty()) {
        detail_->as_typed(reason);
        return false;
    }
    deck().cards.push_back(card_id);
    profile_.save();
    refresh();
    show_detail(card_id); // its count
    return true;
}

bool PracticeDeckEditor::remove_card(const std::string& card_id)
{
    profile::Texts& in_deck = deck().cards;
    const auto last = std::find(in_deck.rbegin(), in_deck.rend(), card_id);
    if (last == in_deck.rend())
        return false;
    // Takes out the last copy. base() of a reverse iterator lies one past its element, hence the
    // step: in a, b, a the last a has index 2, its base() is 3, and after std::next it is 2.
    in_deck.erase(std::next(last).base());
    profile_.save();
    refresh();
    show_detail(card_id); // its count
    return true;
}

void PracticeDeckEditor::take_name()
{
    if (!PracticeDecks::find(profile_, deck_id_)) // thrown away while the field had the focus
        return;
    if (name_->text() != deck().name && PracticeDecks::rename(profile_, deck_id_, name_->text()))
        profile_.save();
    // Puts back the deck's own name if rename refused the text, and shows the name as stored if it
    // was accepted.
    name_->text(deck().name);
}

void PracticeDeckEditor::close()
{
    // The name must be taken while the deck still exists, as the next step may remove it. The save
    // comes after the removal, so that an emptied deck is gone from the stored profile, too.
    take_name();
    if (PracticeDecks::find(profile_, deck_id_) && deck().cards.empty())
        PracticeDecks::remove(profile_, deck_id_);
    profile_.save();
    Overlay::close();
}

} // namespace ui
