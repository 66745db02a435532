/*
 * Plays runs in a loop: begin_run() puts up a RunScreen, its finished signal leads to show_end(),
 * and the panel there starts the next run. Only the first start tries to resume.
 */
#include "ui/game/run_host.h"

#include "i18n/i18n.h"
#include "run/run_save.h"
#include "ui/app.h"
#include "ui/battle/ends/result_panel.h"
#include "ui/game/run_screen.h"

#include <nlohmann/json.hpp>

namespace ui {

using run::RunSave;
using run::RunSession;

void RunHost::build()
{
    fill();
    data_ = run::RunData::load(app().data);
    begin_run(true);
}

void RunHost::begin_run(bool resume)
{
    // The ended run's screen and its panel go before the new screen comes.
    free_children();
    const run::RunStart start{.character_id = character_id_};
    const auto save = [path = save_path_](const Json& document) {
        RunSave::save_data(path, document);
    };
    const std::optional<Json> saved = resume ? RunSave::load_data(save_path_) : std::nullopt;
    screen_ = &add<RunScreen>(saved ? RunSession::resume(data_, start, *saved, save)
                                    : RunSession::create(data_, start, save));
    screen_->fill();
    screen_->finished.connect(this, &RunHost::show_end);
}

void RunHost::show_end()
{
    // Cleared before the panel shows, so that a program closed at this point does not come back to
    // a finished run.
    RunSave::clear(save_path_);
    const std::optional<run::RunEnd>& end = screen_->run().core().end;
    const bool cleared = end && end->cleared;
    ResultPanel& panel =
        add<ResultPanel>(cleared ? tr("全ステージクリア!") : tr("敗北…"),
                         end && end->gave_up ? tr("あきらめた") : "", tr("最初から"));
    panel.continued.connect(this, [this] { begin_run(false); });
}

} // namespace ui
