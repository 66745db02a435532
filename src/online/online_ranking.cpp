/*
 * Builds the requests for the ranking service and reads its replies; sending them is left to the
 * caller. Posts carry a signed JSON body, while fetches put their filters in the address. Each
 * reply passes through read_reply, which turns lost connections, bad bodies and refusals into one
 * shape: an object with "ok" and, on failure, an "error" code that error_text puts into words.
 * Before a run is submitted, submit_block_reason can tell whether it may go.
 */
#include "online/online_ranking.h"

#include "base/codec.h"
#include "base/command_line.h"
#include "base/format.h"
#include "base/platform.h"
#include "base/record.h"
#include "base/text.h"
#include "i18n/i18n.h"

namespace online {

using base::HttpReply;
using base::HttpRequest;

namespace {

/// What the service gets of a run's record.
constexpr const char* UPLOAD_KEYS[] = {
    "date",           "character_id",    "character_name", "difficulty_id", "difficulty_name",
    "contracts",      "contract_danger", "result_title",   "result_badge",  "cleared",
    "floors_reached", "floors_total",    "steps",          "steps_total",   "end_reason",
    "last_enemy",     "play_usec",       "clear_usec",     "god_usec",      "god_turns",
    "debug_used",     "score",           "score_items",    "stats",         "money_end",
    "max_hp",         "alert_points",    "events_seen",    "deck",          "relics",
    "charms",         "custom_cards",    "deck_size",      "hp_end"};

// Pairs an error code with its untranslated text; error_text calls tr() only when it is shown, so
// the table can be constexpr.
struct ErrorText {
    std::string_view code;
    const char* text;
};
constexpr ErrorText ERROR_TEXTS[] = {
    {"network", "サーバーにつながりませんでした。通信の状態を確かめてください"},
    {"timeout", "サーバーから応答がありませんでした。時間をおいて試してください"},
    {"signature", "ゲームのバージョンが古いため送れません。最新版にしてください"},
    {"old_client", "ゲームのバージョンが古いため送れません。最新版にしてください"},
    {"auth", "この端末のプレイヤー情報がサーバーと合いません"},
    {"banned", "このプレイヤーは送信できません"},
    {"bad_name", "名前を1〜{max}文字で入れてください(使えない言葉が入っているかもしれません)"},
    {"bad_score", "このスコアは送れません"},
    {"too_fast", "続けて送れません。少し待ってから送ってください"},
    {"too_large", "記録の形がおかしいため送れませんでした"},
    {"bad_record", "記録の形がおかしいため送れませんでした"},
    {"bad_json", "記録の形がおかしいため送れませんでした"},
    {"not_found", "記録が見つかりませんでした(消された可能性があります)"},
    {"debug_run", "テスト用の機能を使ったランは送れません"},
    {"not_registered", "まだランキングに送ったことがありません"},
};

/// The parts of an address behind "?", in their order; empty values are left out.
std::string with_query(std::string url,
                       std::initializer_list<std::pair<const char*, std::string>> query)
{
    // Turns to "&" only once a part has been written, so skipped values leave no gap: an empty
    // "sort" followed by "custom" = "a" gives "?custom=a".
    char joint = '?';
    for (const auto& [key, value] : query)
        if (!value.empty()) {
            // The key has to become a std::string first: a char plus a plain pointer would move
            // the pointer instead of joining text.
            url += joint + std::string(key) + "=" + base::to_url_part(value);
            joint = '&';
        }
    return url;
}

// Drops bytes below 32 and byte 127. The cast to uint8_t matters where char is signed: the first
// byte of "あ", 0xE3, would count as negative there and be dropped, which would break Japanese
// text.
std::string without_controls(std::string_view text)
{
    std::string kept;
    for (const char c : text)
        if (uint8_t(c) >= 32 && c != 127)
            kept += c;
    return kept;
}

/// What other players have sent is shown as ours would be: no number, text or list gets larger than
/// the game makes them.
void tame(Json& value)
{
    constexpr int64_t MOST = 1'000'000'000'000'000; // thirty years in microseconds
    constexpr size_t LETTERS = 120, PARTS = 1000;
    if (value.is_number_integer())
        value = std::clamp(base::as_int64(value), -MOST, MOST);
    else if (value.is_number())
        value = std::clamp(base::as_real(value), -double(MOST), double(MOST));
    else if (value.is_string())
        value = base::text_part(without_controls(base::as_text(value)), 0, LETTERS);
    else if (value.is_array() && value.size() > PARTS)
        value.get_ref<Json::array_t&>().resize(PARTS);
    // Runs after the cut, so of a list with 5000 parts only the 1000 that remain are visited.
    // Numbers and texts have no parts and end the recursion.
    if (value.is_structured())
        for (Json& part : value)
            tame(part);
}

std::string version_of(const RankingQuery& query)
{
    return query.version.empty() ? OnlineRanking::ranking_version() : query.version;
}

} // namespace

bool OnlineRanking::is_set_up()
{
    return base::is_safe_url(server_url());
}

std::string OnlineRanking::server_url()
{
    return base::option_value("--ranking-url=").value_or(RANKING_URL);
}

std::string OnlineRanking::base_url()
{
    // One slash at the end is taken off, because callers add paths such as "/submit" that begin
    // with their own.
    std::string url = server_url();
    if (url.ends_with('/'))
        url.pop_back();
    return url;
}

std::string OnlineRanking::ranking_version()
{
    return base::game_version();
}

// Gives the first reason that applies, already translated, or empty text when the run may be sent.
// Both times are in seconds.
std::string OnlineRanking::submit_block_reason(const profile::RunRecord& record, int64_t now)
{
    if (record.debug_used)
        return tr("テスト用の機能を使ったランは送れません");
    // Has to come before the comparison below, which would also catch an empty version but would
    // show a message with a blank in it.
    if (record.game_version.empty())
        return tr("このバージョンより前に遊んだランは送れません");
    if (record.game_version != ranking_version())
        return base::format_named(tr("前のバージョン(Ver.{version})で遊んだランは送れません"),
                                  {{"version", record.game_version}});
    if (now - record.date > SEND_LIMIT_SEC)
        return tr("ランが終わってから24時間を過ぎたため送れません");
    // A development build is held back only from the default address; with --ranking-url pointing
    // elsewhere it may send.
    if (base::is_development_build() && server_url() == RANKING_URL)
        return tr("エディタから動かしたゲームは、本番のランキングに送れません");
    return {};
}

Json OnlineRanking::upload_record(const profile::RunRecord& record)
{
    const Json all = record.to_json();
    Json upload = Json::object();
    // at() throws when the key is absent, so every name in UPLOAD_KEYS must be one that
    // RunRecord::to_json writes. A field new to the record is not sent until it is listed there.
    for (const char* key : UPLOAD_KEYS)
        upload[key] = all.at(key);
    return upload;
}

std::string OnlineRanking::clean_name(std::string_view name)
{
    // Control characters go first, so that a space behind one is trimmed as well: byte 1, a space
    // and "Ann" end as "Ann". The cut to NAME_LENGTH comes last, so outer spaces do not use up
    // letters.
    const std::string kept = without_controls(name);
    return std::string(base::text_part(base::trimmed(kept), 0, NAME_LENGTH));
}

std::string OnlineRanking::error_text(const std::string& code)
{
    for (const ErrorText& error : ERROR_TEXTS)
        if (error.code == code)
            return base::format_named(tr(error.text), {{"max", NAME_LENGTH}});
    // Codes without an entry end here, among them the "server" and "http_404" kind that read_reply
    // makes up, and the player sees the code itself.
    return base::format_named(tr("サーバーでエラーが起きました({code})"), {{"code", code}});
}

// ---- Requests

HttpRequest OnlineRanking::signed_post(const std::string& url, const Json& body)
{
    // The body is written out once and the signature is taken from that very text. Writing the
    // JSON again after signing could change its bytes, and the signature would no longer match.
    HttpRequest request{.url = url, .body = base::write_compact(body)};
    request.headers = {"Content-Type: application/json",
                       "X-Signature: " + base::sign(request.body, RANKING_KEY)};
    return request;
}

HttpRequest OnlineRanking::submit(const profile::RunRecord& record, const OnlineIdentity& identity)
{
    return signed_post(base_url() + "/submit", {{"api", API_VERSION},
                                                {"player_id", identity.player_id},
                                                {"token", identity.token},
                                                {"name", identity.player_name},
                                                {"game_version", ranking_version()},
                                                {"record", upload_record(record)}});
}

HttpRequest OnlineRanking::rename(const OnlineIdentity& identity)
{
    return signed_post(base_url() + "/rename", {{"api", API_VERSION},
                                                {"player_id", identity.player_id},
                                                {"token", identity.token},
                                                {"name", identity.player_name}});
}

HttpRequest OnlineRanking::fetch_ranking(const RankingQuery& query)
{
    // Defaults are passed as empty text, which with_query leaves out: sorting by "score" adds no
    // "sort", and a query that is not daily adds no "period".
    return {.url = with_query(base_url(), {{"version", version_of(query)},
                                           {"sort", query.sort == "score" ? "" : query.sort},
                                           {"custom", query.custom},
                                           {"period", query.daily ? "daily" : ""},
                                           {"character", query.character_id}})};
}

HttpRequest OnlineRanking::fetch_cards(const RankingQuery& query, int floor)
{
    // Only FLOOR_GOD adds a "floor" part; for other values it is left out.
    return {.url = with_query(base_url() + "/cards", {{"version", version_of(query)},
                                                      {"floor", floor == FLOOR_GOD ? "4" : ""},
                                                      {"custom", query.custom},
                                                      {"period", query.daily ? "daily" : ""},
                                                      {"character", query.character_id}})};
}

HttpRequest OnlineRanking::fetch_run(int64_t run_id)
{
    return {.url = with_query(base_url() + "/run", {{"id", std::to_string(run_id)}})};
}

// ---- Answers

Json OnlineRanking::read_reply(const HttpReply& reply)
{
    // Without a complete reply, status and body are not looked at; the code tells only a timeout
    // from other failures.
    if (reply.end != HttpReply::End::COMPLETE)
        return {{"ok", false},
                {"error", reply.end == HttpReply::End::TIMEOUT ? "timeout" : "network"}};
    // Stands in when the body names no usable error: status 503 gives "server", 404 gives
    // "http_404".
    const std::string by_status =
        reply.status >= 500 ? "server" : base::format("http_%d", reply.status);
    std::optional<Json> answer = base::parse(reply.body);
    if (!answer || !answer->is_object())
        return {{"ok", false}, {"error", by_status}};
    base::restore_whole_numbers(*answer);
    // The part under SAVE_KEY is passed on as it came, since tame would cut its texts to 120
    // letters and its lists to 1000 parts.
    for (const auto& [key, part] : answer->items())
        if (key != SAVE_KEY)
            tame(part);
    const bool ok = get_bool(*answer, "ok");
    (*answer)["ok"] = ok;
    // A success carries no "error". On failure the service's own code, such as "too_fast", is kept
    // if the status is below 500; an empty one, or one sent with 500 and above, gives way to the
    // code made from the status.
    if (ok)
        answer->erase("error");
    else if (reply.status >= 500 || get_text(*answer, "error").empty())
        (*answer)["error"] = by_status;
    return *answer;
}

} // namespace online
