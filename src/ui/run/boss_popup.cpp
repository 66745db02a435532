/*
 * Builds a popup about the boss from one `BossInfo`. `open_boss_info` adds it only when
 * `boss_info` has something to tell. The constructor adds the words before the picture, because
 * the two overlap and the picture belongs on top.
 */
#include "ui/run/boss_popup.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "kit/kit.h"
#include "ui/look/cloth_panel.h"
#include "ui/look/ember_ui.h"
#include "ui/look/fading_line.h"
#include "ui/look/framed_picture.h"
#include "ui/look/night_rays.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/readable.h"
#include "ui/look/text_styles.h"

#include <algorithm>

namespace ui {

using namespace kit;

namespace {
// The rays, the picture and the panel of words are all placed from this point, so they move
// together.
constexpr Vec2 PICTURE_CENTER{280, 352};
constexpr Color DANGER = rgb(0xff5a48);
} // namespace

BossPopup::BossPopup(const BossInfo& info)
{
    Sheet& sheet = add<Sheet>();
    sheet.add<NightRays>(PICTURE_CENTER).light(DANGER, .5f, 0);
    add_words(sheet, info);
    FramedPicture& picture = sheet.add<FramedPicture>();
    picture.set(Texture::load(info.boss->image), battle::Rarity::BRONZE, DANGER,
                mix(DANGER, WHITE, .3f));
    picture.place(Rect::around(PICTURE_CENTER, {FramedPicture::SIDE, FramedPicture::SIDE}));
    tween(picture).scale(1, .16, BACK_OUT).from(Vec2{.6f, .6f});
    sheet.add<Banner>(tr("ボス情報"), 28.f, 300.f).place(TOP_MIDDLE, {-150, 24, 300, 62});
    sheet.add<Button>("閉じる", RaisedButtonStyle::look(RaisedButtonStyle::BACK))
        .place(BOTTOM_MIDDLE, {-110, -70, 220, 50})
        .pressed.connect(this, &BossPopup::close);
    tween(*this).opacity(1, .1).from(0);
}

void BossPopup::add_words(Sheet& sheet, const BossInfo& info)
{
    Panel& words = sheet.add<Panel>(raised_cloth(0, mix(DANGER, WHITE, .2f)));
    // The panel starts at x 300, behind the right half of the picture. The left margin of 172
    // moves the words out to x 472. Its height of 0 is only a start: the content decides, from 260
    // upwards.
    words.edit([](Box& box) {
             box.margin = {172, 20, 30, 18};
         })
        .place({PICTURE_CENTER.x + 20, PICTURE_CENTER.y, std::min(readable(860), 950.f), 0})
        .keep(BEGIN, CENTER)
        .min_height(260);
    // Follows the readable size but never falls below 18.
    const float text_size = std::max(18.f, readable(15));
    Column& column = words.add<Column>(8);
    Row& name = column.add<Row>(16);
    // A long name shrinks, down to 22, before it can push the HP out of the row.
    name.add<Label>(info.boss->name, title_style(38)).shrink_to(22).expand_x();
    TextStyle hp = body_style(20, INK);
    hp.weight = 800;
    name.add<Panel>(pill(DANGER)).shrink_y().add<Label>(format("HP %d", info.hp), hp);
    column.add<Margin>(Sides{0, 4}).add<FadingLine>();
    column.add<Label>().as_typed(info.band).style(body_style(text_size)).wrap(Wrap::PHRASES);
    // Advice and terms are optional; an empty one adds no widget, so no empty box or gap remains.
    if (!info.advice.empty())
        column.add<Panel>(Box{.fill = PAPER, .radius = 10, .margin = {16, 10}})
            .add<Label>()
            .as_typed(info.advice)
            .style(body_style(text_size, INK))
            .wrap(Wrap::PHRASES);
    if (!info.terms.empty())
        column.add<Label>()
            .as_typed(info.terms)
            .style(body_style(readable(15), SECOND_TEXT))
            .wrap(Wrap::PHRASES);
}

void open_boss_info(Control& screen, const run::RunCore& core)
{
    if (const std::optional<BossInfo> info = boss_info(core))
        screen.add<BossPopup>(*info);
}

} // namespace ui
