/*
 * Walks generated roads and checks what they offer, whom they put in the way and how strong. All
 * tests but the last start from ROAD, some from a changed copy, which config_of turns into a
 * MapConfig; MapGenerator builds a RunMap from config, map index and seed. The map's offers hold
 * ids of nodes: move_to takes one of them and brings up the next offers, and reroll replaces them.
 * The last tests look at the advisor, which reads such a map, and at the quests that change an
 * enemy.
 */
#include "battle/data/battle_data.h"
#include "log_capture.h"
#include "run/map/god_floor.h"
#include "run/map/map_advisor.h"
#include "run/map/map_generator.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>
#include <set>

using namespace run;

namespace {

// No definitions are given to it, so it does not know ids such as "a". MapConfig::read keeps them
// all the same, and the roads below fight them.
const battle::BattleData DATA;

std::shared_ptr<const MapConfig> config_of(const Json& file)
{
    return std::make_shared<const MapConfig>(MapConfig::read(file, DATA));
}

/// The kinds of a step's offers: "battle elite".
std::string offers_of(const RunMap& map)
{
    std::string kinds;
    for (const int id : map.offers)
        kinds += (kinds.empty() ? "" : " ") + std::string(text_of(map.node(id)->kind));
    return kinds;
}

// Step 14 is the boss's. Map 0 has the boss "e", map 1 either "f" or "g", and "c" does not fight
// before map 1.
const Json ROAD = Json::parse(R"({
    "steps": 14, "pattern": ["enemy", "event"],
    "offers": {"first_step": ["battle"], "pre_boss": ["rest", "shop"], "max": 3,
               "enemy": [{"kind": "battle", "always": true, "count": [1, 2]},
                         {"kind": "elite", "chance": 0.4}],
               "event": [{"kind": "event", "always": true}, {"kind": "rest", "chance": 0.5, "count": 3}]},
    "enemies": {"battle": [{"id": "a"}, {"id": "b", "weight": 2}, {"id": "c", "min_map": 1}],
                "elite": [{"id": "d"}], "boss": ["e", ["f", "g"]]},
    "difficulty": {"atk_per_row": 0.05, "hp_per_map": 0.5, "elite_hp": 1.2},
    "reroll": {"free": 1, "price": 100, "price_mult": 2}
})");

} // namespace

TEST(RunMap, TheSameSeedGivesTheSameRoadForEver)
{
    RunMap map = MapGenerator::generate(config_of(ROAD), 1, 12345);
    const MapNode boss = map.boss(); // told before anybody goes there
    std::string road;
    while (!map.is_at_boss()) {
        road += offers_of(map) + ", ";
        // The offers were written down before this, so the text shows those from before the reroll
        // at step 5, while the enemy after them comes from the new ones.
        if (map.current().row == 4)
            map.reroll();
        // A refused move would leave the map where it is and the loop without an end, so the test
        // stops here.
        ASSERT_TRUE(map.move_to(map.offers.back()));
        road += map.current().enemy_id + "; ";
    }
    // A step is written as its offers, a comma and the enemy met, if there is one. By the pattern
    // step 13 would be an enemy step, but the offers before the boss take its place. A random draw
    // added, dropped or moved in the generator changes this text for the same seed.
    EXPECT_EQ(road,
              "battle, c; event rest rest, ; battle, b; event, ; battle, a; event rest rest, ; "
              "battle, b; event, ; battle, b; event rest rest, ; battle battle, a; "
              "event rest rest, ; rest shop, ; boss, f; ");
    EXPECT_TRUE(map.offers.empty());
    EXPECT_EQ(map.current().row, 14);
    EXPECT_EQ(map.current().enemy_id, boss.enemy_id);
    EXPECT_EQ(map.current().atk_scale, boss.atk_scale);
    EXPECT_EQ(map.current().hp_scale, boss.hp_scale);
}

