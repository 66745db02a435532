#include "kit/machine/text_input.h"

#include "kit/machine/platform.h"

#include <SDL.h>

#ifdef __EMSCRIPTEN__
#include <cstring>
#include <emscripten.h>

/// What the page's own text field has got: from a phone's keyboard, or from an input method, which may still be
/// working on it.
extern "C" EMSCRIPTEN_KEEPALIVE void typed(const char* text, bool composing)
{
    std::string_view rest(text);
    do {
        SDL_Event event{};
        event.type = composing ? SDL_TEXTEDITING : SDL_TEXTINPUT;
        char* const room = composing ? event.edit.text : event.text.text;
        size_t size = std::min(rest.size(), size_t(SDL_TEXTINPUTEVENT_TEXT_SIZE - 1));
        while (size < rest.size() && (uint8_t(rest[size]) & 0xc0) == 0x80)
            size--; // whole letters only
        std::memcpy(room, rest.data(), size);
        rest.remove_prefix(size);
        SDL_PushEvent(&event);
    } while (!rest.empty() && !composing);
}
#endif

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
#ifdef __EMSCRIPTEN__
    EM_ASM({ Module.begin_typing($0, $1, $2, $3); }, place.x, place.y, place.w, place.h);
#endif
}

void end_text_input()
{
    if (!Window::is_open())
        return;
    SDL_StopTextInput();
#ifdef __EMSCRIPTEN__
    EM_ASM({ Module.end_typing(); });
#endif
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
