/*
 * Paints the back of a card: the control's own sleeve first, else the player's choice, else the
 * bundled picture, and cloth with a gold frame when none of them loads.
 */
#include "ui/card/card_back.h"

#include "kit/drawing/painter.h"
#include "ui/app.h"
#include "ui/look/palette.h"

namespace ui {

using namespace kit;

namespace {
constexpr const char* USUAL_SLEEVE = "assets/sleeves/toucan.png";
}

CardBack::CardBack(Texture sleeve) : sleeve_(std::move(sleeve)) {}

CardBack& CardBack::sleeve(Texture sleeve)
{
    sleeve_ = std::move(sleeve);
    redraw();
    return *this;
}

Texture CardBack::usual_picture()
{
    const Texture chosen = app().sleeve.empty() ? Texture{} : Texture::load(app().sleeve);
    return chosen ? chosen : Texture::load(USUAL_SLEEVE);
}

void CardBack::draw(Painter& painter)
{
    // Looked up anew at each draw, so a changed choice of sleeve shows with the next redraw.
    const Texture picture = sleeve_ ? sleeve_ : usual_picture();
    const float radius = size().x * .045f;
    if (picture) {
        painter.picture(picture, covering(picture.size(), size()), area(), WHITE, radius);
        return;
    }
    painter.rect(area(), CLOTH, radius);
    painter.frame(area().shrunk(size().x * .06f), 2, GOLD, radius);
}

} // namespace ui
