/*
 * Checks the event rules against a tiny battle data set written in place, so that each expected
 * number can be worked out by hand. TestEvents holds the data and state of a run; a test alters
 * the state, then asks an EventLogic or EventChanges built on the two, or plays one choice through
 * choose. EventChanges alters the fixture's own deck, whereas a played choice leaves the fixture
 * alone, so its outcome has to be read from the session that choose returns.
 */
#include "run/events/event_logic.h"

#include "battle/small_data.h"
#include "log_capture.h"
#include "run/events/event_changes.h"
#include "run/events/event_visit.h"
#include "run/events/small_event.h"
#include "run/run_session.h"

#include <gtest/gtest.h>

using namespace run;

namespace {

struct TestEvents {
    RunData data;
    RunState state;

    explicit TestEvents(std::vector<std::string> deck = {"fox", "fox", "owl", "rain"})
    {
        data.battle = small_data(R"({
            "characters": [{"id": "hero", "stats": {"max_hp": 20, "initial_draw": 3}}],
            "abilities": {"max_per_card": 2, "pack_card": {"rarity_weights": {"bronze": 1}},
                "abilities": [
                {"id": "sharp", "group": "sharp", "name": "研ぎ", "rarity": "silver", "applies": ["monster"]},
                {"id": "thick", "group": "thick", "name": "厚み", "rarity": "bronze", "applies": ["monster"]},
                {"id": "golden", "group": "golden", "name": "金", "rarity": "gold", "applies": ["monster"]},
                {"id": "star", "group": "star", "name": "星", "rarity": "legend", "applies": ["monster"]},
                {"id": "mud", "group": "mud", "name": "泥", "rarity": "bronze", "curse": true, "applies": ["monster"]}]},
            "cards": [{"id": "fox", "name": "狐", "type": 1, "cost": 1, "atk": 3, "hp": 4, "rarity": "bronze"},
                      {"id": "owl", "name": "梟", "type": 1, "cost": 2, "atk": 2, "hp": 2, "rarity": "silver"},
                      {"id": "rain", "name": "雨", "type": 2, "cost": 0, "rarity": "bronze"},
                      {"id": "sun", "name": "日", "type": 1, "cost": 5, "atk": 9, "hp": 9, "rarity": "legend"},
                      {"id": "end", "name": "終", "type": 2, "cost": 5, "rarity": "balance_breaker"}],
            "relics": [{"id": "cup", "name": "椀", "rarity": "silver"}, {"id": "bell", "name": "鈴", "rarity": "legend"},
                       {"id": "debt", "event_only": true, "stat_bonus": {"initial_ap": -2}}]})");
        // The least initial draw equals the hero's own 3, so losing a single one is already
        // refused. A step up to legend brings 2/2 and a lower cost instead of the usual 1/1.
        read(R"({"min_deck": 3, "stat_min": {"initial_draw": 3},
                 "upgrade": {"monster": {"atk": 1, "hp": 1}},
                 "upgrade_to_legend": {"monster": {"atk": 2, "hp": 2, "cost": -3}}})");
        state = RunState::create(data.battle->cards, "hero", deck);
        state.money = 100;
    }
    // Replaces the whole event configuration, so a test that calls this again drops the minimums
    // and upgrade gains set by the constructor.
    void read(const char* file)
    {
        data.events = std::make_shared<EventConfig>(EventConfig::read(*parse(file), *data.battle));
    }
    EventChoiceDef choice(const std::string& record) const
    {
        return small_event(*data.battle, R"({"id": "x", "choices": [)" + record + "]}").choices[0];
    }
    /// After the first choice.
    std::unique_ptr<RunSession> choose(const std::string& record) const
    {
        EventDef event{.choices = {choice(record)}};
        // The session goes on after this function has returned, so the lambda keeps its own copy
        // of the event. The run data is copied too, and a later call of read does not reach the
        // session.
        auto run = RunSession::rehearse(
            std::make_shared<RunData>(data), state,
            [event](RunCore& core) -> Flow<> { co_await EventVisit(core, event, 7).play(); });
        run->answer({.picks = {{0}}});
        return run;
    }
    EventLogic logic() const { return {data, state}; }
    EventChanges changes() { return {data, state}; }
};

} // namespace

