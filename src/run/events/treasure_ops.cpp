#include "run/events/event_play.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "run/state/run_stats.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace run {

namespace {

Flow<bool> relic_lottery(EventPlay& play, const Json& op)
{
    PrizePick lottery{.title = play.title(tr("遺物の抽選")),
                      .hint = tr("遺物をひとつ選んでください"),
                      .prizes =
                          prizes_of(PrizeKind::RELIC, play.logic().roll_relics(op, play.random))};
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

Flow<bool> destiny(EventPlay& play, const Json& op)
{
    const auto count = [&](const char* key) { RunStats::add(play.core.state.stats, key, 1); };
    count("destiny_met");
    const int money = get_int(op, "sell_money"), paid = RunFigures(play.core).money_gained(money);
    PrizePick chests{
        .title = play.title(tr("運命を選択する")),
        .hint = tr(
            "宝箱をひとつ選んでください(カード・遺物・印のゲームチェンジャーが1つずつ入っています)"),
        .prizes = play.logic().destiny_contents(play.random),
        .face_down = true,
        .decline = money > 0 ? format_named(tr("売る(◎{money})"), {{"money", paid}}) : ""};
    if (chests.prizes.empty()) {
        play.say(Tone::BAD, tr("宝箱は空っぽだった……"));
        co_return true;
    }
    const int chosen = co_await play.pick_prize(chests);
    if (chosen < 0) {
        play.gain_money(money);
        co_return true;
    }
    const Prize& prize = chests.prizes[size_t(chosen)];
    count(prize.kind == PrizeKind::CARD    ? "gc_card_won"
          : prize.kind == PrizeKind::RELIC ? "gc_relic_won"
                                           : "gc_mark_won");
    co_await take(play, prize);
    co_return true;
}

Flow<bool> legend_chest(EventPlay& play, const Json& op)
{
    const int money = get_int(op, "decline_money", 100);
    const int paid = RunFigures(play.core).money_gained(money);
    PrizePick chests{
        .title = play.title(tr("レジェンドの宝箱")),
        .hint =
            tr("宝箱をひとつ選んでください(レジェンドの遺物・カード・印と、お金が入っています)"),
        .prizes = play.logic().legend_chest_contents(op, play.random),
        .face_down = true,
        .decline = money > 0 ? format_named(tr("受け取らない(◎{money})"), {{"money", paid}}) : ""};
    const int chosen = co_await play.pick_prize(chests);
    if (chosen < 0)
        play.gain_money(money);
    else
        co_await take(play, chests.prizes[size_t(chosen)]);
    co_return true;
}

Flow<bool> money_dice(EventPlay& play, const Json& op)
{
    co_await play.roll_money_die(play.title(tr("サイコロ")), get_int(op, "per"));
    co_return true;
}

// ---- Relics for money, cards for relics

Flow<bool> relic_sell(EventPlay& play, const Json& op)
{
    const int count = std::max(1, get_int(op, "count", 1));
    std::string names;
    for (int n = 1; n <= count; ++n) {
        PrizePick sale{.title = play.title(tr("遺物の買い取り")),
                       .hint = format_named(tr("売る遺物を選んでください({n}/{count})"),
                                            {{"n", n}, {"count", count}}),
                       .prizes = prizes_of(PrizeKind::RELIC, play.logic().sellable_relics()),
                       .seen = true};
        if (sale.prizes.empty())
            break;
        const int chosen = co_await play.pick_prize(sale);
        const std::string& id = sale.prizes[size_t(chosen)].id;
        names +=
            (names.empty() ? "" : tr("」「")) + play.data().cards.relics().find(id)->relic_name;
        RunRules(play.core).remove_relic(id);
    }
    if (!names.empty())
        play.say(Tone::BAD, format_named(tr("遺物「{names}」を手放した"), {{"names", names}}));
    if (const int money = get_int(op, "money"); money > 0) // else it was a tax
        play.gain_money(money);
    co_return true;
}

Flow<bool> relic_extract(EventPlay& play, const Json& op)
{
    const Bounty bounty = Bounty::read(get_object(op, "bounty"));
    EventPlay::Cards question{
        .scene = {.title = format_named(tr("依頼: {text}"), {{"text", bounty.text}}),
                  .hint = tr("渡したカードはデッキからなくなります"),
                  .confirm = tr("このカードを渡す"),
                  .gives_away = true},
        .places = play.logic().bounty_targets(bounty)};
    if (question.places.empty()) {
        play.say(Tone::BAD, tr("条件に合うカードがない"));
        co_return true;
    }
    const std::vector<int> picked = co_await play.pick_cards(question);
    if (picked.empty())
        co_return false;
    const std::string name = play.changes().destroy_card(picked[0]);
    play.say(Tone::BAD, format_named(tr("「{name}」を渡した(デッキ {count}枚)"),
                                     {{"name", name}, {"count", play.core.state.deck.size()}}));

    const int money = get_int(play.event, "bounty_sell", 100);
    const std::string relic = play.logic().roll_relic_of_rarity(bounty.reward, play.random);
    if (relic.empty()) {
        play.gain_money(money);
        co_return true;
    }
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

Flow<bool> relic_gift(EventPlay& play, const Json& op)
{
    const std::string id = get_text(op, "relic");
    if (play.logic().relic_obtainable(id))
        co_await play.gain_relic(id);
    co_return true;
}

constexpr EventOp OPS[] = {
    {"relic", relic_gift},
    {"relic_lottery", relic_lottery},
    {"destiny", destiny},
    {"legend_chest", legend_chest},
    {"money_dice", money_dice},
    {"relic_sell", relic_sell},
    {"relic_extract", relic_extract},
};

} // namespace

std::span<const EventOp> treasure_ops()
{
    return OPS;
}

} // namespace run
