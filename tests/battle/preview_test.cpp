/*
 * Checks what the battle preview foretells, both for ending the turn and for playing a card. Each
 * case starts a real session with one card in hand, may play it, and then asks the preview for the
 * outcome. The expected results rest on the unit ids: the two cats announced by the enemy are 1
 * and 2, and the first unit the player puts down is 3.
 */
#include "battle/preview.h"
#include "small_data.h"

#include "base/format.h"

#include <gtest/gtest.h>

using namespace battle;

namespace {

const std::shared_ptr<const BattleData> DATA = small_data(R"({
    "balance": {"turn_limit": 3},
    "cards": [
        {"id": "cat", "hp": 5, "atk": 2, "class": 99},
        {"id": "wall", "hp": 9, "atk": 1, "keywords": {"barrier": 2}},
        {"id": "giant", "hp": 9, "atk": 50},
        {"id": "wave", "type": 2, "effects": [
            {"trigger": "on_cast", "target": "all_enemies", "action": "damage", "params": {"value": 9}}]},
        {"id": "stray", "type": 2, "effects": [
            {"trigger": "on_cast", "target": "random_enemy", "action": "damage", "params": {"value": 9}}]},
        {"id": "brew", "type": 2, "effects": [
            {"trigger": "on_cast", "target": "enemy_hero", "action": "apply_status", "params": {"status": "poison", "value": 6}}]},
        {"id": "comet", "type": 2, "effects": [
            {"trigger": "on_cast", "target": "enemy_hero", "action": "damage", "params": {"value": 9}}]}],
    "keywords": {"keywords": [{"id": "barrier", "value": true}]}})");

// Each number in hp_bars is one bar of the enemy hero, so {5, 30} is a bar of 5 with another
// behind it. Fixed columns keep the cats at 0 and 3, which the expected steps rely on, and 9 AP
// are there so that the cost of the card doesn't get in the way.
std::unique_ptr<BattleSession> battle_with(const char* card, const Json& hp_bars = {30})
{
    const auto setup = std::make_shared<BattleSetup>();
    setup->data = DATA;
    Json enemy = Json::parse(R"({"fixed_columns": true, "spawns": [
        {"announce_turn": 1, "column": 0, "card_id": "cat"},
        {"announce_turn": 1, "column": 3, "card_id": "cat"}]})");
    enemy["hp_bars"] = hp_bars;
    setup->enemy = read_enemy(enemy, *DATA);
    setup->initial_hand = {card};
    setup->initial_ap_override = 9;
    return BattleSession::create(setup);
}

// Puts the outlook into one line, so that a single comparison also catches a step or hit too many.
// The order is the result, the advances, then the hits; a barrier_left of -1 marks a target
// without a barrier.
std::string text_of(const TurnOutlook& outlook)
{
    std::string text = outlook.win ? "win" : outlook.lose ? "lose" : "";
    for (const EnemyAdvance& advance : outlook.advances)
        text += format("%d steps to %d. ", advance.unit_id, advance.to_column);
    for (const EnemyHit& hit : outlook.hits)
        text += format("%d hits %d for %d, %d left. ", hit.source_id, hit.target_id, hit.amount,
                       hit.barrier_left);
    return text;
}

} // namespace

TEST(BattlePreview, TheOutlookShowsWhatEndingTheTurnWouldDo)
{
    BattlePreview preview;
    const auto session = battle_with("wall");
    ASSERT_TRUE(session->submit(BattleCommand::play_card(0, 3)).ok());
    // Cat 1 finds column 0 empty and hits the hero for its 2 attack. Cat 2 meets the wall in
    // column 3, whose barrier goes from 2 to 1 and takes the whole hit.
    EXPECT_EQ(text_of(preview.end_turn_outlook(*session)),
              "1 steps to 0. 2 steps to 3. 1 hits -1 for 2, -1 left. 2 hits 3 for 0, 1 left. ");

    // The last turn ends in defeat, unless the hero falls first.
    for (int i = 0; i < 2; ++i)
        session->submit(BattleCommand::end_standby());
    EXPECT_TRUE(preview.end_turn_outlook(*session).lose);

    const auto won = battle_with("giant");
    // Column 2 lies between the cats, so the giant strikes the hero: 50 against 30 hp leaves an
    // overkill of 20. The battle is over before the cats move, so the text holds no steps or hits.
    ASSERT_TRUE(won->submit(BattleCommand::play_card(0, 2)).ok());
    const TurnOutlook outlook = preview.end_turn_outlook(*won);
    EXPECT_EQ(text_of(outlook), "win");
    EXPECT_EQ(outlook.overkill, 20);

    // Poison bites after the enemies have struck.
    const auto poisoned = battle_with("brew", {5});
    ASSERT_TRUE(poisoned->submit(BattleCommand::play_card(0)).ok());
    const TurnOutlook slow = preview.end_turn_outlook(*poisoned);
    EXPECT_TRUE(slow.win);
    EXPECT_EQ(slow.hits.size(), 2u);
}

/// Chance may spare the target, and an enemy with another bar lives on.
TEST(BattlePreview, OnlyWhatIsSureToFallIsShownToFall)
{
    // Each card deals 9. The wave is sure to fell a cat with 5 hp; the stray may pick the other
    // target, so its kill is merely uncertain. The comet empties the bar of 5, but the bar of 30
    // behind it keeps the hero standing.
    const struct {
        const char* card;
        UnitId target;
        bool killed, uncertain;
    } cases[] = {
        {"wave", 1, true, false}, {"stray", 2, false, true}, {"comet", HERO_TARGET, false, false}};
    for (const auto& c : cases) {
        SCOPED_TRACE(c.card);
        // The session and the preview are temporaries that end with this statement, so the summary
        // has to be kept by value.
        const DamageSummary damage =
            BattlePreview()
                .preview_command(*battle_with(c.card, {5, 30}), BattleCommand::play_card(0), 8)
                .damage_to(c.target);
        EXPECT_EQ(damage.killed, c.killed);
        EXPECT_EQ(damage.uncertain, c.uncertain);
    }
}
