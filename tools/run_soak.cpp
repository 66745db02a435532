/*
 * Plays whole runs with random answers, keeping every answer and every save document as it goes.
 * When a run is over, each save but the last is resumed and fed the recorded answers until the
 * next save appears, and the two documents are compared. The answers and saves belong to one run
 * and are cleared by the next, while the counters and the largest save of each phase last until
 * the end. Only after the last run are those largest saves spoiled one value at a time, loaded and
 * played a few steps on. Any fault makes the program exit with 1.
 */
#include "players/career.h"
#include "players/options.h"
#include "players/own_folder.h"
#include "players/random_battle.h"
#include "profile/profile_data.h"
#include "run/map/god_floor.h"
#include "run/rewards/battle_scenes.h"
#include "run/rules/run_figures.h"
#include "run/run_session.h"
#include "run/state/run_save.h"

#include <map>
#include <nlohmann/json.hpp>
#include <set>

using namespace run;

namespace {

constexpr const char* USAGE = R"(
One profile plays whole runs without a window, with random answers. At every save the run is loaded
again and given the same answers: its next save must be the same. Damaged saves must do no harm, and
what the profile owns has to add up.

    run_soak [--runs N] [--seed N]
)";

/// A random player reaches the gods only with this.
constexpr const char* MIGHT = R"({
    "stat_bonus": {"max_hp": 400, "initial_ap": 6},
    "effects": [{"trigger": "on_turn_start", "target": "enemy_hero", "action": "damage", "params": {"value": 12}}]
})";

std::shared_ptr<const profile::ProfileData> data_with_might()
{
    const auto data = std::make_shared<profile::ProfileData>(
        *profile::ProfileData::load(RunData::load(battle::BattleData::load())));
    // The charm list is shared and const, so the new charm goes into a copy, which then takes the
    // place of the list in the copied profile data.
    const auto charms = std::make_shared<charm::CharmDefs>(*data->charms);
    charms->effects.push_back({.id = "might",
                               .relics = {battle::read_relic(*parse(MIGHT), data->battle())},
                               .points = {0}});
    data->charms = charms;
    return data;
}

struct Step {
    Scene scene;
    std::vector<Pick> picks;
    int seed = 0; // of all that is drawn anew, and of a battle's player
};
struct Save {
    std::shared_ptr<const Json> document;
    // Also the index in steps_ of the first answer to give after loading this save.
    size_t step = 0; // how many answers came before it
};

// Draws options without putting them back and keeps those the purse still covers. With a purse of
// 100, a fee of 20 and options at 50 and 60, either one leaves too little of the 80 for the other,
// so one pick comes back even if two were wanted.
std::vector<Pick> random_picks(const Moment& moment, base::Random& random)
{
    std::vector<Pick> picks;
    std::vector<Option> options = moment.options;
    if (moment.may_decline && random.chance(20))
        return picks;
    const int wanted = random.range(moment.least, moment.most);
    int64_t purse = int64_t{moment.purse} - moment.fee;
    while (int(picks.size()) < wanted && !options.empty()) {
        const int i = random.range(0, int(options.size()) - 1);
        if (options[size_t(i)].price <= purse) {
            purse -= options[size_t(i)].price;
            picks.push_back(options[size_t(i)].pick);
        }
        // Erased whether taken or too dear, so no option is picked twice and the loop ends when
        // the list is empty.
        options.erase(options.begin() + i);
    }
    // Too few affordable options turn into declining where that is allowed; otherwise the short
    // list is returned as it is.
    if (int(picks.size()) < moment.least && moment.may_decline)
        picks.clear();
    return picks;
}

class Soak {
public:
    Soak(std::shared_ptr<const profile::ProfileData> all, uint32_t seed)
        : all_(std::move(all)), data_(all_->run), random_(seed), career_(*all_, random_.next())
    {
        // The uid is kept in might_, because play_run equips the charm by it in later runs.
        charm::Charm charm{.uid = career_.profile().take_uid(), .effects = {{"might"}}};
        might_ = charm.uid;
        charm.favorite = true; // never sold
        career_.profile().add_charm(std::move(charm));
    }

