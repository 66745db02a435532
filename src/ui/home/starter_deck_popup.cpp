/*
 * Lets the player pick a starter deck for a character and add owned cards to it. `plan_` holds the
 * rules and makes the changes; when it accepts one, `save` writes the profile, builds the whole
 * popup anew through `refresh` and emits `changed`. Since a refresh frees everything in `body_`,
 * what must outlast it is kept in members: whether the pool is open and the text last told. Tiles
 * from `add_tile` tell their card's text when pointed at, and `show_large` opens cards enlarged.
 */
#include "ui/home/starter_deck_popup.h"

#include "base/contains.h"
#include "base/format.h"
#include "i18n/i18n.h"
#include "kit/kit.h"
#include "ui/card/card_detail_popup.h"
#include "ui/card/deck_tile.h"
#include "ui/look/long_list.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"

#include <algorithm>

namespace ui {

using namespace kit;
using battle::CardDef;

namespace {

constexpr Vec2 TILE{98, 132};
constexpr float MOST_DECK_TILE = 124; // wide
constexpr float WIDTH = 1188, GAP = 8;
// Five cards at most are added: all in a line, or in two beside the pool.
constexpr float ADDED_WIDTH = 5 * TILE.x + 4 * GAP, ADDED_BESIDE_POOL = 3 * TILE.x + 2 * GAP;
// With the pool open, the added cards take 3 * 98 + 2 * 8 = 310 and the text 290. After two gaps
// of 14, 560 of the 1188 are left for the pool, enough for five tiles in a line.
constexpr float POOL_HEIGHT = 304, TEXT_BESIDE_POOL = 290;
constexpr const char* HINT =
    "カードにマウスを乗せると、効果が出ます(クリック / 右クリック / 長押しで拡大)";

} // namespace

StarterDeckPopup::StarterDeckPopup(const profile::ProfileData& data,
                                   profile::PlayerProfile& profile, const std::string& character_id,
                                   bool pool_open)
    : Fluent("", .7f), data_(data), profile_(profile), plan_(data, profile, character_id),
      pool_open_(pool_open), told_(tr(HINT))
{
    // `body_` must exist before the first `refresh`, which fills it.
    panel().box(EmberUi::panel(26));
    body_ = &content().add<Column>(8).min_width(WIDTH);
    refresh();
}

void StarterDeckPopup::refresh()
{
    // Read before the children are freed, as the list goes with them. `pool_` is then cleared and
    // stays null if the pool is closed or empty.
    const Vec2 offset = pool_ ? pool_->offset() : Vec2{};
    pool_ = nullptr;
    body_->free_children();
    add_decks(*body_);
    add_deck_cards(*body_);
    add_custom_head(*body_);
    Row& cards = body_->add<Row>(14).min_height(pool_open_ ? POOL_HEIGHT : TILE.y + 20);
    add_custom_cards(cards);
    if (pool_open_)
        add_pool(cards);
    add_text(cards);
    if (pool_ && offset.y > 0) { // whoever looks through the pool stays where he was
        // The new list has to be laid out before it can be scrolled to the old place.
        layout_now();
        pool_->offset(offset);
    }
}

// To be called after `plan_` has changed something. Listeners of `changed` find the profile saved
// and the popup up to date.
void StarterDeckPopup::save()
{
    profile_.save();
    refresh();
    changed.emit();
}

// ---- Starter decks

void StarterDeckPopup::add_decks(Column& column)
{
    // Null while no deck is chosen: then no button is down, and the description and the deck's
    // cards are left out.
    const battle::StarterDeck* chosen = plan_.starter_deck();
    Row& row = column.add<Row>(8);
    row.add<Label>("スターターデッキを選ぶ", title_style(24)).expand_x();
    for (const battle::StarterDeck& deck : plan_.character()->starter_decks)
        row.add<Button>("", EmberUi::choice(18))
            .as_typed(deck.name)
            .min_size({200, 44})
            .toggles()
            .down(&deck == chosen)
            .pressed.connect(this, [this, id = deck.id] {
                // A refused choice saves nothing and builds nothing anew.
                if (plan_.choose_starter_deck(id))
                    save();
            });
    row.add<Button>("閉じる", RaisedButtonStyle::look(RaisedButtonStyle::BACK))
        .min_size({150, 44})
        .pressed.connect(this, &StarterDeckPopup::close);
    if (chosen)
        column
            .add<Label>(
                format(tr("%s(%d枚)  %s"), chosen->name, chosen->cards.size(), chosen->description),
                body_style(16, SECOND_TEXT))
            .align(CENTER);
}

void StarterDeckPopup::add_deck_cards(Column& column)
{
    const battle::StarterDeck* deck = plan_.starter_deck();
    if (!deck)
        return;
    // A deck lists a card once for every copy. Here each kind is kept in the order of its first
    // copy, and ids without a card are passed over.
    std::vector<const CardDef*> cards; // each once
    for (const battle::CardId id : deck->cards)
        if (const CardDef* card = data_.cards().card(id); card && !base::contains(cards, card))
            cards.push_back(card);
    // All in one line, as the popup is as high as the smallest window; many of them overlap.
    const float count = float(std::max<size_t>(cards.size(), 2));
    // Tiles share the line but stay between 98 and 124 wide, or at 98 with the pool open. Closed,
    // 8 cards would get 141.5 and are held to 124; 10 get 111.6; 14 would get about 77 and are
    // held to 98.
    const float width = std::clamp((WIDTH - GAP * (count - 1)) / count, TILE.x,
                                   pool_open_ ? TILE.x : MOST_DECK_TILE);
    const Vec2 size = TILE * (width / TILE.x);
    // A negative gap makes tiles overlap: 14 cards of 98 need 1372, so each gap is (1188 - 1372) /
    // 13, about -14. The count is taken as 2 at least, or a single card would divide by zero.
    Row& row = column.add<Row>(std::min(GAP, (WIDTH - width * count) / (count - 1))).shrink_x();
    for (size_t i = 0; i < cards.size(); i++) {
        const auto copies = std::count(deck->cards.begin(), deck->cards.end(), cards[i]->index);
        DeckTile& tile = add_tile(row, *cards[i], size, int(copies));
        // Holds its own copy of the list, so the enlarged view can leaf through the deck from this
        // card.
        const auto enlarge = [this, cards, i] { show_large(cards, int(i)); };
        tile.clicked.connect(this, [enlarge](bool) { enlarge(); });
        tile.zoomed.connect(this, enlarge);
    }
}

// ---- Cards that join

void StarterDeckPopup::add_custom_head(Column& column)
{
    const int cost = plan_.custom_cost();
    const std::string penalty = data_.collection.penalty_text(cost);
    column.add<Divider>();
    Row& head = column.add<Row>(18);
    head.add<Label>(format(tr("カスタム(足したカード)  コスト %d / %d%s"), cost,
                           plan_.custom_cost_limit(),
                           plan_.contract_limits_custom() ? tr("(契約)") : std::string()),
                    strong_style(17, BRIGHT_GOLD));
    head.add<Label>(penalty.empty() ? tr("代償なし") : tr("代償: ") + penalty,
                    body_style(16, penalty.empty() ? LIFE : CURSE))
        .expand_x();
    head.add<Button>(pool_open_ ? "一覧を閉じる ▲" : "カードを足す ▼",
                     EmberUi::button(ButtonSize::SMALL, 16))
        .min_size({170, 38})
        .pressed.connect(this, [this] {
            pool_open_ = !pool_open_;
            refresh();
        });
}

void StarterDeckPopup::add_custom_cards(Row& row)
{
    // The hint for an empty list has the same width as the cards, so what stands beside it does
    // not shift when the first card is added.
    const float width = pool_open_ ? ADDED_BESIDE_POOL : ADDED_WIDTH;
    const profile::Texts added = plan_.custom_cards();
    if (added.empty()) {
        row.add<Label>(
               "まだ何も足していません(ショップのカードプリンターで手に入れたカードを足せます。足すだけで、抜くことはできません)",
               body_style(15, FAINT_TEXT))
            .wrap(Wrap::PHRASES)
            .align(BEGIN, BEGIN)
            .min_width(width);
        return;
    }
    Flow& cards = row.add<Flow>(Vec2{GAP, GAP}).min_width(width);
    for (size_t i = 0; i < added.size(); i++) {
        // Removes by position, not by id, so one of two equal cards can be taken out. The position
        // holds until the list changes, and `save` then makes new tiles with new positions.
        const auto remove = [this, i] {
            plan_.remove_custom_card(int(i));
            save();
        };
        // A card that cannot be found still gets a button, or the player could not take it out.
        const CardDef* const card = data_.cards().known_card(added[i]);
        if (!card) { // of another version of the game
            Button& unknown = cards.add<Button>("？", EmberUi::button());
            unknown.min_size(TILE).tooltip("クリックで外す").pressed.connect(this, remove);
            continue;
        }
        DeckTile& tile = add_tile(cards, *card, TILE, 0);
        tile.set_badge(format("C%d", data_.collection.card_cost(card)), BRIGHT_GOLD);
        tile.zoomed.connect(this, [this, card] { show_large({card}); });
        tile.tooltip("クリックで外す / 右クリック(長押し)で拡大");
        tile.name(format("added%d", i));
        tile.clicked.connect(this, [remove](bool) { remove(); });
    }
}

void StarterDeckPopup::add_pool(Row& row)
{
    const profile::Texts pool = plan_.custom_pool();
    if (pool.empty()) {
        row.add<Label>("このキャラのデッキに入れられるカードを持っていません",
                       body_style(15, FAINT_TEXT))
            .wrap(Wrap::PHRASES)
            .expand_x();
        return;
    }
    LongList& list = row.add<LongList>(Vec2{GAP, GAP});
    list.expand_x().name("pool");
    // Takes a copy of the ids, as the local list is gone when places are filled later.
    list.add_items(int(pool.size()), TILE, [this, pool](Control& place, int at) {
        const std::string& id = pool[size_t(at)];
        const CardDef& card = *data_.cards().get_card(id);
        // Empty if the card can be added. Otherwise the tile is dimmed but can still be pressed,
        // and the reason appears in its tooltip and, on a press, in the text panel.
        const std::string reason = plan_.add_block_reason(id);
        const profile::Texts added = plan_.custom_cards();
        // Copies owned less those already added: with 3 owned and 1 added, 2 are left.
        const auto left = profile_.card_count(id) - std::count(added.begin(), added.end(), id);
        DeckTile& tile = add_tile(place, card, TILE, 0);
        tile.set_badge(format(tr("C%d 残%d"), data_.collection.card_cost(&card), left),
                       BRIGHT_GOLD);
        tile.opacity(reason.empty() ? 1 : .4f).name(id);
        tile.zoomed.connect(this, [this, &card] { show_large({&card}); });
        tile.tooltip((reason.empty() ? tr("クリックで足す") : reason) +
                     tr(" / 右クリック(長押し)で拡大"));
        tile.clicked.connect(this, [this, id, reason](bool) {
            if (plan_.add_custom_card(id))
                save();
            else
                tell(reason);
        });
    });
    // Kept so that the next `refresh` can read how far the list was scrolled.
    pool_ = &list;
}

// ---- What the cards do

void StarterDeckPopup::add_text(Row& row)
{
    Panel& panel = row.add<Panel>(EmberUi::inset_panel(12));
    pool_open_ ? panel.min_width(TEXT_BESIDE_POOL) : panel.expand_x();
    text_scroll_ = &panel.add<ScrollArea>();
    text_ = &text_scroll_->add<Label>("", body_style(15, SECOND_TEXT)).wrap().align(BEGIN, BEGIN);
    // Shows again what was told last, so the text does not vanish when a press builds the popup
    // anew.
    text_->as_typed(told_);
}

DeckTile& StarterDeckPopup::add_tile(Control& row, const CardDef& card, Vec2 size, int count)
{
    DeckTile& tile = row.add<DeckTile>(card, count, size);
    // Keeps a reference to the card, which must therefore outlive the tile; callers pass cards out
    // of `data_`, not copies.
    tile.pointer_entered.connect(this, [this, &card] { tell(CardTile::detail_text(card)); });
    return tile;
}

void StarterDeckPopup::tell(std::string text)
{
    // Stored as well as shown, for the label is freed at the next `refresh`. `add_text` must have
    // run before, as it makes both the label and its scroll area.
    text_->as_typed(told_ = std::move(text));
    text_scroll_->to_top();
}

void StarterDeckPopup::show_large(const std::vector<const CardDef*>& cards, int at)
{
    // Made at the first use and then used again. It is a child of the popup itself and not of
    // `body_`, so a `refresh` leaves it alone.
    if (!detail_)
        detail_ = &add<CardDetailPopup>();
    std::vector<CardEntry> entries;
    for (const CardDef* card : cards)
        entries.push_back({.info = card_info(*card)});
    detail_->open(std::move(entries), at);
}

} // namespace ui
