#pragma once

#include "kit/kit.h"
#include "run/rules/run_core.h"
#include "ui/look/click_panel.h"

namespace ui {

/// The floor's quests, with what they pay.
class QuestBoard : public kit::Fluent<QuestBoard, kit::Panel> {
public:
    explicit QuestBoard(const run::RunCore& core);
    void refresh();

private:
    void add_quest(const run::Quest& quest);

    const run::RunCore& core_;
    kit::Column& list_;
};

/// How awake the island is. A press lists what that gives its enemies.
class AlertPanel : public kit::Fluent<AlertPanel, ClickPanel> {
public:
    explicit AlertPanel(const run::RunCore& core);
    void refresh();

private:
    static kit::Label& add_level(kit::Column& column);

    const run::RunCore& core_;
    kit::Label& level_;
    kit::ProgressBar& bar_;
    kit::Label& count_;
};

/// Who waits at the end of the floor.
class BossPanel : public kit::Fluent<BossPanel, ClickPanel> {
public:
    explicit BossPanel(const run::RunCore& core);
    void refresh();

private:
    static kit::Label& add_name(kit::Node& row);

    const run::RunCore& core_;
    kit::Picture& face_;
    kit::Label& name_;
};

} // namespace ui
