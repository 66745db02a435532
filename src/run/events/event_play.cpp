/*
 * Gives the operations of events their common steps: paying, gaining, asking the player and
 * showing results. Each step changes the run through `core` or the rules built on it and tells the
 * player with `say`. Steps that wait for an answer or a scene are coroutines, so callers must
 * await them before going on. At the end, the operations themselves are looked up by name.
 */
#include "run/events/event_play.h"

#include "base/format.h"
#include "base/number.h"
#include "i18n/i18n.h"
#include "run/rules/run_rules.h"

#include <algorithm>

namespace run {

std::string EventPlay::title(const std::string& otherwise) const
{
    return event.title.empty() ? otherwise : event.title;
}

std::string EventPlay::card_name(int place) const
{
    // The place is not checked and must lie in the deck; an unknown card is called "?".
    const battle::CardDef* card = data().cards.known_card(core.state.deck[size_t(place)].card_id);
    return card ? card->card_name : "?";
}

// ---- Paying and gaining

void EventPlay::pay_money(int amount, Tone tone) const
{
    if (amount <= 0)
        return;
    int& money = core.state.money;
    // Takes no more than there is: 30 in the purse and 50 to pay leave 0. A purse below zero pays
    // nothing and is not pushed deeper.
    const int paid = std::min(std::max(0, money), amount);
    money -= paid;
    say(tone, format(tr("◎%d を失った(所持金 ◎%d)"), paid, money));
}

void EventPlay::gain_money(int amount, int shares) const
{
    // Tells the amount that the rules give back, which need not be the one passed in.
    const int gained = RunRules(core).gain_money(amount, shares);
    say(Tone::GOOD, format(tr("◎%d を手に入れた(所持金 ◎%d)"), gained, core.state.money));
}

void EventPlay::add_max_hp(int change) const
{
    RunRules rules(core);
    rules.add_max_hp(change);
    say(change < 0 ? Tone::BAD : Tone::GOOD,
        format(change < 0 ? tr("最大HPが %d 下がった(HP %d / %d)")
                          : tr("最大HPが %d 上がった(HP %d / %d)"),
               std::abs(change), rules.current_hp(), rules.max_hp()));
}

void EventPlay::pay_price(const EventChoiceDef& choice) const
{
    // The price has to be taken before the count goes up, else the player would pay twice what was
    // shown. A price of 100 is paid as 100 and only the next one is 200.
    const int price = logic().choice_price(choice);
    if (price > 0 && !choice.price_doubles.empty())
        ++core.state.price_counts[choice.price_doubles];
    pay_money(price, Tone::NORMAL);
}

void EventPlay::pay_price(const EventOpDef& op) const
{
    pay_money(op.price);
    // As with the money, the cost is fixed before this payment is counted.
    const int cost = logic().max_hp_cost(op);
    if (cost <= 0)
        return;
    if (!op.cost_key.empty())
        ++core.state.price_counts[op.cost_key];
    add_max_hp(-cost);
}

void EventPlay::gain_card(const std::string& id) const
{
    // Asked while the deck is still without the card, but said after the good news. The id must be
    // known, as the card is used unchecked below.
    const std::string warning = LimitRules(data()).warning_for_card(core.state.deck, id);
    RunRules(core).add_card(id);
    say(Tone::GOOD, format(tr("「%s」がデッキに加わった(デッキ %d枚)"),
                           data().cards.get_card(id)->card_name, core.state.deck.size()));
    if (!warning.empty())
        say(Tone::BAD, warning);
}

Flow<> EventPlay::gain_relic(std::string id)
{
    // The id must exist in the data. It is held by value, so it lasts while the coroutine waits.
    const battle::RelicDef& relic = *data().cards.relics().find(id);
    say(is_burden(relic) ? Tone::BAD : Tone::GOOD,
        format(tr("遺物「%s」を手に入れた!(%s)"), relic.relic_name,
               relic.display_text(relic.uses)));
    if (const std::string warning = LimitRules(data()).warning_for_relic(core.state.relic_ids, id);
        !warning.empty())
        say(Tone::BAD, warning);
    co_await RelicGain(core).gain(id);
}

Flow<> EventPlay::gain_mark(std::string id)
{
    const battle::AbilityDefs& marks = data().marks;
    const battle::Mark mark = marks.parse(id);
    // The warning must come before the choice, since it is the hint the player sees while
    // choosing.
    const std::string warning = LimitRules(data()).warning_for_mark(core.state.deck, id);
    DeckPick scene{
        .title = format(tr("「%s」を付けるカードを選んでください"), marks.get_def(mark.id).name),
        .hint = warning.empty() ? warning : warning + "\n",
        .confirm = tr("このカードに付ける")};
    const std::vector<int> places = logic().mark_targets(id);
    const int place = co_await pick_card_for_mark(core, id, scene, places);
    const std::vector<LimitRules::DeckMark> gone = changes().grant_ability(place, id);
    say(Tone::GOOD, format(tr("「%s」に印「%s」が付いた!(%s)"), card_name(place),
                           marks.display_name(mark, logic().card(place).card), marks.text(mark)));
    // The mark may have pushed others off their cards; each loss gets its own line, with the card
    // it was on.
    for (const LimitRules::DeckMark& other : gone)
        say(Tone::BAD, format(tr("「%s」の印「%s」は外れた"), card_name(other.index),
                              marks.display_name(marks.parse(other.ability))));
}

Flow<std::vector<int>> EventPlay::pick_cards(Cards question)
{
    // A cancel text of the question's own wins over the general one. Any such text, wherever it
    // came from, is what later allows declining.
    if (can_cancel && question.scene.cancel.empty())
        question.scene.cancel = tr("やめる");
    if (rounds > 1)
        question.scene.title += format(" (%d/%d)", round, rounds);
    Moment moment{.scene = question.scene,
                  .least = question.least,
                  .most = question.most,
                  .may_decline = !question.scene.cancel.empty()};
    if (question.fee > 0 || question.price) {
        moment.fee = question.fee + still_due;
        // The purse is shown as at least the fee: with 30 in hand and 50 due in all, it counts as
        // 50.
        moment.purse = std::max(core.state.money, moment.fee);
    }
    for (const int place : question.places)
        moment.options.push_back({.pick = {place},
                                  .price = question.price ? question.price(place) : 0,
                                  .note = question.note ? question.note(place) : ""});
    const Answer answer = co_await core.ask(moment);
    // Gives places in the deck, not positions in the list of options; an answer without picks
    // gives an empty list.
    std::vector<int> places;
    for (const Pick pick : answer.picks)
        places.push_back(pick.index);
    co_return places;
}

std::vector<Prize> EventPlay::as_paid(std::vector<Prize> prizes) const
{
    // Turns raw amounts into what this run would really gain. Prizes without an amount stay as
    // they are.
    for (Prize& prize : prizes)
        if (prize.amount > 0)
            prize.amount = RunFigures(core).money_gained(prize.amount);
    return prizes;
}

Flow<int> EventPlay::pick_prize(PrizePick scene)
{
    // Callers must pass raw amounts, or the conversion would be applied twice. Only the copy in
    // the scene changes, and the index fits the caller's own list.
    scene.prizes = as_paid(scene.prizes);
    Moment moment{.scene = scene, .may_decline = !scene.decline.empty()};
    for (int i = 0; i < int(scene.prizes.size()); ++i)
        moment.options.push_back({.pick = {i}});
    const Answer answer = co_await core.ask(moment);
    co_return answer.picks.empty() ? -1 : answer.picks[0].index;
}

Flow<int> EventPlay::roll_money_die(std::string title, int per)
{
    const RunFigures figures(core);
    const int share = figures.money_gained(per);
    DiceRolled dice{.title = std::move(title),
                    .hint = format(tr("出た目の数 × ◎%d をもらえます"), share),
                    .face = roll_die(random, figures.dice_fixed_face())};
    // Each face shows its prize: a share of 30 gives ◎120 on a 4. The product is made in 64 bits
    // and then limited to what an int holds.
    for (int face = 1; face <= 6; ++face)
        dice.faces.push_back({face == 6 ? DiceRolled::Luck::JACKPOT : DiceRolled::Luck::GOOD,
                              format("◎%d", saturate(int64_t{share} * face))});
    co_await core.show(dice);
    say(Tone::NORMAL, format(tr("サイコロの目は「%d」!"), dice.face));
    // Booked from the raw `per`, with the face as the number of shares; `share` serves only the
    // display.
    gain_money(per, dice.face);
    co_return dice.face;
}

Flow<> EventPlay::stamp(MarksStamped scene)
{
    // Empty names stand for no mark. If none are left, the scene is shown only when it has reels
    // to turn.
    std::erase(scene.stamped, std::string());
    if (!scene.stamped.empty() || scene.reels != MarksStamped::Reels::NONE)
        co_await core.show(scene);
}

const EventOp* find_event_op(std::string_view name)
{
    // The first match wins, so a name should occur in one table only. The pointer leads into the
    // table itself; an unknown name gives null.
    for (const std::span<const EventOp> ops :
         {hero_ops(), card_ops(), upgrade_ops(), mark_ops(), treasure_ops()})
        for (const EventOp& op : ops)
            if (op.name == name)
                return &op;
    return nullptr;
}

} // namespace run
