/*
 * Keeps the ownership tree of nodes and what happens when one joins, moves or goes. A node lives
 * in its parent's `children_`; attaching it to a parent in the tree enters the whole branch,
 * children before their parent's `on_entered`. Freeing first ends the life of the branch, then
 * unhooks it and hands ownership to the tree's `freed_` list, so the object outlasts the call.
 * Flags on a node decide which of the tree's lists hold it.
 */
#include "kit/tree/node.h"

#include "kit/tree/tree.h"

#include <algorithm>

namespace kit {

Node::Node() = default;

Node::~Node()
{
    stop_routines();
    end_life();
    // Children go one by one and in their order, so that none sees a half-destroyed sibling list.
    for (auto& child : children_) {
        child->parent_ = nullptr;
        child.reset();
    }
}

void Node::attach(std::unique_ptr<Node> child, int index)
{
    assert(!child->parent_);
    assert((control_ || !child->control_) && "a plain node has no controls below it");
    Node& added = *child;
    added.parent_ = this;
    if (!is_alive())
        added.give_up();
    children_.insert(children_.begin() + index, std::move(child));
    // A node that was moved still counts as in the tree, so `on_entered` does not run a second
    // time.
    if (in_tree_ && !added.in_tree_)
        added.enter();
    if (control_ && added.control_)
        control_->children_changed();
}

std::unique_ptr<Node> Node::detach()
{
    Node& parent = *parent_;
    auto& siblings = parent.children_;
    const auto place = siblings.begin() + index();
    // Taken out before the erase, which would otherwise destroy the node with its slot.
    std::unique_ptr<Node> self = std::move(*place);
    siblings.erase(place);
    parent_ = nullptr;
    if (parent.control_ && control_)
        parent.control_->children_changed();
    return self;
}

void Node::enter()
{
    in_tree_ = true;
    Tree& tree = kit::tree();
    tree.added_.emplace_back(*this);
    if (every_frame_)
        tree.each_frame_.push_back(this);
    if (early_input_)
        tree.early_input_.push_back(this);
    if (late_input_)
        tree.late_input_.push_back(this);
    // By index, because an `on_entered` below may add siblings here and reallocate the vector. As
    // `in_tree_` is already set, `attach` enters those itself, and the check passes over them.
    for (size_t i = 0; i < children_.size(); ++i)
        if (!children_[i]->in_tree_)
            children_[i]->enter();
    on_entered();
}

void Node::leave()
{
    if (!in_tree_)
        return;
    on_left();
    Tree& tree = kit::tree();
    // Entries turn null instead of being erased, so the others keep their places; loops over these
    // lists must skip nulls.
    for (auto* list : {&tree.each_frame_, &tree.early_input_, &tree.late_input_})
        std::replace(list->begin(), list->end(), this, static_cast<Node*>(nullptr));
    for (size_t i = 0; i < children_.size(); ++i)
        children_[i]->leave();
    in_tree_ = false;
}

void Node::give_up()
{
    end_life();
    for (const auto& child : children_)
        child->give_up();
}

void Node::free()
{
    if (!is_alive())
        return;
    assert(parent_ && "only what has a parent can be freed");
    give_up();
    tree().freed_.push_back(detach());
}

void Node::free_children()
{
    while (!children_.empty())
        children_.back()->free();
}

void Node::move_to(Node& parent)
{
    // Neither `enter` nor `leave` runs here, so both sides must agree on being in the tree.
    assert(in_tree_ == parent.in_tree_);
    std::unique_ptr<Node> self = detach();
    parent.attach(std::move(self), parent.child_count());
}

int Node::index() const
{
    const auto& siblings = parent_->children_;
    const auto place = std::find_if(siblings.begin(), siblings.end(),
                                    [this](const auto& node) { return node.get() == this; });
    return int(place - siblings.begin());
}

void Node::to_index(int wanted)
{
    auto& siblings = parent_->children_;
    const int count = int(siblings.size());
    // With 5 children, -1 becomes 4, -7 becomes -2 and then 0, and 9 becomes 4.
    const int to = std::clamp(wanted < 0 ? count + wanted : wanted, 0, count - 1);
    const int from = index();
    if (from == to)
        return;
    const auto at = [&](int place) { return siblings.begin() + place; };
    // Only the span between the two places turns: in A B C D E, 1 to 3 gives A C D B E, and 3 to 1
    // gives A D B C E.
    if (from < to)
        std::rotate(at(from), at(from + 1), at(to + 1));
    else
        std::rotate(at(to), at(from), at(from + 1));
    if (parent_->control_ && control_)
        parent_->control_->children_changed();
}

void Node::to_before(const Node& sibling)
{
    // Taking this node out moves later siblings down by one: going from 1 to before the one at 4
    // means place 3. Both need the same parent.
    const int place = sibling.index();
    to_index(place > index() ? place - 1 : place);
}

bool Node::is_inside(const Node& ancestor) const
{
    for (const Node* node = this; node; node = node->parent_)
        if (node == &ancestor)
            return true;
    return false;
}

Node::Extras& Node::extras()
{
    if (!extras_)
        extras_ = std::make_unique<Extras>();
    return *extras_;
}

Node& Node::name(std::string name)
{
    extras().name = std::move(name);
    return *this;
}

std::string_view Node::name() const
{
    return extras_ ? extras_->name : std::string_view();
}

Node* Node::find_node(std::string_view name) const
{
    for (const auto& child : children_) {
        if (child->name() == name)
            return child.get();
        if (Node* const found = child->find_node(name))
            return found;
    }
    return nullptr;
}

void Node::mark(std::string_view name, std::any value)
{
    // One mark per name: a new value replaces the old.
    unmark(name);
    extras().marks.emplace_back(name, std::move(value));
}

void Node::unmark(std::string_view name)
{
    if (extras_)
        std::erase_if(extras_->marks, [&](const auto& mark) { return mark.first == name; });
}

const std::any* Node::find_mark(std::string_view name) const
{
    // The pointer holds only until marks are added or removed, as the vector may move them.
    if (extras_)
        for (const auto& mark : extras_->marks)
            if (mark.first == name)
                return &mark.second;
    return nullptr;
}

Routine Node::start(Task<> routine, float speed)
{
    // On a node given up, the task is dropped unstarted; awaiting the empty Routine goes on at
    // once and gives false.
    return is_alive() ? Routine(Strand::start(*this, speed, std::move(routine))) : Routine();
}

void Node::stop_routines()
{
    const auto strands = strands_; // each takes itself off the list
    for (const auto& strand : strands)
        strand->stop();
}

void Node::stop_all_routines()
{
    stop_routines();
    for (const auto& child : children_)
        child->stop_all_routines();
}

static Task<> call_after(double seconds, std::function<void()> f)
{
    co_await kit::wait(seconds);
    f();
}

Routine Node::after(double seconds, std::function<void()> f)
{
    // With 0 seconds or less there is no wait, so on a living node `f` runs before this returns.
    return start(call_after(seconds, std::move(f)));
}

void Node::defer(std::function<void()> f)
{
    tree().deferred_.emplace_back(Life(*this), std::move(f));
}

void Node::listen(bool& flag, bool on, std::vector<Node*> Tree::*list)
{
    // Keeps a node from being listed twice.
    if (flag == on)
        return;
    flag = on;
    // Outside the tree the flag is enough: `enter` reads it later.
    if (!in_tree_)
        return;
    std::vector<Node*>& nodes = tree().*list;
    if (on)
        nodes.push_back(this);
    else
        std::replace(nodes.begin(), nodes.end(), this, static_cast<Node*>(nullptr));
}

void Node::every_frame(bool on)
{
    listen(every_frame_, on, &Tree::each_frame_);
}
void Node::hear_early_input(bool on)
{
    listen(early_input_, on, &Tree::early_input_);
}
void Node::hear_late_input(bool on)
{
    listen(late_input_, on, &Tree::late_input_);
}

} // namespace kit
