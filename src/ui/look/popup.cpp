#include "ui/look/popup.h"

namespace ui {

using namespace kit;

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

} // namespace ui
