#pragma once

#include "battle/battle_data.h"
#include "kit/control.h"

namespace ui {

// Pictures of marks and keywords, painted anywhere. Icons are large and framed, and fall back to
// the name; marks are small squares, and fall back to one letter.

void paint_mark_icon(kit::Painter& painter, const kit::Rect& place, const battle::Mark& mark);
void paint_keyword_icon(kit::Painter& painter, const kit::Rect& place, battle::KeywordId keyword,
                        int value);
void paint_mark(kit::Painter& painter, const kit::Rect& place, battle::MarkId mark);
void paint_keyword_mark(kit::Painter& painter, const kit::Rect& place, battle::KeywordId keyword);

/// The icon of a mark by itself, with its name as tooltip.
class MarkIcon : public kit::Fluent<MarkIcon> {
public:
    MarkIcon(const battle::Mark& mark, float side);

protected:
    void draw(kit::Painter& painter) override;
    kit::Vec2 content_size() const override { return {side_, side_}; }

private:
    battle::Mark mark_;
    float side_;
};

} // namespace ui
