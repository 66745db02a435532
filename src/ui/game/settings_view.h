#pragma once

#include "kit/kit.h"
#include "kit/slider.h"
#include "kit/sound.h"
#include "kit/tabs.h"
#include "ui/look/game_settings.h"

#include <string_view>
#include <utility>
#include <vector>

namespace ui {

class ChoiceRow;

/// The settings, over whatever is on the screen. Every change takes effect and is kept at once;
/// only a new window size waits until the player has seen it. Frees itself when it closes.
class SettingsView : public kit::Control {
public:
    kit::Signal<> closed;
    kit::Signal<> give_up_pressed; // before `closed`

    /// During a run it can be given up here.
    explicit SettingsView(bool in_run) : in_run_(in_run) {}

    void close();

protected:
    void build() override;
    void on_late_input(kit::InputEvent& event) override;

private:
    kit::Column& add_page(const char* title);
    void add_run_page();
    void add_options(kit::Column& page, GameSettings::Option option, const char* caption,
                     const char* note);
    void add_display_options(kit::Column& page);
    void add_volume(kit::Column& page, const char* caption, kit::Bus bus);
    void give_up(kit::Button& button);
    void reset();

    void try_resolution(std::string_view id);
    void end_trial(bool keep);
    kit::Task<> count_down(kit::Label& label);

    bool in_run_;
    kit::Tabs* tabs_ = nullptr;
    std::vector<std::pair<GameSettings::Option, ChoiceRow*>> rows_;
    std::vector<std::pair<kit::Bus, kit::Slider*>> volumes_;
    std::string tried_resolution_;  // in force, but not kept yet
    kit::Control* trial_ = nullptr; // asks whether it may stay
};

} // namespace ui
