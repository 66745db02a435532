/*
 * Plays one battle on a BattleScreen and lets the overlay above it offer the ways out, which
 * finished passes on.
 */
#include "ui/game/practice_screen.h"

#include "ui/guide/practice_overlay.h"

namespace ui {

using namespace kit;

void PracticeScreen::build()
{
    battle_ = &add<BattleScreen>();
    battle_->fill();
    battle_->language_changed.connect(this, [this] { language_changed.emit(); });
    overlay_ = &add<PracticeOverlay>();
    overlay_->quit_requested.connect(this, [this] { finished.emit(false); });
    overlay_->retry_requested.connect(this, [this] { finished.emit(true); });
    start(play());
}

Task<> PracticeScreen::play()
{
    co_await next_frame(); // the screen builds its parts
    stage_.introduced = true;
    battle_->start_stage(stage_);
    // The latch remembers a battle that ends while the opening still runs; the quit button is then
    // left out and the result follows directly.
    Latch over(battle_->battle_over);
    while (!over.fired() && (!battle_->session() || battle_->room().playback_state.starting))
        co_await next_frame();
    if (!over.fired())
        overlay_->show_quit_button();
    co_await over;
    const battle::BattleResult* result = battle_->session()->result();
    // A missing result counts as not won.
    overlay_->show_result(result && result->winner == battle::Side::PLAYER);
}

} // namespace ui
