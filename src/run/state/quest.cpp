/*
 * Turns quests into JSON and back and reads the table they are drawn from. Tiers and kinds stand
 * in JSON as names, and the same two arrays serve both directions: writing indexes them by enum
 * value, reading looks up the position of a name. Goals of saved quests and of table entries go
 * through one reader, so both understand the same keys. A name that is not known becomes the first
 * value of its enum, and for the table it is logged as well.
 */
#include "run/state/quest.h"

#include "base/contains.h"
#include "base/log.h"
#include "battle/data/record_reading.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <span>

namespace run {

namespace {

// The position is the value of QuestTier, so both orders must change together. The names are also
// the keys below "rewards".
constexpr std::string_view TIERS[] = {"easy", "normal", "hard"};
// In the order of QuestKind. The empty name belongs to NONE, so such a quest is saved as "" and
// comes back as NONE.
constexpr std::string_view KINDS[] = {
    "",         "win",        "emergency_win", "elite_win",     "elite_no_damage",
    "overkill", "kill_combo", "rank_win",      "no_damage_win", "quick_win",
    "evolve",   "big_hit",    "event_enter",   "add_cards"};

/// The first one for any other name.
template <class Id, size_t COUNT>
Id find_name(const std::string_view (&names)[COUNT], const std::string& name)
{
    // The end of the array means not found and gives 0, EASY or NONE; "hard" is found at 2 and
    // gives HARD.
    const auto* const found = std::find(names, names + COUNT, name);
    return Id(found == names + COUNT ? 0 : found - names);
}

void check_name(std::span<const std::string_view> names, const std::string& name,
                const std::string& quest)
{
    // An empty name is reported too, although KINDS holds one for NONE. The entry stays in the
    // table either way.
    if (name.empty() || !base::contains(names, name))
        base::log_error("QuestTable: %s: unknown name '%s'", quest, name);
}

} // namespace

QuestGoal QuestGoal::read(const Json& record)
{
    // One key is read both as a number and as text, since a goal is one or the other. A count
    // below 1 becomes 1, so a goal needs at least one step.
    return {get_int(record, "value"), get_text(record, "value"),
            std::max(1, get_int(record, "count", 1))};
}

Json Quest::to_json() const
{
    return {{"id", id},
            {"tier", TIERS[size_t(tier)]},
            {"kind", KINDS[size_t(kind)]},
            {"value", goal.rank.empty() ? Json(goal.value) : Json(goal.rank)},
            {"count", goal.count},
            {"progress", progress},
            {"done", done},
            {"claimed", claimed}};
}

Quest Quest::from_json(const Json& record)
{
    return {.id = get_text(record, "id"),
            .tier = find_name<QuestTier>(TIERS, get_text(record, "tier")),
            .kind = find_name<QuestKind>(KINDS, get_text(record, "kind")),
            .goal = QuestGoal::read(record),
            .progress = get_int(record, "progress"),
            .done = get_bool(record, "done"),
            .claimed = get_bool(record, "claimed")};
}

QuestTable QuestTable::read(const Json& file)
{
    QuestTable table;
    for (const Json& record : get_list(file, "quests")) {
        Entry& entry = table.quests.emplace_back(
            Entry{.id = get_text(record, "id"),
                  .tier = find_name<QuestTier>(TIERS, get_text(record, "tier")),
                  .kind = find_name<QuestKind>(KINDS, get_text(record, "kind")),
                  .weight = get_real(record, "weight", 1.0)});
        // The id stands in for a missing text, so it has to be read into the entry before this.
        entry.text = get_text(record, "text", entry.id);
        check_name(TIERS, get_text(record, "tier"), entry.id);
        check_name(KINDS, get_text(record, "kind"), entry.id);
        for (const Json& floor : get_list(record, "floors"))
            entry.floors.push_back(as_int(floor));
        for (const Json& goal : get_list(record, "levels"))
            entry.goals.push_back(QuestGoal::read(goal));
    }
    // Goes by the known tiers, not by the keys in the file, so each slot of the array is set and
    // other keys are ignored.
    for (const QuestTier tier : QUEST_TIERS) {
        const Json& reward = get_object(get_object(file, "rewards"), TIERS[size_t(tier)]);
        table.rewards[size_t(tier)] = {get_int(reward, "money"), get_bool(reward, "relic_pack"),
                                       battle::read_texts(reward, "relic_tiers")};
    }
    return table;
}

} // namespace run
