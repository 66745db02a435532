/*
 * Plays commands on a private copy of a battle and reads the copy's event log to tell what they
 * would do. A command preview keeps whole logs, one for the real draws and more under other draws,
 * and sums damage from them on request. The outlook for the turn's end boils its log down to hits
 * and advances at once. Both work in the one kept copy, which each new start overwrites, so
 * results are taken out first. The policy runner stands apart: it drives a new session until it is
 * over or the limit is reached.
 */
#include "battle/preview.h"

#include "base/contains.h"
#include "base/hash.h"
#include "base/log.h"

#include <algorithm>

namespace battle {

// ---- One command

DamageSummary CommandPreview::Run::damage_to(UnitId target) const
{
    DamageSummary summary;
    for (const Event& event : log.from(0)) {
        if (const event::HeroBreak* broken = event.as<event::HeroBreak>()) {
            // An emptied bar is not a death, so the break takes back a kill that the damage before
            // it set.
            if (target == HERO_TARGET && broken->owner == Side::ENEMY)
                summary.killed = false, summary.breaks = true;
            continue;
        }
        const event::Damage* damage = event.as<event::Damage>();
        if (!damage)
            continue;
        const UnitInfo* unit = log.unit(damage->target);
        // The hero has no unit id and is matched by kind and side; for other targets the log may
        // hold no unit, hence the null check.
        const bool counts = target == HERO_TARGET
                                ? damage->target.kind == EventTarget::Kind::HERO &&
                                      damage->target.owner == Side::ENEMY
                                : unit && unit->id == target;
        if (!counts)
            continue;
        summary.damage += damage->amount;
        // The last counted hit decides: 3 damage with 2 HP remaining, then 2 with 0 remaining,
        // give damage 5 and killed.
        summary.killed = damage->remaining <= 0;
    }
    return summary;
}

DamageSummary CommandPreview::damage_to(UnitId target) const
{
    DamageSummary summary = run.damage_to(target);
    // Compares damage, kill and break of each variant with the real run; without variants nothing
    // is uncertain. If the run deals 5 and a variant 3, the damage stays 5 but is marked
    // uncertain.
    summary.uncertain = std::any_of(variants.begin(), variants.end(), [&](const Run& variant) {
        return !(variant.damage_to(target) == run.damage_to(target));
    });
    // A kill is promised only when all variants agree with the run.
    summary.killed = summary.killed && !summary.uncertain;
    return summary;
}

BattlePreview::BattlePreview() = default;
BattlePreview::~BattlePreview() = default;

// The reference is to the one kept copy: the next call overwrites what an earlier caller still
// holds.
BattleSession& BattlePreview::copy_of(const BattleSession& session)
{
    if (copy_)
        copy_->copy_from(session);
    else
        copy_ = session.clone();
    return *copy_;
}

CommandPreview BattlePreview::preview_command(const BattleSession& session,
                                              const BattleCommand& command, int variants)
{
    CommandPreview preview;
    // A refused command leaves ok false and the rest at its defaults.
    if (session.validate(command) != CommandError::NONE)
        return preview;
    BattleSession& copy = copy_of(session);
    // Kept from before the command, both to notice draws and to seed the variants.
    const uint64_t state_before = copy.core_.state.rng.state();
    if (!copy.submit(command).ok())
        return preview;
    preview.ok = true;
    preview.finished = copy.is_finished();
    if (preview.finished)
        preview.winner = copy.result()->winner;
    // The log must be copied out now, since the variants below reuse the same session.
    preview.run.log = copy.core_.log;

    // An unmoved generator means that chance played no part, so other seeds would only repeat the
    // run.
    const bool drew = copy.core_.state.rng.state() != state_before;
    for (int i = 1; drew && i <= variants; ++i) {
        BattleSession& variant = copy_of(session);
        // The seed comes from the earlier state and the index, so variants start apart without
        // drawing from the real battle's generator.
        variant.core_.state.rng.set_state(hash_of(state_before, i));
        if (variant.submit(command).ok())
            preview.variants.push_back({variant.core_.log});
    }
    return preview;
}

// ---- The end of the turn

namespace {

using Owners = std::vector<Side>; // by unit id

/// What the enemy's side does to the player's in a stretch of events.
class HitCollector {
public:
    // A damage event names its source only by id, so owners are gathered first: from the board for
    // units already standing, from the log for those that appear on the way.
    HitCollector(const EventLog& log, const BattleState& before) : log_(log)
    {
        for (int row : {ROW_PLAYER_FIELD, ROW_ENEMY_FIELD, ROW_ENEMY_STANDBY})
            for (const UnitId id : before.row(row))
                if (id != NO_UNIT)
                    learn(id, before.units[id].owner);
        for (const Event& event : log.from(0))
            if (const event::UnitSummoned* summoned = event.as<event::UnitSummoned>())
                learn(summoned->unit);
            else if (const event::EnemyAnnounced* announced = event.as<event::EnemyAnnounced>())
                learn(announced->unit);
    }

