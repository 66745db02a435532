/*
 * Plays whole runs without a screen and prints how they went on average. For each hero and kind of
 * player, forked processes share out the seeds; each child leaves its Sums in shared memory, and
 * the parent joins them and adds them to the total of that kind of player. Sums is made of doubles
 * alone, so it can be handed over as plain bytes and added up as one long array. Several of its
 * arrays follow the order of lists in the data, which the printing functions walk again to find
 * the names.
 */
#include "players/beginner.h"
#include "players/better_player.h"
#include "players/encounters.h"
#include "players/options.h"
#include "players/own_folder.h"
#include "players/road_policy.h"
#include "players/thinker.h"
#include "players/worth_policy.h"
#include "profile/run_closing.h"
#include "profile/run_start.h"
#include "profile/save_slots.h"
#include "profile/sortie_plan.h"
#include "run/map/map_config.h"
#include "run/rewards/reward_scenes.h"

#include <array>
#include <set>
#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

using namespace run;
using battle::Rarity;

namespace {

constexpr const char* USAGE = R"(
How often runs end where they should, and what they pay: whole runs by a beginner and by a better
player, for each hero. Each sets out from a profile with the charms that are usual at its level.

    run_sim [--runs N] [--seed N] [--processes N] [--level easy|normal|hard|trial]
            [--contracts ID,ID] [--cards ID,ID] [--relics ID,ID] [--unmet] [--thinker FILE]

The cards are in the deck from the start, the relics held: so it shows what they are worth. With
--thinker somebody plays who thinks whole turns through, some seconds a run; FILE is what
`worth --late` has printed. With --unmet it also lists the cards, relics, marks, events and enemies
that no run ever met.
)";

/// What players wear by the time they choose a level, as good as the charms of each rarity come.
const std::map<std::string, std::vector<charm::Charm>> USUAL_CHARMS{
    {"easy",
     {{.rarity = Rarity::LEGEND, .effects = {{"initial_ap", 2}, {"max_hp", 4}}},
      {.rarity = Rarity::GOLD, .effects = {{"initial_draw", 1}, {"max_hp", 2}}},
      {.rarity = Rarity::GOLD, .effects = {{"max_hp", 10}, {"heal_win", 3}}}}},
    {"normal",
     {{.rarity = Rarity::GOLD, .effects = {{"initial_ap", 1}}},
      {.rarity = Rarity::SILVER, .effects = {{"max_hp", 6}}},
      {.rarity = Rarity::SILVER, .effects = {{"heal_win", 2}, {"max_hp", 3}}}}},
    {"hard", {{.rarity = Rarity::SILVER, .effects = {{"max_hp", 3}}}}},
    {"trial", {}},
};

// These are also the places in WHO and in the totals of main(), so the orders have to match.
enum Who { BEGINNER, BETTER, THINKER };
constexpr const char* WHO[] = {"beginner", "better player", "thinker"};

// Simulation keeps a reference to this, and the thinker's traveller one to `worth`, so it has to
// outlive the runs.
struct Choices {
    std::string level = "normal";
    std::vector<std::string> contracts, cards, relics;
    players::Worth worth; // for the thinker
};

constexpr int FLOORS = 4, KINDS = 3; // normal, elite, boss; the gods stand last
// Sums needs arrays of a fixed size to lie in shared memory. Each bound must be no smaller than
// the list whose places it holds; the rules alone are cut to fit.
constexpr size_t MOST_RELICS = 256, MOST_RECORDS = 2048, MOST_ENEMIES = 128, MOST_RULES = 8;

/// What an enemy may do by rules of its own.
std::vector<std::string> rules_of(const battle::EnemyDef& enemy)
{
    // The order matters: place i here is place i of Enemy::shown, which meet_enemy() fills and
    // print_enemies() reads. The fixed texts must be the same as in rule_in(), since the two are
    // matched by their text.
    std::vector<std::string> rules;
    for (const battle::BossSkill& skill : enemy.boss_skills)
        rules.push_back(skill.name);
    if (!enemy.break_skill.name.empty())
        rules.push_back(enemy.break_skill.name);
    if (enemy.mirror_from_bar > 0)
        rules.push_back("mirrors");
    if (enemy.duplicate_from_bar > 0)
        rules.push_back("doubles");
    if (enemy.damage_summon.card != battle::CardId::NONE)
        rules.push_back("answers blows");
    // An enemy with more rules than `shown` has room for keeps the first eight.
    rules.resize(std::min(rules.size(), MOST_RULES));
    return rules;
}

