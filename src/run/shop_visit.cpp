/*
 * Leads the player through a shop visit, with the stock held in the run core and the money, deck
 * and relics in its state. A loop offers what is unsold and usable, waits for an answer, and
 * passes it to a reroll or to the handler for that kind of item until the player declines.
 * Handlers take the money and mark the item as sold through pay(), which also sets the keeper's
 * next words in talk_ for the following round.
 */
#include "run/shop_visit.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "run/deck_pick.h"
#include "run/relic_gain.h"
#include "run/shop_scenes.h"

#include <algorithm>

namespace run {

void ShopVisit::roll(const std::string& type)
{
    core_.shop = logic().roll_stock(type, core_.seeds.next_seed());
}

std::vector<Option> ShopVisit::offers() const
{
    std::vector<Option> options;
    // The index is the place in the full stock, since stay() looks the item up by it; sold items
    // keep their places and are merely passed over.
    for (int i = 0; i < int(core_.shop.items.size()); ++i)
        if (const ShopItem& item = core_.shop.items[size_t(i)];
            !item.sold && logic().has_targets(item))
            options.push_back({.pick = {i}, .price = item.price});
    if (core_.shop.can_reroll())
        options.push_back({.pick = {0, Act::REROLL}, .price = core_.shop.reroll_price});
    return options;
}

Flow<> ShopVisit::stay()
{
    const auto stay = core_.stay_at(Place::SHOP);
    for (;;) {
        // Emptying talk_ as it is handed over keeps the keeper from repeating a remark after a
        // choice that was called off.
        Moment moment{.scene = ShopOpen{std::exchange(talk_, {})},
                      .options = offers(),
                      .may_decline = true,
                      .purse = core_.state.money};
        const Answer answer = co_await core_.ask(moment);
        if (answer.picks.empty())
            co_return;
        if (answer.picks[0].act == Act::REROLL)
            reroll();
        else
            co_await buy(core_.shop.items[size_t(answer.picks[0].index)]);
    }
}

// Sets talk_ every time, so a sentence made for one purchase has to be assigned after this call.
void ShopVisit::pay(ShopItem& item, const char* talk)
{
    core_.state.money -= item.price;
    item.sold = true;
    talk_ = talk;
}

Flow<> ShopVisit::buy(ShopItem& item)
{
    // Cards, relics and boxes are paid for before anything else, so the log line shows the balance
    // after the price. Marks, bounties and sales first let the player choose or go back, and pay
    // once there is an answer.
    switch (item.kind) {
    case ShopKind::CARD:
        pay(item, "buy");
        core_.state.deck.push_back({.card_id = item.id, .abilities = item.marks});
        core_.say(Tone::GOOD,
                  format(tr("お店で「%s」を買ってデッキに加えた(◎-%d。所持金 ◎%d)"),
                         core_.data->battle->cards.get_card(item.id)->card_name, item.price,
                         core_.state.money),
                  "shop_buy");
        break;
    case ShopKind::RELIC:
        pay(item, "buy");
        core_.say(Tone::GOOD,
                  format(tr("お店で「%s」を手に入れた(◎-%d。所持金 ◎%d)"),
                         core_.data->battle->cards.relics().find(item.id)->relic_name, item.price,
                         core_.state.money),
                  "shop_buy");
        co_await RelicGain(core_).gain(item.id);
        break;
    case ShopKind::BOX:
        pay(item, "buy");
        // May change item.id, so it comes before the relic is shown.
        logic().refresh_box(core_.shop, item);
        core_.say(
            Tone::GOOD,
            format(tr("お店で遺物の箱を開けた(◎-%d。所持金 ◎%d)"), item.price, core_.state.money),
            "shop_buy");
        co_await show_relic(item.id, item.pays);
        break;
    case ShopKind::MARK:
        co_await place_mark(item);
        break;
    case ShopKind::BOUNTY:
        co_await hand_over(item);
        break;
    case ShopKind::SALE:
        co_await sell_relics(item);
        break;
    }
}

Flow<> ShopVisit::place_mark(ShopItem& item)
{
    const battle::BattleData& data = *core_.data->battle;
    const battle::MarkDef& mark = data.marks.get_def(data.marks.find(item.id));
    Moment moment{
        .scene = DeckPick{.title = format(tr("印「%s」を付けるカード(◎%d)"), mark.name, item.price),
                          .hint = mark.text,
                          .confirm = tr("このカードに付ける"),
                          .cancel = tr("お店に戻る")},
        .may_decline = true,
        .fee = item.price,
        .purse = core_.state.money};
    for (const int place : logic().targets(item))
        moment.options.push_back({.pick = {place}});
    const Answer answer = co_await core_.ask(moment);
    // Going back leaves the item unsold and the money untouched, so it is offered again in the
    // next round.
    if (answer.picks.empty())
        co_return;
    DeckEntry& entry = core_.state.deck[size_t(answer.picks[0].index)];
    // This name belongs to the card's definition, not to the deck entry, so changing the entry's
    // marks does not affect it.
    const std::string& card = data.cards.get_card(entry.card_id)->card_name;
    entry.abilities.push_back(item.id);
    // The empty talk is a placeholder: pay() overwrites talk_, so the sentence about this card and
    // mark follows it.
    pay(item, "");
    talk_ = format(tr("「%s」に「%s」の印、似合ってますね。"), card, mark.name);
    core_.say(Tone::GOOD,
              format(tr("お店で印「%s」を買って「%s」に付けた(◎-%d。所持金 ◎%d)"), mark.name, card,
                     item.price, core_.state.money),
              "shop_buy");
    core_.say(Tone::GOOD, {}, "pack_glint_up");
}

Flow<> ShopVisit::hand_over(ShopItem& item)
{
    Moment moment{.scene = DeckPick{.title = format(tr("手配書: %s"), item.text),
                                    .hint = tr("渡したカードはデッキからなくなります"),
                                    .confirm = tr("このカードを渡す"),
                                    .cancel = tr("お店に戻る")},
                  .may_decline = true};
    for (const int place : logic().targets(item))
        moment.options.push_back({.pick = {place}});
    const Answer answer = co_await core_.ask(moment);
    if (answer.picks.empty())
        co_return;
    // The offered places are deck positions, so the pick is the offset to erase. Later cards move
    // up by one, and any position noted before this is out of date.
    core_.state.deck.erase(core_.state.deck.begin() + answer.picks[0].index);
    pay(item, "bounty");
    // Candidates are silver relics that the player neither owns nor could still get from an unsold
    // item here. If none is left, the bounty's money is paid out without a question; otherwise one
    // is drawn with the stock's random source and shown with that money as the alternative.
    const std::vector<std::string> found = logic().relics_of(battle::Rarity::SILVER, core_.shop);
    if (found.empty())
        core_.state.money += item.pays;
    else
        co_await show_relic(found[size_t(core_.shop.random.range(0, int(found.size()) - 1))],
                            item.pays);
}

Flow<> ShopVisit::sell_relics(ShopItem& item)
{
    Moment moment{.scene = RelicSale{.count = item.count, .money = item.pays},
                  .least = item.count,
                  .most = item.count,
                  .may_decline = true};
    for (const int place : logic().targets(item))
        moment.options.push_back({.pick = {place}});
    Answer answer = co_await core_.ask(moment);
    if (answer.picks.empty())
        co_return;
    // Erasing from the highest place down keeps the remaining picks valid. For picks 1 and 3,
    // removing 3 first leaves 1 where it was; the other way round, 3 would hit the relic that had
    // been at 4.
    std::sort(answer.picks.begin(), answer.picks.end(),
              [](const Pick& a, const Pick& b) { return a.index > b.index; });
    for (const Pick pick : answer.picks)
        core_.state.relic_ids.erase(core_.state.relic_ids.begin() + pick.index);
    // The proceeds are added here because pay() only subtracts the price, and roll_stock() leaves
    // that at 0 for sales.
    core_.state.money += item.pays;
    pay(item, "sell");
}

// Takes the relic's id by value, so the coroutine has its own copy while it waits for the answer.
Flow<> ShopVisit::show_relic(std::string relic, int money)
{
    Moment moment{.scene = RelicOrMoney{.relic = relic, .money = money},
                  .options = {{.pick = {0, Act::TAKE}}}};
    // With no money to offer, taking the relic is the one option. Declining is not enabled, and
    // the code below reads the first pick directly, so it depends on an answer that has one.
    if (money > 0)
        moment.options.push_back({.pick = {0, Act::SELL}});
    const Answer answer = co_await core_.ask(moment);
    if (answer.picks[0].act == Act::SELL)
        core_.state.money += money;
    else
        co_await RelicGain(core_).gain(relic);
}

void ShopVisit::reroll()
{
    // The price can be read again for the log below, since rerolling the cards does not change it.
    core_.state.money -= core_.shop.reroll_price;
    logic().reroll_cards(core_.shop);
    talk_ = "reroll";
    core_.say(Tone::GOOD,
              format(tr("お店のカードを並べ直した(◎-%d。所持金 ◎%d)"), core_.shop.reroll_price,
                     core_.state.money),
              "shop_buy");
}

} // namespace run
