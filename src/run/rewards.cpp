/*
 * Plays the reward row after a fight: rolls the packs, lets the player choose one after another,
 * and pays for the cards not kept. The packs themselves are not saved. They are rolled again from
 * the seed in the reward state, which also holds the packs already opened and the one chosen but
 * unfinished, so play can pick up at either point after a break.
 */
#include "run/rewards.h"

#include "base/format.h"
#include "base/hash.h"
#include "i18n/i18n.h"
#include "run/reward_scenes.h"
#include "run/run_save.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace run {

Json RewardState::to_json() const
{
    return {{"seed", seed},
            {"rank", rank},
            {"tier", tier},
            {"strong", strong},
            {"guaranteed", guaranteed},
            {"opened_pack", opened_pack},
            {"pack_index", pack_index},
            {"opened", opened},
            {"quest_packs", quest_packs},
            {"free_relic", free_relic},
            {"luck", luck}};
}

RewardState RewardState::from_json(const Json& record)
{
    RewardState state{.seed = get_int(record, "seed"),
                      .rank = get_text(record, "rank", "C"),
                      .tier = get_text(record, "tier", "normal"),
                      .strong = get_bool(record, "strong"),
                      .guaranteed = get_bool(record, "guaranteed"),
                      .opened_pack = get_text(record, "opened_pack"),
                      .pack_index = get_int(record, "pack_index"),
                      .free_relic = get_bool(record, "free_relic"),
                      .luck = get_int(record, "luck")};
    for (const Json& index : get_list(record, "opened"))
        state.opened.push_back(as_int(index));
    for (const Json& tier : get_list(record, "quest_packs"))
        state.quest_packs.push_back(as_text(tier));
    return state;
}

void Rewards::begin(const std::string& rank)
{
    // Replaces the whole state, so opened packs of an earlier reward are forgotten and fields not
    // named here take their defaults.
    core_.reward = {.seed = core_.seeds.next_seed(), .rank = rank};
}

void Rewards::roll_row()
{
    base::Random random(uint64_t(core_.reward.seed));
    packs_.resize(size_t(random.range(2, 3)));
    for (size_t i = 0; i < packs_.size(); ++i) {
        // Each pack has a generator of its own, seeded from the row and its place, so its cards do
        // not depend on the draws for the others. Changing this, or the order of the card
        // database, changes the packs that a saved seed brings back.
        base::Random own(uint64_t(base::seed_of(core_.reward.seed, "pack", int(i))));
        packs_[i].id = i == 0 ? "plain" : "silver";
        const battle::Rarity rarity = i == 0 ? battle::Rarity::BRONZE : battle::Rarity::SILVER;
        std::vector<std::string> pool;
        // Class 0 fits each run; other cards must be of the run's own class.
        for (const battle::CardDef* card : core_.data->battle->cards.cards())
            if (card->is_obtainable() && card->rarity == rarity &&
                (card->class_id == 0 || card->class_id == core_.state.class_id))
                pool.push_back(card->id);
        // Draws from the full pool each time, so a pack can hold the same card twice.
        for (int n = 0; n < 3; ++n)
            packs_[i].cards.push_back(pool[size_t(own.range(0, int(pool.size()) - 1))]);
    }
}

bool Rewards::is_open(int pack) const
{
    return std::count(core_.reward.opened.begin(), core_.reward.opened.end(), pack) > 0;
}

Flow<> Rewards::play()
{
    const auto stay = core_.stay_at(Place::REWARD);
    roll_row();
    core_.save(RunSave::PHASE_REWARD);
    bool first = core_.reward.opened.empty();
    while (!all_open()) {
        // A name here means that the pack was chosen before a break, so the question is skipped
        // and the saved index is used.
        if (core_.reward.opened_pack.empty())
            co_await choose_pack(std::exchange(first, false));
        co_await open_pack();
        // Marked as opened only once its cards are settled. Until then the last save made here
        // still has it as chosen, with the deck and money from before it.
        core_.reward.opened.push_back(core_.reward.pack_index);
        core_.reward.opened_pack.clear();
        if (!all_open())
            core_.save(RunSave::PHASE_REWARD);
    }
}

Flow<> Rewards::choose_pack(bool first)
{
    RewardRow row{.first = first};
    for (const Pack& pack : packs_)
        row.packs.push_back(pack.id);
    Moment moment{.scene = std::move(row)};
    // Opened packs stay in the scene but get no option. The option carries the place in the row,
    // so after pack 0 is opened the first option is pack 1.
    for (int i = 0; i < int(packs_.size()); ++i)
        if (!is_open(i))
            moment.options.push_back({.pick = {i}});
    const Answer answer = co_await core_.ask(moment);
    core_.reward.pack_index = answer.picks[0].index;
    core_.reward.opened_pack = packs_[size_t(core_.reward.pack_index)].id;
    core_.save(RunSave::PHASE_REWARD);
}

Flow<> Rewards::open_pack()
{
    // The reference is used again after the question, so packs_ must not change size in the
    // meantime.
    const Pack& pack = packs_[size_t(core_.reward.pack_index)];
    Moment moment{.scene = PackOpen{.pack_id = pack.id, .omen = "none", .cards = pack.cards},
                  .may_decline = true};
    for (int i = 0; i < int(pack.cards.size()); ++i)
        moment.options.push_back({.pick = {i}});
    const Answer answer = co_await core_.ask(moment);
    PackTaken taken;
    for (const Pick pick : answer.picks) {
        core_.state.deck.push_back({.card_id = pack.cards[size_t(pick.index)]});
        taken.kept.push_back(pick.index);
    }
    // Each card left behind brings 10: keeping one of three gives 20, and declining gives 30.
    taken.money = 10 * int(pack.cards.size() - answer.picks.size());
    core_.state.money += taken.money;
    co_await core_.show(taken);
}

} // namespace run
