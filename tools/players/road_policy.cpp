/*
 * Decides what a run does next outside battle, and carries it out. RoadPolicy rates each option of
 * the moment and takes the best ones that the purse and the limits allow; a rating above 0 means
 * that it wants the option. Traveller takes one step at a time: it hands a battle that is due to
 * the given function, and answers other moments with the policy's picks. It remembers the map node
 * it chose last, so that the policy can avoid choosing it again.
 */
#include "players/road_policy.h"

#include "run/events/event_play.h"
#include "run/events/event_scenes.h"
#include "run/map/map_scenes.h"
#include "run/rewards/reward_scenes.h"
#include "run/rules/deck_pick.h"
#include "run/rules/run_figures.h"
#include "run/shop/shop_scenes.h"

#include <algorithm>
#include <cstdio>
#include <nlohmann/json.hpp>

namespace players {

using namespace run;

std::vector<Pick> RoadPolicy::operator()(const Moment& now) const
{
    struct Rated {
        double value;
        const Option* option;
    };
    std::vector<Rated> order;
    for (const Option& option : now.options)
        order.push_back({rate(now, option.pick), &option});
    // Options of equal value stay in the order in which the moment lists them.
    std::stable_sort(order.begin(), order.end(),
                     [](const Rated& a, const Rated& b) { return a.value > b.value; });
    std::vector<Pick> picks;
    int64_t purse = int64_t{now.purse} - now.fee;
    // Goes from best to worst and skips what is too dear, so a cheaper one may still follow. With
    // a purse of 100 and a fee of 20, a best option at 90 is passed over and the next at 50 is
    // taken, leaving 30.
    for (const Rated& best : order) {
        // What is rated 0 or less is taken only to reach the least number, and only when declining
        // is not allowed.
        const bool wanted = best.value > 0 || (int(picks.size()) < now.least && !now.may_decline);
        if (int(picks.size()) < now.most && wanted && best.option->price <= purse) {
            purse -= best.option->price;
            picks.push_back(best.option->pick);
        }
    }
    // Too few picks would be no valid answer, so the whole offer is declined.
    if (int(picks.size()) < now.least && now.may_decline)
        picks.clear();
    return picks;
}

double RoadPolicy::rate(const Moment& now, const Pick& pick) const
{
    // A negative index would become huge in the cast, so it is raised to 0 first.
    const size_t place = size_t(std::max(0, pick.index));
    if (now.as<MapOpen>())
        return rate_step(pick);
    if (const auto* pack = now.as<PackOpen>())
        return rate_new_card(pack->cards[place]);
    if (now.as<ShopOpen>())
        return pick.act == Act::PICK && place < core_.shop.items.size()
                   ? rate_goods(core_.shop.items[place])
                   : -1;
    if (const auto* event = now.as<EventOpen>())
        return rate_choice(event->event_id, pick.index);
    if (const auto* offers = now.as<EventOffers>())
        return rate_prize(offers->offers[place]);
    if (const auto* prizes = now.as<PrizePick>())
        return rate_prize(prizes->prizes[place]);
    if (const auto* own = now.as<DeckPick>()) { // the worst one goes, the best one gets what it can
        const double worth = rate_own_card(core_.state.deck[place]);
        // Worth is turned round when a card is given away: 8 becomes 92 and 1 becomes 99, so the
        // weakest goes. Otherwise they become 108 and 101. The 100 keeps usual ratings above 0, so
        // that a card is picked at all.
        return own->gives_away ? 100 - worth : 100 + worth;
    }
    if (const auto* relics = now.as<RelicChoice>())
        return rate_relic(relics->relics[place]);
    if (const auto* marks = now.as<MarkChoice>())
        return rate_mark(marks->marks[place]);
    if (now.as<GodGate>()) // each in turn, as the purse will have it
        return pick.index == core_.state.money % int(now.options.size()) ? 2. : 1.;
    return pick.act == Act::SELL || pick.act == Act::REROLL ? -1.0 : 1.0;
}

double RoadPolicy::hp_share() const
{
    const RunFigures figures(core_);
    // The maximum is held at 1 or more, so there is no division by zero.
    return double(figures.current_hp()) / std::max(1, figures.max_hp());
}

double RoadPolicy::rate_step(const Pick& pick) const
{
    if (pick.act != Act::PICK)
        return -1;
    // Below every other node, which gets at least 1, but still above 0: it is taken when there is
    // nowhere else to go.
    if (pick.index == last_)
        return .1;
    const MapNode& node = core_.map.nodes[size_t(pick.index)];
    const double hp = hp_share();
    const bool hard = node.kind == NodeKind::ELITE || node.is_emergency();
    // At half HP a rest (100) beats everything. At .65 a rest falls to 10 and a hard fight stands
    // at 1, so an event (30) or a plain fight (20) is preferred. From .7 on a hard fight gives 50,
    // and only a shop with 200 money or more beats it.
    switch (node.kind) {
    case NodeKind::REST:
        return hp < .6 ? 100 : 10;
    case NodeKind::SHOP:
        return core_.state.money >= 200 ? 60 : 8;
    case NodeKind::EVENT:
        return 30;
    default:
        return hard ? (hp >= .7 ? 50 : 1) : 20;
    }
}

double RoadPolicy::rate_new_card(const DeckEntry& entry) const
{
    const battle::CardDef* card = core_.data->battle->cards.get_card(entry.card_id);
    if (!card)
        return 0;
    constexpr double WORK[] = {1, 2, 3, 5, 8}; // in AP, beyond its price
    // Rarity is used as an index, so it has to stay within the five entries. A monster of rarity 1
    // with 3 attack, 4 HP and cost 3 gets 2 + 2.1 - 1.8 = 2.3.
    double rating = WORK[size_t(card->rarity)];
    if (card->type == battle::CardType::MONSTER)
        rating += .3 * (card->atk + card->hp) - .6 * card->cost;
    // A known card stays just above 0 and is therefore still wanted when it costs nothing; an
    // unknown one got 0 above.
    return std::max(.1, rating);
}

double RoadPolicy::rate_own_card(const DeckEntry& entry) const
{
    double worth = rate_new_card(entry);
    const battle::AbilityDefs& marks = core_.data->battle->marks;
    // A curse takes away 2 and any other mark adds 1, so a cursed card sinks below a plain copy of
    // itself.
    for (const std::string& id : entry.abilities)
        worth += marks.get_def(marks.parse(id).id).curse ? -2 : 1;
    return worth;
}

double RoadPolicy::rate_relic(const std::string& id) const
{
    const battle::RelicDef* relic = core_.data->battle->cards.relics().find(id);
    constexpr double POINTS[] = {1.5, 3.5, 7, 11, 25};
    // An unknown id gets 0, which means it is not wanted; a known rarity has to fit the five
    // entries.
    return relic ? POINTS[size_t(relic->rarity)] : 0;
}

double RoadPolicy::rate_prize(const Prize& prize) const
{
    switch (prize.kind) {
    case PrizeKind::CARD:
        return rate_new_card({prize.id});
    case PrizeKind::RELIC:
        return rate_relic(prize.id);
    case PrizeKind::MARK:
        return rate_mark(prize.id);
    default:
        return rate_money(prize.amount) + .1;
    }
}

double RoadPolicy::rate_goods(const ShopItem& item) const
{
    switch (item.kind) {
    case ShopKind::RELIC:
    case ShopKind::BOX:
        // The 1 on top keeps an item above 0 even when its id is not that of a relic.
        return 1 + rate_relic(item.id);
    case ShopKind::CARD:
        // A card for money has to be better than a free one: rated 2.3 it is left with .3 and
        // bought, rated 2 it is left with 0 and stays.
        return rate_new_card({item.id}) - 2;
    case ShopKind::MARK:
        return .5;
    default:
        return -1;
    }
}

double RoadPolicy::rate_choice(const std::string& event_id, int index) const
{
    const EventDef* event = core_.data->events->find(event_id);
    // An unknown event or an index outside its choices gets the neutral 1.
    if (!event || index < 0 || index >= int(event->choices.size()))
        return 1;
    double rating = 1;
    for (const EventOpDef& op : event->choices[size_t(index)].ops) {
        const std::string_view name = op.kind->name;
        // Healing counts only as far as HP are missing: at a share of .8, healing 30 percent
        // counts as 20 and adds 6. Losing 4 HP takes away 2, 100 money adds 2, and an operation
        // not named here adds 3.
        rating += name == "heal_percent" ? .3 * std::min(op.percent, 100 * (1 - hp_share()))
                  : name == "hp_loss"    ? -.5 * op.amount
                  : name == "max_hp"     ? op.amount
                  : name == "money"      ? .02 * op.amount
                                         : 3;
    }
    // Even a harmful choice stays above 0, so that it can be picked when the others are no better.
    return std::max(.1, rating);
}

std::vector<Pick> Traveller::choose(const RunSession& run, int last) const
{
    return RoadPolicy(run.core(), last)(run.now());
}

void Traveller::take_step(
    RunSession& run, const std::function<void(battle::BattleSession&, const BattleDue&)>& fight)
{
    Answer answer;
    // Declared out here because the answer holds only a plain pointer to the battle, which has to
    // live until run.answer has read it.
    std::unique_ptr<battle::BattleSession> battle;
    if (const auto* due = run.now().as<BattleDue>()) {
        battle = battle::BattleSession::create(due->setup);
        fight(*battle, *due);
        answer.battle = battle.get();
    } else {
        answer.picks = choose(run, node_);
        // On the map at least one pick is expected; at(0) throws if there is none. Only a real
        // step changes the remembered node.
        if (run.now().as<MapOpen>() && answer.picks.at(0).act == Act::PICK)
            node_ = answer.picks[0].index;
    }
    // Read before the answer is given, since answering can move the run on to another scene.
    const char* scene = run.now().scene.name();
    if (const AnswerError error = run.answer(answer); error != AnswerError::NONE) {
        std::printf("%s refuses an answer: %d\n", scene, int(error));
        std::_Exit(1);
    }
}

} // namespace players
