/*
 * Builds a popup around one `CharmListView` to fill a slot. The list gets its settings before
 * `refresh`; afterwards a pressed row goes out through `picked`, or the emptying button through
 * `cleared`, and each closes the popup.
 */
#include "ui/home/charm_picker_view.h"

#include "base/format.h"
#include "i18n/i18n.h"

namespace ui {

using namespace kit;

CharmPickerView::CharmPickerView(profile::PlayerProfile& profile, const std::string& character_id,
                                 int slot, int cost_limit, int class_id)
{
    // Slots count from 0, so slot 0 is captioned 1.
    std::string caption = format(tr("お守りを選ぶ(スロット%d)"), slot + 1);
    if (cost_limit >= 0)
        caption += format(tr("  コスト %d / %d"), profile.equipped_cost(character_id), cost_limit);
    panel().box(EmberUi::panel(24)).min_size({1232, 0});

    CharmListView& list = content().add<CharmListView>(profile, caption);
    list.class_id = class_id;
    // The list keeps this function beyond the constructor, so the ID is copied; the profile is
    // held by reference.
    list.block_reason = [&profile, character_id, slot, cost_limit](int uid) {
        return profile.equip_block_reason(character_id, slot, uid, cost_limit);
    };
    for (const charm::Charm& charm : profile.equipped_charms(character_id))
        list.marked_uids.push_back(charm.uid);
    list.refresh();
    list.charm_pressed.connect(this, [this](int uid) {
        picked.emit(uid);
        close();
    });

    add_button("このスロットを空ける")
        .enabled(profile.slot_charms(character_id)[size_t(slot)] != nullptr)
        .pressed.connect(this, [this] {
            cleared.emit();
            close();
        });
    add_button("閉じる").pressed.connect(this, &CharmPickerView::close);
}

} // namespace ui
