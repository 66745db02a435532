/*
 * Carries one battle from its set-up to its last view, as a chain of coroutines over the shared
 * BattleRoom. start_stage() creates the session or replays a saved one, shows an introduction
 * where one is due, plays the opening events and goes straight to the end if these have decided
 * the battle. The session runs ahead of the screen, so event_cursor marks where the events of the
 * start end. The views of the ending are added to the screen, awaited and freed one after another.
 * The weak result_ points to the latest of them, and show_end() and give_up() look at it so as not
 * to start a second ending.
 */
#include "ui/battle/ends/stage_keeper.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "kit/machine/load_ahead.h"
#include "run/rewards/battle_scenes.h"
#include "run/state/run_state.h"
#include "ui/app.h"
#include "ui/battle/battle_log.h"
#include "ui/battle/battle_screen.h"
#include "ui/battle/board/battle_backdrop.h"
#include "ui/battle/board/board_mat.h"
#include "ui/battle/board/board_view.h"
#include "ui/battle/board/slot_view.h"
#include "ui/battle/board_fx.h"
#include "ui/battle/ends/battle_intro_view.h"
#include "ui/battle/ends/game_over_fx.h"
#include "ui/battle/ends/god_vs_view.h"
#include "ui/battle/ends/jackpot_view.h"
#include "ui/battle/ends/loot_chest_fx.h"
#include "ui/battle/ends/result_view.h"
#include "ui/battle/events/event_animator.h"
#include "ui/battle/events/playback.h"
#include "ui/battle/hand/hand_keeper.h"
#include "ui/battle/header/action_row.h"
#include "ui/battle/header/enemy_header.h"
#include "ui/battle/header/enemy_portrait.h"
#include "ui/battle/header/player_side.h"
#include "ui/battle/header/relic_bar.h"
#include "ui/battle/header/restore_button.h"
#include "ui/battle/moves/detail_texts.h"
#include "ui/card/card_face.h"
#include "ui/cutin/boss_cutin_view.h"
#include "ui/look/character_art.h"
#include "ui/sound/music_player.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace ui {

using namespace battle;

namespace {

/// The enemies come first, then the player draws.
void load_cards_ahead(const BattleSetup& setup)
{
    const CardDatabase& cards = setup.data->cards;
    // Spawns name their card by a database id and need a lookup to reach the art. The hand and the
    // deck below hold the art's id already.
    for (const SpawnRecord& spawn : setup.enemy->spawns)
        kit::load_ahead(CardFace::art_texture(cards.card(spawn.card)->id));
    for (const std::string& card : setup.initial_hand)
        kit::load_ahead(CardFace::art_texture(card));
    for (const DeckEntry& entry : setup.player_deck)
        kit::load_ahead(CardFace::art_texture(entry.card_id));
}

} // namespace

// The set-up is taken by value: the coroutine's own shared pointer keeps it alive across the waits
// below.
kit::Task<> StageKeeper::start_stage(std::shared_ptr<const BattleSetup> setup)
{
    room_.details->hide_popups();
    room_.hand_state = {};
    room_.targeting_state = {};
    // The session has to be replaced before show_portraits(), which reads the enemy from
    // session->setup() and would otherwise show the one of the last battle.
    room_.session = BattleSession::create(setup);
    room_.animator->begin_battle();
    show_portraits();
    room_.widgets.actions->restore().visible(room_.screen.stage().run != nullptr);
    load_cards_ahead(*setup);
    BattleLog& log = *room_.widgets.log;
    log.clear();
    log.write(format(tr("[b]%s: %s[/b] (シード %d)"), room_.screen.stage().label,
                     setup->enemy->name, setup->rng_seed));
    if (room_.screen.stage().is_wished)
        log.write(tr("[color=#ffcc66][テスト設定] data/debug.json "
                     "の初期手札・APで開始(遊ぶときは enabled を false に)[/color]"));
    // Has to come before show_relics(), which searches the session's log for revivals: only after
    // the replay does the log hold those of the interrupted battle. The call may also put a fresh
    // session in place.
    const bool resumed = resume(setup);
    show_relics();
    // A resumed battle is brought to its present state at once. A new one is wound back by
    // clear_board() instead, so that its opening can be played from the first event.
    if (resumed)
        room_.catch_up();
    // Stays set through the introduction and the opening. play_opening() takes it back once the
    // events have been played.
    room_.playback_state.starting = true;
    if (!resumed)
        clear_board();
    const BattleScreen::Stage& stage = room_.screen.stage();
    // An introduction needs a run or a stage that asks for one, and a pace that isn't instant.
    // introduce() takes care of the music itself, so it has to be started here only when that is
    // left out.
    if ((stage.run || stage.introduced) && !room_.pace.instant())
        co_await introduce();
    else
        play_music();
    co_await play_opening(resumed);
    // The opening events are in the session before they are played, so the battle can be over
    // before the player has made a move.
    if (room_.session->is_finished())
        co_await show_end();
}

