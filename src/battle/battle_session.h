#pragma once

#include "battle/rules/evolve_rules.h"
#include "battle/state/battle_core.h"
#include "battle/state/command.h"
#include "battle/state/result.h"

#include <memory>
#include <span>

namespace battle {

struct CommandResult {
    CommandError error = CommandError::NONE;
    std::span<const Event> events; // good until the next command

    bool ok() const { return error == CommandError::NONE; }
};

/// The door to a battle: it takes the player's commands one at a time and reports what they did.
/// The same set-up and the same commands always make the same battle.
class BattleSession {
public:
    /// A battle in the standby phase of its first turn, or one already over.
    static std::unique_ptr<BattleSession> create(std::shared_ptr<const BattleSetup> setup);

    // ---- Reading
    const BattleSetup& setup() const { return *core_.plan->setup; }
    const BattlePlan& plan() const { return *core_.plan; }
    const BattleState& state() const { return core_.state; }
    const EventLog& log() const { return core_.log; }
    int event_count() const { return core_.log.count(); }
    bool is_finished() const { return core_.state.finished; }
    const BattleResult* result() const { return core_.result.get(); }
    const BattleUnit* find_unit(UnitId id) const; // null once it has left the board

    // ---- Playing
    CommandError validate(const BattleCommand& command) const;
    CommandResult submit(const BattleCommand& command);
    /// Everything the player may do now, each accepted by `validate`.
    std::vector<BattleCommand> legal_commands() const;

    // ---- Taking the turn back
    bool can_restore_turn() const;
    int restore_turn_cost() const;
    int restore_turn_damage() const;
    /// The same battle at the start of this turn; null when there is nothing to take back.
    std::unique_ptr<BattleSession> rebuilt_at_turn_start() const;

    // ---- Saving and copying
    const std::vector<BattleCommand>& commands() const { return command_log_; }
    int command_count() const { return int(command_log_.size()); }
    Json command_dicts() const;
    /// False at the first command that is damaged or refused, and where they do not lead to the
    /// battle that was saved; what was accepted stays done.
    bool replay_commands(const Json& commands);
    std::unique_ptr<BattleSession> replay_copy() const;
    std::unique_ptr<BattleSession> clone() const;
    /// Becomes a copy of the other battle. A copy that is kept and filled again asks for no memory.
    void copy_from(const BattleSession& other);

    // ---- What screens ask the rules
    int card_cost(const CardDef& card, CardCopyId copy = NO_CARD) const;
    CommandError play_cost_error(int hand_index) const;
    UnitId devour_target(CardCopyId copy, int column) const;
    CardList would_exile(CardCopyId copy) const; // of the hand, when this card is played
    EvolveCost evolve_cost_for(const BattleUnit& unit, bool to_super = false) const;
    ColumnList pick_evolve_discards(int count) const;
    bool special_ready() const;
    int next_fatigue_damage() const;
    int weapon_damage_bonus(CardCopyId copy) const;
    int attack_power(const BattleUnit& unit) const;
    int battle_count(ValueKey key) const;
    int enemy_remaining() const;
    int rear_shift_need() const;
    int game_ender_turns_left() const;
    int boss_skill_turns_left(const BossSkill& skill) const;
    int enemy_atk_bonus() const;
    int enemy_hp_bonus() const;

    // ---- For trying things out. They return what happened, nothing when they could not act. A
    // turn taken back does not know of them, but for the special move and the calamity.
    std::span<const Event> debug_add_to_hand(std::string_view card_id);
    /// Onto a free cell of the enemy's back row, where the column is not.
    std::span<const Event> debug_summon_enemy_standby(std::string_view card_id, int column = -1);
    std::span<const Event> debug_fill_ap(int ap = 20);
    /// Fills the gauge; a move with an id takes the place of the battle's own.
    std::span<const Event> debug_set_special(const SpecialMove& special = {});
    /// The calamity comes with the next turn.
    void debug_add_calamity(EnemyBuff calamity);
    /// The deck in another order, and other luck from now on.
    void debug_change_luck(uint64_t seed);

private:
    friend class BattlePreview;

    explicit BattleSession(std::shared_ptr<const BattlePlan> plan) : core_(std::move(plan)) {}
    static std::unique_ptr<BattleSession> start(std::shared_ptr<const BattlePlan> plan);
    void initialise();
    void draw_opening_hand();
    void run(const BattleCommand& command);
    /// The same battle with the first commands of the log.
    std::unique_ptr<BattleSession> rebuilt(size_t command_count, const char* caller) const;
    /// Rules take a core that they may change. The questions above change nothing.
    BattleCore& rules() const { return const_cast<BattleCore&>(core_); }
    /// A copy of the plan that takes its place from now on.
    BattlePlan& changed_plan();

    BattleCore core_;
    std::vector<BattleCommand> command_log_;
    size_t turn_mark_ = 0; // commands before the current turn
};

} // namespace battle
