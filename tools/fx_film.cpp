// Films effects over the battle screen, one sheet of small pictures each:
// fx_film --pictures FOLDER [EFFECT…]
// fx_film --stills FOLDER [EFFECT…]      large pictures at 0.1, 0.2 and 0.3 s
// fx_film --fill [EFFECT…]               how many screens a frame of them fills

#include "hands/arena.h"
#include "hands/camera.h"
#include "ui/battle/board/board_view.h"
#include "ui/battle/board/slot_view.h"
#include "ui/battle/board_fx.h"
#include "ui/battle/ends/battle_intro_view.h"
#include "ui/battle/ends/game_over_fx.h"
#include "ui/battle/ends/god_vs_view.h"
#include "ui/battle/events/god_landing_view.h"
#include "ui/battle/header/enemy_portrait.h"
#include "ui/battle/header/player_side.h"
#include "ui/battle/moves/command_desk.h"
#include "ui/cutin/boss_cutin_view.h"
#include "ui/cutin/card_cutin_view.h"
#include "ui/fx/break_fx.h"
#include "ui/fx/calamity_fx.h"
#include "ui/fx/coin_shower.h"
#include "ui/fx/death_fx.h"
#include "ui/fx/effect_fx.h"
#include "ui/fx/hit_fx.h"
#include "ui/fx/play_fx.h"
#include "ui/fx/special_fx.h"

#include <functional>

