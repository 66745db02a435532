#pragma once

#include "battle/data/battle_data.h"
#include "kit/tree/control.h"
#include "kit/tree/tree.h"

#include <array>
#include <vector>

namespace ui {

/// Three reels of marks. It draws nothing by lot: the reels stop on what they are told. A press
/// anywhere makes it hurry until it stands still.
class SlotMachine : public kit::Fluent<SlotMachine> {
public:
    using Marks = std::vector<battle::MarkId>;
    enum Style { PLAIN, EARLY_LAMP, RESPIN }; // how a jackpot comes about

    static constexpr kit::Vec2 SIZE{460, 540};

    SlotMachine();

    void show_idle(const Marks& pool);
    /// One mark more, on the middle reel.
    kit::Task<> play_add(Marks pool, battle::MarkId mark);
    /// One mark turns into another.
    kit::Task<> play_reroll_one(Marks pool, battle::MarkId old_mark, battle::MarkId new_mark);
    /// All marks anew, at most three.
    kit::Task<> play_reroll_all(Marks pool, Marks new_marks);
    /// All reels stop on the same mark.
    kit::Task<> play_jackpot(Marks pool, battle::MarkId mark, Style style = PLAIN);

    /// What stands in the middle of a reel; NONE while it shows something else.
    battle::MarkId shown(int reel) const;

protected:
    void on_early_input(kit::InputEvent& event) override;

private:
    class Reel;
    class Lamp;

    Reel& reel(int index) { return *reels_[size_t(index)]; }
    /// Spins some reels, each to its result.
    kit::Task<> spin(std::vector<int> reels, Marks pool, Marks results);
    kit::Task<> stop_reels(Marks results, bool flashes);
    void light(bool on);
    void begin();
    void end();

    std::array<Reel*, 3> reels_{};
    std::vector<int> turning_;
    Lamp* lamp_ = nullptr;
    kit::TimeFactor hurry_;
    bool playing_ = false;
};

} // namespace ui
