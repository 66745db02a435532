// Reads all data files as the game does and tells what is wrong in them: what the loader reports,
// what it lets pass although no player would ever see it act, and names that nothing defines.
// Names that are defined but used by no record are listed, too; they are no faults.

#include "base/files.h"
#include "base/json.h"
#include "base/log.h"
#include "base/pattern.h"
#include "base/resources.h"
#include "battle/data/battle_data.h"
#include "battle/rules/target_rules.h"
#include "battle/rules/unit_actions.h"
#include "checks/text_check.h"
#include "profile/profile_data.h"
#include "run/rewards/card_pack.h"
#include "run/rules/makers_wishes.h"
#include "ui/app.h"
#include "ui/show_data.h"

#include <algorithm>
#include <bitset>
#include <cctype>
#include <cstdio>
#include <filesystem>
#include <map>
#include <nlohmann/json.hpp>
#include <set>

using namespace battle;
namespace fs = std::filesystem;

namespace {

// Checks the data in two passes and counts its findings in three counters, of which only the
// faults decide the exit code. main first looks at the raw JSON: doubled ids, names that nothing
// has, sounds and enemies that no other file mentions. It then lets the game's own loaders run
// with a log sink that turns their complaints into faults, and hands the result to DataCheck. That
// class walks through all records, testing them and marking what they use, and lists the unmarked
// rest at the end. The order matters, since the list of unused names is right only after every
// record has left its marks.
int faults = 0;
int unused = 0;
int missing = 0;

// Whatever should make the run fail has to pass through here, as main returns 1 as soon as this
// counter is above 0. Unused and missing things are printed elsewhere and leave the exit code
// alone.
template <class... Values> void fault(const char* pattern, const Values&... values)
{
    ++faults;
    std::printf("%s\n", format(pattern, values...).c_str());
}

// Rests on the order of the enumerators: a trigger added between these two counts as one of units
// without a change here. The card triggers below work the same way with their own range.
bool is_unit_trigger(Trigger trigger)
{
    return trigger >= Trigger::ON_SUMMON && trigger <= Trigger::ON_COUNTDOWN;
}

bool is_card_trigger(Trigger trigger)
{
    return trigger >= Trigger::ON_CAST && trigger <= Trigger::ON_TURN_START_GRAVEYARD;
}

// Rules that only the player's cards can use: neither enemies nor anything found on the road.
bool is_for_cards(Trigger trigger)
{
    return is_card_trigger(trigger);
}
bool is_for_cards(Action action)
{
    return !serves_enemies(action);
}
bool is_for_cards(TargetMode target)
{
    // Only enemies have a back row to aim at.
    return needs_choice(target) || target == TargetMode::CHOSEN_OR_HERO ||
           target == TargetMode::FRONT_COLUMN_STANDBY;
}
bool is_for_cards(AimMode)
{
    // Every aim counts as a rule for cards, so an unused target_mode is reported with "of cards"
    // whatever its value.
    return true;
}
bool is_for_cards(ValueKey key)
{
    // Only the keys that are not just for cards are named, so a new key counts as one for cards
    // until it is added here.
    return key != ValueKey::ALLY_UNITS && key != ValueKey::ENEMY_UNITS &&
           key != ValueKey::ENEMY_KILLS && key != ValueKey::SELF_ATK;
}
bool is_for_cards(ConditionKey key)
{
    // The cases are those that do not belong to cards alone. A new condition falls to the default
    // and is reported as one of cards.
    switch (key) {
    case ConditionKey::HERO_HP_MAX:
    case ConditionKey::HERO_HP_PERCENT_MAX:
    case ConditionKey::SELF_ATK_MIN:
    case ConditionKey::ENEMY_UNITS_MIN:
    case ConditionKey::ALLY_UNITS_MIN:
    case ConditionKey::CARDS_PLAYED_TURN_MIN:
    case ConditionKey::HAND_SIZE_MIN:
        return false;
    default:
        return true;
    }
}
// Catches the tables without an overload of their own, here statuses and modifiers. The plain
// functions above win for their own types, so a new table gets the words "of cards" only through
// another overload.
template <class Id> bool is_for_cards(Id)
{
    return false;
}

/// The names of one table, and which of them the records use.
template <class Id> class Uses {
public:
    // The number of the id is its place in the bitset. std::bitset::set throws for a number of 256
    // or more, so a table that grows past that needs a larger seen_.
    void add(Id id) { seen_.set(size_t(id)); }
    void report(const char* what) const
    {
        const std::span<const std::string_view> names = names_of(Id{});
        // Starts behind UNKNOWN, so that neither it nor anything before it is reported. If UNKNOWN
        // were 1 in a table of 5 names, the numbers 2, 3 and 4 would be looked at.
        for (size_t i = size_t(Id::UNKNOWN) + 1; i < names.size(); ++i)
            if (!seen_.test(i)) {
                ++unused;
                std::printf("unused %s%s: %s\n", what, is_for_cards(Id(i)) ? " of cards" : "",
                            std::string(names[i]).c_str());
            }
    }

private:
    std::bitset<256> seen_;
};

// What the walk through the records fills and report_unused reads. The Uses tables can print
// themselves by name; keywords and cards are kept as bare numbers and ids, because their names
// come from the loaded definitions.
struct AllUses {
    Uses<Trigger> triggers;
    Uses<Action> actions;
    Uses<TargetMode> targets;
    Uses<AimMode> aims;
    Uses<ValueKey> values;
    Uses<ConditionKey> conditions;
    Uses<Status> statuses;
    Uses<ModifierKind> modifiers;
    std::bitset<MAX_KEYWORDS> keywords;
    std::set<CardId> cards;

