/*
 * Works out the money and the chest that a dead unit leaves, and adds them to the totals in
 * core_.state. drop handles the money first and then the chest, and both grow with combo_step.
 * Chest rolls use loot_rng, so they do not disturb the battle's own random numbers.
 */
#include "battle/rules/loot_rules.h"

#include "battle/rules/trigger_rules.h"

#include <algorithm>
#include <cmath>

namespace battle {

int LootRules::enemy_drop_money() const
{
    const EnemyDef& enemy = *core_.plan->setup->enemy;
    return enemy.drop_money != NOT_GIVEN ? enemy.drop_money
                                         : core_.balance().enemy_money[size_t(enemy.reward_tier)];
}

void LootRules::drop(const BattleUnit& dead, int combo_step)
{
    const Balance::KillCombo& combo = core_.balance().kill_combo;
    const int bonus = TriggerRules(core_).relic_modifier_sum(ModifierKind::KILL_MONEY_BONUS);
    if (bonus > 0)
        TriggerRules(core_).report_modifier(ModifierKind::KILL_MONEY_BONUS);
    if (dead.drop_money + bonus > 0) {
        // The combo raises the unit's own money but not the bonus: 10 money, bonus 2, step 3 and
        // 15 percent give 10 + 2 + ceil(4.5) = 17.
        const double combo_money =
            double(dead.drop_money) * combo_step * combo.money_percent / 100.0;
        const int amount =
            capped(int64_t{dead.drop_money} + bonus + int64_t(std::ceil(combo_money)));
        core_.state.money_dropped = capped(int64_t{core_.state.money_dropped} + amount);
        core_.report(
            event::MoneyDropped{core_.record(dead.instance_id), amount, core_.state.money_dropped});
    }
    if (dead.chest_drop)
        roll_chest(dead, combo_step * combo.chest_percent);
}

void LootRules::roll_chest(const BattleUnit& dead, int bonus_percent)
{
    const BattleSetup& setup = *core_.plan->setup;
    const LootChest& chests = core_.plan->loot_chest;
    if (!chests.enabled)
        return;
    double chance = chests.drop_chance(setup.loot_floor, dead.card->rarity, setup.loot_luck);
    // The maximum is applied here just when a combo adds to the chance.
    if (bonus_percent > 0)
        chance = std::min(chance + bonus_percent, chests.max);
    Random& random = core_.state.loot_rng;
    if (!random.chance(chance))
        return;
    // Rolled after a hit, so a miss draws no rarity.
    const Rarity rarity = chests.roll_rarity(setup.loot_luck, random);
    core_.state.chests.push_back(rarity);
    core_.report(
        event::ChestDropped{core_.record(dead.instance_id), rarity, core_.state.chests.size()});
}

} // namespace battle
