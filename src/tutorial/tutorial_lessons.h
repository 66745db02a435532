#pragma once

#include "battle/battle_session.h"
#include "profile/player_profile.h"

namespace tutorial {

/// The lessons of data/tutorial.json: who should take one, its battle, and what to point at next.
/// `config` is the file, `lesson` one of its records.
class TutorialLessons {
public:
    // How a lesson is guided.
    static constexpr const char* FLOW_BASICS = "basics";
    static constexpr const char* FLOW_SPELL = "spell";
    static constexpr const char* FLOW_OBJECT = "object";
    static constexpr const char* FLOW_ARTS = "arts";
    static constexpr const char* FLOW_SUPER = "super_evolve";
    static constexpr const char* FLOW_AP = "ap";

    /// Without any lessons when the file cannot be read.
    static Json load_config(const std::string& path = "data/tutorial.json");

    static std::vector<const Json*> lessons(const Json& config);
    /// An empty object for an unknown one.
    static const Json& lesson(const Json& config, const std::string& id);
    static int remaining(const Json& config, const profile::PlayerProfile& profile);
    /// The guide's invitation; empty once all is learnt.
    static std::string home_prompt(const Json& config, const profile::PlayerProfile& profile);
    /// Gives the money for the first time, 0 later. Saves the profile.
    static int complete(const Json& lesson, profile::PlayerProfile& profile);

    static std::vector<std::string> talk(const Json& lesson, const std::string& id);
    static std::string hint_text(const Json& lesson, std::string_view hint);

    static std::shared_ptr<const battle::BattleSetup>
    make_setup(const Json& lesson, const std::shared_ptr<const battle::BattleData>& data);

    /// What to do next, as the name of a hint. `super_armed`: the next evolve will be a double one.
    static std::string_view next_hint(const Json& lesson, const battle::BattleSession& battle,
                                      bool super_armed);
    static bool any_super(const battle::BattleState& state);
};

} // namespace tutorial
