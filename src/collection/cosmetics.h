#pragma once

#include "battle/data/card_database.h"
#include "profile/player_profile.h"

namespace collection {

using profile::PlayerProfile;
using profile::Texts;

/// The cloth under the board and the backs of the cards. Some come with the player's rank, some by
/// spending premium tickets on a card; the picture of any card can become a sleeve like that.
class Cosmetics {
public:
    enum class Kind : uint8_t { PLAYMAT, SLEEVE };

    struct Item {
        std::string id;
        std::string name;
        std::string image;                      // empty: a plain mat
        std::optional<battle::ColorCode> color; // of a mat; none: the usual one
        double dim = 0.4;                       // how much a mat's picture is darkened
        std::string card;                       // tickets on it unlock the item
        int rank = 0;                           // of the player
        bool card_art = false;                  // a sleeve made of the card's picture
    };

    static constexpr const char* DEFAULT_PLAYMAT = "default";
    static constexpr const char* DEFAULT_SLEEVE = "toucan";
    static constexpr const char* CARD_SLEEVE_PREFIX = "card_";

    /// Both kinds always have their default.
    static Cosmetics read(const Json& file);
    Texts validate(const battle::CardDatabase& cards) const;

    /// Nothing for an unknown id.
    std::optional<Item> find(Kind kind, const std::string& id) const;
    const std::vector<Item>& playmats() const { return playmats_; }
    /// All sleeves of the catalogue, then the player's own of card pictures.
    std::vector<Item> sleeve_list(const PlayerProfile& profile) const;

    bool is_unlocked(const Item& item, const PlayerProfile& profile, int rank_level) const;
    /// How to get it; empty when the player has it.
    std::string unlock_text(const Item& item, const PlayerProfile& profile, int rank_level,
                            const battle::CardDatabase& cards) const;
    /// Names of what the last tickets spent on a card have brought.
    Texts newly_unlocked(const std::string& card_id, int used_before, int used_after,
                         const battle::CardDatabase& cards) const;
    static std::string display_name(const Item& item, const battle::CardDatabase& cards);

    std::string choose_block_reason(Kind kind, const std::string& id, const PlayerProfile& profile,
                                    int rank_level) const;
    bool choose(Kind kind, const std::string& id, PlayerProfile& profile, int rank_level) const;
    /// The chosen one, or the default where that may no longer be used.
    Item current(Kind kind, const PlayerProfile& profile, int rank_level) const;

private:
    int tickets_needed(const Item& item) const
    {
        return item.card_art ? sleeve_ticket_need_ : playmat_ticket_need_;
    }
    const std::vector<Item>& items(Kind kind) const
    {
        return kind == Kind::PLAYMAT ? playmats_ : sleeves_;
    }
    void add_defaults();

    int playmat_ticket_need_ = 3;
    int sleeve_ticket_need_ = 5;
    std::vector<Item> playmats_, sleeves_;
};

} // namespace collection
