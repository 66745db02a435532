#pragma once

#include "ui/cutin/great_scene.h"

namespace ui {

/// A god comes down: light gathers until the screen is white, she stands there, words are stamped
/// around her, and her danger grows beyond the screen. Then all burns out, and the background opens
/// like two doors before the board.
class GodVsView : public GreatScene {
public:
    struct Options {
        std::string enemy_id;
        std::string name;
        float speed = 1;
        std::function<void()> hush{};  // the music, at the beginning
        std::function<void()> music{}; // when she comes down
    };
    explicit GodVsView(Options options);

    static std::string god_path(const std::string& enemy_id);
    static std::string background_path(const std::string& enemy_id);
    static bool available(const std::string& enemy_id);

protected:
    kit::Task<> run() override;
    void settle_up() override;
    void on_frame(double seconds) override;

private:
    class Title;

    kit::Task<> charge();
    void cover_window();
    void descend();
    void add_aura();
    void burst_of_gold();
    kit::Task<> flood();
    kit::Task<> open();
    void open_doors(float gap, double seconds, kit::Ease ease);
    void stamp(Title& title, float shake);
    void flare(const Title& title);
    void twinkle();
    std::string danger(int count) const;

    Options options_;
    kit::Control& background_;
    kit::ColorRect& seam_;
    kit::Control& left_;
    kit::Control& right_;
    kit::Picture* halves_[2]{}; // of the background, behind each door
    kit::Rect room_{};          // what they cover
    kit::Control& back_aura_;
    kit::Picture& god_;
    kit::Control& front_aura_;
    kit::Control& texts_;
    kit::Control& sparks_;
    std::vector<Title*> shining_;
    double next_twinkle_ = 0;
    bool music_started_ = false;
};

} // namespace ui
