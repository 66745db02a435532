#pragma once

#include "kit/kit.h"
#include "ui/battle/board/drop_cell.h"
#include "ui/battle/board/edge_aura.h"
#include "ui/battle/board/status_badges.h"
#include "ui/battle/board/threat_aura_fx.h"
#include "ui/battle/board/tremble.h"
#include "ui/card/card_face.h"
#include "ui/card/zoom_press.h"
#include "ui/fx/damage_number.h"

namespace ui {

class CataclysmCellOverlay;
class FireCellOverlay;
class StatusAuraFx;

/// What lies on a cell and on its unit, besides the card itself.
struct CellMarks {
    std::vector<StatusBadges::Badge> badges{};      // below the unit's name
    std::vector<StatusBadges::Badge> cell_badges{}; // in the upper right corner
    int fire = 0;
    bool cataclysm = false;
    int poison = 0;
    int barrier = 0;
    int evolved = 0;
    ThreatAuraFx::Level threat = ThreatAuraFx::NONE;

    bool operator==(const CellMarks&) const = default;
};

/// One cell of the board: the unit that stands there and all that is marked on the cell. It shows
/// what it is told, and reports what the pointer does.
class SlotView : public kit::Fluent<SlotView, kit::Panel> {
public:
    kit::Signal<DropCell> clicked; // at the press
    kit::Signal<DropCell> hovered;
    kit::Signal<DropCell> zoom_requested;

    SlotView(DropCell cell, DropHandler drops);

    DropCell cell() const { return cell_; }
    CardFace& face() { return face_; }
    const StatusBadges& badges() const { return badges_; }
    const StatusBadges& cell_badges() const { return cell_badges_; }

    struct Look {
        kit::Color fill = kit::CLEAR;
        kit::Color border = kit::CLEAR;
        float border_width = 1;
        bool corners = false; // small marks in two corners, for an empty cell

        bool operator==(const Look&) const = default;
    };
    /// Round the unit, or of an empty cell.
    void look(const Look& look);
    void show_marks(CellMarks marks);
    /// Says that an enemy will appear here; urgent: in this turn. Empty: none will.
    void announce(const std::string& text, bool urgent = false);
    /// A drag aims here.
    void target_glow(bool on);
    /// The evolve button held over it would evolve its unit (1) or super-evolve it (2); 0: neither.
    void evolve_ready(int level);
    /// What the cell would look like with this card on it; null: nothing.
    void place_ghost(std::unique_ptr<CardFace> face);
    /// The big number that a play would do. Its unit trembles, more so when it would die.
    void show_damage_preview(const std::string& text, bool kill);
    void hide_damage_preview();

protected:
    void draw(kit::Painter& painter) override;
    kit::Vec2 content_size() const override { return {}; } // what is in it never widens the board
    void place_children() override;
    void on_input(kit::InputEvent& event) override;
    void on_hover(bool hovered) override;
    bool accepts_drop(const kit::DragData& data) const override
    {
        return drops_.accepts && drops_.accepts(data, cell_);
    }
    void on_drop(const kit::DragData& data) override
    {
        if (drops_.drop)
            drops_.drop(data, cell_);
    }

private:
    class Alarm;

    void repaint();
    /// Effects exist only while they show. Those below the picture shine out from behind it.
    template <class Effect, class... Arguments>
    void replace(Effect*& effect, bool wanted, const kit::Node& above, Arguments&&... arguments);

    DropCell cell_;
    DropHandler drops_;
    ZoomPress zoom_press_{*this};
    CardFace& face_;
    StatusBadges& badges_;
    StatusBadges& cell_badges_;
    DamageNumber& damage_;

    Look look_;
    bool targeted_ = false;
    std::optional<kit::Tween> glow_;
    Tremble fear_;
    kit::Weak<CardFace> ghost_;

    CellMarks marks_;
    int evolve_ready_ = 0;
    ThreatAuraFx* threat_ = nullptr;
    EdgeAura* super_aura_ = nullptr;
    EdgeAura* ready_aura_ = nullptr;
    kit::Particles* sparkle_ = nullptr;
    FireCellOverlay* fire_ = nullptr;
    CataclysmCellOverlay* cataclysm_ = nullptr;
    StatusAuraFx* aura_ = nullptr;
    Alarm* alarm_ = nullptr;
};

} // namespace ui
