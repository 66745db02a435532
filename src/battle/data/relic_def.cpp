/*
 * Loads relics from JSON, checks their records, and answers questions about a loaded relic.
 * find_relic_problem names the first fault of a record, while read_relic reports none to its
 * caller and falls back to defaults. Both look names up in the same tables here. Once loaded, a
 * relic's modifiers are summed by kind, card type or tag, and its class and flags decide where it
 * may turn up.
 */
#include "battle/data/relic_def.h"

#include "base/contains.h"
#include "base/format.h"
#include "base/key_watch.h"
#include "base/log.h"
#include "battle/data/readers.h"
#include "battle/data/record_reading.h"
#include "i18n/i18n.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace battle {

namespace {

constexpr const char* SPENT_TEXT = "もう何も効果がない…";

// The moments at which a relic's effects may act; find_relic_problem refuses the others.
constexpr Trigger TRIGGERS[] = {
    Trigger::ON_BATTLE_START, Trigger::ON_TURN_START,     Trigger::ON_TURN_END,
    Trigger::ON_CARD_PLAYED,  Trigger::ON_PLAYER_DAMAGED, Trigger::ON_DRAW_EMPTY,
    Trigger::ON_ENEMY_KILLED, Trigger::ON_ENEMY_DAMAGED,  Trigger::ON_BATTLE_WON,
    Trigger::ON_ALLY_DEATH,   Trigger::ON_PLAYER_DEATH};

/// Moments that a rule handles itself; it knows this one action.
struct OnlyAction {
    Trigger trigger;
    Action action;
};
constexpr OnlyAction TRIGGER_ACTIONS[] = {{Trigger::ON_PLAYER_DEATH, Action::REVIVE},
                                          {Trigger::ON_BATTLE_WON, Action::HEAL},
                                          {Trigger::ON_ALLY_DEATH, Action::REVIVE_UNIT}};

// Positions are cast to UseOn in read_relic, so the order must match that enum.
constexpr std::string_view USE_ONS[] = {"battle", "shop", "trigger"};

bool is_known(ModifierKind kind)
{
    return kind != ModifierKind::NONE && kind != ModifierKind::UNKNOWN;
}

RelicModifier read_modifier(const Json& record, const BattleData& data, const std::string& where)
{
    RelicModifier modifier;
    modifier.kind = find_id<ModifierKind>(get_text(record, "kind"));
    // Kept apart from the value so that modifier_total_for_type can tell a missing number from a
    // given 0.
    modifier.has_value = find(record, "value") != nullptr;
    modifier.value = get_int(record, "value");
    modifier.card_types = read_card_types(read_texts(record, "card_type"), where);
    // Both spellings are read and their tags merged into one mask.
    for (const char* key : {"tags", "tag"})
        for (const std::string& text : read_texts(record, key))
            modifier.tags |= bit(data.tags.find(text));
    modifier.label = get_text(record, "label");
    modifier.skill = get_bool(record, "skill");
    return modifier;
}

/// Sums what `value_of(modifier)` gives for the modifiers of one kind.
template <class ValueOf> int sum(const RelicDef& relic, ModifierKind kind, ValueOf value_of)
{
    int sum = 0;
    for (const RelicModifier& modifier : relic.modifiers)
        if (modifier.kind == kind)
            sum += value_of(modifier);
    return sum;
}

} // namespace

// A negative `uses_left` means that no count is known, and the plain text is shown, as for relics
// without a limit.
std::string RelicDef::display_text(int uses_left) const
{
    if (!limited() || uses_left < 0)
        return text;
    if (uses_left == 0)
        return tr(SPENT_TEXT);
    return format_named(tr("{text}(残り{left}回)"), {{"text", text}, {"left", uses_left}});
}

// Collects the cards that the effects name directly or through their pools, each once and in the
// order of first mention.
std::vector<CardId> RelicDef::related_cards() const
{
    std::vector<CardId> cards;
    const auto add = [&](CardId card) {
        // Ids from SELF on are left out, so only those below it reach the list.
        if (card < CardId::SELF && !base::contains(cards, card))
            cards.push_back(card);
    };
    for (const Effect& effect : effects) {
        add(effect.card);
        for (const CardId card : effect.details->pool)
            add(card);
    }
    return cards;
}

// A class_id of 0 fits each character; otherwise the relic's class must be among those given.
bool RelicDef::for_classes(const std::vector<int>& class_ids) const
{
    return class_id == 0 || base::contains(class_ids, class_id);
}

bool RelicDef::in_pools(const std::vector<int>& class_ids) const
{
    return !charm && !event_only && for_classes(class_ids);
}

int RelicDef::modifier_total(ModifierKind kind) const
{
    return sum(*this, kind, [](const RelicModifier& modifier) { return modifier.value; });
}

// Counts the modifiers whose mask includes the type. One without a value counts as 1, so a
// modifier of 3 and one with no number add up to 4. A modifier that names no card type matches
// nothing here.
int RelicDef::modifier_total_for_type(ModifierKind kind, CardType type) const
{
    return sum(*this, kind, [&](const RelicModifier& modifier) {
        return (modifier.card_types & bit(type)) == 0 ? 0 : modifier.has_value ? modifier.value : 1;
    });
}

