/*
 * Packs a profile with its history, ranking and online identity into one Json payload, builds the
 * requests that carry it, and puts a received payload back into a slot. On the way out
 * `build_payload` feeds `upload`, which calls `encode`; on the way in the reply's text goes
 * through `decode`, then `check_payload`, then `apply`. The texts of history and ranking may be
 * empty, but without a readable profile nothing is taken over. Errors travel as short codes that
 * `share_error_text` turns into words.
 */
#include "online/save_share.h"

#include "base/codec.h"
#include "base/format.h"
#include "base/platform.h"
#include "base/record.h"
#include "base/text.h"
#include "i18n/i18n.h"
#include "profile/run_ranking.h"
#include "profile/save_slots.h"
#include "run/state/run_save.h"

#include <ctime>

namespace online {

using profile::PlayerProfile;
using profile::RunHistory;
using profile::RunRanking;

namespace {

/// Without those that look alike.
constexpr std::string_view ID_CHARS = "23456789ABCDEFGHJKMNPQRSTUVWXYZ";

// Pairs a code with its Japanese source text. The text is translated when it is looked up and not
// here, so the table can be constant and still follow the player's language.
struct ErrorText {
    std::string_view code;
    const char* text;
};
constexpr ErrorText ERROR_TEXTS[] = {
    {"auth", "IDかパスワードが違います"},
    {"no_data", "このIDのデータはオンラインにありません"},
    {"bad_id", "IDの形が違います(英数字8文字)"},
    {"bad_password", "パスワードは{min}〜{max}文字の半角英数記号にしてください"},
    {"locked", "間違いが続いたため、しばらく受け付けません。時間をおいて試してください"},
    {"too_fast", "続けて保存できません。少し待ってから試してください"},
    {"too_large", "データが大きすぎて保存できません"},
    {"bad_data", "データの形がおかしいため読み込めませんでした"},
    {"new_format", "新しいバージョンのゲームで保存されたデータです。ゲームを最新版にしてください"},
    {"banned", "このIDは使えません"},
    {"no_local", "この枠にはデータがありません"},
};

Json credentials(const std::string& id, const std::string& password)
{
    return {{"api", SaveShare::API_VERSION}, {"share_id", id}, {"password", password}};
}

// A file that cannot be loaded becomes an empty text. `take_over` finds no object in that and
// removes the file on the receiving side, so a missing history arrives as a missing history.
std::string text_of(const base::SavedFile& file)
{
    const std::optional<Json> document = file.load();
    return document ? base::write_compact(*document) : "";
}

/// The file comes over whole, or the one that was there goes.
void take_over(base::SavedTogether& change, const base::SavedFile& file, const std::string& text)
{
    // Removing is the answer to a text that does not parse, is no object or is not accepted.
    // Leaving the old file would put one player's history beside another's profile.
    std::optional<Json> document = base::parse(text);
    if (document && document->is_object() && file.accept(*document))
        change.save(file, std::move(*document));
    else
        change.remove(file);
}

} // namespace

// ---- Ids and passwords

std::string SaveShare::generate_id()
{
    std::string id;
    // The cast makes the byte 0 to 255 even where char is signed, and the remainder picks one of
    // the 31 characters: byte 200 gives 200 % 31 = 14, a "G".
    for (const char byte : base::secret_bytes(ID_LENGTH))
        id += ID_CHARS[uint8_t(byte) % ID_CHARS.size()];
    return id;
}

bool SaveShare::is_valid_id(std::string_view id)
{
    // Strict on purpose for stored ids: lower case and the dash of `format_id` fail here, so typed
    // text has to go through `normalize_id` first.
    return id.size() == ID_LENGTH && id.find_first_not_of(ID_CHARS) == std::string_view::npos;
}

std::string SaveShare::normalize_id(std::string_view typed)
{
    std::string id;
    // The ideographic space is several bytes long in UTF-8, so it is replaced as a string before
    // the loop looks at single bytes. The loop drops dashes and spaces and raises a to z:
    // "abcd-efgh" becomes "ABCDEFGH". Other bytes stay, so that the check below refuses them.
    for (const char c : base::replace_all(std::string(typed), "\u3000", " "))
        if (c != '-' && c != ' ')
            id += c >= 'a' && c <= 'z' ? char(c - 'a' + 'A') : c;
    id = base::trimmed(id);
    return is_valid_id(id) ? id : "";
}

std::string SaveShare::format_id(const std::string& id)
{
    // Any other length comes back unchanged, which also keeps `substr(4)` from throwing on a short
    // text.
    return id.size() == ID_LENGTH ? id.substr(0, 4) + "-" + id.substr(4) : id;
}

bool SaveShare::is_valid_password(std::string_view password)
{
    // 33 to 126 is printable ASCII without the space. Bytes of other UTF-8 characters fall outside
    // whether char is signed or not, so the length below counts characters as well as bytes.
    for (const char c : password)
        if (c < 33 || c > 126)
            return false;
    return password.size() >= PASSWORD_MIN && password.size() <= PASSWORD_MAX;
}

// ---- Requests

std::string SaveShare::share_url()
{
    const std::string url = base_url();
    // Skipping the "//" makes the search find the first slash after the host. If there is one, the
    // last part of the path is replaced: /a/b becomes /a/savedata. A bare host just gets /savedata
    // appended.
    const size_t path = url.find('/', url.find("//") + 2); // the host is no part of it
    return url.substr(0, path == url.npos ? path : url.rfind('/')) + "/savedata";
}

base::HttpRequest SaveShare::fetch_info(const std::string& id, const std::string& password)
{
    return signed_post(share_url() + "/info", credentials(id, password));
}

base::HttpRequest SaveShare::upload(const std::string& id, const std::string& password,
                                    const Json& payload)
{
    Json body = credentials(id, password);
    body["game_version"] = ranking_version();
    // The summary stands beside the packed save, so it can be read without unpacking that.
    body["summary"] = get_object(payload, "summary");
    body[SAVE_KEY] = encode(payload);
    return signed_post(share_url() + "/upload", body);
}

base::HttpRequest SaveShare::download(const std::string& id, const std::string& password)
{
    return signed_post(share_url() + "/download", credentials(id, password));
}

// ---- What travels

Json SaveShare::build_payload(const std::string& profile_path, const OnlineIdentity& identity)
{
    // The profile is taken as its file holds it, so changes in memory that were not saved do not
    // travel. The caller saves first if they should.
    const std::optional<Json> profile = PlayerProfile::file(profile_path).load();
    if (!profile)
        return Json::object();
    const RunHistory history = RunHistory::load_from(RunHistory::path_for_profile(profile_path));
    const RunRanking ranking =
        RunRanking::load_from(RunRanking::path_for_profile(profile_path), nullptr);
    // Profile, history and ranking travel as strings of Json and are parsed one by one on arrival,
    // so a bad history does not spoil the profile.
    return {{"format", FORMAT},
            {"profile", base::write_compact(*profile)},
            {"history", text_of(history.file())},
            {"ranking", text_of(ranking.file())},
            {"online",
             {{"player_id", identity.player_id},
              {"token", identity.token},
              {"player_name", identity.player_name}}},
            {"summary", summary_of(*profile)}};
}

Json SaveShare::summary_of(const Json& profile)
{
    const Json& lifetime = get_object(profile, "lifetime");
    // Time and platform are those of the moment and device of packing; the other values come from
    // the profile.
    return {{"player_name", get_text(profile, "player_name")},
            {"play_usec", get_int64(profile, "play_usec")},
            {"sorties", get_int64(lifetime, "sorties")},
            {"clears", get_int64(lifetime, "clears")},
            {"best_score", get_int64(lifetime, "best_score")},
            {"saved_at", base::unix_time()},
            {"platform", base::os_name()}};
}

std::string SaveShare::summary_text(const Json& summary)
{
    const std::string name = tr(clean_name(get_text(summary, "player_name"))); // at first our word
    return (name.empty() ? "" : name + "\u3000") +
           base::format_named(
               tr("プレイ時間 {time} / 出撃 {sorties}回 / 踏破 {clears}回"),
               {{"time", profile::SaveSlots::format_play_time(get_int64(summary, "play_usec"))},
                {"sorties", get_int64(summary, "sorties")},
                {"clears", get_int64(summary, "clears")}});
}

std::string SaveShare::format_date(int64_t unix_time)
{
    if (unix_time <= 0)
        return "--";
    // The zone offset is added by hand, so `gmtime` must do the splitting; `localtime` would apply
    // the zone a second time. It gives null for a year it cannot express, hence the second "--".
    const std::time_t local = unix_time + base::zone_offset(unix_time);
    const std::tm* day = std::gmtime(&local);
    return day ? base::format("%04d/%02d/%02d %02d:%02d", day->tm_year + 1900, day->tm_mon + 1,
                              day->tm_mday, day->tm_hour, day->tm_min)
               : "--";
}

std::string SaveShare::encode(const Json& payload)
{
    // `decode` undoes these three steps in reverse order, so a change here needs its counterpart
    // there.
    return base::to_base64(base::gzip(base::write_compact(payload)));
}

Json SaveShare::decode(const std::string& text)
{
    const std::optional<std::string> packed = base::from_base64(text);
    // The limit bounds the unpacked size, since a small packed text can grow to a huge one.
    const std::optional<std::string> unpacked =
        packed ? base::gunzip(*packed, MOST_BYTES) : std::nullopt;
    std::optional<Json> payload = unpacked ? base::parse(*unpacked) : std::nullopt;
    if (!payload || !payload->is_object())
        return Json::object();
    base::restore_whole_numbers(*payload);
    return *payload;
}

std::string SaveShare::check_payload(const Json& payload)
{
    // An empty payload is what `decode` gives for damaged text. The format is compared before the
    // profile is looked at, so a newer save is reported as such and not as damaged. History and
    // ranking are not checked, as `take_over` can do without them.
    if (payload.empty())
        return "bad_data";
    if (get_int(payload, "format") > FORMAT)
        return "new_format";
    std::optional<Json> profile = base::parse(get_text(payload, "profile"));
    return profile && profile->is_object() && PlayerProfile::file("").accept(*profile) ? ""
                                                                                       : "bad_data";
}

bool SaveShare::apply(const Json& payload, const std::string& profile_path,
                      OnlineIdentity& identity, const std::string& share_id)
{
    // Checked before anything is collected, so a refused payload leaves files and identity alone.
    // Only files change here: a `PlayerProfile` already loaded from this path keeps the old data,
    // and its `save` would write that back, so it must be loaded anew.
    if (!check_payload(payload).empty())
        return false;
    base::SavedTogether change;
    take_over(change, PlayerProfile::file(profile_path), get_text(payload, "profile"));
    take_over(change, RunHistory::load_from(RunHistory::path_for_profile(profile_path)).file(),
              get_text(payload, "history"));
    take_over(change,
              RunRanking::load_from(RunRanking::path_for_profile(profile_path), nullptr).file(),
              get_text(payload, "ranking"));
    // A run in progress belongs to the profile that is being replaced and is not part of the
    // payload.
    change.remove(run::RunSave::file(run::RunSave::path_for_profile(profile_path)));
    if (!change.commit())
        return false;

    // The identity changes only after the files are committed, so a failed commit does not leave
    // the old profile with a new player.
    const Json& online = get_object(payload, "online");
    // Id and token belong together and are replaced as a pair or not at all.
    if (OnlineIdentity::is_player_id(get_text(online, "player_id")) &&
        OnlineIdentity::is_token(get_text(online, "token"))) {
        identity.player_id = get_text(online, "player_id");
        identity.token = get_text(online, "token");
        identity.player_name = clean_name(get_text(online, "player_name"));
    }
    if (is_valid_id(share_id))
        identity.share_id = share_id;
    identity.save();
    return true;
}

std::string SaveShare::share_error_text(const std::string& code)
{
    // Both limits are offered to every text, though just the one about passwords names them. Codes
    // not in the table are left to the ranking's own texts.
    for (const ErrorText& error : ERROR_TEXTS)
        if (error.code == code)
            return base::format_named(tr(error.text),
                                      {{"min", PASSWORD_MIN}, {"max", PASSWORD_MAX}});
    return error_text(code);
}

} // namespace online
