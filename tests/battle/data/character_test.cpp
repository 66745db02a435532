/*
 * Checks that a character's deck, relics and special moves are resolved while the data is read.
 * Unknown ids are logged and left out, and lookups with unknown names or levels fall back to
 * something usable.
 */
#include "battle/small_data.h"
#include "log_capture.h"

#include <gtest/gtest.h>

using namespace battle;

TEST(Character, DecksRelicsAndMovesAreReadyToUse)
{
    LogCapture log;
    const auto data = small_data(R"({
        "cards": [{"id": "a", "hp": 1}, {"id": "b", "hp": 1}],
        "relics": [{"id": "r", "stat_bonus": {"max_hp": 5}}],
        "characters": [
            {"id": "smith", "stats": {"max_hp": 30}, "initial_relics": ["r", "lost"],
             "default_deck": [{"card": "a", "count": 3}, {"card": "x"}, {"card": "b", "count": 0}], "starter_decks": [],
             "default_special": "two",
             "specials": [{"id": "one", "levels": [{"text": "1"}]},
                          {"id": "two", "levels": [{"text": "1"}, {"text": "2", "effects": [{"action": "draw"}]}]}]}]})");
    EXPECT_EQ(log.lines,
              (std::vector<std::string>{"CardDatabase: キャラ smith の初期デッキに不明なカード 'x'",
                                        "CardDatabase: キャラ smith の初期遺物に不明なID 'lost'"}));
    const Character& smith = *data->cards.characters().find("smith");
    EXPECT_EQ(smith.initial_relics, std::vector<std::string>{"r"});
    const StarterDeck& deck = *smith.starter_deck("unknown");
    EXPECT_EQ(deck.id, "default");
    // Three of a and one of b, as a count of 0 is raised to 1; the unknown x adds nothing.
    EXPECT_EQ(deck.cards.size(), 4u);

    // An unknown id gives the default move, and level 9 stops at the highest, 2. A level of 0 is
    // raised to 1 further below.
    const SpecialMove& move = *smith.special("unknown", 9);
    EXPECT_EQ(move.text, "2");
    EXPECT_EQ(move.max_level, 2);
    EXPECT_EQ(move.effects.at(0).trigger, Trigger::ON_SPECIAL);
    EXPECT_EQ(smith.special("one", 0)->level, 1);

    const RelicDef* const relic = data->cards.relics().find("r");
    // The same relic twice counts twice: 30 + 5 + 5 = 40.
    const RelicDef* const relics[] = {relic, relic};
    const PlayerStats stats = data->cards.make_stats("smith", {}, relics);
    EXPECT_EQ(stats.max_hp, 40);
    EXPECT_EQ(stats.bonus_text(Stat::MAX_HP), "+10");
}
