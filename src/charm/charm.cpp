#include "charm/charm.h"

#include "base/format.h"
#include "base/text.h"
#include "i18n/i18n.h"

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
    if (quality)
        record["quality"] = true;
    return record;
}

Charm Charm::from_json(const Json& record)
{
    Charm charm;
    charm.uid = get_int(record, "uid");
    charm.charm_name = get_text(record, "name");
    charm.rarity =
        battle::find_rarity(get_text(record, "rarity", "bronze")).value_or(Rarity::COUNT);
    if (int(charm.rarity) >= RARITY_COUNT)
        charm.rarity = Rarity::COUNT;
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
            points += def->points_at(effect.x);
    return points;
}

const EffectDef* Charm::skill(const CharmDefs& defs) const
{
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

std::string Charm::display_name(const CharmDefs& defs) const
{
    const std::string& title = defs.rarity(rarity).charm_title;
    return title.empty() ? charm_name : tr(title);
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
    const std::vector<Line> all = lines(defs, class_id);
    for (size_t i = 0; i < effects.size(); i++)
        if (const EffectDef* def = defs.find(effects[i].id); def && !all[i].idle)
            visit(*def, def->sound_level(effects[i].x));
}

std::string Charm::relic_id() const
{
    return format("charm_%d", uid);
}

Json Charm::run_start_effects(const CharmDefs& defs, int class_id) const
{
    Json effects = Json::array();
    each_acting(defs, class_id, [&](const EffectDef& def, int x) {
        for (Json action : get_list(*def.record, "run_start")) {
            action["count"] = get_int(action, "count", 1) * (def.is_skill() ? 1 : x);
            effects.push_back(std::move(action));
        }
    });
    return effects;
}

std::shared_ptr<const battle::RelicDef>
Charm::relic(const CharmDefs& defs, const battle::BattleData& data, int class_id) const
{
    Json bonus = Json::object();
    Json modifiers = Json::array();
    Json triggered = Json::array();
    each_acting(defs, class_id, [&](const EffectDef& def, int x) {
        const int times = def.is_skill() ? 1 : x;
        for (const auto& [key, amount] : get_object(*def.record, "stat_bonus").items())
            bonus[key] = get_int(bonus, key) + as_int(amount) * x;
        for (Json modifier : get_list(*def.record, "modifiers")) {
            modifier["value"] = get_int(modifier, "value") * times;
            modifier["label"] = def.name;
            modifier["skill"] = def.is_skill();
            modifiers.push_back(std::move(modifier));
        }
        for (Json effect : get_list(*def.record, "effects")) {
            if (!effect["params"].is_object())
                effect["params"] = Json::object();
            if (!def.is_skill())
                effect["params"]["value"] = get_int(effect["params"], "value", 1) * x;
            effect["label"] = def.name;
            effect["skill"] = def.is_skill();
            triggered.push_back(std::move(effect));
        }
    });
    if (bonus.empty() && modifiers.empty() && triggered.empty() &&
        run_start_effects(defs, class_id).empty())
        return nullptr;
    return battle::read_relic({{"id", relic_id()},
                               {"name", display_name(defs)},
                               {"rarity", battle::name_of(rarity)},
                               {"text", text(defs)},
                               {"stat_bonus", std::move(bonus)},
                               {"modifiers", std::move(modifiers)},
                               {"effects", std::move(triggered)},
                               {"charm", true}},
                              data);
}

} // namespace charm
