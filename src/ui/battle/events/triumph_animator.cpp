/*
 * Shows what the great blows bring: words with coins and cracks for overkill, banners over the
 * board for a smash or a combo, and the breaking of a bar. Each of these coroutines ends at once
 * if the pace is hurried; otherwise it builds its controls, starts their tweens and waits on the
 * pace, often for less time than the words stay. Weak handles keep the latest words so that the
 * next ones can replace them: overkill and smash share one, combo has its own. Cracks gather in a
 * separate layer until a bar breaks or a new battle clears them.
 */
#include "ui/battle/events/triumph_animator.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "ui/app.h"
#include "ui/battle/battle_log.h"
#include "ui/battle/battle_screen.h"
#include "ui/battle/board/board_keeper.h"
#include "ui/battle/board/board_view.h"
#include "ui/battle/board_fx.h"
#include "ui/battle/header/enemy_header.h"
#include "ui/fx/break_fx.h"
#include "ui/fx/coin_shower.h"
#include "ui/fx/crack_fx.h"
#include "ui/look/hp_bar.h"
#include "ui/look/text_styles.h"

#include <algorithm>
#include <cmath>

namespace ui {

using namespace battle;
using namespace kit;

namespace {

constexpr int BIG_CRACK_FROM = 10; // overkill of the whole battle
constexpr Color GOLD_TEXT{1, .85f, .25f}, PALE_GOLD{1, .95f, .7f}, SMASH{1, .45f, .2f};
// The number of colors also caps the step in combo, so one more color allows one more step of
// growth, volume and shake.
constexpr Color COMBO_COLORS[] = {{1, .86f, .3f}, {1, .6f, .2f}, {1, .3f, .25f}, {1, .35f, .85f}};
constexpr float SMASH_SHAKE = 40, COMBO_SHAKE = 4;
constexpr double SMASH_HOLD_SEC = .9, COMBO_HOLD_SEC = .7, COMBO_WAIT_SEC = .12;
constexpr float BREAK_MAX_SPEED = 1.5f;

/// At high speed the next words come before the last ones have gone.
void replace(Weak<Control>& last, Control& next)
{
    // The words free themselves at the end of their tween, so the weak handle may already be empty
    // here.
    if (last)
        last->free();
    last = next;
}

} // namespace

// ---- Beyond the end

Task<> TriumphAnimator::overkill(int amount)
{
    if (room_.pace.hurried())
        co_return;
    BoardFx& effects = *room_.effects;
    // The headline counts this blow alone, the smaller line the whole battle; the note on the
    // limit joins once the total has reached it.
    const int total = room_.view.overkill, most = app().data->evaluation.overkill_max;
    std::string sum = format(tr("超過の合計 %d"), total);
    if (total >= most)
        sum += format(tr("  (評価の上限 %d点!)"), most);

    Column& words = room_.widgets.anim_layer->add<Column>();
    replace(words_, words);
    TextStyle style = title_style(54);
    style.color = GOLD_TEXT;
    style.outline = 12;
    words.add<Label>(format("OVERKILL +%d", amount), style).align(CENTER);
    style.size = 30;
    style.color = PALE_GOLD;
    words.add<Label>(sum, style).align(CENTER);
    words.place(Rect::around(effects.board_center() - Vec2{0, 50}, {880, 120})).scale(1.8f);
    // The words need .16 + .7 + .3 = 1.16 seconds, but the coroutine waits only .55, so a
    // following event can start while they still stand.
    effects.tween_words(words).scale(1, .16, BACK_OUT).then().pause(.7).opacity(0, .3).free();

    // Four coins a point within limits: 3 points still give 16, 10 give 40, and from 23 on it
    // stays at 90.
    CoinShower::play(effects.layer(), std::clamp(4 * amount, 16, 90));
    effects.play_sound("coin");
    if (amount >= 6)
        effects.layer().after(.16, [&effects] { effects.play_sound("coin"); });
    // One point shakes by 4.3; from 20 points on it stays at 10.
    effects.shake(4 + .3f * float(std::min(amount, 20)));
    crack_screen();
    co_await room_.pace.wait(.55);
}

Control& TriumphAnimator::crack_layer()
{
    // Made with the first crack and put before the log, so that the log lies over it. The handle
    // is weak: if the layer has gone, the next crack makes a new one.
    if (!cracks_) {
        Control& layer = room_.screen.add<Control>().fill();
        layer.to_before(*room_.widgets.log);
        cracks_ = layer;
    }
    return *cracks_;
}

void TriumphAnimator::crack_screen()
{
    BoardFx& effects = *room_.effects;
    const FxLayer layer(crack_layer(), room_.pace.speed(), room_.widgets.blow_layer);
    const Vec2 center = effects.board_center();
    // The big crack comes once until clear_cracks. With totals of 4, 9, 12 and 15 the cracks are
    // small, small, big and small again, each small one at a random place.
    if (room_.view.overkill < BIG_CRACK_FROM || big_crack_shown_) {
        CrackFx::spawn(layer, center + Vec2{random_between(-300, 300), random_between(-220, 60)},
                       false);
        effects.play_sound("crack_small");
        return;
    }
    big_crack_shown_ = true;
    CrackFx::spawn(layer, center + Vec2{random_between(-40, 40), -50}, true);
    effects.play_sound("crack_big");
    effects.shake(16);
    layer.flash(WHITE.with_alpha(.45f), 0, .25);
}

void TriumphAnimator::clear_cracks()
{
    // The layer stays and only its cracks go. With the flag reset, the next overkill can bring a
    // big crack again, as the total may still be high enough.
    big_crack_shown_ = false;
    if (cracks_)
        cracks_->free_children();
}

// ---- Several at once, or in a row

Control& TriumphAnimator::over_board() const
{
    const Rect board = room_.widgets.board->rows_rect(ROW_ENEMY_STANDBY, ROW_PLAYER_FIELD);
    // A new control for each banner, so that freeing it takes all its labels along. Callers must
    // hand it to a tween that frees it.
    return room_.widgets.anim_layer->add<Control>().place(board);
}

Label& TriumphAnimator::add_banner(Control& layer, const std::string& text, const Color& color,
                                   Vec2 room) const
{
    TextStyle style{.size = 100, .font = Font::NUMBER, .color = color, .outline_color = BLACK};
    // Measured once at size 100, then scaled by the tighter side: a text of 500 x 120 in a room of
    // 300 x 60 gets min(.6, .5), so size 50. Below 24 it does not shrink, even if it then exceeds
    // the room.
    const Vec2 natural = TextLayout(text, style).size();
    style.size = std::max(
        24.f, std::floor(100 * std::min(room.x / natural.x, room.y / std::max(1.f, natural.y))));
    style.outline = std::max(10.f, style.size / 5);
    style.shadow = {.color = BLACK.with_alpha(.6f), .offset = {6, 6}};
    Label& label = layer.add<Label>().style(style).as_typed(text);
    // Callers center the label by its size, so it must have its real one before they place it.
    label.size(label.layout().size()).opacity(0);
    return label;
}

Task<> TriumphAnimator::smash(int money)
{
    if (room_.pace.hurried())
        co_return;
    Control& layer = over_board();
    replace(words_, layer);
    const Vec2 room = layer.size();
    Label& title = add_banner(layer, "SMAAAAASH!!!!", SMASH, room * Vec2{.96f, .42f});
    // Stays null without money; the layout, the tweens and the timing below all depend on it.
    Label* sum = money > 0 ? &add_banner(layer, format("◎%d GET!!", money), GOLD_TEXT,
                                         room * Vec2{.7f, .26f})
                           : nullptr;
    const float gap = .04f * room.y;
    // Title, gap and sum are centered as one block: in a layer 500 high, a title of 200 and a sum
    // of 100 with a gap of 20 start at 90 and 310.
    const float height = title.size().y + (sum ? gap + sum->size().y : 0);
    title.position({(room.x - title.size().x) / 2, (room.y - height) / 2});
    if (sum)
        sum->position({(room.x - sum->size().x) / 2 + .08f * room.x,
                       title.position().y + title.size().y + gap});

    BoardFx& effects = *room_.effects;
    effects.shake_big(SMASH_SHAKE);
    effects.layer().flash(WHITE.with_alpha(.5f), 0, .25);
    const Pace& pace = room_.pace;
    title.scale(2.6f).rotation(radians(-14));
    pace.tween(title).opacity(1, .08).scale(1, .26, BACK_OUT).rotation(radians(-6), .26, BACK_OUT);
    if (sum) {
        sum->scale(.2f);
        pace.tween(*sum)
            .pause(.2)
            .call([&effects] { effects.play_sound("coin"); })
            .opacity(1, .1)
            .scale(1, .24, BACK_OUT);
    }
    // The hold begins when the last part has landed: the sum at .2 + .24 = .44, the title alone at
    // .26. With the fade that makes 1.64 or 1.46 seconds.
    const double seen = (sum ? .44 : .26) + SMASH_HOLD_SEC;
    effects.tween_words(layer).pause(seen).opacity(0, .3).free();
    co_await pace.wait(seen + .3);
}

Task<> TriumphAnimator::combo(event::KillCombo event)
{
    if (room_.pace.hurried())
        co_return;
    // Kept within the colors, as it becomes an index: 0 counts as 1, and 6 as 4.
    const int step = std::clamp(event.step, 1, int(std::size(COMBO_COLORS)));
    const Color color = COMBO_COLORS[step - 1];
    Control& layer = over_board();
    replace(combo_, layer);
    const Vec2 room = layer.size();
    // From .75 at step 1 to 1.2 at step 4, where the banner may fill .6 of the width.
    const float growth = .6f + .15f * float(step);
    Label& title = add_banner(layer, format("%d COMBO!!", event.count), color,
                              Vec2{.5f * room.x, .13f * room.y} * growth);
    title.position({(room.x - title.size().x) / 2, .02f * room.y});
    TextStyle small = title_style(std::max(18.f, std::floor(.045f * room.y)));
    small.color = PALE_GOLD;
    small.outline_color = BLACK;
    Label& bonus = layer.add<Label>(
        format(tr("お金+%d%%  宝箱+%d%%"), event.money_percent, event.chest_percent), small);
    bonus.align(CENTER, BEGIN)
        .place({0, title.position().y + title.size().y, room.x, 40})
        .opacity(0);

    BoardFx& effects = *room_.effects;
    Voice heard = effects.play_sound("kill_combo");
    // Added to the sound's own volume, so step 1 leaves it as it is and step 4 adds 6.
    heard.set_volume(heard.volume() + 2 * float(step - 1));
    effects.layer().flash(color.with_alpha(.1f + .07f * float(step)), 0, .3);
    // A smash shakes by 40 itself, a combo by 16 at most.
    if (!room_.playback_state.smash)
        effects.shake(COMBO_SHAKE * float(step));
    const Pace& pace = room_.pace;
    title.scale(1.8f + .3f * float(step)).rotation(radians(-10));
    pace.tween(title).opacity(1, .06).scale(1, .22, BACK_OUT).rotation(radians(-4), .22, BACK_OUT);
    pace.tween(bonus).pause(.12).opacity(1, .12);
    effects.tween_words(layer).pause(.24 + COMBO_HOLD_SEC).opacity(0, .25).free();
    // Much shorter than the banner's 1.19 seconds, so the next combo often finds it still standing
    // and replaces it through combo_.
    co_await pace.wait(COMBO_WAIT_SEC);
}

// ---- A bar

Task<> TriumphAnimator::break_bar(event::HeroBreak event)
{
    if (room_.pace.hurried())
        co_return;
    if (words_) // BREAK!! would lie over them
        room_.pace.tween(*words_).opacity(0, .1);
    BoardFx& effects = *room_.effects;
    effects.play_sound("crack_small");
    BreakFx& fx = room_.screen.add<BreakFx>(std::min(room_.pace.speed(), BREAK_MAX_SPEED));
    BreakFx::Moments moments;
    moments.slash = [this, &effects] {
        clear_cracks();
        effects.play_sound("crack_big");
        effects.shake(18);
    };
    moments.shatter = [&effects] {
        effects.play_sound("crack_big");
        effects.shake(10);
    };
    co_await fx.play(std::move(moments));
    clear_cracks(); // also when the player did not wait for the slash
    HpBar& bar = room_.widgets.enemy->bar();
    const Color color = HpBar::break_color(event.bars_left);
    effects.flash(bar, color.lightened(.4f));
    effects.float_text(format(tr("残り%d本"), event.bars_left), color.lightened(.3f),
                       bar.canvas_center());
    co_await room_.pace.wait(.25);
}

} // namespace ui
