#include "profile/run_ranking.h"

#include "base/number.h"
#include "base/record.h"
#include "run/state/run_save.h"

#include <algorithm>
#include <set>

namespace profile {
namespace {

const base::SavedFile::Form FORM{.owner = "RunRanking"};

constexpr const char* FROM_RECORD[] = {"date",          "character_id",    "character_name",
                                       "difficulty_id", "difficulty_name", "contract_danger",
                                       "cleared",       "floors_reached",  "score",
                                       "alert_points",  "play_usec",       "deck_size"};
constexpr const char* FROM_STATS[] = {"overkill",     "turns",       "damage_taken",
                                      "money_earned", "battles_won", "enemies_killed",
                                      "evolves",      "max_hit"};

} // namespace

const RunRanking::Category* RunRanking::category_of(std::string_view id)
{
    for (const Category& category : CATEGORIES)
        if (category.id == id)
            return &category;
    return nullptr;
}

std::string RunRanking::path_for_profile(const std::string& profile_path)
{
    return run::RunSave::path_beside_profile(profile_path, "run_ranking.json", "_ranking.json");
}

base::SavedFile RunRanking::file() const
{
    return {FORM, path_};
}

bool RunRanking::save() const
{
    return file().save(to_json());
}

void RunRanking::delete_files(const std::string& path)
{
    base::SavedFile(FORM, path).remove();
}

RunRanking RunRanking::load_from(const std::string& path, const RunHistory* history, int keep)
{
    RunRanking ranking;
    ranking.path_ = path;
    ranking.keep_ = std::max(1, keep);
    if (const std::optional<Json> document = ranking.file().load()) {
        for (Json entry : get_list(*document, "entries"))
            if (entry.is_object()) {
                restore_whole_numbers(entry);
                ranking.next_id_ =
                    std::max(ranking.next_id_, saturate(int64_t{get_int(entry, "id")} + 1));
                ranking.entries_.emplace_back(std::move(entry));
            }
        ranking.next_id_ = std::max(ranking.next_id_, get_int(*document, "next_id"));
    } else if (history) {
        for (auto record = history->records.rbegin(); record != history->records.rend(); ++record)
            if (get_int(**record, "score") > 0)
                ranking.add(**record);
    }
    return ranking;
}

Json RunRanking::entry_from_record(const Json& record)
{
    Json entry{{"record_id", get_int(record, "id")}};
    for (const char* key : FROM_RECORD)
        if (const Json* value = find(record, key))
            entry[key] = *value;
    if (!find(record, "deck_size"))
        entry["deck_size"] = get_list(record, "deck").size();
    for (const char* key : FROM_STATS)
        entry[key] = get_int64(get_object(record, "stats"), key);
    return entry;
}

std::map<std::string, int> RunRanking::add(const Json& record)
{
    Json entry = entry_from_record(record);
    const int id = std::exchange(next_id_, saturate(int64_t{next_id_} + 1));
    entry["id"] = id;
    entries_.emplace_back(std::move(entry));
    std::map<std::string, int> places;
    for (const Category& category : CATEGORIES) {
        const std::vector<const Json*> best = top(category.id);
        const auto found = std::find_if(
            best.begin(), best.end(), [&](const Json* each) { return get_int(*each, "id") == id; });
        if (found != best.end())
            places[category.id] = int(found - best.begin()) + 1;
    }
    trim();
    return places;
}

std::vector<const Json*> RunRanking::top(std::string_view category_id,
                                         const std::string& character_id, int count) const
{
    const Category* category = category_of(category_id);
    std::vector<const Json*> best;
    if (!category)
        return best;
    for (const base::JsonBox& entry : entries_)
        if ((!category->clear_only || get_bool(*entry, "cleared")) &&
            (character_id.empty() || get_text(*entry, "character_id") == character_id))
            best.push_back(&*entry);
    std::sort(best.begin(), best.end(), [&](const Json* a, const Json* b) {
        const int64_t value_a = get_int64(*a, category->key);
        const int64_t value_b = get_int64(*b, category->key);
        if (value_a != value_b)
            return category->higher ? value_a > value_b : value_a < value_b;
        return get_int(*a, "id") < get_int(*b, "id"); // the older run stays ahead
    });
    best.resize(std::min(best.size(), size_t(count > 0 ? count : keep_)));
    return best;
}

/// Keeps what stands in some list.
void RunRanking::trim()
{
    std::set<std::string> characters{""};
    for (const base::JsonBox& entry : entries_)
        characters.insert(get_text(*entry, "character_id"));
    std::set<const Json*> kept;
    for (const Category& category : CATEGORIES)
        for (const std::string& character : characters)
            for (const Json* entry : top(category.id, character))
                kept.insert(entry);
    std::erase_if(entries_, [&](const base::JsonBox& entry) { return !kept.count(&*entry); });
}

Json RunRanking::to_json() const
{
    Json list = Json::array();
    for (const base::JsonBox& entry : entries_)
        list.push_back(*entry);
    return {{"next_id", next_id_}, {"entries", std::move(list)}};
}

} // namespace profile
