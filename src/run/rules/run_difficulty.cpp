#include "run/rules/run_difficulty.h"

#include "base/contains.h"
#include "base/format.h"
#include "i18n/i18n.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace run {

std::vector<std::string> RunDifficulty::validate() const
{
    std::vector<std::string> problems, seen;
    const Json& levels = get_list(file_, "levels");
    if (levels.empty())
        problems.push_back(tr("levels がありません"));
    for (const Json& level : levels) {
        const std::string id = get_text(level, "id");
        if (id.empty())
            problems.push_back(tr("id の無い難易度があります"));
        else if (base::contains(seen, id))
            problems.push_back(format(tr("難易度 %s が重複しています"), id));
        seen.push_back(id);
        if (get_real(level, "reward_rate", 1.0) < 0)
            problems.push_back(format(tr("難易度 %s: reward_rate が負です"), id));
    }
    if (!has_level(default_id()))
        problems.push_back(format(tr("default '%s' が levels にありません"), default_id()));
    return problems;
}

std::vector<std::string> RunDifficulty::ids() const
{
    std::vector<std::string> ids;
    for (const Json& level : get_list(file_, "levels"))
        ids.push_back(get_text(level, "id"));
    return ids;
}

int RunDifficulty::index_in_file(const std::string& id) const
{
    const std::vector<std::string> all = ids();
    const auto found = std::find(all.begin(), all.end(), id);
    return found == all.end() ? -1 : int(found - all.begin());
}

const Json& RunDifficulty::level(const std::string& id) const
{
    const int index = index_of(id);
    return index < 0 ? get_object({}, {}) : get_list(file_, "levels")[size_t(index)];
}

std::string RunDifficulty::name_of(const std::string& id) const
{
    return get_text(level(id), "name", index_of(id) < 0 ? id : resolve(id));
}

std::string RunDifficulty::description_of(const std::string& id) const
{
    return get_text(level(id), "description");
}

double RunDifficulty::reward_rate(const std::string& id) const
{
    return std::max(0.0, get_real(level(id), "reward_rate", 1.0));
}

} // namespace run
