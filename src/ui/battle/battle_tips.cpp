#include "ui/battle/battle_tips.h"

#include "ui/battle/battle_screen.h"
#include "ui/battle/board/slot_view.h"
#include "ui/battle/ends/stage_keeper.h"

#include <algorithm>

namespace ui {

using battle::KeywordId;

std::vector<std::string_view> due_battle_tips(const BattleRoom& room)
{
    const PlaybackState& playback = room.playback;
    if (!room.session || room.session->is_finished() || playback.playing || playback.starting ||
        room.stage->presents() || room.screen.has_popup() || kit::tree().dragging())
        return {};

    const BattleView& view = room.view;
    bool threat = false;
    for (SlotView* slot : room.widgets.slots)
        slot->each<ThreatAuraFx>([&threat](ThreatAuraFx&) { threat = true; });
    const bool rear_prep = std::any_of(view.units.begin(), view.units.end(), [](const auto& entry) {
        return entry.second.keywords.has(KeywordId::REAR_PREP);
    });
    const std::pair<std::string_view, bool> tips[] = {
        {"break", view.enemy.bars > 1},
        {"threat_aura", threat},
        {"rear_prep", rear_prep},
        {"game_ender", view.ender_left > 0},
        {"fatigue", room.session->get_state().fatigue_count > 0},
    };
    std::vector<std::string_view> due;
    for (const auto& [tip, is_due] : tips)
        if (is_due)
            due.push_back(tip);
    return due;
}

} // namespace ui
