#include "kit/machine/text_input.h"

#include "kit/machine/platform.h"

#include <SDL.h>

#ifdef __EMSCRIPTEN__
#include <emscripten.h>

/// What the page's own text field has got: from a phone's keyboard, or from an input method, which
/// may still be working on it.
extern "C" EMSCRIPTEN_KEEPALIVE void typed(const char* text, bool composing)
{
    SDL_Event event{};
    if (composing) {
        event.type = SDL_TEXTEDITING_EXT;
        event.editExt.text = SDL_strdup(text);
        SDL_PushEvent(&event);
        return;
    }
    event.type = SDL_TEXTINPUT;
    while (*text) { // an event has room for a few letters only
        text += SDL_utf8strlcpy(event.text.text, text, sizeof event.text.text);
        SDL_PushEvent(&event);
    }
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