namespace {

using namespace kit;

// Filming area for a take that leaves `whole` false; the others get 1280 × 720.
constexpr Vec2 BOARD{930, 540}; // and what is around it

// One thing to film. `main` calls `play`, films for `seconds` once it has returned, then waits for
// `pause`. Whatever `play` itself waits for is therefore over before the filming starts.
struct Take {
    std::string name;
    double seconds;
    std::function<void()> play;
    double pause = 1;   // before the next one
    bool whole = false; // not only the board
};

/// Throws all spells of the hand at the first enemy.
void play_spells(ui::BattleRoom& room)
{
    const battle::BattleState& state = room.session->state();
    // Stays NO_UNIT when the enemy has no unit on the board, and the spells are then sent without
    // a target.
    int target = battle::NO_UNIT;
    for (const auto& [id, unit] : room.view.units)
        if (unit.owner == battle::Side::ENEMY)
            target = id;
    // Runs from the last card to the first, because a card that leaves the hand moves only those
    // behind it, and these have been looked at already. With an empty hand the index starts at -1
    // and nothing is sent.
    for (int index = state.hand.size() - 1; index >= 0; --index)
        if (state.cards[state.hand[index]].card->type == battle::CardType::SPELL)
            room.commands->send(battle::BattleCommand::play_card(index, -1, target));
}

/// A new battle with nothing but these cards in the hand, and everything ready.
void begin_battle(Camera& camera, ui::BattleRoom& room, std::vector<std::string> hand,
                  int enemy_hp = 0)
{
    // What the running battle still has to show must end first, since the screen's battle is
    // replaced below.
    camera.wait_for_events(room);
    // A copy, so that the setup of the running session stays as it is. What is not set here, such
    // as the enemy when `enemy_hp` is 0, is taken over from that session.
    const auto setup = std::make_shared<battle::BattleSetup>(room.session->setup());
    setup->initial_hand = std::move(hand);
    setup->initial_ap_override = 9;
    setup->special_gauge = 1000;
    if (enemy_hp > 0) {
        // Copying the setup copied only the pointer to the enemy. The enemy needs a copy of its
        // own, or the lower hit points would reach everyone who shares the definition. One bar
        // replaces all its bars.
        const auto weak = std::make_shared<battle::EnemyDef>(*setup->enemy);
        weak->hp_bars = {enemy_hp};
        setup->enemy = weak;
    }
    replace_battle(room.screen, setup);
    // Lets the new battle get under way before the caller sends its commands; no take films this
    // part.
    camera.wait(8);
}

/// Wherever it may be played.
void play_card(Camera& camera, ui::BattleRoom& room, const char* id)
{
    // The card is the only one dealt, which is why index 0 is used below.
    begin_battle(camera, room, {id});
    using battle::BattleCommand;
    // Tried in this order: with no place at all, in column 2, then at each unit on the board. The
    // list is made after the new battle has begun, so the units are those of that battle.
    std::vector<BattleCommand> ways{BattleCommand::play_card(0), BattleCommand::play_card(0, 2)};
    for (const auto& [unit, view] : room.view.units)
        ways.push_back(BattleCommand::play_card(0, -1, unit));
    // The session is asked before anything is sent, and the first way it accepts ends the search.
    // If it refuses them all nothing is played, and the board is filmed as it stands.
    for (const BattleCommand& way : ways)
        if (room.session->validate(way) == battle::CommandError::NONE) {
            room.commands->send(way);
            return;
        }
}

using Takes = std::vector<Take>;

// The takes keep a reference to the room and copies of the points, so the room has to outlive the
// list.
void add_effects(Takes& all, ui::BattleRoom& room)
{
    // Read once, while the list is being built. The slots must be in their places by then, as the
    // later plays use these same points.
    const Vec2 source = room.slot(2, 2)->canvas_center(), target = room.slot(0, 1)->canvas_center(),
               second = room.slot(0, 3)->canvas_center();
    // A tenth is added to the effect's own length so that its end is on film, with .6 as the
    // least: an effect of .4 would give .44 and is filmed for .6, one of 2 is filmed for 2.2.
    for (const char* id : {"flame_breath",
                           "pulse",
                           "slash",
                           "bind",
                           "cut",
                           "thunder",
                           "cleave",
                           "explosion",
                           "big_explosion",
                           "heaven_strike",
                           "explosion_small",
                           "explosion_large",
                           "flame_slash",
                           "row_slash",
                           "column_blast",
                           "life_drain",
                           "drain_slash",
                           "rend",
                           "crunch",
                           "black_hole",
                           "burn",
                           "blood_river",
                           "blood_slash",
                           "smash",
                           "arrow",
                           "paw"})
        all.push_back({id, std::max(.6, ui::EffectFx::duration(id) * 1.1), [=, &room] {
                           ui::EffectFx::play(room.effects->blow_layer(), id,
                                              {.source = source,
                                               .targets = {target, second},
                                               .board_center = room.effects->board_center(),
                                               .color = {1, .8f, .3f}});
                       }});
    // Both sizes share one film, the small hit on the right target and the large one on the left.
    // The prefix keeps the names apart, as "slash" is also an effect above and a play effect
    // below.
    for (const char* id : {"slash", "claw", "magic", "impact"})
        all.push_back({std::string("hit_") + id, .5, [=, &room] {
                           const ui::FxLayer layer = room.effects->blow_layer();
                           ui::HitFx::play(layer, id, ui::HitSize::SMALL, second);
                           ui::HitFx::play(layer, id, ui::HitSize::LARGE, target);
                       }});
    // The index is cast to `ui::DeathStyle`, so the names have to stand in the order of that enum,
    // or a film would bear the name of another style.
    constexpr const char* DEATHS[] = {"fly", "split", "shred", "shatter", "burn"};
    for (int style = 0; style < 5; ++style)
        all.push_back({std::string("death_") + DEATHS[style], .9, [=, &room] {
                           // The snapshot is taken when the take is played, so it shows what slot
                           // (0, 1) holds at that moment. It dies over the place of another slot,
                           // (1, 2).
                           ui::DeathFx::play(room.effects->layer(), room.slot(0, 1)->snapshot(),
                                             room.slot(1, 2)->canvas_rect(), ui::DeathStyle(style),
                                             true);
                       }});
    for (const char* id : {"thunder", "slash", "stardust", "blaze", "scratch", "magic", "gale",
                           "raijin", "descent", "meteor"})
        all.push_back({std::string("own_") + id, 1.8, [=, &room] {
                           ui::PlayFx::play(room.effects->layer(), room.effects->board_center(), id,
                                            {1, .7f, .3f});
                       }});
    // Filmed over the whole screen, with a longer pause so that the last coins have time to go
    // before the next take.
    all.push_back(
        {"coins", 1.8, [&room] { ui::CoinShower::play(room.effects->layer(), 60); }, 1.5, true});
    all.push_back({"meteor", 1.6,
                   [&room, target] { ui::MeteorFx::play(room.effects->layer(), target); }, 1.5,
                   true});
}

/// What fills the whole screen.
void add_great_scenes(Takes& all, ui::BattleRoom& room)
{
    // Gives all these scenes the pause of 1.5 and the whole screen. It is used only while the list
    // is built, so holding `all` by reference is enough.
    const auto scene = [&](const char* name, double seconds, std::function<void()> play) {
        all.push_back({name, seconds, std::move(play), 1.5, true});
    };
    ui::BattleScreen& screen = room.screen;
    scene("boss_cutin", 7, [&screen] {
        ui::BossCutinView::Options options{"e_0003", "ch_0001", "灯喰い蛾", "タガネ"};
        screen.add<ui::BossCutinView>(std::move(options)).depth(100);
    });
    scene("god_versus", 9, [&screen] {
        ui::GodVsView::Options options{"e_0301", "メクリ"};
        screen.add<ui::GodVsView>(std::move(options)).depth(100);
    });
    scene("god_landing", 2.4, [&screen] {
        ui::GodLandingView::Options options{.picture = "assets/cutin/god/e_0302.png",
                                            .speaker = "ダンジ",
                                            .lines = {"まだ立っているのか。よい、続けよう。"}};
        ui::GodLandingView& view = screen.add<ui::GodLandingView>(std::move(options));
        view.depth(100);
        // Skipped at 2.6, after the 2.4 on film and within the pause that lasts until 3.9, so the
        // cut is not seen.
        view.after(2.6, [&view] { view.skip(); });
    });
    scene("card_cutin", 2.4, [&screen, &room] {
        // The result is dereferenced at once, so the id must exist in the card data of the running
        // battle.
        screen.add<ui::CardCutinView>(*room.session->setup().data->cards.get_card("c_2020"))
            .depth(100);
    });
    scene("card_cutin_flames", 2.4, [&screen, &room] {
        screen.add<ui::CardCutinView>(*room.session->setup().data->cards.get_card("c_4016"))
            .depth(100);
    });
    scene("boss_skill", 3.6, [&screen] {
        ui::CardCutinView::BossSkill skill{"e_0003", "鱗粉の雨",
                                           "3ターンごとに、こちらの1体に2ダメージ。"};
        screen.add<ui::CardCutinView>(std::move(skill)).depth(100);
    });
    scene("battle_intro", 2.3, [&screen, &room] {
        ui::BattleIntroView::Options options{.enemy_name = "灯喰い蛾", .danger = "A"};
        // The portrait and the place of the player's window come from the battle on the screen,
        // read when the scene is played and not when it is listed.
        options.enemy = room.widgets.enemy_portrait->picture();
        options.player_name = "タガネ";
        options.character_id = "ch_0001";
        options.character_place = room.widgets.side->window().canvas_rect();
        screen.add<ui::BattleIntroView>(std::move(options)).depth(100);
    });
    scene("game_over", 5, [&screen, &room] {
        ui::GameOverFx::Options options{.frame = room.widgets.side->window().canvas_rect()};
        options.character_id = "ch_0001";
        // The burst and the sounds do nothing here; only the shake is passed on to the room.
        options.on_burst = [] {};
        options.shake = [&room](float strength) { room.effects->shake(strength); };
        options.play_sound = [](const char*) {};
        ui::GameOverFx& view = screen.add<ui::GameOverFx>(std::move(options));
        view.depth(100);
        // Nothing else here takes the view away. At 5.4 the 5 on film are over, and the pause runs
        // until 6.5, so it is gone before the next take.
        view.after(5.4, [&view] { view.free(); });
    });
    // `play` only returns the work to be done; the screen has to start it.
    scene("break", 2.2, [&room] { room.screen.start(room.screen.add<ui::BreakFx>(1.f).play({})); });
    scene("swing", 1, [&room] { room.effects->swing(8); });
    // The 3 goes to `timing` here and to `play` below. Both must be the same, or the film's length
    // would not fit what is played.
    for (const char* id : {"volt_slash", "pile_bunker"})
        scene(id, ui::SpecialFx::timing(id, 3, 2).length, [=, &room] {
            // This `all` is the target of the move and hides the list of takes inside the lambda.
            // The shake is given a function that does nothing, so the picture stays still.
            ui::SpecialFx::Target all{.board_center = room.effects->board_center(),
                                      .shake = [](float, bool) {}};
            // Two rows of five cells, row 0 behind and row 1 in front. The places are read when
            // the move is played.
            for (const int row : {0, 1}) {
                ui::SpecialFx::Row& cells = all.rows.emplace_back();
                cells.front = row == 1;
                cells.area = room.widgets.board->rows_rect(row, row);
                for (int column = 0; column < 5; ++column)
                    cells.cells.push_back(room.slot(row, column)->canvas_center());
            }
            ui::SpecialFx::play(room.effects->blow_layer(), id, 3, all);
        });
}

void add_cards(Takes& all, Camera& camera, ui::BattleRoom& room)
{
    struct Card {
        const char* name;
        const char* id;
        double seconds = 1; // the precious ones have a scene of their own first
    };
    // Each card is copied into its take, since the loop variable is gone by the time it is played.
    // Every one of these begins a battle of its own, so they do not depend on each other.
    for (const Card card :
         {Card{"spell_bronze", "c_2003"}, Card{"spell_silver", "c_2007"},
          Card{"spell_gold", "c_1004"}, Card{"spell_legend", "c_2019", 5},
          Card{"spell_game_changer", "c_4022", 6}, Card{"monster_bronze", "c_0003"},
          Card{"monster_silver", "c_0008"}, Card{"monster_gold", "c_2008"},
          Card{"monster_legend", "c_2010", 5}, Card{"dice", "c_5002"}, Card{"coin", "c_5003", 3}})
        all.push_back(
            {card.name, card.seconds, [=, &camera, &room] { play_card(camera, room, card.id); }});
}

// The order counts here. "spells" begins no battle and throws what the hand holds after the takes
// before it, while the other four deal anew.
void add_moves(Takes& all, Camera& camera, ui::BattleRoom& room)
{
    all.push_back({"special_move", 1.8,
                   [&camera, &room] {
                       // The hand is empty, but `begin_battle` has filled the gauge, which is what
                       // this move needs.
                       begin_battle(camera, room, {});
                       room.commands->send(battle::BattleCommand::use_special());
                   },
                   1, true});
    all.push_back({"fight", 3,
                   [&camera, &room] {
                       begin_battle(camera, room, {"c_0003", "c_0003", "c_0003"});
                       // Always index 0, because the remaining cards move up once one is played.
                       // The three go to columns 1, 2 and 3, and the waits let each one land
                       // before the next command.
                       for (const int column : {1, 2, 3}) {
                           room.commands->send(battle::BattleCommand::play_card(0, column));
                           camera.wait(2);
                       }
                       // The cards are on the board by now, so the film shows the fight and not
                       // the playing of them.
                       room.commands->send(battle::BattleCommand::end_standby());
                   },
                   1, true});
    all.push_back({"spells", 3, [&room] { play_spells(room); }, 1, true});
    all.push_back({"next_turn", 4,
                   [&camera, &room] {
                       begin_battle(camera, room, {});
                       room.commands->send(battle::BattleCommand::end_standby());
                   },
                   1, true});
    all.push_back({"last_blow", 7,
                   [&camera, &room] {
                       // Leaves the enemy a single bar with 1 hit point, so that the special move
                       // can end the battle. As the last take, it leaves no other to go on from a
                       // finished battle.
                       begin_battle(camera, room, {}, 1);
                       room.commands->send(battle::BattleCommand::use_special());
                   },
                   1, true});
}

// Needs a battle that is already on the screen, as slots are measured while the list is made. The
// takes are filmed in the order in which they are added.
Takes all_takes(Camera& camera, ui::BattleRoom& room)
{
    Takes all;
    add_effects(all, room);
    add_great_scenes(all, room);
    add_cards(all, camera, room);
    add_moves(all, camera, room);
    return all;
}

} // namespace

int main(int count, char** arguments)
{
    return run_camera(
        count, arguments, [](Camera& camera, ui::BattleScreen& screen, const Wanted& wanted) {
            // Must come before any wait, as the opening runs only once, right at the start.
            if (wanted.has("opening"))
                camera.film("opening", 4.8, BOARD);
            // Waited even if neither film is wanted: the board has to be at rest before
            // `all_takes` reads the places of its slots.
            camera.wait(6);
            if (wanted.has("rest"))
                camera.film("rest", 1);
            for (const Take& take : all_takes(camera, screen.room()))
                if (wanted.has(take.name)) {
                    // Play first, then film, then pause. "coins", for example, is started, filmed
                    // for 1.8 at 1280 × 720, and given 1.5 to clear away.
                    take.play();
                    camera.film(take.name, take.seconds, take.whole ? Vec2{1280, 720} : BOARD);
                    camera.wait(take.pause);
                }
        });
}
