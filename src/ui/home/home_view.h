#pragma once

#include "kit/kit.h"
#include "ui/home/fading_notice.h"
#include "ui/look/speech_bubble.h"

namespace ui {

/// What home shows of the player.
struct HomeState {
    std::string resume_text; // the run that was left; empty: none
    int charms = 0;
    int max_charms = 0;
    int64_t shop_money = 0;
    std::string invitation; // what the guide says about the lessons; empty: she is not there
    std::string navi_picture;
    std::string community_url; // empty: no link
};

/// Where players stand between runs: five boards lead on. One that nobody listens to is dark, and
/// says that it will come.
class HomeView : public kit::Control {
public:
    kit::Signal<> sortie_pressed;
    kit::Signal<> shop_pressed;
    kit::Signal<> prepare_pressed;
    kit::Signal<> records_pressed;
    kit::Signal<> codex_pressed;
    kit::Signal<> charms_pressed;
    kit::Signal<> tutorial_pressed;

    explicit HomeView(HomeState state) : state_(std::move(state)) {}

    /// After charms were sold, say.
    void refresh(HomeState state);
    /// A line that fades by itself.
    void show_notice(std::string text);

protected:
    void build() override;
    void on_frame(double seconds) override;

private:
    void add_board(kit::Control& area, const char* caption, const char* picture, float text_size,
                   const kit::Rect& place, kit::Signal<>& signal);
    void add_corner();
    void add_community_link();
    void add_guide();

    HomeState state_;
    kit::Label* status_ = nullptr;
    kit::Label* warning_ = nullptr;
    kit::Panel* warning_ground_ = nullptr;
    FadingNotice* notice_ = nullptr;
    SpeechBubble* invitation_ = nullptr;
    kit::Control* guide_ = nullptr; // small, while she does not stand there large
};

} // namespace ui
