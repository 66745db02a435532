/*
 * Resolves target names on one prepared board and compares the cells found, written as short text
 * such as "e1 p2". A target passes through the real effect reader first, then through the target
 * rules with a source and a chosen cell. The order of the cells counts in the fixed cases, while
 * the random modes are checked through sets and totals.
 */
#include "battle/rules/target_rules.h"
#include "battle/test_battle.h"

#include <gtest/gtest.h>

using namespace battle;

namespace {

const std::shared_ptr<const BattleData> DATA = small_data(R"({"cards": [
    {"id": "cat", "hp": 5, "tags": ["animal"]},
    {"id": "keg", "type": 3, "hp": 5, "tags": ["bomb"]},
    {"id": "golem", "hp": 5, "keywords": ["sturdy"]}]})");

/// s: the enemy's back row, e: its front row, p: the player's. e4 is at 0 HP, e0 just died.
class Board : public TestBattle {
public:
    // Cells left empty on purpose, such as p0, p3 and e3, show that area and front modes skip them
    // without shifting to a neighbour.
    Board() : TestBattle(DATA)
    {
        for (const int column : {0, 2, 4})
            add_unit("cat", ROW_ENEMY_STANDBY, column);
        for (const int column : {0, 1, 2, 4})
            add_unit(column == 1 ? "golem" : "cat", ROW_ENEMY_FIELD, column);
        for (const int column : {1, 2, 4})
            add_unit(column == 2 ? "keg" : "cat", ROW_PLAYER_FIELD, column);
        // HP and the alive flag are written directly, without the death rules, so both units keep
        // their cells. This gives two distinct cases: e4 has no HP but has not been declared dead,
        // and e0 is dead but not yet removed.
        at("e4").current_hp = 0;
        at("e0").current_hp = 0;
        at("e0").alive = false;
    }

    BattleUnit& at(std::string_view cell)
    {
        // Expects a letter from s, e or p and a digit of an occupied cell; there is no check for
        // anything else.
        return core.unit(state.row(row_of(cell[0]))[size_t(cell[1] - '0')]);
    }

    std::string find(std::string_view target, std::string_view source, std::string_view chosen)
    {
        Json record = Json::object();
        record["target"] = target;
        // Building the effect from JSON means that names with a suffix, such as "tag:bomb@ally",
        // are parsed just as they are for card data.
        const Effect effect = read_effects(Json::array({record}), *DATA, "test").at(0);
        EffectContext context;
        if (chosen == "hero")
            context.chosen = Target::of_hero(Side::ENEMY);
        else if (!chosen.empty()) {
            context.chosen = Target::of_unit(at(chosen).instance_id);
            // Row and column are stored beside the unit, since modes around a chosen cell work
            // from a position.
            context.row = at(chosen).row;
            context.column = at(chosen).column;
        }
        // Without a source the effect belongs to the player, so "enemy" then means the rows e and
        // s. With a source, its owner decides which side is meant.
        const BattleUnit* const from = source.empty() ? nullptr : &at(source);
        std::string found;
        for (const Target& target :
             TargetRules(core).resolve(effect, from ? from->instance_id : NO_UNIT,
                                       from ? from->owner : Side::PLAYER, context))
            found += (found.empty() ? "" : " ") + name(target);
        return found;
    }

private:
    // The numbers follow the order of the board's rows, back row, enemy front, player front. The
    // text "sep" in name() is indexed by the same numbers, so the two have to change together.
    static int row_of(char letter) { return letter == 's' ? 0 : letter == 'e' ? 1 : 2; }
    std::string name(const Target& target)
    {
        if (target.is_hero())
            return target.side == Side::PLAYER ? "player" : "enemy";
        const BattleUnit& unit = core.unit(target.unit);
        return std::string{"sep"[unit.row], char('0' + unit.column)};
    }
};

} // namespace

