/*
 * Shows the online ranking: filters on top, a list on the left and the details of the selected row
 * on the right. Each filter changes the query and asks for the list again; the reply fills either
 * runs or card counts, and the first row is then selected. A run's details are fetched on
 * selection and kept, while a card's come from the list itself. Two counters, one for the list and
 * one for the details, let a coroutine notice after waiting that its answer is no longer wanted.
 */
#include "ui/records/online_ranking_panel.h"

#include "base/contains.h"
#include "base/format.h"
#include "base/text.h"
#include "i18n/i18n.h"
#include "kit/tree/fetch.h"
#include "kit/widgets/check_box.h"
#include "run/state/run_stats.h"
#include "ui/app.h"
#include "ui/card/card_tile.h"
#include "ui/look/hero_face.h"
#include "ui/look/text_styles.h"
#include "ui/records/achievement_panel.h"
#include "ui/records/ranking_panel.h"

#include <charconv>
#include <cmath>
#include <nlohmann/json.hpp>
#include <set>

namespace ui {

using namespace kit;
using base::format_named;
using online::OnlineRanking;

namespace {

// The key goes into the query and the caption, once translated, onto the screen. An option list
// reports only an index, so the order of an array decides both what is shown and what is asked
// for.
struct Choice {
    const char* key;
    const char* caption;
};
constexpr Choice SORTS[] = {{"score", "スコア"},
                            {"god_time", "4階層タイム"},
                            {"alert", "敵警戒度 "},
                            {"turns", "ターン数"},
                            {"cards", "採用カード"}};
constexpr Choice CUSTOMS[] = {
    {"", "カスタム: すべて"}, {"0", "カスタム無し"}, {"1", "カスタム有り"}};

constexpr Color MINE{.55f, .9f, 1}, FAILED{1, .55f, .5f};

std::vector<std::string> captions(std::span<const Choice> choices)
{
    std::vector<std::string> texts;
    for (const Choice& choice : choices)
        texts.push_back(tr(choice.caption));
    return texts;
}

/// With a character, those of its own decks.
std::set<std::string> starter_cards(const std::string& character_id)
{
    // Several decks may hold the same card; the set keeps each id once and serves for lookup when
    // the card list is filtered.
    const battle::CardDatabase& cards = app().data->cards;
    std::set<std::string> ids;
    for (const battle::Character* character : cards.characters().all())
        if (character_id.empty() || character->id == character_id)
            for (const battle::StarterDeck& deck : character->starter_decks)
                for (const battle::CardId card : deck.cards)
                    ids.insert(cards.card(card)->id);
    return ids;
}

/// Why a list is empty, by its order and period.
const char* empty_note(const std::string& sort, bool daily)
{
    // These notes come back untranslated, and the caller passes them through tr(). Clear time and
    // turns share one, since both list only runs in which the god was defeated.
    if (sort == "god_time" || sort == "turns")
        return daily
                   ? "今日はまだ4階層の神を倒した記録がありません。4階層タイムとターン数は、神を倒したランだけが載ります"
                   : "まだ4階層の神を倒した記録がありません。4階層タイムとターン数は、神を倒したランだけが載ります";
    if (sort == "alert")
        return daily ? "今日はまだ踏破した記録がありません。敵警戒度は、踏破したランだけが載ります"
                     : "まだ踏破した記録がありません。敵警戒度は、踏破したランだけが載ります";
    return daily ? "今日はまだ記録がありません。ランの結果画面から送ると、ここに載ります"
                 : "まだ記録がありません。ランの結果画面から送ると、ここに載ります";
}

} // namespace

std::string OnlineRankingPanel::CardRow::rate() const
{
    // Rounded to whole percent: 3 of 8 runs are 37.5 and show as 38%. Without any runs the rate is
    // 0%, so nothing is divided by zero.
    return format("%d%%", all_runs > 0 ? std::lround(double(runs) * 100 / double(all_runs)) : 0);
}

std::string OnlineRankingPanel::CardRow::average() const
{
    // Counts only the runs that hold the card: 7 copies in 3 runs give 2.3. The divisor is at
    // least 1, so a card with no runs does not divide by zero.
    return format("%.1f", double(copies) / double(std::max<int64_t>(runs, 1)));
}

// ---- Building

void OnlineRankingPanel::build()
{
    // The order matters: the identity is needed to mark the player's own entries, the version must
    // be in the query before the version list picks it, and the filters create the button and
    // status that refresh() uses.
    identity_ = online::OnlineIdentity::load_or_create();
    query_.version = OnlineRanking::ranking_version();
    add_filters();
    Row& body = add<Row>(14).expand();
    list_ = &body.add<ScrollArea>().min_width(434).add<Margin>(Sides{0, 0, 10, 0}).add<Column>(6);
    detail_ = &body.add<ScrollArea>().expand_x().add<Margin>(Sides{0, 0, 10, 0}).add<Column>(10);
    // No versions have been told yet, so this offers just the version of this game until the first
    // reply arrives.
    fill_versions({});
    refresh();
}

OptionList& OnlineRankingPanel::add_choice(Row& row, std::vector<std::string> options,
                                           std::function<void(int)> set)
{
    OptionList& list = row.add<OptionList>(std::move(options));
    // The query is changed first, so that the visibility of the card filters and the new request
    // both go by the new choice.
    list.chosen.connect(this, [this, set = std::move(set)](int index) {
        set(index);
        card_filters_->visible(shows_cards());
        refresh();
    });
    return list;
}

void OnlineRankingPanel::add_filters()
{
    Row& first = add<Row>(8);
    add_choice(first, captions(SORTS), [this](int i) { query_.sort = SORTS[i].key; });
    std::vector<std::string> names{tr("すべてのキャラ")};
    for (const std::string& id : AchievementPanel::character_ids())
        names.push_back(app().data->cards.characters().find(id)->name);
    // Index 0 is the entry for all characters, so index 1 stands for the first id. The names above
    // come from the same list of ids and have to stay in its order.
    add_choice(first, names, [this](int i) {
        query_.character_id = i == 0 ? "" : AchievementPanel::character_ids()[size_t(i) - 1];
    });
    for (const char* period : {"総合", "デイリー"}) {
        Button& button = first.add<Button>(period, EmberUi::choice(16)).group(periods_);
        button.pressed.connect(this, [this] { // the one that is down asks again
            // The group counts its buttons from 0 in the order they were added, so 1 is the daily
            // one.
            query_.daily = periods_.choice() == 1;
            refresh();
        });
    }
    periods_.choose(0);
    versions_ = &first.add<OptionList>();
    versions_->chosen.connect(this, [this](int index) {
        // The index refers to shown_versions_, which fill_versions() replaces together with the
        // options; the two must never differ in order.
        query_.version = shown_versions_[size_t(index)];
        refresh();
    });

    add_choice(first, captions(CUSTOMS), [this](int i) {
        query_.custom = CUSTOMS[i].key;
    }).tooltip("カスタム有り: スターターデッキのカスタムでカードを足したか、お守りを付けたラン");
    refresh_ = &first.add<Button>("更新", EmberUi::button(ButtonSize::SMALL, 16));
    refresh_->pressed.connect(this, &OnlineRankingPanel::refresh);
    status_ = &first.add<Label>("", body_style(15)).wrap(Wrap::PHRASES).expand_x().shrink_y();

    // Hidden until the order by cards is chosen, as these filters apply to card counts alone.
    card_filters_ = &add<Row>(8).hide();
    card_filters_->add<Label>("対象", body_style(16)).shrink_y();
    add_choice(*card_filters_, {tr("踏破したラン"), tr("4階層の神を倒したラン")}, [this](int i) {
        card_floor_ = i == 0 ? OnlineRanking::FLOOR_CLEAR : OnlineRanking::FLOOR_GOD;
    });
    CheckBox& starters = card_filters_->add<CheckBox>("初期デッキのカードを除く").checked(true);
    // Works on the reply at hand, without a new request. While a list is loading, or when runs are
    // listed, there is no card reply and the setting simply waits for the next one.
    starters.toggled.connect(this, [this](bool on) {
        hides_starters_ = on;
        if (card_reply_)
            show_cards(*card_reply_);
    });
}

bool OnlineRankingPanel::is_newer(const std::string& a, const std::string& b)
{
    // Compares part by part as numbers, so "1.10" is newer than "1.9" although it sorts before it
    // as text. Missing parts count as 0, which makes "1.2" and "1.2.0" equal.
    const std::vector<std::string> left = base::split(a, "."), right = base::split(b, ".");
    for (size_t i = 0; i < std::max(left.size(), right.size()); ++i) {
        const std::string x = i < left.size() ? left[i] : "0",
                          y = i < right.size() ? right[i] : "0";
        int64_t m = 0, n = 0;
        // Accepts a part only if all of it is a number: for "3b" the parsing stops at the b, short
        // of the end, and the parts are then compared as text.
        const auto whole = [](const std::string& text, int64_t& number) {
            const auto end = std::from_chars(text.data(), text.data() + text.size(), number);
            return end.ec == std::errc() && end.ptr == text.data() + text.size();
        };
        if (whole(x, m) && whole(y, n)) {
            if (m != n)
                return m > n;
        } else if (x != y)
            return x > y;
    }
    // Equal versions must give false, because std::stable_sort requires a strict order.
    return false;
}

void OnlineRankingPanel::fill_versions(const std::vector<std::string>& told)
{
    // An empty list leaves the versions known so far in place, so a reply that names none does not
    // shrink the choice.
    if (!told.empty())
        known_versions_ = told;
    shown_versions_ = known_versions_;
    // The game's own version and the one being asked for are added if they are missing, without
    // duplicates. This also guarantees that the search for the current version below finds it.
    for (const std::string& version : {OnlineRanking::ranking_version(), query_.version})
        if (!base::contains(shown_versions_, version))
            shown_versions_.push_back(version);
    std::stable_sort(shown_versions_.begin(), shown_versions_.end(), is_newer);
    std::vector<std::string> names;
    for (const std::string& version : shown_versions_)
        names.push_back("Ver." + version);
    versions_->options(std::move(names));
    versions_->choose(
        int(std::find(shown_versions_.begin(), shown_versions_.end(), query_.version) -
            shown_versions_.begin()));
}

// ---- The list

void OnlineRankingPanel::refresh()
{
    refresh_->enabled(false);
    show_status(tr("読み込み中…"), FAINT_TEXT);
    // Dropped at once, so that the starter card box cannot bring back the former list while the
    // new one is on its way.
    card_reply_.reset();
    // Raising the number makes every load still waiting outdated.
    start(load(++list_number_));
}

Task<> OnlineRankingPanel::load(int number)
{
    // The request is put together before the wait, so it holds the filters as they are now, even
    // if they change in the meantime.
    base::HttpRequest request = shows_cards() ? OnlineRanking::fetch_cards(query_, card_floor_)
                                              : OnlineRanking::fetch_ranking(query_);
    const base::HttpReply answer = co_await fetch(std::move(request));
    // Checked before anything is touched. The refresh button stays disabled here, because the
    // newer load enables it again when its own answer comes.
    if (number != list_number_)
        co_return; // somebody has asked for another list since
    refresh_->enabled(true);
    const auto reply = online::RankingReply::from_json(OnlineRanking::read_reply(answer));
    // On an error only the status changes; the rows listed before stay where they are.
    if (!reply.error.empty()) {
        show_status(OnlineRanking::error_text(reply.error), FAILED);
        co_return;
    }
    fill_versions(reply.versions);
    if (shows_cards())
        show_cards(reply);
    else
        show_entries(reply);
}

void OnlineRankingPanel::show_status(std::string text, const Color& color)
{
    status_->text(std::move(text)).color(color);
}

void OnlineRankingPanel::clear_list()
{
    // Makes a run still being fetched outdated, as the entry its index points to is about to go.
    ++detail_number_;
    list_->free_children();
    detail_->free_children();
    // The rows are owned by the list and have just been freed, so the pointers to them must go as
    // well.
    rows_.clear();
    entries_.clear();
    cards_.clear();
}

void OnlineRankingPanel::add_note(std::string text)
{
    list_->add<Label>(std::move(text), body_style(16, FAINT_TEXT)).wrap(Wrap::PHRASES);
}

/// Gives the room for its picture.
Control& OnlineRankingPanel::add_row(const RankRow::Content& content)
{
    RankRow& row = list_->add<RankRow>(content);
    // The index is taken before the row is appended, so it is the place this row will have. It
    // must match the place of its data in entries_ or cards_, on which select() relies.
    row.pressed.connect(this, [this, index = int(rows_.size())] { select(index); });
    rows_.push_back(&row);
    return row.picture();
}

bool OnlineRankingPanel::is_mine(const Entry& entry) const
{
    return entry.player_id == identity_.player_id;
}

std::string OnlineRankingPanel::value_text(const Entry& entry) const
{
    // The value follows the order of the list, so that each row shows the figure it is ranked by;
    // any other order falls back to the score.
    if (query_.sort == "god_time")
        return run::RunStats::format_time(entry.god_usec);
    if (query_.sort == "alert")
        return format_named(tr("警戒度{alert}"), {{"alert", entry.alert_points}});
    if (query_.sort == "turns")
        return format_named(tr("{turns}ターン"), {{"turns", entry.god_turns}});
    return std::to_string(entry.score);
}

static std::string character_name(const online::RankingReply::Entry& entry)
{
    // Prefers the name from this game's own data. For a character unknown here it takes the name
    // sent along, and if that is empty, the id.
    if (const auto* character = app().data->cards.characters().find(entry.character_id))
        return character->name;
    return entry.character_name.empty() ? entry.character_id : entry.character_name;
}

RankRow::Content OnlineRankingPanel::row_of(const Entry& entry, int place) const
{
    const bool mine = is_mine(entry);
    RankRow::Content row{.place = place,
                         .value = value_text(entry),
                         .name = entry.name + (mine ? tr("(あなた)") : std::string()),
                         .line = format_named(tr("{character}  危険度{danger}  {difficulty}"),
                                              {{"character", character_name(entry)},
                                               {"danger", entry.contract_danger},
                                               {"difficulty", tr(entry.difficulty_name)}}),
                         .date = profile::RunRecord::date_text(entry.date),
                         .color = mine ? MINE : RankingPanel::place_color(place),
                         .mine = mine};
    if (entry.custom)
        row.line += tr("  カスタム");
    // In the order by score the value already shows it; in the others it is added behind the date.
    if (query_.sort != "score")
        row.date += format("  SCORE %d", entry.score);
    return row;
}

void OnlineRankingPanel::show_entries(const online::RankingReply& reply)
{
    show_status(
        format_named(query_.daily ? tr("今日のランキング: {players}人") : tr("{players}人が参加中"),
                     {{"players", reply.players}}),
        FAINT_TEXT);
    clear_list();
    for (const Entry& entry : reply.entries) {
        entries_.push_back(entry);
        // A place of 0 means that none was given, and the position in the list is used. The entry
        // has been appended already, so the first one gets 1 without an addition.
        add_row(row_of(entry, entry.place != 0 ? entry.place : int(entries_.size())))
            .add<HeroFace>(entry.character_id, true)
            .fill();
    }
    if (entries_.empty())
        add_note(tr(empty_note(query_.sort, query_.daily)));
    else
        select(0);
}

// Taken by value on purpose: the starter card box passes the stored reply itself, and emplace()
// destroys the stored one before building the new. A reference would then point at a destroyed
// object.
void OnlineRankingPanel::show_cards(online::RankingReply told)
{
    const online::RankingReply& reply = card_reply_.emplace(std::move(told));
    clear_list();
    const int64_t all_runs = reply.runs;
    show_status(format_named(tr("{runs}ラン({players}人)のデッキから"),
                             {{"runs", all_runs}, {"players", reply.players}}),
                FAINT_TEXT);
    // With a character chosen only the cards of that character's starter decks are left out,
    // otherwise those of all characters.
    const std::set<std::string> left_out =
        hides_starters_ ? starter_cards(query_.character_id) : std::set<std::string>();
    for (const online::RankingReply::Card& counted : reply.cards) {
        if (left_out.contains(counted.card_id))
            continue;
        // Places count only the cards that are listed, so leaving out starter cards closes the
        // gaps.
        CardRow card{.card_id = counted.card_id,
                     .place = int(cards_.size()) + 1,
                     .runs = counted.runs,
                     .all_runs = all_runs,
                     .copies = counted.copies};
        // Equal counts share a place, and the next one skips ahead: runs of 9, 7, 7 and 4 give
        // places 1, 2, 2 and 4. Only the card before is compared, which relies on the reply being
        // ordered by runs.
        if (!cards_.empty() && cards_.back().runs == card.runs)
            card.place = cards_.back().place;
        // Null for a card this game does not know, which is then listed under its id.
        const battle::CardDef* def = app().data->cards.known_card(card.card_id);
        Control& picture =
            add_row({.place = card.place,
                     .value = card.rate(),
                     .name = def ? def->card_name : card.card_id,
                     .line = format_named(
                         tr("{runs}/{total}ランに採用  平均{avg}枚"),
                         {{"runs", card.runs}, {"total", all_runs}, {"avg", card.average()}}),
                     .color = RankingPanel::place_color(card.place)});
        picture.add<Picture>(Texture::load("assets/cards/" + card.card_id + ".png"), Stretch::COVER)
            .radius(7)
            .fill();
        // Appended only now, because until here back() has to be the card before this one.
        cards_.push_back(std::move(card));
    }
    // An empty list has two reasons: there are runs but no card left to list, or there are no runs
    // at all, where the note depends on which runs are counted.
    if (!cards_.empty())
        select(0);
    else if (all_runs > 0)
        add_note(tr("初期デッキ以外のカードが入ったランがありません"));
    else
        add_note(
            card_floor_ == OnlineRanking::FLOOR_GOD
                ? tr("まだ4階層の神を倒した記録がありません")
                : tr("まだ踏破した記録がありません。採用カードは、踏破したランのデッキから数えます"));
}

// ---- What is selected

void OnlineRankingPanel::select(int index)
{
    if (index < 0 || index >= int(rows_.size()))
        return;
    // Sets every row, not just the new one, so exactly one is down, even after a press on the row
    // already selected.
    for (int i = 0; i < int(rows_.size()); ++i)
        rows_[size_t(i)]->down(i == index);
    // Raised for cards and known runs too, so that a run still on its way cannot replace what is
    // shown now.
    ++detail_number_;
    detail_->free_children();
    if (!cards_.empty()) { // what is asked for may be ahead of what is listed
        show_card(cards_[size_t(index)]);
        return;
    }
    const Entry& entry = entries_[size_t(index)];
    // A run fetched once is shown from memory, without another request.
    if (const auto known = runs_.find(entry.run_id); known != runs_.end())
        show_run(known->second, entry);
    else {
        detail_->add<Label>("読み込み中…", body_style(16, FAINT_TEXT));
        start(load_run(detail_number_, index));
    }
}

Task<> OnlineRankingPanel::load_run(int number, int index)
{
    // Copied before the wait, since the entries may be cleared before the answer comes.
    const int64_t run_id = entries_[size_t(index)].run_id;
    const base::HttpReply answer = co_await fetch(OnlineRanking::fetch_run(run_id));
    if (number != detail_number_)
        co_return; // another row is selected, or the list is another
    detail_->free_children();
    // Looked up again only after the check: clearing the list raises the number, so an unchanged
    // number means the index still points to the same entry.
    const Entry& entry = entries_[size_t(index)];
    auto run = online::RunReply::from_json(OnlineRanking::read_reply(answer));
    // A failed answer is not kept, so selecting the row again asks again.
    if (!run.error.empty()) {
        detail_->add<Label>(OnlineRanking::error_text(run.error), body_style(16, FAILED));
        co_return;
    }
    // Filled in before the run becomes const and is stored, so a later showing from memory has the
    // name as well.
    run.record.character_name = character_name(entry);
    show_run(runs_[run_id] = std::make_shared<const online::RunReply>(std::move(run)), entry);
}

void OnlineRankingPanel::show_run(std::shared_ptr<const online::RunReply> run, const Entry& entry)
{
    detail_->add<Label>(
        format_named(tr("{name} の記録"), {{"name", run->name.empty() ? entry.name : run->name}}),
        strong_style(24, is_mine(entry) ? MINE : BRIGHT_GOLD));
    // Points at the record inside the reply while sharing ownership of the whole reply, so the
    // record is not copied and lives as long as anyone holds this pointer.
    const std::shared_ptr<const profile::RunRecord> record(run, &run->record);
    detail_->add<RunRecordPanel>(record, charm_relics_(*record), popup_host_);
}

void OnlineRankingPanel::show_card(const CardRow& card)
{
    const battle::CardDef* def = app().data->cards.known_card(card.card_id);
    detail_->add<Label>(
        format_named(tr("{place}位  {name}"),
                     {{"place", card.place}, {"name", def ? def->card_name : card.card_id}}),
        strong_style(24, BRIGHT_GOLD));
    detail_->add<Label>(
        format_named(tr("採用率 {rate}({runs}/{total}ラン)  平均{avg}枚  合計{copies}枚"),
                     {{"rate", card.rate()},
                      {"runs", card.runs},
                      {"total", card.all_runs},
                      {"avg", card.average()},
                      {"copies", card.copies}}),
        body_style(16));
    // The tile and its text need the card's definition, so for an unknown card the counts above
    // and this note are all that is shown.
    if (!def) {
        detail_->add<Label>("このバージョンのゲームには無いカードです", body_style(16, FAINT_TEXT));
        return;
    }
    Row& row = detail_->add<Row>(16);
    row.add<CardTile>(*def, 0, Vec2{208, 280}).shrink_y();
    row.add<Label>(CardTile::detail_text(*def), body_style(16)).wrap(Wrap::PHRASES).expand_x();
}

} // namespace ui
