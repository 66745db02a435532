#include "ui/game/lesson_screen.h"

#include "../tools/lesson_pupil.h"
#include "ui/app.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

using namespace ui;
using tutorial::TutorialLessons;

TEST(LessonScreen, WhoFollowsTheGuidePassesAndNobodyIsStuck)
{
    const App app(battle::BattleData::load());
    const Json config = TutorialLessons::load_config();
    ASSERT_FALSE(TutorialLessons::lessons(config).empty());
    for (const Json* lesson : TutorialLessons::lessons(config))
        for (const bool by_finger : {false, true})
            for (uint32_t seed = 1; seed <= 6; ++seed)
                EXPECT_EQ(LessonPupil::take(*lesson, seed, seed > 2, by_finger), "");
}

TEST(LessonScreen, WhoLeavesAtAnyMomentKeepsAllAsItWas)
{
    const App app(battle::BattleData::load());
    const Json config = TutorialLessons::load_config();
    const Json& lesson = TutorialLessons::lesson(config, "battle_basics");
    bool left_at_the_end = false;
    for (int steps = 0; !left_at_the_end; steps += 4) {
        SCOPED_TRACE(steps);
        ASSERT_LT(steps, 400);
        kit::Tree tree;
        Hands hands(tree);
        profile::PlayerProfile profile(std::make_shared<charm::CharmDefs>(), "");
        const Json before = profile.to_json();
        LessonScreen& screen = tree.add<LessonScreen>(lesson, profile, "");
        std::vector<LessonScreen::End> ends;
        screen.finished.connect([&ends](LessonScreen::End end, int) { ends.push_back(end); });
        hands.pause(.2);
        const kit::Control* const quit = screen.find("quit");
        while (!quit->visible_in_tree())
            hands.pause(.2);
        LessonPupil pupil(hands, screen, lesson, 1, 0);
        const BattleScreen* battle = nullptr;
        const LessonGuide* guide = nullptr;
        screen.each<BattleScreen>([&battle](const BattleScreen& part) { battle = &part; });
        screen.each<LessonGuide>([&guide](const LessonGuide& part) { guide = &part; });
        for (int i = 0; i < steps && !left_at_the_end; ++i) {
            pupil.act();
            // While she says how well it went.
            left_at_the_end = battle->session()->is_finished() && guide->talking();
        }
        hands.click(quit->canvas_center());
        hands.pause(1);
        EXPECT_EQ(ends, std::vector{LessonScreen::End::QUIT});
        EXPECT_EQ(profile.to_json(), before);
    }
}
