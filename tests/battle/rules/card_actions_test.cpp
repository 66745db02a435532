/*
 * Checks the card actions that move cards between hand, deck, graveyard and exile, along with the
 * blast, granted effects and blessings that build on them. Each test starts from a fresh Piles, a
 * battle whose piles have known contents, runs effects given as JSON and compares the piles or hp
 * afterwards. The effects run in list order on the same state, so a later one can use what an
 * earlier one did.
 */
#include "battle/test_battle.h"

#include <gtest/gtest.h>

using namespace battle;

namespace {

// Knife and axe are the weapons, the cat is the animal, and the song is neither, so each filter
// picks a different part of a pile.
const std::shared_ptr<const BattleData> DATA = small_data(R"({"cards": [
    {"id": "cat", "hp": 5, "tags": ["animal"]},
    {"id": "song", "type": 2, "cost": 1},
    {"id": "knife", "type": 2, "cost": 1, "tags": ["weapon"], "effects": [{"trigger": "on_cast", "action": "damage"}]},
    {"id": "axe", "type": 2, "cost": 4, "tags": ["weapon"], "effects": [{"trigger": "on_cast", "action": "damage"}]}]})");

/// The song at the graveyard's end is the card behind the effects.
struct Piles : TestBattle {
    EffectContext context;

    // The piles have to be filled before the context is set, because the context takes its
    // instance from the end of the graveyard. The first card of the deck list is the top.
    Piles() : TestBattle(DATA)
    {
        add_cards(state.hand, {"knife", "song", "axe", "cat"});
        add_cards(state.deck, {"cat", "axe", "knife", "cat", "song"});
        add_cards(state.discard_pile, {"knife", "cat", "axe", "song"});
        context.instance = state.discard_pile.back();
        context.card = core.card(context.instance).card;
    }
};

} // namespace

TEST(CardActions, CardsMoveBetweenThePiles)
{
    // The four piles are written as card ids in order. A null graveyard isn't compared.
    struct Case {
        const char* effects;
        const char* hand;
        const char* deck;
        const char* graveyard;
        const char* exile;
    };
    const char* const HAND = "knife song axe cat";
    const char* const DECK = "cat axe knife cat song";
    const char* const GRAVEYARD = "knife cat axe song";
    // Counts are upper limits: a search for 9 weapons takes the two there are. Half of the 5 deck
    // cards is 2, rounded down. Two weapons exiled from the hand make "mill" move 2 cards, cat and
    // axe, to the graveyard's end. Four exiled cards divided by 2 add 2 axes. Returned weapons go
    // on top of the deck one by one, so knife then axe end up as axe, knife. A chance of 0 or an
    // empty pool changes nothing.
    const Case cases[] = {
        {R"([{"action": "return_to_deck", "params": {"top": true}}])", HAND,
         "song cat axe knife cat song", "knife cat axe", ""},
        {R"([{"action": "return_to_deck", "params": {"chance": 0}}])", HAND, DECK, GRAVEYARD, ""},
        {R"([{"action": "return_to_hand"}])", "knife song song axe cat", DECK, "knife cat axe",
         ""}, // where it was played from
        {R"([{"action": "exile_self"}])", HAND, DECK, "knife cat axe", "song"},
        {R"([{"action": "exile_graveyard_weapons", "params": {"filter": "any"}}])", HAND, DECK,
         "song", "knife cat axe"},
        {R"([{"action": "exile_hand_weapons"}, {"action": "mill", "params": {"value_from": "exiled"}}])",
         "song cat", "knife cat song", "knife cat axe song cat axe", "knife axe"},
        {R"([{"action": "exile_hand_random", "params": {"value": 2, "filter": "non_weapon"}}])",
         "knife axe", DECK, GRAVEYARD, "song cat"},
        {R"([{"action": "exile_deck", "params": {"half": true}}])", HAND, "knife cat song",
         GRAVEYARD, "cat axe"},
        {R"([{"action": "discard_hand_weapon", "params": {"draw_after": 1}}])", "song axe cat cat",
         "axe knife cat song", "knife cat axe song knife", ""},
        {R"([{"action": "search_deck", "params": {"filter": "weapon", "count": 9}}])",
         "knife song axe cat axe knife", "cat cat song", GRAVEYARD, ""},
        {R"([{"action": "search_deck", "params": {"filter": "animal"}}])", "knife song axe cat cat",
         "axe knife cat song", GRAVEYARD, ""},
        {R"([{"action": "return_graveyard_to_deck", "params": {"top": true}}])", HAND,
         "axe knife cat axe knife cat song", "cat song", ""},
        {R"([{"action": "return_graveyard_weapons", "params": {"count": 9}}, {"action": "discard_blast"}])",
         "song cat", DECK, nullptr, ""},
        {R"([{"action": "recall_ghost", "params": {"tags": ["animal"], "count": 3}}])",
         "knife song axe cat cat", DECK, "knife axe song", ""},
        {R"([{"action": "add_card", "params": {"card_id": "self", "to": "deck_top", "count": 2}}])",
         HAND, "song song cat axe knife cat song", GRAVEYARD, ""},
        {R"([{"action": "add_card", "params": {"pool": []}}])", HAND, DECK, GRAVEYARD, ""},
        {R"([{"action": "exile_hand"}, {"action": "add_card", "params": {"card_id": "axe", "count_from": "exile_size", "div": 2}}])",
         "axe axe", DECK, GRAVEYARD, "knife song axe cat"},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.effects);
        Piles piles;
        // This is the place the song was played from: return_to_hand puts it back at index 2,
        // between the first song and the axe.
        piles.context.hand_index = 2;
        piles.run(c.effects, nullptr, piles.context);
        EXPECT_EQ(piles.ids(piles.state.hand), c.hand);
        EXPECT_EQ(piles.ids(piles.state.deck), c.deck);
        if (c.graveyard) {
            EXPECT_EQ(piles.ids(piles.state.discard_pile), c.graveyard);
        }
        EXPECT_EQ(piles.ids(piles.state.exile_pile), c.exile);
    }
}

