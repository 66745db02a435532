#pragma once

#include "battle/data/battle_data.h"
#include "kit/widgets/label.h"
#include "kit/widgets/panel.h"
#include "kit/widgets/rich_text.h"
#include "ui/look/leafing_overlay.h"
#include "ui/look/night_rays.h"

#include <variant>
#include <vector>

namespace ui {

class FramedPicture;

/// One relic or mark out of a list, large and in the light of its rarity, beside all that it does.
/// Arrows lead through the list.
class ItemDetailPopup : public kit::Fluent<ItemDetailPopup, LeafingOverlay> {
public:
    using Item = std::variant<const battle::RelicDef*, battle::MarkId>;

    ItemDetailPopup();

    void open(std::vector<Item> items, int at = 0);
    int entry_count() const override { return int(items_.size()); }
    void show_index(int at) override; // a place outside the list changes nothing

    /// What a mark does and where it may go.
    static std::string ability_text(const battle::MarkDef& mark);
    /// "モンスター・武器": what a mark may go on.
    static std::string applies_text(battle::KindMask kinds);

private:
    std::vector<Item> items_;
    NightRays& rays_;
    kit::Panel* words_ = nullptr;
    FramedPicture* treasure_ = nullptr;
    kit::Label* name_ = nullptr;
    kit::Panel* rarity_ = nullptr;
    kit::Label* rarity_name_ = nullptr;
    kit::RichText* text_ = nullptr;
    kit::Label* position_ = nullptr;
    kit::Button* previous_ = nullptr;
    kit::Button* next_ = nullptr;
};

} // namespace ui