// An empty error means that the choice is open. With 100 money a price of 100 still passes. The
// choice's price and those of its operations are summed: 60 + 50 gives 110. Where the price hangs
// on rarity the cheapest card counts, a bronze one at 50 rather than the owl at 90. A doubling
// price grows with the count under its key: 30 with toll at 2 is 30 * 2 * 2 = 120.
TEST(EventLogic, AChoiceIsOpenOnlyWhenAllOfItCanBePaid)
{
    struct Case {
        const char* choice;
        const char* error;
        int floor = 1;
    };
    // HP costs are summed as well. Of 20 HP at least 1 must be left, so 12 + 8 is refused, as is 7
    // per floor on floor 3, which makes 21. Max HP may fall to 10 but not to 9. The duplicate
    // costs 4 plus a step of 4 for each of two earlier payments, and 12 would leave 8. Four cards
    // are one over the minimum of 3, hence deck_over passes with true and fails with 2.
    const Case cases[] = {
        {R"({"requires": {"money": 50}, "price": 100})", ""},
        {R"({"requires": {"money": 50}, "price": 180})", "お金が足りない(◎180)"},
        {R"({"price": 30, "price_doubles": "toll"})", "お金が足りない(◎120)"}, // paid twice before
        // Prices add up, those of single cards as well.
        {R"({"price": 60, "do": [{"op": "card_upgrade", "price": 50}]})", "お金が足りない(◎110)"},
        {R"({"price": 60, "do": [{"op": "card_upgrade", "price_by_rarity": {"bronze": 50, "silver": 90}}]})",
         "お金が足りない(◎110)"},
        {R"({"do": [{"op": "card_upgrade", "price": 50}, {"op": "card_duplicate", "price": 51}]})",
         "お金が足りない(◎101)"},
        {R"({"requires": {"deck_over": true}})", ""},
        {R"({"requires": {"deck_over": 2}})", "デッキの枚数が少なすぎる"},
        {R"({"do": [{"op": "stat", "key": "initial_draw", "amount": -1}]})",
         "初期ドロー枚数が少なすぎる"},
        {R"({"do": [{"op": "hp_loss", "amount": 7}]})", ""},
        {R"({"do": [{"op": "hp_loss", "amount": 7, "per_floor": true}]})", "体力が足りない", 3},
        {R"({"do": [{"op": "hp_loss", "amount": 12}, {"op": "hp_loss", "amount": 8}]})",
         "体力が足りない"},
        {R"({"do": [{"op": "mark_add_random", "max_hp_cost": 11}]})", "最大HPが少なすぎる"},
        {R"({"do": [{"op": "max_hp", "amount": -10}]})", ""},
        {R"({"do": [{"op": "max_hp", "amount": -5}, {"op": "max_hp", "amount": -6}]})",
         "最大HPが少なすぎる"},
        {R"({"do": [{"op": "card_duplicate", "max_hp_cost": 4, "max_hp_cost_step": 4, "cost_key": "toll"}]})",
         "最大HPが少なすぎる"},
        {R"({"do": [{"op": "card_upgrade", "sacrifice_legend": 1}]})",
         "捧げるレジェンドのカードがない"},
        {R"({"do": [{"op": "relic", "relic": "cup"}]})", "もらえる遺物がない"}, // owned
        {R"({"do": [{"op": "relic_sell", "count": 2}]})", "売れる遺物が足りない"},
        {R"({"do": [{"op": "relic_extract", "bounty": {"cond": {"min_rarity": "gold"}}}]})",
         "条件に合うカードがない"},
    };
    TestEvents run;
    run.state.relic_ids = {"cup", "debt"};
    run.state.price_counts["toll"] = 2;
    for (const Case& c : cases) {
        SCOPED_TRACE(c.choice);
        EXPECT_EQ(run.logic().requirement_error(run.choice(c.choice), c.floor), c.error);
    }
    // 30 doubled 90 times is far beyond an int, so the price has to stop at a ceiling instead of
    // wrapping round.
    run.state.price_counts["toll"] = 90;
    EXPECT_EQ(run.logic().choice_price(run.choice(R"({"price": 30, "price_doubles": "toll"})")),
              999'999'999);
}