    void play_run()
    {
        ++runs;
        steps_.clear();
        saves_.clear();
        base::repeat_chance(random_.next());
        career_.get_ready();
        // The charm may still be worn from the run before, so slot 0 is emptied first; only then
        // does the draw below decide whether this run has it.
        career_.profile().unequip(career_.character(), 0);
        if (random_.chance(70))
            career_.profile().equip(career_.character(), 0, might_);
        const auto run = RunSession::create(data_, career_.set_out(), [&](const Json& document) {
            career_.keep(document);
            // In the middle of a battle its step has begun already.
            const bool in_battle = document.contains("battle_commands");
            // A step is pushed before it is taken. Saved in a battle that is the third step, the
            // size is 3 and the save gets 2, so loading fights that battle again. Saved after the
            // third answer, it gets 3 and goes on with the fourth.
            saves_.push_back(
                {std::make_shared<const Json>(document), steps_.size() - size_t(in_battle)});
        });
        while (!run->over()) {
            const Moment& now = run->now();
            ++seen[now.scene.name()];
            // Recorded before take, as the save callback counts on the current step being in
            // steps_ already.
            steps_.push_back({now.scene, random_picks(now, random_), random_.range(1, 1 << 30)});
            if (!take(*run, steps_.back()))
                return;
            check_figures(run->core());
            if (const std::string& shop = run->core().shop.type; !shop.empty())
                shops.insert(shop);
            if (steps_.size() > MOST_STEPS) {
                fault("the run does not end");
                return;
            }
            if (random_.chance(.1))
                run->give_up();
        }
        nodes += int(run->core().map.visited.size());
        cleared += run->core().end->cleared;
        slain += run->core().end->god_result == "slain";
        for (const std::string& event : run->core().state.seen_events)
            events.insert(event);
        saves += int(saves_.size());
        // Saves are compared in neighbouring pairs, so the last one has nothing to be checked
        // against. Writing i + 1 on the left also keeps an empty list from wrapping below zero.
        for (size_t i = 0; i + 1 < saves_.size() && faults < MOST_FAULTS; ++i)
            play_again(i);
        remember_saves();
        // A failed homecoming is counted without a printed line, as it does not go through fault.
        faults += !career_.come_home(run->core());
    }

    /// Each value of a save turns into rubbish in turn.
    void damage_saves()
    {
        // Wrong types stand beside numbers of the right type: 1'999'999'999 still fits a 32-bit
        // int but leaves little room for adding, and 1e300 fits no integer type.
        const Json rubbish[] = {nullptr,        -1,       1'999'999'999,
                                1e300,          "nobody", Json::array({-5, "x"}),
                                Json::object(), true,     3};
        // From here on fight no longer demands that saved commands can be replayed, since the
        // commands may be what was damaged.
        damaged_ = true;
        for (const auto& [phase, document] : fullest_) {
            Json copy = *document;
            std::map<std::string, int> seen;
            // The value is a reference into copy, so each assignment changes the very document
            // that play_damaged loads.
            each_value(copy, phase, seen, [&](Json& value, const std::string& kind) {
                const Json good = value;
                for (const Json& wrong : rubbish) {
                    value = wrong;
                    const int before = faults;
                    play_damaged(copy);
                    if (faults > before)
                        std::printf("  with %s at %s\n", write_compact(wrong).c_str(),
                                    kind.c_str());
                }
                // Must be put back before each_value goes on, because it then walks the children
                // of this same value.
                value = good;
            });
        }
    }

    int runs = 0, nodes = 0, saves = 0, faults = 0, cleared = 0, slain = 0;
    int damaged = 0, refused = 0;
    std::map<std::string, int> seen;
    std::set<std::string> events, shops;
    // Ends the runs and the replays, and limits the printed messages. Faults beyond it are still
    // counted, and the damaged saves are all tried regardless.
    static constexpr int MOST_FAULTS = 5;

private:
    static constexpr size_t MOST_STEPS = 5000;

    void fault(const std::string& what)
    {
        if (++faults <= MOST_FAULTS)
            std::printf("run %d, step %zu: %s\n", runs, steps_.size(), what.c_str());
    }

    /// The same step draws the same, however the run came there.
    bool take(RunSession& run, const Step& step)
    {
        base::repeat_chance(uint64_t(step.seed));
        Answer answer{.picks = step.picks};
        // The answer holds only a plain pointer, so the battle is owned out here, where it
        // outlives the call to answer.
        std::unique_ptr<battle::BattleSession> battle;
        if (const auto* due = run.now().as<BattleDue>()) {
            battle = fight(run, *due, step.seed);
            answer.battle = battle.get();
        }
        const AnswerError error = run.answer(answer);
        if (error != AnswerError::NONE)
            fault(std::string(step.scene.name()) +
                  " refuses an answer: " + std::to_string(int(error)));
        return error == AnswerError::NONE;
    }

