#pragma once

#include "battle/data/battle_data.h"
#include "run/map/map_config.h"

namespace run {

struct GodFloor;

/// Where each enemy can be met and how strong it is there, in numbers and in words.
class EnemyCodex {
public:
    enum class Kind : uint8_t { BATTLE, ELITE, BOSS, GOD, OTHER };

    struct Stats {
        int atk = 0, hp = 0;
        bool operator==(const Stats&) const = default;
    };

    /// What a battle of this run begins with.
    struct Muster {
        int hero_hp = 0;
        Stats bonus; // of each monster
        std::vector<battle::SpawnRecord> spawns;
    };

    /// One enemy in one place.
    struct Entry {
        const battle::EnemyDef* enemy = nullptr;
        Kind kind = Kind::BATTLE;
        int map_index = 0;      // the floor, from 0
        double chance = 0.0;    // among those of its kind on the floor
        EnemyScale first, last; // at the first and last step where it may stand
        double unit_hp_first = 1.0, unit_hp_last = 1.0;
        std::string notes{};       // markup: what makes it harder there, apart from these
        std::string alert_notes{}; // the same, as far as the island adds it everywhere
        std::optional<Muster> muster{};
    };
    struct Section {
        std::string title;
        std::vector<Entry> entries;
    };
    explicit EnemyCodex(const battle::BattleData& data) : data_(data) {}

    /// By floor, then the gods; for developers also those that no floor has.
    std::vector<Section> floors(const MapConfig& map, const GodFloor& gods,
                                bool include_other = false) const;

    static Kind kind_at(NodeKind node);
    static std::string kind_name(Kind kind);
    static battle::ColorCode kind_color(Kind kind);
    static int hero_hp(const battle::EnemyDef& enemy, double hp_scale);
    /// Of one that it brings along, at the first or last step where it may stand.
    static Stats unit_stats(const Entry& entry, const battle::CardDef& card, bool last = false);
    /// "12〜20", or one of them when they are the same.
    static std::string span(const std::string& low, const std::string& high);
    static std::vector<battle::SpawnRecord> sorted_spawns(const Entry& entry);

    // ---- In words
    std::string summary(const Entry& entry) const;
    std::string detail_text(const Entry& entry) const; // with marks for bold and colours
    std::vector<std::string> special_names(const battle::EnemyDef& enemy) const;
    std::vector<std::string> special_lines(const battle::EnemyDef& enemy) const;
    /// Of those, whom it calls in the course of a battle, and when.
    std::vector<std::string> summon_lines(const battle::EnemyDef& enemy) const;

private:
    std::string unit_line(const Entry& entry, battle::CardId card, int count) const;

    const battle::BattleData& data_;
};

} // namespace run
