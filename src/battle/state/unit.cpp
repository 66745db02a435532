/*
 * Keeps a unit's derived keyword data in step with its own keywords and marks. Both setters end in
 * the same rebuild, which fills the merged map, the trigger mask and the aura flag that look-ups
 * read.
 */
#include "battle/state/unit.h"

#include "battle/data/battle_data.h"
#include "i18n/i18n.h"

namespace battle {

void BattleUnit::set_keywords(const KeywordMap& keywords, const BattleData& data)
{
    keywords_ = keywords;
    set_abilities(abilities_, data);
}

void BattleUnit::set_abilities(const MarkList& marks, const BattleData& data)
{
    abilities_ = marks;
    // A zombie still stores new marks and keywords, but its merged map stays empty.
    if (zombie)
        return;
    all_keywords_ = keywords_;
    if (!abilities_.empty())
        data.keywords.merge(all_keywords_, data.marks.keywords_of(abilities_));

    keyword_triggers_ = 0;
    for (const KeywordMap::Entry& entry : all_keywords_)
        if (const Effect* effect = data.keywords.effect_of(entry.id))
            keyword_triggers_ |= bit(effect->trigger);
    gives_aura = has_keyword(KeywordId::INSPIRE) || has_keyword(KeywordId::BACK_SUPPORT);
}

TriggerMask BattleUnit::triggers() const
{
    if (zombie)
        return 0;
    // A nullified unit loses only the triggers of its card; those from keywords and extra effects
    // remain.
    TriggerMask mask = nullified ? keyword_triggers_ : keyword_triggers_ | card->triggers;
    for (const Effect* effect : extra_effects)
        mask |= bit(effect->trigger);
    return mask;
}

void BattleUnit::make_zombie()
{
    // keyword_triggers_ keeps its old value, which does no harm because triggers() tests the
    // zombie flag first.
    zombie = true;
    all_keywords_.clear();
    gives_aura = false;
}

std::string BattleUnit::display_name() const
{
    const std::string prefix = zombie ? tr("ゾンビ") : copy ? tr("コピー") : "";
    return prefix + card->card_name;
}

} // namespace battle
