/*
 * Opens the window with OpenGL ES 3 and runs a program in it, frame by frame. Window::open fills
 * one shared state, which the other functions work on, and close empties it again. The loop in run
 * waits until a frame is due and measures the time since the last one; frame then handles events,
 * follows the window's size, steps the program and has it draw into a texture as large as the
 * window. That texture is copied to the window only when something changed, and it also serves
 * save_picture and last_frame, since a window's own buffer is undefined after a swap.
 */
#include "kit/machine/platform.h"

#include "base/log.h"
#include "base/platform.h"
#include "kit/machine/gl_canvas.h"

#include <SDL.h>

#include <chrono>
#include <stdexcept>
#include <thread>

#ifdef __EMSCRIPTEN__
#include <emscripten.h>
#endif

namespace kit {

namespace {

constexpr Vec2 DESIGN_SIZE{1280, 720};
// After a long pause the program steps on by a quarter of a second at most, not by the whole gap.
constexpr double LONGEST_STEP = 0.25;

using Clock = std::chrono::steady_clock;

struct WindowState {
    SDL_Window* window = nullptr;
    SDL_GLContext context = nullptr;
    std::unique_ptr<Renderer> renderer;
    std::shared_ptr<TextureData>
        frame; // everything is drawn here first, so that a frame can be kept
    GLuint frame_buffer = 0;
    Vec2 size;                 // of the canvas
    int width = 0, height = 0; // pixels
    std::unique_ptr<GlCanvas> canvas;
    uint32_t letters = 0; // generation of the atlas when the last frame was drawn
    int frame_limit = 60;
    bool offscreen = false;
    Clock::time_point last, next; // frame
    std::unique_ptr<Program> program;
};

WindowState state;

// Lets GL draw into one layer of a texture array. The frame buffer stays bound on return, and the
// caller has to delete it; the texture itself belongs to data.
GLuint make_frame_buffer(const TextureData& data)
{
    GLuint frame = 0;
    glGenFramebuffers(1, &frame);
    glBindFramebuffer(GL_FRAMEBUFFER, frame);
    glFramebufferTextureLayer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0,
                              state.renderer->textures.id(data.array), 0, data.layer);
    return frame;
}

/// Follows the window's size. The canvas keeps its memory while that stays.
void fit_canvas()
{
    int width = 0, height = 0;
    SDL_GL_GetDrawableSize(state.window, &width, &height);
    width = std::max(width, 1);
    height = std::max(height, 1);
    if (state.canvas && width == state.width && height == state.height)
        return;
    state.width = width;
    state.height = height;
    state.size = canvas_size_for({float(width), float(height)});
    if (state.frame_buffer)
        glDeleteFramebuffers(1, &state.frame_buffer);
    state.frame = state.renderer->textures.make_target(width, height, state.size);
    state.frame_buffer = make_frame_buffer(*state.frame);
    state.canvas =
        std::make_unique<GlCanvas>(*state.renderer, Target{state.frame_buffer, width, height, 1},
                                   state.size, float(width) / state.size.x);
}

void copy_frame(GLuint from, GLuint to, int width, int height, bool upside_down)
{
    glBindFramebuffer(GL_READ_FRAMEBUFFER, from);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, to);
    // Swapping 0 and height turns the rows over, as GL counts a window's rows from below. Both
    // sides have the same size, so nearest reading copies pixel by pixel.
    glBlitFramebuffer(0, 0, width, height, 0, upside_down ? height : 0, width,
                      upside_down ? 0 : height, GL_COLOR_BUFFER_BIT, GL_NEAREST);
}

void poll_events(Program& program)
{
    SDL_Event event;
    while (SDL_PollEvent(&event)) {
        if (event.type == SDL_WINDOWEVENT && state.canvas)
            state.canvas->forget_last(); // the system may have lost what the window showed
        program.handle(event);
    }
}

/// Also counts on to the next one. A screen shows up to 144 pictures a second, and a limit that it
/// nearly keeps by itself must not drop any.
bool is_frame_due()
{
    constexpr std::chrono::milliseconds EARLY{2};
    const Clock::time_point now = Clock::now();
    if (state.frame_limit <= 0)
        return true;
    if (now + EARLY < state.next)
        return false;
    const std::chrono::nanoseconds length(1'000'000'000 / state.frame_limit);
    // Keeps the beat when a frame is a little late, but does not pile up missed ones: at 60 a
    // second, due at 100 ms and run at 103, the next is due near 117; run at 130, it is due at
    // 130, and run at 99, near 116.
    state.next = std::clamp(state.next + length, now, now + length);
    return true;
}

void timed_frame(Program& program)
{
    const Clock::time_point now = Clock::now();
    const double seconds = std::chrono::duration<double>(now - state.last).count();
    state.last = now;
    Window::frame(program, std::min(seconds, LONGEST_STEP));
}

} // namespace

Renderer* renderer()
{
    return state.renderer.get();
}

void open_web_page(const std::string& address)
{
    if (address.starts_with("https://") && SDL_OpenURL(address.c_str()) != 0)
        base::log_warning("Window: no browser for %s", address);
}

