/*
 * Turns JSON records into numbered keyword definitions and answers from them how grants add up,
 * which keyword a draw yields and which keywords a text marks. The constructor sets up the
 * built-in ids and the effects; read then attaches definitions to those ids or to new numbers
 * behind them. A keyword's number indexes ids_, def_index_, valued_, debuff_ and effects_, while
 * defs_ keeps file order, which is also display order. find_in_text, strip_marks and in_text share
 * for_each_mark, so they agree on what a mark is. A keyword without a definition counts as
 * unvalued, can be applied to nothing and is shown by its id.
 */
#include "battle/data/keywords.h"

#include "base/contains.h"
#include "base/format.h"
#include "base/key_watch.h"
#include "base/log.h"
#include "base/number.h"
#include "base/random_picks.h"
#include "base/text.h"
#include "battle/data/record_reading.h"
#include "i18n/i18n.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace battle {

namespace {

constexpr std::string_view MARK_OPEN = "《";
constexpr std::string_view MARK_CLOSE = "》";

// Stands in when a record has no `applies.kind`. A keyword for other kinds has to list them in the
// data.
constexpr KindMask CARD_KINDS = KindMask(bit(CardKind::MONSTER) | bit(CardKind::OBJECT) |
                                         bit(CardKind::WEAPON) | bit(CardKind::SPELL));

// Leaves `keyword` at NONE, because the number is only known once Keywords::read has found or
// assigned it.
KeywordDef read_keyword(const Json& record)
{
    KeywordDef def;
    def.id = get_text(record, "id");
    def.name = get_text(record, "name");
    def.has_value = get_bool(record, "value");
    def.random = get_bool(record, "random", true);
    def.debuff = get_bool(record, "debuff");
    def.battle_count = get_bool(record, "battle_count");
    // The count is looked up under the keyword's own id, so a battle count needs a ValueKey of the
    // same name.
    if (def.battle_count)
        def.count_key = find_id<ValueKey>(def.id);
    def.rarity = normalized_rarity(get_text(record, "rarity", "bronze"));
    def.color = parse_color(get_text(record, "color"), def.color);
    def.text = get_text(record, "text");
    def.detail = get_text(record, "detail");
    const std::string& shown = def.name.empty() ? def.id : def.name;
    def.mark = get_text(record, "mark", text_part(shown, 0, 1));

    const Json& applies = get_object(record, "applies");
    // Without a side list both flags keep their default of true. With one, only the listed sides
    // are allowed: ["ally"] sets for_ally to true and for_enemy to false.
    if (find(applies, "side")) {
        const std::vector<std::string> sides = read_texts(applies, "side");
        def.for_ally = base::contains(sides, "ally");
        def.for_enemy = base::contains(sides, "enemy");
    }
    def.kinds = find(applies, "kind")
                    ? read_kinds(read_texts(applies, "kind"), "Keywords: " + def.id)
                    : CARD_KINDS;
    return def;
}

// The status's own id fills in for a missing name, and for a missing icon too, except with FIRE
// and CATACLYSM, which have a sign of their own. `defined` tells a status that was read from one
// that holds only defaults.
StatusDef read_status(const Json& record, Status status)
{
    const std::string id(name_of(status));
    StatusDef def;
    def.defined = true;
    def.name = get_text(record, "name", id);
    def.stack = get_bool(record, "stack");
    def.color = parse_color(get_text(record, "color"), def.color);
    def.text = get_text(record, "text");
    def.icon = get_text(record, "icon",
                        status == Status::FIRE        ? tr("炎")
                        : status == Status::CATACLYSM ? tr("天")
                                                      : id);
    def.thaw_chance = get_int(record, "thaw_chance", 30);
    return def;
}

/// The number written in a text; nothing when anything but digits stands there.
std::optional<int> read_digits(std::string_view text)
{
    if (text.empty())
        return std::nullopt;
    int64_t number = 0;
    for (const char c : text) {
        if (c < '0' || c > '9')
            return std::nullopt;
        // Clamping after each digit keeps the next product within int64_t however long the text
        // is, so 99999999999 ends as INT_MAX instead of overflowing.
        number = std::min<int64_t>(number * 10 + (c - '0'), INT_MAX);
    }
    return int(number);
}

struct Found {
    KeywordId keyword = KeywordId::NONE;
    int value = 1;
};

// Takes the first definition, in file order, whose name begins the label and whose remainder fits.
// For a valued keyword named Guard, "Guard" gives 0, "Guard 3" gives 3 and "Guard x" gives no
// match. For an unvalued one the bare name gives 1, and a number behind it is no match.
Found match_label(const std::vector<KeywordDef>& defs, std::string_view label)
{
    for (const KeywordDef& def : defs) {
        if (def.name.empty() || !label.starts_with(def.name))
            continue;
        const std::string_view rest = trimmed(label.substr(def.name.size()));
        if (rest.empty())
            return {def.keyword, def.has_value ? 0 : 1};
        // A remainder that does not fit rules out this definition only. If one name begins
        // another, such as Fire and Fire Wall, the label "Fire Wall" fails on the first and can
        // still reach the second.
        if (const std::optional<int> number = read_digits(rest); number && def.has_value)
            return {def.keyword, *number};
    }
    return {};
}

/// Calls `take(keyword, label, byte position, byte length)` for each mark that names a keyword.
template <class Take>
void for_each_mark(const std::vector<KeywordDef>& defs, std::string_view source, Take take)
{
    size_t at = source.find(MARK_OPEN);
    while (at != std::string_view::npos) {
        const size_t label_at = at + MARK_OPEN.size();
        const size_t close = source.find(MARK_CLOSE, label_at);
        // Without a closing bracket from here on, no later mark could be complete either, so the
        // search ends.
        if (close == std::string_view::npos)
            return;
        const std::string_view label = source.substr(label_at, close - label_at);
        const size_t after = close + MARK_CLOSE.size();
        if (const Found found = match_label(defs, label); found.keyword != KeywordId::NONE)
            take(found, label, at, after - at);
        // Goes on behind the closing bracket whether or not the label matched. Marks therefore
        // arrive from left to right and do not overlap, which strip_marks relies on.
        at = source.find(MARK_OPEN, after);
    }
}

// Gives the common start of the effects below; callers then add values, filters or a number's
// place. It fills `details`, which change_details needs to be non-null.
Effect keyword_effect(KeywordId keyword, Trigger trigger, TargetMode target, Action action)
{
    Effect effect;
    effect.trigger = trigger;
    effect.target = target;
    effect.action = action;
    effect.keyword = keyword;
    effect.origin = EffectOrigin::KEYWORD;
    EffectDetails details;
    details.trigger = name_of(trigger);
    details.action = name_of(action);
    effect.details = std::make_shared<const EffectDetails>(std::move(details));
    return effect;
}

// Details are shared as const, so the change is made on a copy and the pointer replaced. Another
// effect that holds the old details keeps them unchanged.
template <class Change> void change_details(Effect& effect, Change change)
{
    EffectDetails details = *effect.details;
    change(details);
    effect.details = std::make_shared<const EffectDetails>(std::move(details));
}

/// Attack and HP by the number thrown.
Chance heaven_luck_face(int number)
{
    // A 3 gives the label "ATK+3・HP+3" and two effects with value 3, which themselves carry no
    // keyword.
    Effect atk = keyword_effect(KeywordId::NONE, Trigger::NONE, TargetMode::SELF, Action::BUFF_ATK);
    atk.value = number;
    Effect hp = keyword_effect(KeywordId::NONE, Trigger::NONE, TargetMode::SELF, Action::BUFF_HP);
    hp.value = number;
    return {format("ATK+%d・HP+%d", number, number), "good", {atk, hp}};
}

} // namespace

