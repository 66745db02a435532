#pragma once

#include "kit/sound.h"
#include "ui/battle/battle_room.h"

namespace ui {

/// Texts, flashes, shakes and rings over the board that all presentations use. All of it runs at the
/// battle's present speed and by itself; nobody waits for it.
class EffectStage {
public:
    explicit EffectStage(BattleRoom& room) : room_(room) {}

    /// Rises and fades.
    void float_text(const std::string& text, const kit::Color& color, kit::Vec2 point);
    /// Large, over the middle of the board.
    void banner(const std::string& text, const kit::Color& color = {.75f, .85f, 1});
    /// Lights up in a colour and fades back. Parts above 1 brighten.
    void flash(kit::Control& control, const kit::Color& color);
    /// Grows in from small.
    void pop(kit::Control& control);
    void ripple(kit::Vec2 center, float radius, const kit::Color& color, double delay = 0,
                double seconds = .75, float width = 14);
    /// A white flash and two rings.
    void impact(kit::Vec2 center, const kit::Color& color);

    void shake(float strength);
    /// Heavy: held steps, and the board jumps closer.
    void shake_big(float strength);

    /// Just below the middle cell of the enemy's front row, between the two sides.
    kit::Vec2 board_center() const;
    kit::Rect board_rect() const;

    kit::Voice play_sound(const std::string& key, const battle::CardDef* card = nullptr,
                          battle::Side side = battle::Side::PLAYER);

private:
    BattleRoom& room_;
    std::optional<kit::Tween> shake_;
    std::vector<std::pair<kit::Weak<kit::Control>, kit::Tween>> flashes_;
};

} // namespace ui
