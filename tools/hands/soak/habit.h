#pragma once

#include "hands/hands.h"
#include "i18n/i18n.h"
#include "kit/widgets/button.h"
#include "kit/widgets/label.h"
#include "ui/game/game.h"

#include <functional>
#include <set>
#include <string>

/// What somebody who plays the whole game by hand has in front of him.
struct Seat {
    kit::Tree& tree;
    Hands& hands;
    ui::Game& game;
    base::Random& random;

    /// All of one kind that are on the screen, in whatever depth.
    template <class T, class F> void each_shown(F&& f) const
    {
        tree.each_node([&](kit::Node& node) {
            if (const T* const wanted = dynamic_cast<const T*>(&node);
                wanted && wanted->visible_in_tree())
                f(*wanted);
        });
    }
    /// Every text that stands on the screen, as the player reads it.
    std::set<std::string> texts() const
    {
        std::set<std::string> found;
        const auto read = [&](const auto& control) { found.insert(tr(control.text())); };
        each_shown<kit::Label>(read);
        each_shown<kit::Button>(read);
        return found;
    }
    /// False when there is no such button, or something lies over it.
    bool press(const std::function<bool(const kit::Button&)>& wanted) const
    {
        for (kit::Button* button : hands.reachable_buttons())
            if (wanted(*button)) {
                hands.click(button->canvas_center());
                return true;
            }
        return false;
    }
    bool press(const std::string& name) const
    {
        return press([&](const kit::Button& button) { return button.Node::name() == name; });
    }
};

/// Knows its way around some places of the game, and what their screens must show. Where no habit
/// acts, the player presses anything.
class Habit {
public:
    virtual ~Habit() = default;

    /// Takes one step, if this is its place. Asked in every step, outside fades.
    virtual bool act(Seat&) { return false; }
    /// After every step: what the screen shows wrongly, or nothing.
    virtual std::string find_fault(Seat&) { return {}; }
    /// Changes whenever something moved on. Who stands still for long has lost his way.
    virtual std::string progress(Seat&) { return {}; }
    /// The game is played until all are content, and all runs are done.
    virtual bool content() const { return true; }
};

/// Holds what a run's screens show between its battles against what the run has.
std::unique_ptr<Habit> watch_run_screens();
/// Takes all lessons: first doing only what the guide points at, with the mouse and by touch, then
/// doing everything else as well.
std::unique_ptr<Habit> take_lessons();
/// Lives between the runs with much money: buys, prints, draws, sells, dresses up cards and equips,
/// and keeps books. They last longer than the program, which may be killed at any moment.
std::unique_ptr<Habit> live_on_island();
