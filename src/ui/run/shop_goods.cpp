/*
 * Turns a thing for sale into what the player sees of it: controls placed in its spot, and markup
 * for the paper that describes it. `show` empties the spot, lets `show_picture` draw by kind, then
 * adds a stamp over sold goods or a price tag where there is a price to show. `detail` joins the
 * words of `about` with the price and, where it applies, the closing words of `last_line`. `block`
 * decides what stands against a purchase, and `last_line` puts that verdict into words. Nothing is
 * kept between calls but the reference to the run, which has to outlive the object.
 */
#include "ui/run/shop_goods.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "kit/kit.h"
#include "run/rules/relic_gain.h"
#include "run/rules/run_figures.h"
#include "run/shop/shop_logic.h"
#include "ui/card/ability_icon.h"
#include "ui/card/card_cloth.h"
#include "ui/card/card_face.h"
#include "ui/card/card_text.h"
#include "ui/card/prize_text.h"
#include "ui/card/relic_icon.h"
#include "ui/look/chest_picture.h"
#include "ui/look/color_code.h"
#include "ui/look/price_tag.h"
#include "ui/look/text_styles.h"

#include <nlohmann/json.hpp>

namespace ui {

using namespace kit;
using battle::Rarity;
using run::ShopItem;
using run::ShopKind;

namespace {

// Width over height, about .714: a card 150 wide is 210 high.
constexpr float CARD_RATIO = 240.f / 336;
constexpr float LOW = 180; // lower places have their price beside them
constexpr Color STAMP = rgb(0xd8302a), SOLD_TINT{.45f, .45f, .5f};
constexpr Color TERM = rgb(0x7a6a86); // what a keyword means

// The text goes between the tags as it is, so markup inside it stays markup.
std::string paint(const Color& color, const std::string& text)
{
    return format("[color=%s]%s[/color]", color_code(color), text);
}

/// A rarity's colour as it can be read on paper.
std::string paint(Rarity rarity, const std::string& text)
{
    return paint(rarity_tint(rarity).darkened(.38f), text);
}

std::string bold(const std::string& text)
{
    return "[b]" + text + "[/b]";
}

/// "ねずみ 【ブロンズ】カード"
std::string heading(const std::string& name, Rarity rarity, const char* kind)
{
    // `kind` is the key of a whole phrase. It is translated first and the rarity put in
    // afterwards, so a translation can place the rarity where its grammar wants it.
    return bold(name) + "  " +
           paint(rarity, format_named(tr(kind), {{"rarity", battle::rarity_name(rarity)}}));
}

std::string warning_line(const std::string& warning)
{
    // Brings its own line break, and nothing at all without a warning, so callers can append it
    // without asking.
    return warning.empty() ? std::string() : "\n" + paint(rgb(0xc0392b), "⚠ " + warning);
}

// `place` counts from the bottom left, so a negative y lifts the name: -66 puts its top 66 above
// the lower edge. Long names shrink from 16 down to 11.
void show_name(Control& content, const std::string& name, Rarity rarity, const Rect& place)
{
    content.add<Label>(name, strong_style(16, mix(rarity_tint(rarity), WHITE, .5f)))
        .align(CENTER)
        .shrink_to(11)
        .place(BOTTOM_LEFT, place);
}

// Relics and marks share the last word.
const char* stamp_of(ShopKind kind)
{
    return kind == ShopKind::CARD     ? "SOLD OUT"
           : kind == ShopKind::BOX    ? "開封済み"
           : kind == ShopKind::BOUNTY ? "達成"
           : kind == ShopKind::SALE   ? "売却済み"
                                      : "SOLD";
}

} // namespace

// Looked up anew by the type the shop has now, so nothing here goes stale when that changes.
const run::ShopType& ShopGoods::type() const
{
    return run_.data->shop->type_info(run_.shop.type);
}

Texture ShopGoods::box_picture(bool open) const
{
    return chest_picture(type().boxes.art, open);
}

ShopGoods::Block ShopGoods::block(const ShopItem& item, int purse) const
{
    // The order decides which reason is told: a sold thing counts as sold even if it is also too
    // dear, and targets are looked for last. A price equal to the purse can be paid: 50 of 50 goes
    // on to the targets, 51 of 50 is POOR.
    return item.sold                                ? Block::SOLD
           : item.price > purse                     ? Block::POOR
           : run::ShopLogic(run_).has_targets(item) ? Block::NONE
                                                    : Block::NO_TARGET;
}

// ---- On the shelf

void ShopGoods::show(ShopSpot& spot, const ShopItem& item, int purse) const
{
    // Drops what the spot showed before, so showing an item again does not pile up controls.
    Control& content = spot.clear();
    Control& picture = show_picture(content, item, spot.room());
    if (item.sold) {
        // The tint goes to the picture alone; the stamp is added beside it in `content` and keeps
        // its red.
        picture.tint(SOLD_TINT);
        content
            .add<Label>(stamp_of(item.kind),
                        TextStyle{.size = item.kind == ShopKind::BOUNTY ? 34.f : 26.f,
                                  .weight = 900,
                                  .color = STAMP,
                                  .outline = 6,
                                  .outline_color = WHITE})
            .align(CENTER)
            .shrink_to(14)
            .place(MIDDLE, {-75, -24, 150, 48})
            .rotation(-.24f);
        return;
    }
    // No tag here: the poster itself names what is given in return.
    if (item.kind == ShopKind::BOUNTY)
        return;
    // A sale pays the player, so its sum has a plus and is not measured against the purse. For
    // other goods a price of 120 with 100 in the purse turns the tag TOO_DEAR.
    const bool pays = item.kind == ShopKind::SALE;
    PriceTag& tag =
        content.add<PriceTag>(pays ? "+" + price_text(item.pays) : price_text(item.price),
                              !pays && item.price > purse ? TOO_DEAR : BRIGHT_GOLD);
    // In a low place the tag hangs at the right edge, raised by 26 for a mark and by 12 for a
    // relic, since their names run along the bottom. In a full place it stands in the middle of
    // the lower edge.
    if (spot.room().y < LOW)
        tag.place(RIGHT_MIDDLE, {-4,
                                 item.kind == ShopKind::MARK    ? -26.f
                                 : item.kind == ShopKind::RELIC ? -12.f
                                                                : 0,
                                 0, 0})
            .keep(END, CENTER);
    else
        tag.place(BOTTOM_MIDDLE, {0, 0, 0, 0}).keep(CENTER, END);
}

/// Gives what turns grey when it is sold.
Control& ShopGoods::show_picture(Control& content, const ShopItem& item, Vec2 room) const
{
    Control& picture = content.add<Control>();
    picture.fill();
    const bool low = room.y < LOW;
    switch (item.kind) {
    case ShopKind::CARD:
        show_card(picture, item, room);
        break;
    case ShopKind::RELIC:
        // A sold relic or mark leaves the picture empty, so that just the stamp remains; the other
        // kinds stay visible and turn grey.
        if (!item.sold) {
            const battle::RelicDef& relic = *run::RunFigures(run_).find_relic(item.id);
            // A low place keeps 28 for the name under the icon: a height of 90 gives 62, and 72 is
            // the limit. In a full place the icon ends 72 above the bottom, the name starts at 66
            // and the price stands beneath.
            const float side = low ? std::min(room.y - 28, 72.f) : 104;
            picture.add<RelicIcon>(relic, side)
                .pointer(Pointer::IGNORE)
                .place(low ? TOP_LEFT : BOTTOM_MIDDLE,
                       low ? Rect{8, 0, side, side} : Rect{-side / 2, -side - 72, side, side});
            show_name(picture, relic.relic_name, relic.rarity,
                      {0, low ? -26.f : -66.f, room.x, 28});
        }
        break;
    case ShopKind::MARK:
        if (!item.sold)
            show_mark(picture, item, room);
        break;
    case ShopKind::BOX: {
        // A box has no name under it, so in a low place it may use the full height up to 88. In a
        // full place it ends 30 above the bottom, which leaves room for the price.
        const float side = low ? std::min(room.y, 88.f) : 150;
        picture.add<Picture>(box_picture(item.sold))
            .place(low ? LEFT_MIDDLE : BOTTOM_MIDDLE,
                   low ? Rect{0, -side / 2, side, side} : Rect{-side / 2, -side - 30, side, side});
        break;
    }
    case ShopKind::BOUNTY:
        show_poster(picture, item, room);
        break;
    case ShopKind::SALE:
        // Measured from the bottom, the icon reaches from 196 to 124 and the text from 118 to 48,
        // with the tag below.
        picture.add<Picture>("assets/ui/storybook/icons/trade.png")
            .place(BOTTOM_MIDDLE, {-36, -196, 72, 72});
        picture
            .add<Label>(format_named(tr("遺物を{count}つ売る"), {{"count", item.count}}),
                        strong_style(22))
            .align(CENTER)
            .wrap(Wrap::PHRASES)
            .place(BOTTOM_MIDDLE, {-room.x / 2, -118, room.x, 70});
        break;
    }
    return picture;
}

void ShopGoods::show_card(Control& content, const ShopItem& item, Vec2 room) const
{
    const battle::BattleData& data = *run_.data->battle;
    const battle::CardDef& card = *data.cards.get_card(item.id);
    // The largest card that fits both ways: the height left above the price tag, or the height
    // that goes with the width less 8. In a place 200 wide the second limit is 192 / .714, about
    // 269.
    const float height = std::min(room.y - PriceTag::HEIGHT - 4, (room.x - 8) / CARD_RATIO);
    const float width = height * CARD_RATIO;
    Panel& frame = content.add<Panel>(card_tile_box(rarity_tint(card.rarity)));
    frame.pointer(Pointer::IGNORE).place(BOTTOM_MIDDLE, {-width / 2, -height - 28, width, height});
    // The face scales with its tile: .9 at a width of 150, about 1.15 at 192.
    frame.add<CardFace>(card_info(card, item.marks), .9f * width / 150);
}

void ShopGoods::show_mark(Control& content, const ShopItem& item, Vec2 room) const
{
    const battle::AbilityDefs& marks = run_.data->battle->marks;
    const battle::Mark mark = marks.parse(item.id);
    const bool low = room.y < LOW;
    // More is kept free than for a relic because the name sits higher: a place 90 high leaves 36
    // for the icon, and the name begins at 40.
    const float side = low ? std::min(room.y - 54, 72.f) : 104;
    content.add<AbilityIcon>(mark, side)
        .pointer(Pointer::IGNORE)
        .place(low ? TOP_LEFT : BOTTOM_MIDDLE,
               low ? Rect{8, 0, side, side} : Rect{-side / 2, -side - 72, side, side});
    show_name(content, format(tr("印「%s」"), marks.display_name(mark)),
              marks.get_def(mark.id).rarity, {0, low ? -50.f : -66.f, room.x, 28});
}

void ShopGoods::show_poster(Control& content, const ShopItem& item, Vec2 room) const
{
    // No price tag hangs below a poster, so it may take the whole height but for 4.
    const float height = std::min(room.y - 4, (room.x - 8) / CARD_RATIO),
                width = height * CARD_RATIO;
    const Color color = rarity_tint(item.bounty.poster_rarity());
    Box paper;
    // The paper leans towards the colour of the poster's rarity, by 18% in the first tone and 25%
    // in the second.
    paper.fill = {mix(rgb(0xf2dfb4), color, .18f), mix(rgb(0xd2b47c), color, .25f)};
    paper.border = 3;
    paper.border_color = color.darkened(.25f);
    paper.radius = 3;
    paper.margin = {8, 8};
    paper.shadow = {SHADOW, {0, 5}, 8};
    Panel& poster = content.add<Panel>(paper);
    poster.pointer(Pointer::IGNORE).place(MIDDLE, {-width / 2, -height / 2, width, height});
    poster.rotation(-.025f);
    const auto line = [](float size, int weight = 800) {
        return TextStyle{.size = size, .weight = weight, .color = rgb(0x4a2c1c)};
    };
    Column& column = poster.add<Column>(2);
    column.add<Label>("WANTED!", TextStyle{.size = 26, .font = Font::TITLE, .color = rgb(0x8c2a1e)})
        .align(CENTER)
        .shrink_to(14);
    column.add<Label>("求", line(15)).align(CENTER);
    column.add<Label>(item.bounty.text, line(17, 900)).align(CENTER).wrap(Wrap::PHRASES);
    // An empty part that takes the spare height and so pushes the offer to the foot of the poster.
    column.add<Control>().expand_y();
    column.add<Label>("提供", line(15)).align(CENTER);
    column
        .add<Label>(format_named(tr("{rarity}の遺物"),
                                 {{"rarity", battle::rarity_name(item.bounty.reward)}}),
                    line(17, 900))
        .align(CENTER)
        .shrink_to(11);
}

// ---- In words

std::string ShopGoods::detail(const ShopItem& item, int purse, bool chosen) const
{
    std::string text = about(item);
    // A price of 0 is left out.
    if (item.price > 0)
        text += "\n" + bold(price_text(item.price));
    // The closing words come for a chosen thing, or when something stands against buying it. They
    // follow on the same line as the price, if there is one, after two spaces.
    return chosen || block(item, purse) != Block::NONE ? text + "  " + last_line(item, purse)
                                                       : text;
}

std::string ShopGoods::about(const ShopItem& item) const
{
    const battle::BattleData& data = *run_.data->battle;
    switch (item.kind) {
    case ShopKind::CARD:
        return about_card(item);
    case ShopKind::RELIC: {
        const battle::RelicDef& relic = *run::RunFigures(run_).find_relic(item.id);
        return heading(relic.relic_name, relic.rarity, "【{rarity}】遺物") + "\n" +
               relic.display_text(relic.uses) +
               warning_line(run::relic_warning(data, run_.state, item.id));
    }
    case ShopKind::MARK: {
        // The item holds the mark in its text form, which has to be parsed before its name and
        // rarity can be looked up.
        const battle::Mark mark = data.marks.parse(item.id);
        return heading(format(tr("印「%s」"), data.marks.display_name(mark)),
                       data.marks.get_def(mark.id).rarity, "【{rarity}】印") +
               "\n" + describe({run::PrizeKind::MARK, item.id}).text + "\n" +
               format_named(tr("買ったら、デッキのカード1枚に付ける(付けられるカード: {count}枚)"),
                            {{"count", run::ShopLogic(run_).targets(item).size()}});
    }
    case ShopKind::BOX:
        return bold(tr("遺物の箱")) + "\n" + type().boxes.text;
    case ShopKind::BOUNTY:
        return about_bounty(item);
    case ShopKind::SALE:
        return bold(tr("遺物の売却")) + "\n" +
               format_named(
                   tr("持っている遺物を{count}つ選んで売る。キャラの最初の遺物とお守りは売れない。"),
                   {{"count", item.count}}) +
               "\n" + bold("+" + price_text(item.pays));
    }
    return {};
}

std::string ShopGoods::about_card(const ShopItem& item) const
{
    const battle::BattleData& data = *run_.data->battle;
    const battle::CardDef& card = *data.cards.get_card(item.id);
    std::string text = heading(card.card_name, card.rarity, "【{rarity}】カード");
    // A card without effects adds no empty line.
    if (const std::string effects = CardText::effects(card); !effects.empty())
        text += "\n" + effects;
    for (const std::string& keyword : CardText::keywords(card))
        text += "\n" + paint(TERM, keyword);
    // `visible` decides which marks are told. `describe` wants an id and not a mark, so the mark
    // is turned back into text for it.
    for (const battle::Mark& mark : data.marks.visible(data.marks.parse_list(item.marks)))
        text += "\n" +
                paint(data.marks.get_def(mark.id).rarity,
                      format(tr("◆印「%s」"), data.marks.display_name(mark, &card))) +
                " " + describe({run::PrizeKind::MARK, data.marks.text_of(mark)}).text;
    // The warning depends on the state of the run, not on the card alone, and closes the text in
    // red.
    return text + "\n" + tr("買ったら、デッキに入る") +
           warning_line(run::card_warning(data, run_.state, item.id));
}

std::string ShopGoods::about_bounty(const ShopItem& item) const
{
    const Rarity reward = item.bounty.reward;
    std::string text =
        bold(tr("手配書")) + "\n" + format_named(tr("求: {text}"), {{"text", item.bounty.text}}) +
        "\n" +
        paint(reward, format_named(tr("提供: 【{rarity}】の遺物"),
                                   {{"rarity", battle::rarity_name(reward)}})) +
        "\n" +
        tr("条件に合うカードを1枚渡すと、お礼に遺物が1つもらえる。渡したカードはデッキからなくなる。");
    // Above 0 the reward can be swapped for that sum; otherwise the choice is not mentioned.
    if (item.pays > 0)
        text += "\n" + format_named(tr("お礼の遺物が要らなければ ◎{sell} にできる"),
                                    {{"sell", item.pays}});
    // Counted from the run at the time of asking, so the number follows changes in the deck.
    return text + "\n" +
           format_named(tr("(渡せるカード: {count}枚)"),
                        {{"count", run::ShopLogic(run_).targets(item).size()}});
}

std::string ShopGoods::last_line(const ShopItem& item, int purse) const
{
    const auto red = [](const std::string& line) { return paint(rgb(0xc0392b), line); };
    const ShopKind kind = item.kind;
    // Asks `block` again, so the words agree with what a press would meet.
    switch (block(item, purse)) {
    case Block::SOLD:
        return red(tr(kind == ShopKind::BOX      ? "開封済み"
                      : kind == ShopKind::BOUNTY ? "達成済み"
                      : kind == ShopKind::SALE   ? "売却済み"
                                                 : "売り切れ"));
    case Block::POOR:
        // POOR means that the price is above the purse, so the lack is at least 1: a price of 120
        // with 90 in the purse lacks 30.
        return red(
            format_named(tr("お金が足りない(あと ◎{lack})"), {{"lack", item.price - purse}}));
    case Block::NO_TARGET:
        // Kinds other than sale and bounty get the wording for marks.
        return red(tr(kind == ShopKind::SALE     ? "売れる遺物が足りない"
                      : kind == ShopKind::BOUNTY ? "条件に合うカードがデッキにない"
                                                 : "印を付けられるカードがデッキにない"));
    case Block::NONE:
        break;
    }
    // `detail` gets here for a chosen thing only, so the words speak of a second press, the one
    // that ShopView::press answers.
    return paint(rgb(0xb5651d), tr(kind == ShopKind::BOX ? "もう一度クリックで開ける"
                                   : kind == ShopKind::BOUNTY ? "もう一度クリックで渡すカードを選ぶ"
                                   : kind == ShopKind::SALE ? "もう一度クリックで売る遺物を選ぶ"
                                                            : "もう一度クリックで買う"));
}

} // namespace ui
