#pragma once

#include "hands/hands.h"
#include "run/events/event_def.h"
#include "run/run_session.h"

#include <map>

/// Takes all that a run gives and asks, by pointer: each choice of each event, every shop, every
/// pack, and rows of packs until each kind of reward has come. Wherever the rewards are saved he
/// leaves, comes back, and must find the same cards in the same packs.
class GiftTour {
public:
    explicit GiftTour(uint32_t seed);
    ~GiftTour();

    int visits() const { return visits_; }
    int faults() const { return faults_; }

    void play();

    /// How often each thing came, and what never did.
    void report() const;

private:
    using Part = run::RunSession::Part;

    /// Has some of everything.
    run::RunState traveller(const std::string& hero = "ch_0001");

    // ---- What he visits

    void take_event(const run::EventDef& event);

    /// After all kinds of battles, until everything that may follow one has followed.
    void take_rewards();
    static Part rewards(const run::RewardState& reward);

    // ---- How he does it

    /// False when he could not do what he came for.
    bool visit(const std::string& what, run::RunState state, Part part);

    /// As the save has it.
    std::unique_ptr<run::RunSession> rewards_again(const run::RunSession& session) const;

    void act(kit::Tree& tree, Hands& hands);

    /// What must be the same after a break; empty where nothing is saved.
    static std::string what_it_holds(const run::Moment& now);

    void fault(const std::string& text);

    base::Random random_;
    std::shared_ptr<const run::RunData> data_;
    std::string what_, choice_;
    std::map<std::string, int> met_;
    int visits_ = 0, faults_ = 0;
};
