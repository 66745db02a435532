/*
 * Turns a finished run into JSON and back, puts it into words for the player and adds it to the
 * totals of a profile. The tables of fields drive reading and writing, while a few values that may
 * be absent are handled by hand in to_json and from_json. The texts are built as patterns that go
 * through tr before the numbers and names are put in. add_lifetime updates the totals over all
 * runs and calls add_char_stats for those of the run's character; both change the given JSON in
 * place, so each run must be passed once.
 */
#include "profile/run_record.h"

#include "base/clock.h"
#include "base/format.h"
#include "base/record.h"
#include "base/text.h"
#include "i18n/i18n.h"
#include "run/state/run_stats.h"

#include <algorithm>
#include <ctime>

namespace profile {

using run::RunStats;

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
// Pairs a key in a character's totals with the record's map of counts by id that add_char_stats
// adds up under it.
constexpr std::pair<const char*, RunStats::Counts RunRecord::*> CHAR_COUNTS[] = {
    {"card_uses", &RunRecord::card_uses},
    {"enemy_wins", &RunRecord::enemy_wins},
    {"card_offers", &RunRecord::card_offers},
    {"card_picks", &RunRecord::card_picks},
};

const Field<RunRecord::ScoreItem> SCORE_ITEM[] = {
    {"label", &RunRecord::ScoreItem::label},
    {"points", &RunRecord::ScoreItem::points},
    {"detail", &RunRecord::ScoreItem::detail},
};

const Field<RunRecord::RankChange> RANK_CHANGE[] = {
    {"grandmaster_before", &RunRecord::RankChange::grandmaster_before},
    {"points_before", &RunRecord::RankChange::points_before},
    {"gm_before", &RunRecord::RankChange::gm_before},
    {"level_before", &RunRecord::RankChange::level_before},
    {"rate", &RunRecord::RankChange::rate},
    {"label", &RunRecord::RankChange::label},
    {"promoted", &RunRecord::RankChange::promoted},
    {"base", &RunRecord::RankChange::base},
    {"gain", &RunRecord::RankChange::gain},
    {"grandmaster", &RunRecord::RankChange::grandmaster},
    {"points", &RunRecord::RankChange::points},
    {"gm_points", &RunRecord::RankChange::gm_points},
    {"level", &RunRecord::RankChange::level},
    {"levels_gained", &RunRecord::RankChange::levels_gained},
};

// title_override and badge are saved as result_title and result_badge. ranking and ranking_sent
// are not in the table, since to_json writes them only when they are set.
const Field<RunRecord> FIELDS[] = {
    {"date", &RunRecord::date},
    {"game_version", &RunRecord::game_version},
    {"character_id", &RunRecord::character_id},
    {"character_name", &RunRecord::character_name},
    {"difficulty_id", &RunRecord::difficulty_id},
    {"difficulty_name", &RunRecord::difficulty_name},
    {"contracts", &RunRecord::contracts},
    {"contract_danger", &RunRecord::contract_danger},
    {"result_title", &RunRecord::title_override},
    {"result_badge", &RunRecord::badge},
    {"cleared", &RunRecord::cleared},
    {"floors_reached", &RunRecord::floors_reached},
    {"floors_total", &RunRecord::floors_total},
    {"steps", &RunRecord::steps},
    {"steps_total", &RunRecord::steps_total},
    {"end_reason", &RunRecord::end_reason},
    {"last_enemy", &RunRecord::last_enemy},
    {"play_usec", &RunRecord::play_usec},
    {"clear_usec", &RunRecord::clear_usec},
    {"god_usec", &RunRecord::god_usec},
    {"god_turns", &RunRecord::god_turns},
    {"debug_used", &RunRecord::debug_used},
    {"custom_cards", &RunRecord::custom_cards},
    {"time_split", &RunRecord::time_split},
    {"floor_usec", &RunRecord::floor_usec},
    {"battle_times", &RunRecord::battle_times},
    {"score", &RunRecord::score},
    {"score_items", &RunRecord::score_items},
    {"rank", &RunRecord::rank},
    {"stats", &RunRecord::stats},
    {"money_end", &RunRecord::money_end},
    {"max_hp", &RunRecord::max_hp},
    {"alert_points", &RunRecord::alert_points},
    {"events_seen", &RunRecord::events_seen},
    {"deck", &RunRecord::deck},
    {"relics", &RunRecord::relics},
    {"charms", &RunRecord::charms},
    {"card_uses", &RunRecord::card_uses},
    {"enemy_wins", &RunRecord::enemy_wins},
    {"card_offers", &RunRecord::card_offers},
    {"card_picks", &RunRecord::card_picks},
    {"deck_size", &RunRecord::deck_size},
    {"hp_end", &RunRecord::hp_end},
    {"id", &RunRecord::id},
};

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
    // Zero is taken as no value unless the caller says otherwise; once stored as a minimum, it
    // could never be beaten.
    if (value < 0 || (value == 0 && !zero_counts))
        return;
    // A missing key takes the first value that comes. It needs its own test, since there is no
    // earlier minimum to compare with.
    if (!base::find(totals, key) || value < get_int64(totals, key))
        totals[key] = value;
}

