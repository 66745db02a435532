/*
 * The event operation that raises the rarity of deck cards, with its prices, risks and texts. The
 * check no_upgrade and the coroutine card_upgrade share the same target and price functions, so a
 * refusal and the list of cards on offer follow the same rules. card_upgrade asks for the cards
 * and, if the op wants it, for legends to give up; only then does it take the money, roll the die,
 * raise the cards and destroy the legends. That order matters, because cards are known by their
 * place in the deck, and a destroyed card shifts those behind it.
 */
#include "run/events/event_play.h"

#include "base/contains.h"
#include "base/format.h"
#include "base/number.h"
#include "i18n/i18n.h"

#include <algorithm>

namespace run {

using battle::CardType;
using battle::Rarity;

namespace {

using Places = EventLogic::Places;

/// What a weapon is to marks is a spell here.
bool has_type(const EventOpDef& op, CardType type)
{
    // Types other than monster and spell are tested with the object bit. An op without kinds takes
    // them all.
    const battle::CardKind kind = type == CardType::MONSTER ? battle::CardKind::MONSTER
                                  : type == CardType::SPELL ? battle::CardKind::SPELL
                                                            : battle::CardKind::OBJECT;
    return op.kinds == 0 || (op.kinds & battle::bit(kind)) != 0;
}

Places upgrade_targets(const EventLogic& logic, const EventOpDef& op)
{
    // The cards this op may raise, whatever they cost: plain ones of a wanted type, up to and
    // including the highest rarity the op names.
    Places found = logic.places([&](const battle::MarkedCard& card) {
        return EventLogic::is_plain(*card.card) && has_type(op, card.card->type) &&
               logic.rarity_of(card) <= op.max_rarity;
    });
    // Spells that already cost 0 or less in the deck are taken out in a second pass, because
    // deck_cost needs the place and not the card.
    std::erase_if(found, [&](int place) {
        return logic.card(place).card->type == CardType::SPELL && logic.deck_cost(place) <= 0;
    });
    return found;
}

Places legend_sacrifice_targets(const EventLogic& logic)
{
    return logic.places([&](const battle::MarkedCard& card) {
        return EventLogic::is_plain(*card.card) && logic.rarity_of(card) == Rarity::LEGEND;
    });
}

// ---- Prices

bool has_card_prices(const EventOpDef& op)
{
    return std::any_of(op.price_by_rarity.begin(), op.price_by_rarity.end(),
                       [](int price) { return price > 0; });
}

/// Of that card alone.
int upgrade_price(const EventLogic& logic, const EventOpDef& op, int place)
{
    // Adds the price of each step on the way up and stops at LEGEND. With 30 for bronze and 60 for
    // silver, two steps from bronze cost 90. A card one step below LEGEND pays for a single step
    // even if the op has more. The sum is kept in 64 bits until the end.
    int64_t sum = 0;
    Rarity rarity = logic.deck_rarity(place);
    for (int step = op.steps; step > 0 && rarity < Rarity::LEGEND;
         --step, rarity = battle::AbilityDefs::step_rarity(rarity, 1))
        sum += op.price_by_rarity[size_t(rarity)];
    return saturate(sum);
}

// `spent` is money already bound to something else. With 100 in hand and 30 spent, a card for 70
// stays and one for 71 goes. Each card is weighed alone, not together with others that might be
// picked.
Places affordable_upgrade_targets(const EventLogic& logic, const EventOpDef& op, int64_t spent)
{
    Places targets = upgrade_targets(logic, op);
    std::erase_if(targets, [&](int place) {
        return upgrade_price(logic, op, place) + spent > logic.run().money;
    });
    return targets;
}

// Reasons are tried in order: no card at all, too little money, too few legends to give, and a
// deck that would get too small.
std::string no_upgrade(const EventLogic& logic, const EventOpDef& op, EventBill& bill)
{
    const Places targets = upgrade_targets(logic, op);
    if (targets.empty())
        return tr("強化できるカードがない");
    if (affordable_upgrade_targets(logic, op, bill.money).empty()) {
        // There is at least one target here, so the start value is replaced by a real price. The
        // message adds what is already on the bill: a cheapest card of 80 with 20 on the bill asks
        // for 100.
        int cheapest = INT_MAX;
        for (const int place : targets)
            cheapest = std::min(cheapest, upgrade_price(logic, op, place));
        return format(tr("お金が足りない(◎%d)"), cheapest + bill.money);
    }
    if (int(legend_sacrifice_targets(logic).size()) < op.sacrifice_legend)
        return tr("捧げるレジェンドのカードがない");
    if (op.sacrifice_legend > 0 && !logic.can_spare(op.sacrifice_legend))
        return tr("デッキの枚数が少なすぎる");
    return {};
}

// ---- What it says beforehand

std::string rarity_step(Rarity from, Rarity to)
{
    return format("%s → %s", battle::rarity_name(from), battle::rarity_name(to));
}

/// "ATK 4 → 6 / COST 3 → 2": what becomes of the card's numbers.
std::string stats_step(const EventLogic& logic, int place, int steps)
{
    const battle::AbilityDefs& marks = logic.data().marks;
    const auto& [card, now] = logic.card(place);
    // Steps beyond LEGEND would promise numbers that the card cannot reach, so they are cut to the
    // distance that is left. This also copes with the large step count of a `to_legend` op.
    steps = std::min(steps, int(Rarity::LEGEND) - int(logic.deck_rarity(place)));
    // Works out the marks the card would have and leaves the deck as it is.
    const battle::MarkList risen = logic.upgraded_abilities(*card, now, steps);
    // A positive COST total makes the card cheaper, hence the subtraction. The result stops at 0.
    const auto cost = [&, card = card](const battle::MarkList& with) {
        return std::max(0, card->cost - marks.total(with, battle::MarkStat::COST));
    };
    std::string text;
    const auto tell = [&](const char* name, int from, int to) {
        // Numbers that stay the same are left out, so the text is empty if nothing changes.
        if (from != to)
            text += format("%s%s %d → %d", text.empty() ? "" : " / ", name, from, to);
    };
    tell("ATK", marks.atk_with(card->atk, now), marks.atk_with(card->atk, risen));
    tell("HP", marks.hp_with(card->hp, now), marks.hp_with(card->hp, risen));
    tell("COST", cost(now), cost(risen));
    return text;
}

/// "ATK+1 HP+1"
std::string rise_text(const EventConfig::Rise& rise)
{
    std::string text;
    for (const auto& [name, change] :
         {std::pair{"ATK", rise.atk}, {"HP", rise.hp}, {"COST", rise.cost}})
        if (change != 0)
            text += format("%s%s%+d", text.empty() ? "" : " ", name, change);
    return text;
}

/// "モンスター: ATK+1 HP+1(レジェンドへは ATK+2 HP+2) / 呪文: COST-1"
std::string rises_text(const EventConfig& config, const EventOpDef& op)
{
    std::string text;
    for (const CardType type : {CardType::MONSTER, CardType::OBJECT, CardType::SPELL}) {
        if (!has_type(op, type))
            continue;
        const std::string usual = rise_text(config.rise(type, false));
        const std::string last = rise_text(config.rise(type, true));
        // The step to legend is added only where it differs from the usual one, which keeps the
        // line short.
        text += (text.empty() ? "" : " / ") + type_name(type) + ": " + usual;
        if (last != usual)
            text += format_named(tr("(レジェンドへは {change})"), {{"change", last}});
    }
    return text;
}

double super_lucky_chance(const EventLogic& logic, const EventOpDef& op)
{
    // A base chance of 0 turns this off, and luck alone cannot bring it back. With a base of 5,
    // 0.5 per luck and a luck of 10 the chance is 10 percent. The clamp is needed because luck can
    // be lowered, too.
    if (op.super_lucky_chance <= 0)
        return 0;
    const int luck = RunFigures(logic.data(), logic.run()).luck();
    return std::clamp(op.super_lucky_chance + op.super_lucky_per_luck * luck, 0.0, 100.0);
}

/// One sentence a line: what is gained, what it takes, what may happen.
std::string upgrade_hint(const EventLogic& logic, const EventOpDef& op)
{
    const std::string changes = rises_text(logic.config(), op);
    std::string hint =
        op.to_legend ? format_named(tr("レアリティがレジェンドまで上がります({changes}。1段ごと)"),
                                    {{"changes", changes}})
                     : format_named(tr("レアリティが{steps}段上がります({changes}。1段ごと)"),
                                    {{"steps", op.steps}, {"changes", changes}});
    if (const int hp = logic.max_hp_cost(op); hp > 0)
        hint += format(tr("\n代償として最大HPが%d下がります"), hp);
    if (op.sacrifice_legend > 0)
        hint += format_named(tr("\n代償として、別のレジェンドのカードを{count}枚削除します"),
                             {{"count", op.sacrifice_legend}});
    // Put in front of the text so far, while the other parts are added at the end.
    if (const int count = op.count.value_or(1); count > 1)
        hint = format(tr("別々のカードを%d枚まで選べます。"), count) + hint;
    if (op.dice_fail_at_or_below > 0)
        hint +=
            format(tr("\nサイコロで%d以下が出ると、カードは消滅します"), op.dice_fail_at_or_below);
    std::string prices;
    // Lists the rarities from which a step can cost money; those with a price of 0 are not
    // mentioned.
    for (const Rarity rarity : {Rarity::BRONZE, Rarity::SILVER, Rarity::GOLD})
        if (const int price = op.price_by_rarity[size_t(rarity)]; price > 0)
            prices +=
                format("%s%s→%s ◎%d", prices.empty() ? "" : " / ", battle::rarity_name(rarity),
                       battle::rarity_name(battle::AbilityDefs::step_rarity(rarity, 1)), price);
    if (!prices.empty())
        hint += format(tr("\n値段: %s(所持金で払えるカードだけ選べます)"), prices);
    if (const double chance = super_lucky_chance(logic, op); chance > 0) {
        // A whole number loses its decimal: 12.0 is shown as 12, and 12.5 stays.
        std::string percent = format("%.1f", chance);
        if (percent.ends_with(".0"))
            percent.resize(percent.size() - 2);
        hint += format_named(tr("\nブロンズ・シルバーは{chance}%でSUPER LUCKY!さらに1段上がります"),
                             {{"chance", percent}});
    }
    return hint;
}

// ---- What happens

/// Gives false when the card is gone.
Flow<bool> gamble(EventPlay& play, const EventOpDef& op, int place, int steps)
{
    const int worst = op.dice_fail_at_or_below;
    // Read now because the card may be gone when the message needs its name.
    const std::string name = play.card_name(place);
    // The die is cast before the scene opens, which merely plays the result. A face fixed by the
    // run's figures is passed to the roll.
    DiceRolled dice{.title = tr("強化の賭け"),
                    .hint = format(tr("「%s」の運命を決めるサイコロ"), name),
                    .face = roll_die(play.random, RunFigures(play.core).dice_fixed_face())};
    // Describes all six faces with the same comparison that decides below. With a limit of 2,
    // faces 1 and 2 destroy the card and 3 to 6 raise it.
    for (int face = 1; face <= 6; ++face)
        dice.faces.push_back(face <= worst
                                 ? DiceRolled::Face{DiceRolled::Luck::BAD, tr("カードが消滅する")}
                                 : DiceRolled::Face{DiceRolled::Luck::JACKPOT,
                                                    format(tr("レアリティが%d段上がる"), steps)});
    co_await play.core.show(dice);
    const bool lost = dice.face <= worst;
    if (lost) {
        play.changes().destroy_card(place);
        play.say(Tone::BAD, format(tr("サイコロの目は「%d」……「%s」は消滅した(デッキ %d枚)"),
                                   dice.face, name, play.core.state.deck.size()));
    } else
        play.say(Tone::NORMAL, format(tr("サイコロの目は「%d」!"), dice.face));
    co_return !lost;
}

// Raises one card, perhaps by one step more, and adds what happened to `shown` for the scene at
// the end.
void upgrade(EventPlay& play, const EventOpDef& op, int place, int steps, CardsUpgraded& shown)
{
    // A reference into the deck entry: it is copied into `before`, and after each upgrade it reads
    // the new marks. This holds only as long as no card is added to or removed from the deck in
    // between.
    const EventLogic::Ids& marks = play.core.state.deck[size_t(place)].abilities;
    CardsUpgraded::Change change{.card_id = play.core.state.deck[size_t(place)].card_id,
                                 .before = marks};
    EventChanges::Upgrade risen = play.changes().upgrade_card(place, steps);
    change.after = marks;
    // Captures `risen` by reference, so the second call reports the extra step and not the first
    // one.
    const auto tell = [&](const char* text) {
        play.say(Tone::GOOD, format_named(tr(text), {{"name", play.card_name(place)},
                                                     {"from", battle::rarity_name(risen.from)},
                                                     {"to", battle::rarity_name(risen.to)}}));
    };
    tell("「{name}」が強化された!({from} → {to})");
    // A card that has reached LEGEND gets no further chance. One that went from bronze to silver
    // can still rise to gold.
    const double chance = risen.to < Rarity::LEGEND ? super_lucky_chance(play.logic(), op) : 0;
    if (chance > 0 && play.random.chance(chance)) {
        // The extra step is free, as card_upgrade has settled the price before.
        risen = play.changes().upgrade_card(place, 1);
        change.lucky = marks;
        tell("SUPER LUCKY!「{name}」がさらに強化された!({from} → {to})");
    }
    shown.changes.push_back(std::move(change));
}

/// What the player reads of a card before it is chosen.
std::string upgrade_note(const EventPlay& play, const EventOpDef& op, int place, int steps)
{
    // Joins the name, the step in rarity, the changed numbers and the card's own price. The last
    // two are left out when there is nothing to tell.
    const EventLogic logic = play.logic();
    const Rarity from = logic.deck_rarity(place);
    const int own_price = upgrade_price(logic, op, place);
    const std::string stats = stats_step(logic, place, steps);
    return play.card_name(place) + ": " +
           rarity_step(from, battle::AbilityDefs::step_rarity(from, steps)) +
           (stats.empty() ? "" : " / " + stats) +
           (own_price > 0 ? format(tr("(%s)"), format("◎%d", own_price)) : "");
}

/// The legends that the player gives for it, none of those that rise. Empty: backed out.
Flow<std::vector<int>> pick_sacrifices(EventPlay& play, const EventOpDef& op,
                                       const std::vector<int>& rising)
{
    // With the same number as least and most, the player gives exactly as many as the op wants or
    // backs out.
    EventPlay::Cards gifts{.scene = {.title = tr("捧げるレジェンドのカードを選んでください"),
                                     .hint = tr("選んだカードはデッキから削除されます"),
                                     .confirm = tr("捧げる"),
                                     .gives_away = true},
                           .places = legend_sacrifice_targets(play.logic()),
                           .least = op.sacrifice_legend,
                           .most = op.sacrifice_legend};
    // A card picked to rise must not be destroyed in the same deal, so it is taken out of the
    // offer. That can leave too few legends although the check had found enough, hence the test
    // that follows.
    std::erase_if(gifts.places, [&](int place) { return base::contains(rising, place); });
    if (int(gifts.places.size()) < op.sacrifice_legend) {
        play.say(Tone::BAD, tr("捧げるレジェンドのカードがない……"));
        co_return std::vector<int>();
    }
    const std::vector<int> offered = co_await play.pick_cards(gifts);
    co_return offered;
}

void sacrifice(EventPlay& play, std::vector<int> offered)
{
    // Destroying places 5 and 2 in this order leaves 2 valid; the other way round, the card from 5
    // would have moved to 4.
    std::sort(offered.rbegin(), offered.rend()); // places behind a card move up when it goes
    for (const int place : offered) {
        const std::string name = play.changes().destroy_card(place);
        play.say(Tone::BAD, format_named(tr("「{name}」を捧げた(デッキ {count}枚)"),
                                         {{"name", name}, {"count", play.core.state.deck.size()}}));
    }
}

Flow<bool> card_upgrade(EventPlay& play, const EventOpDef& op)
{
    const EventLogic logic = play.logic();
    // For `to_legend` the number of the rarity itself serves as a step count that is large enough
    // from below; stats_step cuts it down for its preview.
    const int steps = op.to_legend ? int(Rarity::LEGEND) : op.steps;
    // Cards are offered if their own price fits beside the op's price and what is still due. The
    // question gets the op's price as its fee.
    EventPlay::Cards question{
        .scene = {.title = tr("強化するカードを選んでください"),
                  .hint = upgrade_hint(logic, op),
                  .confirm = tr("強化する")},
        .places = affordable_upgrade_targets(logic, op, int64_t(op.price) + play.still_due),
        .most = std::max(1, op.count.value_or(1)),
        .fee = op.price};
    if (question.places.empty()) {
        play.say(Tone::BAD, tr("強化できるカードがない……"));
        co_return true;
    }
    question.note = [&](int place) { return upgrade_note(play, op, place, steps); };
    // Set only when some rarity has a price; otherwise the question has no price for single cards.
    if (has_card_prices(op))
        question.price = [&](int place) { return upgrade_price(logic, op, place); };
    const std::vector<int> picked = co_await play.pick_cards(question);
    if (picked.empty())
        co_return false;

    // Both choices are made before anything is paid or changed, so the player can back out of
    // either at no cost.
    std::vector<int> offered;
    if (op.sacrifice_legend > 0) {
        offered = co_await pick_sacrifices(play, op, picked);
        if (offered.empty())
            co_return false;
    }

    // Has to be summed before the upgrades: the price follows from the rarity, and a bronze card
    // that has risen would be charged as silver.
    int64_t own_prices = 0;
    for (const int place : picked)
        own_prices += upgrade_price(logic, op, place);
    play.pay_money(saturate(own_prices));
    play.pay_price(op);
    // One roll decides, and it is made for the first picked card. When that card is lost the
    // operation ends here, without upgrades and without taking the legends. The remaining places
    // would no longer be right after the loss anyway.
    if (op.dice_fail_at_or_below > 0) {
        const bool kept = co_await gamble(play, op, picked[0], steps);
        if (!kept)
            co_return true;
    }
    CardsUpgraded shown;
    // The upgrades come before the sacrifice because they leave cards in their places. Destroying
    // the legends first could shift the picked ones.
    for (const int place : picked)
        upgrade(play, op, place, steps, shown);
    sacrifice(play, std::move(offered));
    // One scene for all cards, shown after the deck has reached its final state.
    co_await play.core.show(shown);
    co_return true;
}

// CHARGES goes with the pay_price call inside card_upgrade.
constexpr EventOp OPS[] = {
    {"card_upgrade", card_upgrade, no_upgrade, EventOp::CHARGES},
};

} // namespace

std::span<const EventOp> upgrade_ops()
{
    return OPS;
}

} // namespace run
