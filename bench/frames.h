#pragma once

#include "kit/machine/gl_canvas.h"
#include "kit/machine/platform.h"
#include "kit/tree/tree.h"

#include <algorithm>
#include <cmath>
#include <ctime>
#include <dlfcn.h>

// What frames cost on one core, without the graphics driver's share. For the one source file of a
// program.

inline double processor_ms()
{
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return double(time.tv_sec) * 1e3 + double(time.tv_nsec) / 1e6;
}

inline double driver_ms = 0;

/// Without what the graphics driver has cost.
inline double own_ms()
{
    return processor_ms() - driver_ms;
}

template <class Call, class... Args> void pass_on(const char* name, Call*, Args... args)
{
    const double begun = processor_ms();
    Call* const driver = reinterpret_cast<Call*>(dlsym(RTLD_NEXT, name));
    driver(args...);
    driver_ms += processor_ms() - begun;
}

// New pictures and letters reach the driver while a frame is put together. These stand before its
// own functions, so that their time can be taken off.
void glTexStorage3D(GLenum target, GLsizei levels, GLenum format, GLsizei width, GLsizei height,
                    GLsizei depth)
{
    pass_on("glTexStorage3D", glTexStorage3D, target, levels, format, width, height, depth);
}
void glTexSubImage3D(GLenum target, GLint level, GLint x, GLint y, GLint z, GLsizei width,
                     GLsizei height, GLsizei depth, GLenum format, GLenum type, const void* pixels)
{
    pass_on("glTexSubImage3D", glTexSubImage3D, target, level, x, y, z, width, height, depth,
            format, type, pixels);
}
void glTexImage2D(GLenum target, GLint level, GLint inner, GLsizei width, GLsizei height,
                  GLint border, GLenum format, GLenum type, const void* pixels)
{
    pass_on("glTexImage2D", glTexImage2D, target, level, inner, width, height, border, format, type,
            pixels);
}
void glTexSubImage2D(GLenum target, GLint level, GLint x, GLint y, GLsizei width, GLsizei height,
                     GLenum format, GLenum type, const void* pixels)
{
    pass_on("glTexSubImage2D", glTexSubImage2D, target, level, x, y, width, height, format, type,
            pixels);
}
void glDrawElements(GLenum mode, GLsizei count, GLenum type, const void* indices)
{
    pass_on("glDrawElements", glDrawElements, mode, count, type, indices);
}

/// Frames as the window makes them, but on a canvas of one pixel: the driver has nothing to fill.
class Frames {
public:
    struct Cost {
        double sum = 0;
        int frames = 0;

        double mean() const { return sum / std::max(frames, 1); }
    };
    kit::Tree tree;
    bool pointer_moves = false;
    double worst = 0;
    int64_t textures = 0; // bytes, at most

    void next(Cost& cost)
    {
        kit::Renderer& renderer = *kit::renderer();
        renderer.clock += SECONDS;
        renderer.frame++;
        const double begun = own_ms();
        renderer.glyphs.tidy();
        renderer.textures.tidy();
        if (pointer_moves)
            move_pointer();
        tree.step(SECONDS);
        tree.draw(canvas_);
        const double spent = own_ms() - begun;
        canvas_.finish_changes();
        cost.sum += spent;
        ++cost.frames;
        worst = std::max(worst, spent);
        textures = std::max(textures, renderer.textures.bytes());
    }
    Cost pass(double seconds)
    {
        Cost cost;
        for (; seconds > 0; seconds -= SECONDS)
            next(cost);
        return cost;
    }

private:
    static constexpr double SECONDS = 1 / 60.;

    /// To and fro between the enemies and the hand.
    void move_pointer()
    {
        way_ += .01f;
        const kit::Vec2 to{640 + 380 * std::sin(way_ * 3), 400 + 260 * std::sin(way_ * 7)};
        tree.input(kit::InputEvent::motion(to, to - tree.pointer()));
    }

    kit::GlCanvas canvas_{*kit::renderer(), {0, 1, 1}, tree.size(), 1};
    float way_ = 0;
};
