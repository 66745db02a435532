/*
 * Draws four showcase pages by hand on a Painter: shapes, boxes, text and a battle screen.
 * paint_pages() pairs a name with a drawing function for each page; the resulting Entry adds a
 * Painted control to its parent, and Painted passes its Painter on to that function when drawn.
 * Nothing is kept between draws, so places and sample values are literals or are worked out on the
 * spot. Later calls cover earlier ones, so the background comes first, and changes of transform,
 * clip or blend mode sit between save() and restore().
 */
#include "gallery/ground.h"
#include "gallery/kit_pages.h"
#include "kit/drawing/particles.h"

#include <array>

// Each page fills 1280 × 720.

namespace gallery {

using namespace kit;

namespace {

constexpr Color INK = rgb(0x17102e), CREAM = rgb(0xfff3d2), LILAC = rgb(0xc9c4ee),
                TITLE = rgb(0xffe9b0);
constexpr Color GOLD = rgb(0xe9b949), BRIGHT_GOLD = rgb(0xffe08a), ATTACK = rgb(0xff998c),
                LIFE = rgb(0x8cffa6);
constexpr BoxShadow FALLS{rgb(0x05031a, .55f), {0, 4}, 6};

// The shared panel look. Painting the box does not move what is drawn on it: callers place their
// text by hand, so a change to the margin of 12 must be matched there, as in the markup panel of
// text_page.
Box cloth(float border = 2, float radius = 8)
{
    return {.fill = {rgb(0x2c2968, .93f), rgb(0x1c194a, .93f)},
            .border = border,
            .border_color = GOLD,
            .radius = radius,
            .margin = 12,
            .shadow = FALLS};
}

void shapes_page(Painter& p)
{
    ground(p);
    caption(p, "rectangles, gradients, frames", {40, 40});
    p.rect({40, 50, 120, 70}, {rgb(0x8fd8ff), rgb(0x2a4690)}, 10);
    const Color corners[4] = {rgb(0xff998c), rgb(0xffe08a), rgb(0x8cffa6), rgb(0x8fd8ff)};
    p.gradient({180, 50, 120, 70}, corners);
    // Width and radius grow together: widths 1 to 4 with radii 0, 6, 12 and 18, so the first frame
    // has square corners.
    for (int i = 0; i < 4; i++)
        p.frame({320 + float(i) * 70, 50, 60, 70}, float(i + 1), GOLD, float(i) * 6);

    caption(p, "discs, rings, arcs", {620, 40});
    // The centres move by i * i * 4 because the radii grow too. The first two discs, at 630 and
    // 634 with radii 1 and 3, just touch at 631; from there the gaps widen. Even steps of 4 would
    // pile the larger discs up.
    for (int i = 0; i < 6; i++)
        p.disc({630 + float(i * i) * 4, 70}, 1 + float(i) * 2, CREAM);
    p.ring({800, 85}, 34, 1, CREAM);
    p.ring({800, 85}, 26, 5, GOLD);
    p.arc({890, 85}, 30, -PI / 2, 2.4f, 9, LIFE, true);
    p.arc({970, 85}, 30, 0.3f, 2.8f, 3, ATTACK);
    // The outer colour is the same orange with alpha 0, so the glow fades out without shifting
    // towards another hue.
    p.glow({1070, 85}, 50, rgb(0xff643c, .9f), rgb(0xff643c, 0));
    // The additive mode must end with restore(), or the captions and lines below would be added to
    // the background as well.
    p.save();
    p.blend(Blend::ADDITIVE);
    // The centres lie 18 from the middle and the radius is 30, so all three discs cover the
    // middle. There the channels add up to 304, 304 and 336, past 255, which gives white; where
    // two discs overlap a mixed colour shows.
    for (int i = 0; i < 3; i++)
        p.disc(Vec2{1170, 85} + Vec2::polar(float(i) * 2 * PI / 3 - PI / 2, 18), 30,
               std::array{rgb(0xd04030), rgb(0x30a050), rgb(0x3060d0)}[size_t(i)]);
    p.restore();

    caption(p, "lines: 0.5 to 12 wide, at all angles", {40, 160});
    // Start and end points step by 14 and 16, so the slope changes from line to line: the first
    // rises by 4, the third is level and the last falls by 10. The width table needs one entry per
    // pass.
    for (int i = 0; i < 8; i++)
        p.line({40, 180 + float(i) * 14}, {240, 176 + float(i) * 16},
               std::array{.5f, 1.f, 1.5f, 2.f, 3.f, 5.f, 8.f, 12.f}[size_t(i)], LILAC, i % 2 == 0);
    for (int i = 0; i < 24; i++)
        p.line(Vec2{340, 240} + Vec2::polar(float(i) * PI / 12, 14),
               Vec2{340, 240} + Vec2::polar(float(i) * PI / 12, 66), 1.5f, BRIGHT_GOLD);

    caption(p, "polylines: colour and width by point, dashes, closed", {440, 160});
    std::vector<Vec2> wave;
    std::vector<Color> colors;
    std::vector<float> widths;
    // Point, colour and width are pushed together so that the three lists stay equally long. Over
    // 41 points the hue runs once round the circle, while the width swells from 1 to 12 at i = 20
    // and shrinks back to 1.
    for (int i = 0; i <= 40; i++) {
        wave.push_back({440 + float(i) * 7, 220 + std::sin(float(i) * .4f) * 34});
        colors.push_back(Color::hsv(float(i) / 40, .7f, 1));
        widths.push_back(1 + 11 * std::sin(float(i) / 40 * PI));
    }
    p.polyline(wave, {.colors = colors, .widths = widths});
    // The same points are moved down and used again, now with a single colour and width for the
    // whole line.
    for (Vec2& point : wave)
        point.y += 60;
    p.polyline(wave, {.width = 2, .color = CREAM, .dash = 9, .dash_gap = 5});
    const Vec2 bolt[] = {{760, 180}, {790, 215}, {772, 225}, {812, 262}, {790, 270}, {830, 310}};
    // The wide translucent stroke goes first as a halo and the thin white one on top; in the other
    // order the blue would tint the white core.
    p.polyline(bolt, {.width = 12, .color = rgb(0x8fd8ff, .35f), .round_ends = true});
    p.polyline(bolt, {.width = 4, .color = WHITE, .round_ends = true});

    caption(p, "polygons, also concave, with a colour at each point", {900, 160});
    std::vector<Vec2> star;
    // Ten points, 36 degrees apart, alternate between radius 60 and 24. The inner points make the
    // outline concave, and the start at -PI / 2 puts the first tip straight up.
    for (int i = 0; i < 10; i++)
        star.push_back(Vec2{960, 240} + Vec2::polar(float(i) * PI / 5 - PI / 2, i % 2 ? 24 : 60));
    p.polygon(star, BRIGHT_GOLD);
    for (Vec2& point : star)
        point.x += 150;
    std::vector<Color> tips;
    // Uses the same parity as the radii above: even points, the outer tips, are fully clear and
    // the odd inner ones white, so the star fades out towards its tips.
    for (int i = 0; i < 10; i++)
        tips.push_back(i % 2 ? WHITE : rgb(0xf0668c, 0));
    p.polygon(star, tips);

    caption(p, "clipping, also turned", {40, 350});
    for (int i = 0; i < 3; i++) {
        p.save();
        // Moving before turning makes each tile rotate about its own centre. The clip is set after
        // both, so it is given in the tile's coordinates and turns with it; restore() lifts it
        // again for the next tile.
        p.move({110 + float(i) * 170, 440});
        p.rotate(float(i) * .3f);
        p.clip({-60, -60, 120, 120});
        p.rect({-60, -60, 120, 120}, rgb(0x3a3f62));
        // The discs overrun the clip on purpose: the first spans x from -96 to -44 and the last
        // from 44 to 96, while the clip ends at -60 and 60. The text, starting at -80, is cut in
        // the same way.
        for (int k = 0; k < 6; k++)
            p.disc({-70 + float(k) * 28, 20}, 26, Color::hsv(float(k) / 6, .6f, 1, .7f));
        p.text("切り取られる文字", {-80, -20}, {.size = 18, .weight = 800, .outline = 4});
        p.frame({-60, -60, 120, 120}, 2, GOLD);
        p.restore();
    }

    caption(p, "shadows and glows: 6, 16, 40 wide", {560, 350});
    // The first two are dark shadows dropped by half their blur, 3 and 8. The third has no offset
    // and a bright colour, which turns the same call into a glow. The rectangle comes after its
    // shadow so that it covers the middle.
    for (int i = 0; i < 3; i++) {
        const Rect rect{580 + float(i) * 150, 390, 90, 90};
        const float blur = std::array{6.f, 16.f, 40.f}[size_t(i)];
        p.shadow(
            rect, 10,
            {i == 2 ? rgb(0xff643c, .8f) : rgb(0x05031a, .9f), {0, i == 2 ? 0 : blur / 2}, blur});
        p.rect(rect, CREAM, 10);
    }
    caption(p, "the same drawing at 0.5, 1, 2", {40, 560});
    for (int i = 0; i < 3; i++) {
        p.save();
        // The move comes before the scale, so these x values are page positions and are not
        // scaled. The 130 wide box becomes 65, 130 and 260 wide, which leaves gaps of 25 and 40
        // between the copies.
        p.move({std::array{40.f, 130.f, 300.f}[size_t(i)], 580});
        p.scale({std::array{.5f, 1.f, 2.f}[size_t(i)], std::array{.5f, 1.f, 2.f}[size_t(i)]});
        p.box(cloth(1), {0, 0, 130, 44});
        p.text("鋭い文字 12", {10, 28}, {.size = 16, .weight = 800, .outline = 3});
        p.restore();
    }
}

void boxes_page(Painter& p)
{
    ground(p);
    const TextStyle label{.size = 16, .weight = 800, .color = CREAM, .outline = 4};
    // Draws a box with its caption in the middle. Text is placed by its baseline, so .36 of the
    // letter size is added to bring the letters down to the centre, 5.76 for size 16. Adding
    // box.shift lets the caption sink along with a pressed box.
    const auto button = [&](const Box& box, const Rect& rect, std::string_view text,
                            TextStyle style) {
        p.box(box, rect);
        p.text(text, rect.center() + box.shift + Vec2{0, style.size * .36f}, style, Align::CENTER);
    };
    caption(p, "raised: normal, hover, pressed, disabled", {40, 40});
    const Color hues[] = {rgb(0xc8202c), rgb(0xe0a52c), rgb(0x5a52b8), rgb(0x2a7a4a)};
    for (int row = 0; row < 4; row++) {
        const float y = 56 + float(row) * 84;
        // The other states are derived from this box, so its border has to be set before they are
        // copied from it.
        Box normal = Box::raised(hues[row], 10);
        normal.border = 1;
        normal.border_color = hues[row].lightened(.45f);
        Box pressed = normal.darkened(.15f);
        // The box drops by 3 while its shadow shrinks to an offset and blur of 1, so it seems
        // pushed towards the page.
        pressed.shift = {0, 3};
        pressed.shadow = {rgb(0x05031a, .55f), {0, 1}, 1};
        Box disabled = normal.darkened(.45f).faded(.45f);
        // One chained assignment takes away both sheen and shadow, leaving the disabled box flat.
        disabled.sheen = disabled.shadow.color.a = 0;
        TextStyle style = label;
        style.outline_color = hues[row].darkened(.75f);
        const Box states[] = {normal, normal.lightened(.15f), pressed, disabled};
        for (int i = 0; i < 4; i++)
            button(states[i], {40 + float(i) * 170, y, 150, 60}, "戦闘開始", style);
    }
    caption(p, "panels, chips, bubbles, uneven borders", {740, 40});
    p.box(cloth(), {740, 56, 240, 120});
    p.box(cloth(1, 10), {1000, 56, 240, 50});
    Box chip{.fill = rgb(0x3b3f9a), .border = 1, .border_color = rgb(0x8c90f0), .radius = 12};
    for (int i = 0; i < 3; i++)
        button(chip, {1000 + float(i) * 80, 126, 70, 24},
               std::array{"反撃2", "×2", "毒3"}[size_t(i)],
               {.size = 13, .weight = 800, .color = CREAM});
    // The border takes a width per side, and sides of width 0 get no line. This box has a single 4
    // wide edge, the next one a single 3 wide edge.
    Box left{.fill = rgb(0x1a1644, .95f),
             .border = {4, 0, 0, 0},
             .border_color = rgb(0xffb347),
             .radius = 6,
             .shadow = FALLS};
    p.box(left, {740, 196, 240, 60});
    Box bottom{.fill = rgb(0x1a1644, .95f), .border = {0, 0, 0, 3}, .border_color = GOLD};
    p.box(bottom, {1000, 196, 240, 60});
    Box chosen{.fill = rgb(0x3a3f62),
               .border = 3,
               .border_color = BRIGHT_GOLD,
               .radius = 5,
               .glow = {rgb(0xffe08a, .75f), {}, 16}};
    p.box(chosen, {740, 286, 110, 90});
    Box ember = Box::raised(rgb(0xc8202c), 10);
    ember.glow = {rgb(0xff643c, .5f), {}, 16};
    p.box(ember, {890, 290, 190, 64});

    caption(p, "nine-patches at many sizes", {40, 420});
    const Texture ornate = Texture::load("assets/ui/storybook/panel_ornate.png"),
                  plain = Texture::load("assets/ui/storybook/btn_standard_normal.png");
    // The same patch is drawn large, small and narrow. With 26 kept at either side the two edges
    // need 52, so the third box, 40 wide, shows what happens when they do not fit next to each
    // other.
    p.box(Box::nine_patch(ornate, 26, 26), {40, 436, 260, 200});
    p.box(Box::nine_patch(ornate, 26, 26), {320, 436, 120, 80});
    p.box(Box::nine_patch(ornate, 26, 26), {320, 536, 40, 100});
    p.box(Box::nine_patch(plain, 18, 18), {460, 436, 160, 56});
    Box bright = Box::nine_patch(plain, 18, 18);
    // A tint above 1 lightens the picture, where an ordinary tint can only darken it.
    bright.tint = WHITE * 1.8f;
    p.box(bright, {460, 506, 160, 56});

    caption(p, "bars", {740, 420});
    for (int i = 0; i < 4; i++) {
        const Rect bar{740, 436 + float(i) * 44, 400, 32};
        p.box({.fill = rgb(0x7a4a22), .border = 1.5f, .border_color = BRIGHT_GOLD, .radius = 7},
              bar);
        p.frame(bar.shrunk(1.5f), 2, INK, 5.5f);
        const Color hue =
            std::array{rgb(0xf0dc50), rgb(0x4cc070), rgb(0xe85050), rgb(0x57d9dc)}[size_t(i)];
        p.rect({bar.x + 3.5f, bar.y + 3.5f, 320 - float(i) * 90, bar.h - 7},
               {hue.lightened(.25f), hue.darkened(.2f)}, 4);
    }
}

void text_page(Painter& p)
{
    ground(p);
    caption(p, "sizes and weights", {40, 40});
    float y = 62;
    // The first element has to name std::pair: the type of the list is deduced from it, and the
    // bare braces that follow could not supply one.
    for (const auto& [size, weight] : {std::pair{12.f, 500},
                                       {13.f, 800},
                                       {14.f, 500},
                                       {16.f, 800},
                                       {18.f, 800},
                                       {19.f, 900},
                                       {22.f, 800},
                                       {36.f, 800}}) {
        p.text("灯龍狐 ATK 5 / HP 4 《貫通》★☆◆ ☑☐⚔", {40, y},
               {.size = size, .weight = weight, .color = CREAM});
        // Rows advance with the letter size: from 62 the second baseline is at 62 + 18 + 4 = 84.
        // After the last row y is 319, just above the next caption at 330, so another row would
        // need the rest moved.
        y += size * 1.5f + 4;
    }
    caption(p, "outlines 3, 5, 6, 8 and shadows", {40, 330});
    // The remainder picks the column and the whole-number division the row, so i = 3 lands at 300,
    // 410.
    for (int i = 0; i < 4; i++)
        p.text("名前 戦闘 123", {40 + float(i % 2) * 260, 364 + float(i / 2) * 46},
               {.size = 30,
                .weight = 800,
                .color = CREAM,
                .outline = std::array{3.f, 5.f, 6.f, 8.f}[size_t(i)]});
    p.text("【梟の王】ルミンテイル", {40, 464},
           {.size = 30,
            .font = Font::TITLE,
            .color = TITLE,
            .outline = 6,
            .shadow = {rgb(0x05031a, .8f), {0, 5}, 8}});
    p.text("光る影", {440, 464},
           {.size = 30,
            .weight = 900,
            .color = rgb(0x7fb0ff),
            .outline = 4,
            .shadow = {rgb(0x3f7fff, .8f), {}, 10, 8}});

    const char* story = "敵の前衛すべてに炎1。登場時、正面の敵に「3ダメージ」を与える。Each word "
                        "stays whole, but unbelievablylongwordsbreak.";
    const Rect columns[] = {{640, 56, 180, 0}, {850, 56, 180, 0}, {1060, 56, 180, 0}};
    // All three flows have the same width, so differences between the columns come from the
    // wrapping, alignment and line limit.
    const TextFlow flows[] = {{.width = 180, .wrap = Wrap::ANYWHERE},
                              {.width = 180, .wrap = Wrap::PHRASES},
                              {.width = 180,
                               .wrap = Wrap::ANYWHERE,
                               .align = Align::CENTER,
                               .max_lines = 3,
                               .ellipsis = true}};
    const char* names[] = {"between any letters", "between phrases", "3 lines, centred, dots"};
    for (size_t i = 0; i < 3; i++) {
        caption(p, names[i], {columns[i].x, 40});
        // The layout is made before anything is drawn because its measured height sizes the dark
        // backing. A layout is placed by its top left corner, unlike a plain string, so both use y
        // = 50.
        const TextLayout text(story, {.size = 14, .color = CREAM}, flows[i]);
        p.rect({columns[i].x, 50, 180, text.size().y}, rgb(0, .25f));
        p.text(text, {columns[i].x, 50});
    }
    caption(p, "markup", {640, 290});
    const TextStyle plain{.size = 14, .color = CREAM},
        bold{.size = 18, .weight = 800, .color = CREAM};
    // Adjacent literals join into one string, so the closing font_size tag, split over two of
    // them, reaches the parser whole.
    const char* markup = "[b]緋竜 ホムラ[/b]\nモンスター / [i]コスト[/i]4 / [u]レジェンド[/u]\nATK "
                         "5 / HP 4　[url=pierce][color=#8fd8ff]貫通[/color][/url]　[DEBUG]\n[hr "
                         "color=#e9b949 height=2 width=60%]"
                         "[color=#ffb347]登場時:[/color] "
                         "正面の敵に[font_size=22]3[/"
                         "font_size]ダメージ。\n[center][rainbow]レインボー[/rainbow][/center]";
    const TextLayout rich(parse_markup(markup, plain, bold),
                          {.width = 300, .wrap = Wrap::ANYWHERE});
    // The height adds 12 above and 12 below the text, which matches the text's start at 642, 312,
    // 12 in from the box's corner.
    p.box(cloth(), Rect{630, 300, 320, rich.size().y + 24});
    p.text(rich, {642, 312});
    caption(p, "the first 20 letters, wrapped as the whole", {980, 290});
    // The line breaks are settled in the layout and the 20 merely limits how much is drawn, so
    // words would not jump between lines as the count grows.
    p.text(TextLayout(story, plain, {.width = 240, .wrap = Wrap::ANYWHERE}), {980, 300}, 20);
    caption(p, "turned and scaled", {980, 400});
    for (int i = 0; i < 5; i++) {
        p.save();
        p.move({990 + float(i) * 50, 430});
        // The angles run from -.3 to .3 in steps of .15, so the middle copy stands upright.
        p.rotate(-.3f + float(i) * .15f);
        p.text("宵闇狐", {0, 0}, {.size = 16, .weight = 800, .outline = 3});
        p.restore();
    }
    p.text("TURN 7", {40, 660},
           {.size = 150,
            .font = Font::TITLE,
            .color = CREAM,
            .outline = 40,
            .outline_color = rgb(0xc8202c)});
    p.text("決着", {700, 660},
           {.size = 150,
            .weight = 900,
            .color = TITLE,
            .outline = 24,
            .shadow = {rgb(0x05031a, .7f), {0, 10}, 30, 16}});
}

/// A corner of the battle screen, as it should look.
class BattlePieces {
public:
    // Keeps a reference, so the painter must outlive this object; battle_page() uses the object
    // for a single draw.
    explicit BattlePieces(Painter& painter) : p(painter) {}

