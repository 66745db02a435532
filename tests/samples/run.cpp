#include "samples/samples.h"
#include "ui/app.h"
#include "ui/run/level_up_view.h"

using namespace kit;
using namespace ui;

namespace {

const Samples RUN = {
    {"level_up",
     [](SamplePage& page) {
         const battle::SpecialMove& arts =
             app().data->cards.characters().find("ch_0001")->specials.front().levels.back();
         LevelUp rise{.floor = 2, .arts_name = arts.name, .arts_to = 2, .arts_text = arts.text};
         for (const battle::CardDef* card : app().data->cards.cards())
             if (!card->upgrades.empty() && rise.cards.size() < 5)
                 rise.cards.push_back(card->upgrades.front().get());
         page.leaves_by(page.add<LevelUpView>(std::move(rise)).finished);
     }},
};

} // namespace
