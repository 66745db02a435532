#pragma once

#include "base/json.h"
#include "base/random.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace run {

struct MapConfig;

enum class NodeKind : uint8_t { START, BATTLE, ELITE, EVENT, REST, SHOP, BOSS };

const char* text_of(NodeKind kind);                            // "battle", as in data and saves
std::optional<NodeKind> find_node_kind(std::string_view text); // empty for another text
std::string name_of(NodeKind kind);                            // "戦闘", in the player's language

struct MapNode {
    int id = 0;  // its place among the map's nodes
    int row = 0; // steps from the start
    int lane = 0;
    NodeKind kind = NodeKind::BATTLE;
    std::vector<int> next; // last offered while standing here
    std::vector<int> prev; // the node that offered this one
    std::string enemy_id;
    double atk_scale = 1.0;
    double hp_scale = 1.0;
    std::string emergency; // the quest on it
    std::string event_id;
    std::string shop_type;

    bool is_battle() const
    {
        return kind == NodeKind::BATTLE || kind == NodeKind::ELITE || kind == NodeKind::BOSS;
    }
    bool is_emergency() const { return !emergency.empty(); }
};

/// One floor. Its nodes are not drawn in advance: at each step a few are offered, one is taken.
class RunMap {
public:
    /// Called for each offered node with the generator of the roll; gives it event and shop.
    using OfferHook = std::function<void(const RunMap&, MapNode&, base::Random&)>;

    std::vector<MapNode> nodes{MapNode{.kind = NodeKind::START}}; // also those rerolled away
    int map_index = 0;
    int steps = 14; // row of the boss
    int64_t seed = 0;
    int current_id = 0;
    std::vector<int> visited{0};
    int boss_id = -1;
    std::vector<int> offers; // by lane
    int free_rerolls_used = 0, paid_rerolls = 0;
    int step_rerolls = 0; // at the current step

    // ---- Not saved
    std::shared_ptr<const MapConfig> config;
    OfferHook offer_hook;
    std::function<double(NodeKind)> extra_chance; // from relics

    const MapNode& current() const { return nodes[size_t(current_id)]; }
    const MapNode* node(int id) const;
    bool can_move_to(int id) const;
    bool is_at_boss() const { return current().kind == NodeKind::BOSS; }
    /// Who waits at the last step, as he will stand there. Known from the first step on.
    MapNode boss() const;

    /// Rolls the offers of the next step at once. False when the node is not offered.
    bool move_to(int id);

    bool can_reroll() const;
    int free_rerolls_left(int extra_free = 0) const;
    /// 0 while a free one is left.
    int reroll_price(int extra_free = 0) const;
    /// The caller takes the money.
    bool reroll(int extra_free = 0);

    Json to_json() const;
    /// Nothing when it is no map that a run could stand on.
    static std::optional<RunMap> from_json(const Json& record,
                                           std::shared_ptr<const MapConfig> config);
};

} // namespace run
