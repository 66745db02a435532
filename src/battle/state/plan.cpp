/*
 * Turns a set-up into the shared, read-only plan of a battle. BattlePlan::make sees to it that
 * there is an enemy, ties the plan to the set-up it points into and has a Planner fill in the
 * rest. Relics come first because one of them can cancel the enemy's buffs; then buffs and
 * contracts are added up, and the deck and the spawns follow. Relics and cards that can't be found
 * are left out.
 */
#include "battle/state/plan.h"

#include "base/log.h"
#include "battle/state/spawn_plan.h"

#include <algorithm>

namespace battle {

// Keeps order and duplicates and looks nothing up; ids that the data doesn't know drop out later,
// in build_deck.
std::vector<DeckEntry> BattleSetup::deck_from_ids(const std::vector<std::string>& card_ids)
{
    std::vector<DeckEntry> deck;
    for (const std::string& id : card_ids)
        deck.push_back({id, {}, {}});
    return deck;
}

namespace {

/// Works a set-up out step by step; later steps read what earlier ones found.
class Planner {
public:
    // Only a reference to the set-up is kept, so the plan passed in must hold the same set-up and
    // keep it alive.
    Planner(std::shared_ptr<const BattleSetup> setup, BattlePlan& plan)
        : setup_(*setup), data_(*setup->data), plan_(plan)
    {
    }

    void work_out()
    {
        // At least 1 and at most MAX_COLUMNS, so a balance of 0 gives 1. doubled_spawns below
        // needs the final number.
        plan_.columns = std::clamp(plan_.balance.board_columns, 1, MAX_COLUMNS);
        plan_.smart_ai = setup_.enemy->smart_ai;
        find_relics();
        if (!plan_.ignores_enemy_buffs)
            plan_.enemy_buffs = setup_.enemy_buffs;
        for (const EnemyBuff& buff : plan_.enemy_buffs)
            add_buff(buff);
        // Contracts count even when a relic cancels the enemy's buffs.
        for (const Contract& contract : setup_.contracts)
            add_contract(contract);
        build_deck();
        plan_.spawns = setup_.enemy->swarm ? doubled_spawns(setup_.enemy->spawns, plan_.columns)
                                           : setup_.enemy->spawns;
        // Has to follow the assignment above, which would overwrite spawns added earlier.
        add_alert_spawns(plan_);
    }

private:
    const RelicDef* find_relic(const std::string& id) const
    {
        for (const std::shared_ptr<const RelicDef>& relic : setup_.run_relics)
            if (relic->id == id)
                return relic.get();
        return data_.cards.relics().find(id);
    }

    void find_relics()
    {
        // An id listed twice counts twice: a relic that takes off 2 damage then gives a reduction
        // of 4.
        for (const std::string& id : setup_.relic_ids) {
            const RelicDef* relic = find_relic(id);
            if (!relic)
                continue;
            plan_.relics.push_back(relic);
            plan_.relic_triggers |= relic->triggers;
            plan_.damage_reduction += relic->modifier_total(ModifierKind::DAMAGE_TAKEN_REDUCTION);
            plan_.damage_increase += relic->modifier_total(ModifierKind::DAMAGE_TAKEN_INCREASE);
            plan_.cost_reduction += relic->modifier_total(ModifierKind::CARD_COST_REDUCTION);
            plan_.ignores_enemy_buffs |=
                relic->modifier_total(ModifierKind::IGNORE_ENEMY_BUFFS) > 0;
            for (const Effect& effect : relic->effects)
                if (effect.limit_count != NOT_GIVEN)
                    plan_.limited_effects.push_back(&effect);
        }
    }

    void add_buff(const EnemyBuff& buff)
    {
        switch (buff.kind) {
        case EnemyBuffKind::STRENGTHEN:
            plan_.enemy_atk += buff.atk;
            break;
        case EnemyBuffKind::BLOAT:
            plan_.enemy_hp += buff.hp;
            break;
        case EnemyBuffKind::LIGHTWALL:
            plan_.enemy_reduce += buff.reduce;
            break;
        case EnemyBuffKind::FORTIFY:
            plan_.enemy_hero_hp += buff.hp;
            break;
        case EnemyBuffKind::HERO_HP_PERCENT:
            // Percentages are added and not compounded: 20 and 30 give 50.
            plan_.enemy_hero_hp_percent += buff.percent;
            break;
        case EnemyBuffKind::BLESSING:
            plan_.enemy_regen += buff.regen;
            break;
        case EnemyBuffKind::HASTE:
            plan_.enemy_haste += buff.turns;
            break;
        default: // the others act during the battle
            break;
        }
    }