// Puts each built-in name at the index of its number, so that id_of can index directly and read
// can number new keywords from ids_.size(). The effects depend on no data and can be built before
// read.
Keywords::Keywords()
{
    for (const std::string_view name : KeywordId_names)
        ids_.emplace_back(name);
    // 0 is a valid index into defs_, so -1 has to mark a keyword without a definition.
    def_index_.fill(-1);
    build_effects();
}

// A record that cannot be used is logged and skipped, and the rest still load. Definitions add to
// those already present, whereas random_weights_ is replaced by each call.
void Keywords::read(const Json& file)
{
    for (const Json& record : get_list(file, "keywords")) {
        KeywordDef def = read_keyword(record);
        KeywordId id = find(def.id);
        if (id == KeywordId::NONE) {
            log_error("Keywords: a keyword without an id");
            continue;
        }
        // An id that is not known yet gets the next number, in file order. ids_ grows in the same
        // step so that its index stays equal to the number. The limit is needed because the arrays
        // indexed by keyword have MAX_KEYWORDS slots.
        if (id == KeywordId::UNKNOWN) {
            if (int(ids_.size()) == MAX_KEYWORDS) {
                log_error("Keywords: no room for %s", def.id);
                continue;
            }
            id = KeywordId(ids_.size());
            ids_.push_back(def.id);
        }
        // The first definition wins. The check comes before the writes below, or a second record
        // would change valued_ and debuff_ under the first one.
        if (get_def(id)) {
            log_error("Keywords: %s is defined twice", def.id);
            continue;
        }
        def.keyword = id;
        // Taken before the push_back, while the size is still the index that the definition will
        // get.
        def_index_[size_t(id)] = int(defs_.size());
        valued_[size_t(id)] = def.has_value;
        debuff_[size_t(id)] = def.debuff;
        defs_.push_back(std::move(def));
    }
    for (const auto& [status, record] : entries(get_object(file, "statuses"), known_id<Status>))
        statuses_[size_t(status)] = read_status(record, status);
    random_weights_ =
        read_rarity_weights(get_object(get_object(file, "random_grant"), "rarity_weights"));
}

