/*
 * Drives routines, tweens and time factors by moving a tree's clock by hand, so that results
 * follow from sums of seconds and not from a real clock. In the routine tests a control starts a
 * coroutine, tree.step() lets time pass, and the coroutine reports through a log or a counter.
 * start() runs it up to its first real wait, so a signal emitted right after is heard. What the
 * emit wakes goes on in a later step, which may be step(0).
 */
#include "kit/kit.h"

#include <gtest/gtest.h>

using namespace kit;

namespace {

/// Writes down what its routines do.
struct Actor : Control {
    std::string log;
    Signal<int> picked;
    Signal<> closed;

    Task<> chain(int steps, double seconds)
    {
        for (int i = 0; i < steps; ++i) {
            co_await wait(seconds);
            log += '.';
        }
        log += '!';
    }
    Task<int> next_pick()
    {
        const std::optional<int> index = co_await picked;
        co_return index.value_or(-1);
    }
    Task<> say_pick() { log += std::to_string(co_await next_pick()); }
    Task<> await(Routine other) { log += co_await other ? "end" : "cut"; }
};

TEST(Routine, WaitsGiveBackWhatAFrameTookTooLong)
{
    Tree tree;
    Actor& actor = tree.add<Actor>();
    actor.start(actor.chain(5, .25));
    // Waits follow on from one another, not from the frames, so they end at .25, .5 and .75. If
    // the .1 left over here were lost, the third would end at .85.
    tree.step(.6);
    EXPECT_EQ(actor.log, "..");
    tree.step(.1);
    EXPECT_EQ(actor.log, "..");
    tree.step(.05);
    EXPECT_EQ(actor.log, "...");

    // A thousandth of the time: all in one frame. Waits of nothing do not even need that.
    actor.log.clear();
    actor.start(actor.chain(100, .1), 1000);
    // 100 waits of .1 are 10 seconds, or .01 at this speed. The first chain is still alive, but
    // its fourth wait ends at 1.0 and the clock reaches just .766, so the log holds 100 dots and
    // one '!'.
    tree.step(.016);
    EXPECT_EQ(actor.log.size(), 101u);
    actor.log.clear();
    actor.start(actor.chain(3, 0));
    EXPECT_EQ(actor.log, "...!");
}

TEST(Routine, WaitsForSignalsAndForOneAnother)
{
    Tree tree;
    Actor& actor = tree.add<Actor>();
    actor.start(actor.await(actor.start(actor.say_pick())));
    actor.picked.emit(7);
    EXPECT_EQ(actor.log, "") << "never goes on inside the call that woke it";
    tree.step(0);
    EXPECT_EQ(actor.log, "7end");

    actor.log.clear();
    Routine stopped = actor.start(actor.say_pick());
    actor.start(actor.await(stopped));
    stopped.stop();
    actor.picked.emit(1);
    tree.step(0);
    EXPECT_EQ(actor.log, "cut");
}

struct Chooser : Control {
    Signal<> yes, no;
    int first = -2;
    bool all = false;

    Task<> run()
    {
        // Keeps an emit that comes before the wait; waiting for yes itself would need another one.
        Latch early(yes);
        yes.emit();
        co_await early;
        // Gives the winner's place counted from 0, so 3 for yes. One second is too short for the
        // wait of 9 and the tween of 3.
        first = co_await first_of(wait(9), no, tween(*this).opacity(0, 3), yes);
        co_await all_of(wait(.5), wait(.2), no);
        all = true;
    }
};

TEST(Routine, WaitsForSeveralThings)
{
    Tree tree;
    Chooser& chooser = tree.add<Chooser>();
    chooser.start(chooser.run());
    tree.step(1);
    chooser.yes.emit();
    tree.step(0);
    EXPECT_EQ(chooser.first, 3);
    tree.step(1);
    EXPECT_FALSE(chooser.all);
    chooser.no.emit();
    tree.step(0);
    EXPECT_TRUE(chooser.all);
}

struct Screen : Control {
    Signal<> never;
    // Coroutine frames and a tween callback hold copies, so the count reaches zero when the last
    // of them is destroyed.
    std::shared_ptr<int> alive = std::make_shared<int>();
    Control* box = nullptr;
    int* resumed = nullptr;

