/*
 * Turns the JSON records of effects into Effect structs whose names are already resolved to ids.
 * read_effects runs an EffectReader over a list; each record gives its trigger, action and target
 * first, then conditions, filter and limit, and its params last. Params can hold further effects,
 * such as granted ones or the faces of a die, so the reader calls itself down the tree. Names are
 * looked up in the BattleData passed in, which must therefore hold its cards, tags and keywords by
 * then. Most unknown names are logged, and reading goes on.
 */
#include "battle/data/battle_data.h"

#include "base/key_watch.h"
#include "base/log.h"
#include "battle/data/record_reading.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace battle {

namespace {

/// Where the number is left out, most actions act by 1, these by 0.
constexpr Action ACT_BY_0[] = {Action::DAMAGE,   Action::FX,      Action::HEAL,
                               Action::BUFF_ATK, Action::BUFF_HP, Action::SET_ATK};

/// Where the count is left out, most actions take 1 card, these all there are.
constexpr Action TAKE_ALL[] = {Action::WEAPON_DRAW_TURN, Action::BOOST_HAND_WEAPONS,
                               Action::EXILE_GRAVEYARD_WEAPONS, Action::EXILE_HAND_WEAPONS,
                               Action::RETURN_GRAVEYARD_TO_DECK};

template <size_t N> bool is_one_of(Action action, const Action (&actions)[N])
{
    return std::find(actions, actions + N, action) != actions + N;
}

template <class Value> struct Named {
    std::string_view text;
    Value value;
};

// The first row with the same text wins. Text without a row gives the fallback and nothing is
// logged, so the fallback decides what a misspelt word does.
template <class Value, size_t N>
Value pick(const Named<Value> (&table)[N], std::string_view text, Value fallback)
{
    for (const Named<Value>& row : table)
        if (row.text == text)
            return row.value;
    return fallback;
}

// STEP has no row: read_params passes it as the fallback, so an omitted mode and an unlisted one
// both end there.
constexpr Named<EvolveMode> EVOLVE_MODES[] = {
    {"evolve", EvolveMode::EVOLVE}, {"super", EvolveMode::SUPER}, {"direct", EvolveMode::DIRECT}};
// CHOSEN needs its row although it is the default, because the fallback for unlisted words is
// NONE.
constexpr Named<PlaceColumn> PLACE_COLUMNS[] = {{"chosen", PlaceColumn::CHOSEN},
                                                {"random", PlaceColumn::RANDOM},
                                                {"all_empty", PlaceColumn::ALL_EMPTY},
                                                {"side_adjacent", PlaceColumn::SIDE_ADJACENT}};
constexpr Named<AddTo> ADD_TO[] = {{"deck", AddTo::DECK}, {"deck_top", AddTo::DECK_TOP}};
// TARGETS has no row. It is the fallback in read_params, which keeps an area that is written but
// not listed apart from NONE.
constexpr Named<IgniteArea> AREAS[] = {
    {"", IgniteArea::NONE},
    {"self_front", IgniteArea::SELF_FRONT},
    {"enemy_field", IgniteArea::ENEMY_FIELD},
    {"player_field", IgniteArea::PLAYER_FIELD},
    {"chosen_column", IgniteArea::CHOSEN_COLUMN},
    {"chosen_front", IgniteArea::CHOSEN_FRONT},
    {"chosen_front_3", IgniteArea::CHOSEN_FRONT_3},
    {"enemy_standby", IgniteArea::ENEMY_STANDBY},
};
// These words must win over the letter test in read_slot, since "front" contains an r and
// "all_empty" an l. A new word with either letter needs a row here, or it would be taken for a
// side.
constexpr Named<SummonSlot> SLOTS[] = {{"", SummonSlot::NONE},
                                       {"all_empty", SummonSlot::ALL_EMPTY},
                                       {"random_empty", SummonSlot::RANDOM_EMPTY},
                                       {"standby_random_empty", SummonSlot::STANDBY_RANDOM_EMPTY},
                                       {"front", SummonSlot::FRONT}};

/// Any other slot names sides by their letters: "l", "r", "lr".
SummonSlot read_slot(const std::string& text)
{
    // The letters may stand anywhere: "lr" gives BOTH_SIDES and "left" gives LEFT. For
    // "random_empty" this step finds an r and makes RIGHT, which is then only the fallback and
    // loses to the table.
    const bool left = text.find('l') != std::string::npos;
    const bool right = text.find('r') != std::string::npos;
    const SummonSlot sides = left && right ? SummonSlot::BOTH_SIDES
                             : left        ? SummonSlot::LEFT
                             : right       ? SummonSlot::RIGHT
                                           : SummonSlot::NONE;
    return pick(SLOTS, text, sides);
}

// Keeps a reference to the data and a mere view of `where`, so both must outlive the reader. Its
// methods are const and pass results through return values and reference parameters, which lets
// them call each other at any depth.
class EffectReader {
public:
    EffectReader(const BattleData& data, std::string_view where) : data_(data), where_(where) {}

