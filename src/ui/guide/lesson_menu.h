#pragma once

#include "tutorial/tutorial_lessons.h"
#include "ui/look/popup.h"

namespace ui {

/// The lessons, with a tick at those that were passed. Each may be taken again.
class LessonMenu : public kit::Fluent<LessonMenu, Popup> {
public:
    kit::Signal<std::string> lesson_chosen; // the menu stays open

    LessonMenu(const tutorial::TutorialLessons& tutorial, const profile::PlayerProfile& profile);
};

} // namespace ui
