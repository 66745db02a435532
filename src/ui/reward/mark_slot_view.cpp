/*
 * Spins a slot machine to a mark that the moment has already settled, then offers what can be done
 * with it. `ask` can be called again after a reroll or a look at the deck, so the view keeps state
 * between calls: `risen_` lets the machine come up only once, and `shown_` is the mark now on the
 * reels, which spares the spin if it comes again. The result panel is filled anew by each call,
 * and its buttons answer through `answered_`.
 */
#include "ui/reward/mark_slot_view.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "run/rewards/mark_slot.h"
#include "run/rewards/reward_scenes.h"
#include "run/rules/relic_gain.h"
#include "ui/app.h"
#include "ui/card/ability_icon.h"
#include "ui/card/prize_text.h"
#include "ui/fx/rarity_fx.h"
#include "ui/look/cloth_panel.h"
#include "ui/look/night_rays.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"

#include <algorithm>

namespace ui {

using namespace kit;
using battle::MarkId;
using battle::Rarity;

namespace {

constexpr float PANEL_WIDTH = 400, TEXT_HEIGHT = 96, GAP = 40, MACHINE_Y = 172;
constexpr float TITLE_Y = 56; // below the run's bar
// Centres machine, gap and panel together. If the machine were 600 wide, 120 would be left on both
// sides and the panel would start at 760.
constexpr float LEFT = (1280 - SlotMachine::SIZE.x - GAP - PANEL_WIDTH) / 2;
constexpr float PANEL_X = LEFT + SlotMachine::SIZE.x + GAP;
constexpr Vec2 MACHINE_CENTER{LEFT + SlotMachine::SIZE.x / 2, MACHINE_Y + SlotMachine::SIZE.y / 2};

} // namespace

void MarkSlotView::build()
{
    fill().pointer(Pointer::TAKE);
    sheet_ = &add<Sheet>();
    ground_ = &sheet_->add<NightRays>(MACHINE_CENTER);
    ground_->light(rgb(0xe0605a), .3f, .6);
    machine_ = &sheet_->add<SlotMachine>();
    machine_->place({LEFT, MACHINE_Y, SlotMachine::SIZE.x, SlotMachine::SIZE.y}).name("machine");
    title_ = &sheet_->add<Label>("", TextStyle{.size = 40,
                                               .font = Font::TITLE,
                                               .color = Color{1, .86f, .2f},
                                               .outline = 14,
                                               .outline_color = Color{.55f, 0, .25f}});
    title_->align(CENTER).place({0, TITLE_Y, 1280, 116});
    result_ = &sheet_->add<Panel>(raised_cloth(16, GOLD));
    result_->min_width(PANEL_WIDTH).place({PANEL_X, MACHINE_Y + 16, PANEL_WIDTH, 0}).hide();
}

Task<run::Answer> MarkSlotView::ask(const run::Moment& now)
{
    while (!sheet_)
        co_await next_frame(); // until then it has no parts
    // `slot` points into this copy, which lives in the coroutine through all the waits below.
    const run::Moment moment = now;
    const run::SlotRolled& slot = *moment.as<run::SlotRolled>();
    const run::MarkSlot rules(*run_.data->battle, *run_.data->packs);
    const MarkId mark = run_.data->battle->marks.parse(slot.mark).id;
    if (!risen_) {
        const run::PackConfig::MarkSlot& config = run_.data->packs->mark_slot;
        title_->text(slot.strong ? config.strong_title : config.title);
        machine_->show_idle(rules.pool(run::marked_deck(*run_.data->battle, run_.state)));
        co_await rise();
    }
    if (mark != shown_) // the same one is still there after a look at the deck
        co_await spin(mark);
    show_result(moment, mark);
    std::optional<run::Answer> answer = co_await answered_;
    // Forgetting the mark makes the next call spin even if the new roll gives the same one. The
    // panel stays up until `spin` hides it.
    if (!answer->picks.empty() && answer->picks[0].act == run::Act::REROLL)
        shown_ = MarkId::NONE;
    else if (!answer->picks.empty())
        co_await tween(*result_).opacity(0, .3); // a second click would choose a card of the deck
    co_return std::move(*answer);
}

Task<> MarkSlotView::rise()
{
    // Set before the first wait, so a call that comes meanwhile does not start the rise again.
    risen_ = true;
    app().sfx.play("pack_omen_rainbow");
    machine_->position({LEFT, 740});
    co_await tween(*title_).y(TITLE_Y, .45, BOUNCE_OUT).from(-240);
    tween(*title_).scale(1.15f, .08).then().scale(1, .16);
    co_await tween(*machine_).y(MACHINE_Y, .5, BACK_OUT);
    app().sfx.play("place");
    intro_finished.emit();
    co_await wait(.2);
}

Task<> MarkSlotView::spin(MarkId mark)
{
    result_->hide();
    const run::MarkSlot rules(*run_.data->battle, *run_.data->packs);
    const Rarity rarity = run_.data->battle->marks.get_def(mark).rarity;
    base::Random& random = base::cosmetic_random();
    // The style changes only how the reels get there, not the mark. A legend stays plain with the
    // chance `legend_plain`, and the rest is halved: at .4 that gives 40% plain and 30% for each
    // of the others.
    SlotMachine::Style style = SlotMachine::PLAIN;
    if (rarity == Rarity::LEGEND && random.real() >= run_.data->packs->mark_slot.legend_plain)
        style = random.chance(50) ? SlotMachine::EARLY_LAMP : SlotMachine::RESPIN;
    const SlotMachine::Marks pool = rules.pool(run::marked_deck(*run_.data->battle, run_.state));
    // Back to the dim red of the start, since an earlier spin may have left the light in its
    // rarity's colour.
    ground_->light(rgb(0xe0605a), .3f, .3);
    co_await machine_->play_jackpot(pool, mark, style);
    ground_->light(rarity_tint(rarity), .7f, .3);
    if (RarityFx::has_fx(rarity)) {
        RarityFx::burst(FxLayer(*sheet_, 1), MACHINE_CENTER, rarity, 1.2f);
        app().sfx.play("pack_glint_up");
    }
    // Only now, when the reels have stopped, does the mark count as shown.
    shown_ = mark;
}

void MarkSlotView::show_result(const run::Moment& now, MarkId mark)
{
    const battle::BattleData& data = *run_.data->battle;
    const battle::MarkDef& def = data.marks.get_def(mark);
    const Color color = rarity_tint(def.rarity);
    result_->free_children();
    result_->edit([&](Box& box) { box.border_color = color; });
    Column& column = result_->add<Column>(10);
    column.add<AbilityIcon>(data.marks.usual(mark), 80).shrink_x();
    column
        .add<Label>(format(tr("%s「%s」"), battle::rarity_name(def.rarity), def.name),
                    strong_style(26, color))
        .align(CENTER)
        .shrink_to(16);
    // The buttons below keep their places from one mark to the next.
    column.add<ScrollArea>()
        .min_height(TEXT_HEIGHT)
        .add<Label>(describe({run::PrizeKind::MARK, def.id}).text, body_style(16))
        .align(CENTER)
        .wrap(Wrap::PHRASES);
    const auto cards =
        battle::deck_targets(data.marks, run::marked_deck(data, run_.state), mark).size();
    column
        .add<Label>(format(tr("付けられるカード: %d枚"), cards),
                    body_style(14, Color{.8f, .86f, .95f}))
        .align(CENTER);

    // The answer is captured by copy, because the handler runs long after the loop's own is gone.
    const auto add_button = [&](const std::string& caption, const Color& fill, const char* name,
                                run::Answer answer) -> Button& {
        Button& button = column.add<Button>(caption, RaisedButtonStyle::look(fill));
        button.min_height(48).name(name);
        button.relook([](ButtonLook& look) { look.icon_for = nullptr; });
        button.pressed.connect(this, [this, answer] { answered_.emit(answer); });
        return button;
    };
    for (const run::Option& option : now.options) {
        run::Answer answer;
        answer.picks.push_back(option.pick);
        // A reroll is offered with its price and stays disabled if the money falls short; a price
        // equal to the money is still allowed. Every other option is taken as putting the mark on
        // a card.
        if (option.pick.act == run::Act::REROLL)
            add_button(format(tr("リロール ◎%d"), option.price), RaisedButtonStyle::QUIET, "reroll",
                       answer)
                .enabled(option.price <= run_.state.money);
        else
            add_button("カードに付ける", RaisedButtonStyle::CHOSEN, "take", answer);
    }
    column
        .add<Label>(format(tr("所持金 ◎%d"), run_.state.money),
                    strong_style(17, Color{1, .89f, .48f}))
        .align(CENTER);
    // Leaving is possible whatever the options are: an answer without picks.
    add_button("受け取らない", RaisedButtonStyle::BACK, "skip", {});
    tree().ignore_stray_presses(); // of whoever has hurried the reels
    result_->show();
    // Opacity restarts from 0 here, which also brings the panel back after `ask` has faded it out
    // for the deck.
    tween(*result_).opacity(1, .2).from(0);
}

} // namespace ui
