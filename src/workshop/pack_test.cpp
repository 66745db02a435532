/*
 * Shows a page from which reward packs are opened without a battle, and writes a history of what
 * came out. The buttons hand a coroutine to begin, which notes deck and money, hides the page and
 * starts a visit on the RunStand; on_frame then watches that visit. It ends when the stand tells
 * that it was left, when watch sees the whole row opened, or through cancel, and each of these
 * ends in show_page. The run itself lives in the stand, so tests build on each other's deck and
 * money unless a reset comes between.
 */
#include "workshop/pack_test.h"

#include "base/format.h"
#include "base/random.h"
#include "base/text.h"
#include "battle/data/mark_rolls.h"
#include "i18n/i18n.h"
#include "kit/widgets/check_box.h"
#include "kit/widgets/option_list.h"
#include "run/rewards/rewards.h"
#include "run/rules/level_up.h"
#include "run/rules/makers_wishes.h"
#include "ui/app.h"
#include "ui/look/color_code.h"
#include "ui/look/ember_ui.h"
#include "ui/look/night_ground.h"
#include "ui/look/text_styles.h"
#include "workshop/run_stand.h"

#include <algorithm>

namespace workshop {

using namespace kit;
using namespace ui;
using run::PackOmen;

namespace {

// The list offers floors 1 to 3, while its choice, and with it map_index, counts from 0.
constexpr int FLOORS = 3;
constexpr int DEPTH = 90;
// Indexed by the omen of an opened pack, so the order has to follow the values of PackOmen. The
// first entry also serves when no pack with cards was seen.
constexpr const char* OMENS[] = {"なし", "金", "虹"};

std::string class_name(int class_id)
{
    return class_id == 1   ? tr("鍛冶屋")
           : class_id == 2 ? tr("召喚士")
                           : format(tr("クラス%d"), class_id);
}

} // namespace

// The stand comes first because fill_characters reads the present character from it. show_page
// comes last, as it needs the page, the back button and the lists.
void PackTest::build()
{
    fill();
    every_frame(true);
    hear_late_input(true);
    stand_ = &add<RunStand>();
    stand_->left.connect(this, &PackTest::finish);
    build_page();
    back_ = &add<Button>("テスト画面に戻る (Esc)", EmberUi::button(ButtonSize::SMALL, 16));
    back_->place(TOP_LEFT, {10, 60, 0, 0}).depth(DEPTH).name("back");
    back_->pressed.connect(this, &PackTest::cancel);
    fill_characters();
    show_page();
}

void PackTest::build_page()
{
    page_ = &add<Control>();
    page_->fill().add<NightGround>();
    Column& column = page_->add<Column>(10);
    column.fill({60, 24});
    column.add<Label>("パック開封テスト", title_style(30));
    column.add<Label>(
        "戦闘なしで、報酬のパック → 開封 → 1枚選ぶ、までを試せます。(開封中は Esc でここに戻る)",
        body_style(15));
    // An empty caption adds no label, so such a row begins at the left edge.
    const auto add_row = [&](const char* caption) -> Row& {
        Row& row = column.add<Row>(10);
        if (*caption)
            row.add<Label>(caption, strong_style(16)).min_width(230);
        return row;
    };
    const ButtonLook look = EmberUi::button(ButtonSize::SMALL, 16);

    Row& ranks = add_row("報酬の画面(パック3つ):");
    for (const char* rank : {"C", "B", "A", "S"}) {
        Button& button = ranks.add<Button>(std::string(), look);
        button.as_typed(format(tr("ランク %s"), rank)).name(std::string("rank") + rank);
        // The captured pointer refers to a string literal, so it stays valid for as long as the
        // button can be pressed.
        button.pressed.connect(this, [this, rank] { open_row(rank); });
    }

    Row& direct = add_row("パックを直接開ける:");
    pack_list_ = &direct.add<OptionList>();
    Button& open = direct.add<Button>("このパックを開ける", look);
    open.pressed.connect(this, &PackTest::open_one);
    open.name("open");

    Row& wishes = add_row("キャラ:");
    OptionList& characters = wishes.add<OptionList>();
    characters.name("characters");
    // The index goes straight into characters_, which fill_characters fills in the same order as
    // the options.
    characters.chosen.connect(this, [this](int index) { reset(characters_[size_t(index)]); });
    // The order matters to data(): the first entry leaves the omen to chance, and the others stand
    // one place behind the omen they ask for.
    omen_list_ = &wishes.add<OptionList>(
        std::vector<std::string>{"期待度の演出: 自動(中身で抽選)", "期待度の演出: なし",
                                 "期待度の演出: 金", "期待度の演出: 虹"});
    std::vector<std::string> floors;
    for (int floor = 1; floor <= FLOORS; ++floor)
        floors.push_back(format(tr("階層 %d(印 %d個確定)"), floor,
                                battle::pack_guaranteed(app().data->marks, floor)));
    omen_list_->name("omens");
    floor_list_ = &wishes.add<OptionList>(std::move(floors));

    Row& checks = add_row("");
    resets_ = &checks.add<CheckBox>("開け終わるたびにデッキ・所持金をリセット");
    resets_->checked(true);
    marks_ = &checks.add<CheckBox>("モンスターに必ず印を付ける");
    marks_->name("marks");
    checks.add<Button>("いまリセット", look).pressed.connect(this, [this] { reset(); });

    status_ = &column.add<Label>(std::string(), body_style(16));
    column.add<Label>("履歴(新しいものが上)", strong_style(16));
    ScrollArea& area = column.add<ScrollArea>();
    area.expand_y();
    story_ = &area.add<RichText>();
    story_->style(body_style(14));
}

void PackTest::fill_characters()
{
    std::vector<std::string> texts;
    for (const battle::Character* one : app().data->cards.characters().all()) {
        characters_.push_back(one->id);
        texts.push_back(
            format("%s(%s)", one->name.empty() ? one->id : one->name, class_name(one->class_id)));
    }
    // The list starts on the character that the stand already plays, or on the first one if that
    // character is not in the list.
    const auto present =
        std::find(characters_.begin(), characters_.end(), stand_->state().character_id);
    find<OptionList>("characters")
        ->options(std::move(texts))
        .choose(present == characters_.end() ? 0 : int(present - characters_.begin()));
}

// Runs each time the page is shown, since another character may bring another class, and the class
// decides which packs carry the note that they are not offered. Those packs stay in the list and
// can still be opened. packs_ is filled in step with the options, so a choice in the list is an
// index into it.
void PackTest::fill_packs()
{
    const auto files = run::RunData::load(app().data);
    const run::CardPack catalogue(*files->battle, *files->packs, stand_->state().class_id);
    const run::CardPool pool = catalogue.build_pool();
    std::vector<run::PackInfo> packs;
    for (const auto& [id, pack] : files->packs->packs)
        packs.push_back(catalogue.pack_info(id));
    // By rarity, and by id among equals, so the order is the same each time and the kept choice
    // points to the same pack.
    std::sort(packs.begin(), packs.end(), [](const run::PackInfo& one, const run::PackInfo& other) {
        return std::pair(one.rarity, one.id) < std::pair(other.rarity, other.id);
    });
    // Nothing chosen yet counts as the first entry.
    const int before = std::max(0, pack_list_->choice());
    packs_.clear();
    std::vector<std::string> texts;
    for (const run::PackInfo& pack : packs) {
        packs_.push_back(pack.id);
        texts.push_back(
            format(tr("【%s】%s  (%s / %d枚入り)"), battle::rarity_name(pack.rarity),
                   pack.name.empty() ? pack.id : pack.name, pack.id, pack.slots.size()) +
            (catalogue.is_available(pack, &pool) ? std::string()
                                                 : tr(" ※このキャラでは報酬に並ばない")));
    }
    // The old place is kept if it still exists, else the first pack is taken: place 5 of 4 packs
    // becomes 0. Without packs the choice is -1, which open_one checks for.
    const int choice = packs_.empty() ? -1 : before < int(packs_.size()) ? before : 0;
    pack_list_->options(std::move(texts)).choose(choice);
}

/// With what the page asks for in place of chance.
std::shared_ptr<const run::RunData> PackTest::data() const
{
    // A copy, so that the wishes do not get into the run data that others load.
    const auto data = std::make_shared<run::RunData>(*run::RunData::load(app().data));
    const auto wishes = std::make_shared<run::MakersWishes>();
    if (marks_->checked())
        wishes->pack.mark_chance = 100;
    // Choice 0 leaves the omen unset; choices 1, 2 and 3 become omen 0, 1 and 2.
    if (const int omen = omen_list_->choice(); omen > 0)
        wishes->pack.omen = omen - 1;
    data->debug = wishes;
    return data;
}

// ---- A test

namespace {

/// With the cards as far up as a run would have them there.
void stand_on(run::RunCore& core, int floor)
{
    core.seeds.set_node_seed(0); // others each time
    core.map_index = floor;
    core.state.unlock_seen.clear();
    run::LevelUp(core).sync_cards(floor + 1);
}

} // namespace

// The rank is remembered, and a single pack opened later is given the same one. Rank and floor are
// captured by value, so the part does not depend on the page while it runs.
void PackTest::open_row(const std::string& rank)
{
    rank_ = rank;
    begin(format(tr("ランク%s"), rank),
          [rank, floor = floor_list_->choice()](run::RunCore& core) -> run::Flow<> {
              stand_on(core, floor);
              core.reward = {.seed = base::fresh_seed(), .rank = rank};
              co_await run::Rewards(core).play();
          });
}

void PackTest::open_one()
{
    if (pack_list_->choice() < 0)
        return;
    begin(tr("直接"),
          [pack = packs_[size_t(pack_list_->choice())], rank = rank_,
           floor = floor_list_->choice()](run::RunCore& core) -> run::Flow<> {
              stand_on(core, floor);
              core.reward.rank = rank;
              // Held in a named local so that the stay lasts until the pack has been dealt with.
              const auto stay = core.stay_at(run::Place::REWARD);
              co_await run::Rewards(core).open_single_pack(pack);
          });
    // Has to come after begin, which clears pack_ along with the traces of the test before.
    pack_ = packs_[size_t(pack_list_->choice())];
}

// Deck size and money are noted before the visit, because history_line tells the outcome by
// comparing them with the state afterwards. A row_size_ of 0 stands for a single pack until watch
// meets a row.
void PackTest::begin(std::string source, run::RunSession::Part part)
{
    source_ = std::move(source);
    deck_before_ = stand_->state().deck.size();
    money_before_ = stand_->state().money;
    row_size_ = 0;
    seen_.reset();
    pack_.clear();
    page_->hide();
    back_->show();
    stand_->visit(data(), std::move(part));
}

void PackTest::on_frame(double)
{
    // watch reads the moment and the core without a null check, and both are null between two
    // visits.
    if (stand_->visiting())
        watch();
}

/// Slot machines and cooks that come after the packs are no part of the test.
void PackTest::watch()
{
    const run::Moment& now = *stand_->now();
    if (const run::RewardRow* row = now.as<run::RewardRow>())
        row_size_ = row->packs.size();
    // An empty id is passed over, so the last pack opened is still known when the line for the
    // history is written.
    if (const std::string& pack = stand_->core()->reward.opened_pack; !pack.empty())
        pack_ = pack;
    // Copied, because the moment is gone with the visit by the time history_line reads it.
    if (const run::PackOpen* open = now.as<run::PackOpen>())
        seen_ = *open;
    // A single pack keeps row_size_ at 0 and never ends here, but through the signal of the stand.
    // leave() emits no signal of its own, so finish() is called directly and runs once. The moment
    // read above must not be used after leave().
    if (row_size_ > 0 && stand_->core()->reward.opened.size() >= row_size_) {
        stand_->leave();
        finish();
    }
}

// Offered cards and omen are those of the last pack seen, while deck and money are compared over
// the whole test. A deck that grew from 10 to 11 names its last card as the one taken; one that
// did not grow counts as all sold. Money going from 100 to 120 reads as +20.
std::string PackTest::history_line() const
{
    const battle::CardDatabase& cards = app().data->cards;
    const run::RunState& run = stand_->state();
    const auto name = [&](const run::DeckEntry& entry) {
        return cards.get_card(entry.card_id)->card_name;
    };
    const auto files = run::RunData::load(app().data);
    const std::string title =
        run::CardPack(*files->battle, *files->packs, run.class_id).pack_info(pack_).name;
    std::vector<std::string> offered;
    std::string omen = tr(OMENS[0]);
    if (seen_) {
        omen = tr(OMENS[size_t(seen_->omen)]);
        for (const run::DeckEntry& entry : seen_->cards) {
            const battle::Rarity rarity = cards.get_card(entry.card_id)->rarity;
            offered.push_back(format("[color=%s]%s(%s)[/color]",
                                     color_code(battle::rarity_color(rarity)), name(entry),
                                     battle::rarity_name(rarity)));
        }
    }
    return format(tr("#%d [%s] %s: %s → 採用: %s / 売却 ◎+%d / 演出: %s"), tests_, source_,
                  title.empty() ? pack_ : title, base::join(offered, "  "),
                  run.deck.size() > deck_before_ ? name(run.deck.back()) : tr("なし(全部売却)"),
                  run.money - money_before_, omen);
}

void PackTest::finish()
{
    ++tests_;
    // Written before the reset below, which would replace the deck and money that the line is made
    // from.
    history_.push_back(history_line());
    if (resets_->checked())
        stand_->begin_run();
    show_page();
}

// Leaves the visit without counting it as a test. What had been gained until then stays in the
// run, as no reset follows here.
void PackTest::cancel()
{
    if (!stand_->visiting())
        return;
    stand_->leave();
    history_.push_back(format(tr("(中止) [%s]"), source_));
    show_page();
}

void PackTest::on_late_input(InputEvent& event)
{
    // Between two tests the Escape key is left untaken for others.
    if (!stand_->visiting() || !event.is_key(Key::ESCAPE))
        return;
    event.take();
    cancel();
}

// An empty id starts the present character anew. History and the count of tests go on.
void PackTest::reset(const std::string& character_id)
{
    stand_->begin_run(character_id);
    show_page();
}

void PackTest::show_page()
{
    page_->show();
    back_->hide();
    fill_packs();
    const run::RunState& run = stand_->state();
    const battle::Character* hero = app().data->cards.characters().find(run.character_id);
    status_->as_typed(format(tr("キャラ: %s   デッキ %d枚   所持金 ◎%d   (開けた回数 %d)"),
                             hero && !hero->name.empty() ? hero->name : "?", run.deck.size(),
                             run.money, tests_));
    // history_ grows at its end, so it is joined from the back to put the newest line on top.
    story_->text(base::join({history_.rbegin(), history_.rend()}, "\n"));
}

} // namespace workshop
