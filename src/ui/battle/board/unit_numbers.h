#pragma once

#include "kit/tree/control.h"

#include <vector>

namespace ui {

class SlotView;

/// ATK and HP of all units once more, above the blows that strike them: nobody has to wait for the
/// smoke to learn who stands how.
class UnitNumbers : public kit::Fluent<UnitNumbers> {
public:
    /// Shown only while there is something on the layer with the blows.
    UnitNumbers(const kit::Control& blows, const std::vector<SlotView*>& slots);

protected:
    void on_frame(double seconds) override;
    void draw(kit::Painter& painter) override;

private:
    const kit::Control& blows_;
    const std::vector<SlotView*>& slots_;
};

} // namespace ui
