/*
 * Runs unit actions from JSON on a small fixed board and checks what changed. The board takes a
 * snapshot of attack and HP once it is set up, and the table test compares later states with it,
 * so an expectation names just the cells that differ. The other tests cover weapon bonuses, dice
 * and the smite, with relics handed in when the board is built.
 */
#include "battle/test_battle.h"

#include "base/format.h"

#include <gtest/gtest.h>

using namespace battle;

namespace {

const std::shared_ptr<const BattleData> DATA = small_data(R"({
    "cards": [
        {"id": "cat", "atk": 2, "hp": 7, "tags": ["animal"]},
        {"id": "rock", "atk": 0, "hp": 3, "keywords": ["sturdy"]},
        {"id": "keg", "type": 3, "hp": 1, "tags": ["bomb"]},
        {"id": "bell", "atk": 1, "hp": 1, "effects": [
            {"trigger": "on_summon", "target": "all_enemies", "action": "damage", "params": {"value": 1}}]},
        {"id": "sword", "type": 2, "cost": 2, "tags": ["weapon"], "keywords": {"venom": 2}, "effects": [
            {"trigger": "on_cast", "action": "damage", "params": {"value": 3}}]},
        {"id": "song", "type": 2}],
    "keywords": {"keywords": [{"id": "sturdy"}, {"id": "venom", "value": true}, {"id": "barrier", "value": true}],
                 "statuses": {"poison": {"stack": true}, "stun": {}}},
    "relics": [
        {"id": "loaded", "modifiers": [{"kind": "dice_fixed_face", "value": 2}]},
        {"id": "sharp", "modifiers": [{"kind": "tag_unit_damage_percent", "tag": "weapon", "value": 50}]},
        {"id": "heaven", "effects": [{"trigger": "on_turn_start", "target": "enemy_hero", "action": "smite"}]}]})");

/// p1 and p2 stand for the player; e0, e1 and e2 face them, and s1 waits behind.
class Board : public TestBattle {
public:
    explicit Board(std::vector<std::string> relics = {})
        : TestBattle(DATA, [&](BattleSetup& setup) { setup.relic_ids = std::move(relics); })
    {
        // This pointer is used long after further units have been added, so units must not move in
        // memory when others join.
        source = &add_unit("cat", ROW_PLAYER_FIELD, 1);
        add_unit("rock", ROW_PLAYER_FIELD, 2);
        add_unit("cat", ROW_ENEMY_FIELD, 0);
        add_unit("rock", ROW_ENEMY_FIELD, 1);
        add_unit("cat", ROW_ENEMY_FIELD, 2).current_hp = 3;
        add_unit("cat", ROW_ENEMY_STANDBY, 1);
        // The chosen target is e2, the cat with 3 of 7 HP. Its column is given as well, for
        // actions that need a cell.
        chosen.chosen = Target::of_unit(state.enemy_field[2]);
        chosen.column = 2;
        // Has to come last, after the HP of e2 was lowered, or the setup itself would show up as a
        // change.
        before_ = units();
    }

    /// "e0 2/7" for 2 ATK and 7 HP; only what is no longer as it was.
    std::string changes()
    {
        const auto now = units();
        std::string text;
        // New and altered cells come first and vanished ones after them, both sorted by cell name.
        // A unit replaced by another with the same attack and HP goes unnoticed, and so do changes
        // to maximum HP or statuses.
        for (const auto& [cell, stats] : now)
            if (const auto old = before_.find(cell); old == before_.end() || old->second != stats)
                text += (text.empty() ? "" : ", ") + cell + " " + stats;
        for (const auto& [cell, stats] : before_)
            if (!now.count(cell))
                text += (text.empty() ? "" : ", ") + cell + " gone";
        return text;
    }

    BattleUnit* source;
    EffectContext chosen;

private:
    std::map<std::string, std::string> units()
    {
        std::map<std::string, std::string> found;
        for (const UnitId id : BoardRules(core).all_units()) {
            const BattleUnit& unit = core.unit(id);
            // The letter comes from the row number: 0 gives s, 1 gives e and 2 gives p, so the
            // unit in the player's second column is "p1".
            found[format("%s%d", std::string(1, "sep"[unit.row]), unit.column)] =
                format("%d/%d", unit.current_atk, unit.current_hp);
        }
        return found;
    }

