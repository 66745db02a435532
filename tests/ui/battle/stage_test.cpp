/*
 * Drives a battle screen through TestScreen, either by sending commands to the room or by pressing
 * the pointer, and compares two things that move at different speeds. The rules in state() change
 * as soon as a command is sent, while the room's view and widgets follow only as playback is
 * stepped by wait(). Checks right after a send therefore look at the rules, and checks after a
 * wait look at what is shown. Several tests start a second stage from a changed copy of the
 * current one to cover resuming, runs and introductions. The later tests look at single parts:
 * relic bar, chips, event lines, floating words, ability texts and results.
 */
#include "kit/widgets/label.h"
#include "run/state/run_state.h"
#include "ui/battle/board/slot_view.h"
#include "ui/battle/ends/result_view.h"
#include "ui/battle/ends/stage_keeper.h"
#include "ui/battle/enemy_texts.h"
#include "ui/battle/event_lines.h"
#include "ui/battle/events/event_animator.h"
#include "ui/battle/hand/hand_fan.h"
#include "ui/battle/hand/hand_zone.h"
#include "ui/battle/header/action_row.h"
#include "ui/battle/header/enemy_header.h"
#include "ui/battle/header/player_side.h"
#include "ui/battle/header/relic_bar.h"
#include "ui/battle/header/restore_button.h"
#include "ui/battle/moves/command_desk.h"
#include "ui/battle/test_screen.h"
#include "ui/card/relic_icon.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

using namespace battle;
using namespace kit;
using namespace ui;

TEST(Stage, CardsCanBePlayedWhileOthersStillShow)
{
    TestScreen test({"fox", "fox", "fox"});
    BattleRoom& room = test.room();
    // The hand index stays 0 because the hand closes up after each card. No time passes between
    // the sends, so the later cards are played while the first is still being shown.
    for (int column = 0; column < 3; ++column)
        room.commands->send(BattleCommand::play_card(0, column));
    EXPECT_EQ(test.state().hand.size(), 0);
    // Three commands were sent and the first one's batch is already playing, which leaves two in
    // the queue.
    EXPECT_EQ(room.playback_state.queued_batches.size(), 2u);
    room.commands->send(BattleCommand::end_standby()); // has to wait for the player's eyes
    EXPECT_EQ(test.state().turn, 1);

    test.wait(10);
    EXPECT_FALSE(room.playback_state.playing);
    // Nothing that flew across the screen may be left behind once playback has ended.
    EXPECT_EQ(room.widgets.anim_layer->child_count(), 0);
    for (int column = 0; column < 3; ++column)
        EXPECT_TRUE(room.view.unit_at(ROW_PLAYER_FIELD, column));
}

TEST(Stage, APressHurriesTheOpening)
{
    TestScreen test({"fox", "fox", "fox"});
    const BattleRoom& room = test.room();
    // Starts the same stage again and counts simulated time in steps of .05 until playback stops,
    // so both measurements begin from equal conditions.
    const auto seconds_of_opening = [&](bool hurried) {
        test.screen.start_stage(test.screen.stage());
        double seconds = 0;
        for (; room.playback_state.playing; seconds += .05) {
            // The button is pressed anew in each step while input is blocked. Each press also
            // steps the tree by .01, which is not counted: at best .05 is counted for .06 that
            // passed, or about .83 of the whole. The limit of .7 below can thus not be met by this
            // alone.
            if (hurried && room.widgets.input_blocker->visible())
                test.press({640, 360});
            test.wait(.05);
        }
        // Lets go of the button for the next measurement; the second this takes is not part of the
        // result.
        test.release();
        return seconds;
    };
    const double whole = seconds_of_opening(false);
    EXPECT_LT(seconds_of_opening(true), whole * .7);
}

