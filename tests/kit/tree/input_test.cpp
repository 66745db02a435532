/*
 * Checks how a tree brings presses, keys, drags and the resting pointer to its controls, and how
 * buttons, text fields, menus and tooltips answer. The tests build a small tree, place controls in
 * it and feed made-up events to tree.input(). Time passes through tree.step(), and tree.settle()
 * brings the layout up to date before a point is looked up. Some helper controls write into one
 * shared string, so a test can compare the order of calls and not merely their number.
 */
#include "kit/kit.h"
#include "kit/widgets/popup_menu.h"
#include "kit/widgets/text_field.h"
#include "kit/widgets/tooltip_view.h"

#include <gtest/gtest.h>

using namespace kit;

namespace {

/// Writes down what reaches it.
struct Ear : Control {
    // Shared by the ears of a test, so the entries show who heard first.
    std::string* log;
    char sign;
    bool takes_early = false, takes_late = false;

    Ear(std::string& log, char sign, Pointer pointer = Pointer::TAKE) : log(&log), sign(sign)
    {
        // `this->` is needed because the parameter hides the method of the same name.
        this->pointer(pointer);
    }

    void on_early_input(InputEvent& event) override
    {
        // Motion stays out of the log here; what it brings about shows in on_hover().
        if (event.kind == InputEvent::MOTION)
            return;
        *log += "early ", *log += sign, *log += ' ';
        if (takes_early)
            event.take();
    }
    void on_input(InputEvent& event) override
    {
        if (event.kind != InputEvent::MOTION)
            *log += sign, *log += ' ';
    }
    void on_late_input(InputEvent& event) override
    {
        *log += "late ", *log += sign, *log += ' ';
        if (takes_late)
            event.take();
    }
    void on_hover(bool hovered) override { *log += hovered ? '+' : '-', *log += sign, *log += ' '; }
};

// Clears the log first, so the answer holds what this one event caused.
std::string heard(Tree& tree, std::string& log, const InputEvent& event)
{
    log.clear();
    tree.input(event);
    return log;
}

TEST(Input, PassesThreeStagesFromTheTopDown)
{
    Tree tree;
    std::string log;
    Ear& below = tree.add<Ear>(log, 'a');
    below.fill();
    Ear& front = tree.add<Ear>(log, 'b');
    front.place({100, 0, 100, 100});
    // c hears a press and passes it on to its parent b. d was added later and lies above c, but it
    // ignores the pointer and is not picked.
    front.add<Ear>(log, 'c', Pointer::PASS).fill();
    front.add<Ear>(log, 'd', Pointer::IGNORE).fill();
    tree.settle();
    EXPECT_EQ(heard(tree, log, InputEvent::press({10, 10})), "+a a ");
    EXPECT_EQ(heard(tree, log, InputEvent::release({150, 10})), "a ")
        << "who was pressed hears the release";
    // The hover moves before the press is heard: a loses it, c and its parent gain it, and then
    // both hear the press.
    EXPECT_EQ(heard(tree, log, InputEvent::press({150, 10})), "-a +c +b c b ");
    tree.input(InputEvent::release({150, 10}));

    // The early and late stages reach those who ask for them.
    below.hear_early_input(true);
    front.hear_early_input(true);
    below.hear_late_input(true);
    front.hear_late_input(true);
    // A key has no place on the screen and nobody has the focus, so the middle stage stays empty.
    EXPECT_EQ(heard(tree, log, InputEvent::key_press(Key::SPACE)),
              "early b early a late b late a ");
    // Taking an event ends its way. Taken early, the press does not even reach a, which lies under
    // the pointer; taken late by b, the key does not come to a's late stage.
    front.takes_early = front.takes_late = true;
    EXPECT_EQ(heard(tree, log, InputEvent::press({10, 10})), "early b ");
    front.takes_early = false;
    EXPECT_EQ(heard(tree, log, InputEvent::key_press(Key::SPACE)), "early b early a late b ");
    // The greater depth puts a in front of b, although it was added first, so it is now asked
    // first in both stages.
    below.depth(1);
    EXPECT_EQ(heard(tree, log, InputEvent::key_press(Key::SPACE)),
              "early a early b late a late b ");

    Ear& notice = tree.layer(5).add<Ear>(log, 'n');
    notice.place({0, 0, 100, 100});
    tree.settle();
    // c and b still have the hover, because the last press at this point was taken early and the
    // keys since then have not moved the pointer.
    EXPECT_EQ(heard(tree, log, InputEvent::press({10, 10})), "-c -b +n n ")
        << "layers below the pressed one hear nothing of it";
}

TEST(Input, HoverFollowsWhatMovesUnderAStillPointer)
{
    Tree tree;
    std::string log;
    Ear& card = tree.add<Ear>(log, 'a');
    card.place({0, 0, 50, 50});
    tree.input(InputEvent::motion({100, 20}));
    EXPECT_EQ(log, "");
    tween(card).x(80, 1);
    // The pointer rests at x 100. After this second the card covers 80 to 130, so it has slid
    // below the pointer without an event.
    tree.step(1);
    EXPECT_EQ(log, "+a ");
    tree.layer(5).add<Ear>(log, 'b').fill();
    // A step of no length is enough to look again at what lies under the pointer.
    tree.step(0);
    EXPECT_EQ(log, "+a -a +b ");
}

/// Decides by itself which of its cards lies under the pointer, also outside its own rectangle.
struct Fan : Control {
    Control* lifted = nullptr;
    Fan() { picks_for_children(); }
    // The point is in the fan's own coordinates. The fan stands at y 300, so 260 on the tree is
    // -40 here and still in reach, and x does not matter at all.
    Control* pick(Vec2 point) override { return point.y > -50 && point.y < 50 ? lifted : nullptr; }
};

TEST(Input, AControlMayPickForItsChildren)
{
    Tree tree;
    std::string log;
    tree.add<Ear>(log, 'z').fill();
    Fan& fan = tree.add<Fan>();
    fan.place({0, 300, 100, 50});
    fan.lifted = &fan.add<Ear>(log, 'a').place({0, 0, 10, 10});
    fan.add<Ear>(log, 'b').place({0, 0, 90, 40});
    tree.settle();
    EXPECT_EQ(tree.under({50, 320}), fan.lifted);
    EXPECT_EQ(tree.under({700, 260}), fan.lifted);
    // Without a lifted card pick() gives nothing. The press then goes to z behind the fan, not to
    // b, whose rectangle holds the point.
    fan.lifted = nullptr;
    EXPECT_EQ(heard(tree, log, InputEvent::press({50, 320})), "+z z ");
}

TEST(Button, FiresOnReleaseInside)
{
    Tree tree;
    Button& button = tree.add<Button>("OK").place({0, 0, 100, 50});
    int pressed = 0;
    button.pressed.connect([&] { ++pressed; });
    const auto click = [&](Vec2 down, Vec2 up) {
        tree.input(InputEvent::press(down));
        tree.input(InputEvent::release(up));
        // Gives the count and sets it back to 0 for the next click.
        return std::exchange(pressed, 0);
    };
    tree.settle();
    EXPECT_EQ(click({10, 10}, {90, 40}), 1);
    EXPECT_EQ(click({10, 10}, {101, 10}), 0);
    // A release inside is not enough; the press must have begun there too.
    EXPECT_EQ(click({200, 10}, {10, 10}), 0);
    button.enabled(false);
    EXPECT_EQ(click({10, 10}, {10, 10}), 0);
    button.press();
    EXPECT_EQ(pressed, 0);

    // The button frees itself in the middle of its own signal. The click under way must still end
    // well, and the step after it clears the button away.
    button.enabled(true).pressed.connect([&] { button.free(); });
    EXPECT_EQ(click({10, 10}, {10, 10}), 1);
    tree.step(0);
    EXPECT_EQ(click({10, 10}, {10, 10}), 0);
}

TEST(Button, WhoHasJustPressedThereHasNotSeenIt)
{
    constexpr Vec2 HERE{50, 20}, ELSEWHERE{350, 20};
    Tree tree;
    std::string heard;
    Button& button = tree.add<Button>("").place({0, 0, 400, 40}).cursor(Cursor::CROSS);
    button.pressed.connect([&heard] { heard += 'b'; });
    const auto press = [&](Vec2 at) {
        heard.clear();
        tree.input(InputEvent::press(at));
        tree.input(InputEvent::release(at));
        return heard;
    };
    tree.step(0);
    tree.ignore_stray_presses(); // of nobody
    EXPECT_EQ(press(HERE), "b");
    // The time runs from this call. A press at the same place is swallowed after .9 seconds and
    // counts again after 1.1, so the swallowed one has not prolonged it.
    tree.ignore_stray_presses();
    tree.step(.9);
    EXPECT_EQ(press(HERE), "");
    tree.step(.2);
    EXPECT_EQ(press(HERE), "b");
    tree.ignore_stray_presses();
    // A press 300 units away is no stray one. It counts at once and also ends the waiting for the
    // first place.
    EXPECT_EQ(press(ELSEWHERE), "b");
    EXPECT_EQ(press(HERE), "b") << "though he has looked around";

    button.enabled(false);
    press(HERE);
    tree.step(3); // slowly, but nobody has heard it: he means to hurry what plays
    button.enabled(true);
    tree.ignore_stray_presses();
    // A key held down merely repeats, so unlike a press elsewhere it must not end the waiting.
    InputEvent held = InputEvent::key_press(Key::ENTER);
    held.repeated = true;
    tree.input(held);
    EXPECT_EQ(press(HERE), "");
    tree.step(1.1);
    EXPECT_EQ(press(HERE), "b");

    tree.ignore_stray_presses();
    std::string log;
    tree.add<Ear>(log, 'd').fill().cursor(Cursor::DRAG); // a card of the hand
    tree.step(0);
    press(HERE);
    EXPECT_NE(log.find("d "), log.npos);
}

TEST(Button, APointerOfItsOwnStaysWhenItCanBePressedAgain)
{
    Button usual, attack;
    attack.cursor(Cursor::CROSS);
    // Switched off and on again, a button gets back the cursor it had: the usual hand or the one
    // set before.
    for (Button* button : {&usual, &attack})
        button->enabled(false).enabled(true);
    EXPECT_EQ(usual.cursor(), Cursor::HAND);
    EXPECT_EQ(attack.cursor(), Cursor::CROSS);
}

TEST(Button, OneOfAGroupStaysDown)
{
    Tree tree;
    ButtonGroup group;
    std::vector<int> chosen;
    group.chosen.connect([&](int index) { chosen.push_back(index); });
    Row& row = tree.add<Row>();
    for (const char* name : {"a", "b", "c"})
        row.add<Button>(name).group(group);
    // A choice made by code sends no signal. A press does, but not if that button is down already.
    group.choose(0);
    EXPECT_EQ(chosen, std::vector<int>{});
    dynamic_cast<Button&>(row.child(2)).press();
    dynamic_cast<Button&>(row.child(2)).press(); // stays
    EXPECT_EQ(chosen, std::vector<int>{2});
    EXPECT_EQ(group.choice(), 2);
}

// What a drag carries; the target knows it by its type.
struct Coin {
    int worth;
};

// Source and target of a drag in one. Giving does not lessen its own coins, so a purse can be
// dragged from again and again until a test sets it to 0.
struct Purse : Control {
    std::string* log;
    int coins;
    Purse(std::string& log, int coins) : log(&log), coins(coins) { pointer(Pointer::TAKE); }

