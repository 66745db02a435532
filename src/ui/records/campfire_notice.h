#pragma once

#include "ui/look/speech_bubble.h"

namespace ui {

/// The fox by the fire, who says why there is nothing to see yet. Covers the screen.
class CampfireNotice : public kit::Fluent<CampfireNotice> {
public:
    CampfireNotice();

    void say(const std::string& title, const std::string& text);

protected:
    void draw(kit::Painter& painter) override;
    void on_resized() override;

private:
    /// The picture covers the window and keeps to its right foot, where the fox sits.
    float picture_scale() const;

    SpeechBubble& bubble_;
};

} // namespace ui
