/*
 * Checks the online parts by what they make of given input: the identity file, the reasons to
 * refuse a run, the urls of requests, the reading of replies and the way a shared save travels.
 * Requests are judged by their url and replies are written by hand. What is saved goes to
 * temporary folders. The host comes from the command line, which is shared by the whole process,
 * so the test that sets it empties it again.
 */
#include "base/command_line.h"
#include "base/files.h"
#include "base/platform.h"
#include "charm/charm_defs.h"
#include "log_capture.h"
#include "online/save_share.h"
#include "profile/player_profile.h"
#include "temp_folder.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

using namespace online;

TEST(OnlineIdentity, KeepsWhatIsGoodAndMakesTheRestAnew)
{
    const TempFolder folder;
    const std::string path = folder.path("id.json");
    const OnlineIdentity first = OnlineIdentity::load_or_create(path);
    EXPECT_TRUE(OnlineIdentity::is_player_id(first.player_id));
    EXPECT_TRUE(OnlineIdentity::is_token(first.token));
    EXPECT_TRUE(SaveShare::is_valid_id(first.share_id));
    EXPECT_EQ(OnlineIdentity::load_or_create(path).token, first.token);

    Json record = *base::parse(*base::read_file(path));
    // This token is not valid, while the rest of the record is. The damaged text is kept to
    // compare it with the copy that is put aside.
    record["token"] = std::string(63, 'a');
    record["player_name"] = "夜更かし";
    const std::string damaged = base::write_compact(record);
    base::write_file(path, damaged);
    // Takes over the log from here on, just before the load that meets the damage.
    LogCapture log;
    const OnlineIdentity second = OnlineIdentity::load_or_create(path);
    EXPECT_EQ(base::read_file(path + ".corrupt"), damaged);
    // A bad token costs the player id as well, but the name and the share id are sound and stay.
    EXPECT_NE(second.player_id, first.player_id);
    EXPECT_EQ(second.player_name, "夜更かし");
    EXPECT_EQ(second.share_id, first.share_id);
}

TEST(OnlineRanking, SaysWhyARunCannotBeSent)
{
    const std::string version = base::game_version();
    // Time in seconds, handed in as a fixed number, so that the limit can be tested to the second.
    constexpr int64_t NOW = 1'800'000'000, DAY = 86'400;
    struct Case {
        profile::RunRecord record;
        const char* reason;
    };
    // Exactly one day is still in time, one second more is not. The last record has no version
    // either, yet the test functions are named as the reason, so they are checked before the
    // version.
    const Case cases[] = {
        {{.date = NOW - DAY, .game_version = version}, ""},
        {{.date = NOW - DAY - 1, .game_version = version},
         "ランが終わってから24時間を過ぎたため送れません"},
        {{.date = NOW, .game_version = "0.0.1"},
         "前のバージョン(Ver.0.0.1)で遊んだランは送れません"},
        {{.date = NOW}, "このバージョンより前に遊んだランは送れません"},
        {{.debug_used = true}, "テスト用の機能を使ったランは送れません"},
    };
    for (const Case& c : cases)
        EXPECT_EQ(OnlineRanking::submit_block_reason(c.record, NOW), c.reason);
}

TEST(OnlineRanking, AsksOnlyWhatDiffersFromTheUsual)
{
    // Only the end of the url is compared, so the host does not matter. What is left at its
    // default does not appear in the query.
    const std::string plain = OnlineRanking::fetch_ranking({.version = "1"}).url;
    EXPECT_TRUE(plain.ends_with("?version=1")) << plain;
    // The query has an order of its own, whatever the order of the fields, and daily is sent as
    // period=daily.
    const std::string full = OnlineRanking::fetch_ranking({.version = "1",
                                                           .daily = true,
                                                           .character_id = "ch_0001",
                                                           .sort = "alert",
                                                           .custom = "1"})
                                 .url;
    EXPECT_TRUE(full.ends_with("?version=1&sort=alert&custom=1&period=daily&character=ch_0001"))
        << full;
}

