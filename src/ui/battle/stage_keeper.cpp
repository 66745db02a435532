#include "ui/battle/stage_keeper.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "ui/app.h"
#include "ui/battle/battle_backdrop.h"
#include "ui/battle/battle_screen.h"
#include "ui/battle/detail_texts.h"
#include "ui/battle/playback.h"
#include "ui/battle/result_panel.h"
#include "ui/card/card_face.h"
#include "ui/look/character_art.h"
#include "ui/sound/music_player.h"

namespace ui {

kit::Task<> StageKeeper::start_stage(std::shared_ptr<const battle::BattleSetup> setup)
{
    room_.session = battle::BattleSession::create(std::move(setup));
    room_.event_cursor = room_.session->event_count();
    room_.view.wind_back(*room_.session);
    show_portraits();
    play_music();
    co_await room_.player->play({0, room_.event_cursor});
    room_.refresh();
    if (room_.session->is_finished())
        co_await show_result();
}

void StageKeeper::show_portraits()
{
    room_.widgets.backdrop->set_floor_picture(
        kit::Texture::load(format("assets/battle_bg/floor_%d.png", room_.screen.stage().floor)));
    const battle::BattleSetup& setup = room_.session->setup();
    const battle::EnemyDef& enemy = *setup.enemy;
    kit::Texture picture = kit::Texture::load(format("assets/enemies/%s.png", enemy.id));
    if (!picture && !enemy.spawns.empty())
        picture = CardFace::art_texture(setup.data->cards.card(enemy.spawns.back().card)->id);
    room_.widgets.enemy_portrait->texture(picture);
    const std::string& character_id = room_.screen.stage().character_id;
    const battle::Character* character = setup.data->cards.characters().find(character_id);
    room_.widgets.character_picture->play(character_id, character ? character->art : nullptr);
}

void StageKeeper::play_music()
{
    const battle::EnemyDef& enemy = *room_.session->setup().enemy;
    const std::string own = enemy.record ? base::get_text(*enemy.record, "bgm") : std::string();
    room_.music->play(app().music.battle(own, enemy.reward_tier_text, room_.screen.stage().floor));
}

kit::Task<> StageKeeper::show_result()
{
    const battle::BattleResult result = *room_.session->get_result();
    const bool won = result.winner == battle::Side::PLAYER;
    const bool is_final = room_.screen.stage().is_final;
    room_.details->hide_popups();
    room_.music->play(app().music.scene(won ? MusicLibrary::Scene::VICTORY : MusicLibrary::Scene::GAME_OVER),
                      {.crossfade = true});
    const std::string title = !won ? tr("敗北…") : is_final ? tr("全ステージクリア!") : tr("勝利!");
    ResultPanel& panel = room_.screen.add<ResultPanel>(result, title, won && !is_final ? tr("次の戦いへ") : tr("最初から"));
    co_await panel.continued;
    panel.free();
    (won && !is_final ? room_.screen.stage_cleared : room_.screen.run_ended).emit(result);
}

} // namespace ui
