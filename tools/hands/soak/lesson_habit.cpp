/*
 * Takes every lesson four times: by mouse and by finger, first following the guide and then
 * wildly. From the home screen act opens the lesson menu, picks the lesson whose turn it is, and
 * hands its screen to a LessonPupil that plays it. When the screen tells that the lesson is
 * finished, the turn is counted and a fault may be noted, which find_fault hands out after the
 * step.
 */
#include "hands/soak/habit.h"

#include "base/format.h"
#include "hands/lesson_pupil.h"
#include "tutorial/tutorial_lessons.h"
#include "ui/app.h"
#include "ui/guide/lesson_menu.h"
#include "ui/home/home_view.h"

#include <nlohmann/json.hpp>

namespace {

class LessonHabit : public Habit {
public:
    LessonHabit()
    {
        // The outer loop makes all guided turns come before the first wild one. With 3 lessons
        // there are 12 turns: 0 to 2 guided by mouse, 3 to 5 guided by finger, 6 to 11 wild. Each
        // turn points at a lesson of tutorial_.
        for (const bool wild : {false, true})
            for (const bool by_finger : {false, true})
                for (const tutorial::Lesson& lesson : tutorial_.lessons())
                    ahead_.push_back({&lesson, wild, by_finger});
    }

    bool act(Seat& seat) override
    {
        // Must come before the lookup below: once all turns are done, done_ lies one past the end
        // of ahead_.
        if (content())
            return false;
        const Turn turn = ahead_[done_];
        if (auto* const screen = dynamic_cast<ui::LessonScreen*>(seat.game.screen())) {
            if (!screen->find("hint_frame")) { // not built yet
                seat.hands.pause(.1);
                return true;
            }
            // A screen not met before needs its own pupil; comparing with screen_ makes sure that
            // enter connects to each one once.
            if (!(screen_ == screen))
                enter(seat, *screen);
            // Each reachable button gets one toss in turn, so at times none is pressed and the
            // next step tosses again.
            if (screen->find("again"))
                seat.press([&](const kit::Button&) { return seat.random.chance(50); });
            else if (pupil_->ready())
                pupil_->act();
            else
                seat.hands.pause(.2);
            return true;
        }
        if (!dynamic_cast<ui::HomeView*>(seat.game.screen()))
            return false;
        const std::string id = turn.lesson->id;
        ui::LessonMenu* menu = nullptr;
        seat.game.screen()->each<ui::LessonMenu>([&](ui::LessonMenu& open) { menu = &open; });
        // Opening the menu is a step of its own; the lesson is picked in a later one, when the
        // menu is found open.
        if (!menu)
            return seat.press("lessons");
        seat.press(id);
        seat.hands.pause(.3);
        return true;
    }

    // Hands the fault out once and clears it, so that later steps do not repeat it.
    std::string find_fault(Seat&) override { return std::exchange(fault_, {}); }
    std::string progress(Seat&) override
    {
        return base::format(" lesson %d %s", int(done_), screen_ ? pupil_->progress() : "");
    }
    bool content() const override { return done_ == ahead_.size(); }

private:
    struct Turn {
        const tutorial::Lesson* lesson;
        bool wild, by_finger;
    };

    void enter(Seat& seat, ui::LessonScreen& screen)
    {
        screen_ = screen;
        // The turn is copied, because the callback below still needs it when the lesson ends.
        const Turn turn = ahead_[done_];
        seat.hands.use_finger(turn.by_finger);
        pupil_ = std::make_unique<LessonPupil>(seat.hands, screen, *turn.lesson,
                                               uint32_t(seat.random.range(1, 10000)),
                                               turn.wild ? 40 : 0);
        // Only who follows the guide has to pass; a wild pupil may end in any way. Either way the
        // turn is done and is not taken again.
        screen.finished.connect([this, turn](ui::LessonScreen::End end, int) {
            if (!turn.wild && end != ui::LessonScreen::End::PASSED)
                fault_ = "who follows the guide loses " + turn.lesson->id;
            ++done_;
        });
    }

    const tutorial::TutorialLessons tutorial_ = tutorial::TutorialLessons::load(ui::app().data);
    std::vector<Turn> ahead_;
    size_t done_ = 0;
    // Does not keep the screen alive. The pupil is made whenever this is set, so progress may use
    // it while the screen is there.
    kit::Weak<ui::LessonScreen> screen_;
    std::unique_ptr<LessonPupil> pupil_;
    std::string fault_;
};

} // namespace

std::unique_ptr<Habit> take_lessons()
{
    return std::make_unique<LessonHabit>();
}
