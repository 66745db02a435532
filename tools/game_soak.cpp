/*
 * Drives the game through a simulated pointer and keys and counts what goes wrong. Control runs
 * from main, which chooses the data folder and the game files, to play(), which runs the gift tour
 * and then a Visitor. The Visitor repeats one cycle: act, check that something still moves, check
 * the screen, and now and then tear the game down and build it again. Habits get the first chance
 * to act and also supply the screen checks. The data folder and the resource root must be set
 * before play() loads the battle data. Faults from the stages are added up and decide the exit
 * code.
 */
#include "base/files.h"
#include "base/format.h"
#include "base/log.h"
#include "base/random_picks.h"
#include "base/resources.h"
#include "hands/battle_hands.h"
#include "hands/hands.h"
#include "hands/soak/gift_tour.h"
#include "hands/soak/habit.h"
#include "i18n/i18n.h"
#include "kit/machine/platform.h"
#include "kit/widgets/tooltip_view.h"
#include "players/options.h"
#include "run/run_session.h"
#include "ui/app.h"
#include "ui/battle/battle_screen.h"
#include "ui/battle/ends/stage_keeper.h"
#include "ui/game/game.h"
#include "ui/game/run_screen.h"
#include "ui/look/curtain.h"
#include "ui/look/ui_theme.h"
#include "ui/run/road_view.h"

#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <map>
#include <nlohmann/json.hpp>
#include <sys/wait.h>
#include <typeinfo>
#include <unistd.h>

namespace {

using namespace kit;

constexpr const char* USAGE = R"(
Plays the whole game by pointer and keys, without a display: from the title through runs and back
home, leaving and coming back at random moments, in both languages.

    game_soak [--runs N] [--seed N] [--fair] [--verbose]
    game_soak --lessons …        all lessons, and no run
    game_soak --island …         shops and desk, killed again and again
    game_soak --gifts …          only what runs give
    game_soak --home FOLDER …    goes on with the saves there

The heroes are mighty, so that runs lead through all floors; with --fair they are as they are.
First it takes all that a run can give once.
)";

// Faults beyond this number are still counted but not printed, and the visitor's loop ends once it
// is reached.
constexpr int SHOWN_FAULTS = 25;
// At this many equal states in a row a fault is raised, once for each standstill.
constexpr int PATIENCE = 1000; // steps in which nothing changes
constexpr double SHOW = 8; // seconds that a screen may take: five cards of a pack turn one by one

// What the command line asks for. The gift tour runs while gifts is set; only_gifts ends play()
// right after it.
struct Wish {
    int runs = 2;
    uint32_t seed = 1;
    bool verbose = false, fair = false, lessons = false, island = false;
    bool gifts = true, only_gifts = false;
};

// Tree, hands, game and seat are rebuilt at each reopening. Habits, counters, the random numbers
// and the places already told of live on, so one visitor's results span many starts of the game.
class Visitor {
public:
    explicit Visitor(const Wish& wish)
        : random_(wish.seed), seed_(wish.seed), verbose_(wish.verbose)
    {
        // A logged line counts as a fault whatever its level. The sink captures this, so the
        // destructor takes it away before the members are destroyed.
        base::set_log_sink([this](base::LogLevel, const std::string& line) { fault(line); });
        habits_.push_back(watch_run_screens());
        // A habit added here also keeps play() going until it is content, which is what ends a
        // visit with no runs to play.
        if (wish.lessons)
            habits_.push_back(take_lessons());
        if (wish.island)
            habits_.push_back(live_on_island());
    }
    ~Visitor() { base::set_log_sink({}); }

    // Goes on while runs are missing or a habit is not yet content, and stops early at 25 faults.
    // With 0 runs the habits alone decide when it is over.
    void play(int runs)
    {
        open_game();
        const auto content = [](const auto& habit) { return habit->content(); };
        while ((runs_ < runs || !std::all_of(habits_.begin(), habits_.end(), content)) &&
               faults_ < SHOWN_FAULTS) {
            // Acting comes first, so that both checks see the result of this step. A reopening
            // comes last, and the next step then starts on the fresh title.
            ++steps_;
            take_step();
            watch_progress();
            watch_screen();
            // Chances are in percent: .2 means about one step in 500.
            if (random_.chance(.2))
                close_and_reopen();
        }
    }