    // Takes only which keywords the map holds; their numbers play no part in whether a keyword is
    // used.
    void add(const KeywordMap& map)
    {
        for (const KeywordMap::Entry& entry : map)
            keywords.set(size_t(entry.id));
    }
};

/// Where an effect stands, and with it what its rules will find when it runs.
struct Place {
    std::string where;
    // Both flags start as false, the strict case: a target that needs a unit or a choice is then a
    // fault.
    bool has_source = false; // a unit does it
    bool aimed = false;      // the player has chosen a target
};

bool holds(const std::vector<ui::FxCatalog::Entry>& list, const std::string& id)
{
    return std::any_of(list.begin(), list.end(),
                       [&](const ui::FxCatalog::Entry& entry) { return entry.id == id; });
}

// Keeps references to what it is given, so the battle data, the tag names and the catalogue have
// to outlive it. The checks share uses_ and tags_, which grow with every record and are never
// reset, so one object serves for one run.
class DataCheck {
public:
    DataCheck(const BattleData& data, const Json& tag_names, const ui::FxCatalog& pictures)
        : data_(data), tag_names_(tag_names), pictures_(pictures)
    {
    }

    void run()
    {
        // The cards have to come before check_tags, which compares the tags they left in tags_
        // with the named ones. report_unused comes last, because all the checks before it may
        // still add to uses_.
        for (const CardDef* card : data_.cards.cards())
            check_card(*card);
        for (const EnemyDef* enemy : data_.cards.enemies().all())
            check_enemy(*enemy);
        for (const RelicDef* relic : data_.cards.relics().all())
            check_relic(*relic);
        for (const Character* character : data_.cards.characters().all())
            check_character(*character);
        check_keywords();
        check_marks();
        check_tags();
        check_balance();
        report_unused();
    }

private:
    void check_effects(const EffectList& effects, const Place& place)
    {
        for (const Effect& effect : effects)
            check_effect(effect, place);
    }

