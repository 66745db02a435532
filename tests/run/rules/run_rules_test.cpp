/*
 * Checks the rules that change a run between battles: hit points, limited relics, money, packs,
 * unlocks, warnings and the limits on rarities. Most of it goes through a TestRun, whose RunRules
 * works on the state next to it, so a test may change the state directly and see the rules follow.
 * LimitRules and the warnings are called without RunRules, on a deck, a relic list or a state.
 * LevelUp needs a whole RunCore, since it remembers there what it has already told.
 */
#include "run/rules/run_rules.h"

#include "battle/small_data.h"
#include "run/data/pack_config.h"
#include "run/rules/level_up.h"
#include "run/rules/limit_rules.h"
#include "run/rules/relic_gain.h"
#include "run/rules/run_contracts.h"
#include "run/rules/run_core.h"

#include <gtest/gtest.h>

using namespace run;

namespace {

/// A hero of 30 HP, a few relics and cards.
RunData small_run_data()
{
    RunData data;
    data.battle = small_data(R"({
        "characters": [{"id": "hero", "luck": 1, "stats": {"max_hp": 30}}],
        "abilities": {"abilities": [{"id": "sharp", "group": "sharp", "name": "研ぎ", "applies": ["monster"]}]},
        "cards": [{"id": "fox", "type": 1, "atk": 1, "hp": 1, "rarity": "bronze"},
                  {"id": "owl", "type": 1, "atk": 1, "hp": 1, "rarity": "silver"},
                  {"id": "sun", "name": "日", "type": 1, "atk": 1, "hp": 1, "rarity": "legend"},
                  {"id": "moon", "name": "月", "type": 1, "atk": 1, "hp": 1, "rarity": "legend"}],
        "relics": [{"id": "cup", "stat_bonus": {"max_hp": 5}},
                   {"id": "load", "name": "荷",
                    "modifiers": [{"kind": "forbid_card_type", "value": 1, "card_type": "monster"}]},
                   {"id": "stone", "on_acquire": {"action": "grant_ability", "ability": "sharp"}},
                   {"id": "orb", "rarity": "legend"}, {"id": "crown", "rarity": "legend"},
                   {"id": "flask", "uses": 2, "use_on": "shop", "modifiers": [{"kind": "luck", "value": 3}]},
                   {"id": "purse", "modifiers": [{"kind": "money_gain_percent", "value": 10}]},
                   {"id": "boots", "modifiers": [{"kind": "map_reroll_free", "value": 2},
                                                 {"kind": "event_enter_money", "value": 20}]}]})");
    // Prices by rarity, from bronze up to legend. The 0 for gold lets a test see that a card
    // raised from silver is sold as gold.
    data.packs = std::make_shared<PackConfig>(PackConfig{.sell_values = {5, 10, 0, 50}});
    data.contracts = std::make_shared<RunContracts>(RunContracts::read(
        *parse(
            R"({"contracts": [{"id": "greed", "kind": "money_percent", "params": {"percent": 40}}]})"),
        *data.battle));
    return data;
}

// The members are built in the order they are declared: the state needs the data, and the rules
// need both. The rules keep working on this very state, so a copied TestRun would have rules that
// still act on the first one. An hp of -1 stands for full HP, whatever the maximum is.
struct TestRun {
    explicit TestRun(int hp = -1) { state.hp_carry = hp; }

    RunData data = small_run_data();
    RunState state = RunState::create(data.battle->cards, "hero", {});
    RunRules rules{data, state};
};

} // namespace

TEST(RunRules, KeepHitPointsBetweenOneAndTheMaximum)
{
    struct Case {
        const char* what;
        int hp;
        // A plain function pointer is enough, as none of the lambdas captures anything. Where an
        // action has no number to return, the comma gives 0 in its place.
        int (*act)(RunRules&);
        int given, hp_after, max_after;
    };
    // given is what the action really changed, not what was asked for: 50 damage at 5 HP takes 4
    // and leaves 1. 31 percent of 30 is 9.3, which heals 10. The second argument of hurt() is a
    // lower limit; 0 does not allow death, and 9 at 3 HP does not lift the HP to 9. A larger
    // maximum raises the HP by the same amount unless false is passed.
    const Case cases[] = {
        {"a hit at full HP", -1, [](RunRules& r) { return r.hurt(12); }, 12, 18, 30},
        {"too much healing", 18, [](RunRules& r) { return r.heal(100); }, 12, 30, 30},
        {"a third, rounded up", 10, [](RunRules& r) { return r.heal_percent(31); }, 10, 20, 30},
        {"a deadly hit", 5, [](RunRules& r) { return r.hurt(50); }, 4, 1, 30},
        {"a hit that may not kill either", 1, [](RunRules& r) { return r.hurt(5, 0); }, 0, 1, 30},
        {"a limit above the HP heals nothing", 3, [](RunRules& r) { return r.hurt(2, 9); }, 0, 3,
         30},
        {"a smaller maximum", 25, [](RunRules& r) { return r.add_max_hp(-10), 0; }, 0, 20, 20},
        {"a larger one", 18, [](RunRules& r) { return r.add_max_hp(5), 0; }, 0, 23, 35},
        {"without healing", 18, [](RunRules& r) { return r.add_max_hp(5, false), 0; }, 0, 18, 35},
        {"a relic", 20, [](RunRules& r) { return int(r.add_relic("cup").size()); }, 0, 25, 35},
        {"a relic at full HP", -1, [](RunRules& r) { return int(r.add_relic("cup").size()); }, 0,
         35, 35},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.what);
        TestRun run(c.hp);
        EXPECT_EQ(c.act(run.rules), c.given);
        EXPECT_EQ(run.rules.current_hp(), c.hp_after);
        EXPECT_EQ(run.rules.max_hp(), c.max_after);
    }
}

