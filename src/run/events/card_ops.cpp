/*
 * Carries out the event operations that remove, add, fuse, duplicate or enrage cards of the deck.
 * OPS ties each operation's name to its coroutine and, for some, to a check that gives a text when
 * the deck has no fitting card. An operation that asks first gathers the places that may be
 * chosen, awaits pick_cards, and only then changes the deck through play.changes() and tells the
 * outcome with play.say. It returns false when nothing was picked and true otherwise, even if
 * there was nothing to do. Places are indices into the deck, so removing a card shifts those
 * behind it.
 */
#include "run/events/event_play.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "run/rules/relic_gain.h"
#include "run/rules/run_rules.h"

#include <algorithm>

namespace run {

using battle::CardType;

namespace {

/// So many as the deck can spare, all at once.
Flow<bool> delete_card(EventPlay& play, const EventOpDef& op)
{
    // A missing count, or one below 1, means one card. The loop lowers it to what can be spared:
    // asked for 3 where only 2 can go, it settles on 2. It stops at 1 without testing that, hence
    // the separate check below.
    int count = std::max(1, op.count.value_or(1));
    while (count > 1 && !play.logic().can_spare(count))
        --count;
    if (!play.logic().can_spare(1)) {
        play.say(Tone::BAD, tr("デッキの枚数が少なすぎて、これ以上減らせない……"));
        co_return true;
    }
    // With least equal to most, the question is for exactly this many cards.
    EventPlay::Cards question{
        .scene = {.title = tr("削除するカードを選んでください"),
                  .hint = format(tr("デッキ %d枚(最低 %d枚は残ります)"),
                                 play.core.state.deck.size(), play.logic().config().min_deck),
                  .confirm = tr("削除する"),
                  .confirm_card = tr("「%s」を削除する"),
                  .gives_away = true},
        .least = count,
        .most = count};
    for (int place = 0; place < int(play.core.state.deck.size()); ++place)
        question.places.push_back(place);
    std::vector<int> picked = co_await play.pick_cards(question);
    if (picked.empty())
        co_return false;
    std::sort(picked.rbegin(), picked.rend()); // from the back, so that the others stay in place
    for (const int place : picked) {
        // The name has to be read before the removal; afterwards this place belongs to the next
        // card or to none.
        const std::string name = play.card_name(place);
        play.changes().remove_card(place);
        play.say(Tone::GOOD, format(tr("「%s」をデッキから外した(デッキ %d枚)"), name,
                                    play.core.state.deck.size()));
    }
    co_return true;
}

// Takes cards without asking. Fewer than count may go, since remove_random_cards stops once the
// deck can spare no more; one line is said for each card really removed, so none at all if nothing
// went. A card without a definition is named by its id.
Flow<bool> delete_random_card(EventPlay& play, const EventOpDef& op)
{
    const int count = std::max(1, op.count.value_or(1));
    const EventLogic::Ids removed = play.changes().remove_random_cards(count, play.random);
    for (const std::string& id : removed) {
        const battle::CardDef* card = play.data().cards.get_card(id);
        play.say(Tone::BAD, format_named(tr("「{name}」がデッキからなくなった(デッキ {count}枚)"),
                                         {{"name", card ? card->card_name : id},
                                          {"count", play.core.state.deck.size()}}));
    }
    co_return true;
}

/// A given one.
Flow<bool> card(EventPlay& play, const EventOpDef& op)
{
    // Without a card id there is nothing to add, and the operation still counts as done.
    if (op.card.empty())
        co_return true;
    const int count = std::clamp(op.count.value_or(1), 1, 100);
    for (int i = 0; i < count; ++i) {
        // Asked anew before each copy, because the deck has grown by the one before; a later copy
        // can bring a warning that the first did not.
        if (const std::string warning =
                LimitRules(play.data()).warning_for_card(play.core.state.deck, op.card);
            !warning.empty())
            play.say(Tone::GOOD, warning);
        RunRules(play.core).add_card(op.card);
    }
    play.say(Tone::GOOD, format_named(tr("「{name}」×{count} がデッキに加わった(デッキ {deck}枚)"),
                                      {{"name", play.data().cards.get_card(op.card)->card_name},
                                       {"count", count},
                                       {"deck", play.core.state.deck.size()}}));
    co_return true;
}

// ---- Two into one

EventLogic::Places fuse_targets(const EventLogic& logic)
{
    // Tokens and game changers are left out by is_plain. A card that is already fused cannot be
    // fused again, and one with a one-shot mark cannot be used either.
    return logic.places([&](const battle::MarkedCard& card) {
        const battle::AbilityDefs& marks = logic.data().marks;
        return card.card->type == CardType::MONSTER && EventLogic::is_plain(*card.card) &&
               !marks.is_fused(card.marks) && !marks.is_one_shot(card.marks);
    });
}

// An empty text means that a pair can be found.
std::string no_pair(const EventLogic& logic, const EventOpDef&, EventBill&)
{
    return fuse_targets(logic).size() < 2 ? tr("合成できるモンスターが2枚ない") : std::string();
}

// Asks for two monsters and makes them one entry; which of them gives the base is settled in
// fuse_cards, not by the order of picking.
Flow<bool> card_fuse(EventPlay& play, const EventOpDef&)
{
    EventPlay::Cards question{
        .scene =
            {.title = tr("合成するモンスターを2枚選んでください"),
             .hint = format(
                 tr("COST・ATK・HPを足し、印をまとめた1枚になります(元はレアリティの高いほう、同じならどちらか)。合成したカードは、プレイするとき体力を%d払います"),
                 play.data().marks.fused_hp_cost()),
             .confirm = tr("合成する")},
        .places = fuse_targets(play.logic()),
        .least = 2,
        .most = 2};
    if (question.places.size() < 2) {
        play.say(Tone::BAD, tr("合成できるモンスターが足りない……"));
        co_return true;
    }
    const std::vector<int> picked = co_await play.pick_cards(question);
    if (picked.empty())
        co_return false;
    // Both names are read now because the fusion erases one entry and rewrites the other.
    const std::string names =
        format(tr("「%s」と「%s」"), play.card_name(picked[0]), play.card_name(picked[1]));
    const int place = play.changes().fuse_cards(picked[0], picked[1], play.random);
    // Taken only after the fusion, so that cost, ATK and HP below are those of the merged card at
    // its new place.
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

// ---- One into two

EventLogic::Places duplicate_targets(const EventLogic& logic)
{
    // The test lets everything through, but places() still drops entries whose card is unknown.
    return logic.places([](const battle::MarkedCard&) { return true; });
}

std::string nothing_to_duplicate(const EventLogic& logic, const EventOpDef&, EventBill&)
{
    return duplicate_targets(logic).empty() ? tr("複製できるカードがない") : std::string();
}

// Adds a second copy of a chosen card, for a price that is shown in the question and may include
// some maximum HP.
Flow<bool> card_duplicate(EventPlay& play, const EventOpDef& op)
{
    const int hp_cost = play.logic().max_hp_cost(op);
    EventPlay::Cards question{
        .scene = {.title = tr("複製するカードを選んでください"),
                  .hint = tr("印・強化も同じカードがデッキに1枚加わります") +
                          (hp_cost > 0 ? format_named(tr("\n代償として最大HPが{cost}下がります"),
                                                      {{"cost", hp_cost}})
                                       : ""),
                  .confirm = tr("複製する")},
        .places = duplicate_targets(play.logic()),
        .fee = op.price};
    if (question.places.empty()) {
        play.say(Tone::BAD, tr("複製できるカードがない……"));
        co_return true;
    }
    const std::vector<int> picked = co_await play.pick_cards(question);
    if (picked.empty())
        co_return false;
    // Paid only once a card is picked, so backing out or having no card to copy costs nothing.
    play.pay_price(op);
    // The copy goes to the end of the deck, so picked[0] still points to the original when its
    // name is read below.
    play.changes().duplicate_card(picked[0]);
    play.say(Tone::GOOD, format(tr("「%s」を複製した(デッキ %d枚)"), play.card_name(picked[0]),
                                play.core.state.deck.size()));
    co_return true;
}

// ---- Wild monsters

EventLogic::Places rampage_targets(const EventLogic& logic)
{
    // Wider than the choice for a fusion: tokens, game changers and fused or one-shot monsters may
    // be taken as well.
    return logic.places(
        [](const battle::MarkedCard& card) { return card.card->type == CardType::MONSTER; });
}

std::string no_monster(const EventLogic& logic, const EventOpDef&, EventBill&)
{
    return rampage_targets(logic).empty() ? tr("モンスターのカードがない") : std::string();
}

// Multiplies a monster's ATK and HP and may put a mark on it. The preview is worked out here, the
// change itself in rampage_card, whose figures are the ones announced at the end.
Flow<bool> card_rampage(EventPlay& play, const EventOpDef& op)
{
    const battle::AbilityDefs& marks = play.data().marks;
    // A multiplier below 1 counts as 1, so the card never shrinks.
    const int multiplier = std::max(1, op.multiplier);
    std::string hint = format(tr("ATKとHPが%d倍になります"), multiplier);
    if (!op.mark.empty())
        hint += format_named(tr("。印「{mark}」も付きます(印の数の上限を超えても付きます)"),
                             {{"mark", marks.display_name(marks.parse(op.mark))}}) +
                "\n" + mark_meaning(play.data(), op.mark);
    EventPlay::Cards question{.scene = {.title = tr("狂暴化させるモンスターを選んでください"),
                                        .hint = hint,
                                        .confirm = tr("狂暴化させる")},
                              .places = rampage_targets(play.logic())};
    if (question.places.empty()) {
        play.say(Tone::BAD, tr("狂暴化できるモンスターがない……"));
        co_return true;
    }
    // Previews the growth for one place, marks included: ATK 5 with multiplier 3 reads 5 → 15. The
    // products are 64 bits wide since they may not fit an int. The lambda refers to locals of this
    // coroutine and must not outlive it.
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
    // A copy, not a reference: rampage_card rewrites the abilities of this very entry, and the
    // stamp needs those from before.
    const DeckEntry before = play.core.state.deck[size_t(picked[0])];
    const EventChanges::Rampage grown = play.changes().rampage_card(picked[0], multiplier, op.mark);
    // Here kept is read after the change, so it already has the hidden marks that carry the
    // growth; the newly given mark is taken out again below.
    MarksStamped stamped{.card_id = before.card_id,
                         .before = before.abilities,
                         .kept = play.core.state.deck[size_t(picked[0])].abilities,
                         .stamped = {grown.mark}};
    std::erase(stamped.kept, grown.mark); // the card grows under the stamp
    co_await play.stamp(stamped);
    const std::string name = play.card_name(picked[0]);
    play.say(Tone::GOOD,
             format_named(tr("「{name}」が狂暴化した!(ATK {atk} → {atk_to} / HP {hp} → {hp_to})"),
                          {{"name", name},
                           {"atk", grown.atk_from},
                           {"atk_to", grown.atk_to},
                           {"hp", grown.hp_from},
                           {"hp_to", grown.hp_to}}));
    // Empty if the operation names no mark or the card could not take it.
    if (!grown.mark.empty())
        play.say(Tone::GOOD,
                 format_named(tr("「{name}」に印「{mark}」が付いた!"),
                              {{"name", name},
                               {"mark", marks.display_name(marks.parse(grown.mark),
                                                           play.logic().card(picked[0]).card)}}));
    co_return true;
}

// The third field is the check for fitting cards, left out where an operation has none.
// card_duplicate has CHARGES and is also the one operation here that calls pay_price itself.
constexpr EventOp OPS[] = {
    {"delete_card", delete_card},
    {"delete_random_card", delete_random_card},
    {"card", card},
    {"card_fuse", card_fuse, no_pair},
    {"card_duplicate", card_duplicate, nothing_to_duplicate, EventOp::CHARGES},
    {"card_rampage", card_rampage, no_monster},
};

} // namespace

std::span<const EventOp> card_ops()
{
    // The array is static, so the span stays valid for the whole run of the program.
    return OPS;
}

} // namespace run
