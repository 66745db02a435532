#pragma once

#include "battle/data/card_def.h"
#include "ui/look/popup.h"

namespace ui {

/// Asks which of its ways a card shall be played. Goes away after the answer.
class ChoicePopup : public kit::Fluent<ChoicePopup, Popup> {
public:
    kit::Signal<int> picked; // -1: the player changed their mind

    explicit ChoicePopup(const battle::CardDef& card);

protected:
    void leave() override { close_with(-1); }

private:
    void close_with(int mode);
    void add_mode(const battle::CardMode& mode, int number);
};

} // namespace ui
