#pragma once

#include "battle/data/ids.h"

#include <climits>
#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace battle {

/// No effect does its work more often than this: as often as a full store of AP can pay for.
constexpr int MOST_REPEATS = 9999;

struct Effect;
using EffectList = std::vector<Effect>;

/// A number that its record leaves out, where that differs from every number it could hold.
inline constexpr int NOT_GIVEN = INT_MIN;

/// Weights by rarity in the order of the data, which is the order a draw walks them in.
using RarityWeights = std::vector<std::pair<Rarity, double>>;

/// One test before an effect acts. All of an effect's conditions must hold.
struct Condition {
    ConditionKey key = ConditionKey::NONE;
    TagId tag = TagId::NONE; // EXILED_TAG_MIN: one condition for each tag
    Pile pile = Pile::NONE;  // EXILED_FROM
    int value = 0;           // the limit, itself included; 0 or 1 for a yes or no
};

/// Tests of relic effects and of effects granted for a turn, made before the effect is queued.
/// A mask of 0 and a number that is NOT_GIVEN ask for nothing.
struct EffectFilter {
    bool has_card_type = false; // a list of unknown types asks, and nothing passes
    bool has_tag = false;
    uint8_t card_types = 0; // bits of CardType
    TagMask tags = 0;       // one of them
    bool has_tier = false;
    uint8_t enemy_tiers = 0; // bits of RewardTier
    int min_rarity = -1;     // a Rarity; a card without one counts as -1
    int every_turns = NOT_GIVEN;
    int min_turn = NOT_GIVEN;
    int max_turn = NOT_GIVEN;
    int hp_percent_at_most = NOT_GIVEN;
    int hp_at_most = NOT_GIVEN;
};

/// A face of a die or a side of a coin.
struct Chance {
    std::string label;
    std::string kind = "good";
    EffectList effects; // steps without a target of their own carry that of the roll
};

enum class SelectorSide : uint8_t { BOTH, ALLY, ENEMY };
enum class EvolveMode : uint8_t { STEP, EVOLVE, SUPER, DIRECT };

/// Where "summon" puts its units, seen from the source unit.
enum class SummonSlot : uint8_t {
    NONE,
    ALL_EMPTY,
    RANDOM_EMPTY,
    STANDBY_RANDOM_EMPTY,
    FRONT,
    LEFT,
    RIGHT,
    BOTH_SIDES,
};
enum class PlaceColumn : uint8_t { NONE, CHOSEN, RANDOM, ALL_EMPTY, SIDE_ADJACENT };
enum class AddTo : uint8_t { HAND, DECK, DECK_TOP };
enum class IgniteArea : uint8_t {
    NONE,    // the targets' cells, the enemy back row included
    TARGETS, // an area that no rule knows: the targets' field cells
    SELF_FRONT,
    ENEMY_FIELD,
    PLAYER_FIELD,
    CHOSEN_COLUMN,
    CHOSEN_FRONT,
    CHOSEN_FRONT_3,
    ENEMY_STANDBY,
};

/// Which cards an action on a pile takes.
enum class CardFilter : uint8_t { ANY, WEAPON, NON_WEAPON, MONSTER, TAG };

/// The number of the keyword that an effect belongs to travels in the queue, since one record
/// serves all its carriers. It takes the place of this parameter.
enum class KeywordNumber : uint8_t { NONE, VALUE, COUNT };

/// Where an effect stands in a unit's list: its place there moves when keywords come and go, this
/// does not.
enum class EffectOrigin : uint8_t { CARD, KEYWORD, EXTRA };

/// What only few effects need, and what only the screen reads.
struct EffectDetails {
    std::string fx;
    std::string sfx;
    std::string hit_fx;
    std::string label; // the name shown when a relic fires
    bool skill = false;

    /// The names as written, for events; the unknown ones are found nowhere else.
    std::string trigger;
    std::string action;
    std::string cause;

    std::vector<Chance> chances; // faces of DICE_ROLL; heads, then tails, of COIN_TOSS
    EffectList effects;          // granted by GRANT_BATTLE_EFFECT and GRANT_TURN_EFFECT
    std::string grant_label;     // the name shown when they, or a blessing, are granted
    bool has_pool = false;
    std::vector<CardId> pool;     // ADD_CARD: one of these at random; with none of them, nothing
    RarityWeights rarity_weights; // GRANT_RANDOM_KEYWORD; empty takes the common ones
    EffectFilter filter;

