#pragma once

#include "kit/machine/load_ahead.h"
#include "kit/tree/control.h"
#include "kit/tree/tree.h"
#include "ui/look/curtain.h"
#include "ui/look/layers.h"

namespace ui {

/// Shows one screen at a time.
///
///     HomeView& home = screens_.show<HomeView>(profile);           // at once
///     co_await fade_out();
///     MapView& map = screens_.show<MapView>(run);                  // behind black
///     screens_.lay_over<SettingsView>(options);                    // stays with the next screen
class ScreenFrame : public kit::Control {
public:
    ScreenFrame() { fill(); }

    /// In place of the screen before, with all that was open on it.
    template <class Screen, class... Args> Screen& show(Args&&... args)
    {
        free_children();
        kit::show_whole();
        Screen& screen = add<Screen>(std::forward<Args>(args)...);
        screen.fill();
        return screen;
    }
    /// In front of whatever screen there is, until it closes itself. One of each kind: a second
    /// wish gets the one that is open.
    template <class Overlay, class... Args> Overlay& lay_over(Args&&... args)
    {
        if (Overlay* const open = overlay<Overlay>())
            return *open;
        Overlay& added = kit::tree().layer(SETTINGS).add<Overlay>(std::forward<Args>(args)...);
        std::erase_if(overlays_, [](const kit::Weak<kit::Control>& one) { return !one; });
        overlays_.emplace_back(added);
        return added;
    }
    template <class Overlay> Overlay* overlay() const
    {
        for (const kit::Weak<kit::Control>& one : overlays_)
            if (Overlay* const found = dynamic_cast<Overlay*>(one.get()))
                return found;
        return nullptr;
    }

    kit::Control* screen() const { return child_count() ? child(0).as_control() : nullptr; }

private:
    std::vector<kit::Weak<kit::Control>> overlays_;
};

} // namespace ui
