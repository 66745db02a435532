/*
 * Builds small trees of controls, lets the tree settle and compares the resulting rectangles with
 * numbers worked out by hand. Two tests run tables: a case places one control in a plain parent,
 * or fills one container, and frees it again, so that all cases can share one tree. The other
 * tests follow a tree through changes, turned and scaled parents, the first build of a screen and
 * dragging in a scroll area. Where a container does the placing, the tree is settled before its
 * children are read.
 */
#include "kit/kit.h"

#include <gtest/gtest.h>

#include <functional>

using namespace kit;

namespace {

Control& box(Control& parent, float width, float height)
{
    return parent.add<Control>().min_size({width, height});
}

// A hidden child counts as the empty rectangle, whatever it still holds, so that the tables can
// write {} for it.
Rect place_of(Node& node)
{
    return node.as_control()->visible() ? node.as_control()->rect() : Rect{};
}

TEST(Layout, PlainParentsHoldControlsWhereTheyWereSet)
{
    struct Case {
        const char* name;
        std::function<void(Control&)> place;
        Rect at_first;
        Rect after_growth; // the parent goes from 400 × 200 to 600 × 300
    };
    const Case cases[] = {
        {"own size", [](Control&) {}, {0, 0, 50, 20}, {0, 0, 50, 20}},
        {"fill",
         [](Control& c) {
             // The inset counts on both sides: 400 - 2 * 10 = 380 and 200 - 2 * 5 = 190.
             c.fill({10, 5});
         },
         {10, 5, 380, 190},
         {10, 5, 580, 290}},
        {"span",
         [](Control& c) {
             // Fractions of the parent first, then the inset: the upper right quarter is 200 ×
             // 100, and 2 off its top and bottom leave 96.
             c.span({.5f, 0, .5f, .5f}, {0, 2});
         },
         {200, 2, 200, 96},
         {300, 2, 300, 146}},
        {"right middle",
         [](Control& c) {
             // Offsets count from the anchor, here (400, 100): 400 - 120 = 280 and 100 - 15 = 85.
             c.place(RIGHT_MIDDLE, {-120, -15, 100, 30});
         },
         {280, 85, 100, 30},
         {480, 135, 100, 30}},
        {"grows into the corner",
         [](Control& c) {
             // The empty rectangle lies at (392, 194). The minimum size makes it grow away from
             // the corner, to 392 - 50 = 342 and 194 - 20 = 174.
             c.place(BOTTOM_RIGHT, {-8, -6, 0, 0});
         },
         {342, 174, 50, 20},
         {542, 274, 50, 20}},
        {"grows both ways",
         [](Control& c) { c.place(MIDDLE, {}); },
         {175, 90, 50, 20},
         {275, 140, 50, 20}},
        {"other edge kept",
         [](Control& c) { c.place(MIDDLE, {}).keep(END, BEGIN); },
         {150, 100, 50, 20},
         {250, 150, 50, 20}},
        {"moved by hand",
         [](Control& c) {
             // A position set by hand becomes a new offset from the same anchor: 7 is 393 left of
             // 400, so in the wider parent it turns into 600 - 393 = 207.
             c.place(RIGHT_MIDDLE, {-100, 0, 50, 20}).position({7, 8});
         },
         {7, 8, 50, 20},
         {207, 58, 50, 20}},
    };
    Tree tree;
    Control& parent = tree.add<Control>();
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        parent.size({400, 200});
        Control& control = box(parent, 50, 20);
        c.place(control);
        // The place is known before any layout. Only the case that starts at the origin, "own
        // size", is left to the check after settling.
        if (c.at_first.position() != Vec2{}) {
            EXPECT_EQ(control.rect(), c.at_first) << "before any layout";
        }
        tree.settle();
        EXPECT_EQ(control.rect(), c.at_first);
        parent.size({600, 300});
        tree.settle();
        EXPECT_EQ(control.rect(), c.after_growth);
        control.free();
    }
}

