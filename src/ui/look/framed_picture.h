#pragma once

#include "battle/data/rarity.h"
#include "kit/drawing/painter.h"
#include "kit/tree/control.h"
#include "ui/look/palette.h"

namespace ui {

/// Something seen large, in a heavy frame and in a light of its own.
class FramedPicture : public kit::Fluent<FramedPicture> {
public:
    static constexpr float SIDE = 308;

    /// The frame is that of a rarity; `tone` colours it.
    void set(kit::Texture picture, battle::Rarity frame, const Color& light,
             const Color& tone = kit::WHITE)
    {
        picture_ = std::move(picture);
        frame_ = kit::Texture::load("assets/large/rarity_frame/" +
                                    std::string(battle::name_of(frame)) + ".png");
        light_ = light;
        tone_ = tone;
        redraw();
    }

protected:
    void draw(kit::Painter& painter) override
    {
        constexpr float FRAME_SHARE = .13f;
        const kit::Rect place = area();
        const float radius = .15f * place.w;
        painter.shadow(place, radius, {light_.with_alpha(.6f), {}, 40});
        painter.shadow(place, radius, {SHADOW, {0, 12}, 14});
        painter.picture(frame_, place, tone_);
        const kit::Rect inner = place.shrunk(FRAME_SHARE * place.w);
        painter.glow(inner.center(), inner.w / 2, rgb(0x6f66cc), rgb(0x6f66cc, 0));
        painter.picture(picture_, inner);
    }

private:
    kit::Texture picture_, frame_;
    Color light_, tone_;
};

} // namespace ui
