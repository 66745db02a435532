/*
 * Lets several kinds of automatic players fight the enemies and prints averages beside the numbers
 * aimed at. main loads the data once and gives play a function that builds the set-up for a seed;
 * play runs the battles on several threads and sums them up in a Tally, which print turns into a
 * line. With --starter, print_starters takes over instead, using random players and the first
 * floor's bosses. The seeds depend only on the number of the battle, so each kind of player meets
 * the same ones.
 */
#include "players/beginner.h"
#include "players/better_player.h"
#include "players/options.h"
#include "players/random_battle.h"
#include "players/run_so_far.h"
#include "players/side_by_side.h"
#include "players/thinker.h"
#include "run/map/map_config.h"

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <mutex>

using namespace battle;
using namespace players;

namespace {

constexpr const char* USAGE = R"(
How hard each enemy is for a beginner and for a better player: battles won, turns, and HP lost, with
the decks, relics and HP that a run has gathered by that floor.

    enemy_table [--battles N] [--enemy ID] [--threads N] [--thinker]
    enemy_table --starter [--battles N] [--threads N]

With --thinker also for one who thinks whole turns through. With --starter: how often a player who
does anything allowed beats the first floor's bosses with a starter deck and full HP.
)";

/// What the numbers should be, by floor: turns and HP lost, for a normal enemy, an elite and the
/// boss. The last floor is that of the gods.
struct Goal {
    double turns;
    double hp_lost;
};
// Read as kind of player, floor minus 1, tier. GOALS[0][1][2] is {10, 16}: on the second floor a
// beginner should need 10 turns for the boss and lose 16 HP. The last floor has numbers for the
// boss only.
constexpr Goal GOALS[2][GOD_FLOOR][3] = {
    // beginner, better player
    {{{5, 3}, {7, 11}, {8, 12}},
     {{6, 6}, {8, 14}, {10, 16}},
     {{7, 7}, {9, 16}, {12, 17}},
     {{}, {}, {13, 20}}},
    {{{4, 1}, {5, 4}, {6, 5}},
     {{4, 2}, {6, 7}, {7, 9}},
     {{5, 4}, {7, 11}, {9, 14}},
     {{}, {}, {9, 13}}},
};

struct Tally {
    int battles = 0;
    int won = 0;
    int turns = 0;
    int hp_lost = 0;
};

/// Battles of one kind of player; `setup_of` makes the set-up for a seed.
template <class Player, class SetupOf> Tally play(int battles, int threads, const SetupOf& setup_of)
{
    Tally tally;
    std::mutex lock;
    side_by_side(battles, threads, [&](int n) {
        // Each battle gets a new player, so nothing one has remembered carries over or is shared
        // between threads.
        Player player;
        // The seed comes from the battle's number and not from the thread: battle 1 gets 7936 and
        // battle 2 gets 15855, however many threads there are.
        const auto session = BattleSession::create(setup_of(uint32_t(7919 * n + 17)));
        const int hp_before = session->state().player_hero.hp;
        while (!session->is_finished())
            player.play_turn(*session);
        const BattleResult& result = *session->result();
        // Held only while adding up. The battles themselves run without the lock, or the threads
        // would wait for each other.
        const std::lock_guard guard(lock);
        ++tally.battles;
        tally.won += result.winner == Side::PLAYER;
        tally.turns += result.turns;
        // HP below 0 count as 0: a hero who falls from 30 to -4 has lost 30, not 34.
        tally.hp_lost += hp_before - std::max(0, session->state().player_hero.hp);
    });
    return tally;
}

// Its play_turn submits a single input and not a whole turn; the loop in play calls it until the
// battle is over. The policy starts from the same seed each time, so variety has to come from the
// set-up.
struct RandomPlayer {
    RandomPolicy policy{1};

    void play_turn(BattleSession& session) { session.submit(policy(session)); }
};

