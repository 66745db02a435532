#pragma once

#include "battle/data/card_def.h"
#include "battle/data/keywords.h"
#include "battle/data/mark.h"

namespace battle {

/// What a mark changes. Any other word in the data changes nothing.
enum class MarkStat : uint8_t { NONE, ATK, HP, COST, RARITY_UP };

/// Marks (印) are small changes carried by one copy of a card. The data calls them abilities.
struct MarkDef {
    struct Part {
        MarkStat stat = MarkStat::NONE;
        bool has_value = false; // without one, a stat takes the mark's own
        int value = 1;
        KeywordId keyword = KeywordId::NONE;
    };

    MarkId mark = MarkId::NONE;
    std::string id;
    std::string group;
    int group_index = -1; // equal for the marks of one group
    std::string name;
    std::string weapon_name;
    std::string text;
    std::string text_source;
    std::string icon;
    Rarity rarity = Rarity::BRONZE;
    KindMask applies = 0; // bits of CardKind
    bool hidden = false;  // records an upgrade; never offered, never listed
    bool curse = false;
    bool event_only = false;
    bool needs_trigger = false;

    int value = 1;                 // the usual amount
    bool value_is_keyword = false; // the amount is that of the keyword, the stat's is fixed
    MarkStat stat = MarkStat::NONE;
    bool has_stat_value = false;
    int stat_value = 1;
    KeywordId keyword = KeywordId::NONE;
    int keyword_value = 1;
    bool numeric = false; // marks of its group add up
    std::vector<Part> parts;

    double card_weight = 1.0; // when rolled for one card
    double pack_weight = 1.0; // when offered for the whole deck
};

/// Marks for cards from packs and the shop.
struct PackCardMarks {
    KindMask kinds = 0;
    double chance = 0.0;
    double chance_floor_step = 0.0;
    double chance_luck_step = 0.0;
    std::vector<int> guaranteed_by_floor;
    RarityWeights rarity_weights;
};

/// The catalogue of marks and the arithmetic over the marks of one card.
class AbilityDefs {
public:
    explicit AbilityDefs(const Keywords& keywords);
    void read(const Json& file);

    int max_per_card() const { return max_per_card_; }
    int max_curses_per_card() const { return max_curses_per_card_; }
    int fused_hp_cost() const { return fused_hp_cost_; }
    const PackCardMarks& pack_card() const { return pack_card_; }

    /// Those of the data, in its order. The hidden ones follow in the numbers, not in this list.
    std::span<const MarkDef> all_defs() const { return {defs_.data(), size_t(visible_count_)}; }
    const MarkDef& get_def(MarkId mark) const
    {
        return size_t(mark) < defs_.size() ? defs_[size_t(mark)] : unknown_;
    }
    MarkId find(std::string_view id) const; // old ids, too; NONE for an unknown one

    // Saved form: "chest_hp@3".
    Mark parse(std::string_view text) const; // id NONE for an unknown mark
    std::string text_of(const Mark& mark) const;
    MarkList parse_list(const Json& texts) const;
    Mark usual(MarkId mark) const { return {mark, get_def(mark).value}; }

    // Upgrades recorded as hidden marks.
    void add_hidden(MarkList& marks, MarkId mark, int amount) const;
    MarkList visible(const MarkList& marks) const;
    int hidden_total(const MarkList& marks, MarkStat stat) const;
    std::string hidden_text(const MarkList& marks) const;

    // Sums.
    int total(const MarkList& marks, MarkStat stat) const;
    int atk_with(int atk, const MarkList& marks) const;
    int hp_with(int hp, const MarkList& marks) const;
    Rarity rarity_with(Rarity rarity, const MarkList& marks) const;
    static Rarity step_rarity(Rarity rarity, int steps);
    KeywordMap keywords_of(const MarkList& marks) const;
    /// The card's own keywords, those of its marks and further ones, added up.
    KeywordMap of_card(const CardDef& card, const MarkList& marks = {},
                       const KeywordMap& extra = {}) const;
    MarkList merge(const MarkList& first, const MarkList& second) const;

    // Rules of play.
    bool is_fused(const MarkList& marks) const;
    bool is_replay(const MarkList& marks) const;
    bool is_one_shot(const MarkList& marks) const;
    /// Whether a mark that plays a card twice runs this effect again.
    static bool replays(const Effect& effect);
    /// Halves what the card costs now; id NONE where there is nothing to halve.
    Mark one_shot_mark(const CardDef* card, const MarkList& marks) const;

    // What a card may still take.
    int count_kind(const MarkList& marks, bool curse) const;
    /// In the catalogue's order. A limit of 0 or more replaces the usual one, but not that of
    /// curses.
    std::vector<MarkId> candidates(const CardDef* card, const MarkList& owned, bool curse = false,
                                   bool with_event_only = false, int limit = -1) const;
    bool can_attach(const CardDef* card, const MarkList& owned, MarkId mark, int limit = -1) const;
    bool can_curse(const CardDef* card, const MarkList& owned) const;

    // Texts. A weapon may have its own name for a mark.
    std::string display_name(const Mark& mark, const CardDef* card = nullptr) const;
    std::string text(const Mark& mark) const;
    std::string text_source(const Mark& mark) const; // with its links to keywords
    std::string names_text(const MarkList& marks, const CardDef* card = nullptr) const;
    std::string icon_char(MarkId mark) const;

    /// The marks that record upgrades.
    struct Hidden {
        MarkId chest_hp, chest_atk, chest_cost, up_atk, up_hp, up_cost, rarity_up, fused, one_shot;
    };
    const Hidden& hidden() const { return hidden_; }

private:
    MarkDef read_mark(const Json& record) const;
    MarkId add(MarkDef def);
    int group_index(const std::string& group);
    bool has_group(const MarkList& marks, int group) const;
    /// Whether the card takes no further mark of that sort, whichever it is.
    bool is_full(const CardDef* card, const MarkList& owned, bool curse, int limit) const;
    bool fits(const CardDef& card, const MarkList& owned, const MarkDef& def) const;
    std::string renumbered(const std::string& text, const Mark& mark) const;

    const Keywords& keywords_;
    std::vector<MarkDef> defs_;
    MarkDef unknown_;
    int visible_count_ = 0;
    std::vector<std::string> groups_;
    Hidden hidden_{};
    int max_per_card_ = 3;
    int max_curses_per_card_ = 2;
    int fused_hp_cost_ = 1;
    PackCardMarks pack_card_;
};

} // namespace battle
