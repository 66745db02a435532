#pragma once

#include "kit/widgets/button.h"

namespace kit {

class PopupMenu;

/// A button that shows the present choice and opens a list of all.
class OptionList : public Fluent<OptionList, Button> {
public:
    Signal<int> chosen; // place in the list, by the player only

    explicit OptionList(std::vector<std::string> options = {}, int choice = 0);

    OptionList& options(std::vector<std::string> options);
    /// What the open list says of each, where it has more to say than the caption.
    OptionList& lines(std::vector<std::string> lines);
    OptionList& choose(int index);
    int choice() const { return choice_; }

protected:
    void draw(Painter& painter) override;
    Vec2 content_size() const override;

private:
    void open();

    PopupMenu& menu_;
    std::vector<std::string> options_, lines_;
    int choice_ = -1;
};

} // namespace kit
