/*
 * Plays whole event visits against the game's own data, with events taken from it or written out
 * as a record in the test. Each test starts a rehearsed session whose coroutine runs one
 * EventVisit; the session stops at a moment, now() shows what is asked, and answer() moves it on
 * to the next. The tests compare what a moment promises with the money, deck and relics in the
 * core's state afterwards. An empty answer declines, or passes on a scene that asks for nothing.
 */
#include "run/events/event_visit.h"

#include "run/events/small_event.h"
#include "run/run_session.h"

#include <gtest/gtest.h>
#include <set>

using namespace run;

namespace {

// Loaded once and shared by the tests as const, so whatever a test wants to vary belongs in its
// own RunState.
std::shared_ptr<const RunData> whole_data()
{
    static const auto data = RunData::load(battle::BattleData::load());
    return data;
}

// Gives events something to work on: marked cards at positions 0 and 1, extra cards and relics,
// beaten bosses and 700 money. The character must exist and have a starter deck, as neither is
// checked.
RunState rich_run(const char* character)
{
    const battle::CardDatabase& cards = whole_data()->battle->cards;
    std::vector<std::string> deck;
    for (const battle::CardId card : cards.characters().find(character)->starter_decks[0].cards)
        deck.push_back(cards.card(card)->id);
    deck.insert(deck.end(), {"c_0013", "c_1003", "c_0008"});
    RunState state = RunState::create(cards, character, deck);
    state.deck[0].abilities = {"revelation", "atk_1"};
    state.deck[1].abilities = {"hp_1"};
    state.relic_ids.insert(state.relic_ids.end(), {"r_0019", "r_0001", "r_0002"});
    state.money = 700;
    state.defeated_bosses = {"e_0003", "e_0014"};
    return state;
}

/// Any answer that the moment allows.
Answer random_answer(const Moment& moment, base::Random& random)
{
    Answer answer;
    // An empty answer declines. It is certain when there is nothing to pick, and otherwise left to
    // chance.
    if (moment.may_decline && (moment.options.empty() || random.chance(25)))
        return answer;
    std::vector<Option> options = moment.options;
    base::shuffle(options, random);
    // The fee comes off first, then the shuffled options are taken as long as they fit. With 100
    // in the purse and a fee of 30, an option at 50 fits, a second at 50 is skipped, and one at 20
    // may still follow. The answer therefore stays within the purse, and the caller can insist on
    // it being accepted.
    int purse = moment.purse - moment.fee;
    for (const Option& option : options)
        if (int(answer.picks.size()) < moment.most && option.price <= purse) {
            purse -= option.price;
            answer.picks.push_back(option.pick);
        }
    return answer;
}

bool shows_what_became(const MarksStamped& scene, const std::vector<DeckEntry>& deck)
{
    // The order counts: the card must carry the kept marks first and the stamped ones after them,
    // with nothing else.
    std::vector<std::string> marks = scene.kept;
    marks.insert(marks.end(), scene.stamped.begin(), scene.stamped.end());
    return std::any_of(deck.begin(), deck.end(), [&](const DeckEntry& card) {
        return card.card_id == scene.card_id && card.abilities == marks;
    });
}

EventDef event_of(const char* record)
{
    return small_event(*whole_data()->battle, record);
}

} // namespace

