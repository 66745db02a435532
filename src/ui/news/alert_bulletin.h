#pragma once

#include "kit/kit.h"
#include "run/rules/run_data.h"
#include "run/state/run_state.h"

namespace ui {

/// Announces that the island has woken further, and with which buffs its enemies come from now on.
/// Without a rise it only lists them.
class AlertBulletin : public kit::Control {
public:
    kit::Signal<> closed;

    struct Rise {
        int before = 0, after = 0; // points
        int new_buffs = 0;         // the last ones of the run's
    };

    struct Buff {
        std::string name;
        int level = 1;
        std::string text;
        std::string status; // in this battle
    };

    /// What a run has gathered. `button` leads on: "報酬を選ぶ", "閉じる".
    AlertBulletin(const run::RunData& data, const run::RunState& state, Rise rise,
                  std::string button = "閉じる");
    /// What the enemies of one battle have. Without a run, their number gives the level.
    AlertBulletin(const run::RunState* state, std::vector<Buff> buffs);

protected:
    void build() override;
    void on_input(kit::InputEvent& event) override;
    void on_late_input(kit::InputEvent& event) override;

private:
    bool is_list_only() const { return rise_.before == rise_.after; }
    kit::Task<> tell();
    void add_lines();
    kit::Control& add_line(kit::Column& lines, size_t index) const;
    size_t old_count() const;
    void show_all();

    std::shared_ptr<const run::AlertSystem> alert_;
    std::vector<Buff> buffs_;
    Rise rise_;
    std::string title_, button_text_;
    bool skipped_ = false, done_ = false;

    kit::ColorRect* flash_ = nullptr;
    kit::ScrollArea* area_ = nullptr;
    std::vector<kit::Control*> lines_;
    kit::Button* button_ = nullptr;
};

} // namespace ui
