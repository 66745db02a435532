#include "run/run_session.h"

#include "battle/battle_session.h"
#include "run/course.h"
#include "run/map_scenes.h"
#include "run/run_save.h"

#include <algorithm>
#include <cassert>
#include <nlohmann/json.hpp>

namespace run {

std::unique_ptr<RunSession> RunSession::rehearse(std::shared_ptr<const RunData> data,
                                                 RunState state, Part part)
{
    std::unique_ptr<RunSession> session(new RunSession);
    session->core_.data = std::move(data);
    session->core_.state = std::move(state);
    session->core_.seeds.set_node_seed(1); // the same each time
    session->begin(std::move(part));
    return session;
}

std::unique_ptr<RunSession> RunSession::create(std::shared_ptr<const RunData> data, RunStart start,
                                               OnSave on_save)
{
    std::unique_ptr<RunSession> session(new RunSession);
    RunCore& core = session->core_;
    core.data = std::move(data);
    core.start = std::move(start);
    core.on_save_ = std::move(on_save);
    const battle::CardDatabase& cards = core.data->battle->cards;
    const battle::Character* character = cards.characters().find(core.start.character_id);
    RunState::Texts deck;
    for (const battle::CardId card : character->starter_deck(core.start.starter_deck_id)->cards)
        deck.push_back(cards.card(card)->id);
    core.state = RunState::create(cards, core.start.character_id, deck);
    core.state.money = 600;
    core.map = RunMap::sample();
    session->begin([](RunCore& core) -> Flow<> { co_await Course(core).play(RunSave::PHASE_MAP); });
    return session;
}

std::unique_ptr<RunSession> RunSession::resume(std::shared_ptr<const RunData> data, RunStart start,
                                               const Json& saved, OnSave on_save)
{
    std::unique_ptr<RunSession> session(new RunSession);
    RunCore& core = session->core_;
    core.data = std::move(data);
    core.start = std::move(start);
    core.on_save_ = std::move(on_save);
    core.state = RunState::from_json(get_object(saved, "run"));
    core.map = RunMap::sample();
    core.map.current_id = get_int(saved, "node");
    core.seeds.set_node_seed(get_int64(saved, "node_seed"));
    core.reward = RewardState::from_json(get_object(saved, "reward"));
    core.resumed_commands = std::make_shared<const Json>(get_list(saved, "battle_commands"));
    session->begin([phase = get_text(saved, "phase")](RunCore& core) -> Flow<> {
        co_await Course(core).play(phase);
    });
    return session;
}

void RunSession::begin(Part part)
{
    part_ = std::move(part);
    course_ = part_(core_);
    course_.start(core_.runner_);
}

void RunSession::give_up()
{
    course_ = {};
    core_.asking_ = {};
    core_.end = RunEnd{.gave_up = true};
}

void RunCore::save(const char* phase)
{
    saved_ = base::JsonBox({{"phase", phase},
                            {"run", state.to_json()},
                            {"node", map.current_id},
                            {"node_seed", seeds.node_seed()},
                            {"reward", reward.to_json()}});
    if (on_save_)
        on_save_(*saved_);
}

void RunSession::battle_moved(const battle::BattleSession& battle)
{
    (*core_.saved_)["battle_commands"] = battle.command_dicts();
    if (core_.on_save_)
        core_.on_save_(*core_.saved_);
}

void RunCore::say(Tone tone, std::string text, std::string sound)
{
    news_.push_back({tone, std::move(text), std::move(sound)});
}

Asking RunCore::ask(Moment& moment)
{
    assert(moment.may_decline || int(moment.options.size()) >= moment.least);
    moment_ = moment;
    return Asking(*this);
}

AnswerError RunSession::validate(const Answer& answer) const
{
    const Moment& moment = now();
    if (over())
        return AnswerError::NOT_ALLOWED;
    if (moment.as<BattleDue>())
        return answer.battle && answer.battle->is_finished() ? AnswerError::NONE
                                                             : AnswerError::BATTLE_GOES_ON;
    if (answer.picks.empty() && moment.may_decline)
        return AnswerError::NONE;
    if (int(answer.picks.size()) < moment.least)
        return AnswerError::TOO_FEW;
    if (int(answer.picks.size()) > moment.most)
        return AnswerError::TOO_MANY;
    int64_t cost = answer.picks.empty() ? 0 : moment.fee;
    for (auto pick = answer.picks.begin(); pick != answer.picks.end(); ++pick) {
        const auto option = std::find_if(moment.options.begin(), moment.options.end(),
                                         [&](const Option& each) { return each.pick == *pick; });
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
        core_.runner_.next = std::exchange(core_.asking_, {});
        core_.runner_.go();
    }
    return error;
}

} // namespace run