TEST(EventVisit, EveryEventOfTheGameLeadsOnWhateverThePlayerDoes)
{
    const EventConfig& events = *whole_data()->events;
    std::vector<const EventDef*> all = {&events.rest_event};
    for (const auto* list : {&events.events, &events.floor_events})
        for (const EventDef& event : *list)
            all.push_back(&event);

    std::set<std::string> scenes;
    std::set<const EventOp*> ops;
    for (const EventDef* event : all) {
        SCOPED_TRACE(event->id);
        for (const EventChoiceDef& choice : event->choices)
            for (const EventOpDef& op : choice.ops)
                ops.insert(op.kind);
        // Since 3 and 4 share no factor, 24 seeds pair each of the four characters with each of
        // the three map indices twice. The poor runs fall on map index 0.
        for (int seed = 1; seed <= 24; ++seed) {
            SCOPED_TRACE(seed);
            const char* characters[] = {"ch_0001", "ch_0002", "ch_0003", "ch_0004"};
            RunState state = rich_run(characters[seed % 4]);
            if (seed % 3 == 0) { // a poor wretch
                state.money = 0;
                state.hp_carry = 1;
                state.deck.resize(8);
            }
            const auto run =
                RunSession::rehearse(whole_data(), state, [event, seed](RunCore& core) -> Flow<> {
                    core.map_index = seed % 3;
                    co_await EventVisit(core, *event, seed).play();
                });
            base::Random random{uint64_t(seed)};
            int answers = 0;
            // The limit of 200 answers turns an event that goes round in circles into a failed
            // test instead of an endless one.
            for (; !run->over() && answers < 200; ++answers) {
                const Moment& now = run->now();
                // No moment may be a dead end: it is the end of the event, can be declined, offers
                // something, or asks for no pick.
                EXPECT_TRUE(now.as<EventOver>() || now.may_decline || !now.options.empty() ||
                            now.most == 0);
                scenes.insert(now.scene.name());
                if (const auto* stamped = now.as<MarksStamped>())
                    EXPECT_TRUE(shows_what_became(*stamped, run->core().state.deck));
                ASSERT_EQ(run->answer(random_answer(now, random)), AnswerError::NONE);
                ASSERT_GE(run->core().state.money, 0);
            }
            EXPECT_LT(answers, 200);
            EXPECT_GE(RunFigures(run->core()).current_hp(), 1);
        }
    }
    EXPECT_GE(ops.size(), 25u); // and the bounties of the board
    // An exact count, so a scene that is added to the events or can no longer be reached makes
    // this fail.
    EXPECT_EQ(scenes.size(), 10u);
}

TEST(EventVisit, PlayersPayWhatTheySawOrNothing)
{
    const EventDef event = event_of(R"({"id": "x", "choices": [
        {"text": "研ぐ", "price": 30, "do": [
            {"op": "card_upgrade", "count": 3, "price": 10, "price_by_rarity": {"bronze": 50}},
            {"op": "money", "amount": 5}]},
        {"text": "帰る", "retreat": true}]})");
    RunState state = rich_run("ch_0001");
    state.money = 140;
    const auto run = RunSession::rehearse(whole_data(), state, [&event](RunCore& core) -> Flow<> {
        co_await EventVisit(core, event, 1, true).play();
    });
    run->answer({.picks = {{0}}});
    ASSERT_TRUE(run->now().as<DeckPick>());
    // Collects three bronze cards at 50 each. Their 150 is already above the 140 in the purse,
    // whereas two cards come to 100 + 10 + 30 = 140, which is exactly enough; the 5 are gained
    // after that.
    std::vector<Pick> picks;
    for (const Option& option : run->now().options)
        if (option.price == 50 && picks.size() < 3)
            picks.push_back(option.pick);
    EXPECT_EQ(run->validate({.picks = picks}), AnswerError::NOT_ENOUGH_MONEY);
    // The choice's own 30 must not have been taken yet either, or the purse would show 110 here.
    run->answer({}); // backing out of the first operation costs nothing
    EXPECT_TRUE(run->now().as<EventOpen>());
    EXPECT_EQ(run->core().state.money, 140);

    run->answer({.picks = {{0}}});
    picks.pop_back();
    EXPECT_EQ(run->answer({.picks = picks}), AnswerError::NONE);
    run->answer({}); // the cards have been admired
    EXPECT_EQ(run->core().state.money, 140 - 100 - 10 - 30 + 5);
}

