/*
 * Shows the hero with a speech bubble and picks what is said. look_around, a press and the idle
 * timer in on_frame each end in say with a key; say draws a line for it, remembers it in
 * last_line_ and winds the timer up again.
 */
#include "ui/run/map_guide.h"

#include "run/map/alert_system.h"
#include "run/map/map_advisor.h"
#include "run/rules/run_figures.h"

namespace ui {

using namespace kit;

namespace {
constexpr float BUBBLE_ROOM = 120; // above the head
}

MapGuide::MapGuide(const run::RunCore& core)
    : core_(core), art_(add<CharacterArt>()), bubble_(add<SpeechBubble>(SpeechBubble::DOWN, 18.f))
{
    art_.fill({0, BUBBLE_ROOM, 0, 0});
    bubble_.place({20, BUBBLE_ROOM - 36, 266, 0}).keep(BEGIN, END);
    bubble_.hide();
    const battle::Character* hero = core.hero();
    art_.play(core.state.character_id, hero ? hero->art : nullptr);
    pointer(Pointer::TAKE).cursor(Cursor::HAND);
    every_frame(true);
}

void MapGuide::look_around()
{
    const run::RunFigures figures(core_);
    // most is at least 1 because the share of life is divided by it: 30 of 120 gives .25.
    const int hp = figures.current_hp(), most = std::max(1, figures.max_hp());
    art_.set_hp(hp, most);
    const int alert = core_.data->alert->level_of(core_.state.alert_points);
    say(run::MapAdvisor(core_.map.config->advice)
            .situation(core_.map, double(hp) / most, core_.state.money, alert));
}

void MapGuide::say(const std::string& key)
{
    const run::MapConfig::Advice& advice = core_.map.config->advice;
    const std::string line =
        run::MapAdvisor(advice).pick_line(key, base::cosmetic_random(), last_line_);
    // Set before the return for an empty line, or an idle key without lines would be tried again
    // every frame.
    idle_sec_ = advice.idle_sec;
    if (line.empty())
        return;
    last_line_ = line;
    bubble_.show();
    bubble_.say(line);
}

void MapGuide::on_frame(double seconds)
{
    idle_sec_ -= seconds;
    // The bubble stays hidden until a first line is said. Without that test the timer, which
    // starts at 0, would speak first.
    if (bubble_.visible() && idle_sec_ <= 0)
        say("idle");
}

void MapGuide::on_input(InputEvent& event)
{
    if (event.is_press())
        say("touch");
}

} // namespace ui