// Replays the saved commands on the new session. With no commands it returns false and leaves the
// session as it is; after a failure it leaves a fresh one, so the caller can begin anew in both
// cases.
bool StageKeeper::resume(const std::shared_ptr<const BattleSetup>& setup)
{
    const std::shared_ptr<const Json> commands = room_.screen.stage().resume_commands;
    if (!commands || commands->empty())
        return false;
    BattleLog& log = *room_.widgets.log;
    // A replay that fails may have carried out some of its commands, so the session is built again
    // from the same set-up. One that ends in a finished battle is turned down as well, since there
    // is nothing to go on with.
    if (!room_.session->replay_commands(*commands) || room_.session->is_finished()) {
        room_.session = BattleSession::create(setup);
        log.write(tr(
            "[color=#aaaaaa]中断した戦闘を再現できなかったので、戦闘の最初から始めます[/color]"));
        return false;
    }
    // Puts the cursor behind all replayed events, so that none is played again. After 40 events
    // play_opening() gets the range {40, 40}, which is empty.
    room_.event_cursor = room_.session->event_count();
    log.write(format(tr("[color=#99ffaa]中断したところから再開しました(ターン%d)[/color]"),
                     room_.session->state().turn));
    room_.animator->moments().resume_rain();
    room_.screen.commands_changed.emit(*room_.session);
    return true;
}

/// Gods and bosses have an opening of their own. Null: this enemy has none.
GreatScene* StageKeeper::open_great_scene()
{
    const EnemyDef& enemy = *room_.session->setup().enemy;
    const std::string& hero = room_.screen.stage().character_id;
    const float speed = room_.playback->base_speed();
    // Handed over as callbacks, so that the scene picks the moment for silence and for music. Both
    // capture this, so the keeper has to outlive the scene.
    const auto hush = [this] { room_.music->stop(.5); };
    const auto music = [this] { play_music(); };
    // Gods are asked first: an enemy that has both kinds of opening gets this one.
    if (GodVsView::available(enemy.id)) {
        room_.widgets.backdrop->set_god_picture(
            kit::Texture::load(GodVsView::background_path(enemy.id)));
        return &room_.screen.add<GodVsView>(GodVsView::Options{.enemy_id = enemy.id,
                                                               .name = enemy.name,
                                                               .speed = speed,
                                                               .hush = hush,
                                                               .music = music});
    }
    if (!BossCutinView::available(enemy.id, hero))
        return nullptr;
    const Character* character = room_.character();
    // The old music stops here, right away, because this view gets no callback for it, only the
    // one that starts the battle's music.
    room_.music->stop(.4);
    // The target is a callback too: the character's place is read when the view asks for it, not
    // when it is created.
    return &room_.screen.add<BossCutinView>(BossCutinView::Options{
        .enemy_id = enemy.id,
        .character_id = hero,
        .enemy_name = enemy.name,
        .player_name = character ? character->name : std::string(),
        .speed = speed,
        .music = music,
        .target = [this] { return room_.widgets.side->character().canvas_rect(); }});
}

/// The enemy and the player's character face each other. Ends when the board comes into sight.
kit::Task<> StageKeeper::introduce()
{
    if (GreatScene* scene = open_great_scene()) {
        scene->depth(100);
        // Set here for both kinds of scene, before the wait below gives the scene time to run.
        scene->play_sound = [this](const char* key) { room_.effects->play_sound(key); };
        intro_ = scene;
        // Unlike the views of the ending, the scene isn't freed after the wait: the signal tells
        // only that the board is in sight, and intro_ still points to the scene.
        co_await scene->revealed;
        co_return;
    }
    // Must not move above the great scenes: they start the music through their callback, at their
    // own moment.
    play_music();
    const BattleScreen::Stage& stage = room_.screen.stage();
    const Character* character = room_.character();
    const EnemyDef& enemy = *room_.session->setup().enemy;
    BattleIntroView& view = room_.screen.add<BattleIntroView>(BattleIntroView::Options{
        .enemy_name = enemy.name,
        .danger = enemy.danger_letter(),
        .enemy = room_.widgets.enemy_portrait->picture(),
        .player_name = character ? character->name : std::string(),
        .character_id = stage.character_id,
        .art = character_art(),
        .low = room_.widgets.side->character().low(),
        .character_place = room_.widgets.side->character().canvas_rect(),
        .speed = GreatScene::readable(room_.playback->base_speed()),
    });
    view.depth(100);
    intro_ = &view;
    room_.effects->play_sound("battle_start");
    co_await view.revealed;
}

