#include "ui/look/chest_picture.h"

namespace ui {

kit::Texture chest_picture(const std::string& kind, bool open)
{
    const auto load = [open](const std::string& name) {
        return kit::Texture::load("assets/ui/chest/" + name + (open ? "_open.png" : "_closed.png"));
    };
    const kit::Texture own = load(kind);
    return own || (kind != "bronze" && kind != "legend")
               ? own
               : load(kind == "bronze" ? "silver" : "gold");
}

} // namespace ui
