#pragma once

#include "kit/kit.h"
#include "kit/machine/sound.h"
#include "kit/widgets/slider.h"
#include "kit/widgets/tabs.h"
#include "ui/look/popup.h"
#include "ui/settings/game_settings.h"

#include <string_view>
#include <utility>
#include <vector>

namespace kit {
class CheckBox;
}

namespace ui {

class ChoiceRow;

/// The settings, over whatever is on the screen. Every change takes effect and is kept at once;
/// only a new window size waits until the player has seen it.
class SettingsView : public kit::Fluent<SettingsView, Popup> {
public:
    /// What can be done from here besides; each is reported before `closed`.
    struct Options {
        bool run = false;        // leave or give up the run
        bool title = false;      // back to the title
        bool data_reset = false; // for developers
    };
    kit::Signal<> give_up_pressed;
    kit::Signal<> save_quit_pressed;
    kit::Signal<> title_return_pressed;
    kit::Signal<> data_reset_pressed;
    /// All texts and data are to be read anew; this view does so by itself.
    kit::Signal<> language_changed;

    explicit SettingsView(Options options);

    void show_tab(int index) { tabs_->open(index); }
    void close() override;

protected:
    void build() override;
    void on_left() override { end_trial(false); }

private:
    using Flag = void (GameSettings::*)(bool);

    kit::Column& add_page(const char* title);
    void add_action(kit::Control& row, const char* caption, kit::Signal<>& signal,
                    const char* confirm = "");
    void add_run_page();
    void add_basic_page();
    void add_title_page();
    void add_battle_page();
    void add_sound_page();
    void add_test_page();
    void add_options(kit::Column& page, GameSettings::Option option, const char* caption,
                     const std::string& note);
    kit::CheckBox& add_check(kit::Column& page, const char* caption, bool on, Flag set,
                             const char* note);
    void add_volume(kit::Column& page, const char* caption, kit::Bus bus);
    void reset();

    void change_language(std::string_view code);
    void rebuild();
    void offer_return();

    void try_resolution(std::string_view id);
    void end_trial(bool keep);
    kit::Task<> count_down(kit::Label& label);

    Options options_;
    kit::Tabs* tabs_ = nullptr;
    std::vector<std::pair<GameSettings::Option, ChoiceRow*>> rows_;
    std::vector<std::pair<kit::Bus, kit::Slider*>> volumes_;
    kit::CheckBox* confirm_picks_ = nullptr;
    kit::CheckBox* navi_tips_ = nullptr;
    std::string tried_resolution_; // in force, but not kept yet
    kit::Weak<Popup> trial_;       // asks whether it may stay
};

} // namespace ui
