#pragma once

#include "kit/kit.h"
#include "kit/widgets/particles_view.h"
#include "ui/look/character_art.h"

#include <functional>
#include <string>

namespace ui {

/// A lost battle: light gathers in the character's frame and bursts, the screen darkens, and the
/// word GAMEOVER drops in. A press hurries it; once all is there, the next one ends it.
class GameOverFx : public kit::Control {
public:
    kit::Signal<> finished;

    struct Options {
        kit::Rect frame; // the character's, on the canvas
        double charge_seconds = 2;
        std::string character_id;
        CharacterArt::Settings art;
        std::function<void()> on_burst; // the character is gone from its frame
        std::function<void()> on_title; // time for music
        std::function<void(float)> shake;
        std::function<void(const char*)> play_sound;
    };
    explicit GameOverFx(Options options) : options_(std::move(options)) {}

protected:
    void build() override;
    void on_input(kit::InputEvent& event) override;

private:
    kit::Task<> run();
    kit::Task<> speed_lines(double seconds);
    kit::Task<> closing_rings(double seconds);
    void charge();
    void burst();
    void show_character();
    void drop_title();
    void show_hint();
    void speed_line();
    void streak(float angle);
    /// In the middle of the gathering light. Frees itself when the tween that it gets is over.
    kit::Picture& sprite(const char* name, float across, const kit::Color& color);

    Options options_;
    kit::Vec2 center_;
    kit::TimeFactor time_;
    bool done_ = false;
    kit::ColorRect* dim_ = nullptr;
    kit::Control* lights_ = nullptr;
    kit::Picture* glow_ = nullptr;
    kit::Panel* frame_flash_ = nullptr;
    std::string title_;
};

} // namespace ui
