/*
 * Checks how effect values, weapon bonuses and effect conditions are read off a battle, against
 * one fixture in which the counts are set by hand. Counted fills the piles, rows and counters, and
 * points its context at a sword in the hand. The tests turn small JSON records into effects with
 * read_effects, as card data would be, and pass them with that context to ValueRules or
 * ConditionRules. The expected numbers follow from the fixture, so a change to a pile there shifts
 * cases in more than one test.
 */
#include "battle/rules/value_rules.h"
#include "battle/rules/condition_rules.h"
#include "battle/test_battle.h"

#include <gtest/gtest.h>

using namespace battle;

namespace {

// The sword costs 3 so that a discount shows, the cat's aura and the whetstone feed the weapon
// bonus, and the keg is the one card tagged as a bomb.
const std::shared_ptr<const BattleData> DATA = small_data(R"({"cards": [
    {"id": "cat", "hp": 5, "aura": {"weapon_damage": 2}},
    {"id": "keg", "type": 3, "hp": 5, "tags": ["bomb"]},
    {"id": "sword", "type": 2, "cost": 3, "tags": ["weapon"], "effects": [{"trigger": "on_cast", "action": "damage"}]},
    {"id": "song", "type": 2}],
    "relics": [{"id": "whetstone", "modifiers": [{"kind": "tag_damage_bonus", "tag": "weapon", "value": 4}]}]})");

/// Counts of every kind, all different.
struct Counted : TestBattle {
    EffectContext context;

    // The relic goes in through the setup callback, before the battle exists; the piles and
    // counters are filled afterwards.
    Counted() : TestBattle(DATA, [](BattleSetup& setup) { setup.relic_ids = {"whetstone"}; })
    {
        // Two weapons among five cards: hand_weapons must give 2 where hand_size gives 5.
        add_cards(state.hand, {"sword", "sword", "song", "song", "song"});
        add_cards(state.discard_pile, {"sword", "sword", "sword", "keg", "keg", "cat", "song"});
        add_cards(state.deck, {"sword", "cat"});
        add_cards(state.exile_pile, {"cat", "cat", "cat", "cat"});
        add_unit("cat", ROW_PLAYER_FIELD, 0);
        // The two enemy cats make enemy_units 2 against ally_units 1, and their auras must not
        // reach the player's weapons.
        add_unit("cat", ROW_ENEMY_FIELD, 0);
        add_unit("cat", ROW_ENEMY_STANDBY, 3);
        state.cards_played_turn = 6;
        state.weapons_used_turn = 2;
        state.evolve_count = 3;
        state.super_evolve_count = 5;
        state.last_ap_spent = 9;
        state.player_hero.hp = 10;
        // The first card in the hand is a sword, so the context's card is a weapon with a price of
        // 3.
        context.instance = state.hand[0];
        context.row = ROW_ENEMY_STANDBY;
        context.self_atk = 11;
        context.exiled = 12;
        context.exiled_from = Pile::DECK;
        context.exiled_tags = {{TagId::BOMB, 2}, {TagId::WEAPON, 1}};
        // Makes instance_cost 3 - 1 = 2, which tells the current price from the printed one.
        core.card(context.instance).bonus_cost = -1;
        core.card(context.instance).x_value = 13;
    }
};

} // namespace

TEST(ValueRules, ANumberMayCountTheBattle)
{
    struct Case {
        const char* params;
        int value;
    };
    // The count is divided before it is multiplied, and "value" is added last: a hand of 5 gives 5
    // / 2 = 2, times 3 is 6, plus 1 is 7. A divisor of -2 leaves the 3 graveyard weapons as they
    // are. "evolves" adds both kinds, 3 + 5 = 8. The last case would overflow an int and must stop
    // at INT_MAX.
    const Case cases[] = {
        {R"({"value": 1, "value_from": "hand_size", "div": 2, "mult": 3})", 7},
        {R"({"value_from": "graveyard_weapons", "div": -2})", 3},
        {R"({"value_from": "graveyard_size"})", 7},
        {R"({"value_from": "graveyard_bombs"})", 2},
        {R"({"value_from": "hand_weapons"})", 2},
        {R"({"value_from": "deck_weapons"})", 1},
        {R"({"value_from": "exile_size"})", 4},
        {R"({"value_from": "ally_units"})", 1},
        {R"({"value_from": "enemy_units"})", 2},
        {R"({"value_from": "instance_x"})", 13},
        {R"({"value_from": "instance_cost"})", 2},
        {R"({"value_from": "ap_spent"})", 9},
        {R"({"value_from": "self_atk"})", 11},
        {R"({"value_from": "exiled"})", 12},
        {R"({"value_from": "evolves"})", 8},
        {R"({"value": 5, "value_from": "exiled", "mult": 999999999})", INT_MAX},
    };
    Counted battle;
    for (const Case& c : cases) {
        SCOPED_TRACE(c.params);
        Json record = Json::object();
        record["params"] = Json::parse(c.params);
        const Effect effect = read_effects(Json::array({record}), *DATA, "test").at(0);
        EXPECT_EQ(ValueRules(battle.core).effect_value(effect, battle.context, 0), c.value);
    }
}