    // Works from back to front: floor, header, cells, buttons, hand, lifted card, side panel. The
    // side panel comes last because its character picture reaches past the panel's left edge.
    void draw()
    {
        p.picture(Texture::load("assets/battle_bg/floor_1.png"), {0, 0, 1280, 720});
        header();
        const char* arts[] = {"assets/cards/c_2001.png", "assets/cards/c_2002.png",
                              "assets/cards/c_2003.png", "assets/cards/c_2004.png"};
        const char* names[] = {"★灯龍狐", "風切り竜", "見張りの金床", "三つ星"};
        // There are five cells but four pictures. The last cell gets a null picture, which makes
        // cell() stop after the empty box, before it looks up a line colour by number.
        for (int i = 0; i < 5; i++)
            cell({10 + float(i) * 183, 343, 177, 117}, i < 4 ? arts[i] : nullptr,
                 i < 4 ? names[i] : "", i);
        buttons();
        // The cards are 146 wide but 105 apart, so each one covers the right part of the one
        // before. Their angles go from -.16 to -.01 while they climb by 6 per card, which makes
        // the fan. The lower ends run off the page.
        for (int i = 0; i < 4; i++) {
            p.save();
            p.move({130 + float(i) * 105, 640 - float(i) * 6});
            p.rotate(-.16f + float(i) * .05f);
            card({-73, -80, 146, 204}, arts[i], names[i], i, i == 3);
            p.restore();
        }
        p.save();
        // The card's rectangle is laid out around 0, 0, so scaling by 1.12 enlarges it about its
        // middle and leaves it centred on 620, 585.
        p.move({620, 585});
        p.scale({1.12f, 1.12f});
        lifted_card({-66, -93, 133, 186}, arts[1], "緋竜 ホムラ");
        p.restore();
        side();
    }

private:
    void header()
    {
        p.text("【梟の王】", {128, 49},
               {.size = 30, .font = Font::TITLE, .color = TITLE, .outline = 6});
        p.text("HP 46/80", {284, 49}, {.size = 22, .weight = 800, .color = CREAM, .outline = 5});
        const Rect bar{482, 24, 388, 34};
        // Counts down so that the farther bar, moved by -10, -8, is painted first, then the nearer
        // one at -5, -4, and finally the main bar over both.
        for (int i = 2; i > 0; i--)
            p.box({.fill = i == 2 ? rgb(0xd84a4a) : rgb(0xe88a3a),
                   .border = 1,
                   .border_color = INK,
                   .radius = 7},
                  bar.moved({-float(i) * 5, -float(i) * 4}));
        p.box({.fill = rgb(0x7a4a22), .border = 1.5f, .border_color = BRIGHT_GOLD, .radius = 7},
              bar);
        p.frame(bar.shrunk(1.5f), 2, INK, 5.5f);
        // The width is a literal that has to be kept in step with the text: the room inside is 388
        // - 7 = 381, and 46/80 of that is about 219.
        p.rect({bar.x + 3.5f, bar.y + 3.5f, 220, bar.h - 7}, {rgb(0xf6e878), rgb(0xd8b820)}, 4);
        const char* chips[] = {"出てくる順", "！特殊能力×2", "反撃2", "⚠敵のATK+1"};
        const Color fills[] = {rgb(0x363a94), rgb(0x57330f), rgb(0x2c1c56), rgb(0x4a0e1c)};
        const Color lines[] = {rgb(0x7d84ee), rgb(0xd39a3c), rgb(0x8a62d8), rgb(0xc23a46)};
        float x = 201;
        for (int i = 0; i < 4; i++) {
            const TextStyle style{.size = 13, .weight = 800, .color = mix(lines[i], WHITE, .65f)};
            // The chip is as wide as its text plus 10 on either side, and the next one starts 8
            // further on. Measuring and drawing must use the same style, or the text would no
            // longer fit its chip.
            const float width = text_width(chips[i], style) + 20;
            p.box({.fill = fills[i], .border = 1, .border_color = lines[i], .radius = 12},
                  {x, 75, width, 24});
            p.text(chips[i], {x + 10, 92}, style);
            x += width + 8;
        }
    }

