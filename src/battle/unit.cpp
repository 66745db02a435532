/*
 * Merges a unit's own keywords with those of its marks whenever either is set, and builds the name
 * shown for it.
 */
#include "battle/unit.h"

#include "battle/battle_data.h"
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
    if (zombie)
        return;
    // Starts over from the unit's own keywords, so those of marks it no longer has drop out.
    all_keywords_ = keywords_;
    if (!abilities_.empty())
        data.keywords.merge(all_keywords_, data.marks.keywords_of(abilities_));
}

void BattleUnit::make_zombie()
{
    zombie = true;
    all_keywords_.clear();
}

std::string BattleUnit::display_name() const
{
    // For a unit that is both, the zombie prefix wins.
    const std::string prefix = zombie ? tr("ゾンビ") : copy ? tr("コピー") : "";
    return prefix + card->card_name;
}

} // namespace battle
