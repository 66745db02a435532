/*
 * Takes the events of a battle one by one and turns each into a task that ends when the next may
 * begin. animate first looks for a ready-made notice, and otherwise picks the show overload for
 * the type of the event, which mostly passes it on to a helper for draws, blows, deaths, effects
 * and the like. The helpers carry state from one event to later ones, such as the effect that
 * blows come from, so the events have to arrive in their order. animate_run takes whole rows of
 * like events at once.
 */
#include "ui/battle/events/event_animator.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "ui/battle/battle_screen.h"
#include "ui/battle/board/slot_view.h"
#include "ui/battle/board_fx.h"
#include "ui/battle/event_colors.h"
#include "ui/battle/events/chest_drop.h"
#include "ui/battle/hand/grave_view.h"
#include "ui/battle/hand/hand_keeper.h"
#include "ui/battle/header/action_row.h"
#include "ui/battle/header/chest_counter.h"
#include "ui/battle/header/header_keeper.h"
#include "ui/battle/header/player_side.h"
#include "ui/battle/header/relic_bar.h"
#include "ui/battle/moves/end_turn_keeper.h"
#include "ui/battle/moves/special_keeper.h"
#include "ui/card/card_text.h"
#include "ui/card/relic_icon.h"
#include "ui/fx/special_fx.h"
#include "ui/fx/turn_banner_fx.h"
#include "ui/look/hp_bar.h"
#include "ui/look/palette.h"

#include <algorithm>

