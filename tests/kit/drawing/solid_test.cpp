/*
 * Checks that a camera's projection and the way back from the screen to a level agree, and which
 * way turns go.
 */
#include "kit/drawing/solid.h"

#include <gtest/gtest.h>

namespace {

using namespace kit;

TEST(Solid, SightLinesMeetTheGroundWhereItIsSeen)
{
    const Camera camera({0, 10.3f, 6.8f}, {}, 35, {1280, 720});
    EXPECT_NEAR(camera.project({}).x, 640, .01f);
    EXPECT_NEAR(camera.project({}).y, 360, .01f);
    for (const Vec2 point : {Vec2{640, 470}, {100, 100}, {1200, 700}}) {
        const std::optional<Vec3> ground = camera.on_level(point, .5f);
        ASSERT_TRUE(ground);
        EXPECT_NEAR(ground->y, .5f, 1e-4f);
        EXPECT_NEAR(camera.project(*ground).x, point.x, .05f);
        EXPECT_NEAR(camera.project(*ground).y, point.y, .05f);
    }
    // Camera and target share height 1, so the middle sight line runs level and there is no point
    // to return.
    EXPECT_FALSE(Camera({0, 1, 5}, {0, 1, 0}, 35, {100, 100}).on_level({50, 50}));
}

TEST(Solid, TurnsGoCounterclockwiseSeenFromTheAxis)
{
    // The right factor acts first: (0, 1, 0) becomes (0, 0, 1) and then (1, 0, 0).
    const Vec3 turned =
        (Turn::about({0, 1, 0}, PI / 2) * Turn::about({1, 0, 0}, PI / 2))({0, 1, 0});
    EXPECT_NEAR(turned.x, 1, 1e-5f); // up tips towards the viewer, then to the right
    EXPECT_NEAR(turned.y, 0, 1e-5f);
}

} // namespace
