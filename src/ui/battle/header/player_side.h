#pragma once

#include "ui/battle/battle_view.h"
#include "ui/battle/board/status_badges.h"
#include "ui/look/character_art.h"

namespace ui {

class ApBoostLabel;
class ChestCounter;
class DetailBubble;
class FixedDigitsLabel;
class HpBar;
class RelicBar;
class SpecialGauge;
class StatusAuraFx;

/// The player's side of things at the right edge, on a cloth of its own: HP, what each turn brings,
/// and the character at home in its window, with relics and a bubble that explains.
class PlayerSide : public kit::Fluent<PlayerSide> {
public:
    kit::Signal<> settings_wanted;
    kit::Signal<> log_wanted;

    PlayerSide();

    struct Player {
        std::string keywords;
        std::vector<StatusBadges::Badge> badges;
        int turn_limit = 0;
        int draw = 0; // each turn …
        int draw_boost = 0;
        int ap = 0;
        size_t deck = 0;
        std::optional<int> money; // in a run
    };
    /// `animate`: what the hero has just lost runs out of the bar.
    void show(const Player& player, const BattleView& view, bool animate);
    /// How long the run has been played.
    void show_time(double seconds);

    /// Buttons at the top, between the turn and the settings.
    kit::Row& top() const { return top_; }
    kit::Vec2 chest_place() const; // where chests are counted, on the canvas
    ChestCounter& chests() const { return chests_; }
    const std::string& hp_text() const { return hp_.text(); }
    HpBar& bar() const { return bar_; }
    SpecialGauge& special() const { return special_; }
    ApBoostLabel& ap_boost() const { return ap_boost_; }
    kit::Control& window() const { return window_; } // of the character
    kit::Picture& home() const { return home_; }     // behind it
    CharacterArt& character() const { return character_; }
    DetailBubble& bubble() const { return bubble_; }
    RelicBar& relics() const { return relics_; }

private:
    kit::Label& add_stat();
    ApBoostLabel& add_boost(kit::Label& stat, const char* tip);

    kit::Column& column_;
    kit::Row& top_;
    kit::Label& turn_;
    ChestCounter& chests_;
    kit::Row& hp_row_;
    kit::Label& hp_;
    FixedDigitsLabel& time_;
    HpBar& bar_;
    StatusAuraFx& aura_;
    StatusBadges& badges_;
    SpecialGauge& special_;
    kit::Label& draw_;
    ApBoostLabel& draw_boost_;
    kit::Label& ap_;
    ApBoostLabel& ap_boost_;
    kit::Label& run_;
    kit::Panel& window_;
    kit::Picture& home_;
    CharacterArt& character_;
    DetailBubble& bubble_;
    RelicBar& relics_;
};

} // namespace ui
