/*
 * Turns the profile's chosen looks into the card looks, playmat and sleeve that the whole app
 * shares. The mat and the sleeve are looked up with the level of the player's rank, so a new level
 * needs another call.
 */
#include "ui/game/player_looks.h"

#include "profile/player_rank.h"
#include "ui/app.h"

namespace ui {

using collection::CardCustom;
using collection::Cosmetics;

namespace {

CardLook look_of(const CardCustom::Resolved& chosen)
{
    CardLook look{.art = chosen.art, .premium = chosen.premium};
    if (chosen.ink) {
        look.ink = kit::rgb(chosen.ink->color);
        look.foil_ink = chosen.ink->foil;
    }
    if (const CardCustom::Item* frame = chosen.frame)
        look.frame = CardFrame{.image = frame->image,
                               .color = kit::rgb(frame->color),
                               .double_line = frame->double_line,
                               .rainbow = frame->rainbow};
    if (chosen.play_fx)
        look.play_fx =
            CardPlayFx{.id = chosen.play_fx->id, .color = kit::rgb(chosen.play_fx->color)};
    return look;
}

} // namespace

void apply_looks(const profile::ProfileData& data, const profile::PlayerProfile& profile)
{
    // Without this, a look that was taken off would stay on its card.
    app().looks.clear();
    // A look equal to a plain CardLook() gets no entry.
    for (const auto& [card_id, look] : profile.card_looks)
        if (const CardLook shown = look_of(data.custom.resolve(look)); shown != CardLook())
            app().looks[card_id] = shown;

    const int level = profile::PlayerRank::describe(*data.player_rank, profile).level;
    const Cosmetics::Item mat = data.cosmetics.current(Cosmetics::Kind::PLAYMAT, profile, level);
    // The whole mat is assigned anew, so one without a color falls back to the default instead of
    // keeping the last mat's.
    app().playmat = {.image = mat.image, .dim = float(mat.dim)};
    if (mat.color)
        app().playmat.color = kit::rgb(*mat.color);
    app().sleeve = data.cosmetics.current(Cosmetics::Kind::SLEEVE, profile, level).image;
}

} // namespace ui
