#pragma once

#include "battle/state/effect_context.h"
#include "battle/state/event_log.h"
#include "battle/state/plan.h"

#include <memory>
#include <vector>

namespace battle {

struct BattleResult;

/// What rules hand to one another while a command runs. Empty between commands, so a clone leaves
/// it out.
struct BattleWork {
    std::vector<QueuedEffect> queue;
    size_t queue_head = 0;
    std::vector<QueuedEffect> after_settle;
    Pool<EffectContext> contexts;
    int depth = -1;       // of the effect now running
    int effects_left = 0; // of the command's budget
    int death_passes_left = 0;

    bool overkill_scope = false; // the enemy's hero may fall now and the rest still counts
    bool win_pending = false;
    bool stop_after_player_attack = false;
    bool explosion_hit = false;
    bool random_targeting = false;
    const KeywordMap* weapon_hit_keywords = nullptr;
    UnitId devouring_id = NO_UNIT;
    int devour_column = -1;
    ColumnList advance_ties;

    bool is_idle() const { return queue_head == queue.size(); }
    bool is_empty() const { return is_idle() && after_settle.empty(); }

    void clear_queue()
    {
        queue.clear();
        queue_head = 0;
        after_settle.clear();
    }

    /// Every command may run only so many effects and waves of deaths, so that no combination of
    /// cards hangs the game. Saved battles count on these numbers.
    void start_command()
    {
        clear_queue();
        contexts.clear();
        depth = -1;
        effects_left = 20'000;
        death_passes_left = 200;
    }
};

/// One battle, as its rules see it: the plan it was built from, its state, the log, and what the
/// rules pass to each other. Rules are small classes made where they are needed:
/// `DamageRules(core).hit(target, hit)`.
struct BattleCore {
    explicit BattleCore(std::shared_ptr<const BattlePlan> plan) : plan(std::move(plan)) {}

    std::shared_ptr<const BattlePlan> plan;
    BattleState state;
    EventLog log;
    BattleWork work;
    std::shared_ptr<const BattleResult> result; // once the battle is over

    const BattleData& data() const { return plan->data; }
    const Balance& balance() const { return plan->balance; }
    int columns() const { return plan->columns; }

    BattleUnit& unit(UnitId id) { return state.units[id]; }
    const BattleUnit& unit(UnitId id) const { return state.units[id]; }
    /// Null for a unit that has left the board.
    BattleUnit* find_unit(UnitId id);
    CardCopy& card(CardCopyId id) { return state.cards[id]; }
    const CardCopy& card(CardCopyId id) const { return state.cards[id]; }
    /// Makes a copy of a card that lies in no pile yet.
    CardCopyId add_card(const CardDef& card);

    ContextId add_context(const EffectContext& context = {});
    EffectContext& context(ContextId id) { return work.contexts[int(id)]; }

    /// Reports what just happened. After a loss nothing is recorded any more.
    template <class Record> void report(const Record& record)
    {
        if (!state.halted)
            log.add(Event(record));
    }
    /// The unit or hero as it is now, for an event.
    UnitRecord record(UnitId unit);
    EventTarget record(Target target);
    Entries<EventTarget> record(const TargetList& targets);
};

} // namespace battle
