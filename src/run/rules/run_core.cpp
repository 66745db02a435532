/*
 * Carries out what the rules of a run share: asking the player, telling news and writing save
 * points. ask stores the question in the core and returns an Asking; awaiting that parks the
 * flow's handle in the core until it is resumed and takes the answer. say only adds to a list and
 * never waits.
 */
#include "run/rules/run_core.h"

#include "run/map/map_config.h"
#include "run/state/run_save.h"

#include <algorithm>
#include <cassert>
#include <nlohmann/json.hpp>

namespace run {

const battle::Character* RunCore::hero() const
{
    return data->battle->cards.characters().find(state.character_id);
}

bool RunCore::on_god_floor() const
{
    return data->map->is_god_floor(map_index);
}

int RunCore::pack_floor() const
{
    // With 3 maps, indices 0, 1 and 2 give 1, 2 and 3, and index 3 still gives 3.
    return std::min(map_index, data->map->maps - 1) + 1;
}

Asking RunCore::ask(Moment& moment)
{
    assert(moment.scene.type() != SceneType::NONE);
    // Too few options without a way to decline would leave a question that no answer fits.
    assert(moment.may_decline || int(moment.options.size()) >= moment.least);
    moment_ = moment;
    return Asking(*this);
}

void RunCore::say(Tone tone, std::string text, std::string sound)
{
    news_.push_back({tone, std::move(text), std::move(sound)});
}

void RunCore::save(const char* phase)
{
    if (!on_save_)
        return; // nobody keeps the run, and thousands like it are played
    Json document{{"phase", phase},
                  {"run", state.to_json()},
                  {"starter_deck_id", start.starter_deck_id},
                  {"charms", start.charms->is_array() ? *start.charms : Json::array()},
                  {"penalty_cost", start.penalty_cost},
                  {"difficulty_id", start.difficulty_id},
                  {"map_index", map_index},
                  {"map", map.to_json()},
                  {"node_seed", seeds.node_seed()}};
    // phase is a bare pointer; the string_view makes this compare the text and not the addresses.
    if (phase == std::string_view(RunSave::PHASE_NODE) && !retreat_map->empty())
        document["retreat_map"] = *retreat_map;
    if (phase == std::string_view(RunSave::PHASE_REWARD))
        document["reward"] = reward.to_json();
    saved_ = base::JsonBox(std::move(document));
    on_save_(*saved_);
}

} // namespace run
