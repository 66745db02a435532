/*
 * Builds the player's panel once, in the constructor, and from then on only changes values in it.
 * The members are references into the widget tree, and the initializer list creates them in the
 * order the header declares them, which is also the order of the rows from top to bottom. show()
 * spreads one Player and one BattleView over labels, bar, aura, badges and portrait. show_time()
 * is fed separately and brings up the clock, which starts hidden. Presses on the settings and LOG
 * buttons leave as signals, so the owner decides what opens.
 */
#include "ui/battle/header/player_side.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "kit/widgets/color_rect.h"
#include "ui/battle/board/status_aura_fx.h"
#include "ui/battle/hand/ap_boost_label.h"
#include "ui/battle/header/chest_counter.h"
#include "ui/battle/header/detail_bubble.h"
#include "ui/battle/header/relic_bar.h"
#include "ui/battle/header/special_gauge.h"
#include "ui/battle/header/speed_button.h"
#include "ui/look/ember_ui.h"
#include "ui/look/fixed_digits_label.h"
#include "ui/look/hp_bar.h"
#include "ui/look/readable.h"
#include "ui/look/text_styles.h"

namespace ui {

using namespace kit;

namespace {

// x, y, width, height. The column above ends at 10 + 210 = 220, which leaves 6 before the window
// starts at 226; move one and the other has to follow.
constexpr Rect CHARACTER{14, 226, 326, 484};
constexpr Color LIFE_BAR{.3f, .8f, .45f};
constexpr Color LAMP_LIGHT = rgb(0xffcd82, .85f);
constexpr float HOME_LIGHT = .38f;
constexpr Color HERO_LIGHT{.8f, .76f, .86f}; // the eye shall find the enemy first

/// Around the character's window, which hides what would lie behind it.
Box side_cloth()
{
    constexpr float UNDER = 4; // the window's round corners
    Box box;
    // The cloth is drawn as a thick border around an open middle: 18 left, 230 on top, 14 right
    // and below. Each side is UNDER wider than the window's own distance from the edge.
    box.border = {CHARACTER.x + UNDER, CHARACTER.y + UNDER, 10 + UNDER, 10 + UNDER};
    box.border_color = mix(CLOTH.top, CLOTH.bottom, .35f);
    return box;
}

Box character_window()
{
    Box box;
    box.border = 2;
    box.border_color = GOLD;
    box.radius = 10;
    box.margin = 2;
    return box;
}

} // namespace

PlayerSide::PlayerSide()
    : column_(add<Column>(6).place({14, 10, 326, 210})), top_(column_.add<Row>(2)),
      turn_(top_.add<Label>().style(title_style(21)).shrink_to(15).expand_x().shrink_y()),
      chests_(top_.add<ChestCounter>()), hp_row_(column_.add<Row>(8)),
      hp_(hp_row_.add<Label>().style(strong_style(22)).expand_x()),
      time_(hp_row_.add<FixedDigitsLabel>(strong_style(16, SECOND_TEXT))),
      bar_(column_.add<HpBar>(LIFE_BAR).min_height(22)), aura_(bar_.add<StatusAuraFx>()),
      badges_(bar_.add<StatusBadges>().fill({8, 0})), special_(column_.add<SpecialGauge>()),
      draw_(add_stat()), draw_boost_(add_boost(draw_, "ターン開始時に引く枚数が+%d(お守り・遺物)")),
      ap_(add_stat()),
      ap_boost_(add_boost(ap_, "ターン開始時のAP回復が+%d(ターン経過・お守り・遺物の合計)")),
      run_(column_.add<Label>().style(body_style(14, SECOND_TEXT))),
      window_(add<Panel>(character_window())
                  .span({0, 0, 1, 1}, {CHARACTER.x, CHARACTER.y, 10, 10})
                  .clip()),
      home_(window_.add<Picture>(Texture{}, Stretch::COVER)),
      character_(window_.add<CharacterArt>().lit(LAMP_LIGHT).rests_in(HERO_LIGHT)),
      bubble_(add<DetailBubble>()), relics_(add<RelicBar>(CHARACTER.w - 12))
{
    ap_.name("ap_to_come");
    bubble_.depth(1); // a long text reaches up to the relics
    // What goes to the back last lies lowest, so the cloth ends up under this golden line.
    add<ColorRect>(GOLD).place({0, 0, 2, 2000}).to_back();
    add<Panel>(side_cloth()).fill().to_back();
    top_.add<Button>("設定", EmberUi::button(ButtonSize::SMALL, 17))
        .min_width(readable(110))
        .name("settings_button")
        .pressed.connect(this, [this] { settings_wanted.emit(); });
    time_.shrink_y().hide();
    // HOME_LIGHT is the share of brightness that stays, so the picture is darkened by 1 - .38 =
    // .62.
    home_.radius(8).tint(WHITE.darkened(1 - HOME_LIGHT));
    relics_.place({CHARACTER.x + 6, CHARACTER.y + 6, 190, 44});
    Row& buttons = add<Row>(4).place(TOP_RIGHT, {-16, CHARACTER.y + 6, 0, 34});
    buttons.add<SpeedButton>();
    buttons.add<Button>("LOG", EmberUi::button(ButtonSize::SMALL, readable(15)))
        .tooltip("戦闘ログを開く")
        .min_width(58)
        .pressed.connect(this, [this] { log_wanted.emit(); });
}

// Appends a new row to the column, so the place of the call among the initializers decides where
// the line appears. The shared minimum width lets the boosts of both rows start at the same x.
Label& PlayerSide::add_stat()
{
    return column_.add<Row>(8)
        .add<Label>()
        .style(body_style(14, SECOND_TEXT))
        .min_width(162)
        .shrink_y();
}

ApBoostLabel& PlayerSide::add_boost(Label& stat, const char* tip)
{
    // The parent of a label made by add_stat() is its row, so the boost lands to the right of the
    // text.
    return stat.parent()->add<ApBoostLabel>("BOOST+%d", tip, 15);
}

void PlayerSide::show(const Player& player, const BattleView& view, bool animate)
{
    const BattleView::HeroView& hero = view.player;
    turn_.text(format(tr("ターン %d / %d"), view.turn, player.turn_limit));
    // The keywords are joined on after formatting, so a percent sign in them is plain text.
    hp_.text(format("HP %d / %d", hero.hp, hero.max_hp) + player.keywords);
    bar_.show(hero.hp, hero.max_hp, 1, animate);
    character_.set_hp(hero.hp, hero.max_hp);
    aura_.tell(hero.poison, hero.barrier);
    badges_.show_badges(player.badges);
    draw_.text(format(tr("ターン開始時ドロー %d"), player.draw));
    draw_boost_.boost(player.draw_boost);
    ap_.text(format(tr("戦闘開始で AP+%d"), player.ap));
    ap_boost_.boost(view.ap_boost);
    // Tests whether there is money at all, not how much: 0 in a run still shows as ◎0.
    run_.text(player.money ? format(tr("デッキ %d枚  所持金 ◎%d"), player.deck, *player.money)
                           : format(tr("デッキ %d枚"), player.deck));
}

void PlayerSide::show_time(double seconds)
{
    // Negative time counts as 0. The minutes are the total, hence the % 60 once there are hours:
    // 3725 seconds give 1 and 62, shown as 1:02:05, while 125 seconds show as 02:05.
    const int64_t all = int64_t(std::max(0., seconds)), hours = all / 3600, minutes = all / 60;
    time_.show().text(hours > 0 ? format("%d:%02d:%02d", hours, minutes % 60, all % 60)
                                : format("%02d:%02d", minutes, all % 60));
}

Vec2 PlayerSide::chest_place() const
{
    // The turn label takes all spare width up to the chest counter, so its right end marks the
    // spot. The result holds only for the layout at the time of the call.
    const Rect turn = turn_.canvas_rect();
    return {turn.right() - 18, turn.center().y};
}

} // namespace ui
