#pragma once

#include "profile/sortie_plan.h"
#include "ui/look/popup.h"

#include <map>

namespace ui {

/// The danger contracts. The first press on one tells what it is, the second signs or cancels it.
/// Every change is saved at once.
class ContractsPopup : public kit::Fluent<ContractsPopup, Popup> {
public:
    kit::Signal<> changed;

    ContractsPopup(const profile::ProfileData& data, profile::PlayerProfile& profile,
                   const std::string& character_id, std::string focus = {});

    /// The contract that is told about.
    const std::string& focus() const { return focus_; }

private:
    void press(const std::string& id);
    void save();
    void refresh();
    void show_focus();

    const profile::ProfileData& data_;
    profile::PlayerProfile& profile_;
    profile::SortiePlan plan_;
    std::string focus_;
    std::map<std::string, kit::Button*> tiles_;
    float longest_ = 0; // all that is said of a contract, in height
    kit::Column* detail_ = nullptr;
    kit::Label* total_ = nullptr;
};

} // namespace ui
