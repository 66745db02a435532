/*
 * Looks up effects by name and starts them. A constant table holds, for each name, the time to
 * wait, the strength of the shake and the recipe that draws; the queries and play all go through
 * find_entry. play first darkens a light mat under the targets and then hands layer and aim to the
 * recipe. The barrel's name has to be turned into a sized explosion beforehand, since its own
 * entry draws nothing and has neither time nor shake.
 */
#include "ui/fx/effect_fx.h"

#include "ui/app.h"
#include "ui/fx/effect_recipes.h"

namespace ui {

namespace {

struct Entry {
    std::string_view id;
    double seconds;
    float shake;
    recipes::Recipe* draw;
};

constexpr Entry CATALOGUE[] = {
    {"flame_breath", 1.15, 6, recipes::flame_breath},
    {"pulse", .4, 0, recipes::pulse},
    {"slash", .9, 9, recipes::slash},
    {"bind", 1.05, 3, recipes::bind},
    {"cut", .35, 3, recipes::cut},
    {"thunder", 1.25, 12, recipes::thunder},
    {"cleave", .75, 16, recipes::cleave},
    {"explosion", .6, 14, recipes::explosion},
    {"big_explosion", 1.5, 30, recipes::big_explosion},
    {"heaven_strike", 1.9, 34, recipes::heaven_strike},
    {"explosion_small", .55, 8, recipes::explosion_small},
    {"explosion_medium", .75, 16, recipes::explosion_medium},
    {"explosion_large", 1.1, 26, recipes::explosion_large},
    {"barrel_blast", 0, 0, nullptr}, // one of the three above, by its damage
    {"flame_slash", .85, 10, recipes::flame_slash},
    {"row_slash", .83, 12, recipes::row_slash},
    {"column_blast", .8, 14, recipes::column_blast},
    {"life_drain", .79, 2, recipes::life_drain},
    {"drain_slash", .525, 6, recipes::drain_slash},
    {"rend", .55, 7, recipes::rend},
    {"crunch", .5, 8, recipes::crunch},
    {"black_hole", 1, 7, recipes::black_hole},
    {"burn", .9, 4, recipes::burn},
    {"blood_river", 1.07, 14, recipes::blood_river},
    {"blood_slash", .62, 12, recipes::blood_slash},
    {"smash", .54, 13, recipes::smash},
    {"arrow", .46, 4, recipes::arrow},
    {"paw", .93, 0, recipes::paw},
};

// The pointer leads into the constant table and stays valid; it is null for an unknown name.
const Entry* find_entry(const std::string& id)
{
    for (const Entry& entry : CATALOGUE)
        if (entry.id == id)
            return &entry;
    return nullptr;
}

} // namespace

// True for "barrel_blast" as well, although play draws nothing under that name.
bool EffectFx::has_fx(const std::string& id)
{
    return find_entry(id) != nullptr;
}

double EffectFx::duration(const std::string& id)
{
    const Entry* entry = find_entry(id);
    return entry ? entry->seconds : 0;
}

float EffectFx::shake(const std::string& id)
{
    const Entry* entry = find_entry(id);
    return entry ? entry->shake : 0;
}

std::string EffectFx::barrel_blast_fx(const std::string& id, int damage)
{
    if (id != "barrel_blast")
        return id;
    // Damage 6 is still small, 7 to 9 is medium, 10 and more is large.
    return damage <= 6 ? "explosion_small" : damage <= 9 ? "explosion_medium" : "explosion_large";
}

void EffectFx::play(const FxLayer& layer, const std::string& id, const EffectAim& aim)
{
    const Entry* entry = find_entry(id);
    if (!entry || !entry->draw)
        return;
    // The shades are added before the recipe's own sprites. At the default target width of 150
    // they are 390 wide, and long effects get no more than .9 s of them.
    for (const kit::Vec2 at : aim.targets)
        recipes::shade_light_mat(layer, at, 2.6f * aim.target_size.x, std::min(entry->seconds, .9));
    entry->draw(layer, aim);
}

void recipes::shade_light_mat(const FxLayer& layer, kit::Vec2 at, float width, double seconds)
{
    if (!app().playmat.is_light())
        return;
    kit::Picture& shade =
        layer.sprite("circle_05", at, kit::Vec2{width, width}, {.1f, .06f, .2f}, 0, false);
    // Of .9 s the shade stands for .54 and fades over .36.
    layer.tween(shade).pause(.6 * seconds).opacity(0, .4 * seconds).free();
}

} // namespace ui
