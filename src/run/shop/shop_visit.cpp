/*
 * Runs a shop visit as a coroutine loop over the stock kept in the run core. Entering rolls the
 * stock from one seed and applies relic effects; staying then asks for a choice again and again,
 * and each choice leads to a reroll or to a purchase by the kind of item. Purchases change money,
 * deck and relics in the run state and mark the item as sold, so the next round of offers leaves
 * it out. The keeper's next words wait in scene_, which each round of the loop hands over and
 * empties.
 */
#include "run/shop/shop_visit.h"

#include "base/format.h"
#include "base/text.h"
#include "i18n/i18n.h"
#include "run/events/event_logic.h"
#include "run/rules/deck_pick.h"
#include "run/rules/limit_rules.h"
#include "run/rules/relic_gain.h"
#include "run/rules/run_rules.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace run {

void ShopVisit::roll(std::string type)
{
    // One seed serves both the replacement type and the stock, so the number of seeds taken from
    // the run is the same whether or not the type was known.
    const int seed = core_.seeds.next_seed();
    const ShopConfig& config = *core_.data->shop;
    if (!config.has_type(type))
        type = config.roll_type(false, base::Random(uint64_t(seed)).real());
    core_.shop = logic().roll_stock(type, seed);

    RunRules rules(core_);
    // A positive total makes things cheaper and a negative one dearer: 20 is logged as 20% off,
    // -20 as 20% more. The clamp bounds the total at 100 either way before it reaches the prices
    // and the log.
    const int percent = std::clamp(
        rules.relic_modifier_total(battle::ModifierKind::SHOP_DISCOUNT_PERCENT), -100, 100);
    ShopLogic::apply_discount(core_.shop, percent);
    if (percent > 0)
        core_.say(Tone::GOOD, format_named(tr("割引で、お店の商品が{percent}%引きになった"),
                                           {{"percent", percent}}));
    if (percent < 0)
        core_.say(Tone::BAD,
                  format_named(tr("お店の商品が{percent}%高くなった"), {{"percent", -percent}}));
    if (const int money = rules.gain_shop_enter_money(); money > 0)
        core_.say(Tone::GOOD,
                  format_named(tr("お店に入って、◎{money}を手に入れた"), {{"money", money}}));
    // Relics that act in shops lose a use now: their last one still counted.
    for (const std::string& id : rules.use_relics_on(battle::UseOn::SHOP, rules.active_relic_ids()))
        if (rules.relic_spent(id))
            core_.say(Tone::FADED, format_named(tr("「{name}」は、もう何も効果がない…"),
                                                {{"name", rules.find_relic(id)->relic_name}}));
}

std::vector<Option> ShopVisit::offers() const
{
    std::vector<Option> options;
    // The pick is the item's place in the whole stock, and stay() uses it as an index again. Sold
    // items are skipped but not removed, so with item 0 sold the first offer still carries 1.
    // Prices are not compared with the player's money here; both go into the moment.
    for (size_t i = 0; i < core_.shop.items.size(); ++i)
        if (const ShopItem& item = core_.shop.items[i]; !item.sold && logic().has_targets(item))
            options.push_back({.pick = {int(i)}, .price = item.price});
    if (core_.shop.can_reroll())
        options.push_back({.pick = {0, Act::REROLL}, .price = core_.shop.reroll_price});
    return options;
}

