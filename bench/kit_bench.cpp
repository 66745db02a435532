// What a frame of the kit costs on one core, without the graphics card's share: everything up to
// the finished batches. Each line adds one thing to a scene as large as a battle.

#include "kit/kit.h"
#include "kit/machine/gl_canvas.h"
#include "kit/machine/platform.h"
#include "kit/widgets/particles_view.h"

#include <chrono>
#include <cstdio>

using namespace kit;

namespace {

// The defaults are the plain scene, and a row of SCENARIOS names only what differs from it.
struct Scenario {
    const char* name;
    int controls = 300;
    int texts = 60;
    // The first so many of `texts`. It must not be larger than that, since change_texts() uses it
    // to index the labels.
    int changing_texts = 0;
    int particles = 0;
    // The first so many of `controls`; a larger number moves no more than there are.
    int moving = 0;
    int hidden = 0;
    int waiting = 0; // routines
    int rebuilt = 0; // cards made anew in each frame, as when a card is drawn
};

// Designated initializers have to keep the order in which the fields are declared.
constexpr Scenario SCENARIOS[] = {
    {.name = "nothing", .controls = 0, .texts = 0},
    {.name = "300 controls, 60 texts, all still"},
    {.name = "+ 3,000 hidden controls", .hidden = 3000},
    {.name = "+ 1,000 waiting routines", .waiting = 1000},
    {.name = "+ 60 controls that move", .moving = 60},
    {.name = "+ 60 texts that change each frame", .changing_texts = 60},
    {.name = "+ 2,000 particles", .particles = 2000},
    {.name = "+ 10 cards made anew each frame", .rebuilt = 10},
    {.name = "all of it",
     .changing_texts = 20,
     .particles = 2000,
     .moving = 60,
     .hidden = 3000,
     .waiting = 1000},
    {.name = "twice the controls", .controls = 600},
    {.name = "twice the texts", .texts = 120},
};

// The scene of one scenario. build() sets up all that stays, and measure() calls change_texts()
// and rebuild_cards() before each step for what is new in every frame.
class Board : public Control {
public:
    explicit Board(const Scenario& scenario) : scenario_(scenario) {}

    void change_texts(int frame)
    {
        // Each number goes up by one a frame, so no label keeps its text from one frame to the
        // next. Frame 59 and label 59 make 118, shown as 18.
        for (int i = 0; i < scenario_.changing_texts; ++i)
            texts_[size_t(i)]->text("ATK " + std::to_string((frame + i) % 100));
    }

    void rebuild_cards()
    {
        // Null until build() has run. The old cards go first, so the row holds `rebuilt` cards at
        // a time and does not grow.
        if (hand_)
            hand_->free_children();
        for (int i = 0; i < scenario_.rebuilt; ++i) {
            Panel& card = hand_->add<Panel>().min_size({136, 190});
            Column& lines = card.add<Column>(2);
            for (const char* text : {"緋竜 ホムラ", "ATK 5", "HP 4", "モンスター"})
                lines.add<Label>(text).style({.size = 16, .weight = 800, .outline = 3}).ellipsis();
            for (int mark = 0; mark < 5; ++mark)
                card.add<ColorRect>(rgb(0x4a42a4), 4.f);
        }
    }

protected:
    void build() override
    {
        hand_ = &add<Row>(4);
        Grid& grid = add<Grid>(20, Vec2{4, 4}).fill(8);
        for (int i = 0; i < scenario_.controls; ++i) {
            // Every third cell is a ColorRect: 300 controls are 100 of them and 200 panels. The
            // cast gives both branches of the conditional one type.
            Control& cell = i % 3 ? static_cast<Control&>(grid.add<Panel>())
                                  : grid.add<ColorRect>(rgb(0x4a42a4), 5.f);
            cell.expand();
            // The tween loops, so these cells are still turning in the last round.
            if (i < scenario_.moving)
                tween(cell)
                    .rotation(.1f, 1, SINE_IN_OUT)
                    .then()
                    .rotation(-.1f, 1, SINE_IN_OUT)
                    .loop();
        }
        for (int i = 0; i < scenario_.texts; ++i)
            texts_.push_back(&add<Label>("灯龍狐 ATK " + std::to_string(i))
                                  .style({.size = 13, .weight = 800, .outline = 3})
                                  .place({float(i % 10) * 120, float(i / 10) * 50, 0, 0}));
        // Ten emitters share the amount: 2000 particles are 200 each, at x = 60, 180 and so on up
        // to 1140.
        if (scenario_.particles)
            for (int i = 0; i < 10; ++i)
                add<Particles>({.amount = scenario_.particles / 10,
                                .lifetime = 2,
                                .prerun = 2,
                                .spread = 180,
                                .speed = {50, 200},
                                .size = {2, 5}})
                    .position({float(i) * 120 + 60, 300});
        // One hidden parent covers them all. Each counts as one but is a panel with particles
        // inside, so 3000 add 6000 nodes.
        Control& hidden = add<Control>().hide();
        for (int i = 0; i < scenario_.hidden; ++i)
            hidden.add<Panel>().add<Particles>(ParticleRecipe{.amount = 8});
        for (int i = 0; i < scenario_.waiting; ++i)
            start(wait_for_ever());
    }

private:
    // never_ is private and nothing in Board emits it, so a routine that has started stays
    // suspended.
    Task<> wait_for_ever() { co_await never_; }

    Scenario scenario_;
    std::vector<Label*> texts_;
    Row* hand_ = nullptr;
    Signal<> never_;
};

double now()
{
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch())
        .count();
}

// Prints the best of seven rounds, each a mean over 60 frames, since other work on the machine can
// only make a round slower. Step and draw keep their best apart, so "both" may add up two
// different rounds.
void measure(const Scenario& scenario)
{
    constexpr int WARM_UP = 30, ROUNDS = 7, FRAMES = 60;
    Tree tree;
    Board& board = tree.add<Board>(scenario);
    board.fill();
    tree.step(0);
    double best_step = 1, best_draw = 1;
    // Round -1 is the warm-up: 30 frames whose times are dropped.
    for (int round = -1; round < ROUNDS; ++round) {
        double step = 0, draw = 0;
        for (int frame = 0; frame < (round < 0 ? WARM_UP : FRAMES); ++frame) {
            // Changing texts and making cards anew counts as part of the step.
            const double start = now();
            board.change_texts(frame);
            board.rebuild_cards();
            tree.step(1. / 60);
            const double middle = now();
            // Made anew for each frame, and its construction counts as drawing.
            GlCanvas canvas(*renderer(), {0, 1280, 720}, {1280, 720},
                            1); // its batches are never sent
            tree.draw(canvas);
            const double end = now();
            step += middle - start;
            draw += end - middle;
        }
        if (round >= 0) {
            best_step = std::min(best_step, step / FRAMES);
            best_draw = std::min(best_draw, draw / FRAMES);
        }
    }
    std::printf("%-38s %8.1f %8.1f %8.1f\n", scenario.name, best_step * 1e6, best_draw * 1e6,
                (best_step + best_draw) * 1e6);
}

} // namespace

int main()
{
    Window::open({.title = "Bench", .frame_limit = 0});
    std::printf("%-38s %8s %8s %8s\n", "microseconds a frame", "step", "draw", "both");
    // Each scenario has a tree of its own inside measure(), so nothing is carried over to the
    // next, and the last tree is gone before the window closes.
    for (const Scenario& scenario : SCENARIOS)
        measure(scenario);
    Window::close();
}
