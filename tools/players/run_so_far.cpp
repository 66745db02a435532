/*
 * Rolls up from a seed what a hero would hold on meeting a given enemy, and turns it into a battle
 * setup. The enemy's id gives the floor, which sets how many cards and relics are drawn and how
 * rare they are. `gather` draws from one generator in a fixed order, so the same arguments give
 * the same run, and a draw added or moved changes those after it. The battle itself takes a seed
 * of its own.
 */
#include "players/run_so_far.h"

#include "base/contains.h"
#include "base/random_picks.h"
#include "battle/data/mark_rolls.h"
#include "run/map/map_config.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace players {

using namespace battle;

namespace {

/// What packs and chests have held.
class Finds {
public:
    Finds(const BattleData& data, int floor, uint32_t seed)
        : data_(data), floor_(floor), random_(seed)
    {
    }

    template <class T> const T& pick(const std::vector<T>& list)
    {
        return base::one_of(list, random_);
    }
    int gauge() { return random_.range(0, 60); }

    /// The rarest of three, and of equal ones the dearest up to 4 AP.
    DeckEntry card_from_pack(int floor, int class_id)
    {
        const CardDef* best = nullptr;
        // Rarity weighs 10 and cost at most 4, so cost only settles ties: at equal rarity a cost
        // of 4 beats 2, but a cost of 5 counts as 0 and loses to both.
        const auto worth = [](const CardDef* card) {
            return 10 * int(card->rarity) + (card->cost <= 4 ? card->cost : 0);
        };
        for (int i = 0; i < 3; ++i) {
            std::vector<const CardDef*> pool;
            const Rarity wanted = roll_rarity();
            for (const CardDef* card : data_.cards.cards())
                if (card->is_obtainable() && card->rarity == wanted &&
                    !card->has_tag(TagId::TOOL) &&
                    (card->class_id == 0 || card->class_id == class_id))
                    pool.push_back(card);
            const CardDef* offered = pick(pool);
            if (!best || worth(offered) > worth(best))
                best = offered;
        }
        return {best->id, {}, MarkRolls(data_, random_).roll_pack_card_marks(best, floor)};
    }

    std::vector<const RelicDef*> relics(const Character& hero, int count)
    {
        const Catalogue<RelicDef>& all = data_.cards.relics();
        std::vector<const RelicDef*> relics;
        for (const std::string& id : hero.initial_relics)
            relics.push_back(all.find(id));
        while (count-- > 0) {
            std::vector<const RelicDef*> pool;
            const Rarity wanted = roll_rarity();
            for (const RelicDef* relic : all.all())
                if (relic->rarity == wanted && relic->in_pools({0, hero.class_id}) &&
                    !base::contains(relics, relic))
                    pool.push_back(relic);
            // When no relic of the wanted rarity is left, the turn is spent without one, so he may
            // end with fewer than `count` beyond his initial relics.
            if (!pool.empty())
                relics.push_back(pick(pool));
        }
        return relics;
    }

private:
    Rarity roll_rarity()
    {
        // On floor 1, of 100 rolls 60 are bronze, 30 silver, 9 gold and 1 legend; on floor 3 the
        // added 8 makes that 52, 30, 9 and 9.
        const int roll = random_.range(1, 100) + 4 * (floor_ - 1);
        return roll <= 60   ? Rarity::BRONZE
               : roll <= 90 ? Rarity::SILVER
               : roll <= 99 ? Rarity::GOLD
                            : Rarity::LEGEND;
    }

    const BattleData& data_;
    int floor_;
    Random random_;
};

} // namespace

int floor_of(const EnemyDef& enemy)
{
    // e_0001 to e_0010 live on the first floor, e_0011 to e_0020 on the second; elites have 1 for
    // the hundreds, gods 3, and those of the lessons 4.
    const int number = std::atoi(enemy.id.substr(2).c_str());
    // e_0112 gives 112: kind 1, then 1 + 11 / 10 = 2, the second floor. Taking 1 off first keeps
    // number 10 on floor 1.
    const int kind = number / 100;
    return kind == 3 ? GOD_FLOOR : kind == 4 ? 1 : std::clamp(1 + (number % 100 - 1) / 10, 1, 3);
}

std::shared_ptr<const EnemyDef> grown_enemy(const run::RunData& data, const EnemyDef& enemy)
{
    const int floor = floor_of(enemy);
    // No copy is made here: the pointer shares ownership of the battle data, which must be what
    // holds `enemy`.
    if (floor == GOD_FLOOR)
        return {data.battle, &enemy};
    const run::MapConfig& map = *data.map;
    const run::NodeKind kind = enemy.reward_tier == RewardTier::BOSS    ? run::NodeKind::BOSS
                               : enemy.reward_tier == RewardTier::ELITE ? run::NodeKind::ELITE
                                                                        : run::NodeKind::BATTLE;
    const int row = kind == run::NodeKind::BOSS ? map.steps : map.steps / 2;
    return std::make_shared<EnemyDef>(run::scaled_enemy(
        enemy, map.scale(floor - 1, row, kind), map.unit_hp_scale(floor - 1, row, kind, false)));
}

RunSoFar RunSoFar::gather(const BattleData& data, const EnemyDef& enemy, uint32_t seed,
                          const Character* hero)
{
    const bool boss = enemy.reward_tier == RewardTier::BOSS;
    RunSoFar run{.floor = floor_of(enemy)};
    Finds finds(data, run.floor, seed);
    // Drawn even when `hero` is given, so that the later draws start from the same place in the
    // generator either way.
    const Character* const any = finds.pick(data.cards.characters().all());
    run.hero = hero ? hero : any;
    for (const CardId card : finds.pick(run.hero->starter_decks).cards)
        run.deck.push_back({data.cards.card(card)->id, {}, {}});
    // Against a boss on floor 3 this adds 8 + 8 + 7 = 23 cards to the starter deck, and 5 * 2 + 4
    // = 14 relics are rolled for; against a common enemy on floor 1 it is 3 and 1.
    for (int floor = 1; floor <= run.floor; ++floor)
        for (int i = floor < run.floor ? 8 : boss ? 7 : 3; i > 0; --i)
            run.deck.push_back(finds.card_from_pack(floor, run.hero->class_id));
    run.relics = finds.relics(*run.hero, 5 * (run.floor - 1) + (boss ? 4 : 1));
    run.special_gauge = finds.gauge();
    return run;
}

std::shared_ptr<const BattleSetup> RunSoFar::setup_against(std::shared_ptr<const EnemyDef> enemy,
                                                           std::shared_ptr<const BattleData> data,
                                                           uint32_t seed) const
{
    const auto setup = std::make_shared<BattleSetup>();
    setup->rng_seed = seed;
    setup->loot_floor = floor;
    // Read before `enemy` is moved from below; `data` is likewise moved last, once the stats are
    // made from it.
    setup->enemy_buffs = enemy->extra_buffs;
    setup->enemy = std::move(enemy);
    setup->player_deck = deck;
    for (const RelicDef* relic : relics)
        setup->relic_ids.push_back(relic->id);
    setup->stats = data->cards.make_stats(hero->id, {}, relics);
    if (const SpecialMove* special = hero->special("", floor))
        setup->special = *special;
    setup->special_gauge = special_gauge;
    setup->data = std::move(data);
    return setup;
}

} // namespace players
