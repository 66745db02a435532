/*
 * Loads the tables one after another into a single object that is const once returned. The run
 * data comes first, because battle() and cards(), which later steps use, reach through it.
 */
#include "profile/profile_data.h"

#include "base/log.h"
#include "i18n/read_table.h"
#include "run/rules/run_difficulty.h"

namespace profile {

std::shared_ptr<const ProfileData> ProfileData::load(std::shared_ptr<const run::RunData> run)
{
    const auto data = std::make_shared<ProfileData>();
    data->run = std::move(run);
    data->charms = charm::CharmDefs::load(data->battle());
    data->rewards = *i18n::read_table<RunRewards>("run_result.json");
    data->collection = *i18n::read_table<collection::CardCollection>("collection.json");
    data->custom = *i18n::read_table<collection::CardCustom>("card_custom.json");
    data->cosmetics = *i18n::read_table<collection::Cosmetics>("cosmetics.json");
    data->rank = *i18n::read_table<PlayerRank>("player_rank.json", *data->run->difficulty);
    data->tutorial = tutorial::TutorialLessons::load(data->run->battle);
    // Checked only after both tables are loaded, as cosmetics are compared with the cards.
    // Problems are logged and do not stop the loading.
    for (const Texts& problems : {data->custom.validate(), data->cosmetics.validate(data->cards())})
        for (const std::string& problem : problems)
            log_error("ProfileData: %s", problem);
    return data;
}

} // namespace profile
