/*
 * Puts one BattleRoom on screen and passes each request on to the keepers inside it, while owning
 * only the stage, the room and a weak link to the settings. A battle needs both the built layout
 * and a stage with a set-up, and these may come in either order: build and start_stage each check
 * for the other half, and the later one starts the battle. After that the screen feeds the keepers
 * frames, early input and the ends of drags.
 */
#include "ui/battle/battle_screen.h"

#include "run/rewards/battle_scenes.h"
#include "ui/battle/battle_layout.h"
#include "ui/battle/battle_log.h"
#include "ui/battle/ends/stage_keeper.h"
#include "ui/battle/events/event_animator.h"
#include "ui/battle/hand/hand_keeper.h"
#include "ui/battle/header/header_keeper.h"
#include "ui/battle/header/player_side.h"
#include "ui/battle/moves/detail_texts.h"
#include "ui/battle/moves/drop_rules.h"
#include "ui/battle/moves/end_turn_keeper.h"
#include "ui/battle/moves/enemy_forecast.h"
#include "ui/battle/moves/evolve_drag.h"
#include "ui/battle/moves/hand_drag.h"
#include "ui/card/pile_popup.h"
#include "ui/look/character_art.h"
#include "ui/settings/game_settings.h"
#include "ui/settings/settings_view.h"
#include "ui/sound/music_player.h"

#include <algorithm>

namespace ui {

namespace {

constexpr int SETTINGS_DEPTH = 120; // above all that a battle shows

} // namespace

BattleScreen::BattleScreen(MusicPlayer* music) : room_(std::make_unique<BattleRoom>(*this))
{
    room_->music = music;
}
BattleScreen::~BattleScreen() = default;

void BattleScreen::build()
{
    // A lent player arrives through the constructor; without one the screen adds its own as a
    // child.
    if (!room_->music)
        room_->music = &add<MusicPlayer>();
    build_battle_layout(*room_);
    every_frame(true);
    hear_early_input(true);
    kit::tree().drag_ended.connect(this, [this](kit::DragEnd how) {
        room_->hand_drag->end(how);
        room_->evolve_drag->end(how);
    });
    if (stage_.setup)
        begin_stage();
}

void BattleScreen::start_stage(Stage stage)
{
    stage_ = std::move(stage);
    // Before build there is no board, so the stage just waits in stage_ until build picks it up.
    if (room_->widgets.board)
        begin_stage();
}

void BattleScreen::begin_stage()
{
    room_->widgets.side->home().texture(CharacterArt::home(stage_.character_id));
    start(room_->stage->start_stage(stage_.setup));
}

kit::Task<> BattleScreen::celebrate(run::BattleSettled settled)
{
    return room_->stage->celebrate(std::move(settled));
}

void BattleScreen::log(const std::string& line)
{
    room_->widgets.log->write(line);
}

void BattleScreen::open_settings()
{
    if (settings_)
        return;
    // The view is told of a run only if someone listens for giving up.
    SettingsView& view = add<SettingsView>({.run = give_up_requested.has_listeners()});
    view.depth(SETTINGS_DEPTH);
    // Giving up runs as a task of the stage keeper, while the two signals below are passed
    // straight on.
    view.give_up_pressed.connect(this, [this] { start(room_->stage->give_up()); });
    view.save_quit_pressed.connect(this, [this] { save_quit_requested.emit(); });
    view.language_changed.connect(this, [this] { language_changed.emit(); });
    settings_ = view;
}

void BattleScreen::close_settings()
{
    if (settings_)
        settings_->close();
}

void BattleScreen::show_run_time(double seconds)
{
    // The time may be reported before build has made the header, and is then dropped.
    if (room_->widgets.side)
        room_->widgets.side->show_time(seconds);
}

float BattleScreen::speed_factor() const
{
    return float(game_settings().battle_speed());
}

bool BattleScreen::has_popup() const
{
    // Reads the widgets and keepers without null checks, so the screen must have been built.
    const BattleWidgets& widgets = room_->widgets;
    return widgets.zoom->is_open() || widgets.pile_popup->visible() || widgets.log->visible() ||
           settings_ || room_->stage->presents() || room_->animator->presents() ||
           room_->drops->asking() || room_->hand->fiddling() || room_->header->lists_buffs() ||
           room_->details->lists_relics();
}

void BattleScreen::on_frame(double seconds)
{
    room_->forecast->update(seconds);
    // The forecast runs on every frame, the two drags only while something is being dragged.
    if (!kit::tree().dragging())
        return;
    room_->evolve_drag->update(seconds);
    room_->hand_drag->update();
}

void BattleScreen::on_early_input(kit::InputEvent& event)
{
    room_->forecast->hear(event);
    room_->end_turn->hear(event);
    room_->hand_drag->hear(event);
}

} // namespace ui
