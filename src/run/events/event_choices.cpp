/*
 * Decides which choices of an event are shown, what each costs and why one cannot be taken. Prices
 * rest on `price_counts` of the run, which is only read here, so asking for a price changes
 * nothing. The check of a choice goes through its operations in order and adds their costs to one
 * bill, so that together they must be affordable. Texts get their numbers from the same price
 * functions.
 */
#include "run/events/event_play.h"

#include "base/contains.h"
#include "base/format.h"
#include "base/text.h"
#include "i18n/i18n.h"

#include <algorithm>

namespace run {

namespace {

/// No price grows beyond it, however often it doubles.
constexpr int64_t MOST = 999'999'999;

int64_t times_paid(const RunState& run, const std::string& key)
{
    // Looks up without inserting: a key that was never paid counts as 0.
    const auto paid = run.price_counts.find(key);
    return paid == run.price_counts.end() ? 0 : paid->second;
}

} // namespace

std::string floor_text(std::string_view text, int floor_no)
{
    std::string result;
    for (size_t at = 0; at < text.size();) {
        // The digits start two characters after the brace. With "{x45}" on floor 2 this gives
        // "90"; "{x}" or one without its closing brace is copied as it stands.
        const size_t end = text.find_first_not_of("0123456789", at + 2);
        if (text.substr(at).starts_with("{x") && end != std::string_view::npos && end > at + 2 &&
            text[end] == '}') {
            int64_t number = 0;
            // Capped after each digit, so a long row of digits cannot overflow.
            for (const char digit : text.substr(at + 2, end - at - 2))
                number = std::min(number * 10 + (digit - '0'), MOST);
            result += std::to_string(number * std::max(1, floor_no));
            at = end + 1;
        } else
            result += text[at++];
    }
    return result;
}

bool EventLogic::choice_visible(const EventChoiceDef& choice) const
{
    // An empty list asks for nothing. Within a list one match is enough, but all four lists must
    // be satisfied.
    const auto one_of = [](const Ids& wanted, const auto& held) {
        return wanted.empty() || std::any_of(wanted.begin(), wanted.end(), held);
    };
    const auto in_deck = [this](const auto& test) {
        return std::any_of(run_.deck.begin(), run_.deck.end(), test);
    };
    const auto& when = choice.shows_if;
    return one_of(when.cards,
                  [&](const std::string& id) {
                      return in_deck([&](const DeckEntry& entry) { return entry.card_id == id; });
                  }) &&
           one_of(when.relics, [&](const std::string& id) { return owns(id); }) &&
           one_of(when.characters,
                  [&](const std::string& id) { return id == run_.character_id; }) &&
           one_of(when.marks, [&](const std::string& id) {
               return in_deck(
                   [&](const DeckEntry& entry) { return base::contains(entry.abilities, id); });
           });
}

EventLogic::Places EventLogic::visible_choices(const EventDef& event) const
{
    Places places;
    for (size_t i = 0; i < event.choices.size(); ++i)
        if (choice_visible(event.choices[i]))
            places.push_back(int(i));
    return places;
}

// ---- Prices

int EventLogic::choice_price(const EventChoiceDef& choice) const
{
    int64_t price = choice.price;
    // A price of 100 that was paid three times is now 800. Stopping at the cap keeps the doubling
    // within 64 bits, whatever the count.
    for (int64_t i = times_paid(run_, choice.price_doubles); i > 0 && price > 0 && price < MOST;
         --i)
        price *= 2;
    return int(std::min(price, MOST));
}

int EventLogic::max_hp_cost(const EventOpDef& op) const
{
    if (op.max_hp_cost <= 0)
        return 0;
    // A cost of 5 with a step of 2 is 11 after three payments. An operation without a base cost
    // stays free, even if it has a step.
    const int64_t steps = std::clamp(times_paid(run_, op.cost_key), int64_t(0), int64_t(1000));
    return int(std::min(op.max_hp_cost + op.max_hp_cost_step * steps, MOST));
}

std::string EventLogic::price_text(const std::string& text, const EventChoiceDef& choice) const
{
    const std::string result =
        choice.price > 0 ? replace_all(text, "{price}", std::to_string(choice_price(choice)))
                         : text;
    // Only the first operation that costs max HP fills the text.
    for (const EventOpDef& op : choice.ops)
        if (op.max_hp_cost > 0)
            return replace_all(result, "{hp_cost}", std::to_string(max_hp_cost(op)));
    return result;
}

std::string EventLogic::requirement_error(const EventChoiceDef& choice, int floor_no) const
{
    const auto too_dear = [](int64_t price) { return format(tr("お金が足りない(◎%d)"), price); };
    // This much must be in the purse but is not added to the bill.
    if (run_.money < choice.least_money)
        return too_dear(choice.least_money);
    EventBill bill{.money = choice_price(choice)};
    if (run_.money < bill.money)
        return too_dear(bill.money);
    if (choice.spare_cards > 0 && !can_spare(choice.spare_cards))
        return tr("デッキの枚数が少なすぎる");
    for (const EventOpDef& written : choice.ops) {
        const EventOpDef op = written.on_floor(floor_no);
        bill.money += op.price;
        if (op.kind->obstacle)
            if (std::string error = op.kind->obstacle(*this, op, bill); !error.empty())
                return error;
        if (const int cost = op.kind->charges ? max_hp_cost(op) : 0; cost > 0) {
            // Summed over the operations: with 30 max HP and 10 to be left, two costs of 12 fail
            // at the second, as only 6 would remain.
            bill.max_hp += cost;
            if (figures_.max_hp() - bill.max_hp < op.min_max_hp)
                return tr("最大HPが少なすぎる");
        }
        if (run_.money < bill.money)
            return too_dear(bill.money);
    }
    return {};
}

} // namespace run
