// Shows the cards, and all that stands around them, on pages.

#include "gallery/gallery.h"
#include "kit/kit.h"
#include "kit/machine/sound.h"
#include "kit/widgets/check_box.h"
#include "kit/widgets/option_list.h"
#include "kit/widgets/slider.h"
#include "kit/widgets/tabs.h"
#include "kit/widgets/text_field.h"
#include "ui/app.h"
#include "ui/card/card_back.h"
#include "ui/card/card_cloth.h"
#include "ui/card/card_detail_popup.h"
#include "ui/card/card_detail_text.h"
#include "ui/card/card_face.h"
#include "ui/card/card_tile.h"
#include "ui/card/keyword_popup.h"
#include "ui/look/character_art.h"
#include "ui/look/ember_ui.h"
#include "ui/look/fixed_digits_label.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"
#include "ui/look/ui_click_sfx.h"
#include "ui/look/ui_theme.h"

namespace {

using namespace kit;
using namespace ui;

// Pages call this before adding anything else, so the ground lies beneath their other children.
void ground(Control& page)
{
    page.add<ColorRect>(Fill{rgb(0x2a1f5c), rgb(0x14102f)}).fill();
}

/// Some cards of the data, ever others.
const battle::CardDef& some_card(int number)
{
    // The remainder wraps large numbers round, so callers can step by 7 or 13 without knowing the
    // count: of 10 cards, number 21 gives card 1. The number must not be negative and the list
    // must not be empty.
    const auto& cards = app().data->cards.cards();
    return *cards[size_t(number) % cards.size()];
}

/// As the hand and the board of a battle show them.
void hand(Control& page)
{
    ground(page);
    // Three rows of five units, 180 apart across and 122 down: unit 7 is in column 2 of row 1, at
    // (380, 142).
    for (int i = 0; i < 15; ++i) {
        CardInfo info = card_info(some_card(i * 7));
        // A unit on the board has been paid for, so its face leaves out the cost.
        info.cost = CardInfo::HIDDEN;
        info.evolved = i == 4;
        page.add<Panel>(unit_box())
            .place({20 + float(i % 5) * 180, 20 + float(i / 5) * 122, 172, 116})
            .add<CardFace>(std::move(info));
    }
    // A fan around the middle card, number 4: each step away from it lowers a card by 5 and turns
    // it by .045. Card 0 therefore lies at height 540, turned by -.18.
    for (int i = 0; i < 9; ++i) {
        const bool lifted = i == 5, usable = i != 7;
        Panel& card = page.add<Panel>(hand_card_box({.lifted = lifted, .chosen = lifted}));
        card.place({30 + float(i) * 108, 520 + std::abs(float(i) - 4) * 5, 136, 190})
            .rotation(lifted ? 0 : (float(i) - 4) * .045f);
        // Growing from the bottom edge keeps its foot in line with the hand, and the depth lifts
        // it over the neighbour it overlaps.
        if (lifted)
            card.pivot(BOTTOM_MIDDLE).scale(1.12f).depth(1);
        card.add<CardFace>(card_info(some_card(i * 13)), 1.25f).veiled(!usable);
    }
    for (int i = 0; i < 4; ++i)
        page.add<Panel>(hand_card_box())
            .place({950 + float(i % 2) * 150, 20 + float(i / 2) * 204, 136, 190})
            .add<CardBack>();
}

/// Small ones in lists, and large ones to look at.
void sizes(Control& page)
{
    ground(page);
    page.add<Panel>(card_tile_box(GOLD))
        .place({20, 20, 300, 420})
        .add<CardFace>(card_info(some_card(0)), 1.5f);
    page.add<Panel>(card_tile_box(GOLD))
        .place({340, 20, 240, 336})
        .add<CardFace>(card_info(some_card(21)), 1.4f);
    // The second argument runs through 0 to 3, so the page also shows what a tile does with 0.
    for (int i = 0; i < 18; ++i)
        page.add<CardTile>(some_card(i * 17), i % 4)
            .place({600 + float(i % 6) * 110, 20 + float(i / 6) * 146, 104, 140});
    const CharacterAnim anims[] = {CharacterAnim::IDLE, CharacterAnim::HIT, CharacterAnim::VICTORY,
                                   CharacterAnim::DEFEAT};
    // Each animation is played by another character, so the data must hold at least four.
    for (int i = 0; i < 4; ++i) {
        const battle::Character& character = *app().data->cards.characters().all()[size_t(i)];
        page.add<CharacterArt>()
            .place({20 + float(i) * 140, 450, 130, 260})
            .play(character.id, character.art, anims[i]);
    }
    // One time is full of ones and the other has none; set one above the other, they show whether
    // the digits keep their columns.
    page.add<FixedDigitsLabel>(strong_style(22)).text("1:11:08").place({600, 470, 200, 40});
    page.add<FixedDigitsLabel>(strong_style(22)).text("0:58:49").place({600, 500, 200, 40});
}

void buttons(Control& page)
{
    ground(page);
    // One look in four states from top to bottom: at rest, marked for hovering by its name, held
    // down as a toggle, and disabled.
    const auto column = [&](float x, const ButtonLook& look, const char* caption) {
        for (int i = 0; i < 4; ++i) {
            Button& button = page.add<Button>(caption, look);
            button.place({x, 40 + float(i) * 64, 0, 0}).enabled(i != 3);
            if (i == 2)
                button.toggles().down(true);
            if (i == 1)
                button.name("hover");
        }
    };
    column(40, theme().button, "設定");
    column(200, EmberUi::button(), "つづきから");
    column(400, EmberUi::danger(), "データを消す");
    column(620, EmberUi::choice(), "モンスター");
    column(800, RaisedButtonStyle::look(RaisedButtonStyle::EVOLVE, TEXT, 22, 18), "✦ 進化");
    column(960, RaisedButtonStyle::look(RaisedButtonStyle::END_TURN, TEXT, 22), "戦闘開始！");
    page.add<Panel>(EmberUi::panel()).place({40, 320, 400, 300}).add<Column>(12).add<Divider>();
    page.add<Panel>(EmberUi::bubble())
        .place({480, 320, 300, 150})
        .add<Label>("所持金 ◎136", body_style());
    page.add<Panel>(EmberUi::plain_panel()).place({800, 320, 200, 150});
    page.add<Panel>(EmberUi::inset_panel()).place({1020, 320, 200, 150});
    page.add<Banner>("お店").place({480, 500, 300, 56});
}

/// What players and events do to cards.
void looks(Control& page)
{
    ground(page);
    const auto marks = [](std::initializer_list<const char*> ids) {
        battle::MarkList list;
        for (const char* id : ids)
            list.push_back(app().data->marks.parse(id));
        return list;
    };
    const CardLook looks[] = {
        {.premium = true},
        {.ink = GOLD, .foil_ink = true},
        {.frame = CardFrame{.double_line = true, .rainbow = true}},
        {.ink = rgb(0x301020), .frame = CardFrame{.color = rgb(0x6fe0c8), .double_line = true}}};
    int place = 0;
    // Puts the same card into two grids, as a hand card on the left and as a unit on the right;
    // place counts for both. At place 6 the hand card is at (170, 230) and the unit at (790, 244).
    const auto show = [&](CardInfo info) {
        page.add<Panel>(hand_card_box())
            .place({20 + float(place % 5) * 150, 20 + float(place / 5) * 210, 136, 190})
            .add<CardFace>(info, 1.25f);
        // info is the lambda's own copy, so hiding the cost for the unit does not reach the
        // caller.
        info.cost = CardInfo::HIDDEN;
        page.add<Panel>(unit_box())
            .place({790 + float(place % 3) * 164, 20 + float(place / 3) * 112, 156, 104})
            .add<CardFace>(info);
        ++place;
    };
    for (const CardLook& look : looks) {
        // place is read before show moves it on, so each look gets a card of its own.
        CardInfo info = card_info(some_card(place));
        info.look = look;
        show(std::move(info));
    }
    CardInfo upgraded = card_info(some_card(1));
    upgraded.unlock_level = 3;
    show(upgraded);
    show(card_info(some_card(0), marks({"fused"})));
    show(card_info(some_card(2), marks({"one_shot"})));
    show(card_info(some_card(3), marks({"guardian", "atk_1", "regen_1"})));
    CardInfo evolved = card_info(some_card(0));
    evolved.evolved = 2;
    evolved.close_up = true;
    evolved.keywords.set(app().data->keywords.find("pierce"), 1);
    show(evolved);
    show(card_info(some_card(9), marks({"rarity_up"})));
}

/// A card beside its description.
void detail(Control& page)
{
    // The hand page lies behind, so the popup is seen over a busy table as in a battle.
    hand(page);
    CardInfo info =
        card_info(*app().data->cards.get_card("c_3008"),
                  {app().data->marks.parse("guardian"), app().data->marks.parse("atk_1"),
                   app().data->marks.parse("up_atk@2")});
    // Face and description are given the same marks, so they agree. The info is copied here and
    // not moved, since detail_text still reads it in the next field.
    CardEntry entry{.info = info,
                    .detail = detail_text(*info.card, {.marks = info.marks,
                                                       .statuses = {{battle::Status::POISON, 2}},
                                                       .text_size = 17})};
    entry.actions = {{.label = "進化 AP2"}};
    // Two entries at once, with level buttons asked for on the second only.
    page.add<CardDetailPopup>().open(
        {entry, {.info = card_info(some_card(0)), .level_buttons = true}});
}

void levels(Control& page)
{
    hand(page);
    CardDetailPopup& popup = page.add<CardDetailPopup>();
    popup.open({{.info = card_info(some_card(0)), .level_buttons = true}});
    // The level belongs to the entry on show, so open has to come first.
    popup.select_level(3);
}

void keywords(Control& page)
{
    hand(page);
    const battle::Keywords& all = app().data->keywords;
    KeywordMeta meta{.statuses = {{battle::Status::POISON, 2}},
                     .marks = {app().data->marks.parse("atk_1")}};
    // A status, a mark and three keywords together, so the popup has each kind to explain.
    for (const char* id : {"pierce", "barrier", "guardian"})
        meta.keywords.set(all.find(id), 2);
    page.add<KeywordPopup>().open(meta);
}

/// Every caption that has an icon.
void icons(Control& page)
{
    ground(page);
    Flow& buttons = page.add<Flow>(Vec2{10, 10});
    buttons.fill(20);
    // Captions with a changing part, such as the step or the price, stand here with a sample
    // number. A caption that gains an icon has to be added by hand.
    for (const char* caption : {"所持お守り",   "閉じる",         "やめる",
                                "ホームへ",     "ショップへ",     "ターンの初めに戻す",
                                "リセット",     "保存",           "戻る",
                                "次へ",         "スキップ",       "全部売る (◎+12)",
                                "データを消す", "決定",           "デッキに入れる",
                                "デッキを見る", "チュートリアル", "STEP 1",
                                "出撃",         "つづきから",     "カードカスタム",
                                "冒険の記憶",   "図鑑",           "クレジット",
                                "詳しく",       "ガチャ",         "印刷",
                                "宝箱",         "パック",         "地図",
                                "報酬",         "ランク",         "解除",
                                "交換",         "契約",           "検索",
                                "並べ替え",     "絞り込み",       "お気に入り",
                                "設定"}) {
        buttons.add<Button>(caption);
        buttons.add<Button>(caption, EmberUi::button());
    }
}

/// What the kit draws in the game's look.
void widgets(Control& page)
{
    ground(page);
    Tabs& tabs = page.add<Tabs>().place({40, 40, 560, 420});
    Column& settings = tabs.page("ゲーム").add<Column>(14);
    settings.add<Slider>().value(.4f).min_width(300);
    settings.add<CheckBox>("敵の攻撃を確認する").checked(true);
    settings.add<CheckBox>("派手な演出");
    settings.add<CheckBox>("演出をスキップ", CheckBox::SWITCH).checked(true);
    settings.add<OptionList>(std::vector<std::string>{"日本語", "English"}).min_width(200);
    settings.add<TextField>("名前").min_width(200);
    settings.add<ProgressBar>().value(.6f).min_size({300, 18});
    // Empty pages, here for their headings.
    tabs.page("音");
    tabs.page("画面");
    ScrollArea& area =
        page.add<Panel>(EmberUi::inset_panel()).place({640, 40, 400, 300}).add<ScrollArea>();
    // Two descriptions in one text, to give the area something to scroll.
    area.add<RichText>(detail_text(*app().data->cards.get_card("c_3008"), {.text_size = 20}) +
                       "\n" + detail_text(some_card(3)))
        .style(body_style(20));
}

// The name to ask for and the function that fills the page. A new page is not shown until it has a
// row here.
const std::vector<gallery::Entry> PAGES = {
    {"hand", hand},       {"sizes", sizes},   {"looks", looks},
    {"detail", detail},   {"levels", levels}, {"keywords", keywords},
    {"buttons", buttons}, {"icons", icons},   {"widgets", widgets}};

} // namespace

int main(int count, char** arguments)
{
    return gallery::run(count, arguments, "card_gallery", PAGES, [](Tree& tree) {
        open_sound();
        // The pages reach the data through app(), so the App is made before they are filled and
        // handed back as a shared pointer, which lets it outlive this function.
        auto shared = std::make_shared<App>(battle::BattleData::load());
        UiTheme::install();
        tree.add<UiClickSfx>();
        return shared;
    });
}
