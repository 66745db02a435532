#pragma once

#include "kit/kit.h"

namespace ui {

/// Glows around a closed pack that holds something fine. It stands behind the pack's picture.
class PackAura : public kit::Fluent<PackAura> {
public:
    PackAura(bool rainbow, kit::Vec2 pack);

protected:
    void on_frame(double seconds) override;

private:
    kit::Color light(float shift) const;

    bool rainbow_;
    float time_ = 0;
    std::vector<kit::Picture*> rays_;
    kit::Picture& glow_;
};

} // namespace ui
