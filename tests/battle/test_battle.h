#pragma once

#include "battle/rules/board_rules.h"
#include "battle/rules/effect_queue.h"
#include "battle/state/battle_core.h"
#include "small_data.h"

#include <deque>
#include <functional>

/// A battle in its second turn with 20 HP for each hero, and no cards and units but those that the
/// test puts there.
class TestBattle {
public:
    explicit TestBattle(std::shared_ptr<const battle::BattleData> data,
                        const std::function<void(battle::BattleSetup&)>& change = {})
        : core(battle::BattlePlan::make(make_setup(std::move(data), change)))
    {
        core.work.start_command();
        state.turn = 2;
        state.phase = battle::BattlePhase::STANDBY;
        state.rng.seed(1);
        state.enemy_hero.owner = battle::Side::ENEMY;
        for (battle::BattleHero* hero : {&state.player_hero, &state.enemy_hero})
            hero->hp = hero->max_hp = 20;
    }

    battle::BattleUnit& add_unit(const char* card, int row, int column, int hp = 0)
    {
        const battle::Side owner =
            row == battle::ROW_PLAYER_FIELD ? battle::Side::PLAYER : battle::Side::ENEMY;
        battle::BoardRules board(core);
        battle::BattleUnit& unit =
            board.create_unit(*find_card(card), {.owner = owner, .column = column});
        if (hp > 0)
            unit.current_hp = unit.max_hp = hp;
        board.place(unit, row, column);
        return unit;
    }

    void add_cards(battle::CardList& pile, std::initializer_list<const char*> cards)
    {
        for (const char* card : cards)
            pile.push_back(core.add_card(*find_card(card)));
    }

    /// Queues a list of effects that share one context, and lets the board settle.
    void run(const std::string& effects, const battle::BattleUnit* source = nullptr,
             const battle::EffectContext& context = {})
    {
        using namespace battle;
        effects_.push_back(read_effects(Json::parse(effects), core.data(), "test"));
        EffectQueue(core).push_all(effects_.back(), source ? source->instance_id : NO_UNIT,
                                   source ? source->owner : Side::PLAYER,
                                   core.add_context(context));
        EffectQueue(core).settle();
    }

    /// The names of what has happened since the last call.
    std::string events()
    {
        std::string names;
        for (const battle::Event& event : core.log.from(seen_))
            names += (names.empty() ? "" : " ") + std::string(event.name());
        seen_ = core.log.count();
        return names;
    }

    /// The cards of a pile by their ids.
    std::string ids(const battle::CardList& pile) const
    {
        std::string ids;
        for (const battle::CardCopyId copy : pile)
            ids += (ids.empty() ? "" : " ") + core.card(copy).card->id;
        return ids;
    }

    battle::BattleCore core;
    battle::BattleState& state = core.state;

private:
    const battle::CardDef* find_card(const char* id) const
    {
        return core.data().cards.get_card(id);
    }

    static std::shared_ptr<const battle::BattleSetup>
    make_setup(std::shared_ptr<const battle::BattleData> data,
               const std::function<void(battle::BattleSetup&)>& change)
    {
        const auto setup = std::make_shared<battle::BattleSetup>();
        setup->data = data;
        setup->enemy = battle::read_enemy(Json::object(), *data);
        if (change)
            change(*setup);
        return setup;
    }

    std::deque<battle::EffectList> effects_; // what was run may have been granted for longer
    int seen_ = 0;
};
