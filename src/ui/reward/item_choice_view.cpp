/*
 * Lays relics or marks side by side as cards and turns one press into an answer. `ask` builds the
 * cards, lets `bring_out` play the pack or chest over them unless the marks have been seen, and
 * then waits on `answered_`, which the buttons feed. Items, options, cards and flight targets
 * belong together by index, so their order must stay the same throughout. `cards_` is only added
 * to, so one view holds the cards of one question.
 */
#include "ui/reward/item_choice_view.h"

#include "base/format.h"
#include "battle/data/mark_rolls.h"
#include "battle/data/rarity.h"
#include "i18n/i18n.h"
#include "run/rewards/card_pack.h"
#include "run/rewards/reward_scenes.h"
#include "run/rules/relic_gain.h"
#include "ui/app.h"
#include "ui/card/ability_icon.h"
#include "ui/card/card_text.h"
#include "ui/card/prize_text.h"
#include "ui/card/relic_icon.h"
#include "ui/fx/rarity_fx.h"
#include "ui/look/cloth_panel.h"
#include "ui/look/ember_ui.h"
#include "ui/look/night_rays.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"

namespace ui {

using namespace kit;

namespace {

constexpr float ICON = 100, CARD_WIDTH = 270, CARD_HEIGHT = 372, GAP = 22;
// Four cards fit, since 4 * 270 + 3 * 22 = 1146; a fifth would need 1438.
constexpr Rect CARDS{40, 168, 1200, CARD_HEIGHT};
/// Where something will lie; what, its colour does not tell.
const Box OUTLINE{.border = 2, .border_color = SECOND_TEXT.with_alpha(.4f), .radius = 10};

run::Answer picked(const run::Pick& pick)
{
    run::Answer answer;
    answer.picks.push_back(pick);
    return answer;
}

} // namespace

Task<run::Answer> ItemChoiceView::ask(const run::Moment& now)
{
    const auto* relics = now.as<run::RelicChoice>();
    const auto* marks = now.as<run::MarkChoice>();
    const std::string pack_id = relics ? relics->pack_id : marks->pack_id;
    const run::PackInfo pack = run_.data->packs->pack_info(pack_id, run_.state.class_id);
    std::vector<PackItem> items;
    if (relics)
        for (const std::string& id : relics->relics)
            items.push_back({.relic = run_.data->battle->cards.relics().find(id)});
    else
        for (const std::string& id : marks->marks)
            items.push_back({.mark = run_.data->battle->marks.find(id)});

    Sheet& sheet = add<Sheet>();
    sheet.add<NightRays>(Vec2{640, 390});
    // An empty pack id means the relics come without a pack, which also picks the chests in
    // `bring_out`.
    const std::string title = !pack_id.empty() ? tr(pack.name) : tr("報酬: 遺物");
    sheet.add<Label>(title, title_style(34)).align(CENTER).place({140, 70, 1000, 44});
    const bool forced = relics && relics->forced;
    sheet
        .add<Label>(items.empty()
                        ? (relics ? "もらえるアイテムがありません" : "付けられるスキルがありません")
                    : marks
                        ? "スキルを1つ選んでください。選んだあと、付けるデッキのカードを選びます"
                    : forced ? "1つが決まりました"
                             : "1つ選んでください",
                    strong_style(18, SECOND_TEXT))
        .align(CENTER)
        .place({140, 116, 1000, 30});

    // Same gap, alignment and place as the row of cards after it, so each outline lies just where
    // its card will appear.
    outlines_ = &sheet.add<Row>(GAP).align(CENTER).place(CARDS);
    for (size_t i = 0; i < items.size(); ++i)
        outlines_->add<Panel>(OUTLINE).min_size({CARD_WIDTH, 0}).pointer(Pointer::IGNORE);
    Row& row = sheet.add<Row>(GAP).align(CENTER).place(CARDS);
    for (size_t i = 0; i < items.size(); ++i)
        cards_.push_back(
            add_card(row, items[i], forced ? "受け取る" : "これにする", now.options[i].pick));
    // With nothing to take, this button is the only way to end the wait, so it is there even if
    // declining is not allowed.
    if (items.empty() || now.may_decline) {
        decline_ = &sheet.add<Button>(items.empty() ? "次へ" : "スキルを受け取らない",
                                      RaisedButtonStyle::look(RaisedButtonStyle::QUIET));
        decline_->name("none").place({490, 600, 300, 48});
        decline_->pressed.connect(this, [this] { answered_.emit({}); });
    }
    if (!items.empty() && !(marks && marks->seen))
        co_await bring_out(pack_id, items);
    else
        outlines_->hide();
    // Counts the choices, the refusal as one: a lone item that must be taken needs no such guard,
    // while one item with a refusal makes 2.
    if (items.size() + now.may_decline > 1)
        tree().ignore_stray_presses(); // of whoever has hurried what came out of the pack
    std::optional<run::Answer> answer = co_await answered_;
    const PackItem* taken =
        answer && !answer->picks.empty() ? &items[size_t(answer->picks[0].index)] : nullptr;
    // A mark goes on to the choice of a card, and a relic with an action on acquiring may do so
    // too; for these the sheet fades first. Other relics and a refusal return at once.
    if (taken && (!taken->relic || !taken->relic->on_acquire.action.empty()))
        co_await tween(sheet).opacity(0, .3); // a second click would choose a card of the deck
    co_return answer.value_or(run::Answer());
}

// Returns the three parts that `bring_out` needs: the panel and its content fade in at different
// moments, and the icon is what the flying item aims at.
ItemChoiceView::Card ItemChoiceView::add_card(Row& row, const PackItem& item,
                                              const std::string& caption, const run::Pick& pick)
{
    const battle::BattleData& data = *run_.data->battle;
    const Color light = rarity_tint(item.rarity());
    const std::string warning =
        item.relic ? run::relic_warning(data, run_.state, item.relic->id) : std::string();
    Panel& panel = row.add<Panel>(raised_cloth(16, warning.empty() ? light : rgb(0xff8c59)));
    panel.min_size({CARD_WIDTH, CARD_HEIGHT});
    Column& column = panel.add<Column>(8);
    Control& icon = item.relic ? static_cast<Control&>(column.add<RelicIcon>(*item.relic, ICON))
                               : column.add<AbilityIcon>(data.marks.usual(item.mark), ICON);
    icon.min_size({ICON, ICON}).pointer(Pointer::IGNORE).shrink_x();
    const battle::MarkDef* mark = item.relic ? nullptr : &data.marks.get_def(item.mark);
    column
        .add<Label>(mark ? mark->name : item.relic->relic_name,
                    strong_style(21, light.lightened(.4f)))
        .align(CENTER)
        .shrink_to(14);
    column.add<Label>(battle::rarity_name(item.rarity()), strong_style(13, light)).align(CENTER);
    RichText& text =
        column.add<RichText>(CardText::rich(mark ? describe({run::PrizeKind::MARK, mark->id}).text
                                                 : item.relic->display_text(item.relic->uses)));
    text.style(body_style(mark ? 15 : 16)).wrap(Wrap::PHRASES).align(CENTER);
    text.min_width(CARD_WIDTH - 32).expand_y();
    if (mark) {
        const auto deck = run::marked_deck(data, run_.state);
        const int fitting = int(battle::deck_targets(data.marks, deck, item.mark).size());
        column
            .add<Label>(format(tr("付けられるカード: %d枚"), fitting),
                        strong_style(14, SECOND_TEXT))
            .align(CENTER);
    }
    if (!warning.empty())
        column.add<Label>("⚠ " + warning, strong_style(13, rgb(0xff8c59)))
            .wrap(Wrap::ANYWHERE)
            .align(CENTER);
    Button& take = column.add<Button>(caption, RaisedButtonStyle::look(RaisedButtonStyle::CHOSEN));
    // `cards_` grows only after this returns, so its size is this card's index: take0, take1 and
    // so on.
    take.name("take" + std::to_string(cards_.size())).min_size({CARD_WIDTH - 60, 46}).shrink_x();
    take.pressed.connect(this, [this, pick] { answered_.emit(picked(pick)); });
    return {&panel, &column, &icon};
}

Task<> ItemChoiceView::bring_out(std::string pack_id, std::vector<PackItem> items)
{
    // Made transparent, not hidden, so that they keep their places in the layout and can be
    // measured.
    for (const Card& card : cards_) {
        card.panel->opacity(0);
        card.content->opacity(0);
    }
    if (decline_)
        decline_->opacity(0);
    // The cards are new, and their centres are read right away as the goals of the flight.
    layout_now();
    std::vector<Vec2> targets;
    for (const Card& card : cards_)
        targets.push_back(card.icon->canvas_center());
    // The icons share one size, so the first stands for the rest; there must be at least one item.
    const float land_size = cards_[0].icon->canvas_rect().w;
    const run::PackInfo pack = run_.data->packs->pack_info(pack_id, run_.state.class_id);
    // Only the branch taken is evaluated, so `targets` is moved from just once.
    SpecialPackOpenView& show =
        pack_id.empty() ? add<RelicChestOpenView>(items, std::move(targets), land_size)
                        : add<SpecialPackOpenView>(pack, items, std::move(targets), land_size);
    // First the empty panels appear together, then each one's content when its own item lands.
    show.flown_out.connect(this, [this] {
        tween(*outlines_).opacity(0, .3);
        for (const Card& card : cards_)
            tween(*card.panel).opacity(1, .18);
    });
    show.landed.connect(this, [this, &show, items](int index) {
        Control& panel = *cards_[size_t(index)].panel;
        const battle::Rarity rarity = items[size_t(index)].rarity();
        tween(*cards_[size_t(index)].content).opacity(1, .18);
        if (!RarityFx::has_fx(rarity))
            return;
        // The burst lies in the show, so the panel's centre is turned from canvas into the show's
        // coordinates.
        RarityFx::burst(FxLayer(show, 1), show.from_canvas(panel.canvas_center()), rarity);
        app().sfx.play(rarity >= battle::Rarity::LEGEND ? "pack_glint_up" : "pack_glint");
    });
    co_await show.finished;
    outlines_->hide();
    if (decline_)
        tween(*decline_).opacity(1, .2);
}

} // namespace ui
