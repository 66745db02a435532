#include "ui/run/level_up_view.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "ui/card/card_text.h"
#include "ui/card/card_tile.h"
#include "ui/look/night_ground.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"

namespace ui {

using namespace kit;

namespace {
constexpr Vec2 CARD_SIZE{120, 162};
constexpr float CARD_TEXT_WIDTH = 220, MOST_TEXT = 96, GAP = 12, ARTS_WIDTH = 760;
constexpr int CARDS_A_ROW = 5;
constexpr Color TITLE{1, .85f, .35f}, ARTS{1, .6f, .95f}, UNLOCK{.55f, .8f, 1};
} // namespace

void LevelUpView::build()
{
    fill().depth(40).pointer(Pointer::TAKE);
    hear_late_input(true);
    add<NightGround>().pointer(Pointer::IGNORE);
    Column& column = add<Center>().fill().add<Column>(8);
    TextStyle title = title_style(64);
    title.color = TITLE;
    title.outline = 12;
    title.outline_color = rgb(0x3a1e08);
    column.add<Label>("LEVEL UP!", title).align(CENTER);
    column
        .add<Label>(format_named(tr("{floor}階層に到達! 力が強くなった"), {{"floor", rise_.floor}}),
                    body_style(24))
        .align(CENTER);
    if (!rise_.arts_name.empty())
        add_arts(column);
    if (!rise_.cards.empty())
        add_cards(column);
    Button& ok = column.add<Button>("OK", RaisedButtonStyle::look(RaisedButtonStyle::EVOLVE));
    ok.min_size({220, 52}).shrink_x().name("ok");
    ok.pressed.connect(this, [this] { finished.emit(); });

    tween(*this).opacity(1, .2).from(0);
    tween(column).scale(1, .3, BACK_OUT).from(Vec2{.85f, .85f});
}

void LevelUpView::add_arts(Column& column)
{
    Box box;
    box.fill = rgb(0x241433);
    box.border = 2;
    box.border_color = ARTS;
    box.radius = 10;
    box.margin = 16;
    Column& text =
        column.add<Panel>(std::move(box)).min_width(ARTS_WIDTH).shrink_x().add<Column>(6);
    text.add<Label>(
            format_named(
                tr("アーツ「{name}」 LV{from} → LV{to}"),
                {{"name", rise_.arts_name}, {"from", rise_.arts_from}, {"to", rise_.arts_to}}),
            strong_style(26, ARTS))
        .align(CENTER);
    text.add<Label>(rise_.arts_text, body_style(19)).wrap(Wrap::PHRASES);
}

void LevelUpView::add_cards(Column& column)
{
    column.add<Label>("レベルが上がったカード", strong_style(24, UNLOCK)).align(CENTER);
    ScrollArea& area = column.add<ScrollArea>();
    Flow& flow = area.add<Flow>(Vec2{GAP, GAP}).align(CENTER);
    const TextStyle style = body_style(14);
    constexpr float NAME_LINE = 32, BAR = 16;
    const float room = size().y - (rise_.arts_name.empty() ? 316 : 431);
    const float most = std::min(MOST_TEXT, room - CARD_SIZE.y - NAME_LINE);
    float tallest = 0;
    for (const battle::CardDef* card : rise_.cards) {
        Column& place = flow.add<Column>(4).min_width(CARD_TEXT_WIDTH);
        place.add<CardTile>(*card, 0, CARD_SIZE).shrink_x();
        place
            .add<Label>(format_named(tr("{name} LV{level}"),
                                     {{"name", card->card_name}, {"level", card->unlock_level}}),
                        strong_style(17, UNLOCK))
            .align(CENTER)
            .shrink_to(12);
        const std::string text = CardText::in_short(*card);
        const TextLayout layout(text, style,
                                {.width = CARD_TEXT_WIDTH - 16, .wrap = Wrap::PHRASES});
        const float height = std::min(layout.size().y + 2, most);
        tallest = std::max(tallest, height);
        place.add<ScrollArea>().min_height(height).add<Label>(text, style).wrap(Wrap::PHRASES);
    }

    // A few stand below the title as they are, many scroll.
    const int count = int(rise_.cards.size()), columns = std::min(count, CARDS_A_ROW);
    const int rows = (count + columns - 1) / columns;
    area.min_size({float(columns) * (CARD_TEXT_WIDTH + GAP) + BAR,
                   std::min(room, float(rows) * (CARD_SIZE.y + NAME_LINE + tallest + GAP))});
    column
        .add<Label>("カード報酬やお店のカードも、このレベルで出てきます",
                    body_style(17, SECOND_TEXT))
        .align(CENTER);
}

void LevelUpView::on_late_input(InputEvent& event)
{
    if (event.is_key(Key::ESCAPE) || event.is_key(Key::ENTER)) {
        event.take();
        finished.emit();
    }
}

} // namespace ui