    // With a null picture this is an empty place and name and number are ignored. Otherwise number
    // must be 0 to 3, as it indexes the line colours; it also selects the thicker frame for 1 and
    // the green strip for 2.
    void cell(const Rect& r, const char* art, std::string_view name, int number)
    {
        p.box({.fill = {rgb(0x2a4690, .9f), rgb(0x1e3470, .9f)},
               .border = 1,
               .border_color = rgb(0x6f9be0, .7f),
               .radius = 4},
              r);
        if (!art)
            return;
        const Rect frame = r.shrunk({7, 4});
        const Color lines[] = {rgb(0xc9d4e4), rgb(0xffd23c), rgb(0xc98a4a), rgb(0xc9d4e4)};
        p.shadow(frame, 4, FALLS);
        picture(art, frame.shrunk(2), 3);
        // The strip ends 2 above the frame's bottom, where the frame line begins. For the first
        // cell the frame is 17, 347, 163, 109, so the strip covers y 448 to 454. The numbers are
        // drawn later and lie over it.
        p.rect({frame.x + 2, frame.bottom() - 8, frame.w - 4, 6},
               number == 2 ? rgb(0x49b45c) : rgb(0xef8a3a));
        p.frame(frame, number == 1 ? 3 : 2, lines[number], 4);
        p.text(name, {frame.x + 8, frame.y + 18}, {.size = 13, .weight = 800, .outline = 3});
        numbers(frame.x + 4, frame.right() - 4, frame.bottom() - 4, 5 + number, 4 + number);
    }

