/*
 * Draws a whole enemy record by chance, with up to three contracts, and passes them through the
 * game's own readers into a battle setup. The constructor sorts the usable unit cards into those
 * of the enemy class and the rest; the smaller builders draw from these lists and from the
 * keywords. Their records nest: an enemy holds spawns and perhaps skills, buffs, summons and a
 * phase shift. One seeded generator serves them all, so a draw that is added or moved changes what
 * a seed brings.
 */
#include "players/wild_enemies.h"

#include "base/random_picks.h"

#include <nlohmann/json.hpp>

namespace players {

using namespace battle;

namespace {

/// Enemies that nobody would make, each with some of all that a record may ask for, and hardships
/// of all kinds on top.
class WildEnemies {
public:
    WildEnemies(const BattleData& data, uint64_t seed) : data_(data), random_(seed)
    {
        // Spells and retired cards stay out, since card() names what is to be spawned or summoned.
        // Both lists must end up with something in them, as card() draws from either.
        for (const CardDef* card : data.cards.cards())
            if (card->type != CardType::SPELL && !card->retired)
                (card->class_id == ENEMY_CLASS ? monsters_ : others_).push_back(card->id);
    }

    void add_to(BattleSetup& setup)
    {
        // The enemy has to come first, for the buffs are taken from it. They replace those of the
        // setup, while contracts join the ones already there.
        setup.enemy = read_enemy(enemy(), data_);
        setup.enemy_buffs = setup.enemy->extra_buffs;
        for (int i = random_.range(0, 3); i > 0; --i)
            setup.contracts.push_back(read_contract(contract(), data_));
    }

private:
    // Starts at 2 to pass over the two values for none and unknown, and needs COUNT to stand last
    // in the enum.
    template <class Id> std::string any()
    {
        return std::string(name_of(Id(random_.range(2, int(Id::COUNT) - 1))));
    }
    std::string card()
    {
        const std::vector<std::string>& cards = random_.chance(80) ? monsters_ : others_;
        return base::one_of(cards, random_);
    }
    // One that is drawn twice takes the later number, so there may be fewer than were drawn. With
    // no draw at all the result is an empty object and not null.
    Json keywords(int most = 2)
    {
        Json map = Json::object();
        const std::vector<KeywordDef>& all = data_.keywords.all();
        for (int i = random_.range(0, most); i > 0; --i)
            map[base::one_of(all, random_).id] = random_.range(1, 3);
        return map;
    }
    Json weights() { return {{"bronze", 50}, {"silver", 30}, {"gold", 20}, {"legend", 5}}; }

    // Gives at least one spawn. They are drawn apart from each other, so two may ask for the same
    // column on the same turn. Column, row and keywords may be missing from a record.
    Json spawns(int most)
    {
        Json list = Json::array();
        for (int i = random_.range(1, most); i > 0; --i) {
            Json spawn{{"card_id", card()}, {"announce_turn", random_.range(1, 5)}};
            if (random_.chance(80))
                spawn["column"] = random_.range(0, 4);
            if (random_.chance(20))
                spawn["row"] = "front";
            if (random_.chance(30))
                spawn["keywords"] = keywords();
            list.push_back(spawn);
        }
        return list;
    }
    Json summon()
    {
        return {
            {"card", card()}, {"count", random_.range(1, 3)}, {"from_bar", random_.range(1, 3)}};
    }

    // Serves boss skills and break skills alike, with the same fields whatever the kind: a kind
    // that reads another field needs it added here. The kind is id and name as well, so two skills
    // of one kind in an enemy share their id.
    Json skill(const std::string& kind)
    {
        const auto ill = [&] {
            const char* const names[] = {"poison", "freeze", "stun", "vulnerable", "weak"};
            return std::string(names[random_.range(0, 4)]);
        };
        Json record{{"id", kind},
                    {"name", kind},
                    {"kind", kind},
                    {"every", random_.range(1, 4)},
                    {"card", card()},
                    {"count", random_.range(1, 5)},
                    {"heal", random_.range(0, 9)},
                    {"cells", random_.range(1, 5)},
                    {"value", random_.range(1, 4)},
                    {"damage", random_.range(1, 9)},
                    {"status", ill()},
                    {"from_turn", random_.range(2, 8)},
                    {"threshold", random_.range(1, 9)}};
        if (random_.chance(30))
            record["target"] = "empty";
        // Two entries, one with a count and one without, so that both forms are tried.
        if (random_.chance(30))
            record["cycle"] = {{{"status", ill()}, {"count", 2}}, {{"status", ill()}}};
        return record;
    }

    // `random_waves` is a list of spawn lists. Its first push_back() makes the array, so without a
    // wave the key is missing.
    Json phase_shift()
    {
        Json shift{{"after_turns", random_.range(0, 5)},
                   {"on_clear", random_.chance(70)},
                   {"spawns", spawns(4)}};
        for (int i = random_.range(0, 2); i > 0; --i)
            shift["random_waves"].push_back(spawns(3));
        return shift;
    }