    std::map<std::string, std::string> before_;
};

} // namespace

TEST(UnitActions, WhatTheyDoToOneBoard)
{
    struct Case {
        const char* effects;
        const char* changes;
    };
    // Some results follow from the numbers on the board. Draining 9 from e2 yields the 3 HP it
    // had, so s1 falls from 7 to 4. Destroying the enemy front counts 7 for e0 and 3 for e2 but
    // nothing for the sturdy e1, which lifts p1 from 2 to 12 attack. "all_empty" fills three cells
    // in spite of a count of 1, and a summon in front of p1 does nothing because e1 stands there.
    // The nullified bell arrives without its damage.
    const Case cases[] = {
        // Damage and healing
        {R"([{"target": "front_enemy", "action": "damage", "params": {"value": 2, "times": 2}}])",
         "e1 gone"},
        {R"([{"target": "chosen", "action": "heal", "params": {"percent": 30}}])",
         "e2 2/6"}, // 2.1 rounded up
        {R"([{"target": "chosen", "action": "drain_hp", "params": {"value": 9}},
             {"target": "enemy_standby", "action": "damage", "params": {"value_from": "drained"}}])",
         "s1 2/4, e2 gone"},
        {R"([{"target": "all_enemies", "action": "damage", "params": {"value": 2, "hp_max": 4}}])",
         "e1 0/1, e2 2/1"},
        // Stats
        {R"([{"target": "all_allies", "action": "set_atk", "params": {"value": 5}}])",
         "p1 5/7, p2 5/3"},
        {R"([{"action": "set_atk", "params": {"value": 9}}, {"action": "buff_higher_stat"}])",
         "p1 10/7"},
        {R"([{"target": "other_allies", "action": "buff_higher_stat"}])", "p2 0/4"},
        // Destruction: the sturdy stay
        {R"([{"target": "enemy_front", "action": "destroy"},
             {"action": "buff_atk", "params": {"value_from": "destroyed_hp"}}])",
         "p1 12/7, e0 gone, e2 gone"},
        // Summons
        {R"([{"action": "summon", "params": {"card_id": "keg", "slot": "l"}}])", "p0 0/1"},
        {R"([{"action": "summon", "params": {"card_id": "keg", "slot": "all_empty", "count": 1}}])",
         "p0 0/1, p3 0/1, p4 0/1"},
        {R"([{"action": "summon", "params": {"card_id": "keg", "slot": "front"}}])", ""},
        {R"([{"action": "summon", "params": {"card_id": "bell", "slot": "l", "nullify": true}}])",
         "p0 1/1"},
        {R"([{"action": "summon_copy"}])", "p0 2/7"}, // right of it stands someone
        {R"([{"action": "place_object", "params": {"card_id": "keg", "column": "random", "hp": 4, "side": "player"}},
             {"target": "tag:bomb", "action": "destroy"}])",
         ""},
        {R"([{"target": "other_allies", "action": "return_unit_to_deck"},
             {"action": "place_object", "params": {"card_id": "keg", "side": "player"}}])",
         "p2 0/1"},
        // Off the board
        {R"([{"target": "chosen", "action": "steal_to_hand"}])", "e2 gone"},
        {R"([{"target": "all_field", "action": "exile_unit"}])",
         "e0 gone, e1 gone, e2 gone, p1 gone, p2 gone, s1 gone"},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.effects);
        // A new board for each case keeps one effect's losses, and the random numbers it used, out
        // of the next.
        Board board;
        board.run(c.effects, board.source, board.chosen);
        EXPECT_EQ(board.changes(), c.changes);
    }
}