// The pointer leads into defs_, so it may dangle once another read adds definitions.
const KeywordDef* Keywords::get_def(KeywordId keyword) const
{
    const int index = def_index_[size_t(keyword)];
    return index < 0 ? nullptr : &defs_[size_t(index)];
}

// Starts behind UNKNOWN so that the placeholder names cannot be found as keywords. An empty id
// gives NONE instead of UNKNOWN, which lets read tell a missing id from a new one.
KeywordId Keywords::find(std::string_view id) const
{
    if (id.empty())
        return KeywordId::NONE;
    for (size_t i = size_t(KeywordId::UNKNOWN) + 1; i < ids_.size(); ++i)
        if (ids_[i] == id)
            return KeywordId(i);
    return KeywordId::UNKNOWN;
}

std::string_view Keywords::id_of(KeywordId keyword) const
{
    return ids_[size_t(keyword)];
}

// With 2 held, granting 3 to a valued keyword makes 5, and granting 0 makes 3. The sum is formed
// in int64_t before it is saturated, so it cannot overflow int. NONE and UNKNOWN are dropped here,
// which spares callers the check.
void Keywords::add_to(KeywordMap& map, KeywordId keyword, int value) const
{
    if (keyword == KeywordId::NONE || keyword == KeywordId::UNKNOWN)
        return;
    if (has_value(keyword))
        map.set(keyword, saturate(int64_t(map.value(keyword)) + std::max(1, value)));
    else
        map.set(keyword, 1);
}

// Keywords new to the map are appended in the order of `other`. Shared ones add up if valued and
// stay at 1 otherwise.
void Keywords::merge(KeywordMap& map, const KeywordMap& other) const
{
    for (const KeywordMap::Entry& entry : other)
        add_to(map, entry.id, entry.value);
}

