#pragma once

#include "kit/tree/routine.h"

#include <any>
#include <cassert>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace kit {

class Control;
class InputEvent;
class Tree;

/// A member of the tree. Parents own their children. Most nodes are controls; a plain one is a
/// helper without a place on the screen, and has no controls below it.
class Node : public Watched {
public:
    Node();
    virtual ~Node();

    // ---- Children

    /// Makes a child. It gets the arguments of its constructor, or its `Options` in braces.
    template <class T, class... Args> T& add(Args&&... args)
    {
        return add(std::make_unique<T>(std::forward<Args>(args)...));
    }
    template <class T> T& add(typename T::Options options)
    {
        return add(std::make_unique<T>(std::move(options)));
    }
    // With its deleter, or `add<T>({})` would mean a null pointer.
    template <class T, class Deleter> T& add(std::unique_ptr<T, Deleter> child)
    {
        T& added = *child;
        attach(std::move(child), int(children_.size()));
        return added;
    }

    /// Gives up this node and all below it. It leaves the parent at once; routines end, `on_left`
    /// is called and it is destroyed when the frame is over, so a handler may free the button that
    /// called it.
    void free();
    void free_children();
    /// To another parent without leaving the tree; routines go on.
    void move_to(Node& parent);

    Node* parent() const { return parent_; }
    /// In their order: later ones are drawn above earlier ones.
    const std::vector<std::unique_ptr<Node>>& children() const { return children_; }
    int child_count() const { return int(children_.size()); }
    Node& child(int index) const { return *children_[size_t(index)]; }
    int index() const; // among its siblings
    void to_front() { to_index(-1); }
    void to_back() { to_index(0); }
    /// Negative places count from the end.
    void to_index(int index);
    void to_before(const Node& sibling);
    /// All children of one kind: `each<CardView>([](CardView& card) { … });`
    template <class T, class F> void each(F&& f)
    {
        for (size_t i = 0; i < children_.size(); ++i)
            if (T* const child = dynamic_cast<T*>(children_[i].get()))
                f(*child);
    }
    bool is_inside(const Node& ancestor) const; // or the same

    // ---- Names and marks

    Node& name(std::string name);
    std::string_view name() const;
    /// The first node of that name anywhere below, or null.
    template <class T = Control> T* find(std::string_view name) const
    {
        return dynamic_cast<T*>(find_node(name));
    }

    /// Small notes that others leave on a node: `card.mark("no_click_sound")`, `card.mark("copy",
    /// id)`.
    void mark(std::string_view name, std::any value = true);
    void unmark(std::string_view name);
    bool has_mark(std::string_view name) const { return find_mark(name) != nullptr; }
    template <class T> const T* find_mark(std::string_view name) const
    {
        const std::any* const value = find_mark(name);
        return value ? std::any_cast<T>(value) : nullptr;
    }

    // ---- Time

    /// Runs the routine up to its first wait and goes on by itself. `speed` divides its waits and
    /// tweens.
    Routine start(Task<> routine, float speed = 1);
    void stop_routines();
    /// `co_await wait(.5)`. Here, too, so that nodes find it before the C library's function of
    /// that name.
    static kit::wait wait(double seconds) { return kit::wait(seconds); }
    /// Calls `f` once after game time, unless the node is gone by then.
    Routine after(double seconds, std::function<void()> f);
    /// Calls `f` at the end of this frame's work, before layout and drawing, unless the node is
    /// gone by then.
    void defer(std::function<void()> f);
    /// Switches `on_frame` on or off. Off costs nothing.
    void every_frame(bool on);

    // ---- Input

    /// Switches `on_early_input` on or off: every event, before any control gets it. Of presses on
    /// a higher layer it hears nothing.
    void hear_early_input(bool on);
    /// Switches `on_late_input` on or off: events that no one took.
    void hear_late_input(bool on);

    bool in_tree() const { return in_tree_; }
    Control* as_control() const { return control_; }

protected:
    /// In the tree, with all fields that the parent set before adding. Children come first.
    virtual void on_entered() {}
    /// About to be destroyed or taken out. Routines have ended; the children are still there.
    virtual void on_left() {}
    /// Game seconds since the last frame.
    virtual void on_frame(double seconds) { (void)seconds; }
    /// Those drawn on top are asked first. `event.take()` ends its way.
    virtual void on_early_input(InputEvent& event) { (void)event; }
    virtual void on_late_input(InputEvent& event) { (void)event; }

private:
    friend class Control;
    friend class InputRouter;
    friend class Strand;
    friend class Tree;

    struct Extras {
        std::string name;
        std::vector<std::pair<std::string, std::any>> marks;
    };

    void attach(std::unique_ptr<Node> child, int index);
    std::unique_ptr<Node> detach();
    void enter();
    void leave();
    void give_up();
    void stop_all_routines();
    void listen(bool& flag, bool on, std::vector<Node*> Tree::*list);
    Node* find_node(std::string_view name) const;
    const std::any* find_mark(std::string_view name) const;
    Extras& extras();

    Node* parent_ = nullptr;
    Control* control_ = nullptr;
    std::vector<std::unique_ptr<Node>> children_;
    std::vector<std::shared_ptr<Strand>> strands_;
    std::unique_ptr<Extras> extras_;
    bool in_tree_ = false;
    bool every_frame_ = false;
    bool early_input_ = false;
    bool late_input_ = false;
};

} // namespace kit
