/*
 * Shows the pointer in one of the Cursor shapes, with a picture from set_cursor_picture() where
 * there is one and the system's shape otherwise. SDL cursors are made when first needed and kept
 * in pictures and plain. The shape last asked for stays in shown, so that a new picture for it
 * appears at once.
 */
#include "kit/machine/cursors.h"

#include "kit/machine/platform.h"

#include <SDL.h>

#include <algorithm>
#include <array>
#include <cstring>
#include <deque>

namespace kit {

namespace {

// Indexed by the value of Cursor, so the order must follow that enum; chosen and plain have the
// same length.
constexpr SDL_SystemCursor SYSTEM[] = {
    SDL_SYSTEM_CURSOR_ARROW,     SDL_SYSTEM_CURSOR_HAND, SDL_SYSTEM_CURSOR_IBEAM,
    SDL_SYSTEM_CURSOR_CROSSHAIR, SDL_SYSTEM_CURSOR_WAIT, SDL_SYSTEM_CURSOR_WAITARROW,
    SDL_SYSTEM_CURSOR_SIZEALL,   SDL_SYSTEM_CURSOR_HAND, SDL_SYSTEM_CURSOR_NO,
};

/// Made when it is first shown, and kept: a browser takes long to make one.
struct CursorPicture {
    Image image;
    Vec2 hot_spot;
    SDL_Cursor* cursor = nullptr;
};
// A deque, because chosen points at its elements and adding at the end must not move them.
std::deque<CursorPicture> pictures;
std::array<CursorPicture*, std::size(SYSTEM)> chosen{};
std::array<SDL_Cursor*, std::size(SYSTEM)> plain{};
Cursor shown = Cursor::ARROW;

SDL_Cursor* make_cursor(const CursorPicture& picture)
{
    const Image& image = picture.image;
    // The surface borrows the pixels, without a copy, at four bytes a pixel and no gap between
    // rows.
    SDL_Surface* const surface = SDL_CreateRGBSurfaceWithFormatFrom(
        const_cast<Image::Pixel*>(image.pixels.data()), image.width, image.height, 32,
        image.width * 4, SDL_PIXELFORMAT_RGBA32);
    SDL_Cursor* const made =
        SDL_CreateColorCursor(surface, int(picture.hot_spot.x), int(picture.hot_spot.y));
    SDL_FreeSurface(surface);
    return made;
}

SDL_Cursor* cursor_of(Cursor shape)
{
    if (CursorPicture* const picture = chosen[size_t(shape)]) {
        if (!picture->cursor)
            picture->cursor = make_cursor(*picture);
        // When SDL could not make the cursor, the system's shape serves, and the next showing
        // tries again.
        if (picture->cursor)
            return picture->cursor;
    }
    SDL_Cursor*& cursor = plain[size_t(shape)];
    if (!cursor)
        cursor = SDL_CreateSystemCursor(SYSTEM[size_t(shape)]); // null where there are none
    return cursor;
}

} // namespace

void set_cursor_picture(Cursor shape, const Image& picture, Vec2 hot_spot)
{
    if (!Window::is_open() || picture.empty())
        return;
    // Shapes given the same pixels and hot spot share one entry, and with it one SDL cursor. Sizes
    // are compared first, so memcmp stays within both.
    auto known = std::find_if(pictures.begin(), pictures.end(), [&](const CursorPicture& one) {
        const auto& pixels = one.image.pixels;
        return one.hot_spot == hot_spot && pixels.size() == picture.pixels.size() &&
               std::memcmp(pixels.data(), picture.pixels.data(),
                           pixels.size() * sizeof(Image::Pixel)) == 0;
    });
    if (known == pictures.end())
        known = pictures.insert(pictures.end(), {picture, hot_spot});
    chosen[size_t(shape)] = &*known;
    if (shape == shown)
        show_cursor(shape);
}

void show_cursor(Cursor shape)
{
    // Noted even without a window, so that set_cursor_picture() knows later which shape is
    // current.
    shown = shape;
    if (!Window::is_open())
        return;
    if (SDL_Cursor* const cursor = cursor_of(shape))
        SDL_SetCursor(cursor);
}

} // namespace kit
