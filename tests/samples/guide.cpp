/*
 * Puts the lesson menu and single lessons on sample pages, using an almost empty profile and
 * lesson data read from the app. lesson() does not open anything itself: it returns the page
 * function, which looks up the lesson by id when the page is built.
 */
#include "charm/charm_defs.h"
#include "samples/samples.h"
#include "tutorial/tutorial_lessons.h"
#include "ui/app.h"
#include "ui/game/lesson_screen.h"
#include "ui/guide/lesson_guide.h"
#include "ui/guide/lesson_menu.h"

#include <nlohmann/json.hpp>

using namespace kit;
using namespace ui;

namespace {

const tutorial::TutorialLessons& lessons()
{
    static tutorial::TutorialLessons file;
    // Every call loads again and overwrites the same static object, so the returned reference
    // outlives the call but its content changes with the next one.
    file = tutorial::TutorialLessons::load(app().data); // in the language of now
    return file;
}

profile::PlayerProfile pupil()
{
    return profile::PlayerProfile(std::make_shared<charm::CharmDefs>(), "");
}

/// The lesson; the first talk is skipped where the hint is wanted.
std::function<void(SamplePage&)> lesson(const char* id, bool skip_talk)
{
    return [id, skip_talk](SamplePage& page) {
        // One profile serves all lesson pages, since the closures share this lambda's static;
        // progress stored in it carries over from one to the next.
        static profile::PlayerProfile profile = pupil();
        LessonScreen& screen =
            page.add<LessonScreen>(*lessons().find(id), profile, "assets/ui/navi.png");
        if (skip_talk)
            screen.start([](Control& all) -> Task<> {
                // Skips every guide twice a second for 10 seconds (20 × .5), so talk that appears
                // later is skipped too. The screen is a parameter, not a capture, because the
                // lambda object is gone once the coroutine first waits.
                for (int i = 0; i < 20; ++i) {
                    co_await wait(.5);
                    all.each<LessonGuide>([](LessonGuide& guide) { guide.skip(); });
                }
            }(screen));
        page.has_no_way_out();
    };
}

const Samples GUIDE = {
    {"lessons",
     [](SamplePage& page) {
         profile::PlayerProfile profile = pupil();
         profile.tutorials_done = {"battle_basics"};
         page.add<LessonMenu>(lessons(), profile);
     }},
    {"lesson_talk", lesson("battle_basics", false), 9},
    {"lesson_talk_points", lesson("arts", false), 9},
    {"lesson_hint", lesson("battle_basics", true), 10},
    {"lesson_object", lesson("objects", true), 10},
};

} // namespace
