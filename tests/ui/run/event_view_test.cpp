/*
 * Plays events on a real RunScreen with pointer, finger and keys, and compares the screen with the
 * state of the run behind it. The fixture starts a session that consists of a single part, a
 * coroutine that awaits one EventVisit, and the screen takes that session over. Presses move the
 * coroutine from step to step until the run is over. The last test needs no screen: it builds the
 * choice buttons of every event in every language and measures their texts.
 */
#include "ui/run/event_view.h"

#include "hands/hands.h"
#include "i18n/i18n.h"
#include "kit/kit.h"
#include "log_capture.h"
#include "run/events/event_visit.h"
#include "run/events/small_event.h"
#include "run/run_session.h"
#include "ui/app.h"
#include "ui/card/prize_text.h"
#include "ui/game/run_screen.h"
#include "ui/run/choice_button.h"

#include <gtest/gtest.h>

using namespace run;

namespace {

/// One event on the screen, played with the pointer.
struct EventTest : testing::Test {
    // Declared in order of dependence: data is loaded from app, and hands works on tree. screen is
    // only a borrowed pointer to a node that the tree owns.
    ui::App app{battle::BattleData::load()};
    std::shared_ptr<const RunData> data = RunData::load(app.data);
    kit::Tree tree;
    Hands hands{tree};
    ui::RunScreen* screen = nullptr;

    void open(const char* event, std::vector<std::string> deck, int money)
    {
        play(std::move(deck), money, [event](RunCore& core) -> Flow<> {
            const EventDef& record = *core.data->events->find(event);
            // The temporary visit lives until the awaited play has ended, through all its pauses.
            co_await EventVisit(core, record, 3).play();
        });
    }
    void play(std::vector<std::string> deck, int money, RunSession::Part part)
    {
        RunState state = RunState::create(app.data->cards, "ch_0001", deck);
        state.money = money;
        // The session gets its deck and money here, before the coroutine can look at them.
        auto run = RunSession::rehearse(data, state, std::move(part));
        screen = &tree.add<ui::RunScreen>(std::move(run));
        screen->fill();
        hands.pause(.3);
    }
    void click(const char* name, kit::PointerButton button = kit::PointerButton::LEFT)
    {
        const kit::Control* control = screen->find(name);
        ASSERT_TRUE(control) << name;
        hands.click(control->canvas_center(), button);
        hands.pause(.3);
    }
    bool enabled(const char* name)
    {
        const auto* button = screen->find<kit::Button>(name);
        EXPECT_TRUE(button) << name;
        return button && button->enabled();
    }
    // Read from the running session; the RunState built in play was only its starting point.
    const RunState& state() const { return screen->run().core().state; }
};

} // namespace

TEST_F(EventTest, CardsArePickedWithinTheMoneyAndLookedAtWithoutBeingTaken)
{
    const EventOpDef& upgrade = data->events->find("sleepless_statue")->choices[1].ops[0];
    const int price = upgrade.price_by_rarity[size_t(battle::Rarity::BRONZE)];
    // One more than the price of a single card: it pays for one tile but not for two, and leaves
    // exactly 1 at the end.
    open("sleepless_statue", std::vector<std::string>(10, "c_0002"), price + 1);
    click("choice1");
    EXPECT_FALSE(enabled("confirm"));
    click("tile3", kit::PointerButton::RIGHT); // large, and away again
    hands.key(kit::Key::ESCAPE);
    hands.pause(.4);
    EXPECT_FALSE(enabled("confirm"));
    click("tile3");
    EXPECT_TRUE(enabled("confirm"));
    click("tile4");
    EXPECT_FALSE(enabled("confirm")); // two are too dear
    // A second press takes the tile out again, so only tile4 is paid for and deck[4] alone gets
    // the new abilities.
    click("tile3");
    click("confirm");
    hands.pause(3);
    EXPECT_EQ(state().money, 1);
    EXPECT_EQ(state().deck[3].abilities.size(), 0u);
    EXPECT_EQ(state().deck[4].abilities.size(), 3u);
    click("leave");
    EXPECT_TRUE(screen->run().over());
}

TEST_F(EventTest, ACardIsLetGoAfterAFingerHasRestedOnIt)
{
    open("sleepless_statue", std::vector<std::string>(10, "c_0002"), 1000);
    click("choice1");
    const kit::Button& card = *screen->find<kit::Button>("tile3");
    hands.use_finger();
    hands.move(card.canvas_center());
    hands.press();
    hands.pause(1);
    hands.release();
    EXPECT_FALSE(card.held());
    EXPECT_FALSE(enabled("confirm")); // looked at, not taken
}

