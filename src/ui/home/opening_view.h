#pragma once

#include "kit/kit.h"

namespace ui {

/// How a new player is greeted: the guide speaks, then the logo comes out of the dark.
class OpeningView : public kit::Control {
public:
    kit::Signal<> finished; // once

    OpeningView(std::vector<std::string> pages, std::string navi_picture)
        : pages_(std::move(pages)), navi_picture_(std::move(navi_picture))
    {
    }

protected:
    void build() override;
    void on_input(kit::InputEvent& event) override;

private:
    kit::Task<> play();

    std::vector<std::string> pages_;
    std::string navi_picture_;
    kit::Control* black_ = nullptr;
    kit::Control* logo_ = nullptr;
    kit::Signal<> skipped_;
    bool skippable_ = false;
};

} // namespace ui