TEST(Stage, InterruptedBattlesGoOnWhereTheyStopped)
{
    TestScreen test({"fox", "rain"}, 9, [](BattleSetup& setup) {
        // The calamity is due in turn 2, so its rain is under way when the battle is saved and has
        // to come back with it.
        setup.enemy_buffs = {{.kind = EnemyBuffKind::CALAMITY,
                              .turn = 2,
                              .calamity = CalamityType::POISON_RAIN,
                              .title = "雨"}};
    });
    test.room().commands->send(BattleCommand::play_card(0, 2));
    test.wait(5);
    test.room().commands->send(BattleCommand::end_standby());
    test.wait(20);
    ASSERT_EQ(test.state().turn, 2);
    const Json saved = test.screen.session()->command_dicts();
    // One copy ends in an entry that is no command object, the other in a command whose recorded
    // outcome no longer matches what replaying gives.
    Json damaged = saved, changed = saved; // the latter was saved before a card changed
    damaged.push_back("end_standby");
    changed.back()["leads_to"] = 5;

    BattleScreen::Stage stage = test.screen.stage();
    // Commands that cannot be replayed to the end are dropped as a whole. In both bad copies the
    // first command, playing the fox, is still good, yet the battle begins afresh in turn 1
    // without a fox in column 2.
    const struct {
        const Json& commands;
        int turn;
    } cases[] = {{saved, 2}, {damaged, 1}, {changed, 1}};
    for (const auto& c : cases) {
        stage.resume_commands = std::make_shared<Json>(c.commands);
        test.screen.start_stage(stage);
        test.wait(5);
        EXPECT_EQ(test.state().turn, c.turn);
        EXPECT_EQ(test.room().view.turn, c.turn);
        EXPECT_EQ(bool(test.room().view.unit_at(ROW_PLAYER_FIELD, 2)), c.turn == 2);
        // Its result tells whether rain was falling, so the resumed battle must have restored the
        // effect and not just the turn number.
        EXPECT_EQ(test.room().animator->moments().stop_rain(), c.turn == 2);
    }
}

/// A run does not know yet which of them this battle has shown when it goes on.
TEST(Stage, CardsShowWhatTheyHaveRisenToAlsoAfterAnInterruption)
{
    // The fox rises to level 2 at floor 2, which is the loot floor set below, so a face showing
    // level 1 has missed the unlock.
    constexpr const char* DATA = R"({"keywords": {"keywords": []}, "cards": [
        {"id": "fox", "name": "狐", "type": 1, "cost": 1, "atk": 1, "hp": 4, "unlocks": [{"floor": 2, "text": "強い。"}]}],
        "enemies": [{"id": "moths", "name": "棚", "hp": 30}]})";
    TestScreen test(
        {"fox", "fox"}, 9, [](BattleSetup& setup) { setup.loot_floor = 2; }, DATA);
    const run::RunState run;
    BattleScreen::Stage stage = test.screen.stage();
    stage.run = &run;
    for (const bool goes_on : {false, true}) {
        if (goes_on) {
            // Playing one of the two foxes gives the saved battle a command to replay, and leaves
            // one card in the hand to look at.
            test.room().commands->send(BattleCommand::play_card(0, 2));
            test.wait(5);
            stage.resume_commands = std::make_shared<Json>(test.screen.session()->command_dicts());
        }
        // The app remembers levels between stages. Without clearing them, the second pass could
        // succeed on what the first one had left there.
        test.app.unlock_levels.clear();
        test.screen.start_stage(stage);
        test.wait(20);
        const HandFan& fan = test.room().widgets.hand->fan();
        ASSERT_EQ(fan.card_count(), goes_on ? 1 : 2);
        EXPECT_EQ(fan.card(0).face().unlock_level(), 2);
    }
}

