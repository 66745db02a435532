/*
 * Bundles the run's shared data with the tables for rewards, collection, cosmetics, rank and
 * tutorial, so that callers can pass them around as one object.
 */
#pragma once

#include "collection/card_collection.h"
#include "collection/card_custom.h"
#include "collection/cosmetics.h"
#include "profile/player_rank.h"
#include "profile/run_rewards.h"
#include "run/rules/run_data.h"
#include "tutorial/tutorial_lessons.h"

namespace profile {

/// The tables of what lasts between runs, in the player's language.
struct ProfileData {
    std::shared_ptr<const run::RunData> run;
    PlayerProfile::Defs charms;
    RunRewards rewards;
    collection::CardCollection collection;
    collection::CardCustom custom;
    collection::Cosmetics cosmetics;
    PlayerRank rank;
    tutorial::TutorialLessons tutorial;

    static std::shared_ptr<const ProfileData> load(std::shared_ptr<const run::RunData> run);

    // This and cards() go through run without a check, so run must be set before either is called.
    const battle::BattleData& battle() const { return *run->battle; }
    const battle::CardDatabase& cards() const { return run->battle->cards; }
};

} // namespace profile
