/*
 * Builds a run by way of its save: a new run is created just to catch the document, which is then
 * patched and resumed.
 */
#pragma once

#include "base/platform.h"
#include "run/run_session.h"
#include "ui/app.h"

#include <nlohmann/json.hpp>

/// The first hero's run on the first map, with these changes to its save.
inline std::unique_ptr<run::RunSession> sample_run(const Json& changes)
{
    const std::shared_ptr<const run::RunData> data = run::RunData::load(ui::app().data);
    base::repeat_chance(9);
    Json saved;
    // The session made here is dropped at once; only the document it saves is kept.
    run::RunSession::create(data, {.character_id = "ch_0001"},
                            [&](const Json& document) { saved = document; });
    saved.merge_patch({{"run",
                        {{"money", 186},
                         {"hp_carry", 21},
                         {"floor_event_done", 3},
                         {"relic_ids", {"r_0001", "r_0002", "r_0005"}}}}});
    // Comes last, so the caller's values win. Lists are replaced whole, not joined.
    saved.merge_patch(changes);
    return run::RunSession::resume(data, {.character_id = "ch_0001"}, saved, nullptr);
}

/// The offers of the first step, turned into others.
inline Json offers(std::initializer_list<Json> nodes)
{
    Json map{{"nodes", Json::array()}, {"offers", Json::array()}, {"current_id", 0}, {"steps", 14}};
    map["nodes"].push_back({{"kind", "start"}, {"row", 5}});
    for (Json node : nodes) {
        node["row"] = 6;
        // Read before the node is added, so it is that node's own index: 1 for the first, after
        // the start at 0.
        map["offers"].push_back(map["nodes"].size());
        map["nodes"].push_back(std::move(node));
    }
    return {{"map", std::move(map)}};
}