void print_starters(const run::RunData& data, int battles, int threads)
{
    const CardDatabase& cards = data.battle->cards;
    Tally all;
    for (const Character* hero : cards.characters().all())
        for (const std::string& boss : data.map->bosses.at(0)) {
            const auto enemy = grown_enemy(data, *cards.enemies().find(boss));
            const Tally tally = play<RandomPlayer>(battles, threads, [&](uint32_t seed) {
                const auto setup = std::make_shared<BattleSetup>();
                setup->data = data.battle;
                setup->rng_seed = seed;
                setup->enemy = enemy;
                setup->enemy_buffs = enemy->extra_buffs;
                // Spreads the battles over the hero's decks. With three decks, the seeds 17, 7936
                // and 15855 take the decks 2, 1 and 0.
                const StarterDeck& deck = hero->starter_decks[seed % hero->starter_decks.size()];
                for (const CardId card : deck.cards)
                    setup->player_deck.push_back({cards.card(card)->id, {}, {}});
                setup->relic_ids = hero->initial_relics;
                setup->stats = cards.make_stats(hero->id);
                if (const SpecialMove* special = hero->special("", 1))
                    setup->special = *special;
                return setup;
            });
            std::printf("%s %s, %s: won %d of %d\n", hero->id.c_str(), hero->name.c_str(),
                        enemy->name.c_str(), tally.won, tally.battles);
            all.battles += tally.battles;
            all.won += tally.won;
        }
    std::printf("enemy_table: a random player with a starter deck wins %.1f of 100\n",
                100.0 * all.won / std::max(1, all.battles));
}

// `goal` may be null, as for the thinker; the brackets are then left out. The share of wins is cut
// off and not rounded: 2 of 3 gives 66.
void print(const char* player, const Tally& tally, const Goal* goal)
{
    std::printf("  %-9s won %3d %%   turns %4.1f", player, 100 * tally.won / tally.battles,
                double(tally.turns) / tally.battles);
    if (goal)
        std::printf(" (%2.0f)", goal->turns);
    std::printf("   HP lost %4.1f", double(tally.hp_lost) / tally.battles);
    if (goal)
        std::printf(" (%2.0f)", goal->hp_lost);
    std::printf("\n");
    // Shows each line as soon as its battles are done, even when the output goes into a pipe.
    std::fflush(stdout);
}

} // namespace

int main(int count, char** arguments)
{
    int battles = 100;
    int threads = 2;
    bool starter = false, thinker = false;
    std::string only;
    read_options(count, arguments, USAGE,
                 {{"--battles", &battles},
                  {"--threads", &threads},
                  {"--starter", &starter},
                  {"--thinker", &thinker},
                  {"--enemy", &only}});

    const std::shared_ptr<const run::RunData> data = run::RunData::load(BattleData::load());
    // Leaves before the table, so --enemy and --thinker have no effect together with --starter.
    if (starter) {
        print_starters(*data, battles, threads);
        return 0;
    }
    for (const EnemyDef* enemy : data->battle->cards.enemies().all()) {
        if (!only.empty() && only != enemy->id)
            continue;
        const int floor = floor_of(*enemy);
        // Turns the reward tier into the last index of GOALS, with NORMAL as 0. This relies on
        // elite and boss following it in that order.
        const int tier = int(enemy->reward_tier) - int(RewardTier::NORMAL);
        const auto met = grown_enemy(*data, *enemy);
        const auto setup_of = [&](uint32_t seed) {
            return RunSoFar::gather(*data->battle, *enemy, seed)
                .setup_against(met, data->battle, seed);
        };
        std::printf("%s %s\n", enemy->id.c_str(), enemy->name.c_str());
        print("beginner", play<Beginner>(battles, threads, setup_of), &GOALS[0][floor - 1][tier]);
        print("better", play<BetterPlayer>(battles, threads, setup_of), &GOALS[1][floor - 1][tier]);
        if (thinker)
            print("thinker", play<Thinker>(battles, threads, setup_of), nullptr);
    }
}
