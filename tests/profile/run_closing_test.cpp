/*
 * Ends runs that were made up in memory and checks what is paid, recorded and written to disk,
 * then how those files are read back. A run is built from the profile, closed with close_run,
 * which changes the profile and its files, and then compared with the returned closing or with a
 * fresh load. Two tests attack the files themselves, one by cutting the power at every step, one
 * by damaging the text at random. The last ones start, resume and list runs. All share the real
 * game data, loaded once.
 */
#include "profile/run_closing.h"

#include "base/files.h"
#include "i18n/data_loader.h"
#include "i18n/i18n.h"
#include "log_capture.h"
#include "profile/run_ranking.h"
#include "profile/run_start.h"
#include "profile/save_slots.h"
#include "run/rules/run_figures.h"
#include "run/run_session.h"
#include "run/state/run_save.h"
#include "temp_folder.h"

#include <cmath>
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

using namespace profile;

namespace {

// Loaded at the first call and kept until the program ends, so references into it stay valid in
// all tests.
const ProfileData& data()
{
    static const auto DATA = ProfileData::load(run::RunData::load(battle::BattleData::load()));
    return *DATA;
}

/// A run that is over.
struct EndedRun : run::RunCore {
    EndedRun(const PlayerProfile& profile, int won, run::RunEnd how)
    {
        // The colons are needed, as the inherited member of the same name hides the function here.
        // It has to be set before the state, which is created from its cards.
        data = ::data().run;
        start = run_start(::data(), profile, "ch_0001");
        state = run::RunState::create(data->battle->cards, "ch_0001", {"c_0001", "c_0002"});
        state.play_usec = 60'000'000;
        // All derived from the number of wins: 20 of them give a battle score of 1000 and 100
        // turns.
        state.stats = {{"battles_won", won}, {"battle_score", won * 50}, {"turns", won * 5}};
        // Counted from 0, so a cleared run ended on the third floor.
        map_index = how.cleared ? 2 : 0;
        end = how;
    }
};

// Everything a closed run touches on disk. The comparison covers all four parts, so a half-written
// state can't pass for a whole one.
struct Owned {
    Json profile, history, ranking;
    bool run = false;
    bool operator==(const Owned&) const = default;
};

/// As the next start of the game finds it.
Owned on_disk(const std::string& path)
{
    const RunHistory history = RunHistory::load_from(RunHistory::path_for_profile(path));
    return {PlayerProfile::load_from(data().charms, path).to_json(), history.to_json(),
            RunRanking::load_from(RunRanking::path_for_profile(path), nullptr).to_json(),
            run::RunSave::exists(run::RunSave::path_for_profile(path))};
}

} // namespace

