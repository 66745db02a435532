#pragma once

#include "battle/data/effect.h"
#include "battle/data/keyword_map.h"

namespace battle {

/// The class of the cards of enemy units, never the player's.
inline constexpr int ENEMY_CLASS = 99;

std::string type_name(CardType type);

/// One way to play a spell that offers several.
struct CardMode {
    std::string label; // without one, the choice shows its number
    std::string text;
    EffectList effects;
    TriggerMask triggers = 0;
};

/// Paid for an evolve step on top of its usual price.
struct ExtraCost {
    int ap = 0;
    int discard = 0;
    int hp = 0;

    bool empty() const { return ap == 0 && discard == 0 && hp == 0; }
};

/// What a card is: one record of the data, or its upgraded copy from some floor on. Nothing changes
/// it after loading, so battles, runs and screens share it by pointer.
struct CardDef {
    CardId index = CardId::NONE; // upgraded copies have that of the card as read
    std::string id;
    std::string card_name;
    CardType type = CardType::MONSTER;
    CardKind kind = CardKind::MONSTER; // a weapon is a spell whose damage grows with weapon bonuses
    Rarity rarity = Rarity::BRONZE;
    int class_id = 0; // 0 fits every character
    bool token = false;
    bool retired = false;
    bool no_marks = false;

    int cost = 0;
    int cost_down_per_exile = 0;
    int cost_down_per_bomb = 0;
    int cost_down_per_enemy = 0;
    int atk = 0;
    int hp = 0;
    std::vector<TagId> tags; // as written, for display
    TagMask tag_mask = 0;
    KeywordMap keywords;

    AimMode target_mode = AimMode::NONE;
    int aura_weapon_damage = 0;
    int requires_hand_weapon = 0;
    int requires_graveyard_weapon = 0;

    EffectList effects;
    TriggerMask triggers = 0; // of `effects`
    std::vector<CardMode> modes;

    EffectList evolve_effects;
    EffectList sp_evolve_effects;
    ExtraCost evolve_extra_cost;
    ExtraCost sp_evolve_extra_cost;
    int evolve_atk_bonus = -1; // below 0: the usual one of the balance values
    int sp_evolve_atk_bonus = -1;
    int sp_evolve_hp_bonus = -1;
    bool attack_needs_evolve = false;
    int special_points = -1; // gauge points for killing it; below 0: the usual ones

    // Plain texts, and the same as written, with their links to keywords and cards.
    std::string text;
    std::string evolve_text;
    std::string sp_evolve_text;
    std::string text_source;
    std::string evolve_text_source;
    std::string sp_evolve_text_source;

    // The picture's framing; fractions of its width and height.
    double art_focus_y = 0.5;
    double art_zoom = 1.0;
    double sp_art_focus_x = 0.5;
    double sp_art_focus_y = 0.5;
    double sp_art_zoom = 1.15;
    std::string hit_fx; // empty: the usual one
    std::string bgm;    // of a game changer: a track, or "none" to keep the music

    int unlock_level = 1; // the floor that this upgrade holds from; 1 for the card as read
    const CardDef* unlock_base = nullptr;           // of an upgraded copy
    std::vector<std::shared_ptr<CardDef>> upgrades; // lowest floor first

    bool has_tag(TagId tag) const { return (tag_mask & bit(tag)) != 0; }
    bool is_weapon() const { return type == CardType::SPELL && has_tag(TagId::WEAPON); }
    bool takes_weapon_bonus() const { return kind == CardKind::WEAPON; }
    bool is_obtainable() const { return !token && !retired && class_id != ENEMY_CLASS; }

    bool has_evolve_ability(bool is_super) const;
    /// Whether playing it does something: what a mark that plays it twice needs.
    bool has_play_trigger() const;

    int level_at_floor(int floor_no) const;
    const CardDef& unlocked(int level) const;
    const CardDef& at_floor(int floor_no) const { return unlocked(level_at_floor(floor_no)); }

    /// The halves of the board that playing it may touch, framed as a hint while it is held.
    struct HintSides {
        bool ally = false;
        bool enemy = false;
    };
    HintSides hint_sides() const;

    /// Empty for a sound card, else the first problem found.
    std::string validate() const;
};

} // namespace battle