TEST(Layout, ContainersShareTheirRoom)
{
    struct Case {
        const char* name;
        std::function<Control&(Control&)> make;
        Vec2 needed;
        std::vector<Rect> places; // at 300 × 100
    };
    // The return type has to be written out, or the lambda would return a Control by value instead
    // of the container itself.
    const auto three = [](Control& c) -> Control& {
        box(c, 40, 20);
        box(c, 60, 30).expand_x(1).expand_y(1);
        // Hidden, so it takes neither room nor a gap: the row needs 40 + 60 + 50 and two gaps of
        // 10, which is 170.
        box(c, 10, 10).hide();
        // In the row, 300 - 170 = 130 is shared 1 : 3, so this slot is 50 + 97.5 wide and ends at
        // 300. Shrunk to its end, the box stands at 250.
        box(c, 50, 10).shrink(END, CENTER).expand_x(3);
        return c;
    };
    const auto plain = [](Control& c) -> Control& {
        box(c, 40, 20);
        box(c, 60, 30).shrink_y(END);
        return c;
    };
    const Case cases[] = {
        {"row",
         [&](Control& p) -> Control& { return three(p.add<Row>(10)); },
         {170, 30},
         {{0, 0, 40, 100}, {50, 0, 92.5, 100}, {}, {250, 45, 50, 10}}},
        {"column",
         [&](Control& p) -> Control& { return three(p.add<Column>(5)); },
         {60, 70},
         {{0, 0, 300, 20}, {0, 25, 300, 60}, {}, {250, 90, 50, 10}}},
        {"centred row",
         [&](Control& p) -> Control& { return plain(p.add<Row>(10).align(CENTER)); },
         {110, 30},
         {{95, 0, 40, 100}, {145, 70, 60, 30}}},
        {"grid",
         [&](Control& p) -> Control& {
             // The hidden box uses up no cell, so the last one opens the second line. The columns
             // need 50 and 60 and share the spare 180 as 3 : 1, which gives 185 and 105.
             return three(p.add<Grid>(2, Vec2{10, 5}));
         },
         {120, 45},
         {{0, 0, 185, 85}, {195, 0, 105, 85}, {}, {135, 90, 50, 10}}},
        {"flow",
         [&](Control& p) -> Control& {
             // Six boxes: five take 280 of the 300, and the sixth would need 350, so it wraps. The
             // needed width is that of the widest box, the height that of both lines, 30 + 5 + 30.
             return plain(plain(plain(p.add<Flow>(Vec2{10, 5}))));
         },
         {60, 65},
         {{0, 0, 40, 30},
          {50, 0, 60, 30},
          {120, 0, 40, 30},
          {170, 0, 60, 30},
          {240, 0, 40, 30},
          {0, 35, 60, 30}}},
        {"margin",
         [&](Control& p) -> Control& {
             // Sides are left, top, right, bottom: 300 - 1 - 3 = 296 and 100 - 2 - 4 = 94.
             return plain(p.add<Margin>(Sides{1, 2, 3, 4}));
         },
         {64, 36},
         {{1, 2, 296, 94}, {1, 66, 296, 30}}},
        {"centre",
         [&](Control& p) -> Control& { return plain(p.add<Center>()); },
         {60, 30},
         {{130, 40, 40, 20}, {120, 35, 60, 30}}},
    };
    Tree tree;
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        Control& container = c.make(tree.layer(0));
        container.place({0, 0, 300, 100});
        tree.settle();
        EXPECT_EQ(container.needed_size(), c.needed);
        for (size_t i = 0; i < c.places.size(); ++i)
            EXPECT_EQ(place_of(container.child(int(i))), c.places[i]) << i;
        container.free();
    }
}

TEST(Layout, FollowsWhatChangesAndLeavesTheRestAlone)
{
    Tree tree;
    Column& column = tree.add<Column>().place({0, 0, 200, 400});
    Label& story =
        column.add<Label>("とても長い説明がここに入り、幅に合わせて折り返される。").wrap();
    Row& row = column.add<Row>();
    Control& shaken = box(row, 30, 30);
    Control& other = box(row, 30, 30);
    tree.settle();
    const float height = story.size().y;
    EXPECT_GT(height, 2 * 16);
    EXPECT_EQ(row.position().y, height);

    // Set by hand against the row's own layout. It must last until something within the row
    // changes, so it shows whether the row was laid out again.
    shaken.position({5, 3});
    story.text("短い");
    tree.settle();
    EXPECT_LT(row.position().y, height);
    EXPECT_EQ(shaken.position(), (Vec2{5, 3})) << "the row moved, but nothing in it changed";
    // Hiding a sibling does change the row, so its layout runs and puts the shaken box back.
    other.hide();
    tree.settle();
    EXPECT_EQ(shaken.position(), (Vec2{0, 0}));

    // A freed child is out of the layout at once, and the next one takes its place.
    story.free();
    // Added behind the row and then moved to index 0. The row ends at 50 only if the freed label
    // no longer counts and the new box stands first.
    Control& late = box(column, 10, 50);
    late.to_front();
    late.to_index(0);
    tree.settle();
    EXPECT_EQ(row.position().y, 50);
}

