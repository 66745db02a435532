#pragma once

#include "ui/battle/battle_screen.h"

namespace ui {

class PracticeOverlay;

/// A single battle that earns nothing and leaves no trace.
class PracticeScreen : public kit::Control {
public:
    kit::Signal<bool> finished; // true: the same once more
    kit::Signal<> language_changed;

    explicit PracticeScreen(BattleScreen::Stage stage) : stage_(std::move(stage)) { fill(); }

protected:
    void build() override;

private:
    kit::Task<> play();

    BattleScreen::Stage stage_;
    BattleScreen* battle_ = nullptr;
    PracticeOverlay* overlay_ = nullptr;
};

} // namespace ui