TEST(ValueRules, WeaponsGatherTheirBonuses)
{
    Counted battle;
    // Each source but the aura and the relic has its own decimal digit, so a wrong sum shows which
    // one was missed or counted twice.
    battle.state.weapon_bonus_turn = 10;
    battle.state.weapon_bonus_battle = 100;
    battle.state.card_id_damage_bonus.push_back({DATA->cards.find_card("sword"), 1000});
    battle.core.card(battle.context.instance).bonus_damage = 10000;
    EXPECT_EQ(ValueRules(battle.core).weapon_damage_bonus(battle.context.instance),
              11116); // an aura of 2, a relic's 4
    // Without a card, what hangs on a particular card drops out: the relic's 4 for the tag, the
    // 1000 for the card and its own 10000. The turn's 10, the battle's 100 and the aura's 2 stay.
    EXPECT_EQ(ValueRules(battle.core).weapon_damage_bonus(NO_CARD), 112);
}

TEST(ConditionRules, LimitsIncludeThemselves)
{
    struct Case {
        const char* holds;
        const char* fails;
    };
    // Numeric limits are tried at the fixture's exact value and one step past it, so a strict
    // comparison in place of an inclusive one fails. Where a record holds two limits both must
    // hold: a hand of 5 meets the minimum of 5 but not the maximum of 4, and one exiled weapon is
    // too few for 2 although the bombs suffice.
    const Case cases[] = {
        {R"({"is_extra_turn": false})", R"({"is_extra_turn": true})"},
        {R"({"chosen_standby": true})", R"({"chosen_standby": false})"},
        {R"({"weapons_used_turn_min": 2})", R"({"weapons_used_turn_min": 3})"},
        {R"({"weapons_used_turn_max": 2})", R"({"weapons_used_turn_max": 1})"},
        {R"({"graveyard_weapons_min": 3})", R"({"graveyard_weapons_min": 4})"},
        {R"({"graveyard_bombs_min": 2})", R"({"graveyard_bombs_min": 3})"},
        {R"({"hand_weapons_min": 2})", R"({"hand_weapons_min": 3})"},
        {R"({"hand_size_min": 5, "hand_size_max": 5})",
         R"({"hand_size_min": 5, "hand_size_max": 4})"},
        {R"({"cards_played_turn_min": 6})", R"({"cards_played_turn_min": 7})"},
        {R"({"hero_hp_max": 10})", R"({"hero_hp_max": 9})"},
        {R"({"hero_hp_percent_max": 50})", R"({"hero_hp_percent_max": 49})"},
        {R"({"self_atk_min": 11})", R"({"self_atk_min": 12})"},
        {R"({"self_evolved_min": 0})", R"({"self_evolved_min": 1})"},
        {R"({"enemy_units_min": 2})", R"({"enemy_units_min": 3})"},
        {R"({"ally_units_min": 1})", R"({"ally_units_min": 2})"},
        {R"({"exiled_from": "deck"})", R"({"exiled_from": "hand"})"},
        {R"({"exiled_min": 12})", R"({"exiled_min": 13})"},
        {R"({"exile_size_min": 4})", R"({"exile_size_min": 5})"},
        {R"({"exiled_tag_min": {"bomb": 2, "weapon": 1}})",
         R"({"exiled_tag_min": {"bomb": 2, "weapon": 2}})"},
        {R"({"sent_min": 0})", R"({"sent_min": 1})"},
    };
    Counted battle;
    const auto holds = [&](const char* condition) {
        Json record = Json::object();
        record["condition"] = Json::parse(condition);
        const Effect effect = read_effects(Json::array({record}), *DATA, "test").at(0);
        return ConditionRules(battle.core).hold(effect.conditions, battle.context);
    };
    for (const Case& c : cases) {
        EXPECT_TRUE(holds(c.holds)) << c.holds;
        EXPECT_FALSE(holds(c.fails)) << c.fails;
    }
}
