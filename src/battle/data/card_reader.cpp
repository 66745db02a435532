/*
 * Builds card definitions from JSON records, in two passes over the data. read_card fills the
 * fields and makes one full copy of the card per unlock record, leaving the texts as written.
 * resolve_texts then turns these into plain texts, which needs the names of other cards and so has
 * to wait until the cards are in the database. Ids and tags must be registered before read_card
 * runs, because it looks its own index and its tags up. Odd values are mostly logged or clamped
 * rather than rejected.
 */
#include "battle/data/readers.h"

#include "base/log.h"
#include "battle/data/rarity.h"
#include "battle/data/record_reading.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace battle {

namespace {

// An unknown number is logged and read as a monster, so loading goes on.
CardType read_type(int number, const std::string& where)
{
    switch (number) {
    case 1:
        return CardType::MONSTER;
    case 2:
        return CardType::SPELL;
    case 3:
        return CardType::OBJECT;
    }
    log_warning("%s: unknown card type %d", where, number);
    return CardType::MONSTER;
}

AimMode read_aim(const std::string& text, const std::string& where)
{
    // "none" is a valid value and is handled before the lookup, so that it raises no warning. An
    // unknown text is logged and stays UNKNOWN in the card.
    const AimMode aim = text == "none" ? AimMode::NONE : find_id<AimMode>(text);
    if (aim == AimMode::UNKNOWN)
        log_warning("%s: unknown target_mode '%s'", where, text);
    return aim;
}

ExtraCost read_cost(const Json& record)
{
    // Negative prices become 0, so paying can't hand anything out and ExtraCost::empty() holds
    // when nothing is due.
    return {std::max(0, get_int(record, "ap")), std::max(0, get_int(record, "discard")),
            std::max(0, get_int(record, "hp"))};
}

/// A spell with the tag "weapon" takes weapon bonuses when one of its hits does.
CardKind kind_of(const CardDef& card)
{
    // Reads the type, the tag mask and the effects, so all three must be set before the call.
    if (card.type != CardType::SPELL)
        return card.type == CardType::OBJECT ? CardKind::OBJECT : CardKind::MONSTER;
    const bool takes_bonus =
        card.is_weapon() && std::any_of(card.effects.begin(), card.effects.end(), [](auto& effect) {
            return effect.action == Action::DAMAGE && !effect.no_bonus;
        });
    return takes_bonus ? CardKind::WEAPON : CardKind::SPELL;
}

void set_effects(CardDef& card, EffectList effects)
{
    card.effects = std::move(effects);
    card.triggers = triggers_of(card.effects);
    card.kind = kind_of(card);
}

/// The card as it is from some floor on.
std::shared_ptr<CardDef> read_upgrade(const CardDef& base, const Json& unlock,
                                      const BattleData& data)
{
    // Starts as a copy of the base, so whatever the unlock record leaves out stays as on the base
    // card, its index included.
    auto card = std::make_shared<CardDef>(base);
    const std::string where = "CardDef: " + base.id;
    const auto effects = [&](const char* key) {
        return read_effects(get_list(unlock, key), data, where, EffectOrigin::CARD);
    };
    card->unlock_level = get_int(unlock, "floor", 2);
    // A plain pointer, so the base must outlive its copies; the base owns them through its
    // upgrades.
    card->unlock_base = &base;
    // Replaced without a check for the key, unlike the fields below: an unlock record has to
    // repeat the effects that it wants to keep.
    set_effects(*card, effects("effects"));
    if (const std::string text = get_text(unlock, "text"); !text.empty())
        card->text_source = text;
    // Tests for the key and not for content, so an empty list can take the evolve effects away.
    // For the texts, an empty value means keeping the base's.
    if (find(unlock, "evolve_effects"))
        card->evolve_effects = effects("evolve_effects");
    if (const std::string text = get_text(unlock, "evolve_text"); !text.empty())
        card->evolve_text_source = text;
    if (const Json* keywords = find(unlock, "keywords"))
        card->keywords = data.keywords.parse(*keywords, where);
    return card;
}

} // namespace

