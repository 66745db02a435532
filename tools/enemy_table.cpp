#include "battle/data/mark_rolls.h"
#include "players/beginner.h"
#include "players/better_player.h"
#include "players/random_battle.h"
#include "run/map/map_config.h"
#include "run/rules/run_data.h"

#include <nlohmann/json.hpp>

#include <algorithm>
#include <atomic>
#include <cstdio>
#include <cstdlib>
#include <mutex>
#include <thread>

/// How hard each enemy is for a beginner and for a better player: battles won, turns, and HP lost,
/// with the decks, relics and HP that a run has gathered by that floor.
///
///     enemy_table [--battles N] [--enemy ID] [--threads N]
///     enemy_table --starter [--battles N] [--threads N]
///
/// With --starter: how often a player who does anything allowed beats the first floor's bosses with
/// a starter deck and full HP.

using namespace battle;
using namespace players;

namespace {

/// What the numbers should be, by floor: turns and HP lost, for a normal enemy, an elite and the
/// boss. The last floor is that of the gods.
struct Goal {
    double turns;
    double hp_lost;
};
constexpr int GOD_FLOOR = 4;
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

/// e_0001 to e_0009 live on the first floor, e_0011 to e_0019 on the second; elites have 1 for the
/// hundreds, gods 3, and those of the lessons 4.
int floor_of(const EnemyDef& enemy)
{
    const int number = std::atoi(enemy.id.substr(2).c_str());
    const int kind = number / 100;
    return kind == 3 ? GOD_FLOOR : kind == 4 ? 1 : std::clamp(1 + number % 100 / 10, 1, 3);
}

/// The enemy as it stands on its floor: halfway up, a boss at the top.
std::shared_ptr<const EnemyDef> grown(const run::RunData& data, const EnemyDef& enemy, int floor)
{
    if (floor == GOD_FLOOR)
        return {data.battle, &enemy};
    const run::MapConfig& map = *data.map;
    const run::NodeKind kind = enemy.reward_tier == RewardTier::BOSS    ? run::NodeKind::BOSS
                               : enemy.reward_tier == RewardTier::ELITE ? run::NodeKind::ELITE
                                                                        : run::NodeKind::BATTLE;
    const int row = kind == run::NodeKind::BOSS ? map.steps : map.steps / 2;
    return read_enemy(run::scaled_enemy(*enemy.record, map.scale(floor - 1, row, kind),
                                        map.unit_hp_scale(floor - 1, row, kind, false)),
                      *data.battle);
}

/// Makes set-ups like those of a run that has come this far: cards chosen from packs, with the
/// marks of their floor, relics, and the move's level.
class RunSoFar {
public:
    RunSoFar(const std::shared_ptr<const BattleData>& data, int floor, uint32_t seed)
        : data_(data), floor_(floor), random_(seed),
          character_(*pick(data->cards.characters().all()))
    {
    }

    std::shared_ptr<const BattleSetup> setup_against(const std::shared_ptr<const EnemyDef>& enemy,
                                                     uint32_t seed)
    {
        const bool boss = enemy->reward_tier == RewardTier::BOSS;
        const auto setup = std::make_shared<BattleSetup>();
        setup->data = data_;
        setup->rng_seed = seed;
        setup->loot_floor = floor_;
        setup->enemy = enemy;
        setup->enemy_buffs = enemy->extra_buffs;

        for (const CardId card : pick(character_.starter_decks).cards)
            setup->player_deck.push_back({data_->cards.card(card)->id, {}, {}});
        for (int floor = 1; floor <= floor_; ++floor)
            for (int i = floor < floor_ ? 8 : boss ? 7 : 3; i > 0; --i)
                setup->player_deck.push_back(card_from_pack(floor));

        const std::vector<const RelicDef*> relics =
            gather_relics(5 * (floor_ - 1) + (boss ? 4 : 1));
        for (const RelicDef* relic : relics)
            setup->relic_ids.push_back(relic->id);
        setup->stats = data_->cards.make_stats(character_.id, {}, relics);
        if (const SpecialMove* special = character_.special("", floor_))
            setup->special = *special;
        setup->special_gauge = random_.range(0, 60);
        return setup;
    }

private:
    template <class T> const T& pick(const std::vector<T>& list)
    {
        return list[size_t(random_.range(0, int(list.size()) - 1))];
    }

    Rarity roll_rarity()
    {
        const int roll = random_.range(1, 100) + 4 * (floor_ - 1);
        return roll <= 60   ? Rarity::BRONZE
               : roll <= 90 ? Rarity::SILVER
               : roll <= 99 ? Rarity::GOLD
                            : Rarity::LEGEND;
    }

