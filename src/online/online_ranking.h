#pragma once

#include "base/clock.h"
#include "base/http.h"
#include "base/json.h"
#include "online/online_identity.h"
#include "profile/run_record.h"

#include <string>
#include <string_view>

namespace online {

/// Which list of the ranking to ask for.
struct RankingQuery {
    std::string version; // empty: the game's own
    bool daily = false;  // today's runs only
    std::string character_id;
    std::string sort = "score"; // time, alert, god_time, turns
    std::string custom;         // "0" without custom cards and charms, "1" with them; empty: all
};

/// What the game says to the ranking service and understands of its answers. Requests are plain
/// records; whoever sends them reads the reply with `read_reply`.
class OnlineRanking {
public:
    static constexpr int API_VERSION = 1;
    static constexpr int NAME_LENGTH = 12;
    static constexpr int64_t SEND_LIMIT_SEC = 24 * 60 * 60; // from the end of a run
    static constexpr int FLOOR_CLEAR = 3, FLOOR_GOD = 4;
    static constexpr const char* SAVE_KEY = "data"; // of a reply: a packed save, long and whole

    /// False when the build knows no service: the game then says so, and leaves it out.
    static bool is_set_up();
    static std::string server_url();
    static std::string ranking_version();

    /// Why this run cannot be sent, in the player's language; empty when it can.
    static std::string submit_block_reason(const profile::RunRecord& record,
                                           int64_t now = base::unix_time());
    static Json upload_record(const profile::RunRecord& record);
    static std::string clean_name(std::string_view name);
    static std::string error_text(const std::string& code);

    static base::HttpRequest submit(const profile::RunRecord& record,
                                    const OnlineIdentity& identity);
    static base::HttpRequest rename(const OnlineIdentity& identity);
    static base::HttpRequest fetch_ranking(const RankingQuery& query);
    /// How often each card stands in the decks that got that far.
    static base::HttpRequest fetch_cards(const RankingQuery& query, int floor = FLOOR_CLEAR);
    static base::HttpRequest fetch_run(int64_t run_id);

    /// An object with "ok", or with "error": the code for `error_text`. See ranking_replies.h.
    static Json read_reply(const base::HttpReply& reply);

protected:
    static std::string base_url(); // of the service, without a "/" at its end
    static base::HttpRequest signed_post(const std::string& url, const Json& body);
};

} // namespace online