TEST(TargetRules, EveryModeOnOneBoard)
{
    struct Case {
        const char* target;
        const char* source; // none: a spell of the player
        const char* chosen;
        const char* found;
    };
    // The two units without HP explain many rows. "chosen" still accepts e4 but not the dead e0,
    // "chosen_or_hero" turns from e4 to the hero, and just "all_field" and "all_others" list e0.
    // For "area_3x3" around e1 the columns 0 to 2 of all three rows are searched: s1 and p0 are
    // empty, e0 is dead and e1 is the source, which leaves s0 s2 e2 p1 p2.
    const Case cases[] = {
        {"self", "e0", "", "e0"},
        {"self", "", "", ""},
        {"chosen", "", "e4", "e4"},
        {"chosen", "", "e0", ""},
        {"chosen", "", "hero", "enemy"},
        {"chosen_or_hero", "", "e2", "e2"},
        {"chosen_or_hero", "", "e4", "enemy"},
        {"chosen_or_hero", "", "", "enemy"},
        {"chosen_front", "", "e1", "p1"},
        {"chosen_front", "", "p2", "e2"},
        {"chosen_front_3", "", "s2", "p1 p2"},
        {"chosen_cell_3", "", "e1", "e1 e2"},
        {"chosen_behind", "", "e2", "s2"},
        {"chosen_behind", "", "s2", ""},
        {"row_allies", "s2", "", "s0 s4"},
        {"row_allies", "p1", "", "p4"}, // the keg is no monster
        {"front_enemy", "s0", "", ""},
        {"front_enemy", "e2", "", "p2"},
        {"front_3", "p1", "", "e1 e2"},
        {"front_3_standby", "p1", "", "e1 e2 s0 s2"},
        {"front_3_standby", "e1", "", "p1 p2"},
        {"front_column_standby", "p2", "", "e2 s2"},
        {"blast", "p4", "", "e4"},
        {"area_3x3", "p2", "", "e1 e2 p1"},
        {"area_3x3", "e1", "", "s0 s2 e2 p1 p2"},
        {"side_adjacent", "e2", "", "e1"},
        {"side_3_standby", "s2", "", "e1 s2"},
        {"all_allies", "p1", "", "p1 p2 p4"},
        {"all_allies", "e1", "", "e1 e2 e4 s0 s2 s4"},
        {"other_allies", "p1", "", "p2 p4"},
        {"ally_monsters", "p1", "", "p1 p4"},
        {"other_ally_monsters", "p1", "", "p4"},
        {"all_enemies", "", "", "e1 e2 e4 s0 s2 s4"},
        {"enemy_front", "", "", "e1 e2 e4"},
        {"enemy_standby", "", "", "s0 s2 s4"},
        {"enemy_standby", "e1", "", ""},
        {"all_field", "", "", "p1 p2 p4 e0 e1 e2 e4 s0 s2 s4"},
        {"all_others", "e2", "", "p1 p2 p4 e0 e1 e4 s0 s2 s4"},
        {"self_hero", "e1", "", "enemy"},
        {"enemy_hero", "e1", "", "player"},
        {"tag:animal@ally", "e1", "", "e2 e4 s0 s2 s4"},
        {"tag:bomb", "e1", "", "p2"},
        {"tag:bomb@ally", "e1", "", ""},
        {"keyword:sturdy@enemy", "", "", "e1"},
    };
    Board board;
    for (const Case& c : cases) {
        // Names the failing case, since the comparison below is the same line for the whole table.
        SCOPED_TRACE(testing::Message() << c.target << " from " << c.source << " at " << c.chosen);
        EXPECT_EQ(board.find(c.target, c.source, c.chosen), c.found);
    }
}

TEST(TargetRules, RandomPicksKeepToTheirCandidates)
{
    Board board;
    std::set<std::string> enemies, allies;
    // The sets must match exactly, so this catches a forbidden pick as well as a candidate that is
    // never chosen. With five candidates drawn evenly, the chance of missing a given one in 200
    // tries is 0.8 to the power of 200, practically zero.
    for (int i = 0; i < 200; ++i) {
        enemies.insert(board.find("random_enemy", "", ""));
        allies.insert(board.find("random_ally_or_hero", "", ""));
    }
    EXPECT_EQ(enemies, (std::set<std::string>{"e1", "e2", "s0", "s2", "s4"})); // nobody at 0 HP
    EXPECT_EQ(allies, (std::set<std::string>{"p1", "p2", "p4", "player"}));
}

TEST(TargetRules, OneFiringKeepsToItsRandomAlly)
{
    Board board;
    // The three effects belong to one firing and share its random ally, so all three points land
    // on the same unit.
    board.run(R"([{"target": "random_ally", "action": "buff_atk", "params": {"value": 1}},
                  {"target": "random_ally", "action": "buff_atk", "params": {"value": 1}},
                  {"target": "random_ally", "action": "buff_atk", "params": {"value": 1}}])");
    std::multiset<int> atk;
    for (const char* cell : {"p1", "p2", "p4"})
        atk.insert(board.at(cell).current_atk);
    // A multiset leaves open which of the three was drawn: one has 3 attack and the others still
    // have 0.
    EXPECT_EQ(atk, (std::multiset<int>{0, 0, 3}));
}
