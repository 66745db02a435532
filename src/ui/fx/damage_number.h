#pragma once

#include "kit/widgets/label.h"

#include <optional>

namespace ui {

/// The big number of what a play would do, blinking over whom it would hit. Hidden at first.
class DamageNumber : public kit::Fluent<DamageNumber, kit::Label> {
public:
    DamageNumber();

    void tell(std::string text);
    void untell();

private:
    std::optional<kit::Tween> blink_;
};

} // namespace ui