    // Entries that are not objects are skipped and take no position: in [object, 5, object] the
    // last one gets index 1. Anything but an array gives an empty list. `parent` lends its target
    // to entries that name none.
    EffectList list(const Json& records, const Effect* parent = nullptr) const
    {
        EffectList effects;
        if (records.is_array())
            for (const Json& record : records)
                if (record.is_object())
                    effects.push_back(effect(record, int(effects.size()), parent));
        return effects;
    }

private:
    template <class... Values> void warn(const char* pattern, const Values&... values) const
    {
        log_warning("%s: %s", where_, format(pattern, values...));
    }

    /// The number of a name; one that no rule knows is told once, here, and does nothing in battle.
    template <class Id> Id id(const std::string& text, const char* what) const
    {
        // UNKNOWN is returned as it is and not turned into NONE, so a misspelt name stays distinct
        // from no name.
        const Id found = find_id<Id>(text);
        if (found == Id::UNKNOWN)
            warn("unknown %s '%s'", what, text);
        return found;
    }
    TagId tag(const std::string& text) const
    {
        const TagId found = data_.tags.find(text);
        if (found == TagId::UNKNOWN)
            warn("no card has the tag '%s'", text);
        return found;
    }
    KeywordId keyword(const std::string& text) const
    {
        const KeywordId found = data_.keywords.find(text);
        if (found == KeywordId::UNKNOWN)
            warn("unknown keyword '%s'", text);
        return found;
    }
    CardId card(const std::string& text) const
    {
        // The lookup answers NONE for an unknown card too. The test for empty text keeps a card
        // that was simply left out from being logged.
        const CardId found = data_.cards.find_card(text);
        if (found == CardId::NONE && !text.empty())
            warn("unknown card '%s'", text);
        return found;
    }

    Effect effect(const Json& record, int index, const Effect* parent) const;
    void read_target(Effect& effect, const std::string& text) const;
    void read_params(Effect& effect, EffectDetails& details, const Json& params) const;
    void read_conditions(Effect& effect, const Json& record) const;
    bool read_filter(EffectFilter& filter, const Json& record) const;
    Chance chance(const Json& record, const Effect& roll) const;
    CardFilter card_filter(Effect& effect, const std::string& text) const;

