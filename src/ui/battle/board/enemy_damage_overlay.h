#pragma once

#include "kit/drawing/text_layout.h"
#include "kit/tree/control.h"

#include <vector>

namespace ui {

/// What the enemies are about to do, drawn over the whole battle: an arrow from each attacker to
/// whom it will hit, and what that does. The arrows breathe, the texts keep still.
class EnemyDamageOverlay : public kit::Fluent<EnemyDamageOverlay> {
public:
    struct Line {
        std::string text;
        kit::Color color;
        float size = 40;
        bool goes_on = false; // in the row of the one before
    };
    /// An arrow. Its lines stand beside it, or nowhere when there is no room.
    struct Hit {
        kit::Vec2 from{};
        kit::Vec2 to{};
        kit::Color color{};
        std::vector<Line> lines{};
    };
    /// All that one unit suffers. It stays to be seen: the lines stand at its upper right corner.
    struct Victim {
        kit::Rect card{};
        std::vector<Line> lines{};
        std::string fall{}; // along the lower edge of a card that turns red; empty: it lives on
    };
    struct Forecast {
        std::vector<Hit> hits{};
        std::vector<Victim> victims{};
        std::vector<Line> summary{};
        kit::Vec2 summary_corner{};         // its lower right one
        float right = 0;                    // texts end here
        std::vector<kit::Rect> kept_free{}; // what no text may cover
        std::vector<kit::Rect> faces{};     // what the summary leaves free where it can

        bool empty() const { return hits.empty() && victims.empty() && summary.empty(); }
    };

    EnemyDamageOverlay();

    void tell(Forecast forecast);
    /// A forecast that says nothing never shows.
    void shown(bool on);

protected:
    void draw(kit::Painter& painter) override;

private:
    class Texts;

    Forecast forecast_;
    Texts& texts_;
    bool shown_ = false;
};

} // namespace ui
