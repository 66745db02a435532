// What the battle screen costs on one core, without the graphics driver's share: a full board and
// ten cards, after every picture of the game was seen once.

#include "base/log.h"
#include "frames.h"
#include "hands/arena.h"
#include "ui/app.h"
#include "ui/battle/moves/command_desk.h"
#include "ui/look/ui_theme.h"

#include <cstdio>
#include <cstdlib>
#include <filesystem>

namespace {

using battle::BattleCommand;

// Holds the app, the frames and the arena for one run. The stages build on each other: the first
// board must exist before fill_board() can restart its stage, and all pictures are loaded before
// anything but the start is measured.
class Bench {
public:
    void run()
    {
        const double start = show_first_board();
        see_all_pictures();
        kit::renderer()->textures.waits_for_files = false; // as in a window
        // Forgets the start and the loading of pictures. The frames of fill_board() and the still
        // ones do count towards worst_ms, along with the busy ones.
        frames_.worst = 0;
        fill_board();
        // fill_board() leaves the pointer moving, so it is stopped and parked before the still
        // frames.
        frames_.pointer_moves = false;
        frames_.tree.input(kit::InputEvent::motion({5, 500}));
        // Two seconds that are not reported let the last movements run out before the five that
        // are.
        frames_.pass(2);
        const Cost still = frames_.pass(5);
        frames_.pointer_moves = true;
        Cost busy;
        // Every frame until a command's playback has ended goes into `busy`, so long animations
        // weigh more in the mean than short ones.
        for (int turn = 0; turn < 3; ++turn) {
            send(BattleCommand::end_standby(), busy);
            for (int card = 0; card < 3; ++card)
                send(BattleCommand::play_card(0), busy);
        }
        std::printf("screen_bench: still_ms %.2f busy_ms %.2f worst_ms %.1f start_s %.2f "
                    "textures_mb %.0f\n",
                    still.mean(), busy.mean(), frames_.worst, start / 1e3,
                    double(frames_.textures) / 1e6);
    }

private:
    using Cost = Frames::Cost;

    /// Until all that it brings was shown.
    void send(const BattleCommand& command, Cost& cost)
    {
        ui::BattleRoom& room = arena_->battle().room();
        room.commands->send(command);
        // A frame comes before the first look at the flags, so playback that begins during that
        // frame is still waited for.
        do
            frames_.next(cost);
        while (room.playback_state.starting || room.playback_state.playing);
    }

    // Returns processor milliseconds: building the app and the arena, plus each frame until the
    // battle has a session.
    double show_first_board()
    {
        const double begun = own_ms();
        app_ = std::make_unique<ui::App>(battle::BattleData::load());
        ui::UiTheme::install();
        arena_ = &frames_.tree.add<Arena>();
        double sum = own_ms() - begun;
        Cost cost;
        do
            frames_.next(cost);
        while (!arena_->battle().session());
        return sum + cost.sum;
    }

    void see_all_pictures()
    {
        // The path is relative to the working directory. If the folder is missing, the iterator
        // throws and main() ends with 1.
        for (const auto& file : std::filesystem::recursive_directory_iterator("assets"))
            if (file.path().extension() == ".png") {
                kit::renderer()->textures.prepare(kit::Texture::load(file.path()).data());
                // Exactly one frame, as pass() takes off the same 1/60 each time round.
                frames_.pass(1 / 60.);
            }
    }

    /// Five monsters against ten that neither win nor fall, and the hand full again.
    void fill_board()
    {
        ui::BattleScreen& screen = arena_->battle();
        ui::BattleScreen::Stage stage = screen.stage();
        // Setup and enemy are both copied before they are changed, so those the running stage
        // holds stay as they are.
        const auto setup = std::make_shared<battle::BattleSetup>(*stage.setup);
        const auto enemy = std::make_shared<battle::EnemyDef>(*setup->enemy);
        enemy->hp_bars = {9999};
        enemy->hp_mult = 20;
        enemy->atk_mult = .1;
        enemy->spawns.clear();
        const char* const enemies[] = {"m_0006", "m_0012", "m_0014", "m_0043", "m_0050"};
        // Two waves of five, one to a column: i = 7 gives "m_0014", turn 2, column 2.
        for (int i = 0; i < 10; ++i)
            enemy->spawns.push_back({.card = setup->data->cards.find_card(enemies[i % 5]),
                                     .announce_turn = 1 + i / 5,
                                     .column = i % 5});
        setup->enemy = enemy;
        setup->initial_hand = {"c_3012", "c_0008", "c_3017", "c_0003", "c_0001",
                               "c_1001", "c_2010", "c_0007", "c_1104", "c_4016"};
        setup->player_deck = battle::BattleSetup::deck_from_ids(
            {"c_1001", "c_2003", "c_2010", "c_0007", "c_5001", "c_3008", "c_1104", "c_4016",
             "c_0010", "c_0012", "c_4021", "c_1003", "c_1002", "c_2014", "c_2001", "c_3009",
             "c_1001", "c_2003", "c_2010", "c_0007", "c_5001", "c_3008", "c_1104", "c_4016"});
        setup->initial_ap_override = 99;
        // Written to the base value and the current one, so that the two agree.
        setup->stats.draw_per_turn = setup->stats.base[battle::Stat::DRAW_PER_TURN] = 10;
        setup->stats.max_hp = 999;
        setup->rng_seed = 1;
        stage.setup = setup;
        stage.run = nullptr;
        screen.start_stage(std::move(stage));
        frames_.pass(5);
        // Its mean is not reported; send() just needs somewhere to add up.
        Cost cost;
        frames_.pointer_moves = true;
        for (int column = 0; column < 5; ++column)
            send(BattleCommand::play_card(0, column), cost);
        send(BattleCommand::end_standby(), cost);
        const battle::BattleState& state = screen.session()->state();
        // Counts the filled places in three rows. The printed line shows whether the board is as
        // full as the figures assume.
        int units = 0;
        for (const int row :
             {battle::ROW_ENEMY_STANDBY, battle::ROW_ENEMY_FIELD, battle::ROW_PLAYER_FIELD})
            for (const battle::UnitId unit : state.row(row))
                units += unit != battle::NO_UNIT;
        std::printf("%d units on the board, %d cards in hand\n", units, int(state.hand.size()));
    }

    // Declared before frames_ and so destroyed after it: the tree and its screens go while the app
    // still exists.
    std::unique_ptr<ui::App> app_;
    Frames frames_;
    Arena* arena_ = nullptr;
};

} // namespace

int main()
try {
    // The last 0 keeps a value that is already in the environment, so another driver can be chosen
    // from outside. Both come before the window opens.
    setenv("SDL_VIDEODRIVER", "offscreen", 0);
    setenv("SDL_AUDIODRIVER", "dummy", 0);
    kit::Window::open({.title = "Bench", .frame_limit = 0});
    // A temporary: app and tree are destroyed at the end of this statement, before the window
    // closes.
    Bench().run();
    kit::Window::close();
    return 0;
} catch (const std::exception& error) {
    base::log_error("screen_bench: %s", error.what());
    return 1;
}
