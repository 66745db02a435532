/*
 * Compares pixels drawn off the screen with those that the drawing calls ought to give. The
 * fixture is itself the Program: shown() stores a scene and runs one frame, whose draw() calls the
 * scene back, then reads that frame as an image. The window has 640 by 360 pixels while scenes are
 * laid out in 1280 by 720 units, so a pixel spans two units each way. Without a window the tests
 * of the fixture are skipped; the last test needs none.
 */
#include "kit/machine/platform.h"

#include "base/random.h"

#include <SDL.h>
#include <gtest/gtest.h>

#include <functional>
#include <stdexcept>

namespace {

using namespace kit;

/// Draws with OpenGL, off the screen.
class CanvasTest : public testing::Test, public Program {
protected:
    void SetUp() override
    {
        // The final 0 keeps a driver that the environment has already chosen.
        SDL_setenv("SDL_VIDEODRIVER", "offscreen", 0);
        try {
            Window::open({.title = "test", .width = 640, .height = 360});
        } catch (const std::runtime_error& error) {
            // TearDown() runs after a skip as well, so Window::close() is then called without an
            // open window.
            GTEST_SKIP() << error.what();
        }
    }
    void TearDown() override { Window::close(); }

    void handle(const SDL_Event&) override {}
    void step(double) override {}
    void draw(Canvas& canvas) override { scene_(canvas); }

    // The scene may refer to locals of the test because it is drawn before this returns. It stays
    // in scene_ afterwards, so no further frame may be drawn once those locals are gone.
    Image shown(std::function<void(Canvas&)> scene)
    {
        scene_ = std::move(scene);
        Window::frame(*this, 0);
        return last_frame().image();
    }

