#pragma once

#include "kit/kit.h"
#include "run/state/run_quests.h"

#include <string_view>

namespace ui {

/// Green, blue and orange for easy, normal and hard quests.
kit::Color quest_color(run::QuestTier tier);

/// Tells which quests were just paid for. Only its button closes it.
class QuestPopup : public kit::Control {
public:
    kit::Signal<> closed;

    explicit QuestPopup(std::vector<run::QuestClaim> claims) : claims_(std::move(claims)) {}

protected:
    void build() override;

private:
    std::vector<run::QuestClaim> claims_;
};

} // namespace ui
