#pragma once

#include "battle/state/state.h"

namespace battle {

/// Names a context in the battle's pool.
enum class ContextId : int32_t { NONE = -1 };

struct TagCount {
    TagId tag = TagId::NONE;
    int count = 0;
};

/// What the effects of one firing know, and tell each other: they all hold the same context, so
/// "exile weapons, then deal damage for each" are two plain effects.
struct EffectContext {
    // ---- What set it off
    Target chosen = {}; // what the player aimed at
    const CardDef* card = nullptr;
    CardCopyId instance = NO_CARD;
    int column = -1;
    int row = -1;
    int hand_index = -1;
    bool weapon = false;
    bool first_card = false; // of this turn
    bool replay = false;
    bool replay_announced = false;
    bool special = false;
    bool evolve_ability = false;
    int next_bonus = 0;
    const RelicDef* relic = nullptr;
    UnitId played_unit = NO_UNIT;
    Target attack_target = {};
    Target victim = {};
    Pile exiled_from = Pile::NONE;
    int amount = 0;
    // For the filters of relics and of effects granted for a turn.
    CardType card_type = CardType::NONE;
    int card_rarity = -1; // a Rarity
    TagMask card_tags = 0;

    // ---- What its effects found out
    int self_atk = 0;
    int self_evolved = 0;
    int chosen_atk = 0;
    int repeat_index = 0;
    int repeat_total = 1;
    int destroyed = 0;
    int destroyed_hp = 0;
    int destroyed_atk = 0;
    int drained = 0;
    int dice = 0;
    UnitId random_ally = NO_UNIT;
    int exiled = 0;
    int exiled_weapons = 0;
    int eaten_cost = 0;
    int sent = 0;
    int returned = 0;
    base::SmallList<TagCount, 4> exiled_tags = {};
};

/// An effect waiting for its turn.
struct QueuedEffect {
    const Effect* effect = nullptr;
    UnitId source = NO_UNIT;
    Side owner = Side::PLAYER;
    ContextId context = ContextId::NONE;
    int keyword_value = 0; // the number of the keyword that the effect comes from
    int depth = 0;
    bool settled = false;
};

} // namespace battle
