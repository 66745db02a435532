/*
 * Fights real battles of a single card and checks what Settlement carries from them into the run.
 * SettledBattle fills the state, builds the setup from it, plays the card and settles the finished
 * session; tests then read the returned BattleSettled together with core.state. Relics and map
 * index have to be set before play(), which writes a fresh state over the old one. The cards
 * differ in whom they strike, and that decides the outcome.
 */
#include "run/rewards/settlement.h"

#include "battle/battle_session.h"
#include "battle/small_data.h"
#include "run/map/map_config.h"
#include "run/rules/battle_setup.h"

#include <gtest/gtest.h>

using namespace run;

namespace {

/// A battle that ends with the first card: won or lost at once.
class SettledBattle {
public:
    // Plays the first card of a deck of one, which has to end the battle, and returns the
    // settlement. The state must be complete before make_battle_setup() reads it: the luck, the
    // special gauge and the relics reach the battle that way.
    BattleSettled play(const char* card, const std::string& kind = "battle")
    {
        core.data = data_;
        core.state = RunState::create(data_->battle->cards, "hero", {card});
        // The mark that takes the card out of the deck after the battle, so an empty deck shows
        // that it was used up.
        core.state.deck[0].abilities = {"one_shot"};
        core.state.relic_ids = relics;
        core.state.relic_uses = {{"lamp", 1}};
        core.state.next_battle_ap = 2;
        core.state.next_battle_barrier = 1;
        core.state.hp_carry = 15;
        core.state.special_gauge = 40;
        const auto& battle = data_->battle;
        due.kind = kind;
        // The enemy pointer shares ownership with the whole battle data while it points at one
        // definition inside, so the definition lives as long as the setup holds it.
        due.setup =
            make_battle_setup(*data_, core.state,
                              {.enemy = {battle, battle->cards.enemies().find("moth")}, .seed = 1});
        const auto session = battle::BattleSession::create(due.setup);
        session->submit(battle::BattleCommand::play_card(0));
        EXPECT_TRUE(session->is_finished());
        return Settlement(core).settle(due, *session);
    }

    RunCore core;
    BattleDue due;
    // Copied into the state by play(), so a test changes this list and not core.state.relic_ids.
    RunState::Texts relics{"lamp", "egg", "jar"};

private:
    static std::shared_ptr<const RunData> make_data()
    {
        const auto data = std::make_shared<RunData>();
        // All ranks pay 10, so the sums do not depend on how well the battle was rated. "blast"
        // hits the hero for 3 and the moth for 25, "fire" hits the hero for 99 before it reaches
        // the moth, and "fall" hits the hero alone.
        data->battle = small_data(R"({
            "characters": [{"id": "hero", "luck": 2,
                            "specials": [{"id": "gust", "levels": [{}]}]}],
            "enemies": [{"id": "moth", "name": "蛾", "hp": 10}],
            "evaluation": {"rank_money": {"C": 10, "B": 10, "A": 10, "S": 10},
                           "rank_money_tier": {"battle": 1, "boss": 2.5}},
            "relics": [{"id": "lamp", "name": "灯", "uses": 2, "use_on": "battle"},
                       {"id": "egg", "name": "卵"}, {"id": "jar", "name": "壺"},
                       {"id": "purse", "name": "財布", "modifiers": [{"kind": "money_gain_percent", "value": 50}]}, {"id": "ash", "name": "灰"},
                       {"id": "coal", "name": "炭", "spent_into": "ash",
                        "effects": [{"trigger": "on_player_death", "target": "self_hero", "action": "revive", "params": {"hp_percent": 50}}]}],
            "cards": [
                {"id": "blast", "name": "玉", "type": 2, "cost": 1,
                 "effects": [{"trigger": "on_cast", "target": "self_hero", "action": "damage", "params": {"value": 3}},
                             {"trigger": "on_cast", "target": "self_hero", "action": "fill_special"},
                             {"trigger": "on_cast", "target": "enemy_hero", "action": "damage", "params": {"value": 25}}]},
                {"id": "sun", "name": "日", "type": 2, "cost": 1,
                 "effects": [{"trigger": "on_cast", "target": "enemy_hero", "action": "damage", "params": {"value": 3010}}]},
                {"id": "fire", "name": "火", "type": 2, "cost": 1,
                 "effects": [{"trigger": "on_cast", "target": "self_hero", "action": "damage", "params": {"value": 99}},
                             {"trigger": "on_cast", "target": "enemy_hero", "action": "damage", "params": {"value": 25}}]},
                {"id": "fall", "name": "穴", "type": 2, "cost": 1,
                 "effects": [{"trigger": "on_cast", "target": "self_hero", "action": "damage", "params": {"value": 99}}]}]})");
        // With no points for overkill and 3 for each rank, a victory brings exactly 3 alert
        // points.
        data->alert = std::make_shared<AlertSystem>(AlertSystem::read(
            Json::parse(R"({"overkill_rate": 0, "rank_bonus": {"S": 3, "A": 3, "B": 3, "C": 3}})"),
            *data->battle));
        return data;
    }

