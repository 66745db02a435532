/*
 * Plays random battles on several threads and compares three sessions after every command. One
 * runs live, one is overwritten from it before each command, and one only gets the same commands
 * from the start. Events, states and the board are checked, and the first problem ends that
 * battle. At the end the commands are replayed into a fresh session. Threads share the fault
 * count, the command count and the kinds of events seen, and any fault makes the exit status 1.
 */
#include "battle/preview.h"
#include "players/options.h"
#include "players/random_battle.h"
#include "players/side_by_side.h"
#include "players/wild_effects.h"
#include "players/wild_enemies.h"

#include "base/format.h"
#include "base/log.h"

#include <array>
#include <atomic>
#include <cstdio>
#include <cstdlib>
#include <mutex>
#include <nlohmann/json.hpp>
#include <string>
#include <thread>

namespace {

using namespace battle;
using namespace players;

constexpr const char* USAGE = R"(
Plays battles by random legal commands. After every command the live battle, a copy of it and a
second battle that was given the same commands must agree in all that happened.

    battle_soak [--battles N] [--seed N]
)";

std::mutex output;
std::atomic<int> faults = 0;
std::atomic<int> commands = 0;
// Atomic, as battles on different threads may mark the same kind at once.
std::array<std::atomic<bool>, std::size(EVENT_NAMES)> seen; // kinds of events

void fault(uint32_t seed, const std::string& text)
{
    const std::lock_guard lock(output);
    // Every fault is counted, but only the first 20 are printed.
    if (++faults <= 20)
        std::printf("seed %u: %s\n", seed, text.c_str());
}

// Rules that hold between two commands: each unit stands once, where it says it stands, alive and
// within its maximum HP, and the hand keeps its limit. An empty text means that all is well.
std::string check_board(const BattleSession& session)
{
    const BattleState& state = session.state();
    UnitList seen;
    for (const int row : {ROW_ENEMY_STANDBY, ROW_ENEMY_FIELD, ROW_PLAYER_FIELD})
        for (int column = 0; column < session.plan().columns; ++column) {
            const UnitId id = state.row(row)[size_t(column)];
            if (id == NO_UNIT)
                continue;
            const BattleUnit& unit = state.units[id];
            if (seen.contains(id))
                return format("unit %d stands twice", id);
            seen.push_back(id);
            if (unit.row != row || unit.column != column)
                return format("unit %d stands at %d,%d and says %d,%d", id, row, column, unit.row,
                              unit.column);
            // Once the battle is finished, a dead unit may remain on the board.
            if (!state.finished && (!unit.alive || unit.current_hp <= 0))
                return format("unit %d (%s) was left dead on the board", id, unit.card->id);
            if (unit.current_hp > unit.max_hp)
                return format("unit %d (%s) has %d of %d HP", id, unit.card->id, unit.current_hp,
                              unit.max_hp);
        }
    if (state.hand.size() > session.plan().balance.hand_max)
        return "the hand is too full";
    return "";
}

// Looks only at events from `first_event` on, since the earlier ones were compared after earlier
// commands. The digests then catch a difference in state that no event shows.
std::string compare(const char* who, const BattleSession& live, const BattleSession& other,
                    int first_event)
{
    const std::span<const Event> events = live.log().from(first_event);
    const std::span<const Event> others = other.log().from(first_event);
    for (size_t i = 0; i < events.size() && i < others.size(); ++i)
        if (!same_event(live.log(), events[i], other.log(), others[i]))
            return format("%s differs: %s / %s", who, describe(live.log(), events[i]),
                          describe(other.log(), others[i]));
    // The loop stops at the shorter list, so extra events on one side show up only here.
    if (events.size() != others.size())
        return format("%s has %d events, not %d", who, others.size(), events.size());
    if (digest(live.state()) != digest(other.state()))
        return format("%s ends in another state", who);
    return "";
}

void play(const std::shared_ptr<const BattleData>& data, uint32_t seed, bool wild)
{
    // A copy of the setup, so the wild additions stay within this battle.
    const auto setup = std::make_shared<BattleSetup>(*random_setup(data, seed));
    if (wild)
        add_wild_effects(*setup, *data, seed);
    if (seed % 2 == 0)
        add_wild_enemy(*setup, *data, seed);
    const std::unique_ptr<BattleSession> live = BattleSession::create(setup);
    const std::unique_ptr<BattleSession> twin = BattleSession::create(setup);
    const std::unique_ptr<BattleSession> copy = live->clone();
    RandomPolicy policy(seed);
    while (!live->is_finished()) {
        const BattleCommand command = policy(*live);
        const std::string what = format("turn %d, command %d %s: ", live->state().turn,
                                        live->command_count(), write_compact(command.to_json()));
        // Copying anew before each command tests copy_from() in every position. The twin is never
        // copied, so it shows whether the commands alone lead to the same battle.
        copy->copy_from(*live);
        // Has to be read before the submit, or the new events would be left out of the comparison.
        const int first_event = live->event_count();
        if (!live->submit(command).ok() || !copy->submit(command).ok() ||
            !twin->submit(command).ok())
            return fault(seed, what + "a legal command was refused");
        ++commands;
        for (const std::string& problem :
             {compare("the copy", *live, *copy, first_event),
              compare("the replay", *live, *twin, first_event), check_board(*live)})
            if (!problem.empty())
                return fault(seed, what + problem);
    }
    // Reached only by a battle without a fault, since the loop above returns at the first one.
    for (const Event& event : live->log().from(0))
        seen[size_t(event.type)] = true;
    // Unlike the twin, this one gets the commands in the form of command_dicts().
    const std::unique_ptr<BattleSession> saved = BattleSession::create(setup);
    if (!saved->replay_commands(live->command_dicts()) ||
        digest(saved->state()) != digest(live->state()))
        fault(seed, "the saved commands do not replay");
}

} // namespace

int main(int count, char** arguments)
{
    int battles = 100;
    uint32_t seed = 1;
    read_options(count, arguments, USAGE, {{"--battles", &battles}, {"--seed", &seed}});
    const std::shared_ptr<const BattleData> data = BattleData::load();
    const std::shared_ptr<const BattleData> wild_data = data_with_wild_effects(*data, seed);
    // Each line that is logged from here on counts as a fault. It can't be tied to a battle, so it
    // appears under seed 0.
    base::set_log_sink([](base::LogLevel, const std::string& line) { fault(0, line); });

    const int threads = std::max(1, int(std::thread::hardware_concurrency()));
    side_by_side(battles, threads, [&](int battle) {
        // Every third battle has wild effects, while play() adds a wild enemy for even seeds.
        // Starting from seed 1, battle 3 has seed 4 and gets both.
        const bool wild = battle % 3 == 0;
        play(wild ? wild_data : data, seed + uint32_t(battle), wild);
    });
    // Kinds that never came up are listed for information and don't change the exit status.
    for (size_t kind = 0; kind < seen.size(); ++kind)
        if (!seen[kind])
            std::printf("never seen: %s\n", std::string(EVENT_NAMES[kind]).c_str());
    std::printf("battle_soak: battles %d commands %d faults %d\n", battles, commands.load(),
                faults.load());
    return faults == 0 ? 0 : 1;
}
