/*
 * Fills a popup with one button per lesson: quiet and ticked once the lesson's id is among the
 * profile's finished tutorials, in the chosen look until then. Profile and lessons are read once,
 * in the constructor, so a lesson passed later changes nothing in a menu that is already open. A
 * press only emits the lesson's id; starting the lesson is left to the listener.
 */
#include "ui/guide/lesson_menu.h"

#include "base/contains.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"

namespace ui {

using namespace kit;

namespace {

/// A lesson on its board: the title, what one learns, and what the guide pays for it.
class LessonButton : public Fluent<LessonButton, Button> {
public:
    LessonButton(const std::string& title, const std::string& summary, bool passed, int reward)
        : Fluent("", RaisedButtonStyle::look(passed ? RaisedButtonStyle::QUIET
                                                    : RaisedButtonStyle::CHOSEN))
    {
        min_size({600, 64});
        Control& body = add<Control>();
        body.add<Label>()
            .as_typed((passed ? "✔ " : "") + title)
            .style(strong_style(22))
            .place({22, -2, 470, 28});
        body.add<Label>()
            .as_typed(summary)
            .style(body_style(16, TEXT))
            .shrink_to(12)
            .place({22, 25, 470, 24});
        // Title and reward share the 600 wide button: 22 + 470 = 492, where the reward begins, and
        // 492 + 86 = 578 leaves the same margin of 22 at the right. A reward of zero gets no
        // label.
        if (reward > 0)
            body.add<Label>()
                .as_typed("◎+" + std::to_string(reward))
                .style(strong_style(20, BRIGHT_GOLD))
                .align(END)
                .place({492, 10, 86, 28});
    }
};

} // namespace

LessonMenu::LessonMenu(const tutorial::TutorialLessons& tutorial,
                       const profile::PlayerProfile& profile)
    : Fluent("チュートリアル")
{
    content()
        .add<Label>("受けたいレッスンを選んでください(何度でも受けられます)",
                    body_style(16, SECOND_TEXT))
        .align(CENTER);
    Column& list = content().add<Column>(8);
    const auto& done = profile.tutorials_done;
    for (const tutorial::Lesson& lesson : tutorial.lessons()) {
        LessonButton& button =
            list.add<LessonButton>(lesson.title, lesson.summary, base::contains(done, lesson.id),
                                   tutorial::TutorialLessons::reward(lesson, profile));
        button.name(lesson.id);
        // The handler holds its own copy of the id, as it runs long after this loop.
        button.pressed.connect(this, [this, id = lesson.id] { lesson_chosen.emit(id); });
    }
    add_button("閉じる", RaisedButtonStyle::look(RaisedButtonStyle::BACK))
        .min_size({160, 44})
        .pressed.connect(this, &LessonMenu::close);
}

} // namespace ui