    // Moves the hits out, so it is meant to be called once per collector.
    std::vector<EnemyHit> collect()
    {
        for (const Event& event : log_.from(0)) {
            // A broken barrier waits for the next damage event, which takes it and clears it, so
            // one break never counts for two hits.
            if (const event::BarrierBroken* broken = event.as<event::BarrierBroken>())
                shield_ = broken;
            else if (const event::Damage* damage = event.as<event::Damage>())
                add(*damage, std::exchange(shield_, nullptr));
        }
        return std::move(hits_);
    }

private:
    void learn(UnitId id, Side owner)
    {
        // Gaps are filled as the enemy's: learning id 4 with two entries known makes five, and ids
        // 2 and 3 count as the enemy's until learned.
        if (id >= int(owners_.size()))
            owners_.resize(size_t(id) + 1, Side::ENEMY);
        owners_[size_t(id)] = owner;
    }
    void learn(UnitRecord record)
    {
        if (const UnitInfo* unit = log_.unit(record))
            learn(unit->id, unit->owner);
    }
    // Unknown ids and -1 are not the player's, which lets damage without a source unit through.
    bool is_players(UnitId id) const
    {
        return id >= 0 && id < int(owners_.size()) && owners_[size_t(id)] == Side::PLAYER;
    }

    bool same_target(const EventTarget& a, const EventTarget& b) const
    {
        if (a.kind != b.kind || a.owner != b.owner)
            return false;
        // Units are compared by the ids behind their records, and both records must lead to a
        // unit.
        return a.kind == EventTarget::Kind::HERO || log_.unit(a)->id == log_.unit(b)->id;
    }

    void add(const event::Damage& damage, const event::BarrierBroken* shield)
    {
        const DamageCause cause = damage.cause;
        // What the player pays or suffers by these causes is no blow from the enemy.
        if (cause == DamageCause::COST || cause == DamageCause::FATIGUE ||
            cause == DamageCause::RESTORE_TURN)
            return;
        // A break on another target does not belong to this damage.
        if (shield && !same_target(shield->target, damage.target))
            shield = nullptr;
        // A hit of 0 still matters when it broke a barrier.
        if (damage.target.owner != Side::PLAYER || is_players(damage.source_id) ||
            (damage.amount <= 0 && !shield))
            return;

        const UnitInfo* unit = log_.unit(damage.target);
        EnemyHit& hit = entry(damage.source_id, unit ? unit->id : HERO_TARGET,
                              cause == DamageCause::POISON ? Status::POISON
                              : cause == DamageCause::FIRE ? Status::FIRE
                                                           : Status::NONE);
        hit.amount += std::max(0, damage.amount);
        // Once set, killed stays set for the entry, whatever hits follow.
        hit.killed |= damage.amount > 0 && damage.remaining <= 0;
        hit.random |= damage.random;
        if (shield) {
            ++hit.barrier_breaks;
            hit.barrier_left = shield->value;
        }
    }

