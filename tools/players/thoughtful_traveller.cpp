/*
 * Plays a run by judging options in HP and, where a glance is not enough, by trying them. A table
 * of measured worths feeds a quick judgement of cards, relics and whole runs, and from that come
 * the usual picks for a moment. Events and some deck picks are then tried out on a copy of the
 * run, rebuilt from the last save and the answers given since; packs and relic choices are settled
 * by sample battles. The save and the list of answers must stay in step, or the copy no longer
 * matches the real run. With an empty table the simpler road policy decides alone.
 */
#include "players/thoughtful_traveller.h"

#include "battle/battle_session.h"
#include "players/road_policy.h"
#include "run/events/event_scenes.h"
#include "run/map/map_config.h"
#include "run/map/map_scenes.h"
#include "run/rewards/reward_scenes.h"
#include "run/rules/battle_setup.h"
#include "run/rules/deck_pick.h"
#include "run/rules/run_figures.h"
#include "run/shop/shop_scenes.h"

#include <algorithm>
#include <cstdio>
#include <fstream>
#include <nlohmann/json.hpp>
#include <sstream>

namespace players {

using namespace run;
using battle::Rarity;

// A line starts with an id, and the number before its last "HP" counts: "x 2.5 HP 3.1 HP" gives x
// 3.1. A line without "HP" is stored as 0, which `of` returns as a known worth instead of the
// caller's fallback. A file that cannot be opened gives an empty table, and a repeated id keeps
// its last line.
Worth Worth::read(const std::string& path)
{
    Worth worth;
    std::ifstream file(path);
    for (std::string line; std::getline(file, line);) {
        std::istringstream words(line);
        std::string id, word, before;
        double hp = 0;
        for (words >> id; words >> word; before = word)
            if (word == "HP") // the last is the better player's
                hp = std::strtod(before.c_str(), nullptr);
        worth.hp_[id] = hp;
    }
    return worth;
}

double Worth::of(const std::string& id, double unknown) const
{
    const auto found = hp_.find(id);
    return found == hp_.end() ? unknown : found->second;
}

namespace {

/// What he makes of a run: HP that it saves him in each battle to come.
class Judgement {
public:
    Judgement(const Worth& worth, const RunCore& core) : worth_(worth), core_(core) {}

    double card(const DeckEntry& entry) const
    {
        const battle::BattleData& data = *core_.data->battle;
        const battle::CardDef* card = data.cards.get_card(entry.card_id);
        if (!card)
            return 0;
        // Fallbacks by rarity for cards that the table does not know; the rarity's number is the
        // index, so a new rarity needs an entry here and in `relic`.
        constexpr double USUAL[] = {.3, 1, 1.5, 3, 5};
        const double plain = worth_.of(entry.card_id, USUAL[size_t(card->rarity)]);
        double value = plain;
        for (const std::string& text : entry.abilities) {
            const battle::Mark mark = data.marks.parse(text);
            const battle::MarkDef& def = data.marks.get_def(mark.id);
            // A visible mark counts for more on a stronger card: with a plain worth of 1.5 the
            // factor is .7 + .3 = 1, with 5 it would be 1.7 and is held at 1.6. A curse, being
            // negative, hurts a strong card more in the same way.
            value += def.hidden ? .5 * mark.value
                                : this->mark(def) * std::clamp(.7 + .2 * plain, .4, 1.6);
        }
        return value;
    }

    /// A card alone is worth less than one among its like.
    double deck() const
    {
        const std::vector<DeckEntry>& deck = core_.state.deck;
        const battle::BattleData& data = *core_.data->battle;
        std::unordered_map<int, int> like;
        double sum = 0;
        for (const DeckEntry& entry : deck) {
            sum += card(entry);
            const battle::CardDef* def = data.cards.get_card(entry.card_id);
            if (def)
                for (const battle::TagId tag : def->tags)
                    sum += .06 * like[int(tag)]++;
        }
        // A deck that runs out costs HP.
        return 7.6 * sum / std::max<double>(20, double(deck.size()));
    }

