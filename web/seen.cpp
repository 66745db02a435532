// Tells web/play.mjs, which plays the page by real pointer and touch events, what there is to
// press.

#include "kit/machine/platform.h"
#include "kit/tree/tree.h"
#include "kit/widgets/text_field.h"
#include "ui/battle/battle_screen.h"
#include "ui/battle/board/slot_view.h"
#include "ui/battle/hand/hand_fan.h"
#include "ui/battle/hand/hand_zone.h"
#include "ui/battle/header/action_row.h"
#include "ui/battle/header/end_turn_button.h"
#include "ui/game/run_screen.h"
#include "ui/look/curtain.h"
#include "ui/look/layers.h"
#include "ui/run/road_view.h"

#include <emscripten.h>
#include <nlohmann/json.hpp>

namespace {

// Gives an array of two numbers, x and y, in window coordinates; the callers below work in canvas
// coordinates.
Json on_page(kit::Vec2 canvas_point)
{
    const kit::Vec2 point = kit::Window::to_window(canvas_point);
    return {point.x, point.y};
}

/// Whose press would reach it.
bool is_reachable(const kit::Control& control)
{
    // Only the centre is tried. What lies there must be inside the control, so a part of a button
    // counts as the button, while something laid over it hides it.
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
        // The kind is tested first, so that the hand is looked up only for a card being played.
        // Commands without a column and spells are left out.
        if (command.kind != battle::CommandKind::PLAY_CARD || command.column < 0 ||
            state.cards[state.hand[command.hand_index]].card->type == battle::CardType::SPELL)
            continue;
        constexpr float EDGE = 14; // the next card lies over the rest
        // A point 14 inside the left edge of the card, level with its centre. For a card 100 wide
        // centred on x = 200 that is 200 - (50 - 14) = 164, with the edge at 150.
        const kit::Vec2 card = room.widgets.hand->fan().resting_center(command.hand_index) -
                               kit::Vec2{ui::CardView::SIZE.x / 2 - EDGE, 0};
        const ui::SlotView* const cell = room.slot(battle::ROW_PLAYER_FIELD, command.column);
        seen["plays"].push_back({on_page(card), on_page(cell->canvas_center())});
    }
    for (const battle::BattleCommand& command : session.commands())
        seen["commands"].push_back(command.to_json());
    seen["end"] = on_page(room.widgets.actions->end_turn().canvas_center());
    return seen;
}

/// To a fight, if there is one. Nothing while a popup covers the road.
Json next_step(const run::RunMap& map, const ui::RoadView& road)
{
    // The last lane with a battle wins, since the loop runs on after a find; with none it stays
    // lane 0.
    size_t best = 0;
    for (size_t lane = 0; lane < map.offers.size(); ++lane)
        if (map.nodes[size_t(map.offers[lane])].kind == run::NodeKind::BATTLE)
            best = lane;
    const kit::Vec2 offer = road.to_canvas()(road.offer_center(int(best)));
    const kit::Control* const under = kit::tree().under(offer);
    // Null tells the caller that something else would take the press.
    return under && under->is_inside(road) ? on_page(offer) : Json();
}

} // namespace

/// As JSON; valid until the next call.
extern "C" EMSCRIPTEN_KEEPALIVE const char* seen()
{
    // Static, so that the characters outlive the return; the next call overwrites them.
    static std::string text;
    // "battle" stays null unless a battle is ready for input, and "road" and "field" are missing
    // altogether when no such node is reached.
    Json all{{"places", Json::object()}, {"battle", nullptr}};
    all["moves"] = ui::fading();
    kit::tree().each_node([&all](kit::Node& node) {
        const auto* const button = dynamic_cast<const kit::Button*>(&node);
        const auto* const field = dynamic_cast<const kit::TextField*>(&node);
        auto* const run = dynamic_cast<ui::RunScreen*>(&node);
        auto* const battle = dynamic_cast<ui::BattleScreen*>(&node);
        std::string name(node.name());
        // A button without a name goes by its text. Where two reachable nodes share a name, the
        // one visited later keeps the place.
        if (name.empty() && button)
            name = button->text();
        const kit::Control* const control = node.as_control();
        // Screens and text fields pass even without a name, as they are reported under keys of
        // their own. The test of reach holds for them too: a screen covered at its centre is not
        // told.
        if (!control || (name.empty() && !run && !battle && !field) || !is_reachable(*control))
            return;
        if (!name.empty())
            all["places"][name] = on_page(control->canvas_center());
        if (field)
            all["field"] = {{"at", on_page(control->canvas_center())},
                            {"text", field->text()},
                            {"listens", kit::tree().focused() == field}};
        // Null both for nodes that are no run screen and for a run screen that has no road at the
        // moment.
        if (const auto* road = run ? run->find<ui::RoadView>("road") : nullptr)
            all["road"] = next_step(run->run().core().map, *road);
        // Told only at rest and with the end of turn within reach, so that positions are not read
        // while the room is still busy or covered there.
        if (battle && battle->room().at_rest() &&
            is_reachable(battle->room().widgets.actions->end_turn()))
            all["battle"] = see(battle->room());
    });
    all["tip"] = kit::tree().layer(ui::TIPS).child_count() > 0;
    text = base::write_compact(all);
    return text.c_str();
}
