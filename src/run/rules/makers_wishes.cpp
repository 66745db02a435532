/*
 * Turns the debug JSON into one MakersWishes value, whose fields stand in for rolls and usual
 * values. Card ids pass through read_cards, which checks them against the battle data, so both
 * card lists end up with known cards only. The event id and rarity are taken as written, without
 * such a check.
 */
#include "run/rules/makers_wishes.h"

#include "base/log.h"
#include "battle/data/record_reading.h"

#include <nlohmann/json.hpp>

namespace run {

namespace {

std::vector<std::string> read_cards(const Json& file, const char* key,
                                    const battle::BattleData& data)
{
    std::vector<std::string> cards = battle::read_texts(file, key);
    // Order and repeats survive: of the ids A, X, A with X unknown, A, A is left.
    std::erase_if(cards, [&](const std::string& id) {
        const bool known = data.cards.find_card(id) != battle::CardId::NONE;
        if (!known)
            base::log_warning("debug.json: 不明なカードID '%s' (無視します)", id);
        return !known;
    });
    return cards;
}

} // namespace

MakersWishes MakersWishes::read(const Json& file, const battle::BattleData& data)
{
    MakersWishes wishes;
    wishes.opening = {.enabled = get_bool(file, "enabled"),
                      .initial_hand = read_cards(file, "initial_hand", data),
                      .deck_top = read_cards(file, "deck_top", data),
                      .initial_ap = get_int(file, "initial_ap", -1)};
    for (const Json& stage : get_list(file, "stages"))
        wishes.opening.stages.push_back(as_int(stage));

    const Json& event = get_object(file, "event");
    wishes.event = {get_bool(event, "enabled"), get_text(event, "event_id"),
                    get_text(event, "rarity")};

    const Json& pack = get_object(file, "pack");
    wishes.pack.mark_chance = get_real(pack, "mark_chance", -1);
    // Set only if the key is there, so an omen of 0 differs from none and is enough to make
    // pack.enabled() true.
    if (const Json* omen = find(pack, "omen"))
        wishes.pack.omen = as_int(*omen);
    return wishes;
}

} // namespace run
