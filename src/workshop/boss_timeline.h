#pragma once

#include "kit/tree/control.h"
#include "ui/cutin/boss_cutin_timing.h"

#include <vector>

namespace workshop {

/// The phases in which a boss steps up, each as wide as it is long.
class BossTimeline : public kit::Fluent<BossTimeline> {
public:
    struct Phase {
        const char* name;
        const char* scene; // what the makers call what is seen then
        double seconds;
        kit::Color color;
    };
    static std::vector<Phase> phases(const ui::BossCutinTiming& timing);
    /// What is seen after so many seconds.
    static const char* scene_at(const ui::BossCutinTiming& timing, double seconds);

    void show_timing(const ui::BossCutinTiming& timing);
    /// In seconds; below 0 it is hidden.
    void playhead(double seconds);

protected:
    void draw(kit::Painter& painter) override;

private:
    ui::BossCutinTiming timing_;
    double playhead_ = -1;
};

} // namespace workshop
