/*
 * Changes HP, money, relics and deck in a RunState owned elsewhere, with the figures of its base
 * class to work out the results. HP changes start from current_hp() and end in hp_carry, where 0
 * stands for full HP. Income meets in gain_money, which applies relics, fills the purse and counts
 * the statistic; sales and enter bonuses pass through it. Deck and relic limits are left to
 * LimitRules, which reports what had to go.
 */
#include "run/rules/run_rules.h"

#include "base/contains.h"
#include "base/log.h"
#include "base/number.h"
#include "run/data/pack_config.h"
#include "run/rules/limit_rules.h"
#include "run/rules/run_core.h"
#include "run/state/run_quests.h"
#include "run/state/run_stats.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace run {

using battle::ModifierKind;

RunRules::RunRules(RunCore& core) : RunRules(*core.data, core.state, core.start.relics) {}

int RunRules::heal(int amount)
{
    const int before = current_hp();
    run_.hp_carry = int(std::min(int64_t{max_hp()}, int64_t{before} + std::max(0, amount)));
    return run_.hp_carry - before;
}

int RunRules::heal_percent(int percent)
{
    // Rounds up, so that a small share still heals: 10 percent of 75 is (750 + 99) / 100 = 8.
    return heal(int((int64_t{max_hp()} * std::max(0, percent) + 99) / 100));
}

int RunRules::hurt(int amount, int min_hp)
{
    const int before = current_hp();
    // Someone already below min_hp loses nothing: with 3 HP and min_hp 5, least is 3.
    const int least = std::min(before, std::max(1, min_hp)); // 0 would mean full HP
    run_.hp_carry = std::max(least, before - std::max(0, amount));
    return before - run_.hp_carry;
}

void RunRules::add_max_hp(int amount, bool heal_too)
{
    // Read before the maximum grows, since a carry of 0 would follow the new maximum. When 40 of
    // 50 meets a maximum of 60, HP becomes 50, or stays 40 without heal_too.
    const int before = current_hp();
    add_stat("max_hp", amount);
    run_.hp_carry =
        int(std::min(int64_t{max_hp()}, int64_t{before} + (heal_too ? std::max(0, amount) : 0)));
}

void RunRules::add_stat(const std::string& stat, int amount)
{
    if (battle::find_stat(stat))
        run_.stats_bonus[stat] += amount;
    else
        log_warning("PlayerStats: 不明なパラメータ '%s'", stat);
}

RunState::Texts RunRules::add_relic(const std::string& id)
{
    const int most = max_hp(), before = current_hp();
    run_.relic_uses.erase(id);
    const Texts removed = LimitRules(data_).add_relic(run_.relic_ids, id);
    for (const std::string& gone : removed)
        run_.relic_uses.erase(gone);
    // Full HP kept as a carry of 0 rises by itself; a stored value needs the same gain added, so
    // 30 of 50 becomes 40 of 60.
    if (const int gained = max_hp() - most; gained > 0 && run_.hp_carry > 0)
        run_.hp_carry = std::min(max_hp(), before + gained);
    return removed;
}

void RunRules::remove_relic(const std::string& id)
{
    std::erase(run_.relic_ids, id);
    run_.relic_uses.erase(id);
}

bool RunRules::use_relic(const std::string& id)
{
    const int left = relic_uses_left(id);
    // Refuses both 0, used up, and -1, without a limit.
    if (left <= 0 || !base::contains(run_.relic_ids, id))
        return false;
    run_.relic_uses[id] = left - 1;
    return true;
}

RunState::Texts RunRules::use_relics_on(battle::UseOn moment, const Texts& ids)
{
    Texts used;
    // use_relic stands last in the condition because it takes the use; an id listed twice can lose
    // two.
    for (const std::string& id : ids)
        if (const battle::RelicDef* relic = find_relic(id);
            relic && relic->limited() && relic->use_on == moment && use_relic(id))
            used.push_back(id);
    return used;
}

int RunRules::gain_money(int amount, int shares)
{
    // Relics apply to one share, which is then multiplied: if 10 comes to 12, three shares give
    // 36.
    const int gained = saturate(int64_t{money_gained(amount)} * shares);
    run_.money = saturate(int64_t{run_.money} + gained);
    RunStats::add(run_.stats, "money_earned", gained);
    return gained;
}

int RunRules::gain_event_enter_money()
{
    // Leaves out the relics made for this run, which the shop bonus below counts.
    const int amount = found_relics_total(ModifierKind::EVENT_ENTER_MONEY);
    return amount > 0 ? gain_money(amount) : 0;
}

int RunRules::gain_shop_enter_money()
{
    const int amount = relic_modifier_total(ModifierKind::SHOP_ENTER_MONEY);
    return amount > 0 ? gain_money(amount) : 0;
}

RunState::Texts RunRules::add_card(const std::string& card_id, const Texts& abilities)
{
    RunQuests(*files_->quests, run_).record(QuestKind::ADD_CARDS);
    return LimitRules(data_).add_card(run_.deck, card_id, abilities);
}

int RunRules::sell(const Texts& card_ids, const std::vector<battle::Rarity>& rarities)
{
    int64_t total = 0;
    // The place in card_ids also finds the rarity, so an unknown card is skipped without shifting
    // the others.
    for (size_t i = 0; i < card_ids.size(); ++i)
        if (const battle::CardDef* card = data_.cards.get_card(card_ids[i])) {
            const battle::Rarity rarity = i < rarities.size() ? rarities[i] : card->rarity;
            total += files_->packs->sell_value(rarity);
        }
    return gain_money(saturate(total));
}

PackTake RunRules::take_pack(const std::vector<DeckEntry>& shown, const std::vector<int>& picked,
                             bool sell_rest)
{
    PackTake take;
    Texts left;
    std::vector<battle::Rarity> rarities;
    for (size_t i = 0; i < shown.size(); ++i) {
        const DeckEntry& entry = shown[i];
        ++run_.card_offers[entry.card_id];
        const battle::CardDef* card = data_.cards.get_card(entry.card_id);
        const battle::Rarity rarity =
            card ? data_.marks.rarity_with(card->rarity, data_.marks.parse_list(entry.abilities))
                 : battle::Rarity::BRONZE;
        // picked holds places in shown, not ids, so one of two equal cards can be taken alone.
        if (!base::contains(picked, int(i))) {
            left.push_back(entry.card_id);
            rarities.push_back(rarity);
            continue;
        }
        ++run_.card_picks[entry.card_id];
        take.added.push_back(entry.card_id);
        for (std::string& gone : add_card(entry.card_id, entry.abilities))
            take.removed.push_back(std::move(gone));
        if (card && rarity == battle::Rarity::LEGEND)
            run_.pack_legend = true;
    }
    if (sell_rest) {
        take.gained = sell(left, rarities);
        take.sold = std::move(left);
    } else
        take.discarded = std::move(left);
    return take;
}

bool RunRules::see_unlock(const std::string& card_id, int level)
{
    const auto seen = run_.unlock_seen.find(card_id);
    // An unlisted card counts as seen at level 1: level 2 gives true once, then false until level
    // 3.
    if (level <= (seen == run_.unlock_seen.end() ? 1 : seen->second))
        return false;
    run_.unlock_seen[card_id] = level;
    return true;
}

} // namespace run
