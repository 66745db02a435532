/*
 * Owns the root, the scheduler and the helpers for drawing, input and dragging, and runs a frame
 * in step(). Time moves first, then frame callbacks and deferred calls run, then settle() builds
 * and lays out what is new, and freed nodes are destroyed last. Calls about input, pointer and
 * focus are passed on to the router.
 */
#include "kit/tree/tree.h"

#include "kit/tree/drag_and_drop.h"
#include "kit/tree/input_router.h"
#include "kit/tree/scene.h"

#include <algorithm>

namespace kit {

namespace {

Tree* the_tree = nullptr;

/// The whole canvas; its children are the layers.
class Root : public Control {
public:
    explicit Root(Vec2 size) { this->size(size); }
};

} // namespace

Tree& tree()
{
    assert(the_tree && "nodes live in a tree: make one first");
    return *the_tree;
}

Tree::Tree(Vec2 size) : size_(size)
{
    assert(!the_tree && "one tree at a time");
    // Set before the root is made, since nodes must be able to find their tree.
    the_tree = this;
    root_ = std::make_unique<Root>(size);
    scene_ = std::make_unique<Scene>(*root_);
    drag_ = std::make_unique<DragAndDrop>(*this);
    router_ = std::make_unique<InputRouter>(*this);
    root_->enter();
}

Tree::~Tree()
{
    root_->give_up();
    root_->stop_all_routines();
    root_->leave();
    destroy_freed();
    // Destroying the root may free more nodes, hence the second destroy_freed(). the_tree is
    // cleared last, because a TimeFactor that a node owns calls tree() in its destructor.
    root_.reset();
    destroy_freed();
    the_tree = nullptr;
}

Control& Tree::layer(int number)
{
    for (int i = 0; i < root_->child_count(); ++i) {
        // Each child of the root must carry the layer mark, and they stand in rising order. With
        // layers 0 and 10, asking for 5 makes it at place 1, just before 10.
        const int other = *root_->child(i).find_mark<int>("layer");
        if (other == number)
            return *root_->child(i).as_control();
        if (other > number)
            return make_layer(number, i);
    }
    return make_layer(number, root_->child_count());
}

Control& Tree::make_layer(int number, int place)
{
    Control& layer = root_->add<Control>();
    layer.fill();
    layer.mark("layer", number);
    layer.to_index(place);
    return layer;
}

void Tree::resize(Vec2 size)
{
    size_ = size;
    root_->size(size);
    settle();
}

void Tree::each_node(const std::function<void(Node&)>& f)
{
    const std::function<void(Node&)> visit = [&](Node& node) {
        f(node);
        // The size is read anew each time, as f may add children.
        for (size_t i = 0; i < node.children().size(); ++i)
            visit(*node.children()[i]);
    };
    for (int i = 0; i < root_->child_count(); ++i)
        visit(root_->child(i));
}

double Tree::time_scale() const
{
    double scale = 1;
    for (const double* factor : time_factors_)
        scale *= *factor;
    return scale;
}

void Tree::step(double seconds)
{
    // Whoever waited for the last frame to be drawn: by now it was, window or not.
    scheduler_.frame_drawn();
    // Taken once, so a factor that changes during this frame counts from the next one.
    const double game_seconds = seconds * time_scale();
    scheduler_.advance(game_seconds, seconds);
    // Goes by index, as on_frame may add to the list; cleared entries are erased only after the
    // loop.
    for (size_t i = 0; i < each_frame_.size(); ++i)
        if (Node* const node = each_frame_[i]; node && node->is_alive())
            node->on_frame(game_seconds);
    std::erase(each_frame_, nullptr);
    // Lets routines that on_frame woke go on within this frame.
    scheduler_.settle();
    call_deferred();
    settle();
    router_->refresh_hover();
    destroy_freed();
}

void Tree::draw(Canvas& canvas)
{
    if (canvas.size() != size_)
        resize(canvas.size());
    scene_->draw(canvas);
}

void Tree::call_deferred()
{
    // Calls that are added meanwhile come in the next frame.
    for (const auto& [owner, call] : std::exchange(deferred_, {}))
        if (owner)
            call();
}

void Tree::lay_out()
{
    root_->layout_now();
}

void Tree::settle()
{
    root_->layout_now();
    // Nodes added by build() or by a node_added listener land in the emptied list and get another
    // round.
    while (!added_.empty()) {
        for (const Weak<Node>& added : std::exchange(added_, {})) {
            Node* const node = added.get();
            if (!node || !node->in_tree())
                continue;
            if (Control* const control = node->as_control(); control && !control->built_) {
                // Set first, so that a settle() within build() does not build the control twice.
                control->built_ = true;
                control->settle_chain();
                control->build();
            }
            if (added)
                node_added.emit(*node);
        }
        root_->layout_now();
    }
}

void Tree::destroy_freed()
{
    while (!freed_.empty())
        for (const std::unique_ptr<Node>& node : std::exchange(freed_, {})) {
            // The whole batch stops and leaves before its first node is destroyed; what the
            // destructors free is taken in the next round.
            node->stop_all_routines();
            node->leave();
        }
}

void Tree::input(InputEvent event)
{
    router_->route(event);
}
Vec2 Tree::pointer() const
{
    return router_->pointer();
}
void Tree::ignore_stray_presses(double seconds)
{
    router_->ignore_stray_presses(seconds);
}
bool Tree::is_stray(const InputEvent& press) const
{
    return router_->is_stray(press);
}
Control* Tree::under(Vec2 canvas_point)
{
    return scene_->pick(canvas_point);
}
Control* Tree::hovered() const
{
    return router_->hovered();
}
const Control* Tree::explained() const
{
    return router_->explained();
}
void Tree::release_pressed()
{
    router_->release_pressed();
}
void Tree::focus(Control* control)
{
    router_->focus(control);
}
Control* Tree::focused() const
{
    return router_->focused();
}
bool Tree::dragging() const
{
    return drag_->active();
}
void Tree::cancel_drag()
{
    drag_->cancel();
}
Cursor Tree::cursor() const
{
    return router_->cursor();
}

TimeFactor::TimeFactor(double factor) : factor_(factor)
{
    // The tree keeps the address, so time_scale() sees a newly assigned factor without registering
    // it again.
    tree().time_factors_.push_back(&factor_);
}
TimeFactor::~TimeFactor()
{
    std::erase(tree().time_factors_, &factor_);
}

} // namespace kit
