#pragma once

#include "battle/result.h"
#include "kit/kit.h"

namespace ui {

/// How a battle went: won with its points and rank, or lost and why.
class ResultPanel : public kit::Fluent<ResultPanel> {
public:
    kit::Signal<> continued;

    ResultPanel(const battle::BattleResult& result, const std::string& title, const std::string& button);

private:
    void add_score(kit::Column& column, const battle::Evaluation& evaluation);

    kit::Panel* panel_ = nullptr;
};

/// "時間切れ", "疲労で体力が0" or "体力が0".
std::string defeat_text(battle::EndReason reason);

} // namespace ui
