#pragma once

#include "battle/battle_session.h"
#include "run/rewards/battle_scenes.h"
#include "run/run_session.h"

#include <functional>

namespace run {
struct Prize;
struct ShopItem;
} // namespace run

namespace players {

/// What a sensible player chooses between battles: rests when hurt, fights elites when fit, and
/// takes the card that does most for its price. Whoever judges things otherwise overrides their
/// ratings; below 0 he leaves them.
class RoadPolicy {
public:
    /// He goes to the node `last` only when he must.
    explicit RoadPolicy(const run::RunCore& core, int last = -1) : core_(core), last_(last) {}
    virtual ~RoadPolicy() = default;

    std::vector<run::Pick> operator()(const run::Moment& now) const;

protected:
    virtual double rate_new_card(const run::DeckEntry& card) const;
    virtual double rate_own_card(const run::DeckEntry& card) const;
    virtual double rate_relic(const std::string& id) const;
    virtual double rate_mark(const std::string&) const { return 3; }
    virtual double rate_money(int amount) const { return .02 * amount; }
    virtual double rate_goods(const run::ShopItem& item) const;

    const run::RunCore& core_;

private:
    double rate(const run::Moment& now, const run::Pick& pick) const;
    double hp_share() const;
    double rate_step(const run::Pick& pick) const;
    double rate_prize(const run::Prize& prize) const;
    double rate_choice(const std::string& event_id, int index) const;

    int last_;
};

/// Answers as this player does, from step to step of a run.
class Traveller {
public:
    virtual ~Traveller() = default;
    /// `fight` plays the battles to their end.
    void take_step(run::RunSession& run,
                   const std::function<void(battle::BattleSession&, const run::BattleDue&)>& fight);

protected:
    virtual std::vector<run::Pick> choose(const run::RunSession& run, int last) const;

private:
    int node_ = -1; // where he went last: he may have turned back there
};

} // namespace players
