#pragma once

#include "run/state/run_state.h"

#include <span>

namespace run {

class RunCore;
struct RunData;

/// What a run comes to with all its relics: HP, luck, chances. It changes nothing.
class RunFigures {
public:
    using MadeRelics = std::span<const std::shared_ptr<const battle::RelicDef>>;
    using Texts = RunState::Texts;

    explicit RunFigures(const RunCore& core);
    RunFigures(const RunData& files, const RunState& run, MadeRelics made = {});
    /// `made` are the relics of this run alone: charms and penalties. Events count without them.
    RunFigures(const battle::BattleData& data, const RunState& run, MadeRelics made = {})
        : data_(data), run_(run), made_(made)
    {
    }

    battle::PlayerStats stats() const;
    int max_hp() const { return stats().max_hp; }
    int current_hp() const;
    int luck() const;
    /// What a payment comes to with relics and contracts; nothing is paid.
    int money_gained(int amount) const;

    // ---- Relics. Those that are used up count no more.
    const battle::RelicDef* find_relic(const std::string& id) const; // null for an unknown one
    std::vector<const battle::RelicDef*> active_relics() const;
    Texts active_relic_ids() const;
    int relic_uses_left(const std::string& id) const; // -1: without a limit
    bool relic_spent(const std::string& id) const { return relic_uses_left(id) == 0; }
    std::string relic_text(const std::string& id) const;
    int relic_modifier_total(battle::ModifierKind kind) const;

    /// What the card costs to play, as far as is known outside a battle.
    int card_cost(const DeckEntry& entry) const;

    // ---- What relics change on the way
    int dice_fixed_face() const; // 0: dice fall as they like
    int map_reroll_free_bonus() const;
    double map_rest_chance_bonus() const; // 0.1: a tenth more

    /// Whose cards packs and shops may offer.
    std::vector<int> card_classes() const { return {0, run_.class_id}; }

protected:
    /// Charms never reach what happens between battles.
    int found_relics_total(battle::ModifierKind kind) const
    {
        return RunFigures(data_, run_).relic_modifier_total(kind);
    }

    const battle::BattleData& data_;
    const RunData* files_ = nullptr; // only where more than battles is asked for

private:
    const RunState& run_;
    MadeRelics made_;
};

} // namespace run