    // Does two jobs in one walk: it marks every name that the effect uses, and it tests whether
    // the effect can work at this place. It calls itself through check_effects for the effects
    // inside chances and for granted ones, so nested effects leave their marks, too.
    void check_effect(const Effect& effect, const Place& place)
    {
        const EffectDetails& details = *effect.details;
        const std::string& where = place.where;
        uses_.triggers.add(effect.trigger);
        uses_.actions.add(effect.action);
        uses_.targets.add(effect.target);
        uses_.values.add(effect.value_from);
        uses_.values.add(effect.times_from);
        uses_.values.add(effect.count_from);
        uses_.statuses.add(effect.status);
        // Fire counts as used even when the effect names another status or none. Without this, a
        // status that comes only through the action or through burn would be listed as unused. The
        // same holds for CATACLYSM below.
        if (effect.action == Action::IGNITE || effect.burn > 0)
            uses_.statuses.add(Status::FIRE);
        if (effect.action == Action::CATACLYSM)
            uses_.statuses.add(Status::CATACLYSM);
        for (const Condition& condition : effect.conditions)
            uses_.conditions.add(condition.key);
        if (effect.granted_keyword != KeywordId::NONE)
            uses_.keywords.set(size_t(effect.granted_keyword));
        // NONE and SELF point at no particular card, so they must not count as the use of one.
        if (effect.card != CardId::NONE && effect.card != CardId::SELF)
            uses_.cards.insert(effect.card);
        uses_.cards.insert(details.pool.begin(), details.pool.end());

        // The target is tested only where the action makes use of it. For other actions the target
        // mode may hold anything without a fault.
        if (acts_on_targets(effect.action)) {
            if (!place.has_source && needs_source(effect.target))
                fault("%s: \"%s\" finds no target, since no unit does it", where,
                      name_of(effect.target));
            if (!place.aimed && needs_choice(effect.target))
                fault("%s: \"%s\" finds no target, since the player aims at none", where,
                      name_of(effect.target));
        }

        // The name has to be in the catalogue first; only a known effect is then asked whether it
        // can be drawn on a hero. The name "none" is let off the second question, not the first.
        if (!details.fx.empty()) {
            if (!holds(pictures_.effects(), details.fx))
                fault("%s: no effect \"%s\" in fx_catalog.json", where, details.fx);
            else if (!pictures_.hits_hero(details.fx) && details.fx != "none" &&
                     (effect.target == TargetMode::ENEMY_HERO ||
                      effect.target == TargetMode::SELF_HERO))
                fault("%s: \"%s\" aims at a hero but does not draw on heroes", where, details.fx);
        }
        if (!details.hit_fx.empty() && !holds(pictures_.hits(), details.hit_fx))
            fault("%s: no hit \"%s\" in fx_catalog.json", where, details.hit_fx);

        // The outcomes of a chance run where the effect itself runs, so they keep its place.
        // Granted effects below lose both flags: they are tested as if no unit did them and nobody
        // had aimed, even inside an aimed effect of a unit.
        for (const Chance& chance : details.chances)
            check_effects(chance.effects, place);
        if (!details.effects.empty())
            check_effects(details.effects, {where + ", granted", false, false});
    }

    void check_enemy_effects(const CardDef& card)
    {
        for (const Effect& effect : card.effects)
            if (!serves_enemies(effect.action))
                fault("%s: \"%s\" does nothing for an enemy", card.id, effect.details->action);
    }

    void check_card(const CardDef& card)
    {
        check_id(card.id);
        if (card.class_id == ENEMY_CLASS)
            check_enemy_effects(card);
        check_card_version(card, card.id);
        // Each upgrade is a whole card of its own and goes through the same tests as the base
        // version. Its faults carry the floor: level 3 of a card "c_0001" is reported as "c_0001,
        // floor 3".
        for (const auto& upgrade : card.upgrades) {
            const std::string where = format("%s, floor %d", card.id, upgrade->unlock_level);
            // An empty list is a fault only if the base card has effects to lose. A card without
            // effects may have upgrades without them.
            if (upgrade->effects.empty() && !card.effects.empty())
                fault("%s: the upgrade takes the card's effects away", where);
            check_card_version(*upgrade, where);
        }

        // Kept as text, because check_tags compares them with the keys of tags.json.
        for (const TagId tag : card.tags)
            tags_.insert(std::string(data_.tags.id_of(tag)));
        uses_.aims.add(card.target_mode);
        if (!card.hit_fx.empty() && !holds(pictures_.hits(), card.hit_fx))
            fault("%s: no hit \"%s\" in fx_catalog.json", card.id, card.hit_fx);
    }

    // Serves the base card and each upgrade alike; `where` tells them apart in the messages.
    // Aiming is a matter of the whole version, while the source is settled anew for each of its
    // effects.
    void check_card_version(const CardDef& card, const std::string& where)
    {
        const bool is_spell = card.type == CardType::SPELL;
        const Place place{where, !is_spell, card.target_mode != AimMode::NONE};
        for (const Effect& effect : card.effects) {
            const bool on_board = is_unit_trigger(effect.trigger);
            // A spell fires only on card triggers. Any other card fires on unit triggers and on
            // card triggers except ON_CAST. So ON_SUMMON on a spell is a fault, as is ON_CAST on a
            // unit, while ON_TURN_START_GRAVEYARD passes for both.
            const bool fires = is_spell ? is_card_trigger(effect.trigger)
                                        : on_board || (is_card_trigger(effect.trigger) &&
                                                       effect.trigger != Trigger::ON_CAST);
            if (!fires)
                fault("%s: \"%s\" never fires for this kind of card", where,
                      effect.details->trigger);
            // The source depends on the trigger and not on the kind of card: with a card trigger
            // there is no unit on the board to act, so a target that needs one is a fault even on
            // a unit card.
            check_effect(effect, {where, on_board, place.aimed});
        }
        for (const CardMode& mode : card.modes)
            check_effects(mode.effects, place);
        // Evolving is done by a unit on the board, hence the source. The player aims at nothing
        // then, so a target that needs a choice is a fault here even if the card itself is played
        // with an aim.
        check_effects(card.evolve_effects, {where + ", evolved", true, false});
        check_effects(card.sp_evolve_effects, {where + ", super-evolved", true, false});
        uses_.add(card.keywords);
        for (const std::string* text : {&card.text, &card.evolve_text, &card.sp_evolve_text})
            check_text(*text, where);
    }

