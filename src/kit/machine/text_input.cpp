#include "kit/machine/text_input.h"

#include "kit/machine/platform.h"

#include <SDL.h>

namespace kit {

void begin_text_input(const Rect& on_canvas)
{
    if (!Window::is_open())
        return;
    const Vec2 corner = Window::to_window(on_canvas.position()),
               end = Window::to_window({on_canvas.right(), on_canvas.bottom()});
    const SDL_Rect place{int(corner.x), int(corner.y), int(end.x - corner.x),
                         int(end.y - corner.y)};
    SDL_SetTextInputRect(&place);
    SDL_StartTextInput();
}

void end_text_input()
{
    if (Window::is_open())
        SDL_StopTextInput();
}

std::string clipboard_text()
{
    if (!Window::is_open())
        return {};
    char* const text = SDL_GetClipboardText();
    const std::string copy = text ? text : "";
    SDL_free(text);
    return copy;
}

void set_clipboard_text(const std::string& text)
{
    if (Window::is_open())
        SDL_SetClipboardText(text.c_str());
}

} // namespace kit
