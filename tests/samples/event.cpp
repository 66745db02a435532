#include "run/event_visit.h"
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
    for (const battle::CardId card :
         cards.characters().find("ch_0001")->starter_decks[0].cards)
        deck.push_back(cards.card(card)->id);
    deck.insert(deck.end(), {"c_0013", "c_1003", "c_0008", "c_0004", "c_2010", "c_0016"});
    run::RunState state = run::RunState::create(cards, "ch_0001", deck);
    state.deck[0].abilities = {"revelation"};
    state.deck[2].abilities = {"atk_1", "hp_1"};
    state.relic_ids.insert(state.relic_ids.end(), {"r_0019", "r_0001", "r_0002"});
    state.money = 700;
    state.hp_carry = 18;
    return state;
}

/// The event after these answers; each names the picks of one moment. TAKE is written as 100.
std::function<void(SamplePage&)> event(const char* id, std::vector<std::vector<int>> answers = {})
{
    return [id = std::string(id), answers = std::move(answers)](SamplePage& page) {
        const auto data = run::RunData::load(app().data);
        auto run = run::RunSession::rehearse(
            data, traveller(), [data, id](run::RunCore& core) -> run::Flow<> {
                const Json& record = run::EventLogic(core).get_event(id);
                co_await run::EventVisit(core, record, 5).play();
            });
        for (const std::vector<int>& picks : answers) {
            run::Answer answer;
            for (const int pick : picks)
                answer.picks.push_back(pick == 100 ? run::Pick{0, run::Act::TAKE}
                                                   : run::Pick{pick});
            run->answer(std::move(answer));
        }
        page.add<RunScreen>(std::move(run)).fill();
        page.has_no_way_out();
    };
}

const Samples EVENT = {
    {"event", event("sleepless_statue")},
    {"event_many_choices", event("three_boxes"), 4},
    {"event_hidden_choice", event("firefly_seller")},
    {"event_slot_machine", event("paper_fish")},
    {"event_bounties", event("notice_board")},
    {"event_offers", event("blessing_lamps")},
    {"event_boon", event("boon_moth")},
    {"event_over", event("firefly_seller", {{3}})},
    {"event_pick_cards", event("sleepless_statue", {{1}})},
    {"event_lottery", event("firefly_seller", {{0}}), 5},
    {"event_chests", event("old_lamp", {{0}})},
    {"event_die", event("late_well", {{1}})},
    {"event_lost_item", event("lost_things", {{0}}), 5},
    {"event_upgraded", event("sleepless_statue", {{0}, {1}}), 4},
    {"event_stamped", event("mask_carver", {{0}, {18}}), 4},
};

} // namespace