// Repeated ids add up through add_to: if barrier is valued, ["barrier", {"id": "barrier", "value":
// 2}] gives 3. Unknown ids are logged and left out, and a value that is neither object nor array
// gives an empty map.
KeywordMap Keywords::parse(const Json& value, std::string_view where) const
{
    KeywordMap map;
    const auto add = [&](const std::string& id, int number) {
        const KeywordId keyword = find(id);
        if (keyword == KeywordId::UNKNOWN)
            log_warning("Keywords: %s: unknown keyword '%s'", where, id);
        add_to(map, keyword, number);
    };
    if (value.is_object())
        for (const auto& [id, number] : entries(value))
            add(id, as_int(number));
    else if (value.is_array())
        for (const Json& entry : value) {
            if (entry.is_string())
                add(as_text(entry), 1);
            else
                add(get_text(entry, "id"), get_int(entry, "value", 1));
        }
    return map;
}

// Every side but PLAYER is judged by for_enemy. A keyword without a definition fails here even if
// an effect exists for it.
bool Keywords::can_apply(KeywordId keyword, Side side, CardKind kind) const
{
    const KeywordDef* const def = get_def(keyword);
    return def && (side == Side::PLAYER ? def->for_ally : def->for_enemy) &&
           (def->kinds & bit(kind)) != 0;
}

// Sorts the fitting keywords into pools by rarity, draws a rarity by weight, then draws a keyword
// from that rarity's pool. The weights take no account of which pools are empty; the search at the
// end makes up for that.
KeywordId Keywords::roll(Side side, CardKind kind, Random& random, const KeywordMap& owned,
                         const RarityWeights& weights) const
{
    ByRarity<base::SmallList<KeywordId, 64>> pools;
    bool any = false;
    for (const KeywordDef& def : defs_) {
        // An owned keyword stays in the draw only if it has a value, since granting an unvalued
        // one again would change nothing.
        const bool kept = def.random && can_apply(def.keyword, side, kind) &&
                          (def.has_value || !owned.has(def.keyword));
        if (kept)
            pools[size_t(def.rarity)].push_back(def.keyword);
        any = any || kept;
    }
    // Returns before `random` is used, so a roll without candidates does not advance it.
    if (!any)
        return KeywordId::NONE;

    const RarityWeights& table = weights.empty() ? random_weights_ : weights;
    double sum = 0.0;
    for (const auto& [rarity, weight] : table)
        sum += std::max(0.0, weight);
    // Stands when no weight is positive, and also if rounding keeps `rest` from falling below 0 in
    // the loop.
    Rarity wanted = Rarity::BRONZE;
    if (sum > 0.0) {
        // Subtracts weights until the drawn share is used up. With weights 70 and 30 and a draw of
        // 0.8, `rest` goes from 80 to 10 to -20, so the second rarity is taken. The strict
        // comparison keeps a weight of 0 from being picked even when the draw is 0.
        double rest = random.real() * sum;
        for (const auto& [rarity, weight] : table) {
            rest -= std::max(0.0, weight);
            if (rest < 0.0) {
                wanted = rarity;
                break;
            }
        }
    }

    // If the wanted rarity has no candidates, the next one in search_order that has some takes its
    // place, so a fitting keyword is not lost to an empty pool.
    for (const Rarity rarity : search_order(wanted)) {
        const auto& pool = pools[size_t(rarity)];
        if (!pool.empty())
            return base::one_of(pool, random);
    }
    return KeywordId::NONE;
}

std::string Keywords::display_name(KeywordId keyword, int value) const
{
    const KeywordDef* const def = get_def(keyword);
    const std::string name = def && !def->name.empty() ? def->name : std::string(id_of(keyword));
    // The number is left out for unvalued keywords and for 0, which is what a valued keyword
    // marked without its number carries.
    return has_value(keyword) && value > 0 ? format(tr("%s%d"), name, value) : name;
}

std::string Keywords::text(KeywordId keyword, int value) const
{
    const KeywordDef* const def = get_def(keyword);
    // Without a positive value the placeholder becomes a plain X, so the text still reads as a
    // general rule.
    return def ? replace_all(def->text, "{X}", value > 0 ? std::to_string(value) : "X")
               : std::string();
}

