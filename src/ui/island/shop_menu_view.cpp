/*
 * Lays out the island's shop over its storefront picture and passes the presses of its machines
 * and menu buttons on as signals, so that what opens next is left to whoever listens. The
 * machines, the keeper and the status lines are placed first; only then do refresh and talk run,
 * since they need the labels and the bubble. The keeper goes on talking by herself: each line
 * starts a timer for the next, and a press finishes her line or brings another. Money and counts
 * on screen change only when refresh reads the profile again.
 */
#include "ui/island/shop_menu_view.h"

#include "base/contains.h"
#include "base/format.h"
#include "base/platform.h"
#include "base/random_picks.h"
#include "i18n/i18n.h"
#include "run/map/god_floor.h"
#include "ui/look/ember_ui.h"
#include "ui/look/picture_edges.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/speech_bubble.h"
#include "ui/look/text_styles.h"

namespace ui {

using namespace kit;

namespace {

constexpr double TALK_INTERVAL = 9;
constexpr const char* KEEPER = "god_luck"; // who she really is

constexpr const char* ALWAYS[] = {
    "へいらっしゃい", "タダであげても良いのですが…努力しなくなっちゃいますから",
    "割引はありませんよ。", "ぼさっとしてる暇あるならガチャ回してください", "期待値ありますね～"};
constexpr const char* BEFORE_GOD[] = {
    "私が何者か？あなたが強くなったら教えてあげます",
    "チュートリアルに居た？もっといろんなところにいますよ。探してみて下さい"};
constexpr const char* AFTER_GOD[] = {"あら、お久しぶりです", "この小さい姿も可愛いでしょう？",
                                     "またいつでも戦いに来てください"};

std::string shop_picture(const char* name)
{
    return format("assets/ui/shop/%s.png", name);
}

/// The beach, which goes on beyond the picture.
class Beach : public Fluent<Beach> {
protected:
    void draw(Painter& painter) override
    {
        const Texture picture = Texture::load(shop_picture("storefront"));
        // Drawn first, so that the picture itself lies over whatever this paints around it.
        draw_beyond(painter, picture, area());
        painter.picture(picture, area());
    }
};

} // namespace

void ShopMenuView::build()
{
    Sheet& sheet = add<Sheet>();
    sheet.add<Beach>().fill();
    TextStyle sign = title_style(46);
    sign.color = rgb(0x3b1f2b);
    sign.outline = 0;
    sheet.add<Label>("魔物と神と古龍の島ショップ", sign)
        .shrink_to(24)
        .align(CENTER)
        .place({200, 48, 735, 92});

    add_machine(sheet, "printer", "カードプリンター", "キャラのカードを印刷する",
                {805, 345, 215, 350}, printer_pressed);
    add_machine(sheet, "gacha", "お守りガチャ", "お守りを引く", {1030, 210, 230, 485},
                gacha_pressed);
    add_keeper(sheet);

    Column& side = sheet.add<Column>(14).place({36, 290, 0, 0});
    // The signals are members of this view, so the handlers may hold them by reference; captions
    // and tooltips are only needed during the call.
    const auto button = [&](const char* caption, const char* tooltip, Signal<>& signal) {
        side.add<Button>(caption, EmberUi::button(ButtonSize::WIDE, 22))
            .min_size({240, 56})
            .tooltip(tooltip)
            .pressed.connect(this, [&signal] { signal.emit(); });
    };
    button("お守りの確認", "持っているお守りを見る・売る", charms_pressed);
    button("持っているカード", "持っているカードを見る・売る", cards_pressed);
    sheet.add<Button>("ホームへ", RaisedButtonStyle::look(RaisedButtonStyle::BACK))
        .place({36, 656, 200, 48})
        .pressed.connect(this, [this] { back_pressed.emit(); });
    if (base::is_development_build())
        add_makers_button(sheet);

    Column& status =
        sheet.add<Panel>(EmberUi::plain_panel(12)).place(TOP_RIGHT, {-16, 58, 0, 0}).add<Column>(1);
    const auto line = [&](const Color& color) {
        return &status.add<Label>("", TextStyle{.size = 17, .font = Font::NUMBER, .color = color})
                    .align(END);
    };
    money_ = line(BRIGHT_GOLD);
    cards_ = line(TEXT);
    charms_ = line(TEXT);
    refresh();
    talk();
}

/// The picture covers the whole front, and shows nothing but the machine.
void ShopMenuView::add_machine(Control& sheet, const char* picture, const char* caption,
                               const char* tooltip, const Rect& place, Signal<>& signal)
{
    // A brighter copy of the whole front lies hidden over the sheet until the pointer enters the
    // machine's button. The pivot is a share of the 1280 by 720 sheet, so that the copy grows by
    // 3% around the machine and not around the middle of the screen. The printer's centre is
    // (912.5, 520), which gives about (.71, .72).
    Picture& light = sheet.add<Picture>(shop_picture(picture), Stretch::FILL);
    light.fill()
        .pivot({place.center().x / 1280, place.center().y / 720})
        .tint({1.25f, 1.25f, 1.12f});
    light.scale(1.03f).hide();
    Button& button = sheet.add<Button>("", ButtonLook::bare()).place(place).tooltip(tooltip);
    button.cursor(Cursor::HAND).pressed.connect(this, [&signal] { signal.emit(); });
    button.pointer_entered.connect(this, [&light] { light.show(); });
    button.pointer_left.connect(this, [&light] { light.hide(); });
    TextStyle style = title_style(24);
    style.color = BRIGHT_GOLD;
    style.outline = 8;
    sheet.add<Label>(caption, style)
        .align(CENTER)
        .place({place.x - 20, place.y - 38, place.w + 40, 34});
}

void ShopMenuView::add_makers_button(Control& sheet)
{
    constexpr int GIFT = 5000;
    Button& button =
        sheet.add<Button>("開発用: ショップのお金 +5000", EmberUi::button(ButtonSize::SMALL, 15));
    button.place({260, 660, 300, 40}).opacity(.6f).name("makers");
    // Saved at once, and refreshed here because nothing else would bring the new sum to the status
    // line.
    button.pressed.connect(this, [this] {
        profile_.add_shop_money(GIFT);
        profile_.save();
        refresh();
    });
}

// ---- The keeper

void ShopMenuView::add_keeper(Control& sheet)
{
    sheet.add<Button>("", ButtonLook::bare())
        .place({520, 250, 145, 165})
        .cursor(Cursor::HAND)
        .pressed.connect(this, &ShopMenuView::press_keeper);
    bubble_ = &sheet.add<SpeechBubble>(SpeechBubble::LEFT, 17).place({668, 302, 332, 0});
    bubble_->keep(BEGIN, END); // above the printer's name, however much she says
}

void ShopMenuView::press_keeper()
{
    // The first press while she is typing only completes the line, and leaves the timer for the
    // next one as it was. Another press then brings a new line.
    if (bubble_->is_typing())
        bubble_->finish();
    else
        talk();
}

std::vector<const char*> ShopMenuView::lines() const
{
    const run::God* god = data_->run->god_floor->god(KEEPER);
    const auto& met = profile_.enemies_found;
    // Without such a god, or when it names no enemy, she counts as not yet met.
    const bool known = god && !god->enemy_id.empty() && base::contains(met, god->enemy_id);
    std::vector<const char*> lines(std::begin(ALWAYS), std::end(ALWAYS));
    if (known)
        lines.insert(lines.end(), std::begin(AFTER_GOD), std::end(AFTER_GOD));
    else
        lines.insert(lines.end(), std::begin(BEFORE_GOD), std::end(BEFORE_GOD));
    // This compares pointers, not words, which is enough because line_ was taken from these same
    // arrays. It keeps her from saying a line twice in a row. At first line_ is null and nothing
    // goes; later 6 lines are left before the god was met and 7 after, so there is always one to
    // pick.
    std::erase(lines, line_);
    return lines;
}

void ShopMenuView::talk()
{
    const std::vector<const char*> all = lines();
    line_ = base::one_of(all, base::cosmetic_random());
    bubble_->say(line_);
    after(TALK_INTERVAL, [this, now = ++said_] {
        if (now == said_)
            talk();
    });
}

void ShopMenuView::refresh()
{
    // This is public and may be called before build has made the labels. The three are made
    // together, so asking for one is enough.
    if (!money_)
        return;
    money_->text(format_named(tr("ショップのお金 ◎{money}"), {{"money", profile_.shop_money}}));
    cards_->text(
        format_named(tr("持っているカード {count}枚"), {{"count", profile_.total_cards()}}));
    charms_->text(format_named(tr("お守り {count}個"), {{"count", profile_.charm_count()}}));
}

} // namespace ui
