/*
 * Shows the gauge of the special move and turns a long press on the deck into its command. refresh
 * compares the gauge with its maximum and hands the deck an offer with title, text and times.
 * begin_hold starts the sound of holding, which cancel_hold ends; fire ends it too, then sends the
 * command. hold_back withdraws the offer without touching the gauge.
 */
#include "ui/battle/special_keeper.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "ui/battle/command_desk.h"
#include "ui/battle/deck_view.h"
#include "ui/battle/effect_stage.h"
#include "ui/card/keyword_popup.h"
#include "ui/look/palette.h"

#include <algorithm>

namespace ui {

using namespace battle;

namespace {

constexpr kit::Color GAUGE{1, .8f, .25f}, FULL_GAUGE{1, .55f, .95f};
constexpr kit::Color FULL_TEXT{1, .9f, .4f};
constexpr float FIRE_SHAKE = 10;
constexpr float FADE_SEC = .15f;

} // namespace

std::string SpecialKeeper::title() const
{
    const SpecialMove& move = room_.session->setup().special;
    return format("%s LV%d", tr(move.name), move.level);
}

void SpecialKeeper::refresh()
{
    if (!room_.session)
        return;
    const BattleWidgets& widgets = room_.widgets;
    // The maximum comes from the engine but the gauge from the view, so the bar shows the state
    // that the view has reached.
    const int full = room_.session->get_state().special_max;
    widgets.special_row->visible(full > 0);
    // Without a maximum there is no gauge: the row is hidden and the deck gets an empty offer.
    if (full <= 0) {
        widgets.deck_view->special({});
        return;
    }
    const int gauge = room_.view.special_gauge;
    // With a maximum of 10, a gauge of 9 reads 9/10 and 10 reads MAX. In a finished battle a full
    // gauge reads 10/10 and is not offered.
    const bool ready = gauge >= full && !room_.session->is_finished();
    widgets.special_label->text(ready ? tr("アーツ MAX!")
                                      : format(tr("アーツ %d/%d"), gauge, full));
    widgets.special_label->color(ready ? FULL_TEXT : TEXT);
    widgets.special_bar->max(float(full)).value(float(gauge)).color(ready ? FULL_GAUGE : GAUGE);

    const std::string text = tr(room_.session->setup().special.text);
    widgets.special_row->tooltip(
        format(tr("アーツ「%s」\n%s\n敵を倒すとたまる(戦闘が終わっても残る)"
                  "。満タンでデッキを長押しすると発動"),
               title(), text));
    const Balance::SpecialGauge& balance = room_.session->plan().balance.special_gauge;
    // At least .1 seconds, which also keeps the bounds of the clamp below in order. A hold of 0
    // becomes .1, and a tap time of .3 is then cut to .1.
    const double hold = std::max(.1, balance.hold_sec);
    // held_back_ affects only this offer; label and bar already show the full gauge.
    widgets.deck_view->special({
        .ready = ready && !held_back_,
        .title = title(),
        .text = text,
        .hold_sec = hold,
        .tap_sec = std::clamp(balance.tap_sec, 0., hold),
    });
}

void SpecialKeeper::hold_back(bool on)
{
    held_back_ = on;
    refresh();
}

void SpecialKeeper::explain(kit::Vec2 point)
{
    if (!room_.session || room_.session->setup().special.id.empty())
        return;
    const SpecialMove& move = room_.session->setup().special;
    room_.widgets.keyword_popup->open_text(
        format_named(
            tr("[b][color=#ff9af0]アーツ「{name}」 "
               "LV{level}[/color][/"
               "b]\n{text}\n\n[color=#aab0c0]敵を倒すとゲージがたまる(戦闘が終わっても残る)"
               "。満タンでデッキを長押しすると発動。階層が上がるとレベルが上がる[/color]"),
            {{"name", tr(move.name)}, {"level", move.level}, {"text", tr(move.text)}}),
        point);
}

// ---- Holding the deck down

void SpecialKeeper::begin_hold()
{
    room_.effects->play_sound("special_hold_start");
    // A voice left from an earlier hold is faded before its handle is replaced, because
    // cancel_hold reaches only the latest one.
    hold_sound_.fade_out(FADE_SEC);
    hold_sound_ = room_.effects->play_sound("special_hold");
}

void SpecialKeeper::cancel_hold()
{
    hold_sound_.fade_out(FADE_SEC);
}

void SpecialKeeper::fire()
{
    // Comes before the checks so that the sound ends even when there is no battle left to act in.
    cancel_hold();
    if (!room_.session || room_.session->is_finished())
        return;
    const BattleCommand command = BattleCommand::use_special();
    // The check decides only about sound, burst and shake. The command is sent either way, also
    // while events are playing.
    if (!room_.playback.playing && room_.session->validate(command) == CommandError::NONE) {
        room_.effects->play_sound("special_fire");
        room_.widgets.deck_view->burst();
        room_.effects->shake(FIRE_SHAKE);
    }
    room_.commands->send(command);
}

} // namespace ui