/// The rule that shows in an event, if one does.
std::string rule_in(const battle::Event& event)
{
    if (const auto* skill = event.as<battle::event::BossSkillTriggered>())
        return skill->skill->name;
    if (const auto* skill = event.as<battle::event::BossBreakSkill>())
        return skill->skill->name;
    // A summoned unit shows a rule for the three reasons below. Other reasons, and other events,
    // give an empty text.
    const auto* summoned = event.as<battle::event::UnitSummoned>();
    const auto reason = summoned ? summoned->reason : battle::SummonReason::NONE;
    return reason == battle::SummonReason::MIRROR          ? "mirrors"
           : reason == battle::SummonReason::DUPLICATE     ? "doubles"
           : reason == battle::SummonReason::DAMAGE_SUMMON ? "answers blows"
                                                           : "";
}

/// Plain sums, so that processes can hand them over and add them up.
struct Sums {
    // floor1 counts the runs that got beyond the first floor, cleared those that reached the floor
    // of the gods, and slain those whose end says so.
    double runs = 0, floor1 = 0, cleared = 0, slain = 0;
    double paid = 0, charms = 0, score = 0, rank_points = 0;
    double battles = 0, endless = 0; // fought, and stopped at the last turn there is
    struct Gate {                    // what cleared runs have behind them
        double battles = 0, turns = 0, relics = 0;
        double held[MOST_RELICS] = {}; // how many runs have each relic
        // Pairs of runs that have a relic in common, and pairs that were looked at: see
        // compare_relics().
        double shared = 0, compared = 0;
    } gate;
    // One place for each record of Encounters, in the same order.
    double met[MOST_RECORDS] = {};
    struct Fights {
        double count = 0, won = 0, turns = 0, hp_lost = 0;
        double rank_s = 0, rank_a = 0, picks = 0; // picks: packs and relics to choose after it
        double many = 0;                          // more than two of them
    } fights[FLOORS][KINDS];
    struct Enemy {
        double fights = 0, won = 0, turns = 0, hp_lost = 0;
        double shown[MOST_RULES] = {}; // in how many fights
    } enemies[MOST_ENEMIES];
    struct Floor {
        // `ends` counts how often the floor was left for another. A run that is over while still
        // on it adds nothing here.
        double ends = 0, money = 0, deck = 0, relics = 0, alert = 0;
    } floors[FLOORS];

    void add(const Sums& other)
    {
        // The struct is walked as an array of doubles, so whatever is added to it, in the nested
        // parts too, has to be a double. It is then summed up without a change here.
        static_assert(sizeof(Sums) % sizeof(double) == 0);
        auto* mine = reinterpret_cast<double*>(this);
        const auto* others = reinterpret_cast<const double*>(&other);
        for (size_t i = 0; i < sizeof(Sums) / sizeof(double); ++i)
            mine[i] += others[i];
    }
    /// For runs of one hero: each is compared with each other.
    void compare_relics()
    {
        // Say 2 of 3 cleared runs hold a relic: shared grows by 2 * 1 = 2 and compared by 2 * 2 =
        // 4, so a holder finds it in half of the other runs. The count goes back to 0, so that
        // those of different heroes do not mix in the totals.
        for (double& runs : gate.held) {
            gate.shared += runs * (runs - 1);
            gate.compared += runs * (cleared - 1);
            runs = 0;
        }
    }
};

// Plays runs for one hero and one kind of player and gathers the figures in sums_. Nothing sets
// them back, so a second play() would add to the first. The parent's object stays at zero, as
// play() runs in the children alone.
class Simulation {
public:
    Simulation(const profile::ProfileData& data, const Choices& choices, std::string hero, Who who)
        : data_(data), choices_(choices), hero_(std::move(hero)), who_(who), encounters_(*data.run)
    {
    }

