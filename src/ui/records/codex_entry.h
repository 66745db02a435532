#pragma once

#include "kit/kit.h"
#include "ui/card/zoom_button.h"

namespace ui {

/// One thing of the codex: its picture, what it is called, what kind of thing it is and what it
/// does. Without a listener to `opened` a press means nothing.
class CodexEntry : public kit::Fluent<CodexEntry, ZoomButton> {
public:
    static constexpr float HEIGHT = 136, ICON_SIDE = 64;

    struct Options {
        std::string name, label, body;
        kit::Color color; // of the label, and darker of the frame
        bool found = true;
    };
    explicit CodexEntry(const Options& options);

    /// Put a picture there.
    kit::Control& icon() { return icon_; }
    /// One from a file; without it the first letter of the name.
    void show_picture(const std::string& path, const std::string& name,
                      kit::Vec2 focus = kit::MIDDLE);
    /// What else can be done with it, beside its name.
    kit::Row& head() { return *head_; }

private:
    kit::Control& body_;
    kit::Control& icon_;
    kit::Color color_;
    kit::Row* head_ = nullptr;
};

} // namespace ui
