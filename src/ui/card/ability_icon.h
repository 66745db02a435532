#pragma once

#include "battle/data/battle_data.h"
#include "kit/tree/control.h"

namespace ui {

/// Pictures of marks and keywords, painted anywhere or as a control of their own. Icons are large
/// and framed, and fall back to the name; marks are small squares, and fall back to one letter.
class AbilityIcon : public kit::Fluent<AbilityIcon> {
public:
    /// Shows one mark's icon, with its name as tooltip.
    AbilityIcon(const battle::Mark& mark, float side);

    static void draw_icon(kit::Painter& painter, const kit::Rect& place, const battle::Mark& mark);
    static void draw_keyword_icon(kit::Painter& painter, const kit::Rect& place,
                                  battle::KeywordId keyword, int value);
    static void draw_mark(kit::Painter& painter, const kit::Rect& place, battle::MarkId mark);
    static void draw_keyword_mark(kit::Painter& painter, const kit::Rect& place,
                                  battle::KeywordId keyword);
    /// That of its rarity; curses have their own.
    static kit::Color rim_color(const battle::MarkDef& mark);

protected:
    void draw(kit::Painter& painter) override;
    kit::Vec2 content_size() const override { return {side_, side_}; }

private:
    battle::Mark mark_;
    float side_;
};

} // namespace ui