/// How things stood before the first event.
void StageKeeper::clear_board()
{
    // What the log holds by now is the opening. The cursor is set first because the hand is told
    // to expect the events from 0 up to it, the same range that play_opening() plays.
    room_.event_cursor = room_.session->event_count();
    room_.view.wind_back(*room_.session);
    room_.hand->expect({0, room_.event_cursor});
    // The last battle may have ended before its dead had left their cells.
    for (SlotView* slot : room_.widgets.board->slots())
        slot->tint(kit::WHITE).opacity(1).scale(1);
    room_.show_changes();
}

/// All that happens before the player's first move: the opening hand, the first enemies. Of a
/// battle that goes on, only what cards have risen to since it was saved.
kit::Task<> StageKeeper::play_opening(bool resumed)
{
    if (!resumed && !room_.pace.hurried()) {
        room_.widgets.board->mat().light_up(room_.pace);
        room_.widgets.enemy_portrait->slam_in(room_.pace, .3);
        room_.widgets.enemy->slam_in(room_.pace, .55);
    }
    co_await room_.playback->play({resumed ? room_.event_cursor : 0, room_.event_cursor});
    room_.playback_state.starting = false;
    room_.catch_up();
    kit::tree().ignore_stray_presses(); // of whoever has hurried it
}

/// Whoever has saved the hero before the battle was interrupted is spent.
void StageKeeper::show_relics()
{
    const run::RunState* run = room_.screen.stage().run;
    const std::span<const Event> events = room_.session->log().from(0);
    std::vector<ShownRelic> relics;
    for (const RelicDef* relic : room_.session->plan().relics) {
        // -1 stands for a relic without a limit. For the others the definition gives the full
        // number, which the run's own count replaces if it has one.
        int uses = relic->limited() ? relic->uses : -1;
        if (run)
            if (const auto left = run->relic_uses.find(relic->id); left != run->relic_uses.end())
                uses = int(left->second);
        // Compares addresses, not ids: the event has to point to the very RelicDef that the plan
        // lists.
        const auto revived = [relic](const Event& event) {
            const event::HeroRevived* revival = event.as<event::HeroRevived>();
            return revival && revival->relic == relic;
        };
        // Comes last, so that a revival in the log beats the run's count: a relic with 1 use left
        // there is shown with 0 once it has saved the hero in this battle.
        if (std::any_of(events.begin(), events.end(), revived))
            uses = 0;
        relics.push_back({relic, uses});
    }
    room_.widgets.side->relics().show_relics(std::move(relics));
}

void StageKeeper::show_portraits()
{
    room_.widgets.backdrop->set_floor_picture(room_.floor_picture());
    const BattleSetup& setup = room_.session->setup();
    const EnemyDef& enemy = *setup.enemy;
    kit::Texture picture = kit::Texture::load(enemy.image);
    // An enemy without a picture of its own borrows the art of the last card it spawns. With no
    // spawns either, the picture stays empty.
    if (!picture && !enemy.spawns.empty())
        picture = CardFace::art_texture(setup.data->cards.card(enemy.spawns.back().card)->id);
    room_.widgets.enemy_portrait->picture(picture);
    room_.widgets.side->character().play(room_.screen.stage().character_id, character_art());
}

CharacterArt::Settings StageKeeper::character_art() const
{
    const Character* character = room_.character();
    return character ? character->art : nullptr;
}

void StageKeeper::play_music()
{
    const battle::EnemyDef& enemy = *room_.session->setup().enemy;
    std::string own = enemy.bgm;
    // The phase's music replaces the enemy's own only if it is named; otherwise the first tune
    // goes on through the later phases.
    if (room_.session->state().boss_phase > 0 && !enemy.phase_shift.bgm.empty())
        own = enemy.phase_shift.bgm; // an interrupted battle goes on where it was
    const BattleScreen::Stage& stage = room_.screen.stage();
    const Character* hero = room_.character();
    room_.music->play(app().music.battle(own, enemy.reward_tier_text, stage.floor,
                                         hero ? hero->battle_bgm : std::string()));
}

// ---- The end

