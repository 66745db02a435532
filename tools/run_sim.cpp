// How often runs end where they should, and what they pay: whole runs by a beginner and by a better
// player, for each hero. Each sets out from a profile with the charms that are usual at its level.
//
//     run_sim [--runs N] [--seed N] [--processes N] [--level easy|normal|hard|trial]
//             [--contracts ID,ID] [--cards ID,ID]

#include "base/text.h"
#include "players/beginner.h"
#include "players/better_player.h"
#include "players/own_folder.h"
#include "players/road_policy.h"
#include "profile/run_closing.h"
#include "profile/run_start.h"
#include "profile/save_slots.h"
#include "profile/sortie_plan.h"
#include "run/map/map_config.h"

#include <array>
#include <sys/wait.h>
#include <unistd.h>

using namespace run;
using battle::Rarity;

namespace {

/// What players wear by the time they choose a level.
const std::map<std::string, std::vector<charm::Charm>> USUAL_CHARMS{
    {"easy",
     {{.rarity = Rarity::LEGEND, .effects = {{"initial_ap", 2}}},
      {.rarity = Rarity::GOLD, .effects = {{"initial_draw", 1}}},
      {.rarity = Rarity::GOLD, .effects = {{"max_hp", 10}, {"heal_win", 1}}}}},
    {"normal",
     {{.rarity = Rarity::GOLD, .effects = {{"initial_ap", 1}}},
      {.rarity = Rarity::SILVER, .effects = {{"max_hp", 5}}},
      {.rarity = Rarity::SILVER, .effects = {{"heal_win", 1}}}}},
    {"hard", {{.rarity = Rarity::SILVER, .effects = {{"max_hp", 3}}}}},
    {"trial", {}},
};

struct Choices {
    std::string level = "normal";
    std::vector<std::string> contracts, cards;
};

constexpr int FLOORS = 4, KINDS = 3; // normal, elite, boss; the gods stand last

/// Plain sums, so that processes can hand them over and add them up.
struct Sums {
    double runs = 0, floor1 = 0, cleared = 0, slain = 0;
    double paid = 0, charms = 0, score = 0, rank_points = 0;
    struct Fights {
        double count = 0, won = 0, turns = 0, hp_lost = 0;
    } fights[FLOORS][KINDS];
    struct Floor {
        double ends = 0, money = 0, deck = 0, relics = 0, alert = 0;
    } floors[FLOORS];

    void add(const Sums& other)
    {
        static_assert(sizeof(Sums) % sizeof(double) == 0);
        auto* mine = reinterpret_cast<double*>(this);
        const auto* others = reinterpret_cast<const double*>(&other);
        for (size_t i = 0; i < sizeof(Sums) / sizeof(double); ++i)
            mine[i] += others[i];
    }
};

class Simulation {
public:
    Simulation(const profile::ProfileData& data, const Choices& choices, std::string hero,
               bool better)
        : data_(data), choices_(choices), hero_(std::move(hero)), better_(better)
    {
    }

    Sums play(int first, int count)
    {
        for (int i = first; i < first + count; ++i)
            play_run(i);
        return sums_;
    }

private:
    void play_run(int seed)
    {
        base::repeat_chance(uint64_t(seed));
        profile::PlayerProfile player = prepared_player();
        const auto run =
            RunSession::create(data_.run, profile::run_start(data_, player, hero_), nullptr);
        const RunCore& core = run->core();
        int floor = 0;
        for (int steps = 0; !run->over() && steps < 3000; ++steps) {
            if (core.map_index != floor)
                end_floor(core, floor);
            floor = core.map_index;
            players::take_step(*run, [&](battle::BattleSession& battle, const BattleDue& due) {
                fight(battle, due, core);
            });
        }
        ++sums_.runs;
        sums_.floor1 += core.map_index > 0;
        sums_.cleared += core.on_god_floor();
        sums_.slain += core.end && core.end->god_result == "slain";

        base::Random random{uint64_t(seed)};
        const profile::RunClosing closing = profile::close_run(data_, player, core, random);
        sums_.paid += closing.payment.shop_money;
        sums_.charms += double(closing.payment.drops.size());
        sums_.score += get_int(*closing.record, "score");
        sums_.rank_points += player.rank_points;
        profile::SaveSlots::remove(1); // the next one begins anew
    }

    profile::PlayerProfile prepared_player() const
    {
        profile::PlayerProfile player(data_.charms, profile::SaveSlots::profile_path(1));
        player.difficulty_id = choices_.level;
        player.contracts = choices_.contracts;
        int slot = 0;
        for (charm::Charm charm : USUAL_CHARMS.at(choices_.level)) {
            charm.uid = player.take_uid();
            player.add_charm(charm);
            player.equip(hero_, slot++, charm.uid);
        }
        for (const std::string& id : choices_.cards)
            player.add_card(id);
        profile::SortiePlan plan(data_, player, hero_);
        for (const std::string& id : choices_.cards)
            plan.add_custom_card(id);
        if (const std::string reason = plan.block_reason(); !reason.empty()) {
            std::printf("%s\n", reason.c_str());
            std::_Exit(1);
        }
        return player;
    }

    void end_floor(const RunCore& core, int floor)
    {
        Sums::Floor& figures = sums_.floors[std::min(floor, FLOORS - 1)];
        ++figures.ends;
        figures.money += core.state.money;
        figures.deck += double(core.state.deck.size());
        figures.relics += double(core.state.relic_ids.size());
        figures.alert += double(core.state.alert_buffs->size());
    }

