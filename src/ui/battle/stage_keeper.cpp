/*
 * Takes a battle from its set-up to its result. start_stage creates the session, fills the screen
 * from it, and then either replays an interrupted battle or plays the opening. A battle that is
 * over by then goes straight to show_result, which waits for the player and reports by signal what
 * comes next. The session in room_ is shared by all steps and has to exist before them.
 */
#include "ui/battle/stage_keeper.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "ui/app.h"
#include "ui/battle/battle_backdrop.h"
#include "run/run_state.h"
#include "ui/battle/battle_log.h"
#include "ui/battle/battle_screen.h"
#include "ui/battle/detail_texts.h"
#include "ui/battle/playback.h"
#include "ui/battle/relic_bar.h"
#include "ui/battle/result_panel.h"
#include "ui/card/card_face.h"
#include "ui/look/character_art.h"
#include "ui/sound/music_player.h"

#include <nlohmann/json.hpp>

namespace ui {

using namespace battle;

kit::Task<> StageKeeper::start_stage(std::shared_ptr<const BattleSetup> setup)
{
    room_.details->hide_popups();
    // Clears what the hand and the aiming kept from the battle before.
    room_.hand_state = {};
    room_.targeting_state = {};
    // Portraits, music and relics below all read the new session.
    room_.session = BattleSession::create(setup);
    show_portraits();
    play_music();
    show_relics();
    BattleLog& log = *room_.widgets.log;
    log.clear();
    log.write(format(tr("[b]%s: %s[/b] (シード %d)"), room_.screen.stage().label,
                     setup->enemy->name, setup->rng_seed));
    if (resume(setup))
        room_.refresh();
    else
        co_await play_opening();
    // Only the opening can lead here with a finished battle, since resume turns down a replay that
    // ends in one.
    if (room_.session->is_finished())
        co_await show_result();
}

bool StageKeeper::resume(const std::shared_ptr<const BattleSetup>& setup)
{
    const std::shared_ptr<const Json> commands = room_.screen.stage().resume_commands;
    if (!commands || commands->empty())
        return false;
    BattleLog& log = *room_.widgets.log;
    // A failed replay may have carried out some of the commands, so the session is created again
    // from the same set-up. A replay that reaches the end of the battle is treated the same way.
    if (!room_.session->replay_commands(*commands) || room_.session->is_finished()) {
        room_.session = BattleSession::create(setup);
        log.write(tr("[color=#aaaaaa]中断した戦闘を再現できなかったので、戦闘の最初から始めます"
                     "[/color]"));
        return false;
    }
    // Counts the replayed events as shown; the caller then refreshes the view in one go instead of
    // playing them.
    room_.event_cursor = room_.session->event_count();
    log.write(format(tr("[color=#99ffaa]中断したところから再開しました(ターン%d)[/color]"),
                     room_.session->get_state().turn));
    room_.screen.commands_changed.emit(*room_.session);
    return true;
}

/// All that happens before the player's first move: the opening hand, the first enemies.
kit::Task<> StageKeeper::play_opening()
{
    // The new session already holds the events of the opening. If there are 12, the cursor is set
    // to 12 and the player is given the range from 0 to 12.
    room_.event_cursor = room_.session->event_count();
    room_.view.wind_back(*room_.session);
    // Set only while the opening plays, and taken back before the refresh.
    room_.playback.starting = true;
    co_await room_.player->play({0, room_.event_cursor});
    room_.playback.starting = false;
    room_.refresh();
}

void StageKeeper::show_relics()
{
    const run::RunState* run = room_.screen.stage().run;
    std::vector<RelicBar::Relic> relics;
    for (const RelicDef* relic : room_.session->plan().relics) {
        // -1 stands for a relic without a limit. A count kept by the run takes the place of either
        // value: a relic defined with 3 uses and 1 left in the run shows 1.
        int uses = relic->limited() ? relic->uses : -1;
        if (run)
            if (const auto left = run->relic_uses.find(relic->id); left != run->relic_uses.end())
                uses = int(left->second);
        relics.push_back({relic, uses});
    }
    room_.widgets.relic_bar->show_relics(relics);
}

void StageKeeper::show_portraits()
{
    room_.widgets.backdrop->set_floor_picture(
        kit::Texture::load(format("assets/battle_bg/floor_%d.png", room_.screen.stage().floor)));
    const BattleSetup& setup = room_.session->setup();
    const EnemyDef& enemy = *setup.enemy;
    kit::Texture picture = kit::Texture::load(format("assets/enemies/%s.png", enemy.id));
    // An enemy without a picture borrows the card art of the last unit it spawns; without spawns
    // the texture stays empty.
    if (!picture && !enemy.spawns.empty())
        picture = CardFace::art_texture(setup.data->cards.card(enemy.spawns.back().card)->id);
    room_.widgets.enemy_portrait->texture(picture);
    const std::string& character_id = room_.screen.stage().character_id;
    // An unknown id finds no character, and the picture is then played without art.
    const Character* character = setup.data->cards.characters().find(character_id);
    room_.widgets.character_picture->play(character_id, character ? character->art : nullptr);
}

void StageKeeper::play_music()
{
    const battle::EnemyDef& enemy = *room_.session->setup().enemy;
    // The enemy's own music is optional: without a record the name stays empty, and tier and floor
    // are passed along in any case.
    const std::string own = enemy.record ? base::get_text(*enemy.record, "bgm") : std::string();
    room_.music->play(app().music.battle(own, enemy.reward_tier_text, room_.screen.stage().floor));
}

kit::Task<> StageKeeper::show_result()
{
    // Needs a finished battle. The copy lasts through the wait below and is still there for the
    // signal, whatever happens to the session.
    const BattleResult result = *room_.session->get_result();
    const bool won = result.winner == Side::PLAYER;
    const bool is_final = room_.screen.stage().is_final;
    room_.details->hide_popups();
    room_.music->play(app().music.scene(won ? MusicLibrary::Scene::VICTORY : MusicLibrary::Scene::GAME_OVER),
                      {.crossfade = true});
    const std::string title = !won ? tr("敗北…") : is_final ? tr("全ステージクリア!") : tr("勝利!");
    // Only a win before the final stage offers the next battle; the final win and a defeat both
    // offer a new start.
    ResultPanel& panel = room_.screen.add<ResultPanel>(result, title, won && !is_final ? tr("次の戦いへ") : tr("最初から"));
    co_await panel.continued;
    // Freed before the signal, so that what follows does not begin under the old panel. A final
    // win emits run_ended, just like a defeat.
    panel.free();
    (won && !is_final ? room_.screen.stage_cleared : room_.screen.run_ended).emit(result);
}

} // namespace ui
