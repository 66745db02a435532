#include "ui/battle/moves/drop_rules.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "ui/battle/battle_log.h"
#include "ui/battle/battle_screen.h"
#include "ui/battle/board/board_keeper.h"
#include "ui/battle/board/board_view.h"
#include "ui/battle/board/drop_command.h"
#include "ui/battle/board/hint_frame.h"
#include "ui/battle/board/slot_view.h"
#include "ui/battle/effect_stage.h"
#include "ui/battle/event_lines.h"
#include "ui/battle/hand/hand_fan.h"
#include "ui/battle/hand/hand_keeper.h"
#include "ui/battle/header/action_row.h"
#include "ui/battle/header/enemy_header.h"
#include "ui/battle/header/evolve_button.h"
#include "ui/battle/header/restore_button.h"
#include "ui/battle/moves/choice_popup.h"
#include "ui/battle/moves/command_desk.h"
#include "ui/battle/moves/detail_texts.h"
#include "ui/battle/moves/end_turn_keeper.h"
#include "ui/battle/moves/evolve_drag.h"
#include "ui/battle/moves/hand_drag.h"
#include "ui/battle/moves/targeting.h"
#include "ui/card/card_detail_text.h"
#include "ui/fx/turn_banner_fx.h"

namespace ui {

using namespace battle;

namespace {

constexpr size_t MAX_SPELL_SPOTS = 5;
constexpr float FRAME_MARGIN = 8;
constexpr kit::Color RESTART_COLOR{.25f, .8f, .45f};

} // namespace

// ---- What a drop means

bool DropRules::accepts(const kit::DragData& data, DropCell cell) const
{
    if (!room_.session || room_.session->is_finished())
        return false;
    if (data.is<EvolveTouch>())
        return room_.evolve_drag->command_for(cell).has_value();
    const HandCard* card = data.get_if<HandCard>();
    return card && drop_command(*room_.session, card->copy, cell);
}

void DropRules::drop(const kit::DragData& data, DropCell cell)
{
    if (const HandCard* card = data.get_if<HandCard>())
        play(card->copy, cell);
    else if (const std::optional<BattleCommand> command = room_.evolve_drag->command_for(cell)) {
        room_.targeting_state.selected_unit = command->unit_id;
        room_.commands->send(*command);
    }
}

void DropRules::play(CardCopyId card, DropCell cell)
{
    room_.targeting->clear();
    const std::optional<BattleCommand> command = intended_command(*room_.session, card, cell);
    if (!command || room_.session->is_finished())
        return;
    if (const CommandError error = room_.session->validate(*command); error != CommandError::NONE)
        room_.hand_drag->explain(error_text(error), kit::Rect::around(room_.screen_point(), {}));
    else
        room_.screen.start(play_chosen(*command, cell));
}

kit::Task<> DropRules::play_chosen(BattleCommand command, DropCell cell)
{
    const CardCopyId copy = room_.hand->copy_at(command.hand_index);
    const CardDef& card = *room_.session->state().cards[copy].card;
    if (!card.modes.empty()) {
        command.mode = co_await ask_mode(card);
        command.hand_index = room_.hand->index_of(copy); // others may have left the hand meanwhile
        if (command.mode < 0 || command.hand_index < 0) {
            room_.end_turn->forget_wish();
            co_return;
        }
    }
    if (card.type == CardType::SPELL) {
        spell_spots_.push_back({&card, center_of(cell)});
        if (spell_spots_.size() > MAX_SPELL_SPOTS)
            spell_spots_.erase(spell_spots_.begin());
    }
    co_await room_.commands->submit(command);
}

kit::Task<int> DropRules::ask_mode(const CardDef& card)
{
    ChoicePopup& popup = room_.screen.add<ChoicePopup>(card);
    choice_ = popup;
    co_return (co_await popup.picked).value_or(-1);
}

bool DropRules::asking() const
{
    return choice_ && choice_->is_open();
}

kit::Vec2 DropRules::center_of(DropCell cell) const
{
    if (cell.is_hero())
        return room_.widgets.enemy->title_center();
    const SlotView* slot = room_.slot(cell.row, cell.column);
    return slot ? slot->canvas_center() : room_.widgets.board->canvas_center();
}

std::optional<kit::Vec2> DropRules::take_spell_spot(const CardDef& card)
{
    for (size_t i = 0; i < spell_spots_.size(); ++i)
        if (spell_spots_[i].card == &card) {
            const kit::Vec2 center = spell_spots_[i].center;
            spell_spots_.erase(spell_spots_.begin(), spell_spots_.begin() + std::ptrdiff_t(i) + 1);
            return center;
        }
    return {};
}

// ---- AP for a card, and the turn taken back

void DropRules::convert(CardCopyId card)
{
    if (const int index = room_.hand->index_of(card); index >= 0)
        room_.commands->send(BattleCommand::convert_card(index));
}

void DropRules::refresh()
{
    show_hints();
    show_price();
}

/// Frames round the sides that the card in the air means.
void DropRules::show_hints()
{
    CardDef::HintSides sides;
    if (const CardCopyId id = room_.hand_state.dragged; room_.hand->index_of(id) >= 0)
        sides = room_.session->state().cards[id].card->hint_sides();
    else
        sides.ally = room_.targeting_state.evolve_hint;
    const BattleWidgets& widgets = room_.widgets;
    const auto frame = [&](HintFrame& frame, int first_row, int last_row, bool on) {
        frame.place(room_.widgets.board->rows_rect(first_row, last_row).grown(FRAME_MARGIN))
            .visible(on);
    };
    widgets.enemy->hint(sides.enemy);
    frame(*widgets.enemy_frame, ROW_ENEMY_STANDBY, ROW_ENEMY_FIELD, sides.enemy);
    frame(*widgets.ally_frame, ROW_PLAYER_FIELD, ROW_PLAYER_FIELD, sides.ally);
}

void DropRules::show_price()
{
    RestoreButton& button = room_.widgets.actions->restore();
    const BattleSession& session = *room_.session;
    const bool possible = session.can_restore_turn();
    const int price = possible ? session.restore_turn_cost() : session.restore_turn_damage();
    button.enabled(possible && !room_.playback_state.playing);
    button.price(price);
    if (price > 0)
        button.tooltip(format(
            tr("このターンの操作を取り消す。使うたびに本体が%dダメージを受ける(軽減・バリアが効く。AP変換だけなら代償なし)"),
            price));
    else
        button.tooltip("このターンの操作を取り消す(AP変換だけなら代償なし)");
}

void DropRules::restore_turn()
{
    if (room_.playback_state.playing || !room_.session || room_.session->is_finished())
        return;
    const int price = room_.session->restore_turn_cost();
    std::unique_ptr<BattleSession> rebuilt = room_.session->rebuilt_at_turn_start();
    if (!rebuilt) {
        room_.widgets.log->write(tr(
            "[color=#aaaaaa]このターンはまだ何も操作していないので、戻すものがありません[/color]"));
        return;
    }
    if (price > 0 && !survives_restore()) {
        room_.hand_drag->explain(tr("戻す代償で倒れてしまうので、戻せません"),
                                 room_.widgets.actions->restore().canvas_rect());
        return;
    }
    room_.session = std::move(rebuilt);
    room_.event_cursor = room_.session->event_count();
    room_.targeting_state = {};
    room_.hand_state = {};
    room_.playback_state.queued_batches.clear();
    spell_spots_.clear();
    room_.commands->clear_queue_cards();
    room_.targeting->clear();
    room_.details->hide_popups();
    room_.catch_up();
    room_.widgets.log->write(tr("[color=#99ffaa]ターンの初めに戻しました[/color]"));
    room_.effects->play_sound("turn_start");
    TurnBannerFx::play(room_.effects->layer(), "RESTART", room_.effects->board_center(),
                       RESTART_COLOR);
    if (price > 0)
        room_.commands->send(BattleCommand::restore_turn());
    else
        room_.screen.commands_changed.emit(*room_.session); // what was undone is saved no longer
}

bool DropRules::survives_restore() const
{
    const std::unique_ptr<BattleSession> trial = room_.session->rebuilt_at_turn_start();
    return trial->submit(BattleCommand::restore_turn()).ok() && !trial->is_finished();
}

// ---- Piles

void DropRules::open_grave()
{
    if (!room_.session)
        return;
    room_.details->hide_popups();
    const BattleState& state = room_.session->state();
    room_.widgets.pile_popup->open_grave(pile_cards(state.discard_pile),
                                         pile_cards(state.exile_pile));
}

void DropRules::open_deck()
{
    if (!room_.session)
        return;
    room_.details->hide_popups();
    room_.widgets.pile_popup->open_deck(pile_cards(room_.session->state().deck));
}

/// As they are now: with what this battle has added to each copy.
std::vector<PileCard> DropRules::pile_cards(const CardList& pile) const
{
    const BattleState& state = room_.session->state();
    std::vector<PileCard> cards;
    for (const CardCopyId id : pile) {
        const CardCopy& copy = state.cards[id];
        PileCard card{.info = card_info(*copy.card, copy.abilities)};
        card.info.cost = room_.session->card_cost(*copy.card, id);
        if (copy.card->type == CardType::MONSTER)
            card.info.atk += copy.bonus_atk;
        card.detail =
            detail_text(*copy.card, {.cost = card.info.cost,
                                     .atk = card.info.atk,
                                     .marks = copy.abilities,
                                     .keywords = room_.session->setup().data->marks.of_card(
                                         *copy.card, copy.abilities, copy.keywords),
                                     .text_size = CardDetailPopup::TEXT_SIZE,
                                     .explains = true});
        if (copy.card->takes_weapon_bonus() && copy.bonus_damage > 0) {
            card.info.damage_bonus = copy.bonus_damage;
            card.detail += format(tr("\n[color=#ffe066]このカードのダメージ加算 +%d[/color]"),
                                  copy.bonus_damage);
        }
        cards.push_back(std::move(card));
    }
    return cards;
}

} // namespace ui