TEST(BattleSetup, WhoGaveAwayAHealthyRelicHasOnlyWhatIsLeftOfTheMaximum)
{
    // 35 HP is full health with the cup, whose bonus of 5 goes when it is removed. The battle must
    // start with 30 and not with the 35 carried over.
    TestRun run(35);
    run.state.relic_ids = {"cup"};
    run.rules.remove_relic("cup");
    const BattlePlace place{.enemy = std::make_shared<battle::EnemyDef>()};
    EXPECT_EQ(make_battle_setup(run.data, run.state, place)->player_hp, 30);
}

TEST(RunRules, LimitedRelicsActUntilTheyAreUsedUp)
{
    TestRun run;
    run.rules.add_relic("flask");
    // The hero's own luck of 1 and the 3 of the flask.
    EXPECT_EQ(run.rules.luck(), 4);
    // The flask is for shops, so a battle uses nothing. The cup is named in the next call too, but
    // is not in the run, and one relic is reported.
    EXPECT_TRUE(run.rules.use_relics_on(battle::UseOn::BATTLE, {"flask"}).empty());
    EXPECT_EQ(run.rules.use_relics_on(battle::UseOn::SHOP, {"flask", "cup"}).size(), 1u);
    // The shop took the first of two uses and this takes the last. From then on the flask stays in
    // the list, but its luck no longer counts.
    EXPECT_TRUE(run.rules.use_relic("flask"));
    EXPECT_FALSE(run.rules.use_relic("flask"));
    EXPECT_TRUE(run.rules.relic_spent("flask"));
    EXPECT_EQ(run.rules.luck(), 1);

    run.rules.add_relic("flask"); // once more: filled again, still one
    EXPECT_EQ(run.rules.relic_uses_left("flask"), 2);
    EXPECT_EQ(run.state.relic_ids.size(), 1u);

    run.rules.add_relic("boots");
    EXPECT_EQ(run.rules.map_reroll_free_bonus(), 2);
}

TEST(RunRules, MoneyGrowsWithRelicsAndContracts)
{
    TestRun run;
    // Gaining nothing must not even open an entry in the statistics.
    EXPECT_EQ(run.rules.gain_money(0), 0);
    EXPECT_TRUE(run.state.stats.empty());
    run.rules.add_relic("purse");
    EXPECT_EQ(run.rules.gain_money(15), 17); // 16.5
    // A negative sum takes no money away and leaves the statistics alone, as the totals below
    // show.
    EXPECT_EQ(run.rules.gain_money(-100), 0);
    run.state.contracts = {"greed"};
    run.rules.add_relic("boots");
    // The percentages are added before they are applied: 20 with 10 + 40 percent is 30. One after
    // the other they would give 30.8.
    EXPECT_EQ(run.rules.gain_event_enter_money(), 30);
    EXPECT_EQ(run.state.money, 47);
    EXPECT_EQ(run.state.stats["money_earned"], 47);
}

TEST(RunRules, APackGivesWhatWasPickedAndSellsTheRest)
{
    const std::vector<DeckEntry> shown = {
        {"fox"}, {"sun", {}, {"sharp"}}, {"owl", {}, {"rarity_up"}}};
    TestRun run;
    // The picks are indexes into the shown cards, so 1 is the sun. It keeps the mark it was shown
    // with. The fox brings 5 and the owl 0.
    const PackTake take = run.rules.take_pack(shown, {1});
    EXPECT_EQ(take.added, RunState::Texts{"sun"});
    EXPECT_EQ(take.sold, (RunState::Texts{"fox", "owl"}));
    EXPECT_EQ(take.gained, 5); // the raised owl is gold, for which nobody pays here
    EXPECT_EQ(run.state.deck[0].abilities, RunState::Texts{"sharp"});
    EXPECT_TRUE(run.state.pack_legend);
    // All three cards count as offered, but only the sun as picked.
    EXPECT_EQ(run.state.card_offers.size(), 3u);
    EXPECT_EQ(run.state.card_picks, (RunState::Counts{{"sun", 1}}));

    // With false as the last argument, cards that are not picked are thrown away without pay.
    const PackTake left = run.rules.take_pack(shown, {}, false);
    EXPECT_EQ(left.discarded.size(), 3u);
    EXPECT_EQ(left.gained, 0);

    // Step 1 is what a card starts with and so is no news. Step 2 is news the first time and then
    // remembered.
    EXPECT_FALSE(run.rules.see_unlock("fox", 1));
    EXPECT_TRUE(run.rules.see_unlock("fox", 2));
    EXPECT_FALSE(run.rules.see_unlock("fox", 2));
}

