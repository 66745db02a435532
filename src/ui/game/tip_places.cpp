/*
 * Finds where on the canvas a tip should point, by looking at what the given screen shows at the
 * moment of the call. The search goes from the special to the general: goals on the road, then the
 * battle, then a table of control names. Nothing is kept between calls, so a caller that wants to
 * follow a moving control has to ask again.
 */
#include "ui/game/tip_places.h"

#include "run/run_session.h"
#include "ui/battle/battle_screen.h"
#include "ui/battle/battle_tips.h"
#include "ui/battle/header/action_row.h"
#include "ui/game/run_screen.h"
#include "ui/run/road_view.h"

namespace ui {

using namespace kit;

namespace {

struct Row {
    std::string_view tip;
    int page;
    std::string_view name; // of the control; "offer*" stands for offer0, offer1 …
};

constexpr Row ROWS[] = {
    {"welcome", 0, "btn_sortie"}, {"welcome", 1, "lessons"},
    {"charm_over", 0, "charms"},  {"home_return", 0, "btn_sortie"},
    {"sortie", 0, "ch_000*"},     {"run_end", 0, "charms"},
    {"map", 1, "reroll"},         {"card_pack", 0, "pack*"},
    {"alert", 0, "alert_level"},  {"blessing", 0, "offer*"},
    {"lucky_slot", 0, "machine"},
};

// A control that exists but is hidden counts as missing.
Rect place_of(const Control& screen, const std::string& name)
{
    const Control* const control = screen.find(name);
    return control && control->visible_in_tree() ? control->canvas_rect() : Rect{};
}

/// The goals that the next step offers, or only those of one kind.
Rect place_of_offers(RunScreen& screen, std::optional<run::NodeKind> kind = std::nullopt)
{
    const auto* const road = screen.find<RoadView>("road");
    if (!road)
        return {};
    Rect place{};
    const run::RunMap& map = screen.run().core().map;
    // An offer is an index into the nodes of the map, while its position among the offers is the
    // lane that the road view asks for.
    for (size_t lane = 0; lane < map.offers.size(); ++lane)
        if (!kind || map.nodes[size_t(map.offers[lane])].kind == *kind)
            place = place.united(road->to_canvas().bounds(road->offer_place(int(lane))));
    return place;
}

} // namespace

Rect tip_buttons(std::string_view tip, Control& screen)
{
    RunScreen* const run = dynamic_cast<RunScreen*>(&screen);
    BattleScreen* const battle = run ? run->battle() : nullptr;
    return battle && !battle_tip_place(battle->room(), tip).empty()
               ? battle->room().widgets.actions->canvas_rect()
               : Rect{};
}

Rect tip_place(std::string_view tip, int page, Control& screen)
{
    if (RunScreen* const run = dynamic_cast<RunScreen*>(&screen)) {
        if (tip == "map" && page == 0)
            return place_of_offers(*run);
        if (tip == "elite")
            return place_of_offers(*run, run::NodeKind::ELITE);
        // A battle without a place for this tip is no failure: the search goes on in the table.
        // The page plays no part here.
        if (run->battle())
            if (const Rect place = battle_tip_place(run->battle()->room(), tip); !place.empty())
                return place;
    }
    Rect place{};
    for (const Row& row : ROWS)
        if (row.tip == tip && row.page == page) {
            std::string name(row.name);
            if (name.back() != '*')
                return place_of(screen, name);
            // The star is replaced by each digit in turn, so "offer*" unites offer0 to offer9.
            // Gaps do not end the search, and a tenfold name is the limit.
            for (name.back() = '0'; name.back() <= '9'; ++name.back())
                place = place.united(place_of(screen, name));
        }
    return place;
}

} // namespace ui