    int runs() const { return runs_; }
    int steps() const { return steps_; }
    int faults() const { return faults_; }
    size_t screens() const { return seen_.size(); }
    void report() const
    {
        for (const auto& [name, times] : seen_)
            std::printf("  %6d %s\n", times, name.c_str());
    }

private:
    // ---- The program

    void open_game()
    {
        tree_ = std::make_unique<Tree>();
        tree_->layer(TooltipView::LAYER).add<TooltipView>();
        ui::UiTheme::install();
        hands_ = std::make_unique<Hands>(*tree_);
        // The tree owns the game; game_ is a plain pointer that is valid as long as this tree
        // lives.
        game_ = &tree_->add<ui::Game>();
        // Built last, because it is made from the tree, the hands and the game of this opening.
        seat_ = std::make_unique<Seat>(Seat{*tree_, *hands_, *game_, random_});
        hands_->pause(1);
    }
    /// As if the power went: nobody is told.
    void close_and_reopen()
    {
        // Half of the time the game hears a close request first, as when a window is closed.
        // Otherwise it vanishes without notice.
        if (random_.chance(50))
            tree_->close_requested.emit();
        // The hands refer to the tree and so must go before it.
        hands_.reset();
        tree_.reset();
        open_game();
    }

    // ---- The player

    void take_step()
    {
        if (ui::fading()) {
            hands_->pause(.2);
            return;
        }
        // The first habit that acts uses up the step; those after it are not asked.
        for (const std::unique_ptr<Habit>& habit : habits_)
            if (habit->act(*seat_))
                return;
        // About one step in 200 changes the window size, and the step then goes on in the new
        // layout. Braces fix the order in which the two numbers are drawn, so a seed gives the
        // same sizes again.
        if (random_.chance(.5))
            tree_->resize(canvas_size_for(
                {float(random_.range(640, 2600)), float(random_.range(480, 1500))}));
        // The remaining 5 percent fall through to the presses below, so that menus and other
        // buttons are also tried in the middle of a battle.
        if (ui::BattleScreen* battle = shown_battle(); battle && random_.chance(95)) {
            fight(*battle);
            return;
        }
        const bool bored = still_ > 200; // a codex has more doors that lead in than out
        // Boredom counts only outside a run. In a run with a free road, 10 percent of these steps
        // press Escape, 27 walk on (30 of the remaining 90), about 38 click something under the
        // pointer (60 of 63) and about 25 press a button.
        if (random_.chance(game_->run_screen() ? 10 : bored ? 30 : 5)) {
            // The chain draws anew at each branch, so a walk that is not possible passes on to the
            // branches below it.
            hands_->key(Key::ESCAPE);
        } else if (random_.chance(30) && walk_on()) {
            // on the road
        } else if (random_.chance(game_->run_screen() ? 60 : 10)) {
            hands_->click(something());
        } else {
            const std::vector<Button*> buttons = hands_->reachable_buttons();
            if (buttons.empty())
                hands_->click(anywhere());
            else
                press(*base::one_of(buttons, random_));
        }
        // Between .05 and .5 seconds, so that the next step meets animations at different stages.
        hands_->pause(random_.range(1, 10) * .05);
    }

    /// To one of the map's offers, when nothing lies over it.
    bool walk_on()
    {
        // Without a run screen this is null, the cast below gives null too, and the method returns
        // false.
        Control* const map = game_->run_screen() ? game_->run_screen()->find("road") : nullptr;
        const auto* const road = dynamic_cast<const ui::RoadView*>(map);
        const int offers =
            int(game_->run_screen() ? game_->run_screen()->run().core().map.offers.size() : 0);
        if (!road || offers == 0)
            return false;
        const Vec2 goal = road->to_canvas()(road->offer_center(random_.range(0, offers - 1)));
        // The road itself must be the topmost control at that point. If something covers it, no
        // click is made, but the step counts as used.
        if (tree_->under(goal) == road)
            hands_->click(goal);
        return true;
    }