TEST(EventLogic, TextsNameThePricesOfTheFloor)
{
    TestEvents run;
    run.state.price_counts["toll"] = 1;
    const EventChoiceDef choice = run.choice(
        R"({"price": 30, "price_doubles": "toll", "do": [{"op": "card_duplicate", "max_hp_cost": 2}]})");
    // price_text is given no floor, so the amounts per floor are left to floor_text: {x25} on
    // floor 4 becomes 25 * 4 = 100. An x without digits is not a placeholder and stays as written.
    const std::string text =
        run.logic().price_text("◎{price}、最大HP-{hp_cost}、◎{x25}、{x}、{xy}", choice);
    EXPECT_EQ(floor_text(text, 4), "◎60、最大HP-2、◎100、{x}、{xy}");
}

TEST(EventLogic, EventsFitTheMapAndDifferFromTheLastAndFromTheirNeighbours)
{
    TestEvents run;
    // Well and fish share a group, so avoiding one rules out both. Floors count from 1 but the map
    // index from 0: late, on floors 2 and 3, fits map 1 and not map 0.
    run.read(R"({"rare_chance": 0, "events": [
        {"id": "well", "group": "water"}, {"id": "fish", "group": "water"}, {"id": "bell"},
        {"id": "late", "floors": [2, 3], "weight": 0}, {"id": "lamp", "rarity": "rare"}]})");
    const auto roll = [&](int map, const EventLogic::Ids& avoid, EventRarity rarity) {
        std::string all;
        for (int seed = 0; seed < 40; ++seed) {
            base::Random random{uint64_t(seed)};
            const std::string& id = run.logic().pick_event(rarity, map, random, avoid)->id;
            if (all.find(id) == std::string::npos)
                all += id + " ";
        }
        return all;
    };
    run.state.last_event = "bell";
    EXPECT_EQ(roll(0, {}, EventRarity::COMMON), "fish well ");
    run.state.last_event = "";
    EXPECT_EQ(roll(0, {"well"}, EventRarity::COMMON), "bell ");
    // With the water group avoided and bell the last event, nothing common is left. Then bell is
    // allowed again and even the rare lamp may come, while the avoided group stays shut.
    run.state.last_event = "bell"; // the only one left comes again
    EXPECT_EQ(roll(0, {"well"}, EventRarity::COMMON), "lamp bell ");
    EXPECT_EQ(roll(1, {"well", "bell"}, EventRarity::COMMON), "late ");
    EXPECT_EQ(roll(0, {}, EventRarity::RARE), "lamp ");
}

TEST(EventLogic, ARelicOfARarityComesFromTheNearestThatHasOne)
{
    struct Case {
        battle::Rarity rarity;
        EventLogic::Ids owned;
        const char* relic;
    };
    using battle::Rarity;
    // Cup is silver and bell is legend. From gold the search goes down to the cup; once that is
    // owned nothing lower is left and it turns upwards to the bell. The event-only debt is not
    // rolled, so owning both gives an empty id.
    const Case cases[] = {
        {Rarity::SILVER, {}, "cup"},           {Rarity::GOLD, {}, "cup"}, // first downwards
        {Rarity::GOLD, {"cup"}, "bell"},       {Rarity::BRONZE, {"cup"}, "bell"},
        {Rarity::BALANCE_BREAKER, {}, "bell"}, {Rarity::SILVER, {"cup", "bell"}, ""},
    };
    for (const Case& c : cases) {
        TestEvents run;
        run.state.relic_ids = c.owned;
        base::Random random(1);
        EXPECT_EQ(run.logic().roll_relic_of_rarity(c.rarity, random), c.relic)
            << battle::name_of(c.rarity);
    }
}

TEST(EventConfig, NamesWhatItDoesNotKnow)
{
    TestEvents run;
    LogCapture log;
    run.choice(R"({"say": [{"who": "cat"}], "do": [{"op": "card", "card": "foxx", "cuont": 2},
                                                   {"op": "car"}]})");
    // Reading goes on past an unknown name, so one pass reports them all. The misspelt key follows
    // last, with its path in the record.
    EXPECT_EQ(log.lines, (std::vector<std::string>{
                             "events.json x: unknown speaker 'cat'",
                             "events.json x: unknown card 'foxx'",
                             "events.json x: unknown operation 'car'",
                             "events.json events x choices 0 do 0: unknown key 'cuont'",
                         }));
}

