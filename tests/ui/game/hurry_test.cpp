// Whoever hurries what plays presses once too often: what comes up there has to be seen before that
// counts.

#include "run/events/event_scenes.h"
#include "run/rewards/reward_scenes.h"
#include "run/shop/shop_visit.h"
#include "samples/ended_run.h"
#include "samples/sample_run.h"
#include "ui/game/run_screen.h"
#include "ui/home/character_select_view.h"
#include "ui/home/save_select_view.h"
#include "ui/island/gacha_view.h"
#include "ui/look/curtain.h"
#include "ui/run/relic_reveal.h"
#include "ui/run/road_view.h"

#include <gtest/gtest.h>

using namespace kit;
using namespace run;

namespace {

/// Tells whether what nobody takes back has happened.
using Happened = std::function<bool()>;

// One thing that can be hurried past. open builds it on the page and returns the question whether
// the press has counted; button names the control that has to be pressed for it.
struct Spot {
    const char* what;
    const char* button;
    std::function<Happened(Control& page)> open;
};

template <class... Args> Happened heard(Signal<Args...>& signal)
{
    // Shared, because the listener and the returned question both live on after this call.
    const auto fired = std::make_shared<bool>(false);
    signal.connect([fired](const Args&...) { *fired = true; });
    return [fired] { return *fired; };
}

// Makes a run that asks a single thing and ends: an answer lets the flow return, and over() then
// tells so. The moment is captured by value, so that each opening asks the same again.
std::function<Happened(Control&)> asks(run::Scene scene, std::vector<Pick> picks)
{
    Moment moment{.scene = std::move(scene), .may_decline = true};
    for (const Pick& pick : picks)
        moment.options.push_back({.pick = pick});
    return [moment](Control& page) {
        auto& screen = page.add<ui::RunScreen>(
            RunSession::rehearse(RunData::load(ui::app().data),
                                 RunState::create(ui::app().data->cards, "ch_0001", {"c_0001"}),
                                 [moment](RunCore& core) -> run::Flow<> {
                                     // The captured moment is const in here, so ask is given a
                                     // copy.
                                     Moment now = moment;
                                     co_await core.ask(now);
                                 }));
        screen.fill();
        return [&screen] { return screen.run().over(); };
    };
}

PackOpen pack(const char* id)
{
    return {.pack_id = id,
            .cards = {{.card_id = "c_1001"}, {.card_id = "c_1002"}, {.card_id = "c_1003"}}};
}

// This table is built before a test has made its App, which is why ui::app() is called inside the
// lambdas and not while the entries are put together. The same pack stands here twice with
// different buttons, since taking a card and declining are separate ways to lose something.
const Spot SPOTS[] = {
    {"a card", "pick1", asks(pack("boatman"), {{0}, {1}, {2}})},
    {"the sale of a pack", "none", asks(pack("boatman"), {{0}, {1}, {2}})},
    {"the sale of a large one", "confirm", asks(pack("bulk"), {{0}, {1}, {2}})},
    {"a relic", "take1", asks(RelicChoice{"relic", {"r_0001", "r_0035"}}, {{0}, {1}})},
    {"the reels", "reroll", asks(SlotRolled{"counter_1"}, {{0, Act::TAKE}, {0, Act::REROLL}})},
    {"a way to a relic", "way0", asks(RelicModes{"mob", "S"}, {{0}, {1}})},
    {"a dish", "skip", asks(CookVisit{"noodles"}, {{0, Act::TAKE}})},
    {"an event", "choice0", asks(EventOpen{"old_lamp", {{.text = "?"}}}, {{0}})},
    {"a way on the road", "road",
     [](Control& page) {
         auto& screen = page.add<ui::RunScreen>(sample_run(Json::object()));
         screen.fill();
         return [&screen] { return !screen.run().now().as<MapOpen>(); };
     }},
    {"goods", "item0",
     [](Control& page) {
         RunState state = RunState::create(ui::app().data->cards, "ch_0001", {"c_0001"});
         // Less than this afterwards means that the goods were paid for.
         state.money = 900;
         auto& screen = page.add<ui::RunScreen>(RunSession::rehearse(
             RunData::load(ui::app().data), state, [](RunCore& core) -> run::Flow<> {
                 ShopVisit shop(core);
                 shop.roll("curio");
                 co_await shop.stay();
             }));
         screen.fill();
         return [&screen] { return screen.run().core().state.money < 900; };
     }},
    {"what was in a box", "sell",
     [](Control& page) {
         const auto& relic = *ui::app().data->cards.relics().find("r_0001");
         return heard(page.add<ui::RelicReveal>({.relic = relic, .money = 9}).answered);
     }},
    {"charms", "close",
     [](Control& page) {
         const EndedRun& run = page.add<EndedRun>();
         auto options = ui::result_of(run.data, run.profile, run.closing);
         return heard(page.add<ui::RunResultView>(std::move(options)).sold);
     }},
    {"a hero", "sortie",
     [](Control& page) {
         SamplePlayer& player = page.add<SamplePlayer>(0);
         auto& view = page.add<ui::CharacterSelectView>(player.data, player.profile);
         view.fill();
         return heard(view.confirmed);
     }},
    {"new charms", "pull",
     [](Control& page) {
         SamplePlayer& player = page.add<SamplePlayer>(0);
         page.add<ui::GachaView>(player.data, player.profile).fill();
         // The profile is held by reference but its money by value, so the question compares the
         // present sum with the one at opening.
         return [&profile = player.profile, money = player.profile.shop_money] {
             return profile.shop_money < money;
         };
     }},
    {"a save", "slot2",
     [](Control& page) {
         auto& view = page.add<ui::SaveSelectView>(std::vector<ui::SaveSelectView::Slot>(3), 3);
         view.fill();
         return heard(view.slot_chosen);
     }},
};

struct Hurry : testing::Test {
    ui::App app{battle::BattleData::load()};
    Tree tree;
    Control* page = nullptr;
    Happened happened;

