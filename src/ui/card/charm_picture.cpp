/*
 * Draws a charm inside the frame of its rarity, while the badge for its grade is stamped on once,
 * at construction.
 */
#include "ui/card/charm_picture.h"

#include "kit/drawing/painter.h"

namespace ui {

using namespace kit;

CharmPicture::CharmPicture(battle::Rarity rarity, float side, charm::Grade grade,
                           const std::string& grade_name)
    : rarity_(rarity)
{
    min_size({side, side});
    CharmBadge::stamp(*this, side, grade, grade_name);
}

void CharmPicture::draw(Painter& painter)
{
    const std::string rarity(battle::name_of(rarity_));
    painter.picture(Texture::load("assets/ui/rarity_frame/" + rarity + ".png"), area());
    // The inset follows the width, 13 for a picture 100 wide, so the charm keeps its proportion to
    // the frame.
    painter.picture(Texture::load("assets/relics/charm.png"), area().shrunk(.13f * size().x));
}

} // namespace ui
