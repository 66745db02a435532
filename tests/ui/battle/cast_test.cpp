/*
 * Holds three separate checks: which effects in a batch are drawn as part of the one before, what
 * a refused spell leaves behind, and how the faces of a die lie to each other.
 */
#include "ui/battle/board/slot_view.h"
#include "ui/battle/events/event_animator.h"
#include "ui/battle/moves/command_desk.h"
#include "ui/battle/moves/drop_rules.h"
#include "ui/battle/test_screen.h"
#include "ui/chance/dice_die.h"

#include <gtest/gtest.h>

using namespace battle;
using namespace kit;
using ui::EventBatch;

/// Two strikes in a row look like one; after another effect, lightning strikes anew.
TEST(EffectAnimator, DrawsARunOfStrikesOnce)
{
    TestScreen test({"storm"});
    test.room().commands->send(BattleCommand::play_card(0));
    test.wait(8);
    ASSERT_FALSE(test.room().playback_state.playing);
    const EventBatch batch = test.room().playback_state.batch;
    std::vector<bool> followers;
    // The batch is still there after playback has ended; its end is one past the last event.
    for (int number = batch.first; number < batch.end; ++number)
        if (test.screen.session()->log()[number].is<event::EffectTriggered>())
            followers.push_back(test.room().animator->is_follower(number));
    EXPECT_EQ(followers, (std::vector<bool>{false, true, false, false}));
}

/// Only one card can cut the opening short.
TEST(DropRules, ARefusedSpellLeavesNoPlaceToTheNext)
{
    TestScreen test({"dart", "dart"});
    test.screen.start_stage(test.screen.stage());
    ui::DropRules& drops = *test.room().drops;
    // A copy of the list, as playing a card changes the hand while the loop runs.
    const CardList hand = test.state().hand;
    for (const CardCopyId card : hand)
        drops.play(card, {ROW_ENEMY_STANDBY, 2});
    test.wait(10);
    ASSERT_EQ(test.state().hand.size(), 1);
    // Both copies are darts, so the card of hand[0] serves for the question whichever of the two
    // was refused.
    EXPECT_FALSE(drops.take_spell_spot(*test.state().cards[hand[0]].card));
}

TEST(DiceDie, LiesOnTheFaceOppositeToTheOneItShows)
{
    const auto below = [](int face) { // the side of the die that looks down
        const Turn turn = ui::DiceDie::face_up(face);
        // The y parts of the three axes are the upward direction as the die sees it; the minus
        // turns it downward.
        return -Vec3{turn.x.y, turn.y.y, turn.z.y};
    };
    // Goes through all 36 pairs: a face with itself gives 1, opposite faces such as 2 and 5 give
    // -1, and neighbours stand at right angles and give 0.
    for (int face = 1; face <= 6; ++face)
        for (int other = 1; other <= 6; ++other)
            EXPECT_NEAR(dot(below(face), below(other)),
                        face == other       ? 1
                        : face + other == 7 ? -1
                                            : 0,
                        1e-5);
}
