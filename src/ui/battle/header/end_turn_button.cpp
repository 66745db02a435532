/*
 * Draws the end-turn button and animates its two independent layers. promise() picks one of three
 * looks, each of which starts its own endless pulse in pulse_; the pulse recolours the look's
 * shared boxes in place, without setting the look again. threaten() runs another loop in threat_,
 * which changes enemy_light_ and asks for a redraw, and draw() lays the enemy's picture over the
 * button with that strength.
 */
#include "ui/battle/header/end_turn_button.h"

#include "i18n/i18n.h"
#include "ui/look/game_cursors.h"
#include "ui/look/raised_button_style.h"

namespace ui {

using namespace kit;

namespace {

constexpr float TEXT_SIZE = 28, SMALLEST_TEXT = 9;
constexpr BoxShadow EMBER{rgb(0xff643c, .5f), {}, 16};
constexpr double EMBER_SEC = 1.3;
constexpr double RAINBOW_SEC = 1.6, VICTORY_SEC = .7;
constexpr Color VICTORY_FILL{.78f, .07f, .09f}, VICTORY_BRIGHT_FILL{1, .25f, .18f};
constexpr Color VICTORY_BORDER{1, .8f, .25f}, VICTORY_BRIGHT_BORDER{1, 1, .85f};
constexpr Color VICTORY_GLOW{1, .7f, .1f, .55f};
constexpr Color ENEMY_TINT{1, .75f, .75f};
constexpr float ENEMY_FAINT = .15f, ENEMY_STRONG = .55f;

ButtonLook red_look()
{
    ButtonLook look = RaisedButtonStyle::look(RaisedButtonStyle::END_TURN, WHITE);
    look.text.outline = 5;
    look.text.outline_color = rgb(0x4a0a10);
    return look;
}

Box victory_box(const Color& fill, const Color& border)
{
    Box box;
    box.fill = fill;
    box.border = 4;
    box.border_color = border;
    box.radius = 8;
    box.margin = {4, 0};
    box.glow = {VICTORY_GLOW, {}, 6};
    return box;
}

} // namespace

EndTurnButton::EndTurnButton()
    : Fluent(i18n::tr("戦闘開始！"),
             RaisedButtonStyle::look(RaisedButtonStyle::END_TURN, TEXT, TEXT_SIZE))
{
    min_size({190, 64}).cursor(GameCursors::SWORD).mark("no_click_sound");
}

void EndTurnButton::promise(Promise promise)
{
    // Asking for the same promise again leaves the running pulse alone, so it does not jump back
    // to its start.
    if (promise == promise_)
        return;
    promise_ = promise;
    // Has to come before the look functions, since they put their new pulse into the same field.
    if (pulse_)
        pulse_->stop();
    pulse_.reset();
    ButtonLook next = promise == Promise::VICTORY      ? victory_look()
                      : promise == Promise::EXTRA_TURN ? extra_turn_look()
                                                       : fight_look();
    // Set here for all three looks, as they would otherwise differ in font and size.
    next.text.font = Font::TITLE;
    next.text.size = TEXT_SIZE;
    look(next).shrink_to(SMALLEST_TEXT);
}

/// Embers glow behind it as long as it can be pressed.
ButtonLook EndTurnButton::fight_look()
{
    ButtonLook look = red_look();
    // The captured boxes are shared with the look that is returned, so an edit here shows on the
    // button.
    const auto glow = [normal = look.normal.box, hover = look.hover.box](float light) {
        for (SharedBox box : {normal, hover})
            box.edit([light](Box& box) {
                box.glow = EMBER;
                // The light runs from 0 to 1, the factor from .5 to 1, so the embers dim but never
                // go out.
                box.glow.color = EMBER.color.faded(.5f + .5f * light);
            });
    };
    // Starts at full light, where the first half of the loop, which falls, begins.
    glow(1);
    pulse_ = tween(*this);
    pulse_
        ->run(
            EMBER_SEC, [glow](float passed) { glow(1 - passed); }, SINE_IN_OUT)
        .then()
        .run(EMBER_SEC, glow, SINE_IN_OUT)
        .loop();
    return look;
}

/// All its boxes run through the colours of the rainbow, also while the button is locked.
ButtonLook EndTurnButton::extra_turn_look()
{
    ButtonLook look = RaisedButtonStyle::look(Color::hsv(0, .75f, .95f));
    // Shares the normal box, so painting that one below recolours the locked button too.
    look.disabled = look.normal;
    look.text.outline = 5;
    look.text.outline_color = {.15f, .05f, .25f};
    pulse_ = tween(*this);
    pulse_
        ->run(RAINBOW_SEC,
              [look](float hue) mutable {
                  // Hue 0 and hue 1 are the same red, so the loop closes without a jump.
                  const Color fill = Color::hsv(hue, .75f, .95f);
                  const auto paint = [](SharedBox& shared, const Color& color) {
                      shared.edit([&](Box& box) {
                          box.fill = color;
                          box.border_color = color.lightened(.35f);
                      });
                  };
                  paint(look.normal.box, fill);
                  paint(look.hover.box, fill.lightened(.15f));
                  paint(look.pressed.box, fill.darkened(.15f));
              })
        .loop();
    return look;
}

ButtonLook EndTurnButton::victory_look()
{
    ButtonLook look = red_look();
    look.normal = {SharedBox(victory_box(VICTORY_FILL, VICTORY_BORDER)), {1, .97f, .8f}, WHITE};
    look.hover = {SharedBox(victory_box({.9f, .12f, .12f}, {1, .9f, .45f})), WHITE, WHITE};
    look.pressed = look.hover_pressed = {
        SharedBox(victory_box({.5f, .03f, .05f}, {1, .95f, .7f})), {1, .9f, .5f}, WHITE};
    look.text.outline_color = {.3f, 0, 0};
    // Holds the normal box alone: under the pointer or pressed, the button shows steady colours.
    const auto paint = [box = look.normal.box](float light) {
        // The captured box is const in here; the copy can be edited and still refers to the same
        // box.
        SharedBox shared = box;
        shared.edit([&](Box& box) {
            box.fill = mix(VICTORY_FILL, VICTORY_BRIGHT_FILL, light);
            box.border_color = mix(VICTORY_BORDER, VICTORY_BRIGHT_BORDER, light);
            // From 4 when dark to 14 when bright.
            box.glow.blur = 4 + 10 * light;
        });
    };
    pulse_ = tween(*this);
    pulse_->run(VICTORY_SEC, paint, SINE_IN_OUT)
        .then()
        .run(
            VICTORY_SEC, [paint](float passed) { paint(1 - passed); }, SINE_IN_OUT)
        .loop();
    return look;
}

// An empty texture takes the enemy off again. The old loop is stopped first, or two of them would
// write enemy_light_ in turn.
void EndTurnButton::threaten(Texture enemy)
{
    if (threat_)
        threat_->stop();
    threat_.reset();
    enemy_ = std::move(enemy);
    redraw();
    if (!enemy_)
        return;
    const auto shine = [this](float progress) {
        // Runs from .15 to .55; halfway it is .35.
        enemy_light_ = ENEMY_FAINT + (ENEMY_STRONG - ENEMY_FAINT) * progress;
        redraw();
    };
    // Kept apart from pulse_, so a new promise does not end the threat, nor the other way round.
    threat_ = tween(*this);
    threat_->run(.5, shine, SINE_IN_OUT)
        .then()
        .run(
            .5, [shine](float progress) { shine(1 - progress); }, SINE_IN_OUT)
        .loop();
}

/// The enemy lies on the button, but below its letters.
void EndTurnButton::draw(Painter& painter)
{
    Button::draw(painter);
    if (!enemy_)
        return;
    // Shrunk by the margin of the look in use, so the picture keeps clear of the button's edge.
    const Rect room = area().shrunk(look().normal.box.get().margin);
    painter.picture(enemy_, covering(enemy_.size(), room.size()), room,
                    ENEMY_TINT.faded(enemy_light_));
    // The picture has just covered the letters that Button::draw painted, so they are drawn once
    // more on top.
    draw_caption(painter, room);
}

void EndTurnButton::flash(const Color& tint, double seconds)
{
    // The tint is there at once and then fades to white, which leaves the colours as they are.
    own_tint(tint);
    tween(*this).own_tint(WHITE, seconds);
}

} // namespace ui
