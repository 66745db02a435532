/*
 * Builds five showcase pages out of the kit's own controls: buttons, containers, texts, inputs and
 * a menu. widget_pages() returns an Entry per page, whose function adds the page to a parent and
 * stretches it to fill. The pages do their work in build(): they lay down a background, nest rows,
 * columns or grids on it where needed, and set up sample widgets through chained calls. Headings
 * come from section(), which hands back the column that the samples are then added to.
 */
#include "gallery/kit_pages.h"
#include "kit/kit.h"
#include "kit/widgets/check_box.h"
#include "kit/widgets/option_list.h"
#include "kit/widgets/popup_menu.h"
#include "kit/widgets/slider.h"
#include "kit/widgets/tabs.h"
#include "kit/widgets/text_field.h"

namespace gallery {

using namespace kit;

namespace {

ButtonLook red_look()
{
    return ButtonLook::raised({rgb(0xd42c38), rgb(0xb01622)}, rgb(0xfff3d2), 28);
}
ButtonLook gold_look()
{
    return ButtonLook::raised({rgb(0xf0c050), rgb(0xd89a28)}, rgb(0xfff3d2), 20, 18);
}

// Returns the label so that a caller without a container around it, such as MenuPage, can place it
// itself.
Label& note(Control& parent, std::string text)
{
    return parent.add<Label>(std::move(text), TextStyle{.size = 12, .color = rgb(0xc9c4ee)});
}

/// A heading with room below it.
Column& section(Control& parent, std::string title)
{
    // The heading becomes the column's first child, so whatever the caller adds to the returned
    // column is stacked below it with a gap of 8.
    Column& column = parent.add<Column>(8);
    note(column, std::move(title));
    return column;
}

class ButtonPage : public Control {
protected:
    void build() override
    {
        // Added first so that the controls that follow lie in front of it.
        add<ColorRect>(Fill{rgb(0x2a1f5c), rgb(0x14102f)}).fill();
        auto& rows = add<Column>(22).fill(32);

        auto& states = section(rows, "normal, hover, pressed, disabled");
        for (const ButtonLook& look : {theme().button, red_look(), gold_look(), quiet_look()}) {
            auto& row = states.add<Row>(12);
            // Walks over the states by pointer into look. The list that holds the looks lives as
            // long as the outer loop, so the pointers stay valid.
            for (const ButtonLook::State* const state :
                 {&look.normal, &look.hover, &look.pressed, &look.disabled}) {
                // Each button gets a copy of the look in which the wanted state replaces the
                // normal one. That way the hover, pressed and disabled looks can be seen side by
                // side without touching a button. Four looks with four states give 16 buttons.
                ButtonLook shown = look;
                shown.normal = *state;
                row.add<Button>("戦闘開始！", shown).min_size({170, 52});
            }
        }

        auto& more = section(rows, "pictures, children, long captions, bare");
        auto& row = more.add<Row>(12);
        const Texture star = Texture::load("assets/fx/particles/star_01.png");
        row.add<Button>("進化", gold_look()).icon(star).relook([](ButtonLook& look) {
            look.icon_width = 28;
        });
        // The caption is empty because the content is made of child controls: a row with two
        // labels in different styles.
        auto& holder = row.add<Button>("", quiet_look());
        auto& inside = holder.add<Row>(10).align(CENTER);
        inside.add<Label>("セーブ 1").style({.size = 18, .weight = 800});
        inside.add<Label>("第三層 / 灯守り").style({.size = 14, .color = rgb(0xc9c4ee)});
        // A minimum height of 0 asks for no particular height, so it can follow from the number of
        // wrapped lines.
        row.add<Button>("とても長い説明の付いたボタンは折り返す", quiet_look())
            .wrap()
            .min_size({170, 0});
        row.add<Button>("とても長い説明の付いたボタン", quiet_look())
            .shrink_to(9)
            .min_size({150, 44});
        row.add<Button>("文字だけ", ButtonLook::bare({.size = 16, .color = rgb(0x8fd8ff)}));

        auto& tabs = section(rows, "one of a group");
        auto& choices = tabs.add<Row>(4);
        for (const char* name : {"音", "画面", "遊び方", "言語"})
            choices.add<Button>(name, quiet_look()).min_size({96, 36}).group(group_);
        // Called after the loop, when all four buttons have joined the group.
        group_.choose(1);
    }

private:
    static ButtonLook quiet_look()
    {
        Box box;
        box.fill = {rgb(0x37327c), rgb(0x262260)};
        box.border = 1;
        box.border_color = rgb(0x6d67a8);
        box.radius = 8;
        box.margin = {12, 6};
        return ButtonLook::quiet(box, {.size = 16, .weight = 800, .color = rgb(0xfff3d2)});
    }

