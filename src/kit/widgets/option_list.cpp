/*
 * Shows the present option as a button's caption and opens a menu of all options when pressed. The
 * menu object stays with the list, but its items are built anew at each opening, with places in
 * the list as their ids. A pick goes through `choose` and then emits `chosen`; `choose` alone
 * emits nothing.
 */
#include "kit/widgets/option_list.h"

#include "i18n/i18n.h"
#include "kit/widgets/popup_menu.h"
#include "kit/widgets/theme.h"

#include <algorithm>

namespace kit {

namespace {

constexpr float ARROW_ROOM = 24;

} // namespace

OptionList::OptionList(std::vector<std::string> options, int choice) : menu_(add<PopupMenu>())
{
    ButtonLook look = ButtonLook::quiet(theme().field.get(), theme().row.text);
    this->look(look).align(BEGIN);
    // The options must be set before `choose`, which takes the caption from them.
    this->options(std::move(options)).choose(choice);
    pressed.connect(this, &OptionList::open);
    menu_.chosen.connect(this, [this](int index) {
        choose(index);
        chosen.emit(index);
    });
}

OptionList& OptionList::options(std::vector<std::string> options)
{
    options_ = std::move(options);
    content_changed();
    return choose(choice_);
}

OptionList& OptionList::lines(std::vector<std::string> lines)
{
    lines_ = std::move(lines);
    return *this;
}

OptionList& OptionList::choose(int index)
{
    choice_ = index;
    // An index outside the list, such as -1, is kept as the choice and shows an empty caption.
    text(index >= 0 && index < int(options_.size()) ? options_[size_t(index)] : std::string());
    return *this;
}

void OptionList::open()
{
    menu_.clear();
    for (size_t i = 0; i < options_.size(); ++i)
        menu_.item(int(i), i < lines_.size() ? lines_[i] : options_[i], int(i) == choice_);
    const Rect place = canvas_rect();
    // The menu starts 2 below the button; where it does not fit there, the last value lets it end
    // 2 above.
    menu_.open({place.x, place.bottom() + 2}, place.w, place.y - 2);
}

/// Wide enough for every option, so that a choice moves nothing.
Vec2 OptionList::content_size() const
{
    float widest = 0;
    for (const std::string& option : options_)
        widest = std::max(widest, text_width(tr(option), look().text));
    return Vec2{widest + ARROW_ROOM, font_metrics(look().text).line_height()} +
           look().normal.box.get().margin.size();
}

void OptionList::draw(Painter& painter)
{
    Button::draw(painter);
    // The arrow reaches from 23 to 13 before the right edge, so it stays inside `ARROW_ROOM`.
    const Vec2 at{size().x - ARROW_ROOM / 2 - 6, size().y / 2};
    const Vec2 arrow[] = {{at.x - 5, at.y - 3}, {at.x, at.y + 3}, {at.x + 5, at.y - 3}};
    painter.polyline(arrow, {.width = 2.5f, .color = state().text, .round_ends = true});
}

} // namespace kit
