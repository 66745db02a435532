#pragma once

#include "kit/widgets/row.h"

namespace kit {

class TextField;

/// A whole number with buttons beside it; it can also be typed.
class NumberBox : public Fluent<NumberBox, Row> {
public:
    Signal<int> changed; // by the player

    explicit NumberBox(int min = 0, int max = 100, int step = 1);

    NumberBox& value(int value);
    int value() const { return value_; }

private:
    void change_to(int value);

    int min_, max_, step_, value_;
    TextField& field_;
};

} // namespace kit
