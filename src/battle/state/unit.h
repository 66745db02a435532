#pragma once

#include "base/small_list.h"
#include "battle/data/effect.h"
#include "battle/data/keyword_map.h"
#include "battle/data/mark.h"
#include "battle/state/target.h"

#include <string>

namespace battle {

struct BattleData;
struct CardDef;

constexpr int ROW_ENEMY_STANDBY = 0;
constexpr int ROW_ENEMY_FIELD = 1;
constexpr int ROW_PLAYER_FIELD = 2;

/// The most that attack, HP and damage can reach. Blessings multiply them again and again, and sums
/// of two must still fit.
constexpr int MAX_AMOUNT = 999'999'999;
constexpr int capped(int64_t amount)
{
    return int(amount > MAX_AMOUNT ? MAX_AMOUNT : amount < -MAX_AMOUNT ? -MAX_AMOUNT : amount);
}

/// How much poison, freeze and stun someone has.
class Statuses {
public:
    /// False for those of cells, and for names that no rule knows.
    static constexpr bool holds(Status status)
    {
        return status >= Status::POISON && status <= Status::STUN;
    }
    int& operator[](Status status) { return values_[index(status)]; }
    int operator[](Status status) const { return values_[index(status)]; }
    bool operator==(const Statuses&) const = default;

private:
    static int index(Status status)
    {
        assert(holds(status));
        return int(status) - int(Status::POISON);
    }
    int values_[3] = {};
};

struct AtkBuff {
    int amount = 0;
    int remaining = -1; // turn ends; lasting below 0
    bool operator==(const AtkBuff&) const = default;
};

struct TempKeyword {
    KeywordId keyword = KeywordId::NONE;
    int value = 0; // the part of the keyword's value that runs out
    int remaining = 0;
    bool operator==(const TempKeyword&) const = default;
};

/// When a once-per-turn effect last fired. Its place in the unit's list moves as keywords come and
/// go; where it comes from does not.
struct OnceFired {
    Trigger trigger = Trigger::NONE;
    EffectOrigin origin = EffectOrigin::CARD;
    uint8_t index = 0;
    KeywordId keyword = KeywordId::NONE;
    int turn = 0;
    bool operator==(const OnceFired&) const = default;
};

/// A card standing on the board.
struct BattleUnit {
    UnitId instance_id = NO_UNIT;
    const CardDef* card = nullptr;
    Side owner = Side::PLAYER;
    int8_t row = ROW_PLAYER_FIELD;
    int8_t column = 0;
    int8_t evolved = 0; // 1 evolved, 2 super-evolved
    bool alive = true;
    bool zombie = false;    // has no keywords and no effects; see make_zombie
    bool nullified = false; // its card's own effects do not apply
    bool game_ender = false;
    bool chest_drop = false;
    bool alert_spawn = false;
    bool copy = false;
    bool halved = false; // a copy with half the HP, and a keyword more
    bool slow_charged = false;
    bool gives_aura = false; // by a keyword; kept by set_keywords
    int current_hp = 0;
    int max_hp = 0;
    int current_atk = 0;
    int aura_atk = 0; // the part of current_atk that auras give now
    int drop_money = 0;
    int advance_fails = 0;
    int fire_cell = -1;          // row * 100 + column of the fire it last met
    CardCopyId source = NO_CARD; // the card that goes back to the player's piles
    Statuses statuses;
    base::SmallList<AtkBuff, 2> buffs;
    base::SmallList<TempKeyword, 2> temp_keywords;
    base::SmallList<OnceFired, 2> once_fired;
    base::SmallList<const Effect*, 2> extra_effects;

    /// Its own keywords, its marks, and the keywords of both added up. They change through the two
    /// setters only, so that a look-up never has to merge.
    const KeywordMap& keywords() const { return keywords_; }
    const MarkList& abilities() const { return abilities_; }
    const KeywordMap& all_keywords() const { return all_keywords_; } // none for a zombie
    bool has_keyword(KeywordId keyword) const { return all_keywords_.has(keyword); }
    int keyword_value(KeywordId keyword) const { return all_keywords_.value(keyword); }
    void set_keywords(const KeywordMap& keywords, const BattleData& data);
    void set_abilities(const MarkList& marks, const BattleData& data);
    void make_zombie();

    /// The triggers that its effects answer to: most units have nothing to say at most moments.
    TriggerMask triggers() const;

    bool is_standing() const { return alive && current_hp > 0; }
    int own_atk() const { return current_atk - aura_atk; } // what it takes along
    std::string display_name() const;

private:
    TriggerMask keyword_triggers_ = 0;
    KeywordMap keywords_;
    KeywordMap all_keywords_;
    MarkList abilities_;
};

/// One copy of a card in the player's deck, hand, graveyard or exile.
struct CardCopy {
    const CardDef* card = nullptr;
    int deck_index = -1; // in the run's deck; -1 for cards that exist in this battle only
    int bonus_damage = 0;
    int bonus_atk = 0;
    int bonus_cost = 0;
    int x_value = 0;
    bool ghost = false;
    KeywordMap keywords; // granted in this battle
    MarkList abilities;
    base::SmallList<const Effect*, 2> extra_effects;
};

/// One side's hero. An enemy's may have several bars of HP, one behind the other.
struct BattleHero {
    Side owner = Side::PLAYER;
    bool break_guard = false; // a bar broke: nothing more gets through until the next turn
    bool status_immune = false;
    bool invulnerable = false;
    bool unbeatable = false;
    int hp = 0;
    int max_hp = 0;
    int bar_count = 1;
    base::SmallList<int, 4> bars; // full HP of each further bar, the next one first
    Statuses statuses;
    KeywordMap keywords;

    int bars_left() const { return bars.size() + 1; }
};

} // namespace battle