    /// What is left of the marks in a plain text names nothing.
    void check_text(const std::string& text, const std::string& where)
    {
        for (const char* mark : {"《", "{card:"})
            if (text.find(mark) != std::string::npos)
                fault("%s: \"%s\" names something unknown", where, text);
    }

    /// Ids travel through the text look-up, which leaves only such texts alone.
    void check_id(const std::string& id)
    {
        // Takes an unsigned char because std::isalnum is undefined for negative values, which the
        // bytes of Japanese text would be where char is signed. The test for an empty id is needed
        // as well, since all_of is true for an empty text.
        const auto plain = [](unsigned char c) { return std::isalnum(c) || c == '_'; };
        if (id.empty() || !std::all_of(id.begin(), id.end(), plain))
            fault("the id \"%s\" holds more than letters, digits and underscores", id);
    }

    // Serves the first line-up, the second phase and each random wave. Besides testing the places
    // it marks the cards and keywords, so that a card which only ever comes as a spawn is not
    // listed as unused.
    void check_spawns(const std::vector<SpawnRecord>& spawns, const std::string& where)
    {
        for (const SpawnRecord& spawn : spawns) {
            const CardDef* card = data_.cards.card(spawn.card);
            if (!card)
                continue; // the loader has told
            uses_.cards.insert(spawn.card);
            uses_.add(spawn.keywords);
            if (card->class_id != ENEMY_CLASS)
                fault("%s: %s is no enemy card, so it never counts as remaining", where, card->id);
            // Columns count from 0: on a board with 5 columns, 4 still fits and 5 is a fault.
            if (spawn.column >= data_.balance.board_columns)
                fault("%s: %s stands beside the board", where, card->id);
        }
    }

    void check_enemy(const EnemyDef& enemy)
    {
        check_id(enemy.id);
        if (enemy.spawns.empty())
            fault("%s: nobody ever comes", enemy.id);
        check_spawns(enemy.spawns, enemy.id);
        check_spawns(enemy.phase_shift.spawns, enemy.id + ", second phase");
        for (const std::vector<SpawnRecord>& wave : enemy.phase_shift.random_waves)
            check_spawns(wave, enemy.id + ", random wave");
        // These are marked without asking whether the enemy has such a summon or skill. A value
        // that stands for no card does no harm, since report_unused asks the set only about cards
        // from the database.
        for (const CardId card :
             {enemy.standby_summon.card, enemy.damage_summon.card, enemy.break_skill.card})
            uses_.cards.insert(card);
        uses_.cards.insert(enemy.player_bonus_cards.begin(), enemy.player_bonus_cards.end());
        uses_.add(enemy.hero_keywords);
        uses_.add(enemy.unit_keywords);
        // The skills of the broken boss get the same tests as the usual ones. Their afflictions
        // have to be marked here because they are no effects and never come through check_effect.
        for (const auto* skills : {&enemy.boss_skills, &enemy.broken_boss_skills})
            for (const BossSkill& skill : *skills) {
                check_text(skill.text, enemy.id);
                uses_.cards.insert(skill.card);
                for (const Affliction& affliction : skill.afflictions) {
                    uses_.statuses.add(affliction.status);
                    if (affliction.keyword != KeywordId::NONE)
                        uses_.keywords.set(size_t(affliction.keyword));
                }
            }
    }

    void check_relic(const RelicDef& relic)
    {
        check_id(relic.id);
        check_text(relic.text, relic.id);
        // A relic is no unit and nobody aims it, so both flags are false. The same goes for the
        // special moves of a character.
        check_effects(relic.effects, {relic.id, false, false});
        for (const Effect& effect : relic.effects)
            if (effect.trigger == Trigger::ON_ENEMY_KILLED && effect.details->filter.has_tag)
                fault("%s: a kill carries no tags, so the effect never passes its filter",
                      relic.id);
        for (const RelicModifier& modifier : relic.modifiers)
            uses_.modifiers.add(modifier.kind);
    }

