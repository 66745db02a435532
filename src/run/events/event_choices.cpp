#include "run/events/event_logic.h"

#include "base/contains.h"
#include "base/format.h"
#include "base/number.h"
#include "base/text.h"
#include "battle/data/rarity.h"
#include "battle/data/record_reading.h"
#include "i18n/i18n.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace run {

namespace {

/// No price and no stat grows beyond it, however often it doubles.
constexpr int64_t MOST = 999'999'999;

} // namespace

bool is_hidden_choice(const Json& choice)
{
    return !get_object(choice, "shows_if").empty();
}

bool is_retreat_choice(const Json& choice)
{
    return get_bool(choice, "retreat");
}

std::string stat_name(const std::string& stat)
{
    return stat == "initial_draw" ? tr("初期ドロー枚数")
           : stat == "initial_ap" ? tr("初期AP")
                                  : stat;
}

Json scaled_op(const Json& op, int floor_no)
{
    Json scaled = op;
    if (get_bool(op, "per_floor"))
        for (const char* key : {"amount", "per"})
            if (find(op, key))
                scaled[key] = saturate(int64_t(get_int(op, key)) * std::max(1, floor_no));
    return scaled;
}

std::string floor_text(std::string_view text, int floor_no)
{
    std::string result;
    for (size_t at = 0; at < text.size();) {
        const size_t end = text.find_first_not_of("0123456789", at + 2);
        if (text.substr(at).starts_with("{x") && end != std::string_view::npos && end > at + 2 &&
            text[end] == '}') {
            int64_t number = 0;
            for (const char digit : text.substr(at + 2, end - at - 2))
                number = std::min(number * 10 + (digit - '0'), MOST);
            result += std::to_string(number * std::max(1, floor_no));
            at = end + 1;
        } else
            result += text[at++];
    }
    return result;
}

bool EventLogic::choice_visible(const Json& choice) const
{
    const Json& conditions = get_object(choice, "shows_if");
    const auto holds = [&](const char* key, const auto& held) {
        if (!find(conditions, key))
            return true;
        const std::vector<std::string> wanted = battle::read_texts(conditions, key);
        return std::any_of(wanted.begin(), wanted.end(), held);
    };
    const auto in_deck = [this](const auto& test) {
        return std::any_of(run_.deck.begin(), run_.deck.end(), test);
    };
    return holds("cards",
                 [&](const std::string& id) {
                     return in_deck([&](const DeckEntry& entry) { return entry.card_id == id; });
                 }) &&
           holds("relics", [&](const std::string& id) { return owns(id); }) &&
           holds("character", [&](const std::string& id) { return id == run_.character_id; }) &&
           holds("marks", [&](const std::string& id) {
               return in_deck(
                   [&](const DeckEntry& entry) { return base::contains(entry.abilities, id); });
           });
}

EventLogic::Places EventLogic::visible_choices(const Json& event) const
{
    Places places;
    const Json& choices = get_list(event, "choices");
    for (size_t i = 0; i < choices.size(); ++i)
        if (choice_visible(choices[i]))
            places.push_back(int(i));
    return places;
}

int EventLogic::min_deck() const
{
    return get_int(config_, "min_deck", 8);
}
int EventLogic::min_max_hp() const
{
    return get_int(config_, "min_max_hp", 10);
}
int EventLogic::stat_min(std::string_view key) const
{
    return get_int(get_object(config_, "stat_min"), key);
}

bool EventLogic::owns(std::string_view relic_id) const
{
    return base::contains(run_.relic_ids, relic_id);
}

bool EventLogic::relic_obtainable(std::string_view relic_id) const
{
    const battle::RelicDef* relic = battle_.cards.relics().find(relic_id);
    return relic && !owns(relic_id) && fits_class(relic->class_id) &&
           (relic->spent_into.empty() || !owns(relic->spent_into));
}

int EventLogic::choice_price(const Json& choice) const
{
    int64_t price = get_int(choice, "price");
    const auto paid = run_.price_counts.find(get_text(choice, "price_doubles"));
    for (int64_t i = paid == run_.price_counts.end() ? 0 : paid->second;
         i > 0 && price > 0 && price < MOST; --i)
        price *= 2;
    return int(std::min(price, MOST));
}

int EventLogic::op_max_hp_cost(const Json& op) const
{
    const int64_t cost = get_int(op, "max_hp_cost");
    const auto paid = run_.price_counts.find(get_text(op, "cost_key"));
    if (cost <= 0 || paid == run_.price_counts.end())
        return int(cost);
    return int(std::min(cost + int64_t(get_int(op, "max_hp_cost_step")) *
                                   std::clamp(paid->second, int64_t(0), int64_t(1000)),
                        MOST));
}

std::string EventLogic::price_text(const std::string& text, const Json& choice) const
{
    std::string result = text;
    if (find(choice, "price"))
        result = replace_all(result, "{price}", std::to_string(choice_price(choice)));
    for (const Json& op : get_list(choice, "do"))
        if (find(op, "max_hp_cost"))
            return replace_all(result, "{hp_cost}", std::to_string(op_max_hp_cost(op)));
    return result;
}

