/*
 * Plays events, shops, packs and rewards one at a time, outside any battle, by mostly random
 * clicks. For each, play prepares a run state and a coroutine, and visit runs them as a session on
 * a tree of its own while act presses what it can reach. met_ counts the scenes and visits that
 * came up, and take_rewards goes on until it holds certain ones. Logged lines, standstills,
 * choices that cannot be taken and rewards that differ after a break go to fault, which prints
 * them with the visit's name.
 */
#include "hands/soak/gift_tour.h"

#include "base/format.h"
#include "base/log.h"
#include "base/random_picks.h"
#include "run/events/event_visit.h"
#include "run/rewards/rewards.h"
#include "run/shop/shop_visit.h"
#include "ui/app.h"
#include "ui/game/run_screen.h"

#include <cstdio>
#include <nlohmann/json.hpp>
#include <typeinfo>

GiftTour::GiftTour(uint32_t seed) : random_(seed), data_(run::RunData::load(ui::app().data))
{
    // Every line counts as a fault, whatever its level. The sink holds this, so the destructor has
    // to take it out again.
    base::set_log_sink([this](base::LogLevel, const std::string& line) { fault(line); });
}

GiftTour::~GiftTour()
{
    base::set_log_sink({});
}

void GiftTour::play()
{
    for (const auto* events : {&data_->events->events, &data_->events->floor_events})
        for (const run::EventDef& event : *events)
            take_event(event);
    take_event(data_->events->rest_event);

    // The captured id lives in the lambda, not in the coroutine it starts, so whoever runs the
    // part has to keep the lambda until the flow is over.
    for (const run::ShopType& type : data_->shop->types)
        visit("shop " + type.id, traveller(), [id = type.id](run::RunCore& core) -> run::Flow<> {
            // Named although nothing reads it, so that it lasts until the coroutine ends and not
            // just for this line.
            const auto stay = core.stay_at(run::Place::SHOP);
            run::ShopVisit shop(core);
            shop.roll(id);
            co_await shop.stay();
        });
    for (const auto& [pack, unused] : data_->packs->packs)
        visit("pack " + pack, traveller(), [id = pack](run::RunCore& core) -> run::Flow<> {
            const auto stay = core.stay_at(run::Place::REWARD);
            co_await run::Rewards(core).open_single_pack(id);
        });
    take_rewards();
}

void GiftTour::report() const
{
    for (const auto& [name, times] : met_)
        std::printf("  %5d %s\n", times, name.c_str());
}

run::RunState GiftTour::traveller(const std::string& hero)
{
    const battle::CardDatabase& cards = data_->battle->cards;
    std::vector<std::string> deck;
    // Of the obtainable cards with a class id below 2 it takes every weapon, a legend with a
    // chance of 90 percent and any other with 35.
    for (const battle::CardDef* card : cards.cards())
        if (card->is_obtainable() && card->class_id < 2 &&
            (card->kind == battle::CardKind::WEAPON ||
             random_.chance(card->rarity == battle::Rarity::LEGEND ? 90 : 35)))
            deck.push_back(card->id);
    run::RunState state = run::RunState::create(cards, hero, deck);
    for (run::DeckEntry& card : state.deck)
        if (cards.get_card(card.card_id)->type == battle::CardType::MONSTER)
            card.abilities = {"atk_1"};
    // Added to the relics that create gave, not put in their place.
    state.relic_ids.insert(state.relic_ids.end(), {"r_0019", "r_0001", "r_0002", "r_0012"});
    state.money = 3000;
    state.pack_legend = true;
    state.hp_carry = 20;
    return state;
}

