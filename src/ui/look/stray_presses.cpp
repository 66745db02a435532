/*
 * Puts a short-lived node on a layer of its own that takes surplus presses before others hear
 * them. Each press it takes restarts a wait of .4 seconds, and when one passes quietly the node
 * frees itself. A press farther away frees it at once and goes on to whatever lies there.
 */
#include "ui/look/stray_presses.h"

#include "base/contains.h"
#include "kit/tree/tree.h"
#include "ui/look/layers.h"

namespace ui {

using namespace kit;

namespace {

constexpr double CALM_SEC = .4;

class StrayPresses : public Node {
public:
    explicit StrayPresses(std::vector<Key> keys) : keys_(std::move(keys))
    {
        hear_early_input(true);
    }

protected:
    void on_entered() override { start(wait_for_calm()); }
    void on_early_input(InputEvent& event) override
    {
        const bool is_key = event.kind == InputEvent::KEY_PRESS && base::contains(keys_, event.key);
        if (!is_key && event.kind != InputEvent::PRESS)
            return;
        if (!is_key && (event.point - place_).length() > STRAY_REACH)
            return free();
        event.take();
        // A key held down is taken too, but its repeats do not prolong the wait.
        if (!event.repeated)
            pressed_.emit();
    }

private:
    Task<> wait_for_calm()
    {
        // first_of gives the index of what came first: 1 is a press, so the wait starts over.
        for (bool pressed = true; pressed;)
            pressed = co_await first_of(wait_real(CALM_SEC), pressed_) == 1;
        free();
    }

    std::vector<Key> keys_;
    Vec2 place_ = tree().pointer();
    Signal<> pressed_;
};

} // namespace

void ignore_stray_presses(std::vector<Key> keys)
{
    Control& layer = tree().layer(STRAY_PRESSES);
    // Given keys, it stands guard even if nothing was pressed lately.
    if (!keys.empty() || tree().since_press() < CALM_SEC)
        layer.add<StrayPresses>(std::move(keys));
}

} // namespace ui
