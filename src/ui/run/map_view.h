#pragma once

#include "run/map/map_scenes.h"
#include "ui/run/map_guide.h"
#include "ui/run/map_panels.h"
#include "ui/run/road_view.h"
#include "ui/run/run_bar.h"

namespace ui {

class EnemyDetailPopup;

/// One step of a floor: where to go next.
class MapView : public kit::Control {
public:
    // Of the makers' menu.
    kit::Signal<std::string> elite_wanted; // an enemy's id
    kit::Signal<> gods_wanted;
    kit::Signal<> alert_rose; // the player reads of it
    kit::Signal<> news_told;  // now the road lies open

    explicit MapView(const run::RunCore& core);

    kit::Task<run::Answer> ask(const run::Moment& now);

private:
    void refresh();
    void describe(int node);
    void open_enemy(int node);
    void add_makers_menu();
    kit::Task<> tell_news(run::MapOpen open);

    const run::RunCore& core_;
    RoadView& road_;
    RunBar& bar_;
    kit::Column& left_;
    QuestBoard& quests_;
    kit::Button& reroll_;
    AlertPanel& alert_;
    kit::Button& shop_;
    BossPanel& boss_;
    MapGuide& guide_;
    kit::Label& line_;
    kit::Label& hint_;
    EnemyDetailPopup* enemy_popup_ = nullptr;
    kit::Signal<run::Pick> picked_;
    bool rerolled_ = false; // the offers to come
};

} // namespace ui
