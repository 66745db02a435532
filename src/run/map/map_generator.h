#pragma once

#include "run/map/map_config.h"

namespace run {

/// Rolls what a floor offers, step by step. The generator of each roll is seeded from the map, the
/// place and the rerolls there: the same choices on the same seed meet the same nodes, for ever.
class MapGenerator {
public:
    explicit MapGenerator(RunMap& map) : map_(map) {}

    /// The next step has more and harder fights than usual.
    static bool offers_are_rush(const RunMap& map);

    /// Stands on its start, with the first offers.
    static RunMap generate(std::shared_ptr<const MapConfig> config, int map_index, int64_t seed,
                           RunMap::OfferHook offer_hook = {});

    /// In place of the present ones; none behind the boss.
    void roll_offers();
    /// What developers ask for: one node of each kind.
    void force_offers(const std::vector<NodeKind>& kinds);

private:
    struct Entry {
        NodeKind kind;
        bool emergency = false;
        bool operator==(const Entry&) const = default;
    };
    std::vector<Entry> roll_entries(const std::string& table, base::Random& random) const;
    void make_offer(const Entry& entry, base::Random& random);
    void give_enemy(MapNode& node, base::Random& random) const;
    int next_row() const { return map_.current().row + 1; }

    RunMap& map_;
};

} // namespace run
