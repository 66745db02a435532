#pragma once

#include "charm/charm.h"

namespace charm {

/// Makes random charms. Each has points to spend, and spends them to the last one: a main effect,
/// which may cost too much and is then paid back by demerits, and small ones for the rest.
class CharmGenerator {
public:
    explicit CharmGenerator(const CharmDefs& defs) : defs_(defs) {}

    /// The same seed always gives the same charm.
    Charm generate(Rarity rarity, Random& random, int uid = 0);

    static std::string make_name(const CharmDefs& defs, Rarity rarity,
                                 const std::vector<Charm::Effect>& effects);

    int last_budget = 0;
    int fallback_count = 0; // charms that no points could buy, made as the plainest one

private:
    struct Choice {
        const EffectDef* effect = nullptr;
        int x = 1;
        double weight = 0.0;
        int points() const { return effect->points_at(x); }
    };
    struct Demerits {
        Choice first, second; // the second may be none
        double weight = 0.0;
    };
    struct Attempt {
        std::vector<Charm::Effect> effects;
        std::vector<const EffectDef*> taken;
        int rest = 0; // of the budget

        void add(const Choice& choice);
        bool blocks(const EffectDef& effect) const;
    };

    const EffectDef* roll_skill(Rarity rarity, bool quality, Random& random) const;
    const EffectDef* roll_skill_of(Kind kind, Rarity rarity, Random& random) const;
    bool attempt(Attempt& charm, Rarity rarity, bool quality, const EffectDef* skill,
                 Random& random) const;
    std::vector<Choice> main_effects(Rarity rarity, bool quality, int budget, int cap) const;
    std::vector<Demerits> demerits(Rarity rarity, int excess, const Attempt& charm, int room) const;
    int demerit_room(Rarity rarity) const;

    const CharmDefs& defs_;
};

} // namespace charm
