/*
 * Lists the enemies of a run by floor and puts their strength and abilities into words. `floors`
 * builds the sections from the map's pools, bosses and gods; each entry points to an enemy and
 * holds the scales at the first and last step where it may stand. `unit_stats` and `hero_hp` turn
 * these scales into numbers, and `span` joins the two ends. `summary` gives the short form with
 * `special_names`, `detail_text` the full page with `special_lines` and `unit_line`.
 */
#include "run/map/enemy_codex.h"

#include "base/color_code.h"
#include "base/contains.h"
#include "base/format.h"
#include "base/number.h"
#include "base/text.h"
#include "battle/data/rarity.h"
#include "i18n/i18n.h"
#include "run/map/god_floor.h"

#include <algorithm>
#include <set>

namespace run {
namespace {

using battle::CardId;
using battle::EnemyDef;

struct KindLook {
    const char* name;
    battle::ColorCode color;
};
// Indexed by the number of a `Kind`, so the rows must keep the order of that enum. The names are
// translated only when `kind_name` asks for them.
constexpr KindLook KINDS[] = {{"戦闘", 0x8cbff2},
                              {"中ボス", 0xf2a640},
                              {"ボス", 0xf25959},
                              {"神", 0xd966ff},
                              {"地図に出ない", 0x9999a6}};

// Maps the tier id of an enemy to the name shown; `detail_text` shows an id that is not listed as
// it stands.
constexpr std::pair<std::string_view, const char*> TIERS[] = {
    {"normal", "雑魚"}, {"elite", "中ボス"}, {"boss", "ボス"}};

// Both ends are included.
struct Rows {
    int first, last;
};

// The type of the step decides where to look: the first step and the one before the boss have
// fixed lists, all others an offer table.
bool can_be_met(const MapConfig& map, int floor, int row, NodeKind kind)
{
    const std::string type = map.step_type(floor, row, map.steps);
    if (type == MapConfig::STEP_FIRST)
        return base::contains(map.first_step, kind);
    if (type == MapConfig::STEP_PRE_BOSS)
        return base::contains(map.pre_boss, kind);
    const auto offers = [&](const std::string& table) {
        const std::vector<OfferRow>& rows = map.table(table);
        // A type without a table counts as a battle and nothing else.
        return rows.empty() ? kind == NodeKind::BATTLE
                            : std::any_of(rows.begin(), rows.end(), [&](const OfferRow& offer) {
                                  return offer.kind == kind;
                              });
    };
    // An enemy step can also draw from the rush table, but only in rows where a rush has a chance.
    return offers(type) || (type == MapConfig::STEP_ENEMY && map.rush_chance(row) > 0 &&
                            offers(MapConfig::STEP_ENEMY_RUSH));
}

/// From the first to the last step of a floor that may offer the kind.
Rows rows_of(const MapConfig& map, int floor, NodeKind kind)
{
    // The row `steps` belongs to the boss, so the search covers 1 to steps - 1. With 10 steps and
    // elites in rows 4 to 8, the ends close in from 1 and 9 to 4 and 8. A kind that no row offers
    // ends with both on the last row, since the loops stop when they meet.
    Rows rows{1, std::max(1, map.steps - 1)};
    while (rows.first < rows.last && !can_be_met(map, floor, rows.first, kind))
        ++rows.first;
    while (rows.last > rows.first && !can_be_met(map, floor, rows.last, kind))
        --rows.last;
    return rows;
}

// Works out the scales at both ends now, so the entry needs neither map nor rows later. It does
// keep a pointer to the enemy, whose definition must outlive it.
EnemyCodex::Entry make_entry(const MapConfig& map, const EnemyDef& enemy, NodeKind kind,
                             int map_index, Rows rows, double chance)
{
    return {.enemy = &enemy,
            .kind = EnemyCodex::kind_at(kind),
            .map_index = map_index,
            .chance = chance,
            .first = map.scale(map_index, rows.first, kind),
            .last = map.scale(map_index, rows.last, kind),
            .unit_hp_first = map.unit_hp_scale(map_index, rows.first, kind, false),
            .unit_hp_last = map.unit_hp_scale(map_index, rows.last, kind, false)};
}

// A single bar is plain HP and is not told as a break gauge.
bool has_bars(const EnemyDef& enemy)
{
    return enemy.hp_bars.size() > 1;
}

/// The chance in percent where it says anything, else 0.
int shown_chance(const EnemyCodex::Entry& entry)
{
    // A chance of 0.25 gives 25. A certain enemy gives 0, and so does one below half a percent,
    // and callers then leave the line out.
    return entry.chance > 0.0 && entry.chance < 1.0 ? round_to_int(entry.chance * 100.0) : 0;
}

std::string hero_hp_span(const EnemyCodex::Entry& entry)
{
    // A muster brings its own HP, which replaces the scaled range.
    if (entry.muster)
        return format("%d", entry.muster->hero_hp);
    return EnemyCodex::span(format("%d", EnemyCodex::hero_hp(*entry.enemy, entry.first.hp)),
                            format("%d", EnemyCodex::hero_hp(*entry.enemy, entry.last.hp)));
}

// The ends are rounded before they are compared, so 1.001 and 1.004 show as a single 1.00.
std::string factor_span(double first, double last)
{
    return EnemyCodex::span(format("%.2f", first), format("%.2f", last));
}

} // namespace

// ---- Where they are

namespace {

using Enemies = battle::Catalogue<EnemyDef>;

void add_pool(EnemyCodex::Section& section, const Enemies& enemies, const MapConfig& map,
              NodeKind kind, int floor)
{
    // Collected first, because a share needs the total of all weights: 3 and 1 become 0.75 and
    // 0.25. Ids without a definition are left out of the total too.
    std::vector<const PoolEnemy*> pool;
    double total = 0.0;
    for (const PoolEnemy& each : kind == NodeKind::BATTLE ? map.battle_enemies : map.elite_enemies)
        if (each.on_map(floor) && enemies.find(each.id)) {
            pool.push_back(&each);
            total += each.weight;
        }
    // The lower limit of the total avoids a division by zero when all weights are 0.
    for (const PoolEnemy* each : pool)
        section.entries.push_back(make_entry(map, *enemies.find(each->id), kind, floor,
                                             rows_of(map, floor, kind),
                                             each->weight / std::max(total, 0.001)));
}

EnemyCodex::Section floor_section(const Enemies& enemies, const MapConfig& map, int floor)
{
    EnemyCodex::Section section{format(tr("第%d階層"), floor + 1), {}};
    add_pool(section, enemies, map, NodeKind::BATTLE, floor);
    add_pool(section, enemies, map, NodeKind::ELITE, floor);
    if (map.bosses.empty())
        return section;
    // Floors beyond the list use the bosses of its last entry.
    const auto& choices = map.bosses[std::min(size_t(floor), map.bosses.size() - 1)];
    // Bosses have no weights: with three choices each has a chance of 1/3. Both ends are the boss
    // row, so their ranges shrink to one number.
    for (const std::string& id : choices)
        if (const EnemyDef* enemy = enemies.find(id))
            section.entries.push_back(make_entry(map, *enemy, NodeKind::BOSS, floor,
                                                 {map.steps, map.steps},
                                                 1.0 / double(choices.size())));
    return section;
}

EnemyCodex::Section gods_section(const Enemies& enemies, const MapConfig& map, const GodFloor& gods)
{
    EnemyCodex::Section section{tr("神々"), {}};
    for (const God& god : gods.gods)
        if (const EnemyDef* enemy = enemies.find(god.enemy_id); enemy && god.available) {
            // A god has a map configuration of its own, so the scales and the number of steps come
            // from it and not from `map`. The floor index is `map.maps`, one past the last normal
            // floor: after three floors it is 3, shown as the fourth.
            const auto way = gods.map_config(map, god);
            EnemyCodex::Entry entry =
                make_entry(*way, *enemy, NodeKind::BOSS, map.maps, {way->steps, way->steps}, 1.0);
            // `kind_at` knows only node kinds and has made this a boss.
            entry.kind = EnemyCodex::Kind::GOD;
            section.entries.push_back(entry);
        }
    return section;
}

/// All whom none of the sections has.
EnemyCodex::Section other_section(const Enemies& enemies,
                                  const std::vector<EnemyCodex::Section>& sections)
{
    // Compared by address, which works because entries point to the definitions of this same
    // catalogue. An enemy on several floors is held once.
    std::set<const EnemyDef*> listed;
    for (const EnemyCodex::Section& section : sections)
        for (const EnemyCodex::Entry& entry : section.entries)
            listed.insert(entry.enemy);
    EnemyCodex::Section other{tr("地図に出ない敵(開発用)"), {}};
    // These have no place on the map, so their scales and chance stay at the defaults of `Entry`.
    for (const EnemyDef* enemy : enemies.all())
        if (!listed.count(enemy))
            other.entries.push_back({.enemy = enemy, .kind = EnemyCodex::Kind::OTHER});
    // By id, so that the list does not depend on the order of the catalogue.
    std::sort(other.entries.begin(), other.entries.end(),
              [](const auto& a, const auto& b) { return a.enemy->id < b.enemy->id; });
    return other;
}

} // namespace

// Floors come first and are kept even when empty; the gods and the others appear only if they have
// entries. The others must be gathered last, since they are whoever the earlier sections lack.
std::vector<EnemyCodex::Section> EnemyCodex::floors(const MapConfig& map, const GodFloor& gods,
                                                    bool include_other) const
{
    const Enemies& enemies = data_.cards.enemies();
    std::vector<Section> sections;
    for (int floor = 0; floor < map.maps; floor++)
        sections.push_back(floor_section(enemies, map, floor));
    if (Section divine = gods_section(enemies, map, gods); !divine.entries.empty())
        sections.push_back(std::move(divine));
    if (include_other)
        if (Section other = other_section(enemies, sections); !other.entries.empty())
            sections.push_back(std::move(other));
    return sections;
}

EnemyCodex::Kind EnemyCodex::kind_at(NodeKind node)
{
    // Every node that is neither boss nor elite counts as a battle.
    return node == NodeKind::BOSS    ? Kind::BOSS
           : node == NodeKind::ELITE ? Kind::ELITE
                                     : Kind::BATTLE;
}

std::string EnemyCodex::kind_name(Kind kind)
{
    return tr(KINDS[size_t(kind)].name);
}

battle::ColorCode EnemyCodex::kind_color(Kind kind)
{
    return KINDS[size_t(kind)].color;
}

// ---- How strong

int EnemyCodex::hero_hp(const EnemyDef& enemy, double hp_scale)
{
    // Takes the total from the scaled definition and cuts off the fraction.
    return int(scaled_enemy(enemy, {1.0, hp_scale}, 1.0).total_hp());
}

// Card value times the enemy's own factor times the scale of the chosen end, cut to a whole
// number: ATK 3 × 1.5 × 1.2 = 5.4 gives 5. ATK may fall to 0, but HP stays at 1 or more.
EnemyCodex::Stats EnemyCodex::unit_stats(const Entry& entry, const battle::CardDef& card, bool last)
{
    const EnemyDef& enemy = *entry.enemy;
    const double atk = last ? entry.last.atk : entry.first.atk;
    const double hp = last ? entry.unit_hp_last : entry.unit_hp_first;
    Stats stats{std::max(0, truncate_to_int(card.atk * enemy.atk_mult * atk)),
                std::max(1, truncate_to_int(card.hp * enemy.hp_mult * hp))};
    // Added after the scaling, so the bonus itself is not multiplied. Cards other than monsters
    // get none.
    if (entry.muster && card.type == battle::CardType::MONSTER) {
        stats.atk += entry.muster->bonus.atk;
        stats.hp += entry.muster->bonus.hp;
    }
    // Copies have half the HP, rounded up and with the bonus included: 5 becomes 3.
    if (enemy.spawn_copies)
        stats.hp = std::max(1, (stats.hp + 1) / 2);
    return stats;
}

// Compares the finished texts, so values that look the same are shown once.
std::string EnemyCodex::span(const std::string& low, const std::string& high)
{
    return low == high ? low : low + tr("〜") + high;
}

// Works on a copy, so the definition keeps its order. The spawns of a muster replace those of the
// enemy. They are ordered by turn, then by column; the stable sort leaves records that agree in
// both as they were listed.
std::vector<battle::SpawnRecord> EnemyCodex::sorted_spawns(const Entry& entry)
{
    std::vector<battle::SpawnRecord> spawns =
        entry.muster ? entry.muster->spawns : entry.enemy->spawns;
    std::stable_sort(spawns.begin(), spawns.end(),
                     [](const battle::SpawnRecord& a, const battle::SpawnRecord& b) {
                         return std::pair(a.announce_turn, a.column) <
                                std::pair(b.announce_turn, b.column);
                     });
    return spawns;
}

// ---- In words

std::string EnemyCodex::summary(const Entry& entry) const
{
    std::string text =
        format(tr("本体HP %s / 敵 %d体"), hero_hp_span(entry), entry.enemy->spawns.size());
    if (const int chance = shown_chance(entry))
        text += format(tr(" / 出やすさ %d%%"), chance);
    if (const std::vector<std::string> names = special_names(*entry.enemy); !names.empty())
        text += tr("\n特殊: ") + join(names, tr("・"));
    return text;
}

// The short counterpart of `special_lines`: one name for each trait, for use in a single line. A
// new trait needs an entry in both.
std::vector<std::string> EnemyCodex::special_names(const EnemyDef& enemy) const
{
    std::vector<std::string> names;
    if (has_bars(enemy))
        names.push_back(format(tr("ブレイクゲージ%d本"), enemy.hp_bars.size()));
    for (const battle::KeywordMap::Entry& entry : data_.keywords.sorted(enemy.hero_keywords))
        names.push_back(tr("本体") + data_.keywords.display_name(entry.id, entry.value));
    if (enemy.hero_status_immune)
        names.push_back(tr("状態異常無効"));
    if (!enemy.unit_keywords.empty())
        names.push_back(tr("全員") + data_.keywords.line(enemy.unit_keywords));
    if (enemy.spawn_copies)
        names.push_back(tr("複製"));
    // A bar number of 0 means that the enemy does not have the trait; the same holds for the
    // mirror below.
    if (enemy.duplicate_from_bar > 0)
        names.push_back(tr("増殖"));
    if (enemy.break_stun)
        names.push_back(tr("ブレイクでスタン"));
    // The break skill, the damage summon and the mirror share one name, so they add a single entry
    // between them. Without a name, a general word takes its place.
    if (enemy.break_skill.kind != battle::BreakSkillKind::NONE ||
        enemy.damage_summon.card != CardId::NONE || enemy.mirror_from_bar > 0)
        names.push_back(enemy.break_skill.name.empty() ? tr("被ダメージ召喚")
                                                       : enemy.break_skill.name);
    for (const battle::BossSkill& skill : enemy.boss_skills)
        names.push_back(skill.name);
    return names;
}

// Builds one full sentence for each trait. Traits at their neutral value add nothing, so a plain
// enemy gives an empty list and `detail_text` drops the heading.
std::vector<std::string> EnemyCodex::special_lines(const EnemyDef& enemy) const
{
    std::vector<std::string> lines;
    const battle::BreakSkill& answer = enemy.break_skill;
    if (has_bars(enemy)) {
        std::vector<std::string> bars;
        for (const int bar : enemy.hp_bars)
            bars.push_back(format("%d", bar));
        lines.push_back(format(tr("ブレイクゲージ %d本(元のHP %s)。1本削ると次のゲージになる"),
                               bars.size(), join(bars, " / ")));
    }
    if (has_bars(enemy))
        lines.push_back(tr("ゲージを割ったターンは、もう本体に傷が付かない"));
    if (enemy.break_stun)
        lines.push_back(tr("ゲージを割ると、場と後衛の敵のユニットすべてがスタン1"));
    if (answer.kind != battle::BreakSkillKind::NONE)
        lines.push_back(format_named(tr("ゲージを割ったターンの終わりに「{name}」: {text}"),
                                     {{"name", answer.name}, {"text", answer.text}}));
    for (const battle::BossSkill& skill : enemy.boss_skills)
        lines.push_back(format(tr("「%s」: %s"), skill.name, skill.text));
    // The pattern takes the keyword's name first and its text second. It is translated in here, so
    // callers pass the untranslated words.
    const auto describe = [&](const char* pattern, const battle::KeywordMap& keywords) {
        for (const battle::KeywordMap::Entry& entry : data_.keywords.sorted(keywords))
            lines.push_back(format(tr(pattern), data_.keywords.display_name(entry.id, entry.value),
                                   data_.keywords.text(entry.id, entry.value)));
    };
    describe("本体が%s: %s", enemy.hero_keywords);
    if (enemy.hero_status_immune)
        lines.push_back(tr("本体は状態異常にならない"));
    describe("出てくる敵すべてに%s: %s", enemy.unit_keywords);
    if (enemy.spawn_copies) {
        std::string line = tr("出てくる敵はすべて複製(HPは半分・ランダムな印が1つ付く)");
        std::vector<std::string> weights;
        double total = 0;
        // Weights become percentages of their sum: 3 and 1 show as 75% and 25%. Each is rounded
        // alone, so three equal ones show 33% and add up to 99.
        for (const auto& [rarity, weight] : enemy.copy_mark_weights)
            total += weight;
        for (const auto& [rarity, weight] : enemy.copy_mark_weights)
            weights.push_back(format("%s %d%%", battle::rarity_name(rarity),
                                     round_to_int(weight / std::max(total, .001) * 100)));
        if (!weights.empty())
            line += tr("。印のレアリティの重み: ") + join(weights, " / ");
        lines.push_back(std::move(line));
    }
    if (enemy.duplicate_from_bar > 0)
        lines.push_back(format(
            tr("ゲージ%d本目から、ターン開始時に前衛の敵モンスターが左右の空いたマスに自分の複製を出す"),
            enemy.duplicate_from_bar));
    // The list is a temporary that lives as long as the loop, so its strings can be moved out.
    for (std::string& line : summon_lines(enemy))
        lines.push_back(std::move(line));
    if (!enemy.game_enders)
        lines.push_back(tr("ゲームエンダーが出ない"));
    // The sign picks the sentence and the number is told without it: -2 says two turns sooner. 0
    // is the usual timing and says nothing.
    const auto tell_shift = [&](int turns, const char* later, const char* sooner) {
        if (turns != 0)
            lines.push_back(format(tr(turns > 0 ? later : sooner), std::abs(turns)));
    };
    tell_shift(enemy.ender_turn_add, "ゲームエンダーが、ふつうより%dターンおそく来る",
               "ゲームエンダーが、ふつうより%dターン早く来る");
    tell_shift(enemy.ender_after_clear_add,
               "敵がいなくなってからゲームエンダーが来るまで、ふつうより%dターン長い",
               "敵がいなくなってからゲームエンダーが来るまで、ふつうより%dターン短い");
    return lines;
}

// Tells of summons on standby, mirrored cards and summons on damage, in this order;
// `special_lines` puts the result among its own.
std::vector<std::string> EnemyCodex::summon_lines(const EnemyDef& enemy) const
{
    std::vector<std::string> lines;
    const battle::BreakSkill& answer = enemy.break_skill;
    // Offers the same four values to each pattern, which names the ones it needs.
    const auto say = [&](const char* pattern, int bar, int count = 0) {
        lines.push_back(format_named(
            tr(pattern),
            {{"bar", bar}, {"count", count}, {"name", answer.name}, {"text", answer.text}}));
    };
    // Without several bars there is no bar to wait for, so the sentence leaves its number out.
    if (enemy.standby_summon.card != CardId::NONE)
        say(has_bars(enemy)
                ? "ゲージ{bar}本目から、ターン開始時に後衛の空いているランダムなマスに召喚獣を{count}体出す"
                : "ターン開始時に後衛の空いているランダムなマスに召喚獣を{count}体出す",
            enemy.standby_summon.from_bar, enemy.standby_summon.count);
    // The name of an answer to a broken bar may be that of a summon; an answer of its own is not.
    const bool names_summon = answer.kind == battle::BreakSkillKind::NONE && !answer.name.empty();
    if (enemy.mirror_from_bar > 0)
        say(names_summon
                ? "ゲージ{bar}本目から「{name}」: 1ターンに1度、プレイヤーが手札からモンスターを出すと、そのコピー(ATK・HP・印もそのまま)を後衛の空いているランダムなマスに出す"
                : "ゲージ{bar}本目から、1ターンに1度、プレイヤーが手札からモンスターを出すと、そのコピー(ATK・HP・印もそのまま)を後衛の空いているランダムなマスに出す",
            enemy.mirror_from_bar);
    // Without a card to be found there is no line. A summon that has the name also uses the text
    // that comes with it; otherwise the sentence is put together from the card's name and the
    // count.
    if (const battle::CardDef* summoned = data_.cards.card(enemy.damage_summon.card)) {
        if (names_summon)
            say("ゲージ{bar}本目から「{name}」: {text}", enemy.damage_summon.from_bar);
        else
            lines.push_back(format_named(
                tr("ゲージ{bar}本目から、本体がダメージを受けるたびに「{card}」を{count}体出す"),
                {{"bar", enemy.damage_summon.from_bar},
                 {"card", summoned->card_name},
                 {"count", enemy.damage_summon.count}}));
    }
    return lines;
}

// Shows the unit at the first and the last step of its range, which `span` merges when they are
// equal. An unknown card gives an empty string.
std::string EnemyCodex::unit_line(const Entry& entry, CardId id, int count) const
{
    const battle::CardDef* card = data_.cards.card(id);
    if (!card)
        return {};
    const Stats first = unit_stats(entry, *card), last = unit_stats(entry, *card, true);
    std::string line = format("・%s ×%d  ATK %s / HP %s", card->card_name, count,
                              span(format("%d", first.atk), format("%d", last.atk)),
                              span(format("%d", first.hp), format("%d", last.hp)));
    if (!card->keywords.empty())
        line += "  [color=#ffd36a]" + data_.keywords.line(card->keywords) + "[/color]";
    return line;
}

std::string EnemyCodex::detail_text(const Entry& entry) const
{
    const EnemyDef& enemy = *entry.enemy;
    // Enemies outside the map have no floor to name. For the others the index counts from 0, so
    // index 0 is told as floor 1.
    const std::string place =
        entry.kind == Kind::OTHER
            ? kind_name(entry.kind)
            : format(tr("第%d階層・%s"), entry.map_index + 1, kind_name(entry.kind));
    // Each element is one line of the page. A leading line break in an element sets it off from
    // the part above by an empty line.
    std::vector<std::string> lines{format("[color=%s]%s[/color]  [color=#9aa0b0]%s[/color]",
                                          base::color_code(kind_color(entry.kind)), place,
                                          enemy.id)};
    if (const int chance = shown_chance(entry))
        lines.push_back(format(tr("出やすさ: %d%%"), chance));
    lines.push_back(format(tr("本体HP: [b]%s[/b](元 %d)"), hero_hp_span(entry), enemy.total_hp()));
    // The map's scale times the enemy's own factor: the same product that `unit_stats` applies to
    // a card, without a muster's bonus.
    lines.push_back(format(
        tr("強さの倍率: ATK×%s  HP×%s"),
        factor_span(entry.first.atk * enemy.atk_mult, entry.last.atk * enemy.atk_mult),
        factor_span(entry.unit_hp_first * enemy.hp_mult, entry.unit_hp_last * enemy.hp_mult)));
    // Starts with the raw id, so a tier that TIERS lacks still shows something.
    std::string tier = enemy.reward_tier_text;
    for (const auto& [id, name] : TIERS)
        if (enemy.reward_tier_text == id)
            tier = name;
    lines.push_back(format(tr("報酬: %s"), tr(tier)));
    if (const std::vector<std::string> special = special_lines(enemy); !special.empty()) {
        lines.push_back("\n" + tr("[b]特殊能力[/b]"));
        for (const std::string& line : special)
            lines.push_back("・" + line);
    }
    if (!entry.notes.empty())
        lines.push_back("\n" + entry.notes);
    const std::vector<battle::SpawnRecord> spawns = sorted_spawns(entry);
    lines.push_back("\n" + format(tr("[b]出てくるモンスター[/b](全%d体)"), spawns.size()));
    // One line for each card, at its first appearance, with the count over all turns: A, B, A
    // gives A ×2 and then B ×1.
    std::vector<CardId> seen;
    for (const battle::SpawnRecord& spawn : spawns) {
        if (base::contains(seen, spawn.card))
            continue;
        seen.push_back(spawn.card);
        const auto count =
            std::count_if(spawns.begin(), spawns.end(),
                          [&](const battle::SpawnRecord& each) { return each.card == spawn.card; });
        lines.push_back(unit_line(entry, spawn.card, int(count)));
    }
    if (!enemy.advice.empty())
        lines.push_back("\n[color=#9aa0b0]" + enemy.advice + "[/color]");
    if (!entry.alert_notes.empty())
        lines.push_back("\n" + tr("[b]敵警戒度[/b]") + "\n" + entry.alert_notes);
    return join(lines, "\n");
}

} // namespace run