    double relic(const std::string& id) const
    {
        const battle::RelicDef* relic = core_.data->battle->cards.relics().find(id);
        constexpr double USUAL[] = {.4, .8, 1.4, 2.5, 5};
        if (!relic)
            return 0;
        const double usual = USUAL[size_t(relic->rarity)];
        // A poor measurement cannot push a relic below .3 of what is usual for its rarity: with a
        // usual worth of 1.4, a measured -.5 still counts as .42.
        return std::max(worth_.of(id, usual), .3 * usual);
    }

    // Sums up a whole run in one number, which `try_out` uses to compare copies that differ by a
    // single pick.
    double all() const
    {
        const RunState& state = core_.state;
        double value = deck();
        for (const std::string& id : state.relic_ids)
            value += relic(id);
        const RunFigures figures(core_);
        const battle::PlayerStats stats = figures.stats();
        value += .12 * stats.max_hp + 1.5 * stats.initial_ap + 1.3 * stats.initial_draw +
                 5 * stats.draw_per_turn + 5 * stats.ap_gain_per_turn;
        const int hp = figures.current_hp();
        // Below 12 HP each point lost costs .4 instead of .1: 12 HP give 1.2, 8 HP give .8 - 1.2 =
        // -.4.
        value += hp / 10. - (hp < 12 ? .3 * (12 - hp) : 0);
        return value + .004 * state.money + .15 * state.luck_bonus;
    }

    double mark(const battle::MarkDef& def) const { return worth_.of(def.id, def.curse ? -1 : .7); }

private:
    const Worth& worth_;
    const RunCore& core_;
};

/// At a glance.
class Choice {
public:
    Choice(const Worth& worth, const RunCore& core, int last)
        : judge_(worth, core), core_(core), last_(last)
    {
        std::vector<double> values;
        for (const DeckEntry& entry : core.state.deck)
            values.push_back(judge_.card(entry));
        // The average of the deck is the bar that a new card has to clear. An empty deck leaves it
        // at 0, as the loop with the division never runs.
        for (const double value : values)
            usual_card_ += value / double(values.size());
    }

    // Takes the best options first as long as they are wanted and can be paid for. One that is too
    // dear is passed over, not the end of the search: with 90 to spend and prices of 80, 20 and 10
    // in order of rating, he takes the first and the third.
    std::vector<Pick> operator()(const Moment& now) const
    {
        struct Rated {
            double value;
            const Option* option;
        };
        std::vector<Rated> order;
        for (const Option& option : now.options)
            order.push_back({rate(now, option), &option});
        std::stable_sort(order.begin(), order.end(),
                         [](const Rated& a, const Rated& b) { return a.value > b.value; });
        std::vector<Pick> picks;
        // The fee comes off first, in 64 bits so that the subtraction cannot overflow.
        int64_t purse = int64_t{now.purse} - now.fee;
        for (const Rated& best : order) {
            // Options rated 0 or less are taken only to reach `least`, and only where declining is
            // not allowed.
            const bool wanted =
                best.value > 0 || (int(picks.size()) < now.least && !now.may_decline);
            if (int(picks.size()) < now.most && wanted && best.option->price <= purse) {
                purse -= best.option->price;
                picks.push_back(best.option->pick);
            }
        }
        // Too few picks would not make a valid choice, so he declines altogether.
        if (int(picks.size()) < now.least && now.may_decline)
            picks.clear();
        return picks;
    }

private:
    // Ratings are compared only within one moment, so the scales may differ from scene to scene;
    // what matters across them is the sign, since 0 or less means unwanted.
    double rate(const Moment& now, const Option& option) const
    {
        // An option without a card or prize of its own may carry a negative index, which must not
        // become a huge one in the cast.
        const size_t place = size_t(std::max(0, option.pick.index));
        if (now.as<MapOpen>())
            return rate_step(option.pick);
        // Measured against the deck's average, so a card that would only thin out the deck comes
        // out negative.
        if (const auto* pack = now.as<PackOpen>())
            return judge_.card(pack->cards[place]) - usual_card_;
        if (now.as<ShopOpen>())
            return rate_goods(option);
        if (const auto* offers = now.as<EventOffers>())
            return rate_prize(offers->offers[place]);
        if (const auto* prizes = now.as<PrizePick>())
            return prizes->face_down ? 1 : rate_prize(prizes->prizes[place]);
        if (const auto* pick = now.as<DeckPick>()) {
            const double value = judge_.card(core_.state.deck[place]);
            // The 100 keeps ordinary worths positive, so the pick is made in either direction: the
            // least worthy card goes first when giving away, the worthiest when it is to gain
            // something.
            return pick->gives_away ? 100 - value : 100 + value;
        }
        if (const auto* relics = now.as<RelicChoice>())
            return judge_.relic(relics->relics[place]) + .01;
        if (const auto* marks = now.as<MarkChoice>())
            return rate_mark(marks->marks[place]);
        // With 125 money and three options, 125 % 3 = 2 favours the one with index 2.
        if (now.as<GodGate>()) // each in turn, as the purse will have it
            return option.pick.index == core_.state.money % int(now.options.size()) ? 2. : 1.;
        return option.pick.act == Act::SELL || option.pick.act == Act::REROLL ? -1.0 : 1.0;
    }