TEST(RunClosing, PaysRanksAndRemembers)
{
    const TempFolder folder;
    PlayerProfile profile(data().charms, folder.path("save1.json"));
    Random random(5);

    // Giving up without a single win forfeits everything: no money, charms or cards, a score of 0
    // and no place in the ranking.
    const RunClosing gave_up =
        close_run(data(), profile, EndedRun(profile, 0, {.gave_up = true}), random);
    EXPECT_TRUE(gave_up.outcome.forfeited);
    EXPECT_EQ(gave_up.payment.shop_money, 0);
    EXPECT_TRUE(gave_up.payment.drops.empty() && gave_up.payment.card_offers.empty());
    EXPECT_EQ(gave_up.record.score, 0);
    EXPECT_FALSE(gave_up.record.ranking);
    EXPECT_EQ(profile.charm_count() + profile.rank_points + profile.shop_money, 0);

    PlayerProfile beginner(data().charms, folder.path("save2.json"));
    // Also no win, but lost and not given up, which is enough to be paid.
    const EndedRun beaten(beginner, 0, {.reason = "hp"});
    EXPECT_FALSE(close_run(data(), beginner, beaten, random).outcome.forfeited)
        << "who loses the very first battle is paid for his way";

    const EndedRun won(profile, 20, {.cleared = true, .god_result = "slain"});
    const RunClosing closing = close_run(data(), profile, won, random);
    EXPECT_TRUE(closing.saved);
    // A cleared run earns the last entry of the table, and the profile had no money before.
    EXPECT_EQ(closing.payment.shop_money, data().rewards.floor_clear_money.back());
    EXPECT_EQ(profile.shop_money, closing.payment.shop_money);
    EXPECT_EQ(profile.charm_count(), int(closing.payment.drops.size()));
    EXPECT_GT(profile.charm_count(), 0);
    ASSERT_EQ(closing.payment.card_offers.size(), 3u);
    // Takes the second of three offers. It becomes empty but keeps its place, so the numbers of
    // the other two don't shift.
    RunRewards::grant_card(profile, closing.payment.card_offers[1].choices[0]);
    EXPECT_EQ(profile.card_offers, (std::vector<Texts>{closing.payment.card_offers[0].choices,
                                                       {},
                                                       closing.payment.card_offers[2].choices}))
        << "these wait, even if the game is closed";
    const Json file = DataLoader::read_object("data/player_rank.json");
    const Json& points = get_object(file, "score");
    // Worked out again from the rules in the file: the battle score of 20 * 50, the steps, three
    // floors and the bonus for clearing.
    const int score = 20 * 50 + 42 * get_int(points, "step_points") +
                      3 * get_int(points, "floor_points") + get_int(points, "clear_bonus");
    EXPECT_EQ(closing.record.score, score);
    // The given-up run was the first record of this profile. The beginner's went to the history of
    // another save.
    EXPECT_EQ(closing.record.id, 2);
    EXPECT_EQ(closing.record.hp_end, closing.record.max_hp);
    EXPECT_EQ(closing.record.ranking->at("time"), 1);
    EXPECT_EQ(profile.cards_found, (Texts{"c_0001", "c_0002"}));
    // Both runs count as sorties, but only the second one as a result.
    EXPECT_EQ(get_int(*profile.lifetime, "sorties"), 2);
    EXPECT_EQ(get_int(*profile.lifetime, "results"), 1);
    EXPECT_TRUE(profile.has_seen_result());
    const auto fastest = [&profile] { return get_int64(*profile.lifetime, "best_clear_usec"); };
    EXPECT_EQ(fastest(), 60'000'000);
    // Set before the run is built, because run_start reads the difficulty from the profile.
    profile.difficulty_id = "hard";
    EndedRun later(profile, 20, {.cleared = true});
    // 50 seconds beat the 60 from before, and 70 must leave that record alone.
    for (const int seconds : {50, 70}) {
        later.state.play_usec = seconds * 1'000'000;
        EXPECT_EQ(close_run(data(), profile, later, random).record.score,
                  std::lround(score * get_real(get_object(points, "difficulty_rate"), "hard")));
        EXPECT_EQ(fastest(), 50'000'000);
    }
    // Given up, won and twice on hard, read back from the disk.
    EXPECT_EQ(RunHistory::load_from(RunHistory::path_for_profile(profile.path)).records().size(),
              4u);
}

TEST(RunClosing, RecordsSpeakThePlayersLanguage)
{
    const TempFolder folder;
    PlayerProfile profile(data().charms, folder.path("save1.json"));
    Random random(5);
    // The messages hold for the whole process. The keys are the Japanese texts, which are also
    // what a record has to keep.
    I18n::use_messages("en", {{"灯喰い蛾", "Lamp-Eating Moth"}, {"%d勝", "%d won"}});
    EndedRun lost(profile, 3, {.reason = "hp"});
    // The state knows the enemy by the name shown during the run. Closing must turn it back into
    // the Japanese one, or the record would stay English for good.
    lost.state.last_enemy_name = "Lamp-Eating Moth";
    const RunClosing closing = close_run(data(), profile, lost, random);
    EXPECT_EQ(tr(closing.record.last_enemy), "Lamp-Eating Moth");
    // Kept as a pattern with its number, so the same record reads "3 won" or "3勝", depending on
    // the language when it is shown.
    const std::string& battles = closing.record.score_items[0].detail;
    EXPECT_EQ(RunRecord::score_detail(battles), "3 won");
    I18n::apply_locale("ja");
    EXPECT_EQ(tr(closing.record.last_enemy), "灯喰い蛾");
    EXPECT_EQ(RunRecord::score_detail(battles), "3勝");
    // A detail that is already finished text comes back as it is.
    EXPECT_EQ(RunRecord::score_detail("危険度5(+25%)"), "危険度5(+25%)");
    EXPECT_EQ(close_run(data(), profile, lost, random).record.last_enemy, "灯喰い蛾")
        << "also after a change on the way";
}

