#include "ui/battle/battle_room.h"

#include "ui/battle/battle_screen.h"
#include "ui/battle/board/board_keeper.h"
#include "ui/battle/board/slot_view.h"
#include "ui/battle/detail_texts.h"
#include "ui/battle/effect_stage.h"
#include "ui/battle/ends/loot_chest_fx.h"
#include "ui/battle/ends/stage_keeper.h"
#include "ui/battle/events/event_animator.h"
#include "ui/battle/events/playback.h"
#include "ui/battle/hand/hand_keeper.h"
#include "ui/battle/header/end_turn_keeper.h"
#include "ui/battle/header/enemy_forecast.h"
#include "ui/battle/header/header_keeper.h"
#include "ui/battle/moves/command_desk.h"
#include "ui/battle/moves/drop_rules.h"
#include "ui/battle/moves/evolve_drag.h"
#include "ui/battle/moves/hand_drag.h"
#include "ui/battle/moves/special_keeper.h"
#include "ui/battle/moves/targeting.h"

namespace ui {

BattleRoom::BattleRoom(BattleScreen& screen)
    : screen(screen), stage(std::make_unique<StageKeeper>(*this)),
      commands(std::make_unique<CommandDesk>(*this)), playback(std::make_unique<Playback>(*this)),
      header(std::make_unique<HeaderKeeper>(*this)), board(std::make_unique<BoardKeeper>(*this)),
      hand(std::make_unique<HandKeeper>(*this)), details(std::make_unique<DetailTexts>(*this)),
      end_turn(std::make_unique<EndTurnKeeper>(*this)),
      forecast(std::make_unique<EnemyForecast>(*this)), drops(std::make_unique<DropRules>(*this)),
      hand_drag(std::make_unique<HandDrag>(*this)),
      evolve_drag(std::make_unique<EvolveDrag>(*this)),
      targeting(std::make_unique<Targeting>(*this)),
      special(std::make_unique<SpecialKeeper>(*this)),
      animator(std::make_unique<EventAnimator>(*this)),
      effects(std::make_unique<EffectStage>(*this))
{
}

BattleRoom::~BattleRoom() = default;

SlotView* BattleRoom::slot(int row, int column) const
{
    for (SlotView* slot : widgets.slots)
        if (slot->cell() == DropCell{row, column})
            return slot;
    return nullptr;
}

SlotView* BattleRoom::slot_of(battle::UnitId id) const
{
    const ViewUnit* unit = view.unit(id);
    return unit ? slot(unit->row, unit->column) : nullptr;
}

kit::Vec2 BattleRoom::screen_point() const
{
    return kit::tree().pointer();
}

bool BattleRoom::at_rest() const
{
    return session && !session->is_finished() && !playback_state.playing &&
           !playback_state.starting;
}

void BattleRoom::refresh()
{
    view.sync(*session);
    if (!session->find_unit(targeting_state.selected_unit))
        targeting_state.selected_unit = battle::NO_UNIT;
    header->refresh();
    widgets.chest_counter->show_chests(view.chests);
    board->refresh();
    hand->refresh();
    header->refresh_piles();
    header->refresh_ap();
    hand->refresh_buttons();
}

} // namespace ui
