#pragma once

#include "kit/kit.h"
#include "run/rules/run_core.h"
#include "ui/chance/slot_machine.h"

namespace ui {

/// A slot machine rises by the road after a battle and lands on a mark: to take, to spin again for
/// money, or to leave. It stays while the player chooses a card for the mark.
class MarkSlotView : public kit::Control {
public:
    kit::Signal<> intro_finished; // the machine stands

    explicit MarkSlotView(const run::RunCore& run) : run_(run) {}

    kit::Task<run::Answer> ask(const run::Moment& now);

protected:
    void build() override;

private:
    kit::Task<> rise();
    kit::Task<> spin(battle::MarkId mark);
    void show_result(const run::Moment& now, battle::MarkId mark);

    const run::RunCore& run_;
    kit::Signal<run::Answer> answered_;
    battle::MarkId shown_ = battle::MarkId::NONE;
    bool risen_ = false;
    kit::Sheet* sheet_ = nullptr;
    class NightRays* ground_ = nullptr;
    kit::Label* title_ = nullptr;
    SlotMachine* machine_ = nullptr;
    kit::Panel* result_ = nullptr;
};

} // namespace ui
