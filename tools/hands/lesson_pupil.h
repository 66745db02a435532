#pragma once

#include "hands/battle_hands.h"
#include "ui/game/lesson_screen.h"
#include "ui/guide/lesson_guide.h"

/// Takes a lesson: does what the guide says where she points, and leaves to chance what she leaves
/// open. A wild one now and then does anything else that is allowed.
class LessonPupil {
public:
    LessonPupil(Hands& hands, ui::LessonScreen& screen, const tutorial::Lesson& lesson,
                uint32_t seed, int wild_percent);

    /// From the first word to the last. What went wrong; empty when nothing did: who only follows
    /// the guide wins, and nobody is ever stuck.
    static std::string take(const tutorial::Lesson& lesson, uint32_t seed, bool wild,
                            bool by_finger);

    /// The first battle stands.
    bool ready() const { return battle_->session() != nullptr; }
    /// Changes with everything that leads on.
    std::string progress() const;

    /// Whatever comes next.
    void act();

private:
    const battle::BattleState& state() const { return battle_->session()->state(); }

    void follow(const kit::Rect& place);

    /// A card of that kind that can be paid; a card burnt for AP always can.
    template <class Test> void carry(Test test, kit::Vec2 goal);
    kit::Vec2 cell(int row, bool taken) { return cell_in({0, 0, 1280, 720}, taken, row); }
    kit::Vec2 cell_in(const kit::Rect& place, bool taken, int row = -1);

    Hands& hands_;
    kit::Control& screen_;
    const tutorial::Lesson& lesson_;
    base::Random random_;
    int wild_percent_;
    std::string hint_;
    ui::BattleScreen* battle_ = nullptr;
    ui::LessonGuide* guide_ = nullptr;
};