    void check_character(const Character& character)
    {
        check_id(character.id);
        for (const StarterDeck& deck : character.starter_decks) {
            if (deck.cards.empty())
                fault("%s: the deck %s is empty", character.id, deck.id);
            for (const CardId id : deck.cards) {
                const CardDef* card = data_.cards.card(id);
                // Class 0 fits every character. A character of class 2 may thus start with cards
                // of class 0 or 2, while one of class 3 is a fault, as is any card that cannot be
                // obtained. An id without a card is passed over.
                if (card && (!card->is_obtainable() ||
                             (card->class_id != 0 && card->class_id != character.class_id)))
                    fault("%s: %s does not belong into the deck %s", character.id, card->id,
                          deck.id);
            }
        }
        for (const std::string& relic : character.initial_relics)
            if (!data_.cards.relics().find(relic))
                fault("%s: no relic %s", character.id, relic);
        for (const Character::Special& special : character.specials)
            for (const SpecialMove& move : special.levels) {
                const std::string where =
                    format("%s, %s, level %d", character.id, special.id, move.level);
                check_effects(move.effects, {where, false, false});
                check_text(move.text, where);
            }
    }

    void check_keywords()
    {
        const Keywords& keywords = data_.keywords;
        // The enumerators between UNKNOWN and COUNT are the keywords that the program knows by
        // name. Each needs an entry in keywords.json, so a new enumerator calls for a new record.
        for (size_t i = size_t(KeywordId::UNKNOWN) + 1; i < size_t(KeywordId::COUNT); ++i)
            if (!keywords.get_def(KeywordId(i)))
                fault("keywords.json: \"%s\" has a rule but no definition", name_of(KeywordId(i)));
        for (const KeywordDef& def : keywords.all()) {
            check_id(def.id);
            // Without that flag its number would stay 1.
            const bool shows_value = def.text.find("{X}") != std::string::npos;
            const Effect* effect = keywords.effect_of(def.keyword);
            const bool uses_value = effect && effect->keyword_number != KeywordNumber::NONE;
            // Either sign is enough: a text that shows {X}, or an effect that makes use of the
            // keyword's number.
            if ((shows_value || uses_value) && !def.has_value)
                fault("%s: it counts, so it needs \"value\": true", def.id);
            // `kinds` holds one bit for each CardKind, and the shift binds tighter than the &. If
            // HERO were 3, a mask of 8 would pass, since 8 >> 3 is 1, and a mask of 7 would be a
            // fault.
            if (def.keyword == KeywordId::BARRIER && !(def.kinds >> int(CardKind::HERO) & 1))
                fault("%s: heroes must be able to carry it", def.id);
        }
        for (size_t i = size_t(Status::UNKNOWN) + 1; i < size_t(Status::COUNT); ++i)
            if (!keywords.status_def(Status(i)).defined)
                fault("keywords.json: the status \"%s\" is missing", name_of(Status(i)));
        check_weights(keywords.random_weights(), "keywords.json, random_grant");
    }

    // Also marks the keywords that marks bring along, so that a keyword found only there does not
    // count as unused.
    void check_marks()
    {
        for (const MarkDef& mark : data_.marks.all_defs()) {
            check_id(mark.id);
            check_text(mark.text, mark.id);
            if (mark.curse && mark.pack_weight > 0)
                fault("%s: skill packs would offer this curse; set its pack_weight to 0", mark.id);
            if (mark.keyword != KeywordId::NONE)
                uses_.keywords.set(size_t(mark.keyword));
        }
    }

    // An empty table passes, as there is nothing to draw from. One with entries needs at least one
    // above 0: {0, 0} is a fault and {0, 1} is not.
    void check_weights(const RarityWeights& weights, const std::string& where)
    {
        const auto positive = [](const auto& entry) { return entry.second > 0; };
        if (!weights.empty() && std::none_of(weights.begin(), weights.end(), positive))
            fault("%s: all weights are 0", where);
    }

    void check_tags()
    {
        std::set<std::string> named;
        for (const auto& [tag, name] : tag_names_.items())
            named.insert(tag);
        // erase does two things at once: it returns 0 for a tag without a name, and it takes the
        // used ones out of the set. With names a and b and used tags b and c, c is a fault and a
        // is left over as unused.
        for (const std::string& tag : tags_)
            if (!named.erase(tag))
                fault("tags.json: the tag \"%s\" has no name", tag);
        for (const std::string& tag : named)
            list_unused("tag", tag);
    }