std::string Keywords::status_label(Status status, int value) const
{
    const StatusDef& def = status_def(status);
    const std::string name = def.name.empty() ? std::string(name_of(status)) : def.name;
    return def.stack ? format(tr("%s%d"), name, value) : name;
}

// Keywords without a definition go last, and the stable sort keeps them in the map's order among
// themselves.
std::vector<KeywordMap::Entry> Keywords::sorted(const KeywordMap& map) const
{
    std::vector<KeywordMap::Entry> entries(map.begin(), map.end());
    const auto place = [&](const KeywordMap::Entry& entry) {
        const int index = def_index_[size_t(entry.id)];
        return index < 0 ? INT_MAX : index;
    };
    std::stable_sort(entries.begin(), entries.end(),
                     [&](const auto& a, const auto& b) { return place(a) < place(b); });
    return entries;
}

std::string Keywords::line(const KeywordMap& map) const
{
    std::string line;
    for (const KeywordMap::Entry& entry : sorted(map))
        line += (line.empty() ? "" : " / ") + display_name(entry.id, entry.value);
    return line;
}

std::vector<std::string> Keywords::explained(const KeywordMap& map) const
{
    std::vector<std::string> lines;
    for (const KeywordMap::Entry& entry : sorted(map))
        lines.push_back(display_name(entry.id, entry.value) + ": " + text(entry.id, entry.value));
    return lines;
}

std::vector<KeywordLink> Keywords::find_in_text(std::string_view source) const
{
    std::vector<KeywordLink> links;
    for_each_mark(
        defs_, source, [&](Found found, std::string_view label, size_t at, size_t length) {
            // Marks are found by byte but links count characters, so both the text before the mark
            // and the mark itself are measured again. "《AB3》" is 9 bytes in UTF-8 but has length 5
            // here.
            links.push_back({found.keyword, found.value, int(text_length(source.substr(0, at))),
                             int(text_length(source.substr(at, length))), std::string(label)});
        });
    return links;
}

// Only marks that name a keyword lose their brackets; others are copied as they stand. `done` is
// the byte behind the last replaced mark, and the tail from there is added at the end.
std::string Keywords::strip_marks(std::string_view source) const
{
    std::string plain;
    size_t done = 0;
    for_each_mark(defs_, source, [&](Found, std::string_view label, size_t at, size_t length) {
        plain += source.substr(done, at - done);
        plain += label;
        done = at + length;
    });
    return plain += source.substr(done);
}

KeywordMap Keywords::in_text(std::string_view source) const
{
    KeywordMap map;
    for_each_mark(defs_, source, [&](Found found, std::string_view, size_t, size_t) {
        // The first mention decides the number. It is set directly because add_to would sum
        // repeated mentions and turn the 0 of a mark without a number into 1.
        if (!map.has(found.keyword))
            map.set(found.keyword, found.value);
    });
    return map;
}

// Goes through the base, evolve and sp-evolve texts in that order, so the earliest text that names
// a keyword supplies its number.
KeywordMap Keywords::mentioned_by(const CardDef& card, const KeywordMap& known) const
{
    KeywordMap map;
    for (const std::string* text :
         {&card.text_source, &card.evolve_text_source, &card.sp_evolve_text_source})
        for (const KeywordMap::Entry& entry : in_text(*text))
            if (!known.has(entry.id) && !map.has(entry.id))
                map.set(entry.id, entry.value);
    return map;
}

