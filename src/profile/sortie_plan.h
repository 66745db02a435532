#pragma once

#include "profile/profile_data.h"

namespace profile {

/// What the player has chosen for the next run of a character, what it comes to, and why it may not
/// begin like that. Changes go into the profile; the caller saves it.
class SortiePlan {
public:
    SortiePlan(const ProfileData& data, PlayerProfile& profile, std::string character_id)
        : data_(data), profile_(profile), character_id_(std::move(character_id))
    {
    }

    const std::string& character_id() const { return character_id_; }
    const battle::Character* character() const; // null for an unknown one
    int class_id() const;

    // ---- Stats, with all that is worn and paid for
    struct Stat {
        int value = 0;
        int change = 0; // from the character's own
    };
    Stat stat(battle::Stat stat) const;

    // ---- Choices
    std::string special_id() const; // empty: the character has none
    bool choose_special(const std::string& id);
    const battle::StarterDeck* starter_deck() const;
    bool choose_starter_deck(const std::string& id);
    std::string difficulty_id() const;
    bool choose_difficulty(const std::string& id);
    Texts contracts() const; // in the order of their file
    bool toggle_contract(const std::string& id);

    Texts custom_cards() const;
    int custom_cost() const;
    std::string add_block_reason(const std::string& card_id) const;
    bool add_custom_card(const std::string& card_id);
    void remove_custom_card(int index);
    /// Cards that could join, the rarest first.
    Texts custom_pool() const;

    // ---- Limits. -1: none
    int charm_cost_limit() const;
    int custom_cost_limit() const;
    bool contract_limits_charms() const;
    bool contract_limits_custom() const;

    /// Empty when the run may begin.
    std::string block_reason() const;

private:
    void set_custom_cards(Texts cards);

    const ProfileData& data_;
    PlayerProfile& profile_;
    std::string character_id_;
};

} // namespace profile