    Sums play(int first, int count)
    {
        for (int i = first; i < first + count; ++i)
            play_run(i);
        // Encounters has counted over all the runs by itself, so its numbers are copied once and
        // not added.
        for (size_t i = 0; i < encounters_.records().size(); ++i)
            sums_.met[i] = encounters_.records()[i].met;
        return sums_;
    }

private:
    void play_run(int seed)
    {
        // Comes first, so that the draws of a run start from its own seed and not from where the
        // last run left off.
        base::repeat_chance(uint64_t(seed));
        profile::PlayerProfile player = prepared_player();
        RunStart start = profile::run_start(data_, player, hero_);
        // main() has turned away unknown ids, so each of these is found.
        for (const std::string& id : choices_.relics)
            start.relics.push_back({data_.run->battle, data_.cards().relics().find(id)});
        const auto run = RunSession::create(data_.run, std::move(start), nullptr);
        const RunCore& core = run->core();
        // The beginner and the better player travel alike; they differ only in fight().
        const std::unique_ptr<players::Traveller> traveller =
            who_ == THINKER ? std::make_unique<players::ThoughtfulTraveller>(choices_.worth)
                            : std::make_unique<players::Traveller>();
        int floor = 0;
        turns_ = battles_ = 0;
        last_fight_ = nullptr;
        picks_ = 0;
        // The limit stops a run that would not come to an end. It is still counted and closed like
        // the others.
        for (int steps = 0; !run->over() && steps < 3000; ++steps) {
            // The step before has led to another floor. The old floor is booked with the money,
            // deck and relics that are there on arrival at the new one.
            if (core.map_index != floor)
                end_floor(core, floor);
            floor = core.map_index;
            encounters_.see(*run);
            const Moment& now = run->now();
            // Looks at the choice before the traveller answers it. picks_ counts since the last
            // fight, and `many` grows at the third only: four choices after a fight add 4 to picks
            // and 1 to many.
            if (last_fight_ && core.place == Place::REWARD &&
                (now.as<PackOpen>() || now.as<RelicChoice>() || now.as<MarkChoice>())) {
                ++last_fight_->picks;
                last_fight_->many += ++picks_ == 3;
            }
            traveller->take_step(*run, [&](battle::BattleSession& battle, const BattleDue& due) {
                fight(battle, due, core);
            });
        }
        ++sums_.runs;
        // The comparisons add 0 or 1. They look at where the run stood when it was over.
        sums_.floor1 += core.map_index > 0;
        sums_.cleared += core.on_god_floor();
        sums_.slain += core.end && core.end->god_result == "slain";

        // The closing has a generator of its own, so what it draws from it does not hang on how
        // many draws the run has made.
        base::Random random{uint64_t(seed)};
        const profile::RunClosing closing = profile::close_run(data_, player, core, random);
        sums_.paid += closing.payment.shop_money;
        sums_.charms += double(closing.payment.drops.size());
        sums_.score += closing.record.score;
        // Read after close_run(), which works on this same profile.
        sums_.rank_points += player.rank_points;
        profile::SaveSlots::remove(1); // the next one begins anew
    }

    profile::PlayerProfile prepared_player() const
    {
        profile::PlayerProfile player(data_.charms, profile::SaveSlots::profile_path(1));
        player.difficulty_id = choices_.level;
        player.contracts = choices_.contracts;
        int slot = 0;
        // A copy, because the uid is written into it and the table has to stay as it is. They go
        // into slots 0, 1 and 2 in the order of the table.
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
        // A plan that cannot set out ends this process with 1, which play_side_by_side() takes for
        // a part that broke off.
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
        figures.alert += double(core.state.alert_buffs.size());
        // `core` already stands on the new floor here, while `floor` is the one just left.
        if (core.on_god_floor())
            reach_gate(core.state.relic_ids);
    }

    void reach_gate(const RunState::Texts& relics)
    {
        sums_.gate.battles += battles_;
        sums_.gate.turns += turns_;
        sums_.gate.relics += double(relics.size());
        // Place i of `held` is place i in this list of relics. The battles and turns above are
        // those since the run began.
        const auto& all = data_.cards().relics().all();
        for (size_t i = 0; i < all.size(); ++i)
            sums_.gate.held[i] += std::count(relics.begin(), relics.end(), all[i]->id);
    }

