#pragma once

#include "base/random.h"
#include "battle/data/mark_rolls.h"
#include "battle/data/rarity.h"
#include "run/events/event_def.h"
#include "run/rules/run_data.h"
#include "run/rules/run_figures.h"

#include <functional>

namespace run {

std::string rarity_name(EventRarity rarity);
battle::ColorCode rarity_color(EventRarity rarity);

/// Fills "{x45}", which grows with the floors, counted from 1.
std::string floor_text(std::string_view text, int floor_no);

/// A relic that only takes, as a debt does.
bool is_burden(const battle::RelicDef& relic);
/// From 1 to 6. A fixed face draws all the same.
int roll_die(base::Random& random, int fixed_face = 0);
/// Up to `count` different ones, by their weights.
std::vector<std::string> roll_lottery(WeightedIds pool, int count, base::Random& random,
                                      const std::function<bool(const std::string&)>& allowed = {});

/// The rules of events as far as they only look at a run: what may come, what can be taken, what
/// it costs, which cards and relics there are for it. `EventChanges` carries it out. It knows the
/// deck as it was when made, so it is made anew after each change. Choices, cards and draws have
/// sources of their own: `event_choices.cpp`, `event_cards.cpp`, `event_draws.cpp`.
class EventLogic {
public:
    /// A list of places in the deck.
    using Places = std::vector<int>;
    using Ids = std::vector<std::string>;

    explicit EventLogic(const RunCore& core);
    EventLogic(const RunData& data, const RunState& run, RunFigures::MadeRelics made = {});

    const battle::BattleData& data() const { return battle_; }
    const EventConfig& config() const { return config_; }
    const RunState& run() const { return run_; }
    const RunFigures& figures() const { return figures_; }

    // ---- Which event comes; maps are counted from 0. Null: none.

    double rare_chance() const;
    EventRarity roll_rarity(base::Random& random) const;
    const EventDef* pick_event(EventRarity rarity, int map_index, base::Random& random,
                               const Ids& avoid = {}) const;
    /// `avoid`: what is offered beside it.
    std::string roll_node_event(int map_index, base::Random& random, const Ids& avoid = {}) const;
    /// The event of that id; another one if the data has it no more.
    const EventDef* roll_event(const std::string& event_id, int map_index,
                               base::Random& random) const;
    std::string boss_boon_id(int map_index) const;
    bool has_floor_event(int map_index) const;
    const EventDef* roll_floor_event(int map_index, base::Random& random) const;

    // ---- Choices

    bool choice_visible(const EventChoiceDef& choice) const;
    Places visible_choices(const EventDef& event) const;
    /// Why the choice cannot be taken; empty when it can.
    std::string requirement_error(const EventChoiceDef& choice, int floor_no) const;
    int choice_price(const EventChoiceDef& choice) const;
    int max_hp_cost(const EventOpDef& op) const;
    std::string price_text(const std::string& text, const EventChoiceDef& choice) const;

    // ---- Cards

    using Test = std::function<bool(const battle::MarkedCard&)>;
    Places places(const Test& test) const;
    const battle::MarkedCard& card(int place) const { return deck_[size_t(place)]; }
    /// With the steps up that it has taken.
    battle::Rarity rarity_of(const battle::MarkedCard& card) const;
    battle::Rarity deck_rarity(int place) const { return rarity_of(card(place)); }
    int deck_cost(int place) const;
    /// Neither token nor game changer.
    static bool is_plain(const battle::CardDef& card);
    /// Whether that many may leave the deck.
    bool can_spare(int cards) const { return int(deck_.size()) - cards >= config_.min_deck; }
    /// The marks of a card after some steps up in rarity.
    battle::MarkList upgraded_abilities(const battle::CardDef& card, const battle::MarkList& marks,
                                        int steps) const;
    Places bounty_targets(const Bounty& bounty) const;

    // ---- Marks

    /// The limit of what ignores the limit.
    static constexpr int NO_MARK_LIMIT = 999;
    bool takes(const battle::MarkedCard& card, std::string_view mark, int limit = -1) const;
    Places mark_targets(std::string_view mark) const;
    std::vector<battle::MarkId> random_legend_candidates(const battle::MarkedCard& card) const;
    std::vector<battle::MarkId> reroll_candidates(const battle::MarkedCard& card,
                                                  const battle::Mark& old) const;

    // ---- Relics, and cards to win

    bool relic_obtainable(std::string_view relic_id) const;
    bool owns(std::string_view relic_id) const;
    bool fits_class(int class_id) const { return class_id == 0 || class_id == run_.class_id; }
    Ids sellable_relics() const; // nobody buys a debt
    /// What may come from a pool and is not in the run yet.
    Ids relics_of(battle::Rarity rarity) const;
    Ids cards_of(battle::Rarity rarity) const;
    std::string roll_relic_of_rarity(battle::Rarity rarity, base::Random& random,
                                     const Ids& but = {}) const;
    std::vector<Prize> roll_offers(const EventDef& event, base::Random& random) const;

private:
    Ids floor_event_ids(int map_index) const;
    bool offer_available(const Prize& offer) const;

    const battle::BattleData& battle_;
    const EventConfig& config_;
    const RunState& run_;
    RunFigures figures_;
    std::vector<battle::MarkedCard> deck_;
};

} // namespace run
