/*
 * Checks the showy parts of a battle: flashes, floating words, full-screen scenes, the playback of
 * events and the end of a fight. The tests start something on a simulated screen, advance it in
 * small fixed steps and look at the node tree as they go, since much of what they judge is there
 * only briefly. Some collect the texts of all labels below a node and count them; others measure
 * how long a scene lasts with and without presses. Times are those handed to wait or step, not
 * those of a clock.
 */
#include "base/format.h"
#include "kit/widgets/label.h"
#include "ui/battle/board/slot_view.h"
#include "ui/battle/board_fx.h"
#include "ui/battle/ends/battle_intro_view.h"
#include "ui/battle/ends/game_over_fx.h"
#include "ui/battle/ends/god_vs_view.h"
#include "ui/battle/events/event_animator.h"
#include "ui/battle/events/god_landing_view.h"
#include "ui/battle/events/playback.h"
#include "ui/battle/header/action_row.h"
#include "ui/battle/header/end_turn_button.h"
#include "ui/battle/moves/command_desk.h"
#include "ui/battle/test_screen.h"
#include "ui/cutin/boss_cutin_view.h"
#include "ui/cutin/card_cutin_view.h"
#include "ui/fx/break_fx.h"
#include "ui/fx/fx_layer.h"
#include "ui/settings/game_settings.h"

#include <gtest/gtest.h>

#include <map>

using namespace battle;
using namespace kit;
using namespace ui;

namespace {

/// All that is written anywhere below the node right now.
void read_labels(const Node& node, std::vector<std::string>& texts)
{
    // Visibility is not asked, so a hidden label counts too. Texts are appended to what the vector
    // already holds, so callers pass a fresh one for each look.
    if (const Label* label = dynamic_cast<const Label*>(&node))
        texts.push_back(label->text());
    for (const auto& child : node.children())
        read_labels(*child, texts);
}

} // namespace

/// Whoever asks for ten flashes in a second sees three of them, and without the wild effects none
/// is brighter than a third.
TEST(FxLayer, ItsLightSparesTheEyes)
{
    TestScreen test({});
    for (const auto& [choice, brightest] : {std::pair{"on", .6f}, std::pair{"off", .35f}}) {
        SCOPED_TRACE(choice);
        game_settings().choose(GameSettings::FLASHY_FX, choice);
        Control& layer = test.tree.add<Control>().fill();
        const FxLayer fx(layer, 1);
        // The flashes are asked for at 0 to 2.9 s from now, so the 3.5 s watched below include the
        // last one.
        for (int i = 0; i < 30; ++i)
            fx.flash(WHITE, .01, .04, .1 * i, .04);
        float last = 0, most = 0;
        bool rising = false;
        std::vector<double> rises;
        for (double now = 0; now < 3.5; now += 1 / 60.) {
            test.tree.step(1 / 60.);
            float light = 0;
            // Flashes that overlap add up, so their sum is held to the limit and not just the
            // brightest of them.
            for (const auto& child : layer.children())
                light += child->as_control()->opacity();
            // A climb counts once even if it lasts several frames: the first frame finds rising
            // false and notes the time, the next ones find it true. Light that falls below the
            // last value ends the climb.
            if (light > last + .02f && !std::exchange(rising, true))
                rises.push_back(now);
            rising = rising && light >= last;
            most = std::max(most, light);
            last = light;
        }
        EXPECT_FLOAT_EQ(most, brightest);
        // Showing no flash at all would also keep the limits. At three a second about nine of the
        // thirty remain, and eight are demanded.
        EXPECT_GE(rises.size(), 8u);
        // Four starts in a row must span almost a second, so no more than three fit into one. The
        // missing .05 s allows for starts being noticed only at whole frames.
        for (size_t i = 3; i < rises.size(); ++i)
            EXPECT_GT(rises[i] - rises[i - 3], .95);
        EXPECT_EQ(layer.child_count(), 0);
        layer.free();
    }
}

