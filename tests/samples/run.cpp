/*
 * Shows one level-up: the hero's first special at its second level, and new forms of some cards.
 */
#include "samples/samples.h"
#include "ui/app.h"
#include "ui/run/level_up_view.h"

using namespace kit;
using namespace ui;

namespace {

const Samples RUN = {
    {"level_up",
     [](SamplePage& page) {
         const battle::Character* hero = app().data->cards.characters().find("ch_0001");
         LevelUp rise{.floor = 2, .hero = hero, .arts = &hero->specials.front().levels[1]};
         // Takes the first upgrade of up to five cards that have one. The pointers own nothing;
         // the card data does.
         for (const battle::CardDef* card : app().data->cards.cards())
             if (!card->upgrades.empty() && rise.cards.size() < 5)
                 rise.cards.push_back(card->upgrades.front().get());
         page.leaves_by(page.add<LevelUpView>(std::move(rise)).finished);
     }},
};

} // namespace
