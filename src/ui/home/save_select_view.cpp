#include "ui/home/save_select_view.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "online/online_ranking.h"
#include "ui/home/data_share_view.h"
#include "ui/look/text_styles.h"
#include "ui/look/title_sky.h"

namespace ui {

using namespace kit;

namespace {
constexpr Vec2 ROW_SIZE{900, 112};
constexpr Color MUTED = rgb(0xa7a1d2);
} // namespace

void SaveSelectView::build()
{
    add<TitleSky>();
    add<ColorRect>(Color{.02f, .02f, .05f, .55f}).fill();
    Column& column = add<Center>().fill().add<Column>(18);
    column.add<Banner>(tr("セーブデータ選択"), 28.f, 360.f).shrink_x();
    rows_ = &column.add<Column>(14);
    add<Button>("もどる", EmberUi::button(ButtonSize::SMALL, 18))
        .place(BOTTOM_LEFT, {20, -66, 170, 46})
        .pressed.connect(this, [this] { back_pressed.emit(); });
    if (online::OnlineRanking::is_set_up())
        add<Button>("データ共有", EmberUi::button(ButtonSize::SMALL, 18))
            .place(BOTTOM_RIGHT, {-230, -66, 210, 46})
            .pressed.connect(this, [this] {
                add<DataShareView>().downloaded.connect(this, [this] { slots_changed.emit(); });
            });
    show_slots(std::move(slots_));
}

void SaveSelectView::show_slots(std::vector<Slot> slots)
{
    rows_->free_children();
    for (size_t i = 0; i < slots.size(); ++i)
        add_row(int(i) + 1, slots[i]);
}

void SaveSelectView::add_row(int slot, const Slot& summary)
{
    Row& row = rows_->add<Row>(12);
    Button& button = row.add<Button>("", EmberUi::button(ButtonSize::WIDE));
    button.min_size(ROW_SIZE).expand_x().name("slot" + std::to_string(slot));
    button.pressed.connect(this,
                           [this, slot, is_new = !summary] { slot_chosen.emit(slot, is_new); });
    Row& texts = button.add<Margin>(Sides{24, 0}).add<Row>(36);
    const auto style = [](float size, const Color& color) {
        TextStyle text = strong_style(size, color);
        text.outline = 4;
        return text;
    };
    texts.add<Label>(format_named(tr("セーブ{n}"), {{"n", slot}}), style(30, GOLD))
        .min_width(150)
        .shrink_y();
    Column& lines = texts.add<Column>(4).expand_x().shrink_y();
    lines.add<Label>(tr("プレイ時間") + "　" + (summary ? summary->play_time : "--:--"),
                     style(22, TEXT));
    lines
        .add<Label>(summary ? summary->status : "データなし(新しく始める)",
                    style(20, summary ? TEXT : MUTED))
        .ellipsis();

    Button& remove = row.add<Button>("削除", EmberUi::danger(ButtonSize::SMALL, 18));
    remove.min_size({110, ROW_SIZE.y})
        .enabled(summary.has_value())
        .name("delete" + std::to_string(slot));
    remove.pressed.connect(this, [this, slot] { open_confirm(slot); });
}

void SaveSelectView::open_confirm(int slot)
{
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
