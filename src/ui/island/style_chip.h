#pragma once

#include "collection/card_custom.h"
#include "kit/kit.h"

#include <functional>

namespace ui {

/// Something to put on a card, shown as it looks: a drop of ink, a small card in its frame, a
/// still of an effect. What it costs stands at its foot.
class StyleChip : public kit::Fluent<StyleChip, kit::Button> {
public:
    using Item = collection::CardCustom::Item;
    using Picture = std::function<void(kit::Painter&, const kit::Rect&)>;
    enum class State : uint8_t { PLAIN, WORN, TRIED };

    StyleChip(kit::Vec2 size, Picture picture, State state, std::string price = {});

    static Picture ink(const Item& item);
    static Picture frame(const Item& item, kit::Texture art);
    /// An item without an id is none.
    static Picture effect(const Item& item);
    static Picture art(kit::Texture art);

protected:
    void draw(kit::Painter& painter) override;

private:
    Picture picture_;
    std::string price_;
};

} // namespace ui
