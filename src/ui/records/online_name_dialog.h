#pragma once

#include "ui/look/popup.h"

namespace kit {
class TextField;
}

namespace ui {

/// Asks under which name the player's runs appear in the ranking.
class OnlineNameDialog : public kit::Fluent<OnlineNameDialog, Popup> {
public:
    kit::Signal<std::string> confirmed; // never empty

    explicit OnlineNameDialog(const std::string& initial_name = {});

private:
    void confirm();

    kit::TextField* name_ = nullptr;
};

} // namespace ui
