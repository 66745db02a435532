// Measures the rules on one core, then whole battles on all cores.

#include "battle/preview.h"
#include "players/random_battle.h"

#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <thread>

namespace {

using namespace battle;

double now()
{
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch())
        .count();
}

/// Seconds spent in something, and how often it was done.
struct Meter {
    double seconds = 0.0;
    int count = 0;

    // The clock is read once around all repeats, so its own cost is shared among them. 20 repeats
    // that take 10 µs together raise count by 20, and micros() gives 0.5.
    template <class Work> void measure(Work work, int repeats = 1)
    {
        const double start = now();
        for (int i = 0; i < repeats; ++i)
            work();
        seconds += now() - start;
        count += repeats;
    }
    double micros() const { return count == 0 ? 0.0 : seconds * 1e6 / count; }
};

struct Recorded {
    std::shared_ptr<const BattleSetup> setup;
    std::vector<BattleCommand> commands;
};

// Seeds come from the index alone: battle 0 has setup seed 1 and policy seed 0. A battle for which
// run_with_policy() gives no session is left out, so the list can be shorter than `battles`.
std::vector<Recorded> record(const std::shared_ptr<const BattleData>& data, int battles)
{
    std::vector<Recorded> recorded;
    for (int i = 0; i < battles; ++i) {
        const std::shared_ptr<const BattleSetup> setup =
            players::random_setup(data, uint32_t(i) + 1);
        if (const std::unique_ptr<BattleSession> session =
                run_with_policy(setup, players::RandomPolicy(uint64_t(i))))
            recorded.push_back({setup, session->commands()});
    }
    return recorded;
}

// Replays the recorded commands, so the policy's choices cost nothing here, while creating each
// session does count. 200 battles repeated 3 times in 0.5 s give 1200.
double battles_per_second(const std::vector<Recorded>& recorded, int repeats)
{
    const double start = now();
    for (int i = 0; i < repeats; ++i)
        for (const Recorded& battle : recorded) {
            const std::unique_ptr<BattleSession> session = BattleSession::create(battle.setup);
            for (const BattleCommand& command : battle.commands)
                session->submit(command);
        }
    return double(recorded.size()) * repeats / (now() - start);
}

} // namespace

int main(int argc, char** argv)
{
    const int battles = argc > 1 ? std::atoi(argv[1]) : 200;
    const std::shared_ptr<const BattleData> data = BattleData::load();
    const std::vector<Recorded> recorded = record(data, battles);

    Meter clone, command, turn, preview, outlook;
    BattlePreview previews;
    for (const Recorded& battle : recorded) {
        const std::unique_ptr<BattleSession> session = BattleSession::create(battle.setup);
        // Made once and outside the meter: clone_us is the cost of copy_from() into a session that
        // already exists.
        const std::unique_ptr<BattleSession> copy = session->clone();
        for (const BattleCommand& next : battle.commands) {
            clone.measure([&] { copy->copy_from(*session); }, 20);
            outlook.measure([&] { previews.end_turn_outlook(*session); });
            // Must come before submit(), which moves the session past the state in which this
            // command was recorded.
            if (next.kind == CommandKind::PLAY_CARD)
                preview.measure([&] { previews.preview_command(*session, next, 3); });
            (next.kind == CommandKind::END_STANDBY ? turn : command).measure([&] {
                // Run once only, as it changes the session. END_STANDBY counts as a turn, all else
                // as a command.
                session->submit(next);
            });
        }
    }

    const double alone = battles_per_second(recorded, 3);
    // hardware_concurrency() may return 0 when the number is unknown.
    const unsigned cores = std::max(1u, std::thread::hardware_concurrency());
    // Sized before the threads start, so each writes to its own slot and nothing is reallocated
    // under them.
    std::vector<double> rates(cores);
    std::vector<std::thread> threads;
    for (unsigned i = 0; i < cores; ++i)
        threads.emplace_back([&, i] { rates[i] = battles_per_second(recorded, 3); });
    double together = 0.0;
    for (unsigned i = 0; i < cores; ++i) {
        // A rate may be read only after its thread has ended.
        threads[i].join();
        together += rates[i];
    }
    // The last figure is the gain from all threads: four at 900 battles a second against 1000
    // alone print 3.6.
    std::printf("battle_bench: battles_per_s %.0f clone_us %.2f command_us %.2f turn_us %.2f "
                "preview_us %.2f outlook_us %.2f threads %.1f\n",
                alone, clone.micros(), command.micros(), turn.micros(), preview.micros(),
                outlook.micros(), together / alone);
}
