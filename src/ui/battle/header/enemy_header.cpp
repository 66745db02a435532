/*
 * Lays out the enemy's name, bar and badges in one row and its chips in a second row below, and
 * fills them from what it is given. show() sets texts, bar and visibilities; show_chips() then
 * fits the chips into the width that these leave over, so it belongs after show(). Presses and
 * drops are only passed on, through signals and the DropHandler. The frame for a possible drop and
 * the damage preview are switched on and off separately from both.
 */
#include "ui/battle/header/enemy_header.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "kit/drawing/painter.h"
#include "ui/battle/board/status_aura_fx.h"
#include "ui/fx/damage_number.h"
#include "ui/look/hp_bar.h"
#include "ui/look/readable.h"
#include "ui/look/text_styles.h"

namespace ui {

using namespace kit;

namespace {

constexpr Rect TITLE{124, 8, 790, 58}, LINE{126, 73, 788, 24};
constexpr float LONGEST_NAME = 480; // the rest is the bar
constexpr Color HINT{1, .32f, .32f}, ORDER_ACCENT{.55f, .62f, 1};

ButtonLook order_look()
{
    ButtonLook look = ChipRow::look(ORDER_ACCENT);
    look.text.size = readable(look.text.size);
    return look;
}

} // namespace

EnemyHeader::EnemyHeader(DropHandler drops)
    : drops_(std::move(drops)), title_(add<Row>(14).place(TITLE)),
      name_(title_.add<Label>().style(title_style(30)).shrink_y()),
      bar_(title_.add<HpBar>(HpBar::break_color(1)).min_height(34).expand_x().shrink_y()),
      aura_(bar_.add<StatusAuraFx>()), badges_(bar_.add<StatusBadges>().fill({12, 0})),
      bars_(title_.add<Label>().style(strong_style(20)).shrink_y()), line_(add<Row>(8).place(LINE)),
      remaining_(line_.add<Label>().style(strong_style(14)).shrink_y()),
      order_(line_.add<Button>(tr("出てくる順"), order_look())),
      chips_(line_.add<ChipRow>().expand_x().shrink_y()),
      ender_(line_.add<Label>().style(strong_style(15, {1, .18f, .22f})).hide()),
      damage_(add<DamageNumber>())
{
    pointer(Pointer::TAKE);
    order_.tooltip(tr("クリックで、これから出てくる敵を順番に見る")).shrink_y();
    order_.pressed.connect(this, [this] { order_wanted.emit(); });
    tween(ender_).opacity(.35f, .45).then().opacity(1, .45).loop();
}

void EnemyHeader::show(const Hero& hero, const BattleView& view, bool animate)
{
    const BattleView::HeroView& enemy = view.enemy;
    const auto title = [&](int hp) {
        return format(tr("【%s】 HP %d/%d"), hero.name, hp, enemy.max_hp);
    };
    // The text size is fitted to the title with full HP, not the current one, so the name keeps
    // its size while HP falls from, say, 1000 to 90 and loses digits.
    name_.text(title(enemy.hp))
        .text_size(fitting_size(title(enemy.max_hp), title_style(30), LONGEST_NAME, 18));
    cursor(hero.tooltip.empty() ? Cursor::ARROW : Cursor::HAND).tooltip(hero.tooltip);
    bar_.show(enemy.hp, enemy.max_hp, enemy.bars, animate);
    // With a single bar left the count says nothing, so it shows from ×2 on, in a lighter shade of
    // the colour that goes with that count.
    bars_.visible(enemy.bars > 1);
    bars_.text(format("×%d", enemy.bars)).color(HpBar::break_color(enemy.bars).lightened(.25f));
    aura_.tell(enemy.poison, enemy.barrier);
    badges_.show_badges(hero.badges);
    remaining_.text(format(tr("残り %d体"), view.remaining));
    order_.visible(hero.others_to_come);
    show_ender(view.ender_wave, view.ender_left);
}

void EnemyHeader::show_ender(int wave, int left)
{
    // An ender that has come wins over the countdown: wave above 0 shows it as present whatever
    // left says. Otherwise left 1 reads as next turn, 2 or more as a number of turns, and with
    // both at 0 the label is hidden.
    ender_.visible(wave > 0 || left > 0);
    ender_.text(wave > 0    ? tr("☠ ゲームエンダー出現中")
                : left == 1 ? tr("☠ 次のターン ゲームエンダー")
                            : format(tr("☠ ゲームエンダーまで あと%dターン"), left));
}

void EnemyHeader::show_chips(const std::vector<Chip>& traits, const std::vector<Chip>& lasting,
                             std::vector<Chip> coming)
{
    // show() may just have changed texts and visibilities in this line, and chips_ takes what they
    // leave over. Without a layout here its width would still be the old one.
    line_.layout_now();
    const float room = chips_.size().x;
    // The order is traits, lasting, coming. `coming` is captured by reference, so each call sees
    // what the loop below has already removed.
    const auto all = [&](const std::vector<Chip>& lasting) {
        std::vector<Chip> chips = traits;
        chips.insert(chips.end(), lasting.begin(), lasting.end());
        chips.insert(chips.end(), coming.begin(), coming.end());
        return chips;
    };
    std::vector<Chip> chips = all(lasting);
    // One lasting chip cannot be folded any further, so it stays as it is even when the line is
    // too long. With three, the first becomes the sum: it keeps its colour and press action, gets
    // a general text and collects all three tooltips, one below the other.
    if (lasting.size() > 1 && ChipRow::width_of(chips) > room) {
        Chip sum = lasting.front();
        sum.text = "⚠" + tr("敵警戒度");
        for (size_t i = 1; i < lasting.size(); ++i)
            sum.tooltip += "\n" + lasting[i].tooltip;
        // Drops from the back, measuring again each time, but keeps the first coming chip even if
        // the line is still too long.
        while (coming.size() > 1 && ChipRow::width_of(all({sum})) > room)
            coming.pop_back(); // the list has them, too
        chips = all({sum});
    }
    chips_.show_chips(std::move(chips));
}

// ---- What may hit the hero

void EnemyHeader::hint(bool on)
{
    if (on == hinted_)
        return;
    hinted_ = on;
    redraw();
}

void EnemyHeader::draw(Painter& painter)
{
    if (!hinted_)
        return;
    Box frame;
    frame.fill = HINT.with_alpha(.1f);
    frame.border = 3;
    frame.border_color = HINT;
    frame.radius = 8;
    frame.glow = {HINT.with_alpha(.5f), {}, 10};
    painter.box(frame, area());
}

void EnemyHeader::show_damage_preview(const std::string& text, bool kill)
{
    damage_.tell(text);
    const Vec2 size = damage_.needed_size();
    const Rect name = name_.rect();
    // name_ is placed within title_ while damage_ is a child of the header, so the title's
    // position is added. With the title at y 8, the name's centre at 29 and a number 40 high, the
    // top is 8 + 29 - 20 = 17.
    damage_.place({title_.position().x + name.right(),
                   title_.position().y + name.center().y - size.y / 2, size.x, size.y});
    // Name and bar each have their own Tremble, so hide_damage_preview() has to stop both.
    name_fear_.shake(name_, kill ? 1 : .5f);
    bar_fear_.shake(bar_, kill ? 1 : .5f);
}

void EnemyHeader::hide_damage_preview()
{
    damage_.untell();
    name_fear_.stop();
    bar_fear_.stop();
}

// ---- The pointer

void EnemyHeader::on_input(InputEvent& event)
{
    if (event.is_press())
        clicked.emit();
}

void EnemyHeader::slam_in(const Pace& pace, double delay)
{
    // Set at once, before the delay, so that the name is not seen in its place until it lands.
    name_.scale(2.2f).opacity(0);
    pace.tween(name_).pause(delay).opacity(1, .08).scale(1, .2, BACK_OUT);
}

} // namespace ui
