#include "ui/look/curtain.h"

#include "kit/machine/load_ahead.h"
#include "kit/tree/tree.h"
#include "kit/widgets/color_rect.h"
#include "ui/look/layers.h"

namespace ui {

using namespace kit;

namespace {

class Curtain : public ColorRect {
public:
    Signal<> closed;

    Curtain() : ColorRect(BLACK)
    {
        name("Curtain");
        fill().hide();
        pointer(Pointer::TAKE);
        hear_early_input(true);
    }
    void fall()
    {
        if (visible())
            return;
        tree().release_pressed();
        tree().focus(nullptr);
        show();
        start(fall_and_rise());
    }

protected:
    void on_early_input(InputEvent& event) override
    {
        if (visible() && !event.is_pointer())
            event.take();
    }

private:
    Task<> fall_and_rise()
    {
        co_await tween(*this).opacity(1, FADE_OUT_SEC).from(0);
        closed.emit();
        show_whole();       // nobody sees how long it takes
        co_await frames(2); // the first one builds the new screen
        co_await tween(*this).opacity(0, FADE_IN_SEC);
        hide();
    }
};

Curtain& curtain()
{
    Control& layer = tree().layer(CURTAIN);
    Curtain* const there = layer.find<Curtain>("Curtain");
    return there ? *there : layer.add<Curtain>();
}

} // namespace

Task<> fade_out()
{
    while (fading()) // a change that nobody asked for by hand waits for its turn
        co_await next_frame();
    curtain().fall();
    co_await curtain().closed;
}

bool fading()
{
    return curtain().visible();
}

} // namespace ui
