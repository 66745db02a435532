/*
 * Opens shop screens on runs that consist of a single part, a coroutine given to
 * `RunSession::rehearse`. A Rehearsal plays such a run: it takes the current moment, shows the
 * view that fits its scene, waits for the answer and hands it back until the run is over. The
 * open_ functions write the parts and, where a thing shall be chosen or bought, press it by real
 * input a little later. One sample uses the whole RunScreen instead.
 */
#include "run/rewards/reward_scenes.h"
#include "run/run_session.h"
#include "run/shop/shop_scenes.h"
#include "run/shop/shop_visit.h"
#include "samples/samples.h"
#include "ui/app.h"
#include "ui/game/run_screen.h"
#include "ui/reward/mark_slot_view.h"
#include "ui/run/relic_sale_view.h"
#include "ui/run/shop_view.h"

using namespace kit;
using namespace ui;

namespace {

/// A run in which only this one thing happens.
class Rehearsal : public Control {
public:
    Rehearsal(run::RunSession::Part part, int money)
    {
        fill();
        const auto data = run::RunData::load(app().data);
        run::RunState state = run::RunState::create(
            data->battle->cards, "ch_0001", {"c_0001", "c_0002", "c_2001", "c_2003", "c_0007"});
        state.money = money;
        state.hp_carry = 24;
        for (const char* relic : {"r_0002", "r_0006", "r_0012", "r_0021"})
            state.relic_ids.push_back(relic);
        run_ = run::RunSession::rehearse(data, state, std::move(part));
    }
    const run::RunSession& run() const { return *run_; }
    // Goes through the tree like a real click, so whatever lies on top at that point gets it. Both
    // events are made before the first is sent: the control is not touched again, even if the
    // press moves or removes it. An unknown name does nothing.
    void press(const std::string& name)
    {
        if (const Control* control = find(name))
            for (const InputEvent& event : {InputEvent::press(control->canvas_center()),
                                            InputEvent::release(control->canvas_center())})
                tree().input(event);
    }

protected:
    void build() override { start(play()); }

private:
    // The shop and the slot are made when first needed and then asked again and again, so they
    // keep their state between questions. A sale gets a new view each time and is freed after its
    // answer, which uncovers the shop.
    Task<> play()
    {
        ShopView* shop = nullptr;
        MarkSlotView* slot = nullptr;
        while (!run_->over()) {
            // A copy, as it has to last through the wait for the view.
            const run::Moment now = run_->now();
            run::Answer answer;
            if (now.as<run::RelicSale>()) {
                RelicSaleView& sale = add<RelicSaleView>(run_->core());
                answer = co_await sale.ask(now);
                sale.free();
            } else if (now.as<run::SlotRolled>()) {
                if (!slot)
                    slot = &add<MarkSlotView>(run_->core());
                answer = co_await slot->ask(now);
            } else if (now.as<run::ShopOpen>() || now.as<run::RelicOrMoney>()) {
                if (!shop)
                    shop = &add<ShopView>(run_->core());
                answer = co_await shop->ask(now);
            }
            // A refused answer leaves the run at the same moment. Without waiting a frame, a scene
            // that no branch above knows would be answered with nothing over and over, and the
            // loop would never let go.
            if (run_->answer(std::move(answer)) != run::AnswerError::NONE)
                co_await next_frame();
        }
    }