    void fight(battle::BattleSession& battle, const BattleDue& due, const RunCore& core)
    {
        const int hp = battle.state().player_hero.hp;
        players::Beginner beginner;
        players::BetterPlayer better;
        while (!battle.is_finished())
            better_ ? better.play_turn(battle) : beginner.play_turn(battle);
        const battle::BattleResult& result = *battle.result();
        const int kind = due.kind == "elite" ? 1 : due.kind == "boss" || due.is_final() ? 2 : 0;
        Sums::Fights& fights = sums_.fights[std::min(core.map_index, FLOORS - 1)][kind];
        ++fights.count;
        fights.won += result.winner == battle::Side::PLAYER;
        fights.turns += result.turns;
        fights.hp_lost += std::max(0, hp - std::max(0, result.player_hp_after));
    }

    const profile::ProfileData& data_;
    const Choices& choices_;
    std::string hero_;
    bool better_;
    Sums sums_;
};

/// Chance has one source in a program, so each part of the runs gets a program of its own.
Sums play_side_by_side(Simulation& simulation, int runs, int seed, int processes)
{
    Sums sums;
    std::vector<int> pipes;
    for (int i = 0; i < processes; ++i) {
        const int first = runs * i / processes, last = runs * (i + 1) / processes;
        int ends[2];
        if (pipe(ends) != 0)
            std::exit(1);
        if (fork() == 0) {
            bool written = false;
            {
                const players::OwnFolder folder;
                const Sums mine = simulation.play(seed + first, last - first);
                written = write(ends[1], &mine, sizeof mine) == sizeof mine;
            }
            std::_Exit(!written);
        }
        close(ends[1]);
        pipes.push_back(ends[0]);
    }
    for (const int end : pipes) {
        Sums part;
        if (read(end, &part, sizeof part) != sizeof part) {
            std::printf("run_sim: a part of the runs broke off\n");
            std::exit(1);
        }
        close(end);
        sums.add(part);
    }
    while (wait(nullptr) > 0) {}
    return sums;
}

double percent(double part, double whole)
{
    return whole > 0 ? 100 * part / whole : 0;
}

void print_table(const Sums& sums)
{
    constexpr const char* NAMES[KINDS] = {"normal", "elite", "boss"};
    for (int floor = 0; floor < FLOORS; ++floor) {
        for (int kind = 0; kind < KINDS; ++kind) {
            const Sums::Fights& f = sums.fights[floor][kind];
            if (f.count > 0)
                std::printf(
                    "    floor %d %-6s %7.0f fights, %3.0f %% won, %4.1f turns, %4.1f HP lost\n",
                    floor + 1, NAMES[kind], f.count, percent(f.won, f.count), f.turns / f.count,
                    f.hp_lost / f.count);
        }
        if (const Sums::Floor& f = sums.floors[floor]; f.ends > 0)
            std::printf(
                "    floor %d ends  money %4.0f, deck %2.0f, relics %2.0f, alert level %.1f\n",
                floor + 1, f.money / f.ends, f.deck / f.ends, f.relics / f.ends, f.alert / f.ends);
    }
    std::printf("    a run pays ◎%.0f and %.1f charms; score %.0f, rank points %.0f\n",
                sums.paid / sums.runs, sums.charms / sums.runs, sums.score / sums.runs,
                sums.rank_points / sums.runs);
}

} // namespace

int main(int count, char** arguments)
{
    int runs = 100, seed = 1, processes = 2;
    Choices choices;
    for (int i = 1; i + 1 < count; i += 2) {
        const std::string option = arguments[i], value = arguments[i + 1];
        if (option == "--level") {
            if (!USUAL_CHARMS.count(value)) {
                std::fprintf(stderr, "run_sim: no such level: %s\n", value.c_str());
                return 1;
            }
            choices.level = value;
        } else if (option == "--contracts")
            choices.contracts = split(value, ",");
        else if (option == "--cards")
            choices.cards = split(value, ",");
        else
            (option == "--runs"        ? runs
             : option == "--processes" ? processes
                                       : seed) = std::atoi(arguments[i + 1]);
    }
    const auto data = profile::ProfileData::load(RunData::load(battle::BattleData::load()));
    std::array<Sums, 2> all;
    for (const battle::Character* hero : data->cards().characters().all())
        for (const bool better : {false, true}) {
            if (hero->starter_decks.empty())
                continue;
            Simulation simulation(*data, choices, hero->id, better);
            const Sums sums = play_side_by_side(simulation, runs, seed, std::max(1, processes));
            all[better].add(sums);
            std::printf("%s %-8s floor 1 %3.0f %%, clear %3.0f %%, god %3.0f %%\n",
                        hero->id.c_str(), better ? "better" : "beginner",
                        percent(sums.floor1, sums.runs), percent(sums.cleared, sums.runs),
                        percent(sums.slain, sums.runs));
            std::fflush(stdout);
        }
    for (const bool better : {false, true}) {
        std::printf("%s\n", better ? "better player" : "beginner");
        print_table(all[better]);
    }
    std::printf(
        "run_sim: runs %d beginner_floor1 %.0f beginner_clear %.0f better_clear %.0f better_god %.0f\n",
        int(all[0].runs + all[1].runs), percent(all[0].floor1, all[0].runs),
        percent(all[0].cleared, all[0].runs), percent(all[1].cleared, all[1].runs),
        percent(all[1].slain, all[1].runs));
}
