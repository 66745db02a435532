#pragma once

#include "battle/data/card_def.h"
#include "battle/data/card_tags.h"

#include <string>
#include <vector>

namespace ui {

enum class HitSize { SMALL, MEDIUM, LARGE };

/// data/hit_fx.json: how the blows of a card look that names no style of its own.
class HitStyles {
public:
    static HitStyles read(const Json& file, const battle::CardTags& tags);

    const std::string& style_for(const battle::CardDef* card) const;
    HitSize size_for(int damage) const;

private:
    struct Style {
        std::string id;
        battle::TagMask tags = 0; // of cards that strike so
    };
    struct Threshold {
        int min = 0;
        HitSize size = HitSize::SMALL;
    };

    std::vector<Style> styles_;
    std::vector<Threshold> sizes_; // highest first
    std::string usual_ = "impact";
};

} // namespace ui
