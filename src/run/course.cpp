#include "run/course.h"

#include "run/god_floor.h"
#include "run/map_generator.h"
#include "run/map_scenes.h"
#include "run/rewards.h"
#include "run/run_save.h"
#include "run/settlement.h"
#include "run/shop_visit.h"

namespace run {

void Course::begin_run()
{
    core_.map_index = 0;
    new_map();
}

void Course::new_map()
{
    std::shared_ptr<const MapConfig> config = core_.data->map;
    const God* god = core_.data->god_floor->god(core_.state.final_god);
    if (god && core_.on_god_floor())
        config = core_.data->god_floor->map_config(*config, *god);
    core_.map = MapGenerator::generate(std::move(config), core_.map_index, base::fresh_seed());
    core_.shop = ShopStock();
    attach_hooks();
}

void Course::attach_hooks() {}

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
        Moment moment{.scene = MapOpen{}, .purse = core_.state.money};
        for (const int id : core_.map.offers)
            moment.options.push_back({.pick = {id}});
        if (core_.map.can_reroll())
            moment.options.push_back({.pick = {0, Act::REROLL}, .price = core_.map.reroll_price()});
        if (!core_.shop.type.empty())
            moment.options.push_back({.pick = {0, Act::REENTER}});
        const Answer answer = co_await core_.ask(moment);
        const Pick pick = answer.picks[0];
        if (pick.act == Act::REENTER)
            co_await ShopVisit(core_).stay();
        else if (pick.act == Act::REROLL) {
            core_.state.money -= core_.map.reroll_price();
            core_.map.reroll();
        } else {
            core_.map.move_to(pick.index);
            break;
        }
        core_.save(RunSave::PHASE_MAP);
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
        visit.roll(node.shop_type.empty() ? "hunter" : node.shop_type);
        co_await visit.stay();
    } else if (node.is_battle())
        co_await fight();
}

Flow<> Course::claim_victory()
{
    co_await Rewards(core_).play();
    if (core_.map.is_at_boss())
        after_boss();
}

void Course::after_boss()
{
    ++core_.map_index;
    if (core_.on_god_floor())
        core_.end = RunEnd{.cleared = true};
    else
        new_map();
}

Flow<> Course::fight()
{
    const auto& data = core_.data->battle;
    const BattleDue due{
        .setup = make_battle_setup(
            data, core_.state,
            {.enemy = {data, data->cards.enemies().find(core_.map.current().enemy_id)},
             .relics = core_.start.relics,
             .floor = core_.pack_floor(),
             .seed = core_.seeds.next_seed()}),
        .label = "1",
        .kind = core_.map.is_at_boss()                        ? "boss"
                : core_.map.current().kind == NodeKind::ELITE ? "elite"
                                                              : "battle",
        .floor = core_.pack_floor(),
        .commands = std::exchange(core_.resumed_commands, nullptr)};
    const BattleSettled settled = co_await Settlement(core_).fight(due);
    if (settled.won) {
        Rewards(core_).begin(std::string(1, settled.evaluation.rank));
        co_await claim_victory();
    } else
        core_.end = RunEnd{.reason = "hp"};
}

} // namespace run
