#pragma once

#include "kit/widgets/button.h"
#include "kit/widgets/scroll_area.h"
#include "ui/look/palette.h"

namespace kit {
class Column;
}

namespace workshop {

/// Lines in colours of their own, of which one is chosen.
class PickList : public kit::Fluent<PickList, kit::ScrollArea> {
public:
    struct Line {
        std::string text;
        kit::Color color = ui::TEXT;
    };
    kit::Signal<int> chosen;    // by hand
    kit::Signal<int> pressed;   // also the one that was chosen already
    kit::Signal<int> activated; // by a double click or the Enter key

    PickList();

    /// Below 0: none is chosen.
    void show_lines(const std::vector<Line>& lines, int choice);
    void change_line(int index, std::string text);
    int choice() const { return group_.choice(); }

protected:
    void on_late_input(kit::InputEvent& event) override;

private:
    class LineButton;

    kit::Column& lines_;
    kit::ButtonGroup group_;
};

} // namespace workshop
