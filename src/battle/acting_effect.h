#pragma once

#include "battle/battle_core.h"

namespace battle {

/// No effect does its work more often than this: as often as a full store of AP can pay for.
constexpr int MOST_REPEATS = 9999;

/// An effect at the moment it acts. The function behind its action gets nothing else.
struct ActingEffect {
    BattleCore& core;
    const QueuedEffect& queued;
    const Effect& effect;
    EffectContext& context;
    const TargetList& targets;
    Trigger trigger; ///< inside a die or a coin that of the roll
    int value;       ///< the number the effect acts by

    BattleState& state() const { return core.state; }
    Side owner() const { return queued.owner; }
    int count() const
    {
        return effect.keyword_number == KeywordNumber::COUNT ? queued.keyword_value : effect.count;
    }
    bool has_source() const { return queued.source != NO_UNIT; }
    BattleUnit& source() const { return core.unit(queued.source); }

    template <class Act> void each_unit(Act&& act) const
    {
        for (const Target& target : targets)
            if (target.is_unit())
                act(core.unit(target.unit));
    }
};

struct ActionRow {
    Action action = Action::NONE;
    void (*act)(const ActingEffect& acting) = nullptr;
    bool player_only = false; ///< does nothing for an enemy
};

/// The rows of a list of actions, each at the place of its action.
template <size_t N> constexpr auto index_actions(const ActionRow (&rows)[N])
{
    std::array<ActionRow, size_t(Action::COUNT)> table{};
    for (const ActionRow& row : rows)
        table[size_t(row.action)] = row;
    return table;
}

} // namespace battle
