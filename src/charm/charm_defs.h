#pragma once

#include "base/random.h"
#include "battle/data/rarity.h"
#include "run/data/start_effect.h"

#include <algorithm>
#include <array>
#include <map>
#include <memory>
#include <string>
#include <vector>

namespace charm {

using battle::Rarity;

/// Charms go from bronze to legend.
inline constexpr int RARITY_COUNT = int(Rarity::LEGEND) + 1;

enum class Kind : uint8_t { NONE, PLUS, MINUS, CLASS_SKILL, GENERIC_SKILL };

/// What a charm may do: a record of charms.json with its row in the table of points.
struct EffectDef {
    std::string id;
    std::string name; // of a charm with this skill
    std::string noun; // of a charm whose strongest effect this is
    std::string text; // {x}: the level, {v}: the value shown
    std::string group;
    int display_base = 0;
    int display_per_x = 1;
    int class_id = 0;
    std::vector<std::shared_ptr<const battle::RelicDef>> relics; // what it does in a run, by level
    std::vector<run::StartEffect> run_start;                     // once, at level 1

    Kind kind = Kind::NONE; // without a row no charm gets it
    Rarity min_rarity = Rarity::BRONZE;
    double weight = 0.0;
    std::array<double, RARITY_COUNT> quality_weights{}; // as the main effect of fine charms
    std::vector<double> x_weights;                      // of the levels; empty: all alike
    std::vector<int> points; // of level 1, 2 …; demerits have less than 0

    bool is_skill() const { return kind == Kind::CLASS_SKILL || kind == Kind::GENERIC_SKILL; }
    bool can_appear(Rarity rarity) const { return kind != Kind::NONE && rarity >= min_rarity; }
    int max_x() const { return int(points.size()); }
    int points_at(int x) const { return x >= 1 && x <= max_x() ? points[size_t(x) - 1] : 0; }
    double x_weight(int x) const;
    std::string text_at(int x) const;
    /// The nearest level that there is. Charms of older versions and damaged saves ask for any.
    int sound_level(int x) const;
};

enum class Grade : uint8_t { LOW, MID, HIGH };

/// What a rarity may spend on its effects. Fine charms have rules of their own.
struct RarityDef {
    int budget_min = 1, budget_max = 1;
    double weight_min = 1.0, weight_max = 1.0; // from the lowest to the highest budget
    double quality_rate = 0.0;                 // chance of a fine charm
    int quality_min = 1, quality_max = 1;      // its budget
    int min_effects = 1, max_effects = 3, max_demerits = 1;
    double generic_skill_rate = 0.0;
    int cost = 1;
    int mid_min = 2; // points of the middle grade
    std::array<std::string, 3> grade_names;
    std::string charm_title;

    struct Rates {
        double main_ratio = 0.0;     // least share of the main effect
        double overshoot_rate = 0.0; // chance that it may cost more than the budget …
        int overshoot_cap = 0;       // … by so much, paid back by demerits
        double class_skill_rate = 0.0;
    };
    Rates plain, fine;

    const Rates& rates(bool quality) const { return quality ? fine : plain; }
    double budget_weight(int budget) const;
    int roll_budget(Random& random, bool quality = false) const;
    Grade grade_of(int points, bool quality) const;
    std::string grade_name(Grade grade) const;
};

/// All that is known about charms. Loaded once, and anew after a change of language.
class CharmDefs {
public:
    using Row = std::map<std::string, std::string>; // by the words of the head line

    /// Problems are logged; what is sound is there.
    static std::shared_ptr<const CharmDefs>
    load(const battle::BattleData& data, const std::string& config_path = "data/charms.json",
         const std::string& rarity_path = "data/charm_rarity.csv",
         const std::string& points_path = "data/charm_points.csv");
    static std::vector<Row> read_csv(const std::string& path);
    /// "5/3/1". Spreadsheets turn some into dates: "2-Jan" was 1/2 once.
    /// Parts that are no numbers count 0; `unread` gets them.
    static std::vector<double> parse_weights(std::string_view cell,
                                             std::vector<std::string>* unread = nullptr);

    const EffectDef* find(std::string_view id) const;
    /// Records from elsewhere may name any.
    const RarityDef& rarity(Rarity rarity) const
    {
        return rarities[size_t(std::min(rarity, Rarity::LEGEND))];
    }
    std::string class_name_of(int class_id) const;
    int hard_cap() const { return max_owned + overflow_allowance; }

    int slots = 3;
    int max_owned = 1000;        // with more of them no run begins
    int overflow_allowance = 10; // what a run may bring beyond that
    std::array<std::string, RARITY_COUNT> prefix;
    battle::ColorCode skill_color = 0xffb02e;
    battle::ColorCode demerit_color = 0xe8908c;
    std::map<int, std::string> class_names;
    std::vector<EffectDef> effects; // in file order, which chance walks along
    std::array<RarityDef, RARITY_COUNT> rarities;
    std::vector<std::string> problems;

private:
    void read_rarities(const std::string& path);
    void read_points(const std::string& path);
    void read_deeds(const Json& record, const battle::BattleData& data);
};

} // namespace charm
