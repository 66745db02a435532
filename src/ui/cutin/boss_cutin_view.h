#pragma once

#include "ui/cutin/boss_cutin_timing.h"
#include "ui/cutin/great_scene.h"

namespace ui {

/// A boss steps up: the hero notices a red glint, a jaw snaps shut, the two clash, are knocked
/// apart and stand against each other. Then the battle comes into sight, and the hero flies to her
/// place there.
class BossCutinView : public GreatScene {
public:
    struct Options {
        std::string enemy_id;
        std::string character_id;
        std::string enemy_name;
        std::string player_name;
        float speed = 1;
        std::function<void()> music{};           // the battle's, while the screen is white
        std::function<kit::Rect()> target{};     // where the hero flies, on the canvas
        std::optional<BossCutinTiming> timing{}; // in place of the enemy's
    };
    explicit BossCutinView(Options options);

    static std::string boss_path(const std::string& enemy_id, bool clash = false);
    static std::string hero_path(const std::string& character_id, const char* pose);
    /// Both have their pictures.
    static bool available(const std::string& enemy_id, const std::string& character_id);

protected:
    kit::Task<> run() override;
    void settle_up() override { start_music(); }
    void on_frame(double seconds) override;

private:
    void notice();
    void glint();
    void crunch();
    void bite();
    void clash();
    void knock();
    void versus();
    void add_stroke(std::vector<kit::Vec2> path, float width, double delay, double seconds);
    void add_name(const std::string& name, kit::Vec2 center, double delay);
    kit::Task<> fade();
    void start_music();
    /// In every direction from a point, gold that turns red.
    void throw_streaks(kit::Vec2 at, int amount, float lifetime, kit::Range widths,
                       kit::Range speed, bool gold);

    Options options_;
    BossCutinTiming timing_;
    kit::Picture& boss_;
    kit::Picture& hero_;
    kit::Control* duel_ = nullptr; // the ground, once they stand against each other
    kit::Control& fx_;
    double clash_time_ = -1; // below 0: they do not push each other
    bool music_started_ = false;
};

} // namespace ui
