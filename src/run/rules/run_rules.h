#pragma once

#include "run/rules/run_data.h"
#include "run/rules/run_figures.h"

namespace run {

/// What became of the cards of an opened pack.
struct PackTake {
    RunState::Texts added;
    RunState::Texts sold;
    RunState::Texts removed;   // pushed out of the deck
    RunState::Texts discarded; // left behind for nothing
    int gained = 0;            // money for those sold
};

/// Whatever heals, hurts, pays, or gives a relic or a card during a run goes through here, so that
/// relics, contracts, quests and statistics count with it. `RunRules(core).heal(5);`
class RunRules : public RunFigures {
public:
    explicit RunRules(RunCore& core);
    RunRules(const RunData& data, RunState& run, MadeRelics made = {})
        : RunFigures(data, run, made), run_(run)
    {
    }

    // ---- HP
    int heal(int amount); // gives the HP gained
    int heal_percent(int percent);
    /// Gives the HP lost. Nobody dies between battles.
    int hurt(int amount, int min_hp = 1);
    void add_max_hp(int amount, bool heal_too = true);
    /// `stat` as in "initial_draw"; an unknown one is logged. HP: see add_max_hp.
    void add_stat(const std::string& stat, int amount);

    // ---- Relics. Those that ask for a card: `co_await RelicGain(core).gain(id)`
    Texts add_relic(const std::string& id); // gives those that it pushed out
    void remove_relic(const std::string& id);
    bool use_relic(const std::string& id); // false when it has no use to lose
    /// Uses up those of the relics that lose a use by that; gives them.
    Texts use_relics_on(battle::UseOn moment, const Texts& ids);

    // ---- Money. What is paid is taken from the purse directly.
    /// Gives what it came to. Of several shares each is as large as `money_gained` says.
    int gain_money(int amount, int shares = 1);
    int gain_event_enter_money();
    int gain_shop_enter_money();

    // ---- Cards
    Texts add_card(const std::string& card_id, const Texts& abilities = {});
    /// A rarity, where one is given, replaces the card's own.
    int sell(const Texts& card_ids, const std::vector<battle::Rarity>& rarities = {});
    PackTake take_pack(const std::vector<DeckEntry>& shown, const std::vector<int>& picked,
                       bool sell_rest = true);
    /// True when the player has never been shown the card at that level.
    bool see_unlock(const std::string& card_id, int level);

private:
    RunState& run_;
};

} // namespace run