std::shared_ptr<CardDef> read_card(const Json& record, const BattleData& data)
{
    auto card = std::make_shared<CardDef>();
    card->id = get_text(record, "id");
    const std::string where = "CardDef: " + card->id;
    const auto effects = [&](const Json& holder, const char* key) {
        return read_effects(get_list(holder, key), data, where, EffectOrigin::CARD);
    };

    // NONE if the id has not been registered yet.
    card->index = data.cards.find_card(card->id);
    card->card_name = get_text(record, "name");
    card->type = read_type(get_int(record, "type", 1), where);
    card->rarity = normalized_rarity(get_text(record, "rarity", "bronze"));
    card->class_id = get_int(record, "class");
    card->token = get_bool(record, "token");
    card->retired = get_bool(record, "retired");
    card->no_marks = get_bool(record, "no_marks");

    card->cost = get_int(record, "cost");
    card->cost_down_per_exile = get_int(record, "cost_down_per_exile");
    card->cost_down_per_bomb = get_int(record, "cost_down_per_bomb");
    card->cost_down_per_enemy = get_int(record, "cost_down_per_enemy");
    card->atk = get_int(record, "atk");
    card->hp = get_int(record, "hp");
    // Tags that the table doesn't know are skipped without a message. The list keeps the written
    // order for display, while the mask serves has_tag().
    for (const std::string& text : read_texts(record, "tags")) {
        const TagId tag = data.tags.find(text);
        if (tag == TagId::NONE || tag == TagId::UNKNOWN)
            continue;
        card->tags.push_back(tag);
        card->tag_mask |= bit(tag);
    }
    if (const Json* keywords = find(record, "keywords"))
        card->keywords = data.keywords.parse(*keywords, where);

    card->target_mode = read_aim(get_text(record, "target_mode", "none"), where);
    card->aura_weapon_damage = get_int(get_object(record, "aura"), "weapon_damage");
    card->requires_hand_weapon = get_int(get_object(record, "requires"), "hand_weapon");
    card->requires_graveyard_weapon = get_int(get_object(record, "requires"), "graveyard_weapon");

    // Must come after the type and the tags, from which the kind is worked out.
    set_effects(*card, effects(record, "effects"));
    for (const Json& mode : get_list(record, "modes")) {
        EffectList mode_effects = effects(mode, "effects");
        // Taken before the list is moved into the mode below.
        const TriggerMask triggers = triggers_of(mode_effects);
        card->modes.push_back(
            {get_text(mode, "label"), get_text(mode, "text"), std::move(mode_effects), triggers});
    }
    card->evolve_effects = effects(record, "evolve_effects");
    card->sp_evolve_effects = effects(record, "sp_evolve_effects");
    card->evolve_extra_cost = read_cost(get_object(record, "evolve_extra_cost"));
    card->sp_evolve_extra_cost = read_cost(get_object(record, "sp_evolve_extra_cost"));
    // The default of -1 matters here: 0 is a real bonus of nothing, while a value below 0 stands
    // for the usual one.
    card->evolve_atk_bonus = get_int(record, "evolve_atk_bonus", -1);
    card->sp_evolve_atk_bonus = get_int(record, "sp_evolve_atk_bonus", -1);
    card->sp_evolve_hp_bonus = get_int(record, "sp_evolve_hp_bonus", -1);
    card->attack_needs_evolve = get_bool(record, "attack_needs_evolve");
    card->special_points = get_int(record, "special_points", -1);

    card->text_source = get_text(record, "text");
    card->evolve_text_source = get_text(record, "evolve_text");
    card->sp_evolve_text_source = get_text(record, "sp_evolve_text");

    card->art_focus_y = std::clamp(get_real(record, "art_focus_y", 0.5), 0.0, 1.0);
    card->art_zoom = std::max(1.0, get_real(record, "art_zoom", 1.0));
    // Both coordinates are needed; a shorter list leaves the centred default.
    if (const Json& focus = get_list(record, "sp_art_focus"); focus.size() >= 2) {
        card->sp_art_focus_x = as_real(focus[0], 0.5);
        card->sp_art_focus_y = as_real(focus[1], 0.5);
    }
    card->sp_art_zoom = get_real(record, "sp_art_zoom", 1.15);
    card->hit_fx = get_text(record, "hit_fx");
    card->bgm = get_text(record, "bgm");

    // Gathered apart from the card, so that card->upgrades is still empty while it is being copied
    // and no copy holds other copies. The loop stands last because a field set after it would be
    // missing from the upgrades.
    std::vector<std::shared_ptr<CardDef>> upgrades;
    for (const Json& unlock : get_list(record, "unlocks"))
        if (unlock.is_object())
            upgrades.push_back(read_upgrade(*card, unlock, data));
    // unlocked() relies on this order. The sort is stable, so of two upgrades for the same floor
    // the one written later stays later and is the one picked.
    std::stable_sort(upgrades.begin(), upgrades.end(), [](const auto& a, const auto& b) {
        return a->unlock_level < b->unlock_level;
    });
    card->upgrades = std::move(upgrades);
    return card;
}

std::string plain_text(std::string_view source, const BattleData& data)
{
    // Card references are replaced by names first, so strip_marks() works on the text with the
    // names already in it.
    return data.keywords.strip_marks(CardRefs(data.cards).plain(source));
}

// Needs the other cards in the database: a reference to one that isn't there yet would show its id
// instead of its name. The recursion goes one level deep, as upgrades have none themselves.
void resolve_texts(CardDef& card, const BattleData& data)
{
    card.text = plain_text(card.text_source, data);
    card.evolve_text = plain_text(card.evolve_text_source, data);
    card.sp_evolve_text = plain_text(card.sp_evolve_text_source, data);
    for (const std::shared_ptr<CardDef>& upgrade : card.upgrades)
        resolve_texts(*upgrade, data);
}

} // namespace battle
