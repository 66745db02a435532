/*
 * Shows a list of tools and swaps the chosen one into the single screen frame. A press on a button
 * clears in_list_ and opens the tool; Escape builds the list anew, which sets the flag again. A
 * new tool needs a line in TOOLS and its include.
 */
#include "workshop/workshop_view.h"

#include "ui/look/ember_ui.h"
#include "ui/look/night_ground.h"
#include "ui/look/text_styles.h"
#include "workshop/boss_cutin_test.h"
#include "workshop/card_cutin_test.h"
#include "workshop/card_fx_editor.h"
#include "workshop/pack_test.h"
#include "workshop/shop_test.h"

namespace workshop {

using namespace kit;
using namespace ui;

namespace {

struct Tool {
    const char* name;
    const char* purpose;
    void (*open)(ScreenFrame&);
};

// Makes one plain function for each screen type, so that the constant table can hold them as
// function pointers.
template <class Screen> void open(ScreenFrame& screens)
{
    screens.show<Screen>();
}

constexpr Tool TOOLS[] = {
    {"エフェクト編集", "カードの効果の見た目と音を選び、戦闘で確かめて保存する",
     open<CardFxEditor>},
    {"カード演出テスト", "カードのカットインを、戦闘の中でも単独でも見る", open<CardCutinTest>},
    {"パック開封テスト", "戦闘なしで、報酬のパックや好きなパックを開ける", open<PackTest>},
    {"お店テスト", "好きな種類のお店を、遺物を決めて何度でも開く", open<ShopTest>},
    {"ボス演出テスト", "ボスのカットインの秒数と揺れを決めて、再生して保存する",
     open<BossCutinTest>},
};

} // namespace

void WorkshopView::build()
{
    fill();
    hear_late_input(true);
    show_list();
}

void WorkshopView::show_list()
{
    in_list_ = true;
    Control& page = screens_.show<Control>();
    page.add<NightGround>().fill();
    Column& list = page.add<Column>(14);
    list.place(MIDDLE, {});
    list.add<Banner>("工房").shrink_x();
    for (const Tool& tool : TOOLS) {
        Row& row = list.add<Row>(20);
        Button& button = row.add<Button>(tool.name, EmberUi::button(ButtonSize::WIDE));
        // Holding the tool by reference is fine, as TOOLS lives as long as the program.
        button.pressed.connect(this, [this, &tool] {
            in_list_ = false;
            tool.open(screens_);
        });
        row.add<Label>(tool.purpose, body_style(16)).min_width(520);
    }
}

void WorkshopView::on_late_input(InputEvent& event)
{
    // Heard late, so a tool can take Escape for itself first. In the list the key is left to
    // others.
    if (in_list_ || !event.is_key(Key::ESCAPE))
        return;
    event.take();
    show_list();
}

} // namespace workshop