TEST(EventVisit, SomeWantedCardIsInTheDeck)
{
    const EventDef* const board = whole_data()->events->find("notice_board");
    // Two copies of one card are the whole deck, so whatever the seed puts on the board, at least
    // one entry must suit this card.
    const RunState state =
        RunState::create(whole_data()->battle->cards, "ch_0001", {"c_0001", "c_0001"});
    for (int seed = 1; seed <= 40; ++seed) {
        const auto run =
            RunSession::rehearse(whole_data(), state, [board, seed](RunCore& core) -> Flow<> {
                co_await EventVisit(core, *board, seed).play();
            });
        EXPECT_GE(run->now().options.size(), 2u) << seed; // one is the way back
    }
}

TEST(EventVisit, ADiePaysWhatItsFacesPromise)
{
    const EventDef event = event_of(
        R"({"id": "x", "choices": [{"text": "振る", "do": [{"op": "money_dice", "per": 30}]}]})");
    RunState state = rich_run("ch_0001");
    state.relic_ids.push_back("r_0003"); // 15 % more
    const int before = state.money;
    const auto run = RunSession::rehearse(whole_data(), state, [&event](RunCore& core) -> Flow<> {
        co_await EventVisit(core, event, 1).play();
    });
    run->answer({.picks = {{0}}});
    ASSERT_TRUE(run->now().as<DiceRolled>());
    // Copied, because the next answer moves the session on from this scene.
    const DiceRolled dice = *run->now().as<DiceRolled>();
    run->answer({});
    const int paid = run->core().state.money - before;
    // The 15 % are added to the value of one pip and rounded: 30 becomes 34.5 and then 35. A six
    // pays 35 * 6 = 210, not the 207 that raising the total of 180 would give.
    EXPECT_EQ(dice.hint, "出た目の数 × ◎35 をもらえます");
    EXPECT_EQ(paid, 35 * dice.face);
    EXPECT_EQ(dice.faces[size_t(dice.face) - 1].label, "◎" + std::to_string(paid));
}

TEST(EventVisit, AChoiceNamesTheMoneyThatArrivesAndThePriceAsItIs)
{
    const EventDef event = event_of(R"({"id": "x", "choices": [{"text": "売る",
        "detail": "◎{price}を払い、◎{x40}をもらう", "price": 20,
        "do": [{"op": "money", "amount": 40, "per_floor": true}]}]})");
    RunState state = rich_run("ch_0001");
    state.relic_ids.push_back("r_0003"); // 15 % more
    const auto run = RunSession::rehearse(whole_data(), state, [&event](RunCore& core) -> Flow<> {
        co_await EventVisit(core, event, 1).play();
    });
    // Income is shown with the relic's share, 40 * 1.15 = 46 on the first floor, while the price
    // of 20 is left as it is.
    EXPECT_EQ(run->now().as<EventOpen>()->choices[0].detail, "◎20を払い、◎46をもらう");
    run->answer({.picks = {{0}}});
    EXPECT_EQ(run->core().state.money, state.money - 20 + 46);
}

TEST(EventVisit, WhoSellsARelicKnowsHowOftenItStillWorksAndWhatItBrings)
{
    const EventDef event = event_of(R"({"id": "x", "choices": [{"text": "売る", "detail": "◎400",
        "do": [{"op": "relic_sell", "count": 1, "money": 400}]}]})");
    RunState state = rich_run("ch_0001");
    state.relic_ids = {"r_0003", "r_0033", "r_0034", "r_0055"};
    state.relic_uses = {{"r_0033", 0}, {"r_0055", 4}};
    const auto run = RunSession::rehearse(whole_data(), state, [&event](RunCore& core) -> Flow<> {
        co_await EventVisit(core, event, 1).play();
    });
    EXPECT_EQ(run->now().as<EventOpen>()->choices[0].detail, "◎460");
    run->answer({.picks = {{0}}});
    std::vector<int> left;
    for (const Prize& relic : run->now().as<PrizePick>()->prizes)
        left.push_back(relic.uses_left);
    // A relic without counted uses gives -1. r_0034 has no entry in relic_uses and still shows 4,
    // so a missing entry means an untouched relic, whereas the 0 of r_0033 is a used-up one that
    // can still be sold.
    EXPECT_EQ(left, (std::vector{-1, 0, 4, 4}));
    // The relic being sold is the one that raises income, and its own sale must still bring the
    // 460 that was promised.
    run->answer({.picks = {{0}}}); // the purse itself
    EXPECT_EQ(run->core().state.money, state.money + 460);
    EXPECT_EQ(run->core().state.relic_ids.size(), 3u);
}

