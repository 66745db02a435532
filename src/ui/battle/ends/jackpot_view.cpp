/*
 * Shows a sum of money that counts up on a dimmed screen, then fades out and tells its owner.
 * build() starts the coroutine play(), which sets its tweens going side by side and then waits for
 * seen_. Both the timer and a press emit that signal, so whichever comes first ends the wait.
 * closed follows only when the fade is over.
 */
#include "ui/battle/ends/jackpot_view.h"

#include "base/format.h"
#include "ui/app.h"
#include "ui/fx/coin_shower.h"
#include "ui/look/text_styles.h"

#include <algorithm>

namespace ui {

using namespace kit;

namespace {

constexpr double COUNT_SEC = .9, SHOWN_SEC = 2;
constexpr Color BLINK_RED{1, .3f, .2f}, BLINK_GOLD{1, .9f, .3f}, PALE{1, .97f, .75f};

TextStyle loud(float size, const Color& color, float outline)
{
    TextStyle style = title_style(size);
    style.color = color;
    style.outline = outline;
    style.outline_color = {.45f, .05f, 0};
    return style;
}

} // namespace

JackpotView::JackpotView(int money) : money_(money)
{
    fill().depth(100).pointer(Pointer::TAKE).name("jackpot");
}

void JackpotView::build()
{
    start(play());
}

Task<> JackpotView::play()
{
    ColorRect& dusk = add<ColorRect>(BLACK);
    dusk.fill().opacity(0);
    tween(dusk).opacity(.6f, .2);
    Column& column = add<Center>().fill().add<Column>(0);
    Label& title = column.add<Label>("", loud(120, BLINK_GOLD, 22)).as_typed("JACKPOT");
    title.align(CENTER);
    Label& sum = column.add<Label>("", loud(96, PALE, 18)).as_typed(format("◎%d!!", money_));
    sum.align(CENTER);
    app().sfx.play("jackpot");
    // The amount passed is held between 24 and 80: a sum of 5 gives 24, one of 500 gives 80.
    CoinShower::play(FxLayer(*this, 1), std::clamp(money_, 24, 80));

    tween(column).opacity(1, .1).from(0);
    tween(column).scale(1, .35, BACK_OUT).from(Vec2{.2f, .2f});
    // The added half rounds to the nearest number: with 7 to show, t = .5 gives int(4.0) = 4.
    tween(sum).run(
        COUNT_SEC,
        [this, &sum](float t) { sum.as_typed(format("◎%d!!", int(t * float(money_) + .5f))); },
        CUBIC_OUT);
    tween(title)
        .run(.12, [&title](float t) { title.color(mix(BLINK_GOLD, BLINK_RED, t)); })
        .then()
        .run(.12, [&title](float t) { title.color(mix(BLINK_RED, BLINK_GOLD, t)); })
        .loop();
    // Counts from the start, so the full sum stands for about 1.1 seconds.
    after(SHOWN_SEC, [this] { seen_.emit(); });
    co_await seen_;
    co_await tween(*this).opacity(0, .25);
    closed.emit();
}

void JackpotView::on_input(InputEvent& event)
{
    if (!event.is_press())
        return;
    event.take();
    seen_.emit();
}

} // namespace ui
