#include "run/events/event_play.h"

#include "base/contains.h"
#include "base/format.h"
#include "base/number.h"
#include "battle/data/rarity.h"
#include "battle/data/record_reading.h"
#include "i18n/i18n.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace run {

using battle::Rarity;

namespace {

Flow<bool> delete_card(EventPlay& play, const Json&)
{
    if (!play.logic().can_remove_card()) {
        play.say(Tone::BAD, tr("デッキの枚数が少なすぎて、これ以上減らせない……"));
        co_return true;
    }
    EventPlay::Cards question{
        .scene = {.title = tr("削除するカードを選んでください"),
                  .hint = format(tr("デッキ %d枚(最低 %d枚は残ります)"),
                                 play.core.state.deck.size(), play.logic().min_deck()),
                  .confirm = tr("削除する"),
                  .confirm_card = tr("「%s」を削除する"),
                  .gives_away = true}};
    for (int place = 0; place < int(play.core.state.deck.size()); ++place)
        question.places.push_back(place);
    const std::vector<int> picked = co_await play.pick_cards(question);
    if (picked.empty())
        co_return false;
    const std::string name = play.card_name(picked[0]);
    play.changes().remove_card(picked[0]);
    play.say(Tone::GOOD, format(tr("「%s」をデッキから外した(デッキ %d枚)"), name,
                                play.core.state.deck.size()));
    co_return true;
}

Flow<bool> delete_random_card(EventPlay& play, const Json& op)
{
    const int count = std::max(1, get_int(op, "count", 1));
    const EventLogic::Ids removed = play.changes().remove_random_cards(count, play.random);
    for (const std::string& id : removed) {
        const battle::CardDef* card = play.data().cards.get_card(id);
        play.say(Tone::BAD, format_named(tr("「{name}」がデッキからなくなった(デッキ {count}枚)"),
                                         {{"name", card ? card->card_name : id},
                                          {"count", play.core.state.deck.size()}}));
    }
    co_return true;
}

// ---- Upgrades

std::string rarity_step(Rarity from, Rarity to)
{
    return format("%s → %s", battle::rarity_name(from), battle::rarity_name(to));
}

/// "ATK 4 → 6 / COST 3 → 2": what becomes of the card's numbers.
std::string stats_step(const EventPlay& play, int place, int steps)
{
    const EventLogic logic = play.logic();
    const battle::AbilityDefs& marks = play.data().marks;
    const auto& [card, now] = logic.card(place);
    steps = std::min(steps, int(Rarity::LEGEND) - int(logic.deck_rarity(place)));
    const battle::MarkList risen = logic.upgraded_abilities(*card, now, steps);
    const auto cost = [&, card = card](const battle::MarkList& with) {
        return std::max(0, card->cost - marks.total(with, battle::MarkStat::COST));
    };
    std::string text;
    const auto tell = [&](const char* name, int from, int to) {
        if (from != to)
            text += format("%s%s %d → %d", text.empty() ? "" : " / ", name, from, to);
    };
    tell("ATK", marks.atk_with(card->atk, now), marks.atk_with(card->atk, risen));
    tell("HP", marks.hp_with(card->hp, now), marks.hp_with(card->hp, risen));
    tell("COST", cost(now), cost(risen));
    return text;
}

/// One sentence a line: what is gained, what it takes, what may happen.
std::string upgrade_hint(const EventPlay& play, const Json& op, int count)
{
    const EventLogic logic = play.logic();
    const std::vector<std::string> types = battle::read_texts(op, "types");
    std::string changes;
    for (const char* type : {"monster", "object", "spell"})
        if (types.empty() || base::contains(types, type))
            changes += (changes.empty() ? "" : " / ") + logic.upgrade_change_text(type);
    std::string hint =
        get_bool(op, "to_legend")
            ? format_named(tr("レアリティがレジェンドまで上がります({changes}。1段ごと)"),
                           {{"changes", changes}})
            : format_named(tr("レアリティが{steps}段上がります({changes}。1段ごと)"),
                           {{"steps", std::max(1, get_int(op, "steps", 1))}, {"changes", changes}});
    if (const int hp = get_int(op, "max_hp_cost"); hp > 0)
        hint += format(tr("\n代償として最大HPが%d下がります"), hp);
    if (const int cards = get_int(op, "sacrifice_legend"); cards > 0)
        hint += format_named(tr("\n代償として、別のレジェンドのカードを{count}枚削除します"),
                             {{"count", cards}});
    if (count > 1)
        hint = format(tr("別々のカードを%d枚まで選べます。"), count) + hint;
    if (const int face = get_int(op, "dice_fail_at_or_below"); face > 0)
        hint += format(tr("\nサイコロで%d以下が出ると、カードは消滅します"), face);
    if (const Json& prices = get_object(op, "price_by_rarity"); !prices.empty()) {
        std::string list;
        for (const Rarity rarity : {Rarity::BRONZE, Rarity::SILVER, Rarity::GOLD})
            if (const Json* price = find(prices, battle::name_of(rarity)))
                list +=
                    format("%s%s→%s ◎%d", list.empty() ? "" : " / ", battle::rarity_name(rarity),
                           battle::rarity_name(battle::AbilityDefs::step_rarity(rarity, 1)),
                           as_int(*price));
        hint += format(tr("\n値段: %s(所持金で払えるカードだけ選べます)"), list);
    }
    if (const double chance = logic.super_lucky_chance(op); chance > 0) {
        std::string percent = format("%.1f", chance);
        if (percent.ends_with(".0"))
            percent.resize(percent.size() - 2);
        hint += format_named(tr("\nブロンズ・シルバーは{chance}%でSUPER LUCKY!さらに1段上がります"),
                             {{"chance", percent}});
    }
    return hint;
}

/// Gives false when the card is gone.
Flow<bool> gamble(EventPlay& play, const Json& op, int place, int steps)
{
    const int worst = get_int(op, "dice_fail_at_or_below");
    const std::string name = play.card_name(place);
    DiceRolled dice{.title = tr("強化の賭け"),
                    .hint = format(tr("「%s」の運命を決めるサイコロ"), name),
                    .face = roll_die(play.random, RunFigures(play.core).dice_fixed_face())};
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

void upgrade(EventPlay& play, const Json& op, int place, int steps, CardsUpgraded& shown)
{
    const EventLogic::Ids& marks = play.core.state.deck[size_t(place)].abilities;
    CardsUpgraded::Change change{.card_id = play.core.state.deck[size_t(place)].card_id,
                                 .before = marks};
    EventChanges::Upgrade risen = play.changes().upgrade_card(place, steps);
    change.after = marks;
    const auto tell = [&](const char* text) {
        play.say(Tone::GOOD, format_named(tr(text), {{"name", play.card_name(place)},
                                                     {"from", battle::rarity_name(risen.from)},
                                                     {"to", battle::rarity_name(risen.to)}}));
    };
    tell("「{name}」が強化された!({from} → {to})");
    if (play.logic().roll_super_lucky(op, risen.to, play.random)) {
        risen = play.changes().upgrade_card(place, 1);
        change.lucky = marks;
        tell("SUPER LUCKY!「{name}」がさらに強化された!({from} → {to})");
    }
    shown.changes.push_back(std::move(change));
}

Flow<bool> card_upgrade(EventPlay& play, const Json& op)
{
    const EventLogic logic = play.logic();
    const int count = std::max(1, get_int(op, "count", 1));
    const int steps =
        get_bool(op, "to_legend") ? int(Rarity::LEGEND) : std::max(1, get_int(op, "steps", 1));
    const int price = std::max(0, get_int(op, "price"));
    EventPlay::Cards question{
        .scene = {.title = tr("強化するカードを選んでください"),
                  .hint = upgrade_hint(play, op, count),
                  .confirm = tr("強化する")},
        .places = logic.affordable_upgrade_targets(op, int64_t(price) + play.still_due),
        .most = count,
        .fee = price};
    if (question.places.empty()) {
        play.say(Tone::BAD, tr("強化できるカードがない……"));
        co_return true;
    }
    question.note = [&](int place) {
        const Rarity from = logic.deck_rarity(place);
        const int own_price = logic.upgrade_price(op, place);
        const std::string stats = stats_step(play, place, steps);
        return play.card_name(place) + ": " +
               rarity_step(from, battle::AbilityDefs::step_rarity(from, steps)) +
               (stats.empty() ? "" : " / " + stats) +
               (own_price > 0 ? format("(◎%d)", own_price) : "");
    };
    if (find(op, "price_by_rarity"))
        question.price = [&](int place) { return logic.upgrade_price(op, place); };
    std::vector<int> picked = co_await play.pick_cards(question);
    if (picked.empty())
        co_return false;

    std::vector<int> offered;
    if (const int wanted = get_int(op, "sacrifice_legend"); wanted > 0) {
        EventPlay::Cards gifts{.scene = {.title = tr("捧げるレジェンドのカードを選んでください"),
                                         .hint = tr("選んだカードはデッキから削除されます"),
                                         .confirm = tr("捧げる"),
                                         .gives_away = true},
                               .places = logic.legend_sacrifice_targets(picked),
                               .least = wanted,
                               .most = wanted};
        if (int(gifts.places.size()) < wanted) {
            play.say(Tone::BAD, tr("捧げるレジェンドのカードがない……"));
            co_return false;
        }
        offered = co_await play.pick_cards(gifts);
        if (offered.empty())
            co_return false;
    }

    int64_t own_prices = 0;
    for (const int place : picked)
        own_prices += logic.upgrade_price(op, place);
    play.pay_money(saturate(own_prices));
    play.pay_price(op);
    if (get_int(op, "dice_fail_at_or_below") > 0) {
        const bool kept = co_await gamble(play, op, picked[0], steps);
        if (!kept)
            co_return true;
    }
    CardsUpgraded shown;
    for (const int place : picked)
        upgrade(play, op, place, steps, shown);
    std::sort(offered.rbegin(), offered.rend()); // places behind a card move up when it goes
    for (const int place : offered) {
        const std::string name = play.changes().destroy_card(place);
        play.say(Tone::BAD, format_named(tr("「{name}」を捧げた(デッキ {count}枚)"),
                                         {{"name", name}, {"count", play.core.state.deck.size()}}));
    }
    co_await play.core.show(shown);
    co_return true;
}

// ---- The rest

Flow<bool> card_fuse(EventPlay& play, const Json&)
{
    EventPlay::Cards question{
        .scene =
            {.title = tr("合成するモンスターを2枚選んでください"),
             .hint = format(
                 tr("COST・ATK・HPを足し、印をまとめた1枚になります(元はレアリティの高いほう、同じならどちらか)。"
                    "合成したカードは、プレイするとき体力を%d払います"),
                 play.data().marks.fused_hp_cost()),
             .confirm = tr("合成する")},
        .places = play.logic().fuse_targets(),
        .least = 2,
        .most = 2};
    if (question.places.size() < 2) {
        play.say(Tone::BAD, tr("合成できるモンスターが足りない……"));
        co_return true;
    }
    const std::vector<int> picked = co_await play.pick_cards(question);
    if (picked.empty())
        co_return false;
    const std::string names =
        format(tr("「%s」と「%s」"), play.card_name(picked[0]), play.card_name(picked[1]));
    const int place = play.changes().fuse_cards(picked[0], picked[1], play.random);
    const EventLogic logic = play.logic();
    const battle::MarkedCard& fused = logic.card(place);
    const battle::AbilityDefs& marks = play.data().marks;
    play.say(Tone::GOOD, format(tr("%sが合成されて「%s」になった!(COST %d / %s / %s)"), names,
                                fused.card->card_name, logic.deck_cost(place),
                                format("ATK %d", marks.atk_with(fused.card->atk, fused.marks)),
                                format("HP %d", marks.hp_with(fused.card->hp, fused.marks))));
    if (const std::string held = marks.names_text(fused.marks, fused.card); !held.empty())
        play.say(Tone::GOOD, format(tr("印: %s"), held));
    co_return true;
}

Flow<bool> card_duplicate(EventPlay& play, const Json& op)
{
    const int hp_cost = play.logic().op_max_hp_cost(op);
    EventPlay::Cards question{
        .scene = {.title = tr("複製するカードを選んでください"),
                  .hint = tr("印・強化も同じカードがデッキに1枚加わります") +
                          (hp_cost > 0 ? format_named(tr("\n代償として最大HPが{cost}下がります"),
                                                      {{"cost", hp_cost}})
                                       : ""),
                  .confirm = tr("複製する")},
        .places = play.logic().duplicate_targets(),
        .fee = std::max(0, get_int(op, "price"))};
    if (question.places.empty()) {
        play.say(Tone::BAD, tr("複製できるカードがない……"));
        co_return true;
    }
    const std::vector<int> picked = co_await play.pick_cards(question);
    if (picked.empty())
        co_return false;
    play.pay_money(question.fee);
    play.say(Tone::BAD, play.changes().pay_op_max_hp_cost(op));
    play.changes().duplicate_card(picked[0]);
    play.say(Tone::GOOD, format(tr("「%s」を複製した(デッキ %d枚)"), play.card_name(picked[0]),
                                play.core.state.deck.size()));
    co_return true;
}

Flow<bool> card_rampage(EventPlay& play, const Json& op)
{
    const battle::AbilityDefs& marks = play.data().marks;
    const int multiplier = std::max(1, get_int(op, "multiplier", 2));
    const std::string mark = get_text(op, "ability");
    std::string hint = format(tr("ATKとHPが%d倍になります"), multiplier);
    if (!mark.empty())
        hint += format_named(tr("。印「{mark}」も付きます(印の数の上限を超えても付きます)"),
                             {{"mark", marks.display_name(marks.parse(mark))}});
    EventPlay::Cards question{.scene = {.title = tr("狂暴化させるモンスターを選んでください"),
                                        .hint = hint,
                                        .confirm = tr("狂暴化させる")},
                              .places = play.logic().rampage_targets()};
    if (question.places.empty()) {
        play.say(Tone::BAD, tr("狂暴化できるモンスターがない……"));
        co_return true;
    }
    question.note = [&](int place) {
        const battle::MarkedCard card = play.logic().card(place);
        const int atk = marks.atk_with(card.card->atk, card.marks);
        const int hp = marks.hp_with(card.card->hp, card.marks);
        return format_named(tr("{name}: ATK {atk} → {atk_to} / HP {hp} → {hp_to}"),
                            {{"name", card.card->card_name},
                             {"atk", atk},
                             {"atk_to", int64_t(atk) * multiplier},
                             {"hp", hp},
                             {"hp_to", int64_t(hp) * multiplier}});
    };
    const std::vector<int> picked = co_await play.pick_cards(question);
    if (picked.empty())
        co_return false;
    const DeckEntry before = play.core.state.deck[size_t(picked[0])];
    const EventChanges::Rampage grown = play.changes().rampage_card(picked[0], multiplier, mark);
    MarksStamped stamped{.card_id = before.card_id,
                         .before = before.abilities,
                         .kept = before.abilities,
                         .stamped = {grown.mark}};
    co_await play.stamp(stamped);
    const std::string name = play.card_name(picked[0]);
    play.say(Tone::GOOD,
             format_named(tr("「{name}」が狂暴化した!(ATK {atk} → {atk_to} / HP {hp} → {hp_to})"),
                          {{"name", name},
                           {"atk", grown.atk_from},
                           {"atk_to", grown.atk_to},
                           {"hp", grown.hp_from},
                           {"hp_to", grown.hp_to}}));
    if (!grown.mark.empty())
        play.say(Tone::GOOD,
                 format_named(tr("「{name}」に印「{mark}」が付いた!"),
                              {{"name", name},
                               {"mark", marks.display_name(marks.parse(grown.mark),
                                                           play.logic().card(picked[0]).card)}}));
    co_return true;
}

constexpr EventOp OPS[] = {
    {"delete_card", delete_card},
    {"delete_random_card", delete_random_card},
    {"card_upgrade", card_upgrade, true},
    {"card_fuse", card_fuse},
    {"card_duplicate", card_duplicate, true},
    {"card_rampage", card_rampage},
};

} // namespace

std::span<const EventOp> card_ops()
{
    return OPS;
}

} // namespace run