TEST(RunMap, NoEnemyComesTwiceWhileThereAreOthers)
{
    Json file = ROAD;
    file["offers"]["enemy"] = Json::parse(R"([{"kind": "battle", "always": true, "count": 2}])");
    file["enemies"]["battle"] = Json::array();
    // Map 0 has six fights before the boss, at steps 1, 3, 5, 7, 9 and 11. After five of them two
    // of the seven enemies are left, just enough for two different offers at the last one.
    for (const char* id : {"a", "b", "c", "d", "e", "f", "g"})
        file["enemies"]["battle"].push_back({{"id", id}});
    for (int seed = 1; seed <= 20; ++seed) {
        RunMap map = MapGenerator::generate(config_of(file), 0, seed);
        std::set<std::string> met;
        for (; !map.is_at_boss(); map.move_to(map.offers[0])) {
            // The start and the events have no enemy; their empty ids would look like one enemy
            // met again and again.
            if (!map.current().enemy_id.empty())
                EXPECT_TRUE(met.insert(map.current().enemy_id).second) << "seed " << seed;
            if (map.offers.size() == 2 && map.node(map.offers[0])->is_battle())
                EXPECT_NE(map.node(map.offers[0])->enemy_id, map.node(map.offers[1])->enemy_id);
        }
    }
}

TEST(RunMap, AFewStepsHaveTheirOwnOffers)
{
    const auto config = config_of(ROAD);
    struct Case {
        int map_index, row;
        const char* type;
    };
    // The pattern starts at row 1: row 3 gives (3 - 1) % 2 = 0, "enemy", and row 2 gives 1,
    // "event". Map 0 has a first step of its own, while map 1 starts with the pattern.
    const Case cases[] = {{0, 1, "first"}, {1, 1, "enemy"},     {0, 2, "event"},
                          {0, 3, "enemy"}, {0, 13, "pre_boss"}, {0, 14, "boss"}};
    for (const Case& c : cases)
        EXPECT_EQ(config->step_type(c.map_index, c.row, 14), c.type) << c.row;
}

TEST(RunMap, OffersAreCutDownToThoseThatAlwaysCome)
{
    struct Case {
        const char* what;
        const char* patch;
        const char* offers;
    };
    // Two battles and five shops are cut to the limit of 3: the battles, which always come, stay
    // and one shop fits. Where nothing comes, a battle steps in, and without a pattern the step is
    // an enemy one. Of the rush entries the last one reached holds, so at step 3 the chance is 1,
    // not 0; one from row 4 on does nothing yet.
    const Case cases[] = {
        {"too many", R"({"offers": {"enemy": [{"kind": "battle", "always": true, "count": 2},
            {"kind": "shop", "chance": 1, "count": 5}]}})",
         "battle battle shop"},
        {"none", R"({"offers": {"enemy": [{"kind": "shop", "chance": 0}]}})", "battle"},
        {"no pattern",
         R"({"pattern": [], "offers": {"enemy": [{"kind": "elite", "always": true}]}})", "elite"},
        {"a rush", R"({"offers": {"enemy_rush": [{"kind": "elite", "always": true}]},
            "rush": [{"from_row": 0, "chance": 0}, {"from_row": 3, "chance": 1}]})",
         "elite"},
        {"a rush later on", R"({"offers": {"enemy_rush": [{"kind": "elite", "always": true}],
            "enemy": [{"kind": "battle", "always": true}]}, "rush": [{"from_row": 4, "chance": 1}]})",
         "battle"},
    };
    for (const Case& c : cases) {
        Json file = ROAD;
        // A merge patch joins objects key by key but replaces arrays whole. An "enemy" list in a
        // patch so leaves nothing of ROAD's, while "max" stays 3.
        file.merge_patch(Json::parse(c.patch));
        for (int seed = 0; seed < 20; ++seed) {
            RunMap map = MapGenerator::generate(config_of(file), 0, seed);
            map.move_to(map.offers[0]);
            map.move_to(map.offers[0]); // an "enemy" step is next
            EXPECT_EQ(offers_of(map), c.offers) << c.what;
        }
    }
}

