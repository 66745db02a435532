#pragma once

#include "kit/kit.h"
#include "ui/cutin/boss_cutin_timing.h"

#include <string>
#include <vector>

namespace kit {
class CheckBox;
class OptionList;
} // namespace kit

namespace ui {
class BossCutinView;
class MusicPlayer;
} // namespace ui

namespace workshop {

class BossTimeline;
class DecimalBox;

/// When what happens as a boss steps up: changed, played and saved, for one boss or for all.
class BossCutinTest : public kit::Control {
protected:
    void build() override;
    void on_frame(double seconds) override;
    void on_late_input(kit::InputEvent& event) override;

private:
    void build_preview();
    void build_panel();
    void fill_lists();
    std::string boss() const; // empty: none
    std::string character() const;
    double speed() const;
    ui::BossCutinTiming timing() const; // as the boxes say

    void load();
    void check(const std::string& message);
    void play();
    void save_boss();
    void save_shared();
    void tell(const std::string& status);

    kit::Control* preview_ = nullptr;
    kit::Control* hero_place_ = nullptr;
    BossTimeline* timeline_ = nullptr;
    kit::OptionList* boss_list_ = nullptr;
    kit::OptionList* character_list_ = nullptr;
    kit::OptionList* speed_list_ = nullptr;
    kit::CheckBox* with_music_ = nullptr;
    kit::Button* play_button_ = nullptr;
    kit::Label* status_ = nullptr;
    std::vector<DecimalBox*> boxes_; // in the order of the values
    ui::MusicPlayer* music_ = nullptr;

    std::vector<std::string> bosses_, characters_;
    kit::Weak<ui::BossCutinView> cutin_;
    bool playing_ = false;
    double played_ = 0; // seconds at normal speed
    double played_speed_ = 1;
    ui::BossCutinTiming played_timing_;
};

} // namespace workshop
