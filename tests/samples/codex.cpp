/*
 * Builds sample pages for the codex and for practice, from an invented player instead of a saved
 * one. The step given to player says how much has been found, and the same step always gives the
 * same profile for the same data. codex and practice build that profile, let the page hold what
 * the view only refers to, and add the view. Samples that need a search or an opened entry act on
 * the view shortly afterwards. The practice battle needs no profile, only a deck and an enemy.
 */
#include "profile/profile_data.h"
#include "samples/samples.h"
#include "tutorial/practice_decks.h"
#include "ui/app.h"
#include "ui/game/practice_screen.h"
#include "ui/guide/practice_deck_editor.h"
#include "ui/guide/practice_deck_select.h"
#include "ui/guide/practice_overlay.h"
#include "ui/records/codex_view.h"

using namespace kit;
using namespace ui;

namespace {

/// Has found each `step`-th thing; 0: none.
std::shared_ptr<profile::PlayerProfile> player(const profile::ProfileData& data, int step)
{
    const auto profile = std::make_shared<profile::PlayerProfile>(data.charms);
    int at = 0;
    const auto find = [&](profile::Texts& list, const std::string& id) {
        // The count runs on from list to list: with a step of 3 and 10 cards, the relics begin at
        // 10, so the third relic, at 12, is the first one found. The step is tested first because
        // a remainder by 0 is undefined.
        if (step && at++ % step == 0)
            list.push_back(id);
    };
    for (const battle::CardDef* card : data.cards().cards())
        find(profile->cards_found, card->id);
    for (const battle::RelicDef* relic : data.cards().relics().all())
        find(profile->relics_found, relic->id);
    for (const battle::MarkDef& mark : data.battle().marks.all_defs())
        find(profile->abilities_found, mark.id);
    for (const battle::EnemyDef* enemy : data.cards().enemies().all())
        find(profile->enemies_found, enemy->id);
    for (const run::EventDef* event : collection::Codex(*data.run, *profile).events())
        find(profile->events_found, event->id);
    // Gives 1 to 3 copies by the last character of the id, so the numbers vary but stay the same
    // each time. For an id ending in 7 the character code is 55, 55 % 3 is 1, and the card comes
    // twice.
    if (step)
        for (const std::string& id : profile->cards_found)
            profile->add_card(id, 1 + int(id.back()) % 3);
    return profile;
}

// Returns the view, which belongs to the page, so that a sample can go on to search it or open an
// entry.
CodexView& codex(SamplePage& page, CodexView::Tab tab, int step)
{
    const auto data = profile::ProfileData::load(run::RunData::load(app().data));
    const auto profile = player(*data, step);
    page.mark("profile", profile); // lives as long as the page
    CodexView& view = page.add<CodexView>(data, *profile, tab);
    page.leaves_by(view.back_pressed);
    // The listener does nothing, so a press on practice starts no battle from the sample.
    if (step == 1)
        view.practice_pressed.connect([](const CodexView::Enemy&) {});
    return view;
}

/// Two decks, the second too small.
template <class View> void practice(SamplePage& page, int step)
{
    const auto data = profile::ProfileData::load(run::RunData::load(app().data));
    const auto profile = player(*data, step);
    // These views get the cards and the profile as plain references, so the page has to hold both.
    // codex passes its data on as a shared pointer and marks the profile alone.
    page.mark("data", data);
    page.mark("profile", profile);
    for (const int size : {24, 4}) {
        profile::PracticeDeck* deck =
            tutorial::PracticeDecks::create(*profile, data->cards(), "ch_0001");
        // Goes through the pool once and stops adding at size. A pool with too few cards leaves
        // the deck shorter than asked.
        for (const std::string& id : tutorial::PracticeDecks::pool(
                 *profile, data->cards(),
                 tutorial::PracticeDecks::class_of(data->cards(), deck->character)))
            if (int(deck->cards.size()) < size)
                deck->cards.push_back(id);
    }
    // Has to be decided at compile time, as the constructors differ: the editor opens one deck by
    // its id, the other view takes an enemy. pd_1 must be an id that create has given out above.
    if constexpr (std::is_same_v<View, PracticeDeckEditor>)
        page.add<View>(data->cards(), *profile, "pd_1");
    else
        page.add<View>(data->cards(), *profile, *data->cards().enemies().all().front());
}

void practice_battle(SamplePage& page)
{
    const profile::PracticeDeck deck{.character = "ch_0001", .cards = profile::Texts(12, "c_0007")};
    const battle::EnemyDef* enemy = app().data->cards.enemies().all().front();
    BattleScreen::Stage stage;
    stage.setup = tutorial::PracticeDecks::make_setup(app().data, deck, {.enemy = enemy}, "", 7);
    stage.character_id = deck.character;
    // The stage is moved into the screen, so it must be complete by now.
    page.add<PracticeScreen>(std::move(stage));
    page.has_no_way_out();
}

using enum CodexView::Tab;

// Step 0 shows a view with nothing found and step 1 with everything. The steps 2 and 3 leave gaps,
// so found and unknown entries stand side by side.
const Samples CODEX = {
    {"codex_cards_empty", [](SamplePage& page) { codex(page, CARDS, 0); }},
    {"codex_cards", [](SamplePage& page) { codex(page, CARDS, 3); }},
    {"codex_cards_full", [](SamplePage& page) { codex(page, CARDS, 1); }},
    {"codex_cards_search",
     [](SamplePage& page) {
         CodexView& view = codex(page, CARDS, 1);
         // Waits until the sample function has returned and the view is on the page. The reference
         // is still good then, because the page owns the view and the view runs the call.
         view.after(.1, [&view] { view.search("ATK"); });
     }},
    {"codex_cards_none",
     [](SamplePage& page) {
         CodexView& view = codex(page, CARDS, 1);
         view.after(.1, [&view] { view.search("?"); });
     }},
    {"codex_relics_empty", [](SamplePage& page) { codex(page, RELICS, 0); }},
    {"codex_relics_full", [](SamplePage& page) { codex(page, RELICS, 1); }},
    {"codex_marks_empty", [](SamplePage& page) { codex(page, MARKS, 0); }},
    {"codex_marks_full", [](SamplePage& page) { codex(page, MARKS, 1); }},
    {"codex_events_empty", [](SamplePage& page) { codex(page, EVENTS, 0); }},
    {"codex_events_full", [](SamplePage& page) { codex(page, EVENTS, 1); }},
    {"codex_enemies_empty", [](SamplePage& page) { codex(page, ENEMIES, 0); }},
    {"codex_relics", [](SamplePage& page) { codex(page, RELICS, 2); }},
    {"codex_marks", [](SamplePage& page) { codex(page, MARKS, 2); }},
    {"codex_events", [](SamplePage& page) { codex(page, EVENTS, 2); }},
    {"codex_enemies", [](SamplePage& page) { codex(page, ENEMIES, 2); }},
    {"codex_enemies_full", [](SamplePage& page) { codex(page, ENEMIES, 1); }},
    {"codex_enemy",
     [](SamplePage& page) {
         CodexView& view = codex(page, ENEMIES, 1);
         // With step 1 each enemy has been found, so the entry opened is a known one wherever it
         // stands in the list.
         view.after(.1, [&view] { view.open_enemy(9); });
     }},
    {"codex_relic",
     [](SamplePage& page) {
         CodexView& view = codex(page, RELICS, 1);
         view.after(.1, [&view] { view.open_item(4); });
     }},
    {"practice_decks", [](SamplePage& page) { practice<PracticeDeckSelect>(page, 1); }},
    {"practice_editor_full", [](SamplePage& page) { practice<PracticeDeckEditor>(page, 1); }},
    {"practice_editor", [](SamplePage& page) { practice<PracticeDeckEditor>(page, 3); }},
    {"practice_editor_none", [](SamplePage& page) { practice<PracticeDeckEditor>(page, 0); }},
    {"practice_battle", practice_battle, 9},
    {"practice_end",
     [](SamplePage& page) {
         page.add<PracticeOverlay>().show_result(true);
         page.has_no_way_out();
     }},
};

} // namespace