    // Marks what the balance brings into play without any record naming it: the card and the
    // keywords of the game ender, and REAR_PREP as soon as rear_shift_fails is above 0.
    void check_balance()
    {
        const Balance& balance = data_.balance;
        uses_.cards.insert(balance.game_ender.card);
        for (const EnderKeyword& entry : balance.game_ender.keyword_pool)
            uses_.keywords.set(size_t(entry.keyword));
        if (balance.rear_shift_fails > 0)
            uses_.keywords.set(size_t(KeywordId::REAR_PREP));
        if (balance.special_gauge.kill_points <= 0)
            fault("balance.json: no kill fills the special gauge");
    }

    void list_unused(const char* what, const std::string& id)
    {
        ++unused;
        std::printf("unused %s: %s\n", what, id.c_str());
    }

    /// Rules that wait for the player's cards are told apart from those that enemies might use.
    void report_unused()
    {
        // The effect of a keyword counts only if something uses that keyword; otherwise its action
        // or status would look used although no record leads to it. This has to run before the
        // reports below, as it still adds marks. A source and an aim are both taken as given.
        for (const KeywordDef& def : data_.keywords.all())
            if (const Effect* effect = data_.keywords.effect_of(def.keyword);
                effect && uses_.keywords.test(size_t(def.keyword)))
                check_effect(*effect, {def.id, true, true});
        uses_.triggers.report("trigger");
        uses_.actions.report("action");
        uses_.targets.report("target");
        uses_.aims.report("target_mode");
        uses_.values.report("value key");
        uses_.conditions.report("condition");
        uses_.statuses.report("status");
        uses_.modifiers.report("modifier");
        // Keywords with battle_count are left out, whether a record uses them or not.
        for (const KeywordDef& def : data_.keywords.all())
            if (!def.battle_count && !uses_.keywords.test(size_t(def.keyword)))
                list_unused("keyword", def.id);
        // A card that can be obtained needs no record to bring it into play, and a retired one is
        // not expected to have any. The rest have to be summoned, spawned or otherwise named by
        // something, or they are listed.
        for (const CardDef* card : data_.cards.cards())
            if (!card->is_obtainable() && !card->retired && !uses_.cards.contains(card->index))
                list_unused("card", card->id);
    }

    const BattleData& data_;
    const Json& tag_names_;
    const ui::FxCatalog& pictures_;
    AllUses uses_;
    std::set<std::string> tags_;
};

/// Everything with an id of its own is a record.
int count_records(const Json& value)
{
    // Goes through lists and objects at any depth, so records inside records count as well: an
    // object with an id that holds a list of two more such objects makes 3.
    int count = value.is_object() && value.contains("id") ? 1 : 0;
    if (value.is_structured())
        for (const Json& inner : value)
            count += count_records(inner);
    return count;
}

/// Of two records with one id in a list, only the first would ever be found.
void check_ids(const Json& value, const std::string& where)
{
    // The set is new for each list, so the same id may stand in two different lists. Lists inside
    // records are reached by the recursion below.
    std::set<std::string> ids;
    if (value.is_array())
        for (const Json& record : value)
            if (const std::string id = get_text(record, "id");
                !id.empty() && !ids.insert(id).second)
                fault("%s: %s stands there twice", where, id);
    if (value.is_structured())
        for (const Json& inner : value)
            check_ids(inner, where);
}

/// Texts that look like an id, such as "e_0003", and rarities: each has to be there.
class NameCheck {
public:
    explicit NameCheck(const std::map<std::string, Json>& files)
    {
        // All files have to be gathered before the first one is checked, because a record may name
        // something from a file that comes later. The whole work happens in this constructor,
        // which is why main only creates the object.
        for (const auto& [name, value] : files)
            gather_ids(value);
        for (const auto& [name, value] : files)
            check(value, "", name);
    }

private:
    static bool looks_like_id(const std::string& text)
    {
        // Matches small letters, one underscore and exactly four digits: "e_0003" does, "e_003"
        // and "E_0003" do not. Texts of another form are never tested, so an id outside this
        // pattern gets no check here. Being static, the pattern is built only once.
        static const base::Pattern ID("^[a-z]+_[0-9]{4}$");
        return ID.find(text).has_value();
    }
    static bool is_rarity(const std::string& text)
    {
        return find_rarity(text) || text == "common" || text == "rare"; // those are for events
    }

