#pragma once

#include "battle/data/battle_data.h"
#include "ui/cutin/card_cutin.h"
#include "ui/cutin/great_scene.h"

namespace ui {

/// A card's great moment: a tilted band opens over the dimmed screen with the card's picture, its
/// name and a few words stamped on it, then closes to the left. A boss's skill shows in the same
/// way, in red, with a window that says what it does.
class CardCutinView : public GreatScene {
public:
    explicit CardCutinView(const battle::CardDef& card, float speed = 1);

    struct BossSkill {
        std::string enemy_id;
        std::string name;
        std::string text; // what it does
    };
    explicit CardCutinView(BossSkill skill, float speed = 1);

protected:
    kit::Task<> run() override;
    void on_frame(double seconds) override;

private:
    class Band;

    CardCutinView(const kit::Texture& picture, CardCutin cutin, float speed);

    void open();
    void add_name_plate();
    void stamp(const std::string& text, bool upper);
    void warn();
    void play_fx();
    void sweep_flames();
    kit::Task<> close();

    CardCutin cutin_;
    std::string name_{};
    kit::Color name_color_ = kit::WHITE;
    std::string warning_{};
    double hold_until_ = 2;

    kit::ColorRect& dim_;
    kit::Control& back_fx_;
    Band& band_;
    kit::Control& front_fx_;
    kit::Control& texts_;
    std::vector<kit::Label*> changing_; // outlines that run through all colours
    double color_time_ = 0;
};

} // namespace ui
