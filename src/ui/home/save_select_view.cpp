/*
 * Shows the saves as a line of windows, with a delete button below each of them. `build` lays out
 * the page and passes the constructor's slots to `show_slots`, which frees the old windows and
 * makes new ones, so a later call with a fresh list replaces what is seen. The view changes no
 * save itself: a press goes out as a signal, and a deletion goes out after `open_confirm` has
 * asked.
 */
#include "ui/home/save_select_view.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "online/online_ranking.h"
#include "ui/home/data_share_view.h"
#include "ui/home/save_window.h"
#include "ui/look/readable.h"
#include "ui/look/text_styles.h"
#include "ui/look/title_sky.h"

namespace ui {

using namespace kit;

namespace {
// Slots stand at x = 88, 466 and 844 for 1, 2 and 3. A window is 348 wide, so 30 stay free between
// two.
constexpr float LEFT = 88, STEP = 378, TOP = 100;
constexpr double RISE_SEC = .25, RISE_GAP = .06;
constexpr float RISE = 30;
} // namespace

void SaveSelectView::build()
{
    add<TitleSky>(false).follow_sheet(); // else the gate's roof looks out above the first window
    add<ColorRect>(Fill{rgb(0x1a1244, .2f), rgb(0x0b0826, .53f)}).fill();
    Sheet& sheet = add<Sheet>();
    sheet.add<Banner>(tr("セーブデータ選択"), 28.f, 380.f).place(TOP_MIDDLE, {-190, 18, 380, 62});
    windows_ = &sheet.add<Control>().fill();
    const ButtonLook look = EmberUi::button(ButtonSize::SMALL, readable(18));
    const Vec2 size{170, readable(46)}; // a finger needs height, and there is no room beside them
    add<Button>("もどる", look)
        .place(BOTTOM_LEFT, {20, -20 - size.y, size.x, size.y})
        .pressed.connect(this, [this] { back_pressed.emit(); });
    if (online::OnlineRanking::is_set_up())
        add<Button>("データ共有", look)
            .place(BOTTOM_RIGHT, {-20 - size.x, -20 - size.y, size.x, size.y})
            .pressed.connect(this, [this] {
                add<DataShareView>().downloaded.connect(this, [this] { slots_changed.emit(); });
            });
    // `show_slots` fills `windows_`, so this must come after it is set. The list is moved out, and
    // `slots_` is not a record of what is shown from here on.
    show_slots(std::move(slots_));
    tree().ignore_stray_presses(); // a window lies where the title is pressed
}

void SaveSelectView::show_slots(std::vector<Slot> slots)
{
    windows_->free_children();
    for (size_t i = 0; i < slots.size(); ++i)
        add_window(int(i) + 1, slots[i]);
}

void SaveSelectView::add_window(int slot, const Slot& save)
{
    const float x = LEFT + STEP * float(slot - 1);
    const Vec2 button{130, readable(40)};
    Control& place = windows_->add<Control>().place(
        {x, TOP, SaveWindow::SIZE.x, SaveWindow::SIZE.y + 8 + button.y});
    SaveWindow& window = place.add<SaveWindow>(slot, save, floors_);
    window.place({0, 0, SaveWindow::SIZE.x, SaveWindow::SIZE.y})
        .name("slot" + std::to_string(slot));
    // `is_new` is fixed when the window is made; after a save has changed, the windows must be
    // made anew by `show_slots`.
    window.pressed.connect(this, [this, slot, is_new = !save] { slot_chosen.emit(slot, is_new); });

    Button& remove = place.add<Button>("削除", EmberUi::danger(ButtonSize::SMALL, readable(17)));
    remove.place(BOTTOM_MIDDLE, {-button.x / 2, -button.y, button.x, button.y})
        .enabled(save.has_value())
        .name("delete" + std::to_string(slot));
    remove.pressed.connect(this, [this, slot] { open_confirm(slot); });

    // The windows rise one after the other: slot 1 starts at once, slot 2 after .06 s, slot 3
    // after .12 s.
    const double at = RISE_GAP * (slot - 1);
    tween(place).y(TOP, RISE_SEC, QUAD_OUT).from(TOP + RISE).delay(at);
    tween(place).opacity(1, RISE_SEC).from(0).delay(at);
}

void SaveSelectView::open_confirm(int slot)
{
    // One question at a time: while a popup is open, a further call is ignored, even for another
    // slot.
    if (confirm_)
        return;
    Popup& popup = add<Popup>();
    confirm_ = popup;
    popup.content()
        .add<Label>(format_named(tr("セーブ{n}を削除しますか?\n削除したデータは元に戻せません。"),
                                 {{"n", slot}}),
                    body_style(22))
        .align(CENTER)
        .wrap(Wrap::PHRASES)
        .min_width(440);
    popup.add_button("削除する", EmberUi::danger()).pressed.connect(this, [this, slot] {
        confirm_->close();
        slot_deleted.emit(slot);
    });
    popup.add_button("やめる").pressed.connect(&popup, &Popup::close);
}

} // namespace ui