/// Only in a run is there more to lose than the battle: the hero falls. Nobody hears of the end
/// after giving up.
TEST(Stage, LosingMeansMoreInARun)
{
    // Outside a run the end is announced by itself; in a run it waits for a press, unless the
    // player gives up, and then only that is heard.
    const struct {
        bool in_run, gives_up;
        const char* heard;
    } cases[] = {{false, false, "over"}, {true, false, "over"}, {true, true, "given up"}};
    for (const auto& c : cases) {
        SCOPED_TRACE(c.heard);
        // With a single hit point the hero falls in the first enemy turn.
        TestScreen test({}, 9, [](BattleSetup& setup) { setup.player_hp = 1; });
        std::string heard;
        test.screen.battle_over.connect([&] { heard += "over"; });
        test.screen.give_up_requested.connect([&] { heard += "given up"; });
        const run::RunState run;
        BattleScreen::Stage stage = test.screen.stage();
        stage.run = c.in_run ? &run : nullptr;
        test.screen.start_stage(stage);
        test.wait(15);
        EXPECT_EQ(test.room().widgets.actions->restore().visible(), c.in_run);
        test.room().commands->send(BattleCommand::end_standby());
        // The rules have ended the battle within the send, before the blow is shown, so giving up
        // below comes between the two.
        ASSERT_TRUE(test.state().finished);
        if (c.gives_up)
            test.screen.start(test.room().stage->give_up());
        test.wait(10);
        EXPECT_EQ(test.room().stage->presents(), c.in_run);
        // In a run the defeat is still being presented after ten seconds and neither signal has
        // come. The press that follows sends it away, and release() leaves a second for the signal
        // to arrive.
        EXPECT_EQ(heard, c.in_run ? "" : c.heard);
        test.press({640, 300});
        test.release();
        EXPECT_EQ(heard, c.heard);
    }
}

/// The settings may be open while the last blow falls.
TEST(Stage, AVictoryIsNeitherCoveredNorGivenUp)
{
    TestScreen test({"storm"}, 9, [](BattleSetup& setup) {
        // The enemy points into card data shared with the app, so a copy is weakened and put in
        // its place. Its one bar of 1 falls to the first of the storm's four hits.
        const auto frail = std::make_shared<EnemyDef>(*setup.enemy);
        frail->hp_bars = {1};
        setup.enemy = frail;
    });
    std::string heard;
    test.screen.battle_over.connect([&] { heard += "over"; });
    test.screen.give_up_requested.connect([&] { heard += "given up"; });
    test.room().commands->send(BattleCommand::play_card(0));
    ASSERT_TRUE(test.state().finished);
    test.screen.open_settings();
    // The battle is already won in the rules, though the win is not yet shown. Giving up must have
    // no effect now, so the only signal heard in the end is the one for a finished battle.
    test.screen.start(test.room().stage->give_up());
    test.wait(.1);
    EXPECT_TRUE(test.screen.find("SettingsView"));
    test.wait(20);
    // Nobody closes the settings here; the victory has to put them away itself.
    EXPECT_FALSE(test.screen.find("SettingsView"));
    EXPECT_EQ(heard, "over");
}

TEST(Stage, NothingHappensUntilAnIntroductionIsOverOrPressedAway)
{
    TestScreen test({"fox"});
    BattleScreen::Stage stage = test.screen.stage();
    stage.introduced = true;
    test.screen.start_stage(stage);
    // One second in, the introduction still holds the room back, so it is not at rest. A press
    // ends the introduction, and the opening then needs its own time before the room rests.
    test.wait(1);
    EXPECT_TRUE(test.room().stage->presents());
    EXPECT_FALSE(test.room().at_rest());
    test.press({640, 300});
    test.wait(.1);
    EXPECT_FALSE(test.room().stage->presents());
    test.wait(5);
    EXPECT_TRUE(test.room().at_rest());
}

/// The seventeenth relic and all after it lie below the last place, which opens the list of them.
/// Whoever reads one does not end the turn.
TEST(RelicBar, HasRoomForSixteen)
{
    TestScreen test({});
    RelicBar& bar = test.room().widgets.side->relics();
    // Created at full size because the shown relics keep pointers to the elements; growing the
    // vector later would leave those pointers dangling.
    std::vector<RelicDef> relics(20);
    std::vector<ShownRelic> shown;
    for (RelicDef& relic : relics) {
        // The count of relics shown so far serves as the id, giving "0" to "19".
        relic.id = std::to_string(shown.size());
        shown.push_back({&relic});
    }
    bar.show_relics(shown);
    test.wait(.1);
    const auto press = [&](int relic) {
        test.press(bar.icon_of(relics[size_t(relic)])->canvas_center());
        test.release();
    };
    // Index 15 is the sixteenth and last place; the twentieth relic shares its position.
    EXPECT_EQ(bar.icon_of(relics[19])->canvas_center(), bar.icon_of(relics[15])->canvas_center());
    press(14);
    EXPECT_TRUE(bar.keeps_text());
    // Relic 14 has a place of its own, so its text is held open by the press, and the space key
    // must not start a turn change meanwhile.
    test.tree.input(InputEvent::key_press(Key::SPACE));
    EXPECT_FALSE(test.room().playback_state.playing);
    press(19);
    EXPECT_FALSE(bar.keeps_text());
    EXPECT_TRUE(test.screen.has_popup());
}

