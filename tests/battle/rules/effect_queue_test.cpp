/*
 * Exercises the effect queue together with the trigger, death and relic rules that feed it. Most
 * tests put units on a bare board, run one blow against the whole field and then compare HP,
 * attack or the exact order of events. The cards are built to answer damage or death with more
 * effects, so that chains, their depth limit and the order of dying become visible. Reading the
 * events also clears them, which lets a test count just what a later step caused.
 */
#include "battle/rules/trigger_rules.h"
#include "battle/test_battle.h"

#include <gtest/gtest.h>

using namespace battle;

namespace {

// The angry and the echo answer damage with damage, and the hydra replaces itself with a copy that
// dies on arrival, so these chains have no natural end. Cards without an "atk" start at 0 attack,
// and the expectations below count on that.
const std::shared_ptr<const BattleData> DATA = small_data(R"({
    "cards": [
        {"id": "cat", "hp": 5},
        {"id": "angry", "hp": 50, "effects": [
            {"trigger": "on_damaged", "target": "all_others", "action": "damage", "params": {"value": 1}}]},
        {"id": "echo", "hp": 50, "effects": [
            {"trigger": "on_damaged", "target": "self", "action": "damage", "params": {"value": 1}}]},
        {"id": "hydra", "hp": 1, "effects": [
            {"trigger": "on_death", "action": "summon", "params": {"card_id": "hydra", "slot": "random_empty", "status": "poison"}},
            {"trigger": "on_summon", "action": "destroy"}]},
        {"id": "martyr", "hp": 1, "effects": [
            {"trigger": "on_death", "target": "all_others", "action": "damage", "params": {"value": 1}}]},
        {"id": "once", "hp": 50, "effects": [
            {"trigger": "on_damaged", "once_per_turn": true, "action": "buff_atk", "params": {"value": 1},
             "condition": {"hand_size_min": 1}}]},
        {"id": "first", "hp": 5, "keywords": ["first_strike", "striving"], "effects": [
            {"trigger": "on_summon", "action": "buff_atk", "params": {"value": 1}}]},
        {"id": "fuse", "type": 2, "cost": 5, "cost_down_per_bomb": 2},
        {"id": "keg", "type": 3, "hp": 1, "tags": ["bomb"]},
        {"id": "gold", "hp": 1, "rarity": "gold"},
        {"id": "reaper", "hp": 9, "keywords": ["kill_devour"]},
        {"id": "elder", "hp": 1, "keywords": ["last_will"]}],
    "keywords": {"keywords": [{"id": "first_strike"}, {"id": "kill_devour"}, {"id": "last_will"}],
                 "statuses": {"poison": {"stack": true}}},
    "relics": [
        {"id": "twice", "effects": [{"trigger": "on_enemy_damaged", "target": "victim", "action": "fx",
                                     "limit": {"per": "turn", "count": 2}, "filter": {"max_turn": 3}}]},
        {"id": "golden", "effects": [{"trigger": "on_enemy_killed", "action": "gain_ap", "filter": {"min_rarity": "gold"}}]},
        {"id": "tagged", "effects": [{"trigger": "on_enemy_killed", "action": "gain_ap", "filter": {"tag": "bomb"}}]}]})");

// Run without a source unit, this acts as a spell of the player. It reaches both sides, the
// enemy's back row included, so a test's own helpers are hit as well.
constexpr const char* HIT_ALL =
    R"([{"target": "all_field", "action": "damage", "params": {"value": 1}}])";

int count(const std::string& events, const std::string& name)
{
    int found = 0;
    // The search goes on one character after each match and compares plain text, so a name that is
    // part of a longer event name would be counted there too.
    for (size_t at = events.find(name); at != std::string::npos; at = events.find(name, at + 1))
        ++found;
    return found;
}

} // namespace

TEST(EffectQueue, AChainEndsAtItsDepth)
{
    TestBattle battle(DATA);
    const BattleUnit& echo = battle.add_unit("echo", ROW_ENEMY_FIELD, 0);
    battle.run(HIT_ALL);
    EXPECT_EQ(echo.current_hp, 50 - 11); // the hit itself and ten answers
    EXPECT_EQ(count(battle.events(), "ChainLimitReached"), 1);
}

