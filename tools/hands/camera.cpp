/*
 * Steps the whole interface without a player and turns what it shows into pictures, sheets of
 * small pictures or fill figures. run_camera opens the window, builds the app with an arena in it
 * and hands a Camera to the caller's shoot function, which mixes waiting, pointer moves and shots.
 * Waiting only steps the tree, while a picture needs a frame drawn in the window. The folder and
 * the stills flag are fixed at construction and decide what film makes of the same call.
 */
#include "hands/camera.h"

#include "base/log.h"
#include "base/random.h"
#include "hands/arena.h"
#include "hands/fill_meter.h"
#include "kit/machine/load_ahead.h"
#include "ui/app.h"
#include "ui/look/ui_theme.h"

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <filesystem>
#include <stdexcept>

Camera::Camera(kit::TreeProgram& program, std::string folder, bool stills)
    : program_(program), folder_(std::move(folder)), stills_(stills)
{
}

void Camera::wait(double seconds)
{
    // A remainder costs a whole step, so .05 s takes at least three steps of a sixtieth, and 0 or
    // less takes none.
    for (; seconds > 0; seconds -= 1 / 60.)
        program_.step(1 / 60.);
}

void Camera::wait_for_events(const ui::BattleRoom& room)
{
    // The first wait comes before the flags are read, so playback that begins only with the next
    // steps is still waited for.
    do
        wait(.1);
    while (room.playback_state.starting || room.playback_state.playing);
}

const kit::Control& Camera::wait_for(const kit::Control& screen, std::string_view name)
{
    // At most 300 waits of .1 s, about 30 s of program time; then it throws, which run_camera
    // reports as a failure unless shoot catches it.
    for (int i = 0; i < 300 && !screen.find(name); ++i)
        wait(.1);
    if (!screen.find(name))
        throw std::runtime_error("nothing came");
    wait(4); // it moves in
    // Looked up again, because the tree may have replaced the control during those four seconds.
    return *screen.find(name);
}

void Camera::move(kit::Vec2 to)
{
    // The event carries the way from the old position, so pointer_ may change only afterwards.
    program_.tree().input(kit::InputEvent::motion(to, to - pointer_));
    pointer_ = to;
    wait(.05);
}

void Camera::click(const kit::Control& control)
{
    // press and release act at pointer_, so the move has to come first.
    move(control.canvas_center());
    press();
    release();
    wait(.3);
}

void Camera::picture(const std::string& name)
{
    if (folder_.empty())
        return;
    kit::show_whole(); // however busy the machine is
    kit::Window::frame(program_, 1 / 60.);
    kit::Window::save_picture(path(name));
}

void Camera::measure(const std::string& name, double seconds)
{
    double most = 0, sum = 0, moment = 0;
    int frames = 0;
    kit::Window::frame(program_, 0); // only then it is known which pictures have holes
    for (double time = 0; time < seconds; time += 1 / 30.) {
        wait(1 / 30.);
        // A new meter for each sample, so that screens() tells of this frame alone.
        FillMeter meter(kit::Window::canvas_size());
        program_.draw(meter);
        sum += meter.screens();
        ++frames;
        if (meter.screens() > most) {
            most = meter.screens();
            moment = time;
        }
    }
    std::printf("%5.1f at %.2f s, %5.1f on average  %s\n", most, moment, sum / frames,
                name.c_str());
}

void Camera::take_stills(const std::string& name, double seconds)
{
    // Each round takes a tenth off the time left: of 1 s, the pictures use .1, .2 and .3 s, and
    // the last wait covers the remaining .7.
    for (int tenth = 1; tenth <= 3; ++tenth, seconds -= .1) {
        wait(.1);
        picture(name + "_" + std::to_string(tenth));
    }
    wait(seconds);
}