    Task<> deep(int level, std::shared_ptr<int> hold)
    {
        if (level)
            co_await deep(level - 1, hold);
        else
            co_await never;
        ++*resumed;
    }
    Task<> endless(std::shared_ptr<int> hold)
    {
        for (;;) {
            // next_frame wins while never is silent, so each such round gives up a nest of three
            // waiting coroutines, and their copies of hold must go with them.
            co_await first_of(next_frame(), never, deep(2, hold));
            co_await tween(*box).x(100, .01).then().x(0, .01);
        }
    }
    void build() override
    {
        box = &add<Control>();
        start(deep(3, alive));
        start(endless(alive));
        tween(*box).scale(2, 1).run(.1, [hold = alive](float) {}).loop();
        box->after(.5, [this] { ++*resumed; });
    }
};

TEST(Routine, EndsWithItsScreen)
{
    Tree tree;
    int resumed = 0;
    Screen& screen = tree.add<Screen>();
    screen.resumed = &resumed;
    const std::weak_ptr<int> alive = screen.alive;
    for (int i = 0; i < 5; ++i)
        tree.step(.016);
    resumed = 0;
    screen.never.emit(); // woken, but gone before it can go on
    screen.free();
    // The .5 timer on box is still pending after the first five frames, which make .08 seconds.
    // These 40 add .64, so a timer that outlived its node would show in resumed.
    for (int i = 0; i < 40; ++i)
        tree.step(.016);
    EXPECT_EQ(resumed, 0);
    EXPECT_TRUE(alive.expired());
}

struct Leaver : Control {
    std::string* log;
    Task<> run()
    {
        co_await next_frame();
        // The routine runs on to its next wait, so the goodbye is still written; that wait does
        // not return.
        free();
        *log += "said goodbye";
        co_await next_frame();
        *log += " and came back";
    }
    void on_left() override { *log += ", left"; }
};

TEST(Routine, MayFreeItsOwnNode)
{
    Tree tree;
    std::string log;
    Leaver& leaver = tree.add<Leaver>();
    leaver.log = &log;
    const Weak<Leaver> handle = leaver;
    leaver.start(leaver.run());
    tree.step(.016);
    tree.step(.016);
    EXPECT_FALSE(handle);
    EXPECT_EQ(log, "said goodbye, left");
}

struct Watcher : Control {
    std::string log;
    // other is a Weak since the node may be gone when a wait returns. signal is a bare reference
    // and may not be touched once its wait reports the end.
    Task<> watch(Weak<Control> other, Signal<>& signal)
    {
        log += co_await tween(*other).x(10, 5) ? 'y' : 'n';
        log += other ? 'y' : 'n';
        log += co_await signal ? 'y' : 'n';
    }
};

TEST(Routine, WaitsEndWhenWhatTheyWaitForIsGone)
{
    Tree tree;
    Watcher& watcher = tree.add<Watcher>();
    Actor& other = tree.add<Actor>();
    Actor& sender = tree.add<Actor>();
    watcher.start(watcher.watch(other, sender.closed));
    tree.step(1);
    other.free();
    tree.step(1);
    EXPECT_EQ(watcher.log, "nn");
    sender.free();
    tree.step(1);
    tree.step(1);
    EXPECT_EQ(watcher.log, "nnn");
}

TEST(Time, FactorsCountTogetherAndEndWithTheirOwner)
{
    Tree tree;
    Control& mark = tree.add<Control>();
    tween(mark).x(100, 100);
    // Factors multiply: 4 times 0 holds the mark still until the scope of hit_stop ends, then 4
    // counts alone.
    TimeFactor fast(4);
    {
        TimeFactor hit_stop(0);
        tree.step(1);
        EXPECT_EQ(mark.position().x, 0);
    }
    tree.step(1);
    EXPECT_FLOAT_EQ(mark.position().x, 4);
    fast = 1;
    tree.step(1);
    EXPECT_FLOAT_EQ(mark.position().x, 5);
}

TEST(Tween, StepsRunTogetherOrInTurn)
{
    Tree tree;
    Control& card = tree.add<Control>();
    std::string log;
    card.position({10, 0});
    tween(card).x(20, 1).y(8, 2).then().x(0, 1).call([&] { log += "done"; });
    tree.step(1);
    EXPECT_EQ(card.position(), (Vec2{20, 4}));
    // At 2.5 seconds the first group has been over since 2, when y arrived, so x is half a second
    // into its way from 20 to 0.
    tree.step(1.5);
    EXPECT_EQ(card.position(), (Vec2{10, 8})); // from where it stood when its turn came
    EXPECT_EQ(log, "");
    tree.step(.5);
    EXPECT_EQ(card.position(), (Vec2{0, 8}));
    EXPECT_EQ(log, "done");
}

TEST(Tween, StartsWhereANewControlWillStand)
{
    Tree tree;
    Row& row = tree.add<Row>(10);
    row.add<Control>().min_size({50, 50});
    Control& late = row.add<Control>();
    tween(late).x(160, 1);
    // late stands at 50 + 10 = 60, so halfway to 160 is 110; a start from 0 would give 80.
    tree.step(.5);
    EXPECT_EQ(late.position().x, 110);
}

TEST(Tween, TheNewerOneWinsAndHandlesStopOrFinish)
{
    Tree tree;
    Control& card = tree.add<Control>();
    Tween slow = tween(card).x(100, 10).opacity(0, 10);
    tween(card).x(-50, 1);
    tree.step(1);
    EXPECT_EQ(card.position().x, -50);
    EXPECT_FLOAT_EQ(card.opacity(), .9f);
    slow.stop();
    tree.step(1);
    EXPECT_FLOAT_EQ(card.opacity(), .9f);

    int rounds = 0;
    Tween pulse = tween(card).opacity(1, .5).from(0).call([&] { ++rounds; }).loop();
    EXPECT_EQ(card.opacity(), 0) << "a given start shows at once";
    tree.step(1.75);
    EXPECT_EQ(rounds, 3);
    EXPECT_FLOAT_EQ(card.opacity(), .5f);
    // Jumps to the end value, even in a loop, where stop() leaves the value as it is.
    pulse.finish();
    EXPECT_EQ(card.opacity(), 1);
    EXPECT_FALSE(pulse.running());
}

TEST(Tween, CurvesMeetTheirEnds)
{
    struct Case {
        Ease ease;
        float quarter;
        float half;
    };
    const Case cases[] = {
        {LINEAR, .25f, .5f},          {SINE_OUT, .38268f, .70711f},
        {QUAD_IN, .0625f, .25f},      {QUAD_OUT, .4375f, .75f},
        {CUBIC_IN_OUT, .0625f, .5f},  {QUART_IN, .00390625f, .0625f},
        {EXPO_OUT, .82322f, .96875f}, {BACK_IN, -.06414f, -.0877f},
        {BACK_OUT, .81741f, 1.0877f}, {BOUNCE_OUT, .47266f, .765625f},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(int(c.ease));
        EXPECT_NEAR(eased(c.ease, .25f), c.quarter, 1e-4);
        EXPECT_NEAR(eased(c.ease, .5f), c.half, 1e-4);
    }
    // Counts through the enum, so a curve placed after BOUNCE_IN_OUT goes untested. A bare 1 -
    // 2^(-10t) would end at .99902, outside the tolerance, so such a curve has to be brought to
    // its end.
    for (int ease = 0; ease <= int(BOUNCE_IN_OUT); ++ease) {
        EXPECT_NEAR(eased(Ease(ease), 0), 0, 1e-5) << ease;
        EXPECT_NEAR(eased(Ease(ease), 1), 1, 1e-5) << ease;
    }
}

struct Show : Control {
    Pace pace;
    int steps = 0;
    Task<> run()
    {
        for (int i = 0; i < 50; ++i) {
            co_await pace.tween(*this).opacity(float(i % 2), .3);
            co_await pace.wait(.5);
            ++steps;
        }
    }
};

TEST(Pace, OneRoutineServesNormalSkippedAndInstantPlay)
{
    Tree tree;
    Show& show = tree.add<Show>();
    show.start(show.run());
    tree.step(.8);
    EXPECT_EQ(show.steps, 1);
    show.pace.speed(2);
    tree.step(.8); // what runs keeps its speed: .3 + .25, then .15 + .25
    EXPECT_EQ(show.steps, 2);
    show.pace.skipping(true);
    // At most .15 of the third round is left, so the other 47 rounds must fit into what remains of
    // the .5.
    tree.step(.5);
    EXPECT_EQ(show.steps, 50);

    show.steps = 0;
    show.pace.instant(true);
    show.start(show.run());
    EXPECT_EQ(show.steps, 50) << "without a single frame";
}

} // namespace
