#pragma once

#include "kit/kit.h"
#include "profile/save_slots.h"
#include "ui/look/page_view.h"
#include "ui/look/popup.h"

namespace ui {

/// The player's saves: choose one, or delete it.
class SaveSelectView : public PageView {
public:
    using Slot = std::optional<profile::SaveSlots::Summary>; // nothing: empty

    kit::Signal<int, bool> slot_chosen; // from 1; new: the slot was empty
    kit::Signal<int> slot_deleted;      // confirmed; `show_slots` then shows what is left
    kit::Signal<> slots_changed;        // by a save from another device

    explicit SaveSelectView(std::vector<Slot> slots) : slots_(std::move(slots)) {}

    void show_slots(std::vector<Slot> slots);
    void open_confirm(int slot);

protected:
    void build() override;

private:
    void add_row(int slot, const Slot& summary);

    std::vector<Slot> slots_;
    kit::Column* rows_ = nullptr;
    kit::Weak<Popup> confirm_;
};

} // namespace ui