    std::unique_ptr<battle::BattleSession> fight(RunSession& run, const BattleDue& due, int seed)
    {
        // An empty command list counts as no saved battle.
        const std::shared_ptr<const Json> before =
            due.commands && !due.commands->empty() ? due.commands : nullptr;
        // The battle starts from its setup even when commands were saved: the same seed has to
        // lead the policy through the same commands again.
        auto battle = battle::BattleSession::create(due.setup);
        players::RandomPolicy policy{uint64_t(seed)};
        // A seed of 47 gives 7, so the run hears of the battle after the seventh command, unless
        // it is finished by then. A battle resumed from commands skips this, as its save in the
        // middle lies behind it.
        const int moment = seed % 20; // somebody closes the game after that many commands
        while (!battle->is_finished()) {
            battle->submit(policy(*battle));
            if (!before && battle->command_count() == moment && !battle->is_finished())
                run.battle_moved(*battle);
        }
        if (before && !damaged_ &&
            !battle::BattleSession::create(due.setup)->replay_commands(*before))
            fault("a saved battle does not go on where it stopped");
        return battle;
    }

    // Rules that must hold after every accepted answer, also the one that ends the run: HP stays
    // from 1 to the maximum even then.
    void check_figures(const RunCore& core)
    {
        const RunState& state = core.state;
        const RunFigures figures(core);
        if (state.money < 0)
            fault("money below 0");
        if (figures.current_hp() < 1 || figures.current_hp() > figures.max_hp())
            fault("HP out of bounds");
        for (const DeckEntry& entry : state.deck)
            if (!data_->battle->cards.get_card(entry.card_id))
                fault("an unknown card: " + entry.card_id);
        std::set<std::string> relics;
        for (const std::string& relic : state.relic_ids)
            if (!relics.insert(relic).second)
                fault("a relic twice: " + relic);
        for (const std::string& relic : state.relic_ids)
            if (!figures.find_relic(relic))
                fault("an unknown relic: " + relic);
    }

    /// From a save on with the same answers, up to the next save.
    void play_again(size_t index)
    {
        // Ends without a verdict if the run is over or the answers run out before the awaited
        // save.
        const Save& from = saves_[index];
        const Json& wanted = *saves_[index + 1].document;
        std::vector<Json> again;
        const auto run = RunSession::resume(
            data_, profile::resumed_run_start(*all_, *from.document), *from.document,
            [&](const Json& document) { again.push_back(document); });
        if (!run) {
            fault("a save is refused");
            return;
        }
        // A flow that begins with a save point writes it again.
        const size_t expected = !again.empty() && again[0] == *from.document ? 2 : 1;
        // If resuming wrote the loaded save again, again[0] is that copy and again[1] is compared;
        // otherwise again[0] is. The loop therefore stops at two documents or at one.
        for (size_t i = from.step; again.size() < expected && !run->over() && i < steps_.size();
             ++i) {
            // Only an answer without picks may be passed over; the run stays where it is and the
            // next recorded step is tried on it.
            if (steps_[i].scene.type() != run->now().scene.type()) {
                if (steps_[i].picks.empty())
                    continue; // shown once and not again
                fault("another scene after loading: " + std::string(run->now().scene.name()) +
                      " for " + steps_[i].scene.name());
                return;
            }
            if (!steps_[i].picks.empty() && steps_[i].picks[0].act == Act::REENTER)
                return; // the way back into a shop ends with loading
            if (!take(*run, steps_[i]))
                return;
        }
        if (again.size() >= expected && again[expected - 1] != wanted)
            fault("another run after loading (phase " + get_text(*from.document, "phase") +
                  "): " + difference(wanted, again[expected - 1]));
    }

    // Follows the first difference down and returns its path: {"a": [1, 2]} against {"a": [1, 3]}
    // gives "/a/1: 2 became 3". Lists of unequal length, and objects where only the found one has
    // extra keys, are printed whole, cut to 300 characters each.
    static std::string difference(const Json& wanted, const Json& found, const std::string& at = {})
    {
        if (wanted.is_object() && found.is_object())
            for (const auto& [key, value] : wanted.items()) {
                const Json* other = find(found, key);
                if (!other)
                    return at + "/" + key + " is missing";
                if (*other != value)
                    return difference(value, *other, at + "/" + key);
            }
        if (wanted.is_array() && found.is_array() && wanted.size() == found.size())
            for (size_t i = 0; i < wanted.size(); ++i)
                if (wanted[i] != found[i])
                    return difference(wanted[i], found[i], at + "/" + std::to_string(i));
        return at + ": " + write_compact(wanted).substr(0, 300) + " became " +
               write_compact(found).substr(0, 300);
    }

