#pragma once

#include "ui/look/popup.h"

namespace kit {
class Picture;
class RichText;
class ScrollArea;
} // namespace kit

namespace ui {

/// Whose work the game stands on, and under which licences.
class CreditsView : public kit::Fluent<CreditsView, Popup> {
public:
    CreditsView();

    /// Always begins with the list.
    void open();

    static std::string credits_text();
    static std::string license_text();

private:
    void show_text(bool license);

    kit::Picture& parade_; // over the list
    kit::ScrollArea& scroll_;
    kit::RichText& text_;
    kit::Button* switch_ = nullptr;
    bool license_ = false;
};

} // namespace ui
