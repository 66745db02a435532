// One profile plays run after run without a window: it prints cards, pulls and sells charms, wears
// them, changes its decks, signs contracts and sets out again. All that it owns has to add up, and
// the files have to say the same. profile_soak [--runs N] [--seed N]

#include "base/files.h"
#include "base/format.h"
#include "battle_players.h"
#include "charm/charm_trade.h"
#include "profile/run_closing.h"
#include "profile/run_history.h"
#include "profile/run_start.h"
#include "profile/save_slots.h"
#include "run/map_scenes.h"
#include "run/run_contracts.h"
#include "run/run_difficulty.h"
#include "run/run_save.h"
#include "run/run_session.h"

#include <cstdio>
#include <cstring>
#include <filesystem>
#include <nlohmann/json.hpp>

using namespace profile;

namespace {

class Career {
public:
    Career(const ProfileData& data, int seed)
        : data_(data), random_(uint64_t(seed)), profile_(data.charms, SaveSlots::profile_path(1))
    {
        profile_.add_shop_money(1000);
    }

    bool go_shopping()
    {
        const int character = random_.range(0, 3);
        character_ = data_.cards().characters().all()[size_t(character)]->id;
        const int class_id = data_.cards().characters().all()[size_t(character)]->class_id;

        int money = profile_.shop_money;
        const int cards = profile_.total_cards() + profile_.total_premium();
        const auto printed = data_.collection.print_cards(
            profile_, data_.collection.printer_pool(data_.cards(), class_id), random_.range(1, 5),
            random_);
        money -= int(printed.size()) * data_.collection.price;
        const int charms = profile_.charm_count();
        const auto pulled = data_.rewards.gacha_pull(profile_, random_.range(1, 3), random_);
        money -= int(pulled.size()) * data_.rewards.gacha_cost;
        if (!check(profile_.total_cards() + profile_.total_premium() == cards + int(printed.size()),
                   "cards after printing") ||
            !check(profile_.charm_count() == charms + int(pulled.size()), "charms after the gacha"))
            return false;

        if (random_.chance(30)) {
            const auto sale = charm::CharmTrade::sell(
                profile_, data_.rewards,
                charm::CharmTrade::sellable_uids(profile_, battle::Rarity::BRONZE));
            money += sale.money;
        }
        return check(profile_.shop_money == money, "money after shopping");
    }

    void get_ready()
    {
        const run::RunDifficulty levels(*data_.run->difficulty);
        const auto ids = levels.ids();
        profile_.difficulty_id = ids[size_t(random_.range(0, int(ids.size()) - 1))];
        profile_.contracts.clear();
        for (const std::string& id : run::RunContracts(*data_.run->contracts).ids())
            if (random_.chance(10))
                profile_.contracts.push_back(id);
        for (int slot = 0; slot < profile_.defs->slots; slot++) {
            profile_.unequip(character_, slot);
            if (!profile_.charms.empty())
                profile_.equip(
                    character_, slot,
                    profile_.charms[size_t(random_.range(0, profile_.charm_count() - 1))].uid,
                    levels.cost_limit(profile_.difficulty_id));
        }
        const battle::Character* character = data_.cards().characters().find(character_);
        const std::string deck = character->starter_decks.front().id;
        Texts custom;
        for (const std::string& id : profile_.owned_card_ids())
            if (data_.collection
                    .add_block_reason(profile_, data_.cards(), character->class_id, custom, id)
                    .empty())
                custom.push_back(id);
        profile_.set_custom_cards(character_, deck, custom);
    }

    bool play()
    {
        const std::string save = run::RunSave::path_for_profile(profile_.path);
        const auto run = run::RunSession::create(data_.run, run_start(data_, profile_, character_),
                                                 [&, saves = 0](const Json& document) mutable {
                                                     if (saves++ % 10 == 0) // the disk is slow
                                                         run::RunSave::save_data(save, document);
                                                 });
        while (!run->over())
            answer(*run);

        const int money = profile_.shop_money;
        const int charms = profile_.charm_count();
        const RunClosing closing = close_run(data_, profile_, run->core(), random_);
        for (const RunRewards::CardOffer& offer : closing.payment.card_offers)
            RunRewards::grant_card(profile_, offer.choices.front());
        profile_.save();
        runs_++;
        cleared_ += closing.outcome.cleared;
        earned_ += closing.payment.shop_money;
        dropped_ += int(closing.payment.drops.size());
        const RunHistory history =
            RunHistory::load_from(RunHistory::path_for_profile(profile_.path));
        return check(closing.saved, "the end is written") &&
               check(profile_.shop_money == money + closing.payment.shop_money,
                     "money of the run") &&
               check(profile_.charm_count() == charms + int(closing.payment.drops.size()),
                     "charms of the run") &&
               check(get_int(*profile_.lifetime, "sorties") == runs_, "sorties") &&
               check(history.next_id == runs_ + 1, "records of runs") &&
               check(!run::RunSave::exists(save), "the run is gone") &&
               check(PlayerProfile::load_from(data_.charms, profile_.path).to_json() ==
                         profile_.to_json(),
                     "the file says the same");
    }

    void report() const
    {
        std::printf("%d runs, %d cleared; earned %lld money and %d charms; %d cards, %s\n", runs_,
                    cleared_, static_cast<long long>(earned_), dropped_, profile_.total_cards(),
                    PlayerRank::describe(*data_.player_rank, profile_).title.c_str());
    }

private:
    bool check(bool good, const char* what) const
    {
        if (!good)
            std::printf("run %d: does not add up: %s\n", runs_, what);
        return good;
    }

    void answer(run::RunSession& run)
    {
        const run::Moment& moment = run.now();
        run::Answer answer;
        std::unique_ptr<battle::BattleSession> battle;
        if (const auto* due = moment.as<run::BattleDue>()) {
            battle = battle::BattleSession::create(due->setup);
            battle::Beginner player;
            while (!battle->is_finished())
                player.play_turn(*battle);
            answer.battle = battle.get();
        } else {
            int purse = moment.purse - moment.fee;
            for (const run::Option& option : moment.options)
                if (int(answer.picks.size()) < moment.least && option.price <= purse) {
                    answer.picks.push_back(option.pick);
                    purse -= option.price;
                }
        }
        if (run.answer(answer) != run::AnswerError::NONE) {
            std::printf("run %d refuses an answer at %s\n", runs_, moment.scene.type().name());
            std::exit(1);
        }
    }

    const ProfileData& data_;
    Random random_;
    PlayerProfile profile_;
    std::string character_;
    int runs_ = 0, cleared_ = 0, dropped_ = 0;
    int64_t earned_ = 0;
};

} // namespace

int main(int count, char** arguments)
{
    int runs = 100, seed = 1;
    for (int i = 1; i + 1 < count; i += 2)
        (std::strcmp(arguments[i], "--runs") == 0 ? runs : seed) = std::atoi(arguments[i + 1]);
    base::repeat_chance(uint64_t(seed));
    // Thousands of saves: in memory, where there is such a folder.
    std::filesystem::path home = "/dev/shm";
    if (!std::filesystem::is_directory(home))
        home = std::filesystem::temp_directory_path();
    home /= format("lumintale-soak-%d", seed);
    std::filesystem::remove_all(home);
    base::set_user_folder(home.string());

    const auto data = ProfileData::load(run::RunData::load(battle::BattleData::load()));
    Career career(*data, seed);
    bool good = true;
    for (int i = 0; i < runs && good; i++) {
        good = career.go_shopping();
        career.get_ready();
        good = good && career.play();
    }
    career.report();
    std::filesystem::remove_all(home);
    return good ? 0 : 1;
}