    // Writes the attack value from left onwards and the life value so that it ends at right, both
    // on the baseline base. The pair helper changes nothing but the colour of the two styles, so
    // widths measured with word and digit hold for what it draws.
    void numbers(float left, float right, float base, int attack, int life)
    {
        const TextStyle word{.size = 13, .weight = 900, .color = ATTACK, .outline = 5},
            digit{.size = 19, .weight = 900, .color = ATTACK, .outline = 5};
        const auto pair = [&](float x, std::string_view name, int value, const Color& color) {
            TextStyle w = word, d = digit;
            w.color = d.color = color;
            p.text(name, {x, base}, w);
            p.text(std::to_string(value), {x + text_width(name, w) + 1, base}, d);
        };
        pair(left, "ATK", attack, ATTACK);
        // The 2 stands for the gap of 1 that pair leaves after the name and another 1 at the end.
        // Longer numbers push the start to the left, and the end stays in place.
        pair(right - text_width("HP", word) - text_width(std::to_string(life), digit) - 2, "HP",
             life, LIFE);
    }

    /// The middle of a card picture, as wide as the frame.
    void picture(const char* art, const Rect& frame, float radius, const Color& tint = WHITE)
    {
        const Texture texture = Texture::load(art);
        const Vec2 size = texture.size();
        const Rect source = covering(size, frame.size());
        // Takes x, width and height from covering() but starts 28% down the picture. The strip
        // stays inside the picture while its height is at most 72% of the whole. A 159 × 105 frame
        // needs .66 of the picture's width as height, so the picture must be at least about .92
        // times as tall as wide.
        p.picture(texture, {source.x, size.y * .28f, source.w, source.h}, frame, tint, radius);
    }