TEST(EffectQueue, NoCombinationHangsTheGame)
{
    // Each hit makes nine others hit back: ten answers deep, that would be billions.
    TestBattle rage(DATA);
    for (int column = 0; column < 5; ++column)
        for (const int row : {ROW_ENEMY_FIELD, ROW_PLAYER_FIELD})
            rage.add_unit("angry", row, column);
    // Nine to the tenth power is about 3.5 billion hits, so this run ends in reasonable time only
    // if the limit holds for the whole command and not just along a single branch.
    rage.run(HIT_ALL);
    EXPECT_GE(count(rage.events(), "ChainLimitReached"), 1);

    // Each death brings the next unit, which dies on arrival.
    TestBattle deaths(DATA);
    deaths.add_unit("hydra", ROW_ENEMY_FIELD, 0);
    deaths.run(HIT_ALL);
    EXPECT_EQ(count(deaths.events(), "ChainLimitReached"), 1);
    // Cutting the chain must not leave a half-dead hydra on the board or effects in the queue, or
    // the next command would inherit them.
    EXPECT_TRUE(BoardRules(deaths.core).all_units().empty());
    EXPECT_TRUE(deaths.core.work.is_empty());

    // The next command starts afresh.
    deaths.core.work.start_command();
    const BattleUnit& cat = deaths.add_unit("cat", ROW_ENEMY_FIELD, 0);
    deaths.run(HIT_ALL);
    EXPECT_EQ(cat.current_hp, 4);
}

TEST(EffectQueue, TheDyingStandUntilAllLastEffectsHaveRun)
{
    TestBattle battle(DATA);
    battle.add_unit("martyr", ROW_ENEMY_FIELD, 0);
    battle.add_unit("martyr", ROW_ENEMY_FIELD, 1);
    const BattleUnit& cat = battle.add_unit("cat", ROW_ENEMY_FIELD, 2);
    battle.run(HIT_ALL);
    // From 5 HP the cat loses one to the blow and one to each martyr's last effect: 5 - 3 = 2.
    EXPECT_EQ(cat.current_hp, 2);
    // Both deaths are announced before either last effect runs, and both removals come after the
    // two effects. Each last effect shows a single Damage, for the cat: the other martyr still
    // stands in its cell but is already dead and is not hit again. The count of remaining enemies
    // is reported once, at the very end.
    EXPECT_EQ(battle.events(), "EffectTriggered Damage Damage Damage UnitDied BattleCountChanged "
                               "UnitDied BattleCountChanged "
                               "EffectTriggered Damage EffectTriggered Damage UnitRemoved "
                               "UnitRemoved EnemyRemainingChanged");
}

TEST(EffectQueue, SomeEffectsWaitUntilTheBoardHasSettled)
{
    TestBattle battle(DATA);
    battle.add_unit("martyr", ROW_ENEMY_FIELD, 0);
    battle.add_unit("cat", ROW_ENEMY_FIELD, 1);
    battle.run(R"([{"after_settle": true, "target": "self_hero", "action": "fx"},
                   {"target": "all_enemies", "action": "damage", "params": {"value": 1}}])");
    // The delayed effect is listed first, yet its EffectTriggered comes after the martyr's death,
    // its last effect and its removal. The count of remaining enemies waits even for that.
    EXPECT_EQ(battle.events(), "EffectTriggered Damage Damage UnitDied BattleCountChanged "
                               "EffectTriggered Damage UnitRemoved "
                               "EffectTriggered EnemyRemainingChanged");
}

