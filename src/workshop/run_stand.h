#pragma once

#include "run/rules/run_data.h"
#include "run/run_session.h"
#include "ui/game/run_screen.h"

namespace workshop {

/// One place of a run, without the road to it: a shop, or what a battle brings. What the player
/// gains there stays from one visit to the next.
class RunStand : public kit::Control {
public:
    kit::Signal<> left; // the visit is over

    RunStand();

    /// A new run of that character; empty: of the present one.
    void begin_run(const std::string& character_id = {});
    void visit(std::shared_ptr<const run::RunData> data, run::RunSession::Part part);
    /// What it had gained until then stays.
    void leave();

    bool visiting() const { return bool(screen_); }
    const run::Moment* now() const;     // null between two visits
    const run::RunState& state() const; // as it is at this moment
    /// Between two visits.
    run::RunState& kept() { return state_; }
    const run::RunCore* core() const;

private:
    run::RunState state_;
    kit::Weak<ui::RunScreen> screen_;
};

} // namespace workshop
