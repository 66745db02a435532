#pragma once

#include "battle/data/effect.h"
#include "battle/data/mark.h"
#include "battle/data/player_stats.h"

namespace battle {

/// A change of the rules for as long as the relic acts.
struct RelicModifier {
    ModifierKind kind = ModifierKind::NONE;
    bool has_value = false;
    int value = 0;
    uint8_t card_types = 0; // bits of CardType
    TagMask tags = 0;
    std::string label;
    bool skill = false;
};

/// What happens once, when the relic is gained: a card of the player's choice gets the mark.
struct RelicOnAcquire {
    std::string action; // empty: nothing happens; else "grant_ability"
    MarkId ability = MarkId::NONE;
    KindMask card_kinds = 0; // bits of CardKind; 0 for any
};

enum class UseOn : uint8_t { BATTLE, SHOP, TRIGGER };

/// A lasting item of a run. Charms and penalties act as relics, too; the run makes theirs.
struct RelicDef {
    std::string id;
    std::string relic_name;
    Rarity rarity = Rarity::BRONZE;
    std::string text;
    StatValues stat_bonus{};
    std::vector<RelicModifier> modifiers;
    EffectList effects;
    TriggerMask triggers = 0; // of `effects`
    RelicOnAcquire on_acquire;
    bool charm = false;
    bool event_only = false;
    bool codex = true;
    int class_id = 0;
    std::string spent_into; // the relic that takes its place once it is used up
    int uses = 0;           // 0: unlimited
    UseOn use_on = UseOn::BATTLE;

    bool limited() const { return uses > 0; }
    std::string display_text(int uses_left = -1) const;
    /// Cards that its effects name, for its pop-up.
    std::vector<CardId> related_cards() const;

    bool for_classes(const std::vector<int>& class_ids) const;
    bool in_pools(const std::vector<int>& class_ids) const;

    int modifier_total(ModifierKind kind) const;
    int modifier_total_for_type(ModifierKind kind, CardType type) const;
    int modifier_total_for_tags(ModifierKind kind, TagMask tags) const;
};

} // namespace battle
