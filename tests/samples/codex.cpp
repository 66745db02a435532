#include "profile/profile_data.h"
#include "samples/samples.h"
#include "ui/app.h"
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
    for (const char* event : {"firefly_seller", "boon_moth", "old_lamp", "two_moles"})
        find(profile->events_found, event);
    if (step == 1)
        for (const std::string& id : profile->cards_found)
            profile->add_card(id, 1 + int(id.back()) % 3);
    return profile;
}

CodexView& codex(SamplePage& page, CodexView::Tab tab, int step)
{
    const auto data = profile::ProfileData::load(run::RunData::load(app().data));
    const auto profile = player(*data, step);
    page.mark("profile", profile); // lives as long as the page
    CodexView& view = page.add<CodexView>(data, *profile, tab);
    page.leaves_by(view.back_pressed);
    if (step == 1)
        view.practice_pressed.connect([](const CodexView::Enemy&) {});
    return view;
}

using enum CodexView::Tab;

const Samples CODEX = {
    {"codex_cards_empty", [](SamplePage& page) { codex(page, CARDS, 0); }},
    {"codex_cards", [](SamplePage& page) { codex(page, CARDS, 3); }},
    {"codex_cards_full", [](SamplePage& page) { codex(page, CARDS, 1); }},
    {"codex_cards_search",
     [](SamplePage& page) {
         CodexView& view = codex(page, CARDS, 1);
         view.after(.1, [&view] { view.search("ATK"); });
     }},
    {"codex_relics", [](SamplePage& page) { codex(page, RELICS, 2); }},
    {"codex_marks", [](SamplePage& page) { codex(page, MARKS, 1); }},
    {"codex_events", [](SamplePage& page) { codex(page, EVENTS, 2); }},
    {"codex_enemies", [](SamplePage& page) { codex(page, ENEMIES, 2); }},
    {"codex_enemies_full", [](SamplePage& page) { codex(page, ENEMIES, 1); }},
    {"codex_enemy",
     [](SamplePage& page) {
         CodexView& view = codex(page, ENEMIES, 1);
         view.after(.1, [&view] { view.open_enemy(9); });
     }},
    {"codex_relic",
     [](SamplePage& page) {
         CodexView& view = codex(page, RELICS, 1);
         view.after(.1, [&view] { view.open_item(4); });
     }},
};

} // namespace