TEST(CardActions, AFullHandTakesNothingOutOfTheGraveyard)
{
    for (const char* action : {"return_to_hand", "return_graveyard_weapons", "recall_ghost"}) {
        SCOPED_TRACE(action);
        Piles piles;
        // Six more cats on top of the 4 cards fill the hand to its limit of 10.
        piles.add_cards(piles.state.hand, {"cat", "cat", "cat", "cat", "cat", "cat"});
        // The tags are there for recall_ghost, which would otherwise have no reason to look for
        // the cat. The three actions must leave all 4 cards in the graveyard rather than take one
        // out and lose it.
        piles.run(std::string(R"([{"params": {"tags": ["animal"]}, "action": ")") + action + "\"}]",
                  nullptr, piles.context);
        EXPECT_EQ(piles.state.hand.size(), 10);
        EXPECT_EQ(piles.state.discard_pile.size(), 4);
    }
}

TEST(CardActions, ThrownWeaponsHitTheWholeEnemySide)
{
    Piles piles;
    // The blast deals 6, a base of 2 times this 3: both enemy cats go from 9 to 3, in the field
    // and in standby, and the hero from 20 to 14.
    piles.state.blessing_damage_mult = 3;
    const BattleUnit& front = piles.add_unit("cat", ROW_ENEMY_FIELD, 0, 9);
    const BattleUnit& behind = piles.add_unit("cat", ROW_ENEMY_STANDBY, 3, 9);
    const BattleUnit& own = piles.add_unit("cat", ROW_PLAYER_FIELD, 0, 9);
    piles.run(R"([{"action": "discard_blast"}])");
    EXPECT_EQ(front.current_hp, 3);
    EXPECT_EQ(behind.current_hp, 3);
    EXPECT_EQ(own.current_hp, 9);
    EXPECT_EQ(piles.state.enemy_hero.hp, 14);
}

TEST(CardActions, GrantedEffectsAnswerToTheirOwnTriggers)
{
    Piles piles;
    piles.add_unit("cat", ROW_ENEMY_FIELD, 0, 9);
    // The granted effect stays in the battle and answers hits made by later effects. Its filter
    // looks at the card that hits, not at the one that granted it.
    piles.run(R"([{"action": "grant_battle_effect", "params": {"effect":
        {"trigger": "on_card_hit", "target": "enemy_hero", "action": "damage", "once_per_turn": true, "filter": {"tag": "weapon"},
         "params": {"value": 1}}}}])",
              nullptr, piles.context);
    const char* const hit =
        R"([{"target": "all_enemies", "action": "damage", "params": {"value": 1}}])";
    piles.run(hit, nullptr, piles.context); // a song is no weapon
    EXPECT_EQ(piles.state.enemy_hero.hp, 20);
    // Changing the instance to the knife is enough to pass the filter, though context.card is
    // still the song.
    piles.context.instance = piles.state.hand[0];
    piles.run(hit, nullptr, piles.context);
    piles.run(hit, nullptr, piles.context);
    // Two knife hits cost the hero 1, not 2, because of once_per_turn. The cat has 9 hp so that it
    // outlives the three hits and remains a target.
    EXPECT_EQ(piles.state.enemy_hero.hp, 19);
}

TEST(CardActions, BlessingsMultiply)
{
    Piles piles;
    piles.run(R"([{"action": "god_blessing"}, {"action": "god_blessing"}])");
    // The multipliers double with each blessing, giving 4 after two, while the barrier grows by 1
    // each time.
    EXPECT_EQ(piles.state.blessing_unit_mult, 4);
    EXPECT_EQ(piles.state.blessing_unit_barrier, 2);
    EXPECT_EQ(piles.state.blessing_damage_mult, 4);
}
