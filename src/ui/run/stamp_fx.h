#pragma once

#include "battle/data/battle_data.h"
#include "kit/kit.h"

namespace ui {

class CardFace;

/// A card comes up, loses what was taken off, and gets its new marks pressed onto it one by one. It
/// stays until somebody frees it.
class StampFx : public kit::Fluent<StampFx> {
public:
    using Marks = std::vector<std::string>;

    StampFx(const battle::CardDef& card, Marks before, Marks kept, Marks stamped);
    kit::Task<> play();

private:
    kit::Rect slot(int index) const; // where the card shows that mark
    kit::Task<> stamp(const std::string& mark, int index);
    void impact(kit::Vec2 at, const battle::MarkDef& mark);
    void show_marks(const Marks& marks);

    const battle::CardDef& card_;
    Marks before_, kept_, stamped_;
    kit::Control& holder_;
    CardFace& face_;
};

} // namespace ui
