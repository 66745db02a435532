/*
 * Leads one profile through many runs and keeps its own tally beside it. get_ready shops and then
 * chooses character, difficulty, contracts, charms and deck; it has to come before set_out, which
 * needs the character. come_home closes the run, saves, and compares the profile, the history and
 * the file with what the tally expects. A mismatch is counted and printed, and the work goes on.
 * The random choices of all steps come from one generator, so their order matters.
 */
#include "players/career.h"

#include "base/files.h"
#include "base/random_picks.h"
#include "charm/charm_trade.h"
#include "profile/run_history.h"
#include "run/rules/run_contracts.h"
#include "run/rules/run_difficulty.h"
#include "run/state/run_save.h"

#include <cstdio>
#include <nlohmann/json.hpp>

namespace players {

using namespace profile;

Career::Career(const ProfileData& data, uint64_t seed)
    : data_(data), random_(seed), profile_(data.charms, base::user_path("save1.json"))
{
    // Shopping comes before the first run, so there has to be money before any run has paid.
    profile_.add_shop_money(1000);
}

void Career::get_ready()
{
    const auto& characters = data_.cards().characters().all();
    const battle::Character& character = *base::one_of(characters, random_);
    character_ = character.id;
    // Shopping goes first, so that what it brings can already be worn and put into the deck below.
    go_shopping(character.class_id);

    const std::vector<run::RunDifficulty::Level>& levels = data_.run->difficulty->levels();
    const run::RunDifficulty::Level& level = base::one_of(levels, random_);
    profile_.difficulty_id = level.id;
    profile_.contracts.clear();
    for (const run::RunContract& contract : data_.run->contracts->all())
        if (random_.chance(10))
            profile_.contracts.push_back(contract.rules.id);
    // Each slot is emptied before a charm is drawn for it from all that are owned. Without any
    // charm the slot stays empty, since range(0, -1) would have nothing to draw from.
    for (int slot = 0; slot < data_.charms->slots; slot++) {
        profile_.unequip(character_, slot);
        if (!profile_.charms.empty())
            profile_.equip(
                character_, slot,
                profile_.charms[size_t(random_.range(0, profile_.charm_count() - 1))].uid,
                level.charm_cost_limit);
    }
    const auto& decks = character.starter_decks;
    const std::string& deck = base::one_of(decks, random_).id;
    profile_.starter_decks[character_] = deck;
    // The list grows while it is being tested: each card is judged together with those already
    // taken, and an empty reason means that it may join. Earlier ids therefore have the first
    // claim on the room.
    Texts custom;
    for (const std::string& id : profile_.owned_card_ids())
        if (data_.collection
                .add_block_reason(profile_, data_.cards(), character.class_id, custom, id)
                .empty())
            custom.push_back(id);
    profile_.set_custom_cards(character_, deck, custom);
}

bool Career::come_home(const run::RunCore& run)
{
    // Both are noted before close_run changes the profile; the checks below need the old figures.
    const int money = profile_.shop_money;
    const int charms = profile_.charm_count();
    const RunClosing closing = close_run(data_, profile_, run, random_);
    // The first choice of each offer is taken, so no offer may come without choices.
    for (const RunRewards::CardOffer& offer : closing.payment.card_offers)
        RunRewards::grant_card(profile_, offer.choices.front());
    // Saved after the cards are granted and before the checks, because the last of them reads the
    // file back and compares it with the profile in memory.
    profile_.save();
    runs_++;
    cleared_ += closing.outcome.cleared;
    earned_ += closing.payment.shop_money;
    dropped_ += int(closing.payment.drops.size());

    RunHistory history = RunHistory::load_from(RunHistory::path_for_profile(profile_.path));
    check(closing.saved, "the end is written");
    check(profile_.shop_money == money + closing.payment.shop_money, "money of the run");
    check(profile_.charm_count() == charms + int(closing.payment.drops.size()),
          "charms of the run");
    check(get_int(*profile_.lifetime, "sorties") == runs_, "sorties");
    // After three runs the next free id has to be 4.
    check(history.take_id() == runs_ + 1, "records of runs");
    check(!run::RunSave::exists(run::RunSave::path_for_profile(profile_.path)), "the run is gone");
    check(PlayerProfile::load_from(data_.charms, profile_.path).to_json() == profile_.to_json(),
          "the file says the same");
    // Faults are not reset and those from shopping count too, so after one failure the later runs
    // return false as well.
    return faults_ == 0;
}

void Career::report() const
{
    std::printf("%d runs, %d cleared; earned %lld money and %d charms; %d cards, %s\n", runs_,
                cleared_, static_cast<long long>(earned_), dropped_, profile_.total_cards(),
                data_.rank.describe(profile_).title.c_str());
}

void Career::go_shopping(int class_id)
{
    // The expected balance is worked out here from prices and the number of things really
    // received, which may differ from the number asked for, and is compared with the profile at
    // the end.
    int money = profile_.shop_money;
    const int cards = profile_.total_cards() + profile_.total_premium();
    const auto printed = data_.collection.print_cards(
        profile_, data_.collection.printer_pool(data_.cards(), class_id), random_.range(1, 5),
        random_);
    money -= int(printed.size()) * data_.collection.price;
    const int charms = profile_.charm_count();
    const auto pulled = data_.rewards.gacha_pull(profile_, random_.range(1, 3), random_);
    money -= int(pulled.size()) * data_.rewards.gacha_cost;
    check(profile_.total_cards() + profile_.total_premium() == cards + int(printed.size()),
          "cards after printing");
    // Charms have to be counted before the sale below, which takes some away.
    check(profile_.charm_count() == charms + int(pulled.size()), "charms after the gacha");
    if (random_.chance(30))
        money += charm::CharmTrade::sell(
                     profile_, data_.rewards,
                     charm::CharmTrade::sellable_uids(profile_, battle::Rarity::BRONZE))
                     .money;
    check(profile_.shop_money == money, "money after shopping");
}

void Career::check(bool good, const char* what)
{
    if (good)
        return;
    faults_++;
    std::printf("run %d: does not add up: %s\n", runs_, what);
}

} // namespace players
