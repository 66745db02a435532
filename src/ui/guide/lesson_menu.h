#pragma once

#include "profile/player_profile.h"
#include "ui/look/popup.h"

namespace ui {

/// The lessons, with a tick at those that were passed. Each may be taken again.
class LessonMenu : public kit::Fluent<LessonMenu, Popup> {
public:
    kit::Signal<std::string> lesson_chosen; // the menu stays open

    /// `config`: the file of lessons.
    LessonMenu(const Json& config, const profile::PlayerProfile& profile);
};

} // namespace ui
