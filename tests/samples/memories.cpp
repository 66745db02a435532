/*
 * Fills the records view with an invented past of 0, 8 or 50 runs and opens it on a chosen tab.
 * The runs are generated from their index, so the same count gives the same heroes, results and
 * scores as long as the game data is the same. Each run goes into the ranking, the lifetime totals
 * and the history, which the view then reads together with the profile. The page control holds all
 * of this, since the view is built on references to it.
 */
#include "i18n/read_table.h"
#include "samples/samples.h"
#include "ui/app.h"
#include "ui/records/records_view.h"

#include <nlohmann/json.hpp>

using namespace kit;
using namespace ui;

namespace {

/// A save in which much, or nothing, has happened.
struct Memories {
    explicit Memories(int runs)
        : profile(std::make_shared<charm::CharmDefs>()),
          history(profile::RunHistory::load_from("")),
          ranking(profile::RunRanking::load_from("", &history))
    {
        const battle::BattleData& data = *app().data;
        for (int i = 0; i < runs; ++i) {
            // Cycles through the first three characters, so the data must hold at least three.
            const battle::Character& hero = *data.cards.characters().all()[size_t(i % 3)];
            // True for i = 7, 15, 23 and so on: one run in eight. Eight runs therefore just reach
            // the first such win, and fifty contain six.
            const bool slain = i % 8 == 7; // a god
            profile::RunRecord run{
                .id = history.take_id(),
                .date = 1'790'000'000 + 86'400 * int64_t(i),
                .character_id = hero.id,
                .character_name = hero.name,
                .difficulty_name = tr("星夜"),
                .title_override = slain ? "神も笑った夜" : "",
                .badge = slain ? "灯りを借りずに" : "",
                .cleared = slain || i % 3 == 0,
                .floors_reached = 1 + i % 3,
                .steps = 4 + i % 10,
                .steps_total = 14,
                .play_usec = 2'400'000'000 - 90'000'000 * int64_t(i % 20),
                .time_split = {{"battle", 1'300'000'000}, {"map", 240'000'000}},
                .floor_usec = {900'000'000, 640'000'000},
                .battle_times = base::JsonBox(Json::array({{{"usec", 110'000'000}, {"turns", 6}}})),
                .score = 4200 - 310 * i % 3700,
                .score_items = {{"戦闘の評価", 1627, "11勝"}, {"進んだ距離", 420, "42歩"}},
                .stats = {{"battles", 12},
                          {"battles_won", 11},
                          {"enemies_killed", 88},
                          {"damage_dealt", 1240},
                          {"money_earned", 1650},
                          {"max_hit", 31},
                          {"turns", 71},
                          {"overkill", 44},
                          {"evolves", 19},
                          {"cards_played", 210},
                          {"rank_s", 2}},
                .alert_points = 60,
                .relics = {"r_0001", "r_0012"}};
            // Takes the first cards of the hero's class, in data order, up to 14; a class with
            // fewer gives a smaller deck, which is why deck_size is read from the result.
            for (const battle::CardDef* card : data.cards.cards())
                if (card->class_id == hero.class_id && run.deck.size() < 14) {
                    run.deck.push_back({.card_id = card->id});
                    // The right side is evaluated before the new key is inserted, so the first
                    // cards get 3, 10 and 6 uses; the remainder keeps every value between 3 and
                    // 13.
                    run.card_uses[card->id] = 3 + int(run.card_uses.size()) * 7 % 11;
                }
            run.deck_size = int(run.deck.size());
            run.card_picks = run.card_offers = run.card_uses;
            // The ranking and the lifetime totals must take the run first, because the history
            // moves it away.
            ranking.add(run);
            profile::RunRecord::add_lifetime(*profile.lifetime, run);
            history.add(std::move(run));
        }
        profile.rank_points = 340 * runs;
        if (runs > 10) // a shared save may bring any name
            profile.player_name = profile.player_title = std::string(200, 'M');
    }

    profile::PlayerProfile profile;
    // Declared before the ranking, whose initializer takes this object's address; members are
    // built in order of declaration.
    profile::RunHistory history;
    profile::RunRanking ranking;
    // Both tables are dereferenced unchecked, so they have to be readable. The ranks are read with
    // the difficulties as their context.
    profile::PlayerRank ranks = *i18n::read_table<profile::PlayerRank>(
        "player_rank.json", *i18n::read_table<run::RunDifficulty>("difficulty.json"));
};

class Page : public Control {
public:
    Page(int runs, const std::string& tab)
        : memories_(runs),
          view_(add<RecordsView>(RecordsView::Options{memories_.profile, memories_.history,
                                                      memories_.ranking, memories_.ranks}))
    {
        fill();
        after(.1, [this, tab] { view_.show_tab(tab); });
    }
    RecordsView& view() { return view_; }

private:
    // Must stay above view_, which is built from references into it.
    Memories memories_;
    RecordsView& view_;
};

void open(SamplePage& page, int runs, const char* tab)
{
    page.leaves_by(page.add<Page>(runs, tab).view().back_pressed);
}

const Samples MEMORIES = {
    {"records_runs", [](SamplePage& page) { open(page, 8, "sorties"); }},
    {"records_rank", [](SamplePage& page) { open(page, 8, "rank"); }},
    {"records_best", [](SamplePage& page) { open(page, 8, "best"); }},
    {"records_heroes", [](SamplePage& page) { open(page, 8, "achievements"); }},
    {"records_runs_full", [](SamplePage& page) { open(page, 50, "sorties"); }},
    {"records_rank_full", [](SamplePage& page) { open(page, 50, "rank"); }},
    {"records_best_full", [](SamplePage& page) { open(page, 50, "best"); }},
    {"records_heroes_full", [](SamplePage& page) { open(page, 50, "achievements"); }},
    {"records_none", [](SamplePage& page) { open(page, 0, "sorties"); }},
    {"records_none_rank", [](SamplePage& page) { open(page, 0, "rank"); }},
    {"records_none_heroes", [](SamplePage& page) { open(page, 0, "achievements"); }},
    {"records_none_best", [](SamplePage& page) { open(page, 0, "best"); }},
};

} // namespace
