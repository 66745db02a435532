/*
 * Plays the greeting as one coroutine, from the guide's pages through the dark and the logo to the
 * finished signal. build starts it last, because it fades controls that must exist by then.
 */
#include "ui/home/opening_view.h"

#include "ui/home/title_view.h"
#include "ui/look/navi_tip.h"
#include "ui/look/title_sky.h"

namespace ui {

using namespace kit;

namespace {
constexpr double BLACKOUT_SEC = .8, LOGO_IN_SEC = 1.2, LOGO_HOLD_SEC = 2.2, LOGO_OUT_SEC = .9;
}

void OpeningView::build()
{
    fill().pointer(Pointer::TAKE);
    add<TitleSky>();
    add<ColorRect>(Color{.02f, .02f, .05f, .6f}).fill();
    black_ = &add<ColorRect>(BLACK).fill().opacity(0);
    logo_ = &TitleView::add_logo(*this).place(MIDDLE, {-482, -147.5f, 964, 295}).opacity(0);
    start(play());
}

Task<> OpeningView::play()
{
    if (!pages_.empty())
        co_await add<NaviTip>(pages_, navi_picture_).closed;
    co_await tween(*black_).opacity(1, BLACKOUT_SEC);
    co_await tween(*logo_).opacity(1, LOGO_IN_SEC);
    // Presses count only while the logo stands still; during the fades they do nothing.
    skippable_ = true;
    // The second entry, 1, is the press. It ends the hold of 2.2 seconds early and halves the fade
    // after it, from .9 to .45.
    const bool skipped = co_await first_of(wait(LOGO_HOLD_SEC), skipped_) == 1;
    skippable_ = false;
    co_await tween(*logo_).opacity(0, skipped ? LOGO_OUT_SEC / 2 : LOGO_OUT_SEC);
    finished.emit();
}

void OpeningView::on_input(InputEvent& event)
{
    if (event.is_press() && skippable_)
        skipped_.emit();
}

} // namespace ui
