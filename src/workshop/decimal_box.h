#pragma once

#include "kit/widgets/row.h"

namespace kit {
class TextField;
}

namespace workshop {

/// A number from 0 on, typed or moved by steps.
class DecimalBox : public kit::Fluent<DecimalBox, kit::Row> {
public:
    kit::Signal<> changed; // by hand

    DecimalBox(double most, double step);

    DecimalBox& value(double value);
    double value() const { return value_; }

private:
    void change_to(double value);

    double most_, step_, value_ = 0;
    kit::TextField& field_;
};

} // namespace workshop
