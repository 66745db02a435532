/*
 * Turns units, hand cards, piles and coming spawns into text for the bubble beside the character,
 * the zoom popup and the pile popup. Most paths fill a CardDetail with current values and pass it
 * to detail_text(). Units are read from room_.view, while costs, the hand and the piles come from
 * the session, which can be ahead while events still play. told_unit_ holds the unit the bubble
 * tells of, so that refresh() can write its text anew or fall back to the hint.
 */
#include "ui/battle/moves/detail_texts.h"

#include "base/format.h"
#include "battle/data/card_refs.h"
#include "i18n/i18n.h"
#include "ui/battle/battle_log.h"
#include "ui/battle/battle_screen.h"
#include "ui/battle/board/board_keeper.h"
#include "ui/battle/enemy_texts.h"
#include "ui/battle/hand/hand_keeper.h"
#include "ui/battle/header/detail_bubble.h"
#include "ui/battle/header/header_keeper.h"
#include "ui/battle/header/player_side.h"
#include "ui/battle/header/relic_bar.h"
#include "ui/battle/moves/command_desk.h"
#include "ui/card/keyword_popup.h"
#include "ui/card/pile_popup.h"
#include "ui/card/relic_list_popup.h"
#include "ui/look/raised_button_style.h"

#include <algorithm>

