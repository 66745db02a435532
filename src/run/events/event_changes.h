#pragma once

#include "run/events/event_logic.h"
#include "run/rules/limit_rules.h"

namespace run {

/// What events do to the cards of a run. `EventLogic` tells beforehand what may be done.
class EventChanges {
public:
    using Ids = EventLogic::Ids;

    explicit EventChanges(RunCore& core);
    EventChanges(const RunData& data, RunState& run) : data_(data), run_(run) {}

    /// Books the visit of a map's event.
    void enter_event(const EventDef& event);

    // ---- Cards

    /// Gives the removed card's id; empty when the deck must not get smaller.
    std::string remove_card(int place);
    Ids remove_random_cards(int count, base::Random& random);
    /// Whatever the size of the deck. Gives the card's name.
    std::string destroy_card(int place);
    struct Upgrade {
        battle::Rarity from = battle::Rarity::BRONZE, to = from;
        int steps = 0;
    };
    Upgrade upgrade_card(int place, int steps);
    /// Gives the place of the new card.
    int fuse_cards(int first, int second, base::Random& random);
    void duplicate_card(int place);
    struct Rampage {
        int atk_from = 0, atk_to = 0, hp_from = 0, hp_to = 0;
        std::string mark; // if it got one
    };
    Rampage rampage_card(int place, int multiplier, const std::string& mark);

    // ---- Marks

    /// Gives those that went elsewhere. Callers choose a fitting card first.
    std::vector<LimitRules::DeckMark> grant_ability(int place, const std::string& mark);
    std::string mark_add_random(int place, base::Random& random);
    std::string mark_reroll_one(int place, const std::string& old, base::Random& random);
    Ids mark_reroll_all(int place, int count, base::Random& random);
    Ids give_random_legend_marks(int place, int count, base::Random& random);

private:
    EventLogic logic() const { return {data_, run_}; }
    const battle::AbilityDefs& marks() const { return data_.battle->marks; }
    void set_marks(int place, const battle::MarkList& marks);
    std::string grant(int place, battle::MarkId mark);

    const RunData& data_;
    RunState& run_;
};

} // namespace run
