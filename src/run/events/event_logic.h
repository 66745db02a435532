#pragma once

#include "base/random.h"
#include "battle/data/mark_rolls.h"
#include "run/data/bounty.h"
#include "run/rules/prize.h"
#include "run/rules/run_data.h"
#include "run/rules/run_figures.h"

#include <functional>
#include <optional>

namespace run {

enum class EventRarity : uint8_t { COMMON, RARE, GAME_CHANGER };

EventRarity event_rarity(const Json& event);
std::string rarity_name(EventRarity rarity);
battle::ColorCode rarity_color(EventRarity rarity);

bool is_hidden_choice(const Json& choice);
bool is_retreat_choice(const Json& choice);
bool has_offers(const Json& event);
std::string stat_name(const std::string& stat);

/// Numbers of an operation or a text that grow with the floors, counted from 1.
Json scaled_op(const Json& op, int floor_no);
std::string floor_text(std::string_view text, int floor_no);

/// From 1 to 6. A fixed face draws all the same.
int roll_die(base::Random& random, int fixed_face = 0);
/// Up to `count` different names of a table {name: weight}.
std::vector<std::string> roll_lottery(const Json& pool, int count, base::Random& random,
                                      const std::function<bool(const std::string&)>& allowed = {});
std::vector<const Json*> roll_bounties(const Json& board, base::Random& random);

/// The rules of events as far as they only look at a run: what may come, what can be taken, what
/// it costs and what a draw gives. `EventChanges` carries it out. It knows the deck as it was when
/// made, so it is made anew after each change. Choices, cards and draws have sources of their own:
/// `event_choices.cpp`, `event_cards.cpp`, `event_draws.cpp`.
class EventLogic {
public:
    /// A list of places in the deck.
    using Places = std::vector<int>;
    using Ids = std::vector<std::string>;

    explicit EventLogic(const RunCore& core);
    EventLogic(const RunData& data, const RunState& run, RunFigures::MadeRelics made = {});

    // ---- Which event comes; maps are counted from 0. An empty record: none.

    double rare_chance() const;
    EventRarity roll_rarity(base::Random& random) const;
    const Json& pick_event(EventRarity rarity, int map_index, base::Random& random,
                           const Ids& avoid = {}) const;
    /// `avoid`: what is offered beside it.
    std::string roll_node_event(int map_index, base::Random& random, const Ids& avoid = {}) const;
    /// The event of that id; another one if the data has it no more.
    const Json& roll_event(const std::string& event_id, int map_index, base::Random& random) const;
    const Json& get_event(std::string_view event_id) const;
    const Json& rest_event() const;
    std::string boss_boon_id(int map_index) const;
    bool has_floor_event(int map_index) const;
    const Json& roll_floor_event(int map_index, base::Random& random) const;

    // ---- Choices

    bool choice_visible(const Json& choice) const;
    Places visible_choices(const Json& event) const;
    /// Why the choice cannot be taken; empty when it can.
    std::string requirement_error(const Json& choice, int floor_no) const;
    int choice_price(const Json& choice) const;
    int op_max_hp_cost(const Json& op) const;
    std::string price_text(const std::string& text, const Json& choice) const;
    /// What the choice surely gives.
    std::vector<Prize> gifts(const Json& choice) const;
    int min_deck() const;
    int min_max_hp() const;
    int stat_min(std::string_view key) const;
    bool relic_obtainable(std::string_view relic_id) const;

    // ---- Cards

    bool can_remove_card() const { return int(deck_.size()) > min_deck(); }
    battle::Rarity deck_rarity(int place) const;
    int deck_cost(int place) const;
    Places upgrade_targets(const Json& op) const;
    /// Those whose own price can be paid after `spent`.
    Places affordable_upgrade_targets(const Json& op, int64_t spent = 0) const;
    int upgrade_price(const Json& op, int place) const;
    std::string upgrade_change_text(const std::string& type) const;
    Places legend_sacrifice_targets(const Places& but = {}) const;
    /// The marks of a card after some steps up in rarity.
    battle::MarkList upgraded_abilities(const battle::CardDef& card, const battle::MarkList& marks,
                                        int steps) const;
    double super_lucky_chance(const Json& op) const;
    bool roll_super_lucky(const Json& op, battle::Rarity reached, base::Random& random) const;
    Places fuse_targets() const;
    Places duplicate_targets() const;
    Places rampage_targets() const;

    // ---- Marks

    Places mark_targets(std::string_view mark) const;
    Places mark_give_targets(const Json& op) const;
    std::string roll_random_from(const Json& op, base::Random& random) const;
    std::vector<battle::MarkId> random_legend_candidates(const battle::MarkedCard& card) const;
    /// How a monster may be remodelled.
    enum class Remodel : uint8_t { ADD, REROLL_ONE, REROLL_ALL };
    Places remodel_targets(Remodel kind) const;
    std::vector<battle::MarkId> reroll_candidates(int place, const battle::Mark& old) const;
    Ids roll_marks(const Json& op, base::Random& random) const;

    // ---- Prizes, relics, bounties

    std::vector<Prize> destiny_contents(base::Random& random) const;
    std::vector<Prize> legend_chest_contents(const Json& op, base::Random& random) const;
    Ids roll_relics(const Json& op, base::Random& random) const;
    Ids sellable_relics() const;
    bool bounty_matches(const Bounty& bounty, int place) const;
    Places bounty_targets(const Bounty& bounty) const;
    /// The choices of a board, the way back among them.
    static Json bounty_choices(const Json& event, base::Random& random);
    std::string roll_relic_of_rarity(battle::Rarity rarity, base::Random& random,
                                     const Ids& but = {}) const;
    bool offer_available(const Prize& offer) const;
    std::vector<Prize> roll_offers(const Json& event, base::Random& random) const;

    const battle::MarkedCard& card(int place) const { return deck_[size_t(place)]; }

private:
    using Test = std::function<bool(const battle::MarkedCard&)>;
    Places places(const Test& test) const;
    const Json& weighted(const std::vector<const Json*>& pool, base::Random& random) const;
    Ids floor_event_ids(int map_index) const;
    struct Bill;
    std::string op_error(const Json& op, Bill& bill) const;
    bool fits_class(int class_id) const { return class_id == 0 || class_id == run_.class_id; }
    bool takes(const battle::MarkedCard& card, std::string_view mark, int limit) const;
    bool owns(std::string_view relic_id) const;
    Ids relics_of(battle::Rarity rarity) const;
    Ids cards_of(battle::Rarity rarity) const;

    const battle::BattleData& battle_;
    const Json& config_;
    const RunState& run_;
    RunFigures figures_;
    std::vector<battle::MarkedCard> deck_;
};

} // namespace run
