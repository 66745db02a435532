/*
 * Turns the JSON description of the god floor into a GodFloor and derives from it the map that
 * leads to one chosen god. GodFloor::read fills in gods, challenger cards and texts; after that,
 * god() finds a god by id and map_config() combines it with the config of a run. The battle data
 * has to be loaded before reading, because card ids are resolved on the spot.
 */
#include "run/map/god_floor.h"

#include "base/format.h"
#include "base/log.h"
#include "battle/data/battle_data.h"
#include "battle/data/record_reading.h"
#include "i18n/i18n.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace run {

namespace {

// Calls itself for the talk behind each choice, so conversations can branch to any depth; a branch
// ends where its list is empty.
std::vector<TalkLine> read_talk(const Json& lines)
{
    std::vector<TalkLine> talk;
    for (const Json& line : lines) {
        TalkLine& said = talk.emplace_back();
        said.by_player = get_text(line, "speaker") == "player";
        said.text = get_text(line, "text");
        for (const Json& choice : get_list(line, "choices"))
            said.choices.push_back({get_text(choice, "text"), read_talk(get_list(choice, "talk"))});
    }
    return talk;
}

God read_god(const Json& record)
{
    God god{.id = get_text(record, "id"),
            .title = get_text(record, "title"),
            .portrait = get_text(record, "portrait"),
            .select_line = get_text(record, "select_line"),
            .enemy_id = get_text(record, "enemy"),
            .talk = read_talk(get_list(record, "talk")),
            .win_talk = read_talk(get_list(record, "win_talk")),
            .lose_talk = read_talk(get_list(record, "lose_talk"))};
    god.name = get_text(record, "name", god.id);
    // The flag alone is not enough: without an enemy id, map_config() would have no boss to place.
    god.available = get_bool(record, "available") && !god.enemy_id.empty();
    god.color = battle::read_rgb(record, "color").value_or(god.color);
    return god;
}

} // namespace

std::string God::full_name() const
{
    return title.empty() ? name
                         : format_named(tr("{title} {name}"), {{"title", title}, {"name", name}});
}

GodFloor GodFloor::read(const Json& file, const battle::BattleData& data)
{
    GodFloor floor;
    for (const Json& record : get_list(file, "gods"))
        if (record.is_object())
            floor.gods.push_back(read_god(record));
    const Json& map = get_object(file, "map");
    floor.steps = std::clamp(get_int(map, "steps", 2), 2, 1000);
    // Only a key that is present replaces the default of one REST. An empty list therefore removes
    // the step before the boss, while a missing key keeps it.
    if (base::find(map, "pre_boss"))
        floor.pre_boss = read_node_kinds(get_list(map, "pre_boss"));
    for (const std::string& id : battle::read_texts(file, "challenger_cards")) {
        const battle::CardId card = data.cards.find_card(id);
        if (card == battle::CardId::NONE)
            base::log_warning("GodFloor: unknown card '%s'", id);
        else
            floor.challenger_cards.push_back(card);
    }

    const Json& gate = get_object(file, "gate");
    floor.gate = {get_text(gate, "title", tr("4階層")), get_text(gate, "text"),
                  get_text(gate, "challenge", tr("神に挑む")), get_text(gate, "bgm")};
    const Json& select = get_object(file, "select");
    floor.select = {get_text(select, "title"), get_text(select, "back", tr("戻る")),
                    get_text(select, "locked", tr("まだ挑めない")), get_text(select, "hint")};
    const Json& result = get_object(file, "result");
    floor.result = {get_text(result, "slain"), get_text(result, "lost"),
                    get_text(result, "transcend")};
    return floor;
}

const God* GodFloor::god(const std::string& id) const
{
    // The result points into `gods`, so it holds only as long as that vector isn't changed.
    for (const God& each : gods)
        if (each.id == id)
            return &each;
    return nullptr;
}

std::shared_ptr<const MapConfig> GodFloor::map_config(const MapConfig& base, const God& god) const
{
    const auto config = std::make_shared<MapConfig>(base);
    config->steps = steps;
    config->pre_boss = pre_boss;
    // One floor with one candidate: boss_id() clamps the floor index to this single entry, so
    // whatever floor the run has reached, it returns this god's enemy.
    config->bosses = {{god.enemy_id}};
    config->difficulty = {}; // gods never grow
    return config;
}

} // namespace run
