#pragma once

#include "battle/data/battle_data.h"
#include "kit/widgets/label.h"
#include "kit/widgets/panel.h"
#include "kit/widgets/rich_text.h"
#include "kit/widgets/scroll_area.h"
#include "ui/look/leafing_overlay.h"

#include <variant>
#include <vector>

namespace ui {

/// One relic or mark out of a list, large, beside all that it does. Arrows lead through the list.
class ItemDetailPopup : public kit::Fluent<ItemDetailPopup, LeafingOverlay> {
public:
    using Item = std::variant<const battle::RelicDef*, battle::MarkId>;

    ItemDetailPopup();

    void open(std::vector<Item> items, int at = 0);
    int entry_count() const override { return int(items_.size()); }
    void show_index(int at) override; ///< a place outside the list changes nothing

    // As markup.
    static std::string relic_text(const battle::RelicDef& relic);
    static std::string ability_text(const battle::BattleData& data, battle::MarkId mark);
    /// "モンスター・武器": what a mark may go on.
    static std::string applies_text(battle::KindMask kinds);

private:
    std::vector<Item> items_;
    kit::Button* previous_ = nullptr;
    kit::Panel* picture_ = nullptr;
    kit::ScrollArea* scroll_ = nullptr;
    kit::RichText* text_ = nullptr;
    kit::Label* position_ = nullptr;
    kit::Button* next_ = nullptr;
};

} // namespace ui