    // One set of params for whichever kind is drawn. Several of them, such as percent and turns,
    // may be 0.
    Json buff()
    {
        const std::string kind = any<EnemyBuffKind>();
        Json params{{"atk", random_.range(0, 3)},    {"hp", random_.range(1, 5)},
                    {"reduce", random_.range(0, 2)}, {"percent", random_.range(0, 100)},
                    {"regen", random_.range(0, 3)},  {"turns", random_.range(0, 4)},
                    {"turn", random_.range(1, 5)},   {"keywords", keywords(3)},
                    {"count", random_.range(1, 4)},  {"card", card()},
                    {"damage", random_.range(1, 7)}, {"type", any<CalamityType>()},
                    {"poison", random_.range(1, 3)}, {"warn_turns", random_.range(1, 3)}};
        return {{"id", kind}, {"kind", kind}, {"level", random_.range(1, 5)}, {"params", params}};
    }

    // As in buff(), the params do not depend on the kind. Zeros may come up here too: rate is 0,
    // .5, 1 or 1.5.
    Json contract()
    {
        const std::string kind = any<ContractKind>();
        const std::vector<KeywordDef>& all = data_.keywords.all();
        const Json params{{"atk", random_.range(0, 3)},
                          {"hp", random_.range(0, 5)},
                          {"keyword", base::one_of(all, random_).id},
                          {"value", random_.range(1, 3)},
                          {"count", random_.range(1, 4)},
                          {"per_floor", random_.range(0, 2)},
                          {"rarity_weights", weights()},
                          {"rate", .5 * random_.range(0, 3)},
                          {"ap", random_.range(0, 2)},
                          {"draw", random_.range(0, 2)},
                          {"level", "smart"},
                          {"damage", random_.range(0, 3)},
                          {"card", card()}};
        return {{"id", kind}, {"kind", kind}, {"params", params}};
    }

    // The first block is in each record, with multipliers from .5 to 2 in steps of a half. What
    // follows is rolled piece by piece, so rules may meet in one enemy that no one would put
    // together. Numbers of bars are drawn without regard to `hp_bars`: an enemy with a single bar
    // may well get a `from_bar` of 3.
    Json enemy()
    {
        Json record{{"id", "wild"},
                    {"name", "wild"},
                    {"reward_tier", any<RewardTier>()},
                    {"hero_keywords", keywords(1)},
                    {"unit_keywords", keywords(1)},
                    {"atk_mult", random_.range(1, 4) * .5},
                    {"hp_mult", random_.range(1, 4) * .5},
                    {"spawns", spawns(8)},
                    {"copy_mark_weights", weights()}};
        // One to four bars of 5 to 25 each, so between 5 and 100 HP before the multiplier.
        for (int i = random_.range(1, 4); i > 0; --i)
            record["hp_bars"].push_back(random_.range(5, 25));
        // A flag that is not drawn is left out of the record instead of being set to false.
        for (const char* flag : {"hero_unbeatable", "hero_status_immune", "hero_invulnerable",
                                 "swarm", "fixed_columns", "spawn_copies", "break_stun"})
            if (random_.chance(15))
                record[flag] = true;
        if (random_.chance(50))
            record["ai"] = "smart";
        if (random_.chance(20))
            record["duplicate_from_bar"] = random_.range(1, 3);
        if (random_.chance(25))
            record["standby_summon"] = summon();
        if (random_.chance(25))
            record["damage_summon"] = summon();
        if (random_.chance(25))
            record["mirror_summon"] = {{"from_bar", random_.range(1, 3)}};
        if (random_.chance(30))
            record["phase_shift"] = phase_shift();
        // Takes one of the first ten cards outside the enemy class, so the data must have at least
        // ten of them.
        if (random_.chance(30))
            record["player_bonus_cards"] = {others_[size_t(random_.range(0, 9))]};
        // The same kind may come up more than once. `broken` holds an `every` and a `count` of its
        // own beside those of the skill.
        for (int i = random_.range(0, 3); i > 0; --i) {
            Json added = skill(any<BossSkillKind>());
            if (random_.chance(50))
                added["broken"] = {{"every", 1}, {"count", 3}};
            record["boss_skills"].push_back(added);
        }
        if (random_.chance(50))
            record["break_skill"] = skill(any<BreakSkillKind>());
        // Once the record is read, add_to() hands these to the setup as its enemy buffs.
        for (int i = random_.range(0, 3); i > 0; --i)
            record["extra_buffs"].push_back(buff());
        if (random_.chance(30))
            record["game_ender"] = {{"turn_add", random_.range(-8, 0)},
                                    {"after_clear_add", random_.range(-2, 2)}};
        return record;
    }

    const BattleData& data_;
    base::Random random_;
    std::vector<std::string> monsters_, others_;
};

} // namespace

// Starts a new generator on each call, so the same seed on the same data gives the same enemy and
// contracts.
void add_wild_enemy(BattleSetup& setup, const BattleData& data, uint64_t seed)
{
    WildEnemies(data, seed).add_to(setup);
}

} // namespace players