// Fills both lists first and indexes them last. Each keyword stands in the two lists once at most;
// a second entry would replace the first in effects_.
void Keywords::build_effects()
{
    // What a unit's keywords add to its effects, in the order in which its list holds them.
    const auto implied = [this](KeywordId keyword, Trigger trigger, TargetMode target,
                                Action action,
                                KeywordNumber number = KeywordNumber::NONE) -> Effect& {
        implied_.push_back(keyword_effect(keyword, trigger, target, action));
        implied_.back().keyword_number = number;
        return implied_.back();
    };
    using enum KeywordNumber;
    implied(KeywordId::STRIVING, Trigger::ON_TURN_START, TargetMode::SELF, Action::BUFF_ATK, VALUE);
    implied(KeywordId::TRAINING, Trigger::ON_WEAPON_USED, TargetMode::SELF, Action::BUFF_ATK,
            VALUE);
    change_details(
        implied(KeywordId::EXPLODE, Trigger::ON_DEATH, TargetMode::BLAST, Action::DAMAGE, VALUE),
        [](EffectDetails& details) { details.fx = "explosion"; });
    implied(KeywordId::CHAIN, Trigger::ON_SUMMON, TargetMode::SELF, Action::CHAIN_COPY);
    implied(KeywordId::PREDATOR, Trigger::ON_SUMMON, TargetMode::SELF, Action::DEVOUR_ALLIES).tag =
        TagId::ANIMAL;
    implied(KeywordId::RALLY_WEAPON, Trigger::ON_SUMMON, TargetMode::SELF, Action::SEARCH_DECK,
            COUNT)
        .card_filter = CardFilter::WEAPON;
    implied(KeywordId::RECOVER_WEAPON, Trigger::ON_SUMMON, TargetMode::SELF,
            Action::RETURN_GRAVEYARD_WEAPONS, COUNT);
    change_details(
        implied(KeywordId::HEAVEN_LUCK, Trigger::ON_SUMMON, TargetMode::SELF, Action::DICE_ROLL),
        [](EffectDetails& details) {
            // One chance for each face from 1 to 6, so the face decides both the label and the
            // size of the buff.
            for (int number = 1; number <= 6; ++number)
                details.chances.push_back(heaven_luck_face(number));
        });
    implied(KeywordId::REGEN, Trigger::ON_TURN_END, TargetMode::SELF, Action::HEAL, VALUE);
    implied(KeywordId::REVIVE, Trigger::ON_DEATH, TargetMode::SELF, Action::REVIVE_AT_TURN_END);

    // What the rules of playing and evolving queue for a keyword.
    const auto of_rule = [this](KeywordId keyword, Trigger trigger, TargetMode target,
                                Action action) -> Effect& {
        of_rules_.push_back(keyword_effect(keyword, trigger, target, action));
        return of_rules_.back();
    };
    of_rule(KeywordId::RETURN, Trigger::ON_CAST, TargetMode::SELF, Action::RETURN_TO_DECK);
    of_rule(KeywordId::TRANSCEND, Trigger::ON_SUMMON, TargetMode::SELF, Action::EVOLVE)
        .evolve_mode = EvolveMode::DIRECT;
    // This reference is finished with before the next of_rule call, since adding to the list may
    // move its elements.
    Effect& barrier = of_rule(KeywordId::BARRIER_DEPLOY, Trigger::ON_PLAY,
                              TargetMode::RANDOM_ALLY_OR_HERO, Action::GRANT_KEYWORD);
    barrier.granted_keyword = KeywordId::BARRIER;
    barrier.value = 1;
    of_rule(KeywordId::SUPPLY, Trigger::ON_PLAY, TargetMode::RANDOM_ALLY, Action::BUFF_HP).value =
        1;
    of_rule(KeywordId::SWIFT, Trigger::ON_PLAY, TargetMode::SELF, Action::DRAW).keyword_number =
        VALUE;
    of_rule(KeywordId::CHAIN_EVOLVE, Trigger::ON_ALLY_EVOLVED, TargetMode::SELF, Action::EVOLVE);

    // Stays out of both lists because it belongs to no keyword; callers get it through
    // weapon_draw.
    weapon_draw_ =
        keyword_effect(KeywordId::NONE, Trigger::ON_WEAPON_USED, TargetMode::SELF, Action::DRAW);
    weapon_draw_.keyword_number = VALUE;

    // Pointers are taken only now that both lists are complete, as further growth could move the
    // effects. They lead into this object, which is why it cannot be copied.
    for (const EffectList* list : {&implied_, &of_rules_})
        for (const Effect& effect : *list)
            effects_[size_t(effect.keyword)] = &effect;
}

} // namespace battle
