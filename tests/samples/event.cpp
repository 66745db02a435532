/*
 * Shows single events at a chosen moment by playing them in a rehearsed run and pressing controls
 * by name. event returns the function that builds the page: it equips a traveller, starts a
 * session that consists of one EventVisit, puts a RunScreen on it and starts press there. press
 * then works through its list while the event runs, so a sample ends where its list ends.
 */
#include "base/format.h"
#include "run/events/event_visit.h"
#include "run/run_session.h"
#include "samples/samples.h"
#include "ui/app.h"
#include "ui/game/run_screen.h"

#include <nlohmann/json.hpp>

using namespace kit;
using namespace ui;

namespace {

/// A traveller with something in every pocket.
run::RunState traveller()
{
    const battle::CardDatabase& cards = app().data->cards;
    std::vector<std::string> deck;
    for (const battle::CardId card : cards.characters().find("ch_0001")->starter_decks[0].cards)
        deck.push_back(cards.card(card)->id);
    deck.insert(deck.end(), {"c_0013", "c_1003", "c_0008", "c_0004", "c_2010", "c_0016"});
    run::RunState state = run::RunState::create(cards, "ch_0001", deck);
    // The places 0 and 7 must exist: the six cards added above need at least two from the starter
    // deck before them.
    state.deck[0].abilities = {"revelation"};
    state.deck[7].abilities = {"atk_1", "hp_1"};
    // Appended, so relics that the character starts with are kept.
    state.relic_ids.insert(state.relic_ids.end(), {"r_0019", "r_0001", "r_0002"});
    state.money = 700;
    state.hp_carry = 18;
    return state;
}

/// Presses what has these names, one after the other.
Task<> press(Control& screen, std::vector<std::string> names)
{
    for (const std::string& name : names) {
        // Waits before each search, since the control may appear only through the press before it.
        // Three names are looked up after about 0.6, 1.2 and 1.8 seconds.
        co_await wait(.6);
        Control* const control = screen.find(name);
        // A missing name is passed over without an error, so after renaming a control a sample may
        // silently stop at an earlier moment.
        if (!control)
            continue;
        if (Button* const button = dynamic_cast<Button*>(control)) {
            button->press();
            continue;
        }
        // What is no Button gets a press and a release at its centre, as from a pointer.
        const Vec2 at = control->canvas_center();
        tree().input(InputEvent::press(at));
        tree().input(InputEvent::release(at));
    }
}

/// The event after these presses.
std::function<void(SamplePage&)> event(const char* id, std::vector<std::string> presses = {},
                                       int more_relics = 0, int more_cards = 0)
{
    // The function returned outlives this call, so it owns its strings. It keeps presses and gives
    // press a copy, so the same sample can be opened again.
    return [id = std::string(id), presses = std::move(presses), more_relics,
            more_cards](SamplePage& page) {
        run::RunState state = traveller();
        state.deck.insert(state.deck.end(), size_t(more_cards), {.card_id = "c_0001"});
        // Gives r_0010 and onwards. The ids keep four digits only up to 99, so more_relics may be
        // 90 at most.
        for (int i = 10; i < 10 + more_relics; ++i)
            state.relic_ids.push_back(base::format("r_00%d", i));
        auto run = run::RunSession::rehearse(run::RunData::load(app().data), std::move(state),
                                             [id](run::RunCore& core) -> run::Flow<> {
                                                 const run::EventDef& record =
                                                     *core.data->events->find(id);
                                                 co_await run::EventVisit(core, record, 5).play();
                                             });
        RunScreen& screen = page.add<RunScreen>(std::move(run));
        screen.fill();
        // Started last, when the screen is on the page and filled, as press searches in it.
        screen.start(press(screen, presses));
        page.has_no_way_out();
    };
}

// Some samples are steps of one path: event_pick_cards stops with two tiles chosen, and
// event_upgraded makes the same presses and then confirms. The repeated intro presses come before
// the first choice.
const Samples EVENT = {
    {"event", event("sleepless_statue")},
    {"event_many_choices", event("three_boxes"), 4},
    {"event_hidden_choice", event("firefly_seller")},
    {"event_slot_machine", event("paper_fish")},
    {"event_bounties", event("notice_board")},
    {"event_offers", event("blessing_lamps")},
    {"event_boon", event("boon_moth")},
    {"event_over", event("firefly_seller", {"choice3"}), 2},
    {"event_pick_cards", event("sleepless_statue", {"choice1", "tile10", "tile19"}), 3},
    {"event_pick_cards_full", event("sleepless_statue", {"choice1"}, 0, 350), 2},
    {"event_lottery", event("firefly_seller", {"choice0"}), 6},
    {"event_lottery_chosen", event("night_pawnshop", {"choice0", "skip", "prize1"}), 3},
    {"event_relics_full", event("light_tax", {"choice0"}, 25), 3},
    {"event_chests", event("old_lamp", {"choice0", "prize2"}), 2},
    {"event_chest_open", event("old_lamp", {"choice0", "prize2", "confirm"}), 5},
    {"event_chests_few",
     event("three_boxes", {"intro", "intro", "intro", "intro", "choice0", "prize1", "confirm"}), 8},
    {"event_die", event("late_well", {"choice1"}), 2},
    {"event_die_rolled", event("late_well", {"choice1", "roll"}), 5},
    {"event_die_stake", event("dragon_talk", {"choice0", "tile10", "confirm", "roll"}), 7},
    {"event_lost_item", event("lost_things", {"choice0"}), 5},
    {"event_upgraded", event("sleepless_statue", {"choice1", "tile10", "tile19", "confirm"}), 4.4},
    {"event_upgraded_full",
     event("drum_practice", {"intro", "intro", "intro", "intro", "choice0", "tile7", "tile8",
                             "tile9", "tile10", "tile11", "tile12", "tile13", "tile14", "confirm"}),
     14},
    {"event_stamped", event("mask_carver", {"choice0", "tile18", "confirm"}), 4},
    {"event_reels", event("paper_fish", {"choice2", "tile7", "confirm"}), 3.2},
};

} // namespace
