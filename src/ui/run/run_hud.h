#pragma once

#include "kit/widgets/button.h"
#include "kit/widgets/row.h"
#include "run/rules/run_core.h"

namespace ui {

/// Two buttons for the top bar of every screen of a run: the deck with its size, the relics with
/// their pictures. They open the lists by themselves.
class RunHud : public kit::Fluent<RunHud, kit::Row> {
public:
    /// The lists open over `screen`.
    RunHud(const run::RunCore& run, kit::Control& screen);

    /// After the run has changed.
    void refresh();
    /// As many relics show as there is room for.
    RunHud& most_width(float width);

private:
    void show_relics(size_t most);
    void open_deck();
    void open_relics();

    const run::RunCore& run_;
    kit::Control& screen_;
    kit::Button& deck_;
    kit::Button& relics_;
    kit::Row& icons_;
    float most_width_ = 0; // 0: any
    std::string shown_;    // so that nothing is built anew for nothing
};

} // namespace ui
