#pragma once

#include "battle/data/ids.h"
#include "ui/card/charm_badge.h"

namespace ui {

/// A charm as large as wished, framed by its rarity. The stamp of a good one lies on it, never
/// over a text.
class CharmPicture : public kit::Fluent<CharmPicture> {
public:
    CharmPicture(battle::Rarity rarity, float side, charm::Grade grade = charm::Grade::LOW,
                 const std::string& grade_name = {});

protected:
    void draw(kit::Painter& painter) override;

private:
    battle::Rarity rarity_;
};

} // namespace ui
