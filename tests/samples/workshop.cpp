#include "samples/samples.h"
#include "workshop/boss_cutin_test.h"
#include "workshop/card_cutin_test.h"
#include "workshop/card_fx_editor.h"
#include "workshop/pack_test.h"
#include "workshop/shop_test.h"
#include "workshop/workshop_view.h"

using namespace ui;
using namespace workshop;

namespace {

template <class Tool> void open(SamplePage& page)
{
    page.add<Tool>();
    page.has_no_way_out(); // the workshop around it leads back to the list
}

/// With the cut-in that stands in its list first.
template <class Tool> void play(SamplePage& page)
{
    open<Tool>(page);
    page.after(3, [] { kit::tree().input(kit::InputEvent::key_press(kit::Key::SPACE)); });
}

const Samples WORKSHOP = {
    {"workshop", open<WorkshopView>},
    {"workshop_card_fx", open<CardFxEditor>, 6},
    {"workshop_card_cutin", open<CardCutinTest>, 6},
    {"workshop_pack", open<PackTest>},
    {"workshop_shop", open<ShopTest>},
    {"workshop_boss", open<BossCutinTest>},
    {"workshop_boss_plays", play<BossCutinTest>, 5.8},
};

} // namespace
