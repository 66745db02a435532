#pragma once

#include "base/json.h"
#include "base/random.h"
#include "battle/data/card_def.h"
#include "battle/data/rarity.h"

#include <array>

namespace battle {

struct KeywordDef {
    KeywordId keyword = KeywordId::NONE;
    std::string id;
    std::string name; // empty: shown as its id, and no mark in a text names it
    bool has_value = false;
    bool random = true;
    bool debuff = false;
    bool battle_count = false;
    ValueKey count_key = ValueKey::NONE; // of a battle count
    Rarity rarity = Rarity::BRONZE;
    bool for_ally = true;
    bool for_enemy = true;
    KindMask kinds = 0; // bits of CardKind
    ColorCode color = 0xffd966;
    std::string text; // with {X} for the value
    std::string detail;
    std::string mark; // the short label in its icon
};

struct StatusDef {
    bool defined = false;
    std::string name;
    bool stack = false; // has a level that adds up
    ColorCode color = 0xffffff;
    std::string text;
    std::string icon;
    int thaw_chance = 30; // of "freeze", percent
};

/// A keyword written in a text as 《name》 or 《name3》. Positions count characters.
struct KeywordLink {
    KeywordId keyword = KeywordId::NONE;
    int value = 1; // 0 for a valued keyword without its number
    int at = 0;    // of the opening bracket
    int length = 0;
    std::string label; // between the brackets
};

/// The catalogue of keywords and statuses: how they add up, who may carry them, how they are drawn
/// and shown. What a keyword does stands in the rules it belongs to.
class Keywords {
public:
    Keywords();
    Keywords(const Keywords&) = delete; // it points into itself
    Keywords& operator=(const Keywords&) = delete;
    void read(const Json& file);

    const std::vector<KeywordDef>& all() const { return defs_; } // in display order
    /// Null for a keyword that the data does not define.
    const KeywordDef* get_def(KeywordId keyword) const;
    /// UNKNOWN for a name that has neither a rule nor a definition.
    KeywordId find(std::string_view id) const;
    std::string_view id_of(KeywordId keyword) const;
    const StatusDef& status_def(Status status) const { return statuses_[size_t(status)]; }
    const RarityWeights& random_weights() const { return random_weights_; }

    bool has_value(KeywordId keyword) const { return valued_[size_t(keyword)]; }
    bool is_debuff(KeywordId keyword) const { return debuff_[size_t(keyword)]; }

    /// A keyword without a value is set to 1; a valued one grows by at least 1.
    void add_to(KeywordMap& map, KeywordId keyword, int value = 1) const;
    void merge(KeywordMap& map, const KeywordMap& other) const;
    /// Reads {"barrier": 2} and ["slow", {"id": "barrier", "value": 2}]. `where` names the record
    /// in the log line about an unknown keyword.
    KeywordMap parse(const Json& value, std::string_view where) const;

    bool can_apply(KeywordId keyword, Side side, CardKind kind) const;
    /// Draws a keyword for a carrier. NONE when none fits. Empty weights take the usual ones.
    KeywordId roll(Side side, CardKind kind, Random& random, const KeywordMap& owned = {},
                   const RarityWeights& weights = {}) const;

    // Texts.
    std::string display_name(KeywordId keyword, int value = 1) const;
    std::string text(KeywordId keyword, int value = 1) const;
    std::string status_label(Status status, int value) const;
    std::vector<KeywordMap::Entry> sorted(const KeywordMap& map) const; // in display order
    std::string line(const KeywordMap& map) const;
    std::vector<std::string> explained(const KeywordMap& map) const; // a line for each

    std::vector<KeywordLink> find_in_text(std::string_view source) const;
    std::string strip_marks(std::string_view source) const;
    KeywordMap in_text(std::string_view source) const;
    /// Keywords that the card's texts speak of and `known` does not hold.
    KeywordMap mentioned_by(const CardDef& card, const KeywordMap& known = {}) const;

    /// Effects that carriers have by their keywords, in the order in which a unit lists them. The
    /// keyword's number takes the place that `keyword_number` names.
    const EffectList& implied_effects() const { return implied_; }
    /// The effect by which a rule makes a keyword act, implied or not; null where there is none.
    const Effect* effect_of(KeywordId keyword) const { return effects_[size_t(keyword)]; }
    /// Draws as many cards as its entry's number says; each played weapon may bring one.
    const Effect& weapon_draw() const { return weapon_draw_; }

private:
    void build_effects();

    std::vector<KeywordDef> defs_;
    std::vector<std::string> ids_; // by number
    std::array<int, MAX_KEYWORDS> def_index_;
    std::array<bool, MAX_KEYWORDS> valued_{};
    std::array<bool, MAX_KEYWORDS> debuff_{};
    std::array<StatusDef, size_t(Status::COUNT)> statuses_;
    RarityWeights random_weights_;
    EffectList implied_;
    EffectList of_rules_;
    Effect weapon_draw_;
    std::array<const Effect*, MAX_KEYWORDS> effects_{};
};

} // namespace battle