TEST(EventLogic, ASeedDrawsTheSameForEver)
{
    TestEvents run;
    // One generator runs through the lottery, the dice and the offers, so an extra draw in one of
    // them can change whatever follows. The chest further down is rolled by the visit with its own
    // fixed seed.
    base::Random random(7);
    std::string drawn;
    for (const std::string& id :
         roll_lottery({{"a", 1}, {"b", 2}, {"never", 0}, {"c", 3}}, 5, random))
        drawn += id;
    for (int i = 0; i < 4; ++i)
        drawn += std::to_string(roll_die(random));
    drawn += std::to_string(roll_die(random, 6)) + std::to_string(roll_die(random, 7));
    const EventDef event = small_event(*run.data.battle, R"({"offers": {"count": 2, "pool": [
        {"kind": "card", "id": "fox"}, {"kind": "relic", "id": "cup"}, {"kind": "mark", "id": "sharp"},
        {"kind": "money_dice", "per": 0}]}})");
    for (const Prize& offer : run.logic().roll_offers(event, random))
        drawn += " " + offer.id;
    const auto visit = run.choose(R"({"do": [{"op": "legend_chest"}]})");
    for (const Prize& prize : visit->now().as<PrizePick>()->prizes)
        drawn += " " + prize.id + (prize.amount ? std::to_string(prize.amount) : "");
    EXPECT_EQ(drawn, "cba432666 cup sharp 100 10 star bell sun 1");
}

TEST(EventVisit, HealsAShareOfTheMaximumAndCountsWhatDoubles)
{
    TestEvents run;
    run.state.hp_carry = 5;
    // The state is written back after each visit. Without that the second visit would find the
    // count of bath still at zero and cost 10 again instead of 20.
    for (int times = 0; times < 2; ++times)
        run.state = run.choose(R"({"price": 10, "price_doubles": "bath",
                                   "do": [{"op": "heal_percent", "percent": 21}]})")
                        ->core()
                        .state;
    EXPECT_EQ(run.state.hp_carry, 5 + 5 + 5); // 4.2 of 20, rounded up
    EXPECT_EQ(run.state.money, 100 - 10 - 20);
}

TEST(EventVisit, LuckMakesSuperLuckyLikelier)
{
    TestEvents run;
    // 10 plus 2 per point of luck: 3 points give 16, while 99 would give 208 and are held at 100.
    for (const auto& [luck, chance] : {std::pair{0, "は10%で"}, {3, "は16%で"}, {99, "は100%で"}}) {
        run.state.luck_bonus = luck;
        const auto visit = run.choose(R"({"do": [
            {"op": "card_upgrade", "super_lucky_chance": 10, "super_lucky_per_luck": 2}]})");
        EXPECT_NE(visit->now().as<DeckPick>()->hint.find(chance), std::string::npos) << luck;
    }
}

TEST(EventChanges, UpgradesRaiseRarityStatsAndCost)
{
    TestEvents run({"owl", "sun", "fox"});
    // Five steps are asked for, but silver is two below legend, where upgrading ends. The marks
    // sum up both steps: 1 for gold and 2 for legend make 3 on attack and HP. The cost falls by 2
    // instead of 3, as it stops at zero.
    EventChanges::Upgrade up = run.changes().upgrade_card(0, 5);
    EXPECT_EQ(up.to, battle::Rarity::LEGEND);
    EXPECT_EQ(up.steps, 2);
    EXPECT_EQ(run.state.deck[0].abilities, // the card costs only 2
              (std::vector<std::string>{"up_atk@3", "up_hp@3", "up_cost@2", "rarity_up@2"}));
    EXPECT_EQ(run.changes().upgrade_card(1, 1).steps, 0);

    // Each step is priced by the rarity it starts from: bronze at 50, then silver at 100. The owl
    // and the sun are both legend by now and offer nothing cheaper.
    const EventChoiceDef choice = run.choice(
        R"({"do": [{"op": "card_upgrade", "steps": 2, "price_by_rarity": {"bronze": 50, "silver": 100}}]})");
    EXPECT_EQ(run.logic().requirement_error(choice, 1), "お金が足りない(◎150)"); // the fox
}