Json& object_at(Json& parent, const std::string& key)
{
    // The index adds a null when the key is missing. That null, like any other value that is not
    // an object, is replaced by an empty object, so callers can nest these calls and write at
    // once.
    Json& child = parent[key];
    if (!child.is_object())
        child = Json::object();
    return child;
}

} // namespace

// ---- Its saved form

Json RunRecord::ScoreItem::to_json() const
{
    return write_record(SCORE_ITEM, *this);
}

RunRecord::ScoreItem RunRecord::ScoreItem::from_json(const Json& record)
{
    return read_record(SCORE_ITEM, record);
}

Json RunRecord::RankChange::to_json() const
{
    return write_record(RANK_CHANGE, *this);
}

RunRecord::RankChange RunRecord::RankChange::from_json(const Json& record)
{
    return read_record(RANK_CHANGE, record);
}

Json RunRecord::to_json() const
{
    Json record = write_record(FIELDS, *this);
    // Indexing a card by a key that it lacks adds a null there. A null counts as empty as well, so
    // the erase removes it again and only filled lists are written.
    for (Json& card : record["deck"]) // few have any
        for (const char* key : {"abilities", "extra_effects"})
            if (card[key].empty())
                card.erase(key);
    // An empty map is written too: a run that was ranked but won no place stays different from one
    // that was not ranked.
    if (ranking)
        record["ranking"] = *ranking;
    if (ranking_sent)
        record["ranking_sent"] = true;
    return record;
}

RunRecord RunRecord::from_json(const Json& record)
{
    RunRecord run = read_record(FIELDS, record);
    // Without the key, the number of deck entries stands in. A stored size is kept even where it
    // differs from that number.
    if (!find(record, "deck_size"))
        run.deck_size = int(run.deck.size());
    // The key's presence alone sets the optional, so a run without places comes back as an empty
    // map.
    if (const Json* places = find(record, "ranking"))
        base::read_value(*places, run.ranking.emplace());
    run.ranking_sent = get_bool(record, "ranking_sent");
    return run;
}

// ---- How it is told

std::string RunRecord::score_detail(const std::string& detail)
{
    // Takes up to two numbers out of the text so that one translation serves them all. "22勝"
    // becomes the pattern "%d勝" with "22" set aside; tr translates the pattern and format puts the
    // number back. A third number stays in the pattern digit by digit: "3/15 50%" gives "%d/%d
    // 50%%".
    std::string pattern, numbers[2];
    size_t found = 0;
    for (size_t at = 0; at < detail.size();) {
        const size_t end = std::min(detail.find_first_not_of("0123456789", at), detail.size());
        if (end > at && found < std::size(numbers)) {
            numbers[found++] = detail.substr(at, end - at);
            pattern += "%d";
            at = end;
        } else {
            // A percent sign is doubled so that format prints it instead of reading a placeholder.
            // Other text is copied byte by byte, which leaves characters of several bytes whole,
            // as their bytes stay in order.
            pattern += detail[at] == '%' ? "%%" : detail.substr(at, 1);
            at++;
        }
    }
    return std::string(base::trimmed(format(tr(pattern), numbers[0], numbers[1])));
}

std::string RunRecord::result_title() const
{
    // An override wins even over a clear. Without one, each end reason but END_GIVE_UP gets the
    // same text for a defeat.
    if (!title_override.empty())
        return tr(title_override);
    if (cleared)
        return format(tr("全%d階層を踏破!"), floors_total);
    return format(tr(end_reason == END_GIVE_UP ? "第%d階層で撤退した…" : "第%d階層で力尽きた…"),
                  floors_reached);
}

std::string RunRecord::result_heading() const
{
    return badge.empty() ? result_title()
                         : format_named(tr("{title}  《{badge}》"),
                                        {{"title", result_title()}, {"badge", tr(badge)}});
}

std::string RunRecord::result_detail() const
{
    if (cleared)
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
    // The search leaves out the last row, so a reason that is not found ends exactly on it. "hp",
    // for one, has no row and is told as a plain defeat; telling never points past the table.
    const auto* const telling =
        std::find_if(std::begin(TELLINGS), std::end(TELLINGS) - 1,
                     [this](const Telling& each) { return each.reason == end_reason; });
    return format(tr(last_enemy.empty() ? telling->alone : telling->with_enemy),
                  format(tr("%d / %d 歩目"), steps, steps_total), tr(last_enemy));
}

