#pragma once

#include "battle/data/battle_data.h"
#include "charm/charm_defs.h"

namespace charm {

/// One charm (お守り) that the player owns: a rarity and a few effects, each at a level. In a run
/// it acts as a relic.
struct Charm {
    struct Effect {
        std::string id;
        int x = 1; // level
        bool operator==(const Effect&) const = default;
    };
    /// One effect as players read it.
    struct Line {
        std::string text;
        Kind kind = Kind::PLUS;
        bool idle = false; // a skill of another class
    };
    static constexpr int ANY_CLASS = -1; // nobody carries it yet: every skill counts

    int uid = 0; // unique in its profile
    std::string charm_name;
    Rarity rarity = Rarity::BRONZE; // COUNT: of no rarity that charms have
    std::vector<Effect> effects;    // the main one first
    bool favorite = false;          // never sold
    bool quality = false;           // made as a fine one

    Json to_json() const;
    static Charm from_json(const Json& record);
    bool operator==(const Charm&) const = default;

    int total_points(const CharmDefs& defs) const;
    int cost(const CharmDefs& defs) const { return defs.rarity(rarity).cost; }
    /// Its first skill, or null.
    const EffectDef* skill(const CharmDefs& defs) const;
    std::string skill_label(const CharmDefs& defs) const; // "専用:鍛冶屋"
    Grade grade(const CharmDefs& defs) const;
    std::string grade_text(const CharmDefs& defs) const;
    std::string display_name(const CharmDefs& defs) const;
    std::vector<Line> lines(const CharmDefs& defs, int class_id = ANY_CLASS) const;
    std::string text(const CharmDefs& defs, std::string_view separator = "\n") const;

    std::string relic_id() const;
    /// What it is in a run; null for one that does nothing for that class.
    std::shared_ptr<const battle::RelicDef>
    relic(const CharmDefs& defs, const battle::BattleData& data, int class_id = ANY_CLASS) const;
    std::vector<run::StartEffect> run_start_effects(const CharmDefs& defs,
                                                    int class_id = ANY_CLASS) const;

private:
    template <class Visit> void each_acting(const CharmDefs&, int class_id, Visit visit) const;
};

} // namespace charm
