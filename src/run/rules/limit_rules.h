#pragma once

#include "run/state/run_state.h"

namespace run {

/// Every card, relic and mark that a run gains comes through here. Of a limited rarity it holds one
/// of each at a time: the new one pushes the old one out.
class LimitRules {
public:
    using Rarities = uint8_t; // bits of battle::Rarity
    static constexpr Rarities LIMIT_ONE = 0;
    using Texts = RunState::Texts;

    struct DeckMark {
        int index = 0; // in the deck
        std::string ability;
        bool operator==(const DeckMark&) const = default;
    };

    explicit LimitRules(const battle::BattleData& data, Rarities limited = LIMIT_ONE)
        : data_(data), limited_(limited)
    {
    }

    // What would go.
    Texts relic_conflicts(const Texts& owned, const std::string& relic_id) const;
    std::vector<int> card_conflicts(const std::vector<DeckEntry>& deck,
                                    const std::string& card_id) const;
    std::vector<DeckMark> mark_conflicts(const std::vector<DeckEntry>& deck,
                                         const std::string& ability) const;

    // The same as a warning; empty when nothing goes.
    std::string warning_for_relic(const Texts& owned, const std::string& relic_id) const;
    std::string warning_for_card(const std::vector<DeckEntry>& deck,
                                 const std::string& card_id) const;
    std::string warning_for_mark(const std::vector<DeckEntry>& deck,
                                 const std::string& ability) const;

    // These give what went, cards from the end of the deck on.
    Texts add_relic(Texts& owned, const std::string& relic_id) const;
    Texts add_card(std::vector<DeckEntry>& deck, const std::string& card_id,
                   const Texts& abilities = {}) const;
    std::vector<DeckMark> add_mark(std::vector<DeckEntry>& deck, int index,
                                   const std::string& ability) const;
    /// Of each limited rarity the last one stays.
    Texts normalize_deck(std::vector<DeckEntry>& deck) const;
    Texts normalize_relics(Texts& owned) const;

private:
    bool is_limit_one(battle::Rarity rarity) const { return (limited_ >> int(rarity)) & 1; }
    const battle::CardDef* limited_card(const std::string& id) const;
    const battle::RelicDef* limited_relic(const std::string& id) const;

    const battle::BattleData& data_;
    Rarities limited_;
};

} // namespace run
