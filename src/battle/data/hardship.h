#pragma once

#include "base/json.h"
#include "battle/data/effect.h"
#include "battle/data/keyword_map.h"
#include "battle/data/mark.h"

namespace battle {

/// A danger contract that the player signed for the run, as far as it acts in battles.
struct Contract {
    std::string id;
    std::string name;
    std::string text;
    ContractKind kind = ContractKind::NONE;
    int atk = 0;
    int hp = 1;
    KeywordId keyword = KeywordId::NONE;
    int value = 1;
    int count = 1;
    int per_floor = 0;
    RarityWeights rarity_weights;
    std::vector<MarkId> exclude;
    double rate = 1.0;
    int ap = 0;
    int draw = 0;
    bool smart_ai = false;
    int damage = 0;
    CardId card = CardId::NONE;
};

/// An enemy buff of the run's alert level, of an emergency quest or of the enemy itself.
struct EnemyBuff {
    std::string id;
    std::string name;
    EnemyBuffKind kind = EnemyBuffKind::NONE;
    int level = 1;
    std::string text;
    int atk = 0;
    int hp = 0;
    int reduce = 0;
    int percent = 0;
    int regen = 0;
    int turns = 0;
    int turn = 1;
    KeywordMap keywords; // ELITE: each scheduled enemy gets one of them
    int count = 1;
    CardId card = CardId::NONE;
    std::string unit_name; // shown for the units it brings
    int damage = 0;
    CalamityType calamity = CalamityType::NONE;
    std::string title;
    int warn_turns = 3;
    int poison = 2;
};

} // namespace battle