    void card(const Rect& r, const char* art, std::string_view name, int number, bool dim)
    {
        p.box({.fill = dim ? rgb(0x26263a) : rgb(0x3a3f62),
               .border = 2,
               .border_color = rgb(0xc9d4e4),
               .radius = 5,
               .shadow = FALLS},
              r);
        const Texture texture = Texture::load(art);
        p.picture(texture, r.shrunk(5), WHITE, 3);
        // Darkens the top of the picture and fades out downwards, so that name and numbers stay
        // readable on bright art.
        p.rect({r.x + 5, r.y + 5, r.w - 10, 60}, {rgb(0x17102e, .75f), rgb(0x17102e, 0)}, 3);
        p.disc({r.x + 20, r.y + 24}, 12, INK);
        p.ring({r.x + 20, r.y + 24}, 12, 2, rgb(0xffe666));
        p.text(std::to_string(number + 1), {r.x + 20, r.y + 31},
               {.size = 19, .weight = 800, .color = rgb(0xffe666)}, Align::CENTER);
        p.text(name, {r.x + 38, r.y + 30}, {.size = 16, .weight = 800, .outline = 3});
        // The life value ends at 100 although the card is 146 wide, because the next card in the
        // hand starts about 105 further on and would cover it.
        numbers(r.x + 10, r.x + 100, r.y + 62, 3, 3);
        // The veil has to be last: it darkens the picture, the texts and the border alike.
        if (dim)
            p.rect(r, rgb(0x161034, .58f), 5);
    }

