/*
 * Checks charms from their tables to their use in a run. Definitions are loaded first, since
 * generating a charm, adding up its points and turning it into a relic or start effects all look
 * its effects up there. Some tests use the real game data and so also guard the tables themselves,
 * while others feed small tables or single cells to the parsers. Captured log lines show whether
 * loading or conversion had anything to complain about.
 */
#include "charm/charm_generator.h"

#include "base/resources.h"
#include "log_capture.h"
#include "temp_folder.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>
#include <set>

using namespace charm;

TEST(CharmGenerator, SpendsEveryPointAndKeepsTheLimits)
{
    const auto data = battle::BattleData::load();
    // Stands between the two loads, so that only complaints about the charm tables are counted.
    const LogCapture log;
    const auto defs = CharmDefs::load(*data);
    EXPECT_EQ(log.lines, std::vector<std::string>());
    CharmGenerator generator(*defs);
    std::set<std::string> seen;
    for (int i = 0; i < RARITY_COUNT; i++) {
        const RarityDef& rarity = defs->rarities[size_t(i)];
        // A fixed seed for each rarity makes a failure repeatable, and the trace then names the
        // charm that broke a rule.
        Random random{uint64_t(i)};
        for (int made = 0; made < 3000; made++) {
            SCOPED_TRACE(format("%s %d", battle::name_of(Rarity(i)), made));
            const Charm charm = generator.generate(Rarity(i), random, made + 1);
            // The generator keeps just the budget of its latest charm, so it must be compared
            // before the next one is made.
            EXPECT_EQ(charm.total_points(*defs), generator.last_budget);
            EXPECT_GE(generator.last_budget, rarity.budget_min);
            EXPECT_LE(generator.last_budget, rarity.quality_max);
            EXPECT_GE(int(charm.effects.size()), rarity.min_effects);
            EXPECT_LE(int(charm.effects.size()), rarity.max_effects);
            EXPECT_FALSE(charm.charm_name.empty());
            EXPECT_EQ(Charm::from_json(charm.to_json()), charm);
            std::set<std::string> groups;
            int demerits = 0;
            for (const Charm::Effect& effect : charm.effects) {
                const EffectDef* def = defs->find(effect.id);
                EXPECT_TRUE(def->can_appear(Rarity(i)));
                // Inserting fails for a group that is already there, which means that two effects
                // of one charm share it.
                EXPECT_TRUE(groups.insert(def->group).second) << def->group;
                demerits += def->kind == Kind::MINUS;
                seen.insert(effect.id);
            }
            EXPECT_LE(demerits, rarity.max_demerits);
        }
    }
    EXPECT_EQ(generator.fallback_count, 0);
    for (const EffectDef& effect : defs->effects) {
        // An effect counts as reachable if any of the charms above had it. A very small weight in
        // the table can therefore fail here although nothing forbids the effect.
        EXPECT_TRUE(seen.count(effect.id)) << effect.id << " is out of reach";
        if (effect.is_skill()) // demerits pay for no single point
            EXPECT_LE(effect.points_at(1), defs->rarity(effect.min_rarity).budget_min) << effect.id;
    }
}

