/*
 * Drives a run as a coroutine that stops at a question and waits for the answer. create, resume
 * and rehearse fill the core and then call begin, which starts a flow. The flow's question waits
 * in the core; validate checks a reply against the current moment, and answer hands it over and
 * lets the flow go on. The core also keeps a saved document, into which play time and battle
 * commands are written between other saves.
 */
#include "run/run_session.h"

#include "base/log.h"
#include "battle/battle_session.h"
#include "run/course.h"
#include "run/map/map_generator.h"
#include "run/map/map_scenes.h"
#include "run/restoring.h"
#include "run/rewards/battle_scenes.h"
#include "run/rules/run_rules.h"
#include "run/state/run_save.h"
#include "run/state/run_timing.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace run {

RunSession::RunSession(std::shared_ptr<const RunData> data, RunStart start, OnSave on_save)
{
    core_.data = std::move(data);
    core_.start = std::move(start);
    core_.on_save_ = std::move(on_save);
}

std::unique_ptr<RunSession> RunSession::rehearse(std::shared_ptr<const RunData> data,
                                                 RunState state, Part part)
{
    std::unique_ptr<RunSession> session(new RunSession(std::move(data)));
    session->core_.state = std::move(state);
    session->core_.seeds.set_node_seed(1); // the same each time
    session->begin(std::move(part));
    return session;
}

std::unique_ptr<RunSession> RunSession::create(std::shared_ptr<const RunData> data, RunStart start,
                                               OnSave on_save)
{
    std::unique_ptr<RunSession> session(
        new RunSession(std::move(data), std::move(start), std::move(on_save)));
    RunCore& core = session->core_;
    const battle::CardDatabase& cards = core.data->battle->cards;
    RunState::Texts deck;
    // With an unknown character or starter deck, only the custom cards make up the deck.
    if (const battle::Character* character = cards.characters().find(core.start.character_id))
        if (const auto* starter = character->starter_deck(core.start.starter_deck_id))
            for (const battle::CardId card : starter->cards)
                deck.push_back(cards.card(card)->id);
    deck.insert(deck.end(), core.start.custom_cards.begin(), core.start.custom_cards.end());
    core.state = RunState::create(cards, core.start.character_id, deck);
    core.state.special_id = core.start.special_id;
    core.state.custom_cards = core.start.custom_cards;
    core.state.contracts = core.start.contracts;
    for (const auto& relic : core.start.relics)
        core.state.relic_ids.push_back(relic->id);
    session->begin([](RunCore& core) -> Flow<> {
        Course course(core);
        course.begin_run();
        co_await course.play(RunSave::PHASE_MAP);
    });
    return session;
}

std::unique_ptr<RunSession> RunSession::resume(std::shared_ptr<const RunData> data, RunStart start,
                                               const Json& saved, OnSave on_save)
{
    std::unique_ptr<RunSession> session(
        new RunSession(std::move(data), std::move(start), std::move(on_save)));
    RunCore& core = session->core_;
    if (const std::string problem = restore_run(core, saved); !problem.empty()) {
        base::log_error("RunSession: the saved run cannot go on: %s", problem);
        return nullptr;
    }
    // Kept so that time and battle commands can be added to it before the next full save.
    core.saved_ = base::JsonBox(saved);
    session->begin([phase = get_text(saved, "phase")](RunCore& core) -> Flow<> {
        Course course(core);
        course.attach_hooks();
        co_await course.play(phase);
    });
    return session;
}

void RunSession::begin(Part part)
{
    // The old flow goes before part_ is replaced, because a coroutine made from a lambda reads its
    // captures, such as phase, from the lambda itself. For the same reason part_ is a member that
    // outlives this call. asking_ is cleared so that nothing resumes the flow just destroyed.
    course_ = {};
    core_.asking_ = {};
    part_ = std::move(part);
    course_ = part_(core_);
    course_.start(core_.runner_);
}

void RunSession::give_up()
{
    if (core_.end)
        return;
    const Place place = core_.place; // the flow that ends leaves it
    // Ended here rather than in begin, so that place can be put back before the new flow starts.
    course_ = {};
    core_.place = place;
    begin([](RunCore& core) -> Flow<> { co_await Course(core).give_up(); });
}

void RunSession::mark_debug_used()
{
    core_.state.debug_used = true;
    // Marked in the saved document too, so that it holds even if the game closes before the next
    // full save. An empty document is left alone, as there is no run in it.
    if (!core_.saved_->empty())
        (*core_.saved_)["run"]["debug_used"] = true;
    save_time();
}

