/*
 * Keeps the end-turn button in step with the battle and carries out the wish to end the turn.
 * refresh() updates the warnings and, once nothing plays, simulates the end of the turn into
 * room_.outlook, from which hint, promise and tooltip follow. end_turn() sends the command at
 * rest; during playback it only sets wanted_, which a later refresh() turns into a deferred
 * end_turn(). hear() leads the space key to the same method. ending_ marks the playback of the
 * turn's end, so that presses during it are not kept.
 */
#include "ui/battle/moves/end_turn_keeper.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "kit/tree/tree.h"
#include "ui/battle/battle_screen.h"
#include "ui/battle/board_fx.h"
#include "ui/battle/enemy_texts.h"
#include "ui/battle/header/action_row.h"
#include "ui/battle/header/end_turn_button.h"
#include "ui/battle/header/end_turn_hint.h"
#include "ui/battle/header/enemy_portrait.h"
#include "ui/battle/header/player_side.h"
#include "ui/battle/header/relic_bar.h"
#include "ui/battle/moves/command_desk.h"
#include "ui/battle/moves/cut_scene.h"
#include "ui/battle/moves/detail_texts.h"
#include "ui/battle/moves/drop_rules.h"
#include "ui/card/keyword_popup.h"
#include "ui/fx/extra_turn_fx.h"
#include "ui/fx/rainbow_burst.h"

