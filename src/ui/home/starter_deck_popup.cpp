#include "ui/home/starter_deck_popup.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "kit/kit.h"
#include "ui/card/card_detail_popup.h"
#include "ui/card/deck_tile.h"
#include "ui/look/text_styles.h"

#include <algorithm>

namespace ui {

using namespace kit;
using battle::CardDef;

namespace {

constexpr Vec2 DECK_TILE{92, 124}, CUSTOM_TILE{76, 102};
constexpr const char* HINT =
    "カードにマウスを乗せると、効果が出ます(クリック / 右クリック / 長押しで拡大)";

} // namespace

StarterDeckPopup::StarterDeckPopup(const profile::ProfileData& data,
                                   profile::PlayerProfile& profile, const std::string& character_id)
    : Fluent("", .7f), data_(data), profile_(profile), plan_(data, profile, character_id)
{
    panel().box(EmberUi::panel(26)).min_size({1200, 0});
    content().add<Label>("スターターデッキを選ぶ", title_style(24)).align(CENTER);
    body_ = &content().add<Column>(8);
    text_ = &content()
                 .add<ScrollArea>()
                 .min_height(92)
                 .add<Label>(HINT, body_style(15, SECOND_TEXT))
                 .wrap();
    add_button("閉じる").pressed.connect(this, &StarterDeckPopup::close);
    refresh();
}

void StarterDeckPopup::refresh()
{
    body_->free_children();
    add_decks(*body_);
    add_deck_cards(*body_);
    add_custom_cards(*body_);
    if (pool_open_)
        add_pool(*body_);
}

void StarterDeckPopup::save()
{
    profile_.save();
    refresh();
    changed.emit();
}

// ---- Starter decks

void StarterDeckPopup::add_decks(Column& column)
{
    const battle::StarterDeck* chosen = plan_.starter_deck();
    Row& row = column.add<Row>(8).align(CENTER);
    for (const battle::StarterDeck& deck : plan_.character()->starter_decks)
        row.add<Button>("", EmberUi::choice(18))
            .as_typed(deck.name)
            .min_size({200, 44})
            .toggles()
            .down(&deck == chosen)
            .pressed.connect(this, [this, id = deck.id] {
                if (plan_.choose_starter_deck(id))
                    save();
            });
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
    std::vector<std::pair<const CardDef*, int>> cards;
    for (const battle::CardId id : deck->cards) {
        const CardDef* card = data_.cards().card(id);
        const auto same = std::find_if(cards.begin(), cards.end(),
                                       [&](const auto& each) { return each.first == card; });
        if (same != cards.end())
            same->second++;
        else if (card)
            cards.emplace_back(card, 1);
    }
    Flow& row = column.add<Flow>(Vec2{7, 7}).align(CENTER).min_width(1140);
    for (const auto& [card, count] : cards)
        add_tile(row, *card, DECK_TILE, count).clicked.connect(this, [this, card = card](bool) {
            show_large(*card);
        });
}

// ---- Cards that join

void StarterDeckPopup::add_custom_cards(Column& column)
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

    const profile::Texts added = plan_.custom_cards();
    if (added.empty()) {
        column
            .add<Label>(
                "まだ何も足していません(ショップのカードプリンターで手に入れたカードを足せます。足すだけで、抜くことはできません)",
                body_style(15, FAINT_TEXT))
            .wrap(Wrap::PHRASES);
        return;
    }
    Flow& row = column.add<Flow>(Vec2{8, 8}).min_width(1140);
    for (size_t i = 0; i < added.size(); i++)
        if (const CardDef* card = data_.cards().get_card(added[i])) {
            DeckTile& tile = add_tile(row, *card, CUSTOM_TILE, 0);
            tile.set_badge(format("C%d", data_.collection.card_cost(card)), BRIGHT_GOLD);
            tile.tooltip("クリックで外す / 右クリック(長押し)で拡大");
            tile.clicked.connect(this, [this, i](bool) {
                plan_.remove_custom_card(int(i));
                save();
            });
        }
}

void StarterDeckPopup::add_pool(Column& column)
{
    const profile::Texts pool = plan_.custom_pool();
    if (pool.empty()) {
        column.add<Label>("このキャラのデッキに入れられるカードを持っていません",
                          body_style(15, FAINT_TEXT));
        return;
    }
    const profile::Texts added = plan_.custom_cards();
    Flow& row = column.add<ScrollArea>().min_height(112).add<Flow>(Vec2{8, 8}).min_width(1110);
    for (const std::string& id : pool) {
        const CardDef& card = *data_.cards().get_card(id);
        const std::string reason = plan_.add_block_reason(id);
        const auto left = profile_.card_count(id) - std::count(added.begin(), added.end(), id);
        DeckTile& tile = add_tile(row, card, CUSTOM_TILE, 0);
        tile.set_badge(format(tr("C%d 残%d"), data_.collection.card_cost(&card), left),
                       BRIGHT_GOLD);
        tile.opacity(reason.empty() ? 1 : .4f);
        tile.tooltip((reason.empty() ? tr("クリックで足す") : reason) +
                     tr(" / 右クリック(長押し)で拡大"));
        tile.clicked.connect(this, [this, id, reason](bool) {
            if (plan_.add_custom_card(id))
                save();
            else
                text_->text(reason);
        });
    }
}

// ---- Tiles

DeckTile& StarterDeckPopup::add_tile(Control& row, const CardDef& card, Vec2 size, int count)
{
    DeckTile& tile = row.add<DeckTile>(card, count, size);
    tile.pointer_entered.connect(this,
                                 [this, &card] { text_->as_typed(CardTile::detail_text(card)); });
    tile.zoomed.connect(this, [this, &card] { show_large(card); });
    return tile;
}

void StarterDeckPopup::show_large(const CardDef& card)
{
    if (!detail_)
        detail_ = &add<CardDetailPopup>();
    detail_->open_card(card);
}

} // namespace ui