    // Page and happened are replaced together, since the old question refers to nodes of the old
    // page. Chance is set back each time so that the same things come up again: the test goes on
    // pressing where it found the button at first.
    void open(const Spot& spot)
    {
        base::repeat_chance(3);
        if (page)
            page->free();
        tree.step(.05);
        page = &tree.add<Control>().fill();
        happened = spot.open(*page);
    }
    /// Where a press would count, once there is something.
    std::optional<Vec2> place_of(const Spot& spot)
    {
        // A place is given only if a press there would reach the control: no curtain is fading,
        // nothing else lies over the point, and a button is enabled. On the road the first offer
        // is aimed at instead of the middle of the control.
        Control* const control = page->find(spot.button);
        if (!control || ui::fading())
            return {};
        Vec2 at = control->canvas_center();
        if (const auto* road = dynamic_cast<const ui::RoadView*>(control))
            at = road->to_canvas()(road->offer_center(0));
        const Button* const button = dynamic_cast<const Button*>(control);
        const Control* const under = tree.under(at);
        if (!under || !under->is_inside(*control) || (button && !button->enabled()))
            return {};
        return at;
    }
    void press(Vec2 at)
    {
        tree.input(InputEvent::press(at));
        tree.input(InputEvent::release(at));
    }
};

} // namespace

// Each spot is opened once to learn where its button comes to rest, then once for each rhythm of
// pressing, and at last with presses elsewhere. A step is .05 seconds, so pauses of 2, 6, 10 and
// 26 frames mean a press every .1, .3, .5 and 1.3 seconds.
TEST_F(Hurry, HasToSeeWhatComesUpForASecondUnlessHePressesElsewhere)
{
    constexpr Vec2 ELSEWHERE{640, 8};
    for (const Spot& spot : SPOTS) {
        SCOPED_TRACE(spot.what);
        open(spot);
        for (int i = 0; i < 400 && !place_of(spot); ++i)
            tree.step(.05);
        for (int i = 0; i < 20; ++i) // until it has come to rest
            tree.step(.05);
        ASSERT_TRUE(place_of(spot));
        const Vec2 at = *place_of(spot);
        for (const int pause : {2, 6, 10, 26}) {
            SCOPED_TRACE(pause);
            // The press that hurries: it hits the old page at the very point where the new one
            // will show its button.
            press(at);
            open(spot);
            int frame = 0, came = 0;
            for (; frame < 800 && !happened(); ++frame) {
                // Counts from the first frame in which a press would reach the button, whether or
                // not it is heeded yet.
                if (!came && place_of(spot))
                    came = frame;
                if (frame % pause == 0)
                    press(at);
                tree.step(.05);
            }
            // 18 frames are .9 seconds, a little less than the full second to leave room for the
            // steps.
            EXPECT_GE(frame - came, 18) << "was not seen";
            // Two pauses are added because a press that comes too early has to be followed by
            // another: at 26 the limit is 30 + 52 = 82 frames, about 4 seconds. A button that
            // never answers runs on to frame 800 and fails here.
            EXPECT_LE(frame - came, 30 + 2 * pause) << "is ignored for ever";
        }
        // The last press before the page changes has to be away from the button, and so do those
        // while it appears; otherwise this would be the hurried case again.
        press(ELSEWHERE);
        open(spot);
        for (int i = 0; i < 400 && !place_of(spot); ++i) {
            press(ELSEWHERE);
            tree.step(.05);
        }
        // Ten frames are half a second, less than the 18 demanded above, so this passes only if
        // the wait is dropped.
        for (int i = 0; i < 10 && !happened(); ++i) {
            press(at);
            tree.step(.05);
        }
        EXPECT_TRUE(happened()) << "does not hear who comes from elsewhere";
    }
}
