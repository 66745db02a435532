#pragma once

#include "ui/battle/battle_room.h"

namespace ui {

/// Walks through the events of each command: applies them to the view, has them shown, and sets how
/// fast. Checks in the end that view and engine agree.
class Playback {
public:
    explicit Playback(BattleRoom& room) : room_(room) {}

    /// Shows a command's events, and those of all commands given meanwhile.
    kit::Task<> play(EventBatch batch);
    /// Writes the event into the log and moves the view by it. Presentations that show several
    /// events as one call it for each, at the moment it shows.
    void apply(int number);

    /// From the player's setting: 1.1, 2.2 or 4.4.
    float base_speed() const;
    /// A tap on the shut-off screen hurries what is being shown.
    void hurry();

private:
    kit::Task<> play_batch(EventBatch batch);
    kit::Task<> play_together(int first, int end);
    kit::Task<> animate_counted(int number);
    kit::Task<> smash_counted(int money);
    kit::Task<> wait_for_animations();

    struct Fallen {
        int enemies = 0;
        int money = 0;
    };
    Fallen count_fallen(int first, int end) const;

    void update_block(const battle::Event& event);
    void block_input(bool on);
    std::vector<float> burst_speeds(EventBatch batch) const;
    int together_end(int first, int end) const;
    int damage_group_end(int first, int end) const;
    int death_group_end(int first, int end) const;
    int cell_group_end(int first, int end) const;

    BattleRoom& room_;
    std::vector<float> bursts_; // by place in the batch
    bool enemy_effect_ = false;
    bool hurried_by_tap_ = false;
    int together_left_ = 0;
};

} // namespace ui
