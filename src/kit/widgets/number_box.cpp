/*
 * Ties a text field and two step buttons to one clamped number. What the player does goes through
 * `change_to`, which emits `changed` only if the clamped value differs; `value` itself emits
 * nothing.
 */
#include "kit/widgets/number_box.h"

#include "kit/widgets/button.h"
#include "kit/widgets/text_field.h"

#include <algorithm>
#include <cstdlib>

namespace kit {

NumberBox::NumberBox(int min, int max, int step)
    : Fluent(4.f), min_(min), max_(max), step_(step), value_(min), field_(add<TextField>())
{
    // Nine characters keep what is typed within the range of an int.
    field_.only("-0123456789").limit(9).align(CENTER).text(std::to_string(min)).expand_x();
    const auto take_typed = [this] { change_to(std::atoi(field_.text().c_str())); };
    field_.entered.connect(this, take_typed);
    field_.focus_lost.connect(this, take_typed);
    add<Button>("−").min_width(34).pressed.connect(this, [this] { change_to(value_ - step_); });
    add<Button>("+").min_width(34).pressed.connect(this, [this] { change_to(value_ + step_); });
}

NumberBox& NumberBox::value(int value)
{
    value_ = std::clamp(value, min_, max_);
    // Written back even if the number stays the same, so that typed text out of range is replaced
    // by the value that holds.
    field_.text(std::to_string(value_));
    return *this;
}

void NumberBox::change_to(int value)
{
    const int before = value_;
    this->value(value);
    if (value_ != before)
        changed.emit(value_);
}

} // namespace kit
