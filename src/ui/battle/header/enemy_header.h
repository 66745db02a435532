#pragma once

#include "kit/tree/pace.h"
#include "ui/battle/battle_view.h"
#include "ui/battle/board/drop_cell.h"
#include "ui/battle/board/status_badges.h"
#include "ui/battle/board/tremble.h"
#include "ui/battle/header/chip_row.h"

namespace ui {

class DamageNumber;
class HpBar;
class StatusAuraFx;

/// The enemy's hero above the board: name and bar, and below them in one line what it brings along.
/// Cards dropped here hit the hero itself.
class EnemyHeader : public kit::Fluent<EnemyHeader> {
public:
    kit::Signal<> clicked;
    kit::Signal<> order_wanted; // of those who are still to come

    explicit EnemyHeader(DropHandler drops);

    struct Hero {
        std::string name;
        std::vector<StatusBadges::Badge> badges;
        std::string tooltip;         // of a hero that can be clicked
        bool others_to_come = false; // the list of them has something to show
    };
    /// `animate`: what the hero has just lost runs out of its bar.
    void show(const Hero& hero, const BattleView& view, bool animate);
    /// All in one line: the board begins below it. Where that is too short, one chip stands for the
    /// lasting ones, and the last of those to come stay away.
    void show_chips(const std::vector<Chip>& traits, const std::vector<Chip>& lasting,
                    std::vector<Chip> coming);

    /// The card in the air may be dropped here.
    void hint(bool on);
    /// What a play would do to the hero, who trembles, more so when it would be the end.
    void show_damage_preview(const std::string& text, bool kill);
    void hide_damage_preview();
    /// The name comes down on the table.
    void slam_in(const kit::Pace& pace, double delay);

    // What happens to the hero shows there.
    HpBar& bar() const { return bar_; }
    ChipRow& chips() const { return chips_; }
    kit::Label& remaining() const { return remaining_; } // how many still stand in the way
    kit::Label& ender() const { return ender_; }
    kit::Vec2 title_center() const { return title_.canvas_center(); } // of name and bar

protected:
    void draw(kit::Painter& painter) override;
    void on_input(kit::InputEvent& event) override;
    bool accepts_drop(const kit::DragData& data) const override
    {
        return drops_.accepts && drops_.accepts(data, {HERO_ROW, 0});
    }
    void on_drop(const kit::DragData& data) override { drops_.drop(data, {HERO_ROW, 0}); }

private:
    void show_ender(int wave, int left);

    DropHandler drops_;
    bool hinted_ = false;
    kit::Row& title_;
    kit::Label& name_;
    HpBar& bar_;
    StatusAuraFx& aura_;
    StatusBadges& badges_;
    kit::Label& bars_;
    kit::Row& line_;
    kit::Label& remaining_;
    kit::Button& order_;
    ChipRow& chips_;
    kit::Label& ender_;
    DamageNumber& damage_;
    Tremble name_fear_, bar_fear_;
};

} // namespace ui
