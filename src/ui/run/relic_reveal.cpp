/*
 * Presents a relic, either out of a box that strains and bursts open or straight away as a
 * thank-you, and asks whether to keep it or turn it into money. play() runs the show and ends as
 * soon as the result panel is up; the decision comes later through answered. box_ is set only by
 * open_box(), and show_result() goes by it for layout and wording.
 */
#include "ui/run/relic_reveal.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "kit/kit.h"
#include "ui/app.h"
#include "ui/card/relic_icon.h"
#include "ui/fx/light_shaft.h"
#include "ui/fx/rarity_fx.h"
#include "ui/look/ember_ui.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"

namespace ui {

using namespace kit;

namespace {

constexpr float BOX_SIDE = 240;
constexpr Vec2 BOX_AT{640, 380}, THANKS_AT{640, 300};
constexpr float BOX_ASIDE = 380; // where its middle goes, so that the relic has room

} // namespace

RelicReveal::RelicReveal(Options options) : what_(std::move(options))
{
    fill().depth(20);
    // Besides dimming the scene, this takes the presses meant for what lies below.
    add<ColorRect>(BLACK.with_alpha(.6f)).fill().pointer(Pointer::TAKE);
    sheet_ = &add<Sheet>();
}

Task<> RelicReveal::play()
{
    // A picture of the closed box is what asks for the opening; without one only the burst is
    // played.
    if (what_.closed)
        co_await open_box();
    else
        burst(THANKS_AT);
    show_result();
}

Task<> RelicReveal::open_box()
{
    // BOX_AT is the middle of the box, while place() wants its corner: 640 - 120 = 520 and 380 -
    // 120 = 260.
    const Vec2 corner = BOX_AT - Vec2{BOX_SIDE, BOX_SIDE} / 2;
    box_ = &sheet_->add<Control>();
    box_->place({corner.x, corner.y, BOX_SIDE, BOX_SIDE});
    Picture& picture = box_->add<Picture>(what_.closed);
    picture.fill();
    // Awaited, so the picture changes to the open box only when the straining is over.
    co_await strain_chest(*box_, {BOX_SIDE / 2, BOX_SIDE * .38f}, what_.relic.rarity);
    picture.texture(what_.opened);
    app().sfx.play("chest_open");
    // Not awaited: the box is squashed and springs back in .15 s while the burst plays, and the
    // wait of .25 s below covers both steps before the panel comes.
    tween(*box_).scale({1.12f, .9f}, .05).then().scale(1, .1, BACK_OUT);
    burst(BOX_AT - Vec2{0, BOX_SIDE * .15f});
    co_await wait(.25);
}

void RelicReveal::burst(Vec2 at)
{
    const battle::Rarity rarity = what_.relic.rarity;
    // A rarity without an effect gets no sound either.
    if (!RarityFx::has_fx(rarity))
        return;
    RarityFx::burst(FxLayer(*sheet_, 1), at, rarity);
    app().sfx.play(rarity >= battle::Rarity::LEGEND ? "pack_glint_up" : "pack_glint");
}

void RelicReveal::show_result()
{
    tree().ignore_stray_presses(); // of whoever has bought the box
    const battle::RelicDef& relic = what_.relic;
    const Color color = rarity_tint(relic.rarity);
    Panel& panel = sheet_->add<Panel>(EmberUi::panel(26));
    panel.min_width(440);
    // The box slides until its middle is at 380, so its right edge ends at 500, 100 short of the
    // panel at 600. Without a box the panel takes the middle.
    if (box_) {
        panel.place(LEFT_MIDDLE, {600, 0, 0, 0}).keep(BEGIN, CENTER);
        tween(*box_).x(BOX_ASIDE - BOX_SIDE / 2, .25, CUBIC_OUT);
    } else
        panel.place(MIDDLE, {}).keep(CENTER, CENTER);
    tween(panel).opacity(1, .25).from(0);

    Column& column = panel.add<Column>(10);
    column.add<Label>(box_ ? "遺物が出た!" : "お礼の遺物です!", title_style(26)).align(CENTER);
    column.add<RelicIcon>(relic, 96).pointer(Pointer::IGNORE).shrink_x();
    column
        .add<Label>(
            format_named(tr("【{rarity}】{name}"), {{"rarity", battle::rarity_name(relic.rarity)},
                                                    {"name", relic.relic_name}}),
            strong_style(20, mix(color, WHITE, .3f)))
        .align(CENTER);
    column.add<Label>(relic.display_text(relic.uses), body_style(17))
        .align(CENTER)
        .wrap(Wrap::PHRASES)
        .min_width(400)
        .shrink_x();
    Row& row = column.add<Row>(16);
    row.align(CENTER);
    const auto add_button = [&](const std::string& caption, const Color& fill, float width,
                                run::Act act) {
        Button& button = row.add<Button>(caption, RaisedButtonStyle::look(fill, TEXT, 18));
        button.min_size({width, 50}).name(act == run::Act::SELL ? "sell" : "take");
        button.pressed.connect(this, [this, act] { answered.emit(act); });
    };
    // Selling is offered only for a price above 0. Otherwise the take button stands alone and is
    // made wider, 260 instead of 200.
    if (what_.money > 0)
        add_button(format_named(tr(box_ ? "要らない(◎{price}で売る)" : "◎{price} にする"),
                                {{"price", what_.money}}),
                   RaisedButtonStyle::BACK, 200, run::Act::SELL);
    add_button(tr("受け取る"), RaisedButtonStyle::CHOSEN, what_.money > 0 ? 200 : 260,
               run::Act::TAKE);
}

} // namespace ui
