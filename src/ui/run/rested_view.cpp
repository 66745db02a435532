/*
 * Shows a night at the camp, counts up the HP it healed, then waits for one button and returns an
 * empty answer. ask() lays everything out and starts animations that share one timetable: the view
 * fades in, the bar fills, the number pops, the button appears. The run's HP already includes the
 * healing, so the bar starts from the HP less the healed amount.
 */
#include "ui/run/rested_view.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "run/map/map_scenes.h"
#include "run/rules/run_figures.h"
#include "ui/fx/fx_layer.h"
#include "ui/look/character_art.h"
#include "ui/look/palette.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"
#include "ui/run/healing_bar.h"

#include <cmath>

namespace ui {

using namespace kit;

namespace {

constexpr float TEXTS = 484; // beside the hero
// In seconds from the start: the bar fills from .4 to 1, and the number pops as it ends.
constexpr double CAMP_SEC = .3, FILL_AT = .4, FILL_SEC = .6, POP_AT = FILL_AT + FILL_SEC;

/// Above the fire in the picture.
ParticleRecipe fire_sparks()
{
    const Texture dot = FxLayer::soft_dot();
    return {.picture = dot,
            .amount = 16,
            .lifetime = 3.2f,
            .lifetime_spread = .4f,
            .prerun = 3,
            .from = {.shape = Emission::RECT, .extents = {60, 20}},
            .direction = -90,
            .spread = 16,
            .speed = {60, 130},
            .gravity = {},
            .size = FxLayer::sizes(dot, {4, 9}),
            .color = {1, .75f, .35f},
            .color_over_life = {{0, CLEAR}, {.15f, WHITE}, {.6f, WHITE}, {1, CLEAR}},
            .blend = Blend::ADDITIVE};
}

} // namespace

Task<run::Answer> RestedView::ask(const run::Moment& now)
{
    pointer(Pointer::TAKE);
    add_camp();
    add_healing(now.as<run::Rested>()->healed);
    Button& on = add<Button>("次へ", RaisedButtonStyle::look(RaisedButtonStyle::EVOLVE, TEXT, 24));
    on.place(TOP_RIGHT, {-364, 240, 280, 60}).hide().name("on");
    // Hidden until 1.2 s, after the pop has begun, so an early press can't skip the count.
    moves(on).pause(POP_AT + .2).call([&on] { on.show(); }).opacity(1, .15).from(0);
    moves(*this).opacity(1, CAMP_SEC).from(0);
    co_await on.pressed;
    run::Answer answer;
    co_return answer;
}

void RestedView::add_camp()
{
    add<Picture>("assets/map/camp.png", Stretch::COVER).focus({.5f, 1}).fill();
    add<ColorRect>(Fill{NIGHT_SKY.with_alpha(.8f), NIGHT_SKY.with_alpha(0)}).span({0, 0, 1, .5f});
    add<Particles>(fire_sparks()).place(BOTTOM_MIDDLE, {0, -150, 0, 0});

    const battle::Character* hero = core_.hero();
    // A copy, since the longer idle motion below must not change the hero's own art.
    auto dozing = std::make_shared<battle::Portrait>();
    if (hero && hero->art)
        *dozing = *hero->art;
    dozing->motions[size_t(CharacterAnim::IDLE)].seconds = {.8, 5}; // eyes open, and shut
    CharacterArt& art = add<CharacterArt>();
    art.place(BOTTOM_LEFT, {-26, -636, 500, 700});
    art.shines(LAMPLIGHT.with_alpha(.5f)).play(core_.state.character_id, std::move(dozing));
}

void RestedView::add_healing(int healed)
{
    const run::RunFigures figures(core_);
    // At least 1, as the bar divides by it.
    const int hp = figures.current_hp(), max_hp = std::max(1, figures.max_hp());
    // One text for both: the first line stands beside the title, the second in the bar.
    const std::string lines = tr("体力を %d 回復した\nHP %d / %d");
    // Cuts the text at the first %d and at the line break: words before the number, words after
    // it, and the bar's caption. A translation must keep all three %d and the break.
    const size_t number_at = lines.find("%d"), end = lines.find('\n');

    Row& row = add<Row>(0).place({TEXTS, 33, 0, 92});
    TextStyle style = title_style(72);
    style.color = BRIGHT_GOLD;
    style.outline = 12;
    row.add<Label>("休憩", style);
    row.add<Control>().min_width(36);
    const auto add_words = [&row](const std::string& words) {
        row.add<Margin>(Sides{0, 0, 0, 8})
            .add<Label>("", strong_style(26))
            .as_typed(words)
            .align(BEGIN, END);
    };
    add_words(lines.substr(0, number_at));
    style = strong_style(46, LIFE);
    style.weight = 900;
    style.outline = 5;
    Label& number = row.add<Label>("0", style).align(CENTER, END);
    // Room for the final number from the start, so the words after it stay put while it counts.
    number.min_width(text_width(std::to_string(healed), style));
    add_words(lines.substr(number_at + 2, end - number_at - 2));

    HealingBar& bar = add<HealingBar>();
    bar.span({0, 0, 1, 0}, {TEXTS, 154, 84, -214});
    // Runs on after this method returns, so the numbers are copied and only the two widgets are
    // references. With 50 of 80 HP after healing 20, progress .5 gives 10, a caption of 40 / 80
    // and a bar from .375 to .5.
    const auto show = [=, &number, &bar, hp_line = lines.substr(end + 1)](float progress) {
        const int gained = int(std::lround(float(healed) * progress));
        number.text(std::to_string(gained));
        bar.caption().as_typed(format(hp_line, hp - healed + gained, max_hp));
        bar.show(float(hp - healed) / float(max_hp),
                 (float(hp - healed) + float(healed) * progress) / float(max_hp));
    };
    // Sets the state before the healing, which stands until FILL_AT.
    show(0);
    moves(bar).pause(FILL_AT).run(FILL_SEC, show, SINE_IN_OUT);
    moves(number).pause(POP_AT).scale(1.4f, .08, QUAD_OUT).then().scale(1, .2, BACK_OUT);
}

} // namespace ui
