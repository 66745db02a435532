#include "ui/guide/lesson_menu.h"

#include "i18n/i18n.h"
#include "tutorial/tutorial_lessons.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace ui {

using namespace kit;

namespace {

/// A lesson on its board: the title, and what one learns.
class LessonButton : public Fluent<LessonButton, Button> {
public:
    LessonButton(const std::string& title, const std::string& summary, bool passed)
        : Fluent("", RaisedButtonStyle::look(passed ? RaisedButtonStyle::QUIET
                                                    : RaisedButtonStyle::CHOSEN))
    {
        min_size({600, 64});
        Control& body = add<Control>();
        body.add<Label>()
            .as_typed((passed ? "✔ " : "") + title)
            .style(strong_style(22))
            .place({22, -2, 560, 28});
        body.add<Label>()
            .as_typed(summary)
            .style(body_style(16, TEXT))
            .shrink_to(12)
            .place({22, 25, 560, 24});
    }
};

} // namespace

LessonMenu::LessonMenu(const Json& config, const profile::PlayerProfile& profile)
    : Fluent("チュートリアル")
{
    content()
        .add<Label>("受けたいレッスンを選んでください(何度でも受けられます)",
                    body_style(16, SECOND_TEXT))
        .align(CENTER);
    Column& list = content().add<Column>(8);
    const auto& done = profile.tutorials_done;
    for (const Json* lesson : tutorial::TutorialLessons::lessons(config)) {
        const std::string id = get_text(*lesson, "id");
        LessonButton& button =
            list.add<LessonButton>(get_text(*lesson, "title", id), get_text(*lesson, "summary"),
                                   std::find(done.begin(), done.end(), id) != done.end());
        button.name(id);
        button.pressed.connect(this, [this, id] { lesson_chosen.emit(id); });
    }
    add_button("閉じる", RaisedButtonStyle::look(RaisedButtonStyle::BACK))
        .min_size({160, 44})
        .pressed.connect(this, &LessonMenu::close);
}

} // namespace ui
