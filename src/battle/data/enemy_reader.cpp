/*
 * Builds the EnemyDef of one enemy from its JSON record and fills in defaults for what the record
 * leaves out. read_enemy takes the plain fields itself and hands structured parts, such as spawns,
 * boss skills and the second phase, to an EnemyReader, which holds the data for lookups and the
 * prefix for warnings. Cards and keywords are looked up in that data, so it must be filled first.
 * Each boss skill is read twice, the second time on top of the first, for the state after a broken
 * bar. danger_letter works on the finished definition.
 */
#include "battle/data/battle_data.h"

#include "base/contains.h"
#include "base/log.h"
#include "battle/data/readers.h"
#include "battle/data/record_reading.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace battle {

namespace {

/// An elite with this much HP is marked as a strong one.
constexpr int ELITE_STRONG_HP = 20;
// Only these are shown as written; with any other text danger_letter works the letter out.
constexpr std::string_view DANGER_LETTERS[] = {"C", "B", "A", "S", "神"};

class EnemyReader {
public:
    EnemyReader(const BattleData& data, const std::string& id)
        : data_(data), where_("EnemyDef: " + id)
    {
    }

    // Returns NONE after the warning and leaves the rest to the caller: spawns and bonus cards
    // drop the entry, a summon keeps NONE.
    CardId card(const std::string& id) const
    {
        const CardId card = data_.cards.find_card(id);
        if (card == CardId::NONE)
            log_warning("%s: unknown card '%s'", where_, id);
        return card;
    }

    KeywordMap keywords(const Json& record, std::string_view key) const
    {
        const Json* const value = find(record, key);
        return value ? data_.keywords.parse(*value, where_) : KeywordMap();
    }

    /// Leaves out what could never be placed: it would count as remaining for ever.
    std::vector<SpawnRecord> spawns(const Json& list) const
    {
        std::vector<SpawnRecord> spawns;
        if (!list.is_array())
            return spawns;
        for (const Json& record : list) {
            SpawnRecord spawn;
            spawn.card = card(get_text(record, "card_id"));
            if (spawn.card == CardId::NONE)
                continue;
            spawn.announce_turn = get_int(record, "announce_turn", 1);
            // A written column is clamped to the board: with 5 columns, 7 becomes 4 and -3 becomes
            // 0. A result of -1 therefore means that none was written.
            if (find(record, "column"))
                spawn.column =
                    std::clamp(get_int(record, "column"), 0, data_.balance.board_columns - 1);
            else
                spawn.column = -1;
            spawn.front = get_text(record, "row") == "front";
            spawn.keywords = keywords(record, "keywords");
            spawns.push_back(spawn);
        }
        return spawns;
    }

    // An empty record gives a default summon, whose card NONE marks it as absent, without looking
    // up a card that nobody wrote. `from_bar` is the caller's default: 2 for the back row, 1 for
    // hits on the hero.
    RepeatedSummon repeated_summon(const Json& record, int from_bar) const
    {
        if (record.empty())
            return {};
        return {card(get_text(record, "card")), get_int(record, "count", 1),
                get_int(record, "from_bar", from_bar)};
    }

    /// What the record leaves out stays as in `skill`.
    BossSkill boss_skill(const Json& record, BossSkill skill = {}) const;
    BreakSkill break_skill(const Json& record) const;
    PhaseShift phase_shift(const Json& record) const;

private:
    Affliction affliction(const Json& record, Affliction affliction = {}) const;
    void read_afflictions(const Json& record, std::vector<Affliction>& list) const;

