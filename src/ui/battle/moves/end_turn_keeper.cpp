#include "ui/battle/moves/end_turn_keeper.h"

#include "base/contains.h"
#include "base/format.h"
#include "i18n/i18n.h"
#include "kit/tree/tree.h"
#include "ui/battle/battle_screen.h"
#include "ui/battle/board/drop_command.h"
#include "ui/battle/detail_texts.h"
#include "ui/battle/effect_stage.h"
#include "ui/battle/enemy_texts.h"
#include "ui/battle/hand/hand_fan.h"
#include "ui/battle/hand/hand_keeper.h"
#include "ui/battle/header/end_turn_hint.h"
#include "ui/battle/header/enemy_portrait.h"
#include "ui/battle/header/player_side.h"
#include "ui/battle/header/relic_bar.h"
#include "ui/battle/moves/command_desk.h"
#include "ui/battle/moves/drop_rules.h"
#include "ui/battle/moves/hand_drag.h"
#include "ui/card/keyword_popup.h"
#include "ui/fx/extra_turn_fx.h"
#include "ui/fx/rainbow_burst.h"
#include "ui/look/raised_button_style.h"

namespace ui {

using namespace battle;
using namespace kit;

namespace {

constexpr float TEXT_SIZE = 28, SMALLEST_TEXT = 9;
constexpr BoxShadow EMBER{rgb(0xff643c, .5f), {}, 16};
constexpr double EMBER_SEC = 1.3;
constexpr double RAINBOW_SEC = 1.6, LETHAL_SEC = .7;
constexpr Color LETHAL_FILL{.78f, .07f, .09f}, LETHAL_BRIGHT_FILL{1, .25f, .18f};
constexpr Color LETHAL_BORDER{1, .8f, .25f}, LETHAL_BRIGHT_BORDER{1, 1, .85f};
constexpr Color LETHAL_GLOW{1, .7f, .1f, .55f};
constexpr float DANGER_FAINT = .15f, DANGER_STRONG = .55f;
constexpr float ARRIVAL_SHAKE = 6;
constexpr Color FLASH_TINT{2.2f, 2, 1.6f}, ARRIVAL_TINT{2.4f, 2.4f, 2.4f};

ButtonLook red_look()
{
    ButtonLook look = RaisedButtonStyle::look(RaisedButtonStyle::END_TURN, WHITE);
    look.text.outline = 5;
    look.text.outline_color = rgb(0x4a0a10);
    return look;
}

Box lethal_box(const Color& fill, const Color& border)
{
    Box box;
    box.fill = fill;
    box.border = 4;
    box.border_color = border;
    box.radius = 8;
    box.margin = {4, 0};
    box.glow = {LETHAL_GLOW, {}, 6};
    return box;
}

} // namespace

// ---- What ending the turn would lead to

void EndTurnKeeper::look_ahead()
{
    const BattleSession& session = *room_.session;
    if (asked_ == &session && asked_at_ == session.command_count())
        return;
    asked_ = &session;
    asked_at_ = session.command_count();
    room_.outlook = session.is_finished() ? TurnOutlook{} : preview_.end_turn_outlook(session);
}

void EndTurnKeeper::refresh()
{
    show_dangers();
    room_.widgets.end_turn_button->enabled(room_.at_rest() || can_wait());
    if (room_.playback_state.playing || room_.playback_state.starting)
        return;
    look_ahead();
    ending_ = false;
    if (!room_.drops->asking() && std::exchange(wanted_, false))
        // Whoever asks for the refresh may not be done with the command that has just played.
        room_.screen.defer([this] { end_turn(); });
    room_.widgets.end_turn_hint->tell(room_.outlook.win    ? EndTurnHint::WIN
                                      : room_.outlook.lose ? EndTurnHint::LOSS
                                                           : EndTurnHint::OPEN);
    const bool extra_turn = room_.session->state().skip_enemy_phase;
    look(room_.outlook.win ? Look::LETHAL : extra_turn ? Look::EXTRA_TURN : Look::NORMAL);
    room_.widgets.end_turn_button->tooltip(tip());
}

std::string EndTurnKeeper::tip() const
{
    const BattleSession& session = *room_.session;
    if (room_.outlook.win || session.is_finished())
        return {};
    if (session.state().skip_enemy_phase)
        return tr("ターンを終えて戦闘する(敵のターンをスキップして、追加ターンへ)");
    const PlayerStats& stats = session.setup().stats;
    const int ap =
        stats.ap_gain_per_turn + session.plan().balance.ap_turn_boost_for(session.state().turn + 1);
    std::string text = format(tr("ターンを終えて戦闘する(次のターンに AP+%d / ドロー%d)"), ap,
                              stats.draw_per_turn);
    for (const std::string& danger : dangers_)
        text += "\n⚠ " + danger;
    return text;
}

// ---- What comes after the turn

std::vector<std::string> EndTurnKeeper::find_dangers() const
{
    const std::vector<EnemyBuff>& buffs = room_.session->plan().enemy_buffs;
    const int turn = room_.view.turn;
    std::vector<std::string> dangers;
    for (size_t i = 0; i < buffs.size() && dangers.empty(); ++i)
        if (buffs[i].kind == EnemyBuffKind::WARLORD && buffs[i].turn == turn &&
            !base::contains(room_.view.warlord_done, int(i)))
            dangers.push_back(format(tr("%sが召喚される"), buff_label(buffs[i])));
    for (const EnemyBuff& buff : buffs)
        if (buff.kind == EnemyBuffKind::CALAMITY && buff.turn == turn + 1)
            dangers.push_back(format(tr("天災「%s」が発動する"), buff_title(buff)));
    if (room_.view.ender_left == 1)
        dangers.push_back(tr("ゲームエンダーが現れる"));
    return dangers;
}

void EndTurnKeeper::show_dangers()
{
    std::vector<std::string> dangers;
    if (!room_.session->is_finished())
        dangers = find_dangers();
    if (dangers == dangers_)
        return;
    dangers_ = std::move(dangers);
    if (danger_pulse_)
        danger_pulse_->stop();
    Picture& picture = *room_.widgets.end_turn_danger;
    picture.texture(room_.widgets.enemy_portrait->picture())
        .opacity(DANGER_FAINT)
        .visible(!dangers_.empty());
    if (dangers_.empty())
        return;
    danger_pulse_ = tween(picture);
    danger_pulse_->opacity(DANGER_STRONG, .5, SINE_IN_OUT)
        .then()
        .opacity(DANGER_FAINT, .5, SINE_IN_OUT)
        .loop();
}

// ---- Looks

void EndTurnKeeper::look(Look look)
{
    if (look == look_)
        return;
    look_ = look;
    if (pulse_)
        pulse_->stop();
    pulse_.reset();
    Button& button = *room_.widgets.end_turn_button;
    ButtonLook next = look == Look::LETHAL       ? lethal_look()
                      : look == Look::EXTRA_TURN ? extra_turn_look()
                                                 : normal_look();
    next.text.font = Font::TITLE;
    next.text.size = TEXT_SIZE;
    button.look(next).shrink_to(SMALLEST_TEXT);
}

/// Embers glow behind it as long as it can be pressed.
ButtonLook EndTurnKeeper::normal_look()
{
    ButtonLook look = red_look();
    const auto glow = [normal = look.normal.box, hover = look.hover.box](float light) {
        for (SharedBox box : {normal, hover})
            box.edit([light](Box& box) {
                box.glow = EMBER;
                box.glow.color = EMBER.color.faded(.5f + .5f * light);
            });
    };
    glow(1);
    pulse_ = tween(*room_.widgets.end_turn_button);
    pulse_
        ->run(
            EMBER_SEC, [glow](float passed) { glow(1 - passed); }, SINE_IN_OUT)
        .then()
        .run(EMBER_SEC, glow, SINE_IN_OUT)
        .loop();
    return look;
}

/// All its boxes run through the colours of the rainbow, also while the button is locked.
ButtonLook EndTurnKeeper::extra_turn_look()
{
    ButtonLook look = RaisedButtonStyle::look(Color::hsv(0, .75f, .95f));
    look.disabled = look.normal;
    look.text.outline = 5;
    look.text.outline_color = {.15f, .05f, .25f};
    pulse_ = tween(*room_.widgets.end_turn_button);
    pulse_
        ->run(RAINBOW_SEC,
              [look](float hue) mutable {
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

ButtonLook EndTurnKeeper::lethal_look()
{
    ButtonLook look = red_look();
    look.normal = {SharedBox(lethal_box(LETHAL_FILL, LETHAL_BORDER)), {1, .97f, .8f}, WHITE};
    look.hover = {SharedBox(lethal_box({.9f, .12f, .12f}, {1, .9f, .45f})), WHITE, WHITE};
    look.pressed = look.hover_pressed = {
        SharedBox(lethal_box({.5f, .03f, .05f}, {1, .95f, .7f})), {1, .9f, .5f}, WHITE};
    look.text.outline_color = {.3f, 0, 0};
    const auto paint = [box = look.normal.box](float light) {
        SharedBox shared = box;
        shared.edit([&](Box& box) {
            box.fill = mix(LETHAL_FILL, LETHAL_BRIGHT_FILL, light);
            box.border_color = mix(LETHAL_BORDER, LETHAL_BRIGHT_BORDER, light);
            box.glow.blur = 4 + 10 * light;
        });
    };
    pulse_ = tween(*room_.widgets.end_turn_button);
    pulse_->run(LETHAL_SEC, paint, SINE_IN_OUT)
        .then()
        .run(
            LETHAL_SEC, [paint](float passed) { paint(1 - passed); }, SINE_IN_OUT)
        .loop();
    return look;
}

Task<> EndTurnKeeper::present_extra_turn(const CardDef* card, Side side)
{
    if (room_.pace.hurried())
        co_return;
    Button& button = *room_.widgets.end_turn_button;
    const FxLayer layer = room_.effects->layer();
    room_.effects->play_sound("extra_turn_slash", card, side);
    ExtraTurnFx::play(layer, button.canvas_center());
    room_.effects->shake(ARRIVAL_SHAKE);
    co_await room_.pace.wait(ExtraTurnFx::SECONDS - .15);
    if (card)
        room_.effects->play_sound(format("play_%s", name_of(card->rarity)), card, side);
    look(Look::EXTRA_TURN);
    button.own_tint(ARRIVAL_TINT);
    tween(button).own_tint(WHITE, .4);
    rainbow_burst(layer, button.canvas_center(), 2.2f * button.size().x);
    co_await room_.pace.wait(.6);
}

// ---- Ending it, by button or key

void EndTurnKeeper::end_turn()
{
    if (!room_.session || room_.session->is_finished())
        return;
    if (room_.playback_state.starting)
        return;
    if (room_.playback_state.playing) { // cards still land: as soon as they lie there
        if (can_wait() && !std::exchange(wanted_, true))
            room_.effects->play_sound("select");
        return;
    }
    const bool lethal = look_ == Look::LETHAL;
    room_.effects->play_sound(lethal ? "end_turn_lethal" : "end_turn");
    if (lethal) {
        room_.widgets.end_turn_button->own_tint(FLASH_TINT);
        tween(*room_.widgets.end_turn_button).own_tint(WHITE, .35);
    }
    room_.widgets.end_turn_hint->tell(EndTurnHint::OPEN);
    room_.widgets.end_turn_button->tooltip({}); // it would lie over the fight
    room_.details->show_hint(); // it told of a card that may be gone when the fight is over
    ending_ = true;
    room_.commands->send(BattleCommand::end_standby());
}

bool EndTurnKeeper::can_wait() const
{
    return room_.playback_state.playing && !room_.playback_state.starting && !ending_ &&
           !room_.session->is_finished();
}

void EndTurnKeeper::hear(InputEvent& event)
{
    if (event.kind == InputEvent::KEY_PRESS && event.key == Key::SPACE) {
        if (event.repeated && !tree().focused() && room_.screen.visible_in_tree()) {
            event.take(); // one press, one turn
        } else if (!event.repeated && may_end_by_key()) {
            event.take();
            end_turn();
        }
    } else if (event.is_press() && room_.hand->selected_index() >= 0) {
        const HandFan& fan = *room_.widgets.hand_fan;
        if (fan.card_at(event.point) == fan.selected())
            return;
        if (play_selected_at(event.point))
            event.take();
        else
            room_.hand->select(NO_CARD);
    }
}

bool EndTurnKeeper::may_end_by_key() const
{
    const Button& button = *room_.widgets.end_turn_button;
    return room_.session && button.visible_in_tree() && button.enabled() && !tree().dragging() &&
           !tree().focused() && !room_.hand_blocked() && !room_.widgets.keyword_popup->is_open() &&
           !room_.widgets.side->relics().keeps_text();
}

bool EndTurnKeeper::play_selected_at(Vec2 point)
{
    if (!room_.session || room_.session->is_finished() || room_.hand_blocked() || tree().dragging())
        return false;
    const CardCopyId card = room_.hand_state.selected;
    const DropCell cell = room_.hand_drag->cell_near(point);
    if (!drop_command(*room_.session, card, cell))
        return false;
    room_.hand->select(NO_CARD);
    room_.drops->play(card, cell);
    return true;
}

} // namespace ui
