/*
 * Lays a card's back and front over the same rectangle and shows one at a time, asking for the art
 * early and insisting on it only when the front appears.
 */
#include "ui/battle/events/flying_card.h"

#include "kit/machine/load_ahead.h"
#include "kit/widgets/panel.h"
#include "ui/card/card_back.h"
#include "ui/card/card_cloth.h"
#include "ui/look/palette.h"

namespace ui {

using namespace kit;

namespace {

constexpr float TEXT_SCALE = 1.4f;

} // namespace

FlyingCard::FlyingCard(const CardInfo& info, bool face_up)
    : back_(add<CardBack>()), front_(add<Panel>(card_tile_box(rarity_tint(info.card->rarity))))
{
    front_.add<CardFace>(info, TEXT_SCALE);
    for (Control* side : {&back_, &front_})
        side->position(SIZE * -.5f).size(SIZE);
    art_ = CardFace::art_texture(info.card->id);
    load_ahead(art_);
    // Starts with its back up in both cases; turn_face_up() makes the swap.
    front_.hide();
    if (face_up)
        turn_face_up();
}

void FlyingCard::turn_face_up()
{
    load_now(art_);
    back_.hide();
    front_.show();
}

} // namespace ui
