#include "ui/look/paper_lantern.h"

#include "kit/drawing/painter.h"
#include "kit/widgets/picture.h"

namespace ui {

using namespace kit;

namespace {
constexpr Color UNLIT{.28f, .31f, .45f}, FLARE{1.7f, 2.2f, 2.6f}; // white, on orange paper
constexpr Color FLARE_LIGHT{.62f, .56f, .84f}; // around it; the flare colours it, too
constexpr float SWAY = .035f;                  // 2 degrees to either side
} // namespace

PaperLantern::PaperLantern(const Color& light, float reach)
    : light_(light), reach_(reach), paper_(add<Picture>("assets/ui/lantern.png").fill())
{
    paper_.pivot(TOP_MIDDLE);
}

PaperLantern& PaperLantern::sways(double seconds)
{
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
    return tint(UNLIT).own_tint(CLEAR);
}

void PaperLantern::light_up(Tween motion)
{
    motion.tint(FLARE, .1).own_tint(FLARE_LIGHT, .1).then().tint(WHITE, .35).own_tint(WHITE, .35);
}

void PaperLantern::draw(Painter& painter)
{
    painter.glow(area().center(), reach_ * size().x, light_, light_.with_alpha(0));
}

} // namespace ui
