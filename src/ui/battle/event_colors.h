/*
 * Holds the colours shared by the battle's event displays and looks up those of keywords and
 * statuses in the loaded game data, so app().data must be set before either function is called.
 */
#pragma once

#include "kit/drawing/color.h"
#include "ui/app.h"

/// The colours in which events speak.
namespace ui {

constexpr kit::Color DAMAGE_COLOR{1, .4f, .4f}, HEAL_COLOR{.45f, 1, .6f}, BUFF_COLOR{1, .9f, .4f};
constexpr kit::Color POISON_COLOR{.65f, .88f, .42f}, FIRE_COLOR{1, .55f, .2f},
    DRAIN_COLOR{.95f, .2f, .35f};
constexpr kit::Color CATACLYSM_COLOR{.77f, .55f, 1}, FATIGUE_COLOR{.78f, .6f, 1},
    ENDER_COLOR{1, .18f, .22f};
constexpr kit::Color EVOLVE_COLOR{1, .85f, .4f}, SUPER_EVOLVE_COLOR{1, .55f, .9f};
constexpr kit::Color MONEY_COLOR{1, .84f, 0}, ALERT_COLOR{1, .28f, .26f};

inline kit::Color keyword_color(battle::KeywordId keyword)
{
    // An unknown keyword has no definition and takes the default colour of an empty KeywordDef.
    const battle::KeywordDef* def = app().data->keywords.get_def(keyword);
    return kit::rgb(def ? def->color : battle::KeywordDef{}.color);
}
inline kit::Color status_color(battle::Status status)
{
    return kit::rgb(app().data->keywords.status_def(status).color);
}

} // namespace ui
