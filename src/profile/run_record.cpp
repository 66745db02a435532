#include "profile/run_record.h"

#include "base/clock.h"
#include "base/format.h"
#include "base/platform.h"
#include "base/text.h"
#include "i18n/i18n.h"
#include "run/rules/run_figures.h"
#include "run/state/run_stats.h"

#include <algorithm>
#include <ctime>
#include <nlohmann/json.hpp>

namespace profile {
namespace {

constexpr const char* LIFETIME_SUMS[] = {"enemies_killed", "damage_dealt", "money_earned",
                                         "battles_won", "cards_played"};
constexpr const char* CHAR_SUMS[] = {
    "battles",      "battles_won",  "elites_won",   "bosses_won", "enemies_killed",
    "damage_dealt", "damage_taken", "overkill",     "turns",      "cards_played",
    "evolves",      "money_earned", "perfect_wins", "rank_s",     "rank_a",
    "rank_b",       "rank_c",       "events",       "destiny_met"};
constexpr const char* CHAR_MAXIMA[] = {
    "max_hit",        "best_battle_score", "max_overkill",   "max_battle_overkill",
    "max_kills_turn", "max_cards_turn",    "max_turn_damage"};
constexpr const char* CHAR_COUNTS[] = {"card_uses", "enemy_wins", "card_offers", "card_picks"};

// ---- Numbers under keys

/// Adding nothing leaves a missing key missing.
void add(Json& totals, const char* key, int64_t amount)
{
    if (amount != 0)
        totals[key] = get_int64(totals, key) + amount;
}

void keep_max(Json& totals, const char* key, int64_t value)
{
    totals[key] = std::max(get_int64(totals, key), value);
}

void keep_min(Json& totals, const char* key, int64_t value, bool zero_counts = false)
{
    if (value < 0 || (value == 0 && !zero_counts))
        return;
    if (!base::find(totals, key) || value < get_int64(totals, key))
        totals[key] = value;
}

Json& object_at(Json& parent, const std::string& key)
{
    Json& child = parent[key];
    if (!child.is_object())
        child = Json::object();
    return child;
}

int64_t deck_size(const Json& record)
{
    return get_int64(record, "deck_size", int64_t(get_list(record, "deck").size()));
}

Json saved_deck(const run::RunState& run)
{
    Json deck = Json::array();
    for (const run::DeckEntry& entry : run.deck) {
        Json card{{"card_id", entry.card_id}};
        if (!entry.abilities.empty())
            card["abilities"] = entry.abilities;
        if (!entry.extra_effects->empty())
            card["extra_effects"] = *entry.extra_effects;
        deck.push_back(std::move(card));
    }
    return deck;
}

} // namespace

Json RunRecord::build(const Source& source)
{
    const run::RunOutcome& outcome = source.outcome;
    const run::RunState& run = source.run;
    const run::RunFigures figures(source.data, run, source.relics);
    const battle::Character* character = source.data.cards.characters().find(run.character_id);
    Json items = Json::array();
    for (const PlayerRank::ScoreItem& item : source.score.items)
        items.push_back(item.to_json());
    Json relics = Json::array();
    for (const std::string& id : run.relic_ids)
        if (source.data.cards.relics().find(id)) // those of charms are made for the run alone
            relics.push_back(id);
    const auto if_cleared = [&](int64_t value) { return outcome.cleared ? value : 0; };
    return {
        {"date", base::unix_time()},
        {"game_version", base::game_version()},
        {"character_id", run.character_id},
        {"character_name", I18n::source_of(character ? character->name : run.character_id)},
        {"difficulty_id", outcome.difficulty_id},
        {"difficulty_name", I18n::source_of(source.difficulty_name)},
        {"contracts", outcome.contract_ids},
        {"contract_danger", outcome.contract_danger},
        {"result_title", I18n::source_of(outcome.title_override)},
        {"result_badge", I18n::source_of(outcome.badge)},
        {"cleared", outcome.cleared},
        {"floors_reached", outcome.floors_reached},
        {"floors_total", outcome.floors_total},
        {"steps", outcome.steps},
        {"steps_total", outcome.steps_total},
        {"end_reason", outcome.cleared ? END_CLEAR : source.end_reason},
        {"last_enemy", I18n::source_of(run.last_enemy_name)},
        {"play_usec", run.play_usec},
        {"clear_usec", if_cleared(run.clear_usec)},
        {"god_usec", if_cleared(run.god_usec)},
        {"god_turns", if_cleared(run.god_turns)},
        {"debug_used", run.debug_used},
        {"custom_cards", run.custom_cards},
        {"time_split", run.time_split},
        {"floor_usec", run.floor_usec},
        {"battle_times", *run.battle_times},
        {"score", source.score.total},
        {"score_items", std::move(items)},
        {"rank", source.rank},
        {"stats", run.stats},
        {"money_end", run.money},
        {"max_hp", figures.max_hp()},
        {"alert_points", run.alert_points},
        {"events_seen", run.seen_events.size()},
        {"deck", saved_deck(run)},
        {"relics", std::move(relics)},
        {"charms", source.charms.is_array() ? source.charms : Json::array()},
        {"card_uses", run.card_uses},
        {"enemy_wins", run.enemy_wins},
        {"card_offers", run.card_offers},
        {"card_picks", run.card_picks},
        {"deck_size", run.deck.size()},
        {"hp_end", if_cleared(figures.current_hp())},
    };
}

// ---- How it is told

std::string RunRecord::name(const Json& record, std::string_view key)
{
    return tr(get_text(record, key));
}

std::string RunRecord::score_detail(const Json& item)
{
    const std::string text = get_text(item, "detail");
    std::string pattern, numbers[2];
    size_t found = 0;
    for (size_t at = 0; at < text.size();) {
        const size_t end = std::min(text.find_first_not_of("0123456789", at), text.size());
        if (end > at && found < std::size(numbers)) {
            numbers[found++] = text.substr(at, end - at);
            pattern += "%d";
            at = end;
        } else {
            pattern += text[at] == '%' ? "%%" : text.substr(at, 1);
            at++;
        }
    }
    return std::string(base::trimmed(format(tr(pattern), numbers[0], numbers[1])));
}

std::string RunRecord::result_title(const Json& record)
{
    if (const std::string title = name(record, "result_title"); !title.empty())
        return title;
    if (get_bool(record, "cleared"))
        return format(tr("全%d階層を踏破!"), get_int(record, "floors_total", 3));
    const bool left = get_text(record, "end_reason") == END_GIVE_UP;
    return format(tr(left ? "第%d階層で撤退した…" : "第%d階層で力尽きた…"),
                  get_int(record, "floors_reached", 1));
}

std::string RunRecord::result_badge(const Json& record)
{
    return name(record, "result_badge");
}

std::string RunRecord::result_heading(const Json& record)
{
    const std::string badge = result_badge(record);
    return badge.empty() ? result_title(record)
                         : format_named(tr("{title}  《{badge}》"),
                                        {{"title", result_title(record)}, {"badge", badge}});
}

std::string RunRecord::result_detail(const Json& record)
{
    if (get_bool(record, "cleared"))
        return tr("ラスボスを倒した");
    struct Telling {
        std::string_view reason;
        const char* with_enemy;
        const char* alone;
    };
    static constexpr Telling TELLINGS[] = {
        {END_GIVE_UP, "%sで、あきらめた", "%sで、あきらめた"},
        {"time_up", "%s、「%s」との戦いで時間切れ", "%s、時間切れ"},
        {"fatigue", "%s、「%s」との戦いで疲労に倒れた", "%s、疲労に倒れた"},
        {"", "%s、「%s」に敗れた", "%s"},
    };
    const std::string reason = get_text(record, "end_reason");
    const std::string enemy = name(record, "last_enemy");
    const std::string where =
        format(tr("%d / %d 歩目"), get_int(record, "steps"), get_int(record, "steps_total"));
    const auto* const telling =
        std::find_if(std::begin(TELLINGS), std::end(TELLINGS) - 1,
                     [&](const Telling& each) { return each.reason == reason; });
    return format(tr(enemy.empty() ? telling->alone : telling->with_enemy), where, enemy);
}

std::string RunRecord::date_text(const Json& record)
{
    const int64_t date = get_int64(record, "date");
    if (date <= 0)
        return "----/--/-- --:--";
    const std::time_t local = date + base::zone_offset(date);
    const std::tm* day = std::gmtime(&local);
    return day ? format("%04d/%02d/%02d %02d:%02d", day->tm_year + 1900, day->tm_mon + 1,
                        day->tm_mday, day->tm_hour, day->tm_min)
               : "----/--/-- --:--";
}

// ---- All runs together

void RunRecord::add_lifetime(Json& lifetime, const Json& record)
{
    const Json& stats = get_object(record, "stats");
    const int64_t play_usec = get_int64(record, "play_usec");
    add(lifetime, "sorties", 1);
    add(lifetime, "play_usec", play_usec);
    for (const char* key : LIFETIME_SUMS)
        add(lifetime, key, get_int64(stats, key));
    for (const char* key : run::RunStats::EVENT_KEYS)
        add(lifetime, key, get_int64(stats, key));
    keep_max(lifetime, "max_hit", get_int64(stats, "max_hit"));
    keep_max(lifetime, "best_score", get_int64(record, "score"));
    if (get_bool(record, "cleared")) {
        add(lifetime, "clears", 1);
        keep_min(lifetime, "best_clear_usec", play_usec);
    }
    add(object_at(lifetime, "characters"), get_text(record, "character_id").c_str(), 1);
    add_char_stats(lifetime, record);
}

void RunRecord::add_char_stats(Json& lifetime, const Json& record)
{
    const Json& stats = get_object(record, "stats");
    Json& own = object_at(object_at(lifetime, "char_stats"), get_text(record, "character_id"));
    const int64_t play_usec = get_int64(record, "play_usec");
    add(own, "sorties", 1);
    add(own, "play_usec", play_usec);
    for (const char* key : CHAR_SUMS)
        add(own, key, get_int64(stats, key));
    for (const char* key : CHAR_MAXIMA)
        keep_max(own, key, get_int64(stats, key));
    keep_max(own, "best_score", get_int64(record, "score"));
    keep_max(own, "max_run_overkill", get_int64(stats, "overkill"));
    keep_max(own, "best_floor", get_int64(record, "floors_reached"));
    keep_max(own, "max_alert", get_int64(record, "alert_points"));
    if (get_bool(record, "cleared")) {
        add(own, "clears", 1);
        keep_max(own, "best_clear_danger", get_int64(record, "contract_danger"));
        keep_min(own, "best_clear_turns", get_int64(stats, "turns"));
        keep_min(own, "best_clear_usec", play_usec);
        keep_min(own, "min_clear_deck", deck_size(record));
        keep_min(own, "min_clear_hp", get_int64(record, "hp_end"));
        keep_min(own, "min_clear_damage_taken", get_int64(stats, "damage_taken"), true);
    }
    for (const char* key : CHAR_COUNTS)
        for (const auto& [id, count] : get_object(record, key).items())
            add(object_at(own, key), id.c_str(), as_int64(count));
}

const Json& RunRecord::char_stats(const Json& lifetime, const std::string& character_id)
{
    return get_object(get_object(lifetime, "char_stats"), character_id);
}

std::string RunRecord::favorite_character(const Json& lifetime)
{
    std::string favorite;
    int64_t most = 0;
    for (const auto& [id, sorties] : get_object(lifetime, "characters").items())
        if (as_int64(sorties) > most) {
            most = as_int64(sorties);
            favorite = id;
        }
    return favorite;
}

} // namespace profile
