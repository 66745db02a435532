#pragma once

#include "battle/battle_session.h"
#include "profile/player_profile.h"
#include "run/map/enemy_codex.h"

namespace tutorial {

using profile::PlayerProfile;
using profile::PracticeDeck;
using profile::Texts;

/// Decks of the player's own cards, to practise against enemies already met.
class PracticeDecks {
public:
    static constexpr int MIN_CARDS = 10;
    static constexpr int MAX_CARDS = 40;
    static constexpr int NAME_LENGTH = 24; // at most, in letters

    static int class_of(const battle::CardDatabase& cards, const std::string& character_id);
    static bool can_use(const battle::CardDatabase& cards, int class_id,
                        const std::string& card_id);
    /// What the player has for the class, the cheapest first.
    static Texts pool(const PlayerProfile& profile, const battle::CardDatabase& cards,
                      int class_id);
    static void sort_ids(const battle::CardDatabase& cards, Texts& ids);

    /// Why there may be no more of the card; empty when there may.
    static std::string add_block_reason(const PlayerProfile& profile,
                                        const battle::CardDatabase& cards, int class_id,
                                        const Texts& deck, const std::string& card_id);
    /// How many copies the player lacks, by card.
    static profile::Counts shortage(const PlayerProfile& profile, const Texts& deck);
    static std::string sortie_block_reason(const PlayerProfile& profile,
                                           const battle::CardDatabase& cards,
                                           const PracticeDeck& deck);

    static PracticeDeck* find(PlayerProfile& profile, const std::string& deck_id);
    static bool is_full(const PlayerProfile& profile);
    /// An empty deck; null when there is no room for one.
    static PracticeDeck* create(PlayerProfile& profile, const battle::CardDatabase& cards,
                                const std::string& character_id);
    static void remove(PlayerProfile& profile, const std::string& deck_id);
    static bool rename(PlayerProfile& profile, const std::string& deck_id, std::string_view name);

    /// Against the enemy as it is met first in that place. Without a seed each battle is another.
    static std::shared_ptr<const battle::BattleSetup>
    make_setup(const std::shared_ptr<const battle::BattleData>& data, const PracticeDeck& deck,
               const run::EnemyCodex::Entry& entry, const std::string& special_id, int seed = 0);
};

} // namespace tutorial
