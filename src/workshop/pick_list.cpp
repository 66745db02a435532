/*
 * Shows coloured lines as buttons in a column, with a ButtonGroup that holds the one choice. Each
 * show_lines builds the buttons anew, and their signals are passed on with the index of the line.
 */
#include "workshop/pick_list.h"

#include "kit/widgets/row.h"
#include "kit/widgets/theme.h"

namespace workshop {

using namespace kit;
using namespace ui;

class PickList::LineButton : public Button {
public:
    Signal<> activated;

    explicit LineButton(const Line& line) : Button({}, theme().row)
    {
        as_typed(line.text).align(BEGIN).relook([&](ButtonLook& look) {
            look.text.size = 14;
            for (ButtonLook::State* state :
                 {&look.normal, &look.hover, &look.pressed, &look.hover_pressed})
                state->text = line.color;
        });
    }

protected:
    void on_input(InputEvent& event) override
    {
        // A listener to the press may call show_lines, which frees this button. The weak reference
        // tells whether it still exists before it emits once more.
        const Weak<LineButton> self = *this;
        const bool twice = event.is_press() && event.double_click;
        Button::on_input(event);
        if (self && twice)
            activated.emit();
    }
};

PickList::PickList() : lines_(add<Column>(1))
{
    group_.chosen.connect([this](int index) { chosen.emit(index); });
    hear_late_input(true);
}

void PickList::show_lines(const std::vector<Line>& lines, int choice)
{
    lines_.free_children();
    for (const Line& line : lines) {
        LineButton& button = lines_.add<LineButton>(line);
        button.group(group_);
        button.pressed.connect(this, [this, &button] { pressed.emit(button.index()); });
        button.activated.connect(this, [this, &button] { activated.emit(button.index()); });
    }
    group_.choose(choice);
}

void PickList::change_line(int index, std::string text)
{
    // An index out of range is ignored. The cast holds because show_lines puts nothing but
    // LineButtons into the column.
    if (index >= 0 && index < lines_.child_count())
        static_cast<LineButton&>(lines_.child(index)).as_typed(std::move(text));
}

void PickList::on_late_input(InputEvent& event)
{
    // Enter is taken only if somebody listens to activated and a line is chosen; otherwise it is
    // left to others.
    if (!event.is_key(Key::ENTER) || !visible_in_tree() || !activated.has_listeners() ||
        choice() < 0)
        return;
    event.take();
    activated.emit(choice());
}

} // namespace workshop
