/*
 * Builds a small card from a panel with the card's face in it and a label for the note, and writes
 * the plain detail text shown beside card lists. That text is also what CardSearch looks through,
 * so whatever is added to it can be found by searching.
 */
#include "ui/card/card_tile.h"

#include "base/format.h"
#include "base/text.h"
#include "i18n/i18n.h"
#include "kit/widgets/label.h"
#include "kit/widgets/panel.h"
#include "ui/app.h"
#include "ui/card/card_cloth.h"
#include "ui/card/card_text.h"
#include "ui/look/text_styles.h"

#include <algorithm>

namespace ui {

using namespace kit;
using battle::CardDef;

CardTile::CardTile(const CardDef& card, int count, Vec2 size)
    : panel_(add<Panel>(card_tile_box(rarity_tint(card.rarity)))),
      face_(panel_.add<CardFace>(card_info(card), .9f * size.x / SIZE.x)), badge_(add<Label>()),
      count_(count)
{
    min_size(size);
    panel_.fill().pointer(Pointer::PASS);
    const float scale = std::min(1.f, size.x / 92); // or it would reach up to the card's HP
    badge_.style(strong_style(18 * scale)).restyle([](TextStyle& style) { style.outline = 5; });
    // The box is measured from the bottom right corner: it starts at the tile's left edge and ends
    // 9 before its right one.
    badge_.align(END).place(BOTTOM_RIGHT, {-size.x, -54 * scale, size.x - 9, 28 * scale});
    set_badge(count > 0 ? base::format("×%d", count) : "");
}

CardTile& CardTile::set_badge(std::string text, const Color& color)
{
    badge_.text(std::move(text)).color(color);
    return *this;
}

CardTile& CardTile::set_premium()
{
    // Works on a copy of the face's info. Without a look of its own the tile starts from the
    // player's choice, or a default, so only the premium flag differs and the stored choice is
    // untouched.
    CardInfo info = face_.info();
    const auto chosen = app().looks.find(info.card->id);
    if (!info.look)
        info.look = chosen == app().looks.end() ? CardLook{} : chosen->second;
    info.look->premium = true;
    face_.show_card(std::move(info));
    return *this;
}

std::string CardTile::detail_text(const CardDef& any_level, const battle::MarkList& marks)
{
    const CardDef& card = CardText::risen(any_level);
    const battle::BattleData& data = *app().data;
    std::string head = base::format(tr("【%s】[%s / %s] コスト%d"), card.card_name,
                                    battle::rarity_name(data.marks.rarity_with(card.rarity, marks)),
                                    type_name(card.type), card_info(card, marks).cost);
    if (!card.tags.empty())
        head += tr("  タグ: ") + data.tags.line(card.tags);

    std::vector<std::string> lines{head};
    for (std::string& line : CardText::keywords(card))
        lines.push_back(std::move(line));
    for (const battle::Mark& mark : data.marks.visible(marks)) {
        lines.push_back("◆" + data.marks.display_name(mark, &card) + ": " + data.marks.text(mark));
        // What a mark's keywords mean comes directly below that mark, apart from the card's own
        // keywords above.
        for (std::string& line : data.keywords.explained(data.marks.keywords_of({mark})))
            lines.push_back(std::move(line));
    }
    if (!card.text.empty())
        lines.push_back(CardText::breaks(card.text));
    for (std::string& line : CardText::evolving(card))
        lines.push_back(std::move(line));
    return base::join(lines, "\n");
}

} // namespace ui