    DragData start_drag(Vec2) override
    {
        *log += "pull ";
        // Empty data means that no drag begins.
        if (!coins)
            return {};
        auto preview = std::make_unique<Control>();
        preview->name("preview");
        return DragData(Coin{coins}).preview(std::move(preview));
    }
    bool accepts_drop(const DragData& data) const override
    {
        // The point is in the coordinates of the target. For the purse at x 200 the left half, up
        // to 250 on the tree, takes coins; 290 is refused.
        return data.is<Coin>() && data.point.x < 50;
    }
    void on_drop(const DragData& data) override
    {
        coins += data.get<Coin>().worth;
        *log += "drop ";
    }
    // Reaches both purses, whether or not they took part, so a finished drag leaves two entries.
    void on_drag_ended(DragEnd end) override
    {
        *log += end == DragEnd::DROPPED ? "ok " : end == DragEnd::MISSED ? "missed " : "cancelled ";
    }
};

TEST(Drag, DropsFirstAndThenTellsEveryone)
{
    Tree tree;
    std::string log;
    Purse& from = tree.add<Purse>(log, 3);
    Purse& to = tree.add<Purse>(log, 0);
    from.place({0, 0, 100, 100});
    to.place({200, 0, 100, 100});
    tree.settle();
    const auto drag = [&](Vec2 start, Vec2 end) {
        log.clear();
        tree.input(InputEvent::press(start));
        // Nine units are too few for a drag. The longer motion after it is what begins one.
        tree.input(InputEvent::motion(start + Vec2{9, 0}));
        EXPECT_FALSE(tree.dragging());
        tree.input(InputEvent::motion(end));
    };
    const auto release = [&](Vec2 end) {
        tree.input(InputEvent::release(end));
        EXPECT_FALSE(tree.dragging());
        return log;
    };

    drag({50, 50}, {220, 50});
    EXPECT_EQ(tree.cursor(), Cursor::CAN_DROP);
    EXPECT_EQ(tree.layer(120).find("preview")->position(), (Vec2{220, 50}));
    tree.input(InputEvent::motion({290, 50}));
    EXPECT_EQ(tree.cursor(), Cursor::FORBIDDEN);
    tree.input(InputEvent::motion({230, 50}));
    EXPECT_EQ(release({230, 50}), "pull drop ok ok ");
    EXPECT_EQ(to.coins, 3);
    EXPECT_EQ(tree.layer(120).find("preview"), nullptr);

    drag({50, 50}, {500, 500});
    EXPECT_EQ(release({500, 500}), "pull missed missed ");
    drag({50, 50}, {220, 50});
    // Ends the drag at once. The release that follows lies over a willing target but must not drop
    // anything.
    tree.input(InputEvent::key_press(Key::ESCAPE));
    EXPECT_EQ(release({220, 50}), "pull cancelled cancelled ");
    from.coins = 0;
    drag({50, 50}, {220, 50});
    EXPECT_EQ(release({220, 50}), "pull ") << "refused, and asked only once";

    // The source may go while its coin is in the air.
    from.coins = 1;
    drag({50, 50}, {220, 50});
    from.free();
    tree.step(0);
    // The source is gone, so one "ok" is left. The coin still arrives, which means that the drag
    // must not lean on its source.
    EXPECT_EQ(release({220, 50}), "pull drop ok ");
    EXPECT_EQ(to.coins, 4);
}

TEST(TextField, TypesSelectsAndKeepsItsLimit)
{
    Tree tree;
    TextField& field = tree.add<TextField>().place({0, 0, 300, 40}).limit(6);
    tree.settle();
    std::string entered;
    field.entered.connect([&](const std::string& text) { entered = text; });
    const auto key = [&](Key key, bool shift = false) {
        InputEvent event = InputEvent::key_press(key);
        event.shift = shift;
        tree.input(event);
    };
    tree.input(InputEvent::typed("x"));
    EXPECT_EQ(field.text(), "") << "only with the focus";
    tree.input(InputEvent::press({20, 20}));
    tree.input(InputEvent::release({20, 20}));
    // Seven letters meet a limit of six, so the last one is dropped.
    tree.input(InputEvent::typed("灯守りのミナ子"));
    EXPECT_EQ(field.text(), "灯守りのミナ");
    // The cursor goes in front of ナ, and the next key removes ミ before it.
    key(Key::LEFT);
    key(Key::BACKSPACE);
    EXPECT_EQ(field.text(), "灯守りのナ");
    // With shift this selects 灯守りの, which the typed 狐 then replaces.
    key(Key::HOME, true);
    tree.input(InputEvent::typed("狐"));
    EXPECT_EQ(field.text(), "狐ナ");
    // The first removes ナ; the second finds nothing behind the cursor and must do no harm.
    key(Key::DELETE_KEY);
    key(Key::DELETE_KEY);
    key(Key::ENTER);
    EXPECT_EQ(entered, "狐");
    tree.input(InputEvent::press({20, 300}));
    EXPECT_EQ(tree.focused(), nullptr);
}

TEST(PopupMenu, ClosesAfterAChoiceOrAPressElsewhere)
{
    Tree tree;
    Button& below = tree.add<Button>("x").place({500, 500, 100, 50});
    int pressed = 0, chosen = 0;
    below.pressed.connect([&] { ++pressed; });
    // The menu belongs to the button but opens away from it.
    PopupMenu& menu = below.add<PopupMenu>();
    menu.item(7, "一").separator().item(8, "二");
    menu.chosen.connect([&](int id) { chosen = id; });
    const auto click = [&](Vec2 point) {
        tree.settle();
        tree.input(InputEvent::press(point));
        tree.input(InputEvent::release(point));
    };
    menu.open({100, 100});
    // While the menu is open, a press elsewhere does no more than close it, even on a button.
    click(below.canvas_center());
    EXPECT_FALSE(menu.is_open());
    EXPECT_EQ(pressed, 0);
    menu.open({100, 700}); // no room below: it moves up
    // Moved up, the menu has its last item at this height, hence the 8.
    click({120, 700});
    EXPECT_EQ(chosen, 8);
    menu.open({100, 100});
    // The button takes its open menu along. Nothing may stay behind that still catches the
    // pointer.
    below.free();
    tree.step(0);
    EXPECT_EQ(tree.under({10, 10}), nullptr);
}

TEST(Finger, MeansTheButtonBesideIt)
{
    Tree tree;
    // A ground that takes presses itself: a finger must prefer the nearby button to it, though not
    // to the card.
    tree.add<Control>().fill().pointer(Pointer::TAKE);
    Button& small = tree.add<Button>("×2").place({100, 100, 40, 20});
    Control& card = tree.add<Control>().place({100, 130, 40, 60}).pointer(Pointer::TAKE);
    int pressed = 0;
    small.pressed.connect([&pressed] { ++pressed; });
    tree.settle();
    const auto tap = [&](Vec2 point, bool touch) {
        for (InputEvent event : {InputEvent::press(point), InputEvent::release(point)}) {
            event.touch = touch;
            tree.input(event);
        }
        return std::exchange(pressed, 0);
    };
    // The button begins at y 100, so this is 20 units away and in reach, while 70 is 30 away. 135
    // lies 15 below its lower edge and would do, but there the card comes first until it is freed.
    EXPECT_EQ(tap({120, 80}, true), 1);
    EXPECT_EQ(tap({120, 80}, false), 0) << "a mouse is exact";
    EXPECT_EQ(tap({120, 70}, true), 0) << "too far";
    EXPECT_EQ(tap({120, 135}, true), 0) << "it hits a card";
    card.free();
    tree.step(0);
    EXPECT_EQ(tap({120, 135}, true), 1);
}

TEST(Tooltip, ComesWhenThePointerRests)
{
    Tree tree;
    // Disabled on purpose: such a button must still explain itself.
    Button& button = tree.add<Button>("x").place({0, 0, 100, 50}).enabled(false);
    button.tooltip("長い説明");
    const Control& panel = *tree.add<TooltipView>().child(0).as_control();
    const auto shows = [&] { return panel.visible(); };
    tree.settle();
    tree.input(InputEvent::motion({50, 20}));
    tree.step(.3);
    EXPECT_FALSE(shows());
    tree.step(.3);
    tree.step(.3);
    EXPECT_TRUE(shows());
    // A press hides the tooltip, and resting longer does not bring it back. The pointer has to
    // leave the button and return first.
    tree.input(InputEvent::press({50, 20}));
    tree.input(InputEvent::release({50, 20}));
    tree.step(.6);
    tree.step(.6);
    EXPECT_FALSE(shows()) << "the player knows";
    tree.input(InputEvent::motion({500, 20}));
    tree.step(0);
    tree.input(InputEvent::motion({50, 20}));
    tree.step(.6);
    tree.step(.6);
    EXPECT_TRUE(shows());
    tree.input(InputEvent::motion({500, 20}));
    tree.step(0);
    EXPECT_FALSE(shows());
}

/// There stand the buttons that a player wants next.
TEST(Tooltip, LeavesTheLowerEdgeOfTheScreenFree)
{
    Tree tree;
    Button& tile = tree.add<Button>("x").place({0, 500, 100, 200});
    tile.tooltip("長い説明");
    const Control& panel = *tree.add<TooltipView>().child(0).as_control();
    tree.settle();
    for (const float y : {510.f, 610.f}) {
        tree.input(InputEvent::motion({50, y}));
        tree.step(.6);
        tree.step(.6);
        // At 510 the panel stands below the pointer, at 610 above it, although one tile spans both
        // places.
        EXPECT_EQ(panel.rect().y > y, y < 600);
    }
}

TEST(Tooltip, OfALinkGoesWithItsText)
{
    Tree tree;
    // Set for the class and not for one text; here the name of a link is its own explanation.
    RichText::explain_links([](const std::string& link) { return link; });
    RichText& text = tree.add<RichText>("[url=poison]毒[/url]").place({0, 0, 200, 40});
    tree.step(0);
    tree.input(InputEvent::motion({6, 10}, {}));
    EXPECT_EQ(text.tooltip(), "poison");
    // No event and no step follows, so the change of text must by itself let go of the link.
    text.text("炎"); // below the pointer that rests there
    EXPECT_EQ(text.tooltip(), "");
}

TEST(Tooltip, AFingerThatRestsReadsAndPressesNothing)
{
    struct Tile : Fluent<Tile> {
        int pressed = 0;
        void on_input(InputEvent& event) override
        {
            // Counts a release that ends inside, as a button would.
            pressed += event.is_release() && contains(event.point);
        }
    };
    Tree tree;
    Tile& tile = tree.add<Tile>().place({300, 300, 100, 50}).pointer(Pointer::TAKE);
    tile.tooltip("長い説明");
    const Control& panel = *tree.add<TooltipView>().child(0).as_control();
    tree.settle();
    for (const bool rests : {true, false}) {
        // A motion of 3 and 2 units is a finger's trembling and must not end its rest.
        InputEvent events[] = {InputEvent::press({350, 320}), InputEvent::motion({353, 322}),
                               InputEvent::release({353, 322})};
        for (InputEvent& event : events) {
            event.touch = true;
            tree.input(event);
            tree.step(0);
            tree.step(rests ? .3 : .1);
            // The resting finger has waited .3 seconds after the press and .6 after the motion,
            // when the panel is there; the release hides it. At .1 seconds a step the time is too
            // short.
            EXPECT_EQ(panel.visible(), rests && event.is_motion());
        }
        // Having read, the finger presses nothing when it is lifted; a quick tap does.
        EXPECT_EQ(tile.pressed, rests ? 0 : 1);
    }

    InputEvent press = InputEvent::press({350, 320});
    press.touch = true;
    tree.input(press);
    // With the press taken from the tile, even a whole second of rest must not show its tooltip.
    tree.release_pressed(); // somebody has made another thing of it
    tree.step(0);
    tree.step(1);
    EXPECT_FALSE(panel.visible());
}

} // namespace
