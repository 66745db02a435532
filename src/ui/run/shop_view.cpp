#include "ui/run/shop_view.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "run/run_figures.h"
#include "run/shop_scenes.h"
#include "ui/app.h"
#include "ui/card/relic_icon.h"
#include "ui/card/card_face.h"
#include "ui/look/ember_ui.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"

#include <nlohmann/json.hpp>

namespace ui {

using namespace kit;
using run::Act;
using run::Pick;
using run::ShopItem;
using run::ShopKind;

Rect ShopView::rect(const char* key) const
{
    const Json& sides = base::get_list(base::get_object(*run_.data->shop, "layout"), key);
    return sides.size() < 4 ? Rect{} : Rect{sides[0], sides[1], sides[2], sides[3]};
}

const run::Option* ShopView::option(Pick pick) const
{
    for (const run::Option& option : moment_.options)
        if (option.pick == pick)
            return &option;
    return nullptr;
}

void ShopView::build()
{
    fill().pointer(Pointer::TAKE);
    add<ColorRect>(rgb(0x2a1d14)).fill();
    const Json& type =
        base::get_object(base::get_object(*run_.data->shop, "types"), run_.shop.type);
    add<Label>(base::get_text(type, "name", "お店"), title_style(44))
        .align(CENTER)
        .shrink_to(20)
        .place(rect("sign"));
    grid_ = &add<Control>();
    grid_->place(rect("grid"));
    status_ = &add<Label>("", strong_style(18)).place(rect("status"));
    reroll_ = &add<Button>("", RaisedButtonStyle::look(RaisedButtonStyle::CHOSEN, TEXT, 16));
    reroll_->name("reroll").place(rect("reroll"));
    reroll_->pressed.connect(this, [this] { answered.emit({.picks = {{0, Act::REROLL}}}); });
    Button& leave = add<Button>("店を出る", RaisedButtonStyle::look(RaisedButtonStyle::BACK));
    leave.name("leave").place(rect("leave"));
    leave.pressed.connect(this, [this] { answered.emit({}); });
    bubble_ = &add<Panel>(EmberUi::bubble()).place(rect("bubble")).add<Label>("", body_style(17));
    bubble_->wrap().name("bubble");
    detail_ = &add<Panel>(EmberUi::bubble());
    detail_->depth(5).hide();
    detail_text_ = &detail_->add<RichText>().style(body_style(15));
    detail_text_->min_width(300);
}

void ShopView::place_spots()
{
    select(nullptr);
    grid_->free_children();
    spots_.clear();
    const std::vector<ShopItem>& items = run_.shop.items;
    const Vec2 cell{grid_->size().x / 4, grid_->size().y / 2};
    const auto has = [&](ShopKind kind) {
        return std::ranges::any_of(items, [&](const ShopItem& item) { return item.kind == kind; });
    };
    const bool halves = has(ShopKind::RELIC) && has(ShopKind::MARK);
    int place = 0, upper = -1, lower = -1;
    for (int i = 0; i < int(items.size()); ++i) {
        const ShopKind kind = items[size_t(i)].kind;
        const bool whole = !halves || kind == ShopKind::CARD || kind == ShopKind::BOUNTY;
        if (!whole && upper < 0)
            upper = lower = place;
        const bool low = !whole && kind == ShopKind::MARK;
        const int at = whole ? place++ : low ? lower++ : upper++;
        if (at >= 8 || (!whole && kind == ShopKind::SALE))
            continue;
        ShopSpot& spot = grid_->add<ShopSpot>(Pick{i});
        spot.name("item" + std::to_string(i));
        const Rect rect{cell.x * float(at % 4), cell.y * (float(at / 4) + (low ? .5f : 0)), cell.x,
                        whole ? cell.y : cell.y / 2};
        spot.place(rect.shrunk(6));
        spot.pressed.connect(this, [this, &spot] { press(spot); });
        spots_.push_back(&spot);
    }
}

Task<run::Answer> ShopView::ask(const run::Moment& now)
{
    moment_ = now;
    if (!grid_)
        co_await next_frame(); // until then it has no parts
    place_spots();
    refresh();
    if (const std::string& line = now.as<run::ShopOpen>()->talk; !line.empty())
        talk(line);
    std::optional<run::Answer> answer = co_await answered;
    co_return std::move(*answer);
}

void ShopView::talk(const std::string& key_or_line)
{
    const Json& lines = base::get_list(base::get_object(*run_.data->shop, "talk"), key_or_line);
    bubble_->text(lines.empty() ? key_or_line : base::as_text(lines[0]));
}

void ShopView::refresh()
{
    const int max_hp = run::RunFigures(run_).max_hp();
    status_->text(format("HP %d / %d    ◎ %d",
                         run_.state.hp_carry > 0 ? run_.state.hp_carry : max_hp, max_hp,
                         run_.state.money));
    for (ShopSpot* spot : spots_)
        fill_spot(*spot);
    reroll_->visible(run_.shop.has_cards());
    reroll_->text(run_.shop.rerolls == 0
                      ? tr("並べ直し済み")
                      : format("%s\n◎%d", tr("カードを並べ直す"), run_.shop.reroll_price));
    const run::Option* again = option({0, Act::REROLL});
    reroll_->enabled(again && again->price <= moment_.purse);
    show_detail();
}

void ShopView::fill_spot(ShopSpot& spot)
{
    const ShopItem& shown = item(spot);
    Control& content = spot.clear();
    const battle::BattleData& data = *run_.data->battle;
    switch (shown.kind) {
    case ShopKind::CARD: {
        const float height = spot.size().y - 38;
        content.add<CardFace>(card_info(*data.cards.get_card(shown.id)), .9f * height / 1.4f / 150)
            .place(TOP_MIDDLE, {-height / 2.8f, 0, height / 1.4f, height});
        break;
    }
    case ShopKind::RELIC:
        if (!shown.sold)
            content.add<RelicIcon>(*data.cards.relics().find(shown.id), 84.f)
                .pointer(Pointer::IGNORE)
                .place(LEFT_MIDDLE, {10, -42, 84, 84});
        break;
    case ShopKind::MARK:
        content
            .add<Label>(format(tr("印「%s」"), data.marks.get_def(data.marks.find(shown.id)).name),
                        strong_style(16))
            .align(CENTER)
            .fill();
        break;
    case ShopKind::BOX:
        content.add<Label>("遺物の箱", strong_style(22)).align(CENTER).fill();
        break;
    case ShopKind::BOUNTY:
        content.add<Label>("WANTED!\n" + shown.text, strong_style(20)).align(CENTER).wrap().fill();
        break;
    default:
        content.add<Label>(format(tr("遺物を%dつ売る"), shown.count), strong_style(22))
            .align(CENTER)
            .fill();
        break;
    }
    if (shown.sold) {
        content.tint(WHITE * .45f);
        spot.clear()
            .add<Label>("SOLD OUT", strong_style(26, rgb(0xd82020)))
            .align(CENTER)
            .fill()
            .rotation(-.24f);
    } else if (shown.kind != ShopKind::BOUNTY) {
        const bool gain = shown.kind == ShopKind::SALE;
        content
            .add<Label>(format(gain ? "+◎%d" : "◎%d", gain ? shown.pays : shown.price),
                        strong_style(18, !gain && shown.price > moment_.purse ? rgb(0xd92620)
                                                                              : BRIGHT_GOLD))
            .align(CENTER)
            .place(BOTTOM_RIGHT, {-90, -30, 80, 30});
    }
}

void ShopView::press(ShopSpot& spot)
{
    if (selected_ != &spot) {
        select(&spot);
        app().sfx.play("card_flip");
        return;
    }
    if (const std::string line = block_line(spot); !line.empty()) {
        const run::Option* found = option(spot.pick());
        if (found && found->price > moment_.purse)
            talk("poor");
        app().sfx.play("card_flip");
        return;
    }
    const Pick pick = spot.pick();
    select(nullptr);
    answered.emit({.picks = {pick}});
}

void ShopView::select(ShopSpot* spot)
{
    if (selected_)
        selected_->selected(false);
    selected_ = spot;
    if (selected_)
        selected_->selected(true);
    if (detail_)
        show_detail();
}

std::string ShopView::block_line(const ShopSpot& spot) const
{
    const ShopItem& shown = item(spot);
    const run::Option* found = option(spot.pick());
    if (shown.sold)
        return tr("売り切れ");
    if (found && found->price > moment_.purse)
        return format(tr("お金が足りない(あと ◎%d)"), found->price - moment_.purse);
    if (!found)
        return tr(shown.kind == ShopKind::SALE ? "売れる遺物が足りない"
                  : shown.kind == ShopKind::MARK ? "印を付けられるカードがデッキにない"
                                                 : "条件に合うカードがデッキにない");
    return {};
}

void ShopView::show_detail()
{
    detail_->visible(selected_ != nullptr);
    if (!selected_)
        return;
    const ShopItem& shown = item(*selected_);
    const battle::BattleData& data = *run_.data->battle;
    std::string text;
    if (shown.kind == ShopKind::CARD)
        text = "[b]" + data.cards.get_card(shown.id)->card_name + "[/b]\n" +
               data.cards.get_card(shown.id)->text;
    else if (shown.kind == ShopKind::RELIC)
        text = "[b]" + data.cards.relics().find(shown.id)->relic_name + "[/b]\n" +
               data.cards.relics().find(shown.id)->text;
    else if (shown.kind == ShopKind::MARK)
        text = data.marks.get_def(data.marks.find(shown.id)).text + "\n" +
               format(tr("(付けられるカード: %d枚)"),
                      run::ShopLogic(*run_.data, run_.state).targets(shown).size());
    const std::string block = block_line(*selected_);
    text += "\n" + (block.empty() ? "[color=#b5651d]" + tr("もう一度クリックで買う") + "[/color]"
                                  : "[color=#c0392b]" + block + "[/color]");
    detail_text_->text(text);
    const Rect spot = selected_->canvas_rect();
    detail_->place(
        {spot.x + spot.w / 2 < 520 ? spot.x + spot.w + 16 : spot.x - 350, spot.y, 330, 0});
}

void ShopView::on_input(InputEvent& event)
{
    if (event.is_press())
        select(nullptr);
}

} // namespace ui
