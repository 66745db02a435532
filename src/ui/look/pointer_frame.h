#pragma once

#include "kit/kit.h"

#include <optional>

namespace ui {

/// The guide points: a yellow frame that breathes around whatever she speaks of.
class PointerFrame : public kit::Fluent<PointerFrame> {
public:
    static constexpr float LINE = 4;

    PointerFrame() { hide(); }

    /// A place on the canvas, as far as it can be seen; an empty one hides the frame.
    void around(const kit::Rect& place);
    /// For something new: bright again.
    void point_anew();
    /// Dims `all` but for what it surrounds.
    void draw_veil(kit::Painter& painter, const kit::Rect& all, const kit::Color& veil) const;

protected:
    void build() override { point_anew(); }
    void on_resized() override { redraw(); }
    void draw(kit::Painter& painter) override;

private:
    std::optional<kit::Tween> breath_;
};

} // namespace ui
