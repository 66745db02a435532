/*
 * Plays a visit to the shop through the view, with a real run session behind it. The visitor's
 * loop shows the session's present scene, waits for the view's answer and hands it back to the
 * session. By counting these answers the tests tell clicks that reached the run from those that
 * the view dealt with alone. What the keeper says serves as the second witness.
 */
#include "ui/run/shop_view.h"

#include "base/contains.h"
#include "run/run_session.h"
#include "run/shop/shop_config.h"
#include "run/shop/shop_scenes.h"
#include "run/shop/shop_visit.h"
#include "ui/app.h"
#include "ui/card/card_detail_popup.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

using namespace run;

namespace {

/// Somebody with little money in the junk hall: two cards, then three relics that he cannot pay.
struct Visitor {
    // The session has to exist before the view, which works on its core, and the view has to be in
    // the tree before play is started on it.
    explicit Visitor(const std::string& type = "curio")
    {
        RunState state = RunState::create(data->battle->cards, "ch_0001", {"c_0001"});
        state.money = 100;
        run = RunSession::rehearse(data, state, [type](RunCore& core) -> Flow<> {
            ShopVisit shop(core);
            shop.roll(type);
            co_await shop.stay();
        });
        view = &tree.add<ui::ShopView>(run->core());
        tree.step(0);
        view->start(play());
        wait(.2);
    }
    // Stays suspended in ask while the player looks around, and ends when the run is over. The
    // count goes up before the session gets the answer.
    kit::Task<> play()
    {
        while (!run->over()) {
            Answer answer = co_await view->ask(run->now());
            ++answers;
            run->answer(std::move(answer));
        }
    }
    void wait(double seconds)
    {
        // Time goes in steps of .05, so that animations run through their middle too: wait(.1)
        // makes two steps.
        for (; seconds > 0; seconds -= .05)
            tree.step(.05);
    }
    // Moves there first, as a mouse would, so that hovering comes before the press. A missing
    // control ends this helper alone; the test itself goes on after the failure.
    void click(const std::string& name, kit::PointerButton button = kit::PointerButton::LEFT)
    {
        kit::Control* control = view->find(name);
        ASSERT_TRUE(control) << name;
        tree.input(kit::InputEvent::motion(control->canvas_center()));
        tree.input(kit::InputEvent::press(control->canvas_center(), button));
        tree.input(kit::InputEvent::release(control->canvas_center(), button));
        wait(.1);
    }
    /// Whether the keeper's last line was of that kind.
    bool says(ShopTalk talk) const
    {
        // Looks among the lines of the curio type, so it fits visitors made with the default type.
        return base::contains(data->shop->type_info("curio").talk[size_t(talk)], view->last_line());
    }

    ui::App app{battle::BattleData::load()};
    // Loaded from app.data, so app has to stay declared before it.
    std::shared_ptr<const RunData> data = RunData::load(app.data);
    kit::Tree tree;
    std::unique_ptr<RunSession> run;
    ui::ShopView* view = nullptr;
    int answers = 0;
};

} // namespace

TEST(ShopView, BuysOnlyWhatCanBePaid)
{
    Visitor visitor;
    EXPECT_TRUE(visitor.says(ShopTalk::ENTER));
    visitor.click("item2");
    visitor.click("item2");
    EXPECT_TRUE(visitor.says(ShopTalk::POOR));
    // The refusal comes from the view; the run hears nothing of it.
    EXPECT_EQ(visitor.answers, 0);

    visitor.click("item0");
    EXPECT_EQ(visitor.answers, 0); // the first press only shows it
    visitor.click("keeper");       // and this lets it go again
    EXPECT_TRUE(visitor.says(ShopTalk::TOUCH));
    visitor.click("item0");
    visitor.click("item0");
    EXPECT_TRUE(visitor.says(ShopTalk::BUY));
    visitor.click("item0");
    visitor.click("item0"); // sold
    // Four clicks on item0 since it was let go: two bought it and the two on the sold piece added
    // nothing.
    EXPECT_EQ(visitor.answers, 1);
    // Long enough without any input for the keeper to start talking by himself.
    visitor.wait(20);
    EXPECT_TRUE(visitor.says(ShopTalk::IDLE));
}

TEST(ShopView, ASecondClickPaysForNoOtherGoods)
{
    Visitor visitor;
    visitor.click("reroll");
    // Follows a tenth of a second after the first and must not pay for a second reroll. After a
    // full second it counts again.
    visitor.click("reroll");
    EXPECT_EQ(visitor.answers, 1);
    visitor.wait(1);
    visitor.click("reroll");
    EXPECT_EQ(visitor.answers, 2);
}

TEST(ShopView, AllGoodsHaveTheirPlaceOnTheShelves)
{
    for (const char* const type : {"hunter", "stamp", "curio", "press", "legend"}) {
        Visitor visitor(type);
        std::vector<kit::Rect> places;
        for (size_t i = 0; i < visitor.run->core().shop.items.size(); ++i) {
            const kit::Control* const spot = visitor.view->find("item" + std::to_string(i));
            ASSERT_TRUE(spot) << type << i;
            // Compares each centre with the places before it, so two goods on the same spot fail
            // at the later one.
            for (const kit::Rect& other : places)
                EXPECT_FALSE(other.contains(spot->canvas_center())) << type << i;
            places.push_back(spot->canvas_rect());
        }
    }
}

TEST(ShopView, TellsOfWhatIsPointedAt)
{
    Visitor visitor;
    const kit::Control& text = *visitor.view->find("detail");
    // Money lies between the two goods so that the text has to go away and come back, not merely
    // stay.
    for (const char* const place : {"item0", "money", "item2"}) {
        visitor.tree.input(kit::InputEvent::motion(visitor.view->find(place)->canvas_center()));
        visitor.wait(.1);
        EXPECT_EQ(text.visible(), std::string(place) != "money") << place;
    }
}

TEST(ShopView, ShowsCardsLarge)
{
    Visitor visitor;
    visitor.click("item1", kit::PointerButton::RIGHT);
    bool open = false;
    // The popup leafs through the two cards and leaves out the relics; it opens at the one that
    // was clicked. With no popup in the view this never runs, and open stays false.
    visitor.view->each<ui::CardDetailPopup>([&](ui::CardDetailPopup& popup) {
        open = popup.is_open();
        EXPECT_EQ(popup.entry_count(), 2);
        EXPECT_EQ(popup.index(), 1);
    });
    EXPECT_TRUE(open);
}