    double rate_step(const Pick& pick) const
    {
        if (pick.act != Act::PICK)
            return -1;
        // Checked before the kind of node, so even a rest he just came from loses to any other
        // node, yet still beats the options that are no step at all.
        if (pick.index == last_)
            return .1;
        const MapNode& node = core_.map.nodes[size_t(pick.index)];
        const RunFigures figures(core_);
        const double hp = double(figures.current_hp()) / std::max(1, figures.max_hp());
        // Fit and with less than 120 money he prefers elites at 50, emergencies at 40, events at
        // 30, common battles at 20 and rests at 10. Under .6 of his HP a rest at 100 comes first,
        // and elites and emergencies drop to 2 and 1.
        switch (node.kind) {
        case NodeKind::REST:
            return hp < .6 ? 100 : 10;
        case NodeKind::SHOP:
            return core_.state.money >= 120 ? 60 : 8;
        case NodeKind::EVENT:
            return 30;
        default:
            return node.kind == NodeKind::ELITE ? (hp >= .6 ? 50 : 2)
                   : node.is_emergency()        ? (hp >= .6 ? 40 : 1)
                                                : 20;
        }
    }

    double rate_mark(const std::string& text) const
    {
        const battle::MarkDef& def =
            core_.data->battle->marks.get_def(core_.data->battle->marks.parse(text).id);
        // The .01 lifts a mark of no worth just above 0, so it is still taken when free; a curse
        // with the fallback of -1 stays negative.
        return judge_.mark(def) + .01;
    }

    double rate_prize(const Prize& prize) const
    {
        switch (prize.kind) {
        case PrizeKind::CARD:
            // A card may fall just short of the deck's average, by less than .05, and still be
            // taken as a prize.
            return .2 * (judge_.card({.card_id = prize.id}) - usual_card_) + .01;
        case PrizeKind::RELIC:
            return judge_.relic(prize.id) + .01;
        case PrizeKind::MARK:
            return .3 * rate_mark(prize.id);
        default:
            return .004 * prize.amount + .01;
        }
    }

    /// Money is worth less and less on the way, and nothing at its end.
    double rate_goods(const Option& option) const
    {
        // Options that are no item on the shelf, by their act or by an index past the list, are
        // left alone.
        if (option.pick.act != Act::PICK || option.pick.index >= int(core_.shop.items.size()))
            return -1;
        const ShopItem& item = core_.shop.items[size_t(option.pick.index)];
        constexpr double WORTH[] = {.002, .001, .0002};
        // What 100 money weighs falls from .2 on the first map to .1 and then .02; maps beyond the
        // third count as the third.
        const double price = WORTH[size_t(std::clamp(core_.map_index, 0, 2))] * item.price;
        switch (item.kind) {
        case ShopKind::RELIC:
            return judge_.relic(item.id) - price;
        case ShopKind::BOX:
            // A box is rated by its price alone: at 100 on the first map it is .25 - .2 = .05, so
            // it is just wanted there and more so later.
            return .0025 * item.price - price;
        case ShopKind::CARD:
            return .25 *
                       (judge_.card({.card_id = item.id, .abilities = item.marks}) - usual_card_) -
                   price;
        case ShopKind::MARK:
            return .3 * rate_mark(item.id) - price;
        default:
            return -1;
        }
    }

