/*
 * Opens sample pages one at a time, either to save a picture or a film strip of each or to throw
 * random input at them. main turns the arguments into a Wish, opens the window, builds the app
 * inside it and calls soak when clicks are asked for, take_pictures otherwise. Both go through
 * Opener, which keeps a single page open and times how long each takes to build. Log lines above
 * the informative level are counted as faults and make the exit code 1.
 */
#include "base/command_line.h"
#include "base/log.h"
#include "base/random_picks.h"
#include "battle/data/battle_data.h"
#include "hands/camera.h"
#include "i18n/i18n.h"
#include "kit/machine/load_ahead.h"
#include "kit/tree_program.h"
#include "players/options.h"
#include "samples/samples.h"
#include "ui/app.h"
#include "ui/look/ui_theme.h"

#include <cstdio>
#include <cstdlib>
#include <ctime>
#include <filesystem>

namespace {

using namespace kit;

constexpr const char* USAGE = R"(
Opens every screen in the list of screens:

    screens --pictures FOLDER [NAME] [--size 1280x800] [--lang en]   a PNG of each; of NAME… only
        --film SECONDS                                               a strip of twelve instead
        --finger --size 844x390                                      as a phone shows them
    screens --soak N [NAME] [--seed S]                               N random clicks and keys

Its last line tells which one took longest to build.
)";

struct Wish {
    // name is compared as the beginning of a sample's name, so an empty one fits them all.
    std::string folder, name, language = "ja";
    int clicks = 0;
    double film = 0; // seconds
    uint32_t seed = 1;
    WindowOptions window{.title = "Screens"};
};

Wish read_wish(int count, char** arguments)
{
    Wish wish;
    std::string size;
    bool finger = false; // asked for where it counts
    players::read_options(count, arguments, USAGE,
                          {{"--pictures", &wish.folder},
                           {"--size", &size},
                           {"--lang", &wish.language},
                           {"--film", &wish.film},
                           {"--finger", &finger},
                           {"--soak", &wish.clicks},
                           {"--seed", &wish.seed},
                           {"", &wish.name}});
    // Without a size nothing is read and the window keeps its defaults; "1280" alone changes just
    // the width.
    std::sscanf(size.c_str(), "%dx%d", &wish.window.width, &wish.window.height);
    return wish;
}

class Opener {
public:
    explicit Opener(TreeProgram& program) : program_(program) {}

    SamplePage& open(const Sample& sample)
    {
        if (page_)
            page_->free();
        // A step without time, taken before the clock starts, so that clearing away the old page
        // is not charged to the new one.
        program_.step(0);
        // Counts processor time, so time spent waiting for something else does not make a page
        // look slow.
        const std::clock_t start = std::clock();
        page_ = program_.tree().add<SamplePage>();
        sample.make(*page_);
        page_->made();
        // Lies inside the measured time: what a page puts off until its first step is part of
        // building it.
        program_.step(0);
        const double seconds = double(std::clock() - start) / CLOCKS_PER_SEC;
        if (seconds > slowest_)
            slowest_ = seconds, slowest_name_ = sample.name;
        return *page_;
    }
    bool is_open() const { return page_ && !page_->left(); }
    void wait(double seconds)
    {
        // Goes in whole frames. A remainder shorter than a frame still gets a full one.
        for (; seconds > 0; seconds -= 1 / 60.)
            program_.step(1 / 60.);
    }
    void report() const
    {
        std::printf("slowest: %s %.0f ms\n", slowest_name_.c_str(), slowest_ * 1000);
    }

private:
    TreeProgram& program_;
    // Weak, because a page may go away by itself; open() and is_open() then find nothing here.
    Weak<SamplePage> page_;
    double slowest_ = 0;
    std::string slowest_name_;
};

void take_pictures(Opener& opener, TreeProgram& program, const Wish& wish)
{
    std::filesystem::create_directories(wish.folder);
    for (const Sample& sample : Samples::all()) {
        if (!sample.name.starts_with(wish.name))
            continue;
        opener.open(sample);
        if (wish.film > 0) {
            Camera(program, wish.folder).film(sample.name, wish.film);
            continue;
        }
        opener.wait(sample.seconds);
        show_whole(); // however busy the machine is
        Window::frame(program, 1 / 60.);
        Window::frame(program, 1 / 60.); // what was unpacked for the first one shows in the next
        Window::save_picture(wish.folder + "/" + sample.name + ".png");
    }
}

/// Does what nobody would do on purpose.
void soak(Opener& opener, TreeProgram& program, const Wish& wish)
{
    constexpr Key KEYS[] = {Key::ESCAPE, Key::ENTER, Key::LEFT, Key::RIGHT, Key::BACKSPACE};
    base::Random random(wish.seed);
    std::vector<const Sample*> samples;
    for (const Sample& sample : Samples::all()) // the makers' editors save into the game's files
        if (sample.name.starts_with(wish.name) && !sample.name.starts_with("workshop"))
            samples.push_back(&sample);
    Tree& tree = program.tree();
    for (int i = 0; i < wish.clicks; ++i) {
        // Nothing is open in the first round, so the first sample is always opened here. Later a
        // page is replaced once it has been left, and in about one round of fifty anyway.
        if (!opener.is_open() || random.chance(2))
            opener.open(*base::one_of(samples, random));
        // The size is asked for in each round, and both ends of the range count, so the far edges
        // can be hit.
        const Vec2 at{float(random.range(0, int(tree.size().x))),
                      float(random.range(0, int(tree.size().y)))};
        if (random.chance(10))
            tree.input(InputEvent::key_press(KEYS[random.range(0, int(std::size(KEYS)) - 1)]));
        else {
            tree.input(InputEvent::motion(at, {}));
            tree.input(InputEvent::press(at));
            // Moves 60 down with the button held, yet the release below still comes at the
            // starting point.
            if (random.chance(10))
                tree.input(InputEvent::motion(at + Vec2{0, 60}, {0, 60}));
            tree.input(InputEvent::release(at));
        }
        // In half of the rounds no time passes, so several inputs may reach the page within one
        // frame.
        if (random.chance(50))
            opener.wait(.1);
    }
}

} // namespace

int main(int count, char** arguments)
try {
    base::set_command_line(count, arguments);
    const Wish wish = read_wish(count, arguments);
    if (wish.folder.empty() && wish.clicks == 0) {
        // The raw string begins with a line break, which the 1 skips.
        std::printf("%s", USAGE + 1);
        return 1;
    }
    int faults = 0;
    base::set_log_sink([&faults](base::LogLevel level, const std::string& line) {
        // The comparison counts as 1 or 0, so an informative line is printed but adds nothing.
        faults += level != base::LogLevel::INFO;
        std::printf("%s\n", line.c_str());
    });
    Window::open(wish.window);
    {
        I18n::apply_locale(wish.language);
        ui::App app(battle::BattleData::load());
        TreeProgram program;
        ui::UiTheme::install();
        Opener opener(program);
        // Clicks win when both a number of them and a folder are given; no pictures are taken
        // then.
        if (wish.clicks > 0)
            soak(opener, program, wish);
        else
            take_pictures(opener, program, wish);
        opener.report();
    }
    // The block above has ended, so opener, program and app are already destroyed, in that order,
    // while the window was still there.
    Window::close();
    base::set_log_sink({});
    return faults > 0;
} catch (const std::exception& error) {
    base::log_error("screens: %s", error.what());
    return 1;
}