TEST(RunHistory, RecordsOfOtherVersionsStayAsTheyWereWritten)
{
    const TempFolder folder;
    folder.write("save1_history.json", R"({"version": 1, "next_id": 4, "records": [
        {"id": 3, "moon": "full", "score": "many", "deck": [{"card_id": "c_0001", "ink": 2}, 7]},
        {"id": 1, "score": 120}]})");
    // Reads the file anew at each call and returns a copy, so what is compared is what lies on the
    // disk.
    const auto records = [&] {
        return (*base::parse(folder.read("save1_history.json")))["records"];
    };
    Json kept = records();

    RunHistory history = RunHistory::load_from(folder.path("save1_history.json"));
    // "many" is no number and is read as 0, but the file must keep the word.
    EXPECT_EQ(history.find(3)->score, 0);
    // Counted from the deck, where the 7 is no card.
    EXPECT_EQ(history.find(3)->deck_size, 1) << "once nobody wrote it";
    EXPECT_TRUE(history.mark_ranking_sent(3));
    // There is no record 2, so nothing is marked.
    EXPECT_FALSE(history.mark_ranking_sent(2));
    EXPECT_TRUE(history.save());
    // The only change allowed. The unknown "moon", the odd score, the ink and the 7 in the deck
    // must all survive the save.
    kept[0]["ranking_sent"] = true;
    EXPECT_EQ(records(), kept);
}

TEST(RunClosing, PowerCutLosesNoRewardAndPaysNoneTwice)
{
    const LogCapture log;
    int steps = 0;
    // Each round lets the power last one step longer, in a new folder and with the same random
    // numbers, until a closing gets through whole.
    for (bool whole = false; !whole; steps++) {
        SCOPED_TRACE(steps);
        const TempFolder folder;
        const std::string path = folder.path("save1.json");
        PlayerProfile profile(data().charms, path);
        Random random(5);
        close_run(data(), profile, EndedRun(profile, 3, {.reason = "hp"}), random);
        // A saved run in progress, so that its removal can be seen as part of the closing.
        run::RunSave::save_data(run::RunSave::path_for_profile(path), {{"run", Json::object()}});
        const Owned before = on_disk(path);

        base::cut_power_after(steps);
        const EndedRun won(profile, 20, {.cleared = true});
        const RunClosing closing = close_run(data(), profile, won, random);
        // The power is back before the disk is read.
        base::cut_power_after(-1);

        const Owned after = on_disk(path);
        // A won run always changes the profile, so the profile tells which of two states is on
        // disk. Either nothing has happened, in memory too, or everything has: the reward, both
        // records, both ranking entries and no saved run. A mixture would lose a reward or pay it
        // twice.
        if (after.profile == before.profile) {
            EXPECT_EQ(after, before);
            EXPECT_FALSE(closing.saved);
            EXPECT_EQ(profile.to_json(), before.profile) << "the run can be ended again";
        } else {
            EXPECT_TRUE(closing.saved);
            EXPECT_EQ(after.profile, profile.to_json());
            EXPECT_EQ(after.history["records"].size(), 2u);
            EXPECT_EQ(after.ranking["entries"].size(), 2u);
            EXPECT_FALSE(after.run);
        }
        // A journal that is left over means the work was not yet finished, so later cuts are tried
        // as well. At least the cuts after 0 to 11 steps are tested.
        whole = closing.saved && !base::file_exists(folder.path("journal.json")) && steps > 10;
    }
}

TEST(PlayerProfile, DamagedFilesCostNothingElse)
{
    const LogCapture log;
    const TempFolder folder;
    PlayerProfile profile(data().charms, folder.path("whole.json"));
    Random random(7);
    // Five won runs fill the profile with charms, cards and offers, so that the damage has much to
    // hit.
    for (int i = 0; i < 5; i++)
        close_run(data(), profile, EndedRun(profile, 20, {.cleared = true}), random);
    profile.equip("ch_0001", 0, profile.charms[0].uid);
    const std::string whole = write_compact(profile.to_json());

    const std::string path = folder.path("save1.json");
    folder.write("save1_run.json", R"({"version": 1, "run": {}})");
    for (int i = 0; i < 2000; i++) {
        SCOPED_TRACE(i);
        std::string text = whole;
        // One to four hits: about a fifth cut off the rest of the text, and the others either
        // replace one character with one that means something in JSON or erase up to 30.
        for (int hits = random.range(1, 4); hits > 0; hits--) {
            const size_t place = size_t(random.range(0, int(text.size()) - 1));
            if (random.chance(20))
                text.resize(place + 1);
            else if (random.chance(50))
                text[place] = "0123456789-.,:{}[]\"ntf"[random.range(0, 21)];
            else
                text.erase(place, size_t(random.range(1, 30)));
        }
        const std::optional<Json> document = base::parse(text);
        // Text that no longer parses is skipped, except in every tenth round, where the loader has
        // to cope with it.
        if (i % 10 != 0 && !document)
            continue;
        // A text that could not be parsed is read as null, which must also give a usable profile.
        PlayerProfile read =
            PlayerProfile::from_json(data().charms, path, document.value_or(Json()));
        if (i % 10 == 0) { // the disk is slow
            folder.write("save1.json", text);
            read = PlayerProfile::load_from(data().charms, path);
            // Nothing the player had is thrown away: the damaged text is either still in its place
            // or beside it, byte for byte.
            EXPECT_TRUE(folder.read("save1.json") == text ||
                        folder.read("save1.json.corrupt") == text);
        }
        // Whatever was hit, the result must be stable when it is written and read again, and the
        // charms worn must stay within a cost of 15.
        EXPECT_EQ(PlayerProfile::from_json(data().charms, "", read.to_json()).to_json(),
                  read.to_json());
        EXPECT_LE(read.equipped_cost("ch_0001"), 15);
    }
    // A damaged profile must not take the run beside it along, here after 200 loads.
    EXPECT_TRUE(run::RunSave::exists(folder.path("save1_run.json")));
}

