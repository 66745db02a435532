#pragma once

#include "battle/events.h"
#include "kit/kit.h"

namespace ui {

/// How a run ended, in a few words, and the way on. A press beside it does as well.
class ResultPanel : public kit::Fluent<ResultPanel> {
public:
    kit::Signal<> continued;

    ResultPanel(const std::string& title, const std::string& text, const std::string& button);
};

/// "時間切れ", "疲労で体力が0" or "体力が0".
std::string defeat_text(battle::EndReason reason);

} // namespace ui
