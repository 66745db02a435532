/*
 * Finds out which explanations suit the board by asking a table of places. Each row pairs a tip's
 * name with a function that returns the rectangle of its subject, or an empty one if the subject
 * is not there. The list of due tips and the lookup of one place share this table, so both apply
 * the same condition.
 */
#include "ui/battle/battle_tips.h"

#include "ui/battle/battle_screen.h"
#include "ui/battle/board/board_view.h"
#include "ui/battle/board/slot_view.h"
#include "ui/battle/hand/deck_view.h"
#include "ui/battle/hand/hand_zone.h"
#include "ui/battle/header/enemy_header.h"
#include "ui/look/hp_bar.h"

namespace ui {

using namespace kit;

namespace {

struct Row {
    std::string_view tip;
    Rect (*place)(const BattleRoom& room);
};

/// A thing can be explained as soon as it has a place.
constexpr Row ROWS[] = {
    {"break",
     [](const BattleRoom& room) {
         // The count includes the bar in use, so 2 means that one more follows a break.
         return room.view.enemy.bars > 1 ? room.widgets.enemy->bar().canvas_rect() : Rect{};
     }},
    {"threat_aura",
     [](const BattleRoom& room) {
         // The first slot with an aura sets the place; later ones leave it as it is.
         Rect place{};
         for (SlotView* slot : room.widgets.board->slots())
             slot->each<ThreatAuraFx>(
                 [&](ThreatAuraFx&) { place = place.empty() ? slot->canvas_rect() : place; });
         return place;
     }},
    {"rear_prep",
     [](const BattleRoom& room) {
         // The map is ordered by id, so the lowest id that also has a slot wins.
         for (const auto& [id, unit] : room.view.units)
             if (unit.keywords.has(battle::KeywordId::REAR_PREP))
                 if (const SlotView* const slot = room.slot_of(id))
                     return slot->canvas_rect();
         return Rect{};
     }},
    {"game_ender",
     [](const BattleRoom& room) {
         return room.view.ender_left > 0 ? room.widgets.enemy->ender().canvas_rect() : Rect{};
     }},
    {"fatigue",
     [](const BattleRoom& room) {
         // Dereferences the session, which is why battle_tip_place checks for one before it calls
         // a row.
         return room.session->state().fatigue_count > 0 ? room.widgets.hand->deck().pile_rect()
                                                        : Rect{};
     }},
};

} // namespace

std::vector<std::string_view> due_battle_tips(const BattleRoom& room)
{
    if (!room.at_rest() || room.screen.has_popup() || tree().dragging())
        return {};
    std::vector<std::string_view> due;
    for (const Row& row : ROWS)
        if (!row.place(room).empty())
            due.push_back(row.tip);
    return due;
}

Rect battle_tip_place(const BattleRoom& room, std::string_view tip)
{
    // An unknown name matches no row and gives the same empty rectangle as an absent subject.
    for (const Row& row : ROWS)
        if (row.tip == tip && room.session)
            return row.place(room);
    return {};
}

} // namespace ui
