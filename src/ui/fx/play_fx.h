#pragma once

#include "ui/fx/fx_layer.h"

#include <string>

namespace ui {

/// What a card does when it is played, if the player has given it such an effect: lightning, claws,
/// a shower of meteors, in the colour of their choice.
class PlayFx {
public:
    static bool is_known(const std::string& id);
    static std::string sfx_key(const std::string& id) { return "play_fx_" + id; }
    /// At scale 1 around a card 180 high. False for an unknown effect.
    static bool play(const FxLayer& layer, kit::Vec2 center, const std::string& id,
                     const kit::Color& tint, float scale = 1);
};

} // namespace ui
