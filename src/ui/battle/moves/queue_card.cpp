/*
 * The constructor stacks a card face and an empty number label, which number() fills later, and
 * adds a caption for a card that was converted into AP.
 */
#include "ui/battle/moves/queue_card.h"

#include "kit/widgets/label.h"
#include "kit/widgets/panel.h"
#include "ui/card/card_cloth.h"
#include "ui/look/text_styles.h"

namespace ui {

using namespace kit;

namespace {

constexpr Color CONVERTED{.6f, 1, .7f};
constexpr float TEXT_SCALE = 1.7f;

} // namespace

QueueCard::QueueCard(CardInfo info, bool converted)
{
    size(SIZE);
    Panel& cloth = add<Panel>(hand_card_box()).fill().pointer(Pointer::IGNORE);
    cloth.add<CardFace>(std::move(info), TEXT_SCALE);
    TextStyle style = strong_style(42);
    style.outline = 10;
    number_ = &add<Label>("", style).align(CENTER, CENTER).place({-24, -28, 56, 56});
    if (!converted)
        return;
    style.size = 30;
    style.color = CONVERTED;
    // With SIZE.y at 274 the caption covers y 212 to 252, just above the lower edge.
    add<Label>("AP変換", style).align(CENTER).place({0, SIZE.y - 62, SIZE.x, 40});
}

void QueueCard::number(int place)
{
    number_->text(std::to_string(place));
}

} // namespace ui
