/*
 * Plays the rewards that follow a battle and checks which scenes come up and what they leave in
 * the run. after_battle() puts a RewardState into a rehearsed session and lets Rewards play it;
 * play() answers scene after scene and returns their names as one string, which several tests
 * compare whole. The data leaves the draws little room, so the order of scenes does not hang on
 * the seed. Tests that need a closer look stop at an open pack or give their answers by hand.
 */
#include "run/rewards/rewards.h"

#include "battle/small_data.h"
#include "log_capture.h"
#include "run/map/map_config.h"
#include "run/rules/makers_wishes.h"
#include "run/run_session.h"

#include <gtest/gtest.h>

using namespace run;

namespace {

/// Few cards, one of each rarity and more of bronze; marks, relics and a cook for everybody.
std::shared_ptr<RunData> small_run_data()
{
    // The battle data has to be there first, since the packs are read with its tags.
    const auto data = std::make_shared<RunData>();
    data->battle = small_data(R"({
        "characters": [{"id": "hero", "class": 1}],
        "abilities": {"abilities": [{"id": "edge", "group": "edge", "applies": ["monster"], "value": 1}]},
        "relics": [{"id": "r1"}, {"id": "r2"}, {"id": "r3"}],
        "cards": [{"id": "b1", "type": 1, "hp": 1}, {"id": "b2", "type": 1, "hp": 1},
                  {"id": "s1", "type": 1, "hp": 1, "rarity": "silver"},
                  {"id": "l1", "type": 1, "hp": 1, "rarity": "legend"}]})");
    // Tables with a single weight leave nothing to chance: two packs, two cards in each, bronze in
    // both slots. An ordinary battle brings the mark slot as well, with a normal_chance of 100.
    data->packs = std::make_shared<PackConfig>(PackConfig::read(Json::parse(R"({
        "packs": {"plain": {"slots": ["all", "all"]}, "found": {"type": "relic", "count": 2}},
        "tables": {"all": {"bronze": 1}}, "sell_values": {"bronze": 5, "legend": 50},
        "reward": {"packs": {"plain": 1}, "pack_count": {"C": {"2": 1}}, "card_count": {"C": {"2": 1}},
                   "legend_tiers": ["boss"]},
        "offer": {"relic_pack": "found"},
        "mark_slot": {"normal_chance": 100, "reroll_price": 30}})"),
                                                                data->battle->tags));
    data->rewards = std::make_shared<RewardConfig>(RewardConfig::read(
        Json::parse(R"({"modes": {"choose": {"count": 2}}, "tiers": {"normal": {"bronze": 1}}})")));
    return data;
}

/// Declines what it may, else takes the first options, and writes down what it saw.
std::string play(RunSession& session, int packs_left_open = 0)
{
    std::string seen;
    while (!session.over()) {
        // A reference to the present scene, so all that is needed from it is read before answer()
        // moves the session on.
        const Moment& now = session.now();
        const bool row = now.as<RewardRow>();
        seen += row                     ? "row "
                : now.as<PackOpen>()    ? "pack "
                : now.as<PackTaken>()   ? "taken "
                : now.as<SlotRolled>()  ? "slot "
                : now.as<RelicChoice>() ? "relic "
                                        : "? ";
        // The count goes down at each open pack, and the pack that finds it at 1 is left
        // unanswered for the caller to look at. From the default 0 it goes below zero and never
        // stops the loop.
        if (now.as<PackOpen>() && packs_left_open-- == 1)
            break;
        Answer answer;
        // A scene that may be declined gets an empty answer, any other exactly as many picks as it
        // asks for.
        for (int i = 0; i < now.least && !now.may_decline; ++i)
            answer.picks.push_back(now.options[size_t(i)].pick);
        EXPECT_EQ(session.answer(answer), AnswerError::NONE);
    }
    return seen;
}

std::unique_ptr<RunSession> after_battle(const std::shared_ptr<const RunData>& data,
                                         const RewardState& reward, RunState state)
{
    // The reward is captured by value because the coroutine can go on after this function has
    // returned. It has to be in the core before play() starts, which takes its packs and relics
    // from there.
    return RunSession::rehearse(data, std::move(state), [reward](RunCore& core) -> Flow<> {
        core.reward = reward;
        co_await Rewards(core).play();
    });
}

} // namespace

TEST(Rewards, PacksFirstThenWhatStandsByTheRoad)
{
    const auto data = small_run_data();
    RunState state = RunState::create(data->battle->cards, "hero", {"b1"});
    const auto session = after_battle(data, {.seed = 5, .quest_packs = {"normal"}}, state);
    // Two packs whose cards are sold, the quest's relics, and marks that nobody wants.
    EXPECT_EQ(play(*session), "row pack taken row pack taken row relic slot ");
    // Declining both packs sells four bronze cards at 5 each, so none joins the deck. The relic
    // scene cannot be declined, which is why one relic is kept.
    EXPECT_EQ(session->core().state.money, 4 * 5);
    EXPECT_EQ(session->core().state.relic_ids.size(), 1u);
    EXPECT_EQ(session->core().state.deck.size(), 1u);
}