TEST(EventChanges, FusedMonstersAddUpAndTheRarerOneLeads)
{
    TestEvents run({"rain", "fox", "owl", "fox"});
    // The mark rarity_up lifts this fox to silver, level with the owl until the owl is upgraded
    // below.
    run.state.deck[1].abilities = {"sharp", "rarity_up"};
    run.state.deck[2].abilities = {"thick", "up_atk"};
    base::Random random(1);
    run.changes().upgrade_card(2, 1); // gold beats silver without a draw
    EXPECT_EQ(run.changes().fuse_cards(2, 1, random), 1);
    EXPECT_EQ(random.state(), base::Random(1).state());
    const EventLogic logic = run.logic();
    ASSERT_EQ(run.state.deck.size(), 3u);
    EXPECT_EQ(run.state.deck[1].card_id, "owl");
    const battle::MarkedCard& fused = logic.card(1);
    EXPECT_EQ(run.data.battle->marks.atk_with(fused.card->atk, fused.marks), 2 + 1 + 1 + 3);
    EXPECT_EQ(logic.deck_cost(1), 3);
    EXPECT_EQ(logic.deck_rarity(1), battle::Rarity::GOLD);
    EXPECT_EQ(run.data.battle->marks.names_text(fused.marks, fused.card), "厚み / 研ぎ");
    // The fused owl and a plain fox are both monsters, so the refusal shows that a fused card
    // cannot be fused again.
    const EventChoiceDef again = run.choice(R"({"do": [{"op": "card_fuse"}]})"); // only one is left
    EXPECT_EQ(logic.requirement_error(again, 1), "合成できるモンスターが2枚ない");
}

TEST(EventChanges, ReplacedMarksClimbOneRarity)
{
    struct Case {
        std::vector<std::string> held;
        const char* old;
        const char* now;
    };
    // The new mark goes to the end of the list, wherever the old one stood. All five seeds must
    // agree, since each next rarity holds a single mark that is not a curse.
    const Case cases[] = {
        {{"thick"}, "thick", "sharp"},
        {{"sharp"}, "sharp", "golden"},
        {{"golden", "thick"}, "golden", "star"},
    };
    for (const Case& c : cases)
        for (uint64_t seed = 0; seed < 5; ++seed) {
            TestEvents run;
            run.state.deck[0].abilities = c.held;
            base::Random random(seed);
            EXPECT_EQ(run.changes().mark_reroll_one(0, c.old, random), c.now);
            EXPECT_EQ(run.state.deck[0].abilities.back(), c.now);
            EXPECT_EQ(run.state.deck[0].abilities.size(), c.held.size());
        }
    TestEvents run;
    // The curse and the thick mark are both given up, while up_atk@2 is kept and moves to the
    // front: one kept and three new make four.
    run.state.deck[0].abilities = {"mud", "up_atk@2", "thick"};
    base::Random random(3);
    EXPECT_EQ(run.changes().mark_reroll_all(0, 3, random).size(), 3u); // beyond the usual limit
    EXPECT_EQ(run.state.deck[0].abilities[0], "up_atk@2");
    EXPECT_EQ(run.state.deck[0].abilities.size(), 4u);
}

TEST(EventChanges, RampageNeverOverflows)
{
    TestEvents run;
    EventChanges::Rampage grown = run.changes().rampage_card(0, 2, "mud");
    EXPECT_EQ(grown.atk_to, 6);
    EXPECT_EQ(grown.hp_to, 8);
    EXPECT_EQ(grown.mark, "mud");
    // 27 more doublings bring 6 to 805,306,368 and the next one passes the ceiling. Uncapped, the
    // one after that would no longer fit a 32-bit int.
    for (int i = 0; i < 40; ++i)
        grown = run.changes().rampage_card(0, 2, "mud");
    EXPECT_EQ(grown.atk_to, 999'999'999);
    EXPECT_EQ(grown.mark, ""); // once is enough
}
