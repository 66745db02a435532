/*
 * Loads the picture of a chest by its kind, open or closed; a rarity above LEGEND gets LEGEND's
 * chest.
 */
#include "ui/look/chest_picture.h"

#include <algorithm>

namespace ui {

kit::Texture chest_picture(const std::string& kind, bool open)
{
    return kit::Texture::load("assets/ui/chest/" + kind + (open ? "_open.png" : "_closed.png"));
}

kit::Texture chest_picture(battle::Rarity rarity, bool open)
{
    return chest_picture(std::string(battle::name_of(std::min(rarity, battle::Rarity::LEGEND))),
                         open);
}

} // namespace ui
