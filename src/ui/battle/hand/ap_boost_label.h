#pragma once

#include "kit/widgets/label.h"
#include "kit/widgets/rich_text.h"

namespace ui {

/// A bonus that glows the more, the higher it is: "BOOST+2".
class ApBoostLabel : public kit::Fluent<ApBoostLabel> {
public:
    static constexpr double SLAM_SEC = .4;

    /// `format` has a place for the number. So may the tip.
    explicit ApBoostLabel(std::string format = "BOOST+%d", std::string tip = {},
                          float text_size = 20);

    /// 0 and less: hidden.
    void boost(int value);
    int boost() const { return boost_; }
    /// Any text in the colours of that bonus; `lighten` whitens its letters.
    void rank_text(const std::string& text, int value, float lighten = .25f);
    /// Comes down onto its place.
    void slam();

    static kit::Color rank_color(int value);

protected:
    kit::Vec2 content_size() const override { return text_.needed_size(); }

private:
    std::string format_, tip_;
    kit::Label& glow_; // below the letters
    kit::RichText& text_;
    int boost_ = 0;
    float text_size_;
    std::optional<kit::Tween> pulse_, slam_;
};

} // namespace ui
