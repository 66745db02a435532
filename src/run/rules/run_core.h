#pragma once

#include "run/data/start_effect.h"
#include "run/map/run_map.h"
#include "run/rules/battle_setup.h"
#include "run/rules/flow.h"
#include "run/rules/moment.h"
#include "run/rules/run_data.h"
#include "run/state/place.h"
#include "run/state/reward_state.h"
#include "run/state/shop_stock.h"

#include <functional>

namespace run {

/// All that the profile gives along. For a run that goes on it is made from the saved document, and
/// never from today's profile.
struct RunStart {
    std::string character_id, starter_deck_id, special_id, difficulty_id;
    std::vector<std::string> custom_cards; // join the starter deck
    std::vector<std::string> contracts;
    std::vector<std::shared_ptr<const battle::RelicDef>> relics; // of charms and penalty
    std::vector<StartEffect> start_effects;                      // of charms, at a new run's start
    base::JsonBox charms;                                        // for the save only
    int penalty_cost = 0;                                        // of the custom cards
};

struct RunEnd {
    bool gave_up = false;
    bool cleared = false;   // reached the god's floor, whatever happened there
    bool blessed = false;   // the god's blessing was used
    std::string reason;     // "hp", "time_up" or "fatigue"
    std::string god_result; // "slain", "lost" or empty
};

class RunCore;

/// What a flow awaits: it stops here until the player has answered.
class [[nodiscard]] Asking {
public:
    explicit Asking(RunCore& core) : core_(core) {}
    bool await_ready() const { return false; }
    void await_suspend(std::coroutine_handle<> here);
    Answer await_resume();

private:
    RunCore& core_;
};

/// What all rules of a run work on. It never moves: flows refer to it.
class RunCore {
public:
    std::shared_ptr<const RunData> data;
    RunStart start;
    RunState state;
    RunMap map;
    int map_index = 0; // the floor, from 0
    NodeSeeds seeds;
    Place place = Place::MAP;
    base::JsonBox retreat_map; // before the step to an event or a rest; null elsewhere
    RewardState reward;        // the saved "reward"
    ShopStock shop;            // stays while a way leads back
    std::shared_ptr<const Json> resumed_commands; // of the battle that was interrupted; taken once
    std::optional<RunEnd> last_words;             // the run is over but for a god's talk
    std::optional<RunEnd> end;

    RunCore() = default;
    RunCore(const RunCore&) = delete;

    const battle::Character* hero() const;
    bool on_god_floor() const;
    /// What packs, marks and prices grow with, from 1. The god's floor counts as the last one.
    int pack_floor() const;

    // ---- Talking with the player

    /// `const Answer answer = co_await core.ask(moment);` gives an allowed one.
    /// Not const, so that braces do not compile: within `co_await` GCC 12 destroys them twice.
    Asking ask(Moment& moment);
    /// The same for what is only looked at, and for a battle.
    template <class Record> Asking show(Record& record)
    {
        moment_ = {.scene = record, .least = 0, .most = 0};
        return Asking(*this);
    }
    /// Tells what happened, and goes on.
    void say(Tone tone, std::string text, std::string sound = {});

    /// A save point: `phase` is one of `RunSave`, and what the run would begin with again.
    void save(const char* phase);

    struct Stay {
        RunCore& core;
        Place before;
        ~Stay() { core.place = before; }
    };
    /// The player is there until the guard goes.
    [[nodiscard]] Stay stay_at(Place there) { return {*this, std::exchange(place, there)}; }

private:
    friend class RunSession;
    friend class Asking;

    Moment moment_; // the question that waits
    Answer answer_;
    std::vector<News> news_;
    base::JsonBox saved_;            // as last written
    std::coroutine_handle<> asking_; // the flow that waits for the answer
    Runner runner_;
    std::function<void(const Json&)> on_save_;
};

inline void Asking::await_suspend(std::coroutine_handle<> here)
{
    core_.asking_ = here;
}

inline Answer Asking::await_resume()
{
    return std::move(core_.answer_);
}

} // namespace run
