/*
 * Builds a dialog from nested controls: a panel holds a column, and the column holds title,
 * content and buttons. Title and button row stay hidden until they have something to show. After
 * the usual layout, a panel that begins too high is moved down or made lower.
 */
#include "ui/look/popup.h"

#include "ui/look/raised_button_style.h"

#include <algorithm>

namespace ui {

using namespace kit;

namespace {
constexpr float ABOVE = 56, BELOW = 6; // of a large panel
}

Popup::Popup(const std::string& title, float dim)
    : Fluent(dim), panel_(add<Panel>(EmberUi::panel(28)).place(MIDDLE, {}).keep(CENTER, CENTER)),
      column_(panel_.add<Column>(14)), title_(column_.add<Banner>("", 26.f, 240.f).shrink_x()),
      content_(column_.add<Column>(12).expand_y()),
      buttons_(column_.add<Row>(16).shrink_x().visible(false))
{
    this->title(title);
}

Popup& Popup::title(const std::string& title)
{
    title_.text(title).visible(!title.empty());
    return *this;
}

Button& Popup::add_button(std::string caption, const ButtonLook& look)
{
    buttons_.show();
    return buttons_.add<Button>(std::move(caption), look);
}

Button& Popup::add_button(std::string caption)
{
    const ButtonLook look = EmberUi::button();
    // Goes by the exact caption; this one gets the look for going back, but at least the usual
    // button's size.
    if (caption != "閉じる")
        return add_button(std::move(caption), look);
    return add_button(std::move(caption), RaisedButtonStyle::look(RaisedButtonStyle::BACK))
        .min_size(look.size)
        .shrink_y();
}

void Popup::place_children()
{
    Fluent::place_children();
    Rect place = panel_.rect();
    if (place.y >= ABOVE)
        return;
    // Never less than the content needs. In a height of 720, a panel at 10 that needs all its 700
    // keeps them and begins at 714 - 700 = 14; one of 640 at 40 moves down to 56.
    const float bottom = std::max(size().y - BELOW, ABOVE + panel_.needed_size().y);
    place.h = std::min(place.h, bottom - ABOVE);
    place.y = std::min(ABOVE, std::max(size().y - BELOW - place.h, 0.f));
    set_rect(panel_, place);
}

} // namespace ui
