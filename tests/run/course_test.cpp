/*
 * Plays stretches of a run through RunSession, from the first step to the gods behind the last
 * boss, and checks what is shown, what is saved and what a saved document brings back. Apart from
 * the check of the game's own data, the tests stand on a Road, which holds the data, the live
 * session and the last document saved. A test looks at the present moment, answers it and looks
 * again, since an answer moves the run on. To reach a distant or damaged state, a test edits a
 * saved document and resumes from it.
 */
#include "battle/battle_session.h"
#include "run/data/pack_config.h"
#include "run/events/event_def.h"
#include "run/events/event_scenes.h"
#include "run/map/god_floor.h"
#include "run/map/map_scenes.h"
#include "run/rewards/battle_scenes.h"
#include "run/rules/makers_wishes.h"
#include "run/rules/run_contracts.h"
#include "run/run_session.h"
#include "run/state/run_save.h"

#include <algorithm>
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

using namespace run;

namespace {

/// A run on a road of our own: first a step of these kinds, then the boss.
struct Road {
    explicit Road(std::vector<NodeKind> step = {NodeKind::EVENT, NodeKind::REST, NodeKind::BATTLE})
    {
        base::repeat_chance(5);
        const std::shared_ptr<const RunData> usual = RunData::load(battle::BattleData::load());
        // The copy still shares its parts with the loaded data. Whatever is to change, such as the
        // map and the events, is therefore copied as well before it is touched.
        const auto changed = std::make_shared<RunData>(*usual);
        const auto map = std::make_shared<MapConfig>(*usual->map);
        map->steps = 3;
        // The right-hand assignment runs first: pre_boss takes the list over and first_step copies
        // it from there, so both hold the same kinds.
        map->first_step = map->pre_boss = std::move(step);
        changed->map = map;
        changed->debug = std::make_shared<MakersWishes>(); // whatever the makers try out right now
        data = changed;
        auto events = std::make_shared<EventConfig>(*usual->events);
        // Without blessings and boons a new run stands on the map at once, where the tests expect
        // it.
        events->blessings.clear();
        events->boon_floors.clear();
        changed->events = std::move(events);
        start();
    }

    void start(RunStart with = {.character_id = "ch_0001"})
    {
        // Each save replaces the last one in saved. The callback holds this, so a Road must stay
        // where it is for as long as its session lives.
        run = RunSession::create(data, std::move(with),
                                 [this](const Json& document) { saved = document; });
    }
    /// Nothing when the document is refused.
    std::unique_ptr<RunSession> resume(const Json& document)
    {
        // The resumed session writes into the same saved as the one in run. Callers that pass
        // road.saved itself hand over a copy, so that a save cannot change the document while it
        // is being read.
        return RunSession::resume(data, {.character_id = "ch_0001"}, document,
                                  [this](const Json& next) { saved = next; });
    }
    /// Stands before the gods.
    Json at_gate() const
    {
        Json document = saved;
        document["phase"] = RunSave::PHASE_GOD_GATE;
        // The run counts as past the last floor while its map is still that of the last floor.
        // With three floors these are 3 and 2, and the list of bosses gets one entry for each
        // floor.
        document["map_index"] = data->map->maps;
        document["map"]["map_index"] = data->map->maps - 1;
        document["run"]["defeated_bosses"] = Json(size_t(data->map->maps), "e_0003");
        return document;
    }
    void choose(int index)
    {
        // A failed ASSERT leaves only this method; the calling test goes on.
        const Answer answer{.picks = {{index}}};
        ASSERT_EQ(run->answer(answer), AnswerError::NONE);
    }

    std::shared_ptr<const RunData> data;
    std::unique_ptr<RunSession> run;
    Json saved;
};

} // namespace