    std::unique_ptr<run::RunSession> run_;
};

/// Presses the first thing of that kind, twice if it shall be bought.
void open_shop(SamplePage& page, const char* type, int presses = 0,
               run::ShopKind kind = run::ShopKind::CARD, int money = 700)
{
    // The type is copied into the part, which runs on after this function has returned. A
    // coroutine lambda reads its captures from the lambda object, so that object has to live as
    // long as the visit.
    Rehearsal& shop = page.add<Rehearsal>(
        [type = std::string(type)](run::RunCore& core) -> run::Flow<> {
            run::ShopVisit visit(core);
            visit.roll(type);
            co_await visit.stay();
        },
        money);
    page.has_no_way_out();
    // By now the shop has been rolled and its items can be searched. The index makes the name: if
    // the third item is the first of its kind, "item2" is pressed. It returns after that, since a
    // purchase may change the list. If none is of that kind, nothing is pressed.
    shop.after(.3, [&shop, presses, kind] {
        const auto& items = shop.run().core().shop.items;
        for (size_t i = 0; i < items.size(); ++i)
            if (items[i].kind == kind) {
                for (int press = 0; press < presses; ++press)
                    shop.press("item" + std::to_string(i));
                return;
            }
    });
}

/// For a card that was handed over.
void open_thanks(SamplePage& page)
{
    page.add<Rehearsal>(
        [](run::RunCore& core) -> run::Flow<> {
            // The visit is gone after this line, but what it rolled stays in the core, where the
            // view finds a shop to show behind the question.
            run::ShopVisit(core).roll("hunter");
            // Both options pick place 0 and differ only in the act.
            run::Moment moment{
                .scene = run::RelicOrMoney{.relic = "r_0016", .money = 90},
                .options = {{.pick = {0, run::Act::TAKE}}, {.pick = {0, run::Act::SELL}}}};
            co_await core.ask(moment);
        },
        500);
    page.has_no_way_out();
}

/// With relics that act there, one of them for the last time.
void open_shop_with_relics(SamplePage& page)
{
    // The screen plays the run by itself here, so no Rehearsal is needed.
    const auto data = run::RunData::load(app().data);
    run::RunState state = run::RunState::create(data->battle->cards, "ch_0001", {"c_0001"});
    state.relic_ids = {"r_0006", "r_0017", "r_0033"};
    state.relic_uses["r_0033"] = 1;
    page.add<RunScreen>(run::RunSession::rehearse(data, state,
                                                  [](run::RunCore& core) -> run::Flow<> {
                                                      run::ShopVisit visit(core);
                                                      visit.roll("curio");
                                                      co_await visit.stay();
                                                  }))
        .fill();
    page.has_no_way_out();
}

void open_slot(SamplePage& page, const char* mark)
{
    page.add<Rehearsal>(
        [mark = std::string(mark)](run::RunCore& core) -> run::Flow<> {
            run::Moment moment{.scene = run::SlotRolled{.mark = mark, .strong = true},
                               .options = {{.pick = {0, run::Act::TAKE}},
                                           {.pick = {0, run::Act::REROLL}, .price = 100}},
                               .may_decline = true};
            // Asks the same moment again after each answer, so the run is never over and the slot
            // stays on the page.
            for (;;)
                co_await core.ask(moment);
        },
        500);
    page.has_no_way_out();
}

using Kind = run::ShopKind;

// "mark_slot" and "mark_slot_turning" open the same thing; what differs is how many seconds pass
// until the picture.
const Samples SHOP = {
    {"shop_hunter", [](SamplePage& page) { open_shop(page, "hunter", 1, Kind::BOUNTY); }, 2.5},
    {"shop_stamp", [](SamplePage& page) { open_shop(page, "stamp", 1, Kind::MARK); }, 2.5},
    {"shop_curio", [](SamplePage& page) { open_shop(page, "curio", 1, Kind::RELIC, 200); }, 2.5},
    {"shop_press", [](SamplePage& page) { open_shop(page, "press", 1); }, 2.5},
    {"shop_legend", [](SamplePage& page) { open_shop(page, "legend"); }, 2.5},
    {"shop_box", [](SamplePage& page) { open_shop(page, "curio", 2, Kind::BOX); }, 2.5},
    {"shop_sold", [](SamplePage& page) { open_shop(page, "press", 2); }, 2.5},
    {"shop_sale", [](SamplePage& page) { open_shop(page, "curio", 2, Kind::SALE); }},
    {"shop_thanks", open_thanks, 2.5},
    {"shop_relics", open_shop_with_relics, 2},
    {"mark_slot", [](SamplePage& page) { open_slot(page, "slayer"); }, 6},
    {"mark_slot_turning", [](SamplePage& page) { open_slot(page, "slayer"); }, 1.7},
};

} // namespace