    // A member rather than a local of build(), because the buttons go on using the group after
    // build() has returned.
    ButtonGroup group_;
};

class ContainerPage : public Control {
protected:
    void build() override
    {
        add<ColorRect>(Fill{rgb(0x2a1f5c), rgb(0x14102f)}).fill();
        auto& grid = add<Grid>(3, Vec2{20, 16}).fill(28);
        // Makes one titled cell of the grid and returns the panel inside it for the sample. The
        // written return type matters: without it the lambda would return the panel by value
        // instead of the one in the tree. Six calls fill two rows of three.
        const auto frame = [&](const char* title) -> Panel& {
            auto& column = section(grid, title);
            column.expand();
            return column.add<Panel>().expand();
        };
        // A small labelled panel for the containers to arrange. It is returned by reference so
        // that the caller can set expand or shrink on it; a width of 0 sets no minimum.
        const auto tile = [](Control& parent, const char* text, float width = 0) -> Panel& {
            Box box;
            box.fill = rgb(0x4a42a4);
            box.radius = 5;
            box.margin = {8, 4};
            auto& panel = parent.add<Panel>(box).min_width(width);
            panel.add<Label>(text).align(CENTER);
            return panel;
        };
        auto& row = frame("row: the middle one expands").add<Row>(8);
        // The comma operator works from left to right, so the tiles join the row in reading order.
        tile(row, "1"), tile(row, "広がる").expand(), tile(row, "3").shrink_y(CENTER),
            tile(row, "4").shrink_y(END);

        auto& column = frame("column, centred").add<Column>(8).align(CENTER);
        tile(column, "一"), tile(column, "二つ目").shrink_x(), tile(column, "三").shrink_x(END);

        auto& cells = frame("grid").add<Grid>(4, Vec2{6, 6});
        for (const char* text : {"ATK", "5", "HP", "12", "コスト", "3", "レア", "★"})
            tile(cells, text).expand();

        auto& flow = frame("flow: goes on below").add<Flow>(Vec2{6, 6});
        for (const char* text : {"貫通", "反撃2", "守護", "毒3", "堅牢", "急襲", "再生1", "衝撃波",
                                 "死霊術", "暗殺者", "全体攻撃", "鎌鼬"})
            tile(flow, text);

        auto& list = frame("scroll area, at the end").add<ScrollArea>().follows_end();
        // The lines go into a column inside the scroll area, so the area has a single child to
        // scroll.
        auto& lines = list.add<Column>(4);
        for (int i = 1; i <= 20; ++i)
            tile(lines, ("ログ " + std::to_string(i)).c_str());

        auto& sheet = frame("a sheet of 1280 × 720, and a turned clip").add<Control>().add<Sheet>();
        sheet.add<ColorRect>(Fill{rgb(0x6b3333), rgb(0x33203f)}).fill();
        sheet.add<Label>("BATTLE")
            .style({.size = 180, .font = Font::TITLE, .outline = 30})
            .place(MIDDLE, {});
        auto& turned = sheet.add<ColorRect>(rgb(0x294d6b))
                           .place(TOP_LEFT, {60, 60, 260, 200})
                           .clip()
                           .rotation(.3f);
        // Four full-width letters at size 120 take about 480, far more than the 260 wide parent,
        // so the clip has something to cut along its turned edges.
        turned.add<Label>("切り取り").style({.size = 120, .weight = 800}).place({20, 20, 0, 0});
    }
};

class TextPage : public Control {
protected:
    void build() override
    {
        add<ColorRect>(Fill{rgb(0x2a1f5c), rgb(0x14102f)}).fill();
        auto& columns = add<Row>(24).fill(32);
        auto& left = columns.add<Column>(12).expand_x();
        const char* story =
            "敵の前衛すべてに炎1。登場時、正面の敵に「3ダメージ」を与える。この効果はターンごとに一度だけ。";
        // The same story is shown five times, so that differences come from the settings: wrapped,
        // wrapped with at most two lines, shrunk down to size 8 at the least, one line with dots,
        // and wrapped with the first 22 letters showing.
        section(left, "wrapping, two lines with dots, smaller until it fits")
            .add<Label>(story)
            .wrap();
        left.add<Label>(story).wrap().ellipsis(2);
        left.add<Label>(story).shrink_to(8);
        left.add<Label>(story).ellipsis();
        left.add<Label>(story).wrap().letters(22);
        auto& bubble = left.add<Panel>();
        rich_ = &bubble.add<RichText>(
            "[b]緋竜 ホムラ[/b]\nモンスター / コスト4\nATK 5 / HP 4　[url=pierce][color=#8fd8ff]貫通[/color][/url]　[DEBUG]\n"
            "[hr color=#e9b949 height=1 width=100%]\n[color=#ffb347]登場時:[/color] 正面の敵に[font_size=20]3[/font_size]ダメージ。");
        // Adds to a text that has already been set, which shows that later lines can follow
        // without giving the whole again.
        rich_->append("[color=#c9c4ee]後から足した行[/color]");

        auto& right = columns.add<Column>(12).expand_x();
        auto& bars = section(right, "progress bars");
        // The values are 20, 45, 70 and 95 and the heights 18, 23, 28 and 33. The first bar keeps
        // its default colours. The label works out its number by the same formula as the bar, so
        // change both together.
        for (int i = 0; i < 4; ++i) {
            auto& bar =
                bars.add<ProgressBar>(100.f, float(20 + i * 25)).min_height(18 + float(i) * 5);
            if (i)
                bar.color(
                    {Color::hsv(float(i) * .22f, .6f, 1), Color::hsv(float(i) * .22f, .75f, .7f)});
            bar.add<Label>(std::to_string(20 + i * 25) + " / 100")
                .style({.size = 13, .weight = 800, .outline = 4})
                .align(CENTER)
                .fill();
        }
        auto& pictures =
            section(right, "pictures: whole, covering, stretched, own size, part, mirrored")
                .add<Row>(8);
        const Texture toucan = Texture::load("assets/sleeves/toucan.png");
        // The clip is needed for the modes in which the picture can be larger than its 90 × 90
        // panel.
        for (const Stretch stretch :
             {Stretch::FIT, Stretch::COVER, Stretch::FILL, Stretch::OWN_SIZE})
            pictures.add<Panel>(Box{.fill = rgb(0x100c2c), .radius = 5})
                .min_size({90, 90})
                .clip()
                .add<Picture>(toucan, stretch)
                .radius(5);
        pictures.add<Picture>(toucan, Stretch::COVER)
            .region({100, 100, 200, 200})
            .radius(45)
            .min_size({90, 90});
        pictures.add<Picture>(toucan, Stretch::COVER)
            .min_size({90, 90})
            .scale({-1, 1})
            .tint(rgb(0x8fd8ff) * 1.6f);
        auto& look = section(right, "opacity, tint, depth, behind the parent");
        auto& field = look.add<Control>().min_height(110);
        // The panels are 80 wide but 60 apart, so neighbours overlap by 20, and opacity falls from
        // 1 to .25. The third has a greater depth, so it also covers the fourth, which would
        // otherwise lie over it as the later one.
        for (int i = 0; i < 6; ++i)
            field.add<Panel>()
                .place({float(i) * 60, float(i % 2) * 20, 80, 70})
                .opacity(1 - float(i) * .15f)
                .depth(i == 2 ? 3 : 0)
                .add<Label>(std::to_string(i));
        auto& front = field.add<ColorRect>(rgb(0x4a42a4), 8.f).place({400, 20, 90, 70});
        // A child would normally cover its parent. This one goes behind and is shifted by -12, so
        // a strip shows at the top and left, while the next child lies in front.
        front.add<ColorRect>(rgb(0xc8202c), 8.f).place({-12, -12, 90, 70}).behind_parent();
        front.add<ColorRect>(rgb(0xe9b949), 8.f).place({50, 40, 60, 50});

        auto& copies =
            section(right, "a panel that was never shown, as a picture: whole, turned, cut")
                .add<Row>(30);
        // A local that never joins the tree. It must be complete before snapshot() is taken, and
        // it is gone when build() ends; the pictures use the texture.
        Panel card;
        card.min_size({120, 90})
            .add<Label>("写し")
            .style({.size = 30, .weight = 800, .outline = 6})
            .align(CENTER);
        const Texture copy = card.snapshot();
        copies.add<Picture>(copy).takes_room();
        copies.add<Picture>(copy).takes_room().rotation(.2f);
        copies.add<Picture>(copy, Stretch::FILL)
            .region({0, 0, copy.size().x / 2, copy.size().y})
            .min_size({60, 90});
    }

private:
    // Points to a child of the panel made in build() and is null before that. The tree owns the
    // control, so it must not be deleted through this pointer.
    RichText* rich_ = nullptr;
};

class InputPage : public Control {
protected:
    void build() override
    {
        add<ColorRect>(Fill{rgb(0x2a1f5c), rgb(0x14102f)}).fill();
        auto& columns = add<Row>(28).fill(32);
        auto& left = columns.add<Column>(18).expand_x();

        auto& marks = section(left, "check boxes and switches");
        // Both kinds go through the same three states: on, off, and on but disabled.
        for (const CheckBox::Kind kind : {CheckBox::TICK, CheckBox::SWITCH}) {
            auto& row = marks.add<Row>(24);
            row.add<CheckBox>("派手な演出", kind).checked(true);
            row.add<CheckBox>("シャカパチ", kind);
            row.add<CheckBox>("選べない", kind).checked(true).enabled(false);
        }
        auto& sliders = section(left, "sliders");
        sliders.add<Slider>().value(.7f);
        // A range from 0 to 4 in steps of 1 gives five stops; the slider above keeps its default
        // range.
        sliders.add<Slider>(0.f, 4.f, 1.f).value(1);

        auto& fields =
            section(left, "fields: empty, typed, masked, with a cross, chosen, too long");
        fields.add<TextField>("名前を入力");
        fields.add<TextField>().text("灯守りのミナ").align(CENTER);
        fields.add<TextField>().text("password").masked();
        fields.add<TextField>().text("消せる文字").clear_button();
        fields.add<TextField>()
            .text(
                "とても長い名前は入力欄の幅を越えるので、カーソルに合わせて動く。こうして末尾が見える。")
            .take_focus();
        // Takes focus so that the caret, and with it the end of the overlong text, comes into
        // view. Focus belongs to one control at a time, so no other field here asks for it.
        fields.add<OptionList>(std::vector<std::string>{"日本語", "English"});

        auto& right = columns.add<Column>(18).expand_x();
        auto& tabs = section(right, "tabs").add<Tabs>();
        // The minimum height of 150 makes this the largest page, and the frame takes its size from
        // it. A larger second or third page would take over that role.
        tabs.page("音")
            .add<Label>("この頁は一番大きいので、枠の大きさを決める。")
            .wrap()
            .min_height(150);
        tabs.page("画面").add<Label>("二つ目");
        tabs.page("遊び方").add<Label>("三つ目");

        auto& explained = section(right, "a tooltip").add<Button>("進化").shrink_x(BEGIN);
        // The button is disabled on purpose: the tooltip tells why it cannot be pressed, so it has
        // to appear on a disabled control too.
        explained.enabled(false)
            .tooltip("進化できるモンスターがいません(AP不足、手札・HP不足、または全員が超進化済み)")
            .name("hover");
    }
};

class MenuPage : public Control {
protected:
    void build() override
    {
        add<ColorRect>(Fill{rgb(0x2a1f5c), rgb(0x14102f)}).fill();
        // The page is a plain control and not a row or column, so the note needs a place of its
        // own.
        note(*this, "a menu, opened at a point").place({32, 32, 0, 0});
        auto& menu = add<PopupMenu>();
        menu.item(1, "カードを引く")
            .item(2, "APを10にする", true)
            .separator()
            .item(3, "この戦闘を終える");
        // Opened once its items are in, so the menu shows as soon as the page is built. The point
        // lies 28 below the note's top, at the same x.
        menu.open({32, 60}, 220);
    }
};

// The page type is the template argument, so the lambda needs no capture. Page must be
// constructible without arguments, and calling the entry again builds a fresh page.
template <class Page> Entry page(const char* name)
{
    return {name, [](Control& parent) { parent.add<Page>().fill(); }};
}

} // namespace

std::vector<Entry> widget_pages()
{
    return {page<ButtonPage>("buttons"), page<ContainerPage>("containers"), page<TextPage>("texts"),
            page<InputPage>("inputs"), page<MenuPage>("menus")};
}

} // namespace gallery