    const BattleData& data_;
    std::string_view where_;
};

// The order matters: action and target must be set before read_params runs, because some defaults
// depend on the action, and the faces of a die or coin inherit the target.
Effect EffectReader::effect(const Json& record, int index, const Effect* parent) const
{
    Effect effect;
    EffectDetails details;
    details.trigger = get_text(record, "trigger");
    details.action = get_text(record, "action");
    effect.trigger = id<Trigger>(details.trigger, "trigger");
    effect.action = id<Action>(details.action, "action");
    // The index has one byte. Positions from 255 on share the value 255 instead of wrapping round
    // to 0.
    effect.origin_index = uint8_t(std::min(index, 255));
    effect.keyword = keyword(get_text(record, "keyword"));
    // The four target fields are taken over together, since a tag or keyword selector needs its
    // name and side as well. A step that writes its own target takes none of them.
    if (parent && !find(record, "target")) {
        effect.target = parent->target;
        effect.target_tag = parent->target_tag;
        effect.target_keyword = parent->target_keyword;
        effect.target_side = parent->target_side;
    } else {
        read_target(effect, get_text(record, "target", "self"));
    }

    effect.once_per_turn = get_bool(record, "once_per_turn");
    effect.after_settle = get_bool(record, "after_settle");
    details.fx = get_text(record, "fx");
    details.sfx = get_text(record, "sfx");
    details.hit_fx = get_text(record, "hit_fx");
    details.label = get_text(record, "label");
    details.skill = get_bool(record, "skill");

    read_conditions(effect, record);
    // This `filter` is an object beside `params` and tests whether the effect is queued. The text
    // of the same name inside `params` is a different thing and chooses cards.
    effect.has_filter = read_filter(details.filter, get_object(record, "filter"));
    // Without a limit object limit_count stays NOT_GIVEN. An empty object means once per battle,
    // and only the word "turn" makes it count per turn.
    if (const Json* limit = find(record, "limit"); limit && limit->is_object()) {
        effect.limit_count = get_int(*limit, "count", 1);
        effect.limit_per_turn = get_text(*limit, "per", "battle") == "turn";
    }
    read_params(effect, details, get_object(record, "params"));
    // Has to come last, as read_filter and read_params still write to the local details.
    // Afterwards they are const, and copies of the effect share them.
    effect.details = std::make_shared<const EffectDetails>(std::move(details));
    return effect;
}

/// A mode, or a selector such as "tag:bomb@ally".
void EffectReader::read_target(Effect& effect, const std::string& text) const
{
    const size_t colon = text.find(':');
    if (colon == std::string::npos) {
        effect.target = id<TargetMode>(text, "target");
        return;
    }
    // In "tag:bomb@ally" the colon is at 3, so the mode looked up is "tag:", colon included. The
    // name runs to a second colon or to the end, here "bomb@ally"; its @ splits off the side
    // "ally" and leaves "bomb". A side that is neither "ally" nor "enemy" counts as both.
    effect.target = id<TargetMode>(text.substr(0, colon + 1), "target");
    std::string name = text.substr(colon + 1, text.find(':', colon + 1) - (colon + 1));
    if (const size_t at = name.find('@'); at != std::string::npos) {
        const std::string side = name.substr(at + 1);
        effect.target_side = side == "ally"    ? SelectorSide::ALLY
                             : side == "enemy" ? SelectorSide::ENEMY
                                               : SelectorSide::BOTH;
        name.resize(at);
    }
    if (effect.target == TargetMode::TAG)
        effect.target_tag = tag(name);
    else if (effect.target == TargetMode::KEYWORD)
        effect.target_keyword = keyword(name);
}

void EffectReader::read_params(Effect& effect, EffectDetails& details, const Json& params) const
{
    const auto is_given = [&](std::string_view key) { return find(params, key) != nullptr; };

    effect.value_from = id<ValueKey>(get_text(params, "value_from"), "value_from");
    // With value_from, value is added to what is counted, so it must default to 0. A count of 4
    // with div 2 and mult 3 then gives 0 + 4 / 2 * 3 = 6; a default of 1 would make it 7.
    const bool acts_by_0 = is_given("value_from") || is_one_of(effect.action, ACT_BY_0);
    effect.value = get_int(params, "value", acts_by_0 ? 0 : 1);
    // Counts are divided by this, so 0 and negative numbers are raised to 1.
    effect.div = std::max(1, get_int(params, "div", 1));
    effect.mult = get_int(params, "mult", 1);
    // Only the upper end is capped: 20000 becomes 9999, while 0 and negative numbers pass as
    // written.
    effect.times = std::min(get_int(params, "times", 1), MOST_REPEATS);
    effect.times_from = id<ValueKey>(get_text(params, "times_from"), "times_from");
    effect.count_from = id<ValueKey>(get_text(params, "count_from"), "count_from");
    // The first case that fits wins: NOT_GIVEN for actions that take all there are, 0 where
    // count_from supplies a number to be added, else 1.
    const int usual_count = is_one_of(effect.action, TAKE_ALL) ? NOT_GIVEN
                            : is_given("count_from")           ? 0
                                                               : 1;
    // NOT_GIVEN is INT_MIN, so the cap leaves it alone and "all" does not turn into a number.
    effect.count = std::min(get_int(params, "count", usual_count), MOST_REPEATS);

    effect.hp_max = get_int(params, "hp_max", INT_MAX);
    effect.tag = tag(get_text(params, "tag"));
    effect.no_hero = get_bool(params, "no_hero");
    details.cause = get_text(params, "cause", "effect");
    // Looked up without id(), so an unknown cause is not logged. The text as written stays in
    // details.cause.
    effect.cause = find_id<DamageCause>(details.cause);
    effect.no_bonus = get_bool(params, "no_bonus");
    effect.nullify = get_bool(params, "nullify");
    effect.same_id = get_bool(params, "same_id");
    effect.half = get_bool(params, "half");
    effect.top = get_bool(params, "top");
    effect.x_from_exiled = get_text(params, "x_from") == "exiled";

    effect.status = id<Status>(get_text(params, "status"), "status");
    effect.granted_keyword = keyword(get_text(params, "keyword"));
    effect.card_tag = tag(get_text(params, "card_tag"));
    // Must follow the line for card_tag: with SEARCH_DECK the filter text may itself be a tag,
    // which card_filter then writes into card_tag.
    effect.card_filter = card_filter(effect, get_text(params, "filter"));
    effect.evolve_mode = pick(EVOLVE_MODES, get_text(params, "mode"), EvolveMode::STEP);
    effect.slot = read_slot(get_text(params, "slot"));
    // Left out, the column is CHOSEN; written but not listed, it is NONE.
    effect.place_column =
        pick(PLACE_COLUMNS, get_text(params, "column", "chosen"), PlaceColumn::NONE);
    // Left out means the enemy's side, and any word other than "enemy" the player's.
    effect.place_side = get_text(params, "side", "enemy") == "enemy" ? Side::ENEMY : Side::PLAYER;
    effect.add_to = pick(ADD_TO, get_text(params, "to"), AddTo::HAND);
    effect.from = get_text(params, "from") == "exile" ? Pile::EXILE : Pile::GRAVEYARD;
    effect.area = pick(AREAS, get_text(params, "area"), IgniteArea::TARGETS);
    const std::string card_id = get_text(params, "card_id");
    // "self" is tested first because it has an id of its own and is not the name of a card to look
    // up.
    effect.card = card_id == "self" ? CardId::SELF : card(card_id);
    for (const std::string& text : read_texts(params, "tags"))
        effect.tags |= bit(tag(text));

    effect.burn = get_int(params, "burn");
    effect.duration = get_int(params, "duration", -1);
    effect.turns = get_int(params, "turns");
    effect.draw_after = get_int(params, "draw_after");
    effect.weapon_cost = get_int(params, "weapon_cost", -1);
    // Left out, these are NOT_GIVEN, so that a written 0 keeps its own meaning: a chance of 0
    // percent differs from no chance being asked for.
    effect.chance = get_given(params, "chance");
    // REVIVE has its percentage under hp_percent; a plain "percent" in its params is not read.
    effect.percent = get_given(params, effect.action == Action::REVIVE ? "hp_percent" : "percent");
    effect.enemy_value = get_given(params, "enemy_value");
    effect.random = get_given(params, "random");
    effect.hp = get_given(params, "hp");
    effect.cost = get_given(params, "cost");

    details.grant_label = get_text(params, "label");
    // Unknown cards are logged and dropped. has_pool still records that a pool was written, so one
    // without a single known card stays distinct from no pool.
    for (const std::string& text : read_texts(params, "pool"))
        if (const CardId entry = card(text); entry != CardId::NONE)
            details.pool.push_back(entry);
    details.has_pool = is_given("pool");
    details.rarity_weights = read_rarity_weights(get_object(params, "rarity_weights"));
    details.chance_luck_step = get_int(params, "chance_luck_step");
    details.unit_mult = get_int(params, "unit_mult", 2);
    details.unit_barrier = get_int(params, "unit_barrier", 1);
    details.damage_mult = get_int(params, "damage_mult", 2);

    // Granted effects get no parent, so a target that they leave out is "self". A single `effect`
    // goes behind those of `effects`: after two of them it has index 2.
    details.effects = list(get_list(params, "effects"));
    if (const Json* one = find(params, "effect"); one && one->is_object())
        details.effects.push_back(this->effect(*one, int(details.effects.size()), nullptr));
    // The effect is passed on while it is still being read. That works because chance() and the
    // steps below it use just its action and target, which are already set.
    if (effect.action == Action::DICE_ROLL)
        for (const Json& face : get_list(params, "faces"))
            details.chances.push_back(chance(face, effect));
    // Both sides are pushed in this order, so heads stay at 0 and tails at 1 even if one of them
    // has no effects.
    if (effect.action == Action::COIN_TOSS)
        for (const char* side : {"heads", "tails"})
            details.chances.push_back(chance(get_object(params, side), effect));
}

/// A face holds a list of effects, or is one itself.
Chance EffectReader::chance(const Json& record, const Effect& roll) const
{
    Chance chance;
    chance.label = get_text(record, "label");
    chance.kind = get_text(record, "kind", "good");
    // A list wins over an action on the face itself. The short form, where the face is the effect,
    // is for dice alone; a coin side without `effects` stays empty.
    if (find(record, "effects"))
        chance.effects = list(get_list(record, "effects"), &roll);
    else if (roll.action == Action::DICE_ROLL && !get_text(record, "action").empty())
        chance.effects.push_back(effect(record, 0, &roll));
    // Indexes were given before this step, so they can have gaps: of three steps whose middle one
    // has no action, 0 and 2 remain. Steps with an UNKNOWN action stay.
    std::erase_if(chance.effects, [](const Effect& step) { return step.action == Action::NONE; });
    return chance;
}

// The same text is read differently for each action, and actions without a case ignore it. The
// effect comes by reference because SEARCH_DECK may set its card_tag.
CardFilter EffectReader::card_filter(Effect& effect, const std::string& text) const
{
    switch (effect.action) {
    case Action::EXILE_GRAVEYARD_WEAPONS:
        return text == "any" ? CardFilter::ANY : CardFilter::WEAPON;
    case Action::EXILE_HAND_RANDOM:
        return text == "weapon"       ? CardFilter::WEAPON
               : text == "non_weapon" ? CardFilter::NON_WEAPON
                                      : CardFilter::ANY;
    case Action::SEARCH_DECK:
        if (text.empty())
            return CardFilter::ANY;
        if (text == "weapon")
            return CardFilter::WEAPON;
        if (text == "monster")
            return CardFilter::MONSTER;
        // Any word not handled above is taken for a tag.
        effect.card_tag = tag(text);
        return CardFilter::TAG;
    default:
        return CardFilter::ANY;
    }
}

void EffectReader::read_conditions(Effect& effect, const Json& record) const
{
    const Json* const conditions = find(record, "condition");
    if (!conditions || conditions->is_null())
        return;
    // A wrong type leaves the effect without conditions, so it acts as if all of them held.
    if (!conditions->is_object()) {
        warn("condition must be a dictionary or null (treated as true)");
        return;
    }
    // One that no rule knows counts as true.
    for (const auto& [key, limit] : entries(*conditions, known_id<ConditionKey>)) {
        Condition condition{.key = key};
        switch (key) {
        // A condition holds one tag, so {"a": 2, "b": 3} becomes two conditions with the values 2
        // and 3. The continue skips the shared push_back, which would add another one without a
        // tag.
        case ConditionKey::EXILED_TAG_MIN:
            for (const auto& [tag_name, count] : entries(limit))
                effect.conditions.push_back({key, tag(tag_name), Pile::NONE, as_int(count)});
            continue;
        case ConditionKey::EXILED_FROM:
            condition.pile = id<Pile>(as_text(limit), "pile");
            break;
        case ConditionKey::IS_EXTRA_TURN:
        case ConditionKey::CHOSEN_STANDBY:
            condition.value = as_bool(limit);
            break;
        default:
            condition.value = as_int(limit);
        }
        effect.conditions.push_back(condition);
    }
}

bool EffectReader::read_filter(EffectFilter& filter, const Json& record) const
{
    // Presence is kept apart from the mask. If only unknown types are written, the mask is 0 and
    // would look like no test; the flag still says that one was asked for.
    filter.has_card_type = find(record, "card_type") != nullptr;
    filter.card_types = read_card_types(read_texts(record, "card_type"), where_);
    filter.has_tag = find(record, "tag") != nullptr;
    for (const std::string& text : read_texts(record, "tag"))
        filter.tags |= bit(tag(text));
    filter.has_tier = find(record, "enemy_tier") != nullptr;
    for (const std::string& text : read_texts(record, "enemy_tier"))
        filter.enemy_tiers |= uint8_t(bit(id<RewardTier>(text, "enemy tier")));
    // After an unknown rarity min_rarity stays -1, the value of a card without one, so this test
    // holds no card back.
    if (const std::string rarity = get_text(record, "min_rarity"); !rarity.empty()) {
        const std::optional<Rarity> known = find_rarity(rarity);
        if (known)
            filter.min_rarity = int(*known);
        else
            warn("unknown rarity '%s'", rarity);
    }
    // At least 1 where it is written; left out, the field keeps NOT_GIVEN.
    if (find(record, "every_turns"))
        filter.every_turns = std::max(1, get_int(record, "every_turns"));
    filter.min_turn = get_given(record, "min_turn");
    filter.max_turn = get_given(record, "max_turn");
    filter.hp_percent_at_most = get_given(record, "hp_percent_at_most");
    filter.hp_at_most = get_given(record, "hp_at_most");
    // Any key makes the filter count, even one that is not read above.
    return !record.empty();
}

} // namespace

EffectList read_effects(const Json& list, const BattleData& data, std::string_view where,
                        EffectOrigin origin)
{
    EffectList effects = EffectReader(data, where).list(list);
    // Only the outer effects get this origin. Those nested in details are const by now and keep
    // the default, CARD.
    for (Effect& effect : effects)
        effect.origin = origin;
    return effects;
}

} // namespace battle
