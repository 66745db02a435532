/*
 * Covers the screen with a logo and a loading line until `lift` is called. That hides the line,
 * fades the view out and frees it, so a pointer to it must not be used afterwards.
 */
#include "ui/home/splash_view.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "kit/widgets/color_rect.h"
#include "kit/widgets/picture.h"

namespace ui {

using namespace kit;

namespace {
constexpr double GAME_FADE_IN = .3, DOT_INTERVAL = .25;
constexpr int DOT_MAX = 12;
} // namespace

SplashView::SplashView()
    : loading_(add<Label>("", TextStyle{.size = 22, .color = {.75f, .78f, .85f}}))
{
    fill().pointer(Pointer::TAKE);
    add<ColorRect>(BLACK).fill().to_back();
    add<Picture>("assets/splash/circle_logo.png").fill();
    loading_.place(BOTTOM_RIGHT, {-360, -64, 336, 40});
    every_frame(true);
    // Sets the text before the first frame comes.
    on_frame(0);
}

void SplashView::on_frame(double seconds)
{
    time_ += seconds;
    // From 0 to 12 dots, then from none again: 13 steps of .25 s.
    const std::string dots(size_t(time_ / DOT_INTERVAL) % (DOT_MAX + 1), '.');
    loading_.text(format_named(tr("データ読み込み中{dots}"), {{"dots", dots}}));
}

void SplashView::lift()
{
    loading_.hide();
    start(fade());
}

Task<> SplashView::fade()
{
    co_await frames(2); // the first one builds the new screen
    co_await tween(*this).opacity(0, GAME_FADE_IN);
    free();
}

} // namespace ui
