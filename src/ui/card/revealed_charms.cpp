/*
 * Prepares charms for the view that turns them over, by working out names, grades, markup and
 * selling price beforehand, so that the view needs neither the definitions nor the rewards.
 */
#include "ui/card/revealed_charms.h"

#include "ui/card/charm_badge.h"

namespace ui {

// Gives one entry for each charm in the same order, and an empty list for none. The uid is carried
// along to lead back to the charm, while the selling price follows from rarity alone.
std::vector<RevealedCharm> revealed_charms(const std::vector<charm::Charm>& charms,
                                           const charm::CharmDefs& defs,
                                           const profile::RunRewards& rewards)
{
    std::vector<RevealedCharm> revealed;
    for (const charm::Charm& charm : charms)
        revealed.push_back({.uid = charm.uid,
                            .rarity = charm.rarity,
                            .name = charm.display_name(defs),
                            .grade = charm.grade(defs),
                            .grade_name = charm.grade_text(defs),
                            .grade_hint = grade_hint(charm, defs),
                            .skill = charm.skill_label(defs),
                            .skill_color = kit::rgb(defs.skill_color),
                            .effects = charm_markup(charm, defs),
                            .sell_value = rewards.sell_value(charm.rarity)});
    return revealed;
}

} // namespace ui
