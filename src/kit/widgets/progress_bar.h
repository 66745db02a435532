/*
 * Holds a bar's value, maximum and look; the value is kept as given and cut to the range only when
 * drawn.
 */
#pragma once

#include "kit/tree/control.h"

namespace kit {

struct BarLook {
    SharedBox ground{};
    SharedBox fill{};
};

class ProgressBar : public Fluent<ProgressBar> {
public:
    explicit ProgressBar(float max = 1, float value = 0);

    ProgressBar& value(float value);
    float value() const { return value_; }
    ProgressBar& max(float max);
    float max() const { return max_; }
    ProgressBar& look(const BarLook& look);
    /// The theme's bar in another colour.
    ProgressBar& color(Fill fill);

protected:
    void draw(Painter& painter) override;
    Vec2 content_size() const override;

private:
    const BarLook& look() const;

    float max_, value_;
    // Empty until a look or colour is set; until then the theme's bar is read at each use.
    std::optional<BarLook> own_look_;
};

} // namespace kit
