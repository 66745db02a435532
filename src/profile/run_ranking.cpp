/*
 * Ranks finished runs in several categories and stores those that stand in some list. load_from
 * reads the entries from the file or, without one, passes the history through add. add enters a
 * run, asks top for its place in each category and then has trim drop what no list holds. top
 * works out its list from entries_ on each call and returns pointers into that vector, so they
 * must not be used after the next add. What is saved is the JSON kept with each entry.
 */
#include "profile/run_ranking.h"

#include "base/number.h"
#include "base/record.h"
#include "run/state/run_save.h"
#include "run/state/run_stats.h"

#include <algorithm>
#include <set>

namespace profile {
namespace {

const base::SavedFile::Form FORM{.owner = "RunRanking"};

/// Ten for each list and character stay far below it. Sorting out more would take minutes.
constexpr size_t MOST_ENTRIES = 1000;

const Field<RankedRun> FIELDS[] = {
    {"record_id", &RankedRun::record_id},
    {"date", &RankedRun::date},
    {"character_id", &RankedRun::character_id},
    {"character_name", &RankedRun::character_name},
    {"difficulty_id", &RankedRun::difficulty_id},
    {"difficulty_name", &RankedRun::difficulty_name},
    {"contract_danger", &RankedRun::contract_danger},
    {"cleared", &RankedRun::cleared},
    {"floors_reached", &RankedRun::floors_reached},
    {"score", &RankedRun::score},
    {"alert_points", &RankedRun::alert_points},
    {"play_usec", &RankedRun::play_usec},
    {"deck_size", &RankedRun::deck_size},
    {"overkill", &RankedRun::overkill},
    {"turns", &RankedRun::turns},
    {"damage_taken", &RankedRun::damage_taken},
    {"money_earned", &RankedRun::money_earned},
    {"battles_won", &RankedRun::battles_won},
    {"enemies_killed", &RankedRun::enemies_killed},
    {"evolves", &RankedRun::evolves},
    {"max_hit", &RankedRun::max_hit},
    {"id", &RankedRun::id},
};

} // namespace

RankedRun RankedRun::make(const RunRecord& record)
{
    const auto stat = [&](const char* key) { return run::RunStats::get_value(record.stats, key); };
    // id stays 0 here. RunRanking::add sets it from the ranking's own counter, while record_id
    // keeps the id from the history.
    return {.record_id = record.id,
            .date = record.date,
            .character_id = record.character_id,
            .character_name = record.character_name,
            .difficulty_id = record.difficulty_id,
            .difficulty_name = record.difficulty_name,
            .contract_danger = record.contract_danger,
            .cleared = record.cleared,
            .floors_reached = record.floors_reached,
            .score = record.score,
            .alert_points = record.alert_points,
            .play_usec = record.play_usec,
            .deck_size = record.deck_size,
            .overkill = stat("overkill"),
            .turns = stat("turns"),
            .damage_taken = stat("damage_taken"),
            .money_earned = stat("money_earned"),
            .battles_won = stat("battles_won"),
            .enemies_killed = stat("enemies_killed"),
            .evolves = stat("evolves"),
            .max_hit = stat("max_hit")};
}

Json RankedRun::to_json() const
{
    return write_record(FIELDS, *this);
}

RankedRun RankedRun::from_json(const Json& record)
{
    return read_record(FIELDS, record);
}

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
    // A document that loads is taken as it is, even with an empty list; the history is ranked only
    // when none could be loaded.
    if (const std::optional<Json> document = ranking.file().load()) {
        for (Json entry : get_list(*document, "entries"))
            if (entry.is_object() && ranking.entries_.size() < MOST_ENTRIES) {
                restore_whole_numbers(entry);
                const RankedRun run = RankedRun::from_json(entry);
                ranking.next_id_ = std::max(ranking.next_id_, saturate(int64_t{run.id} + 1));
                ranking.entries_.push_back({run, base::JsonBox(std::move(entry))});
            }
        ranking.next_id_ = std::max(ranking.next_id_, get_int(*document, "next_id"));
    } else if (history) {
        // The history has its newest run first, so it is walked from the end. Older runs thus get
        // the lower ids, and those win a tie in top.
        for (size_t i = history->records().size(); i-- > 0;)
            if (history->records()[i].score > 0)
                ranking.add(history->records()[i]);
    }
    return ranking;
}

std::map<std::string, int> RunRanking::add(const RunRecord& record)
{
    RankedRun run = RankedRun::make(record);
    // A fresh id tells this entry from the others when its place is looked up below. It is set
    // before to_json, so that the saved form carries it too.
    const int id = run.id = std::exchange(next_id_, saturate(int64_t{next_id_} + 1));
    entries_.push_back({run, base::JsonBox(run.to_json())});
    std::map<std::string, int> places;
    for (const Category& category : CATEGORIES) {
        const std::vector<const RankedRun*> best = top(category.id);
        const auto found = std::find_if(best.begin(), best.end(),
                                        [&](const RankedRun* each) { return each->id == id; });
        if (found != best.end())
            places[category.id] = int(found - best.begin()) + 1;
    }
    // This comes after the places are found, and it may drop the new run itself. A run that missed
    // the overall lists can still stay for its character's lists, though the returned places count
    // only the overall ones.
    trim();
    return places;
}

std::vector<const RankedRun*> RunRanking::top(std::string_view category_id,
                                              const std::string& character_id, int count) const
{
    const Category* category = category_of(category_id);
    std::vector<const RankedRun*> best;
    if (!category)
        return best;
    for (const auto& [run, saved] : entries_)
        if ((!category->clear_only || run.cleared) &&
            (character_id.empty() || run.character_id == character_id))
            best.push_back(&run);
    // For a category where less is better, 12 comes before 15. Equal values are settled by id,
    // which gives the same order every time and keeps a newcomer behind the run it has only
    // equalled.
    std::sort(best.begin(), best.end(), [&](const RankedRun* a, const RankedRun* b) {
        const int64_t value_a = a->*category->value, value_b = b->*category->value;
        if (value_a != value_b)
            return category->higher ? value_a > value_b : value_a < value_b;
        return a->id < b->id; // the older run stays ahead
    });
    // Taking the smaller size matters: resize to more than was found would fill the list up with
    // null pointers.
    best.resize(std::min(best.size(), size_t(count > 0 ? count : keep_)));
    return best;
}

/// Keeps what stands in some list.
void RunRanking::trim()
{
    // Lists are gathered for all runs together and for each character that has an entry. With
    // keep_ at 10 and three characters, that is at most 7 * 4 * 10 = 280 entries, and fewer where
    // one run stands in several lists.
    std::set<std::string> characters{""};
    for (const Entry& entry : entries_)
        characters.insert(entry.run.character_id);
    std::set<const RankedRun*> kept;
    for (const Category& category : CATEGORIES)
        for (const std::string& character : characters)
            for (const RankedRun* run : top(category.id, character))
                kept.insert(run);
    // kept holds addresses inside entries_, so nothing may be added or moved between filling it
    // and this test. The entries that stay move together here, which makes the addresses in kept
    // stale afterwards.
    std::erase_if(entries_, [&](const Entry& entry) { return !kept.count(&entry.run); });
}

Json RunRanking::to_json() const
{
    Json list = Json::array();
    for (const Entry& entry : entries_)
        list.push_back(*entry.saved);
    return {{"next_id", next_id_}, {"entries", std::move(list)}};
}

} // namespace profile
