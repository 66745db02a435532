#pragma once

#include "battle/data/battle_data.h"

#include <span>
#include <string>
#include <vector>

namespace ui {

/// What makes one enemy different from others, in words.
struct SpecialAbility {
    std::string title;
    std::string text;
};
std::vector<SpecialAbility> special_abilities(const battle::EnemyDef& enemy,
                                              const battle::BattleData& data);

/// Why a hero whose bar has just broken loses nothing.
constexpr const char* BREAK_GUARD = "ゲージが割れたターンは、もう敵本体にダメージが通らない";

/// "強化LV2"
std::string buff_label(const battle::EnemyBuff& buff);
/// What a calamity or warlord calls itself.
std::string buff_title(const battle::EnemyBuff& buff);
/// The turn of a calamity or warlord, -1 for others.
int buff_turn(const battle::EnemyBuff& buff);

enum class BuffPhase { LASTING, COMING, THIS_TURN, OVER };
struct BuffStatus {
    BuffPhase phase = BuffPhase::LASTING;
    std::string text; // "あと2ターン"
};
BuffStatus buff_status(const battle::EnemyBuff& buff, int turn, bool done);

/// How a battle's start announces it; empty for buffs that need no words.
std::string buff_notice(const battle::EnemyBuff& buff, int atk_bonus, int hp_bonus);

/// Buffs of one kind, added up. Calamities and warlords have lines of their own.
struct BuffSum {
    std::string text; // "ATK+2"
    std::string details;
};
std::vector<BuffSum> sum_buffs(std::span<const battle::EnemyBuff> buffs);

} // namespace ui
