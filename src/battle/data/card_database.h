#pragma once

#include "battle/data/card_def.h"
#include "battle/data/character.h"
#include "battle/data/enemy_def.h"
#include "battle/data/relic_def.h"

#include <algorithm>
#include <unordered_map>

namespace battle {

/// Definitions by their id, in the order of their files. Looking one up by text is for loading,
/// saves and screens; rules hold pointers and numbers.
template <class Def> class Catalogue {
public:
    const Def* find(std::string_view id) const
    {
        const auto found = by_id_.find(std::string(id));
        return found == by_id_.end() ? nullptr : found->second.get();
    }
    const std::vector<const Def*>& all() const { return order_; }

    /// A later definition with the same id takes the place of the earlier one.
    const Def& add(std::shared_ptr<const Def> def)
    {
        std::shared_ptr<const Def>& place = by_id_[def->id];
        if (place)
            std::replace(order_.begin(), order_.end(), static_cast<const Def*>(place.get()),
                         def.get());
        else
            order_.push_back(def.get());
        place = std::move(def);
        return *place;
    }

private:
    std::unordered_map<std::string, std::shared_ptr<const Def>> by_id_;
    std::vector<const Def*> order_;
};

/// Cards, enemies, characters and relics.
class CardDatabase {
public:
    /// Every card as read, in file order.
    const std::vector<const CardDef*>& cards() const { return order_; }
    /// Null for NONE and SELF.
    const CardDef* card(CardId id) const
    {
        return size_t(id) < by_index_.size() ? by_index_[size_t(id)].get() : nullptr;
    }
    /// NONE for an unknown id.
    CardId find_card(std::string_view id) const;
    /// Null for an unknown id: saves may name cards that only other versions of the game have.
    const CardDef* known_card(std::string_view id) const { return card(find_card(id)); }
    /// Null for an unknown id, which is logged.
    const CardDef* get_card(std::string_view id) const;

    const Catalogue<EnemyDef>& enemies() const { return enemies_; }
    const Catalogue<Character>& characters() const { return characters_; }
    const Catalogue<RelicDef>& relics() const { return relics_; }

    /// The base stats of a character with the bonuses of a run and of the relics that act.
    PlayerStats make_stats(std::string_view character_id, const StatValues& bonus = {},
                           std::span<const RelicDef* const> relics = {}) const;

private:
    friend class BattleDataLoader;

    std::vector<std::shared_ptr<const CardDef>> by_index_;
    std::unordered_map<std::string, CardId> card_ids_;
    std::vector<const CardDef*> order_;
    Catalogue<EnemyDef> enemies_;
    Catalogue<Character> characters_;
    Catalogue<RelicDef> relics_;
};

} // namespace battle