// One shared tag is enough, and a modifier counts once however many tags match. Unlike the sum for
// a type, a missing value isn't turned into 1.
int RelicDef::modifier_total_for_tags(ModifierKind kind, TagMask tags) const
{
    return sum(*this, kind, [&](const RelicModifier& modifier) {
        return (modifier.tags & tags) == 0 ? 0 : modifier.value;
    });
}

// Needs the names and marks in `data` to be loaded, since the text, effects, tags and the granted
// mark are resolved against them.
std::shared_ptr<const RelicDef> read_relic(const Json& record, const BattleData& data)
{
    auto relic = std::make_shared<RelicDef>();
    relic->id = get_text(record, "id");
    const std::string where = "RelicDef: " + relic->id;
    relic->relic_name = get_text(record, "name");
    relic->rarity = find_rarity(get_text(record, "rarity")).value_or(Rarity::BRONZE);
    relic->text = plain_text(get_text(record, "text"), data);
    for (const auto& [stat, amount] : entries(get_object(record, "stat_bonus"), find_stat))
        relic->stat_bonus[stat] += as_int(amount);
    for (const Json& modifier : get_list(record, "modifiers"))
        relic->modifiers.push_back(read_modifier(modifier, data, where));
    relic->effects = read_effects(get_list(record, "effects"), data, where, EffectOrigin::CARD);
    // Derived from the effects, so it must come after they are read.
    relic->triggers = triggers_of(relic->effects);

    const Json& acquire = get_object(record, "on_acquire");
    relic->on_acquire.action = get_text(acquire, "action");
    relic->on_acquire.ability = data.marks.find(get_text(acquire, "ability"));
    // No kind leaves card_kinds at 0, which acquire_targets takes as no restriction. Passing the
    // empty name on would log a warning.
    if (const std::string kind = get_text(acquire, "card_kind"); !kind.empty())
        relic->on_acquire.card_kinds = read_kinds({kind}, where);

    relic->charm = get_bool(record, "charm");
    relic->event_only = get_bool(record, "event_only");
    relic->codex = get_bool(record, "codex", true);
    relic->class_id = get_int(record, "class");
    relic->spent_into = get_text(record, "spent_into");
    // A negative count becomes 0.
    relic->uses = std::max(0, get_int(record, "uses"));
    const auto* const use_on =
        std::find(std::begin(USE_ONS), std::end(USE_ONS), get_text(record, "use_on"));
    // A missing or unknown name falls back to BATTLE; otherwise the position in the table is the
    // enum value, so "shop" gives UseOn(1).
    relic->use_on =
        use_on == std::end(USE_ONS) ? UseOn::BATTLE : UseOn(use_on - std::begin(USE_ONS));
    return relic;
}

bool is_relic_trigger(std::string_view name)
{
    return base::contains(TRIGGERS, find_id<Trigger>(name));
}

// Checks in a fixed order and returns at the first problem, so a record with several faults shows
// them one at a time as they are mended.
std::string find_relic_problem(const Json& record, const BattleData& data)
{
    const std::string id = get_text(record, "id");
    if (id.empty())
        return tr("relic: id がありません");
    // A missing rarity passes as bronze, in line with the fallback in read_relic; only a wrong
    // name is reported.
    if (const std::string rarity = get_text(record, "rarity", "bronze"); !find_rarity(rarity))
        return format(tr("relic %s: 不明なレアリティ '%s'"), id, rarity);
    for (const auto& [key, amount] : get_object(record, "stat_bonus").items())
        if (!find_stat(key))
            return format(tr("relic %s: 不明なパラメータ '%s'"), id, key);
    for (const Json& modifier : get_list(record, "modifiers")) {
        const std::string kind = get_text(modifier, "kind");
        if (!is_known(find_id<ModifierKind>(kind)))
            return format(tr("relic %s: 不明な modifier '%s'"), id, kind);
    }
    for (const Json& effect : get_list(record, "effects")) {
        const std::string name = get_text(effect, "trigger");
        const Trigger trigger = find_id<Trigger>(name);
        if (!is_relic_trigger(name))
            return format(tr("relic %s: 不明なトリガー '%s'"), id, name);
        // Triggers in this table accept a single action: an effect on ON_BATTLE_WON must be HEAL.
        // Triggers that aren't listed there pass with whatever action they name.
        for (const OnlyAction& only : TRIGGER_ACTIONS)
            if (only.trigger == trigger &&
                find_id<Action>(get_text(effect, "action")) != only.action)
                return format(tr("relic %s: %s の action は %s だけ"), id, name,
                              name_of(only.action));
    }
    // A relic may do without on_acquire, but one that has it must grant a mark that the catalogue
    // knows.
    if (const Json& acquire = get_object(record, "on_acquire"); !acquire.empty()) {
        if (const std::string action = get_text(acquire, "action"); action != "grant_ability")
            return format(tr("relic %s: 不明な on_acquire '%s'"), id, action);
        if (const std::string ability = get_text(acquire, "ability");
            data.marks.find(ability) == MarkId::NONE)
            return format(tr("relic %s: 不明な印 '%s'"), id, ability);
    }
    const std::string use_on = get_text(record, "use_on", "battle");
    // use_on matters only for relics with limited uses, so a wrong name is let through on the
    // others.
    if (get_int(record, "uses") > 0 && !base::contains(USE_ONS, use_on))
        return format(tr("relic %s: 不明な use_on '%s'"), id, use_on);
    return {};
}

} // namespace battle
