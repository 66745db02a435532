/*
 * Lets the player choose one of several closed chests, then shows what was in each of them. The
 * two halves are separate calls of ask on the same view: close builds the sheet, title, hint and
 * chests and returns the pick, and open goes on with those same controls, so it cannot come first.
 * open starts with the chosen chest, reveals the others after it, and hides the view once the
 * player moves on.
 */
#include "ui/reward/treasure_view.h"

#include "base/format.h"
#include "battle/data/rarity.h"
#include "i18n/i18n.h"
#include "ui/app.h"
#include "ui/card/card_face.h"
#include "ui/card/card_text.h"
#include "ui/card/relic_icon.h"
#include "ui/fx/light_shaft.h"
#include "ui/fx/rarity_fx.h"
#include "ui/look/chest_picture.h"
#include "ui/look/cloth_panel.h"
#include "ui/look/night_rays.h"
#include "ui/look/text_styles.h"
#include "ui/reward/way_on.h"

namespace ui {

using namespace kit;

namespace {

constexpr Vec2 CHEST{230, 230};
constexpr Vec2 TILE{240, 372}, CARD{200, 280};
constexpr float GAP = 44, MIDDLE_Y = 350, TILE_Y = 178, TEXT_GAP = 10;
/// Under a card stands all it does, as wide as the chests leave room for.
constexpr Vec2 CARD_ROOM{CHEST.x + GAP - 8, 388};

// Used both for measuring in card_height and for the label in add_content, so the text measured is
// the text shown.
std::string card_words(const battle::CardDef& card)
{
    return format("[%s] %s", battle::rarity_name(card.rarity), CardText::in_short(card));
}

} // namespace

Task<run::Answer> TreasureView::ask(const run::Moment& now)
{
    if (const auto* closed = now.as<run::ChestsClosed>())
        return close(closed->count);
    // Whatever is not ChestsClosed has to be ChestsOpened, as the result is not checked.
    return open(*now.as<run::ChestsOpened>());
}

Task<run::Answer> TreasureView::close(int count)
{
    sheet_ = &add<Sheet>();
    ground_ = &sheet_->add<NightRays>(Vec2{640, MIDDLE_Y});
    ground_->light({1, .78f, .3f}, .5f, .6);
    title_ = &sheet_->add<Label>("宝箱を1つ選んでください", title_style(36));
    title_->align(CENTER).place({140, 76, 1000, 50});
    hint_ = &sheet_->add<Label>("どれか1つにゲームチェンジャーが入っています",
                                strong_style(18, SECOND_TEXT));
    hint_->align(CENTER).place({140, 128, 1000, 30});

    Signal<int> chosen;
    // Each chest takes 230 + 44, less the last gap: three make a row of 778 that starts at x 251.
    const float row = float(count) * (CHEST.x + GAP) - GAP;
    for (int i = 0; i < count; ++i) {
        Button& chest = sheet_->add<Button>("", ButtonLook::bare());
        const Vec2 at{(1280 - row) / 2 + float(i) * (CHEST.x + GAP), MIDDLE_Y - CHEST.y / 2};
        chest.place({at.x, at.y, CHEST.x, CHEST.y}).cursor(Cursor::HAND);
        // Turning on the middle of the foot keeps the chest on its ground when it stretches under
        // the pointer.
        chest.name("chest" + std::to_string(i)).pivot(BOTTOM_MIDDLE);
        chest.add<Picture>(chest_picture("gold", false)).fill();
        chest.pointer_entered.connect(this, [&chest] {
            if (chest.enabled())
                tween(chest).scale({1.05f, 1.08f}, .1, BACK_OUT);
        });
        chest.pointer_left.connect(this, [&chest] { tween(chest).scale(1, .1); });
        chest.pressed.connect(this, [&chosen, i] { chosen.emit(i); });
        tween(chest).y(at.y, .45, BOUNCE_OUT).from(-CHEST.y).delay(.12 * i);
        chests_.push_back(&chest);
    }
    const std::optional<int> chest = co_await chosen;
    // The handlers refer to the local signal, which ends with this coroutine, so no press may
    // reach them afterwards.
    for (Button* each : chests_)
        each->enabled(false);
    run::Answer answer;
    // If the wait ends without a value, the first chest counts as chosen.
    answer.picks.push_back({chest.value_or(0)});
    co_return answer;
}

// Takes its argument by value, so that the items outlive the moment they came from through all the
// waits. They must be in the order of the chests, as one index serves both.
Task<run::Answer> TreasureView::open(run::ChestsOpened opened)
{
    const size_t chosen = size_t(opened.chosen);
    // Needed before the first chest opens, because add_content sizes the cards by it.
    card_height_ = card_height(opened.items);
    co_await open_chest(chosen, opened.items[chosen], true);
    title_->text("宝箱を開けた!");
    hint_->text(format(tr("%d番目の宝箱を開けました"), opened.chosen + 1));
    for (size_t i = 0; i < opened.items.size(); ++i)
        if (i != chosen)
            co_await open_chest(i, opened.items[i], false);
    sheet_->add<Label>(opened.summary, strong_style(19))
        .wrap(Wrap::ANYWHERE)
        .align(CENTER)
        .place({200, 562, 880, 60});
    tree().ignore_stray_presses(); // of whoever could not wait for the last chest
    co_await way_on(*sheet_, opened.way_on, {490, 630, 300, 52});
    hide();
    co_return run::Answer();
}

Task<> TreasureView::open_chest(size_t index, run::TreasureChest::Item item, bool chosen)
{
    Button& chest = *chests_[index];
    if (chosen) {
        for (Button* other : chests_)
            if (other != &chest)
                tween(*other).tint({.45f, .45f, .55f}, .25);
        ground_->light(rarity_tint(item.rarity), .7f, .8);
        co_await strain_chest(chest, {CHEST.x / 2, CHEST.y * .38f}, item.rarity);
    } else {
        // The others only tremble briefly, each swing smaller than the one before: .08, then .067,
        // down to .013, in about .3 s altogether.
        Tween tremble = tween(chest);
        for (int i = 0; i < 6; ++i)
            tremble.rotation((i % 2 ? -.08f : .08f) * (1 - float(i) / 6), .045).then();
        co_await tremble.rotation(0, .04);
    }
    app().sfx.play("chest_open");
    // The closed picture has to go before the open one takes its place.
    chest.free_children();
    chest.add<Picture>(chest_picture("gold", true)).fill();
    const Vec2 center{chest.position().x + CHEST.x / 2, MIDDLE_Y};
    // The content hangs on the sheet and not on the chest, so it stays while the chest fades out.
    Control& content = add_content(item, center.x);
    tween(chest).opacity(0, .3);
    tween(content).opacity(1, .15).from(0).scale(1, .3, BACK_OUT).from(Vec2{.4f, .4f});
    if (chosen) {
        RarityFx::burst(FxLayer(*sheet_, 1), center, item.rarity, 1.2f, &content);
        app().sfx.play("draw_" + std::string(battle::name_of(item.rarity)));
        ground_->light(rarity_tint(item.rarity), .8f, .3);
    } else
        tween(static_cast<Control&>(*content.find("picture"))).tint({.55f, .55f, .62f}, .3);
    co_await wait(chosen ? .7 : .3);
}

/// All cards are equally large, so that the longest of their texts fits below.
float TreasureView::card_height(const std::vector<run::TreasureChest::Item>& items) const
{
    float longest = 0;
    for (const run::TreasureChest::Item& item : items)
        if (item.kind == run::TreasureChest::Kind::CARD) {
            // Width, style and wrapping have to match the label in add_content, or the height
            // reserved here would not fit the text.
            const TextLayout words(card_words(*run_.data->battle->cards.get_card(item.id)),
                                   body_style(14), {.width = CARD_ROOM.x, .wrap = Wrap::PHRASES});
            longest = std::max(longest, words.size().y);
        }
    // With a longest text of 120 the cards become 388 - 10 - 120 = 258 high; up to 98 they keep
    // their full 280, as they do when there is no card at all.
    return std::min(CARD.y, CARD_ROOM.y - TEXT_GAP - longest);
}

// Each branch must name one child "picture", since open_chest looks it up without a check to dim
// it in the chests not chosen.
Control& TreasureView::add_content(const run::TreasureChest::Item& item, float middle)
{
    const battle::CardDatabase& cards = run_.data->battle->cards;
    const Color light = rarity_tint(item.rarity);
    Control& content = sheet_->add<Control>();
    if (item.kind == run::TreasureChest::Kind::CARD) {
        const battle::CardDef& card = *cards.get_card(item.id);
        // Reaches from 172 to 560, just above the summary at 562. With a width of 266 and chests
        // 274 apart, neighbours keep 8 between them.
        content.place({middle - CARD_ROOM.x / 2, TILE_Y - 6, CARD_ROOM.x, CARD_ROOM.y});
        Column& column = content.add<Column>(TEXT_GAP).fill();
        // Width and height shrink by the same factor: a height of 258 makes the card about 184
        // wide.
        column.add<CardFace>(card_info(card))
            .min_size(CARD * (card_height_ / CARD.y))
            .shrink_x()
            .name("picture");
        column.add<Label>()
            .as_typed(card_words(card))
            .style(body_style(14))
            .wrap(Wrap::PHRASES)
            .align(CENTER);
        return content;
    }
    content.place({middle - TILE.x / 2, TILE_Y, TILE.x, TILE.y});
    // Everything that is not a card is looked up as a relic, and its id has to be known there.
    const battle::RelicDef& relic = *cards.relics().find(item.id);
    Column& column = content.add<Panel>(raised_cloth(14, light)).fill().add<Column>(8);
    column.add<RelicIcon>(relic, 96.f).pointer(Pointer::IGNORE).shrink_x().name("picture");
    column.add<Label>(relic.relic_name, strong_style(18, light.lightened(.4f)))
        .align(CENTER)
        .shrink_to(14);
    column.add<Label>(battle::rarity_name(relic.rarity), strong_style(13, light)).align(CENTER);
    column.add<RichText>(CardText::rich(relic.display_text(relic.uses)))
        .style(body_style(14))
        .wrap(Wrap::PHRASES)
        .align(CENTER)
        .min_width(TILE.x - 28);
    return content;
}

} // namespace ui
