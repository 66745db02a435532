#include "ui/battle/battle_room.h"

#include "ui/battle/battle_screen.h"
#include "ui/battle/board_keeper.h"
#include "ui/battle/command_desk.h"
#include "ui/battle/detail_texts.h"
#include "ui/battle/drop_rules.h"
#include "ui/battle/effect_stage.h"
#include "ui/battle/end_turn_keeper.h"
#include "ui/battle/enemy_forecast.h"
#include "ui/battle/event_animator.h"
#include "ui/battle/evolve_drag.h"
#include "ui/battle/hand_drag.h"
#include "ui/battle/hand_keeper.h"
#include "ui/battle/header_keeper.h"
#include "ui/battle/loot_chest_fx.h"
#include "ui/battle/playback.h"
#include "ui/battle/slot_view.h"
#include "ui/battle/special_keeper.h"
#include "ui/battle/stage_keeper.h"
#include "ui/battle/targeting.h"

namespace ui {

BattleRoom::BattleRoom(BattleScreen& screen)
    : screen(screen), stage(std::make_unique<StageKeeper>(*this)),
      commands(std::make_unique<CommandDesk>(*this)), player(std::make_unique<Playback>(*this)),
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
