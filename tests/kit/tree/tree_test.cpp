/*
 * Checks the notifications of a tree exactly in one small case, then its robustness under random
 * actions. In the first, nodes write to a shared log as they enter, leave, show or hide, and the
 * log is emptied between checks. In the second, Crowd keeps weak handles to nodes it has made,
 * picks among them with a seeded generator and acts on them, between steps as well as from timers,
 * tweens, signals and buttons.
 */
#include "kit/kit.h"
#include "kit/widgets/particles_view.h"
#include "kit/widgets/text_field.h"

#include <gtest/gtest.h>

#include <random>

using namespace kit;

namespace {

struct Teller : Control {
    std::string* log;
    // this-> is needed because the parameter hides the method name().
    explicit Teller(std::string& log, std::string name) : log(&log) { this->name(std::move(name)); }
    void on_entered() override { tell("+"); }
    void on_left() override { tell("-"); }
    void on_visible_changed(bool visible) override { tell(visible ? "shown " : "hidden "); }
    void tell(const char* what) { *log += what, *log += name(), *log += ' '; }
};

TEST(Tree, TellsWhoComesAndGoes)
{
    Tree tree;
    std::string log;
    std::vector<std::string> added;
    // node_added comes with the next step, parent before child, while on_entered is called within
    // add, child before parent.
    tree.node_added.connect([&](Node& node) {
        if (!node.name().empty())
            added.emplace_back(node.name());
    });
    auto parent = std::make_unique<Teller>(log, "a");
    Teller& child = parent->add<Teller>(log, "b");
    EXPECT_EQ(log, "");
    Teller& shown = tree.add(std::move(parent));
    EXPECT_EQ(std::exchange(log, {}), "+b +a ");
    EXPECT_TRUE(added.empty()) << "not before it is complete";
    tree.step(0);
    EXPECT_EQ(added, (std::vector<std::string>{"a", "b"}));
    child.hide();
    shown.hide();
    // Tells nothing: b is still hidden by its parent and is told when a is shown. Likewise hiding
    // a told b nothing, as it was hidden already.
    child.show();
    shown.show();
    EXPECT_EQ(std::exchange(log, {}), "hidden b hidden a shown a shown b ");

    child.move_to(tree.add<Control>());
    child.move_to(shown);
    EXPECT_EQ(std::exchange(log, {}), "") << "it never left the tree";
    const Weak<Teller> handle = child;
    shown.free();
    EXPECT_FALSE(handle) << "what lies below is given up with it";
    EXPECT_EQ(tree.layer(0).find("a"), nullptr);
    EXPECT_EQ(std::exchange(log, {}), "");
    tree.step(0);
    EXPECT_EQ(log, "-a -b ");
}

/// Does random things to a random tree, from inside its own callbacks, too. What it must not do is
/// crash, and the sanitizers watch.
class Crowd {
public:
    explicit Crowd(unsigned seed) : random_(seed) { top_.name("top"); }

    void act()
    {
        Control& someone = pick();
        Control& other = pick();
        switch (roll(16)) {
        case 0:
        case 1:
            grow(someone);
            break;
        case 2:
            if (roll(3) == 0 && &someone != &top_)
                someone.free();
            break;
        case 3:
            someone.visible(roll(3) > 0);
            break;
        case 4:
            someone.depth(roll(5) - 2, roll(4) == 0).behind_parent(roll(6) == 0).clip(roll(6) == 0);
            break;
        case 5:
            // Moving a node below itself would close a circle, and top_ has to stay where it is.
            if (&someone != &top_ && !other.is_inside(someone))
                someone.move_to(other);
            break;
        case 6:
            someone.start(wander(someone, said_));
            break;
        case 7:
            tween(someone).x(float(roll(200)), .2).rotation(1, .3).then().call([this] { act(); });
            break;
        case 8:
            // Tied to someone, so the captured reference is not used after the node is gone. The
            // cast to void gives both branches of the choice the same type.
            said_.connect(&someone, [this, &someone] { roll(9) ? void(someone.redraw()) : act(); });
            break;
        case 9:
            if (&someone != &top_)
                someone.to_index(roll(4) - 1);
            break;
        case 10:
            someone.after(.1, [this] { act(); });
            break;
        case 11:
            someone.defer([this] { act(); });
            break;
        default:
            touch();
        }
    }
    void step()
    {
        for (int i = 0; i < 20; ++i)
            act();
        if (roll(5) == 0)
            said_.emit();
        tree_.step(.05);
        // A layout that is done stays done.
        const Rect before = top_.canvas_rect();
        tree_.settle();
        EXPECT_EQ(top_.canvas_rect(), before);
    }

private:
    int roll(int sides) { return int(random_() % unsigned(sides)); }
    Control& pick()
    {
        // Handles of freed nodes are empty and go first, so the node picked is not one already
        // given up.
        std::erase_if(members_, [](const auto& member) { return !member; });
        return members_.empty() || roll(8) == 0 ? top_ : *members_[random_() % members_.size()];
    }
    void grow(Control& parent)
    {
        // Past 300 handles everything below top_ is given up, which bounds the tree over the 3000
        // direct acts of a seed.
        if (members_.size() > 300)
            top_.free_children();
        Control& born = add_to(parent);
        members_.emplace_back(born);
    }
    Control& add_to(Control& parent)
    {
        switch (roll(8)) {
        case 0:
            return parent.add<Row>(4).expand();
        case 1:
            return parent.add<Column>().fill();
        case 2:
            return parent.add<Flow>();
        case 3:
            return parent.add<Label>("とても長い文字").wrap().min_width(40);
        case 4: {
            Button& button = parent.add<Button>("x");
            button.pressed.connect([this] { act(); });
            return button;
        }
        case 5:
            // The column inside is what comes back, so later actions hit the content and not the
            // scroll area itself.
            return parent.add<ScrollArea>().min_size({50, 50}).add<Column>();
        case 6:
            return parent.add<TextField>("名前").tooltip("長い説明");
        default:
            return parent.add<Panel>().place(MIDDLE, {0, 0, 60, 40});
        }
    }
    void touch()
    {
        const Vec2 point{float(roll(1280)), float(roll(720))};
        switch (roll(4)) {
        case 0:
            tree_.input(InputEvent::press(point));
            break;
        case 1:
            tree_.input(InputEvent::release(point));
            break;
        case 2:
            tree_.input(InputEvent::motion(point));
            break;
        default:
            tree_.input(InputEvent::typed("灯"));
            break;
        }
    }
    static Task<> wander(Weak<Control> self, Signal<>& said)
    {
        // self is tested again after the waits, before *self is used, as the node may have been
        // freed meanwhile.
        for (int i = 0; i < 3 && self; ++i) {
            co_await first_of(kit::wait(.2), said, tween(*self).y(20, .1));
            co_await next_frame();
        }
        // top_ is a plain reference, so its node must last as long as the crowd. The name set in
        // the constructor marks it here, where a static function cannot reach top_.
        if (self && self->name() != "top")
            self->free();
    }

    std::mt19937 random_;
    Tree tree_;
    // Made from tree_, so it has to be declared after it. said_ is destroyed before tree_, while
    // nodes may still be connected to it or waiting for it.
    Control& top_ = tree_.add<Control>().fill();
    Signal<> said_;
    std::vector<Weak<Control>> members_;
};

TEST(Tree, SurvivesACrowd)
{
    for (unsigned seed = 1; seed <= 8; ++seed) {
        SCOPED_TRACE(seed);
        Crowd crowd(seed);
        for (int i = 0; i < 150; ++i)
            crowd.step();
    }
}

} // namespace