TEST(DeathRules, OthersGainByADeath)
{
    TestBattle battle(DATA);
    const BattleUnit& reaper = battle.add_unit("reaper", ROW_PLAYER_FIELD, 1);
    battle.add_unit("elder", ROW_ENEMY_FIELD, 1);
    const BattleUnit& heir = battle.add_unit("cat", ROW_ENEMY_FIELD, 3);
    const BattleUnit& behind = battle.add_unit("cat", ROW_ENEMY_STANDBY, 1);
    battle.add_unit("keg", ROW_PLAYER_FIELD, 0);
    battle.add_unit("keg", ROW_ENEMY_FIELD, 0);
    battle.add_cards(battle.state.hand, {"fuse"});
    // The elder and both kegs have 1 HP and fall to this blow, while the reaper and the two cats
    // survive it and can gain from the deaths.
    battle.run(HIT_ALL);
    EXPECT_EQ(reaper.current_atk, 3);
    EXPECT_EQ(reaper.max_hp, 11);
    // The elder's will goes to the cat in the front row; the one in the back row right behind the
    // elder gets nothing.
    EXPECT_EQ(heir.current_atk, 1);
    EXPECT_EQ(behind.current_atk, 0);
    // A bomb counts whichever side it stood on: two kegs at 2 each make the fuse 4 cheaper.
    EXPECT_EQ(battle.core.card(battle.state.hand[0]).bonus_cost, -4);
    EXPECT_EQ(battle.ids(battle.state.discard_pile), "keg"); // the enemy's leaves no card
}

TEST(TriggerRules, OncePerTurnCountsEvenWhenTheConditionFailed)
{
    TestBattle battle(DATA);
    const BattleUnit& once = battle.add_unit("once", ROW_PLAYER_FIELD, 0);
    // The hand is empty, so the condition fails, but the attempt uses up this turn's one firing.
    // The card added next would satisfy the condition, and the second blow still brings nothing.
    battle.run(HIT_ALL);
    battle.add_cards(battle.state.hand, {"fuse"});
    battle.run(HIT_ALL);
    EXPECT_EQ(once.current_atk, 0);
    // A new turn allows one more firing. Of the two blows that follow just one raises the attack,
    // from 0 to 1.
    ++battle.state.turn;
    battle.run(HIT_ALL);
    battle.run(HIT_ALL);
    EXPECT_EQ(once.current_atk, 1);
}

TEST(TriggerRules, RelicsAskFiltersBeforeTheyCountUses)
{
    TestBattle battle(DATA, [](BattleSetup& setup) {
        setup.relic_ids = {"twice", "golden", "tagged"};
    });
    battle.add_unit("cat", ROW_ENEMY_FIELD, 0);
    const auto fired = [&] {
        // Drops the events gathered so far, so that the count covers the three blows below and
        // nothing before them.
        battle.events();
        for (int i = 0; i < 3; ++i)
            battle.run(HIT_ALL);
        return count(battle.events(), "RelicTriggered");
    };
    // Turn 4 lies beyond the filter's max_turn of 3, so the relic stays silent however often the
    // cat is hit.
    battle.state.turn = 4;
    EXPECT_EQ(fired(), 0);
    battle.state.turn = 3;
    EXPECT_EQ(fired(), 2);

    // The first letter picks the column, 1 for gold, 2 for keg and 3 for martyr, so that no two
    // share a cell.
    for (const char* card : {"gold", "keg", "martyr"})
        battle.add_unit(card, ROW_ENEMY_FIELD, card[0] == 'g' ? 1 : card[0] == 'k' ? 2 : 3);
    battle.run(HIT_ALL);
    EXPECT_EQ(battle.state.ap, 1); // for the gold one; who kills tells no tags
}

TEST(EffectRules, FirstStrikeHoldsBackWhatCameByOtherWays)
{
    for (const bool first : {false, true}) {
        TestBattle battle(DATA);
        const BattleUnit& unit = battle.add_unit("first", ROW_PLAYER_FIELD, 0);
        // Adding a unit through the test helper does not fire its summon effects, so the trigger
        // is fired by hand, with the context saying whether the unit was the first card.
        TriggerRules(battle.core)
            .fire(unit.instance_id, Trigger::ON_SUMMON,
                  battle.core.add_context({.first_card = first}));
        EffectQueue(battle.core).settle();
        EXPECT_EQ(unit.current_atk, first ? 1 : 0);
        // A held back effect is not dropped silently: it leaves one EffectSkipped event in place
        // of the buff.
        EXPECT_EQ(count(battle.events(), "EffectSkipped"), first ? 0 : 1);
    }
}
