/*
 * Shows a lantern as a picture that can swing, with a round glow that the control paints itself.
 * The grey material lies on the picture, the tints on the whole lantern. Putting it out sets the
 * material and both tints, and lighting it undoes all three as steps of the motion handed in.
 */
#include "ui/look/paper_lantern.h"

#include "kit/drawing/material.h"
#include "kit/drawing/painter.h"
#include "kit/widgets/picture.h"

namespace ui {

using namespace kit;

namespace {
constexpr Color UNLIT{.38f, .38f, .4f}, FLARE{1.7f, 2.2f, 2.6f}; // white, on orange paper
constexpr Color FLARE_LIGHT{.62f, .56f, .84f}; // around it; the flare colours it, too
constexpr float SWAY = .035f;                  // 2 degrees to either side

/// A tint alone would leave fire in the paper.
const MaterialRef& ashes()
{
    static const auto material = std::make_shared<Material>(R"(
    vec4 shade(Pixel pixel)
    {
        vec3 grey = vec3(dot(pixel.color.rgb, vec3(0.21, 0.72, 0.07)));
        return vec4(mix(grey, pixel.color.rgb, 0.35), pixel.color.a);
    })");
    return material;
}

} // namespace

PaperLantern::PaperLantern(const Color& light, float reach)
    : light_(light), reach_(reach), paper_(add<Picture>("assets/ui/lantern.png").fill())
{
    paper_.pivot(TOP_MIDDLE);
}

PaperLantern& PaperLantern::sways(double seconds)
{
    // Starts at one end, where the loop ends too, so that no round begins with a jump.
    paper_.rotation(-SWAY);
    tween(paper_)
        .rotation(SWAY, seconds / 2, SINE_IN_OUT)
        .then()
        .rotation(-SWAY, seconds / 2, SINE_IN_OUT)
        .loop();
    return *this;
}

PaperLantern& PaperLantern::put_out()
{
    paper_.material(ashes());
    return tint(UNLIT).own_tint(CLEAR);
}

void PaperLantern::light_up(Tween motion)
{
    // The lambda holds `this`, so the lantern must still exist when the motion gets here.
    motion.call([this] { paper_.material(nullptr); }).tint(FLARE, .1).own_tint(FLARE_LIGHT, .1);
    motion.then().tint(WHITE, .35).own_tint(WHITE, .35);
}

void PaperLantern::draw(Painter& painter)
{
    painter.glow(area().center(), reach_ * size().x, light_, light_.with_alpha(0));
}

} // namespace ui
