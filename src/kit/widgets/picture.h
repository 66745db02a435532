#pragma once

#include "kit/tree/control.h"

namespace kit {

enum class Stretch : uint8_t {
    FIT,      // whole, with its proportions
    COVER,    // fills the control, cut at the edges
    FILL,     // distorted
    OWN_SIZE, // centred, pixel for pixel
};

class Picture : public Fluent<Picture> {
public:
    explicit Picture(Texture texture = {}, Stretch stretch = Stretch::FIT);
    /// By path; a missing file shows nothing.
    explicit Picture(const std::string& path, Stretch stretch = Stretch::FIT)
        : Picture(Texture::load(path), stretch)
    {
    }

    Picture& texture(Texture texture);
    const Texture& texture() const { return texture_; }
    Picture& stretch(Stretch stretch);
    /// Shows only this part, in pixels of the picture.
    Picture& region(const Rect& source);
    /// Which part stays in view when it is cut: fractions of the picture.
    Picture& focus(Vec2 focus);
    Picture& radius(float corner_radius);
    /// Needs as much room as the picture has pixels. Off at first.
    Picture& takes_room(bool on = true);

protected:
    void draw(Painter& painter) override;
    Vec2 content_size() const override;

private:
    Rect source() const;

    Texture texture_;
    Stretch stretch_;
    Rect region_{};
    Vec2 focus_{.5f, .5f};
    float radius_ = 0;
    bool takes_room_ = false;
};

} // namespace kit
