/*
 * Opens loot chests for a run and checks that the run changes as the returned content says. A
 * chest works on the RunCore it was built with, so the tests read the result from that core's
 * state. The rarity chooses the list of contents in the data; when nothing in it is of use to the
 * run, the kind is NONE and the caller has to expect that.
 */
#include "run/rewards/chest_opening.h"

#include "battle/small_data.h"
#include "run/rules/run_core.h"

#include <gtest/gtest.h>

TEST(ChestOpening, GivesOnlyWhatTheRunCanUse)
{
    const auto data = std::make_shared<run::RunData>();
    data->battle = small_data(R"({
        "balance": {"special_gauge": {"max": 100}},
        "characters": [{"id": "hero"}],
        "cards": [{"id": "fox", "name": "狐", "type": 1, "cost": 1, "atk": 1, "hp": 4},
                  {"id": "rain", "name": "雨", "type": 2, "cost": 0}],
        "loot_chest": {"enabled": true, "contents": {
            "bronze": [{"kind": "heal", "value": 5}],
            "silver": [{"kind": "card_hp", "value": 2}],
            "gold": [{"kind": "card_cost"}],
            "legend": [{"kind": "arts", "min": 30, "max": 30}]}}})");
    run::RunCore core;
    core.data = data;
    run::RunState& state = core.state;
    // Deck places follow this list: the spell rain is 0 and the monster fox is 1. state refers to
    // core.state, so it shows what the chests do to the run.
    state = run::RunState::create(data->battle->cards, "hero", {"rain", "fox"});
    // Asked from the run's own figures, as the data above sets no life for the hero.
    const int full = run::RunFigures(core).max_hp();
    run::ChestOpening chests(core, 7);
    using battle::Rarity;

    // At full life there is nothing to heal. With 2 missing, a heal of 5 gives 2 and says so.
    state.hp_carry = full;
    EXPECT_EQ(chests.open(Rarity::BRONZE).kind, battle::ChestKind::NONE);
    state.hp_carry = full - 2;
    EXPECT_EQ(chests.open(Rarity::BRONZE).amount, 2);
    EXPECT_EQ(state.hp_carry, full);

    EXPECT_EQ(chests.open(Rarity::SILVER).card_id, "fox");
    // A value of 2 is written as the same ability twice, here on the only monster in the deck.
    EXPECT_EQ(state.deck[1].abilities, (std::vector<std::string>{"chest_hp", "chest_hp"}));
    // fox costs 1 and still gets nothing, as this content is for spells.
    EXPECT_EQ(chests.open(Rarity::GOLD).kind,
              battle::ChestKind::NONE); // a spell for nothing gets no cheaper

    // 90 + 30 would pass the maximum of 100, so only 10 are given and the popup tells of a full
    // gauge.
    state.special_gauge = 90;
    const run::ChestContent arts = chests.open(Rarity::LEGEND);
    EXPECT_EQ(arts.amount, 10);
    EXPECT_EQ(arts.popup, "アーツMAX");

    for (const bool after_last : {false, true}) // then nothing is left to be strong for
        EXPECT_EQ(run::ChestOpening(core, 7, after_last).open(Rarity::SILVER).kind,
                  after_last ? battle::ChestKind::NONE : battle::ChestKind::CARD_HP);
}

TEST(ChestOpening, EachContentChangesTheRunInItsOwnWay)
{
    struct Case {
        const char* entry;
        const char* popup;
        const char* place; // in the run's saved form
        Json value;
    };
    // The values are totals, not gains: they hold because each case starts a new run and opens one
    // chest in it.
    const Case cases[] = {
        {R"({"kind": "money", "min": 30, "max": 30})", "◎30", "/money", 30},
        {R"({"kind": "max_hp", "value": 3})", "最大HP+3", "/stats_bonus/max_hp", 3},
        {R"({"kind": "arts_full"})", "アーツMAX", "/special_gauge", 100},
        {R"({"kind": "next_barrier"})", "次バリア+1", "/next_battle_barrier", 1},
        {R"({"kind": "next_ap", "value": 2})", "次AP+2", "/next_battle_ap", 2},
        {R"({"kind": "luck", "value": 2})", "運+2", "/luck_bonus", 2},
        {R"({"kind": "initial_ap"})", "開始AP+1", "/stats_bonus/initial_ap", 1},
        {R"({"kind": "initial_draw"})", "ドロー+1", "/stats_bonus/initial_draw", 1},
        {R"({"kind": "card_atk", "value": 2})",
         "ATK+2",
         "/deck/1/abilities",
         {"chest_atk", "chest_atk"}},
        {R"({"kind": "card_cost"})", "コスト-1", "/deck/0/abilities", {"cost_1", "chest_cost"}},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.entry);
        Json files = Json::parse(R"({
            "balance": {"special_gauge": {"max": 100}}, "characters": [{"id": "hero"}],
            "abilities": {"abilities": [{"id": "cost_1", "group": "cost", "applies": ["spell"], "value": 1}]},
            "cards": [{"id": "fox", "name": "狐", "type": 1, "cost": 1, "atk": 1, "hp": 4},
                      {"id": "rain", "name": "雨", "type": 2, "cost": 2}, {"id": "hail", "name": "雹", "type": 2, "cost": 1}],
            "loot_chest": {"enabled": true, "contents": {"gold": []}}})");
        // The only entry for gold, so luck has no say in what the chest holds.
        files["loot_chest"]["contents"]["gold"] = Json::array({Json::parse(c.entry)});
        const auto data = std::make_shared<run::RunData>();
        data->battle = battle::BattleData::from_json(files);
        run::RunCore core;
        core.data = data;
        core.state = run::RunState::create(data->battle->cards, "hero", {"rain", "fox", "hail"});
        // rain now costs 2 - 1 = 1 and can get cheaper, while hail is at 1 - 1 = 0. The cost chest
        // so has one place to go, deck/0, where it adds its ability behind cost_1.
        core.state.deck[0].abilities = core.state.deck[2].abilities = {"cost_1"}; // hail is free
        const run::ChestContent content = run::ChestOpening(core, 7).open(battle::Rarity::GOLD);
        EXPECT_EQ(content.popup, c.popup);
        EXPECT_EQ(core.state.to_json()[Json::json_pointer(c.place)], c.value);
    }
}
