/*
 * Plays one event, from the first question to the closing scene. The constructor settles the
 * choices, drawing them from the bounty board if there is one. `play` then either lets the player
 * take an offer, or asks for a choice and runs its operations, again and again until one is
 * carried through. `EventPlay` holds what the operations share: the random source, whether backing
 * out is still possible, and the money still to be paid. The result is false when the player
 * retreats from the event, and true otherwise.
 */
#include "run/events/event_visit.h"

#include "base/format.h"
#include "base/log.h"
#include "base/number.h"
#include "base/pattern.h"
#include "i18n/i18n.h"

#include <algorithm>

namespace run {

namespace {

constexpr int MOST_CHOICES = 5;

/// Money in a text is what the player will get of it. Prices are filled in later.
std::string paid_text(const EventPlay& play, std::string_view text)
{
    // Matches the digits right after the sign and leaves the sign in place. Nine digits at most
    // fit an `int`, so `std::stoi` cannot overflow. If `money_gained(100)` is 120, "◎100" becomes
    // "◎120".
    static const base::Pattern money("(?<=◎)[0-9]{1,9}");
    return money.replace(floor_text(text, play.floor_no()),
                         [&](const base::Pattern::Groups& found) {
                             const int amount = std::stoi(std::string(found[0]));
                             return std::to_string(RunFigures(play.core).money_gained(amount));
                         });
}

/// A choice for each wanted card, and the way back. The deck has what at least one of them wants,
/// unless luck denies it again and again.
std::vector<EventChoiceDef> bounty_choices(const BountyBoard& board, const EventLogic& logic,
                                           base::Random& random)
{
    const auto can_be_met = [&](const Bounty& bounty) {
        return !logic.bounty_targets(bounty).empty();
    };
    std::vector<Bounty> wanted = board.roll(random);
    // Up to 20 more rolls, stopping as soon as one wanted card can be met. An empty roll counts as
    // not met. After that the last roll stands, and the way back can still be chosen. These rolls
    // use up numbers of the event's random source, so changing their count changes what follows
    // for the same seed.
    for (int again = 0; again < 20 && std::none_of(wanted.begin(), wanted.end(), can_be_met);
         ++again)
        wanted = board.roll(random);
    std::vector<EventChoiceDef> choices;
    for (Bounty& bounty : wanted) {
        EventChoiceDef choice{.text = format_named(tr("依頼: {text}"), {{"text", bounty.text}}),
                              .detail =
                                  format_named(tr("報酬: {rarity}の遺物"),
                                               {{"rarity", battle::rarity_name(bounty.reward)}})};
        // The bounty is moved away here, so its text and reward have to be read before.
        choice.ops.push_back({.kind = find_event_op("relic_extract"), .bounty = std::move(bounty)});
        choices.push_back(std::move(choice));
    }
    choices.push_back({.text = tr("引き返す"), .retreat = true});
    return choices;
}

/// What the choice surely gives.
std::vector<Prize> gifts(const EventChoiceDef& choice)
{
    std::vector<Prize> gifts;
    for (const EventOpDef& op : choice.ops)
        for (const auto& [kind, id] : {std::pair{PrizeKind::CARD, op.card},
                                       {PrizeKind::RELIC, op.relic},
                                       {PrizeKind::MARK, op.mark}})
            if (!id.empty())
                gifts.push_back({kind, id});
    return gifts;
}

bool changes_luck(const EventChoiceDef& choice)
{
    return std::any_of(choice.ops.begin(), choice.ops.end(),
                       [](const EventOpDef& op) { return op.kind == find_event_op("luck"); });
}

} // namespace

// `play_` refers to `event_`, the visit's own copy, and not to the parameter, so it sees the
// bounty choices put in below. The visit must therefore stay where it was built.
EventVisit::EventVisit(RunCore& core, const EventDef& event, int seed, bool can_retreat)
    : event_(event), play_(core, event_, seed), can_retreat_(can_retreat)
{
    if (!event.bounties.pool.empty())
        event_.choices = bounty_choices(event.bounties, play_.logic(), play_.random);
}

Flow<bool> EventVisit::play()
{
    const Place here = play_.core.place == Place::REST ? Place::REST : Place::EVENT;
    const auto stay = play_.core.stay_at(here);
    // An event with offers does not ask its choices.
    if (!event_.offers.empty())
        co_await play_offers();
    else
        for (bool over = false; !over;) {
            const int index = co_await ask_choice();
            // Nothing could be taken. The event still ends with its closing scene and counts as
            // played.
            if (index < 0)
                break;
            // Stays valid across the waiting below, because `event_.choices` is replaced in the
            // constructor alone.
            const EventChoiceDef& choice = event_.choices[size_t(index)];
            // Where retreating is not or no longer possible, such a choice runs like the others;
            // the way back of a bounty board has no operations and simply ends the event.
            if (can_retreat_ && choice.retreat)
                co_return false;
            over = co_await run_ops(choice);
        }
    EventOver end{.event_id = event_.id};
    co_await play_.core.show(end);
    co_return true;
}

Flow<int> EventVisit::ask_choice()
{
    const EventLogic logic = play_.logic();
    std::vector<int> visible = logic.visible_choices(event_);
    if (int(visible.size()) > MOST_CHOICES) {
        log_warning("event %s: 選択肢は%dつまで(%dつある)", event_.id, MOST_CHOICES,
                    visible.size());
        // Cuts from the end, so the later choices are lost, a way back at the end included.
        visible.resize(MOST_CHOICES);
    }
    EventOpen scene{.event_id = event_.id};
    Moment moment;
    for (const int index : visible) {
        const EventChoiceDef& choice = event_.choices[size_t(index)];
        // The order matters: `paid_text` changes amounts after the money sign into what arrives,
        // and a price filled in earlier would be changed as if it were a gain.
        const auto filled = [&](const std::string& text) {
            return logic.price_text(paid_text(play_, text), choice);
        };
        // `index` is the place in the event, not on the screen: with choices 0 and 2 visible,
        // taking the second one answers 2.
        scene.choices.push_back({.index = index,
                                 .text = filled(choice.text),
                                 .detail = filled(choice.detail),
                                 .error = logic.requirement_error(choice, play_.floor_no()),
                                 .hidden = choice.shows_if.any(),
                                 .declines = choice.retreat,
                                 .gives = gifts(choice),
                                 .changes_luck = changes_luck(choice)});
        // A choice with an error is shown but gets no option, so it cannot be picked.
        if (scene.choices.back().error.empty())
            moment.options.push_back({.pick = {index}});
    }
    if (moment.options.empty())
        log_warning("event %s: no choice can be taken", event_.id);
    // Leaving without a pick is possible just when nothing can be taken; otherwise the player
    // would be stuck.
    moment.may_decline = moment.options.empty();
    moment.scene = scene;
    const Answer answer = co_await play_.core.ask(moment);
    co_return answer.picks.empty() ? -1 : answer.picks[0].index;
}

Flow<bool> EventVisit::run_ops(const EventChoiceDef& choice)
{
    const EventLogic logic = play_.logic();
    play_.say(Tone::CHOICE, logic.price_text(paid_text(play_, choice.text), choice));
    for (const EventChoiceDef::Line& line : choice.say)
        play_.say(line.tone, line.text);

    // All that the choice costs. With a price of 10 and operations at 30 and 20, `due` starts at
    // 60; `still_due` is 30 during the first operation and 10 during the second, which is the
    // choice's own price, paid last.
    int64_t due = logic.choice_price(choice);
    for (const EventOpDef& op : choice.ops)
        due += op.price;
    play_.can_cancel = true;
    for (const EventOpDef& written : choice.ops) {
        const EventOpDef op = written.on_floor(play_.floor_no());
        due -= op.price;
        play_.still_due = saturate(due);
        const auto same = [&](const EventOpDef& other) { return other.kind == op.kind; };
        play_.rounds = int(std::count_if(choice.ops.begin(), choice.ops.end(), same));
        // Counts the same kind before this one by address, so `written` must be a reference into
        // `choice.ops` and not a copy. In the order A, B, A the last one is round 2 of 2.
        play_.round = 1 + int(std::count_if(choice.ops.data(), &written, same));
        const bool done = co_await op.kind->play(play_, op);
        if (!done)
            co_return false;
        // An operation that charges has taken its price itself and would otherwise be paid for
        // twice.
        if (!op.kind->charges)
            play_.pay_money(op.price);
        play_.can_cancel = false;
        can_retreat_ = false; // what was gained here would stay
    }
    play_.pay_price(choice);
    co_return true;
}

// ---- Offers in place of choices

Flow<> EventVisit::play_offers()
{
    // Rolled once, before the loop, so a player who backs out of placing a mark sees the same
    // offers again.
    EventOffers scene{.event_id = event_.id,
                      .offers = play_.logic().roll_offers(event_, play_.random)};
    if (scene.offers.empty()) {
        play_.say(Tone::CHOICE, play_.title(tr("イベント")));
        play_.say(Tone::NARRATOR, tr("受け取れる加護がなかった……"));
        co_return;
    }
    Moment moment;
    for (int i = 0; i < int(scene.offers.size()); ++i)
        moment.options.push_back({.pick = {i}});
    for (bool taken = false; !taken; scene.seen = true) {
        // Just the shown copy has money as it arrives. `take_offer` gets the plain amounts, or the
        // bonus would be counted twice.
        EventOffers shown = scene;
        shown.offers = play_.as_paid(scene.offers);
        moment.scene = shown;
        const Answer answer = co_await play_.core.ask(moment);
        taken = co_await take_offer(scene.offers[size_t(answer.picks[0].index)]);
    }
}

// False when the player backs out of choosing a card for a mark; the other kinds are settled at
// once.
Flow<bool> EventVisit::take_offer(const Prize& offer)
{
    const battle::BattleData& data = play_.data();
    const auto choose = [&](std::string kind, const std::string& name) {
        play_.say(Tone::CHOICE, format(tr("%s「%s」"), kind, name));
    };
    if (offer.kind == PrizeKind::CARD) {
        choose(tr("カード"), data.cards.get_card(offer.id)->card_name);
        play_.gain_card(offer.id);
    } else if (offer.kind == PrizeKind::RELIC) {
        choose(tr("遺物"), data.cards.relics().find(offer.id)->relic_name);
        co_await play_.gain_relic(offer.id);
    } else if (offer.kind == PrizeKind::MONEY_DIE) {
        choose(tr("お金"),
               format(tr("サイコロ × ◎%d"), RunFigures(play_.core).money_gained(offer.amount)));
        co_await play_.roll_money_die(play_.title(tr("運命のサイコロ")), offer.amount);
    } else {
        const battle::Mark mark = data.marks.parse(offer.id);
        const std::string& name = data.marks.get_def(mark.id).name;
        choose(tr("印"), name);
        DeckPick scene{.title = format(tr("「%s」を付けるカードを選んでください"), name),
                       .confirm = tr("このカードに付ける"),
                       .cancel = tr("加護を選び直す")};
        const std::vector<int> places = play_.logic().mark_targets(offer.id);
        const int place = co_await pick_card_for_mark(play_.core, offer.id, scene, places);
        if (place < 0)
            co_return false;
        // Granted before the message is put together, so the names in it are made from the card
        // with its new mark.
        play_.changes().grant_ability(place, offer.id);
        play_.say(Tone::GOOD, format(tr("「%s」に印「%s」が付いた!(%s)"), play_.card_name(place),
                                     data.marks.display_name(mark, play_.logic().card(place).card),
                                     data.marks.text(mark)));
    }
    co_return true;
}

} // namespace run
