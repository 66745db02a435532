/*
 * Checks which cards and events the codex lists, in what order, and which cards count as found.
 * The codex is built once, before the profile gains another card, and has to show that card
 * afterwards.
 */
#include "collection/codex.h"

#include "battle/small_data.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

using namespace collection;

TEST(Codex, ListsWhatPlayersCanMeetInItsOrder)
{
    run::RunData data;
    data.battle = small_data(R"({
        "cards": [
            {"id": "z", "type": 2, "class": 0, "rarity": "legend"},
            {"id": "b", "type": 2, "class": 1, "rarity": "bronze"},
            {"id": "a", "type": 2, "class": 1, "rarity": "bronze"},
            {"id": "c", "type": 2, "class": 1, "rarity": "gold"},
            {"id": "t", "type": 2, "class": 2, "token": true},
            {"id": "old", "type": 2, "class": 2, "retired": true},
            {"id": "enemy", "type": 2, "class": 99}]})");
    run::EventConfig met;
    met.events = {{.id = "common"}, {.id = "rare", .rarity = run::EventRarity::RARE}};
    met.floor_events = {{.id = "floor", .opens_floor = true}};
    data.events = std::make_shared<const run::EventConfig>(std::move(met));
    PlayerProfile profile(std::make_shared<charm::CharmDefs>(), "");
    profile.cards_found = {"a"};
    const Codex codex(data, profile);

    const auto ids = [&codex](int class_id) {
        std::string all;
        for (const battle::CardDef* card : codex.cards(class_id))
            all += card->id + (codex.has_found(*card) ? "! " : " ");
        return all;
    };
    // Class 1 comes first, then 2, then 0. Within class 1 the gold c precedes the bronze a and b,
    // which go by id. Class 99 and the retired card nobody owns are left out, and the token counts
    // as found without being in cards_found.
    EXPECT_EQ(ids(Codex::ALL), "c a! b t! z ");
    EXPECT_EQ(ids(0), "z ");
    EXPECT_EQ(ids(Codex::TOKENS), "t! ");
    profile.add_card("old");
    EXPECT_EQ(ids(2), "old! t! ") << "players keep what is no longer made";

    std::string events;
    for (const run::EventDef* event : codex.events())
        events += event->id + " ";
    EXPECT_EQ(events, "floor rare common ");
}
