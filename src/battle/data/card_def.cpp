/*
 * Answers questions about a loaded card without changing it: which upgrade holds on a floor, which
 * halves of the board it may touch, whether it does something when played or evolved, and whether
 * its record is sound. The upgrade queries go through the base card, so they give the same result
 * from the base and from its upgraded copies. The side hints are gathered from the aim and the
 * targets of the effects.
 */
#include "battle/data/card_def.h"

#include "base/format.h"
#include "i18n/i18n.h"

namespace battle {

namespace {

// Sets flags and clears none, so calls for several aims and targets add up in one HintSides. Modes
// that fall to the default leave it as it was.
void add_aim(CardDef::HintSides& sides, AimMode aim)
{
    switch (aim) {
    case AimMode::ENEMY_UNIT:
    case AimMode::ENEMY_MONSTER:
    case AimMode::ENEMY_ANY:
    case AimMode::ENEMY_CELL:
    case AimMode::ENEMY_SLOT:
        sides.enemy = true;
        break;
    case AimMode::ALLY_UNIT:
    case AimMode::ALLY_MONSTER:
    case AimMode::ALLY_BOMB:
        sides.ally = true;
        break;
    case AimMode::ANY_UNIT:
        sides.ally = sides.enemy = true;
        break;
    default:
        break;
    }
}

void add_target(CardDef::HintSides& sides, TargetMode target)
{
    switch (target) {
    case TargetMode::ENEMY_HERO:
    case TargetMode::ALL_ENEMIES:
    case TargetMode::ENEMY_FRONT:
    case TargetMode::FRONT_ENEMY:
    case TargetMode::RANDOM_ENEMY:
    case TargetMode::RANDOM_ENEMY_ANY:
    case TargetMode::RANDOM_ENEMY_OR_HERO:
    case TargetMode::ATTACK_TARGET:
    case TargetMode::ENEMY_STANDBY:
    case TargetMode::FRONT_3:
    case TargetMode::FRONT_3_STANDBY:
    case TargetMode::FRONT_COLUMN_STANDBY:
    case TargetMode::CHOSEN_FRONT:
    case TargetMode::CHOSEN_FRONT_3:
    case TargetMode::CHOSEN_BEHIND:
    case TargetMode::CHOSEN_CELL_3:
        sides.enemy = true;
        break;
    case TargetMode::SELF_HERO:
    case TargetMode::ALL_ALLIES:
    case TargetMode::OTHER_ALLIES:
    case TargetMode::ALLY_MONSTERS:
    case TargetMode::OTHER_ALLY_MONSTERS:
        sides.ally = true;
        break;
    case TargetMode::ALL_OTHERS:
    case TargetMode::ALL_FIELD:
    case TargetMode::AREA_3X3:
    case TargetMode::TAG:
    case TargetMode::KEYWORD:
        sides.ally = sides.enemy = true;
        break;
    default:
        break;
    }
}

} // namespace

std::string type_name(CardType type)
{
    switch (type) {
    case CardType::MONSTER:
        return tr("モンスター");
    case CardType::SPELL:
        return tr("呪文");
    case CardType::OBJECT:
        return tr("オブジェクト");
    default:
        return {};
    }
}

// A text without effects is enough, so an ability that is only described still counts.
bool CardDef::has_evolve_ability(bool is_super) const
{
    return is_super ? !sp_evolve_effects.empty() || !sp_evolve_text.empty()
                    : !evolve_effects.empty() || !evolve_text.empty();
}

bool CardDef::has_play_trigger() const
{
    // The triggers of all modes are merged in, because a spell with modes may have no effects of
    // its own.
    TriggerMask all = triggers;
    for (const CardMode& mode : modes)
        all |= mode.triggers;
    return (all & bit(type == CardType::SPELL ? Trigger::ON_CAST : Trigger::ON_SUMMON)) != 0;
}

// Gives the floor at which the version in force was unlocked, not the floor passed in: with
// upgrades at 3 and 6, floor 5 gives 3 and floor 2 gives the base card's own level, normally 1.
int CardDef::level_at_floor(int floor_no) const
{
    return unlocked(floor_no).unlock_level;
}

const CardDef& CardDef::unlocked(int level) const
{
    // An upgraded copy has no list of upgrades, so the search starts again from its base, which
    // must still be alive.
    const CardDef& base = unlock_base ? *unlock_base : *this;
    const CardDef* highest = &base;
    // The last match wins, which is the highest one because the list is sorted by floor. With
    // upgrades at 3 and 6, level 5 stops at the first and level 6 takes the second.
    for (const std::shared_ptr<CardDef>& upgrade : base.upgrades)
        if (upgrade->unlock_level <= level)
            highest = upgrade.get();
    return *highest;
}

CardDef::HintSides CardDef::hint_sides() const
{
    if (type != CardType::SPELL)
        return {.ally = true, .enemy = false};
    HintSides sides;
    add_aim(sides, target_mode);
    for (const Effect& effect : effects)
        add_target(sides, effect.target);
    for (const CardMode& mode : modes)
        for (const Effect& effect : mode.effects)
            add_target(sides, effect.target);
    // A spell whose aim and targets name neither side is framed on the ally half, so the hint is
    // not left empty.
    if (!sides.ally && !sides.enemy)
        sides.ally = true;
    return sides;
}

std::string CardDef::validate() const
{
    // Checked first, since the messages below start with the id.
    if (id.empty())
        return "id is empty";
    if (type == CardType::MONSTER && (hp < 1 || atk < 0))
        return format("%s: monster needs atk>=0 and hp>=1", id);
    if (type == CardType::OBJECT && hp < 1)
        return format("%s: object needs hp>=1", id);
    if (!modes.empty() && type != CardType::SPELL)
        return format("%s: only spells can have modes", id);
    if (modes.size() == 1)
        return format("%s: modes needs 2 or more entries", id);
    return {};
}

} // namespace battle