std::vector<Prize> EventLogic::gifts(const Json& choice) const
{
    std::vector<Prize> gifts;
    for (const Json& op : get_list(choice, "do")) {
        const std::string kind = get_text(op, "op");
        if (const std::string id = get_text(op, "card");
            kind == "card" && battle_.cards.find_card(id) != battle::CardId::NONE)
            gifts.push_back({PrizeKind::CARD, id});
        if (const std::string id = get_text(op, "relic");
            kind == "relic" && battle_.cards.relics().find(id))
            gifts.push_back({PrizeKind::RELIC, id});
        if (const std::string id = get_text(op, "ability");
            (kind == "mark_give" || kind == "card_rampage") &&
            battle_.marks.find(id) != battle::MarkId::NONE)
            gifts.push_back({PrizeKind::MARK, id});
    }
    return gifts;
}

// ---- What a choice asks for

/// All that one choice takes, added up: nothing is paid with money that is already gone.
struct EventLogic::Bill {
    int64_t money = 0, max_hp = 0, hp = 0;
};

std::string EventLogic::requirement_error(const Json& choice, int floor_no) const
{
    const auto too_dear = [](int64_t price) { return format(tr("お金が足りない(◎%d)"), price); };
    const Json& requires_ = get_object(choice, "requires");
    if (const int least = get_int(requires_, "money"); run_.money < least)
        return too_dear(least);
    Bill bill{.money = std::max(0, choice_price(choice))};
    if (run_.money < bill.money)
        return too_dear(bill.money);
    const Json* over = find(requires_, "deck_over");
    const int cards = over ? as_int(*over, as_bool(*over) ? 1 : 0) : 0;
    if (cards > 0 && int(deck_.size()) - cards < min_deck())
        return tr("デッキの枚数が少なすぎる");
    for (const Json& written : get_list(choice, "do")) {
        const Json op = scaled_op(written, floor_no);
        if (std::string error = op_error(op, bill); !error.empty())
            return error;
        bill.money += std::max(0, get_int(op, "price"));
        if (run_.money < bill.money)
            return too_dear(bill.money);
    }
    return {};
}

namespace {

bool pays_max_hp(std::string_view kind)
{
    return kind == "card_upgrade" || kind == "card_duplicate" || kind.starts_with("mark_add") ||
           kind.starts_with("mark_reroll");
}

} // namespace

std::string EventLogic::op_error(const Json& op, Bill& bill) const
{
    base::Random probe;
    const std::string kind = get_text(op, "op");

    if (kind == "mark_lottery" && roll_marks(op, probe).empty())
        return tr("印を付けられるカードがない");
    if ((kind == "relic_lottery" && roll_relics(op, probe).empty()) ||
        (kind == "relic" && !relic_obtainable(get_text(op, "relic"))))
        return tr("もらえる遺物がない");
    if (kind == "stat") {
        const std::string key = get_text(op, "key");
        const std::optional<battle::Stat> stat = battle::find_stat(key);
        const int64_t now = stat ? figures_.stats().value(*stat) : 0;
        const int amount = get_int(op, "amount");
        if (amount < 0 && now + amount < stat_min(key))
            return format(tr("%sが少なすぎる"), stat_name(key));
    }
    if (kind == "card_upgrade") {
        const Places targets = upgrade_targets(op);
        if (targets.empty())
            return tr("強化できるカードがない");
        const int64_t spent = bill.money + std::max(0, get_int(op, "price"));
        if (affordable_upgrade_targets(op, spent).empty()) {
            int64_t cheapest = MOST;
            for (const int place : targets)
                cheapest = std::min(cheapest, int64_t(upgrade_price(op, place)));
            return format(tr("お金が足りない(◎%d)"), cheapest + spent);
        }
    }
    if (kind == "mark_add_random" && remodel_targets(Remodel::ADD).empty())
        return tr("印を付けられるモンスターがない");
    if (kind == "mark_reroll_one" && remodel_targets(Remodel::REROLL_ONE).empty())
        return tr("付け替えられる印がない");
    if ((kind == "mark_reroll_all" && remodel_targets(Remodel::REROLL_ALL).empty()) ||
        (kind == "card_rampage" && rampage_targets().empty()))
        return tr("モンスターのカードがない");
    if (kind == "card_fuse" && fuse_targets().size() < 2)
        return tr("合成できるモンスターが2枚ない");
    if (kind == "card_duplicate" && duplicate_targets().empty())
        return tr("複製できるカードがない");
    if (kind == "mark_give" && mark_give_targets(op).empty())
        return tr("印を付けられるカードがない");
    if (kind == "relic_sell" &&
        int(sellable_relics().size()) < std::max(1, get_int(op, "count", 1)))
        return tr("売れる遺物が足りない");
    if (kind == "relic_extract" && bounty_targets(Bounty::read(get_object(op, "bounty"))).empty())
        return tr("条件に合うカードがない");

    if (pays_max_hp(kind))
        if (const int cost =
                kind == "card_duplicate" ? op_max_hp_cost(op) : get_int(op, "max_hp_cost");
            cost > 0) {
            bill.max_hp += cost;
            if (figures_.max_hp() - bill.max_hp < get_int(op, "min_max_hp", min_max_hp()))
                return tr("最大HPが少なすぎる");
        }
    if (const int wanted = get_int(op, "sacrifice_legend"); kind == "card_upgrade" && wanted > 0) {
        if (int(legend_sacrifice_targets().size()) < wanted)
            return tr("捧げるレジェンドのカードがない");
        if (int(deck_.size()) - wanted < min_deck())
            return tr("デッキの枚数が少なすぎる");
    }
    if (kind == "hp_loss") {
        bill.hp += std::max(0, get_int(op, "amount"));
        if (figures_.current_hp() <= bill.hp)
            return tr("体力が足りない");
    }
    return {};
}

} // namespace run
