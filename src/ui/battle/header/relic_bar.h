#pragma once

#include "battle/data/relic_def.h"
#include "kit/kit.h"
#include "kit/widgets/flow.h"

#include <vector>

namespace ui {

class RelicIcon;

/// The relics that act in a battle. Under the pointer one tells what it does; a press keeps the
/// text open until the next one.
class RelicBar : public kit::Fluent<RelicBar> {
public:
    struct Relic {
        const battle::RelicDef* def = nullptr; // outlives the bar
        int uses_left = -1;
    };

    /// The text below the icons is as wide as this.
    explicit RelicBar(float text_width);

    void show_relics(const std::vector<Relic>& relics);
    void close_text();
    /// Null for a relic that the bar does not show.
    RelicIcon* icon_of(const battle::RelicDef& relic);

protected:
    void on_early_input(kit::InputEvent& event) override;

private:
    void show_text(const RelicIcon& icon);
    void press(const RelicIcon& icon);

    kit::Flow& icons_;
    kit::Panel& panel_;
    kit::Label* name_ = nullptr;
    kit::Label* rarity_ = nullptr;
    kit::Label* text_ = nullptr;
    const RelicIcon* kept_ = nullptr; // pressed: its text stays
};

} // namespace ui
