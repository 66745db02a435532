/*
 * Plays a scene in two stages, a picture's fall and then its lines, with presses able to cut
 * either short. run() starts drop() as a routine of its own and waits until advance() emits
 * talked_out_ after the last line. land() and talk() can be reached both from drop() and from a
 * press, so landed_ and line_ guard them against running twice.
 */
#include "ui/battle/events/god_landing_view.h"

#include "ui/look/text_styles.h"
#include "ui/settings/game_settings.h"

#include <algorithm>
#include <cmath>

namespace ui {

using namespace kit;

namespace {

constexpr double DIM_SEC = .25, DROP_SEC = .2, SHAKE_SEC = .6, TALK_AT = .9, CLOSE_SEC = .35;
constexpr float DIM = .6f, HEIGHT = 792, POWER = 26;

} // namespace

GodLandingView::GodLandingView(Options options)
    : GreatScene(options.speed), options_(std::move(options)), dim_(add<ColorRect>(BLACK).fill()),
      sky_(shaken_.add<Control>().fill()),
      picture_(sky_.add<Picture>(options_.picture).place({0, -HEIGHT, 1280, 720})),
      words_(add<Control>().fill().hide()),
      speech_(words_.add<SpeechBubble>(SpeechBubble::NONE, 26.f))
{
    ground_.hide();
    dim_.to_before(sheet_);
    dim_.opacity(0);
    fill_height();
    picture_.scale(1.25f);
    words_.add<Label>(options_.speaker, title_style(24)).place(BOTTOM_LEFT, {64, -212, 600, 34});
    speech_.span({0, 1, 1, 0}, {40, -172, 40, 28}).pointer(Pointer::IGNORE);
    speech_.typed.connect(this, [this] { speech_.footnote().text("▼").show(); });
}

Task<> GodLandingView::run()
{
    sky_.scale(std::max(1.f, window().w / 1280)); // the picture has no edges in wide windows
    // Kept in a member so that a press can stop the fall while run() goes on waiting.
    drop_ = start(drop(), speed());
    co_await talked_out_;
    settle_up();
    co_await move(*this).opacity(0, CLOSE_SEC);
}

Task<> GodLandingView::drop()
{
    co_await move(dim_).opacity(DIM, DIM_SEC);
    co_await move(picture_).y(0, DROP_SEC, QUAD_IN).scale(1, DROP_SEC, QUAD_IN);
    land();
    co_await wait(TALK_AT);
    talk();
}

/// The music, and its silence before, come in any case.
void GodLandingView::settle_up()
{
    // A scene that ends before the landing still owes the hush; one that landed has called it
    // already. Taking the music out of the options keeps a second call from starting it again.
    if (!std::exchange(landed_, true) && options_.hush)
        options_.hush();
    if (const std::function<void()> music = std::exchange(options_.music, {}))
        music();
}

void GodLandingView::land()
{
    if (std::exchange(landed_, true))
        return;
    picture_.position({}).scale(1);
    dim_.opacity(DIM);
    for (const std::function<void()>* call : {&options_.impact, &options_.hush})
        if (*call)
            (*call)();
    glare_.opacity(game_settings().flashy_fx_on() ? .85f : .35f);
    move(glare_).opacity(0, .35);
    jolt();
}

/// Bounces, and shakes up and down ever less.
void GodLandingView::jolt()
{
    constexpr int STEPS = 12;
    picture_.scale(1.08f);
    move(picture_).scale(1, SHAKE_SEC, QUAD_OUT);
    Tween shaking = move(picture_);
    for (int i = 0; i < STEPS; ++i) {
        // Falls from 26 at the first step to about 9.2 at the seventh (.5 to the power 1.5) and .6
        // at the last.
        const float power = POWER * std::pow(1 - float(i) / STEPS, 1.5f);
        shaking.position({random_between(-.5f, .5f) * power, i % 2 == 0 ? power : -power}, 0)
            .then()
            .pause(SHAKE_SEC / STEPS);
    }
    shaking.position({}, 0);
}

void GodLandingView::talk()
{
    if (line_ >= 0 || ended())
        return;
    words_.show();
    move(words_).opacity(1, .2).from(0);
    show_line(0);
}

void GodLandingView::show_line(size_t index)
{
    line_ = int(index);
    speech_.footnote().hide();
    speech_.say(index < options_.lines.size() ? options_.lines[index] : "");
}

void GodLandingView::advance()
{
    if (ended())
        return;
    // Still falling, or pausing before the speech: end the routine and do its remaining steps
    // here. If the picture had landed, land() returns at once.
    if (line_ < 0) {
        drop_.stop();
        land();
        talk();
    } else if (is_typing()) {
        speech_.finish();
    } else if (size_t(line_) + 1 < options_.lines.size()) {
        show_line(size_t(line_) + 1);
    } else {
        talked_out_.emit();
    }
}

} // namespace ui
