/*
 * Ends play at once without showing events, reports speed zero and leaves the hand unblocked.
 */
#include "ui/battle/playback.h"

namespace ui {

kit::Task<> Playback::play(EventBatch)
{
    co_return;
}

double Playback::base_speed() const
{
    return {};
}

bool Playback::hand_input_blocked() const
{
    return {};
}

void Playback::block_input(bool)
{
}

void Playback::toggle_speed()
{
}

void Playback::update_speed()
{
}

} // namespace ui