TEST(Course, EveryFloorHasItsEnemiesAndEveryGodHerBattle)
{
    const std::shared_ptr<const RunData> data = RunData::load(battle::BattleData::load());
    const auto known = [&](const std::string& enemy) {
        return data->battle->cards.enemies().find(enemy) != nullptr;
    };
    const MapConfig& map = *data->map;
    for (int floor = 0; floor < map.maps; ++floor) {
        SCOPED_TRACE(floor);
        for (const std::vector<PoolEnemy>* pool : {&map.battle_enemies, &map.elite_enemies}) {
            int here = 0;
            for (const PoolEnemy& enemy : *pool) {
                EXPECT_TRUE(known(enemy.id)) << enemy.id;
                here += enemy.on_map(floor);
            }
            EXPECT_GE(here, 2) << "two fights in a row are against different enemies";
        }
        ASSERT_LT(size_t(floor), map.bosses.size());
        for (const std::string& boss : map.bosses[size_t(floor)])
            EXPECT_TRUE(known(boss)) << boss;
    }
    int gods = 0;
    for (const God& god : data->god_floor->gods) {
        gods += god.available;
        // A god who is not available may lack her enemy or her words; one who can be met needs
        // both.
        EXPECT_TRUE(!god.available || known(god.enemy_id)) << god.id;
        EXPECT_TRUE(!god.available || !god.talk.empty()) << god.id;
    }
    EXPECT_GT(gods, 0);
}

TEST(Course, AContractWakesTheIslandBeforeTheFirstStep)
{
    Road road;
    const auto data = std::make_shared<RunData>(*road.data);
    data->contracts = std::make_shared<RunContracts>(RunContracts::read(
        {{"contracts", {{{"id", "awake"}, {"kind", "alert_start"}, {"params", {{"level", 2}}}}}}},
        *data->battle));
    // The constructor has already begun a run on the old data, so new data takes effect only with
    // another start.
    road.data = data;
    // The unknown contract is dropped without harm to the known one. Level 2 then brings the
    // points of that level and one buff for each level.
    road.start({.character_id = "ch_0001", .contracts = {"gone", "awake"}});
    const RunState& run = road.run->core().state;
    EXPECT_EQ(run.contracts, RunState::Texts{"awake"});
    EXPECT_EQ(run.alert_points, data->alert->points_for_level(2));
    EXPECT_EQ(run.alert_buffs.size(), 2u);
}

TEST(Course, CharmsGiveMoneyAndMarksBeforeTheFirstStep)
{
    Road road;
    // The first effect pays 5 + 3 * 10 = 35 to an empty purse, and this gift does not count as
    // money earned. The second puts its mark on two different cards.
    road.start({.character_id = "ch_0001",
                .start_effects = {{.base = 5, .value = 10, .count = 3},
                                  {.mark = road.data->battle->marks.find("atk_1"), .count = 2}}});
    const RunState& run = road.run->core().state;
    EXPECT_EQ(run.money, 35);
    EXPECT_EQ(run.stats.count("money_earned"), 0u);
    int marked = 0;
    for (const DeckEntry& card : run.deck)
        marked += card.abilities == RunState::Texts{"atk_1"};
    EXPECT_EQ(marked, 2) << "no card takes the same mark twice";
}

TEST(Course, ACharmsMarkGoesToACardThatGainsByIt)
{
    Road road;
    const battle::BattleData& data = *road.data->battle;
    // A single run might pick a fitting card by luck, so the choice is made twenty times over. A
    // marked card has to cost more than 0, or the mark would do nothing for it.
    for (int run = 0; run < 20; ++run) {
        road.start({.character_id = "ch_0001",
                    .custom_cards = std::vector<std::string>(20, "c_1002"), // of cost 0
                    .start_effects = {{.mark = data.marks.find("cost_1"), .count = 3}}});
        for (const DeckEntry& card : road.run->core().state.deck)
            if (!card.abilities.empty())
                EXPECT_GT(data.cards.get_card(card.card_id)->cost, 0) << card.card_id;
    }
}