TEST(RunMap, RerollsCostMoreEachTime)
{
    RunMap map = MapGenerator::generate(config_of(ROAD), 1, 5);
    EXPECT_EQ(map.reroll_price(), 0);
    std::vector<int> prices;
    for (int i = 0; i < 4; ++i) {
        prices.push_back(map.reroll_price(1)); // a relic gives one more
        ASSERT_TRUE(map.reroll(1));
    }
    // One free reroll from the file and one from the argument make two at 0; then come 100 and 100
    // * 2.
    EXPECT_EQ(prices, (std::vector<int>{0, 0, 100, 200}));
}

TEST(RunMap, ItComesBackFromItsSaveAndDamageIsNoWayOut)
{
    const auto config = config_of(ROAD);
    RunMap map = MapGenerator::generate(config, 0, 7);
    map.move_to(map.offers[0]);
    map.reroll();
    const Json saved = map.to_json();
    EXPECT_EQ(RunMap::from_json(saved, config)->to_json(), saved);

    Json nowhere = saved;
    // No node has this id, and a run with no place to stand is not loaded at all.
    nowhere["current_id"] = 99;
    EXPECT_FALSE(RunMap::from_json(nowhere, config));
    Json wild = saved;
    // One of these is a string, two name no node and 0 is the start. Bad offers do not cost the
    // player the run, but others must take their place, or the road would end here.
    wild["offers"] = {99, -1, "x", 0};
    wild["nodes"][1]["hp_scale"] = 1e300;
    const std::optional<RunMap> mended = RunMap::from_json(wild, config);
    ASSERT_TRUE(mended);
    EXPECT_FALSE(mended->can_move_to(99));
    EXPECT_FALSE(mended->can_move_to(0)) << "back to the start";
    EXPECT_FALSE(mended->offers.empty()) << "a way on";
}

TEST(MapConfig, EnemiesGrowWithTheRoad)
{
    const auto config = config_of(ROAD);
    // Growth starts after the first row: atk = 1 + 0.05 * (5 - 1) = 1.2. For hp the map adds 0.5
    // and the elite multiplies: 1.5 * 1.2 = 1.8.
    const EnemyScale scale = config->scale(1, 5, NodeKind::ELITE);
    EXPECT_DOUBLE_EQ(scale.atk, 1.2);
    EXPECT_DOUBLE_EQ(scale.hp, 1.8);
    EXPECT_DOUBLE_EQ(config->unit_hp_scale(1, 5, NodeKind::ELITE, false), 1.2);
    EXPECT_EQ(config->boss_id(0, 1), "e");
    EXPECT_EQ(config->boss_id(5, 1), config->boss_id(5, 1));

    battle::EnemyDef enemy{.hp_bars = {4, 7}};
    // 4 * 1.5 = 6, and 7 * 1.5 = 10.5 becomes 11. With hero_hp_fixed the bars stay as written.
    EXPECT_EQ(scaled_enemy(enemy, {2.0, 1.5}, 1.0).hp_bars, (std::vector{6, 11}));
    EXPECT_EQ(scaled_enemy(enemy, {2.0, 1.5}, 1.0).atk_mult, 2.0);
    enemy.hero_hp_fixed = true;
    EXPECT_EQ(scaled_enemy(enemy, {2.0, 1.5}, 1.0).hp_bars, (std::vector{4, 7}));
    // ROAD by itself would give 1 + 0.05 * (2 - 1) = 1.05 here.
    EXPECT_EQ(GodFloor().map_config(*config, {})->scale(3, 2, NodeKind::BOSS).atk, 1.0);
}