    void gather_ids(const Json& value)
    {
        if (value.contains("name")) // else it only speaks of what has that id
            ids_.insert(get_text(value, "id"));
        if (value.is_structured())
            for (const Json& inner : value)
                gather_ids(inner);
    }
    /// `key` is the one that the value stands under, also in a list.
    void check(const Json& value, const std::string& key, const std::string& where)
    {
        if (value.is_object()) {
            // The names in an object may be ids themselves, as in a table by card. They are passed
            // with an empty key, so that the rarity test does not touch them.
            for (const auto& [name, inner] : value.items()) {
                check_text(name, "", where);
                check(inner, name, where);
            }
        } else if (value.is_array()) {
            // Hands the key down, so each text in a list under "rarities" is tested as a rarity.
            for (const Json& inner : value)
                check(inner, key, where);
        } else if (value.is_string())
            check_text(value.get<std::string>(), key, where);
    }
    void check_text(const std::string& text, const std::string& key, const std::string& where)
    {
        if (looks_like_id(text) && !ids_.contains(text))
            fault("%s: nothing has the id \"%s\"", where, text);
        // The shortened word covers both "rarity" and "rarities", also as part of a longer key.
        if (key.find("rarit") != std::string::npos && !is_rarity(text))
            fault("%s: no rarity is called \"%s\"", where, text);
    }

    std::set<std::string> ids_;
};

/// An enemy that only its own file knows stands on no map.
void report_strangers(const std::map<std::string, Json>& files)
{
    // Puts all other files into one long text and searches it for each id. Any mention will do,
    // whatever key it stands under.
    std::string others;
    for (const auto& [name, value] : files)
        if (name != "enemies.json")
            others += value.dump();
    if (const auto enemies = files.find("enemies.json"); enemies != files.end())
        for (const Json& enemy : enemies->second)
            if (const std::string id = get_text(enemy, "id"); others.find(id) == others.npos) {
                ++unused;
                std::printf("unused enemy: %s\n", id.c_str());
            }
}

/// Every track that a record names, and every sound, with its file.
class SoundCheck {
public:
    SoundCheck()
    {
        // With the error code, a missing folder gives an empty walk instead of an exception.
        // Sounds are known by file name without folder and ending, so "ui/click.wav" would count
        // as "click".
        std::error_code error;
        for (const fs::directory_entry& entry :
             fs::recursive_directory_iterator(resource_path("assets/sfx"), error))
            if (entry.is_regular_file())
                sounds_.insert(entry.path().stem().string());
    }

    void run(const std::map<std::string, Json>& files)
    {
        const auto table = files.find("bgm.json");
        if (table == files.end())
            return;
        // Has to be set before the first check_track, which looks up every id in it.
        tracks_ = table->second.value("tracks", Json::object());
        for (const auto& [id, track] : tracks_.items())
            if (!resource_exists(get_text(track, "file")))
                fault("bgm.json: %s: no file \"%s\"", id, get_text(track, "file"));
        // Apart from the table of tracks, each entry is a situation with either one id or a list
        // of them. A single id is wrapped into a list so that one loop serves both.
        for (const auto& [situation, ids] : table->second.items())
            if (situation != "tracks")
                for (const Json& id : ids.is_array() ? ids : Json::array({ids}))
                    check_track(id, "bgm.json");
        for (const auto& [name, value] : files)
            if (name != "bgm.json")
                check_names(value, name);
        // Keys that begin with an underscore are skipped and need no sound.
        if (const auto gains = files.find("sfx_volume.json"); gains != files.end())
            for (const auto& [key, gain] : gains->second.items())
                if (!key.starts_with('_') && !has_sound(key))
                    fault("sfx_volume.json: unknown sound \"%s\"", key);
    }

private:
    bool has_sound(const std::string& key) const
    {
        // One key can stand for several file names, and a single existing one is enough to make
        // the key known.
        const std::vector<std::string> names = ui::SfxLibrary::names(key);
        return std::any_of(names.begin(), names.end(),
                           [&](const std::string& name) { return sounds_.contains(name); });
    }
    void check_track(const Json& id, const std::string& where)
    {
        // Anything that is not a text is passed over, and so are an empty text and "none", which
        // ask for no track.
        if (id.is_string() && id != "" && id != "none" && !tracks_.contains(id.get<std::string>()))
            fault("%s: unknown track \"%s\"", where, id.get<std::string>());
    }