TEST(Course, AStepIsSavedBeforeItIsTaken)
{
    Road road;
    // This has to be a copy, because the next step overwrites saved.
    const Json before = road.saved;
    EXPECT_EQ(before["phase"], RunSave::PHASE_MAP);
    road.choose(2);
    EXPECT_EQ(road.saved["phase"], RunSave::PHASE_NODE);
    EXPECT_EQ(road.saved["map"]["current_id"], 2);
    EXPECT_GT(road.saved["node_seed"], 0);
    // The map as it was before the step is kept beside the new one, which gives the run a place to
    // turn back to.
    EXPECT_EQ(road.saved["retreat_map"], before["map"]);
    const int seed = road.run->core().seeds.node_seed();
    // The seed of the place travels with the document, so closing the game does not draw its
    // contents anew.
    EXPECT_EQ(road.resume(Json(road.saved))->core().seeds.node_seed(), seed);
}

/// Leaves the notice board as he came.
void turn_back(Road& road)
{
    // The caller must be standing at an open event, or there are no choices to read. The list
    // belongs to the present moment, so it is not used again after the answer.
    const auto& choices = road.run->now().as<EventOpen>()->choices;
    const auto way_back = std::find_if(choices.begin(), choices.end(),
                                       [](const auto& choice) { return choice.declines; });
    ASSERT_NE(way_back, choices.end());
    // A choice is answered by its own index, which need not be its position in the list.
    road.choose(way_back->index);
}

TEST(Course, TurningBackFromAnEventChangesNothing)
{
    Road road({NodeKind::EVENT, NodeKind::REST});
    Json rich = road.saved;
    rich["run"].merge_patch({{"money", 500}, {"relic_ids", {"r_0005"}}}); // pays at each event
    // Both the relic and the quest react to entering an event. They are there so that turning back
    // has something to undo: the money paid as well as the progress of the quest.
    rich["run"]["quests"] =
        Json::array({Quest{.id = "q", .kind = QuestKind::EVENT_ENTER}.to_json()});
    rich["map"]["nodes"][1]["event_id"] = "notice_board";
    road.run = road.resume(rich);
    // The reference belongs to this session and would dangle if road.run were replaced, so it is
    // taken after the resume.
    const RunCore& core = road.run->core();
    road.choose(core.map.offers[0]);
    EXPECT_GT(core.state.money, 500);
    const int seed = core.seeds.node_seed();
    turn_back(road);
    EXPECT_EQ(core.state.money, 500);
    // The whole run is compared, not the money alone, so anything else left over from the visit
    // would show here.
    EXPECT_EQ(road.saved["run"], rich["run"]);
    road.choose(core.map.offers[0]);
    EXPECT_EQ(core.seeds.node_seed(), seed) << "whoever comes again finds what was there";
}

TEST(Course, WhereThereIsNoOtherWayTurningBackLeadsOn)
{
    Road road({NodeKind::EVENT});
    Json alone = road.saved;
    alone["map"]["nodes"][1]["event_id"] = "notice_board";
    road.run = road.resume(alone);
    road.choose(road.run->core().map.offers[0]);
    turn_back(road);
    // What follows the choice asks for nothing, so empty answers lead through it back to the map.
    while (!road.run->now().as<MapOpen>())
        road.run->answer({});
    // The step counts as taken: the place is kept and the island wakes by one step, unlike when
    // there is another way to go.
    EXPECT_EQ(road.run->core().map.current_id, 1);
    EXPECT_EQ(road.run->core().state.alert_points, road.data->alert->points_per_step(0));
    EXPECT_GT(road.run->core().state.alert_points, 0) << "each step wakes the island";
}

TEST(Course, AnotherLookAtTheRoadCostsItsPrice)
{
    Road road(std::vector<NodeKind>{});
    Json rich = road.saved;
    rich["run"]["money"] = 5000;
    road.run = road.resume(rich);
    int paid = 0;
    for (int looks = 0; looks < 4; ++looks) {
        // The price is read before the answer and added up look by look, since it may differ from
        // one look to the next. What the option shows must be what is taken.
        for (const Option& option : road.run->now().options)
            if (option.pick.act == Act::REROLL)
                paid += option.price;
        ASSERT_EQ(road.run->answer({.picks = {{0, Act::REROLL}}}), AnswerError::NONE);
    }
    EXPECT_GT(paid, 0);
    EXPECT_EQ(road.run->core().state.money, 5000 - paid);
}

