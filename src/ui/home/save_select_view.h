#pragma once

#include "kit/kit.h"
#include "ui/look/popup.h"

namespace ui {

/// What the list tells of a save slot.
struct SlotSummary {
    bool used = false;
    std::string play_time; // "03:25"
    std::string status;    // what it is doing
};

/// The player's saves: choose one, or delete it.
class SaveSelectView : public kit::Control {
public:
    kit::Signal<int, bool> slot_chosen; // from 1; new: the slot was empty
    kit::Signal<int> slot_deleted;      // confirmed; `show_slots` then shows what is left
    kit::Signal<> back_pressed;

    explicit SaveSelectView(std::vector<SlotSummary> slots) : slots_(std::move(slots)) {}

    void show_slots(std::vector<SlotSummary> slots);
    void open_confirm(int slot);

protected:
    void build() override;
    void on_late_input(kit::InputEvent& event) override;

private:
    void add_row(int slot, const SlotSummary& summary);

    std::vector<SlotSummary> slots_;
    kit::Column* rows_ = nullptr;
    kit::Weak<Popup> confirm_;
};

} // namespace ui