    void fight(battle::BattleSession& battle, const BattleDue& due, const RunCore& core)
    {
        // Taken before the first turn, since the state changes as the battle goes on.
        const int hp = battle.state().player_hero.hp;
        players::Beginner beginner;
        players::BetterPlayer better;
        players::Thinker thinker;
        while (!battle.is_finished())
            who_ == THINKER  ? thinker.play_turn(battle)
            : who_ == BETTER ? better.play_turn(battle)
                             : beginner.play_turn(battle);
        encounters_.see(battle);
        const battle::BattleResult& result = *battle.result();
        ++battles_;
        turns_ += result.turns;
        ++sums_.battles;
        // The limit is that of this battle's own plan. A battle that is decided on the very last
        // turn counts as well.
        sums_.endless += result.turns >= battle.plan().balance.turn_limit;
        // The columns of Sums::fights: 0 is normal, 1 elite, 2 boss. A final battle goes with the
        // bosses unless its kind is elite.
        const int kind = due.kind == "elite" ? 1 : due.kind == "boss" || due.is_final() ? 2 : 0;
        Sums::Fights& fights = sums_.fights[std::min(core.map_index, FLOORS - 1)][kind];
        ++fights.count;
        fights.won += result.winner == battle::Side::PLAYER;
        fights.turns += result.turns;
        // HP below 0 count as 0, and a gain is no loss: from 30 to -4 loses 30, from 20 to 25
        // loses 0.
        const int hp_lost = std::max(0, hp - std::max(0, result.player_hp_after));
        fights.hp_lost += hp_lost;
        fights.rank_s += result.evaluation.rank == 'S';
        fights.rank_a += result.evaluation.rank == 'A';
        // The choices that play_run() sees from now on belong to this fight, until the next one.
        // The pointer leads into sums_, which stays where it is.
        last_fight_ = &fights;
        picks_ = 0;
        meet_enemy(battle, hp_lost);
    }

    void meet_enemy(const battle::BattleSession& battle, int hp_lost)
    {
        const battle::EnemyDef& met = *battle.setup().enemy;
        const auto& all = data_.cards().enemies().all();
        // Compared by id, as the enemy of the setup need not be the same object as the one in the
        // list. Its place there is the place of its figures.
        const auto place = std::find_if(all.begin(), all.end(),
                                        [&](const auto* enemy) { return enemy->id == met.id; });
        Sums::Enemy& enemy = sums_.enemies[place - all.begin()];
        ++enemy.fights;
        enemy.won += battle.result()->winner == battle::Side::PLAYER;
        enemy.turns += battle.result()->turns;
        enemy.hp_lost += hp_lost;
        // A set, so that a rule counts once for a fight however often it shows, and the printed
        // figure is a share of fights. Two rules with the same name are counted together.
        std::set<std::string> shown;
        for (const battle::Event& event : battle.log().from(0))
            shown.insert(rule_in(event));
        const std::vector<std::string> rules = rules_of(met);
        for (size_t i = 0; i < rules.size(); ++i)
            enemy.shown[i] += double(shown.count(rules[i]));
    }

    const profile::ProfileData& data_;
    const Choices& choices_;
    std::string hero_;
    Who who_;
    Sums sums_;
    players::Encounters encounters_;
    int turns_ = 0, battles_ = 0; // of this run
    Sums::Fights* last_fight_ = nullptr;
    int picks_ = 0; // since then
};