    void add_contract(const Contract& contract)
    {
        switch (contract.kind) {
        case ContractKind::ENEMY_ATK:
            // Goes into the same sum as STRENGTHEN: a buff of 2 and a contract of 1 give 3.
            plan_.enemy_atk += contract.atk;
            break;
        case ContractKind::ENEMY_KEYWORD:
            data_.keywords.add_to(plan_.contract_keywords, contract.keyword, contract.value);
            break;
        case ContractKind::ENEMY_MARK:
            // Points into the set-up's own list, so the loop in work_out must take its contracts
            // by reference and not by copy.
            plan_.contract_marks.push_back(&contract);
            break;
        case ContractKind::SPECIAL_RATE:
            // Rates multiply, starting from 1.0: two of 0.5 give 0.25. A negative rate counts as
            // 0, and after a 0 the product stays 0.
            plan_.contract_special_rate *= std::max(0.0, contract.rate);
            break;
        case ContractKind::START_PENALTY:
            plan_.contract_ap += contract.ap;
            plan_.contract_draw += contract.draw;
            break;
        case ContractKind::RESTORE_COST:
            plan_.contract_restore_damage += contract.damage;
            break;
        case ContractKind::ENEMY_AI:
            plan_.smart_ai |= contract.smart_ai;
            break;
        default: // the others act as the battle begins
            break;
        }
    }

    void build_deck()
    {
        for (size_t i = 0; i < setup_.player_deck.size(); ++i) {
            const DeckEntry& entry = setup_.player_deck[i];
            const CardDef* card = data_.cards.known_card(entry.card_id);
            if (!card)
                continue;
            CardCopy copy;
            copy.card = &card->at_floor(setup_.loot_floor);
            // The place in the set-up's deck, not in the plan's. If the second of three ids is
            // unknown, the copies get 0 and 2.
            copy.deck_index = int(i);
            copy.abilities = entry.abilities;
            for (const Effect& effect : entry.extra_effects)
                copy.extra_effects.push_back(&effect);
            plan_.deck.push_back(copy);
        }
        for (const CardId id : setup_.enemy->player_bonus_cards)
            if (const CardDef* card = data_.cards.card(id)) {
                CardCopy copy;
                copy.card = &card->at_floor(setup_.loot_floor);
                plan_.deck.push_back(copy);
            }
    }

    const BattleSetup& setup_;
    const BattleData& data_;
    BattlePlan& plan_;
};

} // namespace

std::shared_ptr<const BattlePlan> BattlePlan::make(std::shared_ptr<const BattleSetup> setup)
{
    const BattleData& data = *setup->data;
    if (!setup->enemy) {
        log_error("BattleSession: a battle without an enemy");
        // The caller's set-up is const and may be shared, so a copy gets the default enemy with
        // one HP bar of 1. `data` stays good, because the copy shares the same data.
        const auto completed = std::make_shared<BattleSetup>(*setup);
        completed->enemy = std::make_shared<EnemyDef>(EnemyDef{.hp_bars = {1}});
        setup = completed;
    }
    // The reference members must be bound as the plan is created. They may refer to objects of the
    // set-up, which the plan's own pointer keeps alive. The plan can be changed only until it is
    // returned as const.
    const std::shared_ptr<BattlePlan> plan(
        new BattlePlan{.setup = setup,
                       .data = data,
                       .balance = setup->balance ? *setup->balance : data.balance,
                       .evaluation = setup->evaluation ? *setup->evaluation : data.evaluation,
                       .loot_chest = setup->loot_chest ? *setup->loot_chest : data.loot_chest});
    Planner(setup, *plan).work_out();
    return plan;
}

} // namespace battle