void Camera::film(const std::string& name, double seconds, kit::Vec2 size)
{
    // Both ways out let about as much time pass as the film would, so shoot goes on from much the
    // same moment.
    if (folder_.empty())
        return measure(name, seconds);
    if (stills_)
        return take_stills(name, seconds);
    constexpr int COLUMNS = 3, ROWS = 4, SHRINK = 2;
    // The default 1280 by 720 gives cells of 640 by 360 and a sheet of 1920 by 1440. The size
    // should be that of the saved pictures, since the copy below reads up to it.
    const int width = int(size.x) / SHRINK, height = int(size.y) / SHRINK;
    kit::Image sheet(width * COLUMNS, height * ROWS);
    for (int i = 0; i < COLUMNS * ROWS; ++i) {
        // Each picture gets a twelfth of the time: 3 s leave .25 s, at least 15 frames, before
        // each one.
        for (double rest = seconds / (COLUMNS * ROWS); rest > 0; rest -= 1 / 60.)
            kit::Window::frame(program_, 1 / 60.);
        // Each frame goes through the sheet's own file, which the finished sheet overwrites at the
        // end, so no single frames are left behind.
        picture(name);
        const kit::Image frame = kit::Image::load(path(name));
        // i % COLUMNS is the column and i / COLUMNS the row: i = 7 lands in column 1, row 2, at
        // (640, 720) by default. Every second pixel is taken as it is, without averaging.
        for (int y = 0; y < height; ++y)
            for (int x = 0; x < width; ++x)
                sheet.set(i % COLUMNS * width + x, i / COLUMNS * height + y,
                          frame.at(x * SHRINK, y * SHRINK));
    }
    sheet.save_png(path(name));
}

bool Wanted::has(const std::string& name) const
{
    return names.empty() || std::ranges::find(names, name) != names.end();
}

int run_camera(int count, char** arguments,
               const std::function<void(Camera&, ui::BattleScreen&, const Wanted&)>& shoot,
               std::shared_ptr<const battle::BattleData> data)
try {
    const bool fill = count > 1 && std::strcmp(arguments[1], "--fill") == 0;
    const bool stills = count > 1 && std::strcmp(arguments[1], "--stills") == 0;
    if (!fill && (count < 3 || (!stills && std::strcmp(arguments[1], "--pictures") != 0))) {
        std::printf(
            "%s --pictures|--stills FOLDER [WIDTHxHEIGHT] [PICTURE…]\n%s --fill [PICTURE…]\n",
            arguments[0], arguments[0]);
        return 1;
    }
    kit::WindowOptions options{.title = "Camera"};
    // Only when both numbers are read does this argument count as a size; otherwise it is the
    // first picture's name.
    const bool sized = !fill && count > 3 &&
                       std::sscanf(arguments[3], "%dx%d", &options.width, &options.height) == 2;
    const std::string folder = fill ? "" : arguments[2];
    if (!fill)
        std::filesystem::create_directories(folder);
    // The inner block ends the app and the tree before the window is closed below.
    kit::Window::open(options);
    {
        base::repeat_chance(1); // pictures of two builds can be compared
        ui::App app(data ? std::move(data) : battle::BattleData::load());
        if (const char* mat = std::getenv("MAT"))
            app.playmat.color = kit::rgb(uint32_t(std::strtoul(mat, nullptr, 16)));
        kit::TreeProgram program;
        ui::UiTheme::install();
        Arena& host = program.tree().add<Arena>();
        Camera camera(program, folder, stills);
        camera.wait(.05); // it builds its parts
        // The names begin after the options and run to the end, possibly none. Two char** cannot
        // become strings, so the braces pick the vector's constructor from a range.
        shoot(camera, host.battle(),
              Wanted{{arguments + (fill    ? 2
                                   : sized ? 4
                                           : 3),
                      arguments + count}});
    }
    kit::Window::close();
    return 0;
} catch (const std::exception& error) {
    base::log_error("%s: %s", arguments[0], error.what());
    return 1;
}
