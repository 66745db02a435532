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
        const kit::Vec2 corner = head_of(character_id) * all.x - kit::Vec2{side, side} / 2;
        texture(frames.front()).radius(8);
        region(all.y <= 1.15f * all.x ? kit::Rect{0, 0, all.x, all.y}
                                      : kit::Rect{corner.x, corner.y, side, side});
    }

private:
    /// The middle of the face, in widths of the picture.
    static kit::Vec2 head_of(const std::string& character_id)
    {
        return character_id == "ch_0001"   ? kit::Vec2{.487f, .327f}
               : character_id == "ch_0002" ? kit::Vec2{.508f, .308f}
               : character_id == "ch_0003" ? kit::Vec2{.575f, .408f}
               : character_id == "ch_0004" ? kit::Vec2{.575f, .37f}
                                           : kit::Vec2{.5f, .275f};
    }
};

} // namespace ui
