#pragma once

#include "ui/battle/battle_room.h"

namespace ui {

class CutScene;

/// The player's character leaps out of the side panel and fills half the screen for a moment. Some
/// move while they do, others are thrown up as one still picture.
class CharacterCutIn {
public:
    explicit CharacterCutIn(BattleRoom& room) : room_(room) {}

    /// Stars gather, the character calls out, and light bursts behind it and the unit's cell.
    kit::Task<> evolve(CutScene& scene, SlotView& slot, bool is_super);
    /// For the special move.
    kit::Task<> leap(CutScene& scene);

private:
    kit::Texture still_picture() const;
    kit::Task<> move(CutScene& scene, SlotView* slot, bool is_super);
    kit::Task<> throw_up(CutScene& scene, kit::Texture picture);
    kit::Task<> cry_out(CutScene& scene, SlotView& slot, kit::Vec2 center);

    BattleRoom& room_;
};

} // namespace ui