TEST(Charm, ActsAsARelicOfItsRun)
{
    const auto data = battle::BattleData::load();
    const auto defs = CharmDefs::load(*data);
    for (const EffectDef& effect : defs->effects) {
        SCOPED_TRACE(effect.id);
        const LogCapture log;
        const int top = effect.max_x();
        // The highest level is the one most likely to leave the range that the relic and its text
        // can show.
        const Charm charm{.uid = 12, .effects = {{effect.id, top}}};
        const auto relic = charm.relic(*defs, *data, effect.class_id);
        ASSERT_TRUE(relic);
        EXPECT_EQ(log.lines, std::vector<std::string>());
        EXPECT_EQ(relic->id, "charm_12");
        EXPECT_TRUE(relic->charm);
        EXPECT_EQ(relic->text.find('{'), std::string::npos);
        // An effect with class 0 suits everyone. One bound to a class is dropped for class 99, and
        // a charm left without effects gives no relic.
        EXPECT_EQ(charm.relic(*defs, *data, 99) == nullptr, effect.class_id != 0);
    }

    // Each level of this effect is worth one HP, so a level that was not cut to the highest one
    // would show up directly in the bonus.
    const Charm damaged{.uid = 1, .effects = {{"max_hp", 2147483647}}};
    EXPECT_EQ(damaged.relic(*defs, *data)->stat_bonus[battle::Stat::MAX_HP],
              defs->find("max_hp")->max_x());

    // Made when this effect had five levels.
    const Charm old{.uid = 1, .effects = {{"less_hp", 1}, {"max_hp", 1}, {"arts_gain", 5}}};
    EXPECT_EQ(old.relic(*defs, *data)->modifier_total(battle::ModifierKind::KILL_SPECIAL_PERCENT),
              60);
    EXPECT_EQ(old.total_points(*defs), 18);
    EXPECT_EQ(old.display_name(*defs), "遠い稲光");

    const Charm charm{.uid = 1, .effects = {{"max_hp", 3}, {"start_money", 2}, {"s4_nail", 1}}};
    const auto relic = charm.relic(*defs, *data, 4);
    EXPECT_EQ(relic->stat_bonus[battle::Stat::MAX_HP], 3);
    EXPECT_EQ(relic->modifier_total(battle::ModifierKind::LUCK), 4) << "skills have no levels";
    const std::vector<run::StartEffect> start = charm.run_start_effects(*defs);
    ASSERT_EQ(start.size(), 1u);
    // Level 2 may be kept as a doubled value or as a doubled count, so only the product is
    // compared.
    EXPECT_EQ(start[0].value * start[0].count, 2 * defs->find("start_money")->run_start[0].value);

    const Charm from_abroad{.charm_name = "Bright Whetstone Dust",
                            .rarity = Rarity::GOLD,
                            .effects = {{"mark_edge", 1}}};
    // The stored name is not what gets shown: the name comes out in the game's language.
    EXPECT_EQ(from_abroad.display_name(*defs), "よく光る砥石の粉");
}

TEST(CharmDefs, ReadsNumbersAsSpreadsheetsWriteThem)
{
    const TempFolder folder;
    folder.write("charms.json", R"({"effects": [{"id": "hp"}]})");
    // Both rows are for the same effect, and the second replaces the first. Its cells try a number
    // without a leading zero, one with a plus sign and one with a zero in front, while "3/x" must
    // be reported.
    folder.write("points.csv", "効果ID,種類,最低レア,出やすさ,Xの出やすさ,X1,X2\n"
                               "hp,プラス,bronze,1,,9,9\n"
                               "hp,プラス,bronze,.5,3/x,+3,04\n");
    const LogCapture log;
    set_resource_root(folder.path());
    const auto defs = CharmDefs::load({}, "charms.json", "none.csv", "points.csv");
    // The root is shared by the whole program, so it goes back before other tests look for their
    // files.
    set_resource_root(".");
    EXPECT_EQ(defs->effects[0].points, (std::vector<int>{3, 4})) << "the last row counts";
    EXPECT_EQ(defs->effects[0].weight, .5);
    EXPECT_EQ(defs->problems.back(), "hp の「x」は数ではありません");
}

// A spreadsheet turns the weights 1/2 into January 2nd and may write "2-Jan". The month is
// therefore the first weight and the day the second, whichever way round the cell has them. A
// minus sign only separates, so no weight becomes negative.
TEST(CharmDefs, ReadsWeightsThatASpreadsheetTookForDates)
{
    const std::pair<const char*, std::vector<double>> cases[] = {
        {"", {}},           {"3/2/1", {3, 2, 1}}, {"2-Jan", {1, 2}}, {"10-feb", {2, 10}},
        {"02-Jan", {1, 2}}, {"1月2日", {1, 2}},   {"4;-1", {4, 1}},  {" 5 3 ", {5, 3}},
    };
    for (const auto& [cell, weights] : cases)
        EXPECT_EQ(CharmDefs::parse_weights(cell), weights) << cell;
}
