#include "profile/profile_data.h"

#include "i18n/data_loader.h"
#include "tutorial/tutorial_lessons.h"

#include <nlohmann/json.hpp>

namespace profile {

std::shared_ptr<const ProfileData> ProfileData::load(std::shared_ptr<const run::RunData> run)
{
    const auto data = std::make_shared<ProfileData>();
    data->run = std::move(run);
    data->charms = charm::CharmDefs::load_file();
    data->rewards = RunRewards::load_file();
    data->collection = collection::CardCollection::load_file();
    data->custom = collection::CardCustom::load_file();
    data->cosmetics = collection::Cosmetics::load_file();
    data->player_rank = base::JsonBox(i18n::DataLoader::read_object("data/player_rank.json"));
    data->tutorial = base::JsonBox(tutorial::TutorialLessons::load_config());
    return data;
}

} // namespace profile
