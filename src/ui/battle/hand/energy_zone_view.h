#pragma once

#include "kit/widgets/label.h"
#include "kit/widgets/panel.h"

namespace ui {

/// The strip beside the hand where a dropped card turns into AP. It takes every hand card; the
/// battle decides whether the card may be converted.
class EnergyZoneView : public kit::Fluent<EnergyZoneView, kit::Panel> {
public:
    kit::Signal<int> card_dropped; // its copy

    EnergyZoneView();

    /// A card that can be converted is being carried.
    void drop_active(bool on);
    bool drop_active() const { return active_; }
    /// Letting go now would convert it.
    void armed(bool on);
    /// The caption swells above everything on the layer, to point players here who lack AP.
    void pulse_caption(kit::Control& layer);

protected:
    bool accepts_drop(const kit::DragData& data) const override;
    void on_drop(const kit::DragData& data) override;

private:
    class Arrow;

    void repaint();

    kit::Label* caption_ = nullptr;
    Arrow* arrow_ = nullptr;
    bool active_ = false;
    bool armed_ = false;
    std::optional<kit::Tween> blink_;
    kit::Weak<kit::Label> pulse_;
};

} // namespace ui