    /// Plays with purpose whenever the board is free.
    void fight(ui::BattleScreen& battle)
    {
        const ui::BattleRoom& room = battle.room();
        // While the board plays or presents something, a command would come too early, so this
        // waits half a second.
        if (room.playback_state.playing || room.playback_state.starting || room.stage->presents()) {
            if (random_.chance(20)) // great scenes wait for a press
                hands_->click(tree_->size() / 2);
            hands_->pause(.5);
        } else if (battle.has_popup() || covered(battle)) {
            // Escape and a click in the corner are two ways to close whatever lies over the board.
            // The next step looks again.
            hands_->key(Key::ESCAPE);
            hands_->click({3, 3});
            hands_->pause(.3);
        } else {
            // One command in ten is any legal one; the others come from the beginner's play.
            BattleHands player(*hands_, battle, random_);
            const std::string wrong = player.give(player.choose_command(10));
            // A single miss can happen when the board changes under the gesture, so only 30 in a
            // row count. Testing for equality reports such a row once; a success starts the count
            // again.
            misses_ = wrong.empty() ? 0 : misses_ + 1;
            if (misses_ == 30)
                fault(wrong);
        }
    }
    /// By a tip, say.
    bool covered(const ui::BattleScreen& battle)
    {
        // Judged by the middle of the window alone: what lies there must belong to the battle
        // screen.
        const Control* const under = tree_->under(tree_->size() / 2);
        return under && !under->is_inside(battle);
    }

    void press(Button& button)
    {
        if (!avoids(button))
            hands_->click(button.canvas_center());
    }
    /// Settings are visited, not lived in; saves and runs are kept.
    bool avoids(const Button& button)
    {
        // The caption is traced back to its source text, so one list serves both languages.
        // Deleting and going back to the title are refused outright, while settings and giving up
        // get through one time in ten.
        const std::string caption = I18n::source_of(button.text());
        return (caption == "設定" && random_.chance(90)) || caption.starts_with("削除") ||
               caption == "タイトルへ戻る" ||
               (caption.find("あきらめる") != caption.npos && random_.chance(90));
    }

    // The battle in which a command can still be given, or null: it must be visible and have a
    // session that is not finished.
    ui::BattleScreen* shown_battle()
    {
        ui::BattleScreen* const battle =
            game_->run_screen() ? game_->run_screen()->battle() : nullptr;
        return battle && battle->visible() && battle->session() && !battle->session()->is_finished()
                   ? battle
                   : nullptr;
    }
    /// Where the pointer says that something can be pressed, if it is soon found.
    Vec2 something()
    {
        for (int tries = 0; tries < 25; ++tries) {
            // The pointer really moves there, because the cursor shape answers to the pointer's
            // place.
            hands_->move(anywhere());
            if (tree_->cursor() == Cursor::HAND && !avoids_pointed())
                break;
        }
        return tree_->pointer();
    }
    bool avoids_pointed()
    {
        // The control under the pointer may be a part of a button, such as its label, so the
        // search climbs to the nearest button around it.
        for (const Node* node = tree_->under(tree_->pointer()); node; node = node->parent())
            if (const Button* const button = dynamic_cast<const Button*>(node))
                return avoids(*button);
        return false;
    }
    Vec2 anywhere()
    {
        const Vec2 size = tree_->size();
        // Braces fix the order of the two draws, x before y, which keeps a seed repeatable.
        return {float(random_.real()) * size.x, float(random_.real()) * size.y};
    }

    // ---- What must hold

    std::string place()
    {
        // Names where the player is: the scene inside a run, otherwise the type of the screen. The
        // names serve as keys in seen_ and told_.
        const auto* screen = game_->screen();
        if (!screen)
            return "nothing";
        std::string name = typeid(*screen).name();
        if (ui::RunScreen* run = game_->run_screen())
            name = run->run().now().scene.name();
        return name;
    }