    Judgement judge_;
    const RunCore& core_;
    int last_;
    double usual_card_ = 0;
};

} // namespace

// `start_` is copied before `start` is moved into the session, as `after` needs it to resume. The
// callback holds `this`, so the traveller must stay where it is while the session can still save.
ThoughtfulTraveller::ThoughtfulTraveller(const Worth& worth, std::shared_ptr<const RunData> data,
                                         RunStart start)
    : worth_(worth), start_(start)
{
    run_ = RunSession::create(std::move(data), std::move(start), [this](const Json& document) {
        saved_ = base::JsonBox(document);
        just_saved_ = true;
    });
}

void ThoughtfulTraveller::take_step(
    const std::function<void(battle::BattleSession&, const BattleDue&)>& fight)
{
    Answer answer;
    // Declared out here because the answer holds only a bare pointer to the battle, which has to
    // live until the run has taken the answer.
    std::unique_ptr<battle::BattleSession> battle;
    const Moment& now = run_->now();
    if (const auto* due = now.as<BattleDue>()) {
        battle = battle::BattleSession::create(due->setup);
        fight(*battle, *due);
        answer.battle = battle.get();
    } else {
        answer.picks = worth_.empty() ? choose_between_battles(run_->core(), now, node_)
                                      : Choice(worth_, run_->core(), node_)(now);
        // Only a single pick that keeps the card is tried out; several at once, or cards given
        // away, stay with the usual picks.
        const auto* deck = now.as<DeckPick>();
        if (worth_.empty())
            ;
        else if (now.as<EventOpen>() || (deck && now.most == 1 && !deck->gives_away))
            answer.picks = try_out(answer.picks);
        else if (now.as<PackOpen>() || now.as<RelicChoice>())
            answer.picks = choose_by_fights(answer.picks);
        // Remembered so that the next choice on the map does not lead straight back; a refusal to
        // pick leaves it unchanged.
        if (now.as<MapOpen>() && answer.picks.at(0).act == Act::PICK)
            node_ = answer.picks[0].index;
    }
    const char* scene = now.scene.name();
    // Cleared right before the answer, so that afterwards it tells whether this very answer led to
    // a save.
    just_saved_ = false;
    // The scene's name and the answer are kept aside because both are needed after the run has
    // moved on.
    const Answer given = answer;
    if (const AnswerError error = run_->answer(answer); error != AnswerError::NONE) {
        std::printf("%s refuses an answer: %d\n", scene, int(error));
        std::_Exit(1);
    }
    // A new save replaces the answers that led up to it. Otherwise the picks are added, so that
    // save plus `since_` again lead to the present step.
    if (just_saved_)
        since_.clear();
    else
        since_.push_back({.picks = given.picks});
}

// Options that cannot be replayed drop out, and if none is left the usual picks stand. Otherwise
// the copy that `Judgement` values highest wins, except for deck picks, where fights are added to
// that value.
std::vector<Pick> ThoughtfulTraveller::try_out(const std::vector<Pick>& usual)
{
    struct Tried {
        Pick pick;
        double value;
        std::unique_ptr<RunSession> run;
    };
    std::vector<Tried> tried;
    for (const Option& option : run_->now().options)
        if (option.pick.act == Act::PICK)
            if (auto run = after({option.pick})) {
                const double value = Judgement(worth_, run->core()).all();
                tried.push_back({option.pick, value, std::move(run)});
            }
    if (tried.empty())
        return usual;
    std::stable_sort(tried.begin(), tried.end(),
                     [](const Tried& a, const Tried& b) { return a.value > b.value; });
    if (!run_->now().as<DeckPick>())
        return {tried[0].pick};

    // Which card gains most by it shows in fights that begin with it.
    const std::vector<DeckEntry>& deck = run_->core().state.deck;
    const Tried* best = &tried[0];
    double best_value = -1e9;
    // Only the five best at a glance are fought over, since each costs a whole series of battles.
    for (size_t i = 0; i < std::min<size_t>(tried.size(), 5); ++i) {
        const RunState& state = tried[i].run->core().state;
        // Finds the card that the pick made or altered: one that the new deck holds more often
        // than the old. Counting also catches a second copy of a card he already had, 2 against 1.
        // The search runs from the back, where added cards are.
        const auto changed =
            std::find_if(state.deck.rbegin(), state.deck.rend(), [&](const DeckEntry& entry) {
                return std::count(deck.begin(), deck.end(), entry) <
                       std::count(state.deck.begin(), state.deck.end(), entry);
            });
        // Nothing new in the deck means nothing to put in hand; if that holds for all of them, the
        // first at a glance stays the best.
        if (changed == state.deck.rend())
            continue;
        if (const double value = tried[i].value + fight_with(state, &*changed);
            value > best_value) {
            best_value = value;
            best = &tried[i];
        }
    }
    return {best->pick};
}

/// The run once that is done, at its next step. Null when nobody can tell.
std::unique_ptr<RunSession> ThoughtfulTraveller::after(const std::vector<Pick>& picks)
{
    if (saved_->empty())
        return nullptr;
    // The copy gets no callback, so its own saves cannot overwrite `saved_`.
    auto copy = RunSession::resume(run_->core().data, start_, *saved_, nullptr);
    if (!copy)
        return nullptr;
    for (const Answer& answer : since_)
        if (copy->over() || copy->answer(answer) != AnswerError::NONE)
            return nullptr;
    // If the replay does not end at the same kind of scene as the real run, the pick would mean
    // something else there, so no copy is given.
    if (copy->over() || copy->now().scene.type() != run_->now().scene.type() ||
        copy->answer({.picks = picks}) != AnswerError::NONE)
        return nullptr;
    // Follows up the pick with quick choices until the map or a battle, so that its later effects
    // are counted too. `Choice` makes no copies itself, so this does not recurse; a refused answer
    // or the 30th step just ends it with the run as it stands.
    for (int steps = 0;
         steps < 30 && !copy->over() && !copy->now().as<MapOpen>() && !copy->now().as<BattleDue>();
         ++steps)
        if (copy->answer({.picks = Choice(worth_, copy->core(), node_)(copy->now())}) !=
            AnswerError::NONE)
            break;
    return copy;
}

/// A card or a relic, by a few fights with each.
std::vector<Pick> ThoughtfulTraveller::choose_by_fights(const std::vector<Pick>& usual)
{
    const Moment& now = run_->now();
    const RunCore& core = run_->core();
    const Judgement judge(worth_, core);
    const auto* pack = now.as<PackOpen>();
    const auto* relics = now.as<RelicChoice>();
    if (now.most != 1 || now.options.size() < 2)
        return usual;
    std::vector<Pick> best = usual;
    double best_value = -1e9;
    if (pack && now.least == 0) { // his deck may be better as it is
        double cards = 0;
        for (const DeckEntry& entry : core.state.deck)
            cards += judge.card(entry) / double(core.state.deck.size());
        // Leaving the pack is rated like an average card of the deck plus fights with the deck
        // unchanged, to be comparable with the options below, which add the new card's worth to
        // their fights.
        best_value = fight_with(core.state, nullptr) + cards;
        best.clear();
    }
    for (const Option& option : now.options) {
        RunState state = core.state;
        double value = 0;
        if (pack) {
            state.deck.push_back(pack->cards[size_t(option.pick.index)]);
            value = judge.card(state.deck.back()) + fight_with(state, &state.deck.back());
        } else {
            state.relic_ids.push_back(relics->relics[size_t(option.pick.index)]);
            value = judge.relic(state.relic_ids.back()) + fight_with(state, nullptr);
        }
        // A tie keeps the earlier choice, so a card that gains nothing over the present deck is
        // left when it may be.
        if (value > best_value) {
            best_value = value;
            best = {option.pick};
        }
    }
    return best;
}

/// How fights against the floor's boss and what follows would go, in HP.
double ThoughtfulTraveller::fight_with(const RunState& state, const DeckEntry* in_hand)
{
    constexpr int FIGHTS = 6;
    const RunCore& core = run_->core();
    const MapConfig& map = *core.data->map;
    const auto& enemies = core.data->battle->cards.enemies();
    // On the last map both are that map, so the common enemies then come from the same floor as
    // the boss.
    const int floor = std::min(core.map_index, map.maps - 1),
              next = std::min(floor + 1, map.maps - 1);
    RunState fit = state;
    // Set in the copy only, so that the trials do not depend on the `hp_carry` of the run at hand.
    fit.hp_carry = -1;
    double sum = 0;
    for (int i = 0; i < FIGHTS; ++i) {
        // Fights 0, 2 and 4 are against bosses, taken in turn: with two of them, the first, the
        // second and the first again. The odd ones are against common enemies.
        const bool boss = i % 2 == 0;
        const auto& pool = map.battle_enemies;
        const battle::EnemyDef* enemy = nullptr;
        if (boss)
            enemy = enemies.find(
                map.bosses[size_t(floor)][size_t(i / 2) % map.bosses[size_t(floor)].size()]);
        // Starts at 5, 15 and 25 in the pool, wrapping round, and goes on to the first enemy that
        // lives on the next map. The pool must hold one, as nothing else ends the search.
        for (size_t n = size_t(i) * 5; !enemy; ++n)
            if (pool[n % pool.size()].on_map(next))
                enemy = enemies.find(pool[n % pool.size()].id);
        const int at = boss ? floor : next, row = boss ? map.steps : map.steps / 2;
        const NodeKind kind = boss ? NodeKind::BOSS : NodeKind::BATTLE;
        const auto grown = std::make_shared<battle::EnemyDef>(scaled_enemy(
            *enemy, map.scale(at, row, kind), map.unit_hp_scale(at, row, kind, false)));
        // The seeds depend only on the fight's number, 13, 7932, 15851 and so on, so each option
        // meets the same enemies under the same seeds and the difference comes from what it
        // changes.
        const auto battle =
            battle::BattleSession::create(make_battle_setup(*core.data, fit,
                                                            {.enemy = grown,
                                                             .relics = core.start.relics,
                                                             .floor = core.pack_floor(),
                                                             .special_level = floor + 1,
                                                             .seed = i * 7919 + 13}));
        // Swaps the card into the opening hand, before the first turn, unless one like it is there
        // already. It is recognised by its id and number of marks, which is enough to tell a
        // marked copy from a plain one. An empty hand or no match in the deck leaves the draw as
        // it was.
        if (in_hand) {
            auto& now = const_cast<battle::BattleState&>(battle->state());
            const auto wanted = core.data->battle->marks.parse_list(in_hand->abilities);
            const auto is_it = [&](battle::CardCopyId copy) {
                const battle::CardCopy& card = now.cards[copy];
                return card.card->id == in_hand->card_id && card.abilities.size() == wanted.size();
            };
            const auto place = std::find_if(now.deck.begin(), now.deck.end(), is_it);
            if (!now.hand.empty() && place != now.deck.end() &&
                std::none_of(now.hand.begin(), now.hand.end(), is_it))
                std::swap(now.hand[0], *place);
        }
        while (!battle->is_finished())
            sparring_.play_turn(*battle);
        const battle::BattleResult& result = *battle->result();
        int left = battle->state().enemy_hero.hp;
        for (const int bar : battle->state().enemy_hero.bars)
            left += bar;
        // A win with 40 HP after 6 turns counts 28. A loss with 50 HP left to the enemy, its
        // further bars included, counts -20 - 12 = -32, so a near loss is better than a clear one.
        sum += result.winner == battle::Side::PLAYER ? result.player_hp_after - 2 * result.turns
                                                     : -20 - left / 4;
    }
    return sum / FIGHTS;
}

} // namespace players
