#pragma once

#include "kit/sound.h"
#include "ui/battle/battle_room.h"

namespace ui {

/// Texts, flashes, shakes and effects over the board that all presentations use.
class EffectStage {
public:
    explicit EffectStage(BattleRoom& room) : room_(room) {}

    void float_text(const std::string& text, const kit::Color& color, kit::Vec2 point);
    void banner(const std::string& text, const kit::Color& color);
    void flash(kit::Control& control, const kit::Color& color);
    void pop(kit::Control& control);
    void shake(float strength);
    void shake_big(float strength);
    kit::Vec2 board_center() const;
    kit::Voice play_sound(const std::string& key, const battle::CardDef* card = nullptr,
                          battle::Side side = battle::Side::PLAYER);

private:
    BattleRoom& room_;
};

} // namespace ui
