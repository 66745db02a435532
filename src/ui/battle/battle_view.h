#pragma once

#include "battle/battle_session.h"

#include <map>
#include <string>
#include <vector>

namespace ui {

/// A unit as the screen shows it.
struct ViewUnit {
    battle::UnitId id = battle::NO_UNIT;
    const battle::CardDef* card = nullptr;
    battle::Side owner = battle::Side::PLAYER;
    int row = 0;
    int column = 0;
    int hp = 0;
    int max_hp = 0;
    int atk = 0;
    int evolved = 0;
    bool dying = false; // dead, but still on the board until it is taken off
    bool zombie = false;
    bool game_ender = false;
    bool copy = false;
    bool halved = false;
    bool alert_spawn = false;
    battle::MarkList abilities;
    battle::KeywordMap keywords; // merged with those of its marks
    battle::Statuses statuses;
};

/// What the board and the header show. The engine is ahead of the screen while events still play:
/// it has run the whole command at once. This copy moves event by event, and equals the engine
/// again when the last one has played.
class BattleView {
public:
    /// Takes everything from the engine as it stands.
    void sync(const battle::BattleSession& session);
    /// How things stood before the first event of a battle, for battles whose start is shown.
    void wind_back(const battle::BattleSession& session);
    /// Moves by one event.
    void apply(const battle::EventLog& log, const battle::Event& event);
    /// Empty when view and engine agree, else what differs.
    std::string difference_to(const battle::BattleSession& session) const;

    const ViewUnit* unit(battle::UnitId id) const;
    ViewUnit* unit(battle::UnitId id);
    const ViewUnit* unit_at(int row, int column) const;
    /// Of the plan's buffs, by its place there.
    bool warlord_came(size_t buff) const;

    struct HeroView {
        int hp = 0;
        int max_hp = 0;
        int bars = 1; // the one in use included
        int poison = 0;
        int barrier = 0;
    };

    std::map<battle::UnitId, ViewUnit> units;
    HeroView player;
    HeroView enemy;
    int turn = 0;
    int ap = 0;
    int ap_boost = 0;
    int gold = 0;
    int deck = 0;
    int overkill = 0;
    int remaining = 0;
    int ender_left = -1; // turns; -1: not shown
    int ender_wave = 0;
    int fatigue_next = 0;
    int fatigue_step = 1;
    int special_gauge = 0;
    bool special_just_filled = false;
    std::vector<int> warlord_done;
    std::map<battle::ValueKey, int> battle_counts;
    std::vector<battle::Rarity> chests;
    int fire[3][battle::MAX_COLUMNS] = {};
    int cataclysm[3][battle::MAX_COLUMNS] = {};
};

} // namespace ui
