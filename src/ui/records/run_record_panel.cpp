/*
 * Lays out one finished run as a column of sections: how it ended, its figures, score, times and
 * belongings. The constructor fills the column once, from top to bottom, and keeps the record for
 * what is opened later. The hero and the times are left out when there is nothing to show, and
 * cards and relics that the game data does not find are skipped. The deck is looked up once for
 * the summary and again when its popup opens; popups are added to the host and not to the column.
 */
#include "ui/records/run_record_panel.h"

#include "base/format.h"
#include "base/text.h"
#include "i18n/i18n.h"
#include "profile/run_record.h"
#include "run/state/run_stats.h"
#include "run/state/run_timing.h"
#include "ui/app.h"
#include "ui/card/card_face.h"
#include "ui/card/relic_icon.h"
#include "ui/card/relic_list_popup.h"
#include "ui/look/character_art.h"
#include "ui/look/cloth_panel.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"

#include <cmath>

namespace ui {

using namespace kit;
using profile::RunRecord;

namespace {

constexpr float VALUE_WIDTH = 240;
constexpr Vec2 HERO{320, 236}, THUMB{58, 77};
// Also the distance that the hero's picture reaches down past the head, so that it bridges the
// space to the box of figures. Both uses have to change together.
constexpr float GAP = 10;
constexpr Color CLEARED{1, .85f, .2f}, LOST{.95f, .55f, .5f}, TIME{.6f, .85f, 1};

Panel& add_box(Column& column)
{
    Box box = cloth_panel(14);
    box.border = 1;
    box.border_color = GOLD.with_alpha(.55f);
    return column.add<Panel>(std::move(box));
}

/// The hero behind the table of figures, as far as it lets her be seen.
void add_hero(Row& head, const std::string& hero, CharacterAnim pose)
{
    CharacterArt::Frames frames = CharacterArt::load_frames(hero, pose, false);
    // The wished pose first, then the character's default frames; with neither, the head simply
    // has no picture.
    if (frames.empty())
        frames = CharacterArt::load_frames(hero);
    if (frames.empty())
        return;
    // The picture is cut to the shape of HERO from its top edge down: of one 800 wide, at most 800
    // * 236 / 320 = 590 rows are kept. A picture flatter than that is used whole.
    const Vec2 all = frames.back().size();
    head.add<Control>()
        .min_size({HERO.x - 110, HERO.y - GAP}) // what she holds may lie behind the words
        .add<Picture>(frames.back())
        .region({0, 0, all.x, std::min(all.y, all.x * HERO.y / HERO.x)})
        .place(BOTTOM_LEFT, {0, GAP - HERO.y, HERO.x, HERO.y});
}

/// No line breaks within a name.
void add_names(Control& place, const std::vector<std::string>& names)
{
    Flow& flow = place.add<Flow>();
    // The last name is told by its address and not by its text, so a name that occurs twice still
    // gets its separator. This needs the loop to go by reference.
    for (const std::string& name : names)
        flow.add<Label>(name + (&name == &names.back() ? "" : tr("・")), body_style(15));
    if (names.empty())
        flow.add<Label>("なし", body_style(15));
}

} // namespace

// The order of these calls is the order on the screen. The record must not be null, as add_head()
// reads it at once.
RunRecordPanel::RunRecordPanel(std::shared_ptr<const RunRecord> record, Relics charms,
                               Control& host)
    : Fluent(GAP), record_(std::move(record)), charms_(std::move(charms)), host_(host)
{
    add_head();
    add_figures();
    add_score();
    add_times();
    add_belongings();
}

void RunRecordPanel::add_head()
{
    const RunRecord& record = *record_;
    Row& head = add<Row>(0);
    // Without a character the lines of text get the whole width.
    if (!record.character_id.empty())
        add_hero(head, record.character_id,
                 record.cleared ? CharacterAnim::VICTORY : CharacterAnim::LOW);
    Column& lines = head.add<Column>(2).expand_x();
    TextStyle title = title_style(50);
    title.color = record.cleared ? CLEARED : LOST;
    lines.add<Label>(record.result_title(), title).align(CENTER).shrink_to(20).ellipsis();
    const auto add_line = [&lines](const std::string& text, const TextStyle& style) {
        lines.add<Label>(text, style).align(CENTER).wrap(Wrap::PHRASES).ellipsis(2);
    };
    if (!record.badge.empty())
        add_line(tr(record.badge), strong_style(22, LINK));
    add_line(record.result_detail(), body_style(17));
    add_line(format(tr("%s    難易度: %s    %s"), tr(record.character_name),
                    tr(record.difficulty_name), RunRecord::date_text(record.date)),
             body_style(15, SECOND_TEXT));

    // Takes up the free height and so pushes score and time to the lower edge of the head.
    lines.add<Control>().expand_y();
    Row& row = lines.add<Row>(14).shrink_x();
    const auto add_value = [&row](const char* caption, const std::string& value,
                                  const Color& color) {
        Box plate = cloth_panel();
        plate.border_color = color.with_alpha(.6f);
        plate.margin = {10, 4, 10, 2};
        Column& column = row.add<Panel>(std::move(plate)).min_size({150, 0}).add<Column>(0);
        column.add<Label>(caption, body_style(14, SECOND_TEXT)).align(CENTER);
        TextStyle style = strong_style(40, color);
        style.outline = 6;
        // Long values get a smaller font to suit VALUE_WIDTH, instead of widening the plate
        // without limit.
        style.size = fitting_size(value, style, VALUE_WIDTH, 16);
        column.add<Label>(value, style).align(CENTER);
    };
    add_value("SCORE", std::to_string(record.score), CLEARED);
    add_value("TIME", run::RunStats::format_time(record.play_usec), TIME);
}

/// Sixteen of them, two a row.
void RunRecordPanel::add_figures()
{
    const RunRecord& record = *record_;
    const auto stat = [&record](const char* key) {
        return run::RunStats::get_value(record.stats, key);
    };
    // The texts are built in full before any row is made, so the loop below needs to know nothing
    // about the single figures. Most of them leave the tip empty.
    struct Figure {
        const char* caption;
        std::string value;
        const char* tip = "";
    };
    // A blank behind a caption tells it from the same word elsewhere, in languages that do.
    const Figure figures[] = {
        {"稼いだお金", format(tr("◎%d"), stat("money_earned"))},
        {"倒した敵", format(tr("%d体"), stat("enemies_killed") + stat("battles_won"))},
        {"与えたダメージ", format("%d", stat("damage_dealt"))},
        {"受けたダメージ", format("%d", stat("damage_taken"))},
        {"戦闘 ", format(tr("%d勝 / %d戦"), stat("battles_won"), stat("battles"))},
        {"中ボス / ボス撃破", format("%d / %d", stat("elites_won"), stat("bosses_won"))},
        {"最大の一撃", format("%d", stat("max_hit"))},
        {"オーバーキル", format("%d", stat("overkill"))},
        {"使ったカード", format(tr("%d枚"), stat("cards_played"))},
        {"進化 ", format(tr("%d回"), stat("evolves"))},
        {"ターン数", format("%d", stat("turns"))},
        {"最高の戦闘評価", format(tr("%d点"), stat("best_battle_score"))},
        {"評価ランク", format("S%d  A%d  B%d  C%d", stat("rank_s"), stat("rank_a"), stat("rank_b"),
                              stat("rank_c"))},
        {"イベント ", format(tr("%d回"), record.events_seen)},
        {"敵警戒度 ", format("%d", record.alert_points),
         "集めたポイントの合計。たまるたびに、道中の警戒度が1上がる"},
        {"最後の所持金", format(tr("◎%d"), record.money_end)},
    };
    Row& halves = add<Panel>(cloth_panel(14)).add<Row>(36);
    Column* const columns[] = {&halves.add<Column>(5).expand_x(),
                               &halves.add<Column>(5).expand_x()};
    // Even entries go left and odd ones right, so neighbours in the list stand side by side: 0 and
    // 1 form the first row, 2 and 3 the second. Putting one entry in the middle moves all later
    // ones to the other side.
    for (size_t i = 0; i < std::size(figures); ++i) {
        const Figure& figure = figures[i];
        Row& row = columns[i % 2]->add<Row>(8);
        row.pointer(Pointer::PASS).tooltip(figure.tip);
        row.add<Label>(figure.caption, body_style(16, SECOND_TEXT)).expand_x();
        row.add<Label>(figure.value, strong_style(18, TITLE_TEXT)).align(END);
    }
}

// The record holds no rate, so it is worked out backwards: the final score divided by the sum of
// its items, then rounded to the nearest step of 5 %. The rounding takes out what was lost when
// the score became a whole number.
double RunRecordPanel::score_rate(const RunRecord& record)
{
    int64_t subtotal = 0;
    for (const RunRecord::ScoreItem& item : record.score_items)
        subtotal += item.points;
    // Without items, or with a sum of zero or less, no rate can be found. 1 makes add_score()
    // leave the rate out.
    if (subtotal <= 0)
        return 1;
    constexpr double STEP = .05;
    const double rate = double(record.score) / double(subtotal);
    // A score of 1190 from items worth 1000 gives 1.19 / .05 = 23.8, which rounds to 24 steps and
    // so to 1.2.
    return std::floor(rate / STEP + .5) * STEP;
}

void RunRecordPanel::add_score()
{
    std::vector<std::string> items;
    // An item reads as label, points and, if it has one, its detail in brackets; an empty detail
    // brings no empty brackets.
    for (const RunRecord::ScoreItem& item : record_->score_items) {
        const std::string detail = RunRecord::score_detail(item.detail);
        items.push_back(format("%s %d%s", tr(item.label), item.points,
                               detail.empty() ? detail : format(tr("(%s)"), detail)));
    }
    std::string line = tr("スコアの内訳: ") + base::join(items, " + ");
    // The rate is a multiple of .05 in floating point and may miss 1 by a hair, hence the
    // tolerance. For the same reason the percentage is rounded and not cut off: 1.2 has to read
    // 120.
    if (const double rate = score_rate(*record_); std::abs(rate - 1) >= 1e-5)
        line += format(tr("  × 難易度 %d%%"), std::lround(rate * 100));
    add<Label>(line, body_style(15, SECOND_TEXT)).wrap(Wrap::PHRASES);
}

/// Where the time went. Runs of other players come without it.
void RunRecordPanel::add_times()
{
    // The battle times are reached through a pointer that must be set, even for a record without
    // times.
    std::vector<std::string> lines{run::RunTiming::split_text(record_->time_split),
                                   run::RunTiming::floor_text(record_->floor_usec),
                                   run::RunTiming::battle_average_text(*record_->battle_times)};
    // Parts without text go first, so that no blank lines are left and the caption does not stand
    // alone.
    std::erase(lines, std::string());
    if (!lines.empty())
        add<Label>(tr("時間の内訳: ") + base::join(lines, "\n"), body_style(15, SECOND_TEXT))
            .wrap(Wrap::PHRASES);
}

// ---- What was carried

std::vector<PileCard> RunRecordPanel::deck() const
{
    // The cards in the order of the record, with the abilities they had then. Entries whose id
    // finds no card are skipped, so the result may be shorter than the recorded deck.
    const battle::BattleData& data = *app().data;
    std::vector<PileCard> cards;
    for (const run::DeckEntry& entry : record_->deck)
        if (const battle::CardDef* card = data.cards.known_card(entry.card_id))
            cards.push_back({.info = card_info(*card, entry.abilities)});
    return cards;
}

void RunRecordPanel::open_deck()
{
    // A new popup for every opening; it frees itself once it is closed, so nothing here keeps hold
    // of it.
    PilePopup& popup = host_.add<PilePopup>();
    popup.closed.connect(&popup, &PilePopup::free);
    popup.open_deck(deck());
}

using CardCounts = std::vector<std::pair<const battle::CardDef*, int>>;

/// The rarest first, each card once.
static CardCounts count_cards(const std::vector<PileCard>& deck)
{
    // Cards are the same if they point to the same definition, whatever abilities they carry. A
    // plain search will do for the size of a deck.
    CardCounts counts;
    for (const PileCard& card : deck) {
        const auto known = std::find_if(counts.begin(), counts.end(), [&card](const auto& count) {
            return count.first == card.info.card;
        });
        if (known == counts.end())
            counts.emplace_back(card.info.card, 1);
        else
            ++known->second;
    }
    // The id settles ties, so that cards of one rarity keep the same order every time; std::sort
    // alone would not promise that.
    std::sort(counts.begin(), counts.end(), [](const auto& a, const auto& b) {
        return a.first->rarity != b.first->rarity ? a.first->rarity > b.first->rarity
                                                  : a.first->id < b.first->id;
    });
    return counts;
}

/// "竜×2・狐"
static std::vector<std::string> card_names(const CardCounts& cards)
{
    std::vector<std::string> names;
    for (const auto& [card, count] : cards)
        names.push_back(count > 1 ? format(tr("%s×%d"), card->card_name, count)
                                  : std::string(card->card_name));
    return names;
}

void RunRecordPanel::add_belongings()
{
    // Cards, relics and charms are first brought into lists, which then serve the captions, names,
    // pictures and buttons alike.
    const std::vector<PileCard> cards = deck();
    std::vector<ShownRelic> relics, charms;
    // Relics that are no longer found are dropped here, so the caption below counts the ones that
    // can be shown.
    for (const std::string& id : record_->relics)
        if (const battle::RelicDef* relic = app().data->cards.relics().find(id))
            relics.push_back({.relic = relic});
    // The list holds bare pointers; charms_ is what keeps the charms alive.
    for (const auto& charm : charms_)
        charms.push_back({.relic = charm.get()});
    const auto names = [](const std::vector<ShownRelic>& shown) {
        std::vector<std::string> all;
        for (const ShownRelic& one : shown)
            all.push_back(one.relic->relic_name);
        return all;
    };

    Column& box = add_box(*this).add<Column>(12);
    // Adds a row with the caption on the left and, to its right, pictures above names. The flow of
    // pictures comes back empty for the caller to fill, and is hidden at a count of 0 so that it
    // leaves no gap above the names.
    const auto add_row = [&box](const char* caption, size_t count,
                                const std::vector<std::string>& all) -> Flow& {
        Row& row = box.add<Row>(12);
        row.add<Label>(format(tr(caption), count), strong_style(16, GOLD))
            .min_width(140)
            .shrink_y(BEGIN);
        Column& body = row.add<Column>(6).expand_x();
        Flow& pictures = body.add<Flow>(Vec2{5, 5}).visible(count > 0);
        add_names(body, all);
        return pictures;
    };
    const CardCounts counts = count_cards(cards);
    // The caption counts all cards, while names and pictures show each different card once: two
    // dragons and a fox make 3 cards but two pictures.
    Flow& pictures = add_row("最終デッキ %d枚", cards.size(), card_names(counts));
    for (const auto& [card, count] : counts) {
        Box frame;
        frame.border = 2;
        frame.border_color = rarity_tint(card->rarity);
        frame.radius = 5;
        frame.margin = 2;
        pictures.add<Panel>(std::move(frame))
            .min_size(THUMB)
            .add<Picture>(CardFace::art_texture(card->id), Stretch::COVER)
            .radius(3);
    }
    Flow& icons = add_row("遺物 %d個", relics.size(), names(relics));
    for (const ShownRelic& one : relics)
        icons.add<RelicIcon>(*one.relic, 34.f).pointer(Pointer::IGNORE);
    // Charms are listed by name alone, so their empty flow of pictures is hidden whatever the
    // count.
    add_row("お守り %d個", charms.size(), names(charms)).hide();

    Row& buttons = box.add<Row>(12).shrink_x();
    const auto add_button = [&buttons](const char* caption, bool on) -> Button& {
        Button& button = buttons.add<Button>(
            caption, RaisedButtonStyle::look(RaisedButtonStyle::BACK, TEXT, 16));
        button.min_size({160, 38}).enabled(on);
        return button;
    };
    add_button("デッキを見る", !cards.empty()).pressed.connect(this, &RunRecordPanel::open_deck);
    // The list is copied into the handler, because the local one is gone by the time the button is
    // pressed.
    add_button("遺物を見る", !relics.empty()).pressed.connect(this, [this, relics] {
        host_.add<RelicListPopup>(relics);
    });
    add_button("お守りを見る", !charms.empty()).pressed.connect(this, [this, charms] {
        host_.add<RelicListPopup>(charms);
    });
}

} // namespace ui