    // Squeezes what counts as progress into one string and compares it with that of the step
    // before. In a run these are the scene, money, deck size and place on the map, in a battle
    // also the number of commands. Whatever should count as progress has to enter this string.
    void watch_progress()
    {
        const std::string now = place();
        ++seen_[now];
        std::string state = now;
        if (ui::RunScreen* run = game_->run_screen()) {
            // Connects once for each run screen; connecting at each step would count the end of
            // one run many times.
            if (!(run_ == run))
                run->finished.connect([this] { ++runs_; });
            run_ = run;
            const run::RunState& run_state = run->run().core().state;
            state += base::format(" %d %d %d", run_state.money, run_state.deck.size(),
                                  run->run().core().map.current_id);
            if (ui::BattleScreen* battle = shown_battle())
                state += base::format(" %d", battle->session()->command_count());
        }
        // Habits add their own progress, so that work they do on an unchanging screen does not
        // look like a standstill.
        for (const std::unique_ptr<Habit>& habit : habits_)
            state += habit->progress(*seat_);
        still_ = state == state_ ? still_ + 1 : 0;
        state_ = state;
        // Equality, not "at least", so that one standstill gives one fault. The message lists the
        // buttons in reach and what lies in the middle, which often shows what blocks the way.
        if (still_ == PATIENCE) {
            std::string buttons;
            for (const Button* button : hands_->reachable_buttons())
                buttons += " [" + button->text() + "]";
            const Control* const middle = tree_->under(tree_->size() / 2);
            fault(base::format("nothing leads on from here;%s; in the middle %s", buttons,
                               middle ? typeid(*middle).name() : "nothing"));
        }
        if (verbose_ && still_ == 0) {
            std::printf("%d %s\n", steps_, state.c_str());
            std::fflush(stdout);
        }
    }

    /// Shows take their time, but no longer than that.
    void watch_screen()
    {
        // Each habit is asked about 40 times, .2 seconds apart. One answer without a fault, or a
        // fade, ends the wait, so a fault must last through the whole time to count.
        for (const std::unique_ptr<Habit>& habit : habits_) {
            std::string wrong;
            for (double waited = 0; waited < SHOW; waited += .2) {
                wrong = ui::fading() ? "" : habit->find_fault(*seat_);
                if (wrong.empty())
                    break;
                hands_->pause(.2);
            }
            // The place is entered only when there is a fault to tell, and a place is told of once
            // in the whole visit, across reopenings.
            if (!wrong.empty() && told_.insert(place()).second)
                fault(wrong);
        }
    }

    void fault(const std::string& text)
    {
        // Counts first, so the total stays right when printing has stopped: the 25th fault is
        // printed, the 26th is only counted.
        if (++faults_ > SHOWN_FAULTS)
            return;
        // Seed, run and step come with each fault, so that the same way can be played again.
        // Before the first opening there is no game, hence "start".
        std::printf("seed %u, run %d, step %d, at %s: %s\n", seed_, runs_, steps_,
                    game_ ? state_.c_str() : "start", text.c_str());
        std::fflush(stdout);
    }

    // Declared before the hands, so that it is destroyed after them.
    std::unique_ptr<Tree> tree_;
    std::unique_ptr<Hands> hands_;
    ui::Game* game_ = nullptr;
    base::Random random_;
    uint32_t seed_;
    bool verbose_;
    Weak<ui::RunScreen> run_; // whose end is waited for
    std::string state_;
    int still_ = 0;
    int misses_ = 0; // gestures in a battle that came to nothing, one after the other
    std::vector<std::unique_ptr<Habit>> habits_;
    std::unique_ptr<Seat> seat_;
    std::set<std::string> told_; // places that show something wrong: once is enough
    // How many steps were spent at each place.
    std::map<std::string, int> seen_;
    int runs_ = 0, steps_ = 0, faults_ = 0;
};

/// The game's files with other heroes: they live long, and something strikes for them every turn.
void make_heroes_mighty(const std::filesystem::path& folder)
{
    namespace fs = std::filesystem;
    // Taken as an absolute path, because a relative link would be resolved from the folder that
    // holds it, and before the resource root changes below.
    const fs::path root = fs::absolute(base::resource_path("."));
    // Starts from an empty folder, also in a kept home. Removing a link leaves what it points to
    // untouched.
    fs::remove_all(folder);
    fs::create_directories(folder);
    for (const char* name : {"assets", "audio", "i18n"})
        fs::create_directory_symlink(root / name, folder / name);
    // The data are copied, not linked, because the edits below write into them and must not reach
    // the game's own files.
    fs::copy(root / "data", folder / "data", fs::copy_options::recursive);

    const auto change = [&](const char* file, const auto& edit) {
        const std::string path = (folder / "data" / file).string();
        base::Json records = *base::parse(*base::read_file(path));
        edit(records);
        base::write_file(path, base::write_compact(records));
    };
    change("characters.json", [](base::Json& heroes) {
        for (base::Json& hero : heroes) {
            hero["stats"]["max_hp"] = 400;
            // Refers to the relic that the second edit adds to relics.json; the two ids must
            // agree.
            hero["initial_relics"].push_back("soak");
        }
    });
    change("relics.json", [](base::Json& relics) {
        relics.push_back(*base::parse(R"({
            "id": "soak", "name": "soak", "rarity": "bronze", "event_only": true, "text": "soak", "effects": [
                {"trigger": "on_turn_start", "target": "enemy_hero", "action": "damage", "params": {"value": 15}}]})"));
    });
    // Comes last, when the folder is complete; what is loaded from now on comes from there.
    base::set_resource_root(folder.string());
}

