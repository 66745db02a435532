/*
 * Adds the screens met on the way through a run to the list of samples: map, gate, talk, rest,
 * quests and alert. Most rows hand changes to `show`, which merges them into a save, resumes a run
 * from it in a SampleRun and lets an Asker put the run's current moment, or another one, to the
 * view. Both are nodes of the page, the run first, since the view is made with a reference to its
 * core. The rows reach `Samples::all()` through the constructor of ROAD, while the program starts.
 */
#include "base/format.h"
#include "samples/sample_run.h"
#include "samples/samples.h"

#include "run/map/alert_system.h"
#include "run/map/god_floor.h"
#include "run/map/map_generator.h"
#include "run/map/map_scenes.h"
#include "run/state/run_save.h"
#include "ui/app.h"
#include "ui/news/alert_bulletin.h"
#include "ui/news/quest_popup.h"
#include "ui/run/boss_popup.h"
#include "ui/run/floor_cleared_view.h"
#include "ui/run/god_gate_view.h"
#include "ui/run/god_talk_view.h"
#include "ui/run/map_view.h"
#include "ui/run/rested_view.h"

#include <nlohmann/json.hpp>

using namespace kit;
using namespace ui;
using namespace run;

namespace {

/// A run to show, as long as the page is there.
class SampleRun : public Control {
public:
    explicit SampleRun(const Json& changes) : run_(sample_run(changes)) {}
    const RunCore& core() const { return run_->core(); }
    const Moment& now() const { return run_->now(); }
    // Moves the run on, so a moment copied from `now()` before this is out of date. Whether the
    // session took the answer is not looked at.
    void answer(const Answer& answer) { run_->answer(answer); }

private:
    std::unique_ptr<RunSession> run_;
};

/// Shows the view what the run asks, or another scene.
template <class View> class Asker : public Control {
public:
    Asker(const RunCore& core, Moment moment) : moment_(std::move(moment)), view_(add<View>(core))
    {
        fill();
        view_.fill();
    }
    View& view() { return view_; }

protected:
    // The constructor only makes the view; the question is put from here, as a task of this node.
    void build() override { start(ask()); }

private:
    // The answer goes nowhere: whatever is clicked, the run stays where it is and the view is not
    // asked again.
    Task<> ask() { co_await view_.ask(moment_); }

    // A copy of its own, since the question can still be open long after `show` has returned.
    Moment moment_;
    View& view_;
};

// Without a moment the view is asked what the run itself asks now. A given moment replaces that
// for the view alone: the run behind it stays at its own, so the changes must still set whatever
// the view reads from the core.
template <class View>
View& show(SamplePage& page, const Json& changes, std::optional<Moment> moment = std::nullopt)
{
    SampleRun& run = page.add<SampleRun>(changes);
    page.has_no_way_out();
    return page.add<Asker<View>>(run.core(), moment ? *moment : run.now()).view();
}

template <class Scene> Moment shown(Scene scene)
{
    return {.scene = std::move(scene), .least = 0, .most = 0};
}

// The save is at map 3 already while the map in it is still number 2: the run stands between the
// two. Three beaten bosses go with index 3, as one goes with index 1 in "floor_cleared".
const Json AT_GATE{{"phase", RunSave::PHASE_GOD_GATE},
                   {"map_index", 3},
                   {"map", {{"map_index", 2}}},
                   {"run", {{"defeated_bosses", {"e_0003", "e_0014", "e_0024"}}}}};
const Json WITH_A_GOD{
    {"map_index", 3},
    {"map", {{"map_index", 3}}},
    {"run", {{"final_god", "god_luck"}, {"defeated_bosses", {"e_0003", "e_0014", "e_0024"}}}}};

const Samples ROAD = {
    {"map",
     [](SamplePage& page) {
         show<MapView>(page, offers({{{"kind", "battle"}, {"enemy_id", "e_0001"}},
                                     {{"kind", "event"}, {"event_id", "sleepless_statue"}},
                                     {{"kind", "shop"}, {"shop_type", "curio"}}}));
     }},
    {"map_full",
     [](SamplePage& page) {
         Json document =
             offers({{{"kind", "battle"}, {"enemy_id", "e_0002"}, {"emergency", "em_nest"}},
                     {{"kind", "elite"}, {"enemy_id", "e_0101"}, {"emergency", "em_guests"}},
                     {{"kind", "rest"}},
                     {{"kind", "shop"}, {"shop_type", "legend"}},
                     {{"kind", "event"}, {"event_id", "paper_fish"}}});
         // The document has no "run" yet: the first access makes it, the missing list counts as
         // size 0, and the first push_back turns it into an array. Once twelve are in, the rest
         // are passed over. When the save is patched, this list replaces the three relics of
         // sample_run() as a whole.
         for (const battle::RelicDef* relic : app().data->cards.relics().all())
             if (document["run"]["relic_ids"].size() < 12)
                 document["run"]["relic_ids"].push_back(relic->id);
         document["run"]["money"] = 12345;
         MapView& view = show<MapView>(page, document);
         // Emits the signal by hand, as no pointer moves here. The road is looked up after a
         // moment rather than at once, because the view is asked only when the Asker is built.
         view.after(.1, [&view] { dynamic_cast<RoadView&>(*view.find("road")).pointed.emit(2); });
     }},
    {"map_boss",
     [](SamplePage& page) {
         show<MapView>(page, offers({{{"kind", "boss"}, {"enemy_id", "e_0003"}}}));
     }},
    {"map_after_shop",
     [](SamplePage& page) {
         // Does not go through `show`, because the run must move on before its moment is read.
         // offers() puts the start at index 0, so the shop is node 1, the one picked here; the
         // empty answer after it picks nothing.
         SampleRun& run = page.add<SampleRun>(offers({{{"kind", "shop"}, {"shop_type", "curio"}}}));
         run.answer({.picks = {{1}}});
         run.answer({});
         page.has_no_way_out();
         page.add<Asker<MapView>>(run.core(), run.now());
     }},
    {"map_rush",
     [](SamplePage& page) {
         RunMap map;
         map.config = RunData::load(app().data)->map;
         map.nodes.front().row = 6; // the next step may be one
         // Tries one seed after another until the offers of this map are a rush. The bound ends
         // the search: if no seed below 1000 does it, 1000 is taken unchecked.
         while (!MapGenerator::offers_are_rush(map) && map.seed < 1000)
             ++map.seed;
         Json document = offers({{{"kind", "battle"}, {"enemy_id", "e_0001"}},
                                 {{"kind", "elite"}, {"enemy_id", "e_0003"}},
                                 {{"kind", "battle"}, {"enemy_id", "e_0002"}}});
         // The run is resumed from the document, not from `map`, so the seed that was found has to
         // be carried over together with the row it was found for. That row, 6, replaces the 5
         // which offers() gives the start.
         document["map"]["seed"] = map.seed;
         document["map"]["nodes"][0]["row"] = map.nodes.front().row;
         for (const auto& [id, tier] : {std::pair{"q_evolve_3", "easy"}, {"q_combo_2", "hard"}})
             document["run"]["quests"].push_back({{"id", id},
                                                  {"tier", tier},
                                                  {"value", 2},
                                                  {"count", 3},
                                                  {"done", true},
                                                  {"claimed", true}});
         document["run"]["quest_floor"] = 0;
         show<MapView>(page, document);
     }},
    {"map_god",
     [](SamplePage& page) {
         Json document = offers({{{"kind", "boss"}, {"enemy_id", "e_0301"}}});
         document["map"]["map_index"] = 3;
         // A merge goes down into "map" and sets the index there, so the boss offered above stays.
         // Assigning the map of WITH_A_GOD would drop the nodes.
         document.merge_patch(WITH_A_GOD);
         show<MapView>(page, document);
     }},
    {"map_enemy",
     [](SamplePage& page) {
         Json document =
             offers({{{"kind", "battle"}, {"enemy_id", "e_0002"}, {"emergency", "em_guests"}},
                     {{"kind", "elite"}, {"enemy_id", "e_0101"}}});
         document["run"]["contracts"] = {"ct_0001", "ct_0012", "ct_0016", "ct_0020"};
         MapView& view = show<MapView>(page, document);
         view.after(.1, [&view] { dynamic_cast<RoadView&>(*view.find("road")).asked.emit(1); });
     }},
    {"map_boss_info",
     [](SamplePage& page) {
         // The popup is opened on the page without a view behind it, and the SampleRun keeps its
         // core alive. Neither leaves_by() nor has_no_way_out() is called, so the page counts as
         // left once no overlay among its children is open.
         SampleRun& run = page.add<SampleRun>(Json{{"map_index", 1},
                                                   {"map", {{"map_index", 1}}},
                                                   {"run", {{"defeated_bosses", {"e_0003"}}}}});
         open_boss_info(page, run.core());
     }},
    {"map_start", [](SamplePage& page) { show<MapView>(page, Json::object()); }},
    {"god_gate", [](SamplePage& page) { show<GodGateView>(page, AT_GATE); }},
    {"god_choice",
     [](SamplePage& page) {
         GodGateView& view = show<GodGateView>(page, AT_GATE);
         view.after(.1, [&view] {
             // If there is no such button, find() or the cast gives null and the gate just stays
             // as it is.
             if (auto* button = dynamic_cast<Button*>(view.find("challenge")))
                 button->press();
         });
     }},
    {"god_talk", [](SamplePage& page) { show<GodTalkView>(page, WITH_A_GOD, shown(GodTalk{})); },
     4},
    {"floor_cleared",
     [](SamplePage& page) {
         show<FloorClearedView>(page,
                                {{"map_index", 1},
                                 {"map", {{"map_index", 1}}},
                                 {"run", {{"defeated_bosses", {"e_0003"}}}}},
                                shown(FloorCleared{}));
     }},
    {"rested", [](SamplePage& page) { show<RestedView>(page, Json::object(), shown(Rested{9})); }},
    {"quests_done",
     [](SamplePage& page) {
         // The texts of the rewards are written out here, apart from the flag: whoever changes
         // `relic_pack` must change `reward_text` with it.
         page.add<QuestPopup>(std::vector<QuestClaim>{
             {.tier = QuestTier::EASY,
              .text = format_named(tr("1ターンに敵を{value}体倒して勝つ"), {{"value", 3}}),
              .reward_text = "◎20"},
             {.tier = QuestTier::HARD,
              .text = tr("中ボスに、本体にダメージを受けずに勝つ"),
              .reward_text = "◎90 + " + tr("遺物パック"),
              .relic_pack = true}});
         page.has_no_way_out();
     }},
    {"alert_battle",
     [](SamplePage& page) {
         // Kept in the app and not in the page, so it does not go away with this sample.
         app().run_data = RunData::load(app().data);
         std::vector<AlertBulletin::Buff> buffs;
         RunState state = RunState::create(app().data->cards, "ch_0001", {"c_0001"});
         app().run_data->alert->add_points(state, 40);
         for (const AlertBuff& buff : state.alert_buffs)
             buffs.push_back({buff.name, buff.level, buff.text, tr("常時")});
         page.leaves_by(page.add<AlertBulletin>(nullptr, std::move(buffs)).closed);
     }},
    {"alert_rise",
     [](SamplePage& page) {
         const std::shared_ptr<const RunData> data = RunData::load(app().data);
         RunState state = RunState::create(data->battle->cards, "ch_0001", {"c_0001"});
         state.alert_seed = 3;
         // These points only prepare the ground and their change is dropped. The bulletin gets the
         // change of the second call alone, so it starts from what the first has left.
         data->alert->add_points(state, 30);
         const AlertChange rise = data->alert->add_points(state, 45);
         page.add<AlertBulletin>(
             *data, state,
             AlertBulletin::Rise{rise.before_points, rise.after_points, rise.new_buffs});
         page.has_no_way_out();
     },
     5},
};

} // namespace
