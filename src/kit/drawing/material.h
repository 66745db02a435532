#pragma once

#include "kit/drawing/texture.h"

#include <memory>
#include <string>
#include <vector>

namespace kit {

/// A shader with named inputs. The source is the body of
///
///     vec4 shade(Pixel pixel)
///
/// and returns a colour with straight alpha. `pixel` has `color` (what would be shown without the
/// material), `uv`, `place` (design pixels in the control), `tint`, `outline` (1 in the outline of
/// a text, 0 in its letters) and `alpha` (the letter's or picture's own). Also given are `float
/// time`, `picture(vec2 uv)`, `picture(vec2 uv, float halved)` for a picture that many times halved
/// in size, so blurred, and, when asked for, `screen(vec2 offset)`: what lies behind the pixel.
class Material {
public:
    struct Input {
        std::string name; // declared as a float, vec2 or vec4 by the number of values
        std::vector<float> values;
    };

    /// Compiled once for each source, however many materials use it.
    Material(std::string shade, std::vector<Input> inputs = {}, bool reads_screen = false);

    void set(std::string_view input, float value) { store(input, {value}); }
    void set(std::string_view input, Vec2 value) { store(input, {value.x, value.y}); }
    void set(std::string_view input, const Color& value)
    {
        store(input, {value.r, value.g, value.b, value.a});
    }

    const std::string& source() const { return source_; }
    const std::vector<Input>& inputs() const { return inputs_; }
    bool reads_screen() const { return reads_screen_; }

private:
    void store(std::string_view input, std::vector<float> values);

    std::string source_;
    std::vector<Input> inputs_;
    bool reads_screen_;
};

using MaterialRef = std::shared_ptr<Material>;

} // namespace kit