TEST(OnlineRanking, EveryAnswerIsAnObjectThatSaysHowItWent)
{
    using End = base::HttpReply::End;
    struct Case {
        base::HttpReply reply;
        const char* error;
    };
    // A status of 503 outweighs the error in the body, while with 400 the body has the word.
    // Without a usable error the status makes the text, as in http_400, and also when a 200 brings
    // no JSON. A reply that never completed has no status and is named by how it ended.
    const Case cases[] = {
        {{End::COMPLETE, 200, R"({"ok": true, "rank": 3.0})"}, ""},
        {{End::COMPLETE, 503, R"({"ok": false, "error": "too_fast"})"}, "server"},
        {{End::COMPLETE, 400, R"({"ok": false, "error": "too_fast"})"}, "too_fast"},
        {{End::COMPLETE, 400, R"({"ok": false})"}, "http_400"},
        {{End::COMPLETE, 200, "<html>"}, "http_200"},
        {{End::TIMEOUT}, "timeout"},
        {{End::FAILED}, "network"},
    };
    for (const Case& c : cases) {
        const Json answer = OnlineRanking::read_reply(c.reply);
        EXPECT_EQ(base::get_text(answer, "error"), c.error);
        // The answer is ok exactly when the expected error is empty.
        EXPECT_EQ(base::get_bool(answer, "ok"), *c.error == '\0');
    }
    // The service wrote 3.0, but readers of the answer get the whole number 3.
    EXPECT_TRUE(OnlineRanking::read_reply(cases[0].reply)["rank"].is_number_integer());
    EXPECT_EQ(OnlineRanking::clean_name(" 夜\n更かし "), "夜更かし");
}

TEST(SaveShare, SavesGoToTheHostOfTheRanking)
{
    // A closing slash does not double, and the last part of a path gives way to savedata:
    // /a/ranking becomes /a/savedata/info.
    const std::pair<const char*, const char*> cases[] = {
        {"--ranking-url=https://rank.example", "https://rank.example/savedata/info"},
        {"--ranking-url=https://rank.example/", "https://rank.example/savedata/info"},
        {"--ranking-url=https://rank.example/a/ranking", "https://rank.example/a/savedata/info"},
    };
    for (const auto& [option, url] : cases) {
        const char* const arguments[] = {"game", option};
        base::set_command_line(2, arguments);
        // The whole url is compared, so neither the id nor the password may turn up in it.
        EXPECT_EQ(SaveShare::fetch_info("ABCDEFGH", "p@ss").url, url);
    }
    // Later tests in this process must not inherit the last host.
    base::set_command_line(0, nullptr);
}

TEST(SaveShare, IdsAreReadAsPlayersTypeThem)
{
    EXPECT_EQ(SaveShare::normalize_id("abcd-efgh"), "ABCDEFGH");
    // The gap in the middle is a full-width space, as a Japanese keyboard types it.
    EXPECT_EQ(SaveShare::normalize_id(" ABCD　EFGH"), "ABCDEFGH");
    // One character that no id can hold spoils the whole: the result is empty, not shortened.
    EXPECT_EQ(SaveShare::normalize_id("ABCD-EFG1"), "");
    EXPECT_EQ(SaveShare::format_id("ABCDEFGH"), "ABCD-EFGH");
    EXPECT_FALSE(SaveShare::is_valid_password("abc"));
    EXPECT_FALSE(SaveShare::is_valid_password("pass word"));
    EXPECT_TRUE(SaveShare::is_valid_password("p@ss"));
}

TEST(SaveShare, ASaveArrivesWholeOrNotAtAll)
{
    const auto defs = std::make_shared<const charm::CharmDefs>();
    const TempFolder folder;
    const std::string home = folder.path("save1.json"), away = folder.path("save2.json");
    profile::PlayerProfile profile(defs, home);
    profile.add_card("c_0001", 2);
    ASSERT_TRUE(profile.save());
    OnlineIdentity identity = OnlineIdentity::load_or_create(folder.path("a.json"));
    // Once there and back through the text form, so the checks below see what a receiver would
    // get.
    Json payload = SaveShare::decode(SaveShare::encode(SaveShare::build_payload(home, identity)));
    EXPECT_EQ(SaveShare::check_payload(payload), "");

    OnlineIdentity other = OnlineIdentity::load_or_create(folder.path("b.json"));
    ASSERT_TRUE(SaveShare::apply(payload, away, other, "ABCDEFGH"));
    EXPECT_EQ(profile::PlayerProfile::load_from(defs, away).card_count("c_0001"), 2);
    // The receiver takes over the sender's token, while the share id is the one given to apply.
    EXPECT_EQ(other.token, identity.token);
    EXPECT_EQ(other.share_id, "ABCDEFGH");

    for (const char* damaged : {"", "[]", R"({"cards": {}})"}) {
        // The profile travels as text within the payload. Empty text, a list and an object with
        // nothing but cards are all refused, by the check and by apply.
        payload["profile"] = damaged;
        EXPECT_EQ(SaveShare::check_payload(payload), "bad_data") << damaged;
        EXPECT_FALSE(SaveShare::apply(payload, away, other, "ABCDEFGH"));
    }
    payload["format"] = 2;
    // The profile is still the damaged one from the loop, so the format is judged before the
    // content.
    EXPECT_EQ(SaveShare::check_payload(payload), "new_format");
    // After three refusals the save still holds the two cards of the first, good transfer.
    EXPECT_EQ(profile::PlayerProfile::load_from(defs, away).card_count("c_0001"), 2);
    EXPECT_EQ(SaveShare::check_payload(SaveShare::decode("AAAA")), "bad_data");
}
