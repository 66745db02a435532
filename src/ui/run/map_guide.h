#pragma once

#include "run/rules/run_core.h"
#include "ui/look/character_art.h"
#include "ui/look/speech_bubble.h"

namespace ui {

/// The hero at the roadside, who has something to say about the next step.
class MapGuide : public kit::Fluent<MapGuide> {
public:
    explicit MapGuide(const run::RunCore& core);

    /// For new offers.
    void look_around();
    /// A line of that key, not the one said last.
    void say(const std::string& key);

protected:
    void on_frame(double seconds) override;
    void on_input(kit::InputEvent& event) override;

private:
    const run::RunCore& core_;
    CharacterArt& art_;
    SpeechBubble& bubble_;
    std::string last_line_;
    double idle_sec_ = 0;
};

} // namespace ui
