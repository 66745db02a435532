/*
 * Builds the rules for charms from one JSON file and two CSV tables, and answers small numeric
 * questions about them afterwards. The order inside load matters: the effects of the JSON are
 * stored first, because rows of the points table are matched to them by id, and their relics are
 * built last, because the table decides how many levels there are. Faults in the tables and
 * records are gathered in one shared list and logged at the end, while reading goes on with
 * defaults. The finished object is handed out as const, so the questions at the bottom work on
 * data that no longer changes.
 */
#include "charm/charm_defs.h"

#include "base/format.h"
#include "base/key_watch.h"
#include "base/log.h"
#include "base/number.h"
#include "base/resources.h"
#include "base/search_words.h"
#include "base/text.h"
#include "battle/data/ids.h"
#include "battle/data/player_stats.h"
#include "battle/data/readers.h"
#include "i18n/data_loader.h"
#include "i18n/i18n.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <nlohmann/json.hpp>

namespace charm {
namespace {

// Bounds the level columns read from the points table, X1 to X10, and the levels of an effect that
// has no points.
constexpr int MAX_X = 10;

struct KindName {
    std::string_view name;
    Kind kind;
};
constexpr KindName KINDS[] = {{"プラス", Kind::PLUS},
                              {"マイナス", Kind::MINUS},
                              {"専用スキル", Kind::CLASS_SKILL},
                              {"汎用スキル", Kind::GENERIC_SKILL}};

constexpr const char* RARITY_LABELS[] = {"ブロンズ", "シルバー", "ゴールド", "レジェンド"};

constexpr std::string_view MONTHS[] = {"jan", "feb", "mar", "apr", "may", "jun",
                                       "jul", "aug", "sep", "oct", "nov", "dec"};

// Drops rarities above legend, so that a result can index the arrays of RARITY_COUNT entries
// without a further check.
std::optional<Rarity> find_charm_rarity(std::string_view text)
{
    const std::optional<Rarity> rarity = battle::find_rarity(text);
    return rarity && int(*rarity) < RARITY_COUNT ? rarity : std::nullopt;
}

/// As people and spreadsheets write them: "+3", "007", ".5".
std::optional<double> read_number(const std::string& cell)
{
    char* end = nullptr;
    const double number = std::strtod(cell.c_str(), &end);
    // An empty cell needs its own test: strtod stops at once on the terminator, which looks like a
    // full read. "5x" fails because the end stays on the x, and "inf" or "nan" parse but are not
    // finite.
    return cell.empty() || *end != '\0' || !std::isfinite(number) ? std::nullopt
                                                                  : std::optional(number);
}

/// A cell of a table by the word above it.
class Cells {
public:
    /// `key` is the word above what the rows are called.
    Cells(const CharmDefs::Row& row, const char* key, std::vector<std::string>& problems)
        : row_(row), key_(key), problems_(problems)
    {
    }

