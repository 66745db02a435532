#pragma once

#include "kit/widgets/picture.h"
#include "ui/look/character_art.h"

namespace ui {

/// The head of a character; a portrait as it is. Without a picture it is empty, or shows the one
/// that stands for everybody.
class HeroFace : public kit::Fluent<HeroFace, kit::Picture> {
public:
    explicit HeroFace(const std::string& character_id, bool fallback = false)
        : Fluent(kit::Texture{}, kit::Stretch::COVER)
    {
        const CharacterArt::Frames frames =
            CharacterArt::load_frames(character_id, CharacterAnim::IDLE, fallback);
        if (frames.empty())
            return;
        const kit::Vec2 all = frames.front().size();
        const float side = .55f * all.x;
        texture(frames.front()).radius(8);
        region(all.y <= 1.15f * all.x ? kit::Rect{0, 0, all.x, all.y}
                                      : kit::Rect{(all.x - side) / 2, 0, side, side});
    }
};

} // namespace ui
