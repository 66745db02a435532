#pragma once

#include "ui/home/charm_list_view.h"
#include "ui/look/popup.h"

namespace ui {

/// Which charm shall go into a slot? Those that may not say why.
class CharmPickerView : public kit::Fluent<CharmPickerView, Popup> {
public:
    kit::Signal<int> picked; // uid
    kit::Signal<> cleared;

    /// `slot` from 0; a cost limit below 0 is none.
    CharmPickerView(profile::PlayerProfile& profile, const std::string& character_id, int slot,
                    int cost_limit = -1, int class_id = charm::Charm::ANY_CLASS);
};

} // namespace ui