void RunSession::force_elite(const std::string& enemy_id)
{
    // Needs a further row ahead: with 10 steps, row 8 passes and row 9 does not.
    if (!now().as<MapOpen>() || core_.map.current().row + 1 >= core_.map.steps)
        return;
    core_.state.debug_used = true;
    MapGenerator(core_.map).force_offers({NodeKind::ELITE});
    // Relies on force_offers putting its node last in the list.
    core_.map.nodes.back().enemy_id = enemy_id;
    begin([](RunCore& core) -> Flow<> {
        Course course(core);
        co_await course.play(RunSave::PHASE_MAP);
    });
}

void RunSession::jump_to_gods()
{
    if (!now().as<MapOpen>() || core_.on_god_floor())
        return;
    core_.state.debug_used = true;
    // Indexes count from 0, so with 3 maps the last one is 2.
    core_.map_index = core_.map.map_index = core_.data->map->maps - 1;
    begin([](RunCore& core) -> Flow<> {
        Course course(core);
        co_await course.leave_floor();
    });
}

void RunSession::battle_moved(const battle::BattleSession& battle)
{
    if (get_text(*core_.saved_, "phase") != RunSave::PHASE_NODE)
        return;
    (*core_.saved_)["battle_commands"] = battle.command_dicts();
    save_time();
}

void RunSession::see_unlock(const std::string& card_id, int level)
{
    RunRules(core_).see_unlock(card_id, level);
}

namespace {

/// What the time counts as: what a battle has earned is no battle any more, and whoever reads or
/// listens is nowhere.
Place counted_place(const Moment& now, Place place)
{
    if (now.as<BattleSettled>())
        return Place::REWARD;
    if (now.as<FloorCleared>() || now.as<GodGate>() || now.as<GodTalk>() || now.as<Rested>())
        return Place::ELSEWHERE;
    return place;
}

} // namespace

void RunSession::pass_time(int64_t microseconds)
{
    if (microseconds <= 0)
        return;
    core_.state.play_usec += microseconds;
    // Counts for the scene shown now, so call it before answer moves on, or the time lands on the
    // next one.
    RunTiming::add(core_.state, counted_place(now(), core_.place), core_.map_index, microseconds);
}

void RunSession::save_time()
{
    if (core_.saved_->empty())
        return;
    RunTiming::write_save((*core_.saved_)["run"], core_.state);
    if (core_.on_save_)
        core_.on_save_(*core_.saved_);
}

AnswerError RunSession::validate(const Answer& answer) const
{
    const Moment& moment = now();
    if (over())
        return AnswerError::NOT_ALLOWED;
    // A battle is answered by a finished battle alone; picks are not looked at.
    if (moment.as<BattleDue>())
        return answer.battle && answer.battle->is_finished() ? AnswerError::NONE
                                                             : AnswerError::BATTLE_GOES_ON;
    // Declining is free and passes even when least is above 0.
    if (answer.picks.empty() && moment.may_decline)
        return AnswerError::NONE;
    if (int(answer.picks.size()) < moment.least)
        return AnswerError::TOO_FEW;
    if (int(answer.picks.size()) > moment.most)
        return AnswerError::TOO_MANY;
    // The fee is due once, however many are picked: fee 5 with prices 10 and 20 costs 35, too much
    // for a purse of 30.
    int64_t cost = answer.picks.empty() ? 0 : moment.fee;
    for (auto pick = answer.picks.begin(); pick != answer.picks.end(); ++pick) {
        const auto option = std::find_if(moment.options.begin(), moment.options.end(),
                                         [&](const Option& each) { return each.pick == *pick; });
        // Looks through the picks before this one, so a repeated pick is refused.
        if (option == moment.options.end() || std::find(answer.picks.begin(), pick, *pick) != pick)
            return AnswerError::NOT_ALLOWED;
        cost += option->price;
    }
    return cost > moment.purse ? AnswerError::NOT_ENOUGH_MONEY : AnswerError::NONE;
}

AnswerError RunSession::answer(Answer answer)
{
    const AnswerError error = validate(answer);
    if (error == AnswerError::NONE) {
        core_.answer_ = std::move(answer);
        // The answer is stored first, so that it is there when the flow wakes. asking_ is emptied
        // before go, because the flow may leave its next question there while go runs.
        core_.runner_.next = std::exchange(core_.asking_, {});
        core_.runner_.go();
    }
    return error;
}

} // namespace run