/// Players read them at the first glance, or never.
TEST(BoardFx, LongWordsStayOnTheBoard)
{
    TestScreen test({});
    BattleRoom& room = test.room();
    const std::string words = "手札がいっぱい! 先頭の灰狼は墓場へ行くことになりました";
    const std::function<void()> tellings[] = {
        [&] { room.effects->banner(words); },
        [&] { room.effects->float_text(words, WHITE, test.cell(0, 4)); },
        [&] { room.effects->float_text(words, WHITE, test.cell(2, 0)); },
    };
    for (const std::function<void()>& tell : tellings) {
        tell();
        // The newest label is taken to be the last child of the layer, so it is fetched before
        // anything else can be told.
        const Label& label =
            dynamic_cast<const Label&>(*room.widgets.anim_layer->children().back());
        test.tree.step(.01);
        const Rect place = label.canvas_rect();
        // The laid-out text must fit into its label first. Otherwise the two edge checks would
        // speak of the rectangle and not of the words.
        EXPECT_LE(label.layout().size().x, place.w);
        EXPECT_GE(place.x, 0);
        EXPECT_LE(place.right(), room.side_edge());
    }
}

TEST(BoardFx, WordsNeverCoverThoseBeforeThem)
{
    TestScreen test({});
    BattleRoom& room = test.room();
    // These handles turn empty when a label is freed, which lets the list shrink to the words
    // still shown.
    std::vector<Weak<Label>> told;
    for (int i = 0; i < 8; ++i) {
        room.effects->float_text("手札がいっぱい!", WHITE, test.cell(2, 1));
        told.emplace_back(dynamic_cast<Label&>(*room.widgets.anim_layer->children().back()));
        // A new text comes every four frames, about .07 s, at the same cell. No more than three
        // may be alive, and each older one must end above the top of the next, give or take half a
        // unit.
        for (int frame = 0; frame < 4; ++frame) {
            test.tree.step(1 / 60.);
            std::erase_if(told, [](const Weak<Label>& words) { return !words; });
            EXPECT_LE(told.size(), 3u);
            for (size_t later = 1; later < told.size(); ++later)
                EXPECT_LE(told[later - 1]->rect().bottom(), told[later]->rect().y + .5f);
        }
    }
    test.tree.step(2);
    // Nothing is erased after the loop, so the last entry still belongs to the eighth text, whose
    // label must be gone by now.
    EXPECT_FALSE(told.back());
}

/// The button that ends the turn lies behind it.
TEST(GreatMoments, TapsThatHurryADieEndNoTurn)
{
    std::string data = TestScreen::DATA;
    // Puts the die in front of the stock cards, which stay usable. The 10 is the length of the
    // text searched for; if that text were missing, find would return npos and replace would
    // throw. With a single face the roll has only one possible result.
    data.replace(data.find("\"cards\": ["), 10, R"("cards": [
        {"id": "die", "name": "骰", "type": 2, "cost": 1, "effects": [
         {"trigger": "on_cast", "target": "self_hero", "action": "dice_roll", "params": {"faces": [
          {"label": "+1", "action": "heal", "params": {"value": 1}}]}}]},)");
    TestScreen test({"die", "fox"}, 9, {}, data.c_str());
    const Vec2 button = test.room().widgets.actions->end_turn().canvas_center();
    test.room().commands->send(BattleCommand::play_card(0, -1));
    test.wait(1);
    int at_rest = 0;
    // A tap falls every 8 frames, which is every .4 s, until one of them ends the turn or 20 s
    // have passed.
    for (int frames = 0; frames < 400 && test.state().turn == 1; ++frames) {
        if (frames % 8 == 0)
            for (InputEvent event : {InputEvent::press(button), InputEvent::release(button)}) {
                event.touch = true;
                test.tree.input(event);
            }
        test.tree.step(.05);
        at_rest += test.room().at_rest();
    }
    // Counts the frames at rest until the turn ends. At least 18 of .05 s mean that taps go
    // unheard for about .9 s after the show; fewer than 40 mean that the button answers again
    // within 2 s. If it stayed deaf, the count would run on and break the upper bound.
    EXPECT_GE(at_rest, 18);
    EXPECT_LT(at_rest, 40);
}