Flow<> ShopVisit::stay()
{
    const auto stay = core_.stay_at(Place::SHOP);
    for (;;) {
        // The exchange hands over the keeper's words and leaves an empty scene, so a purchase that
        // is called off does not make the keeper repeat them. Offers and purse are built anew each
        // round because the last choice may have changed them.
        Moment moment{.scene = std::exchange(scene_, {}),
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

// Replaces the whole scene, so a line of the keeper's own has to be set after this call. It does
// not check the balance.
void ShopVisit::pay(ShopItem& item, ShopTalk talk)
{
    core_.state.money -= item.price;
    item.sold = true;
    scene_ = {.talk = talk};
}

Flow<> ShopVisit::buy(ShopItem& item)
{
    // Cards, relics and boxes are paid for at once, since choosing them settles the purchase. The
    // other three kinds ask a further question first and pay after the answer, so backing out
    // costs nothing. Log lines are written after pay() because they quote the money that is left.
    switch (item.kind) {
    case ShopKind::CARD:
        pay(item, ShopTalk::BUY);
        buy_card(item);
        break;
    case ShopKind::RELIC:
        pay(item, ShopTalk::BUY);
        say_bought(format(tr("お店で「%s」を手に入れた(◎-%d。所持金 ◎%d)"),
                          RunFigures(core_).find_relic(item.id)->relic_name, item.price,
                          core_.state.money));
        co_await gain_relic(item.id);
        break;
    case ShopKind::BOX: {
        pay(item, ShopTalk::BUY);
        // Has to come before the relic's id is copied into the scene below, as it may put another
        // relic into the box.
        logic().refresh_box(core_.shop, item);
        say_bought(
            format(tr("お店で遺物の箱を開けた(◎-%d。所持金 ◎%d)"), item.price, core_.state.money));
        const RelicOrMoney found{.relic = item.id, .money = item.pays, .boxed = true};
        co_await show_relic(found);
        break;
    }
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

void ShopVisit::buy_card(const ShopItem& item)
{
    const battle::BattleData& data = *core_.data->battle;
    const battle::CardDef* card = data.cards.get_card(item.id);
    const std::string marks = data.marks.names_text(data.marks.parse_list(item.marks), card);
    // Adding the card can push older ones out of the deck. What was removed is kept here so that
    // the purchase is logged first and the warning follows it.
    const RunState::Texts removed = RunRules(core_).add_card(item.id, item.marks);
    say_bought(marks.empty()
                   ? format(tr("お店で「%s」を買ってデッキに加えた(◎-%d。所持金 ◎%d)"),
                            card->card_name, item.price, core_.state.money)
                   : format(tr("お店で「%s」(◆%s)を買ってデッキに加えた(◎-%d。所持金 ◎%d)"),
                            card->card_name, marks, item.price, core_.state.money));
    if (!removed.empty())
        core_.say(Tone::WARNING, tr("⚠ 1枚しか入れられないカードのため、古いカードは外れた"));
}

Flow<> ShopVisit::place_mark(ShopItem& item)
{
    const battle::AbilityDefs& marks = core_.data->battle->marks;
    const battle::Mark mark = marks.parse(item.id);
    const DeckPick scene{
        .title = format(tr("印「%s」を付けるカード(◎%d)"), marks.display_name(mark), item.price),
        .confirm = tr("このカードに付ける"),
        .cancel = tr("お店に戻る")};
    const std::vector<int> places = logic().targets(item);
    const int place = co_await pick_card_for_mark(core_, item.id, scene, places, item.price);
    // A negative place means that no card was chosen; neither money nor deck has been touched yet.
    if (place < 0)
        co_return;
    pay(item, ShopTalk::NONE);
    LimitRules(*core_.data->battle).add_mark(core_.state.deck, place, item.id);
    const battle::CardDef* card =
        core_.data->battle->cards.get_card(core_.state.deck[size_t(place)].card_id);
    const std::string name = marks.display_name(mark, card);
    say_bought(format(tr("お店で印「%s」を買って「%s」に付けた(◎-%d。所持金 ◎%d)"), name,
                      card->card_name, item.price, core_.state.money));
    core_.say(Tone::GOOD, {}, "pack_glint_up");
    // Set after pay(), which would otherwise overwrite this line with its own scene.
    scene_ = {.line = format(tr("「%s」に「%s」の印、似合ってますね。"), card->card_name, name)};
}

Flow<> ShopVisit::hand_over(ShopItem& item)
{
    Moment moment{
        .scene = DeckPick{.title = format(tr("手配書: %s"), item.bounty.text),
                          .hint = item.bounty.hint(format(
                              tr("渡したカードはデッキからなくなり、お礼に%sの遺物が1つもらえます"),
                              battle::rarity_name(item.bounty.reward))),
                          .confirm = tr("このカードを渡す"),
                          .cancel = tr("お店に戻る"),
                          .gives_away = true},
        .may_decline = true};
    // Each pick is a place in the deck, which is why it can serve directly as the offset of the
    // card to erase.
    for (const int place : logic().targets(item))
        moment.options.push_back({.pick = {place}});
    const Answer answer = co_await core_.ask(moment);
    if (answer.picks.empty())
        co_return;

    pay(item, ShopTalk::BOUNTY);
    std::vector<DeckEntry>& deck = core_.state.deck;
    const auto given = deck.begin() + answer.picks[0].index;
    // Copied before the erase, which invalidates the iterator and removes the entry it points to.
    const std::string name = core_.data->battle->cards.get_card(given->card_id)->card_name;
    deck.erase(given);
    say_bought(format(tr("手配書の依頼に「%s」を渡した(デッキ %d枚)"), name, deck.size()));

    // Draws from the shop's own random source, so this roll moves on the state that later draws
    // from the stock will use. Relics still unsold in this shop are passed along with the roll.
    const std::string relic = EventLogic(core_).roll_relic_of_rarity(
        item.bounty.reward, core_.shop.random, ShopLogic::unsold_relics(core_.shop));
    // Without a relic the player gets the money instead, and the keeper's bounty talk set by pay()
    // stays for the next round.
    if (relic.empty()) {
        core_.state.money += item.pays;
        core_.say(Tone::GOOD, format(tr("お礼の遺物が無かったので ◎%d をもらった(所持金 ◎%d)"),
                                     item.pays, core_.state.money));
        co_return;
    }
    const RelicOrMoney thanks{.relic = relic, .money = item.pays};
    co_await show_relic(thanks);
    scene_ = {}; // the keeper has said it with the relic
}

Flow<> ShopVisit::sell_relics(ShopItem& item)
{
    Moment moment{.scene = RelicSale{.count = item.count, .money = item.pays},
                  .least = item.count,
                  .most = item.count,
                  .may_decline = true};
    for (const int place : logic().targets(item))
        moment.options.push_back({.pick = {place}});
    const Answer answer = co_await core_.ask(moment);
    if (answer.picks.empty())
        co_return;
    RunRules rules(core_);
    std::vector<std::string> ids, names;
    // The picks are places in relic_ids, so they are all turned into ids before the first removal.
    // With relics A, B and C and picks 0 and 1, taking out A first would make place 1 mean C.
    for (const Pick pick : answer.picks)
        ids.push_back(core_.state.relic_ids[size_t(pick.index)]);
    for (const std::string& id : ids) {
        names.push_back(rules.find_relic(id)->relic_name);
        rules.remove_relic(id);
    }
    core_.state.money += item.pays;
    pay(item, ShopTalk::SELL);
    say_bought(format(tr("遺物「%s」を売った(◎+%d。所持金 ◎%d)"), join(names, tr("」「")),
                      item.pays, core_.state.money));
}

Flow<> ShopVisit::show_relic(RelicOrMoney found)
{
    Moment moment{.scene = found, .options = {{.pick = {0, Act::TAKE}}}};
    // Selling is offered when there is a price for it. The moment does not allow declining, and
    // the answer's first pick is read without a check for an empty list, so this question relies
    // on getting a pick.
    if (found.money > 0)
        moment.options.push_back({.pick = {0, Act::SELL}});
    const Answer answer = co_await core_.ask(moment);
    const std::string& name = RunFigures(core_).find_relic(found.relic)->relic_name;
    if (answer.picks[0].act == Act::SELL) {
        core_.state.money += found.money;
        say_bought(format(tr("お店で出た「%s」をお金にした(◎+%d。所持金 ◎%d)"), name, found.money,
                          core_.state.money));
    } else {
        core_.say(Tone::GOOD, format(tr("お店で「%s」を受け取った"), name));
        co_await gain_relic(found.relic);
    }
}

/// The log tells what has to go for it.
Flow<> ShopVisit::gain_relic(std::string id)
{
    // Asked before the gain, while relic_ids is still the collection that the new relic is going
    // to join.
    const std::string warning =
        LimitRules(*core_.data->battle).warning_for_relic(core_.state.relic_ids, id);
    if (!warning.empty())
        core_.say(Tone::WARNING, "⚠ " + warning);
    co_await RelicGain(core_).gain(id);
}

void ShopVisit::reroll()
{
    // Rerolling replaces the cards at the front of the stock, so places and item references from
    // before it no longer hold. stay() builds new offers afterwards.
    core_.state.money -= core_.shop.reroll_price;
    logic().reroll_cards(core_.shop);
    scene_ = {.talk = ShopTalk::REROLL};
    say_bought(format(tr("お店のカードを並べ直した(◎-%d。所持金 ◎%d)"), core_.shop.reroll_price,
                      core_.state.money));
}

} // namespace run
