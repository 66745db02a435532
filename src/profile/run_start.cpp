/*
 * Turns what a profile has prepared, or what a saved run holds, into the RunStart that a run
 * begins with, and keeps the run under way on disk. Both ways of starting end in add_relics(),
 * which reads the character and the penalty cost from the RunStart, so these have to be set before
 * it is called. keep_run() writes the run first and saves the profile when the run has brought
 * something new.
 */
#include "profile/run_start.h"

#include "run/rules/run_contracts.h"
#include "run/state/run_save.h"

#include <nlohmann/json.hpp>

namespace profile {
namespace {

// 0 stands for a character that the database does not know.
int class_of(const ProfileData& data, const std::string& character_id)
{
    const battle::Character* character = data.cards().characters().find(character_id);
    return character ? character->class_id : 0;
}

/// Charms and the price of a changed deck act as relics of this run.
void add_relics(const ProfileData& data, run::RunStart& start,
                const std::vector<charm::Charm>& charms)
{
    const int class_id = class_of(data, start.character_id);
    Json records = Json::array();
    for (const charm::Charm& charm : charms) {
        // A charm may have no relic and still bring start effects, so the two are gathered
        // independently.
        if (auto relic = charm.relic(*data.charms, data.battle(), class_id))
            start.relics.push_back(std::move(relic));
        for (const run::StartEffect& effect : charm.run_start_effects(*data.charms, class_id))
            start.start_effects.push_back(effect);
        // Recorded whether or not it made a relic, in the form that Charm::from_json() reads back
        // when a run is resumed.
        records.push_back(charm.to_json());
    }
    if (auto penalty = data.collection.penalty_relic(start.penalty_cost))
        start.relics.push_back(std::move(penalty));
    start.charms = base::JsonBox(std::move(records));
}

} // namespace

run::RunStart run_start(const ProfileData& data, const PlayerProfile& profile,
                        const std::string& character_id)
{
    const auto chosen = [&](const std::map<std::string, std::string>& choices) {
        const auto found = choices.find(character_id);
        return found == choices.end() ? std::string() : found->second;
    };
    run::RunStart start{.character_id = character_id,
                        .special_id = chosen(profile.specials),
                        .difficulty_id = profile.difficulty_id};
    // The id comes from the deck that was found, not from the stored choice, and the custom cards
    // below are looked up under it.
    if (const battle::Character* character = data.cards().characters().find(character_id))
        if (const battle::StarterDeck* deck =
                character->starter_deck(chosen(profile.starter_decks)))
            start.starter_deck_id = deck->id;
    start.custom_cards = profile.custom_cards(character_id, start.starter_deck_id);
    // Has to stand before add_relics(), which makes the penalty relic from this cost.
    start.penalty_cost = data.collection.total_cost(data.cards(), start.custom_cards);
    start.contracts = data.run->contracts->normalize(profile.contracts);
    add_relics(data, start, profile.equipped_charms(character_id));
    return start;
}

run::RunStart resumed_run_start(const ProfileData& data, const Json& run_save)
{
    run::RunStart start{.character_id = get_text(get_object(run_save, "run"), "character_id"),
                        .starter_deck_id = get_text(run_save, "starter_deck_id"),
                        .difficulty_id = get_text(run_save, "difficulty_id"),
                        .penalty_cost = get_int(run_save, "penalty_cost")};
    std::vector<charm::Charm> charms;
    // A record that comes back with the rarity COUNT is left out; the other charms still count.
    for (const Json& record : get_list(run_save, "charms"))
        if (charm::Charm charm = charm::Charm::from_json(record);
            charm.rarity != battle::Rarity::COUNT)
            charms.push_back(std::move(charm));
    add_relics(data, start, charms);
    return start;
}

bool keep_run(PlayerProfile& profile, const Json& run_save)
{
    const bool kept =
        run::RunSave::save_data(run::RunSave::path_for_profile(profile.path), run_save);
    if (run_save.contains("battle_commands"))
        return kept; // one more command of a battle: the run is as it was
    // Done even if the run could not be written, as the finds belong to the profile and not to the
    // run.
    if (profile.mark_run_found(run::RunState::from_json(get_object(run_save, "run"))))
        profile.save();
    return kept;
}

} // namespace profile
