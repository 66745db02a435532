/*
 * Finds the cards in the hand whose unlock level is above the one the player has seen, and plays
 * the change on their views. take_new() records the new levels at once and returns what to show;
 * play() then runs show() for one card after the other, unless the battle is hurried. The views
 * are looked up by copy just before each show, and a refresh of the hand ends the whole.
 */
#include "ui/battle/hand/unlock_reveals.h"

#include "ui/app.h"
#include "ui/battle/battle_screen.h"
#include "ui/battle/board_fx.h"
#include "ui/battle/hand/hand_fan.h"
#include "ui/battle/hand/hand_keeper.h"
#include "ui/battle/hand/hand_zone.h"
#include "ui/fx/unlock_reveal_fx.h"

namespace ui {

using namespace battle;
using namespace kit;

namespace {

constexpr Color BURNING{.45f, .75f, 1}, REBORN{.6f, .85f, 1};

} // namespace

/// Seen as soon as it is decided: whoever skips it is not shown it again.
std::vector<UnlockReveals::Reveal> UnlockReveals::take_new()
{
    std::vector<Reveal> reveals;
    if (!room_.screen.stage().run)
        return reveals;
    const BattleState& state = room_.session->state();
    for (const CardCopyId copy : state.hand) {
        const CardDef& card = *state.cards[copy].card;
        const int seen = app().unlock_level(card.id);
        if (card.unlock_level <= seen)
            continue;
        // Written inside the loop, so a second copy of the same card in this hand finds the level
        // already seen and gets no reveal of its own.
        app().unlock_levels[card.id] = card.unlock_level;
        room_.screen.unlock_seen.emit(card.id, card.unlock_level);
        reveals.push_back({copy, seen, card.unlock_level});
    }
    return reveals;
}

CardView* UnlockReveals::find(CardCopyId copy) const
{
    const HandFan& fan = room_.widgets.hand->fan();
    for (int place = fan.card_count() - 1; place >= 0; --place)
        if (fan.card(place).state().copy == copy)
            return &fan.card(place);
    return nullptr;
}

Task<> UnlockReveals::play()
{
    const std::vector<Reveal> reveals = take_new();
    if (reveals.empty())
        co_return;
    // In a hurry the levels still count as seen; just the animation is left out.
    if (!room_.pace.hurried()) {
        co_await next_frame();
        for (const Reveal& reveal : reveals)
            co_await show(reveal);
    }
    // Replaces the cards, whose faces show() had given levels by hand.
    room_.hand->refresh();
}

Task<> UnlockReveals::show(Reveal reveal)
{
    CardView* const view = find(reveal.copy);
    if (!view)
        co_return;
    // The hand may be made anew during the waits below, which would free this view, so it is
    // checked again before the second half.
    const Weak<CardView> held = *view;
    const auto say = [](CardView& card, int level) {
        CardInfo info = card.face().info();
        info.unlock_level = level;
        card.face().show_card(std::move(info));
    };
    // Back to the old level first, so that the old name is what gets measured for the flames and
    // burns.
    say(*view, reveal.before);
    const FxLayer layer = room_.effects->layer();
    const Rect name = view->face().to_canvas().bounds(view->face().name_rect());
    UnlockRevealFx& flames = layer.control().add<UnlockRevealFx>(name, layer.speed());
    const Weak<UnlockRevealFx> burning = flames;
    // Takes the second sound when the first one does not play.
    if (!room_.effects->play_sound("card_unlock").playing())
        room_.effects->play_sound("special_fire");
    // The old name turns blue and burns away; out of the flames comes the new one.
    const auto tint_name = [&face = view->face()](Color from, Color to) {
        return [&face, from, to](float progress) { face.name_tint(mix(from, to, progress)); };
    };
    // White to blue, then blue to clear, .35 seconds each at normal pace.
    co_await room_.pace.tween(view->face())
        .run(.35, tint_name(WHITE, BURNING))
        .then()
        .run(.35, tint_name(BURNING, BURNING.with_alpha(0)));
    if (burning)
        burning->flash();
    // The level changes while the name is fully clear, so the swap itself is not seen; the new
    // name then fades in.
    if (held) {
        say(*held, reveal.now);
        co_await room_.pace.tween(held->face()).run(.5, tint_name(REBORN.with_alpha(0), WHITE));
    }
    if (burning)
        burning->finish();
    co_await room_.pace.wait(.25);
}

} // namespace ui
