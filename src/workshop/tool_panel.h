#pragma once

#include "kit/kit.h"

namespace workshop {

/// What a tool lays over the game's own screen: a panel along one edge that a button hides, and in
/// it a line that tells how the last press went.
class ToolPanel : public kit::Control {
public:
    static constexpr float WIDTH = 400;

    kit::Signal<> space_pressed; // not while text is typed

    /// `tool` names it in the log.
    ToolPanel(const std::string& title, std::string tool, bool on_the_right);

    kit::Column& content() { return content_; }
    kit::Button& add_button(kit::Row& row, const std::string& caption);
    void tell(const std::string& status);

protected:
    void on_early_input(kit::InputEvent& event) override;

private:
    std::string tool_;
    kit::Panel& panel_;
    kit::Column& content_;
    kit::Label& status_;
};

} // namespace workshop
