/*
 * Checks how tickets and rank open up card looks and cosmetics. Two of the tests read a small JSON
 * table, give a fresh profile some premium copies and then buy, use or choose in a fixed order, so
 * later expectations rest on what earlier lines spent or won. The other loads the game's own
 * tables and demands a silent log.
 */
#include "collection/card_custom.h"

#include "collection/cosmetics.h"
#include "log_capture.h"
#include "profile/profile_data.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

using namespace collection;
using Kind = CardCustom::Kind;

namespace {

PlayerProfile new_profile()
{
    return PlayerProfile(std::make_shared<charm::CharmDefs>(), "");
}

} // namespace

TEST(ProfileData, OwnTablesAreSound)
{
    // The capture has to exist before the tables load, or their complaints would be missed.
    const LogCapture log;
    const auto data = profile::ProfileData::load(run::RunData::load(battle::BattleData::load()));
    EXPECT_EQ(log.lines, std::vector<std::string>());
}

TEST(CardCustom, TicketsBuyLooksAndEnoughOfThemABonus)
{
    // An ink without a "ticket" entry costs one ticket, as the purchases of a and b show.
    const CardCustom custom = CardCustom::read(Json::parse(R"({
        "inks": [{"id": "a"}, {"id": "b"}, {"id": "c", "ticket": 0}, {"id": "d", "ticket": 2}],
        "bonus_inks": [{"id": "y", "need": 3}, {"id": "x", "need": 2}]})"));
    PlayerProfile profile = new_profile();
    profile.add_premium("card", 2);
    EXPECT_EQ(custom.buy(profile, "card", Kind::INK, "x"), Texts()) << "a bonus is not for sale";
    EXPECT_EQ(custom.buy(profile, "card", Kind::INK, "a"), (Texts{"a"}));
    EXPECT_EQ(custom.buy(profile, "card", Kind::INK, "a"), Texts());
    EXPECT_EQ(custom.buy(profile, "card", Kind::INK, "d"), Texts()) << "it costs two tickets";
    // b is the second ink bought and brings x. The bonus itself does not count, or y, which needs
    // 3, would come here too; it comes with c, which is free, so inks are counted and not tickets.
    EXPECT_EQ(custom.buy(profile, "card", Kind::INK, "b"), (Texts{"b", "x"}));
    EXPECT_EQ(custom.buy(profile, "card", Kind::INK, "c"), (Texts{"c", "y"})) << "without tickets";
    EXPECT_EQ(profile.ticket_count("card"), 0);
    EXPECT_EQ(profile.used_ticket_count("card"), 2);

    EXPECT_TRUE(custom.set_look(profile, "card", {.premium = true, .ink = "x"}));
    EXPECT_FALSE(custom.set_look(profile, "card", {.ink = "x", .frame = "none"}));
    EXPECT_FALSE(custom.set_look(profile, "card", {.ink = "x", .art = "99"}));
    EXPECT_EQ(custom.resolve(profile.look_of("card")).ink->need, 2);
    // An ink id that the table does not know leaves the rest of the look intact.
    EXPECT_EQ(custom.resolve({.ink = "gone", .art = "2"}).art, 2);
}

TEST(Cosmetics, ComeWithRankAndTickets)
{
    const Cosmetics cosmetics = Cosmetics::read(Json::parse(R"({
        "playmats": [{"id": "mat", "card": "c_0001", "rank": 10}]})"));
    const auto mat = *cosmetics.find(Cosmetics::Kind::PLAYMAT, "mat");
    PlayerProfile profile = new_profile();
    profile.add_premium("c_0001", 5);
    profile.use_tickets("c_0001", 4);
    EXPECT_FALSE(cosmetics.is_unlocked(mat, profile, 9));
    EXPECT_TRUE(cosmetics.is_unlocked(mat, profile, 10));
    EXPECT_EQ(cosmetics.sleeve_list(profile).size(), 1u);
    profile.use_tickets("c_0001", 1);
    EXPECT_EQ(cosmetics.sleeve_list(profile).size(), 2u) << "the card's own picture";

    EXPECT_TRUE(cosmetics.choose(Cosmetics::Kind::PLAYMAT, "mat", profile, 10));
    EXPECT_EQ(cosmetics.current(Cosmetics::Kind::PLAYMAT, profile, 10).id, "mat");
    // At rank 1 the mat is locked again, so the default stands in without touching the stored
    // choice.
    EXPECT_EQ(cosmetics.current(Cosmetics::Kind::PLAYMAT, profile, 1).id, "default");
    EXPECT_EQ(profile.playmat_id, "mat") << "kept for when it may be used again";
}
