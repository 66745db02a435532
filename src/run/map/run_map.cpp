/*
 * Keeps the state of one floor: where the run stands, what is offered next, and how many rerolls
 * were used. Moving and rerolling change that state first and then let MapGenerator replace the
 * offers, because the generator seeds itself from it. Nodes refer to each other by their index in
 * the list, which is also how they are saved and read back. Reading drops or clamps values out of
 * range and refuses a map whose current node does not exist.
 */
#include "run/map/run_map.h"

#include "base/contains.h"
#include "i18n/i18n.h"
#include "run/map/map_generator.h"

#include <algorithm>
#include <cmath>
#include <nlohmann/json.hpp>

namespace run {

namespace {

struct KindTexts {
    const char* key;
    const char* name;
};
// In the order of NodeKind, since the kind is used as the index here and the index as the kind in
// find_node_kind. The keys are written into saves: a key that is renamed reads back from an older
// save as a battle.
constexpr KindTexts KINDS[] = {{"start", "スタート"}, {"battle", "戦闘"}, {"elite", "中ボス"},
                               {"event", "イベント"}, {"rest", "休憩"},   {"shop", "お店"},
                               {"boss", "ボス"}};

constexpr int MOST_STEPS = 1000;

// Keeps ids from 0 to most - 1, so they can index the nodes without another check. With most at 3,
// the list 0, 3, -1, 2 becomes 0, 2.
std::vector<int> read_ids(const Json& record, const char* key, int most)
{
    std::vector<int> ids;
    for (const Json& id : get_list(record, key))
        if (const int value = as_int(id, -1); value >= 0 && value < most)
            ids.push_back(value);
    return ids;
}

double read_scale(const Json& record, const char* key)
{
    const double scale = get_real(record, key, 1.0);
    // NaN would pass through std::clamp unchanged, so it is caught first.
    return std::isfinite(scale) ? std::clamp(scale, 0.0, 1000.0) : 1.0;
}

} // namespace

const char* text_of(NodeKind kind)
{
    return KINDS[size_t(kind)].key;
}

std::optional<NodeKind> find_node_kind(std::string_view text)
{
    for (size_t i = 0; i < std::size(KINDS); ++i)
        if (KINDS[i].key == text)
            return NodeKind(i);
    return std::nullopt;
}

std::string name_of(NodeKind kind)
{
    return tr(KINDS[size_t(kind)].name);
}

const MapNode* RunMap::node(int id) const
{
    return id >= 0 && id < int(nodes.size()) ? &nodes[size_t(id)] : nullptr;
}

bool RunMap::can_move_to(int id) const
{
    return base::contains(offers, id);
}

// Uses the same config calls as give_enemy, so enemy and scales agree with the node offered later
// at row steps. This one is not in the map and its id says nothing.
MapNode RunMap::boss() const
{
    const EnemyScale scale = config->scale(map_index, steps, NodeKind::BOSS);
    return {.row = steps,
            .kind = NodeKind::BOSS,
            .enemy_id = config->boss_id(map_index, seed),
            .atk_scale = scale.atk,
            .hp_scale = scale.hp};
}

bool RunMap::move_to(int id)
{
    if (!can_move_to(id))
        return false;
    // Node and reroll count have to be set before the roll, as both go into its seed. The free and
    // paid counts are left alone: they run on over the whole floor.
    current_id = id;
    visited.push_back(id);
    step_rerolls = 0;
    MapGenerator(*this).roll_offers();
    return true;
}

bool RunMap::can_reroll() const
{
    const std::string type = config->step_type(map_index, current().row + 1, steps);
    return type == MapConfig::STEP_ENEMY || type == MapConfig::STEP_EVENT;
}

// With one free reroll in the config, one extra and one used, one is left.
int RunMap::free_rerolls_left(int extra_free) const
{
    return std::max(0, config->free_rerolls + extra_free - free_rerolls_used);
}

int RunMap::reroll_price(int extra_free) const
{
    if (free_rerolls_left(extra_free) > 0)
        return 0;
    constexpr double MOST = 999'999'999;
    // From 100 with a factor of 2, the price after two paid rerolls is 400. It is clamped while
    // still a double, because converting one that int cannot hold is undefined.
    const double price =
        std::round(config->reroll_price * std::pow(config->reroll_price_mult, paid_rerolls));
    return int(std::clamp(price, 0.0, MOST));
}

bool RunMap::reroll(int extra_free)
{
    if (!can_reroll())
        return false;
    // Raises one counter only, and a paid reroll makes the next one dearer. The price therefore
    // has to be asked before this call.
    ++(free_rerolls_left(extra_free) > 0 ? free_rerolls_used : paid_rerolls);
    // Part of the seed of the roll; without it the generator would start again from the same
    // numbers.
    ++step_rerolls;
    MapGenerator(*this).roll_offers();
    return true;
}

Json RunMap::to_json() const
{
    Json list = Json::array();
    // The id is left out, as the place in the list gives it back.
    for (const MapNode& node : nodes)
        list.push_back({{"row", node.row},
                        {"lane", node.lane},
                        {"kind", text_of(node.kind)},
                        {"enemy_id", node.enemy_id},
                        {"atk_scale", node.atk_scale},
                        {"hp_scale", node.hp_scale},
                        {"emergency", node.emergency},
                        {"event_id", node.event_id},
                        {"shop_type", node.shop_type},
                        {"next", node.next},
                        {"prev", node.prev}});
    return {{"nodes", std::move(list)},
            {"map_index", map_index},
            {"steps", steps},
            {"seed", seed},
            {"current_id", current_id},
            {"visited", visited},
            {"boss_id", boss_id},
            {"offers", offers},
            {"free_rerolls_used", free_rerolls_used},
            {"paid_rerolls", paid_rerolls},
            {"step_rerolls", step_rerolls}};
}

std::optional<RunMap> RunMap::from_json(const Json& record, std::shared_ptr<const MapConfig> config)
{
    RunMap map;
    // A new map already holds a start node, which would shift each saved id by one.
    map.nodes.clear();
    const Json& list = get_list(record, "nodes");
    // Taken from the whole list up front, so that a node may point to later ones.
    const int count = int(list.size());
    for (const Json& saved : list) {
        MapNode node{.id = int(map.nodes.size()),
                     .row = std::clamp(get_int(saved, "row"), 0, MOST_STEPS),
                     .lane = get_int(saved, "lane"),
                     .kind = find_node_kind(get_text(saved, "kind")).value_or(NodeKind::BATTLE),
                     .next = read_ids(saved, "next", count),
                     .prev = read_ids(saved, "prev", count),
                     .enemy_id = get_text(saved, "enemy_id"),
                     .atk_scale = read_scale(saved, "atk_scale"),
                     .hp_scale = read_scale(saved, "hp_scale"),
                     .emergency = get_text(saved, "emergency"),
                     .event_id = get_text(saved, "event_id"),
                     .shop_type = get_text(saved, "shop_type")};
        map.nodes.push_back(std::move(node));
    }
    map.map_index = get_int(record, "map_index");
    map.steps = std::clamp(get_int(record, "steps", 14), 2, MOST_STEPS);
    map.seed = get_int64(record, "seed");
    map.current_id = get_int(record, "current_id");
    map.visited = read_ids(record, "visited", count);
    if (map.visited.empty())
        map.visited = {0};
    map.boss_id = get_int(record, "boss_id", -1);
    map.offers = read_ids(record, "offers", count);
    map.free_rerolls_used = std::max(0, get_int(record, "free_rerolls_used"));
    map.paid_rerolls = std::max(0, get_int(record, "paid_rerolls"));
    map.step_rerolls = std::max(0, get_int(record, "step_rerolls"));
    map.config = std::move(config);
    // From here on current() indexes the nodes without a check, so this has to come first. It also
    // means there is at least one node, which makes the fallback of visited valid.
    if (!map.node(map.current_id))
        return std::nullopt;
    // Offers lie one step ahead; whoever stands elsewhere than at the boss has some.
    std::erase_if(map.offers,
                  [&](int id) { return map.nodes[size_t(id)].row != map.current().row + 1; });
    // The roll reads the config, which is why that is set above. At the boss it leaves the offers
    // empty.
    if (map.offers.empty())
        MapGenerator(map).roll_offers();
    return map;
}

} // namespace run
