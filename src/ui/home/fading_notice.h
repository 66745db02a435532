#pragma once

#include "kit/kit.h"
#include "ui/look/text_styles.h"

namespace ui {

/// A line that stands for a moment and fades by itself. A new one takes its place.
class FadingNotice : public kit::Fluent<FadingNotice, kit::Label> {
public:
    FadingNotice(float text_size, float outline) : Fluent("", strong_style(text_size))
    {
        restyle([outline](kit::TextStyle& style) { style.outline = outline; });
        align(kit::CENTER).opacity(0);
    }

    void say(std::string text)
    {
        as_typed(std::move(text)).opacity(1);
        if (fading_)
            fading_->stop();
        fading_ = kit::tween(*this);
        fading_->pause(1.4).then().opacity(0, .6);
    }

private:
    std::optional<kit::Tween> fading_;
};

} // namespace ui