Vec2 canvas_size_for(Vec2 window)
{
    // The tighter side decides, so the canvas holds the design size and grows along the other: a
    // window of 1600 by 720 has scale 1 and a canvas 1600 wide, one of 1920 by 1080 has scale 1.5
    // and a canvas of 1280 by 720. The lower bound keeps the division below from meeting 0.
    const float scale =
        std::max(std::min(window.x / DESIGN_SIZE.x, window.y / DESIGN_SIZE.y), 0.05f);
    return window / scale;
}

void Window::open(const WindowOptions& options)
{
    SDL_SetHint(SDL_HINT_VIDEO_HIGHDPI_DISABLED, "0");
    SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1"); // whole sentences may be composed
    if (SDL_InitSubSystem(SDL_INIT_VIDEO | SDL_INIT_GAMECONTROLLER) != 0)
        throw std::runtime_error(std::string("no display: ") + SDL_GetError());
    // Where there is none, SDL plays on unseen, unless somebody asked for just that.
    if (const char* found = SDL_GetCurrentVideoDriver();
        !base::IS_WEB && !SDL_getenv("SDL_VIDEODRIVER") && found &&
        (std::string_view(found) == "offscreen" || std::string_view(found) == "dummy"))
        throw std::runtime_error("no display; set DISPLAY or WAYLAND_DISPLAY");
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    // The window only receives a finished picture, so its own buffer asks for neither depth nor
    // alpha.
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);
    SDL_GL_SetAttribute(SDL_GL_ALPHA_SIZE, 0);
    uint32_t flags = SDL_WINDOW_OPENGL | SDL_WINDOW_ALLOW_HIGHDPI;
    flags |= options.resizable ? SDL_WINDOW_RESIZABLE : 0;
    flags |= options.fullscreen ? SDL_WINDOW_FULLSCREEN_DESKTOP : 0;
    state.window = SDL_CreateWindow(options.title.c_str(), SDL_WINDOWPOS_CENTERED,
                                    SDL_WINDOWPOS_CENTERED, options.width, options.height, flags);
    state.context = state.window ? SDL_GL_CreateContext(state.window) : nullptr;
    if (!state.context) {
        // Read first, because close calls SDL again and may replace the message. close also copes
        // with a window that has no context.
        const std::string reason = SDL_GetError();
        close();
        throw std::runtime_error("no OpenGL ES 3: " + reason);
    }
    state.frame_limit = options.frame_limit;
    const char* driver = SDL_GetCurrentVideoDriver();
    state.offscreen = driver && std::string(driver) == "offscreen";
    SDL_GL_SetSwapInterval(state.offscreen ? 0 : 1);
    state.renderer = std::make_unique<Renderer>();
    state.renderer->textures.waits_for_files = state.offscreen; // nobody sees a late frame there
    fit_canvas();
}

void Window::close()
{
    // The order matters: the canvas refers to the renderer, and what holds GL objects has to go
    // before the context does.
    state.program.reset();
    state.canvas.reset();
    state.frame.reset();
    state.renderer.reset();
    if (state.context)
        SDL_GL_DeleteContext(state.context);
    if (state.window)
        SDL_DestroyWindow(state.window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO | SDL_INIT_GAMECONTROLLER);
    state = {};
}

bool Window::is_open()
{
    return state.renderer != nullptr;
}

void Window::frame(Program& program, double seconds)
{
    poll_events(program);
    fit_canvas();
    program.step(seconds);

    Renderer& renderer = *state.renderer;
    renderer.clock += seconds;
    renderer.frame++;
    renderer.counts = {};
    // Before the drawing, so that slots found during it hold until the next frame.
    renderer.glyphs.tidy();
    renderer.textures.tidy();
    // The letters lie elsewhere on new pages, so the frame is sent whole and not compared with the
    // last.
    if (renderer.glyphs.generation() != state.letters) {
        state.letters = renderer.glyphs.generation();
        state.canvas->forget_last();
    }
    program.draw(*state.canvas);
    // Without a swap nothing waits for the screen, and is_frame_due alone sets the pace.
    if (!state.canvas->finish_changes())
        return; // the window shows this already

    copy_frame(state.frame_buffer, 0, state.width, state.height, true);
    SDL_GL_SwapWindow(state.window);
    if (state.offscreen)
        glFinish(); // without a screen nothing else keeps frames from piling up
}

void Window::run(std::unique_ptr<Program> started)
{
    state.last = Clock::now();
    state.program = std::move(started);
#ifdef __EMSCRIPTEN__
    // Returns at once, since the last argument is false; the program therefore lives in state, and
    // the lambda captures nothing, as a plain C function is wanted. The browser calls it at its
    // own pace.
    emscripten_set_main_loop(
        [] {
            if (state.program->finished()) {
                emscripten_cancel_main_loop();
                close();
            } else if (is_frame_due())
                timed_frame(*state.program);
        },
        0, false);
#else
    while (!state.program->finished())
        if (is_frame_due())
            timed_frame(*state.program);
        else
            std::this_thread::sleep_until(state.next);
    close();
#endif
}