TEST(Course, TimeCountsAsWhatThePlayerDoes)
{
    Road road({NodeKind::BATTLE});
    const auto phases = [&] { return road.run->core().state.time_split; };
    road.run->pass_time(1);
    road.choose(road.run->core().map.offers[0]);
    road.run->pass_time(20);
    // Time is passed before each answer, because it is booked on whatever the player is facing at
    // that moment: 1 on the map, 20 in battle, 300 at the reward.
    const auto& due = *road.run->now().as<BattleDue>();
    const auto setup = std::make_shared<battle::BattleSetup>(*due.setup);
    setup->enemy = battle::read_enemy({{"id", "faint"}, {"hp", 1}}, *setup->data);
    const auto battle = battle::BattleSession::create(setup);
    while (!battle->is_finished())
        battle->submit(battle::BattleCommand::end_standby());
    road.run->answer({.battle = battle.get()});
    ASSERT_TRUE(road.run->now().as<BattleSettled>());
    road.run->pass_time(300);
    EXPECT_EQ(phases(), (RunState::Counts{{"map", 1}, {"battle", 20}, {"reward", 300}}));
}

TEST(Course, MakersChooseHowABattleBegins)
{
    // The wishes name the battle they are meant for, and the run stands at its first. With 1 they
    // apply: the unknown card is dropped, which leaves a hand of one, and the ap is 7. With 2 the
    // battle keeps its usual beginning, where -1 means no override, and the run is not marked as
    // debugged.
    for (const int battle : {1, 2}) {
        Road road({NodeKind::BATTLE});
        const auto data = std::make_shared<RunData>(*road.data);
        data->debug =
            std::make_shared<MakersWishes>(MakersWishes::read({{"enabled", true},
                                                               {"stages", {battle}},
                                                               {"initial_hand", {"c_0001", "gone"}},
                                                               {"initial_ap", 7}},
                                                              *data->battle));
        road.data = data;
        road.start();
        road.choose(road.run->core().map.offers[0]);
        const battle::BattleSetup& setup = *road.run->now().as<BattleDue>()->setup;
        EXPECT_EQ(setup.initial_hand.size(), battle == 1 ? 1u : 0u);
        EXPECT_EQ(setup.initial_ap_override, battle == 1 ? 7 : -1);
        EXPECT_EQ(road.run->core().state.debug_used, battle == 1);
    }
}

TEST(Course, AnEliteWakesTheIslandMoreThanABattle)
{
    Road road({NodeKind::BATTLE, NodeKind::ELITE});
    const auto data = std::make_shared<RunData>(*road.data);
    const auto map = std::make_shared<MapConfig>(*data->map);
    map->elite_alert_rate = 0.5;
    data->map = map;
    data->alert = std::make_shared<AlertSystem>(AlertSystem::read(
        {{"threshold", 7}, {"threshold_step", 2}, {"per_step", {3, 4}}}, *data->battle));
    road.data = data;
    // Node 1 is the battle and node 2 the elite, in the order the kinds were given. Both carry the
    // 3 points of a step on the first floor; the elite adds its share of the threshold. A new
    // start for each keeps their points apart.
    for (const auto& [node, points] : {std::pair{1, 3}, {2, 3 + 3}}) { // half of 7, cut down
        road.start();
        road.choose(node);
        ASSERT_TRUE(road.run->now().as<BattleDue>());
        EXPECT_EQ(road.run->now().as<BattleDue>()->alert_points, points);
    }
}

