#pragma once

#include "battle/card_def.h"
#include "kit/button.h"

#include <vector>

namespace ui {

/// Asks which of its ways a card shall be played. Goes away after the answer.
class ChoicePopup : public kit::Fluent<ChoicePopup> {
public:
    kit::Signal<int> picked; // -1: the player changed their mind

    explicit ChoicePopup(const battle::CardDef& card);

private:
    void pick(int mode);
    void add_button(kit::Control& column, const battle::CardMode& mode, int number);

    bool answered_ = false;
};

} // namespace ui
