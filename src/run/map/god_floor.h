#pragma once

#include "run/map/map_config.h"

#include <array>

namespace run {

/// What is said before or after the battle with a god. A choice plays its own lines first.
struct TalkLine {
    struct Choice {
        std::string text;
        std::vector<TalkLine> talk;
    };
    bool by_player = false;
    std::string text;
    std::vector<Choice> choices;
};

struct God {
    std::string id, title, name;
    std::string portrait; // under assets/events/portrait/
    std::array<float, 3> color{.53f, .53f, .53f};
    std::string select_line;
    std::string enemy_id;
    bool available = false; // has an enemy and may be challenged
    std::vector<TalkLine> talk, win_talk, lose_talk;

    std::string full_name() const;
};

/// data/god_floor.json: the floor behind the last boss.
struct GodFloor {
    std::vector<God> gods;
    int steps = 2;
    std::vector<NodeKind> pre_boss{NodeKind::REST};
    std::vector<battle::CardId> challenger_cards; // in the deck for that battle only

    struct {
        std::string title, text, challenge, bgm;
    } gate;
    struct {
        std::string title, back, locked, hint;
    } select;
    struct {
        std::string slain, lost, transcend;
    } result; // titles of the run's end

    static GodFloor read(const Json& file, const battle::BattleData& data);

    const God* god(const std::string& id) const;
    /// The way to that god.
    std::shared_ptr<const MapConfig> map_config(const MapConfig& base, const God& god) const;
};

} // namespace run
