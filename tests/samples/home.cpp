/*
 * Shows the screens a player meets before a run, from splash and title to the save slots and the
 * home screen, filled with made-up state. Small helpers build the slot list and the home view, and
 * the table entries vary what those receive. Screens with a back signal leave the page by it;
 * several of the others are marked as having no way out. Where a popup or notice is wanted, it is
 * opened by a short timer after the view has been added.
 */
#include "base/format.h"
#include "i18n/i18n.h"
#include "samples/samples.h"
#include "tutorial/tutorial_lessons.h"
#include "ui/app.h"
#include "ui/home/credits_view.h"
#include "ui/home/home_view.h"
#include "ui/home/opening_view.h"
#include "ui/home/save_select_view.h"
#include "ui/home/splash_view.h"
#include "ui/home/title_view.h"

#include <nlohmann/json.hpp>

using namespace kit;
using namespace ui;

namespace {

constexpr const char* NAVI = "assets/ui/navi.png";

std::vector<SaveSelectView::Slot> slots(bool used)
{
    if (!used)
        return {{}, {}, {}};
    // Named fields let a translation reorder the parts; untranslated this reads タガネ2層3歩プレイ中.
    const std::string playing = format_named(tr("{name}{floor}層{steps}歩プレイ中"),
                                             {{"name", tr("タガネ")}, {"floor", 2}, {"steps", 3}});
    // With used set, the list covers three cases: a save at home, a save in the middle of a run
    // with a hero and floor, and an empty slot. Both branches give three slots, which matches the
    // 3 the callers pass.
    return {{{"03:25", tr("ホームで準備中")}}, {{"100:08", playing, "ch_0001", 2}}, {}};
}

tutorial::TutorialLessons guide()
{
    return tutorial::TutorialLessons::load(app().data);
}

HomeView& home(SamplePage& page, HomeState state)
{
    HomeView& view = page.add<HomeView>(std::move(state));
    // Gives the seven buttons a handler that does nothing, so a press leads nowhere on a sample
    // page.
    for (Signal<>* signal :
         {&view.sortie_pressed, &view.shop_pressed, &view.prepare_pressed, &view.records_pressed,
          &view.codex_pressed, &view.charms_pressed, &view.tutorial_pressed})
        signal->connect([] {});
    page.has_no_way_out();
    return view;
}

const Samples HOME = {
    {"splash",
     [](SamplePage& page) {
         page.add<SplashView>();
         page.has_no_way_out();
     }},
    {"title",
     [](SamplePage& page) {
         page.add<TitleView>();
         page.has_no_way_out();
     }},
    {"credits", [](SamplePage& page) { page.add<CreditsView>().open(); }},
    {"opening",
     [](SamplePage& page) {
         // front() needs at least one opening lesson in the data. The vector takes a copy of it,
         // so nothing refers to the temporary guide afterwards.
         page.add<OpeningView>(std::vector{guide().opening().front()}, NAVI);
         page.has_no_way_out();
     }},
    {"slots",
     [](SamplePage& page) {
         page.leaves_by(page.add<SaveSelectView>(slots(true), 3).back_pressed);
     }},
    {"slots_empty",
     [](SamplePage& page) {
         page.leaves_by(page.add<SaveSelectView>(slots(false), 3).back_pressed);
     }},
    {"slots_delete",
     [](SamplePage& page) {
         SaveSelectView& view = page.add<SaveSelectView>(slots(true), 3);
         page.leaves_by(view.back_pressed);
         view.after(.1, [&view] { view.open_confirm(1); });
     }},
    {"home",
     [](SamplePage& page) {
         home(page, {.charms = 12,
                     .max_charms = 100,
                     .shop_money = 1280,
                     .invitation = guide().home_prompt(
                         profile::PlayerProfile(std::make_shared<charm::CharmDefs>(), "")),
                     .navi_picture = NAVI});
     }},
    {"home_resume",
     [](SamplePage& page) {
         // 120 charms against a maximum of 100 shows the count above its limit, next to a very
         // small sum of money.
         HomeView& view = home(page, {.resume_text = format(tr("%s・地図%d枚目"), tr("タガネ"), 2),
                                      .charms = 120,
                                      .max_charms = 100,
                                      .shop_money = 5,
                                      .community_url = "https://example.com"});
         view.after(.1, [&view] { view.show_notice(tr("チュートリアル完了!")); });
     }},
};

} // namespace
