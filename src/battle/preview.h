#pragma once

#include "battle/battle_session.h"

#include <functional>

namespace battle {

constexpr UnitId HERO_TARGET = -1; // a hero in summaries and hits

struct DamageSummary {
    int damage = 0;
    bool killed = false;
    bool breaks = false;    // a bar of the enemy's hero: nothing more reaches it this turn
    bool uncertain = false; // another draw of chance would change it

    bool operator==(const DamageSummary&) const = default;
};

/// What a command would do, found out by doing it in a copy of the battle.
struct CommandPreview {
    struct Run {
        EventLog log;
        /// What the unit, or the enemy's hero, would take.
        DamageSummary damage_to(UnitId target) const;
    };

    bool ok = false;
    bool finished = false;
    Side winner = Side::ENEMY; // only when finished
    Run run;
    std::vector<Run> variants; // the same under other draws; none when chance plays no part

    DamageSummary damage_to(UnitId target) const;
};

struct EnemyHit {
    UnitId source_id = NO_UNIT; // -1: poison, fire, skills …
    UnitId target_id = HERO_TARGET;
    int amount = 0;
    bool killed = false;
    Status status = Status::NONE; // POISON or FIRE
    int barrier_breaks = 0;
    int barrier_left = -1;
    bool random = false;

    bool operator==(const EnemyHit&) const = default;
};

struct EnemyAdvance {
    UnitId unit_id = NO_UNIT;
    int from_column = -1;
    int to_column = -1;
    ColumnList tied_columns;

    bool operator==(const EnemyAdvance&) const = default;
};

/// What ending the turn now would lead to.
struct TurnOutlook {
    bool win = false;
    int overkill = 0;
    bool lose = false;
    std::vector<EnemyHit> hits;
    std::vector<EnemyAdvance> advances;

    bool operator==(const TurnOutlook&) const = default;
};

/// Looks ahead with the real rules. Keeps its copies of the battle, so that asking at each pointer
/// move costs no memory.
class BattlePreview {
public:
    BattlePreview();
    ~BattlePreview();

    CommandPreview preview_command(const BattleSession& session, const BattleCommand& command,
                                   int variants = 0);
    TurnOutlook end_turn_outlook(const BattleSession& session);

private:
    /// The kept copy, made like the battle as it stands.
    BattleSession& copy_of(const BattleSession& session);

    std::unique_ptr<BattleSession> copy_;
};

/// Plays a battle by itself, for tests and balancing. Null when it is not over after `limit`
/// commands.
using Policy = std::function<BattleCommand(const BattleSession&)>;
std::unique_ptr<BattleSession> run_with_policy(std::shared_ptr<const BattleSetup> setup,
                                               const Policy& policy, int limit = 5000);

} // namespace battle