    void lifted_card(const Rect& r, const char* art, std::string_view name)
    {
        p.box({.fill = rgb(0x8a5ae0),
               .border = 3,
               .border_color = rgb(0xffd640),
               .radius = 5,
               .shadow = {rgb(0x05031a, .7f), {0, 10}, 16},
               .glow = {rgb(0xffe08a, .6f), {}, 16}},
              r);
        p.picture(Texture::load(art), r.shrunk(9), WHITE, 2);
        p.frame(r.shrunk(7), 1.5f, INK, 3);
        p.rect({r.x + 9, r.y + 9, r.w - 18, 56}, {rgb(0x17102e, .8f), rgb(0x17102e, 0)});
        p.text(name, {r.x + 34, r.y + 31}, {.size = 16, .weight = 800, .outline = 3});
        // The strip ends 9 above the card's bottom, exactly where the picture inset by 9 ends.
        // Changing that inset means changing these offsets too.
        p.rect({r.x + 9, r.bottom() - 27, r.w - 18, 18}, rgb(0xef8a3a));
        p.text("モンスター", {r.x + 14, r.bottom() - 13},
               {.size = 13, .weight = 800, .outline = 3});
        numbers(r.x + 8, r.x + 88, r.y + 58, 5, 4);
    }

    void buttons()
    {
        p.box({.fill = {rgb(0x4a3210), rgb(0x2c1d0a)},
               .border = 2,
               .border_color = GOLD,
               .radius = 8,
               .shadow = FALLS},
              {10, 468, 276, 64});
        p.text("AP 5", {24, 510},
               {.size = 36, .weight = 800, .color = rgb(0xffd640), .outline = 8});
        p.text("手 7", {208, 517}, {.size = 32, .weight = 800, .color = CREAM, .outline = 8});
        Box gold = Box::raised(rgb(0xe9b33c), 18);
        gold.border = 1;
        gold.border_color = BRIGHT_GOLD;
        p.box(gold, {700, 468, 130, 64});
        // Captions are centred by hand: 765 is 700 + 130 / 2, and 933 below is 838 + 190 / 2.
        // Moving a box means moving its caption.
        p.text("✦進化", {765, 508},
               {.size = 20,
                .weight = 800,
                .color = CREAM,
                .outline = 6,
                .outline_color = rgb(0x3a2206)},
               Align::CENTER);
        Box red = Box::raised(rgb(0xc41d2a), 10);
        red.border = 1;
        red.border_color = rgb(0xf08a80);
        red.glow = {rgb(0xff643c, .5f), {}, 16};
        p.box(red, {838, 468, 190, 64});
        p.text("戦闘開始！", {933, 510},
               {.size = 28,
                .font = Font::TITLE,
                .color = CREAM,
                .outline = 6,
                .outline_color = rgb(0x4a0610)},
               Align::CENTER);
    }

