#pragma once

#include "kit/widgets/particles_view.h"

namespace ui {

/// Flames and sparks round a burning cell.
class FireCellOverlay : public kit::Fluent<FireCellOverlay> {
public:
    FireCellOverlay();

    void level(int level);

protected:
    void on_resized() override;

private:
    kit::Particles& tall_flames_;
    kit::Particles& wide_flames_;
    kit::Particles& sparks_;
};

} // namespace ui
