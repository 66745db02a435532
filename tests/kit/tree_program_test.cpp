/*
 * Feeds hand-made SDL events to a TreeProgram and checks which control they reach. The window is
 * half the canvas in both directions, so window coordinates are doubled on the way in. Where no
 * window can be opened, the test is skipped.
 */
#include "kit/tree_program.h"
#include "kit/kit.h"
#include "kit/widgets/text_field.h"

#include <SDL.h>
#include <gtest/gtest.h>

#include <cstring>

using namespace kit;

namespace {

TEST(TreeProgram, BringsWhatThePlayerDoesToTheRightPlace)
{
    // The last 0 keeps a driver that the environment already names.
    SDL_setenv("SDL_VIDEODRIVER", "offscreen", 0);
    try {
        Window::open({.title = "test", .width = 640, .height = 400}); // half the size of the canvas
    } catch (const std::runtime_error& error) {
        GTEST_SKIP() << error.what();
    }
    {
        // The scope has the program destroyed before Window::close().
        TreeProgram program;
        Tree& tree = program.tree();
        EXPECT_EQ(tree.size(), (Vec2{1280, 800}));
        Button& button = tree.add<Button>("x").place(BOTTOM_RIGHT, {-100, -60, 100, 60});
        TextField& field = tree.add<TextField>().place({0, 0, 200, 40});
        int pressed = 0;
        button.pressed.connect([&] { ++pressed; });
        tree.step(0);

        const auto click = [&](int x, int y) {
            SDL_Event event{};
            event.type = SDL_MOUSEBUTTONDOWN;
            event.button = {SDL_MOUSEBUTTONDOWN, 0, 0, 0, SDL_BUTTON_LEFT, SDL_PRESSED, 1, 0, x, y};
            program.handle(event);
            event.button.type = event.type = SDL_MOUSEBUTTONUP;
            program.handle(event);
        };
        // Becomes (1180, 744), just inside the button, which begins at (1180, 740); the click
        // after it becomes (1170, 730) and misses.
        click(590, 372);
        EXPECT_EQ(pressed, 1);
        click(585, 365);
        EXPECT_EQ(pressed, 1) << "just beside it";
        click(20, 10);
        EXPECT_EQ(tree.focused(), &field);

        SDL_Event typed{};
        typed.type = SDL_TEXTINPUT;
        std::strcpy(typed.text.text, "灯");
        program.handle(typed);
        SDL_Event key{};
        key.type = SDL_KEYDOWN;
        key.key.keysym.sym = SDLK_a;
        key.key.keysym.mod = KMOD_LCTRL;
        program.handle(key);
        // Ctrl+A has selected the first character, so this one replaces it; otherwise the field
        // would hold two.
        program.handle(typed); // over what was selected
        EXPECT_EQ(field.text(), "灯");

        // A finger is a mouse of its own to SDL, which first moves there and then presses.
        struct Feeler : Control {
            int felt = 0;
            // A mouse event would add 100, so a sum of 3 means three events, all of them by touch.
            void on_input(InputEvent& event) override { felt += event.touch ? 1 : 100; }
        };
        Feeler& feeler = tree.add<Feeler>();
        feeler.place({400, 0, 100, 100}).pointer(Pointer::TAKE);
        tree.step(0);
        SDL_Event finger{};
        finger.type = SDL_MOUSEMOTION;
        finger.motion.which = SDL_TOUCH_MOUSEID;
        finger.motion.x = 220, finger.motion.y = 20;
        program.handle(finger);
        for (const uint32_t type : {SDL_MOUSEBUTTONDOWN, SDL_MOUSEBUTTONUP}) {
            // SDL_Event is a union, so the motion data is cleared before the button fields are
            // written over it.
            finger = {};
            finger.type = type;
            finger.button = {type, 0,   0, SDL_TOUCH_MOUSEID, SDL_BUTTON_LEFT, SDL_PRESSED, 1,
                             0,    220, 20};
            program.handle(finger);
        }
        EXPECT_EQ(feeler.felt, 3);

        SDL_Event quit{};
        quit.type = SDL_QUIT;
        program.handle(quit);
        EXPECT_TRUE(program.finished());
    }
    Window::close();
}

} // namespace