void GiftTour::take_event(const run::EventDef& event)
{
    // An event without choices gets one blank choice, so that the loop still visits it once.
    const std::vector<run::EventChoiceDef> none(1);
    const auto& choices = event.choices.empty() ? none : event.choices;
    for (size_t i = 0; i < choices.size(); ++i) {
        // The first character, mark and card that the condition names are given to the traveller,
        // so that the choice can show.
        const auto& wanted = choices[i].shows_if;
        run::RunState state =
            traveller(wanted.characters.empty() ? "ch_0001" : wanted.characters[0]);
        // Mark and card both go to the first entry, so one card carries both. This needs a deck
        // that is not empty.
        if (!wanted.marks.empty())
            state.deck[0].abilities = {wanted.marks[0]};
        if (!wanted.cards.empty())
            state.deck[0].card_id = wanted.cards[0];
        // The name of the button that visit and act look for, choice0 for the first; empty when
        // there is none to choose.
        choice_ = event.choices.empty() ? "" : base::format("choice%d", i);
        const bool taken = visit(base::format("event %s %s", event.id, choice_), std::move(state),
                                 [&event, this](run::RunCore& core) -> run::Flow<> {
                                     const int seed = random_.range(1, 9999);
                                     co_await run::EventVisit(core, event, seed).play();
                                 });
        // Adds 0 or 1. An operation whose visit failed thus still gets an entry, and the report
        // shows it with 0.
        for (const run::EventOpDef& op : choices[i].ops)
            met_["operation " + std::string(op.kind->name)] += taken;
        // Otherwise the shops, packs and rewards that follow would go on looking for this button.
        choice_.clear();
    }
}

void GiftTour::take_rewards()
{
    constexpr const char* LAST[] = {"DishCooked", "ChestsOpened", "RelicModes", "SlotRolled"};
    const auto missing = [&] {
        for (const char* scene : LAST)
            if (!met_.contains(scene))
                return true;
        return false;
    };
    // Twelve battles bring each of the four ranks together with each of the three tiers once. More
    // follow while one of the scenes above is missing, up to 300.
    for (int battle = 0; battle < 12 || (battle < 300 && missing()); ++battle) {
        // Battle 5, for example, has rank A (5 % 4 = 1), is a strong boss (5 % 3 = 2) and brings a
        // quest pack, as 5 divides it.
        run::RewardState reward{.seed = random_.range(1, 1 << 30),
                                .rank = std::string(1, "SABC"[battle % 4]),
                                .tier = battle % 3 == 0   ? "normal"
                                        : battle % 3 == 1 ? "elite"
                                                          : "boss",
                                .strong = battle % 3 > 0};
        if (battle % 5 == 0)
            reward.quest_packs = {"elite"};
        visit("rewards of rank " + reward.rank, traveller(), rewards(reward));
    }
}

GiftTour::Part GiftTour::rewards(const run::RewardState& reward)
{
    // The reward is copied, because rewards_again passes a temporary that is gone before the part
    // runs.
    return [reward](run::RunCore& core) -> run::Flow<> {
        core.reward = reward;
        co_await run::Rewards(core).play();
    };
}

bool GiftTour::visit(const std::string& what, run::RunState state, Part part)
{
    constexpr int PATIENCE = 2500;
    what_ = what;
    ++visits_;
    kit::Tree tree;
    Hands hands(tree);
    ui::RunScreen* screen = nullptr;
    bool over = false;
    // Runs at the start and again when a rebuilt session takes over. The tree and the hands stay,
    // but each new screen needs its own connection to finished.
    const auto enter = [&](std::unique_ptr<run::RunSession> session) {
        if (screen)
            screen->free();
        screen = &tree.add<ui::RunScreen>(std::move(session));
        screen->fill();
        screen->finished.connect([&over] { over = true; });
        hands.pause(.5);
    };
    enter(run::RunSession::rehearse(data_, std::move(state), std::move(part)));
    std::string last, last_held;
    // Counts the rounds since the scene last changed, not those of the whole visit, so PATIENCE is
    // a limit for one scene.
    for (int steps = 0; !over; ++steps) {
        const run::RunSession& session = screen->run();
        const std::string now = session.now().scene.name();
        if (steps == PATIENCE) {
            std::string buttons;
            for (const kit::Button* button : hands.reachable_buttons())
                buttons += base::format(" [%s]", button->text());
            fault(base::format("nothing leads on from %s;%s", now, buttons));
            return false;
        }
        if (now != last) {
            ++met_[now];
            steps = 0;
        }
        last = now;
        // Compared once for each new content, not in each round, since it builds a whole session.
        if (const std::string held = what_it_holds(session.now()); held != last_held) {
            last_held = held;
            if (!held.empty()) {
                // Stands for a player who leaves and comes back: the same packs, cards and marks
                // have to be there.
                auto again = rewards_again(session);
                if (what_it_holds(again->now()) != held)
                    fault(base::format("%s, and after a break %s", held,
                                       what_it_holds(again->now())));
                else if (random_.chance(50)) {
                    // Half the time the visit goes on in the rebuilt session. session still refers
                    // to the old screen's run, so the round has to end here.
                    enter(std::move(again));
                    continue;
                }
            }
        }
        if (session.now().as<run::EventOpen>() && !choice_.empty()) {
            const kit::Node* const button = screen->find(choice_);
            // Up to 30 rounds of .2 s, so an opening may take about 6 s before the missing button
            // is a fault.
            if (!button && steps < 30) { // an event may have an opening
                hands.pause(.2);
                continue;
            }
            if (!button || !static_cast<const kit::Button*>(button)->enabled()) {
                fault("not to be had");
                return false;
            }
        }
        // Rounds 81 to 99 of each hundred press Escape first, then act as usual.
        if (steps % 100 > 80) // deep in cards that speak of other cards
            hands.key(kit::Key::ESCAPE);
        act(tree, hands);
    }
    // Reached only when the visit came to its end, so one that failed is missing under this name.
    ++met_[what];
    return true;
}

