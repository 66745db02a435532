/*
 * Fixes the exact numbers that the generator, its helpers and the hashes produce, then checks
 * their statistics. The golden tests draw from one generator in a set order, so a value depends on
 * the draws before it. The remaining tests use fixed seeds, which makes even the tolerance checks
 * repeatable.
 */
#include "base/random.h"
#include "base/hash.h"

#include <gtest/gtest.h>

#include <array>
#include <climits>
#include <numeric>
#include <vector>

// Saved battles and runs replay from these numbers. If one of these tests fails, the code is
// wrong, never the expected value.

TEST(Random, GoldenValues)
{
    Random random(1);
    EXPECT_EQ(random.next(), 6791897765849424158u);
    EXPECT_EQ(random.next(), 17405687883870564846u);
    EXPECT_EQ(random.state(), 14805901944137667819u);

    // Seeding again starts a new stream that runs on to the end of this test; an extra draw
    // anywhere in between would shift the values after it.
    random.seed(2026);
    std::vector<int> dice(12);
    for (int& die : dice)
        die = random.range(1, 6);
    EXPECT_EQ(dice, (std::vector{3, 1, 1, 2, 4, 4, 4, 5, 5, 2, 1, 4}));
    // This range holds 2^32 values, so its width fits neither int nor a 32-bit unsigned number.
    EXPECT_EQ(random.range(INT_MIN, INT_MAX), 1690489631);
    EXPECT_EQ(random.real(), 0.2028978244985361);

    std::vector<int> cards(10);
    std::iota(cards.begin(), cards.end(), 0);
    shuffle(cards, random);
    EXPECT_EQ(cards, (std::vector{5, 3, 6, 2, 4, 9, 7, 8, 0, 1}));

    std::vector<int> picks(12);
    for (int& pick : picks)
        pick = pick_weighted(std::array{4, 0, 5, 3}, random);
    EXPECT_EQ(picks, (std::vector{0, 0, 0, 2, 2, 3, 2, 3, 3, 3, 0, 2}));
}

TEST(Random, EveryCallDrawsOnce)
{
    // Both generators start from the same seed; their states agree afterwards only if the call
    // advanced its own by one step.
    const auto draws_once = [](auto&& draw) {
        Random asked(5);
        Random stepped(5);
        draw(asked);
        stepped.next();
        return asked.state() == stepped.state();
    };
    // Calls whose outcome is already settled draw as well, so the position in the stream does not
    // depend on the arguments.
    EXPECT_TRUE(draws_once([](Random& random) { return random.range(3, 3); }));
    EXPECT_TRUE(draws_once([](Random& random) { return random.range(3, 2); }));
    EXPECT_TRUE(draws_once([](Random& random) { return random.chance(0); }));
    EXPECT_TRUE(draws_once([](Random& random) { return pick_weighted(std::array{0, 0}, random); }));
}

TEST(Random, FirstDrawsOfNeighbouringSeedsAreEven)
{
    std::array<int, 6> counts{};
    // Only the first draw of each seed counts, so weak mixing of close seeds would show here;
    // 60000 draws over 6 values make 10000 each.
    for (uint64_t seed = 0; seed < 60000; seed++)
        counts[size_t(Random(seed).range(0, 5))]++;
    for (const int count : counts)
        EXPECT_NEAR(count, 10000, 400);
}

TEST(Random, WeightsDecideHowOftenAnEntryIsPicked)
{
    Random random(3);
    // The weights sum to 10, so 10000 picks should give about 1000, 0, 3000 and 6000.
    std::array<int, 4> counts{};
    for (int i = 0; i < 10000; i++)
        counts[size_t(pick_weighted(std::array{1.0, 0.0, 3.0, 6.0}, random))]++;
    EXPECT_NEAR(counts[0], 1000, 150);
    EXPECT_EQ(counts[1], 0);
    EXPECT_NEAR(counts[2], 3000, 250);
    // With nothing to pick the result is -1, which must not be used as an index.
    EXPECT_EQ(pick_weighted(std::vector<int>{}, random), -1);
    EXPECT_EQ(pick_weighted(std::array{0, 0}, random), -1);
}

TEST(Hash, GoldenValues)
{
    // The same two parts in another order give another hash.
    EXPECT_EQ(hash_of(7, "loot_chest"), 3669787521479765726u);
    EXPECT_EQ(hash_of("loot_chest", 7), 214772294315239618u);
    EXPECT_EQ(hash_of(-1, "灯"), 5817509586314074693u);
    EXPECT_EQ(seed_of(1, 2, 3), 294196982);
    // The width of a number plays no part, but its kind and the borders between parts do.
    EXPECT_EQ(hash_of(int64_t{-5}), hash_of(short{-5}));
    EXPECT_NE(hash_of(1), hash_of("1"));
    EXPECT_NE(hash_of("a", "bc"), hash_of("ab", "c"));
}