    /// The rarest of three, and of equal ones the dearest up to 4 AP.
    DeckEntry card_from_pack(int floor)
    {
        const CardDef* best = nullptr;
        const auto worth = [](const CardDef* card) {
            return 10 * int(card->rarity) + (card->cost <= 4 ? card->cost : 0);
        };
        for (int i = 0; i < 3; ++i) {
            std::vector<const CardDef*> pool;
            const Rarity wanted = roll_rarity();
            for (const CardDef* card : data_->cards.cards())
                if (card->is_obtainable() && card->rarity == wanted &&
                    !card->has_tag(TagId::TOOL) &&
                    (card->class_id == 0 || card->class_id == character_.class_id))
                    pool.push_back(card);
            const CardDef* offered = pick(pool);
            if (!best || worth(offered) > worth(best))
                best = offered;
        }
        return {best->id, {}, MarkRolls(*data_, random_).roll_pack_card_marks(best, floor)};
    }

    std::vector<const RelicDef*> gather_relics(int count)
    {
        const Catalogue<RelicDef>& all = data_->cards.relics();
        std::vector<const RelicDef*> relics;
        for (const std::string& id : character_.initial_relics)
            relics.push_back(all.find(id));
        while (count-- > 0) {
            std::vector<const RelicDef*> pool;
            const Rarity wanted = roll_rarity();
            for (const RelicDef* relic : all.all())
                if (relic->rarity == wanted && relic->in_pools({0, character_.class_id}) &&
                    std::find(relics.begin(), relics.end(), relic) == relics.end())
                    pool.push_back(relic);
            if (!pool.empty())
                relics.push_back(pick(pool));
        }
        return relics;
    }

    std::shared_ptr<const BattleData> data_;
    int floor_;
    Random random_;
    const Character& character_;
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
    std::atomic<int> next = 0;
    std::vector<std::thread> workers;
    for (int i = 0; i < threads; ++i)
        workers.emplace_back([&] {
            for (int n = next++; n < battles; n = next++) {
                Player player;
                const auto session = BattleSession::create(setup_of(uint32_t(7919 * n + 17)));
                const int hp_before = session->state().player_hero.hp;
                while (!session->is_finished())
                    player.play_turn(*session);
                const BattleResult& result = *session->result();
                const std::lock_guard guard(lock);
                ++tally.battles;
                tally.won += result.winner == Side::PLAYER;
                tally.turns += result.turns;
                tally.hp_lost += hp_before - std::max(0, session->state().player_hero.hp);
            }
        });
    for (std::thread& worker : workers)
        worker.join();
    return tally;
}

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
            const auto enemy = grown(data, *cards.enemies().find(boss), 1);
            const Tally tally = play<RandomPlayer>(battles, threads, [&](uint32_t seed) {
                const auto setup = std::make_shared<BattleSetup>();
                setup->data = data.battle;
                setup->rng_seed = seed;
                setup->enemy = enemy;
                setup->enemy_buffs = enemy->extra_buffs;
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

void print(const char* player, const Tally& tally, const Goal& goal)
{
    std::printf("  %-9s won %3d %%   turns %4.1f (%2.0f)   HP lost %4.1f (%2.0f)\n", player,
                100 * tally.won / tally.battles, double(tally.turns) / tally.battles, goal.turns,
                double(tally.hp_lost) / tally.battles, goal.hp_lost);
    std::fflush(stdout);
}

} // namespace

int main(int argc, char** argv)
{
    int battles = 100;
    int threads = 2;
    bool starter = false;
    std::string only;
    for (int i = 1; i < argc; ++i) {
        const std::string_view option = argv[i];
        if (option == "--starter")
            starter = true;
        else if (i + 1 == argc)
            break;
        else if (option == "--battles")
            battles = std::max(1, std::atoi(argv[++i]));
        else if (option == "--threads")
            threads = std::max(1, std::atoi(argv[++i]));
        else if (option == "--enemy")
            only = argv[++i];
    }

    const std::shared_ptr<const run::RunData> data = run::RunData::load(BattleData::load());
    if (starter) {
        print_starters(*data, battles, threads);
        return 0;
    }
    for (const EnemyDef* enemy : data->battle->cards.enemies().all()) {
        if (!only.empty() && only != enemy->id)
            continue;
        const int floor = floor_of(*enemy);
        const int tier = int(enemy->reward_tier) - int(RewardTier::NORMAL);
        const auto met = grown(*data, *enemy, floor);
        const auto setup_of = [&](uint32_t seed) {
            return RunSoFar(data->battle, floor, seed).setup_against(met, seed);
        };
        std::printf("%s %s\n", enemy->id.c_str(), enemy->name.c_str());
        print("beginner", play<Beginner>(battles, threads, setup_of), GOALS[0][floor - 1][tier]);
        print("better", play<BetterPlayer>(battles, threads, setup_of), GOALS[1][floor - 1][tier]);
    }
}