    std::shared_ptr<const RunData> data_ = make_data();
};

} // namespace

TEST(Settlement, BothOutcomesUseUpWhatTheBattleTook)
{
    for (const bool wins : {true, false}) {
        SCOPED_TRACE(wins);
        SettledBattle battle;
        const BattleSettled settled = battle.play(wins ? "blast" : "fall");
        const RunState& run = battle.core.state;
        EXPECT_EQ(settled.won, wins);
        EXPECT_EQ(run.relic_uses.at("lamp"), 0);
        EXPECT_EQ(run.relic_ids.size(), 3u); // it stays, used up
        EXPECT_EQ(run.next_battle_ap + run.next_battle_barrier, 0);
        EXPECT_TRUE(run.deck.empty());
        // 25 damage against 10 HP leaves 15 over, paid at 4 each, and the rank adds 10. A defeat
        // pays nothing.
        EXPECT_EQ(run.money, wins ? 15 * 4 + 10 : 0);
        EXPECT_EQ(settled.overkill_money, wins ? 60 : 0);
        // Blast costs its own hero 3 of the 15 HP and fills the gauge to 100. After a defeat HP
        // and gauge stay as they were before the battle.
        EXPECT_EQ(run.hp_carry, wins ? 12 : 15); // a run that is lost needs none
        EXPECT_EQ(run.special_gauge, wins ? 100 : 40);
        EXPECT_EQ(run.alert_points, wins ? 3 : 0);
        EXPECT_EQ(battle.due.setup->loot_luck, 2);
        EXPECT_EQ(battle.due.setup->special_gauge, 40);
    }
}

TEST(Settlement, ASpentRelicLeavesItsRestOnce)
{
    struct Case {
        RunState::Texts before, after;
    };
    // The hero dies of "fire" first, the coal revives him, and then the moth falls. The ash takes
    // the place of the coal in the list, but is not added a second time when the run already has
    // it.
    for (const Case& c : {Case{{"coal", "egg"}, {"ash", "egg"}}, Case{{"ash", "coal"}, {"ash"}}}) {
        SettledBattle battle;
        battle.relics = c.before;
        battle.play("fire");
        EXPECT_EQ(battle.core.state.relic_ids, c.after);
    }
}

TEST(Settlement, PaysForOverkillRankAndFloor)
{
    struct Case {
        const char* card;
        const char* kind;
        int map_index;
        RunState::Texts relics;
        int overkill_money, rank_money;
    };
    // Rank money is 10 times the factor of the kind times that of the floor: 10 * 2.5 * 2 = 50 for
    // a boss at map index 1. Overkill depends on neither. The sun deals 3000 too much, which would
    // be 12000, and is held at 9999. The purse adds half to both sums: 60 becomes 90, and 25
    // becomes 37.5, rounded to 38.
    const Case cases[] = {
        {"blast", "battle", 0, {}, 15 * 4, 10},
        {"blast", "boss", 0, {}, 15 * 4, 25},
        {"blast", "boss", 1, {}, 15 * 4, 50},
        {"blast", "boss", 3, {}, 15 * 4, 75}, // as the last floor
        {"sun", "battle", 0, {}, 9999, 10},
        {"blast", "boss", 0, {"purse"}, 90, 38},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.kind);
        SettledBattle battle;
        battle.relics = c.relics;
        battle.core.map_index = c.map_index;
        const BattleSettled settled = battle.play(c.card, c.kind);
        EXPECT_EQ(settled.overkill_money, c.overkill_money);
        EXPECT_EQ(settled.rank_money, c.rank_money);
        EXPECT_EQ(battle.core.state.money, c.overkill_money + c.rank_money);
    }
}
