/*
 * Runs the finding of an item as one coroutine. ask() scatters the icons, lifts the found one at
 * once if item_.seen is set or else after a search animation, and then shows a panel with two
 * buttons. scatter() has to come first, since it sets icons_ and found_, which search() and lift()
 * move about. The buttons send true or false through answered_, and the answer holds a TAKE pick
 * or no pick at all.
 */
#include "ui/run/lost_item_view.h"

#include "base/format.h"
#include "battle/data/rarity.h"
#include "i18n/i18n.h"
#include "ui/app.h"
#include "ui/card/ability_icon.h"
#include "ui/card/prize_text.h"
#include "ui/fx/rarity_fx.h"
#include "ui/look/cloth_panel.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"

#include <cmath>

namespace ui {

using namespace kit;

namespace {

constexpr float ICON = 84, APART = 104;
constexpr Rect GROUND{120, 330, 1040, 300};
constexpr Vec2 LIFTED{330, 250};
constexpr int STEPS = 18;
constexpr double STEP_SEC = .06;

} // namespace

Task<run::Answer> LostItemView::ask(const run::Moment& moment)
{
    // Copied before the first wait, as the moment comes by reference and the other methods read
    // item_.
    item_ = *moment.as<run::LostItem>();
    fill().pointer(Pointer::TAKE).depth(40);
    add<ColorRect>(rgb(0x05020d, .66f)).fill();
    sheet_ = &add<Sheet>();
    title_ = &sheet_->add<Label>("落とし物を探している……", title_style(32));
    title_->align(CENTER).place({0, 86, 1280, 46});
    scatter();
    if (item_.seen)
        lift(0);
    else
        co_await search();
    Control& panel = show_result();
    if (!item_.seen)
        tween(panel).opacity(1, .2).from(0);
    const std::optional<bool> taken = co_await answered_;
    run::Answer answer;
    if (*taken)
        answer.picks.push_back({0, run::Act::TAKE});
    co_return answer;
}

void LostItemView::scatter()
{
    const battle::AbilityDefs& marks = app().data->marks;
    std::vector<Vec2> spots;
    for (const std::string& id : item_.marks) {
        Vec2 spot{};
        // After 60 tries the last spot is taken even if it is too near another, so a long list of
        // marks cannot hang the view. Distances are measured between the upper left corners.
        for (int tries = 0; tries < 60; ++tries) {
            // The corners fall between 120 and 1076 across and 330 and 546 down, so an icon lies
            // wholly on the ground before it is turned.
            spot = {random_between(GROUND.x, GROUND.right() - ICON),
                    random_between(GROUND.y, GROUND.bottom() - ICON)};
            bool free = true;
            for (const Vec2 other : spots)
                free = free && (spot - other).length() >= APART;
            if (free)
                break;
        }
        spots.push_back(spot);
        Control& icon = sheet_->add<Control>();
        icon.place({spot.x, spot.y, ICON, ICON}).rotation(radians(random_between(-28, 28)));
        icon.add<ColorRect>(BLACK.with_alpha(.35f), 5)
            .place(BOTTOM_LEFT, {ICON * .05f, -10, ICON * .9f, 10});
        icon.add<AbilityIcon>(marks.parse(id), ICON).pointer(Pointer::IGNORE).fill();
        icons_.push_back(&icon);
        // Of several icons with the same mark the first is the found one.
        if (id == item_.found && !found_)
            found_ = &icon;
    }
    // If the found mark is not among the icons another control takes its part, because search()
    // and lift() need found_ to be set.
    if (!found_)
        found_ = icons_.empty() ? sheet_ : icons_[0];
}

Task<> LostItemView::search()
{
    for (size_t i = 0; i < icons_.size(); ++i) {
        Control& icon = *icons_[i];
        const float home = icon.position().y;
        icon.opacity(0);
        tween(icon)
            .opacity(1, .12)
            .delay(.05 * double(i))
            .y(home, .22, BOUNCE_OUT)
            .from(home - 40)
            .delay(.05 * double(i));
    }
    // With ten icons the last one starts at .45 seconds and lands at .67, while the wait lasts 1
    // second: a short rest before the rustle.
    co_await wait(.05 * double(icons_.size()) + .5);
    app().sfx.play("bush_rustle");
    co_await wait(.05);
    const Vec2 home = found_->position();
    const float tilt = found_->rotation();
    for (int i = 0; i < STEPS; ++i) {
        // The side changes at each step and power falls from 1 to about .62, so the swing shrinks
        // from 16 degrees to about 10 over the 18 steps. The negated absolute sine below makes the
        // icon hop upward by up to 8 pixels.
        const float side = i % 2 ? -1.f : 1.f, power = 1 - .4f * float(i) / STEPS;
        co_await tween(*found_)
            .rotation(tilt + side * radians(16) * power, STEP_SEC)
            .position(home + Vec2{side * 6 * power, -std::abs(std::sin(1.3f * float(i))) * 8},
                      STEP_SEC);
    }
    lift(.35);
    // lift() only starts its tweens. This wait outlasts their .35 seconds, so the burst meets the
    // icon where it has come to rest.
    co_await wait(.4);
    const battle::Rarity rarity =
        app().data->marks.get_def(app().data->marks.parse(item_.found).id).rarity;
    if (RarityFx::has_fx(rarity)) {
        RarityFx::burst(FxLayer(*sheet_, 1), LIFTED + Vec2{ICON, ICON} / 2, rarity, 1.2f, found_);
        app().sfx.play("pack_glint_up");
    }
}

void LostItemView::lift(double seconds)
{
    title_->text("何か見つけた!");
    // Above the other icons, and still below the result panel, which has depth 3.
    found_->depth(2);
    for (Control* icon : icons_)
        if (icon != found_)
            tween(*icon).tint({.45f, .45f, .5f}, seconds).opacity(.6f, seconds);
    tween(*found_)
        .position(LIFTED, seconds, BACK_OUT)
        .rotation(0, seconds)
        .scale(1.8f, seconds, BACK_OUT);
}

Control& LostItemView::show_result()
{
    const battle::AbilityDefs& marks = app().data->marks;
    // Parsed from the item and not taken from the lifted icon, so the panel names the right mark
    // even when another icon had to stand in.
    const battle::Mark mark = marks.parse(item_.found);
    const battle::Rarity rarity = marks.get_def(mark.id).rarity;
    const Color color = rarity_tint(rarity);
    Panel& panel = sheet_->add<Panel>(raised_cloth(18, color));
    panel.depth(3).place({740, 216, 400, 0});
    Column& column = panel.add<Column>(12);
    column.add<Label>()
        .as_typed(format(tr("%s「%s」"), battle::rarity_name(rarity), marks.display_name(mark)))
        .style(strong_style(26, color))
        .wrap(Wrap::PHRASES)
        .align(CENTER);
    column.add<Label>()
        .as_typed(describe({run::PrizeKind::MARK, item_.found}).text)
        .style(body_style(17))
        .wrap(Wrap::PHRASES);
    column
        .add<Label>(format(tr("付けられるカード: %d枚"), item_.cards), body_style(14, SECOND_TEXT))
        .align(CENTER);
    Button& take = column.add<Button>("カードに付ける",
                                      RaisedButtonStyle::look(RaisedButtonStyle::EVOLVE, TEXT, 20));
    take.min_height(48).name("take");
    take.pressed.connect(this, [this] { answered_.emit(true); });
    Button& leave =
        column.add<Button>("受け取らない", RaisedButtonStyle::look(RaisedButtonStyle::BACK));
    leave.min_height(48).name("skip");
    leave.pressed.connect(this, [this] { answered_.emit(false); });
    tree().ignore_stray_presses(); // of whoever has hurried the search
    // Handed back so that ask() can fade the panel in after a search and leave it as it is
    // otherwise.
    return panel;
}

} // namespace ui
