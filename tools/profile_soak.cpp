/*
 * Sends one career through run after run, with a beginner fighting the battles, and stops as soon
 * as a homecoming returns false. For each run the career gets ready, sets out, keeps the documents
 * that the session hands over and comes home, in that order. It is the same object throughout, so
 * the next run builds on what the last one left.
 */
#include "base/resources.h"
#include "players/beginner.h"
#include "players/career.h"
#include "players/options.h"
#include "players/own_folder.h"
#include "players/road_policy.h"
#include "profile/profile_data.h"

constexpr const char* USAGE = R"(
One profile plays run after run, sensibly enough to be paid for most of them. All that it owns has
to add up.

    profile_soak [--runs N] [--seed N]
)";

int main(int count, char** arguments)
{
    int runs = 100;
    uint32_t seed = 1;
    players::read_options(count, arguments, USAGE, {{"--runs", &runs}, {"--seed", &seed}});
#ifdef __EMSCRIPTEN__ // in node, which stands in the tree; a page has its data on top
    base::set_resource_root(".");
#endif
    // Seeds chance before the career and the runs exist, so that they can be repeated.
    base::repeat_chance(seed);
    const players::OwnFolder folder;
    const auto data = profile::ProfileData::load(run::RunData::load(battle::BattleData::load()));

    players::Career career(*data, seed);
    bool good = true;
    for (int i = 0; i < runs && good; i++) {
        career.get_ready();
        const auto run = run::RunSession::create(
            data->run, career.set_out(), [&](const Json& document) { career.keep(document); });
        players::Traveller traveller;
        while (!run->over())
            traveller.take_step(*run, [](battle::BattleSession& battle, const run::BattleDue&) {
                players::Beginner player;
                while (!battle.is_finished())
                    player.play_turn(battle);
            });
        good = career.come_home(run->core());
    }
    career.report();
    // The exit code is 0 when each homecoming was good, and also when there were no runs.
    return !good;
}
