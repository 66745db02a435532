/*
 * Shows the reward screens by asking their views the same kind of questions a run would ask.
 * moment() wraps a scene together with its numbered options, and shows() turns a function
 * returning such moments into a page function. That page holds a Stop, which owns a small run,
 * adds the view and asks it one moment after the other. To get past the first moment, a timer
 * presses a named button. The battle result, jackpot and chest effects need no run and are added
 * directly.
 */
#include "base/format.h"
#include "samples/samples.h"
#include "ui/app.h"
#include "ui/battle/ends/jackpot_view.h"
#include "ui/battle/ends/loot_chest_fx.h"
#include "ui/battle/ends/result_view.h"
#include "ui/reward/cooking_view.h"
#include "ui/reward/item_choice_view.h"
#include "ui/reward/pack_open_view.h"
#include "ui/reward/reward_row_view.h"
#include "ui/reward/treasure_view.h"
#include "ui/reward/way_choice_view.h"

using namespace kit;
using namespace ui;
using run::Moment;

namespace {

Moment moment(run::Scene scene, int options, int most = 1)
{
    Moment moment{.scene = std::move(scene), .most = most, .may_decline = true};
    // Relic choices are the one scene here that cannot be declined. The scene has already been
    // moved into the moment, so the check has to look there and not at the parameter.
    if (moment.as<run::RelicChoice>())
        moment.may_decline = false;
    // Option i simply picks i: three options carry the picks 0, 1 and 2. With 0 options the moment
    // only shows something and offers no choice.
    for (int i = 0; i < options; ++i)
        moment.options.push_back({.pick = {i}});
    return moment;
}

/// A view of a run that stands at these moments, one after the other. `pressed` is what leads from
/// each to the next.
template <class View> class Stop : public Control {
public:
    Stop(std::vector<Moment> moments, std::string pressed = {}, double after_seconds = 5)
        : moments_(std::move(moments)), pressed_(std::move(pressed)), seconds_(after_seconds)
    {
        fill();
        // The state is created whole from a hero and seven cards, so money and health are set
        // afterwards; done earlier, they would be overwritten.
        core_.data = run::RunData::load(app().data);
        core_.state = run::RunState::create(
            app().data->cards, "ch_0001",
            {"c_0001", "c_0002", "c_0003", "c_1001", "c_1003", "c_2001", "c_2002"});
        core_.state.money = 118;
        core_.state.hp_carry = 24;
    }

protected:
    void build() override
    {
        // The coroutine runs up to its first wait, so the view exists and the first moment has
        // been asked before the timer is set.
        start(play());
        if (!pressed_.empty())
            after(seconds_, [this] {
                // The node is searched for only when the timer fires, since the buttons belong to
                // whatever the view shows by then. If none has this name nothing happens; if one
                // does, it must be a Button, as the cast is not checked.
                if (Node* found = find(pressed_))
                    static_cast<Button*>(found)->press();
            });
    }

private:
    Task<> play()
    {
        // The view works on core_, so the run lives in this control next to it.
        View& view = add<View>(core_);
        // The next moment is asked only once the view has answered the current one. The loop runs
        // over the member, because a list local to the caller would be gone while the coroutine
        // waits.
        for (const Moment& each : moments_)
            co_await view.ask(each);
    }

    run::RunCore core_;
    std::vector<Moment> moments_;
    std::string pressed_;
    double seconds_;
};

run::PackOpen pack(const char* id, std::vector<run::DeckEntry> cards, run::PackOmen omen = {})
{
    // The size is read before the cards are moved into the result, so that there is one empty
    // warning for each card.
    const size_t count = cards.size();
    return {.pack_id = id,
            .omen = omen,
            .cards = std::move(cards),
            .warnings = std::vector<std::string>(count)};
}

/// The first card of each of these rarities that the first hero may get.
std::vector<run::DeckEntry> cards(std::initializer_list<battle::Rarity> rarities)
{
    // Keeps the order of the rarities asked for. A card already taken is passed over, so BRONZE,
    // BRONZE, GOLD gives two different bronze cards. A rarity with no card left adds nothing,
    // which makes the result shorter than the request; callers that index it rely on every rarity
    // being found.
    std::vector<run::DeckEntry> entries;
    for (const battle::Rarity rarity : rarities)
        for (const battle::CardDef* card : app().data->cards.cards())
            if (card->rarity == rarity && card->is_obtainable() && card->class_id < 2 &&
                std::none_of(entries.begin(), entries.end(),
                             [&](const auto& entry) { return entry.card_id == card->id; })) {
                entries.push_back({.card_id = card->id});
                break;
            }
    return entries;
}

using enum battle::Rarity;
using run::PackOmen;

/// What became of a pack's three cards.
std::vector<Moment> taken(std::vector<int> kept, const std::string& summary, int money)
{
    // The first moment offers the pack and the second, without options, reports the outcome. The
    // report is reached only by answering the first, so the samples using this name a button to
    // press.
    return {moment(pack("boatman", cards({SILVER, BRONZE, GOLD})), 3),
            moment(run::PackTaken{.kept = std::move(kept),
                                  .summary = summary,
                                  .money = money,
                                  .way_on = tr("次のパック")},
                   0)};
}

template <class View>
std::function<void(SamplePage&)> shows(std::function<std::vector<Moment>()> moments,
                                       std::string pressed = {}, double after_seconds = 5)
{
    // Everything is captured by value because the table entry outlives this call. The moments are
    // made when the page opens and not when the table is built, so app data and translations are
    // read at that point.
    return [=](SamplePage& page) {
        page.add<Stop<View>>(moments(), pressed, after_seconds);
        page.has_no_way_out();
    };
}

std::vector<run::DeckEntry> marked_cards()
{
    auto entries = cards({BRONZE, GOLD, SILVER});
    // The three cards carry three, two and one abilities, to show different lengths side by side.
    // The indexes need cards() to have found all three rarities.
    entries[0].abilities = {"rarity_up", "up_atk@2", "atk_1"};
    entries[1].abilities = {"atk_1", "guardian"};
    entries[2].abilities = {"one_shot"};
    return entries;
}

void add_result(SamplePage& page)
{
    // The rating is computed by the real evaluation from these battle figures, so it follows
    // changes in the evaluation data.
    const battle::Evaluation evaluation = battle::evaluate({.turns = 4,
                                                            .overkill = 12,
                                                            .legend_played = 1,
                                                            .evolves = 3,
                                                            .max_cards_turn = 5,
                                                            .hp_ratio = .9,
                                                            .final_hp = 27,
                                                            .max_hero_hit = 14},
                                                           app().data->evaluation);
    // Lists every point of the gauge from start to end, which makes 13 steps for a gain of 12.
    // With a gap of 12 it starts at level 1 with 4 and reaches 11 at i = 7; i = 8 is level 2 with
    // 0, and i = 12 ends at level 2 with 4. The loop's limit and alert_gained below must be
    // changed together.
    std::vector<run::AlertStep> way;
    for (int i = 0; i <= 12; ++i)
        way.push_back({.level = 1 + i / 8, .progress = i < 8 ? 4 + i : i - 8, .gap = 12});
    page.add<ResultView>(ResultView::Content{.evaluation = evaluation,
                                             .title = tr("勝利!"),
                                             .button = tr("報酬を選ぶ"),
                                             .character_id = "ch_0001",
                                             .reward_money = 24,
                                             .jackpot = 48,
                                             .loot = 12,
                                             .alert_gained = 12,
                                             .alert_from_rank = 9,
                                             .alert_way = way});
    page.has_no_way_out();
}

void open_chests(SamplePage& page, size_t count)
{
    const std::vector<run::ChestContent> kinds{
        {BRONZE, battle::ChestKind::MONEY, 12, "◎12", format(tr("◎%d GET"), 12), {}},
        {SILVER,
         battle::ChestKind::HEAL,
         4,
         format(tr("回復%d"), 4),
         format(tr("HPが%d回復"), 4),
         {}},
        {GOLD,
         battle::ChestKind::NEXT_AP,
         2,
         format(tr("次AP+%d"), 2),
         format(tr("次のバトル開始時にAP+%d"), 2),
         {}},
        {LEGEND,
         battle::ChestKind::MAX_HP,
         6,
         format(tr("最大HP+%d"), 6),
         format(tr("最大HP+%d"), 6),
         {}}};
    std::vector<run::ChestContent> contents;
    // Repeats the four kinds in order until there are enough: 4 chests show each kind once, and 13
    // go round three times and end with bronze again. A count of 0 would leave the list empty.
    while (contents.size() < count)
        contents.push_back(kinds[contents.size() % kinds.size()]);
    page.add<LootChestFx>(std::move(contents), Texture::load("assets/battle_bg/floor_1.png"));
    page.has_no_way_out();
}

const Samples REWARD = {
    {"jackpot",
     [](SamplePage& page) {
         page.add<JackpotView>(480);
         page.has_no_way_out();
     },
     1.2},
    {"loot_chests", [](SamplePage& page) { open_chests(page, 4); }, 2.8},
    {"loot_chests_many", [](SamplePage& page) { open_chests(page, 13); }, 6},
    {"result_won", add_result, 8},
    {"reward_row", shows<RewardRowView>([] {
         // The number of options, here 3, has to match the number of packs by hand, as moment()
         // does not look into the scene.
         return std::vector{moment(
             run::RewardRow{
                 .packs = {{"boatman"}, {"trade", PackOmen::GOLD}, {"master", PackOmen::RAINBOW}},
                 .first = true},
             3)};
     }),
     3},
    {"reward_row_one", shows<RewardRowView>([] {
         return std::vector{moment(run::RewardRow{.packs = {{"relic"}}}, 1)};
     })},
    {"reward_row_empty",
     shows<RewardRowView>([] { return std::vector{moment(run::RewardRow{}, 0)}; })},
    {"pack_one", shows<PackOpenView>([] {
         return std::vector{
             moment(pack("boatman", cards({SILVER, LEGEND, BRONZE}), PackOmen::RAINBOW), 3)};
     }),
     9},
    {"pack_plain", shows<PackOpenView>([] {
         return std::vector{moment(pack("trade", cards({BRONZE, SILVER, BRONZE})), 3)};
     }),
     5},
    {"pack_chosen",
     shows<PackOpenView>([] { return std::vector{moment(pack("trade", marked_cards()), 3)}; },
                         "pick0"),
     6},
    {"pack_gold", shows<PackOpenView>([] {
         return std::vector{
             moment(pack("peddler", cards({BRONZE, BRONZE, GOLD}), PackOmen::GOLD), 3)};
     }),
     7},
    {"pack_some", shows<PackOpenView>([] {
         // Four cards with a limit of 2, unlike the packs that leave the limit at its default of
         // 1.
         return std::vector{
             moment(pack("roadside", cards({BRONZE, SILVER, GOLD, BALANCE_BREAKER})), 4, 2)};
     }),
     11},
    {"pack_any",
     shows<PackOpenView>([] { return std::vector{moment(pack("bulk", marked_cards()), 3, 3)}; }),
     7},
    {"pack_lone",
     shows<PackOpenView>([] { return std::vector{moment(pack("boatman", cards({SILVER})), 1)}; }),
     4},
    {"pack_sold",
     shows<PackOpenView>([] { return taken({}, format(tr("売却 ◎+%d(所持金 ◎%d)"), 20, 206), 20); },
                         "none"),
     6},
    {"pack_kept",
     shows<PackOpenView>(
         [] {
             // The summary is finished text of two lines, the card kept and the money from the
             // others. Its figures are written in and not worked out from the run, so the 12 in
             // the text and the 12 passed as money must be kept equal.
             return taken({0},
                          format(tr("%sをデッキに加えました(デッキ %d枚)"),
                                 format(tr("「%s」%s"), tr("鉄雨 カズサ"), ""), 31) +
                              "\n" + format(tr("売却 ◎+%d(所持金 ◎%d)"), 12, 198),
                          12);
         },
         "none"),
     6},
    {"pack_gone",
     shows<PackOpenView>([] { return taken({}, tr("選ばなかったカードは売れずに消えました"), 0); },
                         "none"),
     6},
    {"relic_choice", shows<ItemChoiceView>([] {
         return std::vector{moment(
             run::RelicChoice{.pack_id = "relic", .relics = {"r_0001", "r_0035", "r_0016"}}, 3)};
     }),
     4},
    {"relic_chests", shows<ItemChoiceView>([] {
         // Leaves pack_id empty, which sets this apart from the relic choice out of a pack above.
         return std::vector{moment(run::RelicChoice{.relics = {"r_0001", "r_0012", "r_0016"}}, 3)};
     }),
     5},
    {"mark_choice", shows<ItemChoiceView>([] {
         return std::vector{moment(
             run::MarkChoice{.pack_id = "skill", .marks = {"atk_1", "guardian", "replay"}}, 3)};
     }),
     4},
    {"relic_modes", shows<WayChoiceView>([] {
         return std::vector{moment(run::RelicModes{"elite", "A"}, 3)};
     })},
    {"chest_kinds", shows<WayChoiceView>([] { return std::vector{moment(run::ChestKinds{}, 2)}; })},
    {"chests_closed",
     shows<TreasureView>([] { return std::vector{moment(run::ChestsClosed{3}, 3)}; })},
    {"chests_opened",
     shows<TreasureView>(
         [] {
             // Both rarities must be found, since found[0] and found[1] are read without a check.
             const auto found = cards({LEGEND, BALANCE_BREAKER});
             using enum run::TreasureChest::Kind;
             const std::vector<run::TreasureChest::Item> items{
                 {CARD, found[0].card_id, LEGEND},
                 {CARD, found[1].card_id, BALANCE_BREAKER},
                 {CARD, "c_2010", LEGEND}};
             // The closed chests are asked about first; after 1 second chest1 is pressed, and that
             // answer brings on the opened ones, which have no options.
             return std::vector{moment(run::ChestsClosed{3}, 3),
                                moment(run::ChestsOpened{items, 1, "", tr("次のステージへ")}, 0)};
         },
         "chest1", 1),
     5},
    {"cook_offer",
     shows<CookingView>([] { return std::vector{moment(run::CookVisit{"noodles"}, 1)}; })},
    {"cook_served",
     shows<CookingView>(
         [] {
             // Uses the same two steps as the treasure: the visit is answered by pressing "make"
             // after 1 second, then the dish is shown with the cards it brought. Both moments name
             // the same dish.
             return std::vector{
                 moment(run::CookVisit{"noodles"}, 1),
                 moment(run::DishCooked{"noodles", cards({SILVER, GOLD, LEGEND})}, 0)};
         },
         "make", 1),
     4},
};

} // namespace
