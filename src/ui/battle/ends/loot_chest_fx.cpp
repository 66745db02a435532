/*
 * Sets out the chests of a won battle in rows on boards, drops them in and opens them in turn.
 * build() makes auras, boards, the list and chests in this order, and each takes its place from
 * spot(). Up to five chests get large popups and lines of text below the board; more of them
 * switch to smaller rows with a list at the side. opened_ is the index of the next chest to open,
 * shared by the coroutine run() and by a press, which opens the rest at once. Both ways end in
 * close().
 */
#include "ui/battle/ends/loot_chest_fx.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "kit/widgets/particles_view.h"
#include "ui/app.h"
#include "ui/battle/events/chest_drop.h"
#include "ui/look/chest_picture.h"
#include "ui/look/cloth_panel.h"
#include "ui/look/palette.h"
#include "ui/look/text_styles.h"
#include "ui/look/wooden_board.h"

#include <algorithm>
#include <cmath>

namespace ui {

using namespace kit;
using battle::ChestKind;
using battle::Rarity;

namespace {

constexpr size_t PER_ROW = 5; // more than one row leaves room for a list beside it
constexpr float CHEST_SHAPE = 280.f / 320;
constexpr float BELOW_CHEST = .055f; // clear at the foot of its picture, as a share of its width
constexpr float GAP = 20, WIDEST = 254, BOARD_TOP = 488, BOARD = 46;
constexpr float LIST_WIDTH = 430, ROWS_TOP = 130, ROWS_BOTTOM = 640;
constexpr double AUTO_CLOSE_SEC = 4;
// Seconds to wait after opening a chest, indexed by its rarity, so finer ones are looked at
// longer. run() caps the index at LEGEND.
constexpr double OPEN_GAP[] = {.2, .28, .4, .6};

/// How a kind of content shows above the chest. Money brings its own coin.
struct KindLook {
    ChestKind kind;
    Color color;
    const char* icon = nullptr;
    bool says_all = false; // nothing is left to explain
};
constexpr bool SAYS_ALL = true;
constexpr Color ARTS{1, .6f, .95f};
constexpr KindLook KIND_LOOKS[] = {
    {ChestKind::MONEY, BRIGHT_GOLD, nullptr, SAYS_ALL},
    {ChestKind::MAX_HP, LIFE, "hp_3", SAYS_ALL},
    {ChestKind::HEAL, LIFE, "regen", SAYS_ALL},
    {ChestKind::CARD_HP, LIFE, "hp_1"},
    {ChestKind::CARD_ATK, ATTACK, "atk_1"},
    {ChestKind::ARTS, ARTS, "awaken", SAYS_ALL},
    {ChestKind::ARTS_FULL, ARTS, "awaken", SAYS_ALL},
    {ChestKind::NEXT_AP, AP, "cash"},
    {ChestKind::INITIAL_AP, AP, "cash"},
    {ChestKind::CARD_COST, COST, "cost_1"},
    {ChestKind::INITIAL_DRAW, LINK, "supply"},
    {ChestKind::LUCK, BRIGHT_GOLD, "heaven_luck"},
    {ChestKind::NEXT_BARRIER, LINK, "barrier"},
};

// A kind without a row of its own gets ANY: plain text colour, no icon, and a line of explanation.
// Both results are static, so the reference may be kept.
const KindLook& look_of(ChestKind kind)
{
    constexpr static KindLook ANY{ChestKind::NONE, TEXT};
    const auto* const found = std::find_if(std::begin(KIND_LOOKS), std::end(KIND_LOOKS),
                                           [&](const KindLook& look) { return look.kind == kind; });
    return found == std::end(KIND_LOOKS) ? ANY : *found;
}

} // namespace

// ---- Opening them

void LootChestFx::build()
{
    fill().depth(100).pointer(Pointer::TAKE);
    if (place_)
        add<Picture>(place_, Stretch::COVER).fill();
    add<ColorRect>(Fill{NIGHT_SKY.with_alpha(.75f), NIGHT_SKY.with_alpha(.45f)}).fill();
    sheet_ = &add<Sheet>();
    // Japanese counts up to nine things with つ, and from ten on with 個, hence two texts.
    const char* text = contents_.size() < 10 ? "宝箱を%dつ手に入れた!" : "宝箱を%d個手に入れた!";
    TextStyle style = title_style(54);
    style.outline = 8;
    Label& title = sheet_->add<Label>(format(tr(text), contents_.size()), style);
    title.align(CENTER).place({40, 34, 1200, 76}).shrink_to(30);
    tween(title).scale(1, .18, QUAD_IN).from(Vec2{1.8f, 1.8f});
    tween(title).opacity(1, .1).from(0);
    // All auras come first, to lie below the boards and chests. add_aura() also appends the entry
    // in chests_ that add_chest() fills in later, so this loop has to run before that one, and in
    // order of index.
    for (size_t i = 0; i < contents_.size(); ++i)
        add_aura(i);
    add_boards(); // hide what shines below them
    if (has_list())
        add_list();
    for (size_t i = 0; i < contents_.size(); ++i)
        add_chest(i);
    start(run());
}

bool LootChestFx::has_list() const
{
    return contents_.size() > PER_ROW;
}

// Gives the middle of a chest's foot and its width, worked out from the number of chests alone, so
// that aura, board, picture and popup agree without storing a layout.
LootChestFx::Spot LootChestFx::spot(size_t index) const
{
    // Rounds up: 7 chests make (7 + 4) / 5 = 2 rows, the second holding the remaining 2.
    const size_t count = contents_.size(), rows = (count + PER_ROW - 1) / PER_ROW;
    const size_t row = index / PER_ROW, in_row = std::min(PER_ROW, count - row * PER_ROW);
    const float room = has_list() ? 1280 - LIST_WIDTH - 120 : 1160;
    const float most = float(std::min(count, PER_ROW));
    const float gap = has_list() ? 10 : GAP;
    // Five chests share the room as (1160 - 80) / 5 = 216 each; three could have 373 and are held
    // to WIDEST.
    float width = std::min(WIDEST, (room - gap * (most - 1)) / most);
    float foot = BOARD_TOP;
    if (has_list()) {
        // The rows are centred as a block between ROWS_TOP and ROWS_BOTTOM. With 7 chests, high is
        // min(190, 255) = 190, the width stays at (730 - 40) / 5 = 138, and the feet stand at 371
        // and 561.
        const float high = std::min(190.f, (ROWS_BOTTOM - ROWS_TOP) / float(rows));
        width = std::min(width, (high - 52) / CHEST_SHAPE); // a label above, the board below
        foot = (ROWS_TOP + ROWS_BOTTOM + high * (2 * float(row) + 2 - float(rows))) / 2 - 14;
    }
    // Counted from the middle of the row: five chests stand at -2 to 2, two at -.5 and .5, so a
    // short last row is centred too.
    const float column = float(index % PER_ROW) - (float(in_row) - 1) / 2;
    return {{60 + room / 2 + column * (width + gap), foot}, width};
}

void LootChestFx::add_boards()
{
    // i is the first chest of each row; all chests of a row share its foot, so one call is enough.
    for (size_t i = 0; i < contents_.size(); i += PER_ROW) {
        const float top = spot(i).foot.y;
        if (has_list())
            sheet_->add<WoodenBoard>().place({50, top, 1280 - LIST_WIDTH - 100, 12});
        else
            sheet_->add<WoodenBoard>().place({60, top, 1160, BOARD});
    }
}

void LootChestFx::add_list()
{
    Panel& panel = sheet_->add<Panel>(cloth_panel(18)).pointer(Pointer::IGNORE);
    panel.place({1280 - LIST_WIDTH - 30, 120, LIST_WIDTH, 540});
    Column& column = panel.add<Column>(6);
    column.add<Label>("開封結果", strong_style(22, TITLE_TEXT));
    list_ = &column.add<ScrollArea>().follows_end().expand_y().add<Column>(4);
}

void LootChestFx::add_aura(size_t index)
{
    const Spot place = spot(index);
    const float side = 1.5f * place.width;
    ChestAura& aura = sheet_->add<ChestAura>(contents_[index].rarity).opacity(0);
    // Puts the middle of the aura at half the chest's height above its foot.
    aura.size({side, side}).position(place.foot - Vec2{side, side + CHEST_SHAPE * place.width} / 2);
    chests_.push_back({.aura = &aura});
}

void LootChestFx::add_chest(size_t index)
{
    const Spot place = spot(index);
    const run::ChestContent& content = contents_[index];
    const Vec2 size{place.width, place.width * CHEST_SHAPE};
    // The picture reaches below the foot by its clear margin, about 14 at a width of 254, so that
    // the drawn chest touches the board instead of floating.
    const Vec2 corner = place.foot - Vec2{size.x / 2, size.y - BELOW_CHEST * size.x};
    Chest& chest = chests_[index];
    chest.picture = &sheet_->add<Picture>(chest_picture(content.rarity, false));
    // With the pivot at the foot, the squash in open_next() leaves the chest standing on the
    // board.
    chest.picture->size(size).position(corner).pivot(BOTTOM_MIDDLE);
    chest.popup = &add_popup(content, place);
    // line stays null in the list layout and for kinds that say all in the popup; open_next()
    // tests for it.
    if (!has_list() && !look_of(content.kind).says_all)
        chest.line = &add_line(content, place);
    // They land one after the other.
    const double at = std::min(.06 * double(index), .4);
    tween(*chest.picture).y(corner.y, .22, BOUNCE_OUT).from(corner.y - 90).delay(at);
    tween(*chest.picture).opacity(1, .08).from(0).delay(at);
}

/// What it held, above the open lid.
Control& LootChestFx::add_popup(const run::ChestContent& content, const Spot& spot)
{
    const KindLook& look = look_of(content.kind);
    const float width = spot.width - 20, high = has_list() ? 36 : 76;
    const float lid = spot.width * (CHEST_SHAPE + .07f);
    Control& popup = sheet_->add<Control>().depth(2);
    // The popup's middle lies lid above the foot: a chest 200 wide has it 189 higher, just over
    // the closed picture's height of 175.
    popup.size({width, high}).position(spot.foot - Vec2{width, 2 * lid + high} / 2);
    TextStyle style = strong_style(has_list() ? 26 : look.icon ? 42 : 54, look.color);
    style.weight = 900;
    style.outline = has_list() ? 5 : 8;
    popup.add<Label>(content.popup, style).align(CENTER).shrink_to(14).fill();
    if (look.icon && !has_list()) {
        const float side = 68;
        // The icon stands on the popup's upper edge and reaches 6 into it.
        popup.add<Picture>(format("assets/abilities/%s.png", look.icon))
            .place(TOP_MIDDLE, {-side / 2, 6 - side, side, side});
    }
    popup.hide();
    return popup;
}

/// What that means, below the board.
Control& LootChestFx::add_line(const run::ChestContent& content, const Spot& spot)
{
    Box box = cloth_panel(8);
    box.border_color = chest_color(content.rarity);
    Panel& plate = sheet_->add<Panel>(std::move(box)).pointer(Pointer::IGNORE);
    // Uses the fixed BOARD_TOP, which holds only for the single row without a list.
    plate.place({spot.foot.x - spot.width / 2, BOARD_TOP + BOARD + 16, spot.width, 76});
    plate.add<Label>(content.line, strong_style(17)).align(CENTER).wrap(Wrap::PHRASES);
    plate.hide();
    return plate;
}

Task<> LootChestFx::run()
{
    co_await wait(.6);
    // A press during the wait moves opened_ to the end, so the loop stops by itself when it wakes,
    // and the closing time starts from there.
    while (opened_ < contents_.size()) {
        const Rarity rarity = contents_[opened_].rarity;
        open_next(true);
        co_await wait(OPEN_GAP[size_t(std::min(rarity, Rarity::LEGEND))]);
    }
    co_await wait(AUTO_CLOSE_SEC);
    close();
}

// Opens the chest at opened_ and moves on; there must be one left. Without animation the final
// state is set at once, which is what a press needs to open many together.
void LootChestFx::open_next(bool animated)
{
    const Chest& chest = chests_[opened_];
    // The increment comes after chest was taken with the same index; from here on opened_ counts
    // this chest as well.
    const run::ChestContent& content = contents_[opened_++];
    if (opened_ == contents_.size()) {
        Label& hint = sheet_->add<Label>("クリックで次へ", strong_style(20, BRIGHT_GOLD));
        hint.align(CENTER).place({440, 668, 400, 30});
        tween(hint).opacity(.35f, .5).then().opacity(1, .5).loop();
    }
    const Color color = chest_color(content.rarity);
    const bool fine = !is_plain_chest(content.rarity);
    // Without a picture of the open chest, the closed one stays.
    if (const Texture open = chest_picture(content.rarity, true))
        chest.picture->texture(open);
    if (chest.line)
        chest.line->show();
    if (list_)
        list_
            ->add<Label>("・" + content.line, strong_style(16, fine ? color.lightened(.25f) : TEXT))
            .wrap(Wrap::PHRASES);
    chest.popup->visible(!content.popup.empty());
    // The final opacity is set even when animated: the tween below reads it back as its goal.
    chest.aura->opacity(fine ? 1 : .6f);
    if (!animated)
        return;
    app().sfx.play("loot_open");
    tween(*chest.picture).scale(1, .25, BACK_OUT).from(Vec2{1.18f, .8f});
    tween(*chest.aura).opacity(chest.aura->opacity(), .15).from(0);
    tween(*chest.popup)
        .y(chest.popup->position().y, .22, BACK_OUT)
        .from(chest.popup->position().y + 60);
    tween(*chest.popup).scale(1, .22, BACK_OUT).from(Vec2{.4f, .4f});
    if (chest.line)
        tween(*chest.line).opacity(1, .2).from(0).delay(.12);
    constexpr int SPARKLES[] = {6, 10, 18, 30};
    sheet_
        ->add<Particles>(
            chest_sparkles(SPARKLES[size_t(std::min(content.rarity, Rarity::LEGEND))], color))
        .position(chest.picture->rect().center())
        .free_when_done();
}

void LootChestFx::on_input(InputEvent& event)
{
    if (!event.is_press())
        return;
    event.take();
    // The press that opens the remaining chests does not close the view; it takes another one, or
    // the timer in run().
    if (opened_ == contents_.size())
        return close();
    while (opened_ < contents_.size())
        open_next(false);
}

void LootChestFx::close()
{
    // The timer and a press can both get here; only the first emits.
    if (!std::exchange(closed_, true))
        finished.emit();
}

} // namespace ui