/// Chance has one source in a program, so each part of the runs gets a program of its own.
Sums play_side_by_side(Simulation& simulation, int runs, int seed, int processes)
{
    const size_t size = sizeof(Sums) * size_t(processes);
    // Shared, so that the parent can read what the children write; anonymous, so that it needs no
    // file and starts as zeros.
    void* const shared =
        mmap(nullptr, size, PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    if (shared == MAP_FAILED)
        std::exit(1);
    Sums* const parts = static_cast<Sums*>(shared);
    for (int i = 0; i < processes; ++i) {
        // Each part ends where the next begins, so no run is lost or played twice: 100 runs in 3
        // processes make 33, 33 and 34. Run i gets the seed `seed + i` however they are split.
        const int first = runs * i / processes, last = runs * (i + 1) / processes;
        // The child works on its own copy of `simulation`, which is lost when it ends. Only what
        // it puts into parts[i] comes back.
        if (fork() == 0) {
            {
                // Each child uses save slot 1, so each makes its folder after the fork. The block
                // ends the folder's life before _Exit(), which runs no destructors.
                const players::OwnFolder folder;
                parts[i] = simulation.play(seed + first, last - first);
            }
            // The child has to leave here, or it would go on with the loop and fork children of
            // its own.
            std::_Exit(0);
        }
    }
    // Waits until no child is left. With one part missing the figures would speak of fewer runs
    // than were asked for, so the program gives up.
    for (int end = 0; wait(&end) > 0;)
        if (end != 0) {
            std::printf("run_sim: a part of the runs broke off\n");
            std::exit(1);
        }
    Sums sums;
    for (int i = 0; i < processes; ++i)
        sums.add(parts[i]);
    munmap(shared, size);
    // Has to wait until the parts are joined, since runs of different processes are compared too,
    // and has to come before heroes are added together.
    sums.compare_relics();
    return sums;
}

// Gives 0 where there is nothing to divide by, as when no two cleared runs could be compared.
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
            // A floor and kind without fights gets no row, which also keeps the averages from
            // dividing by 0.
            if (f.count > 0)
                std::printf(
                    "    floor %d %-6s %7.0f fights, %3.0f %% won, %4.1f turns, %4.1f HP lost; rank "
                    "S %2.0f %%, A %2.0f %%; %.1f picks, more than two %2.0f %%\n",
                    floor + 1, NAMES[kind], f.count, percent(f.won, f.count), f.turns / f.count,
                    f.hp_lost / f.count, percent(f.rank_s, f.count), percent(f.rank_a, f.count),
                    f.picks / f.count, percent(f.many, f.count));
        }
        // Averages over the runs that went on from this floor, not over all that were played.
        if (const Sums::Floor& f = sums.floors[floor]; f.ends > 0)
            std::printf(
                "    floor %d ends  money %4.0f, deck %2.0f, relics %2.0f, alert level %.1f\n",
                floor + 1, f.money / f.ends, f.deck / f.ends, f.relics / f.ends, f.alert / f.ends);
    }
    const Sums::Gate& gate = sums.gate;
    // Only runs that came to the gods have figures here, so they are divided by `cleared` and not
    // by `runs`.
    if (sums.cleared > 0)
        std::printf("    at the gods' gate: %.0f battles, %.0f turns, %.1f relics; two runs of one "
                    "hero share %.0f %% of them\n",
                    gate.battles / sums.cleared, gate.turns / sums.cleared,
                    gate.relics / sums.cleared, percent(gate.shared, gate.compared));
    std::printf("    %.0f of %.0f battles reach the last turn\n", sums.endless, sums.battles);
    std::printf("    a run pays ◎%.0f and %.1f charms; score %.0f, rank points %.0f\n",
                sums.paid / sums.runs, sums.charms / sums.runs, sums.score / sums.runs,
                sums.rank_points / sums.runs);
}

void print_enemies(const battle::CardDatabase& cards, const Sums& sums)
{
    const auto& all = cards.enemies().all();
    for (size_t i = 0; i < all.size(); ++i) {
        const Sums::Enemy& enemy = sums.enemies[i];
        // Normal enemies are left to the table of floors. Places are those of meet_enemy(), so `i`
        // must go on counting over the ones that are skipped.
        if (enemy.fights == 0 || all[i]->reward_tier == battle::RewardTier::NORMAL)
            continue;
        std::printf("    %s %s: %.0f fights, %.0f %% won, %.1f turns, %.1f HP lost",
                    all[i]->id.c_str(), all[i]->name.c_str(), enemy.fights,
                    percent(enemy.won, enemy.fights), enemy.turns / enemy.fights,
                    enemy.hp_lost / enemy.fights);
        const std::vector<std::string> rules = rules_of(*all[i]);
        for (size_t rule = 0; rule < rules.size(); ++rule)
            std::printf("%s%s %.0f %%", rule == 0 ? "; " : ", ", rules[rule].c_str(),
                        percent(enemy.shown[rule], enemy.fights));
        std::printf("\n");
    }
}

