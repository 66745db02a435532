#pragma once

#include "tutorial/tutorial_lessons.h"
#include "ui/battle/battle_screen.h"

namespace ui {

class LessonGuide;

/// A lesson: a battle set up for it, with the guide at its side.
class LessonScreen : public kit::Control {
public:
    enum class End : uint8_t { QUIT, PASSED, AGAIN };
    /// The money earned by passing it for the first time.
    kit::Signal<End, int> finished;
    kit::Signal<> language_changed;

    /// `lesson` stays; `picture` shows the guide.
    LessonScreen(const tutorial::Lesson& lesson, profile::PlayerProfile& profile,
                 std::string picture);

protected:
    void build() override;
    void on_frame(double seconds) override;

private:
    kit::Task<> play();
    void make_room_for_buttons();
    bool talk_is_due(const battle::BattleSession& battle);
    kit::Task<> talk(std::string_view moment);
    /// Around all that a hint or a line speaks of; empty: nothing on the board.
    kit::Rect place_of(std::string_view subject, const battle::BattleSession& battle);
    void finish(End end, int money = 0);

    const tutorial::Lesson& lesson_;
    profile::PlayerProfile& profile_;
    std::string picture_;
    BattleScreen* battle_ = nullptr;
    LessonGuide* guide_ = nullptr;
    bool begun_ = false, over_ = false, left_ = false;
    bool told_ = false, more_told_ = false; // what is said in the middle of the battle
};

} // namespace ui