    void side()
    {
        p.rect({1040, 0, 240, 720}, {rgb(0x2c2968), rgb(0x1c194a)});
        p.rect({1038, 0, 2, 720}, GOLD);
        p.text("ターン 6 / 30", {1054, 38}, {.size = 21, .font = Font::TITLE, .color = TITLE});
        p.text("HP 21 / 30", {1054, 79}, {.size = 22, .weight = 800, .color = CREAM});
        p.text("ターン開始時ドロー 1", {1054, 163}, {.size = 14, .color = LILAC});
        p.text("戦闘開始で AP+3", {1054, 187}, {.size = 14, .color = LILAC});
        // Spans x from 1000 to 1300, so it sticks out 40 to the left of the panel and 20 beyond
        // the page. Its lower part, down to 660, lies under the box that follows, which must
        // therefore be drawn later.
        p.picture(Texture::load("assets/characters/ch_0001/idle_0.png"), {1000, 240, 300, 420});
        p.box({.fill = rgb(0x1a1644, .95f),
               .border = 2,
               .border_color = GOLD,
               .radius = 10,
               .shadow = FALLS},
              {1048, 542, 224, 162});
        p.text("緋竜 ホムラ", {1062, 574}, {.size = 18, .weight = 800, .color = CREAM});
        p.text("モンスター / コスト4", {1062, 594}, {.size = 14, .color = LILAC});
        p.text("ATK 5 / HP 4", {1062, 614}, {.size = 14, .color = CREAM});
        // As a layout this is placed by its top at 630, while the line above sits on a baseline at
        // 614. Its width of 200 ends at 1262, 10 short of the box's edge.
        p.text(TextLayout(parse_markup("[color=#ffb347]登場時:[/color] 正面の敵に3ダメージ。",
                                       {.size = 14, .color = CREAM}, {}),
                          {.width = 200, .wrap = Wrap::ANYWHERE}),
               {1062, 630});
    }

