#pragma once

#include "base/json_box.h"
#include "players/better_player.h"
#include "run/rewards/battle_scenes.h"
#include "run/run_session.h"

#include <functional>
#include <string>
#include <unordered_map>

namespace players {

/// What cards, relics and marks save in a battle, in HP: as `build/worth` has printed it.
class Worth {
public:
    /// Empty when there is no such file.
    static Worth read(const std::string& path);

    bool empty() const { return hp_.empty(); }
    double of(const std::string& id, double unknown) const;

private:
    std::unordered_map<std::string, double> hp_;
};

/// Knows what things are worth, keeps his deck lean, and tries out what an event would bring before
/// he answers it.
class ThoughtfulTraveller {
public:
    ThoughtfulTraveller(const Worth& worth, std::shared_ptr<const run::RunData> data,
                        run::RunStart start);

    run::RunSession& run() { return *run_; }
    /// `fight` plays the battles to their end.
    void take_step(const std::function<void(battle::BattleSession&, const run::BattleDue&)>& fight);

private:
    std::vector<run::Pick> try_out(const std::vector<run::Pick>& usual);
    std::unique_ptr<run::RunSession> after(const std::vector<run::Pick>& picks);
    std::vector<run::Pick> choose_by_fights(const std::vector<run::Pick>& usual);
    double fight_with(const run::RunState& state, const run::DeckEntry* in_hand);

    const Worth& worth_;
    run::RunStart start_;
    base::JsonBox saved_;
    std::vector<run::Answer> since_; // the save
    bool just_saved_ = false;
    BetterPlayer sparring_;
    int node_ = -1; // where he went last: he may have turned back there
    std::unique_ptr<run::RunSession> run_;
};

} // namespace players
