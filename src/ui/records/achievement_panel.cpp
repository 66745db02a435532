/*
 * Shows the lifetime statistics of one character at a time, chosen by a row of buttons.
 * show_character() empties the body and builds it anew from the profile's JSON: two card rankings
 * first, then the tables described by sections(). A ranking keeps its counts in a Ranking and its
 * choices in filters_, under the ranking's name. Choosing a filter stores the value there and has
 * fill_tiles() replace only the tiles. The filters travel as strings that filter_value() makes and
 * that choice_name() and order_of() read back, so these three have to change together.
 */
#include "ui/records/achievement_panel.h"

#include "base/format.h"
#include "base/number.h"
#include "battle/data/rarity.h"
#include "i18n/i18n.h"
#include "kit/widgets/option_list.h"
#include "profile/run_record.h"
#include "run/state/run_stats.h"
#include "ui/app.h"
#include "ui/card/card_tile.h"
#include "ui/look/ember_ui.h"
#include "ui/look/text_styles.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <set>

namespace ui {

using namespace kit;
using battle::CardDef;

namespace {

constexpr int TOP_CARDS = 10;
constexpr const char* FILTER_NAMES[] = {"レアリティ", "種類", "トークン"};
constexpr const char* TOKEN_ONLY = "only";
constexpr const char* TOKEN_EXCLUDE = "exclude";
constexpr const char* NOTHING = "—";

// One caption with its value. The key names the entry in the character's statistics, though
// value_text() works some out from other entries. With clear_only, a missing entry shows as a dash
// instead of a number.
struct Figure {
    const char* name;
    const char* key;
    AchievementPanel::Format format = AchievementPanel::Format::NUMBER;
    bool clear_only = false;
};
struct Section {
    const char* name;
    std::vector<Figure> figures;
};

// A blank behind a caption tells the many from the one, in languages that do.
const std::vector<Section>& sections()
{
    using enum AchievementPanel::Format;
    // Built on the first call and then kept. The order here is the order on the screen.
    static const std::vector<Section> all = {
        {"出撃 ",
         {{"出撃回数", "sorties", TIMES},
          {"踏破回数", "clears", TIMES},
          {"踏破率", "clear_rate", PERCENT},
          {"最高到達階層", "best_floor", FLOOR},
          {"最高スコア", "best_score"},
          {"プレイ時間", "play_usec", TIME}}},
        {"戦闘 ",
         {{"勝利 ", "battles_won", TIMES},
          {"中ボス撃破", "elites_won", TIMES},
          {"ボス撃破", "bosses_won", TIMES},
          {"倒した敵", "kills_total", KILLS},
          {"ノーダメージ勝利", "perfect_wins", TIMES},
          {"評価S", "rank_s", TIMES},
          {"進化 ", "evolves", TIMES},
          {"使ったカード", "cards_played", CARDS},
          {"稼いだお金", "money_earned", MONEY}}},
        {"瞬間最大",
         {{"最大の一撃", "max_hit"},
          {"最大オーバーキル(1撃)", "max_overkill"},
          {"最大オーバーキル(1戦闘)", "max_battle_overkill"},
          {"1ターンの最大ダメージ", "max_turn_damage"},
          {"1ターンの最多撃破", "max_kills_turn", KILLS},
          {"1ターンの最多カード", "max_cards_turn", CARDS},
          {"最高の戦闘評価", "best_battle_score", POINTS},
          {"1ランの最大オーバーキル", "max_run_overkill"},
          {"最高の敵警戒度", "max_alert"}}},
        {"踏破の記録",
         {{"最少ターン", "best_clear_turns", TURNS, true},
          {"最速タイム", "best_clear_usec", TIME, true},
          {"最小デッキ", "min_clear_deck", CARDS, true},
          {"最少の残り体力", "min_clear_hp", NUMBER, true},
          {"最少の被ダメージ", "min_clear_damage_taken", NUMBER, true},
          {"最高の危険度", "best_clear_danger", DANGER, true}}},
        {"通算",
         {{"与えたダメージ", "damage_dealt"},
          {"受けたダメージ", "damage_taken"},
          {"オーバーキル", "overkill"},
          {"ターン数", "turns"}}},
    };
    return all;
}

std::map<std::string, int64_t> read_counts(const Json& table)
{
    std::map<std::string, int64_t> counts;
    for (const auto& [id, count] : table.items())
        counts[id] = as_int64(count);
    return counts;
}

// Takes only the empty string, which stands for no filter, or what filter_value() returns for the
// same kind. Anything else that is no number would make std::stoi throw for kind 1.
std::string choice_name(int kind, const std::string& value)
{
    if (value.empty())
        return tr("すべて");
    if (kind == 0)
        return battle::rarity_name(battle::normalized_rarity(value));
    if (kind == 1)
        return type_name(battle::CardType(std::stoi(value)));
    return tr(value == TOKEN_ONLY ? "トークンのみ" : "トークン以外");
}

/// So that choices stand from common to rare, and monsters before objects.
int order_of(int kind, const std::string& value)
{
    // For tokens the comparison itself is the rank: TOKEN_ONLY gives 0 and so stands before
    // TOKEN_EXCLUDE with 1.
    return kind == 0   ? int(battle::normalized_rarity(value))
           : kind == 1 ? std::stoi(value)
                       : value != TOKEN_ONLY;
}

} // namespace

AchievementPanel::AchievementPanel(const profile::PlayerProfile& profile)
    : Fluent(12.f), profile_(profile), characters_(add<Row>(8)),
      body_(add<ScrollArea>().expand().add<Column>(12))
{
    const battle::CardDatabase& cards = app().data->cards;
    const std::vector<std::string> ids = character_ids();
    for (const std::string& id : ids) {
        // Dereferenced without a check, because the ids come from this same database.
        const battle::Character& character = *cards.characters().find(id);
        Button& button = characters_.add<Button>(character.name.empty() ? id : character.name,
                                                 EmberUi::choice());
        button.toggles().pressed.connect(this, [this, id] { show_character(id); });
        buttons_[id] = &button;
    }
    // buttons_ has to be complete by now, since show_character() sets the state of each. A
    // favorite that has no button gives way to the first character.
    const std::string favorite = profile::RunRecord::favorite_character(*profile_.lifetime);
    show_character(buttons_.contains(favorite) ? favorite : ids.empty() ? std::string() : ids[0]);
}

std::vector<std::string> AchievementPanel::character_ids()
{
    std::vector<std::string> ids;
    for (const battle::Character* character : app().data->cards.characters().all())
        if (character->selectable)
            ids.push_back(character->id);
    return ids;
}

void AchievementPanel::show_character(const std::string& id)
{
    // Sets all the buttons, so that exactly the chosen one is down, even if it was pressed while
    // already down.
    for (const auto& [other, button] : buttons_)
        button->down(other == id);
    body_.free_children();
    const Json& stats = profile::RunRecord::char_stats(*profile_.lifetime, id);
    // Without a sortie there is nothing to rank or count, so one sentence takes the place of the
    // whole body.
    if (get_int64(stats, "sorties") <= 0) {
        body_
            .add<Label>(
                "このキャラでは、まだ記録がありません。出撃してランを終えると、ここに残ります",
                body_style(18, SECOND_TEXT))
            .wrap(Wrap::PHRASES);
        return;
    }
    // Uses have no offers to compare with. The empty object leaves the pick rate out of the tiles'
    // hints.
    add_ranking("よく使ったカード TOP{n}", "TopCards", get_object(stats, "card_uses"),
                Json::object());
    add_ranking("よく拾うカード TOP{n}", "TopPicks", get_object(stats, "card_picks"),
                get_object(stats, "card_offers"));
    for (int i = 0; i < int(sections().size()); ++i)
        add_section(stats, i);
}

void AchievementPanel::add_section(const Json& stats, int index)
{
    const Section& section = sections()[size_t(index)];
    Column& column = body_.add<Panel>(EmberUi::inset_panel()).add<Column>(8);
    column.add<Label>(section.name, strong_style(19, BRIGHT_GOLD));
    // Six columns hold three pairs of caption and value in a row.
    Grid& grid = column.add<Grid>(6, Vec2{18, 6});
    for (const Figure& figure : section.figures) {
        grid.add<Label>(figure.name, body_style(15, SECOND_TEXT)).min_width(190);
        grid.add<Label>(value_text(stats, figure.key, figure.format, figure.clear_only),
                        strong_style(17))
            .align(END)
            .min_width(110)
            .name(format("Value_%s", figure.key));
    }
}

std::string AchievementPanel::value_text(const Json& stats, std::string_view key, Format kind,
                                         bool clear_only)
{
    // Must come before the counts are read, to tell a record that does not exist from one that is
    // 0.
    if (clear_only && !base::find(stats, key))
        return NOTHING;
    const auto count = [&](std::string_view name) { return get_int64(stats, name); };
    int64_t value = count(key);
    // Added up from two entries: 40 enemies killed and 10 battles won show as 50.
    if (key == "kills_total")
        value = count("enemies_killed") + count("battles_won");
    // Two clears in three sorties give 66.7, shown as 67%. No sorties give 0 instead of a division
    // by zero.
    if (key == "clear_rate")
        value = count("sorties") > 0
                    ? round_to_int(100. * double(count("clears")) / double(count("sorties")))
                    : 0;
    // The pattern is translated before the value goes in, so a translation has to keep the {v}.
    const auto filled = [&](const char* pattern) {
        return format_named(tr(pattern), {{"v", value}});
    };
    switch (kind) {
    case Format::TIMES:
        return filled("{v}回");
    case Format::KILLS:
        return filled("{v}体");
    case Format::CARDS:
        return filled("{v}枚");
    case Format::TURNS:
        return filled("{v}ターン");
    case Format::POINTS:
        return filled("{v}点");
    case Format::FLOOR:
        // Floor 0 means that none was reached, hence the dash.
        return value > 0 ? filled("第{v}階層") : NOTHING;
    case Format::DANGER:
        return filled("危険度{v}");
    case Format::PERCENT:
        return format("%d%%", value);
    case Format::MONEY:
        return format("◎%d", value);
    case Format::TIME:
        return run::RunStats::format_time(value);
    case Format::NUMBER:
        break;
    }
    return std::to_string(value);
}

// ---- Cards

std::string AchievementPanel::filter_value(int kind, const CardDef& card)
{
    // The strings have to be the same for all cards of a group, because matches_filter() and
    // choices() compare nothing else. The type is written as its number, which std::stoi turns
    // back.
    return kind == 0    ? std::string(battle::name_of(card.rarity))
           : kind == 1  ? std::to_string(int(card.type))
           : card.token ? TOKEN_ONLY
                        : TOKEN_EXCLUDE;
}

bool AchievementPanel::matches_filter(const CardDef& card, const Filter& filter)
{
    // A card has to pass every kind that is set; an empty filter lets all cards through.
    for (int kind = 0; kind < FILTER_KINDS; ++kind)
        if (const std::string& wanted = filter[size_t(kind)];
            !wanted.empty() && filter_value(kind, card) != wanted)
            return false;
    return true;
}

/// With the empty one first; only that when there is nothing to choose.
std::vector<std::string> AchievementPanel::choices(const Ranking& ranking, int kind) const
{
    // A set, so that a value shared by many cards is offered once. Ids that the database does not
    // know are passed over.
    std::set<std::string> seen;
    for (const auto& [id, count] : ranking.counts)
        if (const CardDef* card = app().data->cards.known_card(id))
            seen.insert(filter_value(kind, *card));
    std::vector<std::string> values{""};
    // A single value would not narrow anything down. If all counted cards are of one type, only
    // the empty choice comes back and add_ranking() shows no list for that kind.
    if (seen.size() > 1)
        values.insert(values.end(), seen.begin(), seen.end());
    // The set ordered the values as text, which is not the order wanted. The empty one stays out
    // of the sort: it belongs in front, and order_of() could not turn it into a number.
    std::sort(values.begin() + 1, values.end(), [kind](const std::string& a, const std::string& b) {
        return order_of(kind, a) < order_of(kind, b);
    });
    return values;
}

void AchievementPanel::add_ranking(const char* heading, const std::string& name, const Json& counts,
                                   const Json& offers)
{
    Column& column = body_.add<Panel>(EmberUi::inset_panel()).add<Column>(8);
    Row& head = column.add<Row>(10);
    head.add<Label>(format_named(tr(heading), {{"n", TOP_CARDS}}), strong_style(19, BRIGHT_GOLD))
        .expand_x();
    Ranking ranking{.name = name, .counts = read_counts(counts), .offers = read_counts(offers)};
    // Kept by the ranking's name and not by character, so a choice lasts when another character is
    // shown.
    Filter& filter = filters_[name];
    for (int kind = 0; kind < FILTER_KINDS; ++kind) {
        const std::vector<std::string> values = choices(ranking, kind);
        std::string& wanted = filter[size_t(kind)];
        const auto place = std::find(values.begin(), values.end(), wanted);
        // This character may have no card of the value chosen for another one. Left in place, it
        // would filter by something the list does not offer.
        if (place == values.end())
            wanted.clear();
        if (values.size() == 1)
            continue;
        std::vector<std::string> names;
        for (const std::string& value : values)
            names.push_back(choice_name(kind, value));
        head.add<Label>(FILTER_NAMES[kind], body_style(14, SECOND_TEXT)).shrink_y();
        // An empty filter is choice 0. Only a filter that was found uses its place, so the end
        // iterator never becomes an index.
        OptionList& list =
            head.add<OptionList>(names, wanted.empty() ? 0 : int(place - values.begin()));
        list.shrink_y().name(format("%s_%d", name, kind));
        const auto show_rarity = [&list, kind, values](int choice) {
            if (kind == 0)
                list.relook([&](ButtonLook& look) {
                    look.normal.text = look.hover.text =
                        choice > 0 ? rarity_tint(battle::normalized_rarity(values[size_t(choice)]))
                                   : TEXT;
                });
        };
        // Once by hand, for the choice that the list opens with.
        show_rarity(list.choice());
        list.chosen.connect(&list, show_rarity);
        // Connected before the refill below, which reads filters_ and needs the new choice there.
        // The values are copied, because the signal outlives this loop.
        list.chosen.connect(this, [this, name, kind, values](int choice) {
            filters_[name][size_t(kind)] = values[size_t(choice)];
        });
        // Copies the ranking while its Flow does not exist yet, so the tiles are looked up by name
        // when a choice is made.
        list.chosen.connect(this, [this, &column, ranking](int) {
            Ranking shown = ranking;
            shown.tiles = column.find<Flow>(ranking.name);
            fill_tiles(shown);
        });
    }
    // Comes after the head, so that it stands below it. The name is what the handler above
    // searches for.
    ranking.tiles = &column.add<Flow>(Vec2{10, 10});
    ranking.tiles->name(name);
    fill_tiles(ranking);
}

void AchievementPanel::fill_tiles(const Ranking& ranking)
{
    ranking.tiles->free_children();
    // Filtered before the best are taken, so a filter shows the ten most frequent cards among
    // those that match, not what is left of the overall ten.
    std::map<std::string, int64_t> kept;
    for (const auto& [id, count] : ranking.counts)
        if (const CardDef* card = app().data->cards.known_card(id);
            card && matches_filter(*card, filters_[ranking.name]))
            kept[id] = count;
    for (const std::string& id : run::RunStats::top_counts(kept, TOP_CARDS)) {
        // Known for certain, as only ids that the database found went into kept.
        const CardDef& card = *app().data->cards.known_card(id);
        const int64_t count = kept[id];
        std::string hint = CardTile::detail_text(card);
        // The rate needs at least one offer to divide by. Three picks out of twelve offers give
        // 25%.
        if (const auto offered = ranking.offers.find(id);
            offered != ranking.offers.end() && offered->second > 0)
            hint += "\n\n" +
                    format_named(
                        tr("パックで{offered}回出て、{n}回拾った(拾う率 {rate}%)"),
                        {{"offered", offered->second},
                         {"n", count},
                         {"rate", round_to_int(100. * double(count) / double(offered->second))}});
        ranking.tiles->add<CardTile>(card, 0)
            .set_badge(format_named(tr("{n}回"), {{"n", count}}), Color{1, .85f, .2f})
            .pointer(Pointer::PASS)
            .tooltip(hint);
    }
    if (kept.empty())
        ranking.tiles->add<Label>("まだ記録がありません(このアップデートより後のランから数えます)",
                                  body_style(15, SECOND_TEXT));
}

} // namespace ui
