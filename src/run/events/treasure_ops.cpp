/*
 * Event operations about relics and treasure chests: relics given, drawn, sold or earned by
 * handing over a card, and two games with closed chests. The chest games first build a shuffled
 * list of prizes, let the player pick a position in it, and pass the prize there to `take`, which
 * hands it over according to its kind. Indexes from a pick refer to the list that was shown, so
 * that list must stay unchanged until the prize has been read. Money offered instead of a prize is
 * shown as money_gained works it out, while gain_money gets the plain amount from the data.
 */
#include "run/events/event_play.h"

#include "base/format.h"
#include "base/random_picks.h"
#include "i18n/i18n.h"
#include "run/rules/run_rules.h"
#include "run/state/run_stats.h"

#include <algorithm>

namespace run {

using battle::Rarity;

namespace {

// ---- Relics

Flow<bool> relic(EventPlay& play, const EventOpDef& op)
{
    // A relic that cannot be obtained is passed over without a word, and the event goes on.
    if (play.logic().relic_obtainable(op.relic))
        co_await play.gain_relic(op.relic);
    co_return true;
}

std::string no_relic(const EventLogic& logic, const EventOpDef& op, EventBill&)
{
    return logic.relic_obtainable(op.relic) ? std::string() : tr("もらえる遺物がない");
}

EventLogic::Ids roll_relics(const EventLogic& logic, const EventOpDef& op, base::Random& random)
{
    // The pool may name a relic that the card data does not have, so the pointer is tested before
    // its class is read. Owned relics and those of a class that does not fit are left out, too.
    return roll_lottery(op.pool, op.count.value_or(3), random, [&](const std::string& id) {
        const battle::RelicDef* relic = logic.data().cards.relics().find(id);
        return relic && !logic.owns(id) && logic.fits_class(relic->class_id);
    });
}

std::string no_relic_to_draw(const EventLogic& logic, const EventOpDef& op, EventBill&)
{
    // The draw is made with a separate generator and thrown away, so asking leaves the run's own
    // random numbers as they were.
    base::Random probe;
    return roll_relics(logic, op, probe).empty() ? tr("もらえる遺物がない") : std::string();
}

Flow<bool> relic_lottery(EventPlay& play, const EventOpDef& op)
{
    PrizePick lottery{.title = play.title(tr("遺物の抽選")),
                      .hint = tr("遺物をひとつ選んでください"),
                      .prizes =
                          prizes_of(PrizeKind::RELIC, roll_relics(play.logic(), op, play.random))};
    if (lottery.prizes.empty()) {
        play.say(Tone::BAD, tr("もらえる遺物がない……"));
        co_return true;
    }
    const int chosen = co_await play.pick_prize(lottery);
    co_await play.gain_relic(lottery.prizes[size_t(chosen)].id);
    co_return true;
}

// ---- Chests

Flow<> take(EventPlay& play, const Prize& prize)
{
    // Hands over a prize from a chest. The mark case looks for a card first, because
    // legend_chest_contents may put in a mark that no card can take. Money, and whatever kind has
    // no case of its own, ends up in the default branch.
    switch (prize.kind) {
    case PrizeKind::CARD:
        play.gain_card(prize.id);
        break;
    case PrizeKind::RELIC:
        co_await play.gain_relic(prize.id);
        break;
    case PrizeKind::MARK:
        if (play.logic().mark_targets(prize.id).empty())
            play.say(Tone::BAD,
                     format(tr("印「%s」を付けられるカードがない……"),
                            play.data().marks.display_name(play.data().marks.parse(prize.id))));
        else
            co_await play.gain_mark(prize.id);
        break;
    default:
        play.gain_money(prize.amount);
    }
}

/// Up to three game changers, of different kinds where there are some.
std::vector<Prize> destiny_contents(const EventLogic& logic, base::Random& random)
{
    EventLogic::Ids cards = logic.cards_of(Rarity::BALANCE_BREAKER);
    // A game changer that is already in the deck is not offered a second time.
    std::erase_if(cards, [&](const std::string& id) {
        const std::vector<DeckEntry>& deck = logic.run().deck;
        return std::any_of(deck.begin(), deck.end(),
                           [&](const DeckEntry& entry) { return entry.card_id == id; });
    });
    EventLogic::Ids relics;
    for (const battle::RelicDef* relic : logic.data().cards.relics().all())
        if (battle::is_game_changer(relic->rarity) && relic->in_pools({0, logic.run().class_id}) &&
            !logic.owns(relic->id))
            relics.push_back(relic->id);
    EventLogic::Ids marks;
    // Curses stay out, and so do marks without a card to go on; a mark from these chests therefore
    // has a place when it is drawn.
    for (const battle::MarkDef& mark : logic.data().marks.all_defs())
        if (battle::is_game_changer(mark.rarity) && !mark.curse &&
            !logic.mark_targets(mark.id).empty())
            marks.push_back(mark.id);

    std::vector<Prize> lists[] = {prizes_of(PrizeKind::CARD, cards),
                                  prizes_of(PrizeKind::RELIC, relics),
                                  prizes_of(PrizeKind::MARK, marks)};
    // Shuffling here makes the first entry of each list a random one of its kind, which the next
    // step relies on.
    for (std::vector<Prize>& list : lists)
        base::shuffle(list, random);
    std::vector<Prize> chosen, spare;
    // The first of each kind is chosen and the others are spare, to fill up to three. Five cards,
    // no relic and one mark give a card, the mark and then a second card. If there are only cards,
    // all three chests hold cards.
    for (const std::vector<Prize>& list : lists)
        for (size_t i = 0; i < list.size(); ++i)
            (i == 0 ? chosen : spare).push_back(list[i]);
    for (size_t i = 0; i < spare.size() && chosen.size() < 3; ++i)
        chosen.push_back(spare[i]);
    // Without this second shuffle the position would give the kind away, since cards were put in
    // before relics and relics before marks.
    base::shuffle(chosen, random);
    return chosen;
}

Flow<bool> destiny(EventPlay& play, const EventOpDef& op)
{
    const auto count = [&](const char* key) { RunStats::add(play.core.state.stats, key, 1); };
    // Counted before the chests are filled, so a meeting with empty chests counts as well.
    count("destiny_met");
    // `paid` is for the label alone. The sale below passes `money` to gain_money.
    const int money = op.sell_money, paid = RunFigures(play.core).money_gained(money);
    PrizePick chests{
        .title = play.title(tr("運命を選択する")),
        .hint = tr(
            "宝箱をひとつ選んでください(カード・遺物・印のゲームチェンジャーが1つずつ入っています)"),
        .prizes = destiny_contents(play.logic(), play.random),
        .face_down = true,
        .decline = money > 0 ? format_named(tr("売る(◎{money})"), {{"money", paid}}) : ""};
    if (chests.prizes.empty()) {
        play.say(Tone::BAD, tr("宝箱は空っぽだった……"));
        co_return true;
    }
    const int chosen = co_await play.pick_prize(chests);
    // A negative index means that the player sold the chests unopened. The label for it is left
    // empty when the op offers no money.
    if (chosen < 0) {
        play.gain_money(money);
        co_return true;
    }
    const Prize& prize = chests.prizes[size_t(chosen)];
    // destiny_contents puts in cards, relics and marks and nothing else, so the last branch can
    // only be a mark.
    count(prize.kind == PrizeKind::CARD    ? "gc_card_won"
          : prize.kind == PrizeKind::RELIC ? "gc_relic_won"
                                           : "gc_mark_won");
    co_await take(play, prize);
    co_return true;
}

std::vector<Prize> legend_chest_contents(const EventLogic& logic, const EventOpDef& op,
                                         base::Random& random)
{
    const Prize fallback{PrizeKind::MONEY, {}, op.fallback_money};
    std::vector<Prize> items;
    // Adds one random prize of the kind, or the fallback money if there is none, so the relic and
    // the card chest are there in any case.
    const auto draw = [&](PrizeKind kind, const EventLogic::Ids& ids) {
        items.push_back(ids.empty() ? fallback : Prize{kind, one_of(ids, random)});
    };
    draw(PrizeKind::RELIC, logic.relics_of(Rarity::LEGEND));
    draw(PrizeKind::CARD, logic.cards_of(Rarity::LEGEND));
    // `marks` holds the legend marks that may come from a chest, `fitting` those among them that a
    // deck card can take. A fitting one is preferred. If none fits, one of the others goes in, and
    // `take` tells the player so. Without any such mark there is no mark chest and no fallback for
    // it.
    EventLogic::Ids marks, fitting;
    for (const battle::MarkDef& mark : logic.data().marks.all_defs())
        if (mark.rarity == Rarity::LEGEND && !mark.event_only && !mark.curse) {
            marks.push_back(mark.id);
            if (!logic.mark_targets(mark.id).empty())
                fitting.push_back(mark.id);
        }
    if (!marks.empty())
        draw(PrizeKind::MARK, fitting.empty() ? marks : fitting);
    // These come on top of the drawn prizes: two amounts beside a relic, a card and a mark make
    // five chests.
    for (const int amount : op.chest_money)
        items.push_back({PrizeKind::MONEY, {}, amount});
    base::shuffle(items, random);
    return items;
}

Flow<bool> legend_chest(EventPlay& play, const EventOpDef& op)
{
    const int money = op.decline_money;
    const int paid = RunFigures(play.core).money_gained(money);
    PrizePick chests{
        .title = play.title(tr("レジェンドの宝箱")),
        .hint =
            tr("宝箱をひとつ選んでください(レジェンドの遺物・カード・印と、お金が入っています)"),
        .prizes = legend_chest_contents(play.logic(), op, play.random),
        .face_down = true,
        .decline = money > 0 ? format_named(tr("受け取らない(◎{money})"), {{"money", paid}}) : ""};
    const int chosen = co_await play.pick_prize(chests);
    if (chosen < 0)
        play.gain_money(money);
    else
        co_await take(play, chests.prizes[size_t(chosen)]);
    co_return true;
}

// ---- Relics for money, cards for relics

Flow<bool> relic_sell(EventPlay& play, const EventOpDef& op)
{
    const int count = std::max(1, op.count.value_or(1));
    // While the player chooses, relics only move from one local list to the other. The run owns
    // them until the last loop.
    EventLogic::Ids left = play.logic().sellable_relics(), gone;
    std::string names;
    // Ends early when the relics run out, so a count of 3 with two sellable relics asks twice.
    for (int n = 1; n <= count && !left.empty(); ++n) {
        PrizePick sale{
            .title = play.title(tr("遺物の買い取り")),
            .hint = format_named(tr(op.money > 0 ? "売る遺物を選んでください({n}/{count})"
                                                 : "手放す遺物を選んでください({n}/{count})"),
                                 {{"n", n}, {"count", count}}),
            .prizes = prizes_of(PrizeKind::RELIC, left),
            .seen = true};
        for (Prize& relic : sale.prizes)
            relic.uses_left = RunFigures(play.core).relic_uses_left(relic.id);
        const int chosen = co_await play.pick_prize(sale);
        // The prizes were made from `left` in the same order, so the index fits both. The id has
        // to be copied to `gone` before it is erased from `left`.
        gone.push_back(left[size_t(chosen)]);
        left.erase(left.begin() + chosen);
        // The separator closes one bracket and opens the next, as the message brings just the
        // outer pair: A and B become 「A」「B」.
        names += (names.empty() ? "" : tr("」「")) +
                 play.data().cards.relics().find(gone.back())->relic_name;
    }
    if (!names.empty())
        play.say(Tone::BAD, format_named(tr("遺物「{names}」を手放した"), {{"names", names}}));
    // One sum for the whole sale, not for each relic.
    if (op.money > 0) // else it was a tax
        play.gain_money(op.money);
    for (const std::string& id : gone) // a purse among them has still done its part
        RunRules(play.core).remove_relic(id);
    co_return true;
}

std::string too_few_relics(const EventLogic& logic, const EventOpDef& op, EventBill&)
{
    const int count = std::max(1, op.count.value_or(1));
    return int(logic.sellable_relics().size()) < count ? tr("売れる遺物が足りない") : std::string();
}

Flow<bool> relic_extract(EventPlay& play, const EventOpDef& op)
{
    EventPlay::Cards question{
        .scene = {.title = format_named(tr("依頼: {text}"), {{"text", op.bounty.text}}),
                  .hint = op.bounty.hint(tr("渡したカードはデッキからなくなります")),
                  .confirm = tr("このカードを渡す"),
                  .gives_away = true},
        .places = play.logic().bounty_targets(op.bounty)};
    if (question.places.empty()) {
        play.say(Tone::BAD, tr("条件に合うカードがない"));
        co_return true;
    }
    const std::vector<int> picked = co_await play.pick_cards(question);
    if (picked.empty())
        co_return false;
    // The name is taken from the call, since after it the place no longer belongs to this card.
    const std::string name = play.changes().destroy_card(picked[0]);
    play.say(Tone::BAD, format_named(tr("「{name}」を渡した(デッキ {count}枚)"),
                                     {{"name", name}, {"count", play.core.state.deck.size()}}));

    const int money = play.event.bounty_sell;
    const std::string relic = play.logic().roll_relic_of_rarity(op.bounty.reward, play.random);
    // With no relic of the promised rarity the player gets the money at once, without a question.
    if (relic.empty()) {
        play.gain_money(money);
        co_return true;
    }
    // The card is already gone, so the scene offers taking the relic or selling it, and no way
    // back. The code below counts on one of the two being picked.
    Moment moment{
        .scene = RewardRelic{.relic = relic, .money = RunFigures(play.core).money_gained(money)},
        .options = {{.pick = {0, Act::TAKE}}, {.pick = {0, Act::SELL}}}};
    const Answer answer = co_await play.core.ask(moment);
    if (answer.picks[0].act == Act::TAKE)
        co_await play.gain_relic(relic);
    else
        play.gain_money(money);
    co_return true;
}

std::string no_wanted_card(const EventLogic& logic, const EventOpDef& op, EventBill&)
{
    return logic.bounty_targets(op.bounty).empty() ? tr("条件に合うカードがない") : std::string();
}

// The two chest games have no check. One says that its chests are empty, the other fills gaps with
// money.
constexpr EventOp OPS[] = {
    {"relic", relic, no_relic},
    {"relic_lottery", relic_lottery, no_relic_to_draw},
    {"destiny", destiny},
    {"legend_chest", legend_chest},
    {"relic_sell", relic_sell, too_few_relics},
    {"relic_extract", relic_extract, no_wanted_card},
};

} // namespace

std::span<const EventOp> treasure_ops()
{
    return OPS;
}

} // namespace run
