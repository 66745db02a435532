/*
 * Resolves the player's saved choices into the plain values that drawing code takes, and puts them
 * into the app's shared state. Each card with a saved look goes through card_look into a fresh
 * map; playmat and sleeve are then picked with the rank level worked out from the same profile.
 * The app receives results, so a later change in the profile shows only after another call.
 */
#include "ui/card/player_looks.h"

#include "profile/player_rank.h"
#include "ui/app.h"

namespace ui {

using collection::CardCustom;
using collection::Cosmetics;
using kit::rgb;

CardLook card_look(const CardCustom& custom, const profile::CardLook& worn)
{
    const CardCustom::Resolved chosen = custom.resolve(worn);
    CardLook look{.art = chosen.art, .premium = chosen.premium};
    // Ink, frame and play effect may each be missing; the look then keeps its default for that
    // part.
    if (chosen.ink) {
        look.ink = rgb(chosen.ink->color);
        look.foil_ink = chosen.ink->foil;
    }
    if (const CardCustom::Item* frame = chosen.frame)
        look.frame = CardFrame{.image = frame->image,
                               .color = rgb(frame->color),
                               .double_line = frame->double_line,
                               .rainbow = frame->rainbow};
    if (chosen.play_fx)
        look.play_fx = CardPlayFx{.id = chosen.play_fx->id, .color = rgb(chosen.play_fx->color)};
    return look;
}

void show_player_looks(const profile::ProfileData& data, const profile::PlayerProfile& profile)
{
    // Built aside and moved in whole, so a card that no longer has an entry loses its former look.
    CardLooks looks;
    for (const auto& [card, look] : profile.card_looks)
        looks[card] = card_look(data.custom, look);
    app().looks = std::move(looks);

    const int rank = data.rank.describe(profile).level;
    const Cosmetics::Item mat = data.cosmetics.current(Cosmetics::Kind::PLAYMAT, profile, rank);
    // Assigning the whole struct also resets the color, so a mat without one does not keep that of
    // the mat before it.
    app().playmat = {.image = mat.image, .dim = float(mat.dim)};
    if (mat.color)
        app().playmat.color = rgb(*mat.color);
    app().sleeve = data.cosmetics.current(Cosmetics::Kind::SLEEVE, profile, rank).image;
}

} // namespace ui