    const BattleData& data_;
    std::string where_;
};

Affliction EnemyReader::affliction(const Json& record, Affliction affliction) const
{
    const std::string name = get_text(record, "status");
    // These two names go to the keyword field, any other to the status. Without a name both keep
    // what was passed in.
    if (name == "vulnerable" || name == "weak")
        affliction.keyword = find_id<KeywordId>(name);
    else if (!name.empty())
        affliction.status = find_id<Status>(name);
    if (affliction.status == Status::UNKNOWN)
        log_warning("%s: unknown status '%s'", where_, name);
    affliction.count = get_int(record, "count", affliction.count);
    affliction.value = get_int(record, "value", affliction.value);
    return affliction;
}

// Works on its own copy of the skill passed in and uses its fields as defaults. Given the default
// skill it reads a fresh one; given a finished one it changes just what the record names.
BossSkill EnemyReader::boss_skill(const Json& record, BossSkill skill) const
{
    skill.id = get_text(record, "id", skill.id);
    skill.name = get_text(record, "name", skill.name);
    // A text passed in has already been through plain_text, so it is kept and not converted again.
    if (find(record, "text"))
        skill.text = plain_text(get_text(record, "text"), data_);
    // The name of the present kind is the default, so a broken form need not repeat it. After an
    // unknown kind the present one stays.
    if (const std::string kind = get_text(record, "kind", name_of(skill.kind));
        const std::optional<BossSkillKind> known = known_id<BossSkillKind>(kind))
        skill.kind = *known;
    else
        log_warning("%s: unknown boss skill '%s'", where_, kind);
    skill.every = std::max(1, get_int(record, "every", skill.every));
    // Looks the card up if one is written or none is set yet. A broken form that leaves it out
    // thus keeps the card of the normal skill, and other kinds do not warn about a card they have
    // no use for.
    if (skill.kind == BossSkillKind::SUMMON && (find(record, "card") || skill.card == CardId::NONE))
        skill.card = card(get_text(record, "card"));
    skill.count = get_int(record, "count", skill.count);
    skill.heal = get_int(record, "heal", skill.heal);
    // Any target but "empty" switches this off, so a broken form can also go back to random cells.
    if (find(record, "target"))
        skill.empty_cells = get_text(record, "target") == "empty";
    skill.cells = get_int(record, "cells", skill.cells);
    skill.value = get_int(record, "value", skill.value);
    skill.damage = get_int(record, "damage", skill.damage);
    if (skill.kind == BossSkillKind::AFFLICT)
        read_afflictions(record, skill.afflictions);
    skill.from_turn = get_int(record, "from_turn", skill.from_turn);
    skill.bgm = get_text(record, "bgm", skill.bgm);
    skill.threshold = get_int(record, "threshold", skill.threshold);
    return skill;
}

/// A record with a cycle names several; any other is one itself.
void EnemyReader::read_afflictions(const Json& record, std::vector<Affliction>& list) const
{
    const Json& cycle = get_list(record, "cycle");
    // Without a cycle, a list of at most one entry is rebuilt on top of that entry, so it does not
    // stay empty: a record with count 2 over one entry with count 1 leaves one with 2. Longer
    // lists stay untouched. A cycle replaces the list, and its entries start from the defaults.
    if (cycle.empty() && list.size() < 2)
        list = {affliction(record, list.empty() ? Affliction{} : list.front())};
    else if (!cycle.empty())
        list.clear();
    for (const Json& entry : cycle)
        list.push_back(affliction(entry));
}

BreakSkill EnemyReader::break_skill(const Json& record) const
{
    BreakSkill skill;
    skill.given = !record.empty();
    const std::string kind = get_text(record, "kind");
    skill.kind = find_id<BreakSkillKind>(kind);
    if (skill.kind == BreakSkillKind::UNKNOWN)
        log_warning("%s: unknown break skill '%s'", where_, kind);
    skill.name = get_text(record, "name");
    skill.text = plain_text(get_text(record, "text"), data_);
    // Only a summon needs a card; a lookup for other kinds would log a card as unknown that was
    // never asked for.
    if (skill.kind == BreakSkillKind::SUMMON)
        skill.card = card(get_text(record, "card"));
    skill.count = get_int(record, "count", 1);
    skill.value = get_int(record, "value", 1);
    return skill;
}

PhaseShift EnemyReader::phase_shift(const Json& record) const
{
    PhaseShift shift;
    shift.given = !record.empty();
    shift.after_turns = get_int(record, "after_turns");
    shift.on_clear = get_bool(record, "on_clear", true);
    shift.spawns = spawns(get_list(record, "spawns"));
    // Each wave is a list of its own, and its spawns keep -1 where no column is written. A wave
    // that is not an array is added as an empty one.
    for (const Json& wave : get_list(record, "random_waves"))
        shift.random_waves.push_back(spawns(wave));
    shift.name = get_text(record, "name");
    shift.bgm = get_text(record, "bgm");
    shift.image = get_text(record, "image");
    shift.speaker = get_text(record, "speaker");
    shift.lines = read_texts(record, "lines");
    return shift;
}

} // namespace

/// As written, else by its tier and strength.
std::string EnemyDef::danger_letter() const
{
    if (base::contains(DANGER_LETTERS, danger))
        return danger;
    if (reward_tier_text == "boss")
        return "S";
    if (reward_tier_text != "elite")
        return "C";
    // An elite with bars of 8 and 12 has 20 HP in all and gets "A". With 19 it gets "B", unless a
    // multiplier is above 1.0.
    return total_hp() >= ELITE_STRONG_HP || hp_mult > 1.0 || atk_mult > 1.0 ? "A" : "B";
}