    int chance_luck_step = 0; // RETURN_TO_HAND
    int unit_mult = 2;        // GOD_BLESSING
    int unit_barrier = 1;
    int damage_mult = 2;
};

/// Everything that a card, a keyword, a relic or a special move does is one of these records. It
/// is made when its data loads and never changes; a battle only points to it. Defaults that differ
/// between actions are already filled in.
struct Effect {
    Trigger trigger = Trigger::NONE;
    Action action = Action::NONE;
    TargetMode target = TargetMode::SELF;
    TagId target_tag = TagId::NONE; // of the selectors TAG and KEYWORD
    KeywordId target_keyword = KeywordId::NONE;
    SelectorSide target_side = SelectorSide::BOTH;

    KeywordId keyword = KeywordId::NONE; // the keyword that this effect belongs to
    KeywordNumber keyword_number = KeywordNumber::NONE;
    EffectOrigin origin = EffectOrigin::CARD;
    uint8_t origin_index = 0;

    bool once_per_turn = false;
    bool after_settle = false;
    bool has_filter = false; // details->filter asks for something
    bool limit_per_turn = false;
    int limit_count = NOT_GIVEN; // uses of a relic's effect, in a battle or in a turn

    // The number it acts by: value + count of value_from / div * mult.
    ValueKey value_from = ValueKey::NONE;
    ValueKey times_from = ValueKey::NONE; // DAMAGE: added to times
    ValueKey count_from = ValueKey::NONE; // ADD_CARD: count of it / div, added to count
    int value = 0;
    int div = 1; // at least 1
    int mult = 1;
    int times = 1;

    // Tests on each target; heroes pass.
    int hp_max = INT_MAX;
    TagId tag = TagId::NONE;
    bool no_hero = false;

    DamageCause cause = DamageCause::EFFECT;
    bool no_bonus = false;
    bool nullify = false;
    bool same_id = false;
    bool half = false;
    bool top = false;
    bool x_from_exiled = false; // ADD_CARD

    Status status = Status::NONE;
    KeywordId granted_keyword = KeywordId::NONE; // GRANT_KEYWORD and its like
    TagId card_tag = TagId::NONE;                // PLACE_FROM_GRAVEYARD; of CardFilter::TAG
    CardFilter card_filter = CardFilter::ANY;
    EvolveMode evolve_mode = EvolveMode::STEP;
    SummonSlot slot = SummonSlot::NONE;
    PlaceColumn place_column = PlaceColumn::CHOSEN;
    Side place_side = Side::ENEMY;
    AddTo add_to = AddTo::HAND;
    Pile from = Pile::GRAVEYARD; // RETURN_TO_DECK
    IgniteArea area = IgniteArea::NONE;
    CardId card = CardId::NONE;
    TagMask tags = 0; // RECALL_GHOST: one of them

    int burn = 0;
    int duration = -1; // turn ends; lasting below 0
    int turns = 0;     // REVIVE_AT_TURN_END
    int draw_after = 0;
    int weapon_cost = -1; // DRAW: what drawn weapons cost; unchanged below 0

    int count = 1;               // NOT_GIVEN where leaving it out means all
    int chance = NOT_GIVEN;      // percent; no draw when not given
    int percent = NOT_GIVEN;     // HEAL; REVIVE: HP of the hero
    int enemy_value = NOT_GIVEN; // DRAIN_HP: in place of value for the other side
    int random = NOT_GIVEN;      // DESTROY: that many of the targets
    int hp = NOT_GIVEN;          // PLACE_OBJECT, REVIVE_UNIT
    int cost = NOT_GIVEN;        // ADD_CARD

    std::vector<Condition> conditions;
    std::shared_ptr<const EffectDetails> details; // never null
};

/// The triggers of a list, so that a unit without a match costs one test.
inline TriggerMask triggers_of(const EffectList& effects)
{
    TriggerMask mask = 0;
    for (const Effect& effect : effects)
        mask |= bit(effect.trigger);
    return mask;
}

} // namespace battle
