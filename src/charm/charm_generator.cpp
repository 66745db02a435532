/*
 * Makes random charms whose effects cost exactly a rolled budget. Quality and skill are decided
 * once per charm; then whole attempts are made until one comes out even. An attempt takes the
 * skill or a main effect, pays back overspending with demerits, and fills the rest with further
 * effects. A failed attempt is thrown away, not mended. Choices depend on the order of the draws
 * and of the effects in the file, so moving either changes what the same random sequence gives.
 */
#include "charm/charm_generator.h"

#include "i18n/i18n.h"

#include <algorithm>
#include <cmath>

namespace charm {
namespace {

constexpr int BUDGET_REROLLS = 5;
// Together with the rerolls this allows 5 x 200 = 1000 attempts before generate falls back to a
// fixed effect.
constexpr int MAX_ATTEMPTS = 200;

/// Null, without a draw, when nothing has any weight.
template <class Option> const Option* pick(const std::vector<Option>& options, Random& random)
{
    // The result points into the options, so they must outlive it.
    double total = 0.0;
    for (const Option& option : options)
        total += option.weight;
    if (total <= 0.0)
        return nullptr;
    const int picked =
        pick_weighted(options, random, [](const Option& option) { return option.weight; });
    // The options cannot be empty here, as their total is above 0, so there is a last one to take.
    return picked < 0 ? &options.back() : &options[size_t(picked)];
}

} // namespace

// Demerits have negative points and so raise the rest: from -2, a demerit of -2 leads back to 0.
void CharmGenerator::Attempt::add(const Choice& choice)
{
    effects.push_back({choice.effect->id, choice.x});
    taken.push_back(choice.effect);
    rest -= choice.points();
}

// One effect per group. load uses the id where no group is given, so even then no effect comes
// twice.
bool CharmGenerator::Attempt::blocks(const EffectDef& effect) const
{
    return std::any_of(taken.begin(), taken.end(),
                       [&](const EffectDef* each) { return each->group == effect.group; });
}

Charm CharmGenerator::generate(Rarity rarity, Random& random, int uid)
{
    const RarityDef& def = defs_.rarity(rarity);
    const bool quality = random.real() < def.quality_rate;
    const EffectDef* skill = roll_skill(rarity, quality, random);
    Charm charm{.uid = uid, .rarity = rarity};
    for (int roll = 0; roll < BUDGET_REROLLS && charm.effects.empty(); roll++) {
        last_budget = def.roll_budget(random, quality);
        for (int tries = 0; tries < MAX_ATTEMPTS && charm.effects.empty(); tries++) {
            Attempt next{.rest = last_budget};
            if (attempt(next, rarity, quality, skill, random))
                charm.effects = std::move(next.effects);
        }
    }
    // The fallback below does not count as fine, even if the roll said so.
    charm.quality = quality && !charm.effects.empty();
    if (charm.effects.empty()) {
        fallback_count++;
        const EffectDef* plainest = defs_.find("max_hp");
        // At least 1, so that the bounds of the clamp hold when max_hp is unknown or has no
        // levels. With a lowest budget of 4 and three levels, the charm gets level 3.
        const int most = std::max(1, plainest ? plainest->max_x() : 1);
        charm.effects = {{"max_hp", std::clamp(def.budget_min, 1, most)}};
    }
    charm.charm_name = make_name(defs_, rarity, charm.effects);
    return charm;
}

const EffectDef* CharmGenerator::roll_skill(Rarity rarity, bool quality, Random& random) const
{
    const RarityDef& def = defs_.rarity(rarity);
    const double class_rate = def.rates(quality).class_skill_rate;
    // If the roll succeeds but no class skill can appear at this rarity, the generic skill still
    // gets its chance. Rates of 0 use no draw.
    if (class_rate > 0.0 && random.real() < class_rate)
        if (const EffectDef* skill = roll_skill_of(Kind::CLASS_SKILL, rarity, random))
            return skill;
    if (def.generic_skill_rate > 0.0 && random.real() < def.generic_skill_rate)
        return roll_skill_of(Kind::GENERIC_SKILL, rarity, random);
    return nullptr;
}

const EffectDef* CharmGenerator::roll_skill_of(Kind kind, Rarity rarity, Random& random) const
{
    std::vector<Choice> skills;
    for (const EffectDef& effect : defs_.effects)
        if (effect.kind == kind && effect.can_appear(rarity))
            skills.push_back({&effect, 1, effect.weight});
    const Choice* skill = pick(skills, random);
    return skill ? skill->effect : nullptr;
}

// Keeps one place for the main effect: a charm with room for one effect can have no demerit,
// whatever max_demerits says.
int CharmGenerator::demerit_room(Rarity rarity) const
{
    const RarityDef& def = defs_.rarity(rarity);
    return std::min(def.max_demerits, def.max_effects - 1);
}

bool CharmGenerator::attempt(Attempt& charm, Rarity rarity, bool quality, const EffectDef* skill,
                             Random& random) const
{
    const RarityDef& def = defs_.rarity(rarity);
    if (skill) {
        charm.add({skill, 1});
    } else {
        const RarityDef::Rates& rates = def.rates(quality);
        const bool may_exceed = random.real() < rates.overshoot_rate;
        const std::vector<Choice> options =
            main_effects(rarity, quality, charm.rest, may_exceed ? rates.overshoot_cap : 0);
        const Choice* main = pick(options, random);
        if (!main)
            return false;
        charm.add(*main);
    }
    // The first effect cost more than the budget. A main effect of 7 on a budget of 5 leaves -2,
    // so demerits worth exactly -2 must follow.
    if (charm.rest < 0) {
        const std::vector<Demerits> options =
            demerits(rarity, -charm.rest, charm, demerit_room(rarity));
        const Demerits* paid = pick(options, random);
        if (!paid)
            return false;
        charm.add(paid->first);
        // Null when a single demerit was enough.
        if (paid->second.effect)
            charm.add(paid->second);
    }
    while (charm.rest > 0 && int(charm.effects.size()) < def.max_effects) {
        // In the last place an effect must use up the rest exactly; before that it may cost less.
        // With 5 left, a cost of 3 is fine unless this is the last place.
        const bool last = int(charm.effects.size()) + 1 == def.max_effects;
        std::vector<Choice> options;
        for (const EffectDef& effect : defs_.effects)
            if (effect.kind == Kind::PLUS && effect.can_appear(rarity) && !charm.blocks(effect))
                for (int x = 1; x <= effect.max_x(); x++)
                    if (const int points = effect.points_at(x);
                        last ? points == charm.rest : points <= charm.rest)
                        options.push_back({&effect, x, effect.weight * effect.x_weight(x)});
        const Choice* next = pick(options, random);
        if (!next)
            return false;
        charm.add(*next);
    }
    // The loop may end with points left over or with too few effects: one that takes the whole
    // budget fails where two are required.
    return charm.rest == 0 && int(charm.effects.size()) >= def.min_effects;
}

std::vector<CharmGenerator::Choice> CharmGenerator::main_effects(Rarity rarity, bool quality,
                                                                 int budget, int cap) const
{
    // Rounded up, so the share is never undercut: a budget of 7 at a ratio of 0.5 asks for 4
    // points.
    const int least = int(std::ceil(budget * defs_.rarity(rarity).rates(quality).main_ratio));
    std::vector<Choice> options;
    for (const EffectDef& effect : defs_.effects) {
        if (effect.kind != Kind::PLUS || !effect.can_appear(rarity))
            continue;
        const double weight = quality ? effect.quality_weights[size_t(rarity)] : effect.weight;
        for (int x = 1; x <= effect.max_x(); x++) {
            const int excess = effect.points_at(x) - budget;
            const Choice choice{&effect, x, weight * effect.x_weight(x)};
            if (effect.points_at(x) < least || excess > cap || choice.weight <= 0.0)
                continue;
            // An effect above the budget is offered only if demerits can pay for it. The trial
            // attempt holds that effect alone, so demerits of its own group are ruled out as they
            // will be in attempt.
            Attempt alone;
            alone.add(choice);
            if (excess <= 0 || !demerits(rarity, excess, alone, demerit_room(rarity)).empty())
                options.push_back(choice);
        }
    }
    return options;
}

std::vector<CharmGenerator::Demerits> CharmGenerator::demerits(Rarity rarity, int excess,
                                                               const Attempt& charm, int room) const
{
    std::vector<Demerits> options;
    if (room <= 0 || excess <= 0)
        return options;
    // One entry for each level of each demerit, so the search below deals with single levels and
    // pairs alike.
    std::vector<Choice> steps;
    for (const EffectDef& effect : defs_.effects)
        if (effect.kind == Kind::MINUS && effect.can_appear(rarity) && !charm.blocks(effect))
            for (int x = 1; x <= effect.max_x(); x++)
                if (const double weight = effect.weight * effect.x_weight(x); weight > 0.0)
                    steps.push_back({&effect, x, weight});
    for (auto first = steps.begin(); first != steps.end(); ++first) {
        if (first->points() == -excess)
            options.push_back({*first, {}, first->weight});
        if (room < 2)
            continue;
        // Starts after the first, so a pair comes up once only; the groups must differ, which also
        // bars two levels of one effect. Two demerits of weight 10 count 10 * 10 / 200 = 0.5 as a
        // pair, against 10 for a single one.
        for (auto second = first + 1; second != steps.end(); ++second)
            if (first->effect->group != second->effect->group &&
                first->points() + second->points() == -excess)
                options.push_back({*first, *second, first->weight * second->weight / 200.0});
    }
    return options;
}

std::string CharmGenerator::make_name(const CharmDefs& defs, Rarity rarity,
                                      const std::vector<Charm::Effect>& effects)
{
    std::string noun = tr("お守り");
    int best = -1;
    for (const Charm::Effect& effect : effects) {
        const EffectDef* def = defs.find(effect.id);
        if (!def)
            continue;
        // A skill names the charm by itself, without the prefix of the rarity and whatever the
        // other effects cost.
        if (def->is_skill())
            return def->name.empty() ? tr("スキル") : def->name;
        const int points = def->points_at(def->sound_level(effect.x));
        // On equal points the earlier effect keeps the noun, which favors the main effect, as it
        // stands first.
        if (def->kind == Kind::PLUS && points > best) {
            best = points;
            noun = def->noun;
        }
    }
    // The prefix is looked up directly, so the rarity must be one that charms have.
    return defs.prefix[size_t(rarity)] + noun;
}

} // namespace charm
