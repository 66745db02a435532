/*
 * Opens one shop after another on a RunStand, with a bar of controls laid over it. roll() starts a
 * visit from the choices in the lists; reset() first begins a new run with fresh money, while
 * add_money() carries the present stock over into a new visit. Leaving a shop leads to roll() as
 * well, so the next one opens by itself. The stand has to exist before the lists are filled, and
 * the lists before the first roll, as each step reads what the one before it made.
 */
#include "workshop/shop_test.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "kit/widgets/option_list.h"
#include "run/shop/shop_config.h"
#include "run/shop/shop_scenes.h"
#include "run/shop/shop_visit.h"
#include "ui/app.h"
#include "ui/look/ember_ui.h"
#include "ui/look/text_styles.h"
#include "workshop/run_stand.h"

#include <algorithm>

namespace workshop {

using namespace kit;
using namespace ui;
using run::ShopItem;
using run::ShopKind;

namespace {

constexpr int MONEY = 1000, MORE_MONEY = 500;
constexpr int DEPTH = 90;

/// Onto the first place for a relic, at that place's price.
void put_relic(run::ShopStock& stock, const std::string& relic_id)
{
    // A box place is taken only when the stock has no relic place at all. With neither, the stock
    // stays as it was rolled.
    for (const ShopKind kind : {ShopKind::RELIC, ShopKind::BOX}) {
        const auto place = std::find_if(stock.items.begin(), stock.items.end(),
                                        [kind](const ShopItem& item) { return item.kind == kind; });
        if (place != stock.items.end()) {
            place->id = relic_id;
            return;
        }
    }
}

} // namespace

// The bar comes after the stand because fill_lists() asks the stand for its character. reset()
// comes last, since the roll in it reads the choices of the lists.
void ShopTest::build()
{
    fill();
    every_frame(true);
    stand_ = &add<RunStand>();
    stand_->left.connect(this, &ShopTest::roll);
    build_bar();
    reset();
}

void ShopTest::build_bar()
{
    bar_ = &add<Panel>(EmberUi::plain_panel(8)).place({4, 4, 0, 0}).depth(DEPTH);
    // Keys are heard by what lies in front first.
    hear_early_input(true);
    Column& column = bar_->add<Column>(4);
    const auto add_button = [](Row& row, const char* caption) -> Button& {
        return row.add<Button>(caption, EmberUi::button(ButtonSize::SMALL, 14));
    };
    Row& upper = column.add<Row>(6);
    relic_list_ = &upper.add<OptionList>();
    add_button(upper, "遺物1つ目に置く").pressed.connect(this, &ShopTest::roll);
    type_list_ = &upper.add<OptionList>();
    type_list_->chosen.connect(this, &ShopTest::roll);
    Row& lower = column.add<Row>(6);
    add_button(lower, "品物を再抽選 (R)").name("roll").pressed.connect(this, &ShopTest::roll);
    character_list_ = &lower.add<OptionList>();
    character_list_->chosen.connect(this, [this](int index) { reset(characters_[size_t(index)]); });
    add_button(lower, "所持金 +500").name("more_money").pressed.connect(this, &ShopTest::add_money);
    add_button(lower, "リセット").pressed.connect(this, [this] { reset(); });
    status_ = &column.add<Label>(std::string(), body_style(13));
    fill_lists();
}

// Captions and ids are gathered in step, so that the index of a choice in a list finds its id in
// the vector beside it. Whatever is skipped has to be missing from both, as the charms are here.
void ShopTest::fill_lists()
{
    const battle::CardDatabase& cards = app().data->cards;
    relics_ = {""};
    std::vector<std::string> texts{tr("(遺物はランダム)")};
    for (const battle::RelicDef* relic : cards.relics().all()) {
        if (relic->charm)
            continue;
        relics_.push_back(relic->id);
        texts.push_back(format("【%s】%s", battle::rarity_name(relic->rarity), relic->relic_name));
    }
    relic_list_->options(std::move(texts)).choose(0);

    const auto data = run::RunData::load(app().data);
    types_.clear();
    texts.clear();
    for (const run::ShopType& type : data->shop->types) {
        types_.push_back(type.id);
        texts.push_back(type.name);
    }
    type_list_->options(std::move(texts)).choose(0);

    texts.clear();
    for (const battle::Character* character : cards.characters().all()) {
        characters_.push_back(character->id);
        texts.push_back(character->name.empty() ? character->id : character->name);
    }
    // The list begins with the character that the stand has now: the third of the characters gives
    // choice 2.
    const auto present =
        std::find(characters_.begin(), characters_.end(), stand_->state().character_id);
    character_list_->options(std::move(texts)).choose(int(present - characters_.begin()));
}

/// The file of shops is read again each time, so that it can be changed meanwhile.
void ShopTest::roll()
{
    // A negative choice counts as the first entry, which puts no relic into the shop. Below, an
    // empty list of types gives an empty id instead of an index into nothing.
    const std::string relic = relics_[size_t(std::max(0, relic_list_->choice()))];
    const std::string type =
        types_.empty() ? "" : types_[size_t(std::max(0, type_list_->choice()))];
    ++rolls_;
    // The lambda holds copies, so the visit does not lean on the locals of roll(). The relic is
    // put in after the roll, because it replaces the id of a place that the roll has made, and
    // before stay(), which the visit then waits for.
    stand_->visit(run::RunData::load(app().data), [relic, type](run::RunCore& core) -> run::Flow<> {
        core.seeds.set_node_seed(0); // others each time
        run::ShopVisit shop(core);
        shop.roll(type);
        if (!relic.empty())
            put_relic(core.shop, relic);
        co_await shop.stay();
    });
}

// The money is set once the run has begun and before roll() starts the visit. The count of rolls
// goes on through a reset.
void ShopTest::reset(const std::string& character_id)
{
    stand_->begin_run(character_id);
    stand_->kept().money = MONEY;
    roll();
}

/// The same shop goes on with more money.
void ShopTest::add_money()
{
    // Copied before leave() ends the visit that the stock belongs to. Needs a running visit, as
    // core() is dereferenced; the bar with the button for this shows only while a shop is open.
    const run::ShopStock stock = stand_->core()->shop;
    stand_->leave();
    stand_->kept().money += MORE_MONEY;
    stand_->visit(run::RunData::load(app().data), [stock](run::RunCore& core) -> run::Flow<> {
        // Takes the place of a roll, so the wares stay as they were and rolls_ does not go up.
        core.shop = stock;
        co_await run::ShopVisit(core).stay();
    });
}

// Follows the stand on every frame: the bar is there only while the present moment is an open
// shop, and without a moment it is hidden.
void ShopTest::on_frame(double)
{
    const run::Moment* const now = stand_->now();
    bar_->visible(now && now->as<run::ShopOpen>());
    status_->as_typed(format(tr("抽選 %d回目   所持金 ◎%d(デッキ・遺物は右上のボタンで見られる)"),
                             rolls_, stand_->state().money));
}

void ShopTest::on_early_input(InputEvent& event)
{
    // A hidden bar leaves the key to others, so R cannot roll anew in the middle of something
    // else.
    if (!bar_->visible() || !event.is_key(Key::R))
        return;
    event.take();
    roll();
}

} // namespace workshop
