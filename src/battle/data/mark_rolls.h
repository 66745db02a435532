#pragma once

#include "battle/data/battle_data.h"

namespace battle {

/// A card of the run's deck, as far as marks matter.
struct MarkedCard {
    const CardDef* card = nullptr;
    MarkList marks;
};

/// Random marks. Each function draws the same numbers for the same seed, whatever comes of it.
class MarkRolls {
public:
    /// A chance of 0 or more replaces that of the data for the extra mark of found cards; for
    /// trying marks out.
    MarkRolls(const BattleData& data, Random& random, double chance_override = -1.0)
        : marks_(data.marks), random_(random), chance_override_(chance_override)
    {
    }

    /// One of the marks, first by rarity, then by its weight for cards. NONE when none may come.
    MarkId roll_by_rarity(const std::vector<MarkId>& marks, const RarityWeights& weights);

    /// The marks that a card from a pack or the shop brings along: some for sure, later floors
    /// more, and perhaps one extra.
    MarkList roll_pack_card_marks(const CardDef* card, int floor = 1, int luck = 0);
    std::vector<MarkList> roll_pack_cards(const std::vector<const CardDef*>& cards, int floor = 1,
                                          int luck = 0);
    MarkId roll_pack_card(const CardDef* card, const MarkList& held = {}, int floor = 1,
                          int luck = 0);

    /// Up to `count` marks of different groups that some card of the deck can take.
    std::vector<MarkId> roll_pack(const std::vector<MarkedCard>& deck, int count, int limit = -1);

private:
    bool gets_marks(const CardDef* card) const;

    const AbilityDefs& marks_;
    Random& random_;
    double chance_override_;
};

/// Percent chance of the extra mark.
double pack_chance(const AbilityDefs& marks, int floor = 1, int luck = 0);
int pack_guaranteed(const AbilityDefs& marks, int floor);
/// The percent chance of each mark to be that extra one, on the first floor.
std::vector<std::pair<MarkId, double>> pack_card_rates(const AbilityDefs& marks,
                                                       const CardDef* card);

/// Positions in the deck of the cards that can take the mark.
std::vector<int> deck_targets(const AbilityDefs& marks, const std::vector<MarkedCard>& deck,
                              MarkId mark, int limit = -1);
/// Those among which the player picks the card for the mark that a new relic grants.
std::vector<int> acquire_targets(const AbilityDefs& marks, const RelicDef& relic,
                                 const std::vector<MarkedCard>& deck);
bool can_receive(const AbilityDefs& marks, const MarkedCard& card);
bool deck_can_receive(const AbilityDefs& marks, const std::vector<MarkedCard>& deck);

} // namespace battle
