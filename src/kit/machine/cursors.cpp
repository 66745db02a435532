#include "kit/machine/cursors.h"

#include "kit/machine/platform.h"

#include <SDL.h>

#include <array>

namespace kit {

namespace {

constexpr SDL_SystemCursor SYSTEM[] = {
    SDL_SYSTEM_CURSOR_ARROW,     SDL_SYSTEM_CURSOR_HAND, SDL_SYSTEM_CURSOR_IBEAM,
    SDL_SYSTEM_CURSOR_CROSSHAIR, SDL_SYSTEM_CURSOR_WAIT, SDL_SYSTEM_CURSOR_WAITARROW,
    SDL_SYSTEM_CURSOR_SIZEALL,   SDL_SYSTEM_CURSOR_HAND, SDL_SYSTEM_CURSOR_NO,
};

std::array<SDL_Cursor*, std::size(SYSTEM)> cursors{};
Cursor shown = Cursor::ARROW;

SDL_Cursor*& cursor_of(Cursor shape)
{
    return cursors[size_t(shape)];
}

} // namespace

void set_cursor_picture(Cursor shape, const Image& picture, Vec2 hot_spot)
{
    if (!Window::is_open() || picture.empty())
        return;
    SDL_Surface* const surface = SDL_CreateRGBSurfaceWithFormatFrom(
        const_cast<Image::Pixel*>(picture.pixels.data()), picture.width, picture.height, 32,
        picture.width * 4, SDL_PIXELFORMAT_RGBA32);
    SDL_Cursor* const made = SDL_CreateColorCursor(surface, int(hot_spot.x), int(hot_spot.y));
    SDL_FreeSurface(surface);
    if (!made)
        return;
    SDL_Cursor* const before = std::exchange(cursor_of(shape), made);
    if (shape == shown)
        SDL_SetCursor(made);
    SDL_FreeCursor(before);
}

void show_cursor(Cursor shape)
{
    shown = shape;
    if (!Window::is_open())
        return;
    SDL_Cursor*& cursor = cursor_of(shape);
    if (!cursor)
        cursor = SDL_CreateSystemCursor(SYSTEM[size_t(shape)]); // null where there are none
    if (cursor)
        SDL_SetCursor(cursor);
}

} // namespace kit
