// One profile plays run after run, sensibly enough to be paid for most of them. All that it owns
// has to add up. profile_soak [--runs N] [--seed N]

#include "base/resources.h"
#include "players/beginner.h"
#include "players/career.h"
#include "players/own_folder.h"
#include "players/road_policy.h"
#include "profile/profile_data.h"

#include <cstring>

int main(int count, char** arguments)
{
    int runs = 100, seed = 1;
    for (int i = 1; i + 1 < count; i += 2)
        (std::strcmp(arguments[i], "--runs") == 0 ? runs : seed) = std::atoi(arguments[i + 1]);
#ifdef __EMSCRIPTEN__ // in node, which stands in the tree; a page has its data on top
    base::set_resource_root(".");
#endif
    base::repeat_chance(uint64_t(seed));
    const players::OwnFolder folder;
    const auto data = profile::ProfileData::load(run::RunData::load(battle::BattleData::load()));

    players::Career career(*data, uint64_t(seed));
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
    return !good;
}
