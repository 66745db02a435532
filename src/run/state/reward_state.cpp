/*
 * Saves the state of the reward screens and restores it. Reading also accepts saves that lack
 * newer keys and works out their values from older ones.
 */
#include "run/state/reward_state.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace run {

Json RewardState::to_json() const
{
    // The stop is written as its number, so a new place in the middle of RewardStop would shift
    // the meaning of existing saves.
    return {{"seed", seed},
            {"rank", rank},
            {"tier", tier},
            {"strong", strong},
            {"guaranteed", guaranteed},
            {"opened_pack", opened_pack},
            {"pack_index", pack_index},
            {"opened", opened},
            {"quest_packs", quest_packs},
            {"free_relic", free_relic},
            {"luck", luck},
            {"stop", int(stop)},
            {"blessed", blessed}};
}

RewardState RewardState::from_json(const Json& record)
{
    // The stop is clamped before the cast, so a damaged number still names a place: 9 becomes END
    // and -1 becomes PACKS.
    RewardState state{
        .seed = get_int(record, "seed"),
        .rank = get_text(record, "rank", "C"),
        .tier = get_text(record, "tier", "normal"),
        .strong = get_bool(record, "strong"),
        .guaranteed = get_bool(record, "guaranteed"),
        .opened_pack = get_text(record, "opened_pack"),
        .pack_index = get_int(record, "pack_index"),
        // Older saves have no word for it but that of the elite.
        .free_relic = get_bool(record, "free_relic") || get_bool(record, "guaranteed"),
        .luck = get_int(record, "luck"),
        .stop = RewardStop(std::clamp(get_int(record, "stop"), 0, int(RewardStop::END))),
        .blessed = get_bool(record, "blessed")};
    // Asks for the key, not for entries: an empty list means that no pack was opened. Without the
    // key, packs count as opened in order, so a pack_index of 2 gives 0 and 1. The limit of 99
    // keeps a damaged number from filling the list.
    if (record.contains("opened"))
        for (const Json& index : get_list(record, "opened"))
            state.opened.push_back(as_int(index));
    else
        for (int index = 0; index < std::min(state.pack_index, 99); ++index)
            state.opened.push_back(index);
    for (const Json& tier : get_list(record, "quest_packs"))
        state.quest_packs.push_back(as_text(tier));
    return state;
}

} // namespace run
