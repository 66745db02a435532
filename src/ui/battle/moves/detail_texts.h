#pragma once

#include "ui/battle/battle_room.h"
#include "ui/card/card_detail_popup.h"
#include "ui/card/card_detail_text.h"
#include "ui/card/pile_popup.h"

#include <functional>

namespace ui {

class RelicListPopup;

/// What hovering, clicking and zooming tell about cards and units.
class DetailTexts {
public:
    explicit DetailTexts(BattleRoom& room) : room_(room) {}

    // In the bubble beside the player's character.
    void show_hand_card(int hand_index);
    void show_unit(int row, int column);
    void show_hint(); // what the bubble is for
    void refresh();   // the unit it tells of may have changed

    /// A press on a cell selects the player's unit there, and explains what burns an empty one.
    void click_cell(int row, int column);
    // The card large, with its neighbours to page through.
    void zoom_hand_card(int hand_index);
    void zoom_unit(int row, int column);

    /// Those who are still to come, in their order.
    std::vector<battle::PendingSpawn> upcoming_spawns() const;
    void open_spawn_order();
    void open_grave();
    void open_deck();
    void open_link(const std::string& link);
    void hide_popups();

    void open_relics();
    bool lists_relics() const { return bool(relic_list_); }

private:
    /// `detail` says how the text is written; what the card is like now joins it.
    std::string unit_detail(const ViewUnit& unit, CardDetail detail) const;
    std::string hand_detail(int hand_index, CardDetail detail) const;
    void fill_bubble(const std::function<std::string(CardDetail)>& text);
    CardEntry unit_entry(const ViewUnit& unit);
    std::vector<PileCard> pile_cards(const battle::CardList& pile) const;
    std::vector<CardAction> evolve_actions(battle::UnitId unit);
    std::vector<BattleCountText> battle_counts(const battle::CardDef& card, bool on_field) const;
    battle::CardCopyId source_of(battle::UnitId unit) const;
    bool in_battle() const { return room_.session && !room_.session->is_finished(); }

    BattleRoom& room_;
    battle::UnitId told_unit_ = battle::NO_UNIT;
    kit::Weak<RelicListPopup> relic_list_;
};

} // namespace ui
