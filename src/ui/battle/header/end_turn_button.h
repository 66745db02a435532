#pragma once

#include "kit/widgets/button.h"

namespace ui {

/// Ends the turn. What that would lead to shows in its colours.
class EndTurnButton : public kit::Fluent<EndTurnButton, kit::Button> {
public:
    enum class Promise { NONE, FIGHT, EXTRA_TURN, VICTORY };

    EndTurnButton();

    void promise(Promise promise);
    Promise promise() const { return promise_; }
    /// Something bad comes after the turn: the enemy shines through. An empty picture: nothing.
    void threaten(kit::Texture enemy);
    /// Lights up and calms down again.
    void flash(const kit::Color& tint, double seconds);

protected:
    void draw(kit::Painter& painter) override;

private:
    kit::ButtonLook fight_look();
    kit::ButtonLook extra_turn_look();
    kit::ButtonLook victory_look();

    Promise promise_ = Promise::NONE;
    std::optional<kit::Tween> pulse_;
    kit::Texture enemy_;
    float enemy_light_ = 0;
    std::optional<kit::Tween> threat_;
};

} // namespace ui
