#pragma once

#include "ui/battle/battle_room.h"
#include "ui/battle/board/status_badges.h"
#include "ui/battle/enemy_texts.h"
#include "ui/battle/header/chip_row.h"

namespace ui {

/// Enemy, player, chips, bars and numbers around the board.
class HeaderKeeper {
public:
    explicit HeaderKeeper(BattleRoom& room) : room_(room) {}

    void refresh();
    /// Tells which buffs the enemy brings along. Two presses cut it short.
    kit::Task<> announce_buffs();
    std::vector<std::string> buff_lines() const;
    kit::Task<> tell_buffs(std::vector<std::string> lines);
    void open_abilities();
    /// The list of the enemy's buffs.
    void open_buffs();
    bool lists_buffs() const { return bool(buff_list_); }

private:
    void refresh_enemy();
    void refresh_player();
    void refresh_ap();
    void refresh_piles();
    std::vector<SpecialAbility> abilities() const;
    /// What the enemy's hero is and can do.
    std::vector<Chip> traits();
    std::vector<Chip> lasting_buffs();
    std::vector<Chip> coming_buffs();
    std::vector<StatusBadges::Badge> badges(const BattleView::HeroView& hero) const;
    std::string hero_keywords(const battle::BattleHero& hero) const;
    void explain(battle::KeywordId keyword, int value);

    BattleRoom& room_;
    kit::Weak<kit::Control> buff_list_;
};

} // namespace ui