TEST(UnitActions, AWeaponBringsItsBonusesAndKeywords)
{
    struct Case {
        const char* params;
        int unit_lost;
        int hero_lost;
        int poison;
    };
    // The second case drops the flat bonus but keeps the percentage: 5 * 150 % is 7.5, cut to 7,
    // while the hero loses the bare 5. The third case has a cost as its cause. It keeps the flat
    // bonus, 5 + 1 = 6 for both, but gets neither the percentage nor the sword's venom, so the
    // victim is not poisoned.
    const Case cases[] = {
        {R"({"value": 5})", 9, 6, 2}, // (5 + 1) * 150 %; heroes never take the percentage
        {R"({"value": 5, "no_bonus": true})", 7, 5, 2},
        {R"({"value": 5, "cause": "cost"})", 6, 6, 0},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.params);
        Board board({"sharp"});
        board.state.weapon_bonus_turn = 1;
        // The sword lies in the discard pile, as a card already used. The context points to it
        // there, and its tag and its venom of 2 are what the damage takes its extras from.
        board.add_cards(board.state.discard_pile, {"sword"});
        // With 20 HP the victim outlives the largest hit of 9, so its losses and statuses can
        // still be read afterwards.
        BattleUnit& victim = board.add_unit("cat", ROW_ENEMY_FIELD, 4, 20);
        const EffectContext context{.chosen = Target::of_unit(victim.instance_id),
                                    .instance = board.state.discard_pile[0],
                                    .weapon = true};
        const std::string effect =
            std::string(R"("action": "damage", "params": )") + c.params + "}";
        // The same parameters go to the unit and to the hero, so any difference between the two
        // losses comes from the rules and not from the input.
        board.run(R"([{"target": "chosen", )" + effect + R"(, {"target": "enemy_hero", )" + effect +
                      "]",
                  nullptr, context);
        EXPECT_EQ(victim.max_hp - victim.current_hp, c.unit_lost);
        EXPECT_EQ(20 - board.state.enemy_hero.hp, c.hero_lost);
        EXPECT_EQ(victim.statuses[Status::POISON], c.poison);
    }
}

TEST(UnitActions, ARelicChangesWhatTheDieShowsNotWhatIsDrawn)
{
    Board fair;
    Board fixed({"loaded"});
    for (Board* board : {&fair, &fixed})
        for (int i = 0; i < 10; ++i)
            board->run(R"([{"action": "dice_roll", "params": {"faces": [
                {"action": "buff_atk", "params": {"value_from": "dice"}},
                {"effects": [{"action": "buff_atk", "params": {"value_from": "dice"}}]},
                {"label": "nothing"}]}}])",
                       board->source);
    // The relic makes each of the ten rolls show face 2, whose nested effect adds 2 attack: 2 + 20
    // = 22.
    EXPECT_EQ(fixed.source->current_atk, 2 + 10 * 2);
    // A fair die reaches 22 only if all ten rolls show a 2, since the first face adds 1 and the
    // third nothing.
    EXPECT_NE(fair.source->current_atk, fixed.source->current_atk);
    // The fixed die still uses up its random numbers. If it skipped them, owning the relic would
    // change every later random choice in the battle.
    EXPECT_EQ(fair.state.rng.state(), fixed.state.rng.state());
}

TEST(UnitActions, HeavenStrikesOnce)
{
    Board board({"heaven"});
    board.state.enemy_hero.bars = {10, 20};
    // The action is run directly, not through the relic's turn start, so the context has to say
    // which relic is behind it; that is the one recorded as used up.
    board.run(R"([{"target": "enemy_hero", "action": "smite"}])", nullptr,
              {.relic = board.core.plan->relics[0]});
    EXPECT_EQ(board.state.enemy_hero.hp, 0);
    // The strike empties the current bar, whatever it holds, but does not reach the next one.
    EXPECT_EQ(board.state.enemy_hero.bars_left(), 1);
    EXPECT_EQ(board.state.consumed_relics, (base::SmallList<int, 4>{0}));

    Board gods({"heaven"});
    // A hero immune to statuses is not struck down, and the relic is then not spent either.
    gods.state.enemy_hero.status_immune = true;
    gods.run(R"([{"target": "enemy_hero", "action": "smite"}])", nullptr,
             {.relic = gods.core.plan->relics[0]});
    EXPECT_GT(gods.state.enemy_hero.hp, 0);
    EXPECT_TRUE(gods.state.consumed_relics.empty());
}
