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
        fading_ = start(fade());
    }

private:
    kit::Task<> fade()
    {
        co_await kit::wait(1.4);
        co_await kit::tween(*this).opacity(0, .6);
    }

    kit::Routine fading_;
};

} // namespace ui