namespace ui {

using namespace battle;
using kit::Color;
using kit::Task;
using kit::Vec2;

namespace {

constexpr float SPENT_OPACITY = .35f;

} // namespace

Task<> EventAnimator::animate(const Event& event)
{
    // Done before the notice is looked up, so that it also happens when a notice takes the place
    // of the show.
    if (event.is<event::UnitAct>() || event.is<event::CardPlayed>() ||
        event.is<event::EffectTriggered>())
        deaths_.look_ahead();
    // An event with a notice does not reach its own show, so whatever that would do besides is
    // left out.
    if (const std::optional<Notice> notice = notices_.find(event))
        return tell(*notice);
    return event.visit([this](const auto& record) { return show(record); });
}

// Catches the kinds of events that have no overload of their own; they take no time. For the
// others the exact overload wins over the template.
template <class Other> Task<> EventAnimator::show(Other)
{
    co_return;
}

// The notice is taken by value, so that it lives on through the wait at the end.
Task<> EventAnimator::tell(Notice notice)
{
    BoardFx& effects = *room_.effects;
    if (!notice.sound.empty()) {
        const UnitInfo* speaker = notice.speaker;
        effects.play_sound(notice.sound, speaker ? speaker->card : nullptr,
                           speaker ? speaker->owner : Side::PLAYER);
    }
    if (notice.banner)
        effects.banner(notice.text, notice.color);
    if (notice.shake > 0)
        effects.shake(notice.shake);
    // Without a place there is no flash, pop or floating text. The text appears either as a banner
    // or at the place, never as both, and a notice with neither still takes its seconds.
    if (notice.at) {
        if (notice.flash)
            effects.flash(*notice.at, notice.color);
        if (notice.pop)
            effects.pop(*notice.at);
        if (!notice.text.empty() && !notice.banner)
            effects.float_text(notice.text, notice.color,
                               notice.at->canvas_center() + notice.offset);
    }
    co_await room_.pace.wait(notice.seconds);
}

// ---- The course of the turn

Task<> EventAnimator::show(event::TurnStart event)
{
    deaths_.forget_pictures();
    // A blow shortly before the end of the last turn gets a moment to be seen before the banner
    // covers it.
    if (just_struck())
        co_await room_.pace.wait(.25);
    // In a hurry the sound and the banner are left out, but the wait below is still asked for.
    if (!room_.pace.hurried()) {
        room_.effects->play_sound("turn_start");
        TurnBannerFx::play(room_.effects->layer(),
                           event.extra ? "EXTRA TURN!" : format("TURN %d", event.turn),
                           room_.effects->board_center(),
                           event.extra ? Color{.1f, .8f, .9f} : Color{.1f, .58f, 1});
    }
    co_await room_.pace.wait(.75);
}

bool EventAnimator::just_struck() const
{
    constexpr int NEAR = 6; // most events between are not seen
    const PlaybackState& playback = room_.playback_state;
    const EventLog& log = room_.session->log();
    // Goes back six events at most and not beyond the batch: from index 20 it looks at 19 down to
    // 14, or down to 17 if the batch begins there.
    for (int number = playback.index - 1;
         number >= std::max(playback.batch.first, playback.index - NEAR); --number)
        if (log[number].is<event::Damage>())
            return true;
    return false;
}

Task<> EventAnimator::show(event::EnemyBuffNotice)
{
    return room_.header->announce_buffs();
}

Task<> EventAnimator::show(event::CardPlayed event)
{
    casts_.change_music(*event.card);
    const bool introduced = co_await moments_.card(event.card, "play");
    // A card played with no column is explained by its text, after its introduction and before it
    // is cast.
    if (event.column < 0)
        pops_.explain(event.card->card_name, rarity_tint(event.card->rarity),
                      CardText::rich(event.card->text));
    co_await casts_.play(event, introduced);
    // Comes last, when the card has been cast. The shows for returned cards and for shuffling ask
    // was_early, so that nothing is told a second time.
    piles_.return_early(room_.playback_state.index);
}

Task<> EventAnimator::show(event::CardDrawn event)
{
    return draws_.draw(event);
}

Task<> EventAnimator::show(event::DeckTopRevealed event)
{
    return draws_.reveal_top(event);
}

Task<> EventAnimator::show(event::CardAdded event)
{
    return piles_.into_deck(*event.card, Pile::NONE);
}

Task<> EventAnimator::show(event::CardReturned event)
{
    if (!was_early(room_.playback_state.index))
        co_await piles_.into_deck(*event.card, event.from);
}

Task<> EventAnimator::show(event::DeckShuffled)
{
    if (!was_early(room_.playback_state.index))
        co_await piles_.shuffle();
}

Task<> EventAnimator::show(event::CardExiled event)
{
    return exiles_.exile_card(event);
}

Task<> EventAnimator::show(event::CardDiscarded event)
{
    GraveView& grave = room_.widgets.actions->grave();
    switch (event.reason) {
    case DiscardReason::DESTROYED:
        co_await piles_.destroy_in_hand();
        break;
    case DiscardReason::EFFECT: {
        const int number = room_.playback_state.index;
        // Only the event directly before counts. In a row of cards discarded by effects the first
        // one carries the text, while the others still flash the grave and take their time. The
        // check for 0 keeps the very first event from looking before the log.
        const event::CardDiscarded* before =
            number > 0 ? room_.event(number - 1).as<event::CardDiscarded>() : nullptr;
        room_.hand->forget_destroyed(1);
        const Notice notice{.text = before && before->reason == event.reason ? "" : tr("墓場へ"),
                            .color = BUFF_COLOR,
                            .seconds = .25,
                            .at = &grave,
                            .offset = ABOVE_ACTION,
                            .flash = true};
        co_await tell(notice);
        break;
    }
    case DiscardReason::HAND_FULL:
        room_.effects->flash(grave, DAMAGE_COLOR);
        room_.effects->float_text(format(tr("手札がいっぱい! %s は墓場へ"), event.card->card_name),
                                  DAMAGE_COLOR, places_.above_hand());
        co_await room_.pace.wait(.3);
        break;
    // Other reasons show nothing and take no time.
    default:
        break;
    }
}

Task<> EventAnimator::show(event::DevourFailed event)
{
    return exiles_.fail_to_devour(event.column);
}

Task<> EventAnimator::show(event::ApChanged event)
{
    ap_.change(event);
    co_return;
}

Task<> EventAnimator::show(event::ApBoostChanged event)
{
    return ap_.raise_boost(event);
}

// ---- Coming and going

Task<> EventAnimator::show(event::UnitSummoned event)
{
    switch (event.reason) {
    case SummonReason::NECROMANCE:
        return casts_.arrive(event.unit, tr("ネクロマンス!"), keyword_color(KeywordId::NECROMANCE));
    case SummonReason::RISE_AGAIN:
        return casts_.arrive(event.unit, tr("復活!"), CATACLYSM_COLOR);
    default:
        return casts_.arrive(event.unit);
    }
}

Task<> EventAnimator::show(event::EnemyAnnounced event)
{
    return casts_.announce(event.unit);
}

Task<> EventAnimator::show(event::EnemyAdvanced event)
{
    const UnitInfo& unit = *room_.session->log().unit(event.unit);
    // Called out only when the unit with the keyword has also changed its column; a straight
    // advance looks like that of any other unit.
    if (event.from_column != unit.column && unit.keywords.has(KeywordId::ASSAULT))
        return casts_.arrive(event.unit, tr("特攻!"), keyword_color(KeywordId::ASSAULT));
    return casts_.arrive(event.unit);
}

Task<> EventAnimator::show(event::UnitDied event)
{
    if (event.devoured)
        co_await exiles_.devour(event.unit);
    else
        co_await deaths_.die(event);
}

/// The chest is still in the air when the next event begins.
Task<> EventAnimator::show(event::ChestDropped event)
{
    // Handed to drop_chest as a callback, so it reads the number of chests when it is run, not
    // when the drop begins. In a hurry it runs at once, or the counter would stay behind.
    const auto count = [this] { room_.widgets.side->chests().show_chests(room_.view.chests); };
    if (room_.pace.hurried()) {
        count();
        co_return;
    }
    // The unit may have no slot any more; the chest then falls from the middle of the board.
    const SlotView* slot = places_.slot(event.unit);
    room_.effects->play_sound("loot_drop");
    drop_chest(*room_.widgets.anim_layer, event.rarity,
               slot ? slot->canvas_center() : room_.effects->board_center(),
               room_.widgets.side->chest_place(), room_.pace.speed(), count);
    co_await room_.pace.wait(.45);
}

Task<> EventAnimator::show(event::UnitRemoved event)
{
    deaths_.taken_off(event.unit);
    return exiles_.exile_unit(event.unit);
}

Task<> EventAnimator::show(event::Evolved event)
{
    evolutions_.change_music(event);
    // The great moment has to be over before the unit changes on the board.
    if (event.kind == EvolveKind::SUPER_EVOLVE)
        co_await moments_.card(room_.session->log().unit(event.unit)->card, "super_evolve");
    co_await evolutions_.evolve(event);
}

Task<> EventAnimator::show(event::EvolveAbility event)
{
    // Read before the first wait, so that both parts speak of the same event.
    const int number = room_.playback_state.index;
    co_await evolutions_.ability(event);
    co_await pops_.show(number);
}

// ---- Blows

/// Whom this attack strikes: the next attack damage that comes from the unit.
EventTarget EventAnimator::attack_target(int act) const
{
    const EventLog& log = room_.session->log();
    const UnitId attacker = log.unit(log[act].as<event::UnitAct>()->unit)->id;
    // Damage from other causes or other units is passed over, so an effect between act and blow
    // does no harm. With the act at 30, an effect at 31 and the unit's attack damage at 32, the
    // target is that of 32. The next act ends the search, and a default target is returned.
    for (int number = act + 1; number < room_.playback_state.batch.end; ++number) {
        const event::Damage* hit = log[number].as<event::Damage>();
        if (hit && hit->cause == DamageCause::ATTACK && hit->source_id == attacker)
            return hit->target;
        if (log[number].is<event::UnitAct>())
            break;
    }
    return {};
}

Task<> EventAnimator::show(event::UnitAct event)
{
    // Takes back the effect that an earlier event has named, before the attack is drawn.
    blows_.under_effect(nullptr);
    // Known ahead from the log, so the victory can begin with the winning attack and not just with
    // its damage.
    if (victory_.act_wins(room_.playback_state.index))
        victory_.begin(true);
    return blows_.attack(*room_.session->log().unit(event.unit),
                         attack_target(room_.playback_state.index));
}

Task<> EventAnimator::show(event::AdvanceBlocked event)
{
    return blows_.advance_blocked(event);
}

Task<> EventAnimator::show(event::Damage event)
{
    // A guarded blow ends here: it reaches neither deaths_ nor blows_, and shows no number.
    if (event.guarded) {
        const Color bar = HpBar::break_color(room_.view.enemy.bars);
        const Notice notice{tr("BREAK中 無効"), bar.lightened(.3f), .3,
                            &places_.bar(event.target.owner)};
        co_await tell(notice);
        co_return;
    }
    deaths_.struck(event);
    blows_.hit(event);
    const bool on_enemy =
        event.target.kind == EventTarget::Kind::HERO && event.target.owner == Side::ENEMY;
    // An empty bar is not enough, victory_ has to agree as well. When the winning act has been
    // seen ahead, begin has been called before, so it must bear a second call.
    if (on_enemy && event.remaining <= 0 && victory_.won()) {
        victory_.play_music();
        victory_.begin();
        victory_.shatter_bar();
    }
    co_await blows_.damage_number(event);
    // After the number of the blow itself, which the overkill adds to.
    if (on_enemy && event.overkill > 0)
        co_await triumphs_.overkill(event.overkill);
}

Task<> EventAnimator::show(event::Healed event)
{
    // A sound belongs only to units healed by a keyword; the number is shown in either case.
    if (const UnitInfo* unit = room_.session->log().unit(event.target);
        unit && event.keyword != KeywordId::NONE)
        room_.effects->play_sound("keyword_" +
                                      std::string(app().data->keywords.id_of(event.keyword)),
                                  unit->card, unit->owner);
    return blows_.heal_number(event);
}

Task<> EventAnimator::show(event::EffectTriggered event)
{
    const int number = room_.playback_state.index;
    blows_.under_effect(&event);
    co_await pops_.show(number);
    // An extra turn has a scene of its own, which takes the place of the effect's picture.
    // event.effect may be null and is tested first.
    if (event.effect && event.effect->action == Action::SKIP_ENEMY_TURN)
        co_await room_.end_turn->present_extra_turn(event.source_card, Side::PLAYER);
    else
        co_await effects_.show(number);
}

Task<> EventAnimator::show(event::EnemyBuffTriggered)
{
    blows_.under_effect(nullptr);
    return pops_.show(room_.playback_state.index);
}

Task<> EventAnimator::show(event::ContractTriggered)
{
    blows_.under_effect(nullptr);
    return pops_.show(room_.playback_state.index);
}

Task<> EventAnimator::show(event::HeroBreak event)
{
    return triumphs_.break_bar(event);
}

Task<> EventAnimator::show(event::KillCombo event)
{
    return triumphs_.combo(event);
}

// ---- Moments that take the whole screen

void EventAnimator::begin_battle()
{
    // These helpers keep something from battle to battle, which must not show up in the new one.
    moments_.clear();
    triumphs_.clear_cracks();
    victory_.clear();
}

Task<> EventAnimator::show(event::BossSkillTriggered event)
{
    return moments_.boss_skill(event);
}

Task<> EventAnimator::show(event::BossBreakSkill event)
{
    return moments_.break_skill(event);
}

Task<> EventAnimator::show(event::BossPhaseShift event)
{
    return moments_.phase_shift(event);
}

Task<> EventAnimator::show(event::CalamityTriggered event)
{
    return moments_.calamity(event);
}

Task<> EventAnimator::show(event::GameEnderAppeared event)
{
    return moments_.game_ender(event);
}

Task<> EventAnimator::show(event::GameEnderKilled event)
{
    if (room_.playback_state.smash) // one sum tells it all
        co_return;
    const int money = room_.session->plan().balance.game_ender.kill_money;
    if (const SlotView* slot = places_.slot(event.unit))
        room_.effects->float_text(format("◎+%d", money), MONEY_COLOR, slot->canvas_center());
    // No place is given, so tell shows this as a banner; the money floats on its own over the
    // slot, if there is one.
    const Notice notice{
        .text = tr("ゲームエンダー撃破!"), .color = {1, .84f, .2f}, .seconds = .6, .banner = true};
    co_await tell(notice);
}

Task<> EventAnimator::show(event::MarksDestroyed event)
{
    // May be null: then there is nothing to break or flash, and the notice is only a pause.
    kit::Control* const control = places_.control(event.target);
    if (control && !room_.pace.hurried())
        SpecialFx::mark_break(room_.effects->layer(), control->canvas_center());
    return tell({.text = tr("印破壊!"),
                 .color = {1, .85f, .35f},
                 .seconds = .25,
                 .at = control,
                 .flash = true});
}

Task<> EventAnimator::show(event::HeavenStrike)
{
    return moments_.heaven_strike();
}

Task<> EventAnimator::show(event::RelicTriggered event)
{
    if (RelicIcon* icon = room_.widgets.side->relics().icon_of(*event.relic))
        room_.effects->flash(*icon, {2.2f, 2, 1.4f});
    // Asked by the number of the event. The notice gets no flash of its own, as the icon has just
    // been lit above.
    if (!pops_.names(room_.playback_state.index)) { // what works in silence only says who it was
        const Notice notice{event.relic->relic_name, rarity_tint(event.relic->rarity), .3,
                            room_.widgets.side->relics().icon_of(*event.relic), Vec2{0, 34}};
        return tell(notice);
    }
    return pops_.show(room_.playback_state.index);
}

/// The relic that did it stays dark.
Task<> EventAnimator::show(event::HeroRevived event)
{
    BoardFx& effects = *room_.effects;
    if (RelicIcon* icon = room_.widgets.side->relics().icon_of(*event.relic)) {
        effects.flash(*icon, {2.2f, 2, 1.4f});
        icon->opacity(SPENT_OPACITY);
    }
    // Called directly, because tell would show a text either as a banner or at the bar, and here
    // there is one for each.
    effects.banner(tr("復活!"), HEAL_COLOR);
    return tell({.text = format(tr("復活 体力%d"), event.hp),
                 .color = HEAL_COLOR,
                 .seconds = .8,
                 .at = &room_.widgets.side->bar(),
                 .flash = true});
}

// ---- Special moves

Task<> EventAnimator::show(event::SpecialUsed event)
{
    return room_.special->present(*event.special);
}

Task<> EventAnimator::show(event::SpecialGaugeChanged)
{
    // The flag is cleared in any case, even if nothing is shown, so that one filling is not
    // announced later by another change of the gauge.
    const bool filled = std::exchange(room_.view.special_just_filled, false);
    if (filled && !room_.pace.hurried() && !room_.session->is_finished())
        room_.screen.start(room_.special->present_full());
    co_return;
}

Task<> EventAnimator::show(event::DiceRolled event)
{
    return chances_.roll(event);
}

Task<> EventAnimator::show(event::CoinTossed event)
{
    return chances_.toss(event);
}

// ---- Groups

Task<int> EventAnimator::animate_run(int first, int end)
{
    const EventLog& log = room_.session->log();
    // Stops at end at the latest. If already the first event does not belong, the result equals
    // first, which the tests below take as no row.
    const auto run_end = [&](const auto& belongs) {
        int number = first;
        while (number < end && belongs(log[number]))
            ++number;
        return number;
    };
    const auto drawn_for = [](DrawReason reason) {
        // The reason is captured by value, because the inner function outlives the call that makes
        // it.
        return [reason](const Event& event) {
            const event::CardDrawn* drawn = event.as<event::CardDrawn>();
            return drawn && drawn->reason == reason;
        };
    };
    if (const int dealt = run_end(drawn_for(DrawReason::INITIAL)); dealt > first) {
        co_await openings_.deal_hand(first, dealt);
        co_return dealt - first;
    }
    if (const int given = run_end(drawn_for(DrawReason::REVELATION)); given > first) {
        co_await openings_.give_revelations(first, given);
        co_return given - first;
    }
    const int milled = run_end([](const Event& event) { return event.is<event::CardMilled>(); });
    if (milled > first)
        co_await piles_.mill(first, milled);
    // Also the way out when nothing matched, as milled then equals first.
    co_return milled - first;
}

} // namespace ui
