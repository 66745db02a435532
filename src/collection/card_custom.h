#pragma once

#include "profile/player_profile.h"

namespace collection {

using profile::CardLook;
using profile::PlayerProfile;
using profile::Texts;

/// What premium tickets buy for one card: inks for its name, frames, and effects for playing it.
/// Whoever buys enough of a kind gets bonus items for free.
class CardCustom {
public:
    enum class Kind : uint8_t { INK, FRAME, PLAY_FX, COUNT };

    struct Item {
        std::string id;
        std::string name;
        battle::ColorCode color = 0xffffff;
        int ticket = 1; // price
        int need = 0;   // of a bonus: how many of its kind the card must have bought; 0: for sale
        bool foil = false;
        bool double_line = false;
        bool rainbow = false;
        std::string image; // of a frame

        bool is_bonus() const { return need > 0; }
    };
    /// A look with what it names, as far as that is still there.
    struct Resolved {
        int art = 1;
        bool premium = false;
        const Item* ink = nullptr;
        const Item* frame = nullptr;
        const Item* play_fx = nullptr;
    };
    static CardCustom read(const Json& file);
    Texts validate() const;

    /// Those for sale first, then bonuses, the easiest first.
    const std::vector<Item>& items(Kind kind) const { return items_[size_t(kind)]; }
    const Item* find(Kind kind, const std::string& id) const;

    /// Cards that may be dressed up, by id.
    static Texts custom_card_ids(const PlayerProfile& profile);
    static const Texts& unlocks(const PlayerProfile& profile, const std::string& card_id,
                                Kind kind);
    int bought_count(const PlayerProfile& profile, const std::string& card_id, Kind kind) const;

    /// Why it is not for sale; empty when it is.
    std::string buy_block_reason(const PlayerProfile& profile, const std::string& card_id,
                                 Kind kind, const std::string& id) const;
    /// What the player gets: the item, then bonuses.
    Texts buy(PlayerProfile& profile, const std::string& card_id, Kind kind,
              const std::string& id) const;

    /// Why the card may not look like that; empty when it may. Taking things off always may.
    std::string look_block_reason(const PlayerProfile& profile, const std::string& card_id,
                                  const CardLook& look) const;
    bool set_look(PlayerProfile& profile, const std::string& card_id, const CardLook& look) const;
    Resolved resolve(const CardLook& look) const;

    /// How many pictures a card has: assets/cards/ID.png, ID_2.png …
    static int art_variant_count(const std::string& card_id);

private:
    std::array<std::vector<Item>, size_t(Kind::COUNT)> items_;
};

} // namespace collection
