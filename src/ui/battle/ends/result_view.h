#pragma once

#include "battle/state/evaluation.h"
#include "kit/kit.h"
#include "kit/tree/pace.h"
#include "kit/widgets/particles_view.h"
#include "kit/widgets/progress_bar.h"
#include "run/rewards/battle_scenes.h"
#include "ui/look/character_art.h"

#include <string>
#include <vector>

namespace ui {

class ScoreGauge;

/// A won battle: its points are counted row by row, then the rank is stamped on. A press hurries
/// it, the next one goes on.
class ResultView : public kit::Control {
public:
    kit::Signal<> continued; // once

    struct Content {
        battle::Evaluation evaluation;
        std::string title;
        std::string button;
        std::string character_id; // cheers beside the points
        CharacterArt::Settings art;
        int reward_money = 0; // for the rank
        int jackpot = 0;      // for damage beyond the enemy's last HP
        int loot = 0;         // what enemies dropped
        int alert_gained = 0;
        int alert_from_rank = 0;                 // its share
        std::vector<run::AlertStep> alert_way{}; // that the bar runs through
    };
    explicit ResultView(Content content) : content_(std::move(content)) {}

protected:
    void build() override;
    void on_early_input(kit::InputEvent& event) override;

private:
    struct ScoreRow {
        kit::Control* control = nullptr;
        int counted = 0; // its share of the total; bonuses stop at their limit
    };

    void add_scores(kit::Column& column);
    void add_score_row(kit::Column& column, const battle::ScoreItem& item, int counted);
    void add_character();
    void add_rank();
    void add_money(kit::Column& column);
    void add_alert();
    void show_alert(const run::AlertStep& step);
    kit::Task<> fill_alert();
    void end_alert();

    kit::Task<> reveal();
    kit::Task<> stamp();
    void shake_panel();
    void burst(int amount, const kit::Color& color, kit::Range speed, float lifetime);
    void show_total(int points);
    void show_end();
    void go_on();
    void play(const char* sound) const;

    Content content_;
    kit::Pace pace_; // skipping: the player has seen enough
    int taps_ = 0;
    bool done_ = false;
    bool left_ = false;
    kit::Label* title_ = nullptr;
    kit::Panel* panel_ = nullptr;
    std::vector<ScoreRow> rows_;
    kit::Label* total_ = nullptr;
    ScoreGauge* gauge_ = nullptr;
    kit::Button* button_ = nullptr;
    kit::Label* rank_caption_ = nullptr;
    kit::Label* rank_ = nullptr;
    kit::Label* reward_ = nullptr;
    kit::Label* loot_ = nullptr;
    kit::Label* jackpot_ = nullptr;
    kit::Control* alert_ = nullptr;
    kit::Label* alert_level_ = nullptr;
    kit::Label* alert_gain_ = nullptr;
    kit::ProgressBar* alert_bar_ = nullptr;
    kit::ColorRect* flash_ = nullptr;
};

} // namespace ui