TEST(Stage, AChipListsTheBuffsOfTheEnemy)
{
    TestScreen test({}, 9, [](BattleSetup& setup) {
        setup.enemy_buffs = {{.name = "猛攻", .kind = EnemyBuffKind::STRENGTHEN, .atk = 1}};
    });
    const auto click = [&](const Control& control) {
        test.press(control.canvas_center());
        test.release();
    };
    click(*static_cast<Control*>(test.room().widgets.enemy->chips().children().front().get()));
    EXPECT_TRUE(test.screen.has_popup());
    click(*static_cast<Control*>(test.screen.find("close")));
    EXPECT_FALSE(test.screen.has_popup());
}

TEST(Stage, ChipsKeepToOneLineHoweverManyBuffsTheEnemyHas)
{
    TestScreen test({}, 9, [](BattleSetup& setup) {
        using enum EnemyBuffKind;
        // Ten kinds here and the warlord below make eleven buffs.
        for (const EnemyBuffKind kind : {EXTRA_SPAWN, STRENGTHEN, HASTE, BLOAT, FORTIFY,
                                         HERO_HP_PERCENT, BLESSING, LIGHTWALL, HEATWAVE, ELITE})
            setup.enemy_buffs.push_back({.name = "猛攻", .kind = kind});
        setup.enemy_buffs.push_back({.name = "魔将", .kind = EnemyBuffKind::WARLORD, .turn = 4});
    });
    const auto& chips = test.room().widgets.enemy->chips().children();
    // With a single chip, front and back would be the same one and the comparison below would
    // prove nothing.
    ASSERT_GE(chips.size(), 2u);
    EXPECT_EQ(chips.front()->as_control()->canvas_rect().y,
              chips.back()->as_control()->canvas_rect().y);
}

TEST(EventLines, TellWhoseCoinItWas)
{
    constexpr const char* DATA =
        R"({"keywords": {"keywords": []}, "cards": [{"id": "fox", "hp": 4}],
        "relics": [{"id": "purse", "name": "財布", "effects": [{"trigger": "on_battle_start", "target": "self",
         "action": "coin_toss", "params": {"heads": {"label": "表"}, "tails": {"label": "裏"}}}]}],
        "enemies": [{"id": "moths", "name": "棚", "hp": 30}]})";
    TestScreen test(
        {}, 9,
        [](BattleSetup& setup) {
            // The relic tosses a coin as the battle starts, while a special rule with its own name
            // is also in force. The line has to name the relic.
            setup.relic_ids = {"purse"};
            setup.special = {.id = "odds", .name = "丁半"};
        },
        DATA);
    const BattleSession& session = *test.screen.session();
    std::string line;
    // The last toss in the log wins. If there was none, the line stays empty and the check fails
    // too.
    for (int number = 0; number < session.event_count(); ++number)
        if (session.log()[number].is<event::CoinTossed>())
            line = event_line(session, session.log()[number]);
    EXPECT_NE(line.find("財布"), std::string::npos) << line;
}

