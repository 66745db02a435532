// Tells web/play.mjs, which plays the page by real pointer and touch events, what there is to
// press.

#include "kit/machine/platform.h"
#include "kit/tree/tree.h"
#include "ui/battle/battle_screen.h"
#include "ui/battle/board/slot_view.h"
#include "ui/battle/hand/hand_fan.h"
#include "ui/look/curtain.h"
#include "ui/look/layers.h"
#include "ui/run/road_view.h"

#include <emscripten.h>
#include <nlohmann/json.hpp>

namespace {

Json on_page(kit::Vec2 canvas_point)
{
    const kit::Vec2 point = kit::Window::to_window(canvas_point);
    return {point.x, point.y};
}

/// Whose press would reach it.
bool is_reachable(const kit::Control& control)
{
    const kit::Control* const under = kit::tree().under(control.canvas_center());
    return control.visible_in_tree() && under && under->is_inside(control);
}

/// Monsters and objects that can be played, each with its way from the hand to a cell, and what was
/// done so far.
Json see(ui::BattleRoom& room)
{
    const battle::BattleSession& session = *room.session;
    const battle::BattleState& state = session.state();
    Json seen{{"turn", state.turn}, {"plays", Json::array()}, {"commands", Json::array()}};
    for (const battle::BattleCommand& command : session.legal_commands()) {
        if (command.kind != battle::CommandKind::PLAY_CARD || command.column < 0 ||
            state.cards[state.hand[command.hand_index]].card->type == battle::CardType::SPELL)
            continue;
        constexpr float EDGE = 14; // the next card lies over the rest
        const kit::Vec2 card = room.widgets.hand_fan->resting_center(command.hand_index) -
                               kit::Vec2{ui::HandFan::CARD_SIZE.x / 2 - EDGE, 0};
        const ui::SlotView* const cell = room.slot(battle::ROW_PLAYER_FIELD, command.column);
        seen["plays"].push_back({on_page(card), on_page(cell->canvas_center())});
    }
    for (const battle::BattleCommand& command : session.commands())
        seen["commands"].push_back(command.to_json());
    seen["end"] = on_page(room.widgets.end_turn_button->canvas_center());
    return seen;
}

} // namespace

/// As JSON; valid until the next call.
extern "C" EMSCRIPTEN_KEEPALIVE const char* seen()
{
    static std::string text;
    Json all{{"places", Json::object()}, {"roads", Json::array()}, {"battle", nullptr}};
    all["moves"] = ui::fading();
    kit::tree().each_node([&all](kit::Node& node) {
        const kit::Control* const control = node.as_control();
        if (control && !control->Node::name().empty() && is_reachable(*control))
            all["places"][std::string(control->Node::name())] = on_page(control->canvas_center());
        if (const auto* road = dynamic_cast<const ui::RoadView*>(&node))
            for (int lane = 0; lane < 2; ++lane)
                all["roads"].push_back(on_page(road->to_canvas()(road->offer_center(lane))));
        if (auto* battle = dynamic_cast<ui::BattleScreen*>(&node);
            battle && battle->visible_in_tree() && battle->room().at_rest())
            all["battle"] = see(battle->room());
    });
    all["tip"] = kit::tree().layer(ui::TIPS).child_count() > 0;
    text = base::write_compact(all);
    return text.c_str();
}
