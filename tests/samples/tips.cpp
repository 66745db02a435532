/*
 * Shows each tip over the screen it belongs to. At home, at the sortie, on the bulletin and on the
 * result, the sample puts the tip up itself with say(). In a run, in_run() waits until the
 * RunScreen reports that the tip is due, so the save, the part or the battle has to be such that
 * this happens. The functions that return a maker do so because the table is filled at the start
 * of the program, before there is an app to load data from.
 */
#include "run/events/event_visit.h"
#include "run/rewards/battle_scenes.h"
#include "run/rewards/reward_scenes.h"
#include "run/state/run_save.h"
#include "samples/sample_player.h"
#include "samples/sample_run.h"
#include "samples/samples.h"
#include "tutorial/tutorial_lessons.h"
#include "ui/game/run_screen.h"
#include "ui/game/tip_places.h"
#include "ui/home/character_select_view.h"
#include "ui/home/home_view.h"
#include "ui/look/navi_tip.h"
#include "ui/news/alert_bulletin.h"
#include "ui/records/run_result_view.h"

using namespace kit;
using namespace ui;
using namespace run;

namespace {

constexpr const char* NAVI = "assets/ui/navi.png";

/// Said over that screen. `page` is the one that shows.
void say(SamplePage& sample, Control& screen, const std::string& id, int page = 0)
{
    const auto tutorial = tutorial::TutorialLessons::load(app().data);
    NaviTip& tip = sample.add<NaviTip>(tutorial.tips().at(id), NAVI);
    // Both functions are kept by the tip and hold the screen by reference, so the screen must stay
    // as long as the tip does. The id is copied.
    tip.depth(200).points_at([id, &screen](int at) { return tip_place(id, at, screen); });
    tip.stands_above([id, &screen] { return tip_buttons(id, screen); });
    // One step for each page, .1 seconds apart: for page 1 a single one at .1, for page 2 another
    // at .2.
    for (int i = 0; i < page; ++i)
        tip.after(.1 * i + .1, [&tip] { tip.advance(); });
    // Must come after the last step above. That holds up to page 5, whose last step is at .5.
    tip.after(.6, [&tip] { tip.tap(); });
}

std::function<void(SamplePage&)> at_home(const char* id, int page = 0)
{
    return [id, page](SamplePage& sample) {
        // One charm more than fits, as "charm_over" needs it; the other tips at home share this
        // state. The text is translated when the sample opens, so it follows the language set by
        // then.
        HomeView& home = sample.add<HomeView>(HomeState{.charms = 101,
                                                        .max_charms = 100,
                                                        .shop_money = 40,
                                                        .invitation = tr("クリックで次へ"),
                                                        .navi_picture = NAVI});
        // A press on these has a listener but leads nowhere, so the home stays.
        for (Signal<>* signal : {&home.sortie_pressed, &home.shop_pressed, &home.prepare_pressed,
                                 &home.charms_pressed, &home.tutorial_pressed})
            signal->connect([] {});
        sample.has_no_way_out();
        say(sample, home, id, page);
    };
}

/// When the run itself thinks that it is time.
void in_run(SamplePage& sample, std::unique_ptr<RunSession> run, const std::string& id,
            int page = 0)
{
    RunScreen& screen = sample.add<RunScreen>(std::move(run));
    screen.fill();
    screen.tip_due.connect(&sample, [&sample, &screen, id, page](const std::string& due) {
        // Other tips that come due on the way are passed over. The search for the pointer keeps a
        // second report from putting the same tip over the first.
        if (due == id && !sample.find("pointer"))
            say(sample, screen, id, page);
    });
    sample.has_no_way_out();
}

std::function<void(SamplePage&)> in_run(const char* id, const Json& changes, int page = 0)
{
    // The run is made only when the sample opens. The changes are copied in, so each opening
    // starts from the same save.
    return
        [id, changes, page](SamplePage& sample) { in_run(sample, sample_run(changes), id, page); };
}

std::function<void(SamplePage&)> in_part(const char* id, RunSession::Part part)
{
    return [id, part = std::move(part)](SamplePage& sample) {
        // The part is copied into the session, not moved, since the same maker is called again for
        // other sizes and languages.
        const auto data = RunData::load(app().data);
        RunState state = RunState::create(data->battle->cards, "ch_0001", {"c_0001", "c_2001"});
        in_run(sample, RunSession::rehearse(data, std::move(state), part), id);
    };
}

/// A battle after some turns in which nothing was played.
std::function<void(SamplePage&)> in_battle(const char* id, Json enemy, int turns,
                                           void (*change)(battle::Balance&))
{
    return in_part(id, [enemy, turns, change](RunCore& core) -> run::Flow<> {
        const std::shared_ptr<const battle::BattleData>& data = core.data->battle;
        // A copy, because `change` may write to it: the balance in the loaded data is shared with
        // other battles.
        const auto balance = std::make_shared<battle::Balance>(data->balance);
        change(*balance);
        const auto setup = std::make_shared<battle::BattleSetup>();
        setup->data = data;
        setup->balance = balance;
        setup->enemy = battle::read_enemy(enemy, *data);
        setup->stats.max_hp = 60;
        setup->player_deck =
            battle::BattleSetup::deck_from_ids({"c_0001", "c_0002", "c_0003", "c_2001", "c_2003"});
        setup->rng_seed = 4;
        const auto commands = std::make_shared<Json>(Json::array());
        // Each command ends one standby, and together they are handed over as what has been played
        // so far. With 0 turns the list is empty and the battle is at its start.
        for (int i = 0; i < turns; ++i)
            commands->push_back(battle::BattleCommand::end_standby().to_json());
        Moment moment{.scene = BattleDue{.setup = setup, .label = "-", .commands = commands},
                      .least = 0};
        co_await core.ask(moment);
    });
}

// Puts one unit into each column given, in that order. The turn comes from how many are listed
// already, five to a turn: with seven columns, places 0 to 4 are announced on turn 1 and places 5
// and 6 on turn 2. The four of the default all come on turn 1.
Json enemy(const char* unit, std::vector<int> columns = {2, 1, 3, 2})
{
    Json record{
        {"id", "e_0001"}, {"name", "灯喰い蛾"}, {"hp_bars", {30}}, {"spawns", Json::array()}};
    for (const int column : columns)
        record["spawns"].push_back({{"announce_turn", record["spawns"].size() / 5 + 1},
                                    {"column", column},
                                    {"card_id", unit}});
    return record;
}

// Two bars instead of one, so that the first can be broken while the enemy lives on.
Json with_bars(Json enemy)
{
    enemy["hp_bars"] = {16, 20};
    return enemy;
}

// Stands for no change. in_battle() calls its function without asking, so null will not do.
void as_ever(battle::Balance&) {}

// Samples in a run get more seconds than the usual 1.5: the screen has to reach the moment of the
// tip first, and say() then needs its own .6.
const Samples TIPS = {
    {"tip_welcome", at_home("welcome")},
    {"tip_welcome_2", at_home("welcome", 1)},
    {"tip_charm_over", at_home("charm_over")},
    {"tip_home_return", at_home("home_return")},
    {"tip_sortie",
     [](SamplePage& sample) {
         SamplePlayer& player = sample.add<SamplePlayer>(24);
         auto& view = sample.add<CharacterSelectView>(player.data, player.profile);
         sample.has_no_way_out();
         say(sample, view, "sortie");
     }},
    {"tip_map", in_run("map", offers({{{"kind", "battle"}, {"enemy_id", "e_0001"}},
                                      {{"kind", "event"}, {"event_id", "sleepless_statue"}},
                                      {{"kind", "shop"}, {"shop_type", "curio"}}}))},
    {"tip_map_2", in_run("map", offers({{{"kind", "rest"}}, {{"kind", "rest"}}}), 1)},
    {"tip_elite", in_run("elite", offers({{{"kind", "battle"}, {"enemy_id", "e_0001"}},
                                          {{"kind", "elite"}, {"enemy_id", "e_0101"}}}))},
    {"tip_card_pack",
     in_run("card_pack", {{"phase", RunSave::PHASE_REWARD},
                          {"reward", {{"seed", 77}, {"quest_packs", {"elite"}}}}}),
     5},
    {"tip_lucky_slot",
     in_part("lucky_slot",
             [](RunCore& core) -> run::Flow<> {
                 // Asked a single time, with nothing but taking or declining on offer.
                 Moment moment{.scene = SlotRolled{.mark = "slayer"},
                               .options = {{.pick = {0, Act::TAKE}}},
                               .may_decline = true};
                 co_await core.ask(moment);
             }),
     6},
    {"tip_blessing",
     in_part("blessing",
             [](RunCore& core) -> run::Flow<> {
                 const EventDef& event = *core.data->events->find("blessing_lamps");
                 // The visit is a temporary, but it lives until the whole co_await is done, so
                 // play() can use it to the end.
                 co_await EventVisit(core, event, 5).play();
             }),
     4},
    {"tip_alert",
     [](SamplePage& sample) {
         // The bulletin is made without a run screen, so nothing reports the tip as due and it is
         // said directly.
         const std::shared_ptr<const RunData> data = RunData::load(app().data);
         RunState state = RunState::create(data->battle->cards, "ch_0001", {"c_0001"});
         state.alert_seed = 3;
         const AlertChange rise = data->alert->add_points(state, 45);
         AlertBulletin& bulletin = sample.add<AlertBulletin>(
             *data, state,
             AlertBulletin::Rise{rise.before_points, rise.after_points, rise.new_buffs});
         sample.has_no_way_out();
         say(sample, bulletin, "alert");
     },
     4},
    {"tip_break", in_battle("break", with_bars(enemy("m_0001")), 0, as_ever), 8},
    {"tip_threat_aura", in_battle("threat_aura", enemy("m_0053"), 1, as_ever), 8},
    {"tip_rear_prep",
     in_battle("rear_prep", enemy("m_0100", {0, 1, 2, 3, 4, 2, 1}), 2,
               [](battle::Balance& balance) { balance.rear_shift_fails = 1; }),
     8},
    {"tip_game_ender",
     in_battle("game_ender", enemy("m_0100"), 1,
               [](battle::Balance& balance) { balance.game_ender.turn = 3; }),
     8},
    {"tip_fatigue", in_battle("fatigue", enemy("m_0100"), 2, as_ever), 8},
    {"tip_run_end",
     [](SamplePage& sample) {
         RunResultView::Options result{.money_gained = 320, .money_total = 1600};
         // Four charms, each with a uid of its own and dashes for the texts.
         for (int uid = 1; uid < 5; ++uid)
             result.charms.push_back({.uid = uid, .name = "-", .skill = "-", .effects = "-"});
         say(sample, sample.add<RunResultView>(std::move(result)), "run_end");
         sample.has_no_way_out();
     },
     3},
};

} // namespace
