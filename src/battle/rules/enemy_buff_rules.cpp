/*
 * Carries out what the battle plan's contracts and enemy buffs add to a fight: keywords and marks
 * on a new enemy monster, extra units and fire at the start, then heat, calamities and warlords by
 * turn. The plan is read and never changed here; results go into core_.state. Summons pass through
 * bring_units, and its callers settle afterwards, once the units stand. Warlords are split in two:
 * warlord_turn_start gives a warning, enemy_turn brings the units and notes the buff's index in
 * warlord_done, so the order of enemy_buffs must stay the same during a battle.
 */
#include "battle/rules/enemy_buff_rules.h"

#include "base/contains.h"
#include "base/random_picks.h"
#include "battle/data/mark_rolls.h"
#include "battle/rules/board_rules.h"
#include "battle/rules/cell_rules.h"
#include "battle/rules/damage_rules.h"
#include "battle/rules/effect_queue.h"
#include "battle/rules/status_rules.h"
#include "battle/rules/trigger_rules.h"

#include <algorithm>

namespace battle {

// ---- On every enemy monster

void EnemyBuffRules::apply_contracts(BattleUnit& enemy)
{
    const BattlePlan& plan = *core_.plan;
    if (plan.contract_keywords.empty() && plan.contract_marks.empty())
        return;
    const BattleData& data = core_.data();
    KeywordMap keywords = enemy.keywords();
    for (const KeywordMap::Entry& entry : plan.contract_keywords)
        data.keywords.add_to(keywords, entry.id, entry.value);
    enemy.set_keywords(keywords, data);

    // Holds just the marks drawn here. The stat changes at the end use this list, so marks the
    // unit had before are not counted a second time.
    MarkList added;
    for (const Contract* contract : plan.contract_marks)
        for (int i = 0; i < contract->count; ++i) {
            // Asked anew for each draw, because the abilities passed in have grown by the mark
            // drawn before.
            std::vector<MarkId> candidates = data.marks.candidates(enemy.card, enemy.abilities());
            std::erase_if(candidates,
                          [&](MarkId mark) { return base::contains(contract->exclude, mark); });
            const MarkId drawn = MarkRolls(data, core_.state.rng)
                                     .roll_by_rarity(candidates, contract->rarity_weights);
            // With no mark to draw this round is skipped, and the unit may end up with fewer than
            // count.
            if (drawn == MarkId::NONE)
                continue;
            added.push_back(data.marks.usual(drawn));
            MarkList marks = enemy.abilities();
            marks.push_back(added.back());
            enemy.set_abilities(marks, data);
        }
    // Works from max_hp and current_atk as they stand; current_hp is not touched.
    enemy.max_hp = data.marks.hp_with(enemy.max_hp, added);
    enemy.current_atk = data.marks.atk_with(enemy.current_atk, added);
}

// ---- As the battle begins

void EnemyBuffRules::battle_start()
{
    const std::vector<EnemyBuff>& buffs = core_.plan->enemy_buffs;
    if (buffs.empty())
        return;
    core_.report(event::EnemyBuffNotice{int(buffs.size())});
    for (const EnemyBuff& buff : buffs)
        if (buff.kind == EnemyBuffKind::REINFORCE) {
            core_.report(event::EnemyBuffTriggered{&buff, -1});
            // The open columns are read for each buff in turn, so a later reinforcement sees the
            // cells that an earlier one has filled.
            bring_units(buff.card, buff.atk, buff.hp, random_front_columns(buff.count));
        }
    EffectQueue(core_).settle();
}

void EnemyBuffRules::contracts_battle_start()
{
    const BattleSetup& setup = *core_.plan->setup;
    for (const Contract& contract : setup.contracts) {
        if (contract.kind == ContractKind::SPAWN_START) {
            core_.report(event::ContractTriggered{&contract});
            // Floors count from the second: count 1 with per_floor 2 gives 1 + 2 * 2 = 5 units on
            // floor 3, and 1 unit on floor 1 or 0.
            const int count =
                contract.count + contract.per_floor * std::max(0, setup.loot_floor - 1);
            bring_units(contract.card, contract.atk, contract.hp, random_front_columns(count));
        } else if (contract.kind == ContractKind::PLAYER_FIRE) {
            core_.report(event::ContractTriggered{&contract});
            CellRules cells(core_);
            for (int8_t column = 0; column < core_.columns(); ++column) {
                const Cell cell{ROW_PLAYER_FIELD, column};
                // The larger value wins, so a contract of 2 leaves a fire of 3 alone and two fire
                // contracts do not add up.
                cells.set_fire(cell, std::max(cells.fire_at(cell), contract.value));
            }
        }
    }
    if (!setup.contracts.empty())
        EffectQueue(core_).settle();
}

ColumnList EnemyBuffRules::random_front_columns(int count)
{
    // Draws from the battle's main generator, the one the contract marks use too, so a draw more
    // or less here changes later rolls.
    ColumnList columns = CellRules(core_).open_columns(Side::ENEMY);
    keep_random(columns, count, core_.state.rng);
    return columns;
}

void EnemyBuffRules::bring_units(CardId id, int atk, int hp, const ColumnList& columns)
{
    // An unknown card brings nothing, although the caller has already reported its trigger.
    const CardDef* card = core_.data().cards.card(id);
    if (!card)
        return;
    const AbilityDefs& marks = core_.data().marks;
    for (const int column : columns) {
        BattleUnit& unit =
            BoardRules(core_).create_unit(*card, {.owner = Side::ENEMY, .column = column});
        // The buff's numbers replace the card's. The plan's bonus comes first, then the floor,
        // then the marks: hp 3 with a bonus of -5 becomes 1 before marks are applied. Attack may
        // go down to 0. All this is done before the unit is placed and reported.
        unit.max_hp = marks.hp_with(std::max(1, hp + hp_bonus()), unit.abilities());
        unit.current_hp = unit.max_hp;
        unit.current_atk = marks.atk_with(std::max(0, atk + atk_bonus()), unit.abilities());
        BoardRules(core_).place(unit, ROW_ENEMY_FIELD, column);
        core_.report(event::UnitSummoned{core_.record(unit.instance_id)});
        TriggerRules(core_).fire(unit.instance_id, Trigger::ON_SUMMON);
    }
}

// ---- During the battle

void EnemyBuffRules::enemy_turn()
{
    BattleState& state = core_.state;
    const std::vector<EnemyBuff>& buffs = core_.plan->enemy_buffs;
    for (int index = 0; index < int(buffs.size()); ++index) {
        const EnemyBuff& buff = buffs[size_t(index)];
        if (buff.kind == EnemyBuffKind::HEATWAVE) {
            core_.report(event::EnemyBuffTriggered{&buff, -1});
            for (const UnitId id : BoardRules(core_).alive_units(Side::PLAYER))
                if (core_.unit(id).card->type == CardType::MONSTER)
                    DamageRules(core_).hit(Target::of_unit(id), {.amount = buff.damage});
        } else if (buff.kind == EnemyBuffKind::WARLORD && state.turn == buff.turn &&
                   !state.warlord_done.contains(index)) {
            // Noted before the units arrive and whether or not a cell is open: on a full front the
            // warlord is used up without bringing anyone.
            state.warlord_done.push_back(index);
            core_.report(event::EnemyBuffTriggered{&buff, index});
            bring_units(buff.card, buff.atk, buff.hp, CellRules(core_).open_columns(Side::ENEMY));
        } else {
            // Buffs that did nothing skip the settling below.
            continue;
        }
        // Settled after each buff that acted, so the next one meets the board that this one left.
        // Once the battle has ended, the remaining buffs are dropped.
        if (DamageRules(core_).settle_and_check_end())
            return;
    }
}

void EnemyBuffRules::calamity_turn_start()
{
    for (const EnemyBuff& buff : core_.plan->enemy_buffs) {
        if (buff.kind != EnemyBuffKind::CALAMITY)
            continue;
        // With turn 5 and warn_turns 2, turns 3 and 4 warn with 2 and 1 left, and turn 5 strikes.
        // Later turns give a negative number, which poison rain alone gets past.
        const int turns_left = buff.turn - core_.state.turn;
        if (turns_left > 0) {
            if (turns_left <= buff.warn_turns)
                core_.report(event::CalamityWarning{&buff, turns_left});
            continue;
        }
        // A meteor falls once, poison rain goes on.
        if (turns_left < 0 && buff.calamity != CalamityType::POISON_RAIN)
            continue;
        strike_calamity(buff);
        if (DamageRules(core_).settle_and_check_end())
            return;
    }
}

void EnemyBuffRules::strike_calamity(const EnemyBuff& buff)
{
    // Leaves before the report, so a calamity of another type is not announced.
    if (buff.calamity != CalamityType::METEOR && buff.calamity != CalamityType::POISON_RAIN)
        return;
    core_.report(event::CalamityTriggered{&buff});
    if (buff.calamity == CalamityType::METEOR) {
        for (const UnitId id : BoardRules(core_).field_units())
            DamageRules(core_).hit(Target::of_unit(id), {.amount = buff.damage});
        return;
    }
    // Unlike the meteor, which takes field_units() as it comes, the rain is limited to the
    // player's living monsters.
    for (const UnitId id : BoardRules(core_).alive_units(Side::PLAYER))
        if (core_.unit(id).card->type == CardType::MONSTER)
            StatusRules(core_).apply_status(Target::of_unit(id), Status::POISON, buff.poison);
}

void EnemyBuffRules::warlord_turn_start()
{
    const BattleState& state = core_.state;
    const std::vector<EnemyBuff>& buffs = core_.plan->enemy_buffs;
    // A warlord due on turn 1 comes unannounced. The warning leaves warlord_done as it is;
    // otherwise enemy_turn would not bring the units later in the same turn.
    for (int index = 0; index < int(buffs.size()); ++index)
        if (const EnemyBuff& buff = buffs[size_t(index)];
            buff.kind == EnemyBuffKind::WARLORD && state.turn > 1 && buff.turn == state.turn &&
            !state.warlord_done.contains(index))
            core_.report(event::WarlordWarning{&buff, index});
}

} // namespace battle
