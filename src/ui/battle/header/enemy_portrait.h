#pragma once

#include "kit/tree/pace.h"
#include "kit/widgets/picture.h"

namespace ui {

/// The enemy's face in a gold ring, thick enough to lie on the table.
class EnemyPortrait : public kit::Fluent<EnemyPortrait> {
public:
    EnemyPortrait();

    void picture(kit::Texture picture) { face_.texture(std::move(picture)); }
    kit::Texture picture() const { return face_.texture(); }
    /// The face comes down into its ring.
    void slam_in(const kit::Pace& pace, double delay);

protected:
    void draw(kit::Painter& painter) override;

private:
    kit::Picture& face_;
};

} // namespace ui
