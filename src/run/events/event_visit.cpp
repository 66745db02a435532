#include "run/events/event_visit.h"

#include "base/format.h"
#include "base/log.h"
#include "base/number.h"
#include "i18n/i18n.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace run {

namespace {

constexpr int MOST_CHOICES = 5;

const EventOp* find_op(std::string_view name)
{
    for (const std::span<const EventOp> ops : {card_ops(), mark_ops(), treasure_ops()})
        for (const EventOp& op : ops)
            if (op.name == name)
                return &op;
    return nullptr;
}

Tone tone_of(const std::string& who)
{
    constexpr std::pair<std::string_view, Tone> TONES[] = {
        {"npc", Tone::SPEAKER},   {"you", Tone::PLAYER}, {"narr", Tone::NARRATOR},
        {"choice", Tone::CHOICE}, {"good", Tone::GOOD},  {"bad", Tone::BAD}};
    for (const auto& [name, tone] : TONES)
        if (name == who)
            return tone;
    return Tone::NORMAL;
}

} // namespace

bool is_event_op(std::string_view name)
{
    return find_op(name) || EventChanges::is_plain_op(name);
}

EventVisit::EventVisit(RunCore& core, const Json& event, int seed, bool can_retreat)
    : board_(event), play_(core, *board_, seed), can_retreat_(can_retreat)
{
    if (find(event, "bounties"))
        (*board_)["choices"] = EventLogic::bounty_choices(event, play_.random);
}

Flow<bool> EventVisit::play()
{
    const Place here = play_.core.place == Place::REST ? Place::REST : Place::EVENT;
    const auto stay = play_.core.stay_at(here);
    if (has_offers(play_.event))
        co_await play_offers();
    else
        for (bool over = false; !over;) {
            const int index = co_await ask_choice();
            if (index < 0)
                break;
            const Json& choice = get_list(play_.event, "choices")[size_t(index)];
            if (can_retreat_ && is_retreat_choice(choice))
                co_return false;
            over = co_await run_ops(choice);
        }
    EventOver end{.event_id = get_text(play_.event, "id")};
    co_await play_.core.show(end);
    co_return true;
}

Flow<int> EventVisit::ask_choice()
{
    const EventLogic logic = play_.logic();
    const std::string id = get_text(play_.event, "id");
    std::vector<int> visible = logic.visible_choices(play_.event);
    if (int(visible.size()) > MOST_CHOICES) {
        log_warning("event %s: 選択肢は%dつまで(%dつある)", id, MOST_CHOICES, visible.size());
        visible.resize(MOST_CHOICES);
    }
    EventOpen scene{.event_id = id};
    Moment moment;
    for (const int index : visible) {
        const Json& choice = get_list(play_.event, "choices")[size_t(index)];
        const auto filled = [&](const char* key) {
            return floor_text(logic.price_text(get_text(choice, key), choice), play_.floor_no());
        };
        scene.choices.push_back({.index = index,
                                 .text = filled("text"),
                                 .detail = filled("detail"),
                                 .error = logic.requirement_error(choice, play_.floor_no()),
                                 .hidden = is_hidden_choice(choice),
                                 .declines = is_retreat_choice(choice),
                                 .gives = logic.gifts(choice)});
        if (scene.choices.back().error.empty())
            moment.options.push_back({.pick = {index}});
    }
    if (moment.options.empty())
        log_warning("event %s: no choice can be taken", id);
    moment.may_decline = moment.options.empty();
    moment.scene = scene;
    const Answer answer = co_await play_.core.ask(moment);
    co_return answer.picks.empty() ? -1 : answer.picks[0].index;
}

Flow<bool> EventVisit::run_ops(const Json& choice)
{
    const EventLogic logic = play_.logic();
    play_.say(Tone::CHOICE,
              floor_text(logic.price_text(get_text(choice, "text"), choice), play_.floor_no()));
    for (const Json& line : get_list(choice, "say"))
        play_.say(tone_of(get_text(line, "who", "narr")), get_text(line, "text"));

    const Json& ops = get_list(choice, "do");
    int64_t due = logic.choice_price(choice);
    for (const Json& op : ops)
        due += std::max(0, get_int(op, "price"));
    play_.can_cancel = true;
    for (const Json& written : ops) {
        const Json op = scaled_op(written, play_.floor_no());
        due -= std::max(0, get_int(op, "price"));
        play_.still_due = saturate(due);
        const bool done = co_await run_op(op);
        if (!done)
            co_return false;
        play_.can_cancel = false;
        can_retreat_ = false; // what was gained here would stay
    }
    play_.say(Tone::NORMAL, play_.changes().pay_choice_price(choice));
    co_return true;
}

Flow<bool> EventVisit::run_op(const Json& op)
{
    const std::string kind = get_text(op, "op");
    if (const EventOp* known = find_op(kind)) {
        const bool done = co_await known->play(play_, op);
        if (done && !known->charges)
            play_.pay_money(get_int(op, "price"));
        co_return done;
    }
    const bool loss =
        kind == "hp_loss" ||
        (get_int(op, "amount") < 0 && (kind == "money" || kind == "max_hp" || kind == "stat"));
    play_.pay_money(get_int(op, "price"));
    play_.say(loss ? Tone::BAD : Tone::GOOD, play_.changes().apply(op));
    co_return true;
}

// ---- Offers in place of choices

Flow<> EventVisit::play_offers()
{
    EventOffers scene{.event_id = get_text(play_.event, "id"),
                      .offers = play_.logic().roll_offers(play_.event, play_.random)};
    if (scene.offers.empty()) {
        play_.say(Tone::CHOICE, play_.title(tr("イベント")));
        play_.say(Tone::NARRATOR, tr("受け取れる加護がなかった……"));
        co_return;
    }
    Moment moment;
    for (int i = 0; i < int(scene.offers.size()); ++i)
        moment.options.push_back({.pick = {i}});
    for (bool taken = false; !taken; scene.seen = true) {
        EventOffers shown = scene;
        shown.offers = play_.as_paid(scene.offers);
        moment.scene = shown;
        const Answer answer = co_await play_.core.ask(moment);
        taken = co_await take_offer(scene.offers[size_t(answer.picks[0].index)]);
    }
}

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
        choose(tr("お金"), format(tr("サイコロ × ◎%d"), offer.amount));
        co_await play_.roll_money_die(play_.title(tr("運命のサイコロ")), offer.amount);
    } else {
        const battle::Mark mark = data.marks.parse(offer.id);
        const std::string& name = data.marks.get_def(mark.id).name;
        choose(tr("印"), name);
        DeckPick scene{.title = format(tr("「%s」を付けるカードを選んでください"), name),
                       .hint = data.marks.text(mark),
                       .confirm = tr("このカードに付ける"),
                       .cancel = tr("加護を選び直す")};
        const std::vector<int> places = play_.logic().mark_targets(offer.id);
        const int place = co_await pick_card_for_mark(play_.core, offer.id, scene, places);
        if (place < 0)
            co_return false;
        play_.changes().grant_ability(place, offer.id);
        play_.say(Tone::GOOD, format(tr("「%s」に印「%s」が付いた!(%s)"), play_.card_name(place),
                                     data.marks.display_name(mark, play_.logic().card(place).card),
                                     data.marks.text(mark)));
    }
    co_return true;
}

} // namespace run