namespace ui {

using namespace battle;

namespace {

constexpr float BUBBLE_TEXT_SIZE = 15;

} // namespace

// ---- The bubble

void DetailTexts::show_hand_card(int hand_index)
{
    // Without this, a later refresh() would put the last unit's text over the card's.
    told_unit_ = NO_UNIT;
    fill_bubble([&](CardDetail detail) { return hand_detail(hand_index, std::move(detail)); });
}

void DetailTexts::show_unit(int row, int column)
{
    const ViewUnit* unit = room_.view.unit_at(row, column);
    // While a hand card is selected, the bubble keeps its text even if the pointer crosses units.
    if (!unit || room_.hand_state.selected != NO_CARD)
        return;
    told_unit_ = unit->id;
    refresh();
}

void DetailTexts::refresh()
{
    // NO_UNIT leaves the bubble alone, because it may be showing a hand card.
    if (const ViewUnit* unit = std::as_const(room_.view).unit(told_unit_))
        fill_bubble([&](CardDetail detail) { return unit_detail(*unit, std::move(detail)); });
    else if (told_unit_ != NO_UNIT)
        show_hint(); // it has fallen
}

/// Also with what the keywords mean, as long as the hero's face stays free.
void DetailTexts::fill_bubble(const std::function<std::string(CardDetail)>& text)
{
    DetailBubble& bubble = room_.widgets.side->bubble();
    // Tries the longest text first: with all explanations, then with own_only, then with none. A
    // false from tell() leads to the next shorter one, and the last stands whatever it returns.
    // The callback can therefore run three times and must not use up what it captures.
    if (!bubble.tell(text({.text_size = BUBBLE_TEXT_SIZE, .explains = true})) &&
        !bubble.tell(text({.text_size = BUBBLE_TEXT_SIZE, .explains = true, .own_only = true})))
        bubble.tell(text({.text_size = BUBBLE_TEXT_SIZE}));
}

void DetailTexts::show_hint()
{
    told_unit_ = NO_UNIT;
    room_.widgets.side->bubble().tell(tr("カードやユニットにマウスを乗せると、ここに効果が出ます"));
}

std::string DetailTexts::unit_detail(const ViewUnit& unit, CardDetail detail) const
{
    StatusLevels statuses;
    for (const Status status : {Status::POISON, Status::FREEZE, Status::STUN})
        if (unit.statuses[status] > 0)
            statuses.push_back({status, unit.statuses[status]});
    // Fire lies on the cell and not on the unit, so it is looked up by row and column.
    if (const int fire = room_.view.fire[unit.row][unit.column]; fire > 0)
        statuses.push_back({Status::FIRE, fire});

    // A zombie returns early with a text of its own, so nothing of its card's effects or keywords
    // appears. Its statuses are still listed.
    if (unit.zombie) {
        std::string text =
            name_line(room_.board->card_info_of(unit).name, detail.text_size) +
            format("\nATK %d / HP %d\n", std::max(0, unit.atk), std::max(0, unit.hp)) +
            tr("[color=#9fe08a]ネクロマンスで復活したゾンビ。効果もキーワードも持たない。場を離れると消滅する[/color]");
        if (const std::string block = KeywordLinks::status_block(statuses); !block.empty())
            text += "\n" + block;
        return text;
    }
    std::string notes;
    if (unit.alert_spawn)
        notes += tr("[color=#ff8a7a]⚠ 増援: 敵警戒度で召喚予定に足されたモンスター[/color]") + "\n";
    if (unit.copy)
        notes +=
            tr(unit.halved
                   ? "[color=#a8d8ff]コピー: 古代兵器が作り出した複製。HPは元の半分で、印が1つ付いている[/color]"
                   : "[color=#a8d8ff]コピー: 元と同じATKとHPを持つ複製[/color]") +
            "\n";
    if (const CardCopyId source = source_of(unit.id); source != NO_CARD)
        detail.cost = room_.session->card_cost(*unit.card, source);
    // Clamped for display: a unit at -3 HP reads 0.
    detail.atk = std::max(0, unit.atk);
    detail.hp = std::max(0, unit.hp);
    detail.marks = unit.abilities;
    detail.keywords = unit.keywords;
    detail.statuses = std::move(statuses);
    detail.battle_counts = battle_counts(*unit.card, true);
    return notes + detail_text(*unit.card, detail);
}

std::string DetailTexts::hand_detail(int hand_index, CardDetail detail) const
{
    const BattleState& state = room_.session->state();
    const CardCopyId id = state.hand[hand_index];
    const CardCopy& copy = state.cards[id];
    const CardInfo info = room_.hand->card_info_of(id);
    detail.cost = info.cost;
    detail.atk = info.atk;
    detail.marks = copy.abilities;
    detail.keywords =
        room_.session->setup().data->marks.of_card(*copy.card, copy.abilities, copy.keywords);
    detail.battle_counts = battle_counts(*copy.card, false);
    std::string text = detail_text(*copy.card, detail);
    if (copy.ghost)
        text =
            tr("[color=#a8d8ff]霊: 墓場から戻ったカード。APには変換できない[/color]") + "\n" + text;
    const bool weapon = copy.card->takes_weapon_bonus();
    // What the session grants this copy and next_weapon_bonus, taken together. It stays 0 for a
    // card that takes no weapon bonus.
    const int bonus = weapon ? room_.session->weapon_damage_bonus(id) + state.next_weapon_bonus : 0;
    // Holds when the card's info carries less than the full bonus, say 3 of 5. Each LIGHTWALL buff
    // of the enemy is then named under the text.
    if (info.damage_bonus < bonus)
        for (const EnemyBuff& buff : room_.session->plan().enemy_buffs)
            if (buff.kind == EnemyBuffKind::LIGHTWALL)
                text +=
                    "\n[color=#ff8a7a]⚠ " + buff_label(buff) + ": " + tr(buff.text) + "[/color]";
    if (!weapon)
        return text;
    std::string parts;
    if (copy.bonus_damage > 0)
        parts = format(tr("このカード+%d"), copy.bonus_damage);
    // Splits the total by where it comes from: with a bonus of 5 and bonus_damage of 2, the line
    // names +2 for this card and +3 for the rest. A part that is not above zero is left out.
    if (const int rest = bonus - copy.bonus_damage; rest > 0)
        parts += (parts.empty() ? "" : " / ") + format(tr("場・このターンの効果+%d"), rest);
    return parts.empty()
               ? text
               : text + "\n" + format(tr("[color=#ffe066]ダメージ加算 %s[/color]"), parts);
}

/// What the card counts in this battle: as it is for a unit, as it would be for a card still to be
/// played.
std::vector<BattleCountText> DetailTexts::battle_counts(const CardDef& card, bool on_field) const
{
    std::vector<BattleCountText> counts;
    for (const KeywordDef& keyword : room_.session->setup().data->keywords.all()) {
        if (!keyword.battle_count)
            continue;
        // A key that the view has no entry for counts as 0.
        const auto shown = room_.view.battle_counts.find(keyword.count_key);
        int value = shown == room_.view.battle_counts.end() ? 0 : shown->second;
        // A card not yet played is counted as if it had been: a weapon adds 1 to DRAW_SWORD, a
        // monster adds 1 to LINK. With LINK at 2, a monster in the hand shows 3.
        if (!on_field)
            value += (keyword.count_key == ValueKey::DRAW_SWORD && card.is_weapon()) ||
                     (keyword.count_key == ValueKey::LINK && card.type == CardType::MONSTER);
        counts.push_back(
            {keyword.keyword, format(on_field ? tr("いま%d") : tr("使うと%d"), value), value});
    }
    return counts;
}

CardCopyId DetailTexts::source_of(UnitId id) const
{
    // Enemy units and ids the session does not know give NO_CARD, and the callers then leave the
    // cost as it was.
    const BattleUnit* unit = room_.session->find_unit(id);
    return unit && unit->owner == Side::PLAYER ? unit->source : NO_CARD;
}

// ---- Presses on cells

void DetailTexts::click_cell(int row, int column)
{
    // The unit is looked up in the session and the fire in the view. These can differ while events
    // play, so presses are ignored until then.
    if (!in_battle() || room_.playback_state.playing)
        return;
    const UnitId id = room_.session->state().row(row)[size_t(column)];
    const BattleUnit* unit = room_.session->find_unit(id);
    const bool own = unit && unit->owner == Side::PLAYER;
    const auto explain = [this](Status status, int value) {
        room_.widgets.keyword_popup->open({.statuses = {{status, value}}}, kit::tree().pointer());
    };
    // A burning cell under the player's own unit explains nothing, since that press is meant to
    // select the unit. Cataclysm is explained on empty cells only, and only when the fire was not.
    if (const int fire = room_.view.fire[row][column]; fire > 0 && !own)
        explain(Status::FIRE, fire);
    else if (const int turns = room_.view.cataclysm[row][column]; turns > 0 && !unit)
        explain(Status::CATACLYSM, turns);
    // A press on an enemy or an empty cell clears the selection.
    room_.targeting_state.selected_unit = own ? id : NO_UNIT;
    room_.changed();
}

// ---- Cards shown large

CardEntry DetailTexts::unit_entry(const ViewUnit& unit)
{
    CardEntry entry;
    entry.info = room_.board->card_info_of(unit);
    // The cost inside unit_detail() reaches the text only, so the info gets it separately.
    if (const CardCopyId source = source_of(unit.id); source != NO_CARD)
        entry.info.cost = room_.session->card_cost(*unit.card, source);
    entry.detail = unit_detail(unit, {.text_size = CardDetailPopup::TEXT_SIZE, .explains = true});
    if (unit.owner == Side::PLAYER)
        entry.actions = evolve_actions(unit.id);
    return entry;
}

std::vector<CardAction> DetailTexts::evolve_actions(UnitId id)
{
    std::vector<CardAction> actions;
    const BattleUnit* unit = room_.session->find_unit(id);
    if (room_.playback_state.playing || !in_battle() || !unit)
        return actions;
    for (const bool to_super : {false, true}) {
        const BattleCommand command = BattleCommand::evolve(id, {}, to_super);
        // A unit that has evolved is not offered the plain step again. Whether the super step is
        // open is left to validate().
        if ((!to_super && unit->evolved > 0) ||
            room_.session->validate(command) != CommandError::NONE)
            continue;
        const EvolveCost cost = room_.session->evolve_cost_for(*unit, to_super);
        // Label and colour follow the kind that the session answers with, not the to_super asked
        // for, so they agree with the cost beside them.
        const bool super = cost.kind == EvolveKind::SUPER_EVOLVE;
        actions.push_back({
            .label = format(tr("%s(AP%d)"), super ? tr("超進化") : tr("進化"), cost.ap),
            .tooltip = cost_text(super, cost.ap, cost.discard, cost.hp),
            .fill = super ? kit::rgb(0xc77dff) : RaisedButtonStyle::EVOLVE,
            .run =
                [this, command] {
                    // The button can outlast the state it was made in, so everything is checked
                    // again when it is pressed. The command is captured by value because the
                    // loop's own is gone by then.
                    if (room_.playback_state.playing || !in_battle() ||
                        room_.session->validate(command) != CommandError::NONE)
                        return;
                    room_.targeting_state.selected_unit = command.unit_id;
                    room_.commands->send(command);
                },
        });
    }
    return actions;
}

void DetailTexts::zoom_unit(int row, int column)
{
    if (!in_battle())
        return;
    // Zooming on an empty cell closes the popup.
    if (!room_.view.unit_at(row, column)) {
        room_.widgets.zoom->close();
        return;
    }
    std::vector<CardEntry> entries;
    int at = 0;
    for (const int shown_row : {ROW_ENEMY_STANDBY, ROW_ENEMY_FIELD, ROW_PLAYER_FIELD})
        for (int shown_column = 0; shown_column < room_.session->plan().columns; ++shown_column)
            if (const ViewUnit* unit = room_.view.unit_at(shown_row, shown_column)) {
                // Empty cells are skipped, so the place in the list is not the column. The size
                // before the push is the index this unit is about to get: with two units listed
                // before it, 2.
                if (shown_row == row && shown_column == column)
                    at = int(entries.size());
                entries.push_back(unit_entry(*unit));
            }
    room_.widgets.zoom->open(std::move(entries), at);
}

void DetailTexts::zoom_hand_card(int hand_index)
{
    if (!in_battle() || hand_index < 0 || hand_index >= room_.session->state().hand.size())
        return;
    const BattleState& state = room_.session->state();
    std::vector<CardEntry> entries;
    // No card is skipped here, so a place in the list equals the hand index and hand_index can go
    // straight to open().
    for (int i = 0; i < state.hand.size(); ++i) {
        CardEntry entry;
        entry.info = room_.hand->card_info_of(state.hand[i]);
        entry.detail = hand_detail(i, {.text_size = CardDetailPopup::TEXT_SIZE, .explains = true});
        entries.push_back(std::move(entry));
    }
    room_.widgets.zoom->open(std::move(entries), hand_index);
}

// ---- Lists

std::vector<PendingSpawn> DetailTexts::upcoming_spawns() const
{
    // Without a session the list stays empty, and the loop in open_spawn_order() then never
    // reaches for the session.
    std::vector<PendingSpawn> spawns;
    if (room_.session)
        spawns.assign(room_.session->state().pending_spawns.begin(),
                      room_.session->state().pending_spawns.end());
    // Sorts a copy, so the session's own list keeps its order. Turn 3 column 0 comes before turn 3
    // column 2, and both before turn 4. Spawns with the same turn and column stay as the session
    // had them.
    std::stable_sort(
        spawns.begin(), spawns.end(), [](const PendingSpawn& a, const PendingSpawn& b) {
            return std::pair(a.announce_turn, a.column) < std::pair(b.announce_turn, b.column);
        });
    return spawns;
}

void DetailTexts::open_spawn_order()
{
    std::vector<CardEntry> entries;
    for (const PendingSpawn& spawn : upcoming_spawns()) {
        const BattleSetup& setup = room_.session->setup();
        const CardDef* card = setup.data->cards.card(spawn.spawn->card);
        if (!card)
            continue;
        CardEntry entry;
        entry.info = card_info(*card);
        entry.info.cost = CardInfo::HIDDEN;
        // The cast drops the fraction, so 5 HP times 1.5 gives 7, and a tiny multiplier still
        // leaves 1.
        entry.info.hp = std::max(1, int(card->hp * setup.enemy->hp_mult));
        // The flat bonuses go to monsters only and are added after the multiplier, so they are not
        // multiplied themselves.
        if (card->type == CardType::MONSTER) {
            entry.info.atk =
                int(card->atk * setup.enemy->atk_mult) + room_.session->enemy_atk_bonus();
            entry.info.hp += room_.session->enemy_hp_bonus();
        }
        // Halved last, with the bonus already in, and rounded up: 7 becomes 4, and 1 stays 1.
        if (setup.enemy->spawn_copies)
            entry.info.hp = (entry.info.hp + 1) / 2;
        // A spawn whose turn has come but which is still pending waits for room in the back row,
        // so no turn is named for it.
        const std::string arrival =
            spawn.announce_turn > room_.view.turn
                ? format_named(tr("[color=#ffb070]ターン{turn}に出てくる[/color]"),
                               {{"turn", spawn.announce_turn}})
                : tr("[color=#ffb070]後衛が空きしだい出てくる[/color]");
        entry.detail =
            join_sections({arrival, detail_text(*card, {.atk = entry.info.atk,
                                                        .hp = entry.info.hp,
                                                        .text_size = CardDetailPopup::TEXT_SIZE,
                                                        .explains = true})});
        entries.push_back(std::move(entry));
    }
    // With nothing to come, no popup opens.
    if (!entries.empty())
        room_.widgets.zoom->open(std::move(entries));
}

void DetailTexts::open_grave()
{
    if (!room_.session)
        return;
    // This closes the pile popup too, so it must run before open_grave().
    hide_popups();
    const BattleState& state = room_.session->state();
    room_.widgets.pile_popup->open_grave(pile_cards(state.discard_pile),
                                         pile_cards(state.exile_pile));
}

void DetailTexts::open_deck()
{
    if (!room_.session)
        return;
    hide_popups();
    room_.widgets.pile_popup->open_deck(pile_cards(room_.session->state().deck));
}

/// As they are now: with what this battle has added to each copy.
std::vector<PileCard> DetailTexts::pile_cards(const CardList& pile) const
{
    const BattleState& state = room_.session->state();
    std::vector<PileCard> cards;
    for (const CardCopyId id : pile) {
        const CardCopy& copy = state.cards[id];
        PileCard card{.info = card_info(*copy.card, copy.abilities)};
        card.info.cost = room_.session->card_cost(*copy.card, id);
        // card_info() was given only the card and its abilities, so this copy's attack bonus is
        // added here. It has to happen before the detail text is built from card.info, or the face
        // and the text would disagree.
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
        // Only the copy's own bonus is named here, while hand_detail() also counts the rest of
        // what the session grants.
        if (copy.card->takes_weapon_bonus() && copy.bonus_damage > 0) {
            card.info.damage_bonus = copy.bonus_damage;
            card.detail += format(tr("\n[color=#ffe066]このカードのダメージ加算 +%d[/color]"),
                                  copy.bonus_damage);
        }
        cards.push_back(std::move(card));
    }
    return cards;
}

void DetailTexts::open_relics()
{
    // The screen holds the popup and this class only a weak reference, which lists_relics() and
    // hide_popups() test before relying on it.
    relic_list_ = room_.screen.add<RelicListPopup>(room_.widgets.side->relics().relics());
}

void DetailTexts::open_link(const std::string& link)
{
    // Keyword links are tried first. A link that open_meta() does not take is read as a card's,
    // and an unknown card opens nothing.
    if (room_.widgets.keyword_popup->open_meta(link, kit::tree().pointer()))
        return;
    const CardDatabase& cards = room_.session->setup().data->cards;
    if (const CardDef* card = cards.known_card(CardRefs::meta_card_id(link)))
        room_.widgets.zoom->open_card(*card);
}

void DetailTexts::hide_popups()
{
    room_.widgets.zoom->close();
    room_.widgets.keyword_popup->close();
    room_.widgets.pile_popup->close();
    room_.widgets.log->close();
    if (relic_list_)
        relic_list_->close();
}

} // namespace ui