/// The later ones come with every keyword there is.
TEST(GreatMoments, AllThatAGameEnderCanDoFitsTheScreen)
{
    constexpr const char* DATA = R"({"keywords": {"keywords": [
        {"id": "pierce", "name": "前から後ろまで貫いていく"}, {"id": "wraith", "name": "攻撃をすり抜けて通す"},
        {"id": "counter", "name": "打たれたら打ち返す"}, {"id": "assault", "name": "空いた列へ回り込む"},
        {"id": "double", "name": "一息に二度打ちかかる"}, {"id": "lifesteal", "name": "与えた分だけ癒える"}]},
        "cards": [{"id": "fox", "name": "狐", "type": 1, "cost": 1, "atk": 1, "hp": 4},
                  {"id": "doom", "name": "終わり", "type": 1, "cost": 1, "atk": 5, "hp": 6, "class": -1}],
        "enemies": [{"id": "moths", "name": "蛾の群れ", "hp": 30}],
        "balance": {"game_ender": {"enabled": true, "card": "doom", "turn": 2, "waves": [{"count": 1}],
            "always_keywords": {"pierce": 1, "wraith": 1, "counter": 1, "assault": 1, "double": 1, "lifesteal": 1}}}})";
    TestScreen test({}, 9, {}, DATA);
    test.room().commands->send(BattleCommand::end_standby());
    bool seen = false, fits = false;
    // A std::function rather than auto, because the lambda has to call itself by name.
    const std::function<void(const Node&)> look_at = [&](const Node& node) {
        const Label* const label = dynamic_cast<const Label*>(&node);
        if (label && label->text().find("貫いて") != std::string::npos) {
            seen = true;
            // One frame with the whole label between the screen's edges is enough, so a label that
            // crosses an edge on its way in or out does not fail the test.
            fits = fits || (label->canvas_rect().x >= 0 &&
                            label->canvas_rect().right() <= test.tree.size().x);
        }
        for (const auto& child : node.children())
            look_at(*child);
    };
    for (int frame = 0; frame < 200; ++frame) {
        test.wait(.05);
        look_at(*test.room().widgets.anim_layer);
    }
    // Asked apart from the fit, so that a label that never came is not mistaken for one that is
    // too wide.
    EXPECT_TRUE(seen);
    EXPECT_TRUE(fits);
}

/// Four enemies fall to one card: one shout, one sum, and no coins counted one by one.
TEST(Playback, SeveralDeathsAreToldAsOne)
{
    constexpr const char* DATA = R"({"keywords": {"keywords": []}, "cards": [
        {"id": "moth", "name": "蛾", "type": 1, "cost": 1, "atk": 1, "hp": 2, "class": -1},
        {"id": "wave", "name": "波", "type": 2, "cost": 1, "effects": [
         {"trigger": "on_cast", "target": "all_enemies", "action": "damage", "params": {"value": 9}}]}],
        "enemies": [{"id": "moths", "name": "蛾の群れ", "hp": 30, "drop_money": 3, "spawns": [
            {"announce_turn": 1, "column": 0, "card_id": "moth"},
            {"announce_turn": 1, "column": 1, "card_id": "moth"},
            {"announce_turn": 1, "column": 2, "card_id": "moth"},
            {"announce_turn": 1, "column": 4, "card_id": "moth"}]}]})";
    TestScreen test({"wave"}, 9, {}, DATA);
    test.room().commands->send(BattleCommand::play_card(0));
    std::map<std::string, int> most; // at one time
    for (int frame = 0; frame < 200; ++frame) {
        test.wait(.05);
        std::vector<std::string> texts;
        read_labels(*test.room().widgets.anim_layer, texts);
        std::map<std::string, int> now;
        // Counts equal texts within a frame and keeps the highest count of all frames. With three
        // labels of the same text, now climbs through 1, 2 and 3, and most ends at 3.
        for (const std::string& text : texts)
            most[text] = std::max(most[text], ++now[text]);
    }
    // The sum comes from the session's log, so the label is compared with what the battle really
    // paid and not with a number written here.
    int money = 0, deaths = 0;
    for (const Event& event : test.screen.session()->log().from(0)) {
        if (const event::MoneyDropped* drop = event.as<event::MoneyDropped>())
            money += drop->amount;
        deaths += event.is<event::UnitDied>();
    }
    EXPECT_EQ(deaths, 4);
    EXPECT_GT(money, 0);
    // A text that was never seen reads as 0 through operator[], so asking for 1 rules out silence
    // as well as repetition.
    EXPECT_EQ(most["SMAAAAASH!!!!"], 1);
    EXPECT_EQ(most[base::format("◎%d GET!!", money)], 1);
    for (const auto& [text, count] : most)
        EXPECT_FALSE(text.starts_with("◎+")) << text;
}

