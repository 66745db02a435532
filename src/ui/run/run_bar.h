#pragma once

#include "kit/widgets/label.h"
#include "kit/widgets/row.h"
#include "run/rules/run_core.h"

namespace ui {

class FixedDigitsLabel;
class RunHud;

/// The bar on top of every screen of a run: floor and clock, HP and money, deck and relics. The
/// button for the settings has its place at the right end.
class RunBar : public kit::Fluent<RunBar> {
public:
    static constexpr float HEIGHT = 52;

    /// Lists open over `screen`.
    RunBar(const run::RunCore& run, kit::Control& screen);

    /// After the run has changed. The clock runs by itself.
    void refresh();

protected:
    void draw(kit::Painter& painter) override;
    void on_frame(double seconds) override;

private:
    kit::Label& add_status(const kit::TextStyle& style);

    const run::RunCore& run_;
    kit::Row& row_;
    kit::Label& floor_;
    FixedDigitsLabel& clock_;
    kit::Label& hp_;
    kit::Label& money_;
    RunHud& hud_;
    int64_t shown_seconds_ = -1;
};

} // namespace ui
