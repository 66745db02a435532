/*
 * Follows one practice deck from the pool of owned cards through creation and filling into a
 * battle against an entry of the enemy codex. Profile and deck are shared by all steps, so their
 * order counts: the deck has to be full before the sortie check passes, and a card taken from the
 * profile afterwards blocks it again.
 */
#include "tutorial/practice_decks.h"

#include "run/rules/run_data.h"

#include <gtest/gtest.h>

#include <numeric>

using namespace tutorial;

TEST(PracticeDecks, HoldWhatThePlayerOwnsAndGoIntoBattle)
{
    const auto data = battle::BattleData::load();
    const battle::CardDatabase& cards = data->cards;
    PlayerProfile profile(std::make_shared<charm::CharmDefs>(), "");
    for (const char* id : {"c_0001", "c_2001", "c_2006", "c_3001"})
        profile.add_card(id, 4);
    EXPECT_EQ(PracticeDecks::pool(profile, cards, 1), (Texts{"c_0001", "c_2006", "c_2001"}));

    PracticeDecks::create(profile, cards, "ch_0001");
    PracticeDecks::create(profile, cards, "ch_0002");
    PracticeDecks::remove(profile, "pd_1");
    PracticeDeck& deck = *PracticeDecks::create(profile, cards, "ch_0001");
    // The id that the removal has freed is given out again.
    EXPECT_EQ(deck.id, "pd_1");
    EXPECT_EQ(deck.name, "タガネのデッキ1");
    // A name of nothing but blanks is refused, the wide Japanese space included.
    EXPECT_FALSE(PracticeDecks::rename(profile, "pd_1", "　 "));

    EXPECT_NE(PracticeDecks::add_block_reason(profile, cards, 1, deck.cards, "c_3001"), "");
    for (const char* id : {"c_0001", "c_2001", "c_2006"})
        while (PracticeDecks::add_block_reason(profile, cards, 1, deck.cards, id).empty())
            deck.cards.emplace_back(id);
    // Four are owned of each of the three ids, and each is added until it is refused: 3 * 4 = 12.
    EXPECT_EQ(deck.cards.size(), 12u);
    EXPECT_EQ(PracticeDecks::sortie_block_reason(profile, cards, deck), "");
    profile.remove_card("c_0001", 1);
    // The deck still lists four of c_0001 while the profile is down to three.
    EXPECT_EQ(PracticeDecks::shortage(profile, deck.cards), (profile::Counts{{"c_0001", 1}}));
    EXPECT_NE(PracticeDecks::sortie_block_reason(profile, cards, deck), "");

    const auto run = run::RunData::load(data);
    const auto sections = run::EnemyCodex(*data).floors(*run->map, *run->god_floor);
    const run::EnemyCodex::Entry& entry = sections[2].entries[0];
    const auto battle =
        battle::BattleSession::create(PracticeDecks::make_setup(data, deck, entry, "", 5));
    const battle::BattleHero& enemy = battle->state().enemy_hero;
    // The hero's HP are split between hp and the bars, so the sum starts from hp.
    EXPECT_EQ(std::accumulate(enemy.bars.begin(), enemy.bars.end(), enemy.hp),
              run::EnemyCodex::hero_hp(*entry.enemy, entry.first.hp));
    EXPECT_EQ(battle->setup().special.level, 3);

    for (const run::EnemyCodex::Section& section : sections)
        for (const run::EnemyCodex::Entry& each : section.entries)
            if (each.enemy->id == "e_0101")
                EXPECT_EQ(PracticeDecks::make_setup(data, deck, each, "", 5)->enemy_buffs.size(),
                          1u)
                    << "an ability of its own";
}