TEST(Playback, SkippingShowsThreeHundredEventsInHalfASecond)
{
    std::string data = R"({"keywords": {"keywords": []}, "cards": [
        {"id": "moth", "name": "蛾", "type": 1, "cost": 1, "atk": 1, "hp": 900, "class": -1},
        {"id": "hail", "name": "雹", "type": 2, "cost": 1, "effects": [)";
    // Each of the 150 effects takes 1 from a moth with 900 HP, so it outlives them all and every
    // effect finds a target.
    for (int i = 0; i < 150; ++i)
        data += std::string(i ? "," : "") +
                R"({"trigger": "on_cast", "target": "all_enemies", "action": "damage",
                    "params": {"value": 1}})";
    data += R"(]}], "enemies": [{"id": "moths", "name": "蛾の群れ", "hp": 30, "spawns": [
        {"announce_turn": 1, "column": 2, "card_id": "moth"}]}]})";
    TestScreen test({"hail"}, 9, {}, data.c_str());
    const int before = test.screen.session()->log().count();
    test.room().commands->send(BattleCommand::play_card(0));
    test.room().pace.skipping(true);
    // No frame has run since the command, yet the log is already full: the battle is worked out at
    // once and only its showing takes time. 300 new events are two for each effect.
    ASSERT_GE(test.screen.session()->log().count() - before, 300);
    double seconds = 0;
    // The limit of 10 s ends the loop should the playback never finish.
    for (; test.room().playback_state.playing && seconds < 10; seconds += 1 / 60.)
        test.tree.step(1 / 60.);
    EXPECT_LE(seconds, .5);
}

/// At any moment a press or two ends them, and nothing stays: no control, no changed time.
TEST(GreatScenes, PressesEndThemAtAnyMomentAndNothingIsLeft)
{
    TestScreen test({});
    Tree& tree = test.tree;
    // Lives outside the lambdas so that the routine of the break effect outlasts the call that
    // starts it.
    Routine fx_routine;
    const std::function<void()> scenes[] = {
        [&] {
            tree.add<BossCutinView>(BossCutinView::Options{"e_0003", "ch_0001", "蛾", "タガネ"});
        },
        [&] {
            tree.add<GodVsView>(GodVsView::Options{"e_0301", "メクリ"});
        },
        [&] {
            GodLandingView::Options options{.speaker = "神", .lines = {"一行目", "二行目"}};
            tree.add<GodLandingView>(std::move(options));
        },
        [&] { tree.add<CardCutinView>(*test.app.data->cards.get_card("rain")); },
        [&] {
            CardCutinView::BossSkill skill{"e_0003", "雨", "降る。"};
            tree.add<CardCutinView>(std::move(skill));
        },
        [&] { tree.add<BattleIntroView>(BattleIntroView::Options{.enemy_name = "蛾"}); },
        [&] { fx_routine = test.screen.start(tree.add<BreakFx>(1.f).play({})); },
    };
    // The layer must return to this count after each run, since a scene left behind would also
    // spoil the runs after it.
    const int before = tree.layer(0).child_count();
    for (size_t scene = 0; scene < std::size(scenes); ++scene)
        for (const double moment : {.05, .4, 1., 1.9, 3.5}) {
            SCOPED_TRACE(base::format("scene %d after %.2f s", scene, moment));
            scenes[scene]();
            test.wait(moment);
            // Pressing stops as soon as the scene is gone, so no further press reaches the battle
            // beneath. A scene that has already ended by itself gets none.
            for (int press = 0; press < 6 && tree.layer(0).child_count() > before; ++press) {
                tree.input(InputEvent::press({640, 360}));
                tree.input(InputEvent::release({640, 360}));
                test.wait(.1);
            }
            test.wait(.5); // it may fade
            EXPECT_EQ(tree.layer(0).child_count(), before);
            EXPECT_EQ(tree.time_scale(), 1);
        }
}

