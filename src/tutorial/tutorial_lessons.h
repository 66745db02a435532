#pragma once

#include "battle/battle_session.h"
#include "profile/player_profile.h"

namespace tutorial {

/// A battle with the guide at the player's side.
struct Lesson {
    /// How it is guided.
    enum class Flow : uint8_t { BASICS, SPELL, OBJECT, ARTS, SUPER_EVOLVE, AP };

    /// What the guide says, and of what on the board: a name as of a hint, or none.
    struct Line {
        std::string text, about;
    };

    std::string id;
    std::string title, summary;
    Flow flow = Flow::BASICS;
    int reward_money = 0; // for the first time
    std::string character_id;
    std::shared_ptr<const battle::BattleSetup> battle;
    std::map<std::string, std::vector<Line>, std::less<>> talks; // at its moments
    std::map<std::string, std::string, std::less<>> hints;       // what to do next

    std::vector<Line> talk(std::string_view moment) const;
    std::string hint_text(std::string_view hint) const;
    /// What to do next, as the name of a hint. `super_armed`: the next evolve will be a double one.
    std::string_view next_hint(const battle::BattleSession& battle, bool super_armed) const;
};

/// data/tutorial.json: the lessons, and what else the guide says.
class TutorialLessons {
public:
    using Texts = std::vector<std::string>;

    static TutorialLessons read(const Json& file,
                                const std::shared_ptr<const battle::BattleData>& data);
    static TutorialLessons load(const std::shared_ptr<const battle::BattleData>& data);

    const std::vector<Lesson>& lessons() const { return lessons_; }
    const Lesson* find(std::string_view id) const;
    int remaining(const profile::PlayerProfile& profile) const;
    /// What the lesson will pay: the first time its money, 0 later.
    static int reward(const Lesson& lesson, const profile::PlayerProfile& profile);
    /// Pays it. Saves the profile.
    static int complete(const Lesson& lesson, profile::PlayerProfile& profile);

    const std::string& navi_image() const { return navi_image_; } // the guide
    /// Her invitation; empty once all is learnt.
    std::string home_prompt(const profile::PlayerProfile& profile) const;
    const Texts& opening() const { return opening_; } // for newcomers, by page
    /// What she explains once, by page; by the names of such moments.
    const std::map<std::string, Texts, std::less<>>& tips() const { return tips_; }

    static bool any_super(const battle::BattleState& state);

private:
    std::vector<Lesson> lessons_;
    std::string navi_image_, home_prompt_, home_prompt_rest_;
    Texts opening_;
    std::map<std::string, Texts, std::less<>> tips_;
};

} // namespace tutorial
