#pragma once

#include "kit/widgets/particles_view.h"
#include "kit/widgets/picture.h"

namespace ui {

/// What lies behind the whole battle screen. Without a picture it is dusk, lighter around the
/// board.
class BattleBackdrop : public kit::Fluent<BattleBackdrop> {
public:
    BattleBackdrop();

    /// The place where the battle is fought. Empty: none.
    void set_floor_picture(kit::Texture picture);
    /// For a god's battle: dim, slowly coming closer, with light that rushes upward. Empty: none.
    void set_god_picture(kit::Texture picture);

protected:
    void on_resized() override;
    void draw(kit::Painter& painter) override;

private:
    void clear_picture();
    void add_rush(kit::ParticleRecipe recipe);

    kit::MaterialRef shading_;
    kit::Particles& motes_;
    kit::Picture* picture_ = nullptr;
    std::vector<kit::Particles*> rush_;
};

} // namespace ui