    // Hits of one source on one target with the same status share an entry: 3 and then 2 give
    // amount 5. The reference holds only until the next entry is added.
    EnemyHit& entry(UnitId source, UnitId target, Status status)
    {
        for (EnemyHit& hit : hits_)
            if (hit.source_id == source && hit.target_id == target && hit.status == status)
                return hit;
        hits_.push_back({.source_id = source, .target_id = target, .status = status});
        return hits_.back();
    }

    const EventLog& log_;
    Owners owners_;
    const event::BarrierBroken* shield_ = nullptr;
    std::vector<EnemyHit> hits_;
};

/// The first move of each enemy that stands in the back row now.
std::vector<EnemyAdvance> advances_in(const EventLog& log, const UnitRow& standby)
{
    std::vector<EnemyAdvance> advances;
    for (const Event& event : log.from(0)) {
        const event::EnemyAdvanced* advanced = event.as<event::EnemyAdvanced>();
        if (!advanced)
            continue;
        const UnitInfo& unit = *log.unit(advanced->unit);
        // The row is the one from before the turn, so units that join the back row during it are
        // left out.
        const bool stood_there = base::contains(standby, unit.id);
        const bool known =
            std::any_of(advances.begin(), advances.end(),
                        [&](const EnemyAdvance& advance) { return advance.unit_id == unit.id; });
        if (!stood_there || known)
            continue;
        EnemyAdvance advance{unit.id, advanced->from_column, unit.column, {}};
        for (const int column : log.list(advanced->tied_columns))
            advance.tied_columns.push_back(column);
        advances.push_back(advance);
    }
    return advances;
}

} // namespace

// Ends the turn up to twice: first only through the player's attack, to find a win before the
// enemy acts, then in full.
TurnOutlook BattlePreview::end_turn_outlook(const BattleSession& session)
{
    TurnOutlook outlook;
    const BattleState& state = session.state();
    if (state.finished || state.phase != BattlePhase::STANDBY)
        return outlook;

    BattleSession& attack = copy_of(session);
    // Set on the copy alone and cleared after use, so that it does not linger in the kept session.
    attack.core_.work.stop_after_player_attack = true;
    attack.submit(BattleCommand::end_standby());
    attack.core_.work.stop_after_player_attack = false;
    if (attack.is_finished() && attack.result()->winner == Side::PLAYER) {
        outlook.win = true;
        outlook.overkill = attack.state().overkill_total;
        return outlook;
    }

    // This is the same object as `attack`, set back to the present battle; `state` still reads the
    // caller's session.
    BattleSession& turn = copy_of(session);
    turn.submit(BattleCommand::end_standby());
    if (turn.is_finished()) {
        outlook.win = turn.result()->winner == Side::PLAYER; // by poison, fire or a counter-blow
        // A finished battle that the player did not win counts as lost.
        outlook.lose = !outlook.win;
        outlook.overkill = outlook.win ? turn.state().overkill_total : 0;
    }
    outlook.hits = HitCollector(turn.log(), state).collect();
    outlook.advances = advances_in(turn.log(), state.enemy_standby);
    return outlook;
}

// ---- Playing by itself

std::unique_ptr<BattleSession> run_with_policy(std::shared_ptr<const BattleSetup> setup,
                                               const Policy& policy, int limit)
{
    // The limit counts the policy's answers; a rejected one and the end of turn sent in its place
    // use up one round together, so a policy that keeps failing still stops.
    std::unique_ptr<BattleSession> session = BattleSession::create(std::move(setup));
    for (int i = 0; i < limit && !session->is_finished(); ++i)
        if (const CommandResult result = session->submit(policy(*session)); !result.ok()) {
            log_warning("run_with_policy: command rejected (%s). ends the turn instead.",
                        error_code(result.error));
            session->submit(BattleCommand::end_standby());
        }
    return session->is_finished() ? std::move(session) : nullptr;
}

} // namespace battle
