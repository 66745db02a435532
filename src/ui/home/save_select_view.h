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

    /// A run has that many floors below the gods.
    SaveSelectView(std::vector<Slot> slots, int floors) : slots_(std::move(slots)), floors_(floors)
    {
    }

    void show_slots(std::vector<Slot> slots);
    void open_confirm(int slot);

protected:
    void build() override;

private:
    void add_window(int slot, const Slot& save);

    std::vector<Slot> slots_;
    int floors_;
    kit::Control* windows_ = nullptr;
    kit::Weak<Popup> confirm_;
};

} // namespace ui