/// The number of faults.
int play(const Wish& wish)
{
    base::repeat_chance(wish.seed);
    // Made before the tour and the visitor, so it outlives both.
    ui::App app(battle::BattleData::load());
    int faults = 0;
    if (wish.gifts) {
        GiftTour tour(wish.seed);
        tour.play();
        if (wish.verbose)
            tour.report();
        faults = tour.faults();
        std::printf("game_soak: gifts %d faults %d\n", tour.visits(), faults);
    }
    if (wish.only_gifts)
        return faults;
    Visitor visitor(wish);
    visitor.play(wish.runs);
    if (wish.verbose)
        visitor.report();
    std::printf("game_soak: runs %d screens %d steps %d faults %d\n", visitor.runs(),
                int(visitor.screens()), visitor.steps(), visitor.faults());
    return faults + visitor.faults();
}

/// Plays in a process of its own that dies in the middle of whatever it does.
int play_and_die(const Wish& wish, int milliseconds)
{
    // The child inherits the output buffer, so text left in it would be printed a second time when
    // the child flushes.
    std::fflush(stdout);
    const pid_t player = fork();
    // Leaves without running the exit handlers and static destructors that the child has copied
    // from its parent.
    if (player == 0)
        std::_Exit(play(wish) == 0 ? 0 : 1);
    if (player < 0)
        return 1;
    usleep(useconds_t(milliseconds) * 1000);
    // If the player has already ended, this changes nothing: its process number stays taken until
    // waitpid collects it.
    kill(player, SIGKILL);
    int end = 0;
    waitpid(player, &end, 0);
    // An exit by itself gives its own code, 1 when there were faults; a player cut off by the kill
    // gives 0.
    return WIFEXITED(end) ? WEXITSTATUS(end) : 0;
}

} // namespace

int main(int count, char** arguments)
{
    Wish wish;
    std::string kept_home;
    players::read_options(count, arguments, USAGE,
                          {{"--runs", &wish.runs},
                           {"--seed", &wish.seed},
                           {"--fair", &wish.fair},
                           {"--verbose", &wish.verbose},
                           {"--lessons", &wish.lessons},
                           {"--island", &wish.island},
                           {"--gifts", &wish.only_gifts},
                           {"--home", &kept_home}});
    // These tours have an end of their own, so no runs are asked for and the habits decide when it
    // is over.
    if (wish.lessons || wish.island)
        wish.gifts = false, wish.runs = 0;
    // Whoever presses everything also presses what is in the settings: not in the player's own.
    const std::filesystem::path home =
        !kept_home.empty()
            ? std::filesystem::path(kept_home)
            : std::filesystem::temp_directory_path() / base::format("game_soak_%d", int(getpid()));
    // Set before anything is loaded and before the forks, so the children write to the same
    // folder.
    setenv("XDG_DATA_HOME", home.c_str(), 1);
    if (!wish.fair)
        make_heroes_mighty(home / "game");
    int faults = 0;
    if (wish.island) {
        constexpr int KILLS = 6;
        base::Random random(wish.seed);
        // The six players share one home, so each goes on from what the killed one before it left
        // behind. With seed 1 they play seeds 1 to 6, and the last play below, which is not
        // killed, gets seed 7.
        for (int i = 0; i < KILLS; ++i, ++wish.seed)
            faults += play_and_die(wish, random.range(500, 3000));
    }
    faults += play(wish);
    if (kept_home.empty())
        std::filesystem::remove_all(home);
    return faults == 0 ? 0 : 1;
}
