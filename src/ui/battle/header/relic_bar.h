#pragma once

#include "kit/kit.h"
#include "kit/widgets/flow.h"
#include "ui/card/relic_shelf.h"

#include <span>
#include <vector>

namespace ui {

class RelicIcon;

/// The relics that act in a battle. Under the pointer one tells what it does; a press keeps the
/// text open until the next one. Where there are too many, the last place leads to the list of all.
class RelicBar : public kit::Fluent<RelicBar> {
public:
    kit::Signal<> list_wanted;

    /// The text below the icons is as wide as this.
    explicit RelicBar(float text_width);

    void show_relics(std::vector<ShownRelic> relics);
    const std::vector<ShownRelic>& relics() const { return relics_; }
    void close_text();
    /// A press has opened it.
    bool keeps_text() const { return kept_ != nullptr; }
    /// Those without a place of their own lie unseen below the last one. Null: no such relic.
    RelicIcon* icon_of(const battle::RelicDef& relic);

protected:
    void on_early_input(kit::InputEvent& event) override;

private:
    void add_icon(const ShownRelic& relic);
    void add_rest(std::span<const ShownRelic> rest);
    void show_text(const RelicIcon& icon);
    void press(const RelicIcon& icon);

    std::vector<ShownRelic> relics_;
    kit::Flow& icons_;
    kit::Control* rest_ = nullptr;
    kit::Panel& panel_;
    kit::Label* name_ = nullptr;
    kit::Label* rarity_ = nullptr;
    kit::Label* text_ = nullptr;
    const RelicIcon* kept_ = nullptr; // pressed: its text stays
};

} // namespace ui