TEST(MapAdvisor, SpeaksOfWhatMattersMost)
{
    Json file = ROAD;
    file["advice"]["talk"] = {{"idle", {"a", "b"}}, {"emergency", {"c"}}};
    const auto config = config_of(file);
    const MapAdvisor advisor(config->advice);
    RunMap map = MapGenerator::generate(config, 1, 3);
    EXPECT_EQ(advisor.situation(map, 0.1, 0, 9), "first");
    map.move_to(map.offers[0]);
    struct Case {
        std::vector<NodeKind> offers;
        bool emergency;
        double hp;
        int money, alert;
        const char* situation;
    };
    using enum NodeKind;
    // The cases set one reason against another. A rest on offer comes before low life, and so does
    // the boss; a shop counts at 100 money but not at 99. An emergency or an elite is spoken of at
    // 0.6 life, but not an emergency elite at 0.5.
    const Case cases[] = {
        {{REST, BATTLE}, false, 0.3, 500, 0, "rest"}, {{BATTLE}, false, 0.4, 0, 0, "low_hp"},
        {{BOSS}, false, 0.1, 0, 0, "boss"},           {{SHOP}, false, 1.0, 100, 0, "shop"},
        {{SHOP}, false, 1.0, 99, 3, "alert"},         {{ELITE}, true, 0.6, 0, 0, "emergency"},
        {{ELITE}, false, 0.6, 0, 0, "elite"},         {{ELITE}, true, 0.5, 0, 0, "idle"},
    };
    for (const Case& c : cases) {
        // This gives the map new offers, so the emergency has to be set afterwards, on the node
        // that is now first.
        MapGenerator(map).force_offers(c.offers);
        if (c.emergency)
            map.nodes[size_t(map.offers[0])].emergency = "night";
        EXPECT_EQ(advisor.situation(map, c.hp, c.money, c.alert), c.situation);
    }
    base::Random random(1);
    // The line said last is passed over while there is another. "c" is alone and comes again, and
    // a situation without lines gives an empty text.
    for (int i = 0; i < 9; ++i)
        EXPECT_EQ(advisor.pick_line("idle", random, "a"), "b");
    EXPECT_EQ(advisor.pick_line("emergency", random, "c"), "c");
    EXPECT_EQ(advisor.pick_line("shop", random), "");
}

TEST(EmergencyQuest, MakesTheEnemyHarder)
{
    const EmergencyConfig config = EmergencyConfig::read(Json::parse(R"({"quests": [
        {"id": "s", "kind": "strengthen", "name": "夜", "text": "+{atk}",
         "levels": [{"atk": 1}, {"atk": 3, "text": "ATK+{atk}"}]},
        {"id": "b", "kind": "barrier", "text": "{n}", "levels": [{"n": 7}]},
        {"id": "w", "kind": "swarm"}, {"id": "n", "kind": "swarm", "weight": 0}]})"),
                                                         DATA);
    battle::EnemyDef enemy;
    enemy.unit_keywords.set(battle::KeywordId::BARRIER, 3);
    // Level 5 is past the end, so "s" uses its last one: atk 3 and that level's own text. The
    // swarm works without levels, and an unknown id must do no harm.
    for (const char* id : {"s", "b", "w", "gone"})
        config.apply(id, 5, enemy);
    EXPECT_EQ(enemy.extra_buffs.at(0).atk, 3);
    EXPECT_EQ(enemy.extra_buffs.at(0).text, "ATK+3");
    EXPECT_EQ(enemy.unit_keywords.value(battle::KeywordId::BARRIER), 1);
    EXPECT_TRUE(enemy.swarm);
    // Level 0 of "s" has no text, so the quest's own is filled in. "b" has no name and goes by its
    // id.
    EXPECT_EQ(config.find("s")->describe(0), "夜: +1");
    EXPECT_EQ(config.find("b")->describe(0), "b: 7");
    LogCapture log;
    EmergencyConfig::read(Json::parse(R"({"quests": [
        {"id": "r", "kind": "reinforce", "levels": [{"card": "gone"}]}, {"id": "x", "kind": "party"}]})"),
                          DATA);
    EXPECT_EQ(log.lines.size(), 2u) << "an unknown card, an unknown kind";
    base::Random random(1);
    for (int i = 0; i < 50; ++i)
        EXPECT_NE(config.pick(random), "n");
}
