// Plays random runs without a window. Each is broken off at every save and played on with the same
// answers: the next save must be the same. run_soak [--runs N] [--seed N]

#include "random_battle.h"
#include "run/map_scenes.h"
#include "run/run_save.h"
#include "run/run_session.h"

#include <cstdio>
#include <cstring>
#include <map>
#include <nlohmann/json.hpp>

using namespace run;

namespace {

struct Step {
    std::vector<Pick> picks;
    uint64_t battle = 0; // seed of its player
};

std::vector<Pick> random_picks(const Moment& moment, base::Random& random)
{
    std::vector<Pick> picks;
    std::vector<Option> options = moment.options;
    const int wanted =
        moment.may_decline && random.chance(20) ? 0 : random.range(moment.least, moment.most);
    int purse = moment.purse - moment.fee;
    while (int(picks.size()) < wanted && !options.empty()) {
        const int i = random.range(0, int(options.size()) - 1);
        if (options[size_t(i)].price <= purse) {
            purse -= options[size_t(i)].price;
            picks.push_back(options[size_t(i)].pick);
        }
        options.erase(options.begin() + i);
    }
    return picks;
}

void take(RunSession& run, const Step& step)
{
    Answer answer{.picks = step.picks};
    std::unique_ptr<battle::BattleSession> battle;
    if (const auto* due = run.now().as<BattleDue>()) {
        battle = battle::BattleSession::create(due->setup);
        RandomPolicy policy(step.battle);
        while (!battle->is_finished())
            battle->submit(policy(*battle));
        answer.battle = battle.get();
    }
    if (const AnswerError error = run.answer(answer); error != AnswerError::NONE) {
        std::printf("%s refuses an answer: %d\n", run.now().scene.type().name(), int(error));
        std::exit(1);
    }
}

struct Save {
    std::shared_ptr<const Json> document;
    size_t step = 0; // how many answers came before it
};

} // namespace

int main(int count, char** arguments)
{
    int runs = 200, seed = 1;
    for (int i = 1; i + 1 < count; i += 2)
        (std::strcmp(arguments[i], "--runs") == 0 ? runs : seed) = std::atoi(arguments[i + 1]);
    const auto data = RunData::load(battle::BattleData::load());
    std::map<std::string, int> seen;
    int answers = 0, resumed = 0, cleared = 0;
    for (int i = 0; i < runs; ++i) {
        base::repeat_chance(uint64_t(seed + i));
        base::Random random(uint64_t(seed + i));
        std::vector<Step> steps;
        std::vector<Save> saves;
        const RunStart start{.character_id = "ch_0001"};
        const auto run = RunSession::create(data, start, [&](const Json& document) {
            saves.push_back({std::make_shared<const Json>(document), steps.size()});
        });
        while (!run->over()) {
            ++seen[run->now().scene.type().name()];
            steps.push_back({random_picks(run->now(), random), random.next()});
            take(*run, steps.back());
        }
        answers += int(steps.size());
        cleared += run->core().end->cleared;
        for (size_t s = 0; s + 1 < saves.size(); ++s) {
            std::vector<Json> again;
            const auto other =
                RunSession::resume(data, start, *saves[s].document,
                                   [&](const Json& document) { again.push_back(document); });
            // A save point that a flow begins with is written again.
            const bool repeats = !again.empty() && again[0] == *saves[s].document;
            if (get_text(*saves[s + 1].document, "phase") !=
                RunSave::PHASE_NODE) // a new node has a fresh seed
                for (size_t step = saves[s].step; again.size() < 1u + repeats && !other->over();
                     ++step) {
                    if (!steps[step].picks.empty() && steps[step].picks[0].act == Act::REENTER)
                        break; // a shop is not saved
                    take(*other, steps[step]);
                }
            if (again.size() > size_t(repeats) && again[repeats] != *saves[s + 1].document &&
                get_text(again[repeats], "phase") != RunSave::PHASE_NODE) {
                std::printf("run %d, save %zu: another run after resuming\n%s\n%s\n%s\n", i, s,
                            write_compact(*saves[s].document).c_str(),
                            write_compact(*saves[s + 1].document).c_str(),
                            write_compact(again[repeats]).c_str());
                return 1;
            }
            if (s % 2)
                other->give_up();
            ++resumed;
        }
    }
    std::printf("%d runs, %d cleared, %d answers, %d resumed\n", runs, cleared, answers, resumed);
    for (const auto& [scene, times] : seen)
        std::printf("  %s: %d\n", scene.c_str(), times);
}