TEST(RunStart, CostlyDecksWeakenTheHeroUntilTheRunEnds)
{
    PlayerProfile profile(data().charms, "");
    Json document;
    // Keeps the latest document in memory in place of a file. Resuming needs it, so the session
    // must have saved before.
    const auto save = [&document](const Json& saved) { document = saved; };
    const auto max_hp = [](const run::RunSession& run) {
        return run::RunFigures(run.core()).max_hp();
    };
    const int full =
        max_hp(*run::RunSession::create(data().run, run_start(data(), profile, "ch_0001"), save));

    const std::string deck = run_start(data(), profile, "ch_0001").starter_deck_id;
    // The cards have to be owned before a deck may hold three of them.
    profile.add_card("c_0001", 3);
    profile.set_custom_cards("ch_0001", deck, {"c_0001", "c_0001", "c_0001"});
    const auto run =
        run::RunSession::create(data().run, run_start(data(), profile, "ch_0001"), save);
    EXPECT_LT(max_hp(*run), full);
    // No profile is handed over here, so the weakened hero must come from the saved document.
    // Otherwise leaving and resuming would heal the loss.
    const auto resumed =
        run::RunSession::resume(data().run, resumed_run_start(data(), document), document, save);
    EXPECT_EQ(max_hp(*resumed), max_hp(*run));
}

TEST(SaveSlots, TellWhereThePlayerIs)
{
    const TempFolder folder;
    base::set_user_folder(folder.path());
    const battle::CardDatabase& cards = data().cards();
    EXPECT_FALSE(SaveSlots::summary(2, data().charms, cards));
    PlayerProfile profile(data().charms, SaveSlots::profile_path(2));
    // One microsecond short of an hour: the time is cut off and not rounded up.
    profile.play_usec = 3'599'999'999;
    profile.save();
    EXPECT_EQ(SaveSlots::summary(2, data().charms, cards)->play_time, "00:59");
    EXPECT_EQ(SaveSlots::summary(2, data().charms, cards)->status, "ホームで準備中");

    // The session saves as soon as it is created, so the summary below finds the run without a
    // step being taken.
    const auto run =
        run::RunSession::create(data().run, run_start(data(), profile, "ch_0001"),
                                [&](const Json& document) { keep_run(profile, document); });
    const auto on_the_way = SaveSlots::summary(2, data().charms, cards);
    EXPECT_EQ(on_the_way->status, "タガネ1層0歩プレイ中");
    EXPECT_EQ(on_the_way->character_id, "ch_0001");
    EXPECT_EQ(on_the_way->floor, 1);
    // Loaded from the disk and not taken from the profile in memory, to see that the finds were
    // really written.
    const PlayerProfile kept = PlayerProfile::load_from(data().charms, profile.path);
    EXPECT_EQ(kept.relics_found, run->core().state.relic_ids) << "known before the run ends";
    EXPECT_TRUE(kept.card_found(run->core().state.deck.back().card_id));

    // Two files that belong to no slot, of which only one may outlive the cleaning.
    folder.write("profile.json.bak", "old");
    folder.write("run_ranking.json", "kept");
    SaveSlots::delete_legacy();
    SaveSlots::remove(2);
    EXPECT_FALSE(SaveSlots::exists(2));
    // Counts all that is left in the folder: the files of slot 2, its run included, must be gone.
    EXPECT_EQ(std::distance(std::filesystem::directory_iterator(folder.path()), {}), 1);
}
