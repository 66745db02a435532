#include "ui/card/prize_tile.h"

#include "base/contains.h"
#include "base/format.h"
#include "battle/data/rarity.h"
#include "i18n/i18n.h"
#include "kit/kit.h"
#include "kit/widgets/row.h"
#include "run/rules/relic_gain.h"
#include "ui/app.h"
#include "ui/card/ability_icon.h"
#include "ui/card/card_text.h"
#include "ui/card/card_tile.h"
#include "ui/card/relic_icon.h"
#include "ui/look/text_styles.h"

namespace ui {

using namespace kit;
using run::PrizeKind;

namespace {
constexpr Vec2 CARD{98, 132};

/// Where a card has nothing but keywords, also what they mean.
std::string card_text(const battle::CardDef& card)
{
    std::string text = CardText::in_short(card);
    if (card.text.empty() && CardText::evolving(card).empty())
        for (const std::string& line : app().data->keywords.explained(card.keywords))
            text += "\n" + line;
    return text;
}

} // namespace

PrizeText describe(const run::Prize& prize)
{
    const battle::BattleData& data = *app().data;
    switch (prize.kind) {
    case PrizeKind::CARD:
        if (const battle::CardDef* card = data.cards.known_card(prize.id))
            return {card->rarity, tr("カード"), card->card_name, card_text(*card)};
        return {.kind = tr("カード"), .name = prize.id};
    case PrizeKind::RELIC:
        if (const battle::RelicDef* relic = data.cards.relics().find(prize.id))
            return {relic->rarity, tr("遺物"), relic->relic_name,
                    relic->display_text(prize.uses_left < 0 ? relic->uses : prize.uses_left)};
        return {.kind = tr("遺物"), .name = prize.id};
    case PrizeKind::MARK: {
        const battle::Mark mark = data.marks.parse(prize.id);
        const battle::MarkDef& def = data.marks.get_def(mark.id);
        return {def.rarity, tr("印"), def.name.empty() ? prize.id : data.marks.display_name(mark),
                data.marks.text(mark) + run::mark_keywords(data, prize.id)};
    }
    case PrizeKind::MONEY:
        return {.kind = tr("お金"), .name = format("◎%d", prize.amount), .text = tr("お金")};
    case PrizeKind::MONEY_DIE:
        break;
    }
    return {battle::Rarity::GOLD, tr("お金"), format(tr("サイコロ × ◎%d"), prize.amount),
            format(tr("サイコロを振って、出た目の数 × ◎%d をもらう"), prize.amount)};
}

std::vector<std::string> cards_to_see(const std::vector<run::Prize>& prizes)
{
    std::vector<std::string> cards;
    const auto add = [&](const std::string& id) {
        if (!base::contains(cards, id))
            cards.push_back(id);
    };
    const battle::CardDatabase& data = app().data->cards;
    for (const run::Prize& prize : prizes)
        if (prize.kind == PrizeKind::CARD)
            add(prize.id);
        else if (const battle::RelicDef* relic =
                     prize.kind == PrizeKind::RELIC ? data.relics().find(prize.id) : nullptr)
            for (const battle::CardId card : relic->related_cards())
                if (const battle::CardDef* def = data.card(card))
                    add(def->id);
    return cards;
}

void PrizeTile::show_prize(const run::Prize& prize, const std::string& caption)
{
    const PrizeText text = describe(prize);
    const battle::BattleData& data = *app().data;
    rarity_ = text.rarity;
    const Color color = rarity_tint(rarity_);
    free_children();
    text_ = nullptr;
    Column& column = add<Column>(6);
    const std::string above = !caption.empty() ? caption
                              : prize.kind == PrizeKind::MONEY
                                  ? text.kind
                                  : text.kind + tr("・") + battle::rarity_name(rarity_);
    column.add<Label>(above, strong_style(15, color)).align(CENTER).shrink_to(11);
    Center& picture = column.add<Center>();
    picture.min_height(CARD.y);
    if (prize.kind == PrizeKind::CARD) {
        if (const battle::CardDef* card = data.cards.known_card(prize.id))
            picture.add<CardTile>(*card, 0, CARD);
    } else if (prize.kind == PrizeKind::RELIC) {
        if (const battle::RelicDef* relic = data.cards.relics().find(prize.id))
            picture.add<RelicIcon>(*relic, 84.f).pointer(Pointer::IGNORE);
    } else if (prize.kind == PrizeKind::MARK)
        picture.add<AbilityIcon>(data.marks.parse(prize.id), 84.f).pointer(Pointer::IGNORE);
    else
        picture.add<Label>("◎", strong_style(64, BRIGHT_GOLD));
    column.add<Label>()
        .as_typed(text.name)
        .style(strong_style(narrow_ ? 18.f : 22.f, mix(color, WHITE, .3f)))
        .wrap(Wrap::PHRASES)
        .align(CENTER);
    if (prize.kind != PrizeKind::MONEY) {
        text_ = &column.add<Label>().as_typed(text.text);
        text_->style(body_style(narrow_ ? 14.f : 15.f))
            .wrap(Wrap::PHRASES)
            .ellipsis(prize.kind == PrizeKind::CARD ? 5 : 6);
    }
    state(State::OPEN);
}

void PrizeTile::state(State state)
{
    const Color color = rarity_tint(rarity_);
    const Color cloth = rarity_ == battle::Rarity::GOLD     ? rgb(0x3b2f16)
                        : rarity_ == battle::Rarity::LEGEND ? rgb(0x371f49)
                                                            : rgb(0x24264a);
    Box look{.fill = {cloth.lightened(.1f), cloth.darkened(.2f)},
             .border = 3,
             .border_color = color,
             .radius = 12,
             .margin = 12,
             .shadow = {SHADOW, {0, 6}, 10}};
    if (state == State::CHOSEN) {
        look.border = 4;
        look.border_color = BRIGHT_GOLD;
        look.glow = {GOLD.with_alpha(.6f), {}, 18};
        look = look.lightened(.08f);
    }
    box(std::move(look));
    tint(state == State::PASSED_OVER ? Color{.72f, .72f, .78f} : WHITE);
}

} // namespace ui
