#include "samples/samples.h"
#include "ui/workshop/card_fx_editor.h"
#include "ui/workshop/shop_test.h"
#include "ui/workshop/workshop_view.h"

using namespace ui;

namespace {

template <class Tool> void open(SamplePage& page)
{
    page.add<Tool>();
    page.has_no_way_out(); // the workshop around it leads back to the list
}

const Samples WORKSHOP = {
    {"workshop", open<WorkshopView>},
    {"workshop_card_fx", open<CardFxEditor>, 6},
    {"workshop_shop", open<ShopTest>},
};

} // namespace
