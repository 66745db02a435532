/*
 * Shows what follows a finished run: the summary, the charms revealed, the result and the card
 * offers. An ended run, won or lost, is added to the page, and its data, profile and closing are
 * converted into the options each view takes. Some samples leave the animation running, while
 * others use timers to skip ahead or make a choice. The run belongs to the page, so the timers may
 * still use it after the page function has returned.
 */
#include "samples/ended_run.h"
#include "samples/samples.h"
#include "ui/card/revealed_charms.h"

using namespace kit;
using namespace ui;

namespace {

void summary(SamplePage& page, bool at_once, bool won = true)
{
    const EndedRun& run = page.add<EndedRun>(won);
    RunSummaryView& view = page.add<RunSummaryView>(summary_of(run.data, run.profile, run.closing));
    page.leaves_by(view.closed);
    // Presses the view's own button by name instead of calling the view, and needs a button called
    // "next" to exist by then.
    if (at_once)
        view.after(.1, [&page] { page.find<Button>("next")->press(); });
}

void reveal(SamplePage& page, bool at_once)
{
    const EndedRun& run = page.add<EndedRun>();
    GachaResultView& view = page.add<GachaResultView>(GachaResultView::Options{
        .charms = revealed_charms(run.profile.charms, *run.data->charms, run.data->rewards)});
    // Without this the cards are left turning over on their own.
    if (at_once)
        view.after(.2, [&view] { view.skip(); });
    page.has_no_way_out();
}

const Samples RECORDS = {
    {"summary_rolling", [](SamplePage& page) { summary(page, false); }, .6},
    {"summary", [](SamplePage& page) { summary(page, true); }},
    {"summary_lost", [](SamplePage& page) { summary(page, true, false); }},
    {"charms_turning", [](SamplePage& page) { reveal(page, false); }, .8},
    {"charms_choice", [](SamplePage& page) { reveal(page, true); }},
    {"run_result",
     [](SamplePage& page) {
         const EndedRun& run = page.add<EndedRun>();
         page.add<RunResultView>(result_of(run.data, run.profile, run.closing));
         page.has_no_way_out();
     }},
    {"run_result_lost",
     [](SamplePage& page) {
         const EndedRun& run = page.add<EndedRun>(false);
         page.add<RunResultView>(result_of(run.data, run.profile, run.closing));
         page.has_no_way_out();
     }},
    {"run_result_choice",
     [](SamplePage& page) {
         const EndedRun& run = page.add<EndedRun>();
         page.add<RunResultView>(result_of(run.data, run.profile, run.closing));
         // The reveal is skipped at .3 and the choice made at .5; the order matters, as the second
         // step works on the view in its skipped state. The run must have at least two drops,
         // because drops[1] is read.
         page.after(.3, [&page] { page.find<GachaResultView>("reveal")->skip(); });
         page.after(.5, [&page, &run] {
             page.find<GachaResultView>("reveal")->toggle_keep(run.closing.payment.drops[1].uid);
         });
         page.has_no_way_out();
     }},
    {"run_result_lost_late",
     [](SamplePage& page) {
         const EndedRun& run = page.add<EndedRun>();
         // The run is constant, so its closing is copied and the copy is changed; outcome refers
         // into that copy, which is what result_of() receives below.
         profile::RunClosing closing = run.closing;
         run::RunOutcome& outcome = closing.outcome;
         // Replaces the whole outcome, keeping only the hero, whose id is read before the
         // assignment. The contract fields have to be set after this line or they would be lost.
         outcome = run::RunOutcome::make(outcome.character_id, false, 1, 3, 11, 14);
         outcome.contract_ids = {"", ""};
         outcome.contract_danger = 5, outcome.contract_rate = 1.25;
         RunResultView::Options result = result_of(run.data, run.profile, closing);
         result.sold_overflow = 2;
         // Repeats the first charm to get one more entry; the list must not be empty.
         result.charms.push_back(result.charms.front());
         page.add<RunResultView>(std::move(result));
         page.has_no_way_out();
     }},
    {"card_offers",
     [](SamplePage& page) {
         const EndedRun& run = page.add<EndedRun>();
         std::vector<CardRewardView::Offer> offers =
             result_of(run.data, run.profile, run.closing).offers;
         // Taken before the offers are moved into the view, after which the local list can no
         // longer be read. The pointer itself stays good, since it points to the card's definition
         // and not into the list.
         const battle::CardDef* card = offers.front().choices.back();
         CardRewardView& view =
             page.add<CardRewardView>(std::move(offers), holdings_of(run.profile));
         view.after(.3, [&view, card] { view.select(*card); });
         page.has_no_way_out();
     }},
};

} // namespace
