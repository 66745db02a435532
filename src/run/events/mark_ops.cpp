/*
 * Event operations that put marks on deck cards or exchange the ones there. They fall into three
 * groups: a lottery where the player picks one of several drawn marks, the remodelling of monsters
 * with random marks, and marks given outright or found as a lost item. Most of the flow is the
 * same: find the deck places that qualify, let the player pick, change the deck through
 * EventChanges, then show and tell the result. Coroutines give false when the player backs out of
 * the card choice before anything was paid or changed, and true otherwise, even if there was
 * nothing to do. The checks reuse the target searches of their operations, so both agree on what
 * is possible.
 */
#include "run/events/event_play.h"

#include "base/format.h"
#include "base/random_picks.h"
#include "i18n/i18n.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace run {

using Ids = EventLogic::Ids;

namespace {

// With a place of 0 or more the card there is handed to display_name along with the mark; the
// default of -1 names the mark without a card.
std::string mark_name(const EventPlay& play, const std::string& id, int place = -1)
{
    const battle::AbilityDefs& marks = play.data().marks;
    return marks.display_name(marks.parse(id), place < 0 ? nullptr : play.logic().card(place).card);
}

std::string mark_text(const EventPlay& play, const std::string& id)
{
    return play.data().marks.text(play.data().marks.parse(id));
}

std::string names(const EventPlay& play, const Ids& marks, int place)
{
    const battle::AbilityDefs& defs = play.data().marks;
    return defs.names_text(defs.parse_list(marks), play.logic().card(place).card);
}

/// "霧ふくろう(いまの印: なし)"
std::string held_marks(const EventPlay& play, int place)
{
    const std::string held = names(play, play.core.state.deck[size_t(place)].abilities, place);
    return format_named(tr("{name}(いまの印: {now})"), {{"name", play.card_name(place)},
                                                        {"now", held.empty() ? tr("なし") : held}});
}

void say_marked(const EventPlay& play, int place, const std::string& mark)
{
    play.say(Tone::GOOD, format_named(tr("「{name}」に印「{mark}」が付いた!"),
                                      {{"name", play.card_name(place)},
                                       {"mark", mark_name(play, mark, place)}}));
}

// ---- Drawn marks

Ids roll_marks(const EventLogic& logic, const EventOpDef& op, base::Random& random)
{
    // Marks that no deck card can take are kept out of the draw, so whichever one the player picks
    // has a card to go on. Without a count in the op, three are asked for.
    return roll_lottery(op.pool, op.count.value_or(3), random,
                        [&](const std::string& id) { return !logic.mark_targets(id).empty(); });
}

std::string no_mark_to_draw(const EventLogic& logic, const EventOpDef& op, EventBill&)
{
    // A trial draw with a generator of its own: the check needs to know only whether something
    // comes out, and the run's random numbers must not move on because a choice was looked at.
    base::Random probe;
    return roll_marks(logic, op, probe).empty() ? tr("印を付けられるカードがない") : std::string();
}

Flow<bool> mark_lottery(EventPlay& play, const EventOpDef& op)
{
    const Ids drawn = roll_marks(play.logic(), op, play.random);
    // Nothing to draw still counts as done, so the event goes on. False would mean that the player
    // had turned back.
    if (drawn.empty()) {
        play.say(Tone::BAD, tr("印を付けられるカードがない……"));
        co_return true;
    }
    PrizePick lottery{.title = play.title(tr("印の抽選")),
                      .hint = tr("印をひとつ選んでください(付けるカードは、このあと選びます)"),
                      .prizes = prizes_of(PrizeKind::MARK, drawn)};
    // The marks are drawn once, before the loop. Cancelling the card choice leads back to the same
    // marks, so it cannot be used to draw new ones. The loop step also runs on `continue`, which
    // is why `seen` is set when the lottery is shown again.
    for (;; lottery.seen = true) {
        const int chosen = co_await play.pick_prize(lottery);
        const std::string& mark = drawn[size_t(chosen)];
        DeckPick scene{
            .title = format(tr("「%s」を付けるカードを選んでください"), mark_name(play, mark)),
            .confirm = tr("このカードに付ける"),
            .cancel = tr("印を選び直す")};
        const std::vector<int> places = play.logic().mark_targets(mark);
        const int place = co_await pick_card_for_mark(play.core, mark, scene, places);
        // A negative place means that the player cancelled the card choice; nothing has been
        // granted yet.
        if (place < 0)
            continue;
        play.changes().grant_ability(place, mark);
        play.say(Tone::GOOD, format(tr("「%s」に印「%s」が付いた!(%s)"), play.card_name(place),
                                    mark_name(play, mark, place), mark_text(play, mark)));
        co_return true;
    }
}

// ---- Remodelling monsters

enum class Remodel : uint8_t { ADD, REROLL_ONE, REROLL_ALL };

// Deck places of the monsters that this kind of remodelling can change. ADD needs a mark that the
// card could still get, REROLL_ONE a visible mark with at least one replacement, and REROLL_ALL
// takes any monster, even one without marks.
EventLogic::Places remodel_targets(const EventLogic& logic, Remodel kind)
{
    const battle::AbilityDefs& marks = logic.data().marks;
    return logic.places([&](const battle::MarkedCard& card) {
        if (card.card->type != battle::CardType::MONSTER)
            return false;
        if (kind == Remodel::ADD)
            return !marks.candidates(card.card, card.marks).empty();
        const battle::MarkList held = marks.visible(card.marks);
        return kind == Remodel::REROLL_ALL ||
               std::any_of(held.begin(), held.end(), [&](const battle::Mark& mark) {
                   return !logic.reroll_candidates(card, mark).empty();
               });
    });
}

/// Without asking when there is only one.
Flow<std::string> pick_mark(EventPlay& play, int place)
{
    // The place must have passed remodel_targets for REROLL_ONE. That search has found a mark with
    // a replacement on the card, so the list below should not be empty when the player is asked.
    const EventLogic logic = play.logic();
    const battle::AbilityDefs& defs = play.data().marks;
    Ids marks;
    // Leaves out ids that parse to NONE, hidden marks and marks without a replacement. The ids are
    // kept just as the deck stores them, because remodel_one looks the answer up among the card's
    // own strings.
    for (const std::string& id : play.core.state.deck[size_t(place)].abilities)
        if (const battle::Mark mark = defs.parse(id);
            mark.id != battle::MarkId::NONE && !defs.get_def(mark.id).hidden &&
            !logic.reroll_candidates(logic.card(place), mark).empty())
            marks.push_back(id);
    if (marks.size() == 1)
        co_return marks[0];
    PrizePick lottery{.title = tr("付け替える印"),
                      .hint = tr("別の印に変える印をひとつ選んでください"),
                      .prizes = prizes_of(PrizeKind::MARK, marks),
                      .seen = true};
    const int chosen = co_await play.pick_prize(lottery);
    co_return marks[size_t(chosen)];
}

// Remodels one card: changes the deck, lets the player watch, then says what happened. `shown`
// gathers the marks before, those that stay and those that are new; the change itself is made by
// the EventChanges calls in the branches.
Flow<> remodel_one(EventPlay& play, const EventOpDef& op, Remodel kind, int place)
{
    const battle::AbilityDefs& defs = play.data().marks;
    // A copy and not a reference, since the calls below change this deck entry while the display
    // still needs the marks it had.
    const DeckEntry before = play.core.state.deck[size_t(place)];
    MarksStamped shown{
        .card_id = before.card_id, .before = before.abilities, .kept = before.abilities};
    const bool machine = op.slot_machine || play.event.slot_machine;
    if (kind == Remodel::ADD) {
        shown.reels = MarksStamped::Reels::ADD;
        shown.stamped = {play.changes().mark_add_random(place, play.random)};
    } else if (kind == Remodel::REROLL_ONE) {
        shown.reels = MarksStamped::Reels::REPLACE;
        shown.replaced = co_await pick_mark(play, place);
        // The id came from this same entry, so the search finds it. One occurrence is removed; an
        // equal id further on would stay.
        shown.kept.erase(std::find(shown.kept.begin(), shown.kept.end(), shown.replaced));
        shown.stamped = {play.changes().mark_reroll_one(place, shown.replaced, play.random)};
    } else {
        shown.reels = MarksStamped::Reels::ALL;
        // What stays are the hidden marks. A card with one hidden and two visible marks keeps just
        // the hidden one in `kept`, and the new marks are shown beside it.
        std::erase_if(shown.kept, [&](const std::string& id) {
            return !defs.get_def(defs.parse(id).id).hidden;
        });
        shown.stamped = play.changes().mark_reroll_all(place, op.count.value_or(3), play.random);
    }
    // The branches choose the reels that fit the kind; they are used only if the op or the whole
    // event asks for the slot machine.
    if (!machine)
        shown.reels = MarksStamped::Reels::NONE;
    // An empty id stands for a draw that gave no mark. Such ids have to go before the display, and
    // the test below can then tell by an empty list that there is nothing to announce. The
    // messages rely on it when they read `stamped[0]`.
    std::erase(shown.stamped, std::string());
    co_await play.stamp(shown);

    if (shown.stamped.empty())
        co_return;
    if (kind == Remodel::ADD)
        say_marked(play, place, shown.stamped[0]);
    else if (kind == Remodel::REROLL_ONE)
        play.say(Tone::GOOD, format(tr("「%s」の印「%s」が「%s」に変わった!"),
                                    play.card_name(place), mark_name(play, shown.replaced, place),
                                    mark_name(play, shown.stamped[0], place)));
    else
        play.say(Tone::GOOD, format(tr("「%s」の印が「%s」になった!"), play.card_name(place),
                                    names(play, shown.stamped, place)));
}

// The common body of the three remodel operations: builds the hint, asks for the monsters, takes
// the price and remodels the picked cards one after the other.
Flow<bool> remodel(EventPlay& play, const EventOpDef& op, Remodel kind)
{
    // Several cards can be picked only for REROLL_ALL, the others work on one. A max_cards of 0 or
    // less counts as 1.
    const int count = kind == Remodel::REROLL_ALL ? std::max(1, op.max_cards) : 1;
    std::string hint =
        kind == Remodel::ADD ? format(tr("ランダムな印が1つ付きます(いまは1枚に最大%d個)"),
                                      play.data().marks.max_per_card())
        : kind == Remodel::REROLL_ONE
            ? tr("選んだ印が、ランダムな別の印に変わります(レジェンド未満の印なら、ひとつ上のレアリティの印になります)")
            : format_named(tr("いまの印(呪いも)が全部消えて、ランダムな印が{count}つ付きます"),
                           {{"count", op.count.value_or(3)}});
    if (count > 1)
        hint = format(tr("別々のモンスターを%d枚まで選べます。"), count) + hint;
    // The fee is handed to the question so that it is known while choosing, but it is paid further
    // down. The note captures `play` by reference and is called while the question is open, so it
    // reads the marks as they are then.
    EventPlay::Cards question{.scene = {.title = tr("改造するモンスターを選んでください"),
                                        .hint = hint,
                                        .confirm = tr("改造する")},
                              .places = remodel_targets(play.logic(), kind),
                              .most = count,
                              .fee = op.price,
                              .note = [&](int place) { return held_marks(play, place); }};
    if (question.places.empty()) {
        play.say(Tone::BAD, tr("改造できるモンスターがない……"));
        co_return true;
    }
    const std::vector<int> picked = co_await play.pick_cards(question);
    // Backing out comes before the payment and before the first change, so it costs nothing.
    if (picked.empty())
        co_return false;
    // Called once for the whole op, however many monsters were picked, and before the first of
    // them changes.
    play.pay_price(op);
    for (const int place : picked)
        co_await remodel_one(play, op, kind, place);
    co_return true;
}

Flow<bool> mark_add_random(EventPlay& play, const EventOpDef& op)
{
    return remodel(play, op, Remodel::ADD);
}

// Searches exactly as remodel does, so the choice is refused in the same state of the deck in
// which remodel would find no monster. The two checks further down do the same for their kinds.
std::string no_room_for_mark(const EventLogic& logic, const EventOpDef&, EventBill&)
{
    return remodel_targets(logic, Remodel::ADD).empty() ? tr("印を付けられるモンスターがない")
                                                        : std::string();
}

Flow<bool> mark_reroll_one(EventPlay& play, const EventOpDef& op)
{
    return remodel(play, op, Remodel::REROLL_ONE);
}

std::string no_mark_to_replace(const EventLogic& logic, const EventOpDef&, EventBill&)
{
    return remodel_targets(logic, Remodel::REROLL_ONE).empty() ? tr("付け替えられる印がない")
                                                               : std::string();
}

Flow<bool> mark_reroll_all(EventPlay& play, const EventOpDef& op)
{
    return remodel(play, op, Remodel::REROLL_ALL);
}

std::string no_monster(const EventLogic& logic, const EventOpDef&, EventBill&)
{
    return remodel_targets(logic, Remodel::REROLL_ALL).empty() ? tr("モンスターのカードがない")
                                                               : std::string();
}

// ---- Given marks

/// Cards that can take one of them; for random ones, `marks` does not count.
EventLogic::Places give_targets(const EventLogic& logic, const EventOpDef& op, const Ids& marks)
{
    const int limit = op.ignore_limit ? EventLogic::NO_MARK_LIMIT : -1;
    return logic.places([&](const battle::MarkedCard& card) {
        // `kinds` is a set of bits, and 0 leaves the kind open. With only the monster bit set, a
        // spell fails here before its marks are looked at.
        if (op.kinds != 0 && (op.kinds & battle::bit(card.card->kind)) == 0)
            return false;
        if (!op.random_legend.empty())
            return !logic.random_legend_candidates(card).empty();
        // One fitting mark is enough. This is why lost_item passes a list with a single id when it
        // needs the cards for that very mark.
        return std::any_of(marks.begin(), marks.end(),
                           [&](const std::string& id) { return logic.takes(card, id, limit); });
    });
}

std::string no_card_for_mark(const EventLogic& logic, const EventOpDef& op, EventBill&)
{
    // Follows the same split as mark_give: the list of random marks if there is one, else the one
    // named mark. For a list, one card that takes one of the marks is enough, and then lost_item
    // has something to find as well.
    const Ids marks = op.random_from.empty() ? Ids{op.mark} : op.random_from;
    return give_targets(logic, op, marks).empty() ? tr("印を付けられるカードがない")
                                                  : std::string();
}

// Shows and announces marks that the caller has already put on the card. `before` must therefore
// be a copy made ahead of the change. A gift removes nothing, so the kept marks are the same as
// those before.
Flow<> stamp_gift(EventPlay& play, int place, const DeckEntry& before, const Ids& marks)
{
    MarksStamped shown{.card_id = before.card_id,
                       .before = before.abilities,
                       .kept = before.abilities,
                       .stamped = marks};
    co_await play.stamp(shown);
    for (const std::string& mark : marks)
        say_marked(play, place, mark);
}

/// Something lies in the grass. Leaving it there is a choice, too.
Flow<bool> lost_item(EventPlay& play, const EventOpDef& op)
{
    const EventLogic logic = play.logic();
    Ids fitting = op.random_from;
    // Tests each mark alone and drops those without a card, so the one that is drawn can be
    // placed. The scene still gets the full list of the op in `marks`.
    std::erase_if(fitting,
                  [&](const std::string& id) { return give_targets(logic, op, {id}).empty(); });
    if (fitting.empty()) {
        play.say(Tone::BAD, tr("印を付けられるカードがない……"));
        co_return true;
    }
    const std::string mark = one_of(fitting, play.random);
    const std::vector<int> places = give_targets(logic, op, {mark});
    LostItem item{.marks = op.random_from, .found = mark, .cards = int(places.size())};
    // As the mark is drawn ahead of the loop, going back from the card choice asks about the same
    // find again, now with `seen` set.
    for (;; item.seen = true) {
        // Built anew in every round, so the scene carries the current `seen`.
        Moment moment{.scene = item, .options = {{.pick = {0, Act::TAKE}}}, .may_decline = true};
        const Answer answer = co_await play.core.ask(moment);
        // No pick means that the item stays where it is. That settles the matter and gives true;
        // only an empty card choice below leads back to the item.
        if (answer.picks.empty()) {
            play.say(Tone::NORMAL, format_named(tr("「{mark}」の印は、置いていくことにした"),
                                                {{"mark", mark_name(play, mark)}}));
            co_return true;
        }
        EventPlay::Cards question{
            .scene = {.title = format_named(tr("「{mark}」を付けるカードを選んでください"),
                                            {{"mark", mark_name(play, mark)}}),
                      .hint = mark_meaning(play.data(), mark),
                      .confirm = tr("このカードに付ける"),
                      .cancel = tr("印に戻る")},
            .places = places,
            .note = [&](int place) { return held_marks(play, place); }};
        const std::vector<int> picked = co_await play.pick_cards(question);
        if (picked.empty())
            continue;
        // Has to be copied before grant_ability, or the display would show the new mark among the
        // old ones.
        const DeckEntry before = play.core.state.deck[size_t(picked[0])];
        play.changes().grant_ability(picked[0], mark);
        const Ids marks = {mark};
        co_await stamp_gift(play, picked[0], before, marks);
        co_return true;
    }
}

// Gives marks in one of three ways: `random_from` goes to lost_item, `random_legend` draws legend
// marks for each picked card, and otherwise all picked cards get the one mark of the op.
Flow<bool> mark_give(EventPlay& play, const EventOpDef& op)
{
    if (!op.random_from.empty()) {
        const bool done = co_await lost_item(play, op);
        co_return done;
    }
    const bool legends = !op.random_legend.empty();
    const int count = std::max(1, op.max_cards);
    std::string hint =
        legends ? tr("レジェンドの印を1〜3個ランダムに付けます(印の数の上限を超えても付きます)")
                : mark_meaning(play.data(), op.mark);
    if (!legends && op.ignore_limit)
        hint += tr("(印の数の上限を超えても付きます)");
    if (count > 1)
        hint = format_named(tr("別々のカードを{count}枚まで選べます。"), {{"count", count}}) + hint;
    const std::string name = legends ? tr("ランダムなレジェンドの印") : mark_name(play, op.mark);
    EventPlay::Cards question{
        .scene = {.title = format_named(tr("「{mark}」を付けるカードを選んでください"),
                                        {{"mark", name}}),
                  .hint = hint,
                  .confirm = tr("印を付ける")},
        .places = give_targets(play.logic(), op, {op.mark}),
        .most = count,
        .note = [&](int place) { return held_marks(play, place); }};
    if (question.places.empty()) {
        play.say(Tone::BAD, tr("印を付けられるカードがない……"));
        co_return true;
    }
    const std::vector<int> picked = co_await play.pick_cards(question);
    if (picked.empty())
        co_return false;
    for (const int place : picked) {
        const DeckEntry before = play.core.state.deck[size_t(place)];
        Ids marks = {op.mark};
        if (legends) {
            // Drawn anew for each card, so two picked cards can get different results. The second
            // value of an entry is its weight, the first is handed on to give_random_legend_marks.
            // A negative result of the draw falls back to the first entry.
            const int drawn = base::pick_weighted(op.random_legend, play.random,
                                                  [](const auto& entry) { return entry.second; });
            marks = play.changes().give_random_legend_marks(
                place, op.random_legend[size_t(std::max(0, drawn))].first, play.random);
        } else
            play.changes().grant_ability(place, op.mark);
        co_await stamp_gift(play, place, before, marks);
    }
    co_return true;
}

// CHARGES stands at the three operations that run through remodel, which calls pay_price itself.
// An operation moved onto or off that path needs its flag changed with it.
constexpr EventOp OPS[] = {
    {"mark_lottery", mark_lottery, no_mark_to_draw},
    {"mark_add_random", mark_add_random, no_room_for_mark, EventOp::CHARGES},
    {"mark_reroll_one", mark_reroll_one, no_mark_to_replace, EventOp::CHARGES},
    {"mark_reroll_all", mark_reroll_all, no_monster, EventOp::CHARGES},
    {"mark_give", mark_give, no_card_for_mark},
};

} // namespace

std::span<const EventOp> mark_ops()
{
    return OPS;
}

} // namespace run
