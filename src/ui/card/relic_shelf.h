#pragma once

#include "battle/data/relic_def.h"
#include "kit/widgets/rich_text.h"
#include "kit/widgets/row.h"

#include <vector>

namespace ui {

struct ShownRelic {
    const battle::RelicDef* relic = nullptr; // outlives whoever shows it
    int uses_left = -1;                      // below 0: no limit
};

/// Relics as tiles, and below them what one of them does.
class RelicShelf : public kit::Fluent<RelicShelf, kit::Column> {
public:
    kit::Signal<int> pressed;

    explicit RelicShelf(std::vector<ShownRelic> relics);

    int count() const { return int(relics_.size()); }
    /// As wide as a full row, and as high as its rows where there are few. Popups that hold more
    /// cover the screen.
    static constexpr float WIDTH = 1064;
    bool has_few() const;
    const ShownRelic& relic(int index) const { return relics_[size_t(index)]; }
    void mark(int index, bool on);
    void describe(int index);
    /// Without any relic, say so.
    void describe(const std::string& markup) { detail_->text(markup); }

private:
    class Tile;

    std::vector<ShownRelic> relics_;
    std::vector<Tile*> tiles_;
    kit::RichText* detail_ = nullptr;
};

} // namespace ui
