#pragma once

#include "battle/data/rarity.h"
#include "kit/drawing/color.h"

/// The colours of the game by the part they play. Gold is worth, or "chosen"; red the enemy and
/// danger; blue mine; green life; violet legend. Nothing else uses them at full strength.
namespace ui {

using kit::Color;
using kit::rgb;

constexpr Color TEXT = rgb(0xfff3d2), SECOND_TEXT = rgb(0xc9c4ee), FAINT_TEXT = rgb(0xc9c4ee, .6f);
constexpr Color TITLE_TEXT = rgb(0xffe9b0);
constexpr Color INK = rgb(0x17102e); // outlines, and text on bright ground

constexpr kit::Fill CLOTH{rgb(0x2c2968, .93f), rgb(0x1c194a, .93f)};
constexpr Color BUBBLE = rgb(0x1a1644, .95f);
constexpr Color GOLD = rgb(0xe9b949), BRIGHT_GOLD = rgb(0xffe08a);
constexpr Color LAMPLIGHT = rgb(0xff9a3c);
constexpr Color SHADOW = rgb(0x05031a, .55f);
constexpr Color NIGHT_SKY = rgb(0x0b0826);  // falls over a scene that steps back
constexpr Color QUIET_LINE = rgb(0x6f69b8); // around what is neither chosen nor worth gold
constexpr Color PAPER = rgb(0xfff6e2);      // of bubbles and notes

constexpr Color ATTACK = rgb(0xff998c), LIFE = rgb(0x8cffa6), COST = rgb(0xffe666),
                AP = rgb(0xffd640);
constexpr Color AP_LEFT = rgb(0xff7a6b); // after paying
constexpr Color TIMING = rgb(0xffb347), LINK = rgb(0x8fd8ff);
constexpr Color CURSE = rgb(0xff7a8a);

inline Color rarity_tint(battle::Rarity rarity)
{
    return rgb(battle::rarity_color(rarity));
}

} // namespace ui