    Painter& p;
};

// Gives the class the plain function shape that page() accepts.
void battle_page(Painter& p)
{
    BattlePieces(p).draw();
}

/// A page that only draws.
class Painted : public Control {
public:
    explicit Painted(void (*paint)(Painter&)) : paint_(paint) {}

protected:
    void draw(Painter& painter) override { paint_(painter); }

private:
    // A plain function pointer, so a page's drawing function can carry no state of its own.
    void (*paint_)(Painter&);
};

// The pointer is copied into the lambda, and the control is made when the entry is called with a
// parent. fill() stretches it over that parent.
Entry page(const char* name, void (*paint)(Painter&))
{
    return {name, [paint](Control& parent) { parent.add<Painted>(paint).fill(); }};
}

} // namespace

// Reaches beyond the 1280 × 720 page on the right and below. It hides whatever was drawn before
// it, so pages call it first.
void ground(Painter& p)
{
    p.rect({0, 0, 1800, 1000}, {rgb(0x2a1f5c), rgb(0x14102f)});
}

// The place is the left end of the baseline, so the letters stand above the given y.
void caption(Painter& p, std::string_view text, Vec2 place)
{
    p.text(text, place, {.size = 12, .color = LILAC});
}

std::vector<Entry> paint_pages()
{
    return {page("shapes", shapes_page), page("boxes", boxes_page), page("text", text_page),
            page("battle", battle_page)};
}

} // namespace gallery
