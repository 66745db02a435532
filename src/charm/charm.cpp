/*
 * Saves and loads charms, describes them to the player and turns them into what a run and a battle
 * use. Effects are stored as an id and a level x, and their meaning is looked up in CharmDefs each
 * time. Texts, points and grades follow from that look-up, and an id it does not know is shown as
 * it is but gives no points. For a run, effects that are idle for the class are filtered out, and
 * the rest become start effects or are combined into one relic.
 */
#include "charm/charm.h"

#include "base/format.h"
#include "base/text.h"
#include "battle/data/readers.h"
#include "charm/charm_generator.h"
#include "i18n/i18n.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace charm {

// ---- The saved form

Json Charm::to_json() const
{
    Json list = Json::array();
    for (const Effect& effect : effects)
        list.push_back({{"id", effect.id}, {"x", effect.x}});
    Json record{{"uid", uid},
                {"name", charm_name},
                {"rarity", battle::name_of(rarity)},
                {"effects", std::move(list)},
                {"favorite", favorite}};
    // Written only when set, so the key is absent from the record of an ordinary charm.
    if (quality)
        record["quality"] = true;
    return record;
}

Charm Charm::from_json(const Json& record)
{
    Charm charm;
    charm.uid = get_int(record, "uid");
    charm.charm_name = get_text(record, "name");
    // A record without a rarity counts as bronze, while a name that is not recognised becomes
    // Rarity::COUNT, the mark for an unknown rarity.
    charm.rarity =
        battle::find_rarity(get_text(record, "rarity", "bronze")).value_or(Rarity::COUNT);
    if (int(charm.rarity) >= RARITY_COUNT)
        charm.rarity = Rarity::COUNT;
    // Entries that are not objects are skipped. Ids are not checked against the definitions here,
    // so unknown ones survive loading and saving.
    for (const Json& effect : get_list(record, "effects"))
        if (effect.is_object())
            charm.effects.push_back({get_text(effect, "id"), get_int(effect, "x", 1)});
    charm.favorite = get_bool(record, "favorite");
    charm.quality = get_bool(record, "quality");
    return charm;
}

// ---- As players see it

int Charm::total_points(const CharmDefs& defs) const
{
    int points = 0;
    for (const Effect& effect : effects)
        if (const EffectDef* def = defs.find(effect.id))
            points += def->points_at(def->sound_level(effect.x));
    return points;
}

const EffectDef* Charm::skill(const CharmDefs& defs) const
{
    // The first skill in the list is the one that counts.
    for (const Effect& effect : effects)
        if (const EffectDef* def = defs.find(effect.id); def && def->is_skill())
            return def;
    return nullptr;
}

std::string Charm::skill_label(const CharmDefs& defs) const
{
    const EffectDef* own = skill(defs);
    if (!own)
        return {};
    return own->kind == Kind::CLASS_SKILL ? format(tr("専用:%s"), defs.class_name_of(own->class_id))
                                          : tr("スキル");
}

Grade Charm::grade(const CharmDefs& defs) const
{
    return defs.rarity(rarity).grade_of(total_points(defs), quality);
}

std::string Charm::grade_text(const CharmDefs& defs) const
{
    return defs.rarity(rarity).grade_name(grade(defs));
}

/// The saved name is in the language in which the charm was made, so a known charm gets it anew.
std::string Charm::display_name(const CharmDefs& defs) const
{
    // A fixed title of the rarity goes before any made name. The saved name is used only if the
    // rarity or one of the effects is unknown.
    const std::string& title = defs.rarity(rarity).charm_title;
    if (!title.empty())
        return tr(title);
    const auto is_known = [&defs](const Effect& effect) { return defs.find(effect.id) != nullptr; };
    return rarity != Rarity::COUNT && std::all_of(effects.begin(), effects.end(), is_known)
               ? CharmGenerator::make_name(defs, rarity, effects)
               : charm_name;
}

std::vector<Charm::Line> Charm::lines(const CharmDefs& defs, int class_id) const
{
    std::vector<Line> lines;
    for (const Effect& effect : effects) {
        const EffectDef* def = defs.find(effect.id);
        if (def)
            lines.push_back({def->text_at(def->sound_level(effect.x)), def->kind,
                             class_id != ANY_CLASS && def->kind == Kind::CLASS_SKILL &&
                                 def->class_id != 0 && def->class_id != class_id});
        else
            lines.push_back({effect.id});
    }
    return lines;
}

std::string Charm::text(const CharmDefs& defs, std::string_view separator) const
{
    std::vector<std::string> texts;
    for (const Line& line : lines(defs))
        texts.push_back(line.text);
    return join(texts, separator);
}

// ---- In a run

/// Calls `visit(def, x)` with each effect that acts for the class.
template <class Visit>
void Charm::each_acting(const CharmDefs& defs, int class_id, Visit visit) const
{
    // lines() gives one line per effect in the same order, also for unknown ids, so all[i] belongs
    // to effects[i]. Skipping a line there would break the pairing.
    const std::vector<Line> all = lines(defs, class_id);
    for (size_t i = 0; i < effects.size(); i++)
        if (const EffectDef* def = defs.find(effects[i].id); def && !all[i].idle)
            visit(*def, def->sound_level(effects[i].x));
}

std::string Charm::relic_id() const
{
    return format("charm_%d", uid);
}

std::vector<run::StartEffect> Charm::run_start_effects(const CharmDefs& defs, int class_id) const
{
    std::vector<run::StartEffect> effects;
    each_acting(defs, class_id, [&](const EffectDef& def, int x) {
        // Taken by value, so that scaling leaves the shared definition alone.
        for (run::StartEffect effect : def.run_start) {
            // A level multiplies the count of ordinary effects only: a count of 2 at level 3 gives
            // 6, while a skill keeps its 2.
            effect.count *= def.is_skill() ? 1 : x;
            effects.push_back(effect);
        }
    });
    return effects;
}

std::shared_ptr<const battle::RelicDef>
Charm::relic(const CharmDefs& defs, const battle::BattleData& data, int class_id) const
{
    const auto relic = std::make_shared<battle::RelicDef>();
    bool acts = false;
    each_acting(defs, class_id, [&](const EffectDef& def, int x) {
        // Levels start at 1 and the list at 0, so the definition needs a relic for each level that
        // sound_level can return.
        const battle::RelicDef& part = *def.relics[size_t(x) - 1];
        for (int i = 0; i < battle::STAT_COUNT; ++i)
            relic->stat_bonus[battle::Stat(i)] += part.stat_bonus[battle::Stat(i)];
        for (const battle::RelicModifier& modifier : part.modifiers)
            relic->modifiers.push_back(modifier);
        for (const battle::Effect& effect : part.effects)
            relic->effects.push_back(effect);
        acts = true;
    });
    // A charm with no effect for this class gives no relic, and callers must expect null.
    if (!acts)
        return nullptr;
    relic->id = relic_id();
    relic->relic_name = display_name(defs);
    // Caps the rarity at LEGEND, so that the COUNT of an unknown one does not reach the relic.
    relic->rarity = std::min(rarity, Rarity::LEGEND);
    // Covers all effects of the charm, including those that are idle for the class.
    relic->text = battle::plain_text(text(defs), data);
    // Has to come after the effects are gathered, since the mask is worked out from them.
    relic->triggers = battle::triggers_of(relic->effects);
    relic->charm = true;
    return relic;
}

} // namespace charm