std::string RunRecord::date_text(int64_t date)
{
    if (date <= 0)
        return "----/--/-- --:--";
    // The zone's offset is added first and the sum is then split as if it were UTC, which gives
    // local time. For a date of 86400 and an offset of 32400 seconds the text is "1970/01/02
    // 09:00". tm counts years from 1900 and months from 0, hence the additions.
    const std::time_t local = date + base::zone_offset(date);
    const std::tm* day = std::gmtime(&local);
    return day ? format("%04d/%02d/%02d %02d:%02d", day->tm_year + 1900, day->tm_mon + 1,
                        day->tm_mday, day->tm_hour, day->tm_min)
               : "----/--/-- --:--";
}

std::vector<std::shared_ptr<const battle::RelicDef>>
RunRecord::charm_relics(const charm::CharmDefs& defs, const battle::BattleData& data) const
{
    const battle::Character* character = data.cards.characters().find(character_id);
    std::vector<std::shared_ptr<const battle::RelicDef>> acted_as;
    // A character that the data does not know counts as ANY_CLASS. A charm that yields no relic is
    // left out, so the result can be shorter than charms and its indices need not match.
    for (const charm::Charm& charm : charms)
        if (auto relic =
                charm.relic(defs, data, character ? character->class_id : charm::Charm::ANY_CLASS))
            acted_as.push_back(std::move(relic));
    return acted_as;
}

// ---- All runs together

void RunRecord::add_lifetime(Json& lifetime, const RunRecord& record)
{
    const auto stat = [&](const char* key) { return RunStats::get_value(record.stats, key); };
    add(lifetime, "sorties", 1);
    add(lifetime, "play_usec", record.play_usec);
    for (const char* key : LIFETIME_SUMS)
        add(lifetime, key, stat(key));
    for (const char* key : RunStats::EVENT_KEYS)
        add(lifetime, key, stat(key));
    keep_max(lifetime, "max_hit", stat("max_hit"));
    keep_max(lifetime, "best_score", record.score);
    if (record.cleared) {
        add(lifetime, "clears", 1);
        keep_min(lifetime, "best_clear_usec", record.play_usec);
    }
    // Counts the runs by character; favorite_character reads these numbers.
    add(object_at(lifetime, "characters"), record.character_id.c_str(), 1);
    add_char_stats(lifetime, record);
}

void RunRecord::add_char_stats(Json& lifetime, const RunRecord& record)
{
    const auto stat = [&](const char* key) { return RunStats::get_value(record.stats, key); };
    Json& own = object_at(object_at(lifetime, "char_stats"), record.character_id);
    add(own, "sorties", 1);
    add(own, "play_usec", record.play_usec);
    for (const char* key : CHAR_SUMS)
        add(own, key, stat(key));
    for (const char* key : CHAR_MAXIMA)
        keep_max(own, key, stat(key));
    keep_max(own, "best_score", record.score);
    keep_max(own, "max_run_overkill", stat("overkill"));
    keep_max(own, "best_floor", record.floors_reached);
    keep_max(own, "max_alert", record.alert_points);
    // Only a cleared run can set these bests, or a short defeat would pass for a fast clear.
    // Taking no damage is a real result, so that minimum alone lets zero count; a zero in the
    // others is passed over.
    if (record.cleared) {
        add(own, "clears", 1);
        keep_max(own, "best_clear_danger", record.contract_danger);
        keep_min(own, "best_clear_turns", stat("turns"));
        keep_min(own, "best_clear_usec", record.play_usec);
        keep_min(own, "min_clear_deck", record.deck_size);
        keep_min(own, "min_clear_hp", record.hp_end);
        keep_min(own, "min_clear_damage_taken", stat("damage_taken"), true);
    }
    // Adds the counts id by id: 2 uses of a card so far and 3 in this run make 5. The object is
    // fetched inside the inner loop, so an empty map adds no key to the totals.
    for (const auto& [key, counts] : CHAR_COUNTS)
        for (const auto& [id, count] : record.*counts)
            add(object_at(own, key), id.c_str(), count);
}

const Json& RunRecord::char_stats(const Json& lifetime, const std::string& character_id)
{
    return get_object(get_object(lifetime, "char_stats"), character_id);
}

std::string RunRecord::favorite_character(const Json& lifetime)
{
    std::string favorite;
    int64_t most = 0;
    // The comparison is strict, so of two characters with 3 runs each the one met first stays, and
    // one with a count of zero is not chosen.
    for (const auto& [id, sorties] : get_object(lifetime, "characters").items())
        if (as_int64(sorties) > most) {
            most = as_int64(sorties);
            favorite = id;
        }
    return favorite;
}

} // namespace profile
