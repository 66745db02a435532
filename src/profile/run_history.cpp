#include "profile/run_history.h"

#include "base/number.h"
#include "base/record.h"
#include "run/state/run_save.h"

#include <algorithm>

namespace profile {
namespace {

const base::SavedFile::Form FORM{.owner = "RunHistory"};

} // namespace

std::string RunHistory::path_for_profile(const std::string& profile_path)
{
    return run::RunSave::path_beside_profile(profile_path, "run_history.json", "_history.json");
}

base::SavedFile RunHistory::file() const
{
    return {FORM, path_};
}

bool RunHistory::save() const
{
    return file().save(to_json());
}

void RunHistory::delete_files(const std::string& path)
{
    base::SavedFile(FORM, path).remove();
}

RunHistory RunHistory::load_from(const std::string& path, int most)
{
    RunHistory history;
    history.path_ = path;
    history.most_ = size_t(std::max(1, most));
    const std::optional<Json> document = history.file().load();
    if (!document)
        return history;
    for (const Json& entry : get_list(*document, "records")) {
        if (!entry.is_object() || history.records.size() == history.most_)
            continue;
        Json record = entry;
        restore_whole_numbers(record);
        history.next_id = std::max(history.next_id, saturate(int64_t{get_int(record, "id")} + 1));
        history.records.emplace_back(std::move(record));
    }
    history.next_id = std::max(history.next_id, get_int(*document, "next_id"));
    return history;
}

Json& RunHistory::add(Json record)
{
    record["id"] = next_id;
    next_id = saturate(int64_t{next_id} + 1);
    records.insert(records.begin(), base::JsonBox(std::move(record)));
    records.resize(std::min(records.size(), most_));
    return *records.front();
}

bool RunHistory::mark_ranking_sent(int id)
{
    for (base::JsonBox& record : records)
        if (get_int(*record, "id") == id) {
            (*record)["ranking_sent"] = true;
            return true;
        }
    return false;
}

Json RunHistory::to_json() const
{
    Json list = Json::array();
    for (const base::JsonBox& record : records)
        list.push_back(*record);
    return {{"next_id", next_id}, {"records", std::move(list)}};
}

} // namespace profile
