/*
 * Lays out what a level rise brings and unfolds it on one timetable: the hero on the left, and
 * beside it a column with the title, the plate of the special move, the cards and the foot.
 * build() puts the parts together and leaves out the plate or the cards when there are none. The
 * animations are set up together, with delays and pauses counted from the start, so changing one
 * duration means adjusting the times that follow it. The OK button and two keys emit finished;
 * this code does not close the view itself.
 */
#include "ui/run/level_up_view.h"

#include "base/format.h"
#include "base/text.h"
#include "i18n/i18n.h"
#include "ui/app.h"
#include "ui/card/card_back.h"
#include "ui/card/card_text.h"
#include "ui/card/card_tile.h"
#include "ui/look/character_art.h"
#include "ui/look/cloth_panel.h"
#include "ui/look/night_rays.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/settings_corner.h"
#include "ui/look/text_styles.h"

namespace ui {

using namespace kit;

namespace {

constexpr Vec2 CARD_SIZE{146, 197};
constexpr float GAP = 12;
constexpr Color GLOW = rgb(0xffb347);
// Seconds from the start. Three cards after a special move turn at .85, .93 and 1.01; without a
// special move the first one turns at ARTS_AT.
constexpr double TITLE_AT = .1, ARTS_AT = .5, CARDS_AT = .85, CARD_GAP = .08;

/// From `at` on: a number, or what stands up to the next one.
std::string_view next_part(std::string_view text, size_t at)
{
    // text[at] is read, so at must lie inside the text. "Deal 12" gives "Deal " from 0 and "12"
    // from 5.
    size_t end = at;
    while (end < text.size() && is_digit(text[end]) == is_digit(text[at]))
        ++end;
    return text.substr(at, end - at);
}

/// The text with the numbers in bold that it did not have before.
std::string with_new_numbers(std::string_view now, std::string_view before)
{
    // Both texts are walked part by part, with an index for each, since an old and a new number
    // may differ in length. "Deal 12 to all" against "Deal 9 to all" becomes "Deal [b]12[/b] to
    // all".
    std::string marked;
    for (size_t i = 0, j = 0; i < now.size();) {
        const std::string_view part = next_part(now, i);
        // Once the old text has run out its part is empty: a further number turns bold, and
        // further words make the texts count as different.
        const std::string_view old = j < before.size() ? next_part(before, j) : "";
        const bool number = is_digit(part[0]);
        if (!number && part != old) // another sentence: nothing to compare
            return escape_markup(now);
        marked += number && part != old ? "[b]" + std::string(part) + "[/b]" : escape_markup(part);
        i += part.size(), j += old.size();
    }
    return marked;
}

/// "LV3" on a card, as a coin would shine.
Panel& add_level_pill(Control& card, int level)
{
    Box box;
    box.fill = {rgb(0xffe48a), rgb(0xd98716)};
    box.border = 2;
    box.border_color = INK;
    box.radius = 17;
    Panel& pill = card.add<Panel>(std::move(box)).pointer(Pointer::IGNORE);
    pill.place(BOTTOM_RIGHT, {-64, -62, 68, 34});
    TextStyle style = strong_style(20, WHITE);
    style.outline = 5;
    pill.add<Label>(format("LV%d", level), style).align(CENTER);
    return pill;
}

} // namespace

void LevelUpView::build()
{
    // add_hero() and add_cards() compute with size(), so the view is made to fill its place before
    // they run.
    fill().depth(40).pointer(Pointer::TAKE);
    hear_late_input(true);
    add_hero();
    Column& column = add<Column>(10).fill({452, 18, 24, 20});
    add_title(column);
    // Without cards, this spacer and the one further down share the free height, so the plate does
    // not stick to the title.
    if (rise_.cards.empty())
        column.add<Control>().expand_y(.5f);
    if (rise_.arts)
        add_arts(column);
    if (rise_.cards.empty())
        column.add<Control>().expand_y();
    else
        add_cards(column);
    add_foot(column);
    tween(*this).opacity(1, .1).from(0);
}

void LevelUpView::add_hero()
{
    NightRays& rays = add<NightRays>(Vec2{228, size().y - 390});
    rays.light(GLOW, 1, .3);
    rays.pointer(Pointer::IGNORE);
    if (!rise_.hero)
        return;
    CharacterArt& hero = add<CharacterArt>();
    hero.place(BOTTOM_LEFT, {-36, -684, 520, 728});
    hero.play(rise_.hero->id, rise_.hero->art, CharacterAnim::EVOLVE);
}

void LevelUpView::add_title(Column& column)
{
    TextStyle style = title_style(76);
    style.color = AP;
    style.outline = 12;
    style.outline_color = rgb(0x5a2408);
    Row& row = column.add<Row>(20).min_height(96);
    Label& title = row.add<Label>("LEVEL UP!", style);
    moves(title).scale(1, .16, QUAD_IN).from(Vec2{2.2f, 2.2f}).delay(TITLE_AT);
    moves(title).opacity(1, .08).from(0).delay(TITLE_AT);
    // The sound falls on .26 seconds, the moment the title has shrunk to its own size.
    moves(title).pause(TITLE_AT + .16).call([] { app().sfx.play("rank_stamp"); });
    Label& why = row.add<Label>(
        format_named(tr("{floor}階層に到達! 力が強くなった"), {{"floor", rise_.floor}}),
        strong_style(21));
    why.wrap(Wrap::PHRASES).expand_x();
    moves(why).opacity(1, .2).from(0).delay(TITLE_AT + .2);
    // An empty end of the row keeps the sentence clear of the settings corner.
    row.add<Control>().min_width(SETTINGS_CORNER.x - 44);
}

void LevelUpView::add_arts(Column& column)
{
    const battle::SpecialMove& arts = *rise_.arts;
    const int from = arts.level - 1;
    // Without a hero there is no earlier level to compare with, and an empty text is used below.
    const battle::SpecialMove* before = rise_.hero ? rise_.hero->special(arts.id, from) : nullptr;
    Box box = cloth_panel();
    box.border = 3;
    box.margin = {18, 10};
    box.glow = {GOLD.with_alpha(.4f), {}, 18};
    Panel& plate = column.add<Panel>(std::move(box)).min_height(110).pointer(Pointer::IGNORE);
    Row& row = plate.add<Row>(16);
    if (rise_.hero) {
        Picture& frame = row.add<Picture>("assets/ui/rarity_frame/gold.png");
        frame.min_size({76, 76}).shrink_y();
        if (!arts.icon.empty())
            frame.add<Picture>(arts.icon).fill(11);
    }
    Column& texts = row.add<Column>(2).align(CENTER).expand_x();
    texts.add<Label>(format(tr("アーツ「%s」"), arts.name), title_style(30)).shrink_to(18);
    const TextStyle plain = body_style(18);
    TextStyle risen = strong_style(24, LIFE);
    risen.weight = 900;
    RichText& text = texts.add<RichText>().style(plain, risen).wrap(Wrap::PHRASES);

    Label& old_level = row.add<Label>(format("LV%d →", from), strong_style(24, SECOND_TEXT));
    TextStyle number = strong_style(50, BRIGHT_GOLD);
    number.weight = 900;
    number.outline = 6;
    Label& level = row.add<Label>("", number);
    level.align(CENTER).min_width(text_width("LV2", number) + 10);

    const std::string now = with_new_numbers(arts.text, before ? before->text : "");
    text.text(now); // the plate is as high as it will be
    level.text(format("LV%d", from));
    // Transparent, it still keeps its place in the row, so nothing shifts when it appears.
    old_level.opacity(0);
    // The plate folds to no height from .5 to .6 seconds, gets its new level while it is flat and
    // opens again until .8, which is when the number makes its jump below. The lambda runs after
    // this method has returned: the labels live on in the plate, and the level is copied.
    moves(plate)
        .pause(ARTS_AT)
        .scale({1, 0}, .1, QUAD_IN)
        .call([&old_level, &level, to = arts.level] {
            old_level.opacity(1);
            level.text(format("LV%d", to));
            app().sfx.play("card_unlock");
        })
        .then()
        .scale(1, .2, BACK_OUT);
    moves(level).pause(ARTS_AT + .3).scale(1.3f, .08, QUAD_OUT).then().scale(1, .2, BACK_OUT);
}

void LevelUpView::add_cards(Column& column)
{
    column.add<Label>("レベルが上がったカード", title_style(22));
    ScrollArea& area = column.add<ScrollArea>().expand_y();
    Flow& flow = area.add<Flow>(Vec2{GAP, GAP});
    // As much of the texts as one row of cards leaves room for; longer ones scroll.
    constexpr float AROUND = 252, ARTS = 120, NAME_LINES = 52;
    const float room = size().y - AROUND - (rise_.arts ? ARTS : 0);
    // In a view 720 high with a special move, room is 720 - 252 - 120 = 348 and a text gets 348 -
    // 197 - 52 = 99. In a low view it keeps at least 60.
    const float most = std::max(60.f, room - CARD_SIZE.y - NAME_LINES);
    double at = rise_.arts ? CARDS_AT : ARTS_AT;
    for (const battle::CardDef* card : rise_.cards) {
        add_card(flow, *card, most, at);
        at += CARD_GAP;
    }
}

void LevelUpView::add_card(Control& parent, const battle::CardDef& card, float most_text, double at)
{
    Column& place = parent.add<Column>(4).min_width(CARD_SIZE.x);
    Control& turning = place.add<Control>().min_size(CARD_SIZE);
    CardBack& back = turning.add<CardBack>().fill();
    CardTile& face = turning.add<CardTile>(card, 0, CARD_SIZE).fill();
    Panel& level = add_level_pill(turning, card.unlock_level);
    // The back narrows to nothing in .1 seconds, then the face widens in its place. For at = .85
    // the face is open at 1.09, and the pill pops up from 1.11 on.
    moves(back).scale({0, 1}, .1, QUAD_IN).delay(at);
    moves(face).scale(1, .14, QUAD_OUT).from(Vec2{0, 1}).delay(at + .1);
    moves(level).scale(1, .24, BACK_OUT).from(Vec2{0, 0}).delay(at + .26);
    moves(turning).pause(at).call([] { app().sfx.play("card_flip"); });

    Column& texts = place.add<Column>(2);
    texts
        .add<Label>(format_named(tr("{name} LV{level}"),
                                 {{"name", card.card_name}, {"level", card.unlock_level}}),
                    strong_style(15, LINK))
        .align(CENTER)
        .wrap(Wrap::PHRASES);
    const std::string text = CardText::in_short(card);
    const TextStyle style = body_style(14);
    // Measured with the style and width of the label below. A text that fits stands directly in
    // the column, centred; a longer one gets a scroll area of height most_text and begins at the
    // left.
    const TextLayout layout(text, style, {.width = CARD_SIZE.x, .wrap = Wrap::PHRASES});
    const bool fits = layout.size().y <= most_text;
    Control& room =
        fits ? static_cast<Control&>(texts) : texts.add<ScrollArea>().min_height(most_text);
    room.add<Label>(text, style).align(fits ? CENTER : BEGIN, BEGIN).wrap(Wrap::PHRASES);
    moves(texts).opacity(1, .2).from(0).delay(at + .2);
}

void LevelUpView::add_foot(Column& column)
{
    Row& row = column.add<Row>(20);
    // Even when it is empty the note takes the free width and so holds the button at the right.
    Label& note = row.add<Label>(
        rise_.cards.empty() ? "" : "カード報酬やお店のカードも、このレベルで出てきます",
        body_style(15, SECOND_TEXT));
    note.wrap(Wrap::PHRASES).align(END).expand_x();
    Button& ok =
        row.add<Button>("OK", RaisedButtonStyle::look(RaisedButtonStyle::EVOLVE, TEXT, 24));
    ok.min_size({240, 58}).name("ok");
    ok.pressed.connect(this, [this] { finished.emit(); });
}

void LevelUpView::on_late_input(InputEvent& event)
{
    if (event.is_key(Key::ESCAPE) || event.is_key(Key::ENTER)) {
        event.take();
        finished.emit();
    }
}

} // namespace ui
