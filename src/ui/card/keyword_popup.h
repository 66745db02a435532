#pragma once

#include "kit/widgets/button.h"
#include "kit/widgets/panel.h"
#include "kit/widgets/rich_text.h"
#include "ui/card/keyword_links.h"
#include "ui/look/overlay.h"

#include <optional>

namespace ui {

/// Explains keywords, statuses and marks in a small panel above everything. Any press closes it.
class KeywordPopup : public kit::Fluent<KeywordPopup, Overlay> {
public:
    /// What a tooltip says about a link to a keyword, a status, a mark or a card.
    static std::string hint(const std::string& link);

    KeywordPopup();

    /// For what a link reports. False for links of another kind; nothing shows then.
    bool open_meta(std::string_view meta, std::optional<kit::Vec2> at = {});
    /// The panel stands above `at`, a point on the canvas, or in the middle of the screen.
    void open(KeywordMeta content, std::optional<kit::Vec2> at = {});
    void open_text(std::string markup, std::optional<kit::Vec2> at = {});
    /// Without its marks.
    std::string current_text() const;

protected:
    void on_resized() override { place_panel(); }

private:
    void render();
    void show_at(std::optional<kit::Vec2> at);
    void place_panel();

    KeywordMeta content_;
    std::optional<kit::Vec2> at_;
    bool with_details_ = false;
    kit::Panel& panel_;
    kit::RichText* text_ = nullptr;
    kit::Button* detail_button_ = nullptr;
};

} // namespace ui
