#pragma once

#include "kit/widgets/button.h"

namespace ui {

/// Takes the turn back. What it does is written large, the rest small.
class RestoreButton : public kit::Fluent<RestoreButton, kit::Button> {
public:
    RestoreButton();

    /// What a press costs the player's hero; 0: nothing.
    void price(int damage);

protected:
    void draw(kit::Painter& painter) override;

private:
    int damage_ = 0;
};

} // namespace ui