TEST(Course, ADamagedSaveGivesNothingAway)
{
    Road road;
    const Json good = road.saved;
    // The untouched document has to pass first, or the refusals below would prove nothing.
    ASSERT_TRUE(road.resume(good));
    struct Case {
        const char* what;
        Json patch;
    };
    // Each patch breaks one link between the parts of a document. The last has three beaten bosses
    // and matching floors, and fails only because no god was chosen.
    const Case refused[] = {
        {"no map", {{"map", 5}}},
        {"nobody", {{"run", {{"character_id", "ch_9999"}}}}},
        {"no place on the map", {{"map", {{"current_id", 400}}}}},
        {"a floor too high", {{"map_index", 3}, {"map", {{"map_index", 3}}}}},
        {"the gate without a boss beaten", {{"phase", "god_gate"}}},
        {"the gods' floor without a god",
         {{"map_index", 3},
          {"map", {{"map_index", 3}}},
          {"run", {{"defeated_bosses", {"a", "b", "c"}}}}}},
    };
    for (const Case& c : refused) {
        Json document = good;
        document.merge_patch(c.patch);
        EXPECT_FALSE(road.resume(document)) << c.what;
    }
    Json wild = good;
    // These values are wrong but leave the run playable, so the document is accepted and mended:
    // unknown relics and cards go, and numbers are held within bounds.
    wild["run"].merge_patch({{"money", 1e300},
                             {"alert_points", 2'000'000'000},
                             {"relic_ids", {"gone"}},
                             {"stats_bonus", {{"initial_draw", 1e18}}}});
    // The card is appended by hand because a merge patch replaces an array as a whole, and the
    // good cards must stay.
    wild["run"]["deck"].push_back({{"card_id", "gone"}});
    const auto run = road.resume(wild);
    ASSERT_TRUE(run);
    const RunState& state = run->core().state;
    EXPECT_EQ(state.deck.size(), good["run"]["deck"].size());
    EXPECT_TRUE(state.relic_ids.empty());
    EXPECT_LT(state.alert_points, 1000) << "each level would ask for its buff";
    EXPECT_LE(state.stats_bonus.at("initial_draw"), 9999);
}

TEST(Course, TheGodsWaitBehindTheLastBoss)
{
    Road road;
    road.run = road.resume(road.at_gate());
    ASSERT_TRUE(road.run && road.run->now().as<GodGate>());
    // No god is settled before the answer at the gate. The choice then sets the length of the last
    // floor and its boss.
    EXPECT_TRUE(road.run->core().state.final_god.empty());
    road.choose(0);
    const RunCore& core = road.run->core();
    EXPECT_EQ(core.state.final_god, road.data->god_floor->gods[0].id);
    EXPECT_EQ(core.map.steps, road.data->god_floor->steps);
    EXPECT_EQ(core.map.config->boss_id(core.map_index, core.map.seed),
              road.data->god_floor->gods[0].enemy_id);
    EXPECT_TRUE(core.state.quests.empty());
    road.run->give_up();
    // The end is read only once the run is over. Giving up here still counts as cleared, since the
    // bosses of all the usual floors are beaten.
    ASSERT_TRUE(road.run->over());
    EXPECT_TRUE(core.end->cleared);
    EXPECT_TRUE(core.end->gave_up);
}

/// The battle that is due, but against somebody who hardly stands, and with this card in hand.
std::unique_ptr<battle::BattleSession> win(const Road& road, const std::string& card)
{
    const auto& due = *road.run->now().as<BattleDue>();
    // The setup that is due belongs to the run, so the changes go into a copy.
    const auto setup = std::make_shared<battle::BattleSetup>(*due.setup);
    setup->enemy = battle::read_enemy({{"id", "faint"}, {"hp", 1}}, *setup->data);
    setup->player_deck = battle::BattleSetup::deck_from_ids({card, "c_0001", "c_0001"});
    setup->initial_ap_override = 9;
    setup->player_hp = 10; // the gods' light shines for whoever is hurt
    auto battle = battle::BattleSession::create(setup);
    const battle::BattleState& state = battle->state();
    // The commands were listed before the first card was played, while state follows the battle.
    // As the hand shrinks, an index can fall behind its end: a command for index 2 is passed over
    // once two cards are left.
    for (const battle::BattleCommand& command : battle->legal_commands())
        if (command.kind == battle::CommandKind::PLAY_CARD &&
            command.hand_index < state.hand.size())
            battle->submit(command);
    while (!battle->is_finished())
        battle->submit(battle::BattleCommand::end_standby());
    EXPECT_EQ(battle->result()->winner, battle::Side::PLAYER);
    return battle;
}

TEST(Course, WhatWasWonStaysWonWheneverTheGameIsClosed)
{
    Road road({NodeKind::BATTLE});
    const auto packs = std::make_shared<PackConfig>(*road.data->packs);
    // With a sure chance the mark slot has to turn up on the way, which the last line of the test
    // relies on.
    packs->mark_slot.normal_chance = 100;
    const auto data = std::make_shared<RunData>(*road.data);
    data->packs = packs;
    road.data = data;
    road.start();
    road.choose(road.run->core().map.offers[0]);
    // The battle lives until the end of this statement, so the answer must be done with it by
    // then.
    road.run->answer({.battle = win(road, "c_0001").get()});
    // A result is not told twice, and whoever chose a card chooses again.
    const std::map<std::string, std::string> instead{
        {"BattleSettled", "RewardRow"}, {"PackTaken", "PackOpen"}, {"DeckPick", "SlotRolled"}};
    std::string seen;
    while (!road.run->now().as<MapOpen>()) {
        const Moment& now = road.run->now();
        const std::string scene = now.scene.name();
        seen += scene + " ";
        const Json saved = road.saved;
        // At every scene a second session is opened from the last save and must show the same
        // scene, or the one listed in its place. It may save as well, so the document is put back
        // before the first session goes on.
        const auto again = road.resume(saved);
        ASSERT_TRUE(again);
        const auto shown = instead.find(scene);
        EXPECT_EQ(again->now().scene.name(), shown == instead.end() ? scene : shown->second);
        road.saved = saved;
        Answer answer;
        // The fewest picks allowed, from the front of the options, are enough to get past any
        // scene here.
        for (int i = 0; i < now.least; ++i)
            answer.picks.push_back(now.options[size_t(i)].pick);
        ASSERT_EQ(road.run->answer(answer), AnswerError::NONE);
    }
    EXPECT_NE(seen.find("SlotRolled"), std::string::npos) << seen;
}

TEST(Course, AGodRemembersWhoNeededHerLight)
{
    for (const bool blessed : {true, false}) {
        SCOPED_TRACE(blessed);
        Road road;
        road.run = road.resume(road.at_gate());
        while (!road.run->now().as<BattleDue>()) {
            const Moment& now = road.run->now();
            Answer first;
            for (int i = 0; i < now.least; ++i)
                first.picks.push_back(now.options[size_t(i)].pick);
            ASSERT_EQ(road.run->answer(first), AnswerError::NONE);
        }
        // The card the god hands to her challenger is what decides the blessing. The other round
        // plays a common card in its place and must end unblessed.
        const std::string gift =
            road.data->battle->cards.card(road.data->god_floor->challenger_cards[0])->id;
        const auto battle = win(road, blessed ? gift : "c_0001");
        // The run hears of the battle while it is still due. A resume at this point has to lead
        // back to the battle and not to the talk before it.
        road.run->battle_moved(*battle);
        EXPECT_TRUE(road.resume(Json(road.saved))->now().as<BattleDue>()) << "she has spoken";
        road.run->answer({.battle = battle.get()});
        const auto& praise = road.run->now().as<BattleSettled>()->evaluation.items;
        // The gods' floor lies behind three others and so counts as the fourth.
        EXPECT_TRUE(std::any_of(praise.begin(), praise.end(), [](const auto& item) {
            return item.id == "floor" && item.detail == "4階層";
        }));
        // From here the run knows the battle only through the document, so both the victory and
        // the blessing must have been saved with it.
        road.run = road.resume(Json(road.saved)); // closed at the sight of the victory
        ASSERT_TRUE(road.run);
        while (!road.run->over())
            road.run->answer({});
        EXPECT_EQ(road.run->core().end->god_result, "slain");
        EXPECT_EQ(road.run->core().end->blessed, blessed);
    }
}

TEST(Course, WithoutAGodTheTaleIsToldAllTheSame)
{
    Road road;
    const auto data = std::make_shared<RunData>(*road.data);
    // With no gods to choose from, the same document that opens the gate in the other tests leads
    // straight to the end, and the run still counts as cleared.
    data->god_floor = std::make_shared<GodFloor>();
    road.data = data;
    road.run = road.resume(road.at_gate());
    ASSERT_TRUE(road.run && road.run->over());
    EXPECT_TRUE(road.run->core().end->cleared);
}
