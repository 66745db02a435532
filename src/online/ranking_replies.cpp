/*
 * Turns the Json answers that `OnlineRanking::read_reply` hands out into plain structs, so that
 * their users need not know the service's keys. Each `from_json` copies "error" beside the data
 * and does not stop when it is set, so the caller has to look at `error` before using the rest.
 * Player names pass through `OnlineRanking::clean_name` on the way in.
 */
#include "online/ranking_replies.h"

#include "online/online_ranking.h"

#include <nlohmann/json.hpp>

namespace online {
namespace {

RankingReply::Entry read_entry(const Json& record)
{
    // The named members must stay in the order in which `Entry` declares them, or this no longer
    // compiles.
    return {.place = get_int(record, "place"),
            .name = OnlineRanking::clean_name(get_text(record, "name")),
            .player_id = get_text(record, "player_id"),
            .run_id = get_int64(record, "run_id"),
            .date = get_int64(record, "date"),
            .character_id = get_text(record, "character_id"),
            .character_name = get_text(record, "character_name"),
            .difficulty_name = get_text(record, "difficulty_name"),
            .contract_danger = get_int(record, "contract_danger"),
            .custom = get_bool(record, "custom"),
            .score = get_int64(record, "score"),
            .god_usec = get_int64(record, "god_usec"),
            .god_turns = get_int(record, "god_turns"),
            .alert_points = get_int(record, "alert_points")};
}

} // namespace

RankingReply RankingReply::from_json(const Json& reply)
{
    RankingReply ranking{.error = get_text(reply, "error"),
                         .players = get_int(reply, "players"),
                         .runs = get_int64(reply, "runs")};
    // In all three lists an element that is no object is skipped, so a result may be shorter than
    // the list that was sent.
    for (const Json& record : get_list(reply, "versions"))
        if (record.is_object())
            ranking.versions.push_back(get_text(record, "version"));
    for (const Json& record : get_list(reply, "entries"))
        if (record.is_object())
            ranking.entries.push_back(read_entry(record));
    // `Card` is filled by position. Both numbers are int64_t, so swapping `runs` and `copies` in
    // the struct would mix them up without an error.
    for (const Json& record : get_list(reply, "cards"))
        if (record.is_object())
            ranking.cards.push_back({get_text(record, "card_id"), get_int64(record, "runs"),
                                     get_int64(record, "copies")});
    return ranking;
}

RunReply RunReply::from_json(const Json& reply)
{
    return {.error = get_text(reply, "error"),
            .name = OnlineRanking::clean_name(get_text(reply, "name")),
            .record = profile::RunRecord::from_json(get_object(reply, "record"))};
}

SubmitReply SubmitReply::from_json(const Json& reply)
{
    // The argument is a prefix of the keys: "daily_" reads "daily_rank" and "daily_players", and
    // the empty one reads plain "rank" and "players".
    const auto place = [&reply](const std::string& list) -> Place {
        return {get_int(reply, list + "rank"), get_int(reply, list + "players")};
    };
    return {.error = get_text(reply, "error"),
            .version = get_text(reply, "version"),
            .custom = get_bool(reply, "custom"),
            .overall = place(""),
            .today = place("daily_"),
            .of_character = place("character_"),
            .of_custom = place("custom_"),
            .god_time = place("god_time_"),
            .alert = place("alert_"),
            .turns = place("turns_"),
            .is_best = get_bool(reply, "is_best"),
            .best_score = get_int64(reply, "best_score"),
            .best_rank = get_int(reply, "best_rank")};
}

} // namespace online