TEST(RelicGain, AMarkThatNoCardCanTakeIsWarnedOf)
{
    TestRun run;
    run.state.relic_ids = {"cup"};
    // The stone grants a mark for monsters when it is acquired, and the deck is empty. One fox is
    // enough to silence the warning.
    EXPECT_EQ(relic_warning(*run.data.battle, run.state, "stone"),
              "印を付けられるカードがデッキにない");
    run.state.deck = {{"fox"}};
    EXPECT_EQ(relic_warning(*run.data.battle, run.state, "stone"), "");
}

TEST(RelicGain, WarnsOfACardThatARelicKeepsInTheHand)
{
    TestRun run;
    EXPECT_EQ(card_warning(*run.data.battle, run.state, "fox"), "");
    run.state.relic_ids.push_back("load");
    EXPECT_EQ(card_warning(*run.data.battle, run.state, "fox"), "遺物「荷」があるので使えない");
}

TEST(LevelUp, TellsOfTheCardsOfTheDeckThatRoseWithTheFloor)
{
    RunCore core;
    const auto data = std::make_shared<RunData>(small_run_data());
    // Replaces the cards with two that unlock something on floor 2. The owl is not in the deck, so
    // it must not be reported.
    data->battle = small_data(R"({"characters": [{"id": "hero"}], "cards": [
        {"id": "fox", "type": 1, "hp": 1, "unlocks": [{"floor": 2}]},
        {"id": "owl", "type": 1, "hp": 1, "unlocks": [{"floor": 2}]}]})");
    core.data = data;
    core.state = RunState::create(data->battle->cards, "hero", {"fox"});
    // Each call makes a new LevelUp, so the memory of what was already told can only lie in the
    // core.
    EXPECT_TRUE(LevelUp(core).collect(1).risen_cards.empty());
    EXPECT_EQ(LevelUp(core).collect(2).risen_cards, RunState::Texts{"fox"});
    EXPECT_TRUE(LevelUp(core).collect(2).risen_cards.empty()); // once
}

TEST(LimitRules, OneOfALimitedRarityPushesTheOthersOut)
{
    TestRun run;
    std::vector<DeckEntry>& deck = run.state.deck;
    deck = {{"fox"}, {"sun"}, {"fox"}, {"moon", {}, {"sharp"}}};
    // Without a mask no rarity is limited. The mask has one bit for each rarity, at the position
    // of its enum value.
    const LimitRules free(*run.data.battle);
    EXPECT_EQ(free.warning_for_card(deck, "sun"), "");

    const LimitRules strict(*run.data.battle, 1u << int(battle::Rarity::LEGEND));
    EXPECT_EQ(
        strict.warning_for_card(deck, "sun"),
        "レジェンドのカードはデッキに1枚しか入れられません。デッキの「日」、「月」は外れます");
    // The new card stays and all older legends go, listed from the back of the deck. Four cards
    // less two plus one make 3, and the foxes are not touched.
    EXPECT_EQ(strict.add_card(deck, "sun"), (RunState::Texts{"moon", "sun"}));
    EXPECT_EQ(deck.size(), 3u);
    deck.push_back({"moon"});
    // Of several legends the last one in the list is kept. The relics below follow the same rule,
    // so the crown gives way to the orb.
    EXPECT_EQ(strict.normalize_deck(deck), RunState::Texts{"sun"});

    RunState::Texts relics{"cup", "orb"};
    EXPECT_EQ(strict.add_relic(relics, "crown"), RunState::Texts{"orb"});
    EXPECT_EQ(relics, (RunState::Texts{"cup", "crown"}));
    relics = {"crown", "cup", "orb"};
    EXPECT_EQ(strict.normalize_relics(relics), RunState::Texts{"crown"});

    // A mark that moves to another card, and one that its own card had.
    const LimitRules bronze(*run.data.battle, 1u << int(battle::Rarity::BRONZE));
    deck = {{"moon", {}, {"sharp"}}, {"sun"}};
    // "sharp" names no rarity and falls under the bronze limit, so it leaves the moon for the sun.
    // The second call finds it on its own card and neither removes nor doubles it.
    bronze.add_mark(deck, 1, "sharp");
    bronze.add_mark(deck, 1, "sharp");
    EXPECT_TRUE(deck[0].abilities.empty());
    EXPECT_EQ(deck[1].abilities, RunState::Texts{"sharp"});
}
