#pragma once

#include "kit/widgets/button.h"

namespace ui {

/// One place of a ranking: medal or number, a face, what counted, and two lines about it. Gold
/// around the chosen one.
class RankRow : public kit::Fluent<RankRow, kit::Button> {
public:
    struct Content {
        int place = 1;
        std::string value, name; // side by side, the value large
        std::string line, date;
        kit::Color color = kit::WHITE;
        bool mine = false; // has a bright edge
    };
    explicit RankRow(const Content& content);

    /// Room for a face or a card.
    kit::Control& picture() { return *picture_; }

private:
    kit::Control* picture_;
};

} // namespace ui