TEST(Stage, WordsBesideTheFirstColumnStayOnTheScreen)
{
    // Heads and tails carry the same label, so the words shown do not depend on how the coin
    // falls.
    constexpr const char* DATA = R"({"keywords": {"keywords": []}, "cards": [
        {"id": "fox", "name": "狐", "type": 1, "cost": 1, "atk": 1, "hp": 4, "effects": [
         {"trigger": "on_summon", "target": "self", "action": "coin_toss", "params": {
          "heads": {"label": "敵のターンを二回飛ばす"}, "tails": {"label": "敵のターンを二回飛ばす"}}}]}],
        "enemies": [{"id": "moths", "name": "棚", "hp": 30}]})";
    TestScreen test({"fox"}, 9, {}, DATA);
    BattleRoom& room = test.room();
    // The first pass finds column 0 empty and plays the fox, whose coin shows the first words. The
    // second pass finds the fox there and evolves it, which shows the others.
    for (const char* words : {"敵のターン", "ATK +"}) {
        if (const auto* unit = room.view.unit_at(ROW_PLAYER_FIELD, 0))
            room.commands->send(BattleCommand::evolve(unit->id, {}, true));
        else
            room.commands->send(BattleCommand::play_card(0, 0));
        bool seen = false;
        // Looks at the tree in each of a hundred steps, five seconds in all, because the words are
        // on screen only for a while.
        for (int frame = 0; frame < 100; ++frame) {
            test.wait(.05);
            test.tree.each_node([&](Node& node) {
                const Label* const label = dynamic_cast<Label*>(&node);
                if (!label || !label->text().starts_with(words))
                    return;
                // The label's box may begin left of its text, so the start of the first line is
                // added to get where the letters really begin.
                EXPECT_GE(label->position().x + label->layout().lines().at(0).left, 0);
                seen = true;
            });
        }
        // Without this the test would pass when the words never appeared.
        EXPECT_TRUE(seen) << words;
    }
}

TEST(EnemyTexts, WhomAnEnemyCallsIsNotItsAnswerToABrokenBar)
{
    TestScreen test({});
    EnemyDef enemy = *test.app.data->cards.enemies().find("moths");
    // The summon and the break skill are both set, and only the skill may be titled as the answer
    // to a broken bar. The summon's text names the bar it starts from, the fourth.
    enemy.damage_summon = {.card = test.app.data->cards.find_card("fox"), .from_bar = 4};
    enemy.break_skill = {.kind = BreakSkillKind::FIRE, .name = "火攻め", .text = "炎4。"};
    const auto abilities = special_abilities(enemy, *test.app.data);
    ASSERT_EQ(abilities.size(), 2u);
    EXPECT_EQ(abilities[0].title, "ブレイク時「火攻め」");
    EXPECT_NE(abilities[1].text.find("ゲージ4本目から"), std::string::npos) << abilities[1].text;
}

TEST(Stage, TheGreatestOverkillIsCelebratedBeforeTheResult)
{
    TestScreen test({});
    // An overkill of 1 is too small for the jackpot, while the greatest one brings it up.
    for (const int overkill : {1, test.app.data->evaluation.overkill_max}) {
        test.room().view.overkill = overkill;
        // The routine is kept to see when it ends, since the result has to wait for it. Three
        // presses must be enough to finish it, with or without a jackpot.
        Routine shown =
            test.screen.start(test.screen.celebrate({.won = true, .overkill_money = 4 * overkill}));
        test.wait(.2);
        EXPECT_EQ(bool(test.screen.find("jackpot")), overkill > 1);
        for (int i = 0; i < 3; ++i) {
            test.press({640, 20});
            test.release();
        }
        EXPECT_FALSE(test.screen.find("jackpot"));
        EXPECT_FALSE(shown.running());
    }
}

TEST(ResultView, OnePressHurriesTheNextGoesOn)
{
    TestScreen test({});
    ResultView& view = test.tree.add<ResultView>(ResultView::Content{
        .evaluation = {.score = 59, .rank = 'B', .items = {{.id = "turns", .points = 40}}}});
    int left = 0;
    view.continued.connect([&] { ++left; });
    // The first press only hurries the counting, the second goes on, and the third must not send
    // the signal again.
    for (const int expected : {0, 1, 1}) {
        test.press({20, 20});
        test.release();
        EXPECT_EQ(left, expected);
    }
}