TEST(Rewards, AnElitePaysInRelicsAndTheStrongInMarks)
{
    const auto data = small_run_data();
    // The chance is set to 0 in a copy that then replaces the config, so a slot can come only from
    // the elite or the emergency.
    const auto packs = std::make_shared<PackConfig>(*data->packs);
    packs->mark_slot.normal_chance = 0;
    data->packs = packs;
    struct Case {
        bool elite;
        const char* emergency;
        const char* seen;
    };
    // The elite adds a relic and a slot, the emergency a slot alone. No third row is shown without
    // a relic to take from it: the slot does not need one.
    for (const Case& c : {Case{false, "", "row pack taken row pack taken "},
                          {true, "", "row pack taken row pack taken row relic slot "},
                          {false, "night", "row pack taken row pack taken slot "}}) {
        SCOPED_TRACE(c.seen);
        RunCore core;
        core.data = data;
        core.state = RunState::create(data->battle->cards, "hero", {"b1"});
        // Set before begin(), which must leave it standing for the relic to come.
        core.reward.guaranteed = c.elite;
        const auto enemy = std::make_shared<battle::EnemyDef>(
            battle::EnemyDef{.id = "moth", .hp_bars = {1}, .emergency = c.emergency});
        const BattleDue due{.setup = make_battle_setup(*data, core.state, {.enemy = enemy})};
        Rewards(core).begin(due, {});
        EXPECT_EQ(play(*after_battle(data, core.reward, core.state)), c.seen);
    }
}

TEST(Rewards, AnElitesRelicSurvivesASaveOfTheOldKind)
{
    const auto data = small_run_data();
    // Such a save names one opened pack and its index instead of a list. The session resumes
    // inside that pack, with no row before it, and as index 1 is the second of two, only the relic
    // and the slot follow.
    const RewardState reward = RewardState::from_json(
        Json::parse(R"({"seed": 5, "guaranteed": true, "opened_pack": "plain", "pack_index": 1})"));
    const auto session =
        after_battle(data, reward, RunState::create(data->battle->cards, "hero", {"b1"}));
    EXPECT_EQ(play(*session), "pack taken row relic slot ");
}

TEST(Rewards, PacksThatTheMakersChangedMakeNoHonestRun)
{
    const auto data = small_run_data();
    const RunState state = RunState::create(data->battle->cards, "hero", {"b1"});
    // Both checks read the flag without giving an answer: it is already set when the session
    // reaches its first scene.
    EXPECT_FALSE(after_battle(data, {.seed = 5}, state)->core().state.debug_used);
    data->debug = std::make_shared<MakersWishes>(
        MakersWishes::read({{"pack", {{"mark_chance", 100}}}}, *data->battle));
    EXPECT_TRUE(after_battle(data, {.seed = 5}, state)->core().state.debug_used);
}

TEST(Rewards, APackWithoutCardsIsPassedOver)
{
    const auto data = small_run_data();
    data->battle = small_data(R"({"characters": [{"id": "hero", "class": 1}]})");
    const auto session =
        after_battle(data, {.seed = 5}, RunState::create(data->battle->cards, "hero", {}));
    // Made after the session has reached its first row, so it counts just the lines written while
    // the packs are being opened. Both rows still appear, but no pack scene follows them.
    LogCapture log;
    EXPECT_EQ(play(*session), "row row ");
    EXPECT_EQ(log.lines.size(), 2u); // one for each pack
}

TEST(Rewards, TheFirstPackOfABossHoldsALegend)
{
    const auto data = small_run_data();
    const RunState state = RunState::create(data->battle->cards, "hero", {"b1"});
    const auto session = after_battle(data, {.seed = 5, .tier = "boss"}, state);
    // Works only while a pack is open, since as() gives a null pointer for another scene; play()
    // with 1 stops there.
    const auto legends = [&] {
        int count = 0;
        for (const DeckEntry& card : session->now().as<PackOpen>()->cards)
            count += card.card_id == "l1";
        return count;
    };
    play(*session, 1);
    EXPECT_EQ(legends(), 1);
    // Declines the first pack, so that the next play() stops at the second. The table knows only
    // bronze, so the legend in the first comes from the tier.
    session->answer({});
    play(*session, 1);
    EXPECT_EQ(legends(), 0);
}

TEST(Rewards, TheSlotTakesItsPriceAndTheMarkItsCard)
{
    const auto data = small_run_data();
    RunState state = RunState::create(data->battle->cards, "hero", {"b1"});
    state.money = 35;
    const auto session =
        after_battle(data, {.seed = 5, .opened = {0, 1}}, state); // both packs are open already
    ASSERT_TRUE(session->now().as<SlotRolled>());
    const Answer again{.picks = {{0, Act::REROLL}}}, take{.picks = {{0, Act::TAKE}}};
    // The first reroll takes 30 of the 35, and the 5 left do not pay for a second. Taking the mark
    // is free, so 5 remain at the end. There is one ability in the data, so the mark is "edge"
    // after a reroll too.
    EXPECT_EQ(session->answer(again), AnswerError::NONE);
    EXPECT_EQ(session->answer(again), AnswerError::NOT_ENOUGH_MONEY);
    EXPECT_EQ(session->answer(take), AnswerError::NONE);
    EXPECT_EQ(session->answer({}), AnswerError::NONE); // back to the slot
    session->answer(take);
    session->answer({.picks = {{0}}});
    EXPECT_TRUE(session->over());
    EXPECT_EQ(session->core().state.deck[0].abilities, std::vector<std::string>{"edge"});
    EXPECT_EQ(session->core().state.money, 5);
}