std::shared_ptr<const EnemyDef> read_enemy(const Json& record, const BattleData& data)
{
    auto enemy = std::make_shared<EnemyDef>();
    enemy->id = get_text(record, "id");
    // The id has to be read before this, as the reader copies it into the prefix of its warnings.
    const EnemyReader reader(data, enemy->id);
    enemy->name = get_text(record, "name");
    enemy->image = get_text(record, "image", "assets/enemies/" + enemy->id + ".png");
    enemy->danger = get_text(record, "danger");
    enemy->advice = get_text(record, "advice");
    enemy->bgm = get_text(record, "bgm");
    enemy->reward_tier_text = get_text(record, "reward_tier", "normal");
    enemy->reward_tier = find_id<RewardTier>(enemy->reward_tier_text);

    // Each bar has at least 1 HP. `hp` counts only when no bars are listed, and without either
    // there is one bar of 1, so hp_bars is never empty.
    for (const Json& bar : get_list(record, "hp_bars"))
        enemy->hp_bars.push_back(std::max(1, as_int(bar)));
    if (enemy->hp_bars.empty())
        enemy->hp_bars.push_back(std::max(1, get_int(record, "hp", 1)));
    enemy->hero_hp_fixed = get_bool(record, "hero_hp_fixed");
    enemy->hero_keywords = reader.keywords(record, "hero_keywords");
    enemy->hero_unbeatable = get_bool(record, "hero_unbeatable");
    enemy->hero_status_immune = get_bool(record, "hero_status_immune");
    enemy->hero_invulnerable = get_bool(record, "hero_invulnerable");

    enemy->atk_mult = get_real(record, "atk_mult", 1.0);
    enemy->hp_mult = get_real(record, "hp_mult", 1.0);
    enemy->unit_keywords = reader.keywords(record, "unit_keywords");
    enemy->spawns = reader.spawns(get_list(record, "spawns"));
    // The schedule needs a real column, so the -1 of an omitted one becomes 0.
    for (SpawnRecord& spawn : enemy->spawns)
        spawn.column = std::max(0, spawn.column);
    enemy->swarm = get_bool(record, "swarm");
    enemy->fixed_columns = get_bool(record, "fixed_columns");
    enemy->spawn_copies = get_bool(record, "spawn_copies");
    enemy->copy_mark_weights = read_rarity_weights(get_object(record, "copy_mark_weights"));

    enemy->duplicate_from_bar = get_int(record, "duplicate_from_bar");
    enemy->standby_summon = reader.repeated_summon(get_object(record, "standby_summon"), 2);
    enemy->damage_summon = reader.repeated_summon(get_object(record, "damage_summon"), 1);
    // 0 stands for never, so a mirror_summon that is written is raised to at least 1. Without
    // from_bar it starts at 2.
    if (const Json& mirror = get_object(record, "mirror_summon"); !mirror.empty())
        enemy->mirror_from_bar = std::max(1, get_int(mirror, "from_bar", 2));

    enemy->smart_ai = get_text(record, "ai") == "smart";
    // A written 0 means no money, while a missing key keeps NOT_GIVEN and so the usual money.
    if (find(record, "drop_money"))
        enemy->drop_money = std::max(0, get_int(record, "drop_money"));
    for (const std::string& id : read_texts(record, "player_bonus_cards"))
        if (const CardId card = reader.card(id); card != CardId::NONE)
            enemy->player_bonus_cards.push_back(card);

    for (const Json& skill : get_list(record, "boss_skills")) {
        enemy->boss_skills.push_back(reader.boss_skill(skill));
        // The skill just pushed is the base of its broken form, and without a `broken` record the
        // two are alike. Both lists stay equally long, with a skill and its broken form at the
        // same index.
        enemy->broken_boss_skills.push_back(
            reader.boss_skill(get_object(skill, "broken"), enemy->boss_skills.back()));
    }
    enemy->break_skill = reader.break_skill(get_object(record, "break_skill"));
    enemy->break_stun = get_bool(record, "break_stun");
    enemy->phase_shift = reader.phase_shift(get_object(record, "phase_shift"));
    for (const Json& buff : get_list(record, "extra_buffs"))
        enemy->extra_buffs.push_back(read_enemy_buff(buff, data));

    // One key is read in two ways: as a yes or no, and as an object with turn_add and
    // after_clear_add.
    enemy->game_enders = get_bool(record, "game_ender", true);
    enemy->ender_turn_add = get_int(get_object(record, "game_ender"), "turn_add");
    enemy->ender_after_clear_add = get_int(get_object(record, "game_ender"), "after_clear_add");
    return enemy;
}

} // namespace battle