    std::function<void(Canvas&)> scene_;
};

// Lets each channel differ by less than .02, about 5 steps of 255, which leaves room for rounding.
bool alike(const Color& a, const Color& b)
{
    return std::abs(a.r - b.r) < .02f && std::abs(a.g - b.g) < .02f && std::abs(a.b - b.b) < .02f &&
           std::abs(a.a - b.a) < .02f;
}

TEST_F(CanvasTest, GatheringIntoBatchesKeepsTheOrder)
{
    // Rectangles of three kinds that could each share a batch, heaped at random.
    struct Piece {
        Rect rect;
        Color color;
    };
    // A fixed seed gives the same heap on each run, so a failure can be repeated.
    base::Random random(7);
    const Texture white(Image(8, 8, WHITE)), other(Image(4, 4, WHITE));
    std::vector<Piece> pieces;
    // One list for each piece, so that batches have to be gathered across lists.
    std::vector<DrawList> lists(400);
    for (DrawList& list : lists) {
        const Rect rect{float(random.range(0, 60) * 20), float(random.range(0, 30) * 20),
                        float(random.range(1, 9) * 20), float(random.range(1, 9) * 20)};
        const Color color{float(random.real()), float(random.real()), float(random.real()), 1};
        Painter painter(list);
        const int kind = random.range(0, 2);
        if (kind == 0)
            painter.rect(rect, color);
        else
            painter.picture(kind == 1 ? white : other, rect, color);
        pieces.push_back({rect, color});
    }
    const Image image = shown([&](Canvas& canvas) {
        for (const DrawList& list : lists)
            canvas.draw(list, {});
    });
    for (int i = 0; i < 1000; i++) {
        // Edges lie on multiples of 20 units, which is 10 pixels, so samples at 5, 15, 25 and so
        // on stay clear of them. Pixel 15 has its centre at 15.5, that is at 31 units.
        const int x = random.range(0, 63) * 10 + 5, y = random.range(0, 35) * 10 + 5;
        // The pieces are walked in drawing order, so the last one that holds the point is on top;
        // where none does, the ground is black.
        Color top = BLACK;
        for (const Piece& piece : pieces)
            if (piece.rect.contains(Vec2{float(x) + .5f, float(y) + .5f} * 2))
                top = piece.color;
        ASSERT_TRUE(alike(image.at(x, y), top)) << x << ", " << y;
    }
}

TEST_F(CanvasTest, ClipsAlsoWhenTurned)
{
    DrawList list;
    // Far larger than the clip, so that the clips alone decide where white ends.
    Painter(list).rect({-500, -500, 1000, 1000}, WHITE);
    const Image image = shown([&](Canvas& canvas) {
        const Transform2D turned = Transform2D::moved({640, 360}) * Transform2D::rotated(PI / 4);
        canvas.push_clip(turned, {-100, -100, 200, 200});
        canvas.push_clip(Transform2D::moved({640, 0}), {0, 0, 640, 720}); // and only the right half
        canvas.draw(list, turned);
        canvas.pop_clip();
        canvas.pop_clip();
    });
    struct Case {
        int x, y;
        bool inside;
    };
    // The turned square is a diamond around pixel (320, 180) that reaches 70.7 pixels along the
    // axes, so a point is inside while its two distances add up to less. (385, 180) has 65 and
    // (323, 245) has 68, but (396, 180) has 76 and (365, 225) has 90. (310, 180) lies in the
    // diamond and is cut off by the second clip.
    for (const Case& c : {Case{330, 180, true},
                          {385, 180, true},
                          {396, 180, false},
                          {323, 245, true},
                          {365, 225, false},
                          {310, 180, false}}) {
        SCOPED_TRACE(c.x);
        EXPECT_TRUE(alike(image.at(c.x, c.y), c.inside ? WHITE : BLACK));
    }
}

TEST_F(CanvasTest, WhatIsCapturedLooksTheSameWhenDrawn)
{
    DrawList list;
    Painter painter(list);
    painter.rect({20, 20, 160, 80}, rgb(0xe8502f, .5f), 12);
    painter.text("写し", {40, 70}, {.size = 40, .weight = 800, .outline = 6});
    const auto scene = [&](Canvas& canvas) {
        DrawList ground;
        Painter(ground).rect({0, 0, 1280, 720}, {rgb(0x2a4690), rgb(0x4a2458)});
        canvas.draw(ground, {});
    };
    const Image direct = shown([&](Canvas& canvas) {
        scene(canvas);
        canvas.draw(list, {}, WHITE.faded(.7f));
    });
    // The box is half clear, so the copy must keep its alpha right; otherwise fading it over the
    // coloured ground would not match the direct drawing.
    const Texture copy =
        draw_to_texture({200, 120}, [&](Canvas& canvas) { canvas.draw(list, {}); });
    ASSERT_EQ(copy.size(), (Vec2{200, 120}));
    DrawList copied;
    Painter(copied).picture(copy, {0, 0, 200, 120}, WHITE.faded(.7f));
    const Image again = shown([&](Canvas& canvas) {
        scene(canvas);
        canvas.draw(copied, {});
    });
    // Not in the letters: faded one by one, they let the box shine through.
    for (const auto& [x, y] : {std::pair{15, 15}, {80, 15}, {85, 45}, {5, 5}, {300, 200}})
        EXPECT_TRUE(alike(direct.at(x, y), again.at(x, y))) << x << ", " << y;
}

TEST_F(CanvasTest, DrawingOnlyWhatChangedShowsTheWhole)
{
    // Things that come, go and move; each picture must equal one drawn from nothing.
    base::Random random(3);
    const Texture white(Image(8, 8, WHITE));
    std::vector<DrawList> lists(12);
    // One list of twelve changes in a round and the rest stay as they were, so most of the earlier
    // frame can be kept. An error left behind by one round would show in a later comparison.
    for (int round = 0; round < 40; round++) {
        DrawList& list = lists[size_t(random.range(0, int(lists.size()) - 1))];
        list.clear();
        Painter painter(list);
        const Rect rect{float(random.range(-50, 1200)), float(random.range(-50, 700)),
                        float(random.range(5, 300)), float(random.range(5, 300))};
        const Color color = Color::hsv(float(random.real()), .8f, 1, .8f);
        switch (random.range(0, 4)) {
        case 0:
            painter.box({.fill = color, .radius = 12, .shadow = {BLACK, {0, 8}, 20}}, rect);
            break;
        case 1:
            painter.picture(white, rect, color);
            break;
        case 2:
            painter.text("動く文字", rect.position(),
                         {.size = 60, .weight = 900, .color = color, .outline = 12});
            break;
        case 3:
            painter.arc(rect.center(), rect.w, 0, 4, 9, color, true);
            break;
        }
        const auto scene = [&](Canvas& canvas) {
            for (const DrawList& each : lists)
                canvas.draw(each, {});
        };
        const Image changed = shown(scene);
        // Drawn into a fresh texture, this picture owes nothing to earlier frames.
        const Image whole = draw_to_texture({1280, 720}, scene).image();
        for (int y = 0; y < whole.height; y += 3)
            for (int x = 0; x < whole.width; x += 3) {
                const Color under = whole.at(x, y);
                // The texture is clear where little was drawn, while the window has black behind
                // it, so the sample is laid over black before comparing.
                ASSERT_TRUE(alike(changed.at(x, y), mix(BLACK, under.with_alpha(1), under.a)))
                    << "round " << round << " at " << x << ", " << y;
            }
    }
}

TEST(Painter, ASharedBoxOutdatesItsDrawings)
{
    SharedBox box(Box{.fill = WHITE});
    DrawList list, other;
    Painter(list).box(box, {0, 0, 10, 10});
    // get() hands over a plain box, so this list has no tie to the shared one and a later edit
    // does not outdate it.
    Painter(other).box(box.get(), {0, 0, 10, 10});
    EXPECT_FALSE(list.outdated());
    box.edit([](Box& b) { b.radius = 4; });
    EXPECT_TRUE(list.outdated());
    EXPECT_FALSE(other.outdated());
}

} // namespace