    // True for an empty cell too, as read_csv gives each row all the words of the head line. It
    // therefore tells whether the table has the column.
    bool has(const std::string& name) const { return row_.count(name) != 0; }
    std::string text(const std::string& name) const
    {
        const auto found = row_.find(name);
        return found == row_.end() ? std::string() : found->second;
    }
    // A missing column and an empty cell both give the fallback. A cell that holds something other
    // than a number is reported and gives 0, not the fallback.
    double real(const std::string& name, double fallback = 0.0) const
    {
        const std::string cell = text(name);
        if (cell.empty())
            return fallback;
        const std::optional<double> number = read_number(cell);
        if (!number)
            report(cell);
        return number.value_or(0);
    }
    void report(const std::string& cell) const
    {
        problems_.push_back(format(tr("%s の「%s」は数ではありません"), text(key_), cell));
    }
    // The fallback is clamped as well, so the result lies from 0 to 1 whatever the table says; a
    // cell of "30" means 1, not 30 percent.
    double chance(const std::string& name, double fallback = 0.0) const
    {
        return std::clamp(real(name, fallback), 0.0, 1.0);
    }
    int whole(const std::string& name, int fallback = 0) const
    {
        return truncate_to_int(real(name, fallback));
    }

private:
    // Row and list are only referred to, so both must outlive this object. The readers below make
    // a new one for each row.
    const CharmDefs::Row& row_;
    const char* key_;
    std::vector<std::string>& problems_;
};

// The order of the lines counts: budget_max and the plain rates serve as fallbacks for fields read
// after them.
RarityDef read_rarity(const Cells& cells)
{
    RarityDef def;
    def.budget_min = cells.whole("予算の最小");
    def.budget_max = cells.whole("予算の最大");
    // Without the column the weight is 1, which makes budgets equally likely; with the column, an
    // empty cell means 0. So a table may leave out both columns, but once they are there a blank
    // is a real value.
    def.weight_min = cells.real("重み(最小の予算)", cells.has("重み(最小の予算)") ? 0 : 1);
    def.weight_max = cells.real("重み(最大の予算)", cells.has("重み(最大の予算)") ? 0 : 1);
    def.quality_rate = cells.chance("高品質の確率");
    // With nothing written, both ends fall back to the highest plain budget, so fine charms then
    // spend exactly that.
    def.quality_min = cells.whole("高品質の予算の最小", def.budget_max);
    def.quality_max = cells.whole("高品質の予算の最大", def.budget_max);
    def.min_effects = std::max(1, cells.whole("効果の最小数", 1));
    def.max_effects = std::max(1, cells.whole("効果の最大数", 3));
    def.max_demerits = std::max(0, cells.whole("デメリットの最大数", 1));
    def.plain = {.main_ratio = cells.chance("主効果の最低割合"),
                 .overshoot_rate = cells.chance("超過の確率"),
                 .overshoot_cap = std::max(0, cells.whole("超過の上限")),
                 .class_skill_rate = cells.chance("専用スキル確率")};
    // Only the main ratio is taken over from the plain rates. The other fine rates are 0 when left
    // empty, even if the plain ones are not.
    def.fine = {.main_ratio = cells.chance("高品質の主効果の最低割合", def.plain.main_ratio),
                .overshoot_rate = cells.chance("高品質の超過の確率"),
                .overshoot_cap = std::max(0, cells.whole("高品質の超過の上限")),
                .class_skill_rate = cells.chance("高品質の専用スキル確率")};
    def.generic_skill_rate = cells.chance("汎用スキル確率");
    def.cost = cells.whole("コスト", 1);
    // The default lies one above the highest plain budget: with a maximum of 10 the middle grade
    // starts at 11, so a charm worth 10 points does not reach it.
    def.mid_min = cells.whole("中品質の予算(以上)", def.budget_max + 1);
    def.grade_names = {cells.text("品質の名前(並)"), cells.text("品質の名前(中)"),
                       cells.text("品質の名前(高)")};
    def.charm_title = cells.text("お守りの名前");
    return def;
}

/// Cells of one file, as spreadsheets write them: "a ""quoted"" word, with a comma",b
std::vector<std::vector<std::string>> split_csv(std::string_view text)
{
    // Starts with one line of one empty cell, so that there is a last cell to append to from the
    // first character on.
    std::vector<std::vector<std::string>> lines{{""}};
    bool quoted = false;
    for (size_t i = 0; i < text.size(); i++) {
        std::string& cell = lines.back().back();
        const char c = text[i];
        // Inside quotes a doubled quote stands for one: the first is stored and the index steps
        // over the second. This must be tested before the single quote, which would end the quoted
        // part.
        if (quoted && c == '"' && i + 1 < text.size() && text[i + 1] == '"')
            cell += text[i++];
        else if (c == '"')
            quoted = !quoted;
        else if (quoted)
            cell += c;
        else if (c == ',')
            lines.back().emplace_back();
        else if (c == '\n')
            lines.push_back({""});
        else if (c != '\r')
            cell += c;
    }
    return lines;
}

/// From 1; 0 when the text does not begin with a month.
int month_of(std::string_view text)
{
    const auto* const found = std::find(std::begin(MONTHS), std::end(MONTHS), text.substr(0, 3));
    return found == std::end(MONTHS) ? 0 : int(found - std::begin(MONTHS)) + 1;
}

// Empty pieces vanish, so doubled separators and those at either end do no harm.
std::vector<std::string> filled_parts(const std::string& text, std::string_view separator)
{
    std::vector<std::string> parts = split(text, separator);
    parts.erase(std::remove(parts.begin(), parts.end(), std::string()), parts.end());
    return parts;
}

} // namespace

// ---- One effect, one rarity

double EffectDef::x_weight(int x) const
{
    if (x < 1 || x > max_x())
        return 0.0;
    // The test above has already ruled out an effect without levels, so this never divides by 0.
    if (x_weights.empty())
        return 1.0 / max_x();
    // Weights beyond the last level stay out of the total, and levels beyond the last weight get
    // 0. With two levels, 5/3/1 gives 5/8 and 3/8; with three levels, 5/3 leaves the third at 0.
    const size_t count = std::min(points.size(), x_weights.size());
    double total = 0.0;
    for (size_t i = 0; i < count; i++)
        total += x_weights[i];
    return total <= 0.0 || size_t(x) > count ? 0.0 : x_weights[size_t(x) - 1] / total;
}

// The shown value grows in a straight line with the level: base 10 and 5 per level make 25 at
// level 3.
std::string EffectDef::text_at(int x) const
{
    return format_named(text, {{"x", x}, {"v", display_base + x * display_per_x}});
}

// The test for empty points keeps the upper bound at 1 or more, which std::clamp needs. An effect
// without a row in the table thus keeps its level up to MAX_X.
int EffectDef::sound_level(int x) const
{
    return std::clamp(x, 1, points.empty() ? MAX_X : max_x());
}

// Runs in a straight line from weight_min to weight_max. For budgets 4 to 8 with weights 1 to 5,
// budget 5 is a quarter of the way and weighs 2.
double RarityDef::budget_weight(int budget) const
{
    if (budget < budget_min || budget > budget_max)
        return 0.0;
    // With a single possible budget there is no way to go; taking 0 avoids the division and makes
    // weight_min count.
    const double way =
        budget_max == budget_min ? 0.0 : double(budget - budget_min) / (budget_max - budget_min);
    return std::max(0.0, weight_min + (weight_max - weight_min) * way);
}

int RarityDef::roll_budget(Random& random, bool quality) const
{
    if (quality)
        return random.range(quality_min, std::max(quality_min, quality_max));
    // Entry i belongs to budget_min + i, which is how the picked index turns back into a budget
    // below: index 2 in a range from 4 is 6.
    std::vector<double> weights;
    double sum = 0.0;
    for (int budget = budget_min; budget <= budget_max; budget++)
        sum += weights.emplace_back(budget_weight(budget));
    // When no budget has any weight, the weights cannot choose, so the draw ignores them.
    if (sum <= 0.0)
        return random.range(budget_min, budget_max);
    const int picked = pick_weighted(weights, random);
    return picked < 0 ? budget_max : budget_min + picked;
}

Grade RarityDef::grade_of(int points, bool quality) const
{
    // A plain charm is also of the high grade once its points reach the budget of fine ones. The
    // rate is tested because quality_min may have fallen back to budget_max: in a rarity without
    // fine charms, a full plain budget would otherwise count as high.
    if (quality || (quality_rate > 0.0 && points >= quality_min))
        return Grade::HIGH;
    return points >= mid_min ? Grade::MID : Grade::LOW;
}

std::string RarityDef::grade_name(Grade grade) const
{
    return tr(grade_names[size_t(grade)]);
}

// ---- Reading

std::vector<double> CharmDefs::parse_weights(std::string_view cell,
                                             std::vector<std::string>* unread)
{
    // A part that cannot be read still takes its place as 0, so the weights after it stay with
    // their own levels. Negative weights become 0 too.
    const auto weight_of = [unread](const std::string& part) {
        const std::optional<double> weight = read_number(part);
        if (!weight && unread)
            unread->push_back(part);
        return std::max(0.0, weight.value_or(0));
    };
    const std::string text = replace_all(base::lower_case(trimmed(cell)), "日", "");
    const std::vector<std::string> date = filled_parts(replace_all(text, "月", "|"), "-");
    // The month goes first and the other part second, whichever way round they stand: "2-jan" and
    // "jan-2" both give 1 and 2.
    if (date.size() == 2 && (month_of(date[0]) > 0 || month_of(date[1]) > 0)) {
        const size_t month = month_of(date[0]) > 0 ? 0 : 1;
        return {double(month_of(date[month])), weight_of(date[1 - month])};
    }
    // Several separators count as one kind, and empty pieces are dropped. "5//1" is therefore two
    // weights, for levels 1 and 2; to skip a level, a 0 must be written.
    std::string parts = text;
    for (const char* separator : {";", " ", "-", "月"})
        parts = replace_all(parts, separator, "/");
    std::vector<double> weights;
    for (const std::string& part : filled_parts(parts, "/"))
        weights.push_back(weight_of(part));
    return weights;
}

std::vector<CharmDefs::Row> CharmDefs::read_csv(const std::string& path)
{
    const std::optional<std::string> text = read_resource(path);
    if (!text) {
        log_error("CharmDefs: %s を開けません", path);
        return {};
    }
    std::vector<std::string> head;
    std::vector<Row> rows;
    for (std::vector<std::string>& line : split_csv(*text)) {
        // The byte order mark takes three bytes in UTF-8. It has to go before the head line is
        // stored, or the first column would not be found by its word.
        if (line[0].starts_with("\ufeff"))
            line[0].erase(0, 3);
        for (std::string& cell : line)
            cell = std::string(trimmed(cell));
        const bool blank = std::all_of(line.begin(), line.end(),
                                       [](const std::string& cell) { return cell.empty(); });
        // Skipped before the head line is looked for, so notes and blank lines may stand above it.
        if (blank || line[0].starts_with('#'))
            continue;
        if (head.empty()) {
            head = std::move(line);
            continue;
        }
        // Each row gets all the head words: a short line is filled up with empty cells, and cells
        // beyond the head are dropped. If two columns share a word, the right one wins.
        Row& row = rows.emplace_back();
        for (size_t i = 0; i < head.size(); i++)
            row[head[i]] = i < line.size() ? line[i] : "";
    }
    return rows;
}

std::shared_ptr<const CharmDefs> CharmDefs::load(const battle::BattleData& data,
                                                 const std::string& config_path,
                                                 const std::string& rarity_path,
                                                 const std::string& points_path)
{
    const auto defs = std::make_shared<CharmDefs>();
    const std::optional<Json> config = i18n::DataLoader::read_json(config_path);
    // The caller gets an object with the built-in defaults, not null. The two tables are not read
    // then, as there are no effects to match.
    if (!config || !config->is_object()) {
        log_error("CharmDefs: %s を読めません", config_path);
        return defs;
    }
    const base::KeyWatch watch(*config, "charms.json");
    defs->slots = std::max(0, get_int(*config, "slots", 3));
    defs->max_owned = std::max(0, get_int(*config, "max_owned", 1000));
    defs->overflow_allowance = std::max(0, get_int(*config, "overflow_allowance", 10));
    const Json& prefix = get_object(*config, "rarity_prefix");
    for (int i = 0; i < RARITY_COUNT; i++)
        defs->prefix[size_t(i)] = get_text(prefix, name_of(Rarity(i)));
    const Json& colors = get_object(*config, "colors");
    defs->skill_color = battle::parse_color(get_text(colors, "skill"), defs->skill_color);
    defs->demerit_color = battle::parse_color(get_text(colors, "demerit"), defs->demerit_color);
    for (const auto& [id, name] : entries(get_object(*config, "class_names"), read_number))
        defs->class_names[int(id)] = as_text(name);

    // First pass over the effects, without their relics: those need the levels from the points
    // table, which in turn needs the ids stored here.
    for (const Json& record : get_list(*config, "effects")) {
        EffectDef effect;
        effect.id = get_text(record, "id");
        effect.name = get_text(record, "name");
        effect.noun = get_text(record, "noun", tr("お守り"));
        effect.text = get_text(record, "text", effect.id);
        effect.group = get_text(record, "group", effect.id);
        effect.display_base = get_int(record, "display_base");
        effect.display_per_x = get_int(record, "display_per_x", 1);
        effect.class_id = get_int(record, "class");
        // A later record with the same id replaces the earlier one in its place, so ids stay
        // unique and the order of the list does not change.
        const auto same = std::find_if(defs->effects.begin(), defs->effects.end(),
                                       [&](const EffectDef& each) { return each.id == effect.id; });
        if (same == defs->effects.end())
            defs->effects.push_back(std::move(effect));
        else
            *same = std::move(effect);
    }
    defs->read_rarities(rarity_path);
    defs->read_points(points_path);
    // A repeated id comes by here twice; read_deeds clears what it filled before, so the last
    // record wins here as well.
    for (const Json& record : get_list(*config, "effects"))
        defs->read_deeds(record, data);
    for (const std::string& problem : defs->problems)
        log_error("CharmDefs: %s", problem);
    return defs;
}

namespace {

/// Skills have no levels: they do what is written.
Json at_level(const Json& record, const EffectDef& effect, int x)
{
    const int times = effect.is_skill() ? 1 : x;
    // The parts are copied into a new record, so scaling them leaves the original as it was for
    // the next level.
    Json relic{{"id", effect.id},
               {"stat_bonus", get_object(record, "stat_bonus")},
               {"modifiers", get_list(record, "modifiers")},
               {"effects", get_list(record, "effects")}};
    // A bonus of 5 at level 3 becomes 15.
    for (Json& amount : relic["stat_bonus"])
        amount = as_int(amount) * x;
    for (const char* list : {"modifiers", "effects"})
        for (Json& deed : relic[list])
            deed.update({{"label", effect.name}, {"skill", effect.is_skill()}});
    for (Json& modifier : relic["modifiers"])
        modifier["value"] = get_int(modifier, "value") * times;
    // A missing value counts as 1, so such a deed gets the level itself: 3 at level 3. Skills keep
    // their params untouched.
    if (!effect.is_skill())
        for (Json& deed : relic["effects"])
            deed["params"]["value"] = get_int(get_object(deed, "params"), "value", 1) * x;
    return relic;
}

std::string head_problem(const std::string& path)
{
    return format(tr("%s: 見出しが読めません(Excel では「CSV UTF-8」で保存してください)"), path);
}

} // namespace

void CharmDefs::read_rarities(const std::string& path)
{
    std::array<bool, RARITY_COUNT> known{};
    for (const Row& row : read_csv(path)) {
        const Cells cells(row, "レアリティID", problems);
        const std::optional<Rarity> rarity = find_charm_rarity(cells.text("レアリティID"));
        // This is about the head line, so it would be the same for further rows; stopping here
        // gives one message instead of one per row.
        if (!cells.has("予算の最小")) {
            problems.push_back(head_problem(path));
            break;
        }
        if (rarity) {
            rarities[size_t(*rarity)] = read_rarity(cells);
            known[size_t(*rarity)] = true;
        }
    }
    // Checks only after the whole table is read, since a rarity may be missing altogether. The
    // values are reported but not changed.
    for (int i = 0; i < RARITY_COUNT; i++) {
        const RarityDef& def = rarities[size_t(i)];
        const auto report = [&](const char* problem) {
            problems.push_back(format(tr(problem), name_of(Rarity(i))));
        };
        if (!known[size_t(i)]) {
            report("charm_rarity.csv: レアリティ %s の行がありません");
            continue;
        }
        if (def.budget_min <= 0 || def.budget_max < def.budget_min)
            report("charm_rarity.csv: %s の予算の幅がおかしいです");
        if (def.quality_rate > 0.0 && def.quality_max < def.quality_min)
            report("charm_rarity.csv: %s の高品質の予算の幅がおかしいです");
        if (def.min_effects > def.max_effects)
            report("charm_rarity.csv: %s の効果の最小数が最大数より大きいです");
    }
}

void CharmDefs::read_points(const std::string& path)
{
    for (const Row& row : read_csv(path)) {
        const Cells cells(row, "効果ID", problems);
        const std::string id = cells.text("効果ID");
        if (id.empty())
            continue;
        if (!cells.has("種類")) {
            problems.push_back(head_problem(path));
            return;
        }
        const auto report = [&](const char* problem) {
            problems.push_back(format(tr(problem), id));
        };
        const auto found = std::find_if(effects.begin(), effects.end(),
                                        [&](const EffectDef& effect) { return effect.id == id; });
        if (found == effects.end()) {
            report("charm_points.csv: %s は charms.json の effects にありません");
            continue;
        }
        EffectDef& effect = *found;
        const std::string kind = cells.text("種類");
        const auto* const known =
            std::find_if(std::begin(KINDS), std::end(KINDS),
                         [&](const KindName& each) { return each.name == kind; });
        if (known == std::end(KINDS)) {
            problems.push_back(format(tr("charm_points.csv: %s の種類「%s」が不明です"), id, kind));
            continue;
        }
        // Only here does the effect stop being of Kind::NONE. Rows turned away above leave it so,
        // and can_appear then keeps it off charms.
        effect.kind = known->kind;
        const std::string lowest = cells.text("最低レア");
        const std::optional<Rarity> min_rarity = find_charm_rarity(lowest);
        // Where the column exists, a word that names no rarity is reported. A table without it
        // lets effects start at bronze without a message.
        if (!min_rarity && cells.has("最低レア"))
            report("charm_points.csv: %s の最低レアが不明です");
        effect.min_rarity = min_rarity.value_or(Rarity::BRONZE);
        effect.weight = std::max(0.0, cells.real("出やすさ", 1.0));
        const double quality = std::max(0.0, cells.real("高品質の出やすさ", effect.weight));
        // The weight for fine charms falls back in two steps: column of the rarity, common column
        // for fine charms, ordinary weight. With 10, an empty common cell and 30 for gold, gold
        // gets 30 and the others 10.
        for (int i = 0; i < RARITY_COUNT; i++)
            effect.quality_weights[size_t(i)] = std::max(
                0.0, cells.real(format("高品質の出やすさ(%s)", RARITY_LABELS[i]), quality));
        std::vector<std::string> unread;
        effect.x_weights = parse_weights(cells.text("Xの出やすさ"), &unread);
        for (const std::string& cell : unread)
            cells.report(cell);
        effect.points.clear(); // of a row before this one
        // Levels end at the first empty cell: with X1, X2 and X4 filled there are two. This keeps
        // the points without gaps, so level x is always at x - 1.
        for (int x = 1; x <= MAX_X && !cells.text(format("X%d", x)).empty(); x++)
            effect.points.push_back(cells.whole(format("X%d", x)));

        if (effect.points.empty())
            report("charm_points.csv: %s の X1 がありません");
        // The generator subtracts points from what is left of a budget, so the sign decides
        // whether an effect spends or pays back. 0 is wrong for both, which also catches cells
        // that were no numbers.
        const bool minus = effect.kind == Kind::MINUS;
        if (std::any_of(effect.points.begin(), effect.points.end(),
                        [&](int points) { return minus ? points >= 0 : points <= 0; }))
            report("charm_points.csv: %s のポイントの符号が種類と合いません(マイナスだけ負の値)");
        // The generator adds skills at level 1, and at_level does not multiply their modifiers or
        // effects.
        if (effect.is_skill() && effect.max_x() != 1)
            report("charm_points.csv: スキル %s は X1 だけにしてください");
        if (effect.kind == Kind::CLASS_SKILL && effect.class_id == 0)
            report("charms.json: 専用スキル %s に class がありません");
    }
}

/// Charms act as relics: each effect is one, for each of its levels.
void CharmDefs::read_deeds(const Json& record, const battle::BattleData& data)
{
    const std::string id = get_text(record, "id");
    // Finds an entry for each record, because load has stored all records of the same list before.
    const auto effect = std::find_if(effects.begin(), effects.end(),
                                     [&](const EffectDef& each) { return each.id == id; });
    if (id.empty()) {
        problems.push_back(tr("id の無い効果があります"));
        return;
    }
    if (effect->kind == Kind::NONE)
        problems.push_back(format(
            tr("charms.json の効果 %s が charm_points.csv にありません(お守りに付きません)"), id));
    if (std::string problem = battle::find_relic_problem(record, data); !problem.empty())
        problems.push_back(std::move(problem));
    // at_level passes on only a few keys, so others would go unnoticed if the record itself were
    // not read once; the result is not needed.
    battle::read_relic(record, data); // names unknown keys

    effect->relics.clear();
    // Runs as long as x is a real level: with three levels, 4 is clamped to 3 and the loop ends.
    // Without points it goes on to MAX_X. The relic of level x lands at x - 1.
    for (int x = 1; x == effect->sound_level(x); ++x)
        effect->relics.push_back(battle::read_relic(at_level(record, *effect, x), data));
    effect->run_start.clear();
    for (const Json& deed : get_list(record, "run_start"))
        effect->run_start.push_back(run::StartEffect::read(deed, data));
}

// ---- Questions

const EffectDef* CharmDefs::find(std::string_view id) const
{
    for (const EffectDef& effect : effects)
        if (effect.id == id)
            return &effect;
    return nullptr;
}

// A class without a name in the config is shown by its number.
std::string CharmDefs::class_name_of(int class_id) const
{
    const auto found = class_names.find(class_id);
    return found == class_names.end() ? format(tr("クラス%d"), class_id) : found->second;
}

} // namespace charm
