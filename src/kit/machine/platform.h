#pragma once

#include "kit/drawing/canvas.h"

union SDL_Event;

namespace kit {

struct WindowOptions {
    std::string title;
    int width = 1280; // of the window; the canvas follows it
    int height = 720;
    int frame_limit = 60; // frames a second, 0: none
    bool fullscreen = false;
    bool resizable = true;
};

/// What the platform drives. Nothing in it may block.
class Program {
public:
    virtual ~Program() = default;

    virtual void handle(const SDL_Event& event) = 0;
    /// `seconds` since the last frame, at most a quarter of a second.
    virtual void step(double seconds) = 0;
    virtual void draw(Canvas& canvas) = 0;
    virtual bool finished() const { return false; }
};

class Window {
public:
    /// Throws std::runtime_error with a readable text when there is no way to draw.
    static void open(const WindowOptions& options);
    static void close();
    static bool is_open();

    /// Runs until the program is finished, then ends it and closes the window. On the web it
    /// returns at once, and the page goes on with the program.
    static void run(std::unique_ptr<Program> program);
    /// One frame by hand, as for pictures: steps, draws, shows.
    static void frame(Program& program, double seconds);

    static Vec2 canvas_size();
    static float scale();
    /// From window coordinates, as the mouse has them, to the canvas.
    static Vec2 to_canvas(Vec2 window_point);
    static Vec2 to_window(Vec2 canvas_point);

    /// A plain window of this size in the middle of its screen, smaller where there is no room.
    static void resize(int width, int height);
    static void set_fullscreen(bool on);
    static bool is_fullscreen();
    static void set_title(const std::string& title);
    static void set_frame_limit(int frames_a_second);
    static bool save_picture(const std::string& png_path); // of the last frame
};

/// In the player's browser. Only for addresses that begin with https://.
void open_web_page(const std::string& address);

/// The canvas that a window of this size gets: 1280 × 720, grown in the longer direction.
Vec2 canvas_size_for(Vec2 window);

} // namespace kit
