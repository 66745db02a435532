#include "ui/look/chest_picture.h"

namespace ui {

kit::Texture chest_picture(const std::string& kind, bool open)
{
    return kit::Texture::load("assets/ui/chest/" + kind + (open ? "_open.png" : "_closed.png"));
}

} // namespace ui