    void check_names(const Json& value, const std::string& where)
    {
        if (!value.is_structured())
            return;
        if (value.is_object()) {
            for (const char* key : {"bgm", "battle_bgm"})
                if (value.contains(key))
                    check_track(value[key], where);
            const std::string sound = get_text(value, "sfx");
            if (!sound.empty() && !sounds_.contains(sound))
                fault("%s: unknown sound \"%s\"", where, sound);
        }
        for (const Json& inner : value)
            check_names(inner, where);
    }

    Json tracks_;
    std::set<std::string> sounds_;
};

/// The English of the game. A text that stands there twice is a fault.
Json read_messages()
{
    std::set<std::string> texts;
    // Runs while the file is being parsed, because the finished object holds each key only once
    // and a double would no longer show. It returns true so that the parser keeps everything.
    const auto once = [&texts](int, Json::parse_event_t event, const Json& text) {
        if (event == Json::parse_event_t::key && !texts.insert(text).second)
            fault("en.json: \"%s\" stands twice, and only the last one counts",
                  text.get<std::string>());
        return true;
    };
    // The last argument turns exceptions off: broken JSON gives a discarded value instead of
    // ending the program.
    const Json english = Json::parse(read_resource("i18n/en.json").value_or(""), once, false);
    return get_object(english, "messages");
}

} // namespace

/// data_check [TREE]: the tree that holds the folder `data`, by default the program's own.
int main(int argc, char** argv)
{
    // Has to come before the first resource_path, as all later look-ups start from this root.
    if (argc > 1)
        set_resource_root(argv[1]);
    std::error_code error;
    std::vector<fs::path> files;
    for (const fs::directory_entry& entry : fs::directory_iterator(resource_path("data"), error))
        if (entry.path().extension() == ".json")
            files.push_back(entry.path());
    if (files.empty())
        fault("no data files");
    // A directory is listed in no particular order; sorting makes the messages come out in the
    // same order every time.
    std::sort(files.begin(), files.end());

    int records = 0;
    Json tag_names = Json::object();
    std::map<std::string, Json> values;
    for (const fs::path& file : files) {
        const std::optional<Json> value = base::parse(read_file(file.string()).value_or(""));
        if (!value) {
            // A broken file is reported and left out of `values`, and the others are still
            // checked.
            fault("%s: no valid JSON", file.filename().string());
            continue;
        }
        records += count_records(*value);
        check_ids(*value, file.filename().string());
        if (file.filename() == "tags.json" && value->is_object())
            tag_names = *value;
        values.emplace(file.filename().string(), *value);
    }
    NameCheck{values};
    SoundCheck().run(values);
    report_strangers(values);

    // While this sink is in place, each warning or error that the loaders log becomes a fault. It
    // has to be set before the first load and stay until the App exists, since the App is created
    // under it as well. Afterwards the former sink returns, so later log lines do not count.
    const LogSink before = set_log_sink([](LogLevel level, const std::string& line) {
        if (level != LogLevel::INFO)
            fault("%s", line);
    });
    const std::shared_ptr<const BattleData> data = BattleData::load();
    const std::shared_ptr<const run::RunData> run = run::RunData::load(data);
    const auto profile = profile::ProfileData::load(run);
    const ui::App app(data);
    set_log_sink(before);
    for (const auto& [card, cutin] : app.shows->cutins)
        if (!data->cards.known_card(card))
            fault("card_cutin.json: unknown card \"%s\"", card);
    DataCheck(*data, tag_names, app.shows->effects).run();
    const run::MakersWishes& wishes = *run->debug;
    if (wishes.opening.enabled || wishes.event.enabled || wishes.pack.enabled())
        fault("debug.json: a wish of the makers is on, and every player would get it");
    // operator[] adds a null value if the file is not there, so validate is called in any case.
    if (const std::string problem = run::CardPack::validate(*data, values["packs.json"]);
        !problem.empty())
        fault("packs.json: %s", problem);

    const Json messages = read_messages();
    checks::check_texts(values, messages, [](const std::string& where, const std::string& what) {
        fault("%s: %s", where, what);
    });
    // Gaps have a counter of their own: they are printed and summed up, but do not make the run
    // fail.
    checks::find_gaps(values, messages, [](const std::string& what) {
        ++missing;
        std::printf("missing %s\n", what.c_str());
    });

    std::printf("data_check: records %d faults %d unused %d missing %d\n", records, faults, unused,
                missing);
    return faults == 0 ? 0 : 1;
}
