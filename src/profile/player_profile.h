#pragma once

#include "base/json_box.h"
#include "base/saved_file.h"
#include "charm/charm.h"

#include <map>
#include <memory>
#include <set>
#include <string>
#include <vector>

namespace run {
struct RunState;
}

namespace profile {

using Texts = std::vector<std::string>;
using Counts = std::map<std::string, int>; // none of 0 or less

/// How the player wants a card to look. Empty: as usual.
struct CardLook {
    bool premium = false;
    std::string ink, frame, play_fx;
    std::string art; // the number of another picture, from 2

    Json to_json() const; // only what is set
    static CardLook from_json(const Json& record);
    bool operator==(const CardLook&) const = default;
};

/// What the player has got for one card's looks.
struct CardUnlocks {
    Texts inks, frames, play_fxs;

    Json to_json() const;
    static CardUnlocks from_json(const Json& record);
    bool operator==(const CardUnlocks&) const = default;
};

struct PracticeDeck {
    std::string id; // "pd_1"
    std::string name;
    std::string character;
    Texts cards; // each copy once

    Json to_json() const;
    static PracticeDeck from_json(const Json& record);
    bool operator==(const PracticeDeck&) const = default;
};

/// One save: all that lasts between runs. It never saves itself; whoever changes it does.
class PlayerProfile {
public:
    using Defs = std::shared_ptr<const charm::CharmDefs>;

    static constexpr int PHOTO_SLOTS = 2;
    static constexpr int BINDER_PAGES = 8;
    static constexpr int BINDER_POCKETS = 4; // a page
    static constexpr int MAX_PRACTICE_DECKS = 12;

    /// "profile.json", for a game without save slots.
    static std::string default_path();

    /// A new one. Nothing is written.
    explicit PlayerProfile(Defs defs, std::string path = default_path());
    /// Never fails: what cannot be read is kept beside the file, then the version before it counts,
    /// then a new one.
    static PlayerProfile load_from(Defs defs, const std::string& path = default_path());
    /// The same without a file, for downloads.
    static PlayerProfile from_json(Defs defs, const std::string& path, const Json& record);
    Json to_json() const;
    bool save() const;
    static base::SavedFile file(const std::string& path);
    static void delete_files(const std::string& path = default_path());

    // ---- Charms
    bool is_full() const { return charm_count() >= defs->hard_cap(); }
    bool is_over_limit() const { return charm_count() > defs->max_owned; }
    int free_space() const { return std::max(0, defs->hard_cap() - charm_count()); }
    int charm_count() const { return int(charms.size()); }
    const charm::Charm* get_charm(int uid) const; // null for one that the player does not have
    int take_uid();
    bool add_charm(charm::Charm charm); // false when there is no room
    bool remove_charm(int uid);         // false for one that somebody wears
    void set_favorite(int uid, bool favorite);

    // ---- What characters wear. A charm may belong to several, but to each only once.
    std::vector<charm::Charm> equipped_charms(const std::string& character_id) const;
    /// One for each slot, null where it is empty.
    std::vector<const charm::Charm*> slot_charms(const std::string& character_id) const;
    bool is_equipped(int uid) const;
    int equipped_cost(const std::string& character_id) const;
    /// Why the charm may not go there; empty when it may. A limit below 0 is none.
    std::string equip_block_reason(const std::string& character_id, int slot, int uid,
                                   int cost_limit = -1) const;
    bool equip(const std::string& character_id, int slot, int uid, int cost_limit = -1);
    void unequip(const std::string& character_id, int slot);

    // ---- Cards
    int card_count(const std::string& card_id) const { return count_in(cards, card_id); }
    Texts owned_card_ids() const;
    int total_cards() const { return total(cards); }
    void add_card(const std::string& card_id, int amount = 1);
    void remove_card(const std::string& card_id, int amount = 1);
    /// Cards that join a starter deck, as far as the player has them.
    Texts custom_cards(const std::string& character_id, const std::string& deck_id) const;
    void set_custom_cards(const std::string& character_id, const std::string& deck_id,
                          Texts card_ids);
    int custom_used(const std::string& card_id) const; // most copies in any one deck

    // ---- Premium cards, each with a ticket for its card's looks
    int premium_count(const std::string& card_id) const { return count_in(premium_cards, card_id); }
    int total_premium() const { return total(premium_cards); }
    void add_premium(const std::string& card_id, int amount = 1);
    int ticket_count(const std::string& card_id) const
    {
        return count_in(premium_tickets, card_id);
    }
    int used_ticket_count(const std::string& card_id) const
    {
        return count_in(tickets_used, card_id);
    }
    bool use_tickets(const std::string& card_id, int amount); // false without enough of them
    CardLook look_of(const std::string& card_id) const;
    void set_look(const std::string& card_id, const CardLook& look);

    // ---- Codex. True when something is new.
    bool mark_event_found(const std::string& event_id);
    bool mark_enemy_found(const std::string& enemy_id);
    bool mark_run_found(const run::RunState& run);
    bool card_found(const std::string& card_id) const;

    void add_shop_money(int64_t amount); // below 0: spends it; never falls below 0
    bool has_seen_result() const;

    Defs defs;
    std::string path;

    // ---- Saved
    int next_uid = 1;
    int shop_money = 0;        // ◎ of the shops between runs
    std::string difficulty_id; // of the next run; empty: the usual one
    Texts contracts;
    std::map<std::string, std::string> starter_decks, specials; // chosen, by character
    Counts cards;
    std::map<std::string, Texts> deck_custom; // by "character/deck"
    std::vector<PracticeDeck> practice_decks;
    std::vector<charm::Charm> charms;
    std::map<std::string, std::vector<int>> equipped; // uids by character and slot; 0: empty
    std::string player_name = "冒険者";
    std::string player_title;
    int rank_points = 0;
    bool grandmaster = false;
    int gm_points = 0;
    int gm_best = 0;
    base::JsonBox lifetime = base::json_object(); // see RunRecord::add_lifetime
    Texts tutorials_done, navi_tips_seen;
    Texts events_found, enemies_found, cards_found, relics_found, abilities_found;
    Counts premium_cards, premium_tickets, tickets_used;
    std::map<std::string, CardUnlocks> card_unlocks;
    std::map<std::string, CardLook> card_looks;
    std::string playmat_id = "default";
    std::string sleeve_id = "toucan";
    Texts photo_cards = Texts(PHOTO_SLOTS);
    Texts binder_cards = Texts(size_t(BINDER_PAGES) * BINDER_POCKETS);
    int64_t play_usec = 0;
    /// Premium cards that the last run has earned, one of each floor's list. They wait here until
    /// the player has chosen, even if the game was closed meanwhile; then the list is empty.
    std::vector<Texts> card_offers;

private:
    static int count_in(const Counts& counts, const std::string& id)
    {
        const auto found = counts.find(id);
        return found == counts.end() ? 0 : found->second;
    }
    static int total(const Counts& counts);
    void keep_what_is_sound();
    std::set<int> keep_known_charms(); // their uids
};

} // namespace profile