kit::Task<> StageKeeper::show_end()
{
    if (result_) // the player has given up meanwhile, and falls already
        co_return;
    room_.details->hide_popups();
    room_.screen.close_settings(); // they may have been opened while the last blow fell
    // Three ways lead to the signal: a victory is watched to its end, a loss in a run lets the
    // hero fall, and a loss outside a run goes to the owner at once.
    if (room_.session->result()->winner == Side::PLAYER)
        co_await room_.animator->victory().seen();
    else if (room_.screen.stage().run)
        co_await fall();
    room_.screen.battle_over.emit();
}

// Shows chests, jackpot and result in turn, the first two only if there is something to show. The
// settlement comes by value because its parts are still read and moved out after the first wait.
kit::Task<> StageKeeper::celebrate(run::BattleSettled settled)
{
    room_.details->hide_popups();
    room_.animator->victory().play_music();
    if (!settled.chests.empty()) {
        LootChestFx& chests =
            room_.screen.add<LootChestFx>(std::move(settled.chests), room_.floor_picture());
        result_ = &chests;
        co_await chests.finished;
        chests.free();
    }
    // Money alone isn't enough for this view: the overkill has to reach its maximum too. A smaller
    // jackpot still gets its line in the result below.
    if (settled.overkill_money > 0 && room_.view.overkill >= app().data->evaluation.overkill_max) {
        JackpotView& jackpot = room_.screen.add<JackpotView>(settled.overkill_money);
        result_ = &jackpot;
        co_await jackpot.closed;
        jackpot.free();
    }
    room_.animator->victory().make_room();
    ResultView& view = room_.screen.add<ResultView>(ResultView::Content{
        .evaluation = std::move(settled.evaluation),
        .title = settled.is_final ? tr("全ステージクリア!") : tr("勝利!"),
        .button = settled.is_final ? tr("結果を見る") : tr("報酬を選ぶ"),
        .character_id = room_.screen.stage().character_id,
        .art = character_art(),
        .reward_money = settled.rank_money,
        .jackpot = settled.overkill_money,
        .loot = settled.loot_money,
        .alert_gained = settled.alert.gained(),
        .alert_from_rank = settled.alert_from_rank,
        .alert_way = std::move(settled.alert_way),
    });
    result_ = &view;
    // The view is freed only when the player goes on, so whoever awaits celebrate() continues with
    // the result gone from the screen.
    co_await view.continued;
    view.free();
}

kit::Task<> StageKeeper::fall()
{
    constexpr double CHARGE_SEC = 2, MIN_CHARGE_SEC = .6;
    if (room_.pace.instant())
        co_return;
    const std::string& id = room_.screen.stage().character_id;
    room_.music->stop(1);
    CharacterArt& picture = room_.widgets.side->character();
    // The charge lasts as long as the defeat animation, but at least .6 seconds: one of .4 gives
    // .6, one of 1.5 gives 1.5. A single frame has no motion to wait for and keeps the 2 seconds,
    // as does a character without the animation.
    double charge = CHARGE_SEC;
    if (picture.has_anim(CharacterAnim::DEFEAT)) {
        // Set before the length is asked for below, so that a speed left over from the battle
        // doesn't carry into the fall.
        picture.speed_scale(1);
        picture.play(id, character_art(), CharacterAnim::DEFEAT);
        if (CharacterArt::load_frames(id, CharacterAnim::DEFEAT, false).size() > 1)
            charge = std::max(MIN_CHARGE_SEC, picture.total_seconds());
    }
    // The callbacks hold on to this and to the side's picture, so both have to outlive the effect.
    // The picture is made invisible at the burst and isn't brought back here.
    GameOverFx& fx = room_.screen.add<GameOverFx>(GameOverFx::Options{
        .frame = room_.widgets.side->window().canvas_rect(),
        .charge_seconds = charge,
        .character_id = id,
        .art = character_art(),
        .on_burst = [&picture] { picture.opacity(0); },
        .on_title =
            [this] { room_.music->play(app().music.scene(MusicLibrary::Scene::GAME_OVER)); },
        .shake = [this](float strength) { room_.effects->shake(strength); },
        .play_sound = [this](const char* key) { room_.effects->play_sound(key); },
    });
    fx.depth(100);
    result_ = &fx;
    co_await fx.finished;
    fx.free();
}

kit::Task<> StageKeeper::give_up()
{
    // result_ also covers a fall under way, so a second request can't start another one.
    if (result_ || room_.animator->victory().won()) // nothing is left to give up
        co_return;
    room_.details->hide_popups();
    // At an instant pace this returns without showing a thing, and the owner still gets the
    // signal.
    co_await fall();
    room_.screen.give_up_requested.emit();
}

} // namespace ui
