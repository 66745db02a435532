/*
 * Keeps a number between 0 and a maximum, with typing and both buttons going through change_to().
 */
#include "workshop/decimal_box.h"

#include "base/format.h"
#include "kit/widgets/button.h"
#include "kit/widgets/text_field.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>

namespace workshop {

using namespace kit;

DecimalBox::DecimalBox(double most, double step)
    : Fluent(2.f), most_(most), step_(step), field_(add<TextField>())
{
    field_.only("0123456789.").limit(6).align(CENTER).min_width(56).expand_x();
    // An empty field brings the old number back. strtod stops at what it cannot read, so "1.2.3"
    // gives 1.2.
    const auto take_typed = [this] {
        const std::string text = field_.text();
        change_to(text.empty() ? value_ : std::strtod(text.c_str(), nullptr));
    };
    field_.entered.connect(this, take_typed);
    field_.focus_lost.connect(this, take_typed);
    add<Button>("−").min_width(28).pressed.connect(this, [this] { change_to(value_ - step_); });
    add<Button>("+").min_width(28).pressed.connect(this, [this] { change_to(value_ + step_); });
}

DecimalBox& DecimalBox::value(double value)
{
    // Rounding to thousandths keeps steps from piling up errors: 0.1 + 0.2 becomes 0.3.
    value_ = std::round(std::clamp(value, 0., most_) * 1000) / 1000;
    field_.text(base::format("%s", value_));
    return *this;
}

void DecimalBox::change_to(double value)
{
    const double before = value_;
    this->value(value);
    // Compared after clamping, so "+" at the maximum emits nothing.
    if (value_ != before)
        changed.emit();
}

} // namespace workshop
