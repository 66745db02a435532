#pragma once

#include "battle/state/battle_core.h"

namespace battle {

/// An effect at the moment it acts. The function behind its action gets nothing else.
struct ActingEffect {
    BattleCore& core;
    const QueuedEffect& queued;
    const Effect& effect;
    EffectContext& context;
    const TargetList& targets;
    Trigger trigger; // inside a die or a coin that of the roll
    int value;       // the number the effect acts by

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
    enum Flag : uint8_t {
        PLAYER_ONLY = 1, // does nothing for an enemy
        ON_TARGETS = 2   // does nothing when its effect finds no target
    };
    Action action = Action::NONE;
    void (*act)(const ActingEffect& acting) = nullptr;
    int flags = 0;
};

/// The rows of a list of actions, each at the place of its action.
template <size_t N> constexpr auto index_actions(const ActionRow (&rows)[N])
{
    std::array<ActionRow, size_t(Action::COUNT)> table{};
    for (const ActionRow& row : rows)
        table[size_t(row.action)] = row;
    return table;
}

/// Every action from `first` up to `end`, without that one, has its function.
template <size_t N>
constexpr bool acts(const std::array<ActionRow, N>& table, Action first, Action end)
{
    for (size_t i = size_t(first); i < size_t(end); ++i)
        if (!table[i].act)
            return false;
    return true;
}

} // namespace battle