Vec2 Window::canvas_size()
{
    return is_open() ? state.size : DESIGN_SIZE;
}
float Window::scale()
{
    return is_open() ? float(state.width) / state.size.x : 1;
}

Vec2 Window::to_canvas(Vec2 point)
{
    // Window units, not pixels, because SDL reports the mouse in them: in a window of 640 by 360
    // with a canvas of 1280 by 720, the point 320, 180 becomes 640, 360.
    int width = 0, height = 0;
    if (state.window)
        SDL_GetWindowSize(state.window, &width, &height);
    return width > 0 && height > 0 ? point * state.size * Vec2{1 / float(width), 1 / float(height)}
                                   : point;
}

Vec2 Window::to_window(Vec2 point)
{
    int width = 0, height = 0;
    if (state.window)
        SDL_GetWindowSize(state.window, &width, &height);
    return width > 0 && height > 0
               ? point * Vec2{float(width) / state.size.x, float(height) / state.size.y}
               : point;
}

void Window::resize(int width, int height)
{
    if (!state.window)
        return;
    // Read once, as the flags were before either change; a full or maximized window has to become
    // a plain one before a size can take hold.
    const uint32_t flags = SDL_GetWindowFlags(state.window);
    if (flags & SDL_WINDOW_FULLSCREEN)
        SDL_SetWindowFullscreen(state.window, 0);
    if (flags & (SDL_WINDOW_MAXIMIZED | SDL_WINDOW_MINIMIZED))
        SDL_RestoreWindow(state.window);
    SDL_Rect room{};
    const bool known =
        !state.offscreen &&
        SDL_GetDisplayUsableBounds(SDL_GetWindowDisplayIndex(state.window), &room) == 0 &&
        room.w > 0 && room.h > 0;
    if (known) {
        // Never enlarges and keeps the shape: 1600 by 1200 in a room of 1920 by 900 gets 0.75 and
        // becomes 1200 by 900.
        const double ratio = std::min({1., double(room.w) / width, double(room.h) / height});
        width = int(width * ratio);
        height = int(height * ratio);
    }
    SDL_SetWindowSize(state.window, width, height);
    if (known)
        SDL_SetWindowPosition(state.window, room.x + (room.w - width) / 2,
                              room.y + (room.h - height) / 2);
    fit_canvas();
}

void Window::set_fullscreen(bool on)
{
#ifdef __EMSCRIPTEN__
    // The whole page, which the window follows. A browser allows it only after a press.
    EM_ASM(
        {
            if (!document.fullscreenEnabled)
                return; // some phones have no such thing
            const change =
                $0 ? document.documentElement.requestFullscreen() : document.exitFullscreen();
            change.catch(function(){});
        },
        on);
#else
    if (state.window)
        SDL_SetWindowFullscreen(state.window, on ? SDL_WINDOW_FULLSCREEN_DESKTOP : 0);
#endif
}

bool Window::is_fullscreen()
{
#ifdef __EMSCRIPTEN__
    return EM_ASM_INT({ return document.fullscreenElement != null; });
#else
    return state.window && (SDL_GetWindowFlags(state.window) & SDL_WINDOW_FULLSCREEN);
#endif
}

void Window::set_title(const std::string& title)
{
    if (state.window)
        SDL_SetWindowTitle(state.window, title.c_str());
}

void Window::set_frame_limit(int frames_a_second)
{
    state.frame_limit = frames_a_second;
}

bool Window::save_picture(const std::string& path)
{
    if (!is_open())
        return false;
    return state.renderer->textures.read(*state.frame).save_png(path);
}

Texture draw_to_texture(Vec2 size, const std::function<void(Canvas&)>& draw)
{
    if (!Window::is_open() || size.x <= 0 || size.y <= 0)
        return {};
    const float scale = Window::scale();
    const int width = std::clamp(int(std::ceil(size.x * scale)), 1, 4096),
              height = std::clamp(int(std::ceil(size.y * scale)), 1, 4096);
    std::shared_ptr<TextureData> data = state.renderer->textures.make_target(width, height, size);
    GLuint frame = make_frame_buffer(*data);
    // The scale comes from the final width: 3000 wide at 2 would be 6000, is held to 4096 and gets
    // about 1.37.
    GlCanvas canvas(*state.renderer, {frame, width, height}, size, float(width) / size.x);
    draw(canvas);
    canvas.finish();
    // Only the frame buffer goes; the picture lives on in data.
    glDeleteFramebuffers(1, &frame);
    return Texture(std::move(data));
}

Texture last_frame()
{
    if (!Window::is_open())
        return {};
    std::shared_ptr<TextureData> data =
        state.renderer->textures.make_target(state.width, state.height, state.size);
    GLuint frame = make_frame_buffer(*data);
    // Not turned over, since both textures keep their rows in the same order; a copy is needed
    // because the next frame draws over the kept one.
    copy_frame(state.frame_buffer, frame, state.width, state.height, false);
    glDeleteFramebuffers(1, &frame);
    return Texture(std::move(data));
}

} // namespace kit