namespace ui {

using namespace battle;
using namespace kit;

namespace {

constexpr float ARRIVAL_SHAKE = 6;
constexpr Color FLASH_TINT{2.2f, 2, 1.6f}, ARRIVAL_TINT{2.4f, 2.4f, 2.4f};

} // namespace

// ---- What ending the turn would lead to

void EndTurnKeeper::look_ahead()
{
    const BattleSession& session = *room_.session;
    // The event count stands for the state of the battle: with the same session and the same count
    // nothing has happened since, and the simulation need not run again.
    if (asked_ == &session && asked_at_ == session.event_count())
        return;
    asked_ = &session;
    asked_at_ = session.event_count();
    // A finished battle gets an empty outlook, which also wipes a win or loss foretold earlier.
    room_.outlook = session.is_finished() ? TurnOutlook{} : preview_.end_turn_outlook(session);
}

void EndTurnKeeper::refresh()
{
    using Promise = EndTurnButton::Promise;
    EndTurnButton& button = room_.widgets.actions->end_turn();
    // Comes before tip(), which reads the dangers_ set here.
    tell_dangers();
    // Stays enabled while cards land, so that an early press reaches end_turn() and is kept.
    button.enabled(room_.at_rest() || can_wait());
    if (room_.playback_state.playing || room_.playback_state.starting)
        return;
    look_ahead();
    // exchange() stands first so that ending_ is cleared even if the room is not at rest;
    // otherwise can_wait() would go on refusing presses.
    if (std::exchange(ending_, false) && room_.at_rest())
        tree().ignore_stray_presses(); // of whoever has hurried the fight
    // While a mode is being asked, the short circuit leaves wanted_ set, and the wish lives on
    // until a later refresh.
    if (!room_.drops->asking() && std::exchange(wanted_, false))
        // Whoever asks for the refresh may not be done with the command that has just played.
        room_.screen.defer([this] { end_turn(); });
    // The first match counts: a win outranks a loss, and both outrank the enemy's guard.
    room_.widgets.end_turn_hint->tell(room_.outlook.win    ? EndTurnHint::WIN
                                      : room_.outlook.lose ? EndTurnHint::LOSS
                                      : enemy_is_guarded() ? EndTurnHint::UNHURT
                                                           : EndTurnHint::OPEN);
    button.promise(room_.outlook.win                         ? Promise::VICTORY
                   : room_.session->state().skip_enemy_phase ? Promise::EXTRA_TURN
                                                             : Promise::FIGHT);
    button.tooltip(tip());
}

bool EndTurnKeeper::enemy_is_guarded() const
{
    return room_.session->state().enemy_hero.break_guard && !room_.session->is_finished();
}

std::string EndTurnKeeper::tip() const
{
    const BattleSession& session = *room_.session;
    if (room_.outlook.win || session.is_finished())
        return {};
    if (session.state().skip_enemy_phase)
        return tr("ターンを終えて戦闘する(敵のターンをスキップして、追加ターンへ)");
    const PlayerStats& stats = session.setup().stats;
    // The boost is looked up for the coming turn: on turn 3 with a gain of 2 and a boost of 1 for
    // turn 4, the text promises AP+3.
    const int ap =
        stats.ap_gain_per_turn + session.plan().balance.ap_turn_boost_for(session.state().turn + 1);
    std::string text = format(tr("ターンを終えて戦闘する(次のターンに AP+%d / ドロー%d)"), ap,
                              stats.draw_per_turn);
    if (enemy_is_guarded())
        text += "\n⚠ " + tr(BREAK_GUARD);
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
    // Stops at the first warlord found, so several due on one turn give one line. Warlords count
    // for the current turn, calamities for the next: on turn 4 this looks for warlords of turn 4
    // that have not come and calamities of turn 5.
    for (size_t i = 0; i < buffs.size() && dangers.empty(); ++i)
        if (buffs[i].kind == EnemyBuffKind::WARLORD && buffs[i].turn == turn &&
            !room_.view.warlord_came(i))
            dangers.push_back(format(tr("%sが召喚される"), buff_label(buffs[i])));
    for (const EnemyBuff& buff : buffs)
        if (buff.kind == EnemyBuffKind::CALAMITY && buff.turn == turn + 1)
            dangers.push_back(format(tr("天災「%s」が発動する"), buff_title(buff)));
    if (room_.view.ender_left == 1)
        dangers.push_back(tr("ゲームエンダーが現れる"));
    return dangers;
}

void EndTurnKeeper::tell_dangers()
{
    std::vector<std::string> dangers;
    if (!room_.session->is_finished())
        dangers = find_dangers();
    // Refreshes are frequent and the picture changes only with the list, so an equal list ends
    // here.
    if (dangers == dangers_)
        return;
    dangers_ = std::move(dangers);
    room_.widgets.actions->end_turn().threaten(
        dangers_.empty() ? Texture{} : room_.widgets.enemy_portrait->picture());
}

// ---- Ending it, by button or key

Task<> EndTurnKeeper::present_extra_turn(const CardDef* card, Side side)
{
    // Nothing is lost by skipping: refresh() gives the button the same promise from
    // skip_enemy_phase.
    if (room_.pace.hurried())
        co_return;
    EndTurnButton& button = room_.widgets.actions->end_turn();
    const FxLayer layer = room_.effects->layer();
    room_.effects->play_sound("extra_turn_slash", card, side);
    ExtraTurnFx::play(layer, button.canvas_center());
    room_.effects->shake(ARRIVAL_SHAKE);
    // Resumes .15 s before the effect ends, so that the sound, the new colours and the burst
    // overlap its tail.
    co_await room_.pace.wait(ExtraTurnFx::SECONDS - .15);
    if (card)
        room_.effects->play_sound(format("play_%s", name_of(card->rarity)), card, side);
    // refresh() leaves the promise alone during playback, so it is set here, in time with the
    // flash.
    button.promise(EndTurnButton::Promise::EXTRA_TURN);
    button.flash(ARRIVAL_TINT, .4);
    rainbow_burst(layer, button.canvas_center(), 2.2f * button.size().x);
    co_await room_.pace.wait(.6);
}

void EndTurnKeeper::end_turn()
{
    // Checked anew because a deferred call may arrive after the battle has changed.
    if (!room_.session || room_.session->is_finished())
        return;
    if (room_.playback_state.starting)
        return;
    if (room_.playback_state.playing) { // cards still land: as soon as they lie there
        // exchange() returns true from the second press on, so the sound confirms only the first.
        // While the turn's end itself plays, can_wait() is false and the press is dropped.
        if (can_wait() && !std::exchange(wanted_, true))
            room_.effects->play_sound("select");
        return;
    }
    EndTurnButton& button = room_.widgets.actions->end_turn();
    // Read from the button, so that sound and flash match what the player saw on it.
    const bool lethal = button.promise() == EndTurnButton::Promise::VICTORY;
    room_.effects->play_sound(lethal ? "end_turn_lethal" : "end_turn");
    if (lethal)
        button.flash(FLASH_TINT, .35);
    room_.widgets.end_turn_hint->tell(EndTurnHint::OPEN);
    button.tooltip({});         // it would lie over the fight
    room_.details->show_hint(); // it told of a card that may be gone when the fight is over
    // Set before the command goes out, so that it already holds when playback starts.
    ending_ = true;
    room_.commands->send(BattleCommand::end_standby());
}

bool EndTurnKeeper::can_wait() const
{
    return room_.playback_state.playing && !room_.playback_state.starting && !ending_ &&
           !room_.session->is_finished();
}

/// The hero steps before the button when a monster evolves and when she uses her arts.
bool EndTurnKeeper::is_covered() const
{
    bool covered = false;
    room_.widgets.anim_layer->each<CutScene>([&](CutScene&) { covered = true; });
    return covered;
}

void EndTurnKeeper::hear(InputEvent& event)
{
    // Fingers tap anywhere to go on, and often once more than they need to.
    if (event.touch && event.is_press() && is_covered() &&
        room_.widgets.actions->end_turn().contains(event.point)) {
        // Taken, or the tap meant for the scene would end the turn through the button beneath it.
        event.take();
        tree().ignore_stray_presses();
        return;
    }
    if (event.kind != InputEvent::KEY_PRESS || event.key != Key::SPACE)
        return;
    // With a focused control, repeats are left to it; otherwise they are swallowed, so that a held
    // key cannot end the next turn too.
    if (event.repeated && !tree().focused() && room_.screen.visible_in_tree()) {
        event.take(); // one press, one turn
    } else if (!event.repeated && may_end_by_key() && !tree().is_stray(event)) {
        event.take();
        end_turn();
    }
}

bool EndTurnKeeper::may_end_by_key() const
{
    // An enabled button may also mean can_wait(), so the key can leave a wish just as a click
    // does. A drag, a focused control, a blocked hand or an open text keeps the key from ending
    // the turn.
    const Button& button = room_.widgets.actions->end_turn();
    return room_.session && button.visible_in_tree() && button.enabled() && !tree().dragging() &&
           !tree().focused() && !room_.hand_blocked() && !room_.widgets.keyword_popup->is_open() &&
           !room_.widgets.side->relics().keeps_text();
}

} // namespace ui