TEST(EventVisit, TheWayBackIsOpenUntilSomethingHasHappened)
{
    const EventDef event = event_of(R"({"id": "x", "choices": [
        {"text": "捧げる", "do": [{"op": "money", "amount": 50}, {"op": "card_upgrade", "sacrifice_legend": 1}]},
        {"text": "帰る", "retreat": true}]})");
    for (const bool gained : {false, true}) {
        bool stayed = false;
        const auto run = RunSession::rehearse(
            whole_data(), rich_run("ch_0001"), [&event, &stayed](RunCore& core) -> Flow<> {
                stayed = co_await EventVisit(core, event, 1, true).play();
            });
        if (gained) {
            run->answer({.picks = {{0}}});
            EXPECT_FALSE(run->now().may_decline); // the money is taken: there is no backing out
            run->answer({.picks = {run->now().options[0].pick}});
            run->answer({.picks = {run->now().options[0].pick}});
        } else
            run->answer({.picks = {{1}}});
        // The result of play is stored when the coroutine ends, so the remaining scenes have to be
        // passed before stayed can be compared.
        while (!run->over())
            run->answer({});
        EXPECT_EQ(stayed, gained);
    }
}

/// Whoever gives several cards one by one is told how many are still to go.
TEST(EventVisit, CountsWhatItAsksForAgainAndAgain)
{
    // The two requests are counted together although another operation stands between them; that
    // one asks for nothing, so the second pick follows at once.
    const EventDef event = event_of(R"({"id": "x", "choices": [{"text": "渡す", "do": [
        {"op": "delete_card"}, {"op": "luck", "amount": 2}, {"op": "delete_card"}]}]})");
    const auto run =
        RunSession::rehearse(whole_data(), rich_run("ch_0001"), [&event](RunCore& core) -> Flow<> {
            co_await EventVisit(core, event, 1).play();
        });
    run->answer({.picks = {{0}}});
    for (const char* count : {"(1/2)", "(2/2)"}) {
        ASSERT_TRUE(run->now().as<DeckPick>());
        EXPECT_NE(run->now().as<DeckPick>()->title.find(count), std::string::npos);
        run->answer({.picks = {run->now().options[0].pick}});
    }
}

TEST(EventVisit, SeveralCardsLeaveTheDeckAtOnce)
{
    const EventDef event = event_of(R"({"id": "x", "choices": [{"text": "渡す", "do": [
        {"op": "delete_card", "count": 2}]}]})");
    const RunState before = rich_run("ch_0001");
    const auto run = RunSession::rehearse(whole_data(), before, [&event](RunCore& core) -> Flow<> {
        co_await EventVisit(core, event, 1).play();
    });
    run->answer({.picks = {{0}}});
    // Both picks are positions in the deck as it was shown. If card 0 left first and 2 were then
    // looked up in the shorter deck, the old card 3 would go instead of the old card 2.
    run->answer({.picks = {{0}, {2}}});
    const std::vector<DeckEntry>& deck = run->core().state.deck;
    ASSERT_EQ(deck.size(), before.deck.size() - 2);
    EXPECT_EQ(deck[0].card_id, before.deck[1].card_id);
    EXPECT_EQ(deck[1].card_id, before.deck[3].card_id);
}