void print_unmet(const run::RunData& data, const Sums& one, const Sums& other)
{
    // Made only for its list of records, which has the order that `met` was filled in.
    const players::Encounters all(data);
    for (size_t i = 0; i < all.records().size(); ++i)
        if (one.met[i] + other.met[i] == 0) {
            const players::Encounters::Record& record = all.records()[i];
            std::printf("never met: %s %s %s\n", record.kind, record.id.c_str(),
                        record.name.c_str());
        }
}

} // namespace

int main(int count, char** arguments)
{
    int runs = 100, processes = 2;
    uint32_t seed = 1;
    bool unmet = false;
    std::string worth;
    Choices choices;
    players::read_options(count, arguments, USAGE,
                          {{"--runs", &runs},
                           {"--seed", &seed},
                           {"--processes", &processes},
                           {"--level", &choices.level},
                           {"--contracts", &choices.contracts},
                           {"--cards", &choices.cards},
                           {"--relics", &choices.relics},
                           {"--unmet", &unmet},
                           {"--thinker", &worth}});
    // prepared_player() looks the level up with at(), which would throw for an unknown one.
    if (!USUAL_CHARMS.count(choices.level)) {
        std::fprintf(stderr, "run_sim: no such level: %s\n", choices.level.c_str());
        return 1;
    }
    const bool thinker = !worth.empty();
    if (thinker)
        choices.worth = players::Worth::read(worth);
    // The table is empty when the file is missing and also when no line of it has an `HP`; neither
    // is of use to the thinker.
    if (thinker && choices.worth.empty()) {
        std::fprintf(stderr, "run_sim: not a table of worths: %s\n", worth.c_str());
        return 1;
    }
    const auto data = profile::ProfileData::load(RunData::load(battle::BattleData::load()));
    // Checked before the runs begin, because play_run() takes what find() gives as it is.
    for (const std::string& relic : choices.relics)
        if (!data->cards().relics().find(relic)) {
            std::fprintf(stderr, "run_sim: no such relic: %s\n", relic.c_str());
            return 1;
        }
    std::array<Sums, 3> all;
    // Either the thinker alone or the other two. The totals of those who do not play stay at zero.
    const std::vector<Who> players = thinker ? std::vector{THINKER} : std::vector{BEGINNER, BETTER};
    for (const battle::Character* hero : data->cards().characters().all())
        for (const Who who : players) {
            if (hero->starter_decks.empty())
                continue;
            Simulation simulation(*data, choices, hero->id, who);
            // Each hero and each kind of player gets the same seeds.
            const Sums sums = play_side_by_side(simulation, runs, int(seed), processes);
            all[who].add(sums);
            std::printf("%s %-13s floor 1 %3.0f %%, clear %3.0f %%, god %3.0f %%\n",
                        hero->id.c_str(), WHO[who], percent(sums.floor1, sums.runs),
                        percent(sums.cleared, sums.runs), percent(sums.slain, sums.runs));
            // Shows the line before the next runs begin, and leaves nothing in the buffer for the
            // next children to inherit.
            std::fflush(stdout);
        }
    for (const Who who : players) {
        std::printf("%s\n", WHO[who]);
        print_table(all[who]);
        print_enemies(data->cards(), all[who]);
    }
    // With a thinker the second total is all zeros and adds nothing to what he has met.
    if (unmet)
        print_unmet(*data->run, all[thinker ? THINKER : BEGINNER], all[BETTER]);
    if (thinker) {
        const Sums& sums = all[THINKER];
        std::printf("run_sim: runs %d thinker_floor1 %.0f thinker_clear %.0f thinker_god %.0f\n",
                    int(sums.runs), percent(sums.floor1, sums.runs),
                    percent(sums.cleared, sums.runs), percent(sums.slain, sums.runs));
        return 0;
    }
    // Places 0 and 1 are the beginner and the better player, and `runs` counts those of both.
    std::printf(
        "run_sim: runs %d beginner_floor1 %.0f beginner_clear %.0f better_clear %.0f better_god %.0f\n",
        int(all[0].runs + all[1].runs), percent(all[0].floor1, all[0].runs),
        percent(all[0].cleared, all[0].runs), percent(all[1].cleared, all[1].runs),
        percent(all[1].slain, all[1].runs));
}
