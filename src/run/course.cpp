#include "run/course.h"

#include "battle/battle_session.h"
#include "run/map_scenes.h"
#include "run/rewards.h"
#include "run/run_save.h"
#include "run/shop_visit.h"

namespace run {

Flow<> Course::play(std::string phase)
{
    if (phase == RunSave::PHASE_NODE)
        co_await enter_node();
    else if (phase == RunSave::PHASE_REWARD)
        co_await claim_victory();
    while (!core_.end)
        co_await choose_node();
}

Flow<> Course::choose_node()
{
    core_.save(RunSave::PHASE_MAP);
    for (;;) {
        Moment moment{.scene = MapOpen{}};
        for (const MapNode& node : core_.map.nodes)
            if (node.row == core_.map.current().row + 1)
                moment.options.push_back({.pick = {node.id}});
        if (!core_.shop.type.empty())
            moment.options.push_back({.pick = {0, Act::REENTER}});
        const Answer answer = co_await core_.ask(moment);
        if (answer.picks[0].act == Act::REENTER) {
            co_await ShopVisit(core_).stay();
            core_.save(RunSave::PHASE_MAP);
            continue;
        }
        core_.map.current_id = answer.picks[0].index;
        break;
    }
    core_.shop = ShopStock();
    core_.seeds.set_node_seed(base::fresh_seed());
    core_.save(RunSave::PHASE_NODE);
    co_await enter_node();
}

Flow<> Course::enter_node()
{
    const MapNode& node = core_.map.current();
    if (node.kind == NodeKind::SHOP) {
        ShopVisit visit(core_);
        visit.roll(node.shop_type);
        co_await visit.stay();
    } else
        co_await fight();
}

Flow<> Course::claim_victory()
{
    co_await Rewards(core_).play();
    if (core_.map.current().row == core_.map.nodes.back().row)
        core_.end = RunEnd{.cleared = true};
}

Flow<> Course::fight()
{
    const auto stay = core_.stay_at(Place::BATTLE);
    const auto& data = core_.data->battle;
    BattleDue due{.setup = make_battle_setup(
                      data, core_.state,
                      {.enemy = {data, data->cards.enemies().find(core_.map.current().enemy_id)},
                       .seed = core_.seeds.next_seed()}),
                  .label = "1",
                  .kind = "battle",
                  .commands = std::exchange(core_.resumed_commands, nullptr)};
    const Answer answer = co_await core_.show(due);
    const battle::BattleResult result = *answer.battle->get_result();
    finish_battle(core_.state, result);
    BattleSettled settled{.won = result.winner == battle::Side::PLAYER};
    co_await core_.show(settled);
    if (settled.won) {
        Rewards(core_).begin("B");
        co_await claim_victory();
    } else
        core_.end = RunEnd{.reason = "lost"};
}

} // namespace run
