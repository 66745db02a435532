/*
 * Keeps a list of run records in memory beside the JSON each one came from, and loads and saves
 * them as one document. load_from rebuilds both lists, take_id hands out ids, add puts a record in
 * front and mark_ranking_sent changes one in place. save writes the kept JSON, not the parsed
 * records. records_ and saved_ share their indices, so whatever is inserted, dropped or changed in
 * one must be in the other too.
 */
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
    for (Json record : get_list(*document, "records")) {
        // Once the limit is reached the rest is passed over; as new records go in front, these are
        // the older ones.
        if (!record.is_object() || history.records_.size() == history.most_)
            continue;
        restore_whole_numbers(record);
        const RunRecord& run = history.records_.emplace_back(RunRecord::from_json(record));
        history.next_id_ = std::max(history.next_id_, saturate(int64_t{run.id} + 1));
        history.saved_.emplace_back(std::move(record));
    }
    // Records that were dropped have used up ids as well, so the stored counter may be ahead of
    // the ids still listed. The larger one wins.
    history.next_id_ = std::max(history.next_id_, get_int(*document, "next_id"));
    return history;
}

int RunHistory::take_id()
{
    return std::exchange(next_id_, saturate(int64_t{next_id_} + 1));
}

void RunHistory::add(RunRecord record)
{
    saved_.insert(saved_.begin(), base::JsonBox(record.to_json()));
    records_.insert(records_.begin(), std::move(record));
    records_.resize(std::min(records_.size(), most_));
    saved_.resize(records_.size());
}

const RunRecord* RunHistory::find(int id) const
{
    for (const RunRecord& record : records_)
        if (record.id == id)
            return &record;
    return nullptr;
}

bool RunHistory::mark_ranking_sent(int id)
{
    for (size_t i = 0; i < records_.size(); ++i)
        if (records_[i].id == id) {
            (*saved_[i])["ranking_sent"] = records_[i].ranking_sent = true;
            return true;
        }
    return false;
}

Json RunHistory::to_json() const
{
    Json list = Json::array();
    for (const base::JsonBox& record : saved_)
        list.push_back(*record);
    return {{"next_id", next_id_}, {"records", std::move(list)}};
}

} // namespace profile
