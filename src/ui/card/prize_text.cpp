/*
 * Turns a prize into words: its kind, name, rarity and what it does. describe looks the id up in
 * the battle data of the app, so that data must be loaded first, and prize_rank builds its short
 * line from the result. cards_to_see gathers the ids of the cards worth showing beside a set of
 * prizes.
 */
#include "ui/card/prize_text.h"

#include "base/contains.h"
#include "base/format.h"
#include "base/text.h"
#include "battle/data/rarity.h"
#include "i18n/i18n.h"
#include "run/rules/relic_gain.h"
#include "ui/app.h"
#include "ui/card/card_text.h"

namespace ui {

using base::format;
using run::PrizeKind;

namespace {

/// A card that has nothing but keywords is told by what they mean.
std::string card_text(const battle::CardDef& card)
{
    return CardText::effects(card).empty() ? base::join(CardText::keywords(card), "\n")
                                           : CardText::in_short(card);
}

} // namespace

// A card or relic id that is not found still gives a result: the id itself as name, no text, and
// the default rarity BRONZE.
PrizeText describe(const run::Prize& prize)
{
    const battle::BattleData& data = *app().data;
    switch (prize.kind) {
    case PrizeKind::CARD:
        if (const battle::CardDef* card = data.cards.known_card(prize.id))
            return {card->rarity, tr("カード"), card->card_name, card_text(*card)};
        return {.kind = tr("カード"), .name = prize.id};
    case PrizeKind::RELIC:
        // A prize with uses_left below 0 carries no count of its own, so the relic's full number
        // is told: with 3 uses in its definition, -1 gives 3, while 2 gives 2.
        if (const battle::RelicDef* relic = data.cards.relics().find(prize.id))
            return {relic->rarity, tr("遺物"), relic->relic_name,
                    relic->display_text(prize.uses_left < 0 ? relic->uses : prize.uses_left)};
        return {.kind = tr("遺物"), .name = prize.id};
    case PrizeKind::MARK: {
        const battle::Mark mark = data.marks.parse(prize.id);
        const battle::MarkDef& def = data.marks.get_def(mark.id);
        // A mark without a name in its definition is shown by its raw id.
        return {def.rarity, tr("印"), def.name.empty() ? prize.id : data.marks.display_name(mark),
                run::mark_meaning(data, prize.id)};
    }
    case PrizeKind::MONEY:
        return {.kind = tr("お金"), .name = format("◎%d", prize.amount), .text = tr("お金")};
    // Leaves the switch for the return at the end. With an amount of 20, the text there promises
    // 80 for a four.
    case PrizeKind::MONEY_DIE:
        break;
    }
    return {battle::Rarity::GOLD, tr("お金"), format(tr("サイコロ × ◎%d"), prize.amount),
            format(tr("サイコロを振って、出た目の数 × ◎%d をもらう"), prize.amount)};
}

std::vector<std::string> cards_to_see(const std::vector<run::Prize>& prizes)
{
    std::vector<std::string> cards;
    // Keeps the order of first appearance, so a relic that speaks of a card already listed adds
    // nothing.
    const auto add = [&](const std::string& id) {
        if (!base::contains(cards, id))
            cards.push_back(id);
    };
    const battle::CardDatabase& data = app().data->cards;
    // The card of a prize is added by its id without a lookup; those of relics are looked up,
    // since they come as CardId and the list holds string ids. For other kinds the pointer is
    // null, so marks and money add nothing.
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

// Only plain money stands without a rarity; a money die is ranked as GOLD, as describe has set it.
std::string prize_rank(const run::Prize& prize)
{
    const PrizeText text = describe(prize);
    return prize.kind == PrizeKind::MONEY ? text.kind
                                          : text.kind + tr("・") + battle::rarity_name(text.rarity);
}

} // namespace ui
