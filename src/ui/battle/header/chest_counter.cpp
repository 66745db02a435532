/*
 * Shows a chest picture with a count beside it. It starts hidden, and show_chests() decides each
 * time from the list whether it appears.
 */
#include "ui/battle/header/chest_counter.h"

#include "base/format.h"
#include "ui/look/chest_picture.h"
#include "ui/look/palette.h"
#include "ui/look/text_styles.h"

#include <algorithm>

namespace ui {

using namespace kit;
using battle::Rarity;

ChestCounter::ChestCounter()
    : icon_(add<Picture>().min_size({34, 30})),
      count_(add<Label>("", strong_style(18, BRIGHT_GOLD)))
{
    gap(2).hide();
    tooltip("見つけた宝箱。戦いが終わると開く");
    count_.shrink_y();
}

void ChestCounter::show_chests(const std::vector<Rarity>& chests)
{
    visible(!chests.empty());
    if (chests.empty())
        return;
    // The return above guarantees an element to dereference. Silver is the least that is pictured,
    // even if all chests rank lower.
    const Rarity best = std::max(Rarity::SILVER, *std::max_element(chests.begin(), chests.end()));
    icon_.texture(chest_picture(best, false));
    count_.text(format("x%d", chests.size()));
}

} // namespace ui