TEST_F(EventTest, AChestIsOpenedBlindAndMayBeLeft)
{
    const EventChoiceDef& oil = data->events->find("old_lamp")->choices[0];
    // The purse holds just the price and is empty after the choice, so the final sum is what the
    // chest or the refusal gave.
    open("old_lamp", std::vector<std::string>(10, "c_0002"), oil.price);
    click("choice0");
    click("prize0");
    click("confirm");
    // Both presses land where the decline button stands; the surplus one must not be taken for a
    // refusal.
    for (int i = 0; i < 2; ++i) { // hurries it, and once too often
        hands.click(screen->find("decline")->canvas_center());
        hands.pause(.1);
    }
    click("prize1"); // too late to choose another, but it says what was in it
    const auto* chests = screen->run().now().as<PrizePick>();
    ASSERT_TRUE(chests);
    const std::string hint = screen->find<kit::RichText>("hint")->text();
    EXPECT_NE(hint.find(ui::describe(chests->prizes[1]).name), std::string::npos) << hint;
    // What the chest holds can differ, so the test follows either way: money is confirmed,
    // anything else is declined for its compensation.
    const bool money = chests->prizes[0].kind == PrizeKind::MONEY;
    // Copied before the click below, because chests points into the step that this click ends.
    const int amount = money ? chests->prizes[0].amount : oil.ops[0].decline_money;
    EXPECT_EQ(screen->find("decline")->visible(), !money);
    click(money ? "confirm" : "decline");
    EXPECT_EQ(state().money, amount);
    hands.pause(1);
    click("leave");
    EXPECT_TRUE(screen->run().over());
}

TEST_F(EventTest, WithoutAPictureAndAChoiceThereIsAWayOn)
{
    LogCapture log;
    play({"c_0002"}, 0, [](RunCore& core) -> Flow<> {
        // The record is a local of the coroutine and stays alive while the visit waits for
        // presses.
        const EventDef event = small_event(
            *core.data->battle,
            R"({"id": "nowhere", "choices": [{"text": "?", "requires": {"money": 1}}]})");
        co_await EventVisit(core, event, 3).play();
    });
    // The only choice asks for 1 and the purse holds 0, so leaving is all that remains. It takes
    // two presses to get out.
    click("leave");
    hands.pause(.4);
    click("leave");
    EXPECT_TRUE(screen->run().over());
    EXPECT_EQ(log.lines.size(), 1u);
}

TEST_F(EventTest, ALentSlotMachineStaysUntilTheLastCardHasItsMarks)
{
    play({"c_0002", "c_0002"}, 0, [](RunCore& core) -> Flow<> {
        const EventDef event =
            small_event(*core.data->battle, R"({"id": "nowhere", "choices": [{"text": "?", "do": [
            {"op": "mark_reroll_all", "count": 1, "max_cards": 2, "slot_machine": true}]}]})");
        co_await EventVisit(core, event, 3).play();
    });
    for (const char* name : {"choice0", "tile0", "tile1", "confirm"})
        click(name);
    int machines = 0;
    // Counts how often the machine appears, not how long it stays. Present as no, yes, yes, no
    // gives 1; a machine taken away between the two cards would give no, yes, no, yes and count 2.
    // now is set at the top of the body before it is read.
    for (bool before = false, now; !screen->run().now().as<EventOver>(); before = now) {
        now = screen->find("slot") != nullptr;
        machines += now && !before;
        hands.step(.05);
    }
    EXPECT_EQ(machines, 1);
    hands.pause(.1);
    EXPECT_FALSE(screen->find("slot"));
    EXPECT_EQ(state().deck[1].abilities.size(), 1u);
}

/// An empty purse: why a choice is refused stands behind what it offers.
TEST(EventChoices, FitTheirButtonsInEveryLanguage)
{
    // Data and events are loaded again after each change of language, so that their texts come in
    // the new one.
    for (const std::string& locale : i18n::I18n::available_locales()) {
        i18n::I18n::apply_locale(locale);
        const ui::App app(battle::BattleData::load());
        const auto data = RunData::load(app.data);
        for (const EventDef& event : data->events->events) {
            const auto run = RunSession::rehearse(
                data, RunState::create(app.data->cards, "ch_0001", {"c_0002"}),
                [&event](RunCore& core) -> Flow<> { co_await EventVisit(core, event, 3).play(); });
            const std::vector<EventOpen::Choice> choices = run->now().as<EventOpen>()->choices;
            kit::Tree tree;
            kit::Column& column = tree.add<kit::Column>(0.f);
            // Each button is told how many choices there are, and shrink_x keeps it from being
            // stretched to the column's width.
            for (const EventOpen::Choice& choice : choices)
                column.add<ui::ChoiceButton>(choice, int(choices.size()), kit::WHITE).shrink_x();
            tree.step(0);
            tree.each_node([](const kit::Node& node) {
                // A text may be wider than its label by at most 1, which leaves room for rounding.
                if (const auto* const line = dynamic_cast<const kit::Label*>(&node))
                    EXPECT_LE(line->layout().size().x, line->size().x + 1) << line->text();
            });
        }
    }
    // The language is global, so it is set back for the tests that follow.
    i18n::I18n::apply_locale("ja");
}
