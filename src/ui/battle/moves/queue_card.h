#pragma once

#include "ui/card/card_face.h"

namespace kit {
class Label;
}

namespace ui {

/// A card played ahead, waiting beside the board for its turn.
class QueueCard : public kit::Fluent<QueueCard> {
public:
    static constexpr kit::Vec2 SIZE{196, 274};

    QueueCard(CardInfo info, bool converted);

    void number(int place); // from 1

private:
    kit::Label* number_ = nullptr;
};

} // namespace ui
