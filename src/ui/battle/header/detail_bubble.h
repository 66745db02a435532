#pragma once

#include "kit/kit.h"
#include "kit/widgets/rich_text.h"

namespace ui {

/// What the pointed card or unit does, below the hero's face. It grows upward.
class DetailBubble : public kit::Fluent<DetailBubble, kit::Panel> {
public:
    kit::Signal<std::string> link_clicked;

    DetailBubble();

    /// False: so long that it covers the hero's face.
    bool tell(const std::string& markup);
    /// Further up, where something stands below it.
    void raise(float height);

private:
    kit::RichText& text_;
};

} // namespace ui