    /// The fullest save of each phase is damaged when all runs are over.
    void remember_saves()
    {
        for (const Save& save : saves_) {
            // A new phase gets a null entry here, hence the check below. The shared pointer keeps
            // the document alive when the next run clears saves_.
            std::shared_ptr<const Json>& fullest = fullest_[get_text(*save.document, "phase")];
            if (!fullest || write_compact(*save.document).size() > write_compact(*fullest).size())
                fullest = save.document;
        }
    }

    /// Visits one of each kind of value: a list's entries are alike, and so is what ids name.
    template <class Visit>
    static void each_value(Json& value, const std::string& kind, std::map<std::string, int>& seen,
                           Visit visit)
    {
        constexpr int MOST_ALIKE = 2;
        // The third value of a kind is skipped along with everything inside it.
        if (seen[kind]++ >= MOST_ALIKE)
            return;
        visit(value, kind);
        // An object whose first value is a number is taken for counts by id, so {"x": 3, "y": 5}
        // yields one kind ending in "*" rather than two.
        const bool counts = value.is_object() && value.size() > 0 && value.front().is_number();
        if (value.is_structured())
            for (auto child = value.begin(); child != value.end(); ++child)
                each_value(*child,
                           kind + "/" + (value.is_array() || counts ? "*" : child.key().c_str()),
                           seen, visit);
    }

    /// It is refused, or the run goes on.
    void play_damaged(const Json& document)
    {
        // Where no reward is left to choose, those of the last boss lead straight to the gods.
        const bool on_top = get_int(document, "map_index") >= data_->map->maps ||
                            get_text(document, "phase") == RunSave::PHASE_REWARD;
        ++damaged;
        const auto run = RunSession::resume(data_, profile::resumed_run_start(*all_, document),
                                            document, nullptr);
        // Here a refusal is a good outcome, unlike in play_again, where the save is whole.
        if (!run) {
            ++refused;
            return;
        }
        // The exception is judged by the damaged document itself: with three maps, a map_index
        // turned into 3 may well stand on the gods' floor.
        if (!on_top && run->core().on_god_floor())
            fault("a damaged save opens the gods' floor");
        check_figures(run->core());
        // An accepted save must also bear up to three more answers, with seeds 1 to 3, and keep
        // its figures in bounds after each.
        for (int i = 0; i < 3 && !run->over(); ++i) {
            if (!take(*run, {run->now().scene, random_picks(run->now(), random_), i + 1}))
                return;
            check_figures(run->core());
        }
    }

    // Members are initialised in this order: data_ is read from all_, and career_ needs both all_
    // and a number from random_.
    std::shared_ptr<const profile::ProfileData> all_;
    std::shared_ptr<const RunData> data_;
    base::Random random_;
    players::Career career_;
    int might_ = 0; // the charm
    std::vector<Step> steps_;
    std::vector<Save> saves_;
    std::map<std::string, std::shared_ptr<const Json>> fullest_; // by phase
    bool damaged_ = false; // then a battle goes on with another player
};

} // namespace

int main(int count, char** arguments)
{
    int runs = 200;
    uint32_t seed = 1;
    players::read_options(count, arguments, USAGE, {{"--runs", &runs}, {"--seed", &seed}});
    // Declared before the soak and so destroyed after it.
    const players::OwnFolder folder;
    Soak soak(data_with_might(), seed);
    while (soak.runs < runs && soak.faults < Soak::MOST_FAULTS)
        soak.play_run();
    soak.damage_saves();
    for (const auto& [scene, times] : soak.seen)
        std::printf("  %s: %d\n", scene.c_str(), times);
    std::printf(
        "%d cleared, %d gods beaten, %zu events and %zu kinds of shops seen, %d of %d damaged saves refused\n",
        soak.cleared, soak.slain, soak.events.size(), soak.shops.size(), soak.refused,
        soak.damaged);
    std::printf("run_soak: runs %d nodes %d saves %d faults %d\n", soak.runs, soak.nodes,
                soak.saves, soak.faults);
    // Gives 0 or 1 and not the count, as many systems keep only the low 8 bits of an exit code and
    // 256 faults would look like none.
    return soak.faults > 0;
}