std::unique_ptr<run::RunSession> GiftTour::rewards_again(const run::RunSession& session) const
{
    // The part is always the rewards, whatever the visit was. Only the reward goes through JSON,
    // so anything lost on that way shows as a difference in visit.
    const run::RunCore& core = session.core();
    return run::RunSession::rehearse(data_, core.state,
                                     rewards(run::RewardState::from_json(core.reward.to_json())));
}

void GiftTour::act(kit::Tree& tree, Hands& hands)
{
    const std::vector<kit::Button*> buttons = hands.reachable_buttons();
    kit::Button* wanted = nullptr;
    // The wanted choice always matches, confirm in 70 of 100 cases; if several match, the last one
    // found is taken.
    for (kit::Button* button : buttons)
        if ((!choice_.empty() && button->Node::name() == choice_) ||
            (button->Node::name() == "confirm" && random_.chance(70)))
            wanted = button;
    // With buttons in reach but none wanted, one of them is pressed in 55 percent of cases, Escape
    // in 4.5, and the remaining 40.5 go to the search below.
    if (!wanted && !buttons.empty() && random_.chance(55))
        wanted = base::one_of(buttons, random_);
    if (wanted)
        hands.click(wanted->canvas_center());
    else if (random_.chance(10))
        hands.key(kit::Key::ESCAPE);
    else {
        // Looks for things that can be clicked without being buttons: up to 20 random points until
        // the cursor is a hand. The click follows even if none was found.
        for (int tries = 0; tries < 20 && tree.cursor() != kit::Cursor::HAND; ++tries)
            hands.move(
                {float(random_.real()) * tree.size().x, float(random_.real()) * tree.size().y});
        hands.click(tree.pointer());
    }
    hands.pause(.2);
}

std::string GiftTour::what_it_holds(const run::Moment& now)
{
    // Stays empty except for a reward row or a pack opened from one, and visit compares nothing
    // then. A pack reads as its id, then each card with a plus before each of its marks, so a
    // changed order shows too.
    std::string held;
    if (const auto* row = now.as<run::RewardRow>())
        for (const run::RewardRow::Pack& pack : row->packs)
            held += base::format(" %s/%d", pack.id, int(pack.omen));
    else if (const auto* pack = now.as<run::PackOpen>(); pack && pack->in_row) {
        held = pack->pack_id;
        for (const run::DeckEntry& card : pack->cards) {
            held += " " + card.card_id;
            for (const std::string& mark : card.abilities)
                held += "+" + mark;
        }
    }
    return held;
}

void GiftTour::fault(const std::string& text)
{
    ++faults_;
    std::printf("%s: %s\n", what_.c_str(), text.c_str());
}
