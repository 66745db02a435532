#pragma once

#include "kit/drawing/canvas.h"
#include "kit/tree/control.h"
#include "kit/tree/scheduler.h"

namespace kit {

class DragAndDrop;
class InputRouter;
class Scene;

/// A second press within it belongs to the first.
constexpr double DOUBLE_CLICK_SEC = .5;
/// So near, a press is at the same place: a finger does not hit the same point twice.
constexpr float SAME_PLACE = 60;

/// Everything on the screen and the time it lives in. There is one at a time, and `tree()` finds
/// it.
///
/// A frame: events → timers, tweens and routines → `on_frame` → deferred calls → new screens are
/// built → layout → drawing → freed nodes go. Without a window, `step` does all of it but the
/// pixels.
class Tree {
public:
    explicit Tree(Vec2 size = {1280, 720});
    ~Tree();

    /// Layers lie above one another by number, each above the whole of the lower ones. Screens are
    /// on layer 0.
    Control& layer(int number);
    template <class T, class... Args> T& add(Args&&... args)
    {
        return layer(0).add<T>(std::forward<Args>(args)...);
    }
    template <class T, class Deleter> T& add(std::unique_ptr<T, Deleter> node)
    {
        return layer(0).add(std::move(node));
    }

    Vec2 size() const { return size_; }
    void resize(Vec2 size);

    /// Every node after it came into the tree and was built, before it is drawn for the first time.
    Signal<Node&> node_added;
    /// All nodes that are there now.
    void each_node(const std::function<void(Node&)>& f);

    // ---- Frames

    /// One frame without drawing. Tests move time with it; events given before count for it.
    void step(double seconds);
    void draw(Canvas& canvas);
    /// Builds and places what is new or has changed, now.
    void settle();
    /// Only places what has changed, so that places and sizes can be read.
    void lay_out();
    Scheduler& scheduler() { return scheduler_; }
    Scene& scene() { return *scene_; }
    /// Seconds on the player's clock.
    double real_time() const { return scheduler_.real_now(); }
    double time_scale() const;

    // ---- Input

    /// Sends an event on its way. What the player did and what code makes up take the same way.
    void input(InputEvent event);
    Vec2 pointer() const;
    /// What has just come up under a resting pointer has not been seen yet: for a second, no button
    /// hears whoever was still pressing there, or had only hurried what came before. Any other
    /// press is meant.
    void ignore_stray_presses(double seconds = 1);
    /// For what is no button, and for keys.
    bool is_stray(const InputEvent& press) const;
    /// The control that gets the pointer there.
    Control* under(Vec2 canvas_point);
    Control* hovered() const;
    /// The one whose tooltip belongs to this place of the pointer, or null.
    const Control* explained() const;
    /// Whatever is pressed lets go without firing: the motion means something else.
    void release_pressed();

    /// Only where text is typed.
    void focus(Control* control);
    Control* focused() const;

    bool dragging() const;
    void cancel_drag();
    Signal<DragEnd> drag_ended;

    /// Which cursor should show; changes with what lies under the pointer.
    Cursor cursor() const;
    Signal<Cursor> cursor_changed;

    // ---- What the system tells

    Signal<> close_requested;
    Signal<> paused; // the phone put the game aside
    Signal<> resumed;
    Signal<> window_left;    // another window has the keyboard now
    Signal<> back_requested; // the phone's own button

private:
    friend class Control;
    friend class DragAndDrop;
    friend class InputRouter;
    friend class Node;
    friend class Scene;
    friend class TimeFactor;

    Control& make_layer(int number, int place);
    void call_deferred();
    void destroy_freed();

    Vec2 size_;
    Scheduler scheduler_;
    std::unique_ptr<Scene> scene_;
    std::unique_ptr<DragAndDrop> drag_;
    std::unique_ptr<InputRouter> router_;
    std::vector<const double*> time_factors_;
    std::vector<Node*> each_frame_; // null: no longer
    std::vector<Node*> early_input_;
    std::vector<Node*> late_input_;
    std::vector<std::pair<Life, std::function<void()>>> deferred_;
    std::vector<Weak<Node>> added_;
    std::vector<std::unique_ptr<Node>> freed_;
    std::unique_ptr<Control> root_;
};

/// The one tree there is.
Tree& tree();

/// Slows or speeds up all game time: frames, tweens, waits, particles. All factors there are count
/// together, so none has to be restored; each ends with whoever owns it.
///
///     kit::TimeFactor hit_stop_;  …  hit_stop_ = 0;  …  hit_stop_ = 1;
class TimeFactor {
public:
    explicit TimeFactor(double factor = 1);
    ~TimeFactor();
    TimeFactor(const TimeFactor&) = delete;
    TimeFactor& operator=(const TimeFactor&) = delete;
    TimeFactor& operator=(double factor)
    {
        factor_ = factor;
        return *this;
    }
    operator double() const { return factor_; }

private:
    double factor_;
};

} // namespace kit