TEST(Layout, PointsFindTheirWayThroughMotion)
{
    Tree tree;
    Control& parent = tree.add<Control>().place({100, 100, 200, 100}).pivot({0, 0}).scale(2);
    Control& child = parent.add<Control>().place({20, 10, 40, 40}).rotation(PI / 2);
    // From the middle (40, 30) the corner is (-20, -20) away. A quarter turn makes that (20, -20),
    // so it lies at (60, 10) in the parent, which doubles it and adds 100.
    const Vec2 corner =
        child.to_canvas()({0, 0}); // turned about its middle: the corner lies at the upper right
    EXPECT_NEAR(corner.x, 100 + 2 * 60, 1e-3);
    EXPECT_NEAR(corner.y, 100 + 2 * 10, 1e-3);
    const Vec2 back = child.from_canvas(corner);
    EXPECT_NEAR(back.x, 0, 1e-3);
    EXPECT_NEAR(back.y, 0, 1e-3);

    kit::Sheet& sheet = tree.add<kit::Sheet>(Vec2{1280, 720});
    // The width still fits exactly, so the sheet keeps its scale, and the 80 of extra height are
    // split above and below.
    tree.resize({1280, 800});
    EXPECT_EQ(sheet.to_canvas()({0, 0}), (Vec2{0, 40}));
}

// Counts its builds and notes the size it had at the latest one, so that a second build or one
// that came too early would show.
struct View : Control {
    int built = 0;
    Vec2 size_then{};
    void build() override { ++built, size_then = size(); }
};

TEST(Layout, ScreensAreBuiltOnceWithTheirSizeKnown)
{
    Tree tree;
    Control& hidden = tree.add<Control>().fill().hide();
    View& view = hidden.add<View>();
    view.span({0, 0, .5f, 1}); // fields and place come after `add`
    EXPECT_EQ(view.built, 0);
    // The first step builds the view although its parent is hidden. The second must not build it
    // again.
    tree.step(0);
    tree.step(0);
    EXPECT_EQ(view.built, 1);
    EXPECT_EQ(view.size_then, (Vec2{640, 720}));
}

TEST(Layout, ScrollAreasKeepTheirOffsetInTheContent)
{
    Tree tree;
    ScrollArea& area = tree.add<ScrollArea>().place({0, 0, 100, 100}).follows_end();
    Column& list = area.add<Column>();
    for (int i = 0; i < 5; ++i)
        box(list, 20, 50);
    tree.settle();
    // Five boxes of 50 in a window of 100: the end lies at 250 - 100 = 150.
    EXPECT_EQ(area.offset().y, 150);
    box(list, 20, 50);
    tree.settle();
    EXPECT_EQ(area.offset().y, 200);
    // The second box starts at 50. Having left the end, the area must stop following it when the
    // list grows.
    area.to_child(*list.child(1).as_control());
    EXPECT_EQ(area.offset().y, 50);
    box(list, 20, 50);
    tree.settle();
    EXPECT_EQ(area.offset().y, 50) << "the reader has scrolled up";

    // A finger that drags the list presses nothing in it.
    int pressed = 0;
    Button& button = list.add<Button>("x");
    button.pressed.connect([&] { ++pressed; });
    tree.settle();
    area.to_end();
    const Vec2 start = button.canvas_center();
    tree.input(InputEvent::press(start));
    tree.input(InputEvent::motion(start + Vec2{0, 40}));
    // Released almost where it was pressed, well on the button, so only the drag in between can
    // keep the button from firing.
    tree.input(InputEvent::release(start + Vec2{0, 2}));
    EXPECT_EQ(pressed, 0);
    EXPECT_NEAR(area.offset().y, area.farthest().y - 40, 1);

    // One that first goes sideways scrolls as soon as it turns.
    area.to_end();
    tree.input(InputEvent::press(start));
    tree.input(InputEvent::motion(start + Vec2{30, 5}));
    EXPECT_NEAR(area.offset().y, area.farthest().y, 1);
    // Scrolling counts from the turn at 5 and not from the press: 45 - 5 = 40.
    tree.input(InputEvent::motion(start + Vec2{35, 45}));
    tree.input(InputEvent::release(start + Vec2{35, 45}));
    EXPECT_NEAR(area.offset().y, area.farthest().y - 40, 1);
}

} // namespace