TEST(BattleIntroView, LongNamesStandApart)
{
    TestScreen test({});
    const std::string enemy_name = "誰も止めなかった夜通しの当番たち", player_name = "鍛冶屋";
    test.tree.add<BattleIntroView>(
        BattleIntroView::Options{.enemy_name = enemy_name, .player_name = player_name});
    test.wait(.1);
    Rect enemy, player;
    test.tree.each_node([&](Node& node) {
        const Label* const label = dynamic_cast<Label*>(&node);
        if (label && label->text() == enemy_name)
            enemy = label->canvas_rect();
        if (label && label->text() == player_name)
            player = label->canvas_rect();
    });
    // If the enemy's label were not found, its rectangle would stay empty and the comparison below
    // could pass without comparing any names.
    EXPECT_FALSE(enemy.empty());
    EXPECT_LE(enemy.right(), player.x);
}

/// The hero cheers and the enemy bursts before anything is counted, unless the player presses on.
TEST(VictoryAnimator, TheLastBlowHasItsMoment)
{
    constexpr const char* DATA = R"({"keywords": {"keywords": []}, "cards": [
        {"id": "dart", "name": "矢", "type": 2, "cost": 1, "effects": [
         {"trigger": "on_cast", "target": "enemy_hero", "action": "damage", "params": {"value": 9}}]}],
        "enemies": [{"id": "e_0003", "name": "灯喰い蛾", "hp": 5}]})";
    // Plays a fight to its end and returns the seconds from the command to battle_over. If that
    // signal never comes the result is about 12, which breaks the bound of 8 below. The dart deals
    // 9 to an enemy with 5 HP, so the first card is the last blow.
    const auto seconds_until_over = [&](bool pressing) {
        TestScreen test(
            {"dart"}, 9,
            [](BattleSetup& setup) {
                // This shared pointer points at the enemy inside the data and shares ownership of
                // the data as a whole, so the definition cannot vanish before the setup does.
                setup.enemy = {setup.data, setup.data->cards.enemies().find("e_0003")};
            },
            DATA);
        BattleScreen::Stage stage = test.screen.stage();
        stage.character_id = "ch_0001";
        test.screen.start_stage(stage);
        // A stage starts with an opening, and waiting here keeps it out of the measured time.
        test.wait(5);
        bool over = false;
        test.screen.battle_over.connect([&] { over = true; });
        test.room().commands->send(BattleCommand::play_card(0));
        double seconds = 0;
        for (; !over && seconds < 12; seconds += .05) {
            if (pressing) {
                test.tree.input(InputEvent::press({640, 300}));
                test.tree.input(InputEvent::release({640, 300}));
            }
            test.wait(.05);
        }
        return seconds;
    };
    const double whole = seconds_until_over(false), pressed = seconds_until_over(true);
    EXPECT_GT(whole, 2.5);
    EXPECT_LT(whole, 8);
    EXPECT_LT(pressed, whole - 1);
}

/// Fourfold speed leaves time to read what a boss does.
TEST(GreatMoments, WordsOfABossCanBeReadAtAnySpeed)
{
    TestScreen test({}, 9, [](BattleSetup& setup) {
        // The definition is copied before it is changed, as the setup only shares it with others.
        const auto boss = std::make_shared<EnemyDef>(*setup.enemy);
        boss->id = "e_0003"; // whose picture exists
        boss->break_skill.name = "雨";
        boss->break_skill.text = "全員に1ダメージ。";
        setup.enemy = boss;
    });
    game_settings().choose(GameSettings::BATTLE_SPEED, "x4");
    BattleRoom& room = test.room();
    // The setting was changed after the screen was built, so the new speed is handed to the pace
    // explicitly.
    room.pace.speed(room.playback->base_speed());
    const BreakSkill& skill = room.session->setup().enemy->break_skill;
    test.screen.start(room.animator->moments().break_skill({&skill, {}}));
    double readable = 0;
    for (int frame = 0; frame < 150; ++frame) {
        test.wait(.05);
        std::vector<std::string> texts;
        read_labels(test.screen, texts);
        // Adds .05 s for each frame in which the text is there, so the sum over 7.5 s is the time
        // the words could be read. Two labels with the same text at once would count double.
        readable += .05 * double(std::count(texts.begin(), texts.end(), skill.text));
    }
    EXPECT_GT(readable, 1);
    EXPECT_LT(readable, 2);
}
